namespace Brambletown.Game;

/// <summary>
/// A boom lift: a tap swings its arm between the two angles of "scriptParams". The basket, which is "Platform" and "FrontMask", follows
/// the arm's tip and stays level.
/// </summary>
[ScriptType(ItemScriptTypeConst.LIFT_PLATFORM_B), Saves(AttributeName.STATE), Silent(Hook.DragSound)]
[Needs("Model/Pole/Sprite/Point", "Model/Platform", "Model/FrontMask")]
public class LiftPlatformBItem : TimedLiftItem
{
    public enum State { Point1, Point2 }

    float point1Angle, point2Angle = -20;
    Node pole = null!, polePoint = null!, frontSprite = null!, platform = null!;

    /// <summary>From the arm's tip, in the model's own space, so that they hold however the item is turned or scaled.</summary>
    Vector2 frontDif, platformDif;

    /// <summary>While it swings: where it goes.</summary>
    public State state { get => (State)archiveData.state; private set => archiveData.state = (int)value; }

    float Angle => state == State.Point2 ? point2Angle : point1Angle;

    Vector2 Tip => model?.PointToLocal(polePoint.Position.XY) ?? default;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (Params.Numbers() is [var first, var second]) (point1Angle, point2Angle) = (first, second);
        else LogBadData("scriptParams should be two angles", text: "配置错误！");
        (pole, polePoint, frontSprite, platform) = (Child("Pole"), Child("Pole/Sprite/Point"), Child("FrontMask"), Child("Platform"));
        frontMask ??= frontSprite;
        (frontDif, platformDif) = (frontSprite.LocalPosition.XY - Tip, platform.LocalPosition.XY - Tip);
    }

    public override void ResetState()
    {
        base.ResetState();
        ShowAt(Angle);
    }

    protected override void ShowAt(float position)
    {
        pole.SetLocalRotationZ(position);
        var tip = Tip;
        frontSprite.SetLocalXY(tip + frontDif);
        platform.SetLocalXY(tip + platformDif);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (isPlayAnim) return;
        var from = Angle;
        state = state == State.Point2 ? State.Point1 : State.Point2;
        Move(from, Angle);
        Sound(AudioConst.BTN_1);
        PlayDragSound();
    }

    protected override void OnArrive() => StopDragSound();
}
