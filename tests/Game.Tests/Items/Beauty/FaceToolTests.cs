/*
 * Checks the tools that are held to a face: make-up, the two wipers, mask jars and stickers, with
 * the razor and the tongs in a shared test. A typical test holds a tool at Away, moves it to the
 * person, lets time pass there and then moves it off or lets go. Results are read from the
 * person's face and from how often a sound was heard. MoveTo does the aiming, because what has to
 * meet the face is the tool's collider and not the point it is held by.
 */
namespace Brambletown.Game.Tests;

public sealed class FaceToolTests : IDisposable
{
    const string GrownUp = "character1", Child = "character24";

    /// <summary>
    /// A point clear of the person at x 9, where a stroke begins or ends without touching them.
    /// </summary>
    static readonly Vector2 Away = new(4, 9);

    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    /// <summary>
    /// The number is how often the tool works in one long stroke: 1 for those that work once, 4 for
    /// those that go on, 0 where the tool isn't meant for a grown-up or a child.
    /// </summary>
    [Theory]
    [InlineData("dressingroomseal", Child, 1)]
    [InlineData("dressingroomlipstickcherry", GrownUp, 1)]
    [InlineData("dressingroomowl", GrownUp, 1)]
    [InlineData("dressingroomowl", Child, 0)]
    [InlineData("dressingroompufffrog", Child, 4)]
    [InlineData("dressingroomcat", GrownUp, 4)]
    [InlineData("dressingroomcat", Child, 0)]
    public void Make_up_takes_a_moment_and_only_some_of_it_goes_on(string id, string who, int times)
    {
        var (tool, person) = (place.Add<BeautyToolItem>(id, x: 3), place.Add<CharacterItem>(who, x: 9));
        place.Hold(tool, Away.X, Away.Y);
        MoveTo(tool, person);
        place.Run(seconds: 0.9f);
        // Leaving the face starts the wait anew: two strokes of 0.9 seconds don't add up to a use.
        place.Move(Away);
        place.Run(seconds: 0.3f);
        MoveTo(tool, person);
        place.Run(seconds: 0.9f);
        Assert.Equal(0, place.TimesHeard("sound_blink"));
        // Together with the 0.9 seconds before it, this makes five unbroken seconds at the face.
        place.Run(seconds: 4.1f);
        Assert.Equal(times, place.TimesHeard("sound_blink"));
    }

    /// <summary>
    /// The parameters read part|kind|value, where kind 1 sets a style by its number and kind 2 a
    /// colour as red, green, blue. Skin has no styles and a tattoo no colour, so those rows change
    /// nothing, nor does an empty value. A row with too few fields is logged and skipped. An
    /// unknown part counts as the brow and a colour that can't be read as black.
    /// </summary>
    [Theory]
    [InlineData("1|1|7", "brow 7")]
    [InlineData("2|1|7", "eye 7")]
    [InlineData("3|1|7", "nose 7")]
    [InlineData("4|1|7", "mouth 7")]
    [InlineData("5|1|7", "feature 7")]
    [InlineData("7|1|7", "tattoo 7")]
    [InlineData("1|2|0,255,0", "brow green")]
    [InlineData("2|2|0,255,0", "eye green")]
    [InlineData("3|2|0,255,0", "nose green")]
    [InlineData("4|2|0,255,0", "mouth green")]
    [InlineData("5|2|0,255,0", "feature green")]
    [InlineData("6|2|0,255,0", "skin green")]
    [InlineData("6|1|7", "")]
    [InlineData("7|2|0,255,0", "")]
    [InlineData("1|1|", "")]
    [InlineData("1|7", "", "配置错误")]
    [InlineData("9|2|grass", "brow black", "should be a whole number")]
    public void A_row_names_the_part_and_what_becomes_of_it(string parameters, string changed, string? logged = null)
    {
        SceneModel.Instance.GetItemData("dressingroomcat")!.scriptParams = parameters;
        var (tool, person) = (place.Add<BeautyToolItem>("dressingroomcat", x: 3), place.Add<CharacterItem>(GrownUp, x: 9));
        var before = Describe(person);
        place.Hold(tool, Away.X, Away.Y);
        MoveTo(tool, person);
        place.Run(seconds: 1.5f);
        // Only what differs from before is left: if "brow 1" became "brow 7", the result is "brow
        // 7". Each entry carries the name of its part, so equal values of two parts can't cancel
        // each other out.
        Assert.Equal(changed, string.Join(", ", Describe(person).Except(before)));
        if (logged != null) Assert.Contains(place.Logged, line => line.Message.Contains(logged, StringComparison.Ordinal));

        static string[] Describe(CharacterItem person) =>
        [
            $"brow {person.GetBrowId()}", $"eye {person.GetEyeId()}", $"nose {person.GetNoseId()}", $"mouth {person.GetMouthId()}",
            $"feature {person.GetFeatureId()}", $"tattoo {person.GetTattooId()}", "brow " + Name(person.GetBrowColor()),
            "eye " + Name(person.GetEyeColor()), "nose " + Name(person.GetNoseColor()), "mouth " + Name(person.GetMouthColor()),
            "feature " + Name(person.GetFeatureColor()), "skin " + Name(person.GetBodyColor()),
        ];

        // Only the colours that the rows expect get a name. All others read the same, so the test
        // needn't know what colours the person started with.
        static string Name(Color color) => color.ToBytes() switch { (0, 255, 0, 255) => "green", (0, 0, 0, 255) => "black", _ => "as ever" };
    }

