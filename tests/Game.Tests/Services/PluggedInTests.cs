/*
 * Runs the whole game on top of Outside and checks what the player sees when services answer,
 * refuse, throw or are absent. Tests set the fields of outside first and then tap, change the
 * scene or start the game again, since the answers are read during those steps. The mask over the
 * title and the stored IS_ADULT value show the outcome: "Y", "N", or empty while nobody has been
 * let in. The last tests fill in the identity form through real taps and typing.
 */
namespace Brambletown.Game.Tests;

/// <summary>The whole game with services that aren't the engine's. Its first check is still unanswered.</summary>
public sealed class PluggedInTests : OpenGame, IDisposable
{
    /// <summary>
    /// Digits 7 to 14 are the date of birth. The adult's number ends in X, which one test leaves
    /// out at first and types later.
    /// </summary>
    const string Adult = "11010519491231002X", BornIn2018 = "110105201806010026";

    readonly Outside outside;

    public PluggedInTests() : this(new()) { }

    /// <summary>
    /// The chained constructor lets the same object go to the base class as its services and stay
    /// here as a field.
    /// </summary>
    PluggedInTests(Outside outside) : base(outside.Services, hasBareRoom: true) => this.outside = outside;

    static bool IsMasked => Node.FindAnywhere("MainView")!.Find("Mask")!.IsShown;

    static string Stored => SaveManager.Instance.GetString(SaveManager.IS_ADULT);

    /// <summary>
    /// The test runner disposes through the interface and so arrives here. The inner call is the
    /// inherited Dispose, not this method, and ends the game while the keys are still set.
    /// </summary>
    void IDisposable.Dispose()
    {
        Dispose();
        outside.Dispose();
    }

    [Theory]
    [InlineData(200, "N", 1)]
    [InlineData(201, "Y", 0)]
    public void The_title_is_masked_until_the_check_lets_in_and_only_a_minor_is_checked_again(int timeLeft, string stored, int checks)
    {
        // 1030 refuses entry, so tapping start leaves the title masked. Only 500 lifts the mask.
        outside.answer!(1030, "no time left");
        Tap("BtnStart");
        Assert.True(IsMasked);
        // Set before the answer that lets the player in, which is when it decides what is stored:
        // 200 gives a minor and 201 an adult.
        outside.RemainingTime = timeLeft;
        outside.answer(500, "");
        Assert.Equal((false, stored), (IsMasked, Stored));

        StartAgain(outside.calls.Clear);
        // No code is set, so the minor's new check stays unanswered and the mask remains, while
        // the adult goes without either.
        Assert.Equal((checks, checks > 0), (outside.Count("Check"), IsMasked));
    }

    [Fact]
    public void A_name_that_is_wanted_again_at_once_is_asked_for_again_and_the_place_is_free_afterwards()
    {
        outside.code = 9002;
        ChangeTo(SceneType.SCENE, TestPlace.BareRoom);
        // The check answers 9002 while the tap is still being handled. The message must be up
        // again afterwards, not be closed by the same tap.
        Tap("BtnConfirm");
        Assert.Equal(("必须实名认证后才能进入哦~", false), (Message, Scene.Instance.canTouch));
        outside.code = 500;
        Tap("BtnConfirm");
        Assert.Equal((null, true), (Message, Scene.Instance.canTouch));
    }

    [Fact]
    public void Entering_a_place_asks_for_an_advertisement()
    {
        // Advertisements must be allowed here, or entering would ask for none.
        SaveManager.Instance.IsNeverShowAd = false;
        ChangeTo(SceneType.SCENE, TestPlace.BareRoom);
        Assert.Equal(1, outside.Count("Show"));
    }

    [Theory]
    [InlineData("*")]
    [InlineData("Check")]
    [InlineData("Begin")]
    public void Services_that_throw_are_logged_without_their_keys_and_the_child_plays(string call)
    {
        (outside.throwsAt, outside.code, outside.RemainingTime) = (call, 500, 999);
        // The faults are set before the restart, so the calls made while starting meet them too.
        StartAgain();
        Tap("BtnStart");
        Assert.True(Shows("MapView"));
        // Play goes on without an answer, so nothing is stored, although 999 would otherwise have
        // meant an adult.
        Assert.Equal("", Stored);
        var errors = Stage.Logged.Where(line => line.Level == LogLevel.Error).Select(line => line.Message).ToList();
        Assert.Equal(call == "*" ? 4 : 1, errors.Count);
        Assert.DoesNotContain(errors, error => error.Contains("secret"));
    }

