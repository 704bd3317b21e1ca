namespace Brambletown.Playtests;

/// <summary>Shows things in a bare room, or a place.</summary>
sealed class Tour(Play play) : Unscripted(play)
{
    const string GrownUp = "character7", Child = "character24", Baby = "baby1", Toy = "duck";

    /// <summary>In the middle of the window and well above the floor.</summary>
    const string InTheAir = "640 400";

    /// <summary>Of a keyboard the first few keys say enough.</summary>
    const int MostButtons = 8;

    readonly Dictionary<string, Vector2> homes = [];
    readonly List<string> refusals = [];

    /// <summary>Each screen of a place, by day and by night.</summary>
    public void OfPlace(string number)
    {
        Do($"start place {number}", "wait 1", "picture first");
        var (width, screen) = (Scene.Instance.GetMapBorder(), Camera.Main!.View.Size.X);
        var screens = Math.Max(1, (int)MathF.Ceiling(width / screen - 0.01f));
        foreach (var time in (string[])["day", "night"])
        {
            // Things ask for the time of day when they are built.
            if (time == "night") Do("night", "enter", "wait 1");
            for (var i = 0; i < screens; i++)
                Do($"view {100 * (screen / 2 + (width - screen) * i / Math.Max(screens - 1, 1)):0}", "wait 0.2", $"picture {time}{i + 1}");
        }
        Quit();
    }

    /// <summary>Each item by itself, then each of the others brought to the first.</summary>
    public void OfThings(string[] ids)
    {
        Do("start room");
        foreach (var id in ((string[])[GrownUp, Child]).Except(ids).Concat(ids)) Add(id);
        // Built from their records they are as in any place, and find their partners.
        Do("enter", "wait 0.5", $"watch {ids[0]} {GrownUp} {Child}", "shot beside a grown-up and a child");
        foreach (var id in ids) Show(id);
        foreach (var id in ids.Skip(1)) Bring(id, $"onto {ids[0]}", watch: $"{id} {ids[0]}", isFilmed: true);
        Do("enter", "wait 0.5");
        foreach (var id in ids.Where(id => Find(id) != null)) Do($"watch {id}", $"shot {id}, saved and loaded again");
        if (Find(ids[0])?.CanEat() == true) Bring(ids[0], $"to {GrownUp}/mouth", watch: $"{ids[0]} {GrownUp}", isFilmed: true);
        Quit();
        if (refusals.Count > 0) throw new PlaytestException(string.Join('\n', refusals));
    }

    void Show(string id)
    {
        if (Find(id) is not { } item) return;
        var (row, state) = (item.itemData, item.archiveData.state);
        Do($"view {id}", $"watch {id}", $"shot {id} at rest");
        if (Try($"tap {id}")) Do("film");
        if (Find(id) != null && item.archiveData.state != state && Try($"tap {id}")) Do("film 2 tap again");
        // A button may bring out others.
        var tapped = new HashSet<Node>();
        while (tapped.Count < MostButtons && Find(id) == item && ItemTouchPoint.ButtonsOf(item).Find(button => tapped.Add(button.Node)) is { } next)
            if (Try($"tap {id}/{PathOf(next.Node, item)}")) Do("film");

        string[] toys = row.canPlaceTypes != null ? [Toy] : [], people = row.canSit || row.lieType != 0 ? [GrownUp, Child] : [];
        foreach (var guest in toys.Concat(people).Concat(row.babyLieType != 0 ? [Baby] : []).Except([id]))
        {
            if (Find(guest) == null) Add(guest);
            if (Bring(guest, $"onto {id}", watch: $"{guest} {id}")) PutBack(guest);
        }

        if (Find(id)?.CanDrag() != true || !Try($"view {id}", $"carry {id} to {InTheAir}")) return;
        Do($"watch {id}", $"shot {id} carried", "drop", "wait 1.5", $"shot {id} let go");
        if (row.canHold || row.canHoldChild) Give(id, "hand", row.canHold ? [GrownUp, Child] : [Child]);
        if (WornAt(item) is { } part)
            Give(id, part, item switch { BabyClothingItem => [Baby], ChildClothingItem => [Child], _ => [GrownUp, Child] });
        PutBack(id);
    }

    static string? WornAt(BaseItem item) => item switch
    {
        { itemData.canPutHead: true } => "head",
        { itemData.canPutFace: true } => "face",
        { itemData.canPutHand: true } => "hand",
        { itemData.canPutLeg: true } or ShoesItem or ClothingItem { clothingType: ClothingItem.ClothingType.Pants } => "leftleg",
        { itemData.canPutBody: true } or { itemData.canPutChildBody: true } or FoldableGarment => "body",
        _ => null,
    };

    /// <summary>To that part of each of them in turn. Not everything fits everybody, but somebody has to take it.</summary>
    void Give(string id, string part, string[] people)
    {
        var isTaken = false;
        foreach (var person in people)
        {
            if (Find(person) == null) Add(person);
            // What is gone was eaten on the way, or has become something else.
            isTaken |= Bring(id, $"to {person}/{part}", watch: $"{id} {person}") && (Find(id) is not { } item || item.parentItem == Find(person));
        }
        if (!isTaken) refusals.Add($"{id} was brought to the {part} of {string.Join(" and ", people)}, and nobody took it");
    }

    void Add(string id)
    {
        Do($"add {id}");
        homes[id] = Find(id)!.GetPosition().XY;
    }

    /// <summary>To where it was added, so that it is in nobody's way in the next picture.</summary>
    void PutBack(string id)
    {
        if (Find(id) is not { Node.IsShown: true } item || !Try($"view {id}", $"carry {id} to {InTheAir}", $"view {100 * homes[id].X:0}", "wait 0.3")) return;
        var way = (homes[id] - item.GetPosition().XY) * Window.StartHeight / Camera.Main!.View.Size.Y;
        Try($"drag {id} by {way.X:0} {-way.Y:0}", "wait 1");
    }

    /// <param name="where">"to" or "onto", and a name. That may be further away than the window is wide.</param>
    bool Bring(string id, string where, string watch, bool isFilmed = false)
    {
        var goal = where.Split(' ')[1];
        if (Find(id) is not { Node.IsShown: true } item || !item.CanDrag() || Target.Find(goal) == null) return false;
        if (!Try($"view {id}", $"carry {id} to 640 200", $"view {goal}", $"drag {id} {where}")) return false;
        Do(isFilmed ? [$"watch {watch}", "film"] : ["wait 1.5", $"watch {watch}", "shot"]);
        return true;
    }

    static BaseItem? Find(string id) => Target.Find(id)?.Item;

    static string PathOf(Node node, BaseItem item) =>
        node.Parent is { } parent && parent != item.model && parent != item.Node ? $"{PathOf(parent, item)}/{node.Name}" : node.Name;
}
