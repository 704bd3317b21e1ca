namespace Brambletown.Game;

/// <summary>A carousel whose horses rise and fall twice a turn. It has no controls: it runs if its row's <c>state</c> is 1.</summary>
[ScriptType(ItemScriptTypeConst.GAME_MACHINE_7_A)]
public class GameMachine7AItem() : OrbitRideItem<GameMachine7BItem>(new(PER_LV_SPEED, Ramp: 0.4f, AudioConst.GAME_MACHINE_7_1))
{
    const float PER_LV_SPEED = 0.1f, BobHeight = 0.2f;

    protected override float LoopPitch => 1;

    public static float CalculateModelY(float angle) => MathF.Abs(MathF.Sin(angle)) * BobHeight;

    protected override void MoveSeat(GameMachine7BItem seat, float angle) => seat.SetModelY(CalculateModelY(angle));
}
