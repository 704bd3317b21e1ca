namespace Brambletown.Game;

/// <summary>
/// An endless belt with ramps: what reaches one of its points comes back at the other. The parameter "t" chooses its line: 1
/// runs to the left over one ramp, 2 to the right through a dip.
/// </summary>
[ScriptType(ItemScriptTypeConst.CONVEYOR_C), Needs("Model/LeftPoint", "Model/RightPoint")]
public class ConveyorCItem : BaseItem
{
    public enum LineType { A, B }

    const float Speed = 0.78f;

    Node leftPoint = null!, rightPoint = null!;

    public LineType lineType { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (leftPoint, rightPoint) = (Child("LeftPoint"), Child("RightPoint"));
        var line = Params.Key("t").Whole;
        lineType = line == "2" ? LineType.B : LineType.A;
        if (line == "1") model?.Find("Anim")?.GetComponent<SkeletalAnimation>()?.PlayAnim("action", loop: true, reverse: true);
    }

    public override void LateTick()
    {
        base.LateTick();
        foreach (var item in childItems)
            if (item.IsStatic()) Carry(item);
    }

    void Carry(BaseItem item)
    {
        var (entry, exit, way) = lineType == LineType.A ? (rightPoint, leftPoint, -1) : (leftPoint, rightPoint, 1);
        var position = item.GetPosition();
        if ((position.X - exit.Position.X) * way >= 0)
        {
            item.SetPosition(entry.Position.X, position.Y - exit.Position.Y + entry.Position.Y);
            return;
        }
        var local = item.GetLocalPosition();
        var x = local.X + way * Speed * Clock.FrameTime;
        item.SetLocalPosition(x, local.Y + HeightAt(x) - HeightAt(local.X));
    }

    /// <summary>Going by the height, and not by the slope of each step, keeps a thing from creeping off the belt lap by lap.</summary>
    float HeightAt(float x) => lineType == LineType.A
        ? -0.1268f * Math.Clamp(x, -3.97f, -0.58f)
        : -0.3067f * Math.Clamp(x, -8.13f, -6.63f) + 0.1982f * Math.Clamp(x, 5.58f, 7.85f);
}
