namespace Brambletown.Game;

/// <summary>
/// A tube with a stack of prizes: when one is taken, those above it sink. Whenever the place is entered it makes as many as are
/// missing from five. The first four <c>createIds</c> are the common ones; one prize in five is one of the others.
/// </summary>
[ScriptType(ItemScriptTypeConst.GAME_MACHINE_8)]
public class GameMachine8Item : BaseItem
{
    const int Capacity = 5, CommonKinds = 4, OneRareIn = 5;
    const float Spacing = 1.12f, LowestY = -2.68f;

    /// <summary>The children from the bottom up. A save lists them by depth, which is another order.</summary>
    readonly List<BaseItem> stack = [];

    /// <summary>Something has been dropped in. Its fall begins after it is attached, and is replaced by a glide a frame later.</summary>
    bool needsTidying;

    public override void ResetState()
    {
        base.ResetState();
        stack.Sort(static (a, b) => a.GetLocalPosition().Y.CompareTo(b.GetLocalPosition().Y));
        for (var missing = Capacity - Math.Max(archiveData.createIndexs.Count, childItems.Count); missing > 0; missing--) AddPrize();
        for (var i = 0; i < stack.Count; i++) stack[i].SetLocalPosition(0, HeightOf(i));
        depthSystem.SortBaseNode();
        needsTidying = false;
    }

    public override bool CanPlaceItem(BaseItem? item) => childItems.Count < Capacity && base.CanPlaceItem(item);

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        stack.Add(item!);
        if (!archiveData.createIndexs.Contains(item!.archiveData.index) && IsReplaceable(item)) AdoptProduct(item);
        needsTidying |= !updatePosition;
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        stack.Remove(item);
        Tidy();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (needsTidying) Tidy();
    }

    static float HeightOf(int place) => LowestY + Spacing * place;

    void Tidy()
    {
        needsTidying = false;
        for (var i = 0; i < stack.Count; i++) stack[i].MoveToLocalPosition(0, HeightOf(i), speed: 1, needInverse: false);
    }

    void AddPrize()
    {
        var isRare = Chance.Range(0, OneRareIn) == 0;
        var kind = isRare ? Chance.Range(CommonKinds, itemData.createIds?.Length ?? 0) : Chance.Range(0, CommonKinds);
        var at = Child("").Position;
        if (PrizeId(kind) is not { } id) return;
        var prize = Scene.Instance.CreateItem(id, at.X, at.Y);
        AddCreateItem(prize);
        AttachItem(prize, DepthType.Behind, AttachType.Place, updatePosition: false, attachTypeIndex: -1);
    }
}
