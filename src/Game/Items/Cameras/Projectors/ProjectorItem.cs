/*
 * Shows one picture out of the set on "Displayer" and keeps its number and the off switch in the
 * archive data. The button goes through IsClose; a tap on the picture and a newly attached tile
 * both go through SetDisplayerIndex. Init sends the stored values through the same two methods, so
 * a loaded projector looks as it was left.
 */
namespace Brambletown.Game;

/// <summary>
/// A projector that shows the picture of the tile that is put on it. A tap on the picture shows the next one, the button switches it
/// off and on.
/// </summary>
[Saves(AttributeName.STATE, AttributeName.INT_PARAM_1, AlwaysState = true)]
[Needs("Model/Btn", "Model/Displayer", "Model/Open", "Model/Close")]
public class ProjectorItem : BaseItem
{
    Node displayer = null!;
    SpriteRenderer displayerSprite = null!;
    SpriteAssets spriteAssets = null!;
    BoxCollider? displayerColl;

    public bool isClose { get => archiveData.state == 1; private set => archiveData.state = value ? 1 : 0; }

    public int displayerIndex { get => archiveData.intParam1; private set => archiveData.intParam1 = value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        displayer = Child("Displayer");
        (displayerSprite, spriteAssets) = (Child<SpriteRenderer>("Displayer"), Child<SpriteAssets>("Displayer"));
        displayerColl = model?.GetComponent<BoxCollider>();
        ShowsPress("Btn");
        OnPress("Btn", () => Sound(AudioConst.BTN_1));
        OnTap("Btn", () => IsClose(!isClose));
        OnTap(displayer, ShowNext);
        IsClose(isClose);
        SetDisplayerIndex(displayerIndex);
    }

    /// <summary>
    /// Leaves displayerIndex alone, so switching on again brings back the same picture.
    /// </summary>
    public void IsClose(bool val)
    {
        isClose = val;
        displayerColl?.Enabled = !val;
        displayer.Active = !val;
        ShowEither(val, Child("Close"), Child("Open"));
    }

    public void SetDisplayerIndex(int val)
    {
        // Whatever is out of range becomes the first picture: of four, 3 + 1 gives 0, and so does
        // a tile that asks for 7.
        displayerIndex = val >= 0 && val < spriteAssets.GetSpriteCount() ? val : 0;
        displayerSprite.Sprite = spriteAssets.GetSprite(displayerIndex);
    }

    public override bool CanPlaceItem(BaseItem? item) => item?.itemData.type == ItemTypeConst.PROJECTOR_TILE;

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, -1)) return false;
        // Comes after the base has accepted the tile, so a refused one changes nothing. A tile
        // whose "scriptParams" is no whole number leaves the picture as it is.
        if (int.TryParse(item!.itemData.scriptParams, out var picture)) SetDisplayerIndex(picture);
        return true;
    }

    void ShowNext()
    {
        SetDisplayerIndex(displayerIndex + 1);
        Sound(AudioConst.BTN_1);
    }
}
