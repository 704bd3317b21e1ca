namespace Brambletown.Game;

// The way into a place: its backdrop, what is there, the models of all that, and at last the things themselves. Until they
// stand, the saved world stays as it was: whoever turns back on the way loses nothing.
public sealed partial class Scene
{
    Routine? loading;

    /// <summary>
    /// Begins to enter a place. The scene fires <see cref="LoadEvent.LOAD_COMPLETE"/> when everything stands, or
    /// <see cref="LoadEvent.LOAD_ERROR"/> if there is no such place, if nobody can be drawn, or if anything fails on the way.
    /// </summary>
    public void InitMap(MapData data)
    {
        InitData();
        mapData = data;
        loading = Client.Instance.StartRoutine(Enter(data), onFailure: () =>
        {
            if (!isGameStart) Fire(new(LoadEvent.LOAD_ERROR));
        });
    }

    IEnumerator<Wait> Enter(MapData place)
    {
        var loaders = new LoaderGroup();
        var (backdrop, drawer, strip, box) = (Map.NewLoader(place.id), StorageBox.NewLoader(), ExpressionBox.NewLoader(), HouseDIYBox.NewLoader());
        loaders.Load(backdrop);
        loaders.Load(drawer);
        loaders.Load(strip);
        if (place.isDIY) loaders.Load(box);
        yield return Wait.Until(loaders);
        // Without a drawer people would have nowhere to be while they aren't here.
        if (backdrop.resource is not Node template || drawer.resource is not Node drawerTemplate)
        {
            Fire(new(LoadEvent.LOAD_ERROR));
            yield break;
        }
        storageBox ??= new(drawerTemplate.Copy());
        if (expressionBox == null && strip.resource is Node stripTemplate) expressionBox = new(stripTemplate.Copy());
        if (box.resource is Node boxTemplate) houseDIYBox = new(boxTemplate.Copy()) { chosenPackIds = model.GetSelectedDIYPackageIds(place.id) };
        SetUpFrame(new(place.id, template.Copy()), storageBox);
        foreach (var loader in (ResourceLoader[])[backdrop, drawer, strip, box]) loader.Destroy();

        ReadRecords();
        foreach (var container in model.archiveContainerData)
        {
            if (container is not { isSceneExist: true, hadOriginalData: true, archiveData.Count: 0 }) continue;
            var contents = new ResourceLoader(container.templatePath, container.templateName);
            loaders.Load(contents);
            yield return Wait.Until(loaders);
            if (contents.resource is Node drawn) ReadContents(container, drawn.Copy());
            contents.Destroy();
        }

        AddModelLoaders();
        var people = NeedsPartsOfPeople ? BundleManager.Instance.LoadCharacterResources() : null;
        var (models, effects) = (LoadAllModel(), LoadEffects());
        yield return Wait.Until(models);
        yield return Wait.Until(effects);
        if (people != null)
        {
            yield return Wait.Until(people);
            if (BundleManager.Instance.characterResModel == null)
            {
                Fire(new(LoadEvent.LOAD_ERROR));
                yield break;
            }
        }
        needLoadItemIds.Clear();

        cameraManager.SetPositionX(model.cameraX);
        InitItems();
        InitResolution();
        Bundle.PrepareToShow(map!.map);
        isGameStart = true;
        playTime = 0;
        Fire(new(LoadEvent.LOAD_COMPLETE));
        StartOnlyCheckDIYBtn();
        // Only now, as the controller has just taken its mask away.
        if (isDontStart) TouchLock.Set(true);
        AdsManager.Instance.ResetAdTimer(PluginsConst.SCENE_AD_INTERVAL);
        AdsManager.Instance.ShowAd();
    }

    /// <summary>There are people, or things that show or wear what people do.</summary>
    bool NeedsPartsOfPeople => needLoadItemIds.Any(id => model.GetItemData(id) is { } row && ItemTraits.Of(row.scriptType).PreloadsPartsOfPeople);

    void SetUpFrame(Map map, StorageBox storageBox)
    {
        this.map = map;
        cameraManager.SetBorderLeft(0);
        cameraManager.SetBorderRight(map.sceneLayerBorder);
        cameraManager.ResetPosition();
        cameraManager.ResetData();
        depthManager.Init(new(map.sceneLayer), new(map.distLayer), new(storageBox.storageBox));
        map.InitBorderBlock();
    }

    /// <summary>What is here: as it was left, with what was drawn since, or else as it is drawn.</summary>
    void ReadRecords()
    {
        model.LoadArchiveData(map!.mapId);
        var drawn = new DrawnThings(model, mapData!);
        drawn.Read(map.sceneLayerItem, layer: 0);
        drawn.Read(map.distLayerItem, GameConst.LAYER_DIST);
        FillDrawers();
        (broughtBack, unmoved) = ([], []);
        if (model.isEmptyScene)
        {
            new PlaceholderReader(model, map.mapId, layer: 0).Read(map.sceneLayerItem);
            new PlaceholderReader(model, map.mapId, GameConst.LAYER_DIST).Read(map.distLayerItem);
            drawn.FollowSupplies();
        }
        else
        {
            drawn.AddMissing();
            drawn.FollowSupplies();
            broughtBack = drawn.BringLost(map.sceneLayerItem);
            unmoved = drawn.Unmoved;
            foreach (var node in map.sceneLayerItem.GetChildren()) node.DestroyNow();
            foreach (var node in map.distLayerItem.GetChildren()) node.DestroyNow();
        }
        model.drawnThings = drawn.Note;
        FindContainers();
    }

    /// <summary>Each thing that takes its contents along stands for one container.</summary>
    void FindContainers()
    {
        foreach (var data in model.itemArchiveData)
            if (model.archiveContainerData.FirstOrDefault(c => !c.isSceneExist && c.itemType == data.itemData!.type) is { } container)
                container.isSceneExist = true;
    }

    void ReadContents(ArchiveContainerData container, Node drawn)
    {
        new PlaceholderReader(model, map!.mapId, container.layer, container).Read(drawn);
        drawn.DestroyNow();
    }

    void AddModelLoaders()
    {
        foreach (var data in RecordsToBuild) AddModelLoader(data.itemData!, data);
        if (houseDIYBox != null) AddDecorations(houseDIYBox.chosenPackIds);
    }
}
