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

    public void SetBrow(int id) => face.ShowFacePart("Brow", prefix, id);

    public void SetEye(int id) => face.ShowFacePart("Eye", prefix, id);

    public void SetNose(int id) => face.ShowFacePart("Nose", prefix, id);

    public void SetMouth(int id) => face.ShowFacePart("Mouth", prefix, id);

    public void SetFeature(int id) => face.ShowFacePart("Feature", prefix, id);

    /// <summary>Face paint is the same for all ages.</summary>
    public void SetTattoo(int id) => face.ShowFacePart("Tattoo", "", id);

    public void SetBrowColor(Color color) => SetColor("Brow", color);

    public void SetEyeColor(Color color) => SetColor("Eye", color);

    public void SetNoseColor(Color color) => SetColor("Nose", color);

    public void SetMouthColor(Color color) => SetColor("Mouth", color);

    public void SetFeatureColor(Color color) => SetColor("Feature", color);

    public void SetBodyColor(Color color) => body?.GetComponent<SpriteRenderer>().SetSpriteColor(color);

    /// <summary>What a style shows besides, such as the white of the eyes, keeps its colours.</summary>
    void SetColor(string part, Color color) => GetSpriteOf(face?.Find(part)).SetSpriteColor(color);
}
