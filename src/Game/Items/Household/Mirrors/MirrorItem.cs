namespace Brambletown.Game;

/// <summary>
/// What shows on its "Plane" all that its "Camera" sees. <c>scriptParams</c>: the width and the height of that picture in
/// pixels, and if it isn't theirs, the camera's aspect.
/// </summary>
[Needs("Model/Camera", "Model/Plane")]
public abstract class MirrorItem : BaseItem
{
    /// <summary>None for a mirror that is only shown.</summary>
    public TextureCamera? myCamera { get; private set; }

    protected virtual Sprite? Mask => null;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (IsOnlyShown)
        {
            ShowPicture(false);
            return;
        }
        var values = Params;
        myCamera = SetUpCamera(values.Int(0), values.Int(1));
        myCamera.Aspect = values.Number(2, or: myCamera.Aspect);
        ShowOnPlane(myCamera.Target, Mask);
    }

    public override void LateTick()
    {
        base.LateTick();
        KeepCameraInFront(myCamera);
    }

    public override void UpdateFrontDepth()
    {
        base.UpdateFrontDepth();
        KeepCameraInFront(myCamera);
    }

    protected void ShowPicture(bool val) => Child("Camera").Active = Child("Plane").Active = val;
}
