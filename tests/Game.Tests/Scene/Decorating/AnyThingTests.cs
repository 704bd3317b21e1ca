/*
 * Runs the rows that aren't fixtures through the decorating box and through a house, in batches of
 * 100. The first test offers a batch as list entries and checks that they are drawn, keep still,
 * make no sound, can't be touched by themselves and leave the light alone. The second makes each
 * batch twice, once plainly and once as decorations, and reports only the complaints that are new
 * the second time. Findings are collected in problems and asserted at the end, so one run names
 * all of them.
 */
namespace Brambletown.Game.Tests;

/// <summary>Whatever has a row may be offered in the box of decorations, and then be put up in a house.</summary>
public sealed class AnyThingTests
{
    const int AtOnce = 100;

    readonly List<string> problems = [];

    [Fact]
    public void In_the_list_it_is_nothing_but_a_picture()
    {
        using var offered = new OfferedThings();
        var place = offered.place;
        var light = Shader.GetGlobalColor(Shader.SceneLight);
        foreach (var some in Things())
        {
            var ids = string.Join(' ', some.Select(row => row.id));
            offered.Offer("A1", some.Select(row => row.id));
            // Cleared after the offer, so that only lines written from the building of the list
            // onwards are held against this batch.
            place.Logged.Clear();
            offered.box.InitItemList("A1");
            if (offered.Entries.Count != some.Length) problems.Add($"{some.Length - offered.Entries.Count} of these can't be shown: {ids}");
            place.Run(frames: 2);
            // Turned into a list at once: a lazy query would be read only after the second has
            // passed, and would then compare the entries with themselves.
            var before = offered.Entries.Select(Look).ToList();
            problems.AddRange(Sounds().Select(sound => $"{sound} is heard from one of these: {ids}"));
            place.Run(seconds: 1);
            // Entries are matched by position, so their order must not change during that second.
            problems.AddRange(offered.Entries.Where((entry, i) => Look(entry) != before[i]).Select(entry => $"{entry.Name} moves"));
            // A collider is allowed only on a direct child of the entry; one any deeper belongs to
            // the thing shown and is reported.
            problems.AddRange(offered.Entries.Where(entry => entry.GetComponentsInTree<Collider>().Exists(part => part.Node.Parent != entry)).Select(entry => $"{entry.Name} can be met"));
            problems.AddRange(place.Logged.Select(line => line.Message));
            if (Shader.GetGlobalColor(Shader.SceneLight) != light) problems.Add($"one of these lights up the place: {ids}");
        }
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }

    [Fact]
    public void Put_up_in_a_house_it_can_be_furnished_with_and_played_with()
    {
        using var place = new TestPlace(TestPlace.BareHouse);
        foreach (var some in Things())
        {
            foreach (var row in some) place.Scene.AddModelLoader(row.id);
            var (models, effects) = (place.Scene.LoadAllModel(), place.Scene.LoadEffects());
            while (!models.IsDone || !effects.IsDone) place.Run(frames: 1);
            // What it complains about anywhere, such as a missing partner, is no fault of the house.
            var known = Complaints(place, some, Add);
            // Messages are compared by their whole text. The plain run has to come first, because
            // PutUp changes the rows themselves.
            problems.AddRange(Complaints(place, some, PutUp).Except(known));
        }
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }

    /// <summary>What the log says while they stand there, together, and while they are taken away.</summary>
    static List<string> Complaints(TestPlace place, ItemData[] rows, Func<TestPlace, ItemData, float, BaseItem> make)
    {
        place.Logged.Clear();
        // The things stand 0.17 apart, so a full batch reaches from x = 1 to 1 + 0.17 * 99 =
        // 17.83. ToList makes them all before any time passes.
        var items = rows.Select((row, i) => make(place, row, 1 + 0.17f * i)).ToList();
        place.Run(0.3f);
        foreach (var item in items) item.IsDIYModel(false, false);
        place.Run(0.3f);
        // Works on a copy, as removing changes the list of items. The areas that say where
        // decorations may stand are kept, because the next batch needs them.
        foreach (var item in place.Scene.GetAllItem().ToArray())
            if (!item.IsScriptType(ItemScriptTypeConst.DIY_PLACE_AREA)) place.Scene.RemoveItem(item, removeRelationship: true);
        place.Run(frames: 1);
        return [.. place.Logged.Where(line => line.Level >= LogLevel.Warning).Select(line => line.Message)];
    }

    static BaseItem Add(TestPlace place, ItemData row, float x)
    {
        var item = place.Scene.CreateItem(row.id, x, 1.5f)!;
        item.ResetState();
        return item;
    }

    static BaseItem PutUp(TestPlace place, ItemData row, float x)
    {
        var drawing = place.Scene.NewModel(row)!;
        // The root is left out since PathOf can't name it: it would climb past the root and run
        // out of parents.
        var pictures = drawing.GetComponentsInTree<Renderer>().Where(part => part.Node != drawing && (part is SpriteRenderer or SkeletalAnimation));
        // The outline is written into the row before the item is created from it. Several
        // renderers on one node give a single path.
        row.diyOutline = [.. pictures.Select(part => PathOf(part.Node, drawing)).Distinct()];
        // People are never decorations, and what can't be touched isn't either.
        var isPerson = ItemScriptTypeConst.scriptTypes.TryGetValue(row.scriptType, out var kind) && kind.IsAssignableTo(typeof(CharacterItem));
        // A row gets a type for decorating only if its model has a box collider. The others keep
        // the type they had, and the placing below is skipped for whatever then isn't a
        // decoration.
        if (!isPerson && drawing.Find("Model")?.GetComponent<BoxCollider>() != null) row.diyType = ItemData.DIY_TYPE.GROUND;
        drawing.DestroyNow();
        var item = Add(place, row, x);
        item.IsDIYModel(true, true);
        if (item.IsDIY) item.CheckDIYPlaceArea(needFindPlacePoint: true, ignoreLRUDColl: true, needMoveAnim: false, checkNum: 20, checkDif: 0.02f);
        return item;
    }

    /// <summary>
    /// For a node C under B under the root this gives B/C; the root's own name isn't part of it.
    /// </summary>
    static string PathOf(Node node, Node root) => node.Parent == root ? node.Name : $"{PathOf(node.Parent!, root)}/{node.Name}";

    static IEnumerable<ItemData[]> Things()
    {
        var rows = SceneModel.Instance.GetItemData().Where(row => !ContentSources.IsFixture(row.id)).ToList();
        // Makes sure of at least two batches, and that neither test passes because there was
        // nothing to check.
        Assert.True(rows.Count > AtOnce);
        return rows.Chunk(AtOnce);
    }

    /// <summary>
    /// Describes all that is visible in an entry as text. Hidden renderers are left out, so showing
    /// or hiding one changes the text just as moving or recolouring does.
    /// </summary>
    static string Look(Node entry) => string.Join('\n', entry.GetComponentsInTree<Renderer>(withHidden: false)
        .Select(renderer => $"{renderer.Node.Name} {renderer.Color} {renderer.Bounds} {(renderer as SpriteRenderer)?.Sprite?.Name}"));

    /// <summary>
    /// Looks at the sources on the main camera's node, and leaves out the music, which may go on
    /// while the list is open.
    /// </summary>
    static IEnumerable<string> Sounds() => Camera.Main!.Node.GetComponents<SoundSource>()
        .Where(source => source.IsPlaying && source.Clip!.Name != AudioManager.Instance.musicName).Select(source => source.Clip!.Name);
}
