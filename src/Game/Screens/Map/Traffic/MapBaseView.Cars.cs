namespace Brambletown.Game;

// What drives about by itself.
public abstract partial class MapBaseView
{
    readonly List<MapViewCar> cars = [];

    /// <summary>The roads that a block should have, by their numbers.</summary>
    protected abstract IReadOnlyList<(string Block, int From, int To)> Roads { get; }

    /// <summary>Each vehicle, and where it sets out: the road and its point.</summary>
    protected abstract IReadOnlyList<(string Car, int Road, int Point)> Cars { get; }

    void InitCars()
    {
        if (content == null) return;
        var roads = new MapViewCarRoads(content, Roads);
        foreach (var (name, road, point) in Cars)
        {
            if (content.Find($"Cars/{name}") is not { } template) continue;
            var isBoat = name.StartsWith("Boat");
            AddCar(template, roads, road, point, minSpeed: isBoat ? 0.2f : 0.4f, addSpeed: isBoat ? 0.2f : 0.8f);
        }
    }

    void AddCar(Node template, MapViewCarRoads roads, int roadId, int pointId, float minSpeed, float addSpeed)
    {
        // What is missing has been told.
        if (!roads.Has(roadId)) return;
        var car = template.Copy(content);
        car.Active = true;
        cars.Add(car.AddComponent<MapViewCar>(c => c.Init(roads, roadId, pointId, minSpeed, addSpeed)));
    }
}
