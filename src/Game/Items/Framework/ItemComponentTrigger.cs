namespace Brambletown.Game;

/// <summary>
/// A slot: the part of a body or a machine that things are brought to, such as a hand, a mouth or a wheel's hub. It decides
/// nothing itself but tells its owner.
/// </summary>
public sealed class ItemComponentTrigger : Component
{
    public enum Type
    {
        Default, LeftHand, RightHand, LeftLeg, RightLeg, Mouth, Head, Face, Body, LeftTyre, RightTyre, CarColor, WaterOutlet,
        ElectricMachineBox, InfusionBagBox, WeightliftingMachineLeftWheel, WeightliftingMachineRightWheel, LeftBarbell,
        RightBarbell, DestroyCheckArea, GameMachine9HitObj, DoorLock,
    }

    public delegate void EnterCollision(BaseItem item, ItemComponentTrigger trigger);

    public delegate void ExitCollision(BaseItem item, ItemComponentTrigger trigger);

    /// <summary>Takes the item and gives the node that it goes to, or refuses it.</summary>
    public delegate Node? AttachItem(BaseItem item, ItemComponentTrigger trigger);

    public Type type;
    public BaseItem owner = null!;
    public EnterCollision? OnEnterCollision;
    public ExitCollision? OnExitCollision;
    public AttachItem? OnAttachItem;

    /// <summary>The head of a grown-up or a child: babies and pets have heads, but no hair style.</summary>
    public bool IsHeadOfCharacter => type == Type.Head && owner.IsScriptType(ItemScriptTypeConst.CHARACTER);

    /// <summary>The face of a grown-up or a child.</summary>
    public bool IsFaceOfCharacter => type == Type.Face && owner.IsScriptType(ItemScriptTypeConst.CHARACTER);

    /// <summary>Makes a node a slot.</summary>
    public static void AddTo(Node node, BaseItem owner, Type type, EnterCollision? onEnter = null, ExitCollision? onExit = null, AttachItem? onAttach = null)
    {
        node.Layer = LayerConst.ITEM_COMPONENT;
        node.AddComponent<ItemComponentTrigger>().Init(owner, type, onEnter, onExit, onAttach);
    }

    public void Init(BaseItem owner, Type componentType, EnterCollision? onEnterColl, ExitCollision? onExitColl, AttachItem? onAttachItem)
    {
        this.owner = owner;
        type = componentType;
        OnEnterCollision = onEnterColl;
        OnExitCollision = onExitColl;
        OnAttachItem = onAttachItem;
    }

    // Other slots hear from the thing that is dragged to them. Legs are dragged themselves, and look for a seat.

    public override void OnContactEnter(Collider other)
    {
        if (FindMet(other) is { } item) OnEnterCollision?.Invoke(item, this);
    }

    public override void OnContactExit(Collider other)
    {
        if (FindMet(other) is { } item) OnExitCollision?.Invoke(item, this);
    }

    /// <summary>Seats with an area of their own are only met there.</summary>
    BaseItem? FindMet(Collider other)
    {
        if (type is not (Type.LeftLeg or Type.RightLeg)) return null;
        return other.Node switch
        {
            { Layer: LayerConst.ITEM } when BaseItem.OwnerOfModel(other) is { sitCheckArea: null } item => item,
            { Layer: LayerConst.ITEM_COMPONENT, Name: "SitCheckArea" } => BaseItem.OwnerOfPart(other),
            _ => null,
        };
    }
}
