/*
 * Checks two clinic screens: an eye chart whose blur depends on two sliders, and a tooth screen
 * that shows a view for the tool it is given. The eye chart is worked by fingers on its knobs,
 * with the blur read back from the shader. The tooth screen is worked by direct calls that add and
 * remove tools, after which time does the work. Tools are kept in the order in which they come,
 * and the first one decides the view, so each test has to remove what it added before it expects
 * an empty screen.
 */
namespace Brambletown.Game.Tests;

public sealed class TestScreenTests : FurnitureTests
{
    const string Drill = "sound_toothbrush";

    /// <summary>
    /// The blur is a shader parameter of the picture, so it is read from the renderer's values and
    /// not from the chart.
    /// </summary>
    static float Blur(BaseItem chart)
    {
        var values = new ValueBlock();
        Part(chart, "Displayer/BlurImage").GetComponent<SpriteRenderer>()!.GetValues(values);
        return values.GetFloat(ShaderConst.PARAM_OFFSET);
    }

    /// <summary>
    /// Gives null if there is no player, no source or no clip, so silence can be compared with null
    /// in each of these cases.
    /// </summary>
    static string? Loop(BaseItem item) => item.audioPlayer?.source?.Clip?.Name;

    /// <summary>
    /// Leaves the finger down on purpose, so that a caller can move on or use a second finger;
    /// releasing it is up to the caller.
    /// </summary>
    void Push(EyeMachineDisplayerItem chart, string slider, float way, int finger = 0)
    {
        var knob = Part(chart, $"{slider}/Scale").Position.XY;
        place.Press(knob, finger);
        place.Run(2);
        place.Move(knob + new Vector2(0, way), finger);
        place.Run(2);
    }

    [Fact]
    public void The_sliders_of_the_eye_test_bring_its_picture_into_focus()
    {
        var chart = AddAs<EyeMachineDisplayerItem>("bareeyechart", x: 8);
        Assert.Equal("", Shown(chart, "Displayer", "Displayer/BlurImage"));
        chart.SetDisplayerActive(true);
        // The chart has to be switched on and given a picture; the picture's sprite bears the
        // number as its name.
        chart.SetImageId(2);
        Assert.Equal(("Displayer Displayer/BlurImage", "2"), (Shown(chart, "Displayer", "Displayer/BlurImage"), Part(chart, "Displayer/BlurImage").GetComponent<SpriteRenderer>()!.Sprite!.Name));
        Assert.Equal(0.0096f, Blur(chart), 1e-5f);

        foreach (var slider in new[] { "BtnLeft", "BtnRight" })
        {
            // There are two places where it may be sharp: the upper and the lower end.
            var before = Blur(chart);
            // Tries the upper end first, far beyond the slider's way. If the blur grew, the sharp
            // place must be at the other end, and the same finger goes down there.
            Push(chart, slider, 2);
            if (Blur(chart) > before)
            {
                place.Move(chart.GetPosition().XY - new Vector2(0, 4));
                place.Run(2);
            }
            // Whichever end it was, the knob stops 0.8 from the middle.
            Assert.Equal(0.8f, MathF.Abs(Part(chart, $"{slider}/Scale").LocalPosition.Y));
            place.Release();
            place.Run(1);
        }
        // With both sliders at their right ends the blur is exactly 0, and each of them has
        // clicked once.
        Assert.Equal((0, 2), (Blur(chart), place.TimesHeard(AudioConst.BTN_1)));

        // No number selects its class. This one gets the same two members back.
        chart.itemData.scriptType = ItemScriptTypeConst.TUNING_MACHINE;
        var (left, right) = (chart.leftScaleY, chart.rightScaleY);
        chart = Reloaded(chart);
        // The sliders and the knob come back from the save, but the display itself is off again.
        Assert.Equal((left, right, left, false), (chart.leftScaleY, chart.rightScaleY, Part(chart, "BtnLeft/Scale").LocalPosition.Y, Part(chart, "Displayer").Active));
        // After these two numbers no picture is shown.
        chart.SetImageId(9);
        chart.SetImageId(0);
        Assert.False(Part(chart, "Displayer/BlurImage").Active);
    }

    [Fact]
    public void Each_finger_pushes_only_the_slider_that_it_has_taken()
    {
        var chart = AddAs<EyeMachineDisplayerItem>("bareeyechart", x: 8);
        Push(chart, "BtnLeft", 0.3f);
        Push(chart, "BtnRight", -0.2f, finger: 1);
        // Both fingers are down at once, and each slider has taken the way of its own finger.
        Assert.Equal((0.3f, -0.2f), (MathF.Round(chart.leftScaleY, 3), MathF.Round(chart.rightScaleY, 3)));
        place.Release();
        place.Release(finger: 1);
        place.Run(1);
        Push(chart, "BtnRight", 0.5f);
        // The right slider goes on from where it was left: -0.2 + 0.5 = 0.3. The left one keeps
        // its 0.3.
        Assert.Equal((0.3f, 0.3f), (MathF.Round(chart.leftScaleY, 3), MathF.Round(chart.rightScaleY, 3)));
    }

