namespace Brambletown.Game;

/// <summary>
/// A dumpling machine: it takes the food on its platform in, and three of its <c>createIds</c> pop out at "CreatePoint". Its
/// animation "action" does that, and has the event "Destroy" where the food is out of sight. "action2" is its idling: a round
/// lasts from two thirds of a second to the event "End", and the rest is seen only when it stops.
/// </summary>
[ScriptType(ItemScriptTypeConst.TANGYUAN_MAKING_MACHINE), Saves(AttributeName.INT_PARAM_1), Silent(Hook.DragEffect)]
[Needs("Model/CreatePoint")]
public class TangyuanMakingMachineItem : MillItem
{
    const string Making = "action", Idling = "action2";
    const float loopStartTime = 2f / 3;
    const int Portion = 3;

    /// <summary>They roll to the right, each so much farther than the last: on one spot, three would look like one.</summary>
    const float Spacing = 0.4f;

    QvAnimation anim = null!;

    // Kept, as it starts its idling anew for as long as it is on.
    Action onCompelteEmpty = null!;
    Action<TrackEntry, KeyedEvent> onEvent = null!;

    /// <summary>The name of what it has swallowed last.</summary>
    string swallowed = "";

    protected override bool isMakeFood => IsTakingIn;

    /// <summary>The food is gone, and its dumplings are still to come. Loaded so, it does that run again.</summary>
    bool HasSwallowed { get => archiveData.intParam1 == 1; set => archiveData.intParam1 = value ? 1 : 0; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        anim = new(Child("Spine"));
        (onCompelteEmpty, onEvent) = (OnCompelteEmpty, OnEvent);
    }

    public override void ResetState()
    {
        base.ResetState();
        if (!(isOpen || HasSwallowed) || IsOnlyShown)
        {
            anim.ResetToDefaultState();
            return;
        }
        SetRunning(true);
        if (HasSwallowed || childItems.Count > 0) MakeFood();
        else StartIdling();
    }

    protected override void OnFood(FoodItem food, bool updatePosition)
    {
        if (!isOpen) return;
        food.SetAllCollidersEnabled(false);
        if (!updatePosition) MakeFood();
    }

    protected override void SetRunning(bool val)
    {
        if (val != IsRunning) RunDragEffect(on: val);
        base.SetRunning(val);
    }

    protected override void StartIdling() => Idle(from: loopStartTime);

    void Idle(float from) => anim.Play(Idling, onCompelteEmpty, trackTime: from, onEvent: onEvent);

    protected override void MakeFood()
    {
        anim.Play(Making, OnCompleteFood, onEvent: onEvent);
        TakeIn(true);
    }

    void OnEvent(TrackEntry entry, KeyedEvent e)
    {
        if (e.name == "Destroy") Swallow();
        else if (e.name == "End" && foodItem == null && isOpen) StartIdling();
    }

    void Swallow()
    {
        HasSwallowed = true;
        swallowed = foodItem?.archiveData.index ?? "";
        RemoveFood();
    }

    void OnCompelteEmpty()
    {
        if (foodItem != null) MakeFood();
        else SetRunning(false);
    }

    void OnCompleteFood()
    {
        HasSwallowed = false;
        Serve(Child("CreatePoint").Position);
        TakeIn(false);
        anim.ResetToDefaultState();
        if (isOpen) Idle(from: 0);
        else SetRunning(false);
    }

    void Serve(Vector3 at)
    {
        for (var i = 0; i < Portion; i++)
        {
            // The first one keeps the food's name. Without, the food would be back at each visit, and make three more.
            var name = i == 0 ? swallowed : "";
            // All others count: a dumpling can be taken in, too, and would be three each time.
            var counts = name == "" || SceneModel.Instance.FindDrawnKind(name) == null;
            // But one always comes out: food that is gone for nothing looks like a broken machine.
            if (i > 0 && itemData.createAmount > 0 && !IsBelowLimit) break;
            var product = itemData.createIds is { Length: > 0 } ids ? Scene.Instance.CreateItem(Chance.Pick(ids), at.X, at.Y, index: name) : null;
            if (product == null) LogBadData("its createIds name nothing that can be made");
            if (counts) AddCreateItem(product);
            product?.DropDown(at.XY + new Vector2(i * Spacing, 0), isChosen: false);
        }
        swallowed = "";
        Bang(at, up: 0.4f, nearer: ZAxisConst.ITEM_GAP);
    }
}
