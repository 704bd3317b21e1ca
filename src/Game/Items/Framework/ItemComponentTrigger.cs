namespace Brambletown.Game;

/// <summary>A part of a body or a machine that takes things: a hand, a mouth, a wheel's hub.</summary>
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

    public void Init(BaseItem owner, Type componentType, EnterCollision? onEnterColl, ExitCollision? onExitColl, AttachItem? onAttachItem)
    {
        this.owner = owner;
        type = componentType;
        OnEnterCollision = onEnterColl;
        OnExitCollision = onExitColl;
        OnAttachItem = onAttachItem;
    }
}
