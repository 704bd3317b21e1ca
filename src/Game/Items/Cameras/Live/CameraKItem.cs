namespace Brambletown.Game;

/// <summary>A camera with a screen on its back, to be carried about: it shows live what is around it.</summary>
[ScriptType(ItemScriptTypeConst.CAMERA_K), Saves(AttributeName.STATE)]
public class CameraKItem : LiveCameraItem
{
    protected override double CameraZ => ZAxisConst.ITEM_CAMERA_Z;

    public override void LateTick()
    {
        base.LateTick();
        // While it is carried it sees neither itself nor whoever holds it.
        if (isOpen && Viewfinder?.Follow() == true) KeepCameraInFront(myCamera, ZAxisConst.ITEM_CAMERA_BEHIND_DRAG_Z);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        Toggle();
    }
}
