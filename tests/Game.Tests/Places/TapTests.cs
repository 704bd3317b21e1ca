using System.Numerics;
using Xunit.Abstractions;

namespace Brambletown.Game.Tests;

/// <summary>Every thing of a place is tapped, to count those that show something. A sound alone doesn't count.</summary>
public class TapTests(ITestOutputHelper output)
{
    /// <summary>In seconds: longer than the pauses of what stirs by itself, and as long as a child waits for an answer.</summary>
    const float Idle = 25, Patience = 0.6f;

    readonly Batch batch = new();

    /// <summary>What changes without a tap proves nothing by changing after one. So the count errs on the low side.</summary>
    readonly HashSet<Sight> restless = [];

    [Theory]
    [MemberData(nameof(ContentSources.Places), MemberType = typeof(ContentSources))]
    public void At_least_three_in_four_things_show_something_when_tapped(int mapId)
    {
        using var place = new TestPlace(mapId);
        var things = place.Scene.GetAllItem().FindAll(IsThing);
        place.Run(2f);
        NoteRestless(place, things, Idle);

        // Near ones first, before a door swings over them.
        var still = things.OrderBy(thing => thing.Node.Depth).ToList().FindAll(thing => !Answers(place, thing));

        var count = $"{things.Count - still.Count} of {things.Count} show something. These don't: {string.Join(' ', still.Select(thing => thing.itemData.id).Order())}";
        output.WriteLine(count);
        // A house that nobody has furnished may have two things.
        Assert.True(still.Count <= Math.Max(1, things.Count / 4), count);
    }

    [Theory]
    [MemberData(nameof(ContentSources.Places), MemberType = typeof(ContentSources))]
    public void Everybody_who_is_there_has_a_voice_unlike_their_neighbours(int mapId)
    {
        using var place = new TestPlace(mapId);
        var people = place.Scene.GetAllItem().OfType<CharacterItem>().Where(person => !person.InStorageBox()).ToList();
        foreach (var person in people)
        {
            var voice = Assert.Single(person.itemData.quicklyClickSound ?? []);
            CameraManager.Instance.SetPositionX(person.GetPosition().X);
            place.Run(1);
            var before = place.TimesHeard(voice);
            // Somebody is locked in a vault.
            if (ItemTouchPoint.Of(person) is { } point) place.Tap(point);
            else person.QuicklyTouch(null);
            Assert.True(place.TimesHeard(voice) == before + 1, person.itemData.id);
        }
        var alike = people.GroupBy(person => person.itemData.quicklyClickSound![0]).Where(same => same.Count() > 1);
        Assert.Empty(alike.Select(same => string.Join(' ', same.Select(person => person.itemData.id))));
    }

    /// <summary>Of all things in sight it is often the largest.</summary>
    [Fact]
    public void Every_water_answers_a_tap()
    {
        using var place = new TestPlace();
        var waters = ContentSources.Offered.Distinct().Select(SceneModel.Instance.GetItemData).OfType<ItemData>()
            .Where(row => row.scriptType == ItemScriptTypeConst.WATER);
        Assert.Empty(waters.Where(water => water.quicklyClickSound == null).Select(water => water.id));
    }

    [Theory]
    [InlineData("arcadedrums", "BG2/BoomL", "sound_knock", 0)]
    [InlineData("robotworkshopwasher", "Btn2", "sound_bubbles", 0)]
    [InlineData("buildingsitecrane", "Btn", "sound_gull", 0)]
    [InlineData("buildingsitecrane", "Rocker", "sound_gull", 1)]
    public void A_button_that_clicks_under_the_finger_is_not_answered_once_more_when_that_lifts(string id, string button, string answer, int times)
    {
        using var place = new TestPlace();
        var machine = place.Add(id, x: 9);
        place.Run(frames: 2);
        place.Tap(machine.model!.Find(button)!, seconds: TestStage.ChildsTap);
        Assert.Equal(times, place.TimesHeard(answer));
    }

