namespace Brambletown.Game;

/// <summary>
/// A device to order goods with. A tap switches it on, which brings in the <see cref="DeliveryView"/>, and the next one switches
/// it off. While it stands on its charger, a ring on it fills up instead.
/// </summary>
[ScriptType(ItemScriptTypeConst.DELIVERY_MACHINE_A), Saves(AttributeName.STATE, AlwaysState = true)]
[Needs("Model/Displayer/Order", "Model/Displayer/Charge", "Model/HighLight")]
public class DeliveryMachineAItem : BaseItem
{
    public enum State { Default, Order }

    /// <summary>From empty to full, in seconds.</summary>
    const float ChargeTime = 60;

    /// <summary>Nobody knows how much it has used: it never begins with more than this.</summary>
    const float MostAtFirst = 0.6f;

    Node displayer = null!, order = null!, charge = null!;
    SpriteRenderer highLight = null!;
    SpriteRenderer? chargeSprite;

    /// <summary>From 0 to 1.</summary>
    float curCharge;
    bool inCharge;

    /// <summary>The goods fall out of their crate and not out of it.</summary>
    private protected override bool OnlyCountsProducts => true;

    public State state { get => (State)archiveData.state; private set => archiveData.state = (int)value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        displayer = Child("Displayer");
        (order, charge) = (Child("Displayer/Order"), Child("Displayer/Charge"));
        highLight = Child<SpriteRenderer>("HighLight");
        CheckState(needOCView: false, needInitChargeBar: false);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!inCharge) return;
        SetCharge(MathF.Min(curCharge + Clock.FrameTime / ChargeTime, 1));
        inCharge = curCharge < 1;
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        SetState(state == State.Default ? State.Order : State.Default, needOCView: true);
        Sound(AudioConst.BTN_1);
    }

    public override void OnAttachItemComplete(bool updatePosition)
    {
        base.OnAttachItemComplete(updatePosition);
        CheckState(needOCView: false, needInitChargeBar: true);
    }

    public override void OnReleaseAttachItem(BaseItem oldParent)
    {
        base.OnReleaseAttachItem(oldParent);
        CheckState(needOCView: false, needInitChargeBar: false);
    }

    /// <param name="value">On or off.</param>
    /// <param name="needOCView">Whether the panel follows.</param>
    public void SetState(State value, bool needOCView)
    {
        state = value;
        CheckState(needOCView, needInitChargeBar: false);
    }

    /// <summary>Shows what fits its state and where it stands.</summary>
    void CheckState(bool needOCView, bool needInitChargeBar)
    {
        inCharge = parentItem?.IsType(ItemTypeConst.DELIVERY_MACHINE_CHARGER) == true;
        var isOrdering = !inCharge && state == State.Order;
        displayer.Active = inCharge || isOrdering;
        order.Active = isOrdering;
        if (!inCharge) charge.Active = false;
        // What shines isn't darkened by the night.
        highLight.Material = BundleManager.Instance.GetShiningMaterial(displayer.Active);
        if (inCharge && needInitChargeBar) InitChargeBar();
        else if (!inCharge && needOCView)
            GlobalEventSystem.Fire(new(GameEvent.OC_DELIVERY_VIEW, isOrdering ? new object[] { true, new object[] { this } } : [false, this]));
    }

    void InitChargeBar()
    {
        if (chargeSprite == null && Child<SpriteRenderer>("Displayer/Charge/Bar") is { Sprite: { } ring } bar)
        {
            chargeSprite = bar;
            GameUtil.SetRendererMaterialFloat(bar, ShaderConst.PARAM_CENTER_X, (ring.Rect.X + ring.Rect.Width / 2) / ring.Texture.Width);
            GameUtil.SetRendererMaterialFloat(bar, ShaderConst.PARAM_CENTER_Y, (ring.Rect.Y + ring.Rect.Height / 2) / ring.Texture.Height);
        }
        charge.Active = true;
        SetCharge(Chance.Range(0, MostAtFirst));
    }

    void SetCharge(float value)
    {
        curCharge = value;
        GameUtil.SetRendererMaterialFloat(chargeSprite, ShaderConst.PARAM_ANGLE, value * 360);
    }
}
