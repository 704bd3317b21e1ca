/*
 * Builds the button picture of an accessory from its item row. SetId empties the button and checks
 * the row and its model, then Show lets the first field of spriteParams choose the reader:
 * ReadDescription for 666, ReadVariant otherwise. Either gives a front and a back layer, which Fit
 * scales and centres together once they are put on their images.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>An accessory as it looks when worn, in one or two layers. See <see cref="VariantBuilder"/> for what its row says.</summary>
public sealed class CharacterCustomViewBtnObjectCItem(Node root) : OptionPreview(root)
{
    /// <summary>
    /// Fit takes the smaller of this and 164 divided by the longer side: 20 units give 6, not 8.2,
    /// and 82 give 2.
    /// </summary>
    const float LargestScale = 6f;

    /// <summary>A sprite, and where it lies in units of a place.</summary>
    readonly record struct Layer(string SpriteName, Vector2 Place = default);

    public void SetId(string id)
    {
        // Comes before the checks, so that an id that fails them doesn't keep the last picture.
        Clear();
        if (SceneModel.Instance.GetItemData(id) is not { } row) Log.Error($"{id}不存在！ (no row has this id)");
        else if (!Scene.Instance.IsModelLoaded(row.model)) Log.Error($"{id}未找到对应资源！ (its model is not loaded)");
        else Show(row);
    }

    void Show(ItemData row)
    {
        var assets = (Scene.Instance.GetModelLoader(row.model)!.resource as Node)?.Find("Model")?.GetComponent<SpriteAssets>();
        var fields = row.spriteParams.Split(',');
        try
        {
            // Both layers are read before either is put, so a failure in the back one leaves no
            // lone front. Fit then finds no image on and does nothing.
            var (front, back) = fields[0] == "666" ? ReadDescription(row) : ReadVariant(row, fields);
            PutLayer("Front", front);
            PutLayer("Back", back);
        }
        catch (Exception failure) when (failure is FormatException or JsonException)
        {
            Log.Error($"{row.id}配置错误！{failure.Message} (its picture can't be built)");
        }
        Fit(LargestScale, isMirrored: row.dirX == -1 || fields[0] == "7");

        void PutLayer(string path, Layer? layer)
        {
            if (layer is { SpriteName: not ("" or DictConst.NONE_SPRITE) } shown)
                Put(path, SpriteModelUtil.GetSprite(shown.SpriteName, row, assets), shown.Place.X, shown.Place.Y);
        }
    }

    static (Layer? Front, Layer? Back) ReadVariant(ItemData row, string[] fields)
    {
        var name = row.spriteName;
        var main = new Layer(name);
        switch (fields[0])
        {
            case "4" when fields.Length > 5:
                return (new(name + "_drag", Point(2)), new(name + "_back", Point(8)));
            case "4" or "10":
                return (new(name + "_drag"), null);
            // With "5,120,-40,cap" the back sprite is cap, at (0.12, -0.04); without a fourth
            // field it is the main name plus "_back".
            case "5":
                return (main, new(fields.Length == 4 ? fields[3] : name + "_back", Point(1)));
            // A negative field 4 puts the light sprite in front of the main one, otherwise it lies
            // behind. In other states the main one stands alone.
            case "6" when row.state == 1:
                return Beside(new(name + "_light", Point(2)), step: Number(4));
            case "8":
                if (Number(1) > 1) Log.Error($"{row.id}存在多个Mask (its picture shows only the first mask)");
                return Beside(new(Text(2), Point(4)), step: Number(6));
            case not ("" or "6" or "7" or "9"):
                Log.Error($"{row.id}未处理过！ (its picture shows only the main sprite of this variant)");
                break;
        }
        return (main, null);

        (Layer?, Layer?) Beside(Layer other, float step) => step < 0 ? (other, main) : (main, other);

        string Text(int at) => at < fields.Length ? fields[at] : throw new FormatException($"There are only {fields.Length - 1} values.");

        // Text that is no number throws the FormatException that Show catches.
        float Number(int at) => float.Parse(Text(at), CultureInfo.InvariantCulture);

        Vector2 Point(int at) => new Vector2(Number(at), Number(at + 1)) / 1000;
    }

    /// <summary>Jewellery shows the shape that it takes on somebody, and not the heap that it lies in.</summary>
    static (Layer? Front, Layer? Back) ReadDescription(ItemData row)
    {
        // JSON has commas of its own, so it is cut from the whole string, not taken from the split
        // fields.
        var model = new NodeStructData(JsonNode.Parse(row.spriteParams["666,".Length..]) as JsonObject ?? throw new FormatException("One node is expected."));
        return row.scriptType switch
        {
            ItemScriptTypeConst.DRAG_JEWELRY or ItemScriptTypeConst.FACE_MASK => (Child("DragModel"), Child("Back")),
            ItemScriptTypeConst.HAD_BACK => (new(model.spriteName), null),
            _ => (new(model.spriteName), Child("Back")),
        };

        // Places count as they stand here, not in thousandths as in ReadVariant.
        Layer? Child(string name) => model.GetChild(name) is { } child ? new(child.spriteName, new(child.x, child.y)) : null;
    }
}
