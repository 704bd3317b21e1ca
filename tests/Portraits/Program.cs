/*
 * Draws people, or things tried on by people, from the names on the command line. Main turns a
 * wrong name into a message and exit code 1; Draw sets up a hidden screen and a place, then hands
 * over to Fitting or to DrawPeople, which joins several screen pictures into people.png. Both
 * build their people with Add, which changes the person's row for a moment and then dresses the
 * finished figure through PutOn and Give. Picture and Save are shared with Fitting too.
 */
using System.Globalization;
using System.Reflection;
using Brambletown.Game;
using Brambletown.TestKit;
using SkiaSharp;

namespace Brambletown.Portraits;

/// <summary>
/// People as the game shows them, side by side: <c>./draw --people character7,hairId=12,headitem78,mood=4 --scale 2</c>.
/// Without names everybody comes. Things may stand among them. For <c>--held</c> and <c>--seats</c> see <see cref="Fitting"/>.
/// </summary>
static class Program
{
    /// <summary>
    /// Three rows of 3.4 make 10.2, which just fits the 10.24 that the screen shows.
    /// </summary>
    const int RowsPerPicture = 3;
    const float Width = 18.2f, Height = 3.4f;

    static int Main(string[] args)
    {
        try
        {
            Draw(args);
            return 0;
        }
        catch (ArgumentException wrong)
        {
            Console.Error.WriteLine(wrong.Message);
            return 1;
        }
    }

    static void Draw(string[] args)
    {
        var at = Array.IndexOf(args, "--scale");
        var scale = at < 0 ? 1 : float.Parse(args[at + 1], CultureInfo.InvariantCulture);
        // The value after --scale is no name. Without --scale, at is -1 and at + 1 would be 0, so
        // the check for at < 0 keeps the first name from being dropped.
        var wanted = args.Where((arg, i) => !arg.StartsWith("--") && (at < 0 || i != at + 1)).ToList();

        var (width, height) = ((int)(1820 * scale), (int)(1024 * scale));
        // The screen has to exist before the drawing opens, which gets its functions from it.
        // Being declared first, it is also disposed after the place.
        using var screen = new HiddenScreen(width, height);
        using var place = new TestPlace();
        place.Host.Drawing.Open(HiddenScreen.GetProcAddress, isGles: false);
        place.Host.Drawing.Resize(width, height);
        if (wanted.Count == 0) wanted = Everybody();
        // The frames run here until the parts are loaded, before anybody is added.
        var parts = BundleManager.Instance.LoadCharacterResources();
        while (!parts.IsDone) place.Run(frames: 1);
        // As a lamp, since the light is added up anew whenever another one comes or goes.
        place.Scene.OpenLamp("daylight", 1);
        foreach (var panel in place.Host.Roots.Where(node => node.Name is "StorageBox" or "ExpressionBox")) panel.Active = false;

        // Among things to try on, people stand for those who try them.
        var triers = wanted.FindAll(who => SceneModel.Instance.GetItemData(who.Split(',')[0])?.scriptType == ItemScriptTypeConst.CHARACTER);
        var fitting = new Fitting(place, scale, triers.Count > 0 ? triers : ["character7", "character23"]);
        // Except also drops repetitions, so a thing named twice is drawn once.
        if (args.Contains("--held")) fitting.DrawHeld(wanted.Except(triers));
        else if (args.Contains("--seats")) fitting.DrawSeats(wanted.Except(triers));
        else DrawPeople(place, wanted, scale);
    }

    static void DrawPeople(TestPlace place, List<string> wanted, float scale)
    {
        // Who holds something needs room for it, and some hair sticks out.
        var perRow = wanted.Any(who => who.Split(',').Skip(1).Any(word => IsHeld(SceneModel.Instance.GetItemData(word)))) ? 4 : 8;
        var room = Width / perRow;
        // Rounded up: nine people at eight per row need two rows.
        var rows = (wanted.Count + perRow - 1) / perRow;
        using var sheet = SKSurface.Create(new SKImageInfo((int)(Math.Min(wanted.Count, perRow) * room * 100 * scale), (int)(rows * Height * 100 * scale)));
        foreach (var (group, number) in wanted.Chunk(perRow * RowsPerPicture).Select((group, i) => (group, i)))
        {
            // Feet stand 0.12 above the lower edge of their row: at 6.96, 3.56 and 0.16. The list
            // is made at once, as a lazy one would add everybody again when it is read for the
            // removal.
            var people = group.Select((who, i) => Add(place, who.Split(','), (i % perRow + 0.5f) * room, 10.36f - (i / perRow + 1) * Height)).ToList();
            place.Run(seconds: 1);
            using var picture = Picture(place.Host.Drawing.TakePicture()!);
            // Each picture begins 1020 pixels below the last at scale 1, though it is 1024 high,
            // so the next one covers its lowest four. What is wider than the sheet is cut off.
            sheet.Canvas.DrawImage(picture, 0, number * RowsPerPicture * Height * 100 * scale, SKSamplingOptions.Default);
            foreach (var person in people) place.Scene.RemoveItem(person, removeRelationship: true);
            place.Run(frames: 1);
        }
        Save(sheet, "people.png");
    }

    /// <summary>
    /// Overwrites what is there, but the folder has to exist.
    /// </summary>
    public static void Save(SKSurface sheet, string path)
    {
        using var all = sheet.Snapshot();
        using var png = all.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(path, png.ToArray());
    }