    [Fact]
    public void The_sheep_wipes_all_but_the_tattoo_which_is_the_raccoon_s()
    {
        var person = place.Add<CharacterItem>(Child, x: 9);
        var (sheep, raccoon) = (place.Add("dressingroomsheep", x: 2), place.Add("dressingroomraccoon", x: 3));
        // Noted before the person is recoloured, because these are what the sheep has to bring
        // back.
        var (skin, nose) = (person.GetBodyColor(), person.GetNoseColor());
        person.SetBodyColor(new(0, 1, 0));
        person.SetNoseColor(new(1, 0, 0));
        person.SetTattoo(3);

        Use(raccoon, seconds: 5);
        // Five seconds at the face and still one sound, so the raccoon works once per stroke. The
        // green skin is left alone.
        Assert.Equal((0, new Color(0, 1, 0), 1), (person.GetTattooId(), person.GetBodyColor(), place.TimesHeard("sound_blink")));
        // Put on again so that there is a tattoo for the sheep to spare.
        person.SetTattoo(3);
        Use(sheep, seconds: 2.5f);
        // The sheep restores the colours that the person came with. The 2 counts the raccoon's
        // sound as well.
        Assert.Equal((3, skin, nose, 2), (person.GetTattooId(), person.GetBodyColor(), person.GetNoseColor(), place.TimesHeard("sound_blink")));

        void Use(BaseItem tool, float seconds)
        {
            place.Hold(tool, Away.X, Away.Y);
            MoveTo(tool, person);
            place.Run(seconds);
            // The tool leaves the face before it is let go, because letting go at a face can set a
            // tool to work as well.
            place.Move(Away);
            place.Release();
        }
    }

    [Theory]
    [InlineData(GrownUp)]
    [InlineData(Child)]
    public void Let_go_at_a_face_a_tool_falls_at_their_feet_and_not_on_the_table_behind_them(string who)
    {
        // The table stands at the same x as the person, so a tool that falls there could land on
        // it.
        place.Add("tablelong", x: 9);
        var (brush, person) = (place.Add("dressingroomowl", x: 3), place.Add<CharacterItem>(who, x: 9));
        place.Hold(brush, Away.X, Away.Y);
        MoveTo(brush, person);
        place.Run(seconds: 0.2f);
        place.Release();
        place.Run(seconds: 2);
        // Comparing the id and not the item makes a failure name whatever caught the brush.
        Assert.Null(brush.parentItem?.itemData.id);
        // The smaller depth puts the brush in front of the person, where it can be seen and picked
        // up.
        Assert.True(brush.Node.Depth < person.Node.Depth);
    }

    [Fact]
    public void Of_tools_that_are_used_one_after_the_other_none_hides_another_at_their_feet()
    {
        var person = place.Add<CharacterItem>(GrownUp, x: 9);
        var face = ItemTouchPoint.SlotOf(person, ItemComponentTrigger.Type.Face)!.Bounds.Center;
        var tools = new List<BaseItem>();
        place.Add("tablelong", x: 4);
        foreach (var id in new[] { "dressingroomlipstickcherry", "dressingroomlipstickblueberry", "dressingroomwalrus", "dressingroompufffrog" })
        {
            var tool = place.Add(id, x: 4, y: 6);
            // Each tool starts from the table, so it arrives at the face from a place where it had
            // been put down.
            tool.DropDown(new(4, 6));
            place.Run(seconds: 1f);
            place.Hold(tool, Away.X, Away.Y);
            // Shifts the finger by the gap between the face and the tool's collider, so the
            // collider ends up on the face wherever the tool is held.
            place.Move(Away + face - tool.coll!.Bounds.Center);
            place.Run(seconds: 0.7f);
            place.Release();
            place.Run(seconds: 2f);
            tools.Add(tool);
        }
        // Collects the ids of tools that are too well hidden, so that a failure names them.
        Assert.Empty(tools.Where(static tool => Sight.ReachOf(tool) < 0.2f).Select(static tool => tool.itemData.id));
    }

