/*
 * A tap toggles the state, and while it runs LateTick rocks the pole by a sine. The point turns
 * back against the pole, and the platform follows the attach point by position alone.
 */
namespace Brambletown.Game;

/// <summary>A level platform on a pole that rocks from one tap to the next. It saves nothing, and so comes back stopped.</summary>
[ScriptType(ItemScriptTypeConst.SHAKE_MACHINE), Needs("Model/Pole/Point/AttachPoint", "Model/Platform")]
public class ShakeMachineItem : BaseItem
{
    public enum State { Stop, Running }

    const float ShakeRange = 10;

    Node pole = null!, point = null!, attachPoint = null!, platformTrans = null!;
    float animTimer;

    public State state { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (pole, point, attachPoint, platformTrans) = (Child("Pole"), Child("Pole/Point"), Child("Pole/Point/AttachPoint"), Child("Platform"));
        state = (State)data.state;
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        state = state == State.Running ? State.Stop : State.Running;
        Sound(AudioConst.BTN_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (state != State.Running) return;
        // Half a turn a second makes a full swing take 2 s. The phase is kept while stopped, so
        // the next start goes on from the same angle.
        animTimer = (animTimer + MathF.PI * Clock.FrameTime) % MathF.Tau;
        var angle = ShakeRange * MathF.Sin(animTimer);
        pole.SetLocalRotationZ(angle);
        point.SetLocalRotationZ(-angle);
        // Read after both rotations, or it would follow the previous frame's angle. The platform
        // keeps its own depth.
        platformTrans.Position = new(attachPoint.Position.X, attachPoint.Position.Y, platformTrans.Depth);
    }
}
