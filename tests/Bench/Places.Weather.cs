using Brambletown.Game;
using Brambletown.TestKit;

namespace Brambletown.Bench;

// The full home under rain and flakes, with fireworks, smoke, ten fires and twelve pets in view.
sealed partial class Places
{
    const int Fires = 10, Pets = 12;

    static readonly string[] fires = ["firestationbrazier", "firestationcampfire", "firestationtorch", "firestationhousewindow", "firestationmatch"];
    static readonly string[] pets = ["petshoppuppy", "petshopkitten", "petshopparrot", "petshoppony", "petshoptortoise", "petshopdragon"];

    /// <summary>Milliseconds of a step.</summary>
    public static double WeatherBusy() => InWeather(full => full.MeasureSteps());

    /// <summary>Bytes a frame.</summary>
    public static double WeatherGarbage() => InWeather(full =>
    {
        full.place.Host.Drawing.PaintsOnlyPictures = true;
        full.place.Run(seconds: 90f);
        // A nozzle may still have more in the air than ever before. Garbage comes back, and so it is in every half minute.
        return Enumerable.Range(0, 3).Min(_ => Frames.MeasureGarbage(_ => full.place.Run(frames: 1), LongWhile));
    });

    /// <summary>Milliseconds of a frame, all of which is painted anew because of the rain.</summary>
    public static Figure WeatherFrame()
    {
        var frames = InWeather(full => Frames.Measure(full.StepAndPaint));
        return new(frames.Typical, $"to the finished picture: {frames}");
    }

    /// <summary>The same in the home as it is, and in the rain alone.</summary>
    public static Figure RainFrame()
    {
        using var home = new Places(Home);
        var machine = (WeatherMachineItem)home.place.Add("weatherstationrainmaker", CameraManager.Instance.GetPosition().X);
        machine.QuicklyTouch(null);
        home.RunUnpainted(seconds: 30);
        var frames = Frames.Measure(home.StepAndPaint);
        if (machine.cloudEfc?.ActiveCount is not > 60) throw new InvalidOperationException("It doesn't rain.");
        return new(frames.Typical, $"a frame of the home in the rain, to the finished picture: {frames}");
    }

    /// <summary>How many frames paint anything in the bare room, with the fires and the pets at its far end.</summary>
    public static double FiresAndPetsPaintedOutOfView()
    {
        using var bare = new Places(TestPlace.BareRoom);
        AddFiresAndPets(id => bare.place.Add(id, bare.place.Scene.GetMapBorder() - 0.5f));
        bare.Settle(TestPlace.BareRoom);
        bare.CheckFiresAndPets();
        return bare.CountPaintedFrames(LongWhile);
    }

    static T InWeather<T>(Func<Places, T> measure)
    {
        using var full = NewFull(to =>
        {
            AddFiresAndPets(to.AddInView);
            foreach (var id in (string[])["weatherstationrainmaker", "weatherstationsnowmaker"]) to.place.Add(id, CameraManager.Instance.GetPosition().X);
            to.AddInView("stadiumfireworks").QuicklyTouch(null);
            to.AddInView("firestationsmokestick").QuicklyTouch(null);
        });
        var items = full.place.Scene.GetAllItem();
        var machines = items.OfType<WeatherMachineItem>().ToList();
        machines.ForEach(machine => machine.QuicklyTouch(null));
        // A flake lives for up to nineteen seconds.
        full.RunUnpainted(seconds: 30);

        var figure = measure(full);
        full.CheckFiresAndPets();
        if (machines.Count(machine => machine.weatherEfc?.ActiveCount > 20) != 2 || !machines.Exists(machine => machine.cloudEfc?.ActiveCount > 60))
            throw new InvalidOperationException("It doesn't rain and snow.");
        if (items.OfType<FireworksItem>().Single().Particles.Count == 0 || items.OfType<SmokeStickItem>().Single().Particles.Count == 0)
            throw new InvalidOperationException("There are no fireworks, or there is no smoke.");
        return figure;
    }

    static void AddFiresAndPets(Func<string, BaseItem> add)
    {
        for (var i = 0; i < Fires; i++) ((FireItem)add(fires[i % fires.Length])).SetState(FireItem.State.Show);
        for (var i = 0; i < Pets; i++) add(pets[i % pets.Length]);
    }

    void CheckFiresAndPets()
    {
        var items = place.Scene.GetAllItem();
        if (items.Count(item => item is FireItem && Smokes(item)) < Fires || items.OfType<PetItem>().Count() < Pets)
            throw new InvalidOperationException("Fires or pets are missing.");
    }
}
