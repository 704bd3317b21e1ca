namespace Brambletown.Game;

/// <summary>
/// A projector of the night sky: what is let go in its light circles around it like a planet. The button switches it off, and all
/// planets fall down.
/// </summary>
[Saves(AttributeName.STATE, AlwaysState = true), Needs("Model/Btn", "Model/Displayer", "Model/Eye")]
public class ProjectorBItem : GatedItem
{
    readonly List<ProjectorBItemData> items = [];

    public bool isClose { get => archiveData.state == 1; private set => archiveData.state = value ? 1 : 0; }

    protected override bool IsShut => isClose;

    /// <summary>The first box is the projector itself, the second one its light.</summary>
    BoxCollider? displayerColl => field ??= model?.GetComponents<BoxCollider>().ElementAtOrDefault(1);

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        Child("Eye").AddComponent<BlinkObject>();
        ShowsPress("Btn");
        OnTap("Btn", () =>
        {
            IsClose(!isClose);
            Sound(AudioConst.BTN_1);
        });
        IsClose(isClose);
    }

    public void IsClose(bool val)
    {
        isClose = val;
        Child("Displayer").Active = Child("Eye").Active = !val;
        displayerColl?.Enabled = !val;
        SwitchContents();
        if (!val) return;
        foreach (var item in childItems.LastFirst)
        {
            ReleaseAttachItem(item);
            item.DropDown(item.GetPosition().XY);
        }
    }

    public override void LateTick()
    {
        base.LateTick();
        if (isClose) return;
        foreach (var planet in items) planet.UpdatePosition();
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, -1)) return false;
        items.Add(new(item!));
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        if (items.FindIndex(planet => planet.item == item) is >= 0 and var at) items.RemoveAt(at);
    }
}
