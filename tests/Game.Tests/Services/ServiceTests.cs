/*
 * Tests the managers for advertisements, play time and permissions directly, without opening the
 * game's screens. Outside supplies the services, and Play moves simulated time on in half seconds
 * while calling the managers as the game loop would. The tests then count the calls in outside or
 * the global events that were fired. Limits are tried from both sides, one second before and at
 * the moment itself. The rules for identity numbers and for the hours of play are checked here as
 * well.
 */
namespace Brambletown.Game.Tests;

public class ServiceTests : IDisposable
{
    /// <summary>
    /// Must exist before the stage, which is given its services. Disposal goes the other way round,
    /// so the keys outlast the stage.
    /// </summary>
    readonly Outside outside = new();
    readonly TestStage stage;

    public ServiceTests() => stage = new(new() { Services = outside.Services });

    public void Dispose()
    {
        stage.Dispose();
        outside.Dispose();
    }

    /// <summary>What the shell does in each frame.</summary>
    void Play(float seconds)
    {
        // Play(1) makes two rounds and Play(0) none. A message told in each round is therefore
        // heard twice a second.
        for (var time = 0f; time < seconds; time += 0.5f)
        {
            stage.Host.Step(0.5f);
            AdsManager.Instance.LateTick();
            AntiAddictionManager.Instance.CheckNetwork(0.5f);
        }
    }

    /// <summary>Plays, asks for an advertisement, and says how many the service was to show so far.</summary>
    int AskAfter(float seconds)
    {
        // The result is the total since the test began, not what this request has added.
        Play(seconds);
        AdsManager.Instance.ShowAd();
        return outside.Count("Show");
    }

    [Fact]
    public void Advertisements_leave_newcomers_and_one_another_time()
    {
        var ads = AdsManager.Instance;
        ads.ShowAd();
        // The first advertisement needs 90 s of play: none at 89, one at 90. The 39 s after it are
        // too short for another.
        Play(89);
        ads.ShowAd();
        Assert.Equal(0, outside.Count("Show"));
        Play(1);
        ads.ShowAd();
        Play(39);
        ads.ShowAd();
        Assert.Equal(1, outside.Count("Show"));

        // From here on no one calls ShowAd. The timer set to 60 s shows the advertisement by
        // itself from LateTick, until the interval is switched off.
        ads.ResetAdTimer(60);
        Play(59);
        Assert.Equal(1, outside.Count("Show"));
        Play(1);
        Assert.Equal(2, outside.Count("Show"));
        ads.IsPlayIntervalAd(false);
        Play(600);
        Assert.Equal(2, outside.Count("Show"));
    }

    [Fact]
    public void An_advertisement_without_an_answer_is_given_up_and_a_late_one_still_begins_the_gap()
    {
        Assert.Equal(0, AskAfter(0));
        outside.answersAds = false;
        Assert.Equal(1, AskAfter(90));
        // A report for another placement changes nothing, so the game goes on waiting and gives up
        // only after 60 s. The failure of its own placement, reported below, frees the next
        // request at once.
        outside.Report(AdEvent.ShowFailed, "another placement");
        Assert.Equal(1, AskAfter(59));
        Assert.Equal(2, AskAfter(1));
        outside.Report(AdEvent.VideoFailed);
        Assert.Equal(3, AskAfter(1));

        // The third request has been given up by now, yet its late Shown still starts the gap of
        // 40 s: no new one after 39 s, one after 40.
        Play(70);
        outside.Report(AdEvent.Shown);
        Assert.Equal(3, AskAfter(39));
        Assert.Equal(4, AskAfter(1));
    }

    [Fact]
    public void The_ad_service_is_started_once_at_a_time_and_again_after_a_failure_or_a_minute()
    {
        (outside.answersAds, SaveManager.Instance.IsNeverShowAd) = (false, false);
        var starts = outside.adStarts;
        AskAfter(1);
        Assert.Single(starts);
        starts[0].Fail("secret-AD_APP_ID is unknown");
        AskAfter(1);
        // The first start has already failed, so a second report from it must not end the start
        // that is now under way. That one has its minute, and only then does the third begin.
        starts[0].Fail("told twice");
        AskAfter(59);
        Assert.Equal(2, starts.Count);
        Assert.Equal(0, AskAfter(1));
        Assert.Equal(3, starts.Count);

        // Two starts succeed, one of them after being given up. There must still be one listener
        // and one KeepLoaded, or each report would be handled twice.
        starts[1].Succeed();
        starts[2].Succeed();
        Assert.Equal((1, 1, 1), (outside.Listeners, outside.Count("KeepLoaded"), AskAfter(1)));
        Assert.DoesNotContain(stage.Logged, line => line.Message.Contains("secret"));
    }

    [Theory]
    [InlineData("StartAds")]
    [InlineData("KeepLoaded")]
    [InlineData("Show")]
    public void An_ad_service_that_has_thrown_is_tried_again(string call)
    {
        (outside.throwsAt, SaveManager.Instance.IsNeverShowAd) = (call, false);
        // This is 1 for "Show", which is noted before it throws, and 0 for the other two.
        // Comparing with before + 1 covers all three cases.
        var before = AskAfter(1);
        outside.throwsAt = null;
        AskAfter(1);
        Assert.Equal((before + 1, 1), (AskAfter(1), outside.Listeners));
    }

