/*
 * Checks vaults that keep a diamond, and in some rooms a part of the view, shut off until keys,
 * dials, buttons, switches or taps open them. Build places the vault, its diamond and its partners
 * and then loads the room, so that the tests start from restored items. They work the locks, run
 * the time and look at three things: whether the diamond can be reached, where the view ends and
 * how the doors stand. Many load again in the middle of a movement, as what is saved must be the
 * outcome and not the moment.
 */
namespace Brambletown.Game.Tests;

public sealed class VaultTests : IDisposable
{
    static readonly string[] signs = ["heart", "star", "moon"];

    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    static CameraManager View => CameraManager.Instance;

    /// <summary>
    /// Looked up at each use, because a load replaces the items and a kept reference would be out
    /// of date.
    /// </summary>
    BaseItem The(string id) => place.Scene.GetItemById(id)!;

    void Reload() => place.Enter(TestPlace.BareRoom);

    float YOf(string id, string path) => The(id).model!.Find(path)!.LocalPosition.Y;

    /// <summary>
    /// An enabled collider stands for being within reach.
    /// </summary>
    bool CanReachDiamond => The("bankdiamond").coll!.Enabled;

    /// <summary>With a diamond in it, and as after loading.</summary>
    void Build(string vaultId, float x, params IEnumerable<string> partners)
    {
        var vault = place.Add(vaultId, x);
        vault.AttachItem(place.Add("bankdiamond", x, y: 2), DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1);
        // The partners stand in rows of three, 2 apart and 3 above one another. With the vault at
        // x = 19, partner 4 stands at 19 + 4 + 2 = 25 and y = 1.5 + 3 = 4.5.
        foreach (var (i, id) in partners.Index()) place.Add(id, x + 4 + i % 3 * 2, y: 1.5f + i / 3 * 3);
        Reload();
        // A freshly loaded vault has to be shut, or the later checks for opening would prove
        // nothing.
        Assert.False(CanReachDiamond);
    }

    /// <summary>
    /// The signs vary within each kind, so the first row holds the keys, the second the locks and
    /// the third the lamps.
    /// </summary>
    void BuildPig() => Build("bankpigvault", x: 19, from kind in (string[])["bankkey", "banklock", "banklamp"] from sign in signs select kind + sign);

    void Insert(string key, string into)
    {
        // The key is dropped at the place of the lock, whether it fits or not; the tests check
        // what becomes of it.
        var at = The("banklock" + into).GetPosition();
        place.Drop(The("bankkey" + key), at.X, at.Y);
        place.Run(seconds: 0.5f);
    }

    /// <summary>They may have its key in a hand.</summary>
    [Fact]
    public void Whoever_once_got_behind_a_shut_vault_comes_back_and_whoever_lives_there_stays()
    {
        using var bank = new TestPlace(24);
        // Kept by archive index and not as items, since the items are replaced on entering again.
        // One character is put behind the vault, the other is there from the start.
        string[] people = [bank.Add("character7", x: 10, y: 0.5f).archiveData.index, bank.Scene.GetItemById("character244")!.archiveData.index];
        bank.Enter(24);
        // The value is true for someone outside the view's borders: the first has been brought
        // back inside, the second has stayed beyond them.
        Assert.Equal([false, true], people.Select(index => bank.Scene.GetItem(index)!.GetPosition().X is var x && (x < View.GetBorderLeft() || x > View.GetBorderRight())));
    }

    [Fact]
    public void Each_key_lights_its_lamp_and_the_last_one_opens_the_gate_and_the_view_for_good()
    {
        BuildPig();
        place.ResizeWindow(960, 720);
        place.Run(3);
        // Asks for a point far to the left. The view must stop with its left edge at 16.22, the
        // border that the shut vault sets.
        View.SetPositionX(0);
        Assert.Equal(16.22f, (float)View.GetPosition().X - View.wSize, 0.01f);
        // A key of the wrong sign must leave the lock empty, or the right key would find it taken.
        Insert("star", into: "heart");
        Assert.True(The("banklockheart").IsNull());
        Insert("heart", into: "heart");
        Insert("star", into: "star");
        Assert.Equal([true, true, false], signs.Select(sign => The("banklamp" + sign).model!.Active));
        Assert.Equal(0, place.TimesHeard("sound_treasure_door_1_1"));

        Insert("moon", into: "moon");
        place.Run(seconds: 2f);
        // The last key was put in 2.5 seconds ago and the gate is still rising; reach and view are
        // freed only when it is up.
        Assert.False(CanReachDiamond);
        Assert.Equal(16.22f, View.GetBorderLeft(), 0.01f);
        place.Run(seconds: 2f);
        Assert.Equal((true, 0, 1), (CanReachDiamond, View.GetBorderLeft(), place.TimesHeard("sound_treasure_door_1_2")));

        // Taking a key away darkens its lamp, but the gate has been opened for good: after a load
        // the diamond can still be reached and the view is still free.
        place.Drop(The("bankkeystar"), 24, 1);
        Assert.False(The("banklampstar").model!.Active);
        Reload();
        Assert.Equal((true, 0), (CanReachDiamond, View.GetBorderLeft()));
    }