    /// <summary>Small hands forget to lift the finger. A thumb that rests means nothing, though.</summary>
    [Theory]
    [InlineData("noodlehousecatslurp", "sound_noodlehouse_slurp", 0.45f, 1)]
    [InlineData("noodlehousecatslurp", "sound_noodlehouse_slurp", 1.5f, 1)]
    [InlineData("noodlehousecatslurp", "sound_noodlehouse_slurp", 3f, 0)]
    [InlineData("vetfrog", "sound_frog", 1.5f, 1)]
    public void A_long_press_that_lifts_nothing_is_a_tap(string id, string answer, float seconds, int times)
    {
        using var place = new TestPlace();
        var thing = place.Add(id, x: 9);
        place.Run(frames: 2);
        place.Tap(thing.model!, seconds: seconds);
        Assert.Equal(times, place.TimesHeard(answer));
    }

    /// <summary>A lamp that another finger has just put on would go out again, and something would go off out of sight.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_finger_that_rests_means_nothing_while_another_one_plays(bool moves)
    {
        using var place = new TestPlace();
        var cat = place.Add("noodlehousecatslurp", x: 9);
        place.Run(frames: 2);
        place.Press(cat.model!, finger: 1);
        if (moves) place.Drag(Spot.Screen(900, 650), Spot.Screen(500, 650));
        else place.Tap(cat.model!);
        place.Run(0.6f);
        place.Release(1);
        place.Run(frames: 2);
        Assert.Equal(moves ? 0 : 1, place.TimesHeard("sound_noodlehouse_slurp"));
    }

    /// <summary>What came out first mustn't stand where the finger comes down again.</summary>
    [Theory]
    [InlineData(4, "wafers")]
    [InlineData(10, "fruitshopcratecherries")]
    [InlineData(10, "fruitshopcratepears")]
    [InlineData(15, "librarypaperrollcoral")]
    [InlineData(39, "igloohole")]
    public void Each_tap_at_the_same_spot_of_a_supply_brings_one_more(int mapId, string id)
    {
        using var place = new TestPlace(mapId);
        var supply = place.Scene.GetItemById(id)!;
        CameraManager.Instance.SetPositionX(supply.GetPosition().X);
        place.Run(1);
        var spot = supply.coll!.Bounds.Center;
        for (var count = 1; count <= 3; count++)
        {
            place.Tap(spot, seconds: TestStage.ChildsTap);
            place.Run(1f);
            Assert.Equal(count, supply.archiveData.createIndexs.Count);
        }
    }

    /// <summary>Those in the drawer answer too, and so does everybody who is taken out of it.</summary>
    [Fact]
    public void Everybody_in_the_drawers_is_heard()
    {
        using var place = new TestPlace(1);
        var people = place.Scene.GetAllItem().OfType<CharacterItem>().Where(person => person.InStorageBox()).ToList();
        Assert.NotEmpty(people);
        var mute = people.FindAll(person =>
        {
            var voice = person.itemData.quicklyClickSound?[0] ?? "";
            var before = place.TimesHeard(voice);
            person.QuicklyTouch(null);
            // A sound isn't started twice in a moment.
            place.Run(0.1f);
            return place.TimesHeard(voice) == before;
        });
        Assert.Empty(mute.Select(person => person.itemData.id));
    }

    [Theory]
    [InlineData("jackbox", true)]
    [InlineData("cauldron", true)]
    [InlineData("speck", true)]
    [InlineData("fountainfrog", false)]
    public void The_count_takes_buttons_and_what_gives_under_a_finger_but_not_what_moves_anyway(string id, bool answers)
    {
        using var place = new TestPlace();
        var thing = place.Add(id, x: 5, y: 5);
        NoteRestless(place, [thing], Idle);
        Assert.Equal(answers, Answers(place, thing));
    }

