namespace Brambletown.Game;

/// <summary>
/// Something that hovers ("FloatObject") and sends down rings of light, copies of "RaysRing". When it is stopped, it comes to
/// rest where it is drawn, and the rings that are under way finish their fall.
/// </summary>
[ScriptType(ItemScriptTypeConst.RAYS_RING), Saves(AlwaysState = true), Needs("Model/RaysRing", "Model/FloatObject")]
public class RaysRingItem : LightShowItem
{
    const float INTERVAL = 0.5f, FLOAT_SPEED = 1.4f, FloatHeight = 0.1f;

    /// <summary>The oldest comes first.</summary>
    readonly Queue<RaysRingObject> raysRings = [];
    Node raysRing = null!, floatObject = null!;
    float originalY, animTimer, floatTimer;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (raysRing, floatObject) = (Child("RaysRing"), Child("FloatObject"));
        raysRing.Active = false;
        originalY = floatObject.LocalPosition.Y;
        ShowState();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (isPlayAnim) SendRings();
        if (isPlayAnim || floatTimer != 0) Hover();
        foreach (var ring in raysRings) ring.Update(Clock.FrameTime);
    }

    /// <summary>The first ring starts at once.</summary>
    protected override void ShowState() => animTimer = INTERVAL;

    void SendRings()
    {
        animTimer += Clock.FrameTime;
        if (animTimer < INTERVAL) return;
        animTimer %= INTERVAL;
        var ring = raysRings.TryPeek(out var oldest) && !oldest.isActive ? raysRings.Dequeue() : new(raysRing.Copy(model));
        ring.Reset(animTimer);
        raysRings.Enqueue(ring);
    }

    void Hover()
    {
        var next = floatTimer + FLOAT_SPEED * Clock.FrameTime;
        var passesRest = (int)(next / MathF.PI) != (int)(floatTimer / MathF.PI);
        floatTimer = !isPlayAnim && passesRest ? 0 : next % MathF.Tau;
        floatObject.SetLocalY(originalY + FloatHeight * MathF.Sin(floatTimer));
    }

    /// <summary>A ring that sinks and widens, and fades in the second half of its way.</summary>
    sealed class RaysRingObject(Node raysRing)
    {
        const float LifeTime = 6, StartY = 4.5f, EndY = 0.5f, StartScale = 0.2f, EndScale = 1.2f;

        readonly SpriteRenderer? sprite = raysRing.GetComponent<SpriteRenderer>();
        float animTimer;

        public bool isActive => raysRing.Active;

        public void Reset(float progress) => (animTimer, raysRing.Active) = (progress, true);

        public void Update(float frameTime)
        {
            if (!isActive) return;
            animTimer = MathF.Min(animTimer + frameTime / LifeTime, 1);
            raysRing.SetLocalXY(0, float.Lerp(StartY, EndY, animTimer));
            raysRing.SetLocalScaleXY(float.Lerp(StartScale, EndScale, animTimer));
            sprite.SetSpriteAlpha(MathF.Min((1 - animTimer) * 2, 1));
            raysRing.Active = animTimer < 1;
        }
    }
}
