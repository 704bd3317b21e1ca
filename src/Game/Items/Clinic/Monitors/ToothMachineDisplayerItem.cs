namespace Brambletown.Game;

/// <summary>
/// The screen beside a dentist's chair. While a tool is at work it hums like that tool, and shows how holes are filled, a tooth is tiled
/// or plaque is wiped away. In the end it sparkles.
/// </summary>
/// <remarks>Whoever holds a tool into a mouth adds it here, and removes it afterwards. Of several the first one counts.</remarks>
[Needs("Model/Displayer/Game1", "Model/Displayer/Game2", "Model/Displayer/Game3")]
public class ToothMachineDisplayerItem : BaseItem
{
    const float HoleSpeed = 0.5f, TileSpeed = 0.75f, WipeSpeed = 0.75f, SparkleTime = 3;

    readonly List<BaseItem> toothTools = [];
    ToothView[] views = [];

    /// <summary>Which view is shown, from 1; 0 for none.</summary>
    public int type { get; private set; }

    ToothView? Shown => type == 0 ? null : views[type - 1];

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        views =
        [
            new(Child("Displayer/Game1"), "Hole", HoleSpeed),
            new(Child("Displayer/Game2"), "Tile", TileSpeed),
            new(Child("Displayer/Game3"), "Mask", WipeSpeed, takesAway: true),
        ];
    }

    public void AddToothTool(BaseItem item)
    {
        if (!toothTools.Contains(item)) toothTools.Add(item);
        CheckDisplayerType();
    }

    public void RemoveToothTool(BaseItem item)
    {
        toothTools.Remove(item);
        CheckDisplayerType();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (Shown is { } view && toothTools[0].IsAlive() && view.AddProgress(Clock.FrameTime)) Complete(view);
    }

    void CheckDisplayerType()
    {
        if (toothTools.Count == 0)
        {
            SetDisplayerType(0);
            RemoveAudioPlayer();
            return;
        }
        if (!toothTools[0].IsAlive()) return;
        SetDisplayerType(toothTools[0].itemData.type switch
        {
            ItemTypeConst.TOOTH_TOOL_1 => 1,
            ItemTypeConst.TOOTH_TOOL_2 => 2,
            ItemTypeConst.TOOTH_TOOL_3 => 3,
            _ => type,
        });
        if (Shown is not { IsDone: true }) Hum(toothTools[0].itemData.dragSound?.FirstOrDefault(), on: true);
    }

    void SetDisplayerType(int val)
    {
        if (val == type) return;
        Shown?.Hide();
        type = val;
        Shown?.ShowAnew();
    }

    void Complete(ToothView view)
    {
        RemoveAudioPlayer();
        Sound(AudioConst.BLINK);
        // Below the view, so that it goes with it.
        EffectManager.Instance.ShowEffect(EffectConst.BLINK_1, view.Node, new(0, 0, -ZAxisConst.ITEM_INSIDE_EFC), SparkleTime);
    }
}
