namespace Brambletown.Game;

/// <summary>A <see cref="Glimmer"/> that fades in for a second, stays and fades out. The first time it is where it was drawn.</summary>
public sealed class RandomAppearObjectB : Glimmer
{
    public enum State { Static, WaitAppear, Appear, Disappear }

    public State state = State.Appear;

    /// <summary>Seconds that it stays.</summary>
    public float appearMinTime, appearMaxTime;

    SpriteRenderer? sprite;

    /// <summary>Seconds: counted down while it waits, up while it fades.</summary>
    float animTimer;

    public override void OnCreate()
    {
        sprite = Node.GetComponent<SpriteRenderer>();
        Begin(state);
    }

    public void SetSpriteAlpha(float val) => sprite.SetSpriteAlpha(val);

    /// <summary>A fade goes on undisturbed.</summary>
    public override void RandInterval()
    {
        if (state == State.Static) animTimer = Chance.Range(appearMinTime, appearMaxTime);
        else if (state == State.WaitAppear) animTimer = RandomInterval();
    }

    public override void LateTick()
    {
        switch (state)
        {
            case State.Static or State.WaitAppear:
                if ((animTimer -= Clock.FrameTime) < 0) Begin(state == State.Static ? State.Disappear : State.Appear);
                break;
            case State.Appear:
                SetSpriteAlpha(animTimer += Clock.FrameTime);
                if (animTimer > 1) Begin(State.Static);
                break;
            case State.Disappear:
                SetSpriteAlpha(1 - (animTimer += Clock.FrameTime));
                if (animTimer <= 1) break;
                MoveElsewhere();
                Begin(State.WaitAppear);
                break;
        }
    }

    void Begin(State next)
    {
        (state, animTimer) = (next, 0);
        SetSpriteAlpha(next is State.Static or State.Disappear ? 1 : 0);
        RandInterval();
    }
}
