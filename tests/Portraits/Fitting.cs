/*
 * Lays out each wanted thing with every person who tries it, and saves the result as numbered
 * pages under artifacts. DrawHeld and DrawSeats choose the rows that suit them, a width per person
 * and a way to join person and thing; Draw does the rest for both. Its local SavePage takes a
 * picture and clears the place when the lines of a page are used up, and once more at the end. The
 * drawing must be open and the characters' parts loaded before either is called, which Program
 * sees to.
 */
using Brambletown.Game;
using Brambletown.TestKit;
using SkiaSharp;

namespace Brambletown.Portraits;

/// <summary>
/// Things tried on a grown-up and a child: <c>./draw --held home guitar</c> puts them into their hands, <c>./draw --seats home</c>
/// seats both or lays them down. A name is a thing, or a folder of content/items.
/// </summary>
sealed class Fitting(TestPlace place, float scale, List<string> people)
{
    /// <summary>
    /// In units of the place, 100 pixels each at scale 1: 18.2 by 10.24 is the 1820 by 1024 screen
    /// that Program opens, so they have to change together.
    /// </summary>
    const float Width = 18.2f, Height = 10.24f, LabelHeight = 0.24f, PersonWidth = 1.7f;

    public void DrawHeld(IEnumerable<string> names) =>
        Draw("held", Rows(names).Where(row => row.canHold), rowsPerPage: 3, RoomToHold, (person, thing) =>
        {
            // The person moves to the left end of the room and the thing fills the rest. A thing 1
            // wide gets a room of 2.7, and its holder stands 0.85 from the left edge instead of
            // 1.35.
            if (!thing.IsTowHandTakeState()) person.SetPosition(person.GetPosition().X - RoomToHold(thing) / 2 + PersonWidth / 2, person.GetPosition().Y);
            person.AttachItem(thing, DepthType.Front, BaseItem.AttachType.RightHandTake, updatePosition: true, attachTypeIndex: -1);
            thing.ResetAngle(needUpdateOffsetY: true);
        });

    /// <summary>
    /// Half the width at most, so that two people with the widest seat still fit on one line.
    /// </summary>
    public void DrawSeats(IEnumerable<string> names) =>
        Draw("seats", Rows(names).Where(row => row.canSit || row.lieType != 0), rowsPerPage: 2, seat => Math.Clamp(seat.GetWidth() + 0.3f, 2, Width / 2), Seat);

    static float RoomToHold(BaseItem thing) =>
        thing.IsTowHandTakeState() ? MathF.Max(PersonWidth, thing.GetWidth()) + 0.2f : PersonWidth + MathF.Min(thing.GetWidth(), 2);

    /// <summary>As if let go over its middle.</summary>
    static void Seat(CharacterItem person, BaseItem seat)
    {
        if (seat.itemData.canSit)
        {
            var area = seat.model?.Find("SitCheckArea") ?? seat.GetSitPoint();
            person.SetPosition(area.Position.X, area.Position.Y);
            // Nothing is attached here: the seat is only named as a target of the leg, and
            // CheckColls has to find it there.
            person.leftLeg!.AddTargetItem(seat);
            person.CheckColls();
        }
        else
        {
            seat.AttachItem(person, DepthType.Front, CharacterItem.WayToLieOn(seat), updatePosition: true, attachTypeIndex: -1);
            person.ResetAngle(needUpdateOffsetY: true);
        }
    }

    /// <summary>
    /// Looked up lazily, while Draw is already at work, so an unknown name can end the run after
    /// earlier pages are saved. Files without a row are passed over.
    /// </summary>
    static IEnumerable<ItemData> Rows(IEnumerable<string> names) => names.SelectMany(name => Directory.Exists($"content/items/{name}")
        ? Directory.GetFiles($"content/items/{name}", "*.json").Order().Select(file => SceneModel.Instance.GetItemData(Path.GetFileNameWithoutExtension(file))).OfType<ItemData>()
        : [SceneModel.Instance.GetItemData(name) ?? throw new ArgumentException($"There is no thing and no folder {name}.")]);

    /// <param name="roomFor">How wide one person with that thing is.</param>
    void Draw(string title, IEnumerable<ItemData> rows, int rowsPerPage, Func<BaseItem, float> roomFor, Action<CharacterItem, BaseItem> join)
    {
        var folder = Directory.CreateDirectory($"artifacts/{title}");
        foreach (var old in folder.GetFiles()) old.Delete();
        List<BaseItem> shown = [];
        List<(string Text, Vector2 At)> labels = [];
        var (x, line, page) = (0f, 0, 0);
        foreach (var row in rows)
        {
            // A copy for each person, kept left of the picture until its turn. If a page is saved
            // in between, these aren't in shown yet and so outlive the clearing.
            var things = people.Select(_ => place.Add(row.id, -Width)).ToList();
            var room = roomFor(things[0]);
            // The whole group moves on together: two people at 2.7 each take 5.4, so three such
            // things fill a line to 16.2 and the fourth starts the next.
            if (x + people.Count * room > Width) (x, line) = (0, line + 1);
            if (line == rowsPerPage) SavePage();
            var y = Height - (line + 1) * Height / rowsPerPage + LabelHeight;
            labels.Add((row.canHold ? $"{row.id}: {StyleOf(row)}" : row.id, new(x + people.Count * room / 2, y - LabelHeight + 0.05f)));
            foreach (var (who, thing) in people.Zip(things))
            {
                var person = (CharacterItem)Program.Add(place, who.Split(','), x + room / 2, y);
                thing.SetPosition(x + room / 2, y);
                join(person, thing);
                person.depthSystem.SortBaseNode();
                shown.AddRange(person, thing);
                x += room;
            }
        }
        if (shown.Count == 0) throw new ArgumentException($"There is nothing for --{title} among these.");
        SavePage();

        void SavePage()
        {
            place.Run(seconds: 2);
            var path = $"artifacts/{title}/{++page}.png";
            Save(path, labels);
            Console.WriteLine(path);
            // What hangs on another item is left to its holder. The choice is settled before the
            // first removal, so that no change of parents can alter it.
            foreach (var item in shown.Where(item => item.parentItem == null || item.parentItem.IsGround()).ToList()) place.Scene.RemoveItem(item, removeRelationship: true);
            place.Run(frames: 1);
            shown.Clear();
            labels.Clear();
            line = 0;
        }
    }

    static string StyleOf(ItemData row) => row.holdType == ItemData.HOLD_TYPE.Upright ? $"{row.holdType}" : $"{row.holdHandState}";

    void Save(string path, List<(string Text, Vector2 At)> labels)
    {
        using var picture = Program.Picture(place.Host.Drawing.TakePicture()!);
        using var sheet = SKSurface.Create(new SKImageInfo(picture.Width, picture.Height));
        using var font = new SKFont(SKTypeface.FromFile(Path.Combine(AppContext.BaseDirectory, "myfont.ttf")), 18 * scale);
        using var ink = new SKPaint { Color = new(0x3B, 0x2A, 0x25), IsAntialias = true };
        sheet.Canvas.DrawImage(picture, 0, 0, SKSamplingOptions.Default);
        // Heights count upwards in the place and downwards in the picture: at scale 1 a label at
        // 9.1, 0.05 lands on pixel 910, 1019.
        foreach (var (text, at) in labels) sheet.Canvas.DrawText(text, at.X * 100 * scale, (Height - at.Y) * 100 * scale, SKTextAlign.Center, font, ink);
        Program.Save(sheet, path);
    }
}
