/*
 * Draws names, origins, outlines and roads over a drawing. The constructor finds a free place for
 * each name, and Corners and Draw both use these places, so the picture can be made large enough
 * before anything is drawn. Lengths are divided by the scale, so that lines and letters keep their
 * size in pixels on a canvas that is scaled by it.
 */
using System.Numerics;
using SkiaSharp;

namespace Brambletown.ContentBuilder;

/// <summary>What <c>./draw --guides</c> lays over a drawing: the names of its nodes where their 0,0 is, colliders, points and roads.</summary>
sealed class GuideLayer : IDisposable
{
    /// <summary>
    /// In pixels of the finished picture: at scale 2 the font is 6.5 units high, which the canvas
    /// enlarges to 13 again.
    /// </summary>
    const float LetterSize = 13;

    readonly float scale;
    readonly SKTypeface? letters;
    readonly SKFont font;
    readonly List<(Figure Figure, Matrix3x2 Place, bool IsShown, SKRect Name)> figures = [];

    public GuideLayer(IEnumerable<(Figure Figure, Matrix3x2 Place, bool IsShown)> all, float scale, SKTypeface? letters)
    {
        (this.scale, this.letters, font) = (scale, letters, new(letters, LetterSize / scale));
        // Figures are added one by one because RoomFor compares each name with those already in
        // the list. The font must be set before, as it measures the names.
        foreach (var (figure, place, isShown) in all) figures.Add((figure, place, isShown, RoomFor(figure, place.Translation)));
    }

    /// <summary>Of all that has to be seen: a point may lie beside the thing.</summary>
    public IEnumerable<Vector2> Corners => figures.Where(one => one.IsShown && one.Figure.Roads.Count == 0).SelectMany(one =>
        one.Figure.Guides.SelectMany(guide => guide.Outline).Select(point => Vector2.Transform(point, one.Place))
            .Append(one.Place.Translation).Append(new(one.Name.Left, one.Name.Top)).Append(new(one.Name.Right, one.Name.Bottom)));

    /// <summary>
    /// The typeface is left alone: it came from the caller.
    /// </summary>
    public void Dispose() => font.Dispose();

    public void Draw(SKCanvas canvas)
    {
        using var line = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = 2 / scale, IsAntialias = true };
        using var ink = new SKPaint { IsAntialias = true, Color = new SKColor(0xFF2F3644) };
        // Figures that aren't shown are drawn as well; IsShown only keeps them from enlarging the
        // picture through Corners.
        foreach (var (figure, place, _, name) in figures)
        {
            foreach (var road in figure.Roads) DrawRoad(canvas, road, place);
            // A figure with roads gets neither cross nor name nor outlines.
            if (figure.Roads.Count > 0) continue;
            var origin = place.Translation;
            line.Color = new(0xFFE0218A);
            canvas.DrawLine(origin.X - 6 / scale, origin.Y, origin.X + 6 / scale, origin.Y, line);
            canvas.DrawLine(origin.X, origin.Y - 6 / scale, origin.X, origin.Y + 6 / scale, line);
            canvas.DrawText(figure.Name, name.Left, name.Bottom, SKTextAlign.Left, font, ink);
            foreach (var guide in figure.Guides)
            {
                line.Color = guide.IsTrigger ? new SKColor(0xFF6A8DE8) : new SKColor(0xFF48A552);
                var points = guide.Outline.Select(p => Vector2.Transform(p, place)).Select(p => new SKPoint(p.X, p.Y)).ToArray();
                // Polygon mode joins the points but doesn't close the line, so the first point is
                // repeated at the end. An outline therefore needs at least one point.
                canvas.DrawPoints(SKPointMode.Polygon, [.. points, points[0]], line);
            }
        }
    }

    /// <summary>Beside its 0,0, or above the names that are there already: many groups share one.</summary>
    SKRect RoomFor(Figure figure, Vector2 origin)
    {
        // At scale 1 and origin 100,100 the name reaches from y 82 to 95. A second one there moves
        // up until its bottom is at 82, so it takes 69 to 82. Touching edges don't count as
        // overlap and each move goes upwards, so the loop ends; when nothing overlaps, Find gives
        // an entry whose Figure is null.
        var room = SKRect.Create(origin.X + 5 / scale, origin.Y - (5 + LetterSize) / scale, font.MeasureText(figure.Name), LetterSize / scale);
        while (figures.Find(one => one.Name.IntersectsWith(room)) is { Figure: not null } other) room.Offset(0, other.Name.Top - room.Bottom);
        return room;
    }

    /// <summary>A road's line with its number, and an arrow at each stop.</summary>
    void DrawRoad(SKCanvas canvas, RoadLine road, Matrix3x2 place)
    {
        using var line = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = 3 / scale, IsAntialias = true, Color = new(road.IsWater ? 0xFF2F3644 : 0xFFE0218A) };
        using var font = new SKFont(letters, 20 / scale);
        // The shift to the side is added before the transform, so it turns and grows with the
        // figure.
        var stops = road.Stops.Select(stop => Vector2.Transform(stop + Roads.SideOf(road), place)).ToList();
        foreach (var (from, to) in stops.Zip(stops.Skip(1)))
        {
            // The strokes of the arrowhead go 16 pixels back and 8 to either side: for a road to
            // the right they end at x - 16 and y - 8 or y + 8.
            var arrow = Vector2.Normalize(to - from) * 16 / scale;
            canvas.DrawLine(from.X, from.Y, to.X, to.Y, line);
            foreach (var side in (float[])[-1, 1])
                canvas.DrawLine(to.X, to.Y, to.X - arrow.X - side * arrow.Y / 2, to.Y - arrow.Y + side * arrow.X / 2, line);
        }
        line.Style = SKPaintStyle.Fill;
        // The number stands a third of the way from the first stop to the second, x 10 for stops
        // at 0 and 30, so a road needs at least two stops.
        var middle = (stops[0] * 2 + stops[1]) / 3;
        canvas.DrawText($"{road.Road}", middle.X + 4 / scale, middle.Y - 4 / scale, SKTextAlign.Left, font, line);
    }
}
