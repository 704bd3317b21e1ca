namespace Brambletown.Game;

/// <summary>A slide, as its riders know it.</summary>
public interface ISlide
{
    /// <summary>Where in the world somebody is after that time.</summary>
    Vector2 GetSlidePoint(float startMoveX, float startMoveY, Vector2 targetPoint, float startSlideX, float startSlideY, float moveTime);

    bool IsArrive(float newX, float newY, Vector2 moveEndPoint);

    float ArriveCalculateX(float newX, Vector2 moveEndPoint);

    float ArriveCalculateY(float newY, Vector2 moveEndPoint);

    /// <summary>May let the rider go.</summary>
    void Arrive(BaseItem item);
}

/// <summary>A slope for skis.</summary>
public interface ISkiRun
{
    /// <summary>Where in the world skis come to a stop.</summary>
    Vector2 EndOfRun { get; }

    Vector2 GetSkiPoint(Vector2 curPos, float time, int skiRunNum);

    float GetSkiAngle(Vector2 curPos);

    bool IsArrive(float newX, float newY);

    float ArriveCalculateX(float newX);

    float ArriveCalculateY(float newY);

    /// <summary>They stand at the end of the run.</summary>
    void Arrive(BaseItem skis);
}

/// <summary>A rink: where on it a glider with that reach to both sides can be, seen from the rink.</summary>
public interface ISkatingRink
{
    /// <summary>Gliders can be pushed here.</summary>
    bool IsCollisionField { get; }

    /// <summary>The least and the largest x at that height.</summary>
    Vector2 CalculateXRange(float curX, float curY, float leftRange, float rightRange);

    Vector2 CalculateYRange(float curX, float curY, float leftRange, float rightRange);

    /// <summary>The height at which a glider stands that has hit a side there.</summary>
    float CalculateY(float curX, float curY, float leftRange, float rightRange);
}
