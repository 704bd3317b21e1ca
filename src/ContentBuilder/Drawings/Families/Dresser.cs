/*
 * Builds standing figures as node trees from model templates, data rows and sprites, all read from
 * bundles. The constructor fills the tables and the sprite lookup, which are only read afterwards.
 * For each person a changed copy of the item row is made first, then a copy of the model's
 * template is ordered in depth and given its sprites. A mood and worn things come last, because
 * they replace, hide or add to what that step has set.
 */
using System.Globalization;
using System.Reflection;

namespace Brambletown.ContentBuilder;

/// <summary>Puts people together from their templates and rows, standing at rest.</summary>
sealed class Dresser
{
    /// <summary>Where the game draws the parts: how many small steps behind the node above it, or before it.</summary>
    static readonly Dictionary<string, int> ranks = new()
    {
        ["Body/Sprite"] = -10, ["Tops"] = -13, ["Tops/Back"] = 20, ["Tops/Icon"] = -1, ["Pants"] = -11, ["Pants/Back"] = 18, ["Head"] = -12,
        ["UpperArm"] = -1, ["UpperArm/Clothing"] = -2, ["LowerArm"] = -1, ["LowerArm/Clothing"] = -2,
        ["UpperLeg"] = -8, ["UpperLeg/Clothing"] = -1, ["LowerLeg"] = 3, ["LowerLeg/Clothing"] = -2, ["Shoe"] = -1,
        ["FrontHair"] = -14, ["FrontHair/Front"] = -1, ["BackHair"] = 14, ["BackHair/Front"] = -1,
        ["Face"] = -5, ["Brow"] = -5, ["Eye"] = -4, ["Eye/Back"] = 1, ["Nose"] = -2, ["Mouth/Front"] = -1, ["ExMask"] = 1, ["Feature"] = 2, ["Feature/Back"] = 1, ["Tattoo"] = 4,
    };

    /// <summary>
    /// Sprites by name, from the sets below the moving model. Where two sets hold the same name,
    /// the first one found wins.
    /// </summary>
    readonly Dictionary<string, Sprite> sprites = [];
    /// <summary>
    /// Holds the sprite sets and the animations for moods. People get copies of its nodes, so one
    /// person's changes don't reach the next.
    /// </summary>
    readonly Node moving;
    readonly Dictionary<string, ItemData> items;
    readonly Dictionary<string, TopsData> tops;
    readonly Dictionary<string, PantsData> pants;
    readonly Dictionary<int, ShoesData> shoes;
    readonly Dictionary<string, BodyData> body;
    /// <summary>
    /// Rows tied together by index: a child's parentIndex names the row that it belongs to, and its
    /// item is then worn by that root's person.
    /// </summary>
    readonly StorageBoxData[] everybody;

    readonly Bundle pictures = Bundle.Open("assets/sprite/people").Result!, accessories = Bundle.Open("assets/sprite/accessories").Result!;

    public Dresser()
    {
        var config = Bundle.Open("prefabs/config/gameconfig").Result!;
        // The marks are switched on a fresh copy of the bytes, so the loaded asset keeps its own.
        T[] Read<T>(FieldList<T> table) where T : class, new() => table.Read(new(Tables.SwitchMark([.. ((BytesAsset)config.Load(table.TableName + ".bytes").Result!).Bytes])));
        // ToDictionary throws on a repeated id, here and for the tables below, so ids have to be
        // unique within each table.
        items = Read(ItemData.Table).ToDictionary(row => row.id);
        tops = Read(TopsData.Table).ToDictionary(row => row.id);
        pants = Read(PantsData.Table).ToDictionary(row => row.id);
        shoes = Read(ShoesData.Table).ToDictionary(row => row.id);
        body = Read(BodyData.Table).ToDictionary(row => row.id);
        everybody = Read(StorageBoxData.Table);
        moving = (Node)Bundle.Open("prefabs/model/characterresmodel").Result!.Load("characterresmodel").Result!;
        // Sets on nodes whose names end in "Fold" are left out, so their sprites can't be found by
        // name.
        foreach (var set in moving.GetComponentsInTree<SpriteAssets>().Where(set => !set.Node.Name.EndsWith("Fold")))
            foreach (var sprite in set.data!.sprites) if (sprite != null) sprites.TryAdd(sprite.Name, sprite);
    }

