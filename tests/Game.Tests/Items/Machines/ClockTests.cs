/*
 * Checks that clocks, a phone and a calendar show the right time or date, and keep what they must
 * through a reload. Some tests hand over a time with UpdateTime, which makes the result exact,
 * while others let simulated seconds pass from the opening time. Read turns digit nodes into text
 * such as 09:01, and Angle gives a hand's rotation in whole degrees, so times are compared as they
 * appear on the model. Item data is changed before Add, because the item starts from it.
 */
namespace Brambletown.Game.Tests;

/// <summary>In the bare room it is nine o'clock when the place opens.</summary>
public sealed class ClockTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    /// <summary>
    /// Each name in groups is looked up behind the prefix: "Hour Minute" under "Clock/" reads
    /// Clock/Hour and Clock/Minute and joins them with a colon.
    /// </summary>
    static string Read(BaseItem clock, string groups, string under = "") =>
        string.Join(':', groups.Split(' ').Select(group => TestPlace.ReadDigits(clock.model!.Find(under + group)!)));

    /// <summary>
    /// The remainder makes a full turn of 360 count as 0, which is what the cases expect of a hand
    /// pointing straight up.
    /// </summary>
    static float Angle(BaseItem clock, string hand) => MathF.Round(clock.model!.Find(hand)!.LocalRotation) % 360;

    /// <summary>
    /// Rotation grows anticlockwise, so the expected angle is 360 minus the clockwise one. At 15:45
    /// the hour hand stands at 3.75 × 30 = 112.5, which leaves 247.5, and MathF.Round takes that to
    /// the even 248. The minute hand ignores the seconds: 45 × 6 = 270 leaves 90, even at half past
    /// the minute.
    /// </summary>
    [Theory]
    [InlineData(11, 30, 0, 15, 180, 0)]
    [InlineData(0, 0, 15, 0, 0, 270)]
    [InlineData(15, 45, 30, 248, 90, 180)]
    public void The_hands_turn_clockwise(int hours, int minutes, int seconds, int hour, int minute, int second)
    {
        var clock = place.Add<ClockAItem>("clocktowerflower", x: 5);
        clock.UpdateTime(hours, minutes, seconds);
        Assert.Equal((hour, minute, second), ((int)Angle(clock, "Hour"), (int)Angle(clock, "Minute"), (int)Angle(clock, "Second")));
    }

    /// <summary>
    /// With 3 hours added, 11:30 becomes 14:30: 2.5 × 30 = 75, so 285. A negative number and a word
    /// both count as no shift, which leaves 15.
    /// </summary>
    [Theory]
    [InlineData("3", 285)]
    [InlineData("-2", 15)]
    [InlineData("soon", 15)]
    public void A_clock_may_be_hours_ahead_but_never_behind(string scriptParams, int hour)
    {
        SceneModel.Instance.GetItemData("clocktowerflower")!.scriptParams = scriptParams;
        var clock = place.Add<ClockAItem>("clocktowerflower", x: 5);
        clock.UpdateTime(11, 30, 0);
        Assert.Equal(hour, (int)Angle(clock, "Hour"));
    }

    [Fact]
    public void The_owls_keep_up_with_the_time()
    {
        var owls = place.Add("schoolowls", x: 5);
        // Only the tens of the seconds are compared, so the exact second of the look doesn't
        // matter.
        Assert.StartsWith("09:00:0", Read(owls, "Hour Minute Second"));
        place.Run(seconds: 62f);
        Assert.StartsWith("09:01:0", Read(owls, "Hour Minute Second"));
    }

    /// <summary>
    /// Twelve is taken off from 13 o'clock on, not from noon: 12:05 stays 12:05 but is already PM,
    /// while half past midnight shows 00:30.
    /// </summary>
    [Theory]
    [InlineData(0, 30, "00:30", "AM")]
    [InlineData(11, 59, "11:59", "AM")]
    [InlineData(12, 5, "12:05", "PM")]
    [InlineData(13, 5, "01:05", "PM")]
    [InlineData(23, 0, "11:00", "PM")]
    public void The_sheep_begins_anew_after_noon(int hours, int minutes, string shown, string half)
    {
        var sheep = place.Add<ClockCItem>("hotelsheepclock", x: 5);
        sheep.UpdateTime(hours, minutes, 0);
        Assert.Equal(shown, Read(sheep, "Hour Minute"));
        Assert.Equal((half == "AM", half == "PM"), (sheep.model!.Find("AM")!.Active, sheep.model.Find("PM")!.Active));
    }

    [Fact]
    public void The_hippo_opens_with_the_right_time_and_stays_open()
    {
        var hippo = place.Add<ClockTapItem>("clocktowerhippo", x: 5);
        Assert.False(hippo.isShow);
        // More than a minute passes while the hippo is closed, so on opening it must show the
        // present time and not the one it was added at.
        place.Run(seconds: 70f);
        place.Tap(hippo.model!);
        Assert.Equal("09:01", Read(hippo, "Hour Minute", under: "Clock/"));

        hippo = place.Reload(hippo);
        Assert.Equal((true, false), (hippo.model!.Find("Clock")!.Active, hippo.model.Find("Hide")!.Active));
    }

    [Fact]
    public void The_phone_has_the_time_on_its_lid_and_on_its_screen()
    {
        var phone = place.Add<FlipPhoneItem>("policephone", x: 5);
        place.Run(seconds: 1.1f);
        Assert.Equal("09:00", Read(phone, "Hour Minute", under: "Childs/0/Clock/"));
        // Two taps lead from Childs/0 to Childs/2, each of which has Clock digits of its own.
        place.Tap(phone.model!);
        place.Tap(phone.model!);
        Assert.True(phone.model!.Find("Childs/2")!.Active);
        Assert.Equal("09:00", Read(phone, "Hour Minute", under: "Childs/2/Clock/"));
    }

    [Fact]
    public void The_calendar_turns_its_days_and_months_apart()
    {
        var calendar = place.Add<CalendarItem>("schoolcalendar", x: 5);
        Assert.Equal((3, 14), (calendar.month, calendar.day));
        place.Tap(calendar.model!.Find("Month")!);
        place.Tap(calendar.model.Find("Day")!);
        Assert.Equal(2, place.TimesHeard("sound_btn_1"));
        calendar = place.Reload(calendar);
        // State packs both values as (month + 10) × 100 + day: April 15 gives 14 × 100 + 15 =
        // 1415.
        Assert.Equal((4, 15, 1415), (calendar.month, calendar.day, calendar.archiveData.state));

        calendar.UpdateMonth(12);
        calendar.UpdateDay(31);
        place.Tap(calendar.model!.Find("Month")!);
        place.Tap(calendar.model.Find("Day")!);
        // Both wrap round on their own. Going from day 31 to 1 doesn't push the month on, which
        // stays at 1.
        Assert.Equal(("01", true, false), (Read(calendar, "Day"), calendar.model.Find("Month/1")!.Active, calendar.model.Find("Month/12")!.Active));
    }

    /// <summary>
    /// 1312 splits into 13 - 10 = 3 and 12. A day of 0 or 40 becomes 1, not the nearest valid day,
    /// and -7 gives 1 for both. State 0 leaves the month at 0 here, with day 1.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1)]
    [InlineData(1312, 3, 12)]
    [InlineData(1300, 3, 1)]
    [InlineData(1340, 3, 1)]
    [InlineData(-7, 1, 1)]
    public void The_calendar_takes_any_saved_date(short state, int month, int day)
    {
        // With the parameter emptied, the date can't come from there, only from state.
        SceneModel.Instance.GetItemData("schoolcalendar")!.scriptParams = "";
        SceneModel.Instance.GetItemData("schoolcalendar")!.state = state;
        var calendar = place.Add<CalendarItem>("schoolcalendar", x: 5);
        Assert.Equal((month, day), (calendar.month, calendar.day));
    }
}
