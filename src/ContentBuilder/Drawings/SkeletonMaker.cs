namespace Brambletown.ContentBuilder;

/// <summary>Makes a skeleton of a figure: each group in it is a bone that turns around its own 0,0. A hidden one waits for an animation to show it.</summary>
static class SkeletonMaker
{
    public static SkeletonData Make(Figure figure, SpriteSheet sheet, bool isScreen)
    {
        // On a screen a pixel is a unit, pictures included.
        var unit = isScreen ? 1 : Painter.PixelsPerUnit;
        var skeleton = new SkeletonData { Name = figure.Name };
        skeleton.bones.Add(new() { name = figure.Name });
        Add(figure, 0);
        return skeleton;

        void Add(Figure at, int bone)
        {
            foreach (var part in at.Parts)
            {
                if (part is Painting painting)
                {
                    if (sheet.Find(painting) is not { } sprite) continue;
                    if (isScreen) sprite = new(sprite.Name, sprite.Texture, sprite.Rect, sprite.Pivot, sprite.TexelsPerUnit / Painter.PixelsPerUnit);
                    skeleton.parts.Add(new() { name = painting.Name, bone = bone, sprite = sprite });
                    continue;
                }
                var child = (Figure)part;
                skeleton.bones.Add(new()
                {
                    name = child.Name,
                    parent = bone,
                    x = child.Place.Position.X / unit,
                    y = -child.Place.Position.Y / unit,
                    rotation = -child.Place.Rotation,
                    scaleX = child.Place.Scale.X,
                    scaleY = child.Place.Scale.Y,
                    alpha = child["hidden"] == null ? 1 : 0,
                });
                Add(child, skeleton.bones.Count - 1);
            }
        }
    }
}
