namespace Brambletown.Game;

/// <summary>A roundabout of chairs on chains, which fly outward the faster it turns.</summary>
[ScriptType(ItemScriptTypeConst.GAME_MACHINE_3_A)]
public class GameMachine3AItem() : OrbitRideItem<GameMachine3BItem>(new(PER_LV_SPEED, Ramp: 0.4f, AudioConst.GAME_MACHINE_3_1))
{
    /// <summary>The tilt is <c>MAX_ANGLE</c> times the speed, less the degrees that a slow ride doesn't overcome.</summary>
    const float PER_LV_SPEED = 0.16f, MAX_ANGLE = 14, Slack = 2;

    protected override void MoveSeat(GameMachine3BItem seat, float angle) =>
        seat.SetModelAngle(MathF.Sin(angle) * MathF.Max(MAX_ANGLE * curSpeed - Slack, 0));

    protected override void OnStop()
    {
        foreach (var child in childItems)
        {
            if (child is not GameMachine3BItem chair) continue;
            chair.SetModelAngle(0);
            chair.PlayShakeAnim(AngleOf(chair) % MathF.Tau > 1.5f * MathF.PI ? 1 : -1);
        }
    }
}
