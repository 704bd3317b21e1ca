namespace Brambletown.Game;

/// <summary>
/// A stage's flying wire. It comes down and loops "action" when the control that "scriptParams" names opens; when that closes, it drops
/// its load from "Drop" and goes up. Its rider takes a flying pose unless the parameter "at" isn't 0, and faces right if "dir" isn't.
/// </summary>
[ScriptType(ItemScriptTypeConst.LIFT_PLATFORM_D), Saves(AttributeName.STATE)]
[Needs("Model/Spine", "Model/Platform/Point", "Model/Drop")]
public class LiftPlatformDItem : BaseItem
{
    public enum ActionType { Wia }

    const float MinY = 0, MaxY = 5.5f, AdultTilt = 10;
    const string Flying = "action";

    QvAnimation anim = null!;
    Node placePoint = null!;
    IControlAction? controlAction;
    CharacterItem? targetCharacter;
    ActionType actionType;
    int actionDir;
    Tween? move;

    public bool isDown { get => archiveData.state == 1; private set => archiveData.state = value ? 1 : 0; }

    float ModelY => isDown ? MinY : MaxY;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        anim = new(Child("Spine"));
        placePoint = Child("Platform/Point");
        (actionType, actionDir) = ((ActionType)Params.Key("at").Int(or: 0), Params.Key("dir").Int(or: 0));
        model.SetLocalY(ModelY);
        ShowArrived();
    }

    /// <summary>Not in Init: the control may be built after it.</summary>
    public override void ResetState()
    {
        base.ResetState();
        if (controlAction != null || Params.IsEmpty) return;
        controlAction = Partner<IControlAction>(Params.Whole);
        controlAction?.SetCallBackAction(UpdateSpineSate);
    }

    public void UpdateSpineSate(bool isOpen)
    {
        if (isDestroy) return;
        isDown = isOpen;
        move?.Stop();
        move = Tween.LocalY(Child(""), ModelY, LiftPlatformCItem.MoveTime, ShowArrived, Ease.Linear);
        if (isOpen) return;
        anim.Stop();
        foreach (var child in childItems.LastFirst)
        {
            ReleaseAttachItem(child);
            child.DropDown(Child("Drop").Position.XY);
        }
    }

    void ShowArrived()
    {
        if (isDown) anim.Play(Flying, isLoop: true);
        else anim.GotoFirstFrame(Flying);
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        if (item is CharacterItem person && person.IsScriptType(ItemScriptTypeConst.CHARACTER))
            ChangeCharacterState(targetCharacter = person, changeAction: true);
        return true;
    }

    public override void OnChildAttachItem(BaseItem child, BaseItem item, AttachType attachType)
    {
        base.OnChildAttachItem(child, item, attachType);
        CheckTargetCharacterTakeState(targetCharacter, resetToDefault: false);
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        if (item != targetCharacter) return;
        ChangeCharacterState(targetCharacter, changeAction: false);
        targetCharacter = null;
    }

    public void ChangeCharacterState(CharacterItem character, bool changeAction)
    {
        if (!changeAction)
        {
            placePoint.SetLocalRotationZ(0);
            character.SetAction(CharacterItem.ActionType.Normal, false);
        }
        if (actionType != ActionType.Wia) return;
        if (changeAction)
        {
            if (character.IsAdult()) placePoint.SetLocalRotationZ(actionDir == 0 ? AdultTilt : -AdultTilt);
            character.FlipDir(turnToLeft: actionDir == 0);
            character.SetAction(CharacterItem.ActionType.ACTION_A_3, false);
        }
        CheckTargetCharacterTakeState(character, resetToDefault: !changeAction);
    }

    /// <summary>What the rider holds sways in the wind. Afterwards it is held as before.</summary>
    public static void CheckTargetCharacterTakeState(CharacterItem? targetCharacter, bool resetToDefault)
    {
        foreach (var hand in (ReadOnlySpan<Hand?>)[targetCharacter?.leftHand, targetCharacter?.rightHand])
            if (hand?.takeItem is { } held && CanSway(held))
                hand.ChangeToTakeState(resetToDefault ? held.itemData.holdHandState : ItemData.HOLD_HAND_STATE.TakeState4, needUpdateState: true);
    }

    /// <summary>To sway it the arm is bent as for most things. What is held in another way would be upside down then.</summary>
    static bool CanSway(BaseItem held) => !held.IsTowHandTakeState() && HoldPose.Of(held.itemData.holdHandState, isChild: false).IsMirrored;
}
