namespace Brambletown.Game.Tests;

/// <summary>What holds for every place that is drawn.</summary>
public class PlaceTests
{
    /// <summary>As exact as a drawing is, in units.</summary>
    const float Pixel = 0.01f, Exact = 0.015f;

    /// <summary>Some seats bob under whoever sits on them.</summary>
    const float Bobbing = 0.1f;

    [Theory]
    [MemberData(nameof(ContentSources.Places), MemberType = typeof(ContentSources))]
    public void Whatever_stands_on_something_comes_to_rest_there_again(int mapId)
    {
        using var place = new TestPlace(mapId);
        Assert.DoesNotContain(place.Logged, line => line.Level >= LogLevel.Warning);
        place.Scene.GetAllItem().ForEach(Open);
        var placed = place.Scene.GetAllItem().FindAll(thing => thing.attachType == BaseItem.AttachType.Place && thing.CanDrag() && !thing.inWater);
        // A box that hands things out takes none back, nor does the bend of a sushi belt, where plates and their food get by themselves.
        placed.RemoveAll(thing => thing.parentItem is CreateItemBoxItem or QueuingMachineItem or SushiOrbitItem or { parentItem: SushiOrbitItem });
        // In a tube of prizes, what comes back goes on top.
        placed.RemoveAll(thing => thing.parentItem is GameMachine8Item);
        // What a bell hides has to wait until it is lifted.
        placed.RemoveAll(thing => thing.parentItem is { parentItem: CoverBoxItem } && !thing.Node.IsShown);
        if (!IsHouse(mapId)) Assert.NotEmpty(placed);
        var wrong = new List<string>();
        foreach (var thing in placed)
        {
            var (on, from, where) = (thing.parentItem!, thing.GetPosition().XY, thing.Where());
            thing.ReleaseFromParent();
            thing.DropDown(from + new Vector2(0, Pixel));
            place.Run(0.5f);
            var to = thing.GetPosition().XY;
            if (thing.parentItem != on || thing.StrayedFrom(where).Y > Exact) wrong.Add($"{thing.itemData.id} from {on.itemData.id} at {from} to {thing.parentItem?.itemData.id} at {to}");
        }
        foreach (var sitter in place.Scene.GetAllItem().FindAll(thing => thing is CharacterItem { attachType: BaseItem.AttachType.Sit }))
        {
            var (seat, from, where) = (sitter.parentItem!, sitter.GetPosition().XY, sitter.Where());
            CameraManager.Instance.SetPositionX(from.X);
            // It is their legs that have to meet the seat.
            foreach (var way in (float[])[0, 0.4f, -0.4f, -0.8f])
                if (sitter.parentItem != seat || way == 0) place.Drop(sitter, from.X, from.Y + way);
            place.Run(1f);
            var to = sitter.GetPosition().XY;
            if (sitter.parentItem != seat || sitter.StrayedFrom(where).Y > Bobbing) wrong.Add($"{sitter.itemData.id} on {seat.itemData.id} at {from}, and after a drop on {sitter.parentItem?.itemData.id} at {to}");
        }
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }

    static void Open(BaseItem thing)
    {
        switch (thing)
        {
            case OpenableItem container: container.SetState(OpenableItem.State.Open, update: true); break;
            case CaseItem suitcase: suitcase.SetState(OpenableItem.State.Open); break;
            case InfraredDoorItem showcase: showcase.SetState(InfraredDoorItem.State.Opne, needUpdateLampState: false); break;
            case CoverPlatformItem basket: basket.SetState(0); break;
            case DoorCookerItem { state: DoorCookerItem.State.Close } cooker: cooker.QuicklyTouch(null); break;
            case TrackCabinetItem cabinet:
                // It is open while both doors stand at the same end.
                cabinet.archiveData.intParam2 = cabinet.archiveData.intParam1;
                cabinet.UpdatePlatformState();
                break;
        }
    }

