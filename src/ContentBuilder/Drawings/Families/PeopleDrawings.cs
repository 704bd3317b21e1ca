using System.Xml.Linq;

namespace Brambletown.ContentBuilder;

/// <summary>
/// All that people are drawn with, in the bundle "prefabs/model/characterresmodel": the looks of <c>people/*.json</c> in the
/// game's named sets, beside what <c>people/characterresmodel.svg</c> draws by itself.
/// </summary>
sealed class PeopleDrawings : ContentKind
{
    const string Model = "people/characterresmodel.svg";

    /// <summary>What people wear depends on the game's lists of it.</summary>
    public override IEnumerable<string> Code => [.. base.Code, "Game/Data/GameConst.", "Game/Data/Looks/", "Game/Data/PathConst.", "Game/Model/Tables/"];

    public override IEnumerable<Job> Plan(ContentFiles files)
    {
        if (files.Has(Model)) yield return new("people", [.. files.In("people", ".svg"), .. files.In("people", ".json")], work => Build(work, files));
    }

    static void Build(Work work, ContentFiles files)
    {
        var template = new DrawingWork(work, files, [Model]).Templates(Model).First().Template;
        var looks = new Looks(work, files, DrawingWork.LibraryOf(work, files));
        var wanted = looks.Sprites().ToLookup(one => one.Sprite.IsAccessory);
        var sheets = Paint(looks, wanted[false], template.Name);
        foreach (var set in wanted[false].GroupBy(one => one.Sprite.Set))
        {
            var node = template.Find(set.Key) ?? new Node(set.Key, template);
            node.AddComponent<SpriteAssets>(assets => assets.data = new() { Name = set.Key, sprites = [.. set.Select(one => sheets.Select(sheet => sheet.Find(one.Painting)).FirstOrDefault(sprite => sprite != null))] });
        }
        var bundle = new BundleWriter("prefabs/model/" + template.Name);
        bundle.Add(template.Name + ".prefab", template);
        work.Save(bundle);

        var accessories = new BundleWriter("assets/sprite/" + LookKind.Accessories);
        foreach (var sprite in Paint(looks, wanted[true], accessories.Name).SelectMany(sheet => sheet.All)) accessories.Add(sprite);
        work.Save(accessories);
    }

    /// <summary>One sheet, and one of what is rare.</summary>
    static List<SpriteSheet> Paint(Looks looks, IEnumerable<(LookSprite Sprite, Painting Painting, bool IsRare)> wanted, string name)
    {
        // A fringe that goes with thirty ponytails is painted once.
        var pictures = wanted.AsParallel().AsOrdered().Select(one => (one, Shapes: one.Painting.Shapes[0].ToString(SaveOptions.DisableFormatting)))
            .GroupBy(one => one.Shapes, one => one.one).Select(same => (same, Picture: looks.Paint(same.First().Sprite, same.First().Painting))).ToList();
        return [.. pictures.GroupBy(one => one.same.All(sprite => sprite.IsRare)).OrderBy(group => group.Key).Select(group =>
        {
            var sheet = new SpriteSheet();
            foreach (var (same, picture) in group)
                foreach (var one in same) sheet.Add(one.Painting, Held(picture, one.Sprite, one.Painting.Name));
            sheet.Lay(group.Key ? name + PathConst.RARE_PAGE : name);
            return sheet;
        })];
    }

    static Painted Held(Painted picture, LookSprite sprite, string name)
    {
        var half = new Vector2(picture.Width, picture.Height) / 2 / picture.Density;
        if (sprite.IsCentered) return picture with { TopLeft = -half };
        // The game moves some of the sprites of a mood.
        var moved = FaceConst.GetOffset(name) * Painter.PixelsPerUnit;
        return picture with { TopLeft = picture.TopLeft + new Vector2(-moved.X, moved.Y) };
    }
}
