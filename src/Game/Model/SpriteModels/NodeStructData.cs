using System.Text.Json;
using System.Text.Json.Nodes;
using static Brambletown.Game.JsonField<Brambletown.Game.NodeStructData>;

namespace Brambletown.Game;

/// <summary>
/// One node of a model that is built from sprites, as an item's row describes it: where it is, what it shows, and what is
/// below it. A list without entries is null.
/// </summary>
public sealed partial class NodeStructData
{
    static readonly JsonField<NodeStructData>[] fields =
    [
        Float("1", n => ref n.x),
        Float("2", n => ref n.y),
        Float("3", n => ref n.z),
        Float("14", n => ref n.scaleX, defaultValue: 1),
        Float("15", n => ref n.scaleY, defaultValue: 1),
        Float("13", n => ref n.rotationZ),
        One("16", n => ref n.isActive, rarely: false),
        Text("4", n => ref n.name),
        Text("5", n => ref n.spriteName),
        Int("6", n => ref n.spriteShaderType),
        One("10", n => ref n.spriteFlipX),
        One("11", n => ref n.spriteFlipY),
        One("22", n => ref n.spriteEnabled, rarely: false),
        Enum("17", n => ref n.drawModel),
        Float("18", n => ref n.drawWidth),
        Float("19", n => ref n.drawHeight),
        ColorExceptWhite("9", n => ref n.spriteColor),
        Objects("7", n => ref n.boxColls, (box, json) => box.Pack(json), json => new(json)),
        Objects("8", n => ref n.childs, (child, json) => child.Pack(json), json => new(json)),
        Objects("12", n => ref n.polygonColls, (polygon, json) => polygon.Pack(json), json => new(json)),
        Objects("21", n => ref n.circleColls, (circle, json) => circle.Pack(json), json => new(json)),
        Objects("20", n => ref n.scripts, (script, json) => script.Pack(json), json => new(json)),
    ];

    public string name = "";
    public float x, y, z, scaleX = 1, scaleY = 1, rotationZ;
    public bool isActive = true;

    /// <summary>The sprite, <see cref="DictConst.NONE_SPRITE"/> for a renderer without one, or nothing for no renderer.</summary>
    public string spriteName = "";

    public int spriteShaderType;
    public Color spriteColor = Color.White;
    public bool spriteFlipX, spriteFlipY, spriteEnabled = true;
    public SpriteDrawMode drawModel;
    public float drawWidth, drawHeight;

    public List<BoxShapeStructData>? boxColls;
    public List<CircleShapeStructData>? circleColls;
    public List<PolygonShapeStructData>? polygonColls;
    public List<ScriptStructData>? scripts;
    public List<NodeStructData>? childs;

    public NodeStructData() { }

    /// <exception cref="FormatException">A colour or a corner of a polygon can't be read.</exception>
    public NodeStructData(JsonObject json) => fields.Unpack(this, json);

    public void Pack(Utf8JsonWriter json) => fields.Pack(this, json);

    /// <summary>As it stands in a row.</summary>
    public string Pack() => fields.Pack(this);

    public NodeStructData? GetChild(string name) => childs?.Find(child => child.name == name);
}
