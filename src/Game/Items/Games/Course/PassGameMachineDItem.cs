/*
 * Closes a gap by raising a platform and lowering a top, both placed by Stroke from the one phase
 * curVal. While it runs, Work advances the phase and presses those on the platform down by as much
 * as the gap has closed. After a stop the base class finishes the turn through SetCurVal alone, so
 * nobody is pressed.
 */
namespace Brambletown.Game;

/// <summary>A crusher: its platform rises while its top comes down, and whoever stands between them is squeezed out.</summary>
[ScriptType(ItemScriptTypeConst.PASS_GAME_MACHINE_D), Needs("Model/Platform", "Model/Front/Top", "Model/DropPoint")]
public class PassGameMachineDItem : StrokeMachineItem
{
    const float Speed = 1.5f, PlatformY = 0.66f, PlatformWay = 2, TopY = 1.27f, TopWay = 4;

    /// <summary>What is pressed deeper into the platform falls.</summary>
    const float Deepest = -0.3f;

    Node platformTrans = null!, top = null!, dropPoint = null!;
    BoxCollider checkColl = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (platformTrans, top, dropPoint) = (Child("Platform"), Child("Front/Top"), Child("DropPoint"));
        checkColl = Child<BoxCollider>("Front/Top");
    }

    public override void UpdateState(StateEnum stateEnum)
    {
        base.UpdateState(stateEnum);
        if (!IsRunning) return;
        isCheckPI = false;
        SetSounding(true);
    }

    public override void SetCurVal(float val)
    {
        curVal = val;
        platformTrans.SetLocalY(PlatformY + PlatformWay * Stroke);
        top.SetLocalY(TopY - TopWay * Stroke);
    }

    protected override void SetSounding(bool on) => Hum(AudioConst.PASS_GAME_MACHINE_1_1, on);

    protected override void Work()
    {
        var before = Stroke;
        SetCurVal(curVal + Speed * Clock.FrameTime);
        // Both parts move towards each other, so their ways add up: a Stroke that grows by 0.01
        // closes the gap by 0.06. On the way back this is negative, and nobody is touched.
        var closedBy = (Stroke - before) * (PlatformWay + TopWay);
        ForgetHitsByHalfTurns();
        if (closedBy <= 0) return;
        foreach (var item in Catch(checkColl, itemData.id))
        {
            Strike(item, hitedItems, AudioConst.PASS_GAME_MACHINE_1_2);
            if (Push(item, y: -closedBy).Y < Deepest) KnockOff(item, dropPoint.Position.Y);
        }
    }
}
