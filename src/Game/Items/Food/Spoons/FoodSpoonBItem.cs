using System.Globalization;

namespace Brambletown.Game;

/// <summary>
/// A spoon that eats an <see cref="ItemCreatorHItem"/> down, by a portion at the dip and one at the lift. A piece of "State" is
/// named by the supply's pictures that it stands for ("1_2"), and takes its colour. <c>scriptParams</c> may list the only supplies
/// that it goes into; a piece then may have a child for each. With the key "isWater" it fills a cup that it is held to for a
/// second. While it is empty it carries the things that the key "ids" lists.
/// </summary>
[ScriptType(ItemScriptTypeConst.FOOD_SPOON_B), Saves(AttributeName.STATE, AlwaysState = true)]
public class FoodSpoonBItem : SpoonItem
{
    /// <summary>The saved state is so many times the piece, plus the variant.</summary>
    const int PerPiece = 100;

    const float PourDelay = 1, GrowUpTime = 1.4f;

    string[] targetIDs = [], placeItemIds = [];
    bool isWater;
    ItemCreatorHItem? creatorItem;
    CupItem? cupItem;
    Countdown pour;
    Color color = Color.White;

    /// <summary>The supply's picture when the spoon went in.</summary>
    int curShowPart;

    /// <summary>Which child of the piece is seen.</summary>
    public int foodType { get; private set; } = -1;

    protected override BaseItem? Food => creatorItem.IsAlive() ? creatorItem : null;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        targetIDs = Params.Texts();
        placeItemIds = Params.Key("ids").Texts();
        isWater = itemData.parmsKey?.Contains("isWater") == true;
        foodType = data.state % PerPiece;
        SetShowFood(Math.Max(data.state / PerPiece, 0));
    }

    public override void SetShowFood(int val)
    {
        state = val;
        stateTrans.Active = HasFood;
        if (HasFood) ShowPieces();
        else (foodType, color, cupItem) = (-1, Color.White, null);
        archiveData.state = PerPiece * state + Math.Max(foodType, 0);
    }

    void ShowPieces()
    {
        if (creatorItem.IsAlive()) color = creatorItem.GetColor();
        var stage = state.ToString(CultureInfo.InvariantCulture);
        foreach (var piece in stateTrans.Children)
        {
            piece.Active = piece.Name.Split('_').Contains(stage);
            piece.GetComponent<SpriteRenderer>()?.Color = color;
            for (var i = 0; i < piece.ChildCount; i++) piece.Children[i].Active = i == foodType;
        }
    }

    protected override void OnDip()
    {
        base.OnDip();
        creatorItem!.AddEatNum(1);
    }

    protected override void OnLift()
    {
        creatorItem!.AddEatNum(1);
        foodType = Array.IndexOf(targetIDs, creatorItem.itemData.id);
        SetShowFood(curShowPart);
    }

    protected override void ForgetContacts() => (creatorItem, cupItem) = (null, null);

    public override void LateTick()
    {
        base.LateTick();
        if (pour.Ends() && cupItem.IsAlive()) PourOut();
    }

    /// <summary>Over a cup it is poured out. At a mouth it is drunk from.</summary>
    public override void OnLetGo()
    {
        if (cupItem.IsAlive() && IsOver(cupItem.coll!) && feeding.eatFoodItem == null) PourOut();
        else base.OnLetGo();
    }

    void PourOut()
    {
        GameUtil.OnWaterContainerCollItem(cupItem, GrowUpTime, color, addFill: 1);
        SetShowFood(0);
    }

    public override void OnItemTriggerEnter(ColliderData collData)
    {
        base.OnItemTriggerEnter(collData);
        if (collData.item is ItemCreatorHItem supply && CanScoop(supply))
        {
            (creatorItem, curShowPart, stayTimer) = (supply, supply.GetCurPart(), 0);
        }
        else if (isWater && HasFood && collData.item is CupItem cup && cup.CanAdd())
        {
            cupItem = cup;
            pour.Start(PourDelay);
        }
    }

    bool CanScoop(ItemCreatorHItem supply) =>
        !HasFood && childItems.Count == 0 && !supply.isEmpty() && (targetIDs.Length == 0 || targetIDs.Contains(supply.itemData.id));

    public override void OnItemTriggerExit(ColliderData collData)
    {
        base.OnItemTriggerExit(collData);
        if (collData.item == creatorItem) creatorItem = null;
        if (collData.item == cupItem) cupItem = null;
    }

    public override bool CanPlaceItem(BaseItem? item) =>
        placeItemIds.Length == 0 ? base.CanPlaceItem(item) : !HasFood && item != null && placeItemIds.Contains(item.itemData.id);
}
