using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// One of a group whose flip-books "Anim" all run or all rest: a tap on any of them switches them together. The master's
/// "scriptParams" names the others ("A,frog|toad"), and its state is the group's. Theirs is "B".
/// </summary>
[ScriptType(ItemScriptTypeConst.ALL_ANIMATIONS), Silent(Hook.DragSound), Needs("Model/Anim")]
public class AllAnimationsItem : BaseItem
{
    public enum State { A, B }

    public enum ItemType { A, B }

    State state;
    ItemType itemType;
    FrameAnimation anim = null!;
    AllAnimationsItem? mainItem;
    List<AllAnimationsItem>? targetItems;
    string[] targetIds = [];

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        anim = Child<FrameAnimation>("Anim");
        itemType = Params.Whole == "B" ? ItemType.B : ItemType.A;
        if (Params.Count == 2) targetIds = Params.Piece(1, '|').Texts();
    }

    public override void ResetState()
    {
        base.ResetState();
        if (itemType == ItemType.A) SetState(archiveData.state == (int)State.B ? State.B : State.A);
    }

    public State GetState() => state;

    public void SetMainItem(AllAnimationsItem item) => mainItem = item;

    public void SetState(State val)
    {
        state = val;
        var isOn = val == State.B;
        if (isOn) anim.ContinueLooping();
        else anim.Rewind();
        if (isOn && itemData.dragSound != null) GetAudioPlayer(is3DAudio: false, HearingRange);
        Hum(itemData.dragSound, isOn);
        if (itemType == ItemType.B) return;

        // Masters are left out: two that named each other would never end.
        targetItems ??= Partners<AllAnimationsItem>(targetIds).FindAll(target => target.itemType == ItemType.B);
        targetItems.RemoveAll(target => target.isDestroy);
        foreach (var target in targetItems)
        {
            target.SetState(val);
            target.SetMainItem(this);
        }
    }

    /// <summary>Only the master answers.</summary>
    public void ChangeState()
    {
        if (itemType == ItemType.B) return;
        SetState(state == State.A ? State.B : State.A);
        Sound(AudioConst.BTN_1);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        (mainItem is { isDestroy: false } ? mainItem : this).ChangeState();
    }

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        if (itemType == ItemType.A) PackArchiveData(json, AttributeName.STATE, (int)state);
    }
}
