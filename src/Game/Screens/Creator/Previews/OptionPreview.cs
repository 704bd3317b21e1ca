using System.Numerics;

namespace Brambletown.Game;

/// <summary>
/// The picture on a button of the creator's grid. Its images hang at the joints of a person, and show the sprites that the
/// person would get. What they cover together is then fitted into the button.
/// </summary>
/// <param name="root">A copy of the template of its kind.</param>
public abstract class OptionPreview(Node root)
{
    /// <summary>No picture is wider or higher.</summary>
    public const float MAX_SIZE = 164;

    /// <summary>The middle of the button's face, which lies above its edge.</summary>
    public const float MiddleY = 3;

    readonly List<Image> images = root.GetComponentsInTree<Image>();

    protected Node Root => root;

    public void SetVisible(bool val) => root.Active = val;

    protected Image ImageAt(string path) => root.Find(path)!.GetComponent<Image>()!;

    /// <summary>Shows a sprite, or nothing, at a row's offset from its joint.</summary>
    protected void Put(string path, Sprite? sprite, float x = 0, float y = 0)
    {
        var image = ImageAt(path);
        image.Show(sprite);
        image.Node.SetLocalXY(x * Canvas.UnitsPerWorldUnit, y * Canvas.UnitsPerWorldUnit);
    }

    /// <summary>Switches all images off, so that nothing of the last option stays.</summary>
    protected void Clear()
    {
        foreach (var image in images) image.Enabled = false;
    }

    /// <summary>Brings what is shown to the middle of the button, as large as there is room for.</summary>
    /// <param name="largestScale">Small things stay smaller than large ones, and don't get blurred.</param>
    /// <param name="isMirrored">It faces the other way.</param>
    /// <param name="closeUp">So much larger than other pictures.</param>
    protected void Fit(float largestScale, bool isMirrored = false, float closeUp = 1)
    {
        if (Measure() is not { } seen) return;
        var scale = new Vector2(isMirrored ? -1 : 1, 1) * closeUp * MathF.Min(largestScale, MAX_SIZE / MathF.Max(seen.Size.X, seen.Size.Y));
        root.SetLocalScaleXY(scale.X, scale.Y);
        root.SetLocalXY(new Vector2(0, MiddleY) - seen.Center * scale);
    }

    /// <summary>What the images cover, in the root's units. None if all are off.</summary>
    Rect? Measure()
    {
        Matrix3x2.Invert(root.ToWorld, out var toRoot);
        Rect? seen = null;
        foreach (var image in images)
        {
            if (!image.Enabled) continue;
            var covered = image.Box.Shape.Through(image.Node.ToWorld * toRoot);
            seen = seen?.Join(covered) ?? covered;
        }
        return seen;
    }
}
