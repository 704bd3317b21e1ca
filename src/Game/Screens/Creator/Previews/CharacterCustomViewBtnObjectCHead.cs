using static Brambletown.Game.CharacterCustomView;

namespace Brambletown.Game;

/// <summary>The head of whoever is picked, with one part exchanged. It has hair only where hair is chosen, which would hide the brows.</summary>
public sealed class CharacterCustomViewBtnObjectCHead : OptionPreview
{
    const float LargestScale = 1.4f, LargestCloseUp = 1.75f, LargestScaleWithHair = 1.05f;

    /// <summary>Brows and noses are small, so their face fills the button, and has no ears.</summary>
    const float CloseUp = 1.09f;

    /// <summary>Their places differ between grown-ups and children.</summary>
    static readonly string[] joints = ["Face/Brow", "Face/Eye", "Face/Nose", "Face/Mouth", "Face/Feature", "Face/Tattoo", "FrontHair", "BackHair"];

    static readonly CustomType[] faceParts = [CustomType.Brow, CustomType.Eye, CustomType.Nose, CustomType.Mouth, CustomType.Feature, CustomType.Tattoo];

    /// <summary>The layer that takes the part's colour; hair has a second one behind the head.</summary>
    readonly Dictionary<CustomType, Image> tinted;

    readonly Image backHair;

    public CharacterCustomViewBtnObjectCHead(Node root) : base(root)
    {
        tinted = faceParts.ToDictionary(part => part, part => ImageAt($"Face/{part}/Sprite"));
        (tinted[CustomType.Hair], backHair) = (ImageAt("FrontHair/Sprite"), ImageAt("BackHair/Sprite"));
    }

    /// <summary>Whether anything is drawn for that number.</summary>
    public static bool HasRow(CharacterItem character, CustomType part, int id)
    {
        var row = GetRowId(character, part, id);
        return SceneModel.Instance.GetBodyData(row) != null || SceneModel.Instance.GetBodyData(row + GetSecondLayer(part)) != null;
    }

    /// <summary>Copies the person's look, but for the one part, which gets that number.</summary>
    public void SetLook(CharacterItem character, CustomType type, int id)
    {
        Clear();
        // Hair and beards are shown with the whole head.
        var isWhole = type == CustomType.Hair || type == CustomType.Feature && character.type != CharacterItem.Type.Child;
        SetCharacterType(character, isWhole ? "Body" : "Face");
        foreach (var part in faceParts) SetFacePart(character, part, part == type ? id : character.GetPartId(part));
        if (type == CustomType.Hair) SetHairId(character, id);
        foreach (var part in tinted.Keys) SetColor(part, character.GetPartColor(part));
        if (isWhole) Fit(type == CustomType.Hair ? LargestScaleWithHair : LargestScale);
        else Fit(LargestCloseUp, closeUp: CloseUp);
    }

    public void SetColor(CustomType part, Color color)
    {
        if (tinted.TryGetValue(part, out var image)) image.Color = color;
        if (part == CustomType.Hair) backHair.Color = color;
    }

    /// <summary>The joints are those of the person's model, and not their own: those move with every look and blink.</summary>
    void SetCharacterType(CharacterItem character, string skin)
    {
        var body = ImageAt((character.type == CharacterItem.Type.Child ? "Child" : "Adult") + skin);
        (body.Enabled, body.Color) = (true, character.GetBodyColor());
        var model = Scene.Instance.GetModelLoader(character.itemData.model)?.resource as Node;
        foreach (var path in joints)
        {
            if (model?.Find("Model/Body/Head")?.Find(path) is not { } drawn) continue;
            var joint = Root.Find(path)!;
            joint.SetLocalXY(drawn.LocalPosition.XY * Canvas.UnitsPerWorldUnit);
            joint.LocalScale = drawn.LocalScale;
        }
    }

    void SetFacePart(CharacterItem character, CustomType part, int id)
    {
        if (id == 0) return;
        var (row, second) = (GetRowId(character, part, id), GetSecondLayer(part));
        PutLayer("Sprite", row);
        if (second != "") PutLayer(second, row + second);
        if (!HasRow(character, part, id)) Log.Error($"{GetRowName(part)}配置不存在：{id} (no row for this part of the face)");

        void PutLayer(string layer, string rowId)
        {
            if (FaceLooks.Find(rowId) is { } look) Put($"Face/{part}/{layer}", look.sprite, look.x, look.y);
        }
    }

    void SetHairId(CharacterItem character, int id)
    {
        PutHair("FrontHair", $"{BodyData.PARM_FRONT_HAIR}{id}");
        PutHair("BackHair", $"{BodyData.PARM_BACK_HAIR}{id}");
        if (!HasRow(character, CustomType.Hair, id)) Log.Error($"{id}不存在！ (no row for this hair)");

        void PutHair(string joint, string rowId)
        {
            PutLayer($"{joint}/Sprite", rowId);
            PutLayer($"{joint}/Front", rowId + "Front");
        }

        void PutLayer(string path, string rowId)
        {
            if (SceneModel.Instance.GetBodyData(rowId) is { } row)
                Put(path, BundleManager.Instance.GetHairSprite(row.sprite), row.spriteX, GameUtil.CalculateHairY(id, character.type, row.spriteY));
        }
    }

    /// <summary>Face paint and hair are the same for all ages.</summary>
    static string GetRowId(CharacterItem character, CustomType part, int id) =>
        $"{(part is CustomType.Tattoo or CustomType.Hair ? "" : character.resPrefix)}{GetRowName(part)}{id}";

    static string GetRowName(CustomType part) => part switch
    {
        CustomType.Brow => BodyData.PARM_BROW,
        CustomType.Eye => BodyData.PARM_EYE,
        CustomType.Nose => BodyData.PARM_NOSE,
        CustomType.Mouth => BodyData.PARM_MOUTH,
        CustomType.Feature => BodyData.PARM_FEATURE,
        CustomType.Tattoo => BodyData.PARM_TATTOO,
        _ => BodyData.PARM_FRONT_HAIR,
    };

    /// <summary>It keeps its own colours. This is both the name of its node and the end of its row's id.</summary>
    static string GetSecondLayer(CustomType part) => part switch
    {
        CustomType.Eye or CustomType.Feature => "Back",
        CustomType.Mouth or CustomType.Hair => "Front",
        _ => "",
    };
}
