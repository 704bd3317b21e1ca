namespace Brambletown.Game;

/// <summary>A swing that sways gently while another item says so, and then settles in three swings. A tap doesn't start it.</summary>
[ScriptType(ItemScriptTypeConst.SWING)]
[Needs("Model/Swing")]
public class SwingItem : BaseItem
{
    const float FullAngle = 5, Speed = 1.5f;

    Node swing = null!;

    /// <summary>Where in the swing it is, in radians, and its degrees to each side: 0 at rest.</summary>
    float phase, shakeAngle;

    /// <summary>While it settles: the phase at which it next passes the middle.</summary>
    float middle;

    public StateEnum state { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        swing = Child("Swing");
    }

    public void UpdateState(StateEnum stateEnum)
    {
        state = stateEnum == StateEnum.Open ? StateEnum.Open : StateEnum.Close;
        phase %= MathF.Tau;
        middle = phase >= MathF.PI ? MathF.Tau : MathF.PI;
        if (state == StateEnum.Open && shakeAngle == 0) (phase, shakeAngle) = (0, FullAngle);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (shakeAngle == 0) return;
        phase += Speed * Clock.FrameTime * FullAngle / shakeAngle;
        if (state == StateEnum.Open)
        {
            // A swing that had begun to settle finishes its round before it is wide again.
            if (phase >= MathF.Tau) (phase, shakeAngle) = (shakeAngle == FullAngle ? phase - MathF.Tau : 0, FullAngle);
        }
        else if (phase >= middle)
        {
            (phase, middle) = (middle, middle + MathF.PI);
            shakeAngle = MathF.Max(shakeAngle - 2, 0);
        }
        swing.SetLocalRotationZ(shakeAngle * MathF.Sin(phase));
    }
}
