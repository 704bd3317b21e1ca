namespace Brambletown.Game.Tests;

/// <summary>What the tests of containers do again and again.</summary>
public abstract class ContainerPlay : IDisposable
{
    /// <summary>In seconds: the slowest door has arrived.</summary>
    protected const float DoorTime = 2.1f;

    protected TestPlace Place { get; } = new();

    public void Dispose()
    {
        Place.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static ItemData Row(string id) => SceneModel.Instance.GetItemData(id)!;

    protected static bool IsInReach(BaseItem item) => item.coll!.IsActive;

    protected static bool TakesThings(BaseItem item) => item.GetPlatform().GetComponent<Collider>()!.IsActive;

    protected static bool Shows(BaseItem item, string path) => item.model!.Find(path)!.Active;

    protected T Get<T>(string id) where T : BaseItem => (T)Place.Scene.GetItemById(id)!;

    protected void Reload() => Place.Enter(TestPlace.BareRoom);

    /// <summary>Taps it beside its contents, and waits for the door.</summary>
    protected void Work(BaseItem container)
    {
        Place.Tap(ItemTouchPoint.Of(container)!.Value);
        Place.Run(DoorTime);
    }

    /// <summary>A new thing on its first platform, whether that can be reached or not.</summary>
    protected BaseItem PutInto(BaseItem container, string id = "toycoin")
    {
        var at = container.GetPlatform().Children[0].Position;
        var thing = Place.Add(id, at.X, at.Y);
        Assert.True(container.AttachItem(thing, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: false, attachTypeIndex: -1));
        container.depthSystem.SortBaseNode();
        return thing;
    }
}