    [Theory]
    [MemberData(nameof(ContentSources.Places), MemberType = typeof(ContentSources))]
    public void It_is_light_by_day_and_moonlit_at_night(int mapId)
    {
        using var place = new TestPlace(mapId);
        Assert.True(LightManager.Instance.sceneLightVal >= 1 || IsHouse(mapId));
        LightManager.Instance.isSun = false;
        LightManager.Instance.UpdateSceneLight(isMute: false);
        place.Run(1);
        Assert.True(Shader.GetGlobalColor(Shader.SceneLight).B > 0.6f);
    }

    /// <summary>
    /// One speck is let go all over the place. What falls from above is caught by tables and shelves; what is let go low beside
    /// them may land behind them, so the heights lie closer there. Then a duck and the smallest person are: they also land behind
    /// people, and before seats that won't have them.
    /// </summary>
    [Theory]
    [MemberData(nameof(ContentSources.Places), MemberType = typeof(ContentSources))]
    public void Whatever_is_let_go_anywhere_is_seen_again(int mapId)
    {
        using var place = new TestPlace(mapId);
        var speck = place.Add("speck", x: 5);
        var (lost, hasGround) = (new List<string>(), false);
        foreach (var x in ColumnsToTry(place.Scene))
            foreach (var y in (float[])[0.6f, 1.1f, 1.5f, 1.9f, 2.3f, 2.8f, 3.5f, 4.5f, 6, 9])
            {
                if (speck.isDestroy) speck = place.Add("speck", x: 5);
                LetGo(speck, new(x, y));
                if (FindCover(speck) is { } cover) lost.Add($"behind {cover.itemData.id}, from {x} {y} to {speck.GetPosition().XY} on {speck.parentItem?.itemData.id}");
                hasGround |= speck.parentItem == null && speck.GetPosition().Y > Pixel;
            }
        Assert.True(hasGround, "Whatever falls lies on the very edge of the picture");
        speck.DestroySelf();
        lost.AddRange(LoseInFurniture(place));
        lost.AddRange(LoseAllOver(place, place.Add("rubberduck", x: 5)));
        var people = place.Scene.GetAllItem().OfType<CharacterItem>().ToList();
        if (people.Where(person => !person.InStorageBox()).MinBy(person => person.GetHeight()) is { } smallest)
        {
            lost.AddRange(LoseAllOver(place, smallest));
            lost.AddRange(LoseOnSeats(place, people.Find(person => person.InStorageBox())!, smallest));
            lost.AddRange(LoseOnBenches(place, people.FindAll(person => person.InStorageBox())));
        }
        Assert.True(lost.Count == 0, string.Join('\n', lost));
    }

    /// <summary>What small things sink into: an apple is let go all over each sofa, coach and basket. Some hide it or keep every finger from it, but soon hand it out again.</summary>
    static IEnumerable<string> LoseInFurniture(TestPlace place)
    {
        const int steps = 6;
        var apple = place.Add("apple", x: 5);
        foreach (var furniture in place.Scene.GetAllItem().FindAll(thing => thing.platforms != null && !thing.IsGround() && !thing.InStorageBox()))
            foreach (var point in furniture.platforms!.Select(area => area.GetComponent<Collider>()).OfType<Collider>().SelectMany(area => ItemTouchPoint.PointsIn(area.Bounds, steps)))
            {
                if (apple.isDestroy) apple = place.Add("apple", x: 5);
                LetGo(apple, point);
                if (!IsHidden(apple, furniture)) continue;
                apple.ReleaseFromParent();
                apple.DropDown(point);
                place.Run(3f);
                if (!IsHidden(apple, furniture)) continue;
                yield return $"{apple.itemData.id} in {furniture.itemData.id}, from {furniture.Node.PointToLocal(point)} to {apple.GetLocalPosition().XY}";
                break;
            }
        if (!apple.isDestroy) apple.DestroySelf();

        static bool IsHidden(BaseItem thing, BaseItem furniture)
        {
            const float fewest = 0.25f;
            if (thing.isDestroy || thing.parentItem != furniture) return false;
            thing.depthSystem.SortBaseNode();
            return Sight.In(furniture, thing) < fewest || thing.coll!.IsActive && Sight.ReachOf(thing) == 0 && ItemTouchPoint.TouchedAt(thing.coll.Bounds.Center) == furniture;
        }
    }

