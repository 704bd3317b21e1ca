/*
 * Splits the row's text at its commas and lets the first part choose what Build adds to the
 * finished main sprite. The other parts are read by position through small helpers: Point and
 * Length scale to units, Number and Whole don't. Some variants log a wrong count of values and
 * stop; elsewhere a missing value throws, which SpriteModelUtil.GenerateSpriteModel catches and
 * logs, leaving the nodes added so far.
 */
using System.Globalization;

namespace Brambletown.Game;

/// <summary>
/// Adds to a model of sprites what many things have in common: water in a glass, a hook for stacking, a light. The row's
/// text begins with the number of the variant, and numbers follow: places and sizes in thousandths of a unit.
/// </summary>
sealed class VariantBuilder(Node model, ItemData itemData, SpriteAssets? assets)
{
    /// <summary>
    /// The variant stays at index 0, so the first number is at 1: "3,0,500" has a Count of 2, and
    /// Point(1) gives (0, 0.5).
    /// </summary>
    readonly string[] parts = itemData.spriteParams.Split(',');

    /// <summary>How many numbers follow that of the variant.</summary>
    int Count => parts.Length - 1;

    /// <summary>
    /// A variant that isn't listed adds nothing and logs nothing.
    /// </summary>
    public void Build()
    {
        switch (parts[0])
        {
            case "1": AddWater(); break;
            // Number doesn't scale, so this place is given in whole units: "2,0.5,1" means (0.5,
            // 1).
            case "2": new Node("DragEfc", model).SetLocalXY(Number(1), Number(2)); break;
            case "3": AddStackPoint(); break;
            case "4": CompleteDragModel(); break;
            case "5": AddSprite("Back", Count == 3 ? parts[3] : itemData.spriteName + "_back", 0, 1, 1); break;
            case "6":
                SpriteModelUtil.SetMaterial(MainRenderer, Whole(1));
                AddSprite("Light", itemData.spriteName + "_light", 1, 2, Whole(4));
                break;
            case "7": MainRenderer.FlipX = true; break;
            case "8":
                // Number 1 counts the masks, and each takes five values: sprite, shader, x, y and
                // step. The first uses 2 to 6, the second 7 to 11.
                for (var k = 0; k < Whole(1); k++) AddSprite("Mask", Text(5 * k + 2), Whole(5 * k + 3), 5 * k + 4, Whole(5 * k + 6));
                break;
            case "9": AddBlink(); break;
            case "10": AddDragModel(); break;
            case "11":
                // Needs 15 values: sprite 1, its place 2 and 3, platform 4 and 5 with its box 6 to
                // 9, area 10 and 11 with its box 12 to 15.
                AddSprite("Front", Text(1), 0, 2, -1);
                var platform = AddNode("Platform", model, 4);
                SetBox(platform.AddComponent<BoxCollider>(), 6);
                SetBox(AddNode("Area", platform, 10).AddComponent<BoxCollider>(), 12);
                break;
            case "12": AddSeat(); break;
            case "13": SpriteModelUtil.SetMaterial(MainRenderer, Whole(1)); break;
        }
    }

    void AddWater()
    {
        if (Count != 4)
        {
            TellMistake();
            return;
        }
        // Smaller depths are nearer, so the mask at step -2 is drawn over the water at step -1.
        AddSprite("WaterFill", itemData.spriteName + "_water", 2, 1, -1);
        AddSprite("Mask", itemData.spriteName + "_front", 0, 3, -2);
    }

    void AddStackPoint()
    {
        var point = new Node("StackPoint", model);
        if (Count == 2) point.SetLocalXY(Point(1));
        else if (Count != 0) TellMistake();
    }

    /// <summary>The part that comes along when a thing of two parts is dragged.</summary>
    void CompleteDragModel()
    {
        if (model.Find("DragModel") is not { } part)
        {
            TellMistake();
            return;
        }
        var sprite = FindSprite(itemData.spriteName + "_drag");
        if (part.GetComponent<SpriteRenderer>() is { } renderer) renderer.Sprite = sprite;
        var coll = part.GetComponent<BoxCollider>();
        // The height of the item's floor as seen from the model. With the model at 0.6 and a part
        // 0.8 high, the part's centre goes to 0.4 - 0.6 = -0.2, and its lower edge to -0.6, which
        // is the item's zero.
        var floor = -model.LocalPosition.Y;
        if (Count == 4)
        {
            // The four numbers are the box's offset and size, so the fourth is its height, and
            // half of it stands the part on the floor.
            part.SetLocalXY(0, Length(4) / 2 + floor);
            SetBox(coll, 1);
        }
        else if (Count < 4)
        {
            if (coll != null) coll.Size = sprite.Size;
            part.SetLocalXYZ(0, sprite.Size.Y / 2 + floor, 0);
        }
        else if (parts[1] == "1")
        {
            // This form reads up to number 9: place 2 and 3, box 4 to 7, and the place of the back
            // sprite 8 and 9.
            part.SetLocalXY(Point(2));
            SetBox(coll, 4);
            AddSprite("Back", itemData.spriteName + "_back", 0, 8, 1);
        }
    }

