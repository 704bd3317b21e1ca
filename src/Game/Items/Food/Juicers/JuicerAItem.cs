namespace Brambletown.Game;

/// <summary>A juicer that brings its own fruit, which rattles while it works: the first child of each child of "ShakeObj".</summary>
[ScriptType(ItemScriptTypeConst.JUICER_A), Needs("Model/ShakeObj")]
public class JuicerAItem : DrinkMachineItem
{
    /// <summary>How far a loose part jumps for each degree of the shudder.</summary>
    const float JumpPerDegree = 0.02f;

    readonly List<(Node holder, Jitter part)> shakeObjs = [];

    protected override bool IsReady => tremor.Faded >= 1;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        foreach (var holder in Child("ShakeObj").Children)
            if (holder.Children is [var part, ..]) shakeObjs.Add((holder, new Jitter(part)));
    }

    public void MakeJuice() => MakeDrink();

    protected override void OnSwing() => ShakeShakeObjs(tremor.shakeRange, tremor.rotateAngle);

    protected override void OnPour() => ShakeShakeObjs(0, 0);

    void ShakeShakeObjs(float shakeRange, float angle)
    {
        foreach (var (holder, part) in shakeObjs)
        {
            holder.SetLocalRotationZ(2 * angle);
            part.Jump(shakeRange * JumpPerDegree);
        }
    }
}
