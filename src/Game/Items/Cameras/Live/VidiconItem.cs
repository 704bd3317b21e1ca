using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// A video camera on its rail, with a screen that a tap switches off and on. <c>scriptParams</c>, such as "3,12,256,144,0.8": the ends
/// of the rail as x of the place, the width and the height of its picture in pixels, and half the width of its screen in units. The row
/// needs <c>lockCamera</c>, or the view goes along with a finger that pushes it. Without them there is no picture.
/// </summary>
[ScriptType(ItemScriptTypeConst.VIDICON), Saves(AttributeName.STATE)]
[Needs("Model/Camera", "Model/Btn")]
[ReadsBack(AttributeName.FLOAT_PARAM_1)]
public class VidiconItem : BaseItem
{
    public enum State { Open, Close }

    TextureCamera? myCamera;
    Node? plane;

    public State state { get => (State)archiveData.state; private set => archiveData.state = (int)value; }

    /// <summary>What it sees, also while its own screen is off or missing.</summary>
    public Texture? texture => myCamera?.Target;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        plane = model?.Find("Plane");
        ShowsAnyPress(Child("Btn"));
        if (!Params.IsEmpty && !IsOnlyShown)
        {
            rail = new(this, Params.Number(0), Params.Number(1));
            myCamera = SetUpCamera(Params.Int(2), Params.Int(3), ZAxisConst.ITEM_CAMERA_BEHIND_DRAG_Z);
            if (plane != null) ShowOnPlane(texture);
        }
        SetState(state == State.Close ? State.Close : State.Open);
    }

    /// <summary>One that is new in its place begins at the left end.</summary>
    public override void ResetState()
    {
        base.ResetState();
        rail?.SlideTo(archiveData.floatParam1);
    }

    public void SetState(State val)
    {
        state = val;
        plane.SetObjectActive(val == State.Open && myCamera != null);
    }

    public override void UpdateFrontDepth()
    {
        base.UpdateFrontDepth();
        KeepCameraInFront(myCamera, ZAxisConst.ITEM_CAMERA_BEHIND_DRAG_Z);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        SetState(state == State.Open ? State.Close : State.Open);
        Sound(AudioConst.BTN_1);
    }

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        PackArchiveData(json, AttributeName.FLOAT_PARAM_1, GetPosition().X);
    }
}