    /// <summary>Those people, changed and adorned as said: "character1,hairId=12,headitem16"; for no name everybody.</summary>
    public IEnumerable<Node> Make(string[] names) => names.Length > 0 ? names.Select(name => name.Split(',')).Select(MakeOne)
        : [.. everybody.Where(row => row.IsRoot).Select(row => MakeOne([row.itemId, .. everybody.Where(child => child.parentIndex == row.index).Select(child => child.itemId)])),
            .. items.Values.Where(item => item.scriptType == ItemScriptTypeConst.BABY).Select(Make)];

    /// <summary>
    /// The first word is an item's id; an unknown one throws. Of the others, "hairId=12" changes a
    /// field, "mood=5" picks a face and "headitem16", without an equals sign, is a thing to wear.
    /// </summary>
    Node MakeOne(string[] words)
    {
        var node = Make(Change(items[words[0]], [.. words.Skip(1).Where(word => word.Contains('=') && !word.StartsWith("mood="))]));
        if (words.FirstOrDefault(word => word.StartsWith("mood=")) is { } mood) ShowMood(node.Find("Model/Body/Head/Face")!, items[words[0]].model, mood[5..]);
        foreach (var thing in words.Skip(1).Where(word => !word.Contains('=')).Select(word => items[word])) Adorn(node.Find("Model/Body")!, thing);
        return node;
    }

    /// <summary>
    /// Changes a finished face to a mood. A "child" with mood 5 gets the sprite "child_ex_eye_5"
    /// for its eyes; a name without a sprite leaves that part empty.
    /// </summary>
    void ShowMood(Node face, string model, string mood)
    {
        var (prefix, age) = model switch { "child" => ("child_", "Child"), "baby" => ("baby_", "Baby"), _ => ("", "") };
        foreach (var (path, part) in new[] { ("Brow", "brow"), ("Eye", "eye"), ("Mouth", "mouth"), ("ExMask", "mask") })
        {
            var name = $"{prefix}ex_{part}_{mood}";
            // Moods 31 and 32 only change the mask; brow, eyes and mouth stay as the row has them.
            if (mood is "31" or "32" && part != "mask") continue;
            var (at, shown) = (face.Find(path + "/Sprite")!, sprites.GetValueOrDefault(name));
            // Only X and Y move. Z stays, as it holds the drawing order that Make has set.
            at.LocalPosition = new(FaceConst.GetOffset(name), at.LocalPosition.Z);
            var renderer = at.GetComponent<SpriteRenderer>()!;
            renderer.Sprite = shown;
            // The brow keeps the colour from the person's row; the other mood sprites are shown
            // untinted.
            if (part != "brow") renderer.Color = Color.White;
            foreach (var other in new[] { "Back", "Front" }) if (face.Find($"{path}/{other}") is { } layer) layer.Active = false;
        }
        // Mood 20 borrows the animation of mood 8. A mood without one adds nothing. The depth of
        // -0.001 is 100 of the small steps in ranks, which puts it before the eye's own layers.
        if (moving.Find($"{age}FaceEx{(mood == "20" ? "8" : mood)}Anim")?.Copy(under: face.Find("Eye")) is { } anim) anim.LocalPosition = new(0, 0, -0.001);
        if (mood == "32") moving.Find("FaceEx32EfcAnim")!.Copy(under: face.Find("ExEfc")).LocalPosition = new(0, 0, -0.001);
        // The figure stands still, so the last but one picture of the mouth's animation stands for
        // all of it. The set needs at least two.
        if (moving.Find($"{age}FaceEx{mood}MouthAnim")?.GetComponent<FrameAnimation>() is { } book)
            face.Find("Mouth/Sprite")!.GetComponent<SpriteRenderer>()!.Sprite = book.assets!.sprites[^2];
    }

