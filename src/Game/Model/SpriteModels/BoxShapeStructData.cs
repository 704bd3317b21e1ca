/*
 * Moves a box collider's offset and size between a live BoxCollider and JSON: one constructor
 * copies the collider's present values, another unpacks a JSON object, and Pack writes through
 * that same field table, so both directions share their keys.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using static Brambletown.Game.JsonField<Brambletown.Game.BoxShapeStructData>;

namespace Brambletown.Game;

public sealed class BoxShapeStructData
{
    static readonly JsonField<BoxShapeStructData>[] fields =
        [Float("1", b => ref b.offsetX), Float("2", b => ref b.offsetY), Float("3", b => ref b.sizeX), Float("4", b => ref b.sizeY)];

    public float offsetX, offsetY, sizeX, sizeY;

    public BoxShapeStructData() { }

    public BoxShapeStructData(JsonObject json) => fields.Unpack(this, json);

    public BoxShapeStructData(BoxCollider coll) => (offsetX, offsetY, sizeX, sizeY) = (coll.Offset.X, coll.Offset.Y, coll.Size.X, coll.Size.Y);

    public void Pack(Utf8JsonWriter json) => fields.Pack(this, json);
}
