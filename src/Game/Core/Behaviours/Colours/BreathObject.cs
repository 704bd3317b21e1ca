namespace Brambletown.Game;

/// <summary>A picture that comes into view and fades again, with pauses between, like a breath on a window.</summary>
public sealed class BreathObject : Component
{
    public enum Type { Sprite, UIImage }

    public Type type;

    /// <summary>Pauses of any length between the two reset times, instead of the fixed ones.</summary>
    public bool isRandom = true;

    /// <summary>The first pause, and the later ones, in seconds.</summary>
    public float delayTime, intervalTime;

    public float minAlpha, maxAlpha = 1;
    public float minResetTime = 2, maxResetTime = 5;

    /// <summary>How often it could rise in a second.</summary>
    public float speed = 1;

    /// <summary>Begins to breathe whenever it is shown again.</summary>
    public bool onEnableNeedReset;

    /// <summary>Not all of a kind begin with a pause.</summary>
    public bool isRandomState;

    Renderer? drawn;
    float timer;
    bool isBreath, isInit;

    public override void OnBegin()
    {
        drawn = type == Type.UIImage ? Node.GetComponent<Image>() : Node.GetComponent<SpriteRenderer>();
        timer = isRandom ? ResetTime() : delayTime;
        if (isRandomState) isBreath = Chance.Range(0, 2) == 0;
        SetAlpha(minAlpha);
        isInit = true;
    }

    public override void OnActivated()
    {
        if (!isInit || !onEnableNeedReset) return;
        timer = 0;
        isBreath = true;
        SetAlpha(minAlpha);
    }

    public override void LateTick()
    {
        if (isBreath) Breathe();
        else if ((timer -= Clock.FrameTime) <= 0)
        {
            timer = 0;
            isBreath = true;
        }
    }

    void Breathe()
    {
        timer += Clock.FrameTime * speed;
        // Up until 1, down until 2.
        SetAlpha(minAlpha + (maxAlpha - minAlpha) * MathF.Max(1 - MathF.Abs(timer - 1), 0));
        if (timer < 2) return;
        isBreath = false;
        timer = ResetTime();
    }

    /// <summary>Seconds for the next pause.</summary>
    public float ResetTime() => isRandom ? Chance.Range(minResetTime, maxResetTime) : intervalTime;

    public void SetAlpha(float val) => drawn.SetSpriteAlpha(val);
}
