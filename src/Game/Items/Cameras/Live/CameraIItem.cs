namespace Brambletown.Game;

/// <summary>
/// A studio camera. With <c>scriptParams</c>, such as "bigscreen,2,9", what it sees is also live on that
/// <see cref="DisplayerDataItem"/>, and it can be pushed to and fro between those x; the row then needs <c>lockCamera</c>, or the view
/// goes along.
/// </summary>
[ScriptType(ItemScriptTypeConst.CAMERA_I), Saves(AttributeName.STATE, AlwaysState = true)]
[Needs("Model/BackMask")]
public class CameraIItem : LiveCameraItem
{
    DisplayerDataItem? displayerItem;

    protected override double CameraZ => ZAxisConst.ITEM_CAMERA_BEHIND_DRAG_Z;

    public override void ResetState()
    {
        base.ResetState();
        if (Params.IsEmpty || myCamera == null) return;
        displayerItem = Partner<DisplayerDataItem>(Params.Text(0));
        displayerItem?.SetCamera(myCamera);
        displayerItem?.HandleCameraActivation(isOpen);
        if (displayerItem != null) rail = new(this, Params.Number(1), Params.Number(2));
    }

    public override void LateTick()
    {
        base.LateTick();
        if (isOpen) Viewfinder?.Follow();
    }

    /// <summary>The switch is all that a tap reaches: it makes no sound of the row's, and nobody packs a camera that is on air.</summary>
    public override void QuicklyTouch(TouchEventData? touchEventData) => Toggle();

    protected override void SetOpen(bool val)
    {
        base.SetOpen(val);
        Child("BackMask").Active = !val;
        displayerItem?.HandleCameraActivation(val);
    }
}