    /// <summary>As their drawers hold them, with what they wear on their heads; then the babies.</summary>
    static List<string> Everybody()
    {
        var table = (BytesAsset)Bundle.Open("prefabs/config/gameconfig").Result!.Load("storagebox.bytes").Result!;
        var model = SceneModel.Instance;
        // Has to come before the list below, which reads the drawers that this fills.
        model.ParseStorageBoxConfig(new(Tables.SwitchMark([.. table.Bytes])));
        // Each entry has the form of a name from the command line, such as character7,headitem78,
        // so Add treats both alike.
        return
        [
            .. model.storageBoxConfig.Values.SelectMany(drawer => drawer).Select(row => string.Join(',', row.childs.Select(child => child.itemId).Prepend(row.itemId))),
            .. model.GetItemData().Where(row => row.model == "baby").Select(row => row.id),
        ];
    }

    /// <param name="words">Who it is, then fields of their row, a mood or a pose, and things to put on or to hold.</param>
    public static BaseItem Add(TestPlace place, string[] words, float x, float y)
    {
        var row = SceneModel.Instance.GetItemData(words[0]) ?? throw new ArgumentException($"There is no {words[0]}.");
        var before = new Dictionary<FieldInfo, object?>();
        // The figure is built from its row, so fields have to be changed before place.Add. They
        // are put back right after it, or the next one with the same id would get them too. Mood,
        // pose and age belong to the finished figure and wait for the loop below.
        foreach (var change in words[1..].Select(word => word.Split('=')).Where(change => change.Length == 2 && change[0] is not ("mood" or "pose" or "old")))
        {
            var field = typeof(ItemData).GetField(change[0]) ?? throw new ArgumentException($"Nobody has a {change[0]}.");
            before[field] = field.GetValue(row);
            field.SetValue(row, change[1].StartsWith('#') ? ColorOf(change[1]) : short.Parse(change[1], CultureInfo.InvariantCulture));
        }
        var person = place.Add(words[0], x, y);
        foreach (var (field, value) in before) field.SetValue(row, value);
        // In the order given, which decides what goes to the right and what to the left.
        foreach (var word in words[1..])
        {
            if (word.StartsWith("mood=")) ((CharacterItem)person).SetExpression((Face.Expression)int.Parse(word[5..], CultureInfo.InvariantCulture));
            else if (word.StartsWith("pose=")) ((CharacterItem)person).SetAction((CharacterItem.ActionType)int.Parse(word[5..], CultureInfo.InvariantCulture), false);
            else if (word.StartsWith("old=")) ((CharacterItem)person).IsOld = word == "old=1";
            else if (!word.Contains('=')) PutOn(person, place.Add(word, x, y));
        }
        return person;
    }

    static Color ColorOf(string hex)
    {
        // For #3B2A25 the shifts and casts give 0x3B, 0x2A and 0x25, since a cast to byte keeps
        // the lowest eight bits.
        var rgb = int.Parse(hex.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        return Color.FromBytes((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb);
    }

    static void PutOn(BaseItem person, BaseItem thing)
    {
        var row = thing.itemData;
        if (IsHeld(row))
        {
            Give((CharacterItem)person, thing);
            return;
        }
        // The first flag that is set wins, in this order; what has none of the four goes to the
        // body.
        var part = row.canPutHead ? BaseItem.AttachType.PutHead : row.canPutFace ? BaseItem.AttachType.PutFace
            : row.canPutHand ? FreeOf(BaseItem.AttachType.PutRightHand, BaseItem.AttachType.PutLeftHand)
            : row.canPutLeg ? FreeOf(BaseItem.AttachType.PutRightLeg, BaseItem.AttachType.PutLeftLeg)
            : BaseItem.AttachType.PutBody;
        person.AttachItem(thing, DepthType.Front, part, updatePosition: true, attachTypeIndex: -1);
        thing.ResetAngle(needUpdateOffsetY: false);
        person.depthSystem.SortBaseNode();

        // Of two things for the legs, the first goes to the right one and the second, finding that
        // taken, to the left.
        BaseItem.AttachType FreeOf(BaseItem.AttachType right, BaseItem.AttachType left) =>
            person.childItems.Any(worn => worn.attachType == right) ? left : right;
    }

    /// <summary>
    /// Only what can't be worn: a hat that can also be held goes on the head. A word without a row,
    /// such as hairId=12, counts as not held, which DrawPeople relies on.
    /// </summary>
    static bool IsHeld(ItemData? row) => row is { canHold: true, canPutHead: false, canPutFace: false, canPutBody: false, canPutChildBody: false, canPutHand: false, canPutLeg: false };

    /// <summary>The first thing goes into the hand at the right, the second into the other one.</summary>
    static void Give(CharacterItem person, BaseItem thing)
    {
        // Only the right hand is looked at. Whether the left one is free shows when AttachItem
        // refuses, and that ends the run with a message.
        var hand = person.rightHand?.takeItem == null ? BaseItem.AttachType.RightHandTake : BaseItem.AttachType.LeftHandTake;
        if (!person.AttachItem(thing, DepthType.Front, hand, updatePosition: true, attachTypeIndex: -1))
            throw new ArgumentException($"{person.itemData.id} has no hand free for {thing.itemData.id}.");
        thing.ResetAngle(needUpdateOffsetY: true);
        person.depthSystem.SortBaseNode();
    }

    /// <summary>
    /// The pixels are copied, so the image outlasts the next frame. Declared opaque, it leaves no
    /// holes in the sheet, whatever alpha the screen holds.
    /// </summary>
    public static SKImage Picture(Texture screen) =>
        SKImage.FromPixelCopy(new SKImageInfo(screen.Width, screen.Height, SKColorType.Rgba8888, SKAlphaType.Opaque), screen.Pixels);
}