    [Theory]
    [InlineData(IAds.InEU, AdConsent.NotAsked, 1)]
    [InlineData(IAds.InEU, AdConsent.Refused, 0)]
    [InlineData(0, AdConsent.NotAsked, 0)]
    public void Consent_is_asked_for_in_the_EU_until_it_is_answered(int location, AdConsent consent, int dialogs)
    {
        outside.Consent = consent;
        Client.InitPlugins();
        outside.location!(location);
        // The location is told twice, and the dialog must still come up only once.
        outside.location(location);
        Assert.Equal(dialogs, outside.Count("ShowConsentDialog"));
    }

    [Fact]
    public void Crash_reports_start_first_and_know_the_version()
    {
        Client.InitPlugins();
        // The pattern fixes the beginning of the list only, so calls may be added after
        // ConfigureAds.
        Assert.Matches(@"^ConfigureReports \d+\.\d+\.\d+,StartReports,ReportUncaughtExceptions,ConfigureAds", string.Join(',', outside.calls));
    }

    [Theory]
    [InlineData("", "Y", true, 0)]
    [InlineData("", "N", false, 0)]
    [InlineData("110105201212310020", "N", true, 18)]
    [InlineData("110105201301010020", "Y", false, 17)]
    [InlineData("110105", "Y", true, 0)]
    [InlineData("110105-99912310020", "", false, 0)]
    public void Only_who_is_not_stored_as_an_adult_meets_the_check(string identityId, string stored, bool isAdult, int age)
    {
        // A usable number outweighs the stored letter: births one day apart give 18 and 17,
        // against "N" and "Y". The number that is too short falls back on the letter.
        SaveManager.Instance.SaveString(SaveManager.IDENTITY_ID, identityId);
        SaveManager.Instance.SaveString(SaveManager.IS_ADULT, stored);
        var manager = AntiAddictionManager.Instance;
        manager.InitPlugin();
        manager.InitAntiAddition();
        // There is no address, so this fails.
        for (var download = manager.DownloadVerifyFile(); download.MoveNext();) stage.Run(frames: 1);
        Assert.Equal((isAdult, age), (manager.isAdult, manager.age));
        // An adult causes no call at all; everybody else logs in and is checked.
        Assert.Equal(isAdult ? [] : ["StartLogin", "Check"], outside.calls);
    }

    [Theory]
    [InlineData("2030-03-08 20:00", true)] // Friday
    [InlineData("2030-03-10 20:59", true)] // Sunday
    [InlineData("2030-03-10 21:00", false)]
    [InlineData("2030-03-11 20:30", false)]
    [InlineData("2030-10-07 20:30", true)] // a Monday, and the last of the holidays
    [InlineData("2030-10-08 20:30", false)]
    public void Minors_have_an_hour_at_weekends_and_on_holidays(string time, bool canPlay)
    {
        // The engine runs once per process, so the first stage goes before one with its own clock
        // is made. Dispose ends the first stage a second time later, which has to remain harmless.
        // The hour includes 20:00 and excludes 21:00.
        stage.Dispose();
        using var then = new TestStage(new() { LocalTime = () => DateTime.Parse(time, System.Globalization.CultureInfo.InvariantCulture) });
        Assert.Equal(canPlay, AntiAddictionManager.CanPlay());
    }

    /// <summary>
    /// The last character is a modulo 11 check. For 44052418800101001 the weighted sum is 195,
    /// which leaves 8 and calls for 4, so the ending 5 fails. The numbers with a wrong region or
    /// day have correct check characters, so only that one rule can reject them.
    /// </summary>
    [Theory]
    [InlineData("11010519491231002X", true)]
    [InlineData("11010519491231002x", true)]
    [InlineData("440524188001010014", true)]
    [InlineData("440524188001010015", false)]
    [InlineData("44052418800101001", false)]
    [InlineData("4405241880010100x4", false)]
    [InlineData("160105194912310029", false)] // no such region
    [InlineData("110105194902290029", false)] // no such day
    public void An_identity_number_needs_a_region_a_day_and_its_check_character(string number, bool isSound) =>
        Assert.Equal(isSound, IdentityNumber.CheckChinaIDCardNumberFormat(number));

    [Fact]
    public void Until_the_player_is_let_in_a_missing_network_is_told()
    {
        outside.isOnline = false;
        var (told, masks) = (0, new List<object?>());
        GlobalEventSystem.Bind(GameEvent.OC_MESSAGE_VIEW, _ => told++);
        GlobalEventSystem.Bind(GameEvent.OC_MAIN_VIEW_MASK, evt => masks.Add(evt.Parameters));
        Play(1);
        // One second has two rounds, and each reports the missing network.
        Assert.Equal(2, told);

        AntiAddictionManager.Instance.InitAntiAddition();
        // 9002 brings a third message and leaves the mask alone. 500 fires the event that takes it
        // away, after which the network is no longer reported although it is still missing.
        outside.answer!(9002, "");
        Assert.Equal((3, 0), (told, masks.Count));
        outside.answer(500, "");
        Assert.Equal([false], masks);
        Play(1);
        Assert.Equal(3, told);
        Assert.False(AntiAddictionManager.Instance.isAdult);
    }

    [Fact]
    public void Who_has_refused_the_microphone_for_good_is_shown_the_settings()
    {
        var tips = new List<object?>();
        GlobalEventSystem.Bind(GameEvent.OC_TIPS_VIEW, evt => tips.Add(evt.Parameters));
        foreach (var answer in new[] { Permission.Granted, Permission.RefusedForNow, Permission.Refused })
        {
            outside.microphone = answer;
            Assert.Equal(answer == Permission.Granted, AuthUtil.RequestUserPermission());
        }
        // Three requests give a single tip, so neither the grant nor the refusal for now has
        // opened one.
        Assert.Equal([true, 4], Assert.IsType<object[]>(Assert.Single(tips)));
    }
}
