using Brambletown.Game;

// Steps that no player has: straight into a place, a new item, the view at an item, another time of day.
sealed partial class PlayedHands
{
    /// <summary>From the bottom of the screen: the floor of most places.</summary>
    const float Floor = 1;

    /// <summary>Between items that are added side by side, in units.</summary>
    const float Gap = 0.8f;

    static Scene Scene => Scene.Instance;

    /// <summary>The place that is open is saved, left and built again.</summary>
    static IEnumerator<int> Enter(int mapId)
    {
        if (!Map.IsDrawn(mapId)) throw new FormatException($"there is no place {mapId}");
        // The first loading screen goes when the title stands.
        foreach (var frame in While(() => !Scene.canTouch, "the title")) yield return frame;
        Client.Instance.sceneClr!.ChangeScene(SceneType.SCENE, [mapId], needOpenLoadingView: true);
        foreach (var frame in While(() => !Scene.canTouch || Scene.GetMapId() != mapId, $"place {mapId}")) yield return frame;
    }

    /// <param name="at">Of its 0,0, on the screen. Without, it stands on the first free stretch of floor, from the view to the right.</param>
    static IEnumerator<int> Add(string id, Vector2? at)
    {
        if (!Scene.IsGameStart()) throw new FormatException("no place is open");
        if (SceneModel.Instance.GetItemData(id) == null) throw new FormatException($"there is no row '{id}'");
        Scene.AddModelLoader(id);
        var (models, effects, people) = (Scene.LoadAllModel(), Scene.LoadEffects(), BundleManager.Instance.LoadCharacterResources());
        foreach (var frame in While(() => !models.IsDone || !effects.IsDone || !people.IsDone, $"the model of '{id}'")) yield return frame;
        var point = at is { } pixel ? Camera.Main!.ScreenToWorld(pixel).XY : new(0, Floor);
        var item = Scene.CreateItem(id, point.X, point.Y) ?? throw new FormatException($"'{id}' can't be made");
        if (at == null) MoveToFreeFloor(item);
        item.depthSystem.SortBaseNode();
        // Only its record tells what a person wears, and a garment that is taken off needs its model.
        Scene.AddModelLoader(item.archiveData.itemData!, item.archiveData);
        (models, effects) = (Scene.LoadAllModel(), Scene.LoadEffects());
        foreach (var frame in While(() => !models.IsDone || !effects.IsDone, $"the models of what '{id}' has")) yield return frame;
        yield return 1;
    }

    static void MoveToFreeFloor(BaseItem item)
    {
        var (own, view) = (ItemTouchPoint.BoundsOf(item), Camera.Main!.View);
        // Nearer to the edge the view would glide away under whatever is dragged.
        var left = view.Min.X + view.Size.X / 5;
        var others = Scene.GetAllItem().Where(other => other != item && !other.InStorageBox()).Select(ItemTouchPoint.BoundsOf);
        foreach (var taken in others.Where(bounds => bounds.Min.Y < 2 * Floor).OrderBy(bounds => bounds.Min.X))
            if (taken.Min.X < left + own.Size.X + Gap) left = MathF.Max(left, taken.Max.X + Gap);
        if (left + own.Size.X > Scene.GetMapBorder()) left = view.Center.X - own.Size.X / 2;
        // What hangs has its 0,0 at the top, or in the middle.
        item.SetPosition(left - own.Min.X, own.Min.Y < Floor / 2 ? 2 * Floor - own.Min.Y : Floor);
    }

    /// <param name="what">A name, or an x of the place's drawing.</param>
    IEnumerator<int> View(string what)
    {
        if (Client.Instance.sceneClr?.characterCustomView is { } creator) return ViewInCreator(creator, Target.Of(what));
        if (Target.Find(what) is { } target && target.Node.GetComponentAbove<ScrollView>() != null) return ScrollTo(target).GetEnumerator();
        CameraManager.Instance.SetPositionX(Words.IsNumber(what, out var x) ? x / 100 : Target.Of(what).Middle.X);
        return For(0).Append(1).Concat(BringCarriedAlong()).GetEnumerator();
    }

    /// <summary>Turns to somebody's band, and scrolls the list that they or a button lie in.</summary>
    static IEnumerator<int> ViewInCreator(CharacterCustomView creator, Target target)
    {
        for (var turns = 0; target.Item is CharacterItem { Node.IsShown: false } && turns < creator.characters.Count; turns++)
            for (var tap = Tap(Target.Of("SelectCharacterPanel/BtnRight").ToPress()); tap.MoveNext();) yield return tap.Current;
        foreach (var frame in ScrollTo(target)) yield return frame;
    }

    /// <summary>Brings it to the middle of its list or its map, as far as that scrolls.</summary>
    static IEnumerable<int> ScrollTo(Target target)
    {
        if (target.Node.GetComponentAbove<ScrollView>() is not { Content.Node: var content } list) throw new FormatException($"'{target.Name}' is in no list");
        var window = content.Parent!.GetComponent<WidgetBox>()!;
        var way = window.Shape.Center - window.Node.PointToLocal(target.Node.Position.XY);
        list.Stop();
        content.SetLocalXY(content.LocalPosition.XY + (list.IsHorizontal ? way with { Y = 0 } : way with { X = 0 }));
        list.Position = Vector2.Clamp(list.Position, Vector2.Zero, Vector2.One);
        yield return 1;
        yield return 2;
    }

    /// <summary>Screens to which no button of the game leads, or none on this machine.</summary>
    static IEnumerator<int> Open(string screen)
    {
        var clr = Client.Instance.sceneClr!;
        switch (screen)
        {
            case nameof(SplashView):
                clr.OCSplashView(true);
                break;
            case nameof(MainTestView):
                clr.OCMainTestView(true);
                break;
            case nameof(TipsView):
                clr.OCTipsView(true, (int)TipsView.Type.Microphone);
                break;
            case nameof(AppRatingView):
                clr.OCAppRatingView(true);
                break;
            default:
                throw new FormatException($"'{screen}' is no such screen");
        }
        return Until(screen);
    }

    /// <summary>Only for a game without a real window, which would keep its own size.</summary>
    static IEnumerator<int> Resize(int width, int height)
    {
        Host.Current.Drawing.Resize(width, height);
        yield return 1;
        yield return 2;
    }

    static IEnumerator<int> SetSun(bool isSun)
    {
        LightManager.Instance.isSun = isSun;
        LightManager.Instance.UpdateSceneLight(isMute: false);
        yield return 1;
    }
}
