namespace Brambletown.Game;

/// <summary>
/// A camera with a screen on its back, which shows what the photo will show. With <c>scriptParams</c>, such as "4,12", it can be
/// pushed along its rail between those x of the place; the row then needs <c>lockCamera</c>, or the view goes along.
/// </summary>
[ScriptType(ItemScriptTypeConst.CAMERA_C), Needs("Model/Plane", "Model/DropPoint")]
public class CameraCItem : PhotoCameraItem
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (!Params.IsEmpty) rail = new(this, Params.Number(0), Params.Number(1));
        Child("Plane").Active = myCamera != null;
        if (myCamera != null) ShowOnPlane(myCamera.Target);
    }

    public override void LateTick()
    {
        base.LateTick();
        KeepCameraInFront(myCamera);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        TakePhoto();
    }
}
