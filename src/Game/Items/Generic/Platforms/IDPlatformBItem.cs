namespace Brambletown.Game;

/// <summary>A holder for one of the listed items: the next one pops the last one off.</summary>
[ScriptType(ItemScriptTypeConst.ID_PLATFORM_B)]
public class IDPlatformBItem : IDPlatformItem
{
    const double BeforeItem = 0.0005;

    /// <summary>While the place is being loaded, all saved children stay.</summary>
    bool isFirst = true;

    public override void ResetState()
    {
        base.ResetState();
        isFirst = false;
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, -1)) return false;
        if (isFirst) return true;
        foreach (var child in childItems.LastFirst)
            if (child != item) PushOff(child);
        return true;
    }

    void PushOff(BaseItem child)
    {
        ReleaseAttachItem(child);
        child.DropDown(child.GetPosition().XY, needCheckPlatform: false, isChosen: false);
        Sound(AudioConst.EXPLODE);
        Effect(EffectConst.EXPLODE_1, child.GetPosition(), seconds: 2, up: 0.4f, BeforeItem);
        Effect(EffectConst.BLINK_1, child.GetPosition(), seconds: 3, up: 0.4f, BeforeItem);
    }
}
