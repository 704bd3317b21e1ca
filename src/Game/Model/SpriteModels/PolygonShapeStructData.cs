/*
 * Moves a polygon collider's offset and corners between a live PolygonCollider and JSON. The
 * shared field table handles both directions, with PackPoints and UnpackPoints turning the corners
 * into one comma-separated text and back.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using static Brambletown.Game.JsonField<Brambletown.Game.PolygonShapeStructData>;

namespace Brambletown.Game;

public sealed class PolygonShapeStructData
{
    static readonly JsonField<PolygonShapeStructData>[] fields =
    [
        Float("1", p => ref p.offsetX),
        Float("2", p => ref p.offsetY),
        List("3", p => ref p.points, PackPoints, UnpackPoints),
    ];

    public float offsetX, offsetY;

    /// <summary>The corners in their order, or null if they were no pairs of numbers.</summary>
    public List<Vector2>? points;

    public PolygonShapeStructData() { }

    public PolygonShapeStructData(JsonObject json) => fields.Unpack(this, json);

    public PolygonShapeStructData(PolygonCollider coll) => (offsetX, offsetY, points) = (coll.Offset.X, coll.Offset.Y, [.. coll.Points]);

    public void Pack(Utf8JsonWriter json) => fields.Pack(this, json);

    /// <summary>
    /// Flattens the corners to x,y,x,y in order. An empty list gives an empty text, which
    /// UnpackPoints turns into null.
    /// </summary>
    static string PackPoints(List<Vector2> points) =>
        string.Join(',', points.Select(point => $"{JsonUtil.FormatFloatVal(point.X)},{JsonUtil.FormatFloatVal(point.Y)}"));

    static List<Vector2>? UnpackPoints(string? text)
    {
        if (string.IsNullOrEmpty(text)) return null;
        var parts = text.Split(',');
        // "0,0,2,0,2,1" has six parts and gives (0,0), (2,0), (2,1). An odd count is logged and
        // gives null, but a part that is no number throws a FormatException.
        if (parts.Length % 2 == 0) return [.. parts.Select(Parse).Chunk(2).Select(pair => new Vector2(pair[0], pair[1]))];
        Log.Error($"配置错误 (a polygon has an odd number of coordinates: {text})");
        return null;

        static float Parse(string part) => float.Parse(part, NumberStyles.Float, CultureInfo.InvariantCulture);
    }
}
