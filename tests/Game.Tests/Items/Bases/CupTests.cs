/*
 * Holds cups to mouths and spouts and checks level, colour, steam, sound and who pours. A cup
 * finds its partner through trigger slots, so the tests drag it to a point and let time run for
 * the contact to take effect. Spout, a stand-alone water source, keeps the cups that have signed
 * on, and its Pours tells whether the cup signed off again. The last tests call the colour mixing
 * directly, without a place.
 */
using Slot = Brambletown.Game.ItemComponentTrigger.Type;

namespace Brambletown.Game.Tests;

public sealed class CupTests : IDisposable
{
    static readonly Color red = new(1, 0, 0), green = new(0, 1, 0);

    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    [Theory]
    [InlineData("character7")]
    [InlineData("character23")]
    public void A_steaming_cup_is_drunk_empty_in_three_seconds(string who)
    {
        var (person, cup) = (place.Add<CharacterItem>(who, x: 8), place.Add<CupItem>("cupcocoa", x: 3));
        Assert.True(Steams(cup));
        HoldAt(cup, MouthOf(person));
        place.Run(seconds: 1);
        Assert.InRange(cup.fillAmount, 0.4f, 0.6f);
        // The level is kept twice, in the cup and as a shader parameter of the water; the picture
        // is right only if both agree.
        Assert.Equal(cup.fillAmount, GameUtil.GetMaterialPropertyBlock(Water(cup))!.GetFloat(ShaderConst.PARAM_FILL));
        Assert.Equal((30, true, "sound_drinking"), (MathF.Round(cup.GetRotation()), IsMouthOpen(person), Hums(cup)));
        place.Run(seconds: 3);
        Assert.Equal((0, CupItem.WaterType.Normal, false), (cup.fillAmount, cup.waterType, Steams(cup)));
        Assert.Equal((0, false, null), (cup.GetRotation(), IsMouthOpen(person), Hums(cup)));
    }

    [Fact]
    public void An_empty_cup_takes_colour_and_heat_from_a_spout_and_keeps_them_over_a_save()
    {
        var (cup, tap) = (place.Add<CupItem>("fishglass", x: 3), AddSpout(new(8, 4), red, isHot: true));
        cup.MinusFill(1);
        Assert.False(cup.model!.Find("Hide")!.Active);
        HoldAt(cup, new(8, 4));
        Assert.Equal((true, "sound_fruit_machine"), (tap.Pours, Hums(cup)));
        place.Run(seconds: 0.6f);
        // Letting go comes before the level is read, so that the level no longer changes and can
        // be compared exactly after the save.
        place.Release();
        place.Run(1);
        Assert.Equal((false, null), (tap.Pours, Hums(cup)));
        var (level, color) = (cup.fillAmount, Water(cup).Color);
        Assert.InRange(level, 0.5f, 0.7f);
        Assert.True(color is { R: > 0.85f, B: < 0.05f }, $"{color}");

        place.Enter(TestPlace.BareRoom);
        cup = (CupItem)place.Scene.GetItemById("fishglass")!;
        Assert.Equal((level, color, true), (cup.fillAmount, Water(cup).Color, Steams(cup)));
    }

    /// <summary>
    /// Null means that the spout says nothing about heat, so the cup keeps its steam; only an
    /// outright false cools it.
    /// </summary>
    [Theory]
    [InlineData(true, true)]
    [InlineData(false, false)]
    [InlineData(null, true)]
    public void A_spout_decides_whether_a_hot_cup_stays_hot(bool? isHot, bool steams)
    {
        var cup = place.Add<CupItem>("cupcocoa", x: 3);
        AddSpout(new(8, 4), red, isHot);
        HoldAt(cup, new(8, 4));
        Assert.Equal(steams, Steams(cup));
        // A cup that was full goes slightly past 1, but is held there instead of filling on.
        Assert.InRange(cup.fillAmount, 1.001f, 1.05f);
    }

    [Fact]
    public void Between_two_spouts_the_one_that_is_still_touched_pours_but_none_of_an_earlier_drag()
    {
        var cup = place.Add<CupItem>("cup", x: 3);
        // With outlets 0.6 wide around 8 and 8.8, the cup meets the first at 7.7 and reaches both
        // at 8.4, where the newcomer takes over. Back at 7.7 only the first is left and must pour
        // again.
        var (first, second) = (AddSpout(new(8, 4), red), AddSpout(new(8.8f, 4), green));
        HoldAt(cup, new(7.7f, 4));
        MoveTo(new(8.4f, 4));
        Assert.Equal((false, true), (first.Pours, second.Pours));
        MoveTo(new(7.7f, 4));
        Assert.Equal((true, false), (first.Pours, second.Pours));
        place.Release();
        place.Run(seconds: 2);

        HoldAt(cup, new(9.2f, 4));
        // Leaving the second spout must not fall back on the first, which was touched only in the
        // drag before.
        MoveTo(new(12, 4));
        Assert.Equal((CupItem.State.Static, false, false), (cup.state, first.Pours, second.Pours));
    }

