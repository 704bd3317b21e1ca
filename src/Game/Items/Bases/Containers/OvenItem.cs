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
    SmokePoints? smoke;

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
        if (isBurn) BurnChildren(Clock.FrameTime);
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
        IsBurn(IsShut && (HasSomethingToCook() || Trays.Any(static tray => tray.HasSomethingToCook())));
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
        (smoke ??= new(this, Trays.Prepend(this).SelectMany(GetEfcTrans))).Show(val);
        Sizzle(val && !isMute);
    }

    IEnumerable<BaseItem> Trays => platformItems.Where(item => item.IsAlive());

    /// <summary>What lies in the oven is below its model too, and may have such points of its own.</summary>
    static IEnumerable<Node> GetEfcTrans(BaseItem owner) =>
        owner.model?.GetTree().Where(node => node is { Name: "Efc", Active: true } && node.GetComponentAbove<BaseItem>() == owner) ?? [];
}
