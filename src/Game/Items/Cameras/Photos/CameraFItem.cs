namespace Brambletown.Game;

/// <summary>A big camera on its stand: a tap takes a photo, and so does a remote button.</summary>
[ScriptType(ItemScriptTypeConst.CAMERA_F)]
public class CameraFItem : PhotoCameraItem, IRemoteTarget
{
    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        TakePhoto();
    }

    public RemoteAnswer OnRemote(RemoteCall call)
    {
        if (call.Signal != Remote.Press) return RemoteAnswer.Ignored;
        TakePhoto();
        return RemoteAnswer.Done;
    }
}
