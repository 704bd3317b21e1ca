namespace Brambletown.Game;

/// <summary>
/// A paternoster: the children that the parameter "ids" names stand "difY" above one another, and remote buttons move them all a step.
/// What leaves at one end comes back at the other. "showIndexs" are the positions that are seen at rest, "enabledIndexs" those that
/// can be reached. Its lists are cut at full stops.
/// </summary>
[ScriptType(ItemScriptTypeConst.LOOP_PLATFORM_A), Saves(AttributeName.STATE, AlwaysState = true)]
public class LoopPlatformAItem : BaseItem, IRemoteTarget
{
    const float StepTime = 0.8f;

    List<BaseItem> platformList = [];
    int[] showIndexs = [], enabledIndexs = [];
    float difY;
    Tween? step;

    /// <summary>Which of the platforms stands at position 0, the lowest.</summary>
    public int curPlatformIndex { get => archiveData.state; private set => archiveData.state = value; }

    public override void ResetState()
    {
        base.ResetState();
        if (itemData.parmsKey == null) LogBadData("it has no parameters", text: "配置错误！");
        platformList = [.. Params.Key("ids", '.').Texts().Select(id => childItems.FirstOrDefault(child => child.itemData.id == id)).OfType<BaseItem>()];
        difY = Params.Key("difY").Number(or: 0);
        (showIndexs, enabledIndexs) = (Params.Key("showIndexs", '.').Ints(), Params.Key("enabledIndexs", '.').Ints());
        SetPlatformIndex(curPlatformIndex, isInit: true, isUp: false);
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        platformList.Remove(item);
    }

    public RemoteAnswer OnRemote(RemoteCall call)
    {
        if (call.Signal is not (Remote.Up or Remote.Down)) return RemoteAnswer.Ignored;
        ChangeState(isUp: call.Signal == Remote.Up);
        return RemoteAnswer.Done;
    }

    public void ChangeState(bool isUp)
    {
        if (step is { IsRunning: true }) return;
        SetPlatformIndex(curPlatformIndex + (isUp ? -1 : 1), isInit: false, isUp);
        Sound(AudioConst.IRON_CHAIN_1);
    }

    public void SetPlatformIndex(int val, bool isInit, bool isUp)
    {
        var count = platformList.Count;
        curPlatformIndex = val >= count || count == 0 ? 0 : val < 0 ? count - 1 : val;
        // From the top down, so that the lowest ends up nearest: what stands on it is before the platform above.
        for (var position = count - 1; position >= 0; position--)
        {
            var platform = platformList[(curPlatformIndex + position) % count];
            var isShown = showIndexs.Contains(position);
            ChangeFrontNodeToTop(platform);
            platform.SetAllCollidersEnabled(enabledIndexs.Contains(position));
            platform.SetVisible(isShown || !isInit);
            platform.SetLocalPositionY(difY * (isInit ? position : isUp ? position - 1 : position + 1));
            if (!isInit) step = Tween.LocalY(platform.Node, difY * position, StepTime, () => platform.SetVisible(isShown), Ease.BackInOut());
        }
        if (!isInit) depthSystem.SortBaseNode();
    }
}
