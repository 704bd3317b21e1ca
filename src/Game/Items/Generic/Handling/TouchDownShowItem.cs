namespace Brambletown.Game;

/// <summary>The child of its model that <c>scriptParams</c> names, or else the whole model, is seen only under a finger.</summary>
public class TouchDownShowItem : BaseItem
{
    Node targetObject = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        targetObject = Child(Params.Whole);
        targetObject.Active = false;
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        targetObject.Active = true;
        Sound(AudioConst.BTN_1);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        targetObject.Active = false;
    }
}
