namespace Brambletown.Game;

/// <summary>A lamp that cleans the air. While it is on, its light turns from blue to white in a second, and back in the next.</summary>
[ScriptType(ItemScriptTypeConst.STERILIZER_A), Needs("Model/Light")]
public class SterilizerAItem : SterilizerItem
{
    static readonly Color blue = Color.FromBytes(80, 220, 244), white = Color.White;

    SpriteRenderer light = null!;

    /// <summary>Up to 1 towards white, up to 2 towards blue.</summary>
    float blend;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        light = Child<SpriteRenderer>("Light");
        SetState(state);
    }

    public override void SetState(State val)
    {
        base.SetState(val);
        light.Node.Active = val == State.Open;
        Blend(0);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (state == State.Open) Blend((blend + Clock.FrameTime) % 2);
    }

    void Blend(float val)
    {
        blend = val;
        light.SetSpriteColor(Color.Lerp(blue, white, 1 - MathF.Abs(1 - blend)));
    }
}
