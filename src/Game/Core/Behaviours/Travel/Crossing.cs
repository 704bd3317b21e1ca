namespace Brambletown.Game;

/// <summary>Something that crosses the view from either side, again and again. Draw it facing right: it is mirrored for the way back.</summary>
public abstract class Crossing : Component
{
    /// <summary>Crossings in a second.</summary>
    public float speed = 1;

    Vector2 from, to;
    float timer;

    public override void OnBegin() => Init();

    /// <summary>Begins a crossing anywhere on its way, so that the view isn't empty at first.</summary>
    public void Init()
    {
        ResetState();
        timer = Chance.Range(0f, 1f);
    }

    public override void LateTick()
    {
        timer += Clock.FrameTime * speed;
        if (timer >= 1) Arrive();
        else Node.SetLocalXY(Vector2.Lerp(from, to, MathF.Max(timer, 0)));
    }

    /// <summary>Chooses the next crossing, and calls <see cref="SetOut"/>.</summary>
    private protected abstract void ResetState();

    private protected virtual void Arrive() => ResetState();

    /// <summary>1 is to the right, -1 to the left.</summary>
    private protected static int RandomDirection() => Chance.Range(0, 2) == 0 ? 1 : -1;

    private protected void SetOut(int dir, float leftX, float rightX, float startY, float targetY)
    {
        (from, to, timer) = (new(dir == 1 ? leftX : rightX, startY), new(dir == 1 ? rightX : leftX, targetY), 0);
        Node.LocalScale = new(dir, 1, 1);
        Node.SetLocalXY(from);
    }
}
