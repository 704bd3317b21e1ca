/*
 * Each body contact that begins or ends goes to aim, and CheckDisplayerState then passes aim's
 * current person on to the screen found in the scene. Letting go of the probe makes aim forget
 * first.
 */
namespace Brambletown.Game;

/// <summary>A probe on a cable: a screen shows what is inside the body that it is held against.</summary>
[ScriptType(ItemScriptTypeConst.B_MACHINE)]
public class BMachineItem : LinkRopeItem
{
    PersonAim aim = null!;
    CharacterItem? seen;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        aim = new(this, seconds: 0, static slot =>
            slot.type == ItemComponentTrigger.Type.Body && slot.owner.IsScriptType(ItemScriptTypeConst.CHARACTER));
    }

    public override void OnItemCompTriggerEnter(ColliderData collData)
    {
        base.OnItemCompTriggerEnter(collData);
        aim.Enter(collData);
        CheckDisplayerState();
    }

    public override void OnItemCompTriggerExit(ColliderData collData)
    {
        base.OnItemCompTriggerExit(collData);
        aim.Exit(collData);
        CheckDisplayerState();
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        aim.Forget();
        CheckDisplayerState();
    }

    void CheckDisplayerState()
    {
        // ShowDisplayer picks a random picture and sounds whenever it is given somebody, so
        // further contacts with the same person must stop here. A change to null goes through and
        // darkens the screen.
        if (aim.Person == seen) return;
        seen = aim.Person;
        (Scene.Instance.GetItemByScriptType(ItemScriptTypeConst.B_MACHINE_DISPLAYER) as BMachineDisplayerItem)?.ShowDisplayer(seen);
    }
}