    [Fact]
    public void A_jar_is_empty_until_the_mask_that_it_has_made_is_gone()
    {
        var (jar, person) = (place.Add<MaskCreatorItem>("dressingroomcucumber", x: 3), place.Add<CharacterItem>(Child, x: 9));
        Assert.Equal((true, false), Looks());
        place.Hold(jar, Away.X, Away.Y);
        MoveTo(jar, person);
        place.Run(seconds: 6);
        // Single also proves that six seconds at the face made one mask and no more.
        Assert.Equal(BaseItem.AttachType.PutFace, Assert.Single(person.childItems).attachType);
        Assert.Equal((false, true), Looks());
        place.Move(Away);
        place.Release();
        place.Run(seconds: 2);

        // The jar has to find its mask again after a reload, or it would look full while the mask
        // is still worn.
        jar = place.Reload(jar);
        person = (CharacterItem)place.Scene.GetItemById(Child)!;
        Assert.Equal((false, true), Looks());
        person.childItems[0].RemoveSelf();
        // No time passes in between: the jar fills as soon as the mask is removed.
        Assert.Equal((true, false), Looks());

        (bool Full, bool Empty) Looks() => (jar.model!.GetComponent<SpriteRenderer>()!.Enabled, jar.model.Find("Null")!.Active);
    }

    [Theory]
    [InlineData("dressingroomowl", "sound_blink")]
    [InlineData("dressingroomcat", "sound_blink")]
    [InlineData("dressingroomsheep", "sound_blink")]
    [InlineData("dressingroommud", "sound_explode")]
    [InlineData("hairdresserrazor", "sound_blink")]
    [InlineData("hairdressertongs", "sound_explode")]
    public void A_tool_works_once_whether_it_is_let_go_at_a_face_at_once_or_after_more_strokes(string id, string sound)
    {
        // The first case lets go before the tool has worked, so letting go must do it. In the
        // other two it has worked by then, and neither letting go nor two more short strokes may
        // do it again.
        foreach (var (seconds, strokes) in new[] { (0.3f, 0), (2.2f, 0), (2.2f, 2) })
        {
            var (tool, person) = (place.Add<HeadToolItem>(id, x: 3), place.Add<CharacterItem>(GrownUp, x: 9));
            place.Hold(tool, Away.X, Away.Y);
            // Sounds are counted over the whole test, so each pass compares with the count at its
            // own start.
            var before = place.TimesHeard(sound);
            MoveTo(tool, person);
            place.Run(seconds);
            for (var i = 0; i < strokes; i++)
            {
                place.Move(Away);
                place.Run(0.3f);
                MoveTo(tool, person);
                place.Run(0.3f);
            }
            place.Release();
            place.Run(seconds: 2);
            Assert.Equal(1, place.TimesHeard(sound) - before);
            // Both are removed so that the next pass meets a new person and a tool that hasn't
            // been used.
            person.RemoveSelf();
            tool.RemoveSelf();
        }
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void A_sticker_sticks_where_it_is_let_go_on_a_face(float beside, bool sticks)
    {
        var (sticker, person) = (place.Add("dressingroomstickerdino", x: 3), place.Add<CharacterItem>(GrownUp, x: 9));
        var face = person.face!.transform.Position.XY;
        place.Drop(sticker, face.X + beside, face.Y);
        // Either of two tattoos will do. The sticker itself is gone once it sticks, and stays an
        // item if it missed.
        Assert.Equal((sticks, sticks), (person.GetTattooId() is 4 or 18, sticker.isDestroy));
    }

    void MoveTo(BaseItem tool, CharacterItem person)
    {
        // Tools for the mouth have to be aimed at the mouth's own slot and all others at the face.
        var part = tool is BeautyToolItem { partType: BeautyToolItem.PartType.Mouth } ? "Mouth" : "Face";
        var slot = person.Node.GetComponentsInTree<ItemComponentTrigger>().First(slot => slot.type.ToString() == part);
        // How far the collider's middle lies from the tool's position. Taking it off the target
        // brings the collider onto the slot: with the middle 0.5 higher and the slot at y 5, the
        // tool moves to 4.5.
        var middle = tool.model!.GetComponentsInTree<BoxCollider>().First().Bounds.Center - tool.GetPosition().XY;
        place.Move(slot.Node.GetComponent<Collider>()!.Bounds.Center - middle);
    }
}
