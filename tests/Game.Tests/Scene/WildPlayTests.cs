using System.Runtime.CompilerServices;

namespace Brambletown.Game.Tests;

/// <summary>Small hands don't read manuals.</summary>
public sealed class WildPlayTests
{
    /// <summary>Of every kind one: what can be worn, held, eaten, sat on, lain in, hung on and thrown into.</summary>
    static readonly string[] toys =
    [
        "ida", "tom", "pip", "eatnut", "badnut", "holdnut", "staynut", "twohandnut", "hatnut", "helmet", "kneepad", "necklace",
        "facemask", "barebed", "centrebed", "barechair", "barecotleft", "traybench", "barebin", "barepool", "barepuddle",
        "barecupboard", "barehook", "block", "plank", "yellowblock", "blueblock", "hatblock", "leadblock", "shyblock",
    ];

    [Theory]
    [MemberData(nameof(ContentSources.Places), MemberType = typeof(ContentSources))]
    [InlineData(TestPlace.BareRoom)]
    [InlineData(TestPlace.BareHouse)]
    public void A_minute_of_it_breaks_nothing(int mapId)
    {
        using var place = new TestPlace(mapId);
        // Nobody would hear a lift that asks for another place, so for this minute there is none to leave for.
        var places = SceneModel.Instance.mapConfig;
        var barred = places.ToArray();
        places.Clear();
        var chance = new Random(mapId);
        var first = place.Scene.GetAllItem().ConvertAll(static item => item.archiveData.index).ToHashSet();
        if (mapId == TestPlace.BareRoom)
            foreach (var id in toys) place.Add(id, x: chance.Next(1, 17));
        if (place.Scene.houseDIYBox != null) place.Tap(place.Find("BtnOpen"));
        var hands = new WildHands(place, chance);
        hands.Play(steps: 600);
        hands.LetGo();
        place.Scene.ExitDIYModel(isForce: true);
        // Who has just set off over the big jump needs most of it.
        place.Run(seconds: 16f);
        foreach (var (id, row) in barred) places[id] = row;

        foreach (var item in place.Scene.GetAllItem())
        {
            Assert.True(item is { isDrag: false } && (!item.Node.IsShown || item.IsStatic() || item.parentItem is BouncingMatItem), item.itemData.id);
            if (item is CharacterItem person) AssertIsAtEase(person);
            if (item.InStorageBox() || !item.Node.IsShown) continue;
            Assert.Equal(item.itemData.scale, MathF.Abs(item.GetLocalScale().Y), 2);
            if (!item.IsInParade()) Assert.InRange(item.GetPosition().X, -1, place.Scene.GetMapBorder() + 1);
            // Of two boards one has been pulled up, out of sight.
            Assert.InRange(item.GetPosition().Y, -2, item is PaintBoardBItem ? 13 : 11);
        }
        var left = place.Scene.GetAllItem().ToDictionary(item => item.archiveData.index, Describe);
        var shutOff = place.Scene.GetAllItem().FindAll(Scene.IsShutOff).Select(item => item.archiveData.index).ToHashSet();
        place.Enter(TestPlace.BareRoom);
        place.Enter(mapId);
        // Arms swing into their holds.
        place.Run(seconds: 2);
        // What was eaten or thrown away is back now, a tube of prizes is full again, and so is a vehicle.
        var kept = place.Scene.GetAllItem().FindAll(item =>
            left.ContainsKey(item.archiveData.index) || !first.Contains(item.archiveData.index) && item.parentItem is not (GameMachine8Item or TransferItem)
            && place.Scene.GetItem(item.archiveData.createParentIndex) is not (ItemCreatorCItem or ItemResetItem));
        Assert.Equal(left.Keys.Order(), kept.Select(item => item.archiveData.index).Order());
        foreach (var item in kept)
        {
            var (was, now) = (left[item.archiveData.index], Describe(item));
            // Whoever was still on an escalator has got off.
            if (now.Parent == null && place.Scene.GetItem(was.Parent ?? "") is EscalatorItem) continue;
            Assert.Equal((was.Parent, was.How), (now.Parent, now.How));
            // What is worn or packed is hidden, and gets its position when it comes out. People in the drawer close up.
            if (now.How is BaseItem.AttachType.Wear or BaseItem.AttachType.Pack || item.InStorageBox()) continue;
            // A lift has come down over it: it comes out at the next visit.
            if (shutOff.Contains(item.archiveData.index)) continue;
            Assert.True(item.StrayedFrom(was.Where).Length() < 0.02f, $"{item.itemData.id} on {item.parentItem?.itemData.id}: {was} {now}");
        }
        Assert.DoesNotContain(place.Logged, line => line.Level >= LogLevel.Warning);
    }

    [Fact]
    public void Nothing_of_a_place_stays_in_memory_when_it_is_left()
    {
        using var place = new TestPlace(1);
        var things = PlayAndForget();
        place.Enter(TestPlace.BareRoom);
        place.Run(frames: 2);
        GC.Collect();
        Assert.DoesNotContain(things, static thing => thing.IsAlive);

        // By itself, as its variables would hold them.
        [MethodImpl(MethodImplOptions.NoInlining)]
        WeakReference[] PlayAndForget()
        {
            var standing = place.Scene.GetAllItem().FindAll(static item => item.parentItem == null && !item.CanDrag());
            Assert.NotEmpty(standing);
            var hands = new WildHands(place, new(1));
            hands.Play(steps: 200);
            hands.LetGo();
            return [.. standing.Select(static item => new WeakReference(item.Node))];
        }
    }

    /// <summary>Nobody waits for something that isn't there any more.</summary>
    static void AssertIsAtEase(CharacterItem person)
    {
        Assert.NotEqual(Face.MouthState.Open, person.face!.mouthState);
        Assert.NotEqual(Leg.State.ReadyToSit, person.leftLeg?.state);
        Assert.All([person.leftHand, person.rightHand], static hand => Assert.Null(hand?.targetItem));
    }

    /// <summary>The pieces of a sushi belt hand their plates on, and count as one parent.</summary>
    static (string? Parent, BaseItem.AttachType How, Vector2 Where) Describe(BaseItem item) =>
        (item.parentItem is SushiOrbitItem ? nameof(SushiOrbitItem) : item.parentItem?.archiveData.index, item.attachType, item.Where());
}
