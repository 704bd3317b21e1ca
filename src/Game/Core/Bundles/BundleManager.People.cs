namespace Brambletown.Game;

// The parts that people and their clothes are drawn with: sets of sprites in one model, which stays for the whole run.
public sealed partial class BundleManager
{
    public const string ADULT_RES_PREFIX = "", CHILD_RES_PREFIX = "child_", BABY_RES_PREFIX = "baby_";

    const string CHARACTER_MODEL = "characterresmodel";

    const float PREPARE_PAUSE = 0.3f;

    readonly Dictionary<string, Dictionary<string, Sprite>> characterSprites = [];
    LoaderGroup? characterLoading;

    /// <summary>None until it is loaded.</summary>
    public Node? characterResModel { get; private set; }

    /// <summary>
    /// Loads them, unless they are there, and fires <see cref="LoadEvent.LOAD_COMPLETE"/> or <see cref="LoadEvent.LOAD_ERROR"/>.
    /// Who asks meanwhile waits for the same end; after an error the next one tries again.
    /// </summary>
    public IRequest LoadCharacterResources()
    {
        if (characterResModel != null) Fire(new(LoadEvent.LOAD_COMPLETE));
        else if (characterLoading is not { IsDone: false })
        {
            var loader = new ResourceLoader(PathConst.MODEL + CHARACTER_MODEL, CHARACTER_MODEL + ".prefab", isCommonResource: true);
            loader.BindEnd(OnCharacterResLoadComplete);
            characterLoading = new();
            characterLoading.Load(loader);
        }
        return characterLoading!;
    }

    /// <summary>
    /// Loads them in a quiet moment, and unpacks the pages that every place and the creator draw people from: with pauses, so
    /// that no frame takes long.
    /// </summary>
    public IEnumerator<Wait> PrepareCharacterResources()
    {
        yield return Wait.Seconds(PREPARE_PAUSE);
        yield return Wait.Until(LoadCharacterResources());
        if (characterResModel == null) yield break;
        var sprites = characterResModel.GetComponentsInTree<SpriteAssets>().SelectMany(assets => assets.data?.sprites ?? []);
        foreach (var page in sprites.OfType<Sprite>().Select(sprite => sprite.Texture).Distinct().Where(page => !page.Name.Contains(PathConst.RARE_PAGE)))
        {
            page.Unpack();
            yield return Wait.Seconds(PREPARE_PAUSE);
        }
    }

    void OnCharacterResLoadComplete(BaseEvent evt)
    {
        var loader = (ResourceLoader)evt.sender!;
        characterResModel = loader.resource as Node;
        loader.Destroy();
        Fire(new(characterResModel == null ? LoadEvent.LOAD_ERROR : LoadEvent.LOAD_COMPLETE));
    }

    /// <summary>The print of a top.</summary>
    public Sprite? GetTopsIcon(int id) => FindSprite("TopsIcon", $"tops_icon_{id}");

    /// <summary>How many prints there are: their numbers begin with 1.</summary>
    public int GetTopsIconCount() => FindSet("TopsIcon")?.Count ?? 0;

    /// <summary>A garment as it lies in a wardrobe.</summary>
    public Sprite? GetTopsFoldSprite(string? id) => FindSprite("TopsFold", id);

    public Sprite? GetPantsFoldSprite(string? id) => FindSprite("PantsFold", id);

    public Sprite? GetChildClothingFoldSprite(string? id) => FindSprite("ChildClothingFold", id);

    public Sprite? GetBabyClothingFoldSprite(string? id) => FindSprite("BabyClothingFold", id);

    /// <summary>A part of a garment or of a body, whose name says for what age it is.</summary>
    public Sprite? GetClothingSprite(string? id) => FindSprite(id, "Clothing", "ChildClothing", "BabyClothing");

    /// <inheritdoc cref="GetClothingSprite"/>
    public Sprite? GetFaceSprite(string? id) => FindSprite(id, "Face", "ChildFace", "BabyFace");

    /// <summary>For all ages.</summary>
    public Sprite? GetHairSprite(string? id) => FindSprite("Hair", id);

    /// <summary>What moves over the eyes in some expressions, by age and number: "3", "child3", "baby3".</summary>
    public Node? GetFaceExAnim(string? val) => FindAnim(val, "Anim");

    /// <summary>The same for the mouth: "24mouth".</summary>
    public FrameAnimation? GetFaceExMouthAnim(string? val) =>
        val?.EndsWith("mouth", StringComparison.Ordinal) == true ? FindAnim(val[..^5], "MouthAnim")?.GetComponent<FrameAnimation>() : null;

    /// <summary>The same around the head. One serves all ages.</summary>
    public Node? GetFaceExEfcAnim(string? val) => FindAnim(val?.Replace("child", "").Replace("baby", ""), "EfcAnim");

    Sprite? FindSprite(string? id, string adultSet, string childSet, string babySet) =>
        id == null ? null
        : id.StartsWith(CHILD_RES_PREFIX, StringComparison.Ordinal) ? FindSprite(childSet, id)
        : id.StartsWith(BABY_RES_PREFIX, StringComparison.Ordinal) ? FindSprite(babySet, id)
        : FindSprite(adultSet, id);

    Sprite? FindSprite(string set, string? id) => string.IsNullOrEmpty(id) ? null : FindSet(set)?.GetValueOrDefault(id);

    Dictionary<string, Sprite>? FindSet(string name)
    {
        if (characterResModel == null) return null;
        if (!characterSprites.TryGetValue(name, out var sprites)) characterSprites[name] = sprites = ReadSet(characterResModel.Find(name));
        return sprites;
    }

    /// <summary>Where two have one name, the first of them counts.</summary>
    static Dictionary<string, Sprite> ReadSet(Node? set)
    {
        var sprites = new Dictionary<string, Sprite>();
        foreach (var sprite in set?.GetComponents<SpriteAssets>().SelectMany(assets => assets.data?.sprites ?? []) ?? [])
            if (sprite != null) sprites.TryAdd(sprite.Name, sprite);
        return sprites;
    }

    /// <summary>"child24" and "Anim" are the node "ChildFaceEx24Anim".</summary>
    Node? FindAnim(string? key, string kind)
    {
        if (string.IsNullOrEmpty(key)) return null;
        var digits = Math.Max(key.AsSpan().IndexOfAnyInRange('0', '9'), 0);
        var age = key[..digits] switch { "child" => "Child", "baby" => "Baby", _ => "" };
        return characterResModel?.Find($"{age}FaceEx{key[digits..]}{kind}");
    }
}