    /// <summary>Somebody sits down on each seat that is free, and then the others are let go there. In between they are in the drawer, where they hide nobody.</summary>
    static IEnumerable<string> LoseOnSeats(TestPlace place, CharacterItem guest, CharacterItem person)
    {
        var duck = place.Add("rubberduck", x: 5);
        PutAway(person);
        foreach (var seat in place.Scene.GetAllItem().FindAll(thing => thing.itemData.canSit && thing.Node.IsShown && !thing.InStorageBox()))
        {
            if (seat.CanSit(guest)) LetGoOnSeat(guest, seat);
            if (LetGoOnSeat(person, seat) is { } lostPerson) yield return lostPerson;
            PutAway(person);
            // A mast stands behind whoever sits in a boat.
            if (seat.itemData.placeSortType != DepthType.Behind && LetGoOnSeat(duck, seat) is { } lostThing) yield return lostThing;
            PutAway(guest);
        }

        void PutAway(CharacterItem somebody)
        {
            somebody.ReleaseFromParent();
            place.Scene.AttachItemToLayer(somebody, GameConst.LAYER_STORAGE_BOX);
        }
    }

    /// <summary>On each bench four sit down, one after the other, or stand before it where it is full.</summary>
    static IEnumerable<string> LoseOnBenches(TestPlace place, List<CharacterItem> people)
    {
        const float fewest = 0.05f;
        people = [.. people.Where(person => person.IsAdult()).Take(2), .. people.Where(person => person.IsChild()).Take(2)];
        foreach (var bench in place.Scene.GetAllItem().FindAll(thing => thing is { itemData: { canSit: true, sitType: ItemData.SIT_TYPE.Platform }, Node.IsShown: true } && !thing.InStorageBox()))
        {
            foreach (var person in people) LetGoOnSeat(person, bench);
            foreach (var person in people)
                if (person.parentItem == bench && Sight.ReachOf(person) < fewest) yield return $"{person.itemData.id} on {bench.itemData.id} with three others";
            foreach (var person in people)
            {
                person.ReleaseFromParent();
                place.Scene.AttachItemToLayer(person, GameConst.LAYER_STORAGE_BOX);
            }
        }
    }

    /// <summary>What was wrong, if nothing of it is seen or no finger gets at it.</summary>
    static string? LetGoOnSeat(BaseItem thing, BaseItem seat)
    {
        thing.ReleaseFromParent();
        Scene.Instance.AttachItemToLayer(thing, GameConst.LAYER_SCENE);
        var from = thing.GetPosition().XY + ItemTouchPoint.WayOnto(thing, seat);
        thing.SetPosition(from.X, from.Y);
        (thing as CharacterItem)?.GetLeftLeg()?.AddTargetItem(seat);
        thing.CheckColls();
        if (thing.parentItem == seat) Land(thing);
        else LetGo(thing, from);
        // On other furniture the seat may stand before it, and can be moved.
        if (thing.parentItem != null && thing.parentItem != seat) return null;
        thing.depthSystem.SortBaseNode();
        var (seen, touched) = new Sight(Scene.Instance).Of(thing);
        return seen > 0 && touched > 0 ? null
            : $"{thing.itemData.id} over {seat.itemData.id} behind {ItemTouchPoint.TouchedAt(thing.coll!.Bounds.Center)?.itemData.id}: {seen:P0} seen, {touched:P0} touched";
    }

