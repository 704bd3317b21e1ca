/*
 * Walks through the places that hold lifts, escalators, cranes and movable platforms, and checks
 * that their data agrees across maps. The first test needs two passes: it notes a Stop for each
 * vehicle of every such place, and only then compares the stops of one container, because a target
 * may be a map that is entered later. Findings are gathered in a list or set and reported together
 * at the end. The other tests watch what a crane is loaded with over several visits, and what lies
 * over the arrows of a cradle.
 */
namespace Brambletown.Game.Tests;

/// <summary>The vehicles of all places fit together.</summary>
public class VehicleTests
{
    [Fact]
    public void Each_leads_to_a_drawn_place_with_a_vehicle_of_its_container()
    {
        var stops = new List<Stop>();
        var wrong = new List<string>();
        using var place = new TestPlace(1);
        foreach (var mapId in ContentSources.PlacesWith(id => SceneModel.Instance.GetItemData(id) is { } row && IsVehicle(row)))
        {
            place.Enter(mapId);
            var items = place.Scene.GetAllItem();
            if (items.OfType<ElevatorItem>().Count() > 1 || items.OfType<CraneItem>().Count() > 1) wrong.Add($"{mapId} has more than one lift or crane");
            foreach (var vehicle in items.OfType<TransferItem>())
            {
                var row = vehicle.itemData;
                // An escalator has no floor to compare, so null is noted. Two nulls count as equal
                // further down, but a null beside a cab's floor in the same container is reported.
                stops.Add(new(row.id, mapId, vehicle.containerLayer, TargetsOf(vehicle), vehicle is EscalatorItem ? null : FloorOf(vehicle)));
                // Type and map id must match in one and the same row; two containers that each
                // match by half don't count.
                if (!SceneModel.Instance.archiveContainerData.Any(container => container.itemType == row.type && container.mapId == vehicle.containerLayer))
                    wrong.Add($"{row.id}: its type {row.type} and its map id {vehicle.containerLayer} aren't those of one container");
                if (row.placeAttachType != 0) wrong.Add($"{row.id} needs placeAttachType 0, or its load loses its place");
                if (vehicle is not ElevatorItem lift) continue;
                if (lift.curSceneId != mapId) wrong.Add($"{row.id} stands in {mapId}, but its row says {lift.curSceneId}");
                if (lift.elevatorType != ElevatorItem.ElevatorType.G && !items.OfType<ElevatorButtonItem>().Any()) wrong.Add($"{row.id} has no call button");
            }
        }
        foreach (var stop in stops)
        {
            // The stop itself is among the others, so the list is never empty, and a vehicle that
            // leads to its own map finds itself.
            var others = stops.FindAll(other => other.Container == stop.Container);
            wrong.AddRange(from target in stop.Targets
                           where !others.Exists(other => other.MapId == target)
                           select $"{stop.Id} leads to {target}, which isn't drawn or has no vehicle of its container");
            // Position and size of the floor are compared exactly, without tolerance.
            if (others.Exists(other => other.Floor != stop.Floor)) wrong.Add($"{stop.Id} has another floor than the other cabs of its container");
        }
        // Without this, a search that finds no vehicles would pass, as there would be nothing to
        // be wrong.
        Assert.NotEmpty(stops);
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }

    /// <summary>Whoever empties the hoist each day doesn't fill the town with bread.</summary>
    [Fact]
    public void An_empty_vehicle_is_filled_only_with_what_is_gone()
    {
        const int station = 41;
        using var place = new TestPlace(station);
        for (var visit = 0; visit < 3; visit++)
        {
            // The ids are copied before anything is taken out, because taking changes the children
            // that are being read.
            var load = place.Scene.GetAllItem().OfType<CraneItem>().Single().childItems.Select(thing => thing.itemData.id).ToList();
            // On the first visit both things are there and get carried out. On the second they
            // still exist in the place, so the crane stays empty. Then the bread is removed for
            // good, and the third visit brings bread but no milk.
            Assert.Equal(visit switch { 0 => ["bread", "milk"], 1 => [], _ => ["bread"] }, load.Order());
            foreach (var id in load) place.Take(id, 1300, 980);
            if (visit == 1) place.Scene.GetItemById("bread")!.RemoveSelf();
            // The place has to be left and entered again, since the load is looked at once per
            // visit.
            place.Enter(TestPlace.BareRoom);
            place.Enter(station);
        }
    }

    /// <summary>A lamp that stood before them took their taps, and shut off half of the way. What can be carried may stand there.</summary>
    [Fact]
    public void Wherever_a_cradle_goes_nothing_fixed_covers_the_arrows_that_lead_on()
    {
        using var place = new TestPlace(1);
        var covered = new SortedSet<string>();
        foreach (var mapId in ContentSources.PlacesWith(id => SceneModel.Instance.GetItemData(id)?.scriptType == ItemScriptTypeConst.MOVABLE_PLATFORM))
        {
            place.Enter(mapId);
            var cradle = place.Scene.GetAllItem().OfType<MovablePlatformItem>().Single();
            var lamps = place.Scene.GetAllItem().OfType<RotateLampItem>().ToList();
            // A tap leans their poles.
            for (var lean = 1; lean <= 3; lean++)
            {
                lamps.ForEach(lamp => lamp.SetRotateAngelIndex(lean, apply: true));
                // Both ends are included, which makes 11 * 5 = 55 positions for each of the three
                // leans.
                for (var x = -1; x <= 9; x++)
                    for (var y = -1; y <= 3; y++) Look(cradle, x, y);
            }
        }
        Assert.Empty(covered);

        void Look(BaseItem cradle, int x, int y)
        {
            var model = cradle.model!;
            model.SetLocalXY(x, y);
            // An arrow counts only where there is a step left to go: at x = -1 the left one is
            // passed over, at x = 9 the right one.
            var arrows = ((string, bool)[])[("Left", x > -1), ("Right", x < 9), ("Up", y < 3), ("Down", y > -1)];
            // Only a fixed thing other than the cradle is a finding. The set keeps each pair of
            // cradle and cover once, however many positions show it.
            foreach (var (way, _) in arrows.Where(static arrow => arrow.Item2))
                if (ItemTouchPoint.TouchedAt(model.Find("Front/Btn" + way)!.Position.XY) is { } other && other != cradle && !other.CanDrag())
                    covered.Add($"{cradle.itemData.id}: {other.itemData.id}");
        }
    }

    static bool IsVehicle(ItemData row) => row.scriptType is ItemScriptTypeConst.ELEVATOR or ItemScriptTypeConst.ESCALATOR or ItemScriptTypeConst.CRANE;

    /// <summary>
    /// The arm for type G must stay first, as the next one matches every lift. Other lifts name
    /// their targets by their buttons: each child of Btns must have a map id as its name, or
    /// int.Parse throws.
    /// </summary>
    static int[] TargetsOf(TransferItem vehicle) => vehicle switch
    {
        ElevatorItem { elevatorType: ElevatorItem.ElevatorType.G } => [1139, 1142],
        ElevatorItem => [.. vehicle.frontMask!.Find("Btns")!.GetChildren().Select(button => int.Parse(button.Name))],
        _ => [vehicle.changeSceneId],
    };

    /// <summary>Where riders stand, seen from the node in which their places are saved.</summary>
    static (Vector2, Vector2) FloorOf(BaseItem cab)
    {
        var floor = cab.GetPlatform().Find("Floor")!;
        return (floor.LocalPosition.XY, floor.GetComponent<BoxCollider>()!.Size);
    }

    sealed record Stop(string Id, int MapId, int Container, int[] Targets, (Vector2, Vector2)? Floor);
}