    /// <summary>
    /// Puts a thing on the body or the head. A place on the body goes before one on the face, and
    /// that before the first of the places on the head.
    /// </summary>
    void Adorn(Node body, ItemData thing)
    {
        var head = body.Find("Head/AttachPoint") ?? body.Find("Head")!;
        var place = thing.canPutBody ? new Vector2(thing.putBodyX, thing.putBodyY) : thing.canPutFace ? new(thing.putFaceX, thing.putFaceY) : new(thing.putHeadX![0], thing.putHeadY![0]);
        var sprite = accessories.GetAll<Sprite>().First(one => one.Name == thing.spriteName);
        // Raised by half the sprite's height: one that is 0.4 high sits 0.2 above its place.
        new Node(thing.id, thing.canPutBody ? body : head) { LocalPosition = new(place + new Vector2(0, sprite.Size.Y / 2), -0.0005) }
            .AddComponent<SpriteRenderer>(renderer => renderer.Sprite = sprite);
        if (!thing.hideHair) return;
        foreach (var name in new[] { "Head/FrontHair", "Head/BackHair" }) if (body.Find(name) is { } hair) hair.Active = false;
    }

    /// <summary>
    /// Copies the row field by field, so that the changes stay with this one person and the shared
    /// table keeps its values.
    /// </summary>
    static ItemData Change(ItemData item, string[] changes)
    {
        var changed = new ItemData();
        foreach (var field in typeof(ItemData).GetFields(BindingFlags.Public | BindingFlags.Instance)) field.SetValue(changed, field.GetValue(item));
        // Names must match a public field exactly, or this throws. Values are read as short, so
        // 40000 overflows, and the field's type must be able to take a short.
        foreach (var change in changes)
            typeof(ItemData).GetField(change.Split('=')[0])!.SetValue(changed, short.Parse(change.Split('=')[1], CultureInfo.InvariantCulture));
        return changed;
    }

