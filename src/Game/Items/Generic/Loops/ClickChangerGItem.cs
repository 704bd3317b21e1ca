namespace Brambletown.Game;

/// <summary>
/// A flashing lamp: while it is on, all flip-books in "Anim" go round, with the row's drag sound and drag effect. Switched off,
/// they show their first frame: at once, or with "B" in "scriptParams" after they have finished their round.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_CHANGER_G), Silent(Hook.DragSound), Needs("Model/Anim")]
public class ClickChangerGItem : TapSwitchItem
{
    public enum State { A, B }

    public enum ItemType { A, B }

    FrameAnimation[] anims = [];
    ItemType itemType;
    bool isWaitStop;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        itemType = Params.Whole == "B" ? ItemType.B : ItemType.A;
        anims = [.. Child("Anim").GetComponentsInTree<FrameAnimation>()];
        SetState(GetState(), isInit: true);
    }

    public State GetState() => IsOn ? State.B : State.A;

    /// <param name="val">B is on.</param>
    /// <param name="isInit">No round is finished first.</param>
    public void SetState(State val, bool isInit)
    {
        IsOn = val == State.B;
        isWaitStop = false;
        if (anims.Length == 0) return;
        foreach (var anim in anims)
        {
            if (IsOn) Start(anim);
            else if (itemType == ItemType.B && !isInit && anim.isPlaying)
            {
                anim.IsLoop(false);
                isWaitStop = true;
            }
            else anim.Rewind();
        }
        Hum(itemData.dragSound, IsOn);
        RunDragEffect(IsOn);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isWaitStop) return;
        isWaitStop = false;
        foreach (var anim in anims)
        {
            if (anim.isPlaying) isWaitStop = true;
            else anim.GotoFirstFrame();
        }
    }

    protected override void Switch(bool on) => SetState(on ? State.B : State.A, isInit: false);

    void Start(FrameAnimation anim)
    {
        if (itemType == ItemType.A) anim.Play(isLoop: true);
        else anim.ContinueLooping();
    }
}
