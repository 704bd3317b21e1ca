namespace Brambletown.ContentBuilder;

/// <summary>The drawings that item rows name. A model is a drawing, or "@FOLDER" for one that the row itself puts together from the folder's sprites.</summary>
sealed class ItemModels
{
    /// <summary>How far above the joint of a person's head a hat stands that stands on the point of a pet's, in units.</summary>
    const float Crown = 0.66f;

    /// <summary>How wide most pets' heads are beside a person's.</summary>
    const float PetHead = 0.6f;

    readonly Work work;
    readonly ItemParts parts;
    readonly IReadOnlyDictionary<int, Type> behaviours;
    readonly Dictionary<string, string> paths = new() { ["@" + LookKind.Accessories] = "people/accessories.svg" };

    public ItemModels(Work work, ContentFiles files, DrawingLibrary library, IReadOnlyDictionary<int, Type> behaviours)
    {
        (this.work, this.behaviours, parts) = (work, behaviours, new(library));
        foreach (var path in files.In("items", ".svg"))
        {
            paths.TryAdd(Path.GetFileNameWithoutExtension(path), path);
            paths.TryAdd("@" + Path.GetFileName(Path.GetDirectoryName(path)), path);
        }
    }

    public bool IsDrawn(string name) => paths.ContainsKey(name);

    /// <summary>Tells what a row's drawing lacks, and gives the row what its drawing says. Several threads may do that.</summary>
    public void Complete(PlacedRow placed, Action<string> error)
    {
        var item = (ItemData)placed.Row;
        if (item is { canPutHead: true, canPutPetHead: false, hideHair: false } && !placed.Given.Contains(nameof(item.canPutPetHead))) FitPets(item);
        if (!behaviours.TryGetValue(item.scriptType, out var behaviour) && item.scriptType != ItemScriptTypeConst.DEAULT && placed.Given.Contains(nameof(item.scriptType)))
            error($"{placed.Place}: {NoClass(item.scriptType)}");
        if (!paths.TryGetValue(item.model, out var path))
        {
            error($"{placed.Place}: its model '{item.model}' is drawn nowhere below items/{NameHint.DidYouMean(item.model, paths.Keys)}");
            return;
        }
        if (!work.Has(path) || item.model[0] == '@') return;
        var drawn = item.model;
        if (PackRows.IsBorrowed(placed.Place, path)) item.model = item.id;
        if (PackRows.AreIn(placed.Place) && parts.Find(drawn) is { } decoration) DecorationHeights.Write(placed, decoration);
        // Most drawings needn't be taken apart here; and the grip of another drawing that this one uses isn't its own.
        if (item.canHold && work.ReadText(path).Contains(Grip.Name + '"') && parts.Find(drawn) is { } drawing) Grip.Write(placed, drawing, path, error);
        if (behaviour == null) return;
        foreach (var need in NeedsAttribute.Of(behaviour).Where(need => !parts.Has(drawn, need)))
            error($"{path}: item '{item.id}' is a {behaviour.Name}, which needs '{need}'; name a group so");
    }

    /// <summary>A pet wears it nearly as deep in its forehead as people do. What hides all hair would hide its face.</summary>
    static void FitPets(ItemData hat)
    {
        hat.canPutPetHead = true;
        if (hat is { putHeadX: [var x, ..], putHeadY: [var y, ..] }) (hat.putPetHeadX, hat.putPetHeadY) = (x * PetHead, MathF.Min(y - Crown, 0));
    }

    static string NoClass(int scriptType) =>
        typeof(ItemScriptTypeConst).GetFields().FirstOrDefault(field => field.IsLiteral && scriptType.Equals(field.GetRawConstantValue())) is { } known
            ? $"no class has the script type {known.Name}; write one with [ScriptType(ItemScriptTypeConst.{known.Name})], or take 'scriptType' out of the row"
            : $"there is no script type {scriptType}; name one of ItemScriptTypeConst";
}