    [Fact]
    public void Without_keys_no_service_is_called_and_no_network_is_waited_for()
    {
        // Removed before the restart, so the game finds no keys when it starts. The missing
        // network then shows no message, and the player counts as a minor.
        Outside.ForgetKeys();
        outside.isOnline = false;
        StartAgain(outside.calls.Clear);
        Assert.Equal((false, null, "N"), (IsMasked, Message, Stored));
        SaveManager.Instance.IsNeverShowAd = false;
        ChangeTo(SceneType.SCENE, TestPlace.BareRoom);
        Assert.Empty(outside.calls);
    }

    [Fact]
    public void The_form_says_what_is_wrong_and_keeps_of_an_adult_only_that()
    {
        Open(AntiAddictionView.Form);
        // Both fields are wrong, a name of one sign and a number without its last character, but
        // the name is reported first.
        Assert.Equal("姓名填写错误，验证失败", Confirm("王", Adult[..^1]));
        // Confirm adds to the fields, so the name is now 王小明 and passes, while the number still
        // has 17 characters and fails. The X typed next completes it.
        Assert.Equal("身份证信息有误，验证失败", Confirm("小明", ""));
        Fill("TxtID", "X");
        Tap("BtnConfirm");
        Assert.Equal((false, false, "Y"), (Shows("AntiAddictionView"), IsMasked, Stored));

        // The log is read before the restart and the player's files are added during it, so both
        // are searched for the name and the date of birth.
        var kept = string.Concat(Stage.Logged);
        StartAgain(() => kept += string.Concat(Directory.GetFiles(PlayerFolder, "*", SearchOption.AllDirectories).Select(File.ReadAllText)));
        Assert.DoesNotMatch("小明|19491231", kept);
        // The age is 0 because only the answer was kept, with no number to work it out from.
        Assert.Equal((true, 0), (AntiAddictionManager.Instance.isAdult, AntiAddictionManager.Instance.age));
    }

    [Fact]
    public void A_minor_stays_at_the_form_and_the_notice_tells_the_age_and_ends_the_game()
    {
        Open(AntiAddictionView.Form);
        // The number is sound, so there is no error, but the form stays open and the title masked.
        Assert.Equal("", Confirm("王小明", BornIn2018));
        Assert.Equal((true, true, "N"), (Shows("Panel1"), IsMasked, Stored));

        Open(AntiAddictionView.Notice);
        Assert.Equal((false, "12"), (Shows("Panel1"), TextOf("TxtAge")));
        // Every text of the view must consist of signs that the default font has.
        Assert.All(Stage.Find("AntiAddictionView").GetComponentsInTree<Label>(), label => Assert.True(Font.Default!.CanWrite(label.Text)));
        // Looked up below Panel2, because the form has a button of the same name.
        Stage.Tap(Stage.Find("Panel2").Find("BtnConfirm")!);
        Assert.True(Stage.Host.HasQuit);
    }

    [Fact]
    public void A_field_takes_what_fits_and_a_press_puts_the_caret_between_its_signs()
    {
        Open(AntiAddictionView.Form);
        Fill("TxtID", new('1', 100));
        var input = Stage.Find("TxtID").GetComponent<TextInput>()!;
        // Of 100 digits the field keeps at least the 18 of an identity number and at most 30.
        Assert.InRange(input.Text.Length, 18, 30);
        // A tap on the middle sets the caret there. Backspace and "2" then replace one sign, and
        // the pattern asks for at least four ones on either side; a caret at an end would fail it.
        Stage.Tap(input.Node);
        Stage.Host.Keyboard.Press(EditKey.Backspace);
        Stage.Type("2");
        Assert.Matches("^1{4,}21{4,}$", input.Text);
    }

    void Open(int viewType)
    {
        Clr.OCAntiAddictionView(true, viewType);
        Stage.Run(seconds: 0.5f);
    }

    string TextOf(string label) => Stage.Find(label).GetComponent<Label>()!.Text;

    /// <summary>
    /// The tap may put the caret inside the text, so End moves it behind what is there before
    /// typing.
    /// </summary>
    void Fill(string field, string text)
    {
        Stage.Tap(Stage.Find(field));
        Stage.Host.Keyboard.Press(EditKey.End);
        Stage.Type(text);
    }

    /// <summary>Adds to what the fields hold, confirms, and gives the error that is shown.</summary>
    string Confirm(string name, string number)
    {
        Fill("TxtName", name);
        Fill("TxtID", number);
        Tap("BtnConfirm");
        return TextOf("TxtError");
    }
}
