using System.Text.RegularExpressions;

namespace Brambletown.Game.Tests;

/// <summary>Does to one item what a child does to any, and notes what goes wrong whatever its behaviour is.</summary>
sealed partial class Trial : IDisposable
{
    const string Toy = "holdnut", Person = "ida";

    readonly TestPlace place;
    readonly int mapId;
    string id = "", index = "";

    public Trial(int mapId)
    {
        (this.mapId, place) = (mapId, new(mapId));
        Listen();
    }

    /// <summary>Null once it is gone: eaten, used up or thrown away. After a change it is the item that it has become.</summary>
    BaseItem? Item => place.Scene.GetItem(index);

    /// <summary>What goes wrong, each with the step that it follows.</summary>
    public List<(string Step, string What)> Run(string rowId)
    {
        if (id != "")
        {
            // Nothing is left of the row before.
            place.Scene.StopGame();
            SceneModel.Instance.ClearArchiveData(needClearDIYMapData: true);
            place.Enter(mapId);
        }
        // It goes the same way whatever was tried before.
        place.Host.Chance = new(Seed: 1);
        (id, problems) = (rowId, []);
        Play();
        return problems;
    }

    void Play()
    {
        var ambience = Loops();
        Step("made", Make);
        Step("tapped", Tap);
        var tapped = new HashSet<Node>();
        // A button may bring out others.
        while (Item is { } item && ItemTouchPoint.ButtonsOf(item).Find(button => tapped.Add(button.Node)) is { } next)
            Step($"button {next.Node.Name} tapped", () => Tap(next.Bounds.Center));
        Step("carried", Carry);
        Step("a toy put on it", () => PutOnIt(Toy));
        Step("a person put on it", () => PutOnIt(Person));
        Step("saved in mid-motion and loaded", Reload);
        Step("tapped after loading", Tap);
        Step("removed", () =>
        {
            // All else goes too: what it has made or set going may have a sound of its own.
            // The oldest first, or a box that fills itself would never be done.
            while (place.Scene.GetAllItem() is [var first, ..]) place.Scene.RemoveItem(first, removeRelationship: true);
        });
        foreach (var sound in Loops().Except(ambience)) Note($"{sound} loops on");
    }

    void Make()
    {
        var item = place.Scene.GetItemById(id);
        if (item == null)
        {
            foreach (var (i, partner) in FindPartners().Index()) place.Add(partner, x: 16 + i % 12);
            item = place.Add(id, x: 9, y: 1);
            // What hangs has its 0,0 at the top.
            if (ItemTouchPoint.BoundsOf(item).Min.Y is < 0 and var below) item.SetPosition(9, 2 - below);
            if (item is LiftParkControlItem)
                foreach (var deck in LiftParkControlItem.FirstOrder.Split(',')) place.Add(deck, x: 20);
            // What moves a row of things past is set into its place with one for each of its phases.
            if (item is LoopLocalMoveAItem)
                foreach (var _ in item.GetParamsValue("c1")?.Split('-') ?? [])
                    item.AttachItem(place.Add(Toy, x: 9), DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1);
        }
        index = item.archiveData.index;
        // Only what is built from its record is as it is in a place.
        Enter();
    }

    /// <summary>The rows that its parameters name, and those that theirs name.</summary>
    List<string> FindPartners()
    {
        List<string> found = [id];
        for (var i = 0; i < found.Count; i++)
        {
            var row = SceneModel.Instance.GetItemData(found[i])!;
            var words = Regex.Split(string.Join(',', [row.scriptParams, .. row.parmsVal ?? []]), @"\W+");
            found.AddRange([.. words.Except(found).Where(word => SceneModel.Instance.GetItemData(word) != null)]);
        }
        return found[1..];
    }

    void Tap()
    {
        if (FindGrip(Item) is { } point) Tap(point);
    }

    void Tap(Vector2 point)
    {
        CameraManager.Instance.SetPositionX(point.X);
        place.Tap(point);
    }

    /// <summary>What can't be carried may still have a part that follows the finger.</summary>
    void Carry()
    {
        if (FindGrip(Item) is { } point) place.Drag(point, point + new Vector2(1, 2));
    }

    void PutOnIt(string guestId)
    {
        if (Item is not { } item) return;
        var guest = place.Add(guestId, x: item.GetPosition().X < 6 ? 11 : item.GetPosition().X - 5, y: 0.3f);
        if (FindGrip(guest) is not { } finger) return;
        place.Press(finger);
        place.Run(frames: 1);
        // Twice, as what is lifted shifts under the finger.
        for (var i = 0; i < 2 && item.IsAlive() && guest.IsAlive(); i++)
        {
            finger += ItemTouchPoint.WayOnto(guest, item);
            CameraManager.Instance.SetPositionX(finger.X);
            place.Move(finger);
            place.Run(seconds: 0.4f);
        }
        place.Release();
    }

    void Reload()
    {
        Tap();
        if (Item is { } item && ItemTouchPoint.ButtonsOf(item) is [var button, ..]) Tap(button.Bounds.Center);
        place.Run(seconds: 0.1f);
        CheckRecord();
        Enter();
    }

    void Enter()
    {
        var (wasThere, isDrone) = (Item is { IsLeaving: false }, Item is DeliveryAircraftItem);
        place.Enter(mapId);
        isUiBlocked = isLeaving = false;
        // A bee that has nothing to bring is at home when the player comes back.
        if (wasThere && !isDrone && Item == null) Note("it doesn't come back");
    }

    /// <summary>Brings it into view. Null for what no finger reaches.</summary>
    static Vector2? FindGrip(BaseItem? item)
    {
        if (item == null) return null;
        CameraManager.Instance.SetPositionX(ItemTouchPoint.MiddleOf(item).X);
        return ItemTouchPoint.Of(item);
    }

    public void Dispose() => place.Dispose();
}
