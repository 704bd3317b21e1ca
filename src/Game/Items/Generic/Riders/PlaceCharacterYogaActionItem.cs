using Act = Brambletown.Game.CharacterItem.ActionType;

namespace Brambletown.Game;

/// <summary>
/// An acrobat's mat: each tap puts whoever is on it into the next pose. "scriptParams" has a code for each pose, as in "3|4|5".
/// For the pose 0 it shows "Back/Back0" and "Front/Front0", and so on. The hips come to lie near the 0,0 of "Platform".
/// </summary>
[ScriptType(ItemScriptTypeConst.PLACE_CHARACTER_YOGA_ACTION), Saves(AttributeName.STATE)]
[Needs("Model/Platform/Point")]
public class PlaceCharacterYogaActionItem : RiddenItem
{
    /// <summary>Added to the saved pose, so that the pose 0 can be told from a new mat, which takes its row's.</summary>
    const int SavedMark = 10;

    /// <summary>The place point for each pose.</summary>
    static readonly (float X, float Y, float Angle)[]
        pointPos = [(-0.045f, 0.83f, -180), (0.119f, -1.156f, 8), (-0.131f, -1.037f, 0)],
        childPointPos = [(-0.072f, 0.352f, -180), (0.009f, -0.714f, 8), (-0.168f, -0.916f, 0)];

    Node placePoint = null!;
    int[] actionTypes = [];

    public int curActionIndex { get => archiveData.state - SavedMark; private set => archiveData.state = value + SavedMark; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        var codes = Params.Split('|');
        actionTypes = codes.IsEmpty ? [codes.Int()] : codes.Ints();
        placePoint = Child("Platform/Point");
        curActionIndex = CheckedIndex(data.state >= SavedMark ? data.state % SavedMark : itemData.state, actionTypes.Length);
        SetState();
    }

    public void SetState()
    {
        for (var i = 0; i < actionTypes.Length; i++)
        {
            backMask?.Find($"Back{i}").SetObjectActive(i == curActionIndex);
            frontMask?.Find($"Front{i}").SetObjectActive(i == curActionIndex);
        }
        var first = characters.FirstOrDefault();
        MovePointFor(first);
        if (first != null) ChangeCharacterState(first, changeToDefault: false);
    }

    void MovePointFor(BaseItem? item)
    {
        var (x, y, angle) = (item?.IsChild() == true ? childPointPos : pointPos).ElementAtOrDefault(curActionIndex);
        placePoint.SetLocalXY(x, y);
        placePoint.SetLocalRotationZ(angle);
    }

    public override bool CanHoldInHand() => characters.Count == 0 && base.CanHoldInHand();

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        curActionIndex = (curActionIndex + 1) % actionTypes.Length;
        SetState();
        Sound(AudioConst.BTN_1);
    }

    public override bool CanAttatchItem(BaseItem? item) => !IsHeld && (IsRider(item) || base.CanAttatchItem(item));

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        MovePointFor(item);
        return base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex);
    }

    protected override void OnGetOn(CharacterItem character, bool isRestored) => ChangeCharacterState(character, changeToDefault: false);

    protected override void OnGetOff(CharacterItem character) => ChangeCharacterState(character, changeToDefault: true);

    public void ChangeCharacterState(CharacterItem character, bool changeToDefault)
    {
        Act? action = changeToDefault ? Act.Normal : actionTypes[curActionIndex] switch { 3 => Act.Yoga1, 4 => Act.Yoga2, 5 => Act.Yoga3, _ => null };
        if (action != null) character.SetAction(action.Value, false);
    }
}
