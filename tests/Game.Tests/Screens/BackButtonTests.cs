/*
 * Checks when BtnBack in GameView is shown as the window's width changes and the strip in
 * ExpressionBox opens and shuts. The constructor gives each test the same start: a narrow window,
 * the bare room and one tap on the strip, so the button begins hidden. A further TapStrip shuts
 * the strip again, and the tests then compare IsShown or press the button.
 */
namespace Brambletown.Game.Tests;

/// <summary>In a narrow window the way out of a place makes room for the open strip of moods.</summary>
public sealed class BackButtonTests : OpenGame
{
    const int Narrow = 960, Wide = 1280, Height = 720;

    public BackButtonTests() : base(hasBareRoom: true)
    {
        Resize(Narrow, Height);
        ChangeTo(SceneType.SCENE, TestPlace.BareRoom);
        TapStrip();
    }

    static bool IsShown => Node.FindAnywhere("GameView")!.Find("BtnBack")!.IsShown;

    void TapStrip()
    {
        Stage.Tap(Node.FindAnywhere("ExpressionBox")!.Find("Btn")!);
        Stage.Run(seconds: 0.5f);
    }

    [Fact]
    public void It_is_hidden_only_while_the_window_is_narrow_and_the_strip_open()
    {
        Assert.False(IsShown);
        Resize(Wide, Height);
        Assert.True(IsShown);
        Resize(Narrow, Height);
        Assert.False(IsShown);
        Resize(Wide, Height);
        TapStrip();
        Assert.True(IsShown);
        Resize(Narrow, Height);
        Assert.True(IsShown);
    }

    [Fact]
    public void It_is_there_in_the_next_place()
    {
        // The constructor left the strip open and the window narrow, so entering a place must
        // itself bring the button back.
        ChangeTo(SceneType.SCENE, TestPlace.BareRoom);
        Assert.True(IsShown);
    }

    [Fact]
    public void It_can_be_pressed_also_if_the_place_stands_before_it()
    {
        Clr.OCGameView(false);
        Clr.OCGameView(true);
        TouchLock.Set(false);
        Stage.Run(seconds: 1f);
        Tap("BtnBack");
        Assert.True(Shows("MapView"));
    }
}
