/*
 * Tests things that play a row of skeletal animations when tapped. One test listens to the
 * finished animations to see that taps in between neither restart nor lengthen the act. Another
 * plays a turning move on the offered things that have it and measures how far the body sinks. The
 * last changes the shader of one of two equal clocks and back again, with the other as comparison.
 */
namespace Brambletown.Game.Tests;

public sealed class ClickSpineAnimSequencerTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    [Fact]
    public void The_cuckoo_goes_through_its_whole_act_however_often_it_is_tapped_meanwhile()
    {
        var clock = place.Add("cuckooclock", x: 3, y: 6);
        var played = new List<string>();
        // The listener is added before the first tap, so that the opening animation is recorded
        // too.
        clock.model!.Find("Spine")!.GetComponent<SkeletalAnimation>()!.State!.Completed += entry => played.Add(entry.Name);

        place.Tap(clock);
        place.Run(seconds: 1);
        place.Tap(clock);
        place.Run(seconds: 4);
        Assert.Equal(["open", "call", "call", "close"], played);
        // The tap after one second falls into the act: it makes no second click and adds nothing
        // to the four animations.
        Assert.Equal(1, place.TimesHeard("sound_btn_1"));

        place.Tap(clock);
        place.Run(seconds: 4);
        // Once the act is over, a tap counts again: four more animations make eight.
        Assert.Equal(8, played.Count);
    }

    /// <summary>About its foot it would go through the floor.</summary>
    [Theory]
    [InlineData("spin", 0.55f)]
    [InlineData("leap", 0.385f)]
    public void What_turns_right_round_turns_about_its_middle(string move, float halfTime)
    {
        var wrong = new List<string>();
        foreach (var id in ContentSources.Offered.Distinct().Where(Turns))
        {
            var thing = place.Add(id, x: 5, y: 5);
            var moving = thing.Node.GetComponentInTree<SkeletalAnimation>()!;
            // The bounds at rest are taken before the move begins, as they are the measure for the
            // sinking.
            var rest = moving.Bounds;
            moving.State!.SetAnimation(0, move, false);
            // Half the time brings the body upside down. With a height of 2, turning about the
            // foot would take the centre from 1 above it to 1 below, a fall of 2, where 0.6 is
            // allowed. Turning about the middle leaves the centre where it was.
            place.Run(halfTime);
            // A single part, such as a clock's hand, may turn as it likes: only a whole body can waddle.
            if (moving.Data!.Find("waddle") != null && moving.Bounds.Center.Y < rest.Center.Y - 0.3f * rest.Size.Y) wrong.Add(id);
            // Removed at once, since the next thing is put at the same spot.
            thing.RemoveSelf();
        }
        Assert.Empty(wrong);

        // An unknown id doesn't match the pattern and is left out. The move must be a whole entry
        // between commas, not just a part of one.
        bool Turns(string id) => SceneModel.Instance.GetItemData(id) is { scriptType: ItemScriptTypeConst.CLICK_SPINE_ANIM_SEQUENCER } row &&
            row.scriptParams.Split(',').Contains(move);
    }

    [Theory]
    [InlineData(BaseItem.ShaderType.Water, ShaderConst.WATER, ShaderConst.WATER_UNLIT)]
    [InlineData(BaseItem.ShaderType.Grey, ShaderConst.GREY, ShaderConst.GREY)]
    public void Its_skeleton_takes_another_shader_and_is_lit_as_before_afterwards(BaseItem.ShaderType type, string house, string room)
    {
        // The second clock is never changed. It would show if both shared a material and the new
        // shader reached it as well.
        var (clock, other) = (place.Add("cuckooclock", x: 3, y: 6), place.Add("cuckooclock", x: 7, y: 6));
        clock.ChangeShader(type, needChangeColor: false, default);
        place.Run(frames: 2);
        // Grey has the same shader for house and room, so Distinct reduces the expected pair to
        // one name; water keeps two.
        Assert.Equal(new[] { house, room }.Distinct(), ShadersOf(clock));
        Assert.Equal([ShaderConst.LIT, ShaderConst.UNLIT], ShadersOf(other));

        clock.ChangeShader(BaseItem.ShaderType.Default, needChangeColor: false, default);
        place.Run(frames: 2);
        Assert.Equal(ShadersOf(other), ShadersOf(clock));

        // Its pictures may lie on several pages, each with a material of its own.
        static IEnumerable<string> ShadersOf(BaseItem item) =>
            item.Node.GetComponentInTree<SkeletalAnimation>()!.Materials.Select(material => material!.Shader.Name).Distinct();
    }
}
