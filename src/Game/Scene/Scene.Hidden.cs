namespace Brambletown.Game;

// Nobody comes to rest where no finger reaches them. But in towns of older versions some did, furniture is put up before others, and a lift comes
// down over them: they come out.
public sealed partial class Scene
{
    /// <summary>What was used up or lost, and is here again.</summary>
    HashSet<ItemArchiveData> broughtBack = [];

    /// <summary>What lies where it was drawn. It may have been drawn before other things, which are to be found behind it.</summary>
    HashSet<ItemArchiveData> unmoved = [];

    /// <summary>It has to be known already what stands before what.</summary>
    void BringOut(BaseItem[] all)
    {
        var hidden = new List<BaseItem>();
        foreach (var item in all)
            if (!item.IsDestroy) Try(item, static (item, hidden) => { if (IsShutOff(item)) hidden.Add(item); }, hidden);
        foreach (var item in hidden) Try(item, static (item, _) => ComeOut(item), 0);
        foreach (var item in all)
            if (!item.IsDestroy && (IsBehindVault(item) || IsOverTheEdge(item))) Try(item, static (item, _) => ComeBack(item), 0);
        if (houseDIYBox != null) BringOutPeople(all);
        foreach (var item in items.FindAll(item => broughtBack.Contains(item.archiveData))) Try(item, static (item, scene) => scene.MakeRoom(item), this);
    }

    /// <summary>Where something else lies by now, what is back steps aside: neither may vanish. A stain stays on its cloth, and a pan on its scales.</summary>
    void MakeRoom(BaseItem item)
    {
        if (!item.CanDrag() || !IsTaken(item)) return;
        item.ReleaseFromParent();
        item.DropDown(item.GetPosition().XY, isChosen: false);
        item.LandAtOnce();
    }

    /// <summary>Whether something else hangs on its hook, or one of the two would hide the other. People go on.</summary>
    bool IsTaken(BaseItem item)
    {
        if (item.parentItem is { } hook && hook.IsPointPlace()) return hook.CountChilds(item.attachType) > Math.Max(1, (int)hook.itemData.placeAmount);
        if (item is not { coll: { IsActive: true, Bounds: var box }, attachType: BaseItem.AttachType.None or BaseItem.AttachType.Place }) return false;
        var (around, depth) = (new Sightlines(box, IsInTheWay), item.Node.Depth);
        return around.FreePoints(item, box, depth, item.parentItem).Count < Sightlines.FewestFree
            || around.CoveredBy([box], depth, static _ => Sightlines.FewestFree).Any();

        bool IsInTheWay(BaseItem other) => other.CanDrag() && !other.IsCharacter() && !other.IsPartOf(item) && !unmoved.Contains(other.archiveData);
    }

    /// <summary>It could be taken along, but no finger will ever get at it, nor move what it stands on.</summary>
    internal static bool IsShutOff(BaseItem item) =>
        item is { coll.IsActive: true, attachType: BaseItem.AttachType.None or BaseItem.AttachType.Place }
        && item.CanDrag() && !item.InStorageBox() && item.parentItem?.CanDrag() != true && (item.ParentIsGround() || StaysThere(item.parentItem!))
        && new Sightlines(item.coll!.Bounds, Sightlines.ShutsOff).FreePoints(item, item.coll.Bounds, item.Node.Depth, item.parentItem).Count == 0;

    /// <summary>A shut vault ends the view. People once stepped aside behind it, perhaps with its key; others live there.</summary>
    bool IsBehindVault(BaseItem item) =>
        item.parentItem == null && item.IsCharacter() && !item.InStorageBox() && IsOutOfView(item.GetPosition().X)
        && model.GetStorageBoxData(item.itemData.sbId)?.Exists(home => home.itemId == item.itemData.id && home.mapId == GetMapId() && IsOutOfView(home.x)) != true;

    /// <summary>Where a slope begins beyond the end of its place, people in a crowd once stepped aside to there.</summary>
    bool IsOverTheEdge(BaseItem item) =>
        item is { attachType: BaseItem.AttachType.Place, parentItem: { } furniture } && item.CanDrag() && !item.InStorageBox()
        && (furniture is RideSurfaceItem || StaysThere(furniture)) && IsOutside(item) && !IsOutside(furniture);

    bool IsOutside(BaseItem item) => item.GetPosition().X < 0 || item.GetPosition().X > GetMapBorder();

    static bool IsOutOfView(float x) => x < CameraManager.Instance.GetBorderLeft() || x > CameraManager.Instance.GetBorderRight();

    static void ComeBack(BaseItem item)
    {
        var view = CameraManager.Instance;
        item.SetPositionX(float.Clamp(item.GetPosition().X, view.GetBorderLeft(), view.GetBorderRight()));
        ComeOut(item);
    }

    /// <summary>Furniture without a behaviour, such as a wall for pictures. What is on a ride is only passing behind something.</summary>
    static bool StaysThere(BaseItem furniture) => furniture.GetType() == typeof(BaseItem) && furniture.ParentIsGround();

    /// <summary>People are out of the way while a house is being furnished, so nobody sees before whom a wardrobe is put. Also sitters and sleepers come out.</summary>
    static void BringOutPeople(BaseItem[] all)
    {
        foreach (var item in all)
            if (!item.IsDestroy && item.IsCharacter()) Try(item, static (person, _) => { if (IsBehindFurniture(person)) ComeOut(person); }, 0);
    }

    /// <summary>People and toys before them don't count, as a child has put them there, and neither does what belongs to their bed or seat.</summary>
    static bool IsBehindFurniture(BaseItem person)
    {
        if (person is not { coll.IsActive: true } || person.InStorageBox() || person.ParentIsCharacter()) return false;
        var (box, home) = (person.coll.Bounds, person.ParentIsGround() ? null : person.parentItem);
        var around = new Sightlines(box, other => !other.CanDrag() && (home == null || !other.IsPartOf(home)));
        return around.FreePoints(person, box, person.Node.Depth, home).Count < Sightlines.FewestFree || Sightlines.IsBehindOpenDoors(box, person.Node.Depth, home);
    }

    /// <summary>It comes to stand before whatever shuts it off.</summary>
    static void ComeOut(BaseItem item)
    {
        item.ReleaseFromParent();
        item.DropDown(item.GetPosition().XY, needCheckPlatform: false);
        item.LandAtOnce();
    }
}
