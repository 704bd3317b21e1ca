namespace Brambletown.Game;

/// <summary>
/// A scanner whose screen always shows what is before its lens. <c>scriptParams</c>: the width and the height of its picture in pixels,
/// if they aren't 125.
/// </summary>
[ScriptType(ItemScriptTypeConst.ITEM_SCANNER_B), Needs("Model/Camera", "Model/Plane")]
public class ItemScannerBItem : BaseItem
{
    const int Size = 125;

    TextureCamera? myCamera;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (IsOnlyShown) return;
        myCamera = Params.IsEmpty ? SetUpCamera(Size, Size) : SetUpCamera(Params.Int(0), Params.Int(1));
        ShowOnPlane(myCamera.Target);
    }

    public override void LateTick()
    {
        base.LateTick();
        KeepCameraInFront(myCamera);
    }
}
