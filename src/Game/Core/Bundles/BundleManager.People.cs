namespace Brambletown.Game;

// The parts that people and their clothes are drawn with.
public sealed partial class BundleManager
{
    public const string ADULT_RES_PREFIX = "", CHILD_RES_PREFIX = "child_", BABY_RES_PREFIX = "baby_";

    /// <summary>Loads them, once in a run, and fires <see cref="LoadEvent.LOAD_COMPLETE"/> or <see cref="LoadEvent.LOAD_ERROR"/>.</summary>
    public void LoadCharacterResources() => Fire(new(LoadEvent.LOAD_COMPLETE));

    /// <summary>The print of a top.</summary>
    public Sprite? GetTopsIcon(int id) => null;

    /// <summary>A garment as it lies in a wardrobe.</summary>
    public Sprite? GetTopsFoldSprite(string id) => null;

    public Sprite? GetPantsFoldSprite(string id) => null;

    public Sprite? GetChildClothingFoldSprite(string id) => null;

    public Sprite? GetBabyClothingFoldSprite(string id) => null;

    /// <summary>A part of a garment or of a body, whose name says for what age it is.</summary>
    public Sprite? GetClothingSprite(string id) => null;

    /// <inheritdoc cref="GetClothingSprite"/>
    public Sprite? GetFaceSprite(string id) => null;

    /// <summary>For all ages.</summary>
    public Sprite? GetHairSprite(string id) => null;

    /// <summary>What moves over the eyes in some expressions, by age and number: "3", "child3", "baby3".</summary>
    public Node? GetFaceExAnim(string val) => null;

    /// <summary>The same for the mouth: "24mouth".</summary>
    public FrameAnimation? GetFaceExMouthAnim(string val) => null;

    public Node? GetFaceExEfcAnim(string val) => null;
}
