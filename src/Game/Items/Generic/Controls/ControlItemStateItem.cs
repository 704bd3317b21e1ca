namespace Brambletown.Game;

/// <summary>A push button: a tap makes one other item do its thing.</summary>
[ScriptType(ItemScriptTypeConst.CONTROL_ITEM_STATE), Needs("Model/Btn/Up", "Model/Btn/Down")]
public class ControlItemStateItem : RemoteControlItem
{
    public enum ItemType
    {
        Null, ALPHA_ANIM, STERILIZER_A, STERILIZER_B, CAMERA_F, CLICK_CHANGER_H, CLICK_CREATE_EFC, MASS_CHAIR, CONTAINER,
        CLICK_NUM_CHANGER_B_UP, CLICK_NUM_CHANGER_B_DOWN, CLICK_MOVE_ANIM_B, CLICK_PLAY_EFC_B, GAME_MACHINE, TV, CLICK_MOVE,
        PRINTING_MACHINE, LOOP_PLATFORM_A_UP, LOOP_PLATFORM_A_DOWN, DOUBLE_DOOR_CABINET_A,
    }

    ItemType itemType;

    Remote Signal => itemType switch
    {
        ItemType.CLICK_NUM_CHANGER_B_UP or ItemType.LOOP_PLATFORM_A_UP => Remote.Up,
        ItemType.CLICK_NUM_CHANGER_B_DOWN or ItemType.LOOP_PLATFORM_A_DOWN => Remote.Down,
        _ => Remote.Press,
    };

    /// <summary>None for the targets that make the sound themselves.</summary>
    string? PressSound => itemType switch
    {
        ItemType.CLICK_MOVE or ItemType.DOUBLE_DOOR_CABINET_A => null,
        ItemType.GAME_MACHINE => AudioConst.TV_CONTROL_1,
        _ => AudioConst.BTN_1,
    };

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        itemType = (ItemType)ReadTarget();
        ShowsAnyPress(Child("Btn"));
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        ChangeItemState();
    }

    /// <summary>For a kind of target that it doesn't know, it only clicks.</summary>
    public void ChangeItemState()
    {
        if (Partner<BaseItem>(itemId) == null) return;
        if (!Enum.IsDefined(itemType) || IsDone(Send(itemId, new(Signal, this)))) Sound(PressSound);
    }
}