    void AddDragModel()
    {
        var sprite = FindSprite(itemData.spriteName + "_drag");
        var node = new Node("DragModel", model);
        SpriteModelUtil.AddSprite(node, sprite, 0);
        // Without exactly two numbers the part stands on the item's floor, by the same reckoning
        // as in CompleteDragModel.
        if (Count == 2) node.SetLocalXY(Point(1));
        else node.SetLocalXY(0, sprite.Size.Y / 2 - model.LocalPosition.Y);
    }

    void AddBlink()
    {
        SpriteModelUtil.SetMaterial(MainRenderer, 1);
        // With nothing spawned, only the changed shader of the main sprite remains.
        if (GamePoolManager.Instance.Spawn(itemData.effect) is not { } effect) return;
        effect.Name = "Blink";
        effect.SetParent(model);
        Place(effect, 1, Whole(3));
        foreach (var emitter in effect.GetComponentsInTree<ParticleEmitter>()) emitter.ShapeRadius = Number(4);
    }

    void AddSeat()
    {
        // Below 18 numbers the nodes and boxes are still made, but keep their default places and
        // sizes. The values are seat 1 and 2, platform 3 and 4, its box 5 to 8, area 9 and 10, and
        // the area's two boxes 11 to 14 and 15 to 18.
        var isPlaced = Count >= 18;
        var seat = new Node("SitPoint", model);
        var platform = new Node("Platform", model);
        var area = new Node("Area", platform);
        var (place, front, back) = (platform.AddComponent<BoxCollider>(), area.AddComponent<BoxCollider>(), area.AddComponent<BoxCollider>());
        if (!isPlaced) return;
        seat.SetLocalXY(Point(1));
        platform.SetLocalXY(Point(3));
        SetBox(place, 5);
        area.SetLocalXY(Point(9));
        SetBox(front, 11);
        SetBox(back, 15);
    }

    SpriteRenderer MainRenderer => model.GetComponent<SpriteRenderer>() ?? throw new FormatException("The model shows no sprite.");

    Node AddNode(string name, Node parent, int placeAt)
    {
        var node = new Node(name, parent);
        node.SetLocalXY(Point(placeAt));
        return node;
    }

    void AddSprite(string name, string spriteName, int shaderType, int placeAt, int step)
    {
        var node = new Node(name, model);
        SpriteModelUtil.AddSprite(node, SpriteModelUtil.GetSprite(spriteName, itemData, assets), shaderType);
        Place(node, placeAt, step);
    }

    /// <summary>So many small steps behind the model, or before it.</summary>
    void Place(Node node, int placeAt, int step)
    {
        // A positive step goes behind the model, a negative one before it.
        var (place, depth) = (Point(placeAt), step * ZAxisConst.ITEM_INSIDE_GAP);
        node.SetLocalXYZ(place.X, place.Y, depth);
    }

    /// <summary>
    /// Takes four numbers: offset at at and at + 1, size at at + 2 and at + 3.
    /// </summary>
    void SetBox(BoxCollider? coll, int at)
    {
        if (coll == null) return;
        coll.Offset = Point(at);
        coll.Size = Point(at + 2);
    }

    /// <summary>
    /// For callers that need the sprite's size: a missing one ends the build, while AddSprite goes
    /// on without a picture.
    /// </summary>
    Sprite FindSprite(string name) => SpriteModelUtil.GetSprite(name, itemData, assets) ?? throw new FormatException($"There is no sprite {name}.");

    string Text(int at) => at < parts.Length ? parts[at] : throw new FormatException($"There are only {Count} values.");

    /// <summary>
    /// The invariant culture keeps the point as decimal sign whatever the system's language.
    /// </summary>
    float Number(int at) => float.TryParse(Text(at), NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
        ? number : throw new FormatException($"'{parts[at]}' is no number.");

    int Whole(int at) => JsonUtil.ParseInt(Text(at));

    float Length(int at) => Number(at) / 1000;

    Vector2 Point(int at) => new(Length(at), Length(at + 1));

    void TellMistake() => Log.Error($"{itemData.id}配置错误！ (spriteParams don't fit the variant or its model)");
}
