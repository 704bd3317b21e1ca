namespace Brambletown.Game;

/// <summary>
/// A finger slides its model along a line, where it stays. "scriptParams" has "h" for sideways or "v" for up and down, and the two
/// limits. The parameter "f" may name an item that goes along. The row needs <c>lockCamera</c>, or the view goes along too.
/// </summary>
[ScriptType(ItemScriptTypeConst.DRAG_MOVE), Saves(AttributeName.STATE, AttributeName.FLOAT_PARAM_1)]
public class DragMoveItem : BaseItem
{
    public enum Dir { Horizontal, Vertical }

    Dir dir;
    float minVal, maxVal;
    string followerId = "";
    SlidingFinger finger;

    /// <summary>Until it is touched it stays as it is drawn, which may be outside its limits.</summary>
    bool isInited { get => archiveData.state == 1; set => archiveData.state = value ? 1 : 0; }

    float modelVal { get => archiveData.floatParam1; set => archiveData.floatParam1 = value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        followerId = Params.Key("f").Whole;
        if (!Params.IsEmpty)
            (dir, minVal, maxVal) = (Params.Text(0, or: "h") == "v" ? Dir.Vertical : Dir.Horizontal, Params.Number(1), Params.Number(2));
        if (isInited) SlideTo(modelVal);
        else modelVal = Along(new(originalModelOffsetX, originalModelOffsetY));
    }

    public override void ResetState()
    {
        base.ResetState();
        BringFollower();
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        finger.Begin(touchEventData);
        isInited = true;
        Sound(AudioConst.BTN_1);
    }

    public override void TouchMove(TouchEventData touchEventData)
    {
        base.TouchMove(touchEventData);
        SlideTo(modelVal + Along(finger.Step(touchEventData)));
        BringFollower();
    }

    float Along(Vector2 point) => dir == Dir.Vertical ? point.Y : point.X;

    void SlideTo(float value)
    {
        modelVal = float.Max(minVal, float.Min(value, maxVal));
        if (dir == Dir.Vertical) model.SetLocalY(modelVal);
        else model.SetLocalX(modelVal);
    }

    void BringFollower()
    {
        if (model != null) Partner<BaseItem>(followerId)?.SetPosition(model.Position.X, model.Position.Y);
    }
}