    /// <summary>On the ground some of it has to be seen and touched, whatever stands there. On furniture others may stand before it that can be moved.</summary>
    static IEnumerable<string> LoseAllOver(TestPlace place, BaseItem thing)
    {
        const float step = 0.7f, fewest = 0.15f, near = 4.5f;
        var (sight, home) = (new Sight(place.Scene), thing.GetPosition().XY);
        for (var x = step; x < place.Scene.GetMapBorder(); x += step)
            foreach (var y in (float[])[1.2f, 5])
            {
                var wasTaken = thing.parentItem != null;
                LetGo(thing, new(x, y));
                if (thing.ParentIsGround() && MathF.Abs(thing.GetPosition().X - x) > near) yield return $"{thing.itemData.id} from {x} {y} far aside to {thing.GetPosition().XY}";
                // That wouldn't let go of it any more.
                if (thing.parentItem is EscalatorItem) yield break;
                if (thing.parentItem != null)
                {
                    if (thing.IsCharacter() && FindCover(thing, isSmall: false) is { } cover) yield return $"{thing.itemData.id} from {x} {y} on {thing.parentItem.itemData.id} behind {cover.itemData.id}";
                    continue;
                }
                // Whoever lay gets up.
                if (wasTaken && thing.IsCharacter()) place.Run(0.3f);
                var (seen, touched) = sight.Of(thing);
                if (seen < fewest || touched < fewest) yield return $"{thing.itemData.id} from {x} {y} to {thing.GetPosition().XY}: {seen:P0} seen, {touched:P0} touched";
            }
        LetGo(thing, home);
    }

    /// <summary>A picture, a duck and a child are let go over all that stays where it is.</summary>
    [Theory]
    [MemberData(nameof(ContentSources.Places), MemberType = typeof(ContentSources))]
    public void Nothing_comes_to_rest_where_nobody_can_take_it(int mapId)
    {
        using var place = new TestPlace(mapId);
        var all = place.Scene.GetAllItem().FindAll(thing => !thing.InStorageBox());
        BaseItem?[] things = [all.Find(thing => thing.CanDrag() && thing.itemData.placeType == PlaceTypeConst.WALL), place.Add("rubberduck", x: 5), all.OfType<CharacterItem>().MinBy(person => person.GetHeight())];
        var lost = new List<string>();
        foreach (var thing in things.OfType<BaseItem>())
            foreach (var other in all.FindAll(other => !other.CanDrag() && other.CanTouch() && other.GetPosition().X < place.Scene.GetMapBorder()))
            {
                var box = other.model!.GetComponent<Collider>()!.Bounds;
                foreach (var from in (Vector2[])[new(box.Center.X, box.Min.Y + Pixel), box.Center])
                {
                    LetGo(thing, from);
                    if (FindCover(thing, isSmall: false) is { } cover) lost.Add($"{thing.itemData.id} over {other.itemData.id} from {from} to {thing.GetPosition().XY} on {thing.parentItem?.itemData.id} behind {cover.itemData.id}");
                }
            }
        Assert.True(lost.Count == 0, string.Join('\n', lost));
    }

    /// <summary>Where head and chest look out over it, and nobody else is hidden.</summary>
    [Theory]
    [MemberData(nameof(ContentSources.Places), MemberType = typeof(ContentSources))]
    public void Whoever_is_let_go_behind_a_table_stays_there(int mapId)
    {
        const float enough = 0.4f;
        using var place = new TestPlace(mapId);
        var all = place.Scene.GetAllItem().OfType<CharacterItem>().ToList();
        var (person, others) = (all.Find(one => one.InStorageBox() && one.IsAdult())!, all.Where(one => !one.InStorageBox()).ToDictionary(one => one, Sight.ReachOf));
        place.Scene.AttachItemToLayer(person, GameConst.LAYER_SCENE);
        person.SetLocalScale(1, 1);
        var moved = new List<string>();
        foreach (var table in place.Scene.GetAllItem().FindAll(thing => thing is { parentItem: null, platforms: not null, coll: not null } && thing.CanTouch() && !thing.IsGround() && !thing.InStorageBox()))
            foreach (var behind in (float[])[0.15f, 0.4f])
            {
                var spot = new Vector2(table.coll!.Bounds.Center.X, table.GetPosition().Y + behind);
                person.ReleaseFromParent();
                person.SetPosition(spot.X, spot.Y);
                person.archiveData.y = spot.Y;
                person.depthSystem.SortBaseNode();
                var ground = person.CheckPlatform(spot, LayerConst.GROUND, null, null, checkDir: 0, calPlacePoint: true, placeAngle: 0, ignoreStopPA: false);
                if (!ground.result || ground.position != spot || Sight.ReachOf(person) < enough || others.Any(other => Sight.ReachOf(other.Key) < other.Value)) continue;
                LetGo(person, spot);
                if (person.parentItem == null && Vector2.Distance(person.GetPosition().XY, spot) > Pixel) moved.Add($"{table.itemData.id}: from {spot} to {person.GetPosition().XY}");
            }
        Assert.True(moved.Count == 0, string.Join('\n', moved));
    }

