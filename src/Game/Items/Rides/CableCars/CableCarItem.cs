using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// A cabin with a sliding door. Once that has closed, it travels to its other station, and halts and swings at every mast; there it
/// waits to be opened. The door also opens on the way. The route is in the coordinates of the place that is drawn for it.
/// </summary>
[ScriptType(ItemScriptTypeConst.CABLE_CAR), Needs("Model/Front/Door", "Model/Front/Pole/Wheel")]
[ReadsBack(AttributeName.INT_PARAM_1)]
public class CableCarItem : MovingDoorItem
{
    const float DoorCloseVal = -0.027f, DoorOpenVal = -1.519f, WaitTime = 1, ShakeTime = 1, WheelSpeed = 180;

    /// <summary>The speeds are legs a second, for the leg that begins at the stop. A cable sags only on the way to the right.</summary>
    static readonly (Vector2 At, float SpeedRight, float SpeedLeft, float Sag)[] points =
    [
        (new(6, 3.956f), 0.15f, 0, 0.2f),
        (new(10.58f, 0.857f), 0.6f, 0.1f, 0),
        (new(11.77f, 0.857f), 0.1f, 0.6f, 0.05f),
        (new(20.55f, 4.186f), 0.6f, 0.15f, 0),
        (new(21.74f, 4.186f), 0.05f, 0.6f, 0),
        (new(42.33f, 4.34f), 0.6f, 0.05f, 0),
        (new(43.52f, 4.34f), 0, 0.6f, 0),
    ];

    Stages<Stage> trip;
    Tyres wheel = null!;

    /// <summary>The stop at which its leg has begun, until the pause at the next one is over.</summary>
    int curPointIndex;

    /// <summary>The stop to which it travels, or at which it is.</summary>
    int nextPointIndex;

    bool isMoveRight;

    enum Stage { AtStation, Wait, Travel, Shake }

    public bool IsUnderWay => trip.Now != Stage.AtStation;

    static int LastPoint => points.Length - 1;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        AddDoor("Door", Way.Horizontal, DoorCloseVal, DoorOpenVal);
        wheel = new Tyres([Child("Front/Pole/Wheel")]);
    }

    public override void ResetState()
    {
        base.ResetState();
        if (IsOnlyShown) return;
        curPointIndex = nextPointIndex = archiveData.intParam1 == 1 ? LastPoint : 0;
        SetPosition(points[curPointIndex].At.X, points[curPointIndex].At.Y);
        // It is sorted by its station's height, also if it was saved down in the valley.
        NoteLocalPosition();
        depthSystem.SortBaseNode();
    }

    public override void LateTick()
    {
        var doorWasMoving = isPlayAnim;
        base.LateTick();
        if (doorWasMoving && !isPlayAnim && IsShut && !IsUnderWay)
        {
            isMoveRight = curPointIndex == 0;
            trip.Go(Stage.Wait);
        }
        switch (trip.Step())
        {
            case Stage.Wait when trip.Time >= WaitTime: SetOff(); break;
            case Stage.Travel: Travel(); break;
            case Stage.Shake: Shake(); break;
        }
    }

    public override void PlayOCSound(bool opening)
    {
        if (itemData.clickSound?.Length > 1) base.PlayOCSound(opening);
    }

    /// <summary>A trip isn't saved: it comes back at the station in whose half of the route it was.</summary>
    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        json[AttributeName.INT_PARAM_1] = curPointIndex > points.Length / 2 ? 1 : 0;
    }

    void SetOff()
    {
        curPointIndex = nextPointIndex;
        var goesOn = curPointIndex != (isMoveRight ? LastPoint : 0);
        if (goesOn) nextPointIndex += isMoveRight ? 1 : -1;
        trip.Go(goesOn ? Stage.Travel : Stage.AtStation);
        Hum(itemData.dragSound, on: goesOn);
    }

    void Travel()
    {
        var from = points[curPointIndex];
        var progress = trip.Progress(seconds: 1 / (isMoveRight ? from.SpeedRight : from.SpeedLeft));
        var at = Vector2.Lerp(from.At, points[nextPointIndex].At, progress);
        SetPosition(at.X, at.Y - (isMoveRight ? from.Sag * MathF.Sin(MathF.PI * progress) : 0));
        if (progress < 1) wheel.Roll(isMoveRight ? -WheelSpeed : WheelSpeed);
        else trip.Go(Stage.Shake);
    }

    void Shake()
    {
        var left = 1 - trip.Progress(ShakeTime);
        model.SetLocalRotationZ(left * MathF.Sin(MathF.Tau * left));
        if (left <= 0) trip.Go(Stage.Wait);
    }
}

/// <summary>A crate for a cable car. It does nothing of its own, and no script type selects it.</summary>
public class CableCarContainerItem : BaseItem;
