/*
 * Keeps which side is up in the saved state and shows that side; Init and each tap go through
 * Turn, which sets both together.
 */
namespace Brambletown.Game;

/// <summary>A playing card, which a tap turns over. <c>scriptParams</c> may name its face among the model's sprites.</summary>
[ScriptType(ItemScriptTypeConst.POKER), Saves(AttributeName.STATE), Needs("Model/Show", "Model/BG")]
public class PokerItem : BaseItem
{
    public bool isShow => archiveData.state == 1;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        Turn(isShow);
        if (Params.IsEmpty) return;
        // Only the front gets the named sprite; a name that isn't found is logged, and the model's
        // own face stays.
        if (Child<SpriteAssets>("").GetSprite(Params.Whole) is { } face) Child<SpriteRenderer>("Show").Sprite = face;
        else LogBadData($"it has no face \"{Params.Whole}\"");
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        Turn(!isShow);
        Sound(AudioConst.BTN_1);
    }

    void Turn(bool faceUp)
    {
        archiveData.state = faceUp ? 1 : 0;
        ShowEither(faceUp, Child("Show"), Child("BG"));
    }
}
