/*
 * Checks skeletal animation on a small figure: playing, looping, events, materials, skins, bone
 * followers and parts drawn elsewhere. The constructor builds the data in code and gives it to the
 * component on the node "cat"; the tests then set animations on its State, move time on, and look
 * at the track entry, the bounds or the order of what was heard. Host.Step passes one stretch of
 * time in a single step, while Run covers its time in frames. Tests that change cat.Data do so on
 * an instance of their own, since xUnit makes a new one for each test.
 */
namespace Brambletown.Engine.Tests;

public class SkeletonTests : IDisposable
{
    readonly TestStage stage = new();
    readonly SkeletalAnimation cat;

    public SkeletonTests()
    {
        var page = new Texture(10, 10);
        // The tail is a square of one unit whose lower left corner sits on its joint at x = 1.
        // Unturned it covers (1, 0) to (2, 1); turned by 90 degrees, as "wag" leaves it, (0, 0) to
        // (1, 1). "pose" has neither length nor tracks.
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

    /// <summary>
    /// Plays on track 0. SetAnimation gives null for an unknown name, so this is for names that the
    /// data has.
    /// </summary>
    TrackEntry Play(string name, bool loop) => cat.State!.SetAnimation(0, name, loop)!;

    [Fact]
    public void A_loop_completes_every_round_and_its_time_runs_on()
    {
        var heard = new List<string>();
        cat.State!.Event += (_, keyed) => heard.Add($"{keyed.name}{keyed.number}");
        var wag = Play("wag", loop: true);
        wag.Completed += _ => heard.Add("round");
        for (var i = 0; i < 9; i++) stage.Host.Step(0.25f);
        // Nine steps of 0.25 make 2.25 rounds. A step that lands right on the end of a round tells
        // of the completion first and then of "clap", which is keyed at that end.
        Assert.Equal("swish7 round clap0 swish7 round clap0", string.Join(' ', heard));
        Assert.Equal((2.25f, 0.25f), (wag.TrackTime, wag.AnimationTime));
        // An unknown name gives null and leaves the playing entry in its place.
        Assert.Null(cat.State.SetAnimation(0, "fly", false));
        Assert.Same(wag, cat.State.GetCurrent(0));
    }

    [Fact]
    public void A_loop_that_has_played_for_ten_days_still_moves_in_every_frame()
    {
        var wag = Play("wag", loop: true);
        // At 864000 seconds neighbouring floats lie 0.0625 apart, so a time kept as a float would
        // swallow a short frame. Ten days are also a whole number of rounds, so the three frames
        // are measured from the start of one.
        stage.Host.Step(TimeSpan.SecondsPerDay * 10);
        var before = wag.AnimationTime;
        stage.Run(frames: 3);
        Assert.Equal(3 * TestStage.Frame, wag.AnimationTime - before, 0.001f);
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
        // Played backwards to its end, the tail is back at 0 degrees. The track time runs on past
        // the end, yet the completion is told once.
        Assert.Equal(new(new(1, 0), new(2, 1)), Rounded(cat.Bounds));
        Assert.Equal(1, completed);
        Assert.True(wag.TrackTime >= wag.AnimationEnd);
    }

    [Fact]
    public void The_end_of_one_may_begin_the_next_and_hidden_it_stands_still()
    {
        Play("wag", loop: false).Completed += _ => Play("sleep", loop: false);
        // Two seconds would be enough to end "wag", so its name below shows that no time passed
        // for the hidden figure. Shown again, 1.5 seconds finish "wag" after 1 and leave "sleep",
        // which takes 2, still playing.
        cat.Node.Active = false;
        stage.Run(seconds: 2);
        Assert.Equal("wag", cat.State!.GetCurrent(0)!.Name);
        cat.Node.Active = true;
        stage.Run(seconds: 1.5f);
        Assert.Equal("sleep", cat.State.GetCurrent(0)!.Name);
    }

    [Fact]
    public void Started_over_at_an_event_it_is_as_new_and_tells_nothing_more_of_the_old_play()
    {
        var heard = new List<string>();
        cat.State!.Event += (_, keyed) => heard.Add(keyed.name);
        cat.State.Completed += entry => heard.Add(entry.Name);
        var wag = Play("wag", loop: true);
        (wag.TimeScale, wag.AnimationStart) = (8, 0.2f);
        wag.Completed += _ => heard.Add("stale");
        wag.Event += (_, _) => cat.State.StartOver("sleep", loop: false);
        // At eight times the speed this step is worth 2 seconds, enough to pass "clap" and the
        // end. The handler of "swish" starts the entry over in the middle of it, and the rest of
        // the step is dropped.
        stage.Host.Step(0.25f);
        // StartOver reuses the same entry: wag now plays "sleep", with speed, start and end set
        // back. Its handlers are gone too, or "stale" would be heard when "sleep" completes.
        Assert.Equal(("sleep", 0f, 1f, 0f, 2f), (wag.Name, wag.TrackTime, wag.TimeScale, wag.AnimationStart, wag.AnimationEnd));
        stage.Run(seconds: 5);
        Assert.Equal("swish sleep", string.Join(' ', heard));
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
        // One comes from the second handler on track 0, after the first has thrown, and one from
        // "pose" on track 1, which completes although it has no length.
        Assert.Equal(2, heard);
        Assert.Contains("cat", Assert.Single(stage.Logged).Message);
    }

    [Fact]
    public void Materials_of_its_own_stay_its_own()
    {
        var own = Assert.Single(cat.GetOwnMaterials());
        // The own material is a copy, so changing it leaves the shared source alone. Asking again
        // after a frame must give the same copy, or changes made to it would be lost.
        Assert.NotSame(Assert.Single(cat.SourceMaterials), own);
        stage.Run(frames: 1);
        Assert.Same(own, Assert.Single(cat.GetOwnMaterials()));
    }

    [Fact]
    public void A_copy_moves_by_itself_and_draws_with_the_shared_materials_until_told_otherwise()
    {
        var twin = cat.Node.Copy().GetComponent<SkeletalAnimation>()!;
        // A copied figure takes over the data but not what is playing.
        Assert.Null(twin.State!.GetCurrent(0));
        var source = Assert.Single(twin.SourceMaterials);
        Assert.Same(source, Assert.Single(cat.SourceMaterials));
        var grey = source.Copy();
        // Overrides maps a source material to the one drawn in its place, for this figure alone;
        // the frame that follows puts it into effect.
        twin.Overrides.Set(source, grey);
        stage.Run(frames: 1);
        Assert.Same(grey, twin.Material);
        Assert.Same(source, cat.Material);
    }

    [Fact]
    public void A_middle_section_repeats_with_its_own_events_until_it_is_let_run_out()
    {
        cat.Data!.animations.Add(new()
        {
            name = "dance",
            length = 4,
            events = [new() { name = "hello", time = 0.25f }, new() { name = "RepeatStart", time = 1 }, new() { name = "bow", time = 3 }],
        });
        var heard = new List<string>();
        var dance = Play("dance", loop: true);
        cat.State!.Event += (_, keyed) => heard.Add(keyed.name);
        cat.State.Completed += _ => heard.Add("done");
        (dance.AnimationStart, dance.AnimationEnd) = (dance.TimeOf("repeatstart")!.Value, dance.TimeOf("repeatend") ?? 2.5f);
        // AnimationStart isn't where the first play begins but where a loop returns to. TimeOf
        // ignores case and gives null for the missing "repeatend", so the section is 1 to 2.5.
        // Track times 0.75, 1.5 and 2.25 show as they are; 3 lies past the end and goes back by
        // 1.5 to 1.5, 3.75 to 2.25, and 4.5 by two rounds to 1.5.
        Assert.Equal([0.75f, 1.5f, 2.25f, 1.5f, 2.25f, 1.5f], Steps(6));

        (dance.IsLooping, dance.AnimationEnd) = (false, dance.AnimationLength);
        // With the loop off and the end moved to 4, it goes on from 1.5 without a jump and then
        // stays at 4.
        Assert.Equal([2.25f, 3, 3.75f, 4, 4], Steps(5));
        // Both returns pass 1 again, so "RepeatStart" is heard anew, before the "done" of that
        // round. "bow" at 3 lies outside the section and waits until it is let out.
        Assert.Equal("hello RepeatStart RepeatStart done RepeatStart done bow done", string.Join(' ', heard));

        List<float> Steps(int count) => [.. Enumerable.Range(0, count).Select(_ =>
        {
            stage.Host.Step(0.75f);
            return dance.AnimationTime;
        })];
    }

    [Fact]
    public void The_whole_figure_hears_every_completion_and_an_event_at_a_trimmed_end_comes_before_it()
    {
        var heard = new List<string>();
        cat.State!.Completed += entry => heard.Add(entry.Name);
        cat.State.Event += (_, keyed) => heard.Add(keyed.name);
        var wag = Play("wag", loop: false);
        // The end is now 0.99, short of "clap" at 1. The event is heard all the same, and before
        // the completion.
        wag.AnimationEnd -= 0.01f;
        wag.Completed += _ => Play("sleep", loop: false);
        stage.Host.Step(0.995f);
        stage.Run(seconds: 5);
        Assert.Equal(["swish", "clap", "wag", "sleep"], heard);
    }

    [Fact]
    public void A_node_follows_a_bone_in_a_mirrored_thing_while_it_is_enabled_and_without_garbage()
    {
        // With this place and scale, a point (x, y) in the thing lies at (10 - 2x, 2y) in the
        // world.
        var thing = new Node("thing") { LocalPosition = new(10, 0, 0), LocalScale = new(-2, 2, 1) };
        cat.Node.SetParent(thing, keepWorld: false);
        cat.Node.LocalPosition = new(0, 1, 0);
        // On the tip of the tail.
        var bow = new Node("bow", thing) { LocalPosition = new(2, 1, -1) };
        var follower = bow.AddComponent<BoneFollower>(f => (f.Figure, f.Bone, f.Enabled) = (cat, "tail", false));
        Play("wag", loop: false);
        stage.Run(seconds: 1.1f);
        // While the follower is disabled, the bow stays put although the tail has moved.
        Assert.Equal(new(2, 1, -1), bow.LocalPosition);

        follower.Enabled = true;
        // The tail's joint is at (1, 1) in the thing and its tip, turned by 90 degrees, at (1, 2),
        // which is (8, 4) in the world. The bow's offset therefore counts from the setup pose:
        // measured at the moment of enabling, it would have stayed at (6, 2). No frame is needed
        // in between.
        Assert.Equal((8, 4, -1, 90), Place());
        Play("wag", loop: true);
        var before = GC.GetAllocatedBytesForCurrentThread();
        // Advancing the motions directly keeps the rest of a frame out of the count of allocated
        // bytes.
        stage.Host.Motions.Advance(0.5f);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        // At 45 degrees the tip is at 1 + 0.707 = 1.707 on both axes, so 10 - 3.41 = 6.59 and 3.41
        // in the world.
        Assert.Equal((6.59, 3.41, -1, 45), Place());

        cat.State!.ClearTracks();
        // Clearing the tracks comes first, so that no animation poses the tail again in the next
        // frame.
        cat.Skeleton!.SetToSetupPose();
        stage.Run(frames: 1);
        Assert.Equal((6, 2, -1, 0), Place());

        (double, double, double, double) Place() =>
            (Math.Round(bow.Position.X, 2), Math.Round(bow.Position.Y, 2), bow.Position.Z, Math.Round(bow.LocalRotation) % 360);
    }

    [Fact]
    public void A_frozen_figure_isnt_posed_again_unless_its_pose_was_taken_away()
    {
        var wag = Play("wag", loop: false);
        (wag.TrackTime, wag.TimeScale) = (1, 0);
        stage.Run(frames: 1);
        var (changes, bounds) = (cat.Skeleton!.Changes, cat.Bounds);
        stage.Run(frames: 5);
        // With the time standing still the pose can't change, so the frames must not count as
        // changes to the skeleton. Setting the setup pose from outside is different: the next
        // frame has to bring the animated pose back.
        Assert.Equal(changes, cat.Skeleton.Changes);
        cat.Skeleton.SetToSetupPose();
        stage.Run(frames: 1);
        Assert.Equal(bounds, cat.Bounds);
    }

    [Fact]
    public void Skins_and_a_bones_colour_belong_to_one_figure()
    {
        var data = cat.Data!;
        foreach (var skin in (string[])["eye/open", "eye/shut", "body/fat"]) data.parts.Add(new() { skin = skin, sprite = data.parts[0].sprite });
        data.startSkins = ["eye/open"];
        var (one, other) = (NewSkeleton(), NewSkeleton());
        // "eye/shut" takes the place of "eye/open", as they share what stands before the slash,
        // while "body/fat" is added beside it. "wings" fits no part and does nothing.
        one.SetSkin("eye/shut", "body/fat", "wings");
        one.SetColor("tail", new(1, 0, 0));
        // Part 0 has no skin and is shown in the colour of its bone; parts 1 to 3 are the skins in
        // the order added. A part that isn't worn reads as Clear.
        Assert.Equal([new(1, 0, 0), Color.Clear, Color.White, Color.White], Enumerable.Range(0, 4).Select(one.ColorOf));
        Assert.Equal([Color.White, Color.White, Color.Clear, Color.Clear], Enumerable.Range(0, 4).Select(other.ColorOf));
        one.SetToSetupPose();
        // The setup pose resets the bone's colour but leaves the skins on, so part 3 is still
        // shown.
        Assert.Equal((Color.White, Color.White), (one.GetColor("tail"), one.ColorOf(3)));

        Skeleton NewSkeleton() => cat.Node.Copy().GetComponent<SkeletalAnimation>()!.Skeleton!;
    }

    [Fact]
    public void A_section_is_drawn_by_another_renderer_where_the_figure_has_it_until_that_one_is_gone()
    {
        var tail = cat.Data!.parts[0];
        tail.section = 1;
        var basket = new Node("basket") { Position = new(9, 9, -1) }.AddComponent<SkeletonPartsRenderer>();
        basket.Show(cat, section: 2);
        // Section 2 has no part here, so the tail in section 1 stays with the cat.
        Assert.Same(cat, cat.RendererOf(tail));
        basket.Show(cat, section: 1);
        Assert.Same(basket, cat.RendererOf(tail));
        // The basket stands at (9, 9), but its bounds lie where the figure has the tail. Below
        // they also follow a moved cat without a frame in between.
        Assert.Equal(new(new(1, 0), new(2, 1)), Rounded(basket.Bounds));

        Play("wag", loop: false);
        stage.Run(seconds: 2);
        Assert.Equal(new(new(0, 0), new(1, 1)), Rounded(basket.Bounds));
        cat.Node.Position = new(3, 0, 0);
        Assert.Equal(new(new(3, 0), new(4, 1)), Rounded(basket.Bounds));

        basket.Node.Destroy();
        stage.Run(frames: 1);
        Assert.Same(cat, cat.RendererOf(tail));
    }

    /// <summary>
    /// Turning by 90 degrees in floats leaves tiny remainders where 0 is meant, so the corners are
    /// rounded before they are compared exactly.
    /// </summary>
    static Rect Rounded(Rect r) => new(new(MathF.Round(r.Min.X, 3), MathF.Round(r.Min.Y, 3)), new(MathF.Round(r.Max.X, 3), MathF.Round(r.Max.Y, 3)));
}
