namespace Brambletown.Game;

/// <summary>A flip-book on the image of its own node, which a frame without a picture hides.</summary>
public sealed class UIFrameAnimation : FlipBook
{
    Image? image;

    public override void OnCreate()
    {
        base.OnCreate();
        image = Node.GetComponent<Image>();
    }

    private protected override void Show(Sprite? frame)
    {
        if (image.IsAlive()) image.Show(frame);
    }
}
