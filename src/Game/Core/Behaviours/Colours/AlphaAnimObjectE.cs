namespace Brambletown.Game;

/// <summary>A beam that goes out and comes back in another colour and at another angle, as on a stage.</summary>
[Needs("Sprite")]
public sealed class AlphaAnimObjectE : Component
{
    public enum AnimStage { WaitDisappear, Disappear, WaitAppear, Appear }

    /// <summary>Alpha in a second.</summary>
    const float FadeSpeed = 5;

    public AnimStage animStage;

    /// <summary>Seconds while it waits, the alpha while it fades.</summary>
    public float timer;

    /// <summary>Seconds that it is shown, and hidden.</summary>
    public float appearTime = 1, minInterval, maxInterval;

    public float minAngle, maxAngle;

    /// <summary>With none, it keeps its own.</summary>
    public List<Color> colors = [];

    SpriteRenderer? spriteRender;
    float interval;

    public override void OnCreate() => spriteRender = Node.Find("Sprite")?.GetComponentInTree<SpriteRenderer>(withHidden: false);

    public void SetAlpha(float val) => spriteRender.SetSpriteAlpha(val);

    public override void LateTick()
    {
        if (spriteRender == null) return;
        switch (animStage)
        {
            case AnimStage.WaitDisappear:
                if ((timer += Clock.FrameTime) >= appearTime) (animStage, timer) = (AnimStage.Disappear, 1);
                break;
            case AnimStage.Disappear:
                if (FadesTo(0)) (animStage, interval) = (AnimStage.WaitAppear, Chance.Range(minInterval, maxInterval));
                break;
            case AnimStage.WaitAppear:
                if ((timer += Clock.FrameTime) >= interval) Reappear();
                break;
            case AnimStage.Appear:
                if (FadesTo(1)) (animStage, timer) = (AnimStage.WaitDisappear, 0);
                break;
        }
    }

    /// <summary>One step. True when it is there.</summary>
    bool FadesTo(float alpha)
    {
        SetAlpha(timer = MathUtil.Toward(timer, alpha, FadeSpeed * Clock.FrameTime));
        return timer == alpha;
    }

    void Reappear()
    {
        (animStage, timer) = (AnimStage.Appear, 0);
        if (colors.Count > 0) spriteRender.SetSpriteColor(Chance.Pick(colors).WithAlpha(0));
        Node.LocalRotation = Chance.Range(minAngle, maxAngle);
    }
}
