/*
 * Moves a circle collider's offset and radius between a live CircleCollider and JSON: one
 * constructor copies the collider's present values, another unpacks a JSON object, and Pack writes
 * through that same field table, sharing its keys.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using static Brambletown.Game.JsonField<Brambletown.Game.CircleShapeStructData>;

namespace Brambletown.Game;

public sealed class CircleShapeStructData
{
    static readonly JsonField<CircleShapeStructData>[] fields =
        [Float("1", c => ref c.offsetX), Float("2", c => ref c.offsetY), Float("3", c => ref c.radius)];

    public float offsetX, offsetY, radius;

    public CircleShapeStructData() { }

    public CircleShapeStructData(JsonObject json) => fields.Unpack(this, json);

    public CircleShapeStructData(CircleCollider coll) => (offsetX, offsetY, radius) = (coll.Offset.X, coll.Offset.Y, coll.Radius);

    public void Pack(Utf8JsonWriter json) => fields.Pack(this, json);
}
