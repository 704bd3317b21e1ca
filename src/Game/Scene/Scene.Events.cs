/*
 * Ties global events and the camera's position event to the scene's handlers when the scene is
 * constructed; the casts fix what each sender must pass, and a wrong type throws in the handler.
 */
namespace Brambletown.Game;

// What things ask of the place that they are in.
public sealed partial class Scene
{
    Scene()
    {
        GlobalEventSystem.Bind(GameEvent.REMOVE_ITEM, evt => RemoveItemByIndex((string)evt.Parameters!, removeRelationship: true));
        GlobalEventSystem.Bind(GameEvent.CAN_TOUCH_SCENE, evt => canTouch = (bool)evt.Parameters!);
        GlobalEventSystem.Bind(GameEvent.CHANGE_SUN_LIGHT, evt => ChangeSunLight((float)evt.Parameters!));
        GlobalEventSystem.Bind(GameEvent.CHANGE_SUN_STATE, evt => ChangeSunState((bool)evt.Parameters!));
        GlobalEventSystem.Bind(GameEvent.OPEN_CLOSE_LAMP, OnOpenCloseLamp);
        cameraManager.Bind(GameEvent.CAMERA_POS_CHANGED, _ => UpdateCameraPosition());
        GlobalEventSystem.Bind(GameEvent.RESOLUTION_CHANGED, _ => InitResolution());
    }

    void OnOpenCloseLamp(BaseEvent evt)
    {
        var lamp = (object[])evt.Parameters!;
        var index = (string)lamp[0];
        // With [index, true, 0.5f] the lamp opens; any other shape closes it, even [index, true]
        // or a brightness boxed as an int.
        if (lamp is [_, true, float light]) OpenLamp(index, light);
        else CloseLamp(index);
    }
}
