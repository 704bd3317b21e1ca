/*
 * Plays through the gate that asks for a year before it leads on to the list of games or to a web
 * page. A test opens it with the button of the title or directly with Clr.OCValidationView, taps a
 * year on its number pad through Type, and lets the stage run. The result comes only some time
 * after the fourth digit, so the tests look at the views both before and after that delay.
 */
namespace Brambletown.Game.Tests;

public class GateTests() : OpenGame(OutsideWorld.NewServices())
{
    static int ThisYear => Clock.LocalTime.Year;

    Node Gate => Stage.Find("ValidationView");

    /// <summary>
    /// Joins the slots in their order, so a half-typed year reads "13" and an untouched one "".
    /// </summary>
    string Year => string.Concat(Gate.Find("Content/Year")!.GetChildren().Select(slot => slot.GetComponent<Label>()!.Text));

    /// <summary>
    /// Ages from 14 to 120 pass. The typed year is this year less the age, so -1 types next year,
    /// while 13 and 121 lie just outside the range.
    /// </summary>
    [Theory]
    [InlineData(-1, false)]
    [InlineData(13, false)]
    [InlineData(14, true)]
    [InlineData(120, true)]
    [InlineData(121, false)]
    public void The_button_of_the_title_leads_grown_ups_to_the_list(int age, bool passes)
    {
        Tap("BtnRecommend");
        Type($"{ThisYear - age}");
        Stage.Run(seconds: 0.4f);
        Assert.False(Shows("PromoView"));
        Stage.Run(seconds: 2f);
        Assert.Equal((passes, !passes), (Shows("PromoView"), Shows("ValidationView")));
    }

    [Fact]
    public void A_wrong_year_shakes_the_lock_and_can_be_typed_anew()
    {
        Tap("BtnRecommend");
        // X takes back the last digit and does nothing on an empty year, so this goes "", "1",
        // "12", "1", "13".
        Type("X12X3");
        Assert.Equal("13", Year);

        var icon = Gate.Find("Content/Icon")!;
        var home = icon.LocalPosition.X;
        // This completes 1345, an age far above 120. The icon must swing 10 units to both sides
        // and end exactly at home, and the digits stay until shortly after that.
        Type("45");
        List<float> ways = [];
        for (var frame = 0; frame < 60; frame++)
        {
            ways.Add(icon.LocalPosition.X - home);
            Stage.Run(1);
        }
        Assert.Equal((10, -10, 0), (MathF.Round(ways.Max()), MathF.Round(ways.Min()), ways[^1]));
        Assert.Equal("1345", Year);
        Stage.Run(seconds: 0.3f);
        Assert.Equal("", Year);

        Type("1985");
        Stage.Run(seconds: 1f);
        Assert.True(Shows("PromoView"));
    }

    [Theory]
    [InlineData(ValidationView.PRIVACY_POLICY, "BRAMBLETOWN_PRIVACY_POLICY_ADDRESS", "https://example.org/privacy", 1)]
    [InlineData(ValidationView.TERMS_OF_USE, "BRAMBLETOWN_TERMS_OF_USE_ADDRESS", "https://example.org/terms", 1)]
    [InlineData(ValidationView.TERMS_OF_USE, "BRAMBLETOWN_TERMS_OF_USE_ADDRESS", "file:///bin/sh", 0)]
    [InlineData(ValidationView.TERMS_OF_USE, "BRAMBLETOWN_TERMS_OF_USE_ADDRESS", null, 0)]
    [InlineData(7, "BRAMBLETOWN_TERMS_OF_USE_ADDRESS", "https://example.org/terms", 0)]
    public void A_page_opens_once_whatever_other_fingers_do_meanwhile(int action, string setting, string? address, int times)
    {
        Environment.SetEnvironmentVariable(setting, address);
        Clr.OCValidationView(true, type: action);
        Stage.Run(seconds: 1f);
        string[] held = ["Nums/X", "Nums/7", "BtnClose"];
        // Fingers 1 to 3 hold X, 7 and the close button while the year is typed. Letting go of
        // them afterwards must neither change the year nor close the gate.
        foreach (var (i, button) in held.Index()) Stage.Press(Gate.Find($"Content/{button}")!, finger: i + 1);
        Type("1985");
        for (var i = 0; i < held.Length; i++) Stage.Release(finger: i + 1);
        Assert.Equal("1985", Year);
        Stage.Run(seconds: 2f);
        // Null removes the variable. This comes before the checks, so that a failed one doesn't
        // leave the address to later tests.
        Environment.SetEnvironmentVariable(setting, null);

        Assert.Equal(Enumerable.Repeat(address, times), OutsideWorld.Current.Opened);
        Assert.False(Shows("ValidationView") || Shows("PromoView"));
        Assert.DoesNotContain(Stage.Logged, line => line.Level == LogLevel.Error);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_gate_that_is_closed_during_its_result_does_nothing_and_opens_empty(bool isDestroy)
    {
        Tap("BtnRecommend");
        Type("1985");
        // The full year is in but its result is still due, so the closing has to cancel it,
        // whether the view is destroyed or only hidden.
        Clr.OCValidationView(false, isDestroy);
        Tap("BtnRecommend");
        Assert.Equal(("", false), (Year, Shows("PromoView")));

        Stage.Tap(Gate.Find("Content/BtnClose")!);
        Assert.False(Shows("ValidationView"));
    }

    [Fact]
    public void A_change_of_screen_ends_the_gate()
    {
        Tap("BtnRecommend");
        ChangeTo(SceneType.MAP_VIEW);
        Assert.False(Shows("ValidationView"));
    }

    void Type(string keys)
    {
        foreach (var key in keys) Stage.Tap(Gate.Find($"Content/Nums/{key}")!);
    }
}
