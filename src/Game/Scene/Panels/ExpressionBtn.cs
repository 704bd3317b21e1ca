namespace Brambletown.Game;

/// <summary>
/// One button of the strip of moods and poses. It grows while it is chosen, and its picture hops when it is let go again.
/// </summary>
public sealed class ExpressionBtn
{
    const float SelectedScale = 1.1f, SelectedY = -0.05f;

    readonly Node icon;
    readonly SpriteRenderer iconSprite;
    readonly Collider coll;
    float targetScale = 1, curScale = 1, targetY, curY;
    bool isPlayAnim;
    float animTimer;

    public ExpressionBtn(Node btn)
    {
        this.btn = btn;
        icon = btn.Find("Icon")!;
        iconSprite = icon.GetComponent<SpriteRenderer>()!;
        coll = btn.GetComponent<Collider>()!;
    }

    public Node btn { get; }

    /// <summary>The last pages don't fill the strip.</summary>
    public bool IsEmpty => icon.Name == ExpressionBox.NoPicture;

    public void Update()
    {
        if (curScale != targetScale || curY != targetY) Settle();
        if (isPlayAnim) Hop();
    }

    /// <param name="val">Whether it is the chosen one.</param>
    public void IsSelected(bool val) => (targetScale, targetY) = val ? (SelectedScale, SelectedY) : (1, 0);

    /// <summary>The picture's name tells what the button does.</summary>
    public void SetIconSprite(Sprite? sprite)
    {
        iconSprite.Sprite = sprite;
        icon.Name = sprite?.Name ?? ExpressionBox.NoPicture;
    }

    public void SetVisible(bool val) => btn.Active = val;

    public void SetColliderEnabled(bool val) => coll.Enabled = val;

    void Settle()
    {
        var wasLow = curY < 0;
        MathUtil.Lerp(ref curScale, targetScale, 1);
        MathUtil.Lerp(ref curY, targetY, 1);
        btn.SetLocalScaleXY(curScale);
        btn.SetLocalY(curY);
        if (wasLow && curY == 0) (isPlayAnim, animTimer) = (true, 0);
    }

    void Hop()
    {
        const float speed = 12, height = 0.05f;
        MathUtil.Lerp(ref animTimer, MathF.PI, speed);
        icon.SetLocalY(height * MathF.Sin(animTimer));
        isPlayAnim = animTimer < MathF.PI;
    }
}
