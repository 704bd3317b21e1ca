using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// A lever or a switch with two pictures, "State1" and "State2": a tap switches another item. It hears nothing of a target that
/// is switched by other means, unless that one calls back.
/// </summary>
[ScriptType(ItemScriptTypeConst.CONTROL_ITEM_STATE_B), Needs("Model/State1", "Model/State2")]
public class ControlItemStateBItem : RemoteControlItem, IRemoteTarget
{
    public enum State { State1, State2 }

    public enum ItemType
    {
        Null, CONTAINER_C, CLICK_SHOW, CLICK_CHANGER_E, CHANGE_BODY_COLOR, INFRARED_DOOR, ALARM_BELL, CLICK_PLAY_EFC,
        CABLE_CAR_B, CABLE_CAR_C, CRANE_1, HIDE_SHOW,
    }

    ItemType itemType;

    /// <summary>Only <see cref="ItemType.CLICK_PLAY_EFC"/> may have several targets, joined by "|".</summary>
    string[] itemIds = [];

    public State state => archiveData.state == (int)State.State2 ? State.State2 : State.State1;

    bool IsOn => state == State.State2;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        itemType = (ItemType)ReadTarget();
        itemIds = itemType == ItemType.CLICK_PLAY_EFC ? itemId.Split('|') : [itemId];
        SetState(state);
    }

    public override void ResetState()
    {
        base.ResetState();
        if (itemType == ItemType.HIDE_SHOW) Partner<BaseItem>(itemId)?.SetModelVisible(!IsOn);
        else if (itemType is ItemType.ALARM_BELL or ItemType.CLICK_PLAY_EFC or ItemType.CABLE_CAR_B or ItemType.CABLE_CAR_C)
            foreach (var id in itemIds) Call(id, Remote.Link, IsOn);
    }

    /// <summary>Shows the position, without a sound or a word to the target.</summary>
    public void SetState(State val)
    {
        archiveData.state = (int)val;
        FeelLike(ShowEither(IsOn, Child("State2"), Child("State1")));
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        ChangeState();
    }

    public void ChangeState()
    {
        if (!IsConfigured || !Enum.IsDefined(itemType)) return;
        var answer = itemType switch
        {
            ItemType.CLICK_PLAY_EFC => SwitchAll(),
            ItemType.HIDE_SHOW => HideOrShow(),
            _ => Call(itemId, Remote.Switch, !IsOn),
        };
        if (answer == RemoteAnswer.Refused) Sound(AudioConst.ERROR);
        else if (answer != null && itemType != ItemType.CHANGE_BODY_COLOR) Sound(AudioConst.BTN_1);
    }

    public RemoteAnswer OnRemote(RemoteCall call)
    {
        if (call.Signal != Remote.Follow) return RemoteAnswer.Ignored;
        Show(call.IsOn);
        return RemoteAnswer.Done;
    }

    /// <summary>A crane's ride ends in another place, and whoever comes back finds the lever at rest.</summary>
    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        if (itemType != ItemType.CRANE_1) PackArchiveData(json, AttributeName.STATE, (int)state);
    }

    /// <summary>Takes the position that the answer names.</summary>
    RemoteAnswer? Call(string id, Remote signal, bool on)
    {
        var answer = Send(id, new(signal, this, on));
        if (IsDone(answer)) Show(answer == RemoteAnswer.Done ? on : answer == RemoteAnswer.On);
        return answer;
    }

    /// <summary>It flips even if none of its targets is there.</summary>
    RemoteAnswer SwitchAll()
    {
        Show(!IsOn);
        foreach (var id in itemIds) Send(id, new(Remote.Switch, this, IsOn));
        return RemoteAnswer.Done;
    }

    RemoteAnswer? HideOrShow()
    {
        if (Partner<BaseItem>(itemId) is not { } target) return null;
        Show(!IsOn);
        target.SetModelVisible(!IsOn);
        return RemoteAnswer.Done;
    }

    void Show(bool on) => SetState(on ? State.State2 : State.State1);
}