    [Theory]
    [InlineData(16.3f)]
    [InlineData(41.9f)]
    public void In_a_crowd_at_the_edge_of_the_view_nobody_vanishes_behind_a_shut_vault(float x)
    {
        place.Enter(24);
        BaseItem[] people = [.. new[] { "character1", "character2", "character4", "character7", "character242" }.Select(id => place.Add(id, x: 30))];
        foreach (var person in people)
        {
            // They are all put at the same x, one after another, so the later ones meet a crowd
            // that has to be spread out without pushing anybody over the border.
            person.SetPosition(x, 2);
            person.DropDown(person.GetPosition().XY);
            place.Run(seconds: 1);
        }
        Assert.All(people, person => Assert.InRange(person.GetPosition().X, View.GetBorderLeft() + 0.5f, View.GetBorderRight() - 0.5f));
        // Standing within the view is not enough; enough of each person must stay uncovered by the
        // others.
        Assert.All(people, person => Assert.True(Sight.ReachOf(person) > 0.3f, person.itemData.id));
    }

    /// <summary>As when F11 is pressed, or a tablet is turned. Behind the vault is a table that would take them.</summary>
    [Fact]
    public void Whoever_is_held_while_the_window_gets_narrower_is_let_go_on_this_side_of_it()
    {
        place.Enter(24);
        place.ResizeWindow(1920, 1080);
        place.Run(2);
        // The view is moved to its far right before the window shrinks, so the person is held near
        // the edge that will move.
        View.SetPositionX(View.maxX);
        var person = place.Add("character7", x: 36, y: 0.5f);
        place.Hold(person, 37.3f, 2.1f);
        place.ResizeWindow(1280, 720);
        // The time runs while the person is still held, so the view has its new size before the
        // release.
        place.Run(seconds: 0.7f);
        place.Release();
        place.Run(seconds: 1.5f);
        Assert.InRange(person.GetPosition().X, View.GetBorderLeft(), View.GetBorderRight());
    }

    [Fact]
    public void A_vault_that_is_saved_while_its_gate_rises_comes_back_open()
    {
        BuildPig();
        Assert.Equal(-0.73f, YOf("bankpigvault", "Front/Door1"), 0.001f);
        foreach (var sign in signs) Insert(sign, into: sign);
        // Insert waits only half a second after the last key, so the gate is still on its way. The
        // loaded vault must have it at the top, 10.18, and not where it was.
        Reload();
        Assert.True(CanReachDiamond);
        Assert.Equal(10.18f, YOf("bankpigvault", "Front/Door1"), 0.001f);
        // One sound for each key put in; the load must not play them again.
        Assert.Equal(3, place.TimesHeard("sound_embed"));
    }

    [Fact]
    public void Dials_go_round_are_kept_and_open_the_vault_when_all_are_right()
    {
        void Turn(string sign, int times)
        {
            for (var i = 0; i < times; i++)
            {
                place.Tap(The("bankdial" + sign));
                place.Tap(The("bankdial" + sign));   // it is turning: this one doesn't count
                place.Run(seconds: 0.6f);
            }
        }

        Build("bankowlvault", x: 4, signs.Select(sign => "bankdial" + sign));
        // Two turns make 180 degrees, so one makes 90, and five turns of this dial end where one
        // would: 450 = 360 + 90.
        Turn("heart", 5);
        Turn("star", 2);
        Reload();
        // Compared without its sign, as half a turn may be read as 180 or as -180.
        Assert.Equal(180, MathF.Abs(The("bankdialstar").model!.Rotation), 0.1f);
        Turn("moon", 2);
        // The moon dial still lacks one turn, so the view's right border stays at 42 even with the
        // other two right.
        Assert.Equal(42, View.GetBorderRight(), 0.01f);
        Turn("moon", 1);
        Assert.Equal((true, 1), (CanReachDiamond, place.TimesHeard("sound_safe_unlock")));
        // A dial turned away from its right place doesn't shut a vault that has been opened.
        Turn("moon", 1);
        Reload();
        Assert.Equal(60, View.GetBorderRight(), 0.01f);
    }

    [Fact]
    public void A_vault_that_is_saved_while_its_last_dial_turns_comes_back_open_but_not_one_without_dials()
    {
        // Build loads the room and checks that the vault is shut, so having no dials at all must
        // not pass for having them all right.
        Build("bankowlvault", x: 4);
        place.Add("bankdialheart", x: 9, y: 2);
        Reload();
        place.Tap(The("bankdialheart"));
        // The dial is still turning, so nothing is open yet; the load right after it must count
        // the turn as done.
        Assert.False(CanReachDiamond);
        Reload();
        Assert.True(CanReachDiamond);
        Assert.Equal(60, View.GetBorderRight(), 0.01f);
    }

