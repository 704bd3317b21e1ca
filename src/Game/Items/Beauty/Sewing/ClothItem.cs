namespace Brambletown.Game;

/// <summary>
/// A piece of cloth: folded, or as one length wherever pictures may hang. A <see cref="SewingMachineItem"/> makes one of its row's
/// <c>changeIds</c> of it, by chance.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLOTH), Needs("Model/State1", "Model/State2")]
public class ClothItem : BaseItem
{
    /// <summary>Folded, or hung up.</summary>
    public enum State { State1, State2 }

    Node state1 = null!, state2 = null!;

    public State state { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (state1, state2) = (Child("State1"), Child("State2"));
        ShowState();
    }

    public bool IsParentItemIsWall() => parentItem?.itemData.canPlaceTypes?.Contains((short)PlaceTypeConst.WALL) == true;

    protected override void OnParentChange(bool updatePosition)
    {
        var now = IsParentItemIsWall() ? State.State2 : State.State1;
        if (now == state) return;
        state = now;
        ShowState();
        // It was put there with the height that it had before.
        if (updatePosition && attachType is AttachType.PlaceUpperPoint or AttachType.PlaceCenterPoint)
            parentItem!.SetItemPlacePointPos(this, GetPlacePointPos(attachType), updatePosition: true);
    }

    void ShowState() => FeelLike(ShowEither(state == State.State1, state1, state2));

    /// <summary>It becomes a garment with a bang, on whatever it lies. None if there is nothing to make of it: it stays cloth then.</summary>
    public BaseItem? ChangeToClothing() => itemData.changeIds is not [_, ..] garments ? null : ChangeInPlace(
        Chance.Pick(garments), smokeHeight: 0.6f, gap: 0.0005, updatePosition: true,
        puff: itemData.effect != "" ? itemData.effect : EffectConst.EXPLODE_1);
}
