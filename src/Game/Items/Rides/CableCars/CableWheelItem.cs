namespace Brambletown.Game;

/// <summary>A wheel that turns while the lift to which it is attached runs. Its row's <c>state</c> is 1, or -1 for the other way.</summary>
[Needs("Model/Wheel")]
public abstract class CableWheelItem(float degreesPerSecond) : BaseItem
{
    Tyres wheel = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        wheel = new Tyres([Child("Wheel")]);
    }

    /// <summary>Takes this frame's step.</summary>
    public void UpdateWheelRotation() => wheel.Roll(degreesPerSecond * itemData.state);
}

/// <summary>A lift's wheel that turns clockwise with the <c>state</c> 1.</summary>
[ScriptType(ItemScriptTypeConst.CABLE_CAR_B_WHEEL)]
public class CableCarBWheelItem() : CableWheelItem(-180);

/// <summary>A lift's wheel that turns counter-clockwise with the <c>state</c> 1.</summary>
[ScriptType(ItemScriptTypeConst.CABLE_CAR_C_WHEEL)]
public class CableCarCWheelItem() : CableWheelItem(180);