    /// <summary>First three of all sizes, all over the place, and then ten.</summary>
    [Theory]
    [MemberData(nameof(ContentSources.Places), MemberType = typeof(ContentSources))]
    public void Of_people_who_are_let_go_at_one_spot_nobody_vanishes(int mapId)
    {
        const float step = 3.1f, fewest = 0.15f, near = 4.5f;
        using var place = new TestPlace(mapId);
        var people = place.Scene.GetAllItem().OfType<CharacterItem>().OrderBy(person => person.GetHeight()).ToList();
        var lost = new List<string>();
        for (var x = step; x < place.Scene.GetMapBorder(); x += step) Heap(count: 3, new(x, x % 2 < 1 ? 1.2f : 5));
        Heap(count: 10, new(place.Scene.GetMapBorder() / 2, 2));
        Assert.True(lost.Count == 0, string.Join('\n', lost));

        void Heap(int count, Vector2 from)
        {
            var heap = Enumerable.Range(1, count).Select(i => people[^(i * people.Count / count)]).ToList();
            foreach (var person in heap)
            {
                person.ReleaseFromParent();
                place.Scene.AttachItemToLayer(person, GameConst.LAYER_STORAGE_BOX);
            }
            foreach (var person in heap)
            {
                place.Scene.AttachItemToLayer(person, GameConst.LAYER_SCENE);
                person.SetLocalScale(1, 1);
                LetGo(person, from);
            }
            // On an escalator the first one would be gone by now.
            foreach (var person in heap.Where(static person => person.parentItem is not EscalatorItem))
            {
                var (touched, way) = (Sight.ReachOf(person), person.GetPosition().X - from.X);
                if (touched < fewest || person.parentItem == null && MathF.Abs(way) > near) lost.Add($"{person.itemData.id} from {from} to {person.GetPosition().XY} on {person.parentItem?.itemData.id} behind {ItemTouchPoint.TouchedAt(person.coll!.Bounds.Center)?.itemData.id}: {touched:P0}");
            }
        }
    }

    /// <summary>Otherwise a shop whose seller has been taken out would have none for good.</summary>
    [Theory]
    [MemberData(nameof(ContentSources.Places), MemberType = typeof(ContentSources))]
    public void Whoever_serves_behind_a_counter_can_be_put_back_there(int mapId)
    {
        const float knee = 0.6f, near = 0.1f;
        using var place = new TestPlace(mapId);
        var moved = new List<string>();
        var people = place.Scene.GetAllItem().OfType<CharacterItem>().Where(person => person.parentItem == null && !person.InStorageBox()).ToList();
        foreach (var person in people)
        {
            var home = person.GetPosition().XY;
            if (!Hits.AllAt(home + new Vector2(0, knee), LayerConst.ITEM).Select(BaseItem.OwnerOfModel).Any(IsCounter)) continue;
            LetGo(person, home);
            if (person.parentItem != null || Vector2.Distance(person.GetPosition().XY, home) > near) moved.Add($"{person.itemData.id} from {home} to {person.GetPosition().XY} on {person.parentItem?.itemData.id}");

            bool IsCounter(BaseItem? thing) => thing is { platforms: not null } && !thing.CanDrag() && thing.Node.Depth < person.Node.Depth;
        }
        var guest = place.Scene.GetAllItem().OfType<CharacterItem>().First(person => person.InStorageBox() && person.IsAdult());
        place.Scene.AttachItemToLayer(guest, GameConst.LAYER_SCENE);
        guest.SetLocalScale(1, 1);
        people.ForEach(person => place.Scene.AttachItemToLayer(person, GameConst.LAYER_STORAGE_BOX));
        moved.AddRange(place.Scene.GetAllItem().FindAll(IsForSellers).Where(counter => !CanServeBehind(counter, guest)).Select(counter => $"nobody behind {counter.itemData.id}"));
        Assert.True(moved.Count == 0, string.Join('\n', moved));
    }

