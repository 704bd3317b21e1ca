/*
 * Dragging jolts the model at each LateTick until the finger lifts, while taps switch the light on
 * their own, with archiveData.state as its only record.
 */
namespace Brambletown.Game;

/// <summary>It trembles while it is dragged. A tap shows or hides its child "Light", if it has one.</summary>
[ScriptType(ItemScriptTypeConst.DRAG_SHAKE), Saves(AttributeName.STATE)]
public class DragShakeItem : BaseItem
{
    Node? light;
    Jitter jitter;

    protected virtual float Tremor => 0.02f;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        light = model?.Find("Light");
        jitter = new(Child(""), new(originalModelOffsetX, originalModelOffsetY));
        ShowLight(data.state == 1);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (isDrag) jitter.Jump(Tremor);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        jitter.Rest();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        ShowLight(archiveData.state == 0);
    }

    void ShowLight(bool isOn)
    {
        light.SetObjectActive(isOn);
        // Without a "Light" the state stays 0, even if 1 was saved, so each tap asks for on again
        // and nothing shows.
        archiveData.state = isOn && light != null ? 1 : 0;
    }
}
