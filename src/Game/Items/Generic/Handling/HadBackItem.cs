namespace Brambletown.Game;

/// <summary>A hat whose far side, "Back", is seen only while it is dragged, held, or worn on a head or a face.</summary>
[ScriptType(ItemScriptTypeConst.HAD_BACK)]
[Needs("Model/Back")]
public class HadBackItem : BaseItem
{
    /// <summary>The back is hidden, or shown.</summary>
    public enum State { State1, State2 }

    public State state { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (isUIObj) SetState(State.State2);
    }

    public override void ResetState()
    {
        base.ResetState();
        CheckState();
    }

    protected override void OnDragChange()
    {
        if (isDrag) SetState(State.State2);
        else CheckState();
    }

    public void CheckState()
    {
        var isOnSomebody = parentItem is CharacterItem
            && attachType is AttachType.LeftHandTake or AttachType.RightHandTake or AttachType.PutHead or AttachType.PutFace;
        SetState(isOnSomebody ? State.State2 : State.State1);
    }

    public void SetState(State val) => backMask.SetObjectActive((state = val) != State.State1);
}
