namespace Brambletown.Game;

/// <summary>A rope: a finger on it gives it a tug, which switches another item. It can be pulled again when it has crept back up.</summary>
[ScriptType(ItemScriptTypeConst.CONTROL_ITEM_STATE_C), Needs("Model/Rope")]
public class ControlItemStateCItem : RemoteControlItem
{
    public enum ItemType { Null, CLICK_MOVE, STAGE_CURTAIN, CLICK_SHOW, CLICK_CHANGE_EFC_A }

    const float PullLength = 0.2f, PullTime = 1 / 6f, ReturnTime = 1;

    ItemType itemType;
    Node rope = null!;
    float originalRopeY;
    Tween? move;

    /// <summary>Which effect of a <see cref="ItemType.CLICK_CHANGE_EFC_A"/> it switches: "wand-2".</summary>
    int targetIndex;

    public bool isPlayAnim => move is { IsRunning: true };

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        itemType = (ItemType)ReadTarget();
        if (itemType == ItemType.CLICK_CHANGE_EFC_A) (itemId, targetIndex) = (Params.Piece(1, '-').Text(0), Params.Piece(1, '-').Int(1));
        rope = Child("Rope");
        originalRopeY = rope.LocalPosition.Y;
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        if (isPlayAnim || !Enum.IsDefined(itemType) || !IsDone(Send(itemId, new(Remote.Pull, this, Index: targetIndex)))) return;
        move = Tween.LocalY(rope, originalRopeY - PullLength, PullTime, CreepBack, Ease.Linear);
        // That target clicks by itself.
        if (itemType != ItemType.CLICK_MOVE) Sound(AudioConst.BTN_1);
    }

    void CreepBack() => move = Tween.LocalY(rope, originalRopeY, ReturnTime, ease: Ease.Linear);
}
