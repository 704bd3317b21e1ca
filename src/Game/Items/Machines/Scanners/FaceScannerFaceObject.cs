namespace Brambletown.Game;

/// <summary>A face on a screen, put together from the same parts as the faces of people.</summary>
public sealed class FaceScannerFaceObject : CharacterComponent
{
    /// <summary>The heights of the parts, as in the heads of grown-ups and of children.</summary>
    static readonly (string part, float adultY, float childY)[] joints =
    [
        ("Brow", 0.54f, 0.496f), ("Eye", 0.378f, 0.328f), ("Nose", 0.279f, 0.235f), ("Mouth", 0.171f, 0.134f),
        ("Feature", 0.243f, 0.193f), ("Tattoo", 0.45f, 0.42f),
    ];

    readonly Node? face, adultBody, childBody, adultHair, childHair;
    Node? body;
    string prefix = "";

    public FaceScannerFaceObject(Node head) : base(head)
    {
        face = head.Find("Face");
        (adultBody, childBody, adultHair, childHair) = (head.Find("Body1"), head.Find("Body2"), head.Find("Hair1"), head.Find("Hair2"));
        body = adultBody;
    }

    public FaceScannerItem.FaceType cType { get; private set; }

    public void SetFaceType(FaceScannerItem.FaceType type)
    {
        cType = type;
        var isChild = type == FaceScannerItem.FaceType.Child;
        prefix = isChild ? BundleManager.CHILD_RES_PREFIX : BundleManager.ADULT_RES_PREFIX;
        childBody.SetObjectActive(isChild);
        childHair.SetObjectActive(isChild);
        adultBody.SetObjectActive(!isChild);
        adultHair.SetObjectActive(!isChild);
        body = isChild ? childBody : adultBody;
        foreach (var (part, adultY, childY) in joints) face?.Find(part).SetLocalY(isChild ? childY : adultY);
    }

    public void SetBrow(int id) => SetPart("Brow", prefix + BodyData.PARM_BROW, id);

    public void SetEye(int id) => SetPart("Eye", prefix + BodyData.PARM_EYE, id, second: "Back");

    public void SetNose(int id) => SetPart("Nose", prefix + BodyData.PARM_NOSE, id);

    public void SetMouth(int id) => SetPart("Mouth", prefix + BodyData.PARM_MOUTH, id, second: "Front");

    public void SetFeature(int id) => SetPart("Feature", prefix + BodyData.PARM_FEATURE, id, second: "Back");

    /// <summary>Face paint is the same for all ages.</summary>
    public void SetTattoo(int id) => SetPart("Tattoo", BodyData.PARM_TATTOO, id);

    public void SetBrowColor(Color color) => SetColor("Brow", color);

    public void SetEyeColor(Color color) => SetColor("Eye", color);

    public void SetNoseColor(Color color) => SetColor("Nose", color);

    public void SetMouthColor(Color color) => SetColor("Mouth", color);

    public void SetFeatureColor(Color color) => SetColor("Feature", color);

    public void SetBodyColor(Color color) => body?.GetComponent<SpriteRenderer>().SetSpriteColor(color);

    /// <summary>0 takes the part away; a number below that leaves it as it is. The second layer keeps its own colours.</summary>
    void SetPart(string part, string row, int id, string second = "")
    {
        if (id < 0) return;
        var isFound = SetLayer("Sprite", $"{row}{id}");
        if (second != "") isFound |= SetLayer(second, $"{row}{id}{second}");
        if (id > 0 && !isFound) Log.Error($"{part.ToLowerInvariant()}配置不存在：{id} (no row for this part of the face)");

        bool SetLayer(string layer, string rowId)
        {
            var look = id == 0 ? null : FaceLooks.Find(rowId);
            ChangeSprite(face?.Find($"{part}/{layer}")?.GetComponent<SpriteRenderer>(), look?.sprite, look?.x ?? 0, look?.y ?? 0);
            return look != null;
        }
    }

    void SetColor(string part, Color color) => GetSpriteOf(face?.Find(part)).SetSpriteColor(color);
}