    Node Make(ItemData item)
    {
        var node = ((Node)Bundle.Open("prefabs/model/" + item.model).Result!.Load(item.model).Result!).Copy();
        var prefix = item.model == "grownup" ? "" : item.model + "_";
        var root = node.Find("Model/Body")!;
        // Sets the depth of each node from a renderer up to the body. "Parent/Name" is looked up
        // before the plain name, and a node in neither form gets 0. For "Tops/Back/Sprite" that
        // makes 0, 20 and -13 steps, together 7 behind the body.
        foreach (var part in root.GetComponentsInTree<SpriteRenderer>().Select(one => one.Node).ToList())
            for (var above = part; above != root; above = above.Parent!)
                if (ranks.TryGetValue($"{above.Parent!.Name}/{above.Name}", out var rank) || ranks.TryGetValue(above.Name, out rank))
                    above.LocalPosition = new(above.LocalPosition.XY, rank * 0.00001);
                else above.LocalPosition = new(above.LocalPosition.XY, 0);

        Body("Sprite", "body", item.bodyId, item.bodyColor);
        Body("Head/Sprite", "head", item.headId, item.bodyColor);
        foreach (var side in new[] { "left", "right" })
        {
            var (hand, leg) = (side == "left" ? "LeftHand" : "RightHand", side == "left" ? "LeftLeg" : "RightLeg");
            Body(hand + "/UpperArm/Sprite", side + "UpperArm", item.bodyId, item.bodyColor);
            Body(hand + "/UpperArm/LowerArm/Sprite", side + "LowerArm", item.bodyId, item.bodyColor);
            Body(leg + "/UpperLeg/Sprite", side + "UpperLeg", item.bodyId, item.bodyColor);
            Body(leg + "/UpperLeg/LowerLeg/Sprite", side + "LowerLeg", item.bodyId, item.bodyColor);
        }
        Body("Head/Face/Brow/Sprite", "brow", item.browId, item.browColor);
        Body("Head/Face/Eye/Sprite", "eye", item.eyeId, item.eyeColor);
        Body("Head/Face/Eye/Back", "eye", item.eyeId, Color.White, "Back");
        Body("Head/Face/Nose/Sprite", "nose", item.noseId, item.noseColor);
        Body("Head/Face/Mouth/Sprite", "mouth", item.mouthId, item.mouthColor);
        Body("Head/Face/Mouth/Front", "mouth", item.mouthId, Color.White, "Front");
        Body("Head/Face/Feature/Sprite", "feature", item.featureId, item.featureColor);
        Body("Head/Face/Feature/Back", "feature", item.featureId, Color.White, "Back");
        // Hair rows have no model in their key, so all models share them. Body reads this variable
        // at each call, which is why it is emptied here and set again before the clothes.
        prefix = "";
        Body("Head/FrontHair/Sprite", "frontHair", item.hairId, item.hairColor);
        Body("Head/FrontHair/Front", "frontHair", item.hairId, Color.White, "Front");
        Body("Head/BackHair/Sprite", "backHair", item.hairId, item.hairColor);
        Body("Head/BackHair/Front", "backHair", item.hairId, Color.White, "Front");
        prefix = item.model == "grownup" ? "" : item.model + "_";
        if (tops.GetValueOrDefault(prefix + item.topsId) is { } top)
        {
            Put("Tops/Sprite", top.topsSprite);
            Put("Tops/Back/Sprite", top.topsBackSprite);
            Put("LeftHand/UpperArm/Clothing/Sprite", top.leftUpperSprite);
            Put("RightHand/UpperArm/Clothing/Sprite", top.rightUpperSprite);
            Put("LeftHand/UpperArm/LowerArm/Clothing/Sprite", top.leftLowerSprite);
            Put("RightHand/UpperArm/LowerArm/Clothing/Sprite", top.rightLowerSprite);
        }
        if (item.topsIconId > 0) Put("Tops/Icon", "tops_icon_" + item.topsIconId);
        // Grown-ups find their trousers by pantsId, the other models by topsId with their prefix,
        // such as "child_4"; a pantsId does nothing for those.
        if (pants.GetValueOrDefault(prefix == "" ? $"{item.pantsId}" : prefix + item.topsId) is { } legs)
        {
            Put("Pants/Sprite", legs.pantsSprite);
            Put("Pants/Back/Sprite", legs.pantsBackSprite);
            Put("LeftLeg/UpperLeg/Clothing/Sprite", legs.leftUpperSprite);
            Put("RightLeg/UpperLeg/Clothing/Sprite", legs.rightUpperSprite);
            Put("LeftLeg/UpperLeg/LowerLeg/Clothing/Sprite", legs.leftLowerSprite);
            Put("RightLeg/UpperLeg/LowerLeg/Clothing/Sprite", legs.rightLowerSprite);
        }
        if (shoes.GetValueOrDefault(item.shoesId) is { } pair)
        {
            Put("LeftLeg/UpperLeg/LowerLeg/Shoe/Sprite", pair.leftSprite);
            Put("RightLeg/UpperLeg/LowerLeg/Shoe/Sprite", pair.rightSprite);
        }
        return node;

        // Builds the key from model, part, number and ending, as in "child_eye3Back". Without such
        // a row the template's sprite stays.
        void Body(string path, string part, int id, Color color, string ending = "")
        {
            if (body.GetValueOrDefault($"{prefix}{part}{id}{ending}") is { } row) Put(path, row.sprite, color);
        }

        // A path that the model lacks is passed over. An unknown sprite name clears the picture,
        // unlike a missing row in Body.
        void Put(string path, string sprite, Color? color = null)
        {
            if (root.Find(path)?.GetComponent<SpriteRenderer>() is not { } renderer) return;
            renderer.Sprite = sprites.GetValueOrDefault(sprite);
            renderer.Color = color ?? Color.White;
        }
    }
}
