namespace Brambletown.ContentBuilder;

/// <summary>A sprite of each thing of a kind: which piece it shows, and the set and name by which the game finds it.</summary>
readonly record struct LookSprite(string Piece, string Set, string Name)
{
    /// <summary>What lies somewhere is put there by its middle, and not by a joint.</summary>
    public bool IsCentered => Piece is "fold" or "print" || IsAccessory;

    /// <summary>A picture of a thing without a drawing of its own: its row says where it goes.</summary>
    public bool IsAccessory => Set == LookKind.Accessories;
}

/// <summary>A row of each thing of a kind: its table, its id, and which piece goes into which field.</summary>
readonly record struct LookRow(string Table, string Id, params (string Field, string Piece)[] Sprites);

/// <summary>
/// What people are made of and what they wear: a kind for each file <c>people/FILE.json</c>, or several that differ in age.
/// "{0}" stands for the number that a thing has there.
/// </summary>
sealed record LookKind(string File, LookSprite[] Sprites, params LookRow[] Rows)
{
    /// <summary>The folder of sprites that hats, glasses and bags are shown from.</summary>
    public const string Accessories = "accessories";

    public float Scale { get; init; } = 1;

    /// <summary>The item that it is while nobody wears it, and the item's field for its number. None for what is no garment.</summary>
    public (string Id, string Field)? Item { get; init; }

    /// <summary>Accessories: the parts of the body that they are put on, as the fields of an item name it.</summary>
    public string[]? PutOn { get; init; }

    /// <summary>The type of the item, if it follows from the kind.</summary>
    public string? Type { get; init; }

    /// <summary>
    /// All heads are one drawing in three sizes, and so is whatever is on them; only the eyes of the young are larger.
    /// </summary>
    readonly record struct Age(string Prefix, string Sets, float Scale, float Eyes);

    static readonly Age[] ages = [new("", "", 0.9f, 0.85f), new("child_", "Child", 0.84f, 0.96f), new("baby_", "Baby", 0.68f, 0.84f)];

    // Arms and legs are mirrored with all that is on them: both sides show the same sprite.
    static readonly (string, string)[] limbs =
        [("leftUpperSprite", "upper"), ("rightUpperSprite", "upper"), ("leftLowerSprite", "lower"), ("rightLowerSprite", "lower")];

    public static readonly IReadOnlyList<LookKind> All =
    [
        new("tops", Clothes("", "tops{0}", "TopsFold"), new LookRow("tops", "{0}", [("topsSprite", "front"), ("topsBackSprite", "back"), .. limbs]))
            { Item = ("tops{0}", "topsId") },
        new("pants", Clothes("", "pants{0}", "PantsFold"), new LookRow("pants", "{0}", [("pantsSprite", "front"), ("pantsBackSprite", "back"), .. limbs]))
            { Item = ("pants{0}", "pantsId") },
        new("shoes", [new("shoe", "Clothing", "shoes{0}")], new LookRow("shoes", "{0}", ("leftSprite", "shoe"), ("rightSprite", "shoe")))
            { Item = ("shoes{0}", "shoesId") },
        new("outfits", [.. Clothes("Child", "child_outfit{0}", "ChildClothingFold"), new("leg", "ChildClothing", "child_outfit{0}_leg")],
            new LookRow("tops", "child_{0}", [("topsSprite", "front"), ("topsBackSprite", "back"), .. limbs]),
            new LookRow("pants", "child_{0}", ("leftUpperSprite", "leg"), ("rightUpperSprite", "leg")))
            { Item = ("childclothing{0}", "topsId") },
        new("babysuits", Clothes("Baby", "baby_suit{0}", "BabyClothingFold"), new LookRow("tops", "baby_{0}", ("topsSprite", "front")))
            { Item = ("babyclothing{0}", "topsId") },
        new("hair",
            [new("front", "Hair", "frontHair{0}"), new("ribbon", "Hair", "frontHair{0}Front"), new("back", "Hair", "backHair{0}"), new("tie", "Hair", "backHair{0}Front")],
            new("body", "frontHair{0}", ("sprite", "front")), new("body", "frontHair{0}Front", ("sprite", "ribbon")),
            new("body", "backHair{0}", ("sprite", "back")), new("body", "backHair{0}Front", ("sprite", "tie")))
            { Scale = ages[0].Scale },
        Skin("skin", ages[0]), Skin("childskin", ages[1]), Skin("babyskin", ages[2]),
        .. ages.SelectMany(age => new[]
        {
            OnFace("brows", "brow{0}", age), OnFace("eyes", "eye{0}", age) with { Scale = age.Eyes }, OnFace("noses", "nose{0}", age),
            OnFace("mouths", "mouth{0}", age), OnFace(age == ages[0] ? "features" : "childfeatures", "feature{0}", age),
            Mood(age, age.Scale, "brow", "mouth", "mask"), Mood(age, age.Eyes, "eye"),
        }),
        OnFace("tattoos", "tattoo{0}", ages[0]),
        Accessory("hats", "hat", ["Head"], ages[0].Scale), Accessory("glasses", "glass", ["Face"], ages[0].Scale),
        Accessory("disguises", "face", ["Face"], ages[0].Scale), Accessory("masks", "face", ["Face"], ages[0].Scale),
        Accessory("earrings", "left", ["Face"], ages[0].Scale, "{0}l", "LEFT_EAR_ITEM"), Accessory("earrings", "right", ["Face"], ages[0].Scale, "{0}r", "RIGHT_EAR_ITEM"),
        // A child's model has an "AttachPoint" on body and arms that makes a grown-up's things fit: so their places are the same.
        Accessory("bags", "bag", ["Body", "ChildBody"], 1), Accessory("handwear", "hand", ["Hand"], 1), Accessory("legwear", "leg", ["Leg"], 1),
        new("marks", [new("mark", "Face", "face_{0}")]) { Scale = ages[0].Scale },
        new("prints", [new("print", "TopsIcon", "tops_icon_{0}"), new("print", "TopsFold", "tops_fold_icon_{0}")]),
    ];

