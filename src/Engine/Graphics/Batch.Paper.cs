using System.Numerics;

namespace Brambletown.Engine;

// The looks that read two textures, a picture with its mask and wallpaper with the pattern that spreads over it, and a blurred
// picture, which is read in many places. Few things have them, so each is a draw call of its own, with its textures in the slots 0 and 1.
sealed partial class Batch
{
    /// <summary>What the player sees of the world, and on how many pixels: a spreading pattern is given in those.</summary>
    public (Rect World, Vector2 Pixels) Screen { get; set; }

    void BeginMasked(Texture texture, Texture? mask)
    {
        StartRun(Look.Masked);
        textures.Add(texture);
        textures.Add(mask ?? Texture.White);
    }

    void BeginBlurred(Texture texture)
    {
        StartRun(Look.Blurred);
        textures.Add(texture);
    }

    void BeginPaper(Renderer renderer, Texture texture, Values values)
    {
        var paper = new Paper
        {
            Main = Tiling("_RepeatX", "_RepeatY", "_IsBottom2TopMain"),
            Left = Shade("_ShadowLeftColor", values.Number("_ShadowLeft", 0)),
            Right = Shade("_ShadowRightColor", values.Number("_ShadowRight", 1)),
        };
        var scan = values.Texture("_ScanTex");
        if (scan != null)
        {
            var (point, perPixel) = (values.Vector("_ScanCenter", default), Screen.World.Size / Screen.Pixels);
            var (center, range) = (Screen.World.Min + new Vector2(point.X, point.Y) * perPixel, values.Number("_ScanRange", 0) * perPixel.Y);
            var tiling = Tiling("_RepeatSecX", "_RepeatSecY", "_IsBottom2TopSec");
            var farthest = Vector2.Abs(center - renderer.Bounds.Center) + renderer.Bounds.Size / 2;
            // A disc that covers all of it may grow on: nothing is painted anew for that.
            if (range > farthest.Length() + Paper.Rim) (texture, scan, paper.Main) = (scan, null, tiling);
            else (paper.Scan, paper.Disc) = (tiling, new(center, range, Paper.Rim));
        }
        StartRun(scan == null ? Look.Paper : Look.SpreadingPaper);
        run.Paper = paper;
        textures.Add(texture);
        if (scan != null) textures.Add(scan);

        // A pattern begins with a whole tile at the bottom, or else at the top.
        Vector4 Tiling(string across, string upward, string isFromBottom)
        {
            var rows = values.Number(upward, 1);
            return new(values.Number(across, 1), rows, 0, values.Number(isFromBottom, 1) == 0 ? 0 : 1 - rows);
        }

        Vector4 Shade(string color, float edge) => values.Vector(color, Vector4.One) with { W = edge };
    }

    /// <summary>What the wallpaper's program is told.</summary>
    public record struct Paper
    {
        /// <summary>The width of the wet edge of the disc, in world units.</summary>
        public const float Rim = 0.06f;

        /// <summary>Scale and shift from the shape's texture points to those of each pattern.</summary>
        public Vector4 Main, Scan;

        /// <summary>Its middle in the world, its radius and its rim.</summary>
        public Vector4 Disc;

        /// <summary>The tint of each side, and where that ends, from 0 (left) to 1.</summary>
        public Vector4 Left, Right;
    }
}
