namespace Brambletown.Game;

/// <summary>A big wheel that turns for ever and carries nobody. The children of "Wheel" are its cabins, and hang upright.</summary>
[ScriptType(ItemScriptTypeConst.FERRIS_WHEEL), Needs("Model/Wheel")]
public class FerrisWheelItem : BaseItem
{
    const float DegreesPerSecond = 5;

    Node wheel = null!;
    Node[] wheelItems = [];
    float animTimer;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        wheel = Child("Wheel");
        wheelItems = [.. wheel.Children];
    }

    public override void LateTick()
    {
        base.LateTick();
        animTimer = (animTimer + DegreesPerSecond * Clock.FrameTime) % 360;
        wheel.SetLocalRotationZ(-animTimer);
        foreach (var cabin in wheelItems) cabin.SetLocalRotationZ(animTimer);
    }
}
