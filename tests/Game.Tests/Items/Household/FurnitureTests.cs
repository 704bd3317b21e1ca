namespace Brambletown.Game.Tests;

/// <summary>What the tests of seats, beds, towels and wall decor share.</summary>
public abstract class FurnitureTests : IDisposable
{
    protected const string Adult = "character7", Kid = "character23";

    protected readonly TestPlace place = new();

    public void Dispose()
    {
        place.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static Node Part(BaseItem item, string path) => item.model!.Find(path)!;

    /// <summary>Those of the nodes that are seen, with spaces between them.</summary>
    protected static string Shown(BaseItem item, params string[] paths) => string.Join(' ', paths.Where(path => Part(item, path).Active));

    protected static ItemData Row(string id) => SceneModel.Instance.GetItemData(id)!;

    /// <summary>Lets a new item go so far above a part of another one, and doesn't wait for the landing.</summary>
    protected BaseItem DropOver(BaseItem target, string part, string id, float above)
    {
        var (item, point) = (place.Add(id, x: 2), Part(target, part).Position);
        place.Drop(item, point.X, point.Y + above);
        return item;
    }

    protected void TakeAway(BaseItem item)
    {
        place.Run(seconds: 1.5f);
        place.Press(item.model!);
        place.Run(1);
        place.Move(new Vector2(15, 2));
        place.Run(seconds: 0.5f);
        place.Release();
        place.Run(seconds: 1.5f);
    }

    /// <summary>Saves and loads the room, and gives the item that has come back.</summary>
    protected T Reloaded<T>(T item) where T : BaseItem => place.Reload(item);

    protected T AddAs<T>(string fixture, float x) where T : BaseItem, new()
    {
        place.Scene.SetBehaviour<T>(fixture);
        return place.Add<T>(fixture, x);
    }

    /// <summary>For a class that is found, or whose values are kept, by a script type that no row can have yet.</summary>
    protected T AddAs<T>(string fixture, ushort scriptType, float x) where T : BaseItem, new()
    {
        Row(fixture).scriptType = scriptType;
        return AddAs<T>(fixture, x);
    }
}
