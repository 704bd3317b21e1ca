namespace Brambletown.Game;

/// <summary>A balloon pump with a button, which takes five stages.</summary>
[ScriptType(ItemScriptTypeConst.BALLOON_MACHINE), Needs("Model/Btn")]
public class BalloonMachineItem() : BalloonPumpItem(stages: 5, framesPerStage: 18)
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        ShowsAnyPress(Child("Btn"));
    }
}
