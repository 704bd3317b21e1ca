namespace Brambletown.Game;

/// <summary>
/// A large trampoline, on which no two bounces are alike. Those of people and pets light the lamps of the column that its row
/// names: one, or two for a high one.
/// </summary>
[ScriptType(ItemScriptTypeConst.TRAMPOLINE_B)]
public class TrampolineBItem : BouncingMatItem
{
    const float LeastSpeed = 4, HighSpeed = 6, MostSpeed = 8;

    string lampId = "";

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        lampId = Params.Text();
    }

    protected override void Bounce(BaseItem item)
    {
        var speed = Chance.Range(LeastSpeed, MostSpeed);
        item.StartBounce(speed);
        if (item.IsCharacter() || item.IsAnimal()) Partner<TrampolineBLampItem>(lampId)?.AddLightNum(speed >= HighSpeed ? 2 : 1);
    }
}