    /// <summary>The screen, and a tool for each of its views.</summary>
    (ToothMachineDisplayerItem Screen, BaseItem[] Tools) AddDentist()
    {
        // Ordinary things are turned into dentist's tools by giving their rows the three tool
        // types in turn, so tools[0] belongs to view 1, and so on.
        BaseItem[] tools = [place.Add("apple", x: 2), place.Add("ball", x: 3), place.Add("block", x: 4)];
        for (var i = 0; i < tools.Length; i++) (tools[i].itemData.type, tools[i].itemData.dragSound) = ((byte)(ItemTypeConst.TOOTH_TOOL_1 + i), [Drill]);
        return (AddAs<ToothMachineDisplayerItem>("baretoothscreen", x: 8), tools);
    }

    /// <summary>
    /// Each row names the tool, the pieces in its view, the time for all four of them, and whether
    /// the pieces are visible at the end.
    /// </summary>
    [Theory]
    [InlineData(0, "Hole", 8, true)]
    [InlineData(1, "Tile", 5.34f, false)]
    [InlineData(2, "Mask", 5.34f, false)]
    public void A_tool_works_piece_by_piece_until_the_tooth_is_well(int tool, string piece, float seconds, bool staysToSee)
    {
        var (screen, tools) = AddDentist();
        var view = $"Displayer/Game{tool + 1}";
        // The opacity of each piece, with 0 for one that is switched off, so that fading and
        // hiding compare alike.
        float[] Pieces() => [.. Part(screen, view).Children.Where(child => child.Name.Contains(piece)).Select(child => child.Active ? child.GetComponent<SpriteRenderer>()!.Color.A : 0)];

        screen.AddToothTool(tools[tool]);
        Assert.Equal((view, Drill), (Shown(screen, "Displayer/Game1", "Displayer/Game2", "Displayer/Game3"), Loop(screen)));
        var before = Pieces();
        Assert.Equal(4, before.Length);
        // The four pieces are done one after the other, so an eighth of the time is half of the
        // first piece: 1 of 8 seconds, with 2 for each piece. The second is still as it was.
        place.Run(seconds: seconds / 8);
        var now = Pieces();
        Assert.Equal((0.5f, before[1]), (MathF.Round(now[0], 1), now[1]));
        // Stops 0.1 seconds before the end to show that the sparkle does not come early; the next
        // 0.3 seconds lead past it.
        place.Run(seconds: seconds * 7 / 8 - 0.1f);
        Assert.Equal(0, place.TimesHeard(AudioConst.BLINK));
        place.Run(seconds: 0.3f);
        Assert.Equal((1, null), (place.TimesHeard(AudioConst.BLINK), Loop(screen)));
        Assert.All(Pieces(), alpha => Assert.Equal(staysToSee ? 1 : 0, alpha));
        // The pattern is also false where the view has no CompleteSprite, so both cases fit into
        // one check.
        Assert.Equal(!staysToSee, Part(screen, view).Find("CompleteSprite") is { Active: true });

        // It stays so until another one comes, and then begins anew.
        screen.AddToothTool(tools[(tool + 1) % 3]);
        place.Run(seconds: 1);
        // Beside the finished tool, the second one neither takes over the view nor starts a sound.
        Assert.Equal((1, null, tool + 1), (place.TimesHeard(AudioConst.BLINK), Loop(screen), screen.type));
        screen.RemoveToothTool(tools[tool]);
        screen.RemoveToothTool(tools[(tool + 1) % 3]);
        Assert.Equal("", Shown(screen, "Displayer/Game1", "Displayer/Game2", "Displayer/Game3"));
        screen.AddToothTool(tools[tool]);
        // With both tools gone and the first one back, the pieces look as they did at the very
        // beginning.
        Assert.Equal(before, Pieces());
    }

    [Fact]
    public void The_first_of_several_tools_counts()
    {
        var (screen, tools) = AddDentist();
        screen.AddToothTool(tools[1]);
        screen.AddToothTool(tools[0]);
        // The type is the number of the view, so tools[1] gives 2. Adding tools[0] later does not
        // change it.
        Assert.Equal(2, screen.type);
        screen.RemoveToothTool(tools[1]);
        // With the first tool gone, the next in line takes over.
        Assert.Equal(1, screen.type);
        // A destroyed tool does no more work: even after 9 seconds, longer than this view takes,
        // there is no sparkle. It still has to be removed before the type goes back to 0.
        tools[0].RemoveSelf();
        place.Run(seconds: 9);
        Assert.Equal(0, place.TimesHeard(AudioConst.BLINK));
        screen.RemoveToothTool(tools[0]);
        Assert.Equal((0, null), (screen.type, Loop(screen)));

        var cup = place.Add("cup", x: 5);
        cup.itemData.dragSound = [Drill];
        screen.AddToothTool(cup);
        // A thing that is no dentist's tool opens no view, but its sound is played all the same.
        Assert.Equal((0, Drill), (screen.type, Loop(screen)));
    }
}