    static LookSprite[] Clothes(string age, string name, string foldedSet) =>
    [
        new("front", age + "Clothing", name), new("back", age + "Clothing", name + "_back"),
        new("upper", age + "Clothing", name + "_upper"), new("lower", age + "Clothing", name + "_lower"), new("fold", foldedSet, "{0}"),
    ];

    /// <summary>Its sprites are what is before the wearer, what is behind them, and how it lies, in this order.</summary>
    static LookKind Accessory(string file, string piece, string[] putOn, float scale, string id = "{0}", string? type = null) =>
        new(file, [new(piece, Accessories, id), new(piece + "-back", Accessories, id + "_back"), new(piece + "-lying", Accessories, id + "_lying")])
        { Scale = scale, PutOn = putOn, Type = type };

    /// <summary>The body itself, in the colour of paper: the game gives it the colour of somebody's skin.</summary>
    static LookKind Skin(string file, Age age)
    {
        string[] pieces = ["body", "head", "upperArm", "lowerArm", "upperLeg", "lowerLeg"];
        return new(file, [.. pieces.Select(piece => new LookSprite(piece, age.Sets + "Clothing", $"{age.Prefix}{piece}{{0}}"))],
            [.. pieces.SelectMany(piece => NamesOf(piece).Select(name => new LookRow("body", $"{age.Prefix}{name}{{0}}", ("sprite", piece))))]);

        static string[] NamesOf(string piece) => piece is "body" or "head" ? [piece]
            : [$"left{char.ToUpperInvariant(piece[0])}{piece[1..]}", $"right{char.ToUpperInvariant(piece[0])}{piece[1..]}"];
    }

    /// <summary>A part of the face, and what lies behind or before it in colours of its own.</summary>
    static LookKind OnFace(string file, string name, Age age)
    {
        (string Piece, string Ending)[] layers = [("", ""), ("back", "Back"), ("front", "Front")];
        return new(file, [.. layers.Select(layer => new LookSprite(layer.Piece, age.Sets + "Face", age.Prefix + name + layer.Ending))],
            [.. layers.Select(layer => new LookRow("body", age.Prefix + name + layer.Ending, ("sprite", layer.Piece)))])
        { Scale = age.Scale };
    }

    /// <summary>What a face shows instead of its own brows, eyes and mouth, by the number of the expression.</summary>
    static LookKind Mood(Age age, float scale, params string[] pieces) =>
        new("moods", [.. pieces.Select(piece => new LookSprite(piece, age.Sets + "Face", $"{age.Prefix}ex_{piece}_{{0}}"))]) { Scale = scale };
}
