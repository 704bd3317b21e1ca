namespace Brambletown.Game;

/// <summary>A screen with a set of pictures. A tap shows the next one, and after the last the first.</summary>
[Saves(AttributeName.STATE), Needs("Model/Light")]
public abstract class PictureScreenItem : BaseItem
{
    SpriteRenderer display = null!;
    SpriteAssets pictures = null!;

    public int index { get => archiveData.state; private set => archiveData.state = value; }

    /// <summary>Whether the screen shows its picture, if there is one.</summary>
    protected virtual bool IsLit => true;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (display, pictures) = (Child<SpriteRenderer>("Light"), Child<SpriteAssets>("Light"));
        SetDisplay(index);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        SetDisplay(index + 1);
        Sound(AudioConst.BTN_1);
    }

    /// <summary>Before the first picture is the last one, and behind that the first.</summary>
    public void SetDisplay(int val)
    {
        var count = pictures.GetSpriteCount();
        index = val < 0 ? Math.Max(count - 1, 0) : val < count ? val : 0;
        display.Sprite = pictures.GetSprite(index);
        ShowLight();
    }

    protected void ShowLight() => display.Node.Active = IsLit && display.Sprite != null;
}
