namespace Brambletown.Game.Tests;

/// <summary>What the tests of items that make others have in common.</summary>
public abstract class MakerTests : IDisposable
{
    protected readonly TestPlace place = new();

    public void Dispose()
    {
        place.Dispose();
        GC.SuppressFinalize(this);
    }

    protected BaseItem Item(string id) => place.Scene.GetItemById(id)!;

    protected List<BaseItem> ProductsOf(string id) => [.. Item(id).archiveData.createIndexs.Select(index => place.Scene.GetItem(index)!)];

    /// <summary>The names of the children of "State" that are seen, in one text.</summary>
    protected string Pictures(string id) => string.Concat(Item(id).model!.Find("State")!.Children.Where(look => look.Active).Select(look => look.Name));

    protected void ComeBack() => place.Enter(TestPlace.BareRoom);

    protected void Tap(string id, string? part = null, float thenWait = 1)
    {
        if (part == null) place.Tap(Item(id), seconds: TestStage.ChildsTap);
        else place.Tap(Item(id).model!.Find(part)!, seconds: TestStage.ChildsTap);
        place.Run(thenWait);
    }

    /// <summary>Lets an item go just above another one's foot, by so much.</summary>
    protected BaseItem PutOn(BaseItem holder, BaseItem item, float height)
    {
        place.Drop(item, holder.GetPosition().X, holder.GetPosition().Y + height);
        place.Run(1f);
        return item;
    }
}
