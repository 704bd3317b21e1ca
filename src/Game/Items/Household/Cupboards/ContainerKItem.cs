namespace Brambletown.Game;

/// <summary>
/// A clam that won't shut with its mouth full: while it holds something that can be taken out it only gives under a finger, so
/// it must never start shut over such a thing. The state changes at the tap, and the lid, "Spine", follows.
/// </summary>
[ScriptType(ItemScriptTypeConst.CONTAINER_K), Needs("Model/Spine", "Model/Open", "Model/Close")]
public class ContainerKItem : OpenableItem
{
    QvAnimation spineDoor = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        spineDoor = new(Child("Spine"));
        SetState(state, update: true);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (childItems.Exists(static child => child.CotainsDragItem()))
        {
            Give();
            return;
        }
        SetState(OtherState, update: false);
        PlayOCSound(opening: !IsShut);
        Sound(AudioConst.BTN_1);
    }

    public override void SetState(State val, bool update)
    {
        base.SetState(val, update);
        if (update && IsShut) spineDoor.GotoFirstFrame();
        else if (update) spineDoor.GotoLastFrame();
        else if (IsShut) spineDoor.PlayReversed();
        else spineDoor.Play();
    }

    public override void PlayOCSound(bool opening) => DoorSound(itemData.clickSound ?? itemData.quicklyClickSound, opening);

    protected override void TakeShape(Node? template) => FeelLike(template);
}
