namespace Brambletown.Game;

/// <summary>
/// A camera that takes no photos: its "Plane" shows what it sees, until a tap switches it off. <c>parmsVal</c>: the width and the
/// height of its picture in pixels; with the <c>state</c> 1 it is on.
/// </summary>
[Needs("Model/Camera", "Model/Plane")]
public abstract class LiveCameraItem : BaseItem
{
    Node plane = null!;

    /// <summary>None for one that is only shown.</summary>
    public TextureCamera? myCamera { get; private set; }

    public bool isOpen { get => archiveData.state == 1; private set => archiveData.state = value ? 1 : 0; }

    protected Viewfinder? Viewfinder { get; private set; }

    /// <summary>Its depth.</summary>
    protected abstract double CameraZ { get; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        plane = Child("Plane");
        StaysReadable(plane);
        if (!IsOnlyShown)
        {
            myCamera = SetUpCamera(Params.KeyAt(0).Int(), Params.KeyAt(1).Int(), CameraZ);
            Viewfinder = new(this, myCamera, CameraZ);
            ShowOnPlane(myCamera.Target);
        }
        SetOpen(isOpen);
    }

    public override void ResetState()
    {
        base.ResetState();
        Viewfinder?.CheckCamera();
    }

    protected virtual void SetOpen(bool val)
    {
        isOpen = val;
        plane.Active = val && myCamera != null;
        myCamera?.Node.Active = val;
    }

    protected void Toggle()
    {
        SetOpen(!isOpen);
        Sound(AudioConst.BTN_1);
    }
}
