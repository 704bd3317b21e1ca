/*
 * Measures the home's kitchen machines, first idle and then at work. WhileCooking takes the
 * measurement as a function, because it must fall within a pour: it puts glasses under the
 * machines, starts them, waits until all pour, measures, and only then checks that everything was
 * still working. A figure from a kitchen that had stopped is thus thrown away with an exception.
 */
using Brambletown.Game;

namespace Brambletown.Bench;

// The full home with ten cookers that smoke under forty foods, and three machines that pour into glasses.
sealed partial class Places
{
    const int Cookers = 10, FoodsOnACooker = 4, Pourers = 3;

    /// <summary>Twice so many frames fit into the six seconds of a pour.</summary>
    const int HalfAPour = 170;

    /// <summary>
    /// Ten cookers go round these four, so the first two come three times and the others twice.
    /// </summary>
    static readonly string[] cookers = ["pizzeriapan", "pizzeriaoven", "beachgrill", "cafesouppot"];
    /// <summary>
    /// A cooker gets one of each, so FoodsOnACooker can't be more than the length of this list.
    /// </summary>
    static readonly string[] foods = ["sausage", "drumstick", "corncob", "mushroom"];

    /// <summary>
    /// Must stay below cookers: static fields are set in the order of the text, and the spread
    /// would meet null above it.
    /// </summary>
    static readonly string[] kitchenMachines =
    [
        .. cookers, "beachfire", "pizzeriafryer", "pizzeriachipper", "pizzeriastove", "bakeryoven", "bakerykangaroo", "bakerytoaster",
        "bakerytoasterpanel", "cafecoffeemachine", "fruitshopelephant", "fruitshopblender", "fruitshopfrogjug", "fruitshopshaker",
        "fruitshoporangemachine", "cakeshopoven", "cakeshopcookieoven", "cakeshopdessertmachine", "cakeshopdessertlever", "sushibarmachine",
        "sushibarnoodlemachine", "sushibardumplinghouse", "sushibarmill", "sushibarmilktub", "sweetshopicecow", "sweetshopflossmachine",
    ];

    /// <summary>Milliseconds of a step with one of each machine, while none works.</summary>
    public static double KitchenAtRest()
    {
        using var full = NewFull(to => Array.ForEach(kitchenMachines, id => to.AddInView(id)));
        return full.MeasureSteps();
    }

    public static double KitchenBusy() => WhileCooking(full => full.MeasureSteps());

    /// <summary>
    /// Even twice 170 frames are 340, while six seconds at 60 a second have 360, so the pour
    /// outlasts the measurement.
    /// </summary>
    public static double KitchenGarbage() => WhileCooking(full => Frames.MeasureGarbage(_ => full.place.Run(frames: 1), HalfAPour));

    static double WhileCooking(Func<Places, double> measure)
    {
        using var full = NewFull(AddKitchen);
        var items = full.place.Scene.GetAllItem();
        var machines = items.OfType<JuicerAItem>().ToList();
        // The glasses stand there before the juice is started, so that nothing is poured past
        // them.
        var glasses = machines.ConvertAll(full.AddGlassUnder);
        machines.ForEach(machine => machine.MakeJuice());
        while (!machines.TrueForAll(IsPouring)) full.RunUnpainted(seconds: 1 / 60f);

        var figure = measure(full);
        // Asked after measuring: water that still runs now shows that the pour didn't end on the
        // way, and full glasses show that it met them.
        if (machines.Count(IsPouring) != Pourers || !glasses.TrueForAll(glass => glass.isFull()))
            throw new InvalidOperationException("The machines don't pour into the glasses.");
        if (items.Count(item => cookers.Contains(item.itemData.id) && Smokes(item)) != Cookers)
            throw new InvalidOperationException("The cookers don't smoke.");
        // A food counts as browning once its colour is no longer plain white. Forty are needed,
        // and more are allowed.
        if (items.Count(item => item is FoodItem food && food.bodyColor != Color.White) < Cookers * FoodsOnACooker)
            throw new InvalidOperationException("The foods don't brown.");
        return figure;

        static bool IsPouring(JuicerAItem machine) => machine.model!.Find("Water")!.Active;
    }

    static void AddKitchen(Places to)
    {
        for (var i = 0; i < Cookers; i++)
        {
            var cooker = to.AddInView(cookers[i % cookers.Length]);
            for (var food = 0; food < FoodsOnACooker; food++) to.Put(foods[food], cooker, BaseItem.AttachType.Place);
        }
        // The three stand 4 to the left of the camera's middle, in the middle and 4 to the right.
        for (var i = 0; i < Pourers; i++) to.place.Add("fruitshoporangemachine", CameraManager.Instance.GetPosition().X + 4 * (i - 1), y: 8);
    }

    CupItem AddGlassUnder(JuicerAItem machine)
    {
        // The glass goes to the centre of the outlet's collider, wherever the machine's drawing
        // has it.
        var outlet = Area.Upright(machine.model!.Find("WaterOutlet")!.GetComponent<BoxCollider>()!).Center;
        return place.Add<CupItem>("fruitshopglass", outlet.X, outlet.Y);
    }

    /// <summary>
    /// A playing emitter on a hidden node doesn't count, and nodes without an emitter simply don't
    /// match. The ovens of the busy home are checked with this, too.
    /// </summary>
    static bool Smokes(BaseItem item) => item.model!.GetTree().Any(node => node.IsShown && node.GetComponent<ParticleEmitter>() is { IsPlaying: true });
}