    [Fact]
    public void Taken_from_a_mouth_to_the_spout_that_it_still_touches_it_fills_again()
    {
        var (person, cup) = (place.Add<CharacterItem>("character7", x: 8), place.Add<CupItem>("cup", x: 14));
        var mouth = MouthOf(person);
        // Two wide and centred one beside the mouth, the outlet reaches right up to it. The cup
        // therefore does not leave the outlet while it is drunk from, and no new contact announces
        // the spout on the way back.
        var tap = AddSpout(mouth + new Vector2(1, 0), red, width: 2);
        HoldAt(cup, mouth + new Vector2(1.5f, 0));
        MoveTo(mouth);
        Assert.Equal((CupItem.State.MinusFill, false), (cup.state, tap.Pours));
        MoveTo(mouth + new Vector2(1.5f, 0));
        place.Run(seconds: 1);
        Assert.Equal((true, true, false, 0), (cup.isFull(), tap.Pours, IsMouthOpen(person), cup.GetRotation()));

        cup.RemoveSelf();
        // A cup that vanishes while filling has to sign off, or the spout would pour for ever.
        Assert.False(tap.Pours);
    }

    [Fact]
    public void A_missing_steam_point_is_told_once()
    {
        var cup = place.Add<CupItem>("cup", x: 3);
        Water(cup).Node.Find("SmokeEfc")!.DestroyNow();
        AddSpout(new(8, 4), red, isHot: true);
        HoldAt(cup, new(8, 4));
        // The cup is under the hot spout for many frames, yet only one line may be logged.
        Assert.Single(place.Logged, line => line.Message.StartsWith("cup烟雾挂点不存在", StringComparison.Ordinal));
    }

    /// <summary>
    /// In the first row the share poured is 0.0167 / 0.5247, about 3.2 percent, which makes 8 of
    /// 255 red. In the second it is 0.1 percent, less than one step, yet red still reaches 7: a
    /// small pour has a least effect. With nothing held the new colour counts whole, even if
    /// nothing is poured, where a plain share would be 0 / 0.
    /// </summary>
    [Theory]
    [InlineData(0.508f, 1 / 60f, 8, 246)]
    [InlineData(1, 0.001f, 7, 247)]
    [InlineData(0, 1 / 60f, 255, 0)]
    [InlineData(0, 0, 255, 0)]
    public void Red_runs_into_blue(float held, float poured, byte r, byte b) =>
        Assert.Equal(Color.FromBytes(r, 0, b), CupItem.MixColor(new(0, 0, 1), red, held, poured));

    /// <summary>Rounding down left it dark and muddy.</summary>
    [Fact]
    public void A_full_cup_ends_in_the_very_colour_that_runs_in()
    {
        var (mixed, lemon) = (Color.FromBytes(255, 92, 138), Color.FromBytes(250, 217, 59));
        // Five seconds of pouring at 60 frames each. The match must be exact, so the mix may not
        // stall a few steps short of its goal.
        for (var frame = 0; frame < 300; frame++) mixed = CupItem.MixColor(mixed, lemon, 1, 1 / 60f);
        Assert.Equal(lemon, mixed);
    }

    void HoldAt(CupItem cup, Vector2 point) => place.Hold(cup, point.X, point.Y);

    void MoveTo(Vector2 point)
    {
        place.Move(point);
        place.Run(seconds: 0.7f);
    }

    static Vector2 MouthOf(CharacterItem person) =>
        person.Node.GetComponentsInTree<ItemComponentTrigger>().Single(slot => slot.type == Slot.Mouth).Node.Position.XY;

    static bool IsMouthOpen(CharacterItem person) => person.face!.mouthState == Face.MouthState.Open;

    static SpriteRenderer Water(CupItem cup) => cup.model!.Find("WaterFill")!.GetComponent<SpriteRenderer>()!;

    static bool Steams(CupItem cup) => cup.Node.GetComponentsInTree<ParticleEmitter>().Any(emitter => emitter.IsLooping);

    static string? Hums(BaseItem item) => item.audioPlayer?.source?.Clip?.Name;

    Spout AddSpout(Vector2 at, Color color, bool? isHot = null, float width = 0.6f)
    {
        // The behaviour has to be set before the item is added, since it decides which class
        // "block" becomes. The body stands away at 17, and only the outlet is put where the cup
        // will be held.
        place.Scene.SetBehaviour<Spout>("block");
        var spout = place.Add<Spout>("block", x: 17);
        (spout.color, spout.IsHot) = (color, isHot);
        var outlet = new Node("Outlet", spout.model) { Position = new(at.X, at.Y, 0) };
        outlet.AddComponent<BoxCollider>(box => box.Size = new(width, 1));
        ItemComponentTrigger.AddTo(outlet, spout, Slot.WaterOutlet);
        return spout;
    }

    sealed class Spout : BaseItem, IWaterSource
    {
        /// <summary>
        /// A set, so a cup that signs on twice still needs only one signing off.
        /// </summary>
        readonly HashSet<BaseItem> vessels = [];
        public Color color;

        public bool? IsHot { get; set; }

        public bool Pours => vessels.Count > 0;

        public override Color GetBodyColor() => color;

        public void AddTargetItem(BaseItem item) => vessels.Add(item);

        public void RemoveTargetItem(BaseItem item) => vessels.Remove(item);
    }
}
