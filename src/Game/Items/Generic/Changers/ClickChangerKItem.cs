namespace Brambletown.Game;

/// <summary>A tap opens or closes it at once, like an umbrella. If it hangs on something that takes wall things, it falls off.</summary>
[ScriptType(ItemScriptTypeConst.CLICK_CHANGER_K)]
public class ClickChangerKItem : OpenCloseItem
{
    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        PlayOCSound();
        SetState(OtherState);
        if (!ContainsWallType()) return;
        ReleaseFromParent();
        DropDown(GetPosition().XY);
    }

    public bool ContainsWallType() => parentItem?.itemData.canPlaceTypes?.Contains((short)PlaceTypeConst.WALL) == true;
}