    [Fact]
    public void Both_buttons_open_the_safe_and_either_shuts_it_and_frees_both()
    {
        void Tap(int button) => place.Tap(The("bankhipposafe").model!.Find($"Front/Btns/Btn{button}")!);
        bool IsLit(int button) => The("bankhipposafe").model!.Find($"Front/Btns/Btn{button}/Selected")!.Active;

        Build("bankhipposafe", x: 5);
        Tap(1);
        // The first button must stay lit over the load while the safe stays shut.
        Reload();
        Assert.Equal((true, false, false), (IsLit(1), IsLit(2), CanReachDiamond));
        Tap(2);
        Tap(1);   // the door is moving
        // Loaded while the door moves: it comes back fully open, and the tap in between has put
        // out no light.
        Reload();
        Assert.Equal((true, true, true), (IsLit(1), IsLit(2), CanReachDiamond));
        Assert.Equal(1.225f, YOf("bankhipposafe", "Front/Door"), 0.001f);
        // One button is enough to shut it, and the lights of both go out.
        Tap(1);
        place.Run(seconds: 2.1f);
        Assert.Equal((false, false, false), (IsLit(1), IsLit(2), CanReachDiamond));
        Assert.Equal(-0.414f, YOf("bankhipposafe", "Front/Door"), 0.001f);
    }

    [Fact]
    public void The_case_follows_its_switches_turns_back_half_way_and_does_without_a_lost_one()
    {
        const string Case = "bankgiraffecase";
        Build(Case, x: 4, "bankleafswitch1", "bankleafswitch2", "bankleafswitch3");
        // Taps the three switches in turn; the last one starts the opening.
        foreach (var number in "123") place.Tap(The("bankleafswitch" + number));
        place.Run(seconds: 1f);
        Assert.True(CanReachDiamond && The(Case).audioPlayer != null);
        // The case is only half open here. Turning one switch back takes the diamond out of reach
        // at once, while the pole still stands near the middle.
        place.Tap(The("bankleafswitch2"));
        Assert.False(CanReachDiamond);
        Assert.Equal(0.5f, YOf(Case, "Pole"), 0.1f);
        place.Run(seconds: 1.2f);
        // The sound has to end when the case is shut again, not go on from the broken-off opening.
        Assert.Equal((0, null), (YOf(Case, "Front/Door"), The(Case).audioPlayer));

        // With a switch gone, the two that are left are enough.
        The("bankleafswitch3").RemoveSelf();
        place.Tap(The("bankleafswitch2"));
        Assert.True(CanReachDiamond);
        Reload();
        Assert.Equal((true, 1), (CanReachDiamond, YOf(Case, "Front/Door")));
    }

    [Fact]
    public void The_secret_door_wants_seventeen_taps_within_four_seconds_and_one_to_shut()
    {
        void Knock(int times)
        {
            for (var i = 0; i < times; i++) The("banksecretdoor").QuicklyTouch(null);
        }

        Build("banksecretdoor", x: 5);
        // The 10 taps and the 6 after three seconds make 16, one too few. At 4.1 seconds the time
        // is up and the count starts afresh: 16 more still don't open the door, although 6 + 16 =
        // 22 taps lie within the last four seconds.
        Knock(10);
        place.Run(seconds: 3f);
        Knock(6);
        place.Run(seconds: 1.1f);
        Knock(16);
        Assert.False(CanReachDiamond);
        Knock(3);   // the last two come while it slides
        // Loaded while the door slides, so its goal and not its position must have been saved.
        Reload();
        Assert.True(CanReachDiamond);
        Knock(1);
        Assert.False(CanReachDiamond);
    }

    [Theory]
    [InlineData("banksecretdoor")]
    [InlineData("henhousecrack")]
    public void Small_hands_open_the_secret_door_too(string id)
    {
        var door = place.Add<SecretDoorItem>(id, x: 5);
        for (var i = 0; i < 17; i++)
        {
            Assert.True(door.IsClose());
            place.Tap(door, seconds: TestStage.ChildsTap);
            // The 16 pauses between the 17 taps take 3.2 seconds, which leaves little of the four
            // for slow taps.
            place.Run(seconds: 0.2f);
        }
        Assert.False(door.IsClose());
    }

    [Fact]
    public void A_holder_without_a_door_keeps_things_out_of_reach_until_it_is_set_open()
    {
        // The crate is given the class of a vault, though it has no door to move, so only its
        // state can decide what is within reach.
        place.Scene.SetBehaviour<TreasureBContainerItem>("crate");
        Build("crate", x: 5);
        // Switching the crate's colliders on must not bring the diamond within reach while the
        // crate is shut.
        The("crate").SetAllCollidersEnabled(true);
        Assert.False(CanReachDiamond);
        ((TreasureBContainerItem)The("crate")).SetState(OpenableItem.State.Open);
        Assert.True(CanReachDiamond);
    }
}
