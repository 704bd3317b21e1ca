namespace Brambletown.Game;

/// <summary>A tool that stays with somebody who is given it. Let go anywhere else, it glides back to its dock.</summary>
[ScriptType(ItemScriptTypeConst.LINK_ROPE)]
[ReadsBack(AttributeName.STRING_PARAM)]
public class LinkRopeItem : HadRopeItem
{
    public override void ResetState()
    {
        base.ResetState();
        InitPlaceItem(itemData.scriptParams, null);
    }

    public override void LateTick()
    {
        base.LateTick();
        UpdatePutBackAnim();
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        needBack = true;
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        if (parentItem is CharacterItem) needBack = false;
        else PutBackPlaceItem();
    }
}
