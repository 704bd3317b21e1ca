using System.Text.Json.Nodes;

namespace Brambletown.ContentBuilder;

/// <summary>
/// Completes the row of a hat, a bag or a watch from its pictures, which show how it is worn: so that is where it goes. The
/// item's 0,0 is the middle of their lower edge, and each sprite is held by its own middle.
/// </summary>
static class AccessoryRow
{
    /// <summary>A sprite, and what it covers in units from the joint that it is drawn at, y upwards.</summary>
    public readonly record struct Picture(string Name, Vector2 Min, Vector2 Max)
    {
        public Vector2 Size => Max - Min;

        public Vector2 Center => (Min + Max) / 2;

        public static Picture Of(string name, Painted painted)
        {
            var topLeft = painted.TopLeft * new Vector2(1, -1) / Painter.PixelsPerUnit;
            var size = new Vector2(painted.Width, painted.Height) / painted.Density / Painter.PixelsPerUnit;
            return new(name, topLeft with { Y = topLeft.Y - size.Y }, topLeft with { X = topLeft.X + size.X });
        }
    }

    /// <summary>What the row says already stays.</summary>
    public static void Complete(JsonObject row, LookKind kind, Picture front, Picture? back, Picture? lying)
    {
        var whole = back is { } behind ? front with { Min = Vector2.Min(front.Min, behind.Min), Max = Vector2.Max(front.Max, behind.Max) } : front;
        var foot = whole.Center with { Y = whole.Min.Y };
        if (kind.Type != null) row.TryAdd("type", kind.Type);
        row["model"] = "@" + LookKind.Accessories;
        row["spriteName"] = front.Name;
        foreach (var part in kind.PutOn!) PutOn(row, part, foot);
        if (back == null && lying == null) return;

        row["spriteSizeExist"] = true;
        SetPoint(row, "spriteSize", whole.Size);
        if (lying is { } heap) Describe(row, heap, front, back, whole, foot);
        else AddBack(row, front, back!.Value, foot);
    }

    static void PutOn(JsonObject row, string part, Vector2 at)
    {
        if (!row.TryAdd("canPut" + part, true) && row["canPut" + part]?.ToJsonString() != "true") return;
        if (part != "Head")
        {
            SetPoint(row, "put" + part, at);
            return;
        }
        row.TryAdd("putHeadX", new JsonArray(Rounded(at.X)));
        row.TryAdd("putHeadY", new JsonArray(Rounded(at.Y)));
        row.TryAdd("putHeadAngle", new JsonArray(0));
    }

    /// <summary>Variant 5 of the sprite models: "Back" is placed from the front, in thousandths.</summary>
    static void AddBack(JsonObject row, Picture front, Picture back, Vector2 foot)
    {
        row["spriteModelOffsetExist"] = true;
        SetPoint(row, "spriteModelOffset", front.Center - foot);
        var offset = (back.Center - front.Center) * 1000;
        row["spriteParams"] = FormattableString.Invariant($"5,{(int)MathF.Round(offset.X)},{(int)MathF.Round(offset.Y)}");
    }

    /// <summary>The nodes of a <see cref="DragJewelryItem"/>: the model shows how it lies, "DragModel" and "Back" how it is worn.</summary>
    static void Describe(JsonObject row, Picture lying, Picture front, Picture? back, Picture whole, Vector2 foot)
    {
        var model = new NodeStructData { spriteName = lying.Name, y = Rounded(lying.Size.Y / 2), boxColls = [Box(default, lying.Size)] };
        var worn = Part("DragModel", front);
        worn.boxColls = [Box(whole.Center - front.Center, whole.Size)];
        model.childs = back is { } behind ? [worn, Part("Back", behind)] : [worn];
        row["spriteParams"] = "666," + model.Pack();
        // Or the box of the model would keep the offset that it is given for the size of the worn look.
        row["resetSpriteOffset"] = true;
        row.TryAdd("scriptType", nameof(ItemScriptTypeConst.DRAG_JEWELRY));

        NodeStructData Part(string name, Picture picture) =>
            new() { name = name, spriteName = picture.Name, x = Rounded(picture.Center.X - foot.X), y = Rounded(picture.Center.Y - foot.Y - model.y) };

        static BoxShapeStructData Box(Vector2 offset, Vector2 size) =>
            new() { offsetX = Rounded(offset.X), offsetY = Rounded(offset.Y), sizeX = Rounded(size.X), sizeY = Rounded(size.Y) };
    }

    static void SetPoint(JsonObject row, string name, Vector2 point)
    {
        row.TryAdd(name + "X", Rounded(point.X));
        row.TryAdd(name + "Y", Rounded(point.Y));
    }

    static float Rounded(float value) => MathF.Round(value, 3);
}
