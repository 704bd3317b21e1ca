namespace Brambletown.Game;

/// <summary>Something that rests, shoots up out of view and comes back from below, like a rocket.</summary>
public sealed class MoveAnimBObject : Component
{
    enum Stage { Rest, Rise, Return }

    const float Thrust = 8, Brake = 2, LandingSpeed = 1;

    /// <summary>Seconds that it rests, and how many of them have passed.</summary>
    public float stayTime, timer;

    /// <summary>Where it comes back, and where it leaves.</summary>
    public float startY, endY;

    /// <summary>Its top speed.</summary>
    public float speeed;

    Stage stage;
    float originalY, y, curSpeed;

    public override void OnCreate() => originalY = Node.LocalPosition.Y;

    public override void LateTick()
    {
        switch (stage)
        {
            case Stage.Rest:
                if ((timer += Clock.FrameTime) >= stayTime) (stage, timer, curSpeed, y) = (Stage.Rise, 0, 0, originalY);
                return;
            case Stage.Rise:
                curSpeed = MathF.Min(curSpeed + Thrust * Clock.FrameTime, speeed);
                if ((y += curSpeed * Clock.FrameTime) >= endY) (stage, y) = (Stage.Return, startY);
                break;
            case Stage.Return:
                curSpeed = MathF.Max(curSpeed - Brake * Clock.FrameTime, LandingSpeed);
                if ((y += curSpeed * Clock.FrameTime) >= originalY) (stage, y) = (Stage.Rest, originalY);
                break;
        }
        Node.SetLocalY(y);
    }
}
