/*
 * Keeps track of the first edible child and the names of the sushi it can become, then swaps that
 * child for the chosen one during a timed door show. When the children change, UpdateSushiData
 * looks for the target again, and the arrows move curSelectIndex through its list. Confirm starts
 * the stages and turns the colliders off. From there LateTick drives the work, and Serve makes the
 * sushi and turns the colliders on again before the door opens.
 */
namespace Brambletown.Game;

/// <summary>
/// Turns a food into sushi. The display offers what the sushi table has for that food, and arrows choose. The button shuts the door,
/// three lights come on while it trembles, and the sushi drops out at "CreatePoint". Its <c>createIds</c> must list every sushi.
/// </summary>
[ScriptType(ItemScriptTypeConst.SUSHI_MACHINE)]
[Needs("Model/CreatePoint", "Model/Front/BtnConfirm", "Model/Front/Door/0", "Model/Front/Door/1", "Model/Front/Door/2")]
[Needs($"Model/{Display}/SushiIcon", $"Model/{Display}/ErrorIcon", $"Model/{Display}/BtnLeft", $"Model/{Display}/BtnRight")]
public class SushiMachineItem : BaseItem
{
    /// <summary>They follow each other in this order, and each takes a second.</summary>
    public enum AnimStage { Static, CloseDoor, LightAOn, LightBOn, LightCOn, WaitOpenDoor, OpenDoor }

    const string Display = "Front/Mask/Displayer";
    const float DOOR_CLOSE_Y = -0.26f, DOOR_OPEN_Y = 0.46f, StageTime = 1, Tremble = 0.01f;
    const double EffectGap = 0.005;

    /// <summary>For a food that the table doesn't list.</summary>
    static readonly List<string> commonSushis = ["stack_food_270", "stack_food_271", "stack_food_272", "stack_food_273"];

    Node door = null!, displayer = null!, errorIcon = null!;
    Node[] lights = [];
    SpriteRenderer sushiIconSprite = null!;
    SpriteAssets spriteAssets = null!;
    Jitter jitter;
    Stages<AnimStage> work;
    BaseItem? targetItem;
    /// <summary>
    /// Null while there is no target food. Otherwise it needs at least one name, as Choice indexes
    /// it unchecked.
    /// </summary>
    List<string>? targetSushis;
    int curSelectIndex;

    public AnimStage animStage => work.Now;

    /// <summary>The name of its picture; without the "_" it is its id.</summary>
    public string? Choice => targetSushis?[curSelectIndex];

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        door = Child("Front/Door");
        lights = [Child("Front/Door/0"), Child("Front/Door/1"), Child("Front/Door/2")];
        displayer = Child(Display);
        errorIcon = Child($"{Display}/ErrorIcon");
        sushiIconSprite = Child<SpriteRenderer>($"{Display}/SushiIcon");
        spriteAssets = Child<SpriteAssets>("");
        jitter = new(Child(""));
        OnTapAtRest($"{Display}/BtnLeft", () => Choose(-1));
        OnTapAtRest($"{Display}/BtnRight", () => Choose(1));
        OnTapAtRest("Front/BtnConfirm", Confirm);
        // Comes last, as it draws on the nodes and sprites found above.
        UpdateSushiData();
    }

    /// <summary>
    /// The stage is read at each press and tap, so one registration covers rest and work: during
    /// the show the button neither lights up nor acts.
    /// </summary>
    void OnTapAtRest(string path, Action action)
    {
        var button = Child(path);
        OnPress(button, () => button.SetBtnState(animStage == AnimStage.Static), onRelease: () => button.SetBtnState(false));
        OnTap(button, () =>
        {
            if (animStage == AnimStage.Static) action();
        });
    }

    protected override void OnChildrenChange() => UpdateSushiData();

    void UpdateSushiData()
    {
        var food = childItems.FirstOrDefault(static child => child.itemData.canEat);
        // The choice goes back to the first sushi only when the food is another one; other changes
        // among the children keep it.
        if (food != targetItem)
        {
            (targetItem, curSelectIndex) = (food, 0);
            targetSushis = food == null ? null : SceneModel.Instance.GetSushiData(food.itemData.id) ?? commonSushis;
        }
        UpdateDisplayer();
    }

    void UpdateDisplayer()
    {
        // A child that isn't edible also opens the display, but leaves Choice null, so the error
        // icon shows.
        displayer.Active = childItems.Count > 0;
        ShowEither(Choice != null, sushiIconSprite.Node, errorIcon);
        if (Choice is not { } name) return;
        sushiIconSprite.Sprite = spriteAssets.GetSprite(name);
        if (sushiIconSprite.Sprite == null) Log.Error($"寿司机器配置错误，缺少图片！{name} (the sushi machine has no picture of that name)");
    }

    void Choose(int step)
    {
        Sound(AudioConst.BTN_1);
        // Adding count keeps the sum from going negative: with four names, left from 0 gives (0 -
        // 1 + 4) % 4 = 3, and right from 3 gives 0.
        if (targetSushis is { Count: var count }) curSelectIndex = (curSelectIndex + step + count) % count;
        UpdateDisplayer();
    }

    void Confirm()
    {
        // Refuses both a missing food and a food that carries children of its own.
        if (targetItem is not { childItems.Count: 0 })
        {
            Sound(AudioConst.ERROR);
            return;
        }
        work.Go(AnimStage.CloseDoor);
        SetAllCollidersEnabled(false);
        Sound(AudioConst.BTN_1);
        PlayAudio(AudioConst.SUSHI_MACHINE_1, isLoop: false);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (animStage == AnimStage.Static) return;
        var stage = work.Step();
        // Halfway through closing, the door is at 0.1, midway between 0.46 and -0.26. The four
        // stages between the door's moves tremble instead.
        if (stage == AnimStage.CloseDoor) door.SetLocalY(float.Lerp(DOOR_OPEN_Y, DOOR_CLOSE_Y, work.Progress(StageTime)));
        else if (stage == AnimStage.OpenDoor) door.SetLocalY(float.Lerp(DOOR_CLOSE_Y, DOOR_OPEN_Y, work.Progress(StageTime)));
        else jitter.Jump(Tremble);
        if (work.Time < StageTime) return;

        work.Go(stage == AnimStage.OpenDoor ? AnimStage.Static : stage + 1);
        // Tests the stage that has just ended, not the new one: the lights come on about 2, 3 and
        // 4 seconds after the tap, and Serve runs at about 5.
        if (stage is >= AnimStage.LightAOn and <= AnimStage.LightCOn) lights[stage - AnimStage.LightAOn].Active = true;
        else if (stage == AnimStage.WaitOpenDoor) Serve();
    }

    void Serve()
    {
        jitter.Rest();
        foreach (var light in lights) light.Active = false;
        // While its own platform is still off, so that the sushi can't fall back in.
        CreateSushi();
        SetAllCollidersEnabled(true);
    }

    void CreateSushi()
    {
        // The picture "stack_food_270" gives the id "stackfood270". If no item has that id, the
        // food stays as it is and the door still opens.
        if (targetItem == null || Choice?.Replace("_", "") is not { } id || SceneModel.Instance.GetItemData(id) == null) return;
        if (Scene.Instance.ChangeItem(targetItem, id) is not { } sushi)
        {
            Log.Error($"{id}配置错误 (the sushi machine can't make it: is it among the createIds?)");
            return;
        }
        var outlet = Child("CreatePoint").Position.XY;
        sushi.SetPosition(outlet.X, outlet.Y);
        sushi.DropDown(outlet, isChosen: false);
        sushi.ShowChange(0, 0, EffectGap);
    }
}
