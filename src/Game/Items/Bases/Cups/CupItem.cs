using System.Text.Json.Nodes;
using Slot = Brambletown.Game.ItemComponentTrigger.Type;

namespace Brambletown.Game;

/// <summary>
/// A cup or a glass. Held under a spout it fills; held at a mouth it tilts and is drunk empty. What it holds is in
/// <c>CupItem.Water.cs</c>. With the <c>scriptParams</c> "1" it doesn't tilt.
/// </summary>
[ScriptType(ItemScriptTypeConst.CUP), Saves(AttributeName.STATE)]
[ReadsBack(AttributeName.FLOAT_PARAM_1, AttributeName.BODY_COLOR)]
public partial class CupItem : BaseItem, ICup
{
    public enum State { Static, AddFill, MinusFill }

    /// <summary>From empty to full and from full to empty, in seconds.</summary>
    const float FillTime = 2, DrinkTime = 3;

    /// <summary>How many seconds an animal grows by a whole cup.</summary>
    const float GrowthPerCup = 5;

    const float PourAngle = 30, PourSpeed = 6;

    public State state;

    /// <summary>The spout or the mouth that it is at.</summary>
    protected ItemComponentTrigger? targetItem;

    /// <summary>The spouts that it touches, in the order in which it met them.</summary>
    protected readonly List<ItemComponentTrigger> collItems = [];

    /// <summary>The colour of what runs in.</summary>
    protected Color mixColor;

    /// <summary>It tilts at a mouth.</summary>
    protected bool pour = true;

    /// <summary>What was drunk in this frame.</summary>
    protected float minusVal;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        hide = model?.Find("Hide");
        pour = Params.Whole != "1";
        InitWater(data);
        if (waterType != WaterType.Normal) UpdateSmokeEfc();
    }

    public override void LateTick()
    {
        base.LateTick();
        LatedUpdateFill();
        // Steam rises also from a cup in the hand of somebody in bed.
        smokeEfc.PointTop(Vector2.UnitY);
    }

    /// <summary>One frame of filling or drinking.</summary>
    protected virtual void LatedUpdateFill()
    {
        if (state == State.Static) return;
        if (state == State.AddFill)
        {
            AddFill(Clock.FrameTime / FillTime);
            if (needMixColor) UpdateMixColor(mixColor);
        }
        else Drink();
        UpdateSmokeEfc();
    }

    void Drink()
    {
        MinusFill(minusVal = Clock.FrameTime / DrinkTime);
        if (targetItem.IsAlive()) GameUtil.OnWaterContainerCollItem(targetItem.owner, minusVal * GrowthPerCup, Color.White, 0, includeCup: false);
        if (fillAmount > 0) return;
        OnEmpty();
        RecoverNormal();
    }

    public override void OnItemCompTriggerEnter(ColliderData collData)
    {
        base.OnItemCompTriggerEnter(collData);
        if (collData.trigger is { type: Slot.WaterOutlet } spout && CanAdd())
        {
            FillAt(spout);
            // Not held to 1: a full cup that touches a spout holds a little more.
            fillAmount += Clock.FrameTime;
            if (!collItems.Contains(spout)) collItems.Add(spout);
        }
        else if (collData.trigger is { type: Slot.Mouth } mouth && fillAmount > 0)
        {
            SetTarget(mouth, State.MinusFill);
            BeginDrink(mouth.owner);
            if (pour) RotateToAngle(PourAngle, PourSpeed);
            Hum(AudioConst.DRINKING, on: true);
        }
    }

    public override void OnItemCompTriggerExit(ColliderData collData)
    {
        base.OnItemCompTriggerExit(collData);
        if (collData.trigger is not { } left) return;
        collItems.Remove(left);
        if (left != targetItem) return;
        var next = collItems.FindLast(static spout => spout.IsAlive());
        if (next != null && state == State.AddFill)
        {
            SetSource(next);
            return;
        }
        RecoverNormal();
        if (next != null) FillAt(next);
    }

    void FillAt(ItemComponentTrigger spout)
    {
        SetSource(spout);
        if (spout.owner is IWaterSource { IsHot: { } isHot }) SetWaterType(isHot ? WaterType.Hot : WaterType.Normal);
        Hum(AudioConst.FRUIT_MACHINE, on: true);
    }

    void SetSource(ItemComponentTrigger spout)
    {
        mixColor = spout.owner.GetBodyColor();
        SetTarget(spout, State.AddFill);
        (spout.owner as IWaterSource)?.AddTargetItem(this);
    }

    void SetTarget(ItemComponentTrigger slot, State doing)
    {
        RemoveOldTarget();
        (targetItem, state) = (slot, doing);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        collItems.Clear();
        RecoverNormal();
    }

    public override void DestroySelf()
    {
        RemoveOldTarget();
        base.DestroySelf();
    }

    /// <summary>Ends the filling or the drink.</summary>
    public void RecoverNormal()
    {
        state = State.Static;
        // A cup that was let go is turning already, to its angle in a hand or on a table.
        if (RemoveOldTarget() && pour && isDrag) RotateToAngle(0, PourSpeed);
        RemoveAudioPlayer();
    }

    /// <summary>Tells the spout or the drinker that the cup has left. True if somebody stopped drinking.</summary>
    protected bool RemoveOldTarget()
    {
        var old = targetItem;
        targetItem = null;
        if (!old.IsAlive()) return false;
        if (old is not { type: Slot.WaterOutlet, owner: IWaterSource source }) return EndDrink(old.owner);
        source.RemoveTargetItem(this);
        return false;
    }

    /// <summary>Asked when it touches a spout.</summary>
    public virtual bool CanAdd() => true;

    /// <summary>Called when it comes to a mouth. False for what has none to open.</summary>
    protected virtual bool BeginDrink(BaseItem item) => GameUtil.SetItemMouthOpen(item);

    protected virtual bool EndDrink(BaseItem item) => GameUtil.SetItemMouthNormal(item);

    /// <summary>Called when the last drop is drunk.</summary>
    protected virtual void OnEmpty() { }

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        PackDetailData(json);
    }

    /// <summary>Writes the level, as a number, and the colour.</summary>
    protected virtual void PackDetailData(JsonObject json)
    {
        json[AttributeName.FLOAT_PARAM_1] = fillAmount;
        if (waterSprite != null) PackArchiveData(json, AttributeName.BODY_COLOR, waterSprite.Color);
    }
}
