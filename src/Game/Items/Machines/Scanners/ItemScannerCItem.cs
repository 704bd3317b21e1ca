/*
 * Init restores the saved index and a tap asks for the one after it, both through SetDisplay,
 * which wraps the index, keeps it in the archive and shows that picture. The "Light" node is
 * active only while there is a picture, and this also decides whether a passing item causes a
 * beep.
 */
namespace Brambletown.Game;

/// <summary>A screen that looks into things: each tap shows the next picture, and it beeps at whatever is carried past it.</summary>
[ScriptType(ItemScriptTypeConst.ITEM_SCANNER_C), Saves(AttributeName.STATE), Needs("Model/Light")]
public class ItemScannerCItem : BaseItem
{
    Node display = null!;
    SpriteAssets? pictures;

    public int index { get => archiveData.state; private set => archiveData.state = value; }

    public int GetDisPlayIdx() => index;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        display = Child("Light");
        pictures = display.GetComponent<SpriteAssets>();
        SetDisplay(data.state);
    }

    void SetDisplay(int val)
    {
        var count = pictures?.GetSpriteCount() ?? 0;
        // With three pictures 3 becomes 0 and -1 becomes 2; with none, each value ends as 0.
        index = val < 0 ? Math.Max(count - 1, 0) : val >= count ? 0 : val;
        var picture = pictures?.GetSprite(index);
        if (display.GetComponent<SpriteRenderer>() is { } renderer) renderer.Sprite = picture;
        display.Active = picture != null;
    }

    public void ChangeDisplayer() => SetDisplay(index + 1);

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        ChangeDisplayer();
        Sound(AudioConst.BTN_1);
    }

    public override void OnOtherItemTriggerEnter(BaseItem item)
    {
        base.OnOtherItemTriggerEnter(item);
        if (display.Active) Sound(AudioConst.DI);
    }
}
