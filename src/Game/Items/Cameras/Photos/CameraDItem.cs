/*
 * Films its surroundings with a texture camera, shows them on the "Plane" and lets a viewfinder
 * follow in every tick. An item that is only shown gets neither camera nor viewfinder, so later
 * steps test for null. A press on the button is kept apart from dragging in TouchDown and
 * CheckDrag, and a tap on it ends in TakePhoto.
 */
namespace Brambletown.Game;

/// <summary>A camera to be carried about, which always shows what is around it. Its button takes a photo, and never lifts it.</summary>
[Needs("Model/Camera", "Model/Plane", "Model/BtnTakePhoto", "Model/CreatePoint")]
public class CameraDItem : PhotoMakerItem
{
    const int textureWidth = 150, textureHeight = 100;
    const string BelowFoot = "BelowFoot";
    const float DropHeight = -0.1f;

    Node btnTakePhoto = null!;
    TextureCamera? myCamera;
    Viewfinder? viewfinder;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        btnTakePhoto = Child("BtnTakePhoto");
        OnTap(btnTakePhoto, TakePhoto);
        if (IsOnlyShown) return;
        myCamera = SetUpCamera(textureWidth, textureHeight, ZAxisConst.ITEM_CAMERA_BEHIND_DRAG_Z);
        viewfinder = new(this, myCamera, ZAxisConst.ITEM_CAMERA_BEHIND_DRAG_Z);
        ShowOnPlane(myCamera.Target);
        // The drop point is made here, 0.1 below the model's origin, and TakePhoto passes on its
        // name.
        new Node(BelowFoot, model).SetLocalY(DropHeight);
    }

    public override void ResetState()
    {
        base.ResetState();
        viewfinder?.CheckCamera();
    }

    public override void LateTick()
    {
        base.LateTick();
        viewfinder?.Follow();
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        if (ButtonAt(touchEventData) == btnTakePhoto) isWaitCheckDrag = false;
    }

    public override void CheckDrag(Vector2 touchDownPoint, bool isInSBArea)
    {
        if (ButtonAt(touchDownPoint) != btnTakePhoto) base.CheckDrag(touchDownPoint, isInSBArea);
    }

    void TakePhoto()
    {
        // Unless it is static a tap does nothing, not even the error sound.
        if (!IsStatic() || myCamera == null) return;
        if (!IsBelowLimit) Sound(AudioConst.ERROR);
        else MakePhoto(() => Photo.Of(myCamera), dropAt: BelowFoot, flashes: false);
    }
}
