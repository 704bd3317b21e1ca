/*
 * Tests NodePool, which lends out copies of a template and takes them back onto a shelf node. The
 * constructor registers spark with a limit of 3, and tests that need particles or other limits
 * register a puff of their own. Planned returns and the removal of idle nodes need time, which a
 * test lets pass with stage.Run.
 */
namespace Brambletown.Engine.Tests;

public class NodePoolTests : IDisposable
{
    /// <summary>
    /// Field initialisers run from top to bottom, so the stage stands before the first node is
    /// made.
    /// </summary>
    readonly TestStage stage = new();
    readonly Node shelf = new("shelf");
    readonly NodePool pool;

    public NodePoolTests()
    {
        pool = new(shelf);
        pool.Register("spark", Node.NewTemplate("spark"), ahead: 2, limit: 3, idleAbove: 1, mostCulled: 1);
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void At_the_limit_the_oldest_in_use_is_used_again()
    {
        var taken = Enumerable.Range(0, 3).Select(_ => pool.Take("spark")!).ToList();
        Assert.Equal(3, taken.Distinct().Count());
        Assert.All(taken, n => Assert.True(n.IsShown && n.Parent == null));
        // All three are out, so the pool takes the oldest back from its borrower instead of
        // returning null; null is the answer for a name that isn't registered.
        Assert.Same(taken[0], pool.Take("spark"));
        Assert.Null(pool.Take("smoke"));
    }

    [Fact]
    public void A_return_planned_for_an_earlier_use_doesnt_end_this_one()
    {
        var spark = pool.Take("spark")!;
        pool.GiveBack(spark, inSeconds: 1);
        pool.GiveBack(spark);
        pool.GiveBack(spark);
        // The node is out again while the return planned for its first use is still a second away;
        // that plan must lapse.
        Assert.Same(spark, pool.Take("spark"));
        stage.Run(seconds: 2);
        Assert.True(spark.IsShown);
        pool.GiveBack(spark, inSeconds: 0.5f);
        stage.Run(seconds: 0.6f);
        Assert.Same(shelf, spark.Parent);
        Assert.False(spark.Active);
    }

    [Fact]
    public void Whatever_the_last_borrower_did_to_it_it_comes_as_new()
    {
        var puff = Node.NewTemplate("puff");
        puff.LocalRotation = 30;
        new Node("smoke", puff).AddComponent<ParticleEmitter>(e => (e.Burst, e.PlaysWhenShown) = (5, true));
        pool.Register("puff", puff, limit: 1);
        var used = pool.Take("puff")!;
        var smoke = used.GetComponentInTree<ParticleEmitter>()!;
        (used.LocalRotation, used.LocalScale, smoke.IsLooping, smoke.PlaysWhenShown) = (180, new(-3, 3, 1), true, false);
        pool.GiveBack(used);

        Assert.Same(used, pool.Take("puff"));
        // 30 is the rotation of the template, so a plain reset to 0 would fail here.
        Assert.Equal((30, Vector3.One, false), (used.LocalRotation, used.LocalScale, smoke.IsLooping));
        Assert.True(smoke.IsPlaying);
    }

    [Fact]
    public void Taking_and_giving_back_leaves_no_garbage()
    {
        var puff = Node.NewTemplate("puff");
        new Node("smoke", puff).AddComponent<ParticleEmitter>(e => e.Burst = 5);
        pool.Register("puff", puff, ahead: 2, limit: 2, idleAbove: 2);
        var garbage = 0L;
        for (var round = 0; round < 5; round++)
        {
            // Minus the count before plus the count after gives what the round allocated. Each
            // round overwrites the last, so only the fifth is judged, when one-time costs such as
            // compiling are over.
            garbage = -GC.GetAllocatedBytesForCurrentThread();
            pool.GiveBack(pool.Take("puff"));
            // Three are taken where the limit is 2, so taking back one in use is measured too.
            for (var i = 0; i < 3; i++) pool.GiveBack(pool.Take("puff"), inSeconds: 0.1f);
            garbage += GC.GetAllocatedBytesForCurrentThread();
            stage.Run(seconds: 0.2f);
        }
        Assert.Equal(0, garbage);
    }

    [Fact]
    public void What_ends_with_the_thing_it_hung_on_isnt_given_out_again()
    {
        var (thing, spark) = (new Node("thing"), pool.Take("spark")!);
        spark.SetParent(thing);
        thing.Destroy();
        pool.GiveBack(spark);
        // The frame run below carries out the destruction, so a spark lent out again here would be
        // gone by the check.
        var next = pool.Take("spark");
        stage.Run(frames: 1);
        Assert.True(next.IsAlive());
    }

    [Fact]
    public void Strangers_and_destroyed_ones_do_no_harm_and_too_many_idle_ones_go()
    {
        pool.GiveBack(new Node("stranger"));
        pool.GiveBack(null);
        var lost = pool.Take("spark")!;
        lost.DestroyNow();
        stage.Run(frames: 2);
        pool.GiveBack(lost);
        var others = Enumerable.Range(0, 3).Select(_ => pool.Take("spark")!).ToList();
        Assert.DoesNotContain(lost, others);
        pool.GiveAllBack();
        // Three could be taken after the loss, so a destroyed node no longer counts towards the
        // limit.
        Assert.Equal(3, shelf.ChildCount);
        stage.Run(seconds: 9);
        Assert.Equal(3, shelf.ChildCount);
        stage.Run(seconds: 2);
        // The two above idleAbove: 1 go between the ninth and the eleventh second of lying idle.
        Assert.Equal(1, shelf.ChildCount);
        pool.Clear();
        Assert.False(pool.Contains("spark"));
    }
}
