/*
 * Opens the tips dialog, through a refused microphone or the event OC_TIPS_VIEW, and checks its
 * text, its button and what a tap on that leads to. Outside stands in for the services of the
 * device and notes the calls made to it. It has to exist before the game starts and is disposed of
 * after it.
 */
namespace Brambletown.Game.Tests;

/// <summary>
/// IDisposable is named again so that a call through the interface reaches the Dispose below and
/// not only that of the base.
/// </summary>
public sealed class TipsTests : OpenGame, IDisposable
{
    readonly Outside outside;

    /// <summary>
    /// Makes the services first, so that the other constructor can both hand them to the base and
    /// keep them.
    /// </summary>
    public TipsTests() : this(new() { microphone = Permission.Refused }) { }

    TipsTests(Outside outside) : base(outside.Services)
    {
        this.outside = outside;
        // The game has started by now; calls from that time must not count in a test.
        outside.calls.Clear();
    }

    void IDisposable.Dispose()
    {
        Dispose();
        outside.Dispose();
    }

    static string Text => Part("TxtTips").GetComponent<Label>()!.Text;

    static Node Part(string path) => Node.FindAnywhere("TipsView")!.Find("Content/" + path)!;

    static float ButtonWidth => Part("BtnConfirm1").GetComponent<WidgetBox>()!.Size.X;

    void Ask(params object[] parms)
    {
        GlobalEventSystem.Fire(new(GameEvent.OC_TIPS_VIEW, parms));
        Stage.Run(seconds: 1f);
    }

    [Fact]
    public void A_refused_microphone_leads_to_the_settings()
    {
        Assert.False(AuthUtil.RequestUserPermission());
        Stage.Run(seconds: 1f);
        Assert.Contains("Microphone", Text);
        Assert.Equal((true, false), (Part("BG/Icon1").IsShown, Part("BG/Icon0").IsShown));
        // What else is asked meanwhile changes neither the text nor the button.
        Ask(true, 3, new object[] { "The end.", "Bye", 30, 1 });
        Assert.Contains("Microphone", Text);
        // Had the second question got through, this tap would end the game, as its last value is
        // 1.
        Stage.Tap(Part("BtnConfirm1"));
        Stage.Run(2);
        Assert.Equal(["Open"], outside.calls);
        Assert.False(Shows("TipsView"));
        Assert.False(Stage.Host.HasQuit);
    }

    [Fact]
    public void A_message_has_its_lines_and_a_button_as_wide_as_its_text()
    {
        Ask(true, 2, new object[] { "One|Two", "OK" });
        // A bar in the text starts a new line.
        Assert.Equal("One\nTwo", Text);
        Assert.Equal(200, ButtonWidth);
        Stage.Tap(Part("BtnConfirm1"));
        Stage.Run(2);
        Ask(true, 2, new object[] { "One", "Yes, I have read all of this" });
        // The longer text must widen the button to at least twice the 200 of the short one.
        Assert.InRange(ButtonWidth, 400, 800);
        ChangeTo(SceneType.MAP_VIEW);
        Assert.False(Shows("TipsView"));
    }

    [Fact]
    public void A_message_may_end_the_game()
    {
        // The last value decides: with 0 a tap on the button leaves the dialog open, with 1 it
        // quits the game.
        Ask(true, 3, new object[] { "The end.", "Bye", 30, 0 });
        Stage.Tap(Part("BtnConfirm1"));
        Stage.Run(2);
        Assert.True(Shows("TipsView"));
        Stage.Tap(Part("BtnClose"));
        Stage.Run(2);
        Assert.False(Shows("TipsView"));
        Ask(true, 3, new object[] { "The end.", "Bye", 30, 1 });
        Stage.Tap(Part("BtnConfirm1"));
        Assert.True(Stage.Host.HasQuit);
    }
}
