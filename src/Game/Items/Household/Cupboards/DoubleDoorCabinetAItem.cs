/*
 * Works the right door by hand, while the left one is handed to the base class as the container's
 * own animation. OnChangeStateCompleted plays or reverses the right door as the state changes, and
 * SetState puts it on its end frame and moves its node into the partner's model or out of it. Init
 * remembers the node's parent, position and scale, from which TakeRightDoorBack restores it.
 */
namespace Brambletown.Game;

/// <summary>
/// A wardrobe whose right door swings far into the room. While it is open, that door belongs to the item that
/// <c>scriptParams</c> names, and so hides what stands behind that one. "LeftDoor" and "RightDoor" may lie in "Front".
/// </summary>
[ScriptType(ItemScriptTypeConst.DOUBLE_DOOR_CABINET_A)]
public class DoubleDoorCabinetAItem : TwoDoorItem
{
    const string LeftDoorAnimName = "action_l", RightDoorAnimName = "action_r";

    QvAnimation rightDoor = null!;
    Node rightDoorNode = null!;
    Node? rightDoorParent;
    Vector3 rightDoorPos, rightDoorScale;

    BaseItem? rightDoorItem => Partner<BaseItem>(itemData.scriptParams);

    public override void Init(ItemArchiveData data)
    {
        // A saved state other than 0 counts as open, and is made State.Open before the base reads
        // it.
        if (data.state != 0) data.state = (int)State.Open;
        base.Init(data);
        rightDoorNode = Door("RightDoor");
        rightDoor = new(rightDoorNode);
        (rightDoorParent, rightDoorPos, rightDoorScale) = (rightDoorNode.Parent, rightDoorNode.LocalPosition, rightDoorNode.LocalScale);
        ShowRightDoor();
    }

    public override string GetAnimName() => LeftDoorAnimName;

    public override void SetState(State val, bool update)
    {
        base.SetState(val, update);
        ShowRightDoor();
        if (IsShut) TakeRightDoorBack();
        else HandRightDoorOver();
    }

    public override void OnChangeStateCompleted()
    {
        if (curAnim == Anim.Open) rightDoor.Play(RightDoorAnimName);
        if (curAnim != Anim.Close) return;
        // The door goes home before it swings, so that it closes in the wardrobe's own model and
        // not in the partner's.
        TakeRightDoorBack();
        rightDoor.PlayReversed(RightDoorAnimName);
    }

    public override void PlayOCSound(bool opening) => DoorSound(itemData.quicklyClickSound, opening);

    /// <summary>No door may stay behind in the room.</summary>
    public override void DestroySelf()
    {
        TakeRightDoorBack();
        base.DestroySelf();
    }

    protected override QvAnimation FindAnim() => new(Door("LeftDoor"));

    Node Door(string name) => frontMask?.Find(name) ?? Child(name);

    void ShowRightDoor()
    {
        if (IsShut) rightDoor.GotoFirstFrame(RightDoorAnimName);
        else rightDoor.GotoLastFrame(RightDoorAnimName);
    }

    void HandRightDoorOver()
    {
        // Without a partner that has a model, the door stays in the wardrobe and just shows its
        // open frame.
        if (rightDoorItem is not { model: { } holder } item || !rightDoorNode.IsAlive()) return;
        rightDoorNode.SetParent(holder);
        rightDoorNode.SetLocalZ(0);
        item.SetVisible(true);
    }

    /// <summary>
    /// A door that hangs at home already isn't moved, but the partner is hidden either way.
    /// </summary>
    void TakeRightDoorBack()
    {
        if (rightDoorNode.IsAlive() && rightDoorNode.Parent != rightDoorParent)
        {
            rightDoorNode.SetParent(rightDoorParent);
            (rightDoorNode.LocalPosition, rightDoorNode.LocalScale) = (rightDoorPos, rightDoorScale);
        }
        rightDoorItem?.SetVisible(false);
    }
}
