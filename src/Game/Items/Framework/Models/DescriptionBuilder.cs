/*
 * Parses a JSON description and builds nodes from it recursively. Build sends the model itself to
 * Complete, which reuses the components already there, and its neighbours to Add, which makes new
 * nodes; both end in Finish, which adds the remaining components, places the node and calls Add
 * for its children. A malformed description throws, and SpriteModelUtil.GenerateSpriteModel
 * catches that and logs it, so nodes built before the mistake remain.
 */
using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>Builds a model as a row describes it, node by node: see <see cref="NodeStructData"/>.</summary>
sealed class DescriptionBuilder(ItemData itemData, SpriteAssets? assets)
{
    /// <summary>
    /// One description is the model itself. Of a list, the one named "Model" is; the others stand beside it.
    /// </summary>
    public void Build(Node model, string description)
    {
        var described = JsonNode.Parse(description);
        if (described is JsonArray list)
        {
            // Select is lazy: each entry is read just before it is built, so a bad third entry
            // still leaves the first two in place.
            foreach (var data in list.Select(Read))
            {
                if (data.name == "Model") Complete(model, data);
                else Add(data, model.Parent);
            }
        }
        else Complete(model, Read(described));
    }

    static NodeStructData Read(JsonNode? json) => json is JsonObject data ? new(data) : throw new FormatException("A node is described by an object.");

    /// <summary>The model is there already: it keeps what the description goes on with, and loses what that doesn't have.</summary>
    void Complete(Node model, NodeStructData data)
    {
        var renderer = model.GetComponent<SpriteRenderer>();
        // No sprite name means no renderer at all, while NONE_SPRITE keeps a renderer that shows
        // nothing.
        if (data.spriteName == "") renderer.DestroyNow();
        else Show(renderer ?? model.AddComponent<SpriteRenderer>(), data);

        var box = model.GetComponent<BoxCollider>();
        if (data.boxColls == null) box.DestroyNow();
        // The first box described takes over the model's present one, and further ones are added:
        // three described boxes and one present give one reused and two new. A null list skips the
        // loop, since a comparison with null is false; an empty list leaves the present box as it
        // is.
        for (var i = 0; i < data.boxColls?.Count; i++)
            SetBox(i == 0 && box != null ? box : model.AddComponent<BoxCollider>(), data.boxColls[i]);
        Finish(model, data);
    }

    void Add(NodeStructData data, Node? parent)
    {
        var node = new Node(data.name, parent);
        if (data.spriteName != "") Show(node.AddComponent<SpriteRenderer>(), data);
        foreach (var box in data.boxColls ?? []) SetBox(node.AddComponent<BoxCollider>(), box);
        Finish(node, data);
    }

    void Finish(Node node, NodeStructData data)
    {
        foreach (var polygon in data.polygonColls ?? [])
        {
            var coll = node.AddComponent<PolygonCollider>();
            coll.Offset = new(polygon.offsetX, polygon.offsetY);
            coll.Points = [.. polygon.points ?? []];
        }
        foreach (var circle in data.circleColls ?? [])
        {
            var coll = node.AddComponent<CircleCollider>();
            coll.Offset = new(circle.offsetX, circle.offsetY);
            coll.Radius = circle.radius;
        }
        foreach (var script in data.scripts ?? []) AddBehaviour(node, script);
        if (!data.isActive) node.Active = false;
        node.SetLocalXYZ(data.x, data.y, data.z);
        node.SetLocalScaleXY(data.scaleX, data.scaleY);
        node.LocalRotation = data.rotationZ;
        // Children come through Add even below the completed model, so only the top node reuses
        // components.
        foreach (var child in data.childs ?? []) Add(child, node);
    }

    static void SetBox(BoxCollider coll, BoxShapeStructData box)
    {
        // A zero offset isn't written, so a reused box keeps the offset it had.
        if (box.offsetX != 0 || box.offsetY != 0) coll.Offset = new(box.offsetX, box.offsetY);
        coll.Size = new(box.sizeX, box.sizeY);
    }

    void Show(SpriteRenderer renderer, NodeStructData data)
    {
        renderer.Sprite = data.spriteName == DictConst.NONE_SPRITE ? null : SpriteModelUtil.GetSprite(data.spriteName, itemData, assets);
        // A missing picture is only logged: the node stays, with its colliders, behaviours and
        // children.
        if (renderer.Sprite == null && data.spriteName != DictConst.NONE_SPRITE) Log.Error($"{itemData.id} {data.spriteName}不存在！ (no such sprite)");
        // From here on only values that differ from the default are written; a reused renderer
        // keeps its own colour, flips and draw mode otherwise.
        if (data.spriteColor != Color.White) renderer.Color = data.spriteColor;
        if (data.spriteFlipX) renderer.FlipX = true;
        if (data.spriteFlipY) renderer.FlipY = true;
        if (!data.spriteEnabled) renderer.Enabled = false;
        if (data.drawModel == SpriteDrawMode.Sliced)
        {
            renderer.DrawMode = SpriteDrawMode.Sliced;
            renderer.DrawnSize = new(data.drawWidth, data.drawHeight);
        }
        SpriteModelUtil.SetMaterial(renderer, data.spriteShaderType);
    }

    static void AddBehaviour(Node node, ScriptStructData script)
    {
        // A number outside the list stops the whole build, whereas a listed name without a
        // component is logged and the build goes on.
        if (script.scriptType < 0 || script.scriptType >= ScriptStructData.supportTypes.Count)
            throw new FormatException($"There is no behaviour {script.scriptType}.");
        var name = ScriptStructData.supportTypes[script.scriptType];
        if (ComponentTypes.Find(name) is { } type) node.AddComponent(type, behaviour => Settings.Read(behaviour, script.jsonData));
        else Log.Error($"异常！{name} (no component has this name)");
    }
}
