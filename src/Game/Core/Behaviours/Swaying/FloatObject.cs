namespace Brambletown.Game;

/// <summary>Something that hovers up and down.</summary>
public sealed class FloatObject : Component
{
    /// <summary>Up and back in a straight way, or softly to both sides of where it rests.</summary>
    public enum FloatType { Normal, Sine }

    public FloatType floatType;
    public float height = 1;

    /// <summary>Times in a second; radians if softly.</summary>
    public float speed = 5;

    /// <summary>Where on its way it begins.</summary>
    public float initValue;

    float restY, phase;

    public override void OnBegin() => (restY, phase) = (Node.LocalPosition.Y, initValue);

    public override void LateTick()
    {
        phase = (phase + Clock.FrameTime * speed) % (floatType == FloatType.Sine ? MathF.Tau : 1);
        Node.SetLocalY(restY + height * (floatType == FloatType.Sine ? MathF.Sin(phase) : MathUtil.GetHatValue(phase)));
    }
}
