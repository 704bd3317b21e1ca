namespace Brambletown.Game;

// For the character creator the scene holds no place: only models, and the people that the screen makes of them.
public sealed partial class Scene
{
    enum InitType { Scene, CharacterCustomView }

    /// <summary>Models whose loading has ended for the creator, with or without success.</summary>
    readonly HashSet<string> triedModels = [];

    InitType initType;

    /// <summary>
    /// Loads all people of the town, what they wear and what they could wear. It ends in
    /// <see cref="SceneController.OnCharacterCustomViewResLoaded"/>, or if nobody can be drawn or anything fails in
    /// <see cref="SceneController.OnCharacterCustomViewFailed"/>.
    /// </summary>
    public void InitCharacterCustomData()
    {
        InitData();
        initType = InitType.CharacterCustomView;
        // The creator may be opened before any place.
        FillDrawers();
        AddModelsOfPeople();
        // Garments and accessories share a handful of models. With those at hand, a choice is put on in the frame of its tap.
        foreach (var row in model.GetItemData().Where(IsWearable).DistinctBy(row => row.model)) AddModelLoader(row);
        loading = Client.Instance.StartRoutine(EnterCreator(), onFailure: static () => Client.Instance.sceneClr?.OnCharacterCustomViewFailed());
    }

    /// <summary>Loads what the row needs, and then calls <see cref="SceneController.OnCharacterCustomViewModelLoaded"/>.</summary>
    public void LoadModel(ItemData row)
    {
        AddModelLoader(row);
        LoadModelsForCreator();
    }

    /// <summary>The same for all that <c>AddModelLoader</c> has asked for. The call comes in a later frame, also after a failure.</summary>
    public void LoadModelsForCreator()
    {
        if (loading is not { IsRunning: true }) loading = Client.Instance.StartRoutine(LoadMore());
    }

    /// <summary>Nothing is left to wait for. A model that couldn't be loaded counts as done.</summary>
    public bool IsAllModelLoaded() => !modelLoaderDic.Keys.Any(IsModelWorthWaitingFor);

    /// <summary>It isn't there, and the creator hasn't tried in vain to load it.</summary>
    public bool IsModelWorthWaitingFor(string modelName) => !IsModelLoaded(modelName) && !triedModels.Contains(modelName);

    /// <summary>Puts on again what was worn. Whatever the creator hasn't made is left out, and so is anybody who was carried.</summary>
    public void AttachChildNodeCCView(BaseItem item, List<ChildNodeData>? childNodes, DepthType depthType) => AttachChildNodes(
        item, childNodes?.Where(link => GameUtil.IsCharacterBodyAttachType(link.attachType) && GetItem(link.index) != null), depthType);

    IEnumerator<Wait> EnterCreator()
    {
        var people = BundleManager.Instance.LoadCharacterResources();
        foreach (var wait in WaitForModels()) yield return wait;
        yield return Wait.Until(people);
        loading = null;
        if (BundleManager.Instance.characterResModel == null) Client.Instance.sceneClr?.OnCharacterCustomViewFailed();
        else Client.Instance.sceneClr?.OnCharacterCustomViewResLoaded();
    }

    IEnumerator<Wait> LoadMore()
    {
        yield return Wait.NextFrame;
        foreach (var wait in WaitForModels()) yield return wait;
        // The creator may ask for more from within the call.
        loading = null;
        Client.Instance.sceneClr?.OnCharacterCustomViewModelLoaded();
    }

    /// <summary>Also for those that are asked for meanwhile.</summary>
    IEnumerable<Wait> WaitForModels()
    {
        while (!IsAllModelLoaded())
        {
            string[] asked = [.. modelLoaderDic.Keys];
            yield return Wait.Until(LoadAllModel());
            triedModels.UnionWith(asked);
        }
        needLoadItemIds.Clear();
    }

    void AddModelsOfPeople()
    {
        var records = model.sbData.Values.SelectMany(drawer => drawer).DistinctBy(data => data.index).ToDictionary(data => data.index);
        foreach (var person in records.Values)
        {
            if (person.itemData?.scriptType != ItemScriptTypeConst.CHARACTER) continue;
            AddModelLoader(person.itemData, person);
            foreach (var link in person.Links.Where(link => GameUtil.IsCharacterBodyAttachType(link.attachType)))
            {
                if (records.GetValueOrDefault(link.index) is { itemData: { } row } worn) AddModelLoader(row, worn);
                else Trace.LogError($"{link.index}不存在 (somebody wears an item that is in no drawer)");
            }
        }
    }

    static bool IsWearable(ItemData row) =>
        row.scriptType is ItemScriptTypeConst.CLOTHING or ItemScriptTypeConst.SHOES or ItemScriptTypeConst.CHILD_CLOTHING
        || GameConst.IsAccessory(row.id);
}
