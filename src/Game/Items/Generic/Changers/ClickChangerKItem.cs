namespace Brambletown.Game;

/// <summary>A tap opens or closes it at once, like an umbrella. If it hangs on something that takes wall things, it falls off.</summary>
[ScriptType(ItemScriptTypeConst.CLICK_CHANGER_K)]
public class ClickChangerKItem : OpenCloseItem
{
    /// <summary>What it is just falling off, which would catch it again at once.</summary>
    BaseItem? leftMount;

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        PlayOCSound();
        SetState(OtherState);
        if (!ContainsWallType()) return;
        leftMount = parentItem;
        ReleaseFromParent();
        DropDown(GetPosition().XY);
        leftMount = null;
    }

    public override bool CanPlaceOnItem(BaseItem platform) => platform != leftMount && base.CanPlaceOnItem(platform);

    public bool ContainsWallType() => parentItem?.itemData.canPlaceTypes?.Contains((short)PlaceTypeConst.WALL) == true;
}
