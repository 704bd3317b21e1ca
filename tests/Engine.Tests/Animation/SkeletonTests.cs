namespace Brambletown.Engine.Tests;

public class SkeletonTests : IDisposable
{
    readonly TestStage stage = new();
    readonly SkeletalAnimation cat;

    public SkeletonTests()
    {
        var page = new Texture(10, 10);
        var data = new SkeletonData
        {
            bones = [new() { name = "body" }, new() { name = "tail", parent = 0, x = 1 }],
            parts = [new() { name = "tail", bone = 1, sprite = new("tail", page, new(0, 0, 10, 10), default, 10) }],
            animations =
            [
                new()
                {
                    name = "wag", length = 1,
                    tracks = [new() { bone = 1, channel = BoneChannel.Rotation, curve = KeyCurve.Linear, times = [0, 1], values = [0, 90] }],
                    events = [new() { name = "swish", time = 0.5f, number = 7 }, new() { name = "clap", time = 1 }],
                },
                new() { name = "sleep", length = 2 },
                new() { name = "pose" },
            ],
        };
        cat = new Node("cat").AddComponent<SkeletalAnimation>(c => c.Data = data);
    }

    public void Dispose() => stage.Dispose();

    TrackEntry Play(string name, bool loop) => cat.State!.SetAnimation(0, name, loop)!;

    [Fact]
    public void A_loop_completes_every_round_and_its_time_runs_on()
    {
        var heard = new List<string>();
        cat.State!.Event += (_, keyed) => heard.Add($"{keyed.name}{keyed.number}");
        var wag = Play("wag", loop: true);
        wag.Completed += _ => heard.Add("round");
        for (var i = 0; i < 9; i++) stage.Host.Step(0.25f);
        Assert.Equal("swish7 round clap0 swish7 round clap0", string.Join(' ', heard));
        Assert.Equal((2.25f, 0.25f), (wag.TrackTime, wag.AnimationTime));
        Assert.Null(cat.State.SetAnimation(0, "fly", false));
        Assert.Same(wag, cat.State.GetCurrent(0));
    }

    [Fact]
    public void Reversed_and_frozen_at_0_it_shows_the_last_pose()
    {
        var wag = Play("wag", loop: false);
        (wag.IsReversed, wag.TimeScale) = (true, 0);
        stage.Run(frames: 1);
        // Turned by a quarter, the tail stands up from its joint.
        Assert.Equal(new(new(0, 0), new(1, 1)), Rounded(cat.Bounds));
        wag.TimeScale = 1;
        var completed = 0;
        wag.Completed += _ => completed++;
        stage.Run(seconds: 2);
        Assert.Equal(new(new(1, 0), new(2, 1)), Rounded(cat.Bounds));
        Assert.Equal(1, completed);
        Assert.True(wag.TrackTime >= wag.AnimationEnd);
    }

    [Fact]
    public void The_end_of_one_may_begin_the_next_and_hidden_it_stands_still()
    {
        Play("wag", loop: false).Completed += _ => Play("sleep", loop: false);
        cat.Node.Active = false;
        stage.Run(seconds: 2);
        Assert.Equal("wag", cat.State!.GetCurrent(0)!.Name);
        cat.Node.Active = true;
        stage.Run(seconds: 1.5f);
        Assert.Equal("sleep", cat.State.GetCurrent(0)!.Name);
    }

    [Fact]
    public void A_failing_handler_stops_neither_the_others_nor_the_other_track()
    {
        var heard = 0;
        var wag = Play("wag", loop: false);
        wag.Completed += _ => throw new InvalidOperationException("ouch");
        wag.Completed += _ => heard++;
        cat.State!.SetAnimation(1, "pose", loop: false)!.Completed += _ => heard++;
        stage.Run(seconds: 1.1f);
        Assert.Equal(2, heard);
        Assert.Contains("cat", Assert.Single(stage.Logged).Message);
    }

    [Fact]
    public void Materials_of_its_own_stay_its_own()
    {
        var own = Assert.Single(cat.GetOwnMaterials());
        Assert.NotSame(Assert.Single(cat.SourceMaterials), own);
        stage.Run(frames: 1);
        Assert.Same(own, Assert.Single(cat.GetOwnMaterials()));
    }

    [Fact]
    public void A_copy_moves_by_itself_and_draws_with_the_shared_materials_until_told_otherwise()
    {
        var twin = cat.Node.Copy().GetComponent<SkeletalAnimation>()!;
        Assert.Null(twin.State!.GetCurrent(0));
        var source = Assert.Single(twin.SourceMaterials);
        Assert.Same(source, Assert.Single(cat.SourceMaterials));
        var grey = source.Copy();
        twin.Overrides.Set(source, grey);
        stage.Run(frames: 1);
        Assert.Same(grey, twin.Material);
        Assert.Same(source, cat.Material);
    }

    static Rect Rounded(Rect r) => new(new(MathF.Round(r.Min.X, 3), MathF.Round(r.Min.Y, 3)), new(MathF.Round(r.Max.X, 3), MathF.Round(r.Max.Y, 3)));
}
