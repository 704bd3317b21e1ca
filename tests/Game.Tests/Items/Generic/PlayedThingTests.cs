namespace Brambletown.Game.Tests;

/// <summary>What the tests of things that play flip-books and skeletons have in common.</summary>
public abstract class PlayedThingTests : IDisposable
{
    protected TestPlace Place { get; } = new();

    public void Dispose()
    {
        Place.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static SkeletalAnimation Figure(BaseItem item, string path = "Spine") => item.model!.Find(path)!.GetComponent<SkeletalAnimation>()!;

    protected static TrackEntry? Track(BaseItem item, string path = "Spine") => Figure(item, path).State!.GetCurrent(0);

    protected static string? LoopOf(BaseItem item) => item.audioPlayer?.source is { IsPlaying: true, Loop: true } source ? source.Clip?.Name : null;

    protected static bool IsShown(BaseItem item, string path) => item.model!.Find(path)!.Active;

    protected void Tap(BaseItem item, float thenWait = 0.3f)
    {
        Place.Tap(item);
        Place.Run(thenWait);
    }

    /// <summary>Plays on until something has come true, which it must within half a minute.</summary>
    protected float SecondsUntil(Func<bool> isTrue)
    {
        var start = Clock.GameTime;
        while (!isTrue())
        {
            Assert.True(Clock.GameTime < start + 30, "It never came true.");
            Place.Run(1);
        }
        return (float)(Clock.GameTime - start);
    }

    /// <summary>The item as it comes back from a save.</summary>
    protected T Reloaded<T>(T item) where T : BaseItem
    {
        Place.Enter(TestPlace.BareRoom);
        return (T)Place.Scene.GetItemById(item.itemData.id)!;
    }
}
