namespace Brambletown.Game;

/// <summary>
/// A mill that grinds the food on it at the end of a round, into milk of that food's colour. The milk runs into a vessel for
/// spoons. <c>scriptParams</c>: "that vessel's id,its child with a <see cref="SkeletonPartsRenderer"/>,the section drawn there".
/// </summary>
[ScriptType(ItemScriptTypeConst.SOY_MILK_GRINDER)]
public class SoyMilkGrinderItem : MillItem
{
    const string Turning = "action", Grinding = "action2";
    const float Slowly = 0.8f, TintTime = 1;

    /// <summary>The bones that show milk; a drawing needn't have them all.</summary>
    static readonly string[] slots =
        ["milk", "milk2", "milk3", "milk4", "bucket_milk", "middle_milk", "tx_a1", "tx_b", "tx_c", "tx_d", "tx_d2", "tx_d3", "tx_d4", "tx_d5"];

    /// <summary>None without a vessel to grind into.</summary>
    QvAnimation? anim;

    protected override bool isMakeFood => foodItem != null || IsTakingIn;

    protected override bool CanRun => anim != null;

    ItemCreatorHItem? creatorItem => Partner<ItemCreatorHItem>(Params.Text(0));

    public override void ResetState()
    {
        base.ResetState();
        if (!ConnectToVessel())
        {
            // What lay on it when it was saved would stay there for good.
            foodItem?.SetAllCollidersEnabled(true);
            return;
        }
        SetRunning(isOpen);
        GoOn();
    }

    bool ConnectToVessel()
    {
        if (creatorItem is not { } vessel) return false;
        if (vessel.model?.Find(Params.Text(1))?.GetComponent<SkeletonPartsRenderer>() is not { } renderer)
        {
            LogBadData($"{vessel.itemData.id} has no SkeletonPartsRenderer on {Params.Text(1)}");
            return false;
        }
        var figure = Child<SkeletalAnimation>("Spine");
        renderer.Show(figure, section: Params.Int(2));
        anim = new(figure);
        return true;
    }

    protected override void OnFood(FoodItem food, bool updatePosition) => food.SetAllCollidersEnabled(false);

    protected override void StartIdling() => anim?.Play(Turning, OnCompelteEmpty, isLoop: true, timeScale: Slowly);

    void OnCompelteEmpty()
    {
        if (foodItem != null) MakeFood();
        else if (!isOpen) Rest();
    }

    protected override void MakeFood()
    {
        if (foodItem == null || anim?.GetSkeletalAnimation() is not { } figure) return;
        var color = foodItem.GetJuicerColor();
        creatorItem?.SetColor(color);
        anim.Play(Grinding, OnCompleteFood, timeScale: Slowly);
        TakeIn(true);
        foreach (var slot in slots)
            if (figure.Data?.FindBone(slot) >= 0) Tween.BoneColor(figure, slot, color, TintTime);
    }

    void OnCompleteFood()
    {
        RemoveFood();
        GoOn();
        TakeIn(false);
    }

    void GoOn()
    {
        if (isOpen) anim?.Play(Turning, OnCompelteEmpty, isLoop: true);
        else Rest();
    }

    void Rest()
    {
        anim?.GotoLastFrame(Turning);
        SetRunning(false);
    }
}
