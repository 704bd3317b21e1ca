namespace Brambletown.Game;

/// <summary>
/// Holds a surprise at the very first visit, and is never filled again, unless the town has lost that. The row's <c>placeType</c> also
/// says how it is attached: furniture has it on a surface, a "NORMAL" thing at its "Platform/Point".
/// </summary>
[ScriptType(ItemScriptTypeConst.ITEM_CREATOR_D), Saves(AttributeName.STATE)]
[Needs("Model/CreatePoint")]
public class ItemCreatorDItem : BaseItem
{
    /// <summary>Not filled yet, and filled.</summary>
    public enum State { State1, State2 }

    public State state { get => (State)archiveData.state; private set => archiveData.state = (int)value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        CheckState();
    }

    public void CheckState()
    {
        if (IsOnlyShown || state != State.State1 || itemData.createIds is not { Length: > 0 } ids) return;
        var at = Child("CreatePoint").Position;
        if (Scene.Instance.CreateItem(Chance.Pick(ids), at.X, at.Y) is not { } item) return;
        AttachItem(item, itemData.placeSortType, (AttachType)(itemData.placeType + 1), updatePosition: false, attachTypeIndex: -1);
        state = State.State2;
    }
}
