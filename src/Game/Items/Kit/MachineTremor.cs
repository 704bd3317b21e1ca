namespace Brambletown.Game;

/// <summary>
/// A machine that shudders from side to side: harder for a quarter of a second, in which its button swings down and back, then
/// evenly for two seconds, then less for another quarter. The owner stops it, once it has faded enough.
/// </summary>
/// <param name="model">What tilts.</param>
/// <param name="button">A knob that turns at the start, if there is one.</param>
/// <param name="maxAngle">The widest swing, in degrees.</param>
/// <param name="interval">Seconds from swing to swing.</param>
public sealed class MachineTremor(
    Node model, Node? button = null, float maxAngle = MachineTremor.MAX_SHAKE_ANGLE, float interval = MachineTremor.SHAKE_INTERVAL)
{
    public enum Stage { Static, AddShake, Shake, MinusShake }

    public const float SHAKE_INTERVAL = 0.025f, MAX_SHAKE_ANGLE = 0.6f;

    const float RampTime = 0.25f, SteadyTime = 2, ButtonAngle = -90, LeastSwing = 0.8f;

    Stages<Stage> stages;
    Metronome beat;
    int shakeDir;

    public Stage Now => stages.Now;

    /// <summary>The largest angle that a swing may have now, and the angle of the last one, in degrees.</summary>
    public float shakeRange { get; private set; }

    /// <inheritdoc cref="shakeRange"/>
    public float rotateAngle { get; private set; }

    /// <summary>0 until it begins to calm down, and 1 from when it is calm.</summary>
    public float Faded => Now == Stage.MinusShake ? stages.Progress(RampTime) : 0;

    /// <summary>True after the one step in which it has begun to calm down, which is when most machines deliver.</summary>
    public bool BeginsToFade => Now == Stage.MinusShake && stages.Time == 0;

    public void Start()
    {
        stages.Go(Stage.AddShake);
        beat.Reset();
        shakeDir = 1;
    }

    /// <summary>Takes this frame's step. True if the model has swung to the other side: loose parts may rattle along.</summary>
    public bool Step()
    {
        switch (stages.Step())
        {
            case Stage.Static:
                return false;
            case Stage.AddShake:
                var risen = stages.Progress(RampTime);
                shakeRange = maxAngle * risen;
                button.SetLocalRotationZ(risen < 1 ? ButtonAngle * MathF.Sin(MathF.PI * risen) : 0);
                if (risen >= 1) stages.Go(Stage.Shake);
                break;
            case Stage.Shake when stages.Time >= SteadyTime:
                stages.Go(Stage.MinusShake);
                break;
            case Stage.MinusShake:
                shakeRange = maxAngle * (1 - Faded);
                break;
        }
        if (!beat.Every(interval)) return false;
        shakeDir = -shakeDir;
        model.SetLocalRotationZ(rotateAngle = shakeDir * Chance.Range(LeastSwing * shakeRange, shakeRange));
        return true;
    }

    /// <summary>Stands the model upright again.</summary>
    public void Stop()
    {
        stages.Go(Stage.Static);
        model.SetLocalRotationZ(shakeRange = rotateAngle = 0);
        button.SetLocalRotationZ(0);
    }
}
