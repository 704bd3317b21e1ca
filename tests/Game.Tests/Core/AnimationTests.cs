/*
 * Tests QvAnimation, which plays either a skeleton or a flip-book of the same node, and the
 * helpers that work on SkeletalAnimation itself. The constructor builds a skeleton of one bone
 * with two animations, "wag" of 2 seconds and "sleep" of 1, and wraps its node in a QvAnimation. A
 * call such as Play only takes visible effect when the stage runs, so the tests step it before
 * they look at the progress.
 */
namespace Brambletown.Game.Tests;

public class AnimationTests : IDisposable
{
    readonly TestStage stage = new();
    readonly SkeletalAnimation cat;
    readonly QvAnimation anim;

    public AnimationTests()
    {
        var data = new SkeletonData
        {
            bones = [new() { name = "body" }],
            parts = [new() { name = "body", sprite = new(new Texture(1, 1)) }],
            animations = [new() { name = "wag", length = 2 }, new() { name = "sleep", length = 1 }],
        };
        cat = new Node("cat").AddComponent<SkeletalAnimation>(c => c.Data = data);
        anim = new(cat.Node);
    }

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Without a name the first in the data, "wag", is played. Its 2 seconds count as 1.99, so
    /// after two runs of a second it has ended and told so once.
    /// </summary>
    [Fact]
    public void A_skeleton_plays_its_first_animation_until_just_before_its_end()
    {
        var completed = 0;
        anim.Play(onComplete: () => completed++);
        Assert.False(anim.IsPlaying());
        stage.Run(seconds: 1f);
        Assert.True(anim.IsPlaying());
        Assert.Equal(("wag", 1.99f), (anim.GetCurAnimName(), anim.TotalAnimationTime()));
        stage.Run(seconds: 1f);
        Assert.Equal((false, 1), (anim.IsPlaying(), completed));
    }

    [Fact]
    public void It_goes_on_from_where_it_was_stopped()
    {
        anim.Play("sleep");
        stage.Run(seconds: 0.5f);
        var time = anim.GetTrackTime();
        anim.Stop();
        stage.Run(seconds: 1f);
        anim.Continue("sleep");
        Assert.Equal(time, anim.GetTrackTime());
        anim.GotoLastFrame("sleep");
        stage.Run(frames: 1);
        // The last frame lies 0.01 before the end: "sleep" lasts 1 second, which gives 0.99.
        Assert.Equal(0.99f, cat.State!.GetCurrent(0)!.AnimationTime, 3);
    }

    [Fact]
    public void A_flip_book_goes_before_a_skeleton()
    {
        var book = cat.Node.AddComponent<FrameAnimation>();
        book.SetAssets(new() { sprites = [null, null, null] });
        var both = new QvAnimation(cat.Node);
        both.Play("sleep", () => Assert.Fail("Flip-books don't tell their end."));
        Assert.True(both.IsPlaying());
        // Three pictures take 0.6 seconds, 0.2 each. When the book has ended, its time stays at
        // 0.4, where the third picture begins.
        Assert.Equal(0.6f, both.TotalAnimationTime(), 3);
        stage.Run(seconds: 1f);
        Assert.Equal((false, 0.4f, ""), (both.IsPlaying(), both.GetTrackTime(), both.GetCurAnimName()));
        Assert.Null(cat.State!.GetCurrent(0));
    }

    [Fact]
    public void Nothing_to_play_is_told_and_does_no_harm()
    {
        var empty = new QvAnimation(new Node("stone"));
        empty.Play();
        empty.GotoLastFrame();
        empty.SetAlpha(0.5f);
        Assert.Equal((false, 0f, ""), (empty.IsPlaying(), empty.TotalAnimationTime(), empty.GetCurAnimName()));
        Assert.Null(cat.PlayAnim("fly", loop: true));
        // Counted over the calls up to here, so a call that becomes louder or falls silent changes
        // the number.
        Assert.Equal(2, stage.Logged.Count(line => line.Level == LogLevel.Error));
        Assert.Null(((SkeletalAnimation?)null).SetAnimationToLastFrame(0, "wag", needClear: true));
    }

    /// <summary>
    /// The type of the last argument chooses the overload: 1 is a track, 1f a time scale. Dropping
    /// the f still compiles but plays on another track.
    /// </summary>
    [Fact]
    public void A_whole_number_behind_the_loop_is_the_track()
    {
        Assert.Same(cat.PlayAnim("wag", true, 1), cat.State!.GetCurrent(1));
        Assert.Equal(1, cat.PlayAnim("wag", true, 1f)!.TimeScale);
    }

    [Fact]
    public void Another_shader_leaves_the_shared_materials_alone()
    {
        foreach (var name in new[] { ShaderConst.OUTLINE, ShaderConst.GREY })
        {
            cat.ChangeSpineShader(Shader.Find(name));
            stage.Run(frames: 1);
            Assert.Equal(name, cat.Material!.Shader.Name);
        }
        cat.ChangeShaderColor("_Color", Color.Black);
        Assert.Equal(Color.Black, cat.Material!.GetColor("_Color"));
        // The source material is what others with the same skeleton would draw with, so it has to
        // keep its shader and colour while the cat's own material changes.
        Assert.Equal(ShaderConst.UNLIT, cat.SourceMaterials[0].Shader.Name);
        Assert.NotEqual(Color.Black, cat.SourceMaterials[0].GetColor("_Color"));
    }
}
