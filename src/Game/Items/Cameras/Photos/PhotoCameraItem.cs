namespace Brambletown.Game;

/// <summary>
/// A camera that stands somewhere and photographs what is before it. <c>parmsVal</c>: the width and the height of its photos in
/// pixels, and how far to the left and right of "CheckCameraPoint" it reaches. It refuses while none of that is in view.
/// </summary>
[Needs("Model/Camera", "Model/CheckCameraPoint", "Model/CreatePoint")]
public abstract class PhotoCameraItem : PhotoMakerItem
{
    Node checkCameraPoint = null!;
    float cameraCheckRange;

    /// <summary>None for one that is only shown.</summary>
    public TextureCamera? myCamera { get; private set; }

    /// <summary>The player sees it.</summary>
    public bool needCamera => CameraManager.Instance.InCameraX(checkCameraPoint.Position.X, cameraCheckRange);

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        checkCameraPoint = Child("CheckCameraPoint");
        cameraCheckRange = Params.KeyAt(2).Number();
        if (!IsOnlyShown) myCamera = SetUpCamera(Params.KeyAt(0).Int(), Params.KeyAt(1).Int());
    }

    public void TakePhoto()
    {
        if (myCamera == null || !needCamera || !IsBelowLimit) Sound(AudioConst.ERROR);
        else MakePhoto(Look);
    }

    Photo Look()
    {
        KeepCameraInFront(myCamera);
        return Photo.Of(myCamera!);
    }
}
