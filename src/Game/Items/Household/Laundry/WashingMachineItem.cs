namespace Brambletown.Game;

/// <summary>
/// A washing machine: shut with something in it, it hums and shows the row's <c>dragEfc</c>. With the <c>scriptParams</c> "1" it
/// shakes too, or shakes the cabinet that it stands in. When it is opened the wash sparkles, and the laundry beads are used up.
/// </summary>
[ScriptType(ItemScriptTypeConst.WASHING_MACHINE), Silent(Hook.DragEffect), Preloads(Effects = [EffectConst.BLINK_1])]
public class WashingMachineItem : ContainerItem, IControlShakeAction
{
    const float BlinkHeight = 0.2f, BlinkTime = 3;

    readonly List<Action<IControlShakeAction, bool>> onShakeAction = [];
    bool needShake;

    /// <summary>Only while it shakes.</summary>
    Rumble? rumble;

    public bool IsWashing { get; private set; }

    IEnumerable<BaseItem> Drums => platformItems.Where(item => item.IsAlive());

    bool ShouldWash => IsShut && Drums.Prepend(this).Any(HasLaundry);

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        needShake = itemData.scriptParams == "1";
    }

    public override void LateTick()
    {
        rumble?.Step();
        base.LateTick();
    }

    public virtual bool SetCallBackAction(Action<IControlShakeAction, bool> listener)
    {
        onShakeAction.Add(listener);
        return ShouldWash;
    }

    public override void SetState(State val, bool update)
    {
        var wasShut = IsShut;
        base.SetState(val, update);
        if (wasShut && !IsShut)
        {
            Sound(AudioConst.BLINK);
            foreach (var drum in Drums.Prepend(this)) Blink(drum);
        }
        CheckIsWashing();
    }

    public override void OnChangeStateCompleted()
    {
        base.OnChangeStateCompleted();
        if (curAnim == Anim.Open || !IsPlayAnim() && !IsShut) GameUtil.DeleteLaundryBead([.. childItems]);
    }

    /// <summary>Neither its cabinet nor its listeners tremble on without it.</summary>
    public override void DestroySelf()
    {
        Wash(false);
        base.DestroySelf();
    }

    public void CheckIsWashing() => Wash(ShouldWash && !IsOnlyShown);

    /// <summary>A board on top hangs on the machine, too, but can't be dragged.</summary>
    internal static bool HasLaundry(BaseItem drum)
    {
        foreach (var child in drum.childItems)
            if (child.itemData.canDrag) return true;
        return false;
    }

    /// <summary>Shows the sparkle of a clean wash over a machine's "DragEfc".</summary>
    internal static void Blink(BaseItem drum)
    {
        if ((drum.model?.Find("DragEfc") ?? drum.frontMask?.Find("DragEfc")) is { } point)
            EffectManager.Instance.ShowEffect(EffectConst.BLINK_1, point, new(0, BlinkHeight, -ZAxisConst.ITEM_INSIDE_EFC), BlinkTime);
    }

    /// <summary>It may be lifted into or out of a cabinet while it runs.</summary>
    protected override void OnParentChange(bool updatePosition)
    {
        base.OnParentChange(updatePosition);
        UpdateRumble();
    }

    void Wash(bool on)
    {
        IsWashing = on;
        RunDragEffect(on, z: 0);
        Hum(AudioConst.WASHING_MACHINE, on);
        foreach (var drum in Drums)
            if (on) drum.PlayDragEffect(-ZAxisConst.ITEM_INSIDE_EFC, 0);
            else drum.StopDragEffect();
        UpdateRumble();
        onShakeAction.RemoveAll(listener => listener.Target is BaseItem { isDestroy: true });
        foreach (var listener in onShakeAction) listener(this, on);
    }

    void UpdateRumble()
    {
        rumble?.Rest();
        rumble = !IsWashing || !needShake ? null
            : parentItem is { model: { } cabinet } && parentItem.IsType(ItemTypeConst.WASHING_MACHINE_BOX) ? new(parentItem, cabinet.LocalPosition.Y)
            : new(this);
    }
}
