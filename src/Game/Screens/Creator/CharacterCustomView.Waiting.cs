namespace Brambletown.Game;

// The models of all that is offered come with the people. Should one be missing after all, the mask goes up until it is loaded.
public sealed partial class CharacterCustomView
{
    /// <summary>What waits for models: A an item that was chosen, B the grid, C a whole look.</summary>
    enum LoadType { Null, A, B, C }

    LoadType loadType;
    string waitLoadItemId = "";
    Look? waitLoadLook;

    /// <summary>The wait for models is over, whether they have come or not: what has waited goes on.</summary>
    public void ItemModelLoaded()
    {
        var waited = loadType;
        (loadType, mask.Active) = (LoadType.Null, false);
        switch (waited)
        {
            case LoadType.A: ChooseItem(waitLoadItemId); break;
            case LoadType.B: InitPanelE(); break;
            case LoadType.C: ApplyLook(waitLoadLook!); break;
        }
    }

    /// <summary>True if a model that was asked for isn't there yet. <see cref="ItemModelLoaded"/> then takes that step again.</summary>
    bool WaitsForModels(LoadType step)
    {
        if (scene.IsAllModelLoaded()) return false;
        (loadType, mask.Active) = (step, true);
        scene.LoadModelsForCreator();
        return true;
    }

    /// <summary>"None" has no row, and needs no model.</summary>
    void AddModelLoader(string itemId)
    {
        if (model.GetItemData(itemId) is { } row && scene.IsModelWorthWaitingFor(row.model)) scene.AddModelLoader(row);
    }

    void AddModelLoader(StorageBoxData sbData)
    {
        AddModelLoader(sbData.itemId);
        foreach (var child in sbData.childs) AddModelLoader(child);
    }
}
