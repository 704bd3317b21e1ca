namespace Brambletown.Game;

/// <summary>A lamp that cleans things. While it is on it glows and fades, and violet rings grow out of it and vanish.</summary>
[ScriptType(ItemScriptTypeConst.STERILIZER_B), Needs("Model/Circles", "Model/Lamp")]
public class SterilizerBItem : SterilizerItem
{
    /// <summary>Of half a wave, in a second: a ring takes a little more than that.</summary>
    const float PulseSpeed = 2.8f;

    static readonly Color violet = new(0.3294f, 0.24706f, 0.91765f, 1);

    Node circles = null!;
    AlphaAnimObjectB lamp = null!;
    float phase;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        circles = Child("Circles");
        lamp = Child("Lamp").AddComponent<AlphaAnimObjectB>();
        lamp.Init(Child("Lamp"), speed: 0.3f, minVal: 0.4f, maxVal: 0.9f);
        SetState(state);
    }

    public override void SetState(State val)
    {
        base.SetState(val);
        circles.Active = val == State.Open;
        Pulse(0);
        if (val == State.Open) lamp.Play();
        else lamp.Stop();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (state == State.Open) Pulse((phase + PulseSpeed * Clock.FrameTime) % MathF.PI);
    }

    void Pulse(float val)
    {
        phase = val;
        var scale = 1 - 0.8f * MathF.Cos(phase);
        for (var i = 0; i < circles.ChildCount; i++)
        {
            circles.Children[i].SetLocalScale(scale);
            circles.Children[i].GetComponent<SpriteRenderer>().SetSpriteColor(violet.WithAlpha(1 - phase / MathF.PI));
        }
    }
}
