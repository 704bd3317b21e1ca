namespace Brambletown.Game;

/// <summary>
/// A tap, a button or a rope slides a part to the child "EndPoint", to the row's <c>dragSound</c>, and the next one slides it back.
/// "scriptParams" may name the part, which is otherwise the model, and how many such ways it makes in a second.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_MOVE), Saves(AttributeName.STATE), Silent(Hook.DragSound)]
[Needs("Model/EndPoint")]
public class ClickMoveItem : BaseItem, IRemoteTarget
{
    public enum Point { StartPoint, EndPoint }

    Node targetObj = null!;
    Vector2 startPoint, endPoint;
    float moveSpeed;
    Countdown move;

    /// <summary>Where the part is, or is going.</summary>
    public Point curPoint => archiveData.state == 0 ? Point.StartPoint : Point.EndPoint;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        var name = Params.Text(0, or: "Model");
        targetObj = Child(name == "Model" ? "" : name);
        moveSpeed = Params.Number(1, or: 1);
        startPoint = targetObj.LocalPosition.XY;
        endPoint = Child("EndPoint").LocalPosition.XY + (targetObj == model ? startPoint : default);
        ShowMove(1);
    }

    /// <summary>The base may have put the model back where it was drawn.</summary>
    public override void ResetState()
    {
        base.ResetState();
        ShowMove(1);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        ChangeState();
    }

    public bool CanChange() => !move.IsRunning;

    public void ChangeState()
    {
        if (!CanChange()) return;
        archiveData.state = (int)(curPoint == Point.StartPoint ? Point.EndPoint : Point.StartPoint);
        move.Start(1 / moveSpeed);
        Sound(AudioConst.BTN_1);
        Hum(itemData.dragSound, on: true);
    }

    public RemoteAnswer OnRemote(RemoteCall call)
    {
        if (call.Signal is not (Remote.Press or Remote.Pull)) return RemoteAnswer.Ignored;
        if (call.Signal == Remote.Pull && !CanChange()) return RemoteAnswer.Refused;
        ChangeState();
        return RemoteAnswer.Done;
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!move.IsRunning) return;
        if (move.Ends()) Hum(itemData.dragSound, on: false);
        ShowMove(move.Progress);
    }

    void ShowMove(float progress) =>
        targetObj.SetLocalXY(Vector2.Lerp(startPoint, endPoint, curPoint == Point.EndPoint ? progress : 1 - progress));
}
