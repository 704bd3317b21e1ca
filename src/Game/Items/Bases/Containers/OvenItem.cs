namespace Brambletown.Game;

/// <summary>
/// An oven: its "Light" is on while it is shut. With something in it, it also sizzles, smokes at every "Efc" with the row's
/// effect, and burns what can burn. The parameter "mute" of 1 leaves out the sound.
/// </summary>
[ScriptType(ItemScriptTypeConst.OVEN)]
public class OvenItem : ContainerItem
{
    protected Node? lightTrans;
    protected bool isMute;

    /// <summary>Found at the first burn.</summary>
    List<Node>? smokePoints;

    public bool isBurn { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        lightTrans = (backMask ?? model)?.Find("Light");
        isMute = Params.Key("mute").Whole == "1";
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isBurn) return;
        foreach (var child in childItems)
            if (child.CanBurn()) child.Burn(Clock.FrameTime);
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex)) return false;
        if (isBurn) item?.StartBurn();
        return true;
    }

    public override void SetState(State val, bool update)
    {
        base.SetState(val, update);
        lightTrans.SetObjectActive(IsShut);
        foreach (var tray in Trays) (tray.model?.Find("Light") ?? tray.backMask?.Find("Light")).SetObjectActive(IsShut);
        IsBurn(IsShut && (HasFood(this) || Trays.Any(HasFood)));
    }

    public override void ChangeState()
    {
        base.ChangeState();
        if (curAnim == Anim.Open) lightTrans.SetObjectActive(false);
    }

    public void IsBurn(bool val)
    {
        if (val == isBurn) return;
        isBurn = val;
        ShowSmokeEffect(val);
        Hum(AudioConst.GRILLING, on: val && !isMute);
    }

    IEnumerable<BaseItem> Trays => platformItems.Where(item => item.IsAlive());

    /// <summary>A holder that refills itself belongs to the oven, and counts only with something on it.</summary>
    static bool HasFood(BaseItem place) => place.childItems.Any(child => !child.IsResetItem() || child.childItems.Count > 0);

    void ShowSmokeEffect(bool on)
    {
        smokePoints ??= [.. Trays.Prepend(this).SelectMany(GetEfcTrans)];
        foreach (var point in smokePoints)
            if (point.IsAlive()) LoopEffect(itemData.effect, point, on);
    }

    /// <summary>What lies in the oven is below its model too, and may have such points of its own.</summary>
    static IEnumerable<Node> GetEfcTrans(BaseItem owner) =>
        owner.model?.GetTree().Where(node => node is { Name: "Efc", Active: true } && node.GetComponentAbove<BaseItem>() == owner) ?? [];
}
