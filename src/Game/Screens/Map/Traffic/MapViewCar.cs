namespace Brambletown.Game;

/// <summary>
/// A car or boat that drives about the map by itself: straight from one stop to the next, slower near both, with a short rest
/// at each and a picture for every direction.
/// </summary>
[Needs("L", "R", "U", "D")]
public sealed class MapViewCar : Component
{
    public enum Dir { Left, Right, Up, Down }

    public enum AnimStage { Wait, Move }

    /// <summary>In seconds, at every stop.</summary>
    const float WaitTime = 0.4f;

    MapViewCarRoads? roads;
    MapViewCarRoad? startRoad, endRoad;
    MapViewCarRoadPoint? startPoint, endPoint;
    Node? lTrans, rTrans, uTrans, dTrans;

    /// <summary>On the map, in world units from its middle, however far that is scrolled.</summary>
    Vector2 position;

    /// <summary>In world units a second: at the ends of a way, and how much it gains in between.</summary>
    float minSpeed = 0.4f, addSpeed = 0.8f;

    /// <summary>So near to either end it is slower.</summary>
    float clrSpeedRange;

    /// <summary>Where it sets out may lie a little beside the stop that it has reached.</summary>
    bool isArriveStartPoint;

    AnimStage animStage;
    float animTimer;

    public void Init(MapViewCarRoads on, int roadId, int pointId, float minSpeed, float addSpeed)
    {
        (roads, this.minSpeed, this.addSpeed) = (on, minSpeed, addSpeed);
        (lTrans, rTrans, uTrans, dTrans) = (Node.Find("L"), Node.Find("R"), Node.Find("U"), Node.Find("D"));
        if (Find(roadId, pointId) is not var (road, point))
        {
            Stop();
            return;
        }
        position = point.Position;
        SetRoad(road, point);
    }

    /// <summary>Every frame, also while the block that it is in is hidden: nobody would ever come back from there.</summary>
    public void Drive()
    {
        if (!Enabled) return;
        if (animStage == AnimStage.Wait)
        {
            animTimer += Clock.FrameTime;
            if (animTimer >= WaitTime) FindNextPoint();
        }
        else if (!isArriveStartPoint)
        {
            isArriveStartPoint = DriveTo(startPoint!, minSpeed);
        }
        else if (DriveTo(endPoint!, CalculateSpeed()))
        {
            (animStage, animTimer) = (AnimStage.Wait, 0);
        }
    }

    /// <summary>Sets out from here: as far up or down among the houses as the road lies.</summary>
    void SetRoad(MapViewCarRoad road, MapViewCarRoadPoint point)
    {
        (startRoad, startPoint) = (road, point);
        if (Node.Parent != road.attachPoint) Node.SetParent(road.attachPoint, keepWorld: false);
        Node.LocalScale = Vector3.One;
        Place();
        RandomNextPoint();
    }

    /// <summary>From the stop that it has reached, any way on.</summary>
    void FindNextPoint()
    {
        if (RandomLink(endRoad!, endPoint!) is var (road, point)) SetRoad(road, point);
        else Stop();
    }

    void RandomNextPoint()
    {
        if (RandomLink(startRoad!, startPoint!) is not var (road, point))
        {
            Stop();
            return;
        }
        (endRoad, endPoint) = (road, point);
        (isArriveStartPoint, animStage, animTimer) = (false, AnimStage.Move, 0);
        SetDir(endRoad.dir);
        clrSpeedRange = MathF.Min(1, Vector2.Distance(startPoint!.Position, endPoint.Position) / 2);
    }

    (MapViewCarRoad, MapViewCarRoadPoint)? RandomLink(MapViewCarRoad on, MapViewCarRoadPoint from)
    {
        if (from.canSelectRoadIds.Count == 0)
        {
            Log.Error($"No road leads on from point {from.pointId} of {on.trans}");
            return null;
        }
        var i = Chance.Range(0, from.canSelectRoadIds.Count);
        return Find(from.canSelectRoadIds[i], from.canSelectRoadPoints[i]);
    }

    (MapViewCarRoad, MapViewCarRoadPoint)? Find(int roadId, int pointId) =>
        roads?.GetRoad(roadId) is { } road && road.GetPoint(pointId) is { } point ? (road, point) : null;

    /// <summary>Whoever can't go on stays where it is.</summary>
    void Stop() => Enabled = false;

    bool DriveTo(MapViewCarRoadPoint point, float speed)
    {
        position = MathUtil.Toward(position, point.Position, speed * Clock.FrameTime);
        Place();
        return position == point.Position;
    }

    void Place() => Node.SetLocalXY((position - startRoad!.Origin) * Canvas.UnitsPerWorldUnit);

    float CalculateSpeed()
    {
        var nearest = MathF.Min(Vector2.Distance(position, startPoint!.Position), Vector2.Distance(position, endPoint!.Position));
        return nearest < clrSpeedRange ? minSpeed + nearest / clrSpeedRange * addSpeed : minSpeed + addSpeed;
    }

    void SetDir(Dir val)
    {
        lTrans.SetObjectActive(val == Dir.Left);
        rTrans.SetObjectActive(val == Dir.Right);
        uTrans.SetObjectActive(val == Dir.Up);
        dTrans.SetObjectActive(val == Dir.Down);
    }
}
