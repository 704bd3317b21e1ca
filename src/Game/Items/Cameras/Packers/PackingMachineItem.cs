namespace Brambletown.Game;

/// <summary>
/// A packing machine with a button: all that lies on it goes into one box together. A tap on its "Displayer" chooses the box, by
/// showing the next of the pictures there, which bear the boxes' ids.
/// </summary>
[ScriptType(ItemScriptTypeConst.PACKING_MACHINE), Saves(AttributeName.STATE, AlwaysState = true)]
[Needs("Model/Displayer", "Model/Btn", "Model/CreatePoint")]
public class PackingMachineItem : BaseItem
{
    const float SmokeHeight = 0.6f, BlinkHeight = 0.4f;

    Node displayer = null!, createPoint = null!;
    Node? curPackingBox;

    public int curDisplayerIndex { get => archiveData.state; private set => archiveData.state = value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (displayer, createPoint) = (Child("Displayer"), Child("CreatePoint"));
        OnPress(displayer, () =>
        {
            SetDisplayer(curDisplayerIndex + 1);
            Sound(AudioConst.BTN_1);
        });
        ShowsPress("Btn");
        OnPress("Btn", () =>
        {
            PackAll();
            Sound(AudioConst.BTN_1);
        });
        SetDisplayer(data.state);
    }

    /// <summary>Shows a picture by its place on the display; the first one for an index that none has.</summary>
    public void SetDisplayer(int value)
    {
        curDisplayerIndex = value >= 0 && value < displayer.ChildCount ? value : 0;
        curPackingBox = ShowOnly(displayer, curDisplayerIndex);
    }

    void PackAll()
    {
        // Otherwise a finger that rests on one could pull it out of the shut box.
        foreach (var item in childItems.LastFirst) Scene.Instance.ReleaseDragItem(item);
        BaseItem[] items = [.. childItems.Where(static item => item is not PackingBoxItem && item.CanPack())];
        if (items.Length == 0 || curPackingBox == null) return;
        var position = createPoint.Position.XY;
        if (Scene.Instance.CreateItem(curPackingBox.Name, position.X, position.Y) is not { } box) return;
        foreach (var item in items) item.PackInto(box);
        box.DropDown(position, isChosen: false);
        Sound(AudioConst.EXPLODE);
        box.ShowMagic(SmokeHeight, BlinkHeight);
    }
}
