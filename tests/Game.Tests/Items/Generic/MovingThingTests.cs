namespace Brambletown.Game.Tests;

/// <summary>What the tests of swinging, sliding and drifting things share.</summary>
public abstract class MovingThingTests : IDisposable
{
    protected readonly TestPlace place = new();

    public void Dispose()
    {
        place.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static float AngleOf(Node node) => Angles.Between(0, node.LocalRotation);

    protected static Node PartOf(BaseItem item, string path) => item.model!.Find(path)!;

    /// <summary>The value after each frame of that time.</summary>
    protected List<float> Watch(float seconds, Func<float> value)
    {
        var seen = new List<float>();
        for (var time = 0f; time < seconds; time += TestStage.Frame)
        {
            place.Run(1);
            seen.Add(value());
        }
        return seen;
    }

    protected T Reload<T>(T item) where T : BaseItem => place.Reload(item);
}
