namespace Brambletown.Game;

/// <summary>
/// A fixture that unfolds by the flip-books in "Anim". Then a second item takes its place, which may have seats and shelves of
/// its own, until a tap on that one folds it up again. "scriptParams" is "A,PARTNER" for the fixture and "B,FIXTURE" for the partner.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_ANIM_CHANGER_D)]
public class ClickAnimChangerDItem : TwoWayItem
{
    public enum ComponentType { A, B }

    ComponentType componentType;
    string clrItemId = "";
    Node? anim;
    bool isPlayAnim;

    ClickAnimChangerDItem? clrItem => Partner<ClickAnimChangerDItem>(clrItemId) is { } other && other.componentType != componentType ? other : null;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        componentType = Params.Text(0) == "B" ? ComponentType.B : ComponentType.A;
        clrItemId = Params.Text(1);
        if (componentType == ComponentType.B) return;
        anim = Child("Anim");
        anims = FlipBooksIn(anim);
        JumpToState();
    }

    public override void ResetState()
    {
        base.ResetState();
        SetState(state, updateClrItem: true);
    }

    /// <summary>The partner ignores it.</summary>
    public virtual void SetState(State val, bool updateClrItem)
    {
        if (componentType == ComponentType.B) return;
        archiveData.state = (int)val;
        if (updateClrItem) ShowPartner(val == State.B);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (componentType == ComponentType.B) clrItem?.QuicklyTouch(touchEventData);
        else if (!isPlayAnim) Move();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isPlayAnim || IsAnyPlaying) return;
        isPlayAnim = false;
        if (state == State.B) ShowPartner(true);
    }

    void Move()
    {
        isPlayAnim = true;
        PlayOCSound();
        SetState(OtherState, updateClrItem: false);
        if (state == State.A) ShowPartner(false);
        MoveToState();
    }

    /// <summary>
    /// What lies on the one that goes falls onto the other, and whoever sits on the partner gets off. Without one the fixture itself
    /// stays to be seen and tapped.
    /// </summary>
    void ShowPartner(bool val)
    {
        var partner = clrItem;
        var isReplaced = val && partner != null;
        if (isReplaced)
        {
            ShowPartner(partner!, true);
            DropChildren();
        }
        anim.SetObjectActive(!isReplaced);
        SetAllCollidersEnabled(!isReplaced);
        if (val || partner == null) return;
        partner.DropChildren();
        ShowPartner(partner, false);
    }

    static void ShowPartner(ClickAnimChangerDItem partner, bool val)
    {
        partner.Node.SetObjectActive(val);
        partner.SetPlatformColliderEnable(val);
    }
}
