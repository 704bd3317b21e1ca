namespace Brambletown.Game;

/// <summary>A towel that stays folded, but for a towel box: it hangs over a rail ("State2"), and is "State3" in any other.</summary>
[ScriptType(ItemScriptTypeConst.TOWEL), Needs("Model/State1", "Model/State2", "Model/State3")]
public class TowelItem : FoldedTowelItem
{
    public enum State { State1, State2, State3 }

    public State state { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        looks = [Child("State1"), Child("State2"), Child("State3")];
    }

    public override void CheckState()
    {
        state = !IsInBox ? State.State1 : IsOnRail ? State.State2 : State.State3;
        ShowLook((int)state, shape: (int)state);
    }

    protected override void OnParentChange(bool updatePosition)
    {
        CheckState();
        // It was put there while it was still folded, and would hang too high.
        if (updatePosition && attachType is AttachType.PlaceUpperPoint or AttachType.PlaceCenterPoint)
            parentItem?.SetItemPlacePointPos(this, GetPlacePointPos(attachType), updatePosition: true);
    }
}