    /// <summary>Not people and what they wear, nor a wall to be papered, nor a shelf or a hook that is only painted on the backdrop.</summary>
    static bool IsThing(BaseItem item) =>
        !item.IsCharacter() && item is not WallpaperItem && item.parentItem?.IsCharacter() != true && !item.InStorageBox() && ItemTouchPoint.PartsOf<Renderer>(item).Any(part => part.Bounds.Size != Vector2.Zero);

    bool Answers(TestPlace place, BaseItem thing)
    {
        if (thing.isDestroy) return false;
        CameraManager.Instance.SetPositionX(thing.GetPosition().X);
        place.Scene.canTouch = true;
        // An earlier tap may have set it going.
        NoteRestless(place, [thing], seconds: 0.2f);
        var points = ItemTouchPoint.ButtonsOf(thing).Select(button => (Vector2?)button.Bounds.Center).Prepend(ItemTouchPoint.Of(thing)).ToList();
        return points.Exists(point => ShowsTap(place, thing, point));
    }

    /// <param name="place">Where it is.</param>
    /// <param name="thing">What is tapped.</param>
    /// <param name="point">Null for what is shut in or hidden behind something: that is tapped without a finger.</param>
    bool ShowsTap(TestPlace place, BaseItem thing, Vector2? point)
    {
        var before = LooksOf(thing);
        var items = place.Scene.GetAllItem().ToHashSet();
        if (point is { } at) place.Press(at);
        else thing.QuicklyTouch(null);
        place.Run(2);
        var showsPress = HasChanged();
        place.Release();
        for (var time = 0f; time < Patience; time += 2 * TestStage.Frame)
        {
            place.Run(2);
            if (showsPress || HasChanged()) return true;
        }
        return false;

        bool HasChanged() => thing.isDestroy || !items.IsSupersetOf(place.Scene.GetAllItem()) || Changed(before, LooksOf(thing)).Any(part => !restless.Contains(part));
    }

    void NoteRestless(TestPlace place, List<BaseItem> things, float seconds)
    {
        const int looks = 25;
        var before = things.ConvertAll(LooksOf);
        for (var i = 0; i < looks && i * TestStage.Frame < seconds; i++)
        {
            place.Run(seconds / looks);
            foreach (var (thing, was) in things.Zip(before)) restless.UnionWith(Changed(was, LooksOf(thing)));
        }
    }

    static IEnumerable<Sight> Changed(Dictionary<Sight, int> before, Dictionary<Sight, int> now) =>
        before.Except(now).Concat(now.Except(before)).Select(look => look.Key);

    /// <summary>For each part that is seen, hashes of what it draws.</summary>
    Dictionary<Sight, int> LooksOf(BaseItem thing)
    {
        var looks = new Dictionary<Sight, int>();
        if (thing.isDestroy) return looks;
        foreach (var part in ItemTouchPoint.PartsOf<Renderer>(thing))
        {
            batch.Clear();
            part.Draw(batch);
            if (batch.Vertices.IsEmpty || !Matrix3x2.Invert(part.Node.ToWorld, out var toOwn)) continue;
            looks[new(part, InWorld: true)] = HashOfBatch(Matrix3x2.Identity);
            looks[new(part, InWorld: false)] = HashOfBatch(toOwn);
        }
        return looks;
    }

    int HashOfBatch(Matrix3x2 through)
    {
        // About a pixel. Drawings have round numbers, which must not lie on the edge between two steps.
        const float stepsInAUnit = 97.3f;
        var hash = new HashCode();
        foreach (var corner in batch.Vertices)
            hash.Add((Vector2.Round(Vector2.Transform(corner.Place, through) * stepsInAUnit), corner.Across, corner.Down, corner.Color, corner.Tint, corner.Level));
        return hash.ToHashCode();
    }

    /// <summary>A part is watched in the world and by itself: a duck that bobs all the time may still change its shape.</summary>
    readonly record struct Sight(Renderer Part, bool InWorld);
}
