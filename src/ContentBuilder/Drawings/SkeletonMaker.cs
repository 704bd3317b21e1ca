using System.Xml.Linq;

namespace Brambletown.ContentBuilder;

/// <summary>Makes a skeleton of a figure: each group in it is a bone that turns around its own 0,0. A hidden one waits for an animation to show it.</summary>
static class SkeletonMaker
{
    /// <param name="shader">How the bones are drawn that don't say it themselves.</param>
    public static SkeletonData Make(Figure figure, SpriteSheet sheet, bool isScreen, string? shader, Action<XElement, string> error)
    {
        // On a screen a pixel is a unit, pictures included.
        var unit = isScreen ? 1 : Painter.PixelsPerUnit;
        var skeleton = new SkeletonData { Name = figure.Name };
        skeleton.bones.Add(new() { name = figure.Name });
        Add(figure, 0, skin: "", shader, section: 0);
        return skeleton;

        void Add(Figure at, int bone, string skin, string? shader, int section)
        {
            if (at["section"] is { } number && !int.TryParse(number, out section)) error(at.Source, $"the section '{number}' is no whole number");
            shader = at["shader"] ?? shader;
            if (at["shader"] is { } named && Shader.Find(named) == null) error(at.Source, $"there is no shader '{named}'");
            foreach (var part in at.Parts)
            {
                if (part is Painting painting)
                {
                    if (sheet.Find(painting) is not { } sprite) continue;
                    if (isScreen) sprite = new(sprite.Name, sprite.Texture, sprite.Rect, sprite.Pivot, sprite.TexelsPerUnit / Painter.PixelsPerUnit);
                    skeleton.parts.Add(new() { name = painting.Name, bone = bone, sprite = sprite, skin = skin, shader = shader ?? "", section = section });
                    continue;
                }
                var child = (Figure)part;
                CheckBone(child, figure, error);
                // A hidden skin isn't worn at first; it needs no animation to show it.
                if (child["skin"] is { } worn && child["hidden"] == null && !skeleton.startSkins.Contains(worn)) skeleton.startSkins.Add(worn);
                skeleton.bones.Add(new()
                {
                    name = child.Name,
                    parent = bone,
                    x = child.Place.Position.X / unit,
                    y = -child.Place.Position.Y / unit,
                    rotation = -child.Place.Rotation,
                    scaleX = child.Place.Scale.X,
                    scaleY = child.Place.Scale.Y,
                    alpha = child["hidden"] == null || child["skin"] != null ? 1 : 0,
                });
                Add(child, skeleton.bones.Count - 1, child["skin"] ?? skin, shader, section);
            }
        }
    }

    /// <summary>
    /// Gives each <see cref="BoneFollower"/> and <see cref="SkeletonPartsRenderer"/> of a template the skeleton that has its bone
    /// or its section, and checks what is to play first.
    /// </summary>
    public static void Connect(Node template, Action<string> error)
    {
        var figures = template.GetComponentsInTree<SkeletalAnimation>().Where(figure => figure.Data != null).ToList();
        foreach (var follower in template.GetComponentsInTree<BoneFollower>())
        {
            follower.Figure = figures.Find(figure => (follower.Figure ?? figure) == figure && figure.Data!.FindBone(follower.Bone) >= 0);
            if (follower.Figure == null)
                error($"'{follower.Node}' follows '{follower.Bone}', but no skeleton of the drawing has that bone; name a group in one so");
        }
        // One that names no section waits for the figure of another thing.
        foreach (var renderer in template.GetComponentsInTree<SkeletonPartsRenderer>().Where(renderer => renderer.Section != 0))
        {
            renderer.Figure = figures.Find(figure => figure.Data!.parts.Exists(part => part.section == renderer.Section));
            if (renderer.Figure == null)
                error($"'{renderer.Node}' draws section {renderer.Section}, but no skeleton of the drawing has it; give a bone that data-section");
        }
        foreach (var figure in figures.Where(figure => figure.StartAnimation != "" && figure.Data!.Find(figure.StartAnimation) == null))
            error($"'{figure.Node}' starts with '{figure.StartAnimation}', but its key frames have only {string.Join(", ", figure.Data!.animations.Select(a => a.name))}");
    }

    /// <summary>A bone is no node, so what only a node can have would be lost without a word.</summary>
    static void CheckBone(Figure bone, Figure skeleton, Action<XElement, string> error)
    {
        if (bone.Guides.Count == 0 && bone.Frames.Count == 0 && bone["guide"] == null && bone["add"] == null) return;
        error(bone.Source, $"'{bone.Name}' is a bone and no node, so it can't have guides, frames or components: "
            + $$"""put them into a group beside '{{skeleton.Name}}' with data-add='BoneFollower {"Bone": "..."}'""");
    }
}