    /// <summary>A till stands on it, or a low "StopCPA" leaves room behind it.</summary>
    static bool IsForSellers(BaseItem thing) => thing.stopIPA != null && !thing.CanDrag() && !thing.InStorageBox()
        && (BoxOf(thing.stopCPA).Max.Y < BoxOf(thing.stopIPA).Max.Y || thing.GetAllChilds().Exists(child => child.itemData.id.EndsWith("till", StringComparison.Ordinal)));

    /// <summary>Somewhere along it, as goods stand in the way.</summary>
    static bool CanServeBehind(BaseItem counter, CharacterItem seller)
    {
        const float edge = 0.5f, step = 0.1f;
        var box = BoxOf(counter.stopIPA);
        for (var x = box.Min.X + edge; x < box.Max.X - edge; x += step)
            foreach (var y in (float[])[0.3f, 0.5f])
            {
                LetGo(seller, new(x, box.Min.Y + y));
                if (seller.parentItem != counter && seller.ParentIsGround() && seller.GetPosition().Y > box.Min.Y) return true;
            }
        return false;
    }

    static Rect BoxOf(Node? area) => area!.GetComponent<Collider>()!.Bounds;

    /// <summary>A house is empty and dim until the player furnishes it.</summary>
    static bool IsHouse(int mapId) => SceneModel.Instance.mapConfig[mapId].isDIY;

    /// <summary>Even steps, and just beside each "StopIPA": one that is too narrow leaves a gap that steps would find only by luck.</summary>
    static List<float> ColumnsToTry(Scene scene)
    {
        const float step = 0.3f;
        var steps = Enumerable.Range(1, (int)(scene.GetMapBorder() / step)).Select(i => i * step);
        var stops = scene.GetAllItem().Where(thing => !thing.CanDrag()).SelectMany(thing => thing.Node.GetChildren())
            .Where(node => node.Name == "StopIPA").Select(node => node.GetComponent<Collider>()!.Bounds);
        return [.. steps, .. stops.SelectMany(box => (float[])[box.Min.X - Pixel, box.Max.X + Pixel])];
    }

    /// <summary>Where a fall ends is known when it begins, so no time has to pass.</summary>
    static void LetGo(BaseItem thing, Vector2 from)
    {
        thing.ReleaseFromParent();
        thing.SetPosition(from.X, from.Y);
        // As at the end of a drag.
        thing.DropDown(from, needUpdateState: false);
        thing.depthSystem.SortBaseNode();
        thing.PlayDragRotateAnim(isBack: true);
        Land(thing);
    }

    static void Land(BaseItem thing)
    {
        thing.StopMoveAnim();
        thing.SetLocalPosition(thing.moveEndPoint.X, thing.moveEndPoint.Y);
    }

    /// <summary>
    /// The furniture that nobody can move away and that hides it, or null if some part of it is seen. Furniture with enough holes
    /// says so by a group "SeeThrough". People are too large for them, and are lost if no finger gets at them.
    /// </summary>
    static BaseItem? FindCover(BaseItem thing, bool isSmall = true)
    {
        const int steps = 5;
        BaseItem? cover = null;
        foreach (var point in ItemTouchPoint.PointsIn(thing.coll!.Bounds, steps))
        {
            cover = Hits.AllAt(point, LayerConst.ITEM).Select(BaseItem.OwnerOfModel).FirstOrDefault(Hides);
            if (cover == null) break;
        }
        return cover;

        bool Hides(BaseItem? other) => other != null && !other.CanDrag() && other.Node.Depth < thing.Node.Depth && (isSmall ? other.model?.Find("SeeThrough") == null : other.CanTouch());
    }
}
