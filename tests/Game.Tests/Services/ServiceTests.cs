namespace Brambletown.Game.Tests;

public class ServiceTests : IDisposable
{
    readonly Outside outside = new();
    readonly TestStage stage;

    public ServiceTests() => stage = new(new() { Services = new() { Ads = outside, Network = outside, PlayTime = outside, Settings = outside } });

    public void Dispose() => stage.Dispose();

    /// <summary>What the shell does in each frame.</summary>
    void Play(float seconds)
    {
        for (var time = 0f; time < seconds; time += 0.5f)
        {
            stage.Host.Step(0.5f);
            AdsManager.Instance.LateTick();
            AntiAddictionManager.Instance.CheckNetwork(0.5f);
        }
    }

    [Fact]
    public void Advertisements_leave_newcomers_and_one_another_time()
    {
        var ads = AdsManager.Instance;
        ads.ShowAd();
        Play(89);
        ads.ShowAd();
        Assert.Equal(0, outside.shown);
        Play(1);
        ads.ShowAd();
        Play(39);
        ads.ShowAd();
        Assert.Equal(1, outside.shown);

        ads.ResetAdTimer(60);
        Play(59);
        Assert.Equal(1, outside.shown);
        Play(1);
        Assert.Equal(2, outside.shown);
        ads.IsPlayIntervalAd(false);
        Play(600);
        Assert.Equal(2, outside.shown);
    }

    [Fact]
    public void Until_the_player_is_let_in_a_missing_network_is_told()
    {
        var (told, masks) = (0, new List<object?>());
        GlobalEventSystem.Bind(GameEvent.OC_MESSAGE_VIEW, _ => told++);
        GlobalEventSystem.Bind(GameEvent.OC_MAIN_VIEW_MASK, evt => masks.Add(evt.Parameters));
        Play(1);
        Assert.Equal(2, told);

        AntiAddictionManager.Instance.InitAntiAddition();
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
            AuthUtil.RequestUserPermission();
        }
        Assert.Equal([true, 4], Assert.IsType<object[]>(Assert.Single(tips)));
    }

    sealed class Outside : IAds, INetwork, IPlayTimeCheck, ISystemSettings
    {
        public int shown;
        public Action<int, string>? answer;
        public Permission microphone;

        public bool IsReady => true;
        public bool IsReachable => false;
        public int RemainingTime => 200;

        public void Start() { }
        public void Begin() { }
        public void Open() { }
        public Permission AskForMicrophone() => microphone;
        public void Check(string userId, Action<int, string> answer) => this.answer = answer;

        public void Show(Action<bool> answer)
        {
            shown++;
            answer(true);
        }
    }
}
