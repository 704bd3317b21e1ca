/*
 * Measures the full home with things that rest and with things that move, and counts how often a
 * resting room is painted anew. AddResting supplies the quiet things, and NewBusy adds ovens,
 * ducks and decorations to them, checking that they work before the long warm-up. The helpers at
 * the end, which add, attach, settle and run without painting, also serve the other benches of
 * this class, so a change to them shifts those figures too.
 */
using Brambletown.Game;
using Brambletown.TestKit;

namespace Brambletown.Bench;

// The full home with containers, cups, tools, vats and decorations among its things.
sealed partial class Places
{
    const int Containers = 60, Cups = 40, Tools = 10, Ovens = 3, Tubs = 5, DucksInATub = 4, Decorations = 100;

    /// <summary>
    /// Sixty containers of nine kinds: the first six kinds come seven times, the last three six
    /// times.
    /// </summary>
    static readonly string[] containers = ["fridge", "toychest", "dollhouse", "till", "toysafe", "coolbox", "cabincoral", "dollhousetall", "backdoor"];

    /// <summary>Milliseconds of a step while they are all at rest.</summary>
    public static double KindsAtRest()
    {
        using var full = NewFull(AddResting);
        return full.MeasureSteps();
    }

    /// <summary>How many of 200 frames paint anything in the bare room, where only they are, all in view.</summary>
    public static double KindsPainted()
    {
        using var bare = new Places(TestPlace.BareRoom);
        AddResting(bare);
        return bare.CountPaintedFrames();
    }

    int CountPaintedFrames()
    {
        Settle(TestPlace.BareRoom);
        return CountPaintedFrames(200);
    }

    /// <summary>
    /// Expects a place that has settled, because whatever still moves would count.
    /// </summary>
    int CountPaintedFrames(int frames)
    {
        // The drawer's button stirs now and then, whatever the things do.
        foreach (var button in place.FindAll("Open").Where(node => node.Layer == LayerConst.STORAGE_BOX_BTN)) button.Active = false;
        WaitForPicture();
        var drawing = place.Host.Drawing;
        // The first drawing shows all that is new since the place was set up, so its result isn't
        // counted.
        drawing.Draw();
        var painted = 0;
        for (var i = 0; i < frames; i++)
        {
            RunUnpainted(seconds: 1 / 60f);
            // Draw tells whether it had to paint. RunUnpainted has switched full painting on again
            // by now, so a change in the last step shows here.
            if (drawing.Draw()) painted++;
        }
        return painted;
    }

    /// <summary>Milliseconds of a step while ovens burn, ducks bob, decorations move and snow falls.</summary>
    public static double KindsBusy()
    {
        using var full = NewBusy();
        return full.MeasureSteps();
    }

    public static double KindsGarbage()
    {
        using var full = NewBusy();
        return Frames.MeasureGarbage(_ => full.place.Run(frames: 1));
    }

    static void AddResting(Places to)
    {
        for (var i = 0; i < Containers; i++) to.AddInView(containers[i % containers.Length]);
        for (var i = 0; i < Cups; i++) to.AddInView("cup");
        // The crab is added first, as the argument of Put, and the scissors then go to its place
        // point.
        for (var i = 0; i < Tools; i++) to.Put("scissors", to.AddInView("scissorcrab"), BaseItem.AttachType.PlacePoint);
        for (var i = 0; i < Cables; i++) to.AddCable();
    }

    static Places NewBusy()
    {
        var full = NewFull(to =>
        {
            AddResting(to);
            for (var i = 0; i < Ovens; i++) to.Put("toybun", to.AddInView("toyoven"), BaseItem.AttachType.Place);
            for (var i = 0; i < Tubs; i++)
            {
                var tub = to.AddInView("ducktub");
                for (var duck = 0; duck < DucksInATub; duck++) to.Put("ducklingcap", tub, BaseItem.AttachType.Place);
            }
        });
        var items = full.place.Scene.GetAllItem();
        // All twenty ducks must have a vat as parent and be known to it as floating; lying in the
        // tub isn't enough.
        if (items.Count(item => item.parentItem is MovableWaterVatItem vat && vat.IsFloatDataExist(item)) != Tubs * DucksInATub)
            throw new InvalidOperationException("The ducks aren't afloat.");
        // Exactly three, so an oven that smokes elsewhere in the home would fail this too.
        if (items.Count(item => item is MovableOvenItem && Smokes(item)) != Ovens)
            throw new InvalidOperationException("The ovens don't smoke.");
        // The decorations borrow the bun's picture and need no items of their own. They come
        // before the warm-up, so that they and the snow have run for its two minutes.
        full.Decorate(full.place.Scene.GetItemById("toybun")!.model!.GetComponentInTree<SpriteRenderer>()!.Sprite);
        // By then the emitter's pool is full.
        full.RunUnpainted(seconds: 120);
        return full;
    }

    void Decorate(Sprite? sprite)
    {
        var middle = CameraManager.Instance.GetPosition().X;
        for (var i = 0; i < Decorations; i++)
        {
            var node = NewSprite();
            // The remainder by three shares out the movements: 34 drift within nine units of the
            // middle, 33 swing and 33 change their alpha.
            if (i % 3 == 0) node.AddComponent<HorizontalMoveObject>(drift => (drift.speed, drift.minX, drift.maxX, drift.maxY) = (1, middle - 9, middle + 9, 10));
            else if (i % 3 == 1) node.AddComponent<SwingObjectB>();
            else node.AddComponent<AlphaAnimObjectC>();
        }
        var flake = NewSprite();
        // The flake is only handed to the weather, and is hidden so that it doesn't stand in the
        // view itself.
        flake.Active = false;
        new Node("Weather") { LocalPosition = new(middle, 10, -1) }.AddComponent<WeatherEffectObjectA>().objs.Add(flake);

        Node NewSprite()
        {
            var node = new Node("Decoration") { LocalPosition = new(middle - 9 + chance.NextSingle() * 18, chance.NextSingle() * 10, -1) };
            node.AddComponent<SpriteRenderer>().Sprite = sprite;
            return node;
        }
    }

    /// <summary>
    /// Lands within eight units of the camera's middle and at most two high. Each call draws two
    /// numbers from chance, so an added call moves whatever is placed after it.
    /// </summary>
    BaseItem AddInView(string kind) => place.Add(kind, CameraManager.Instance.GetPosition().X - 8 + chance.NextSingle() * 16, chance.NextSingle() * 2);

    /// <summary>
    /// The thing appears 0.6 above its carrier and is then attached without a new position. Callers
    /// find it at the end of the carrier's childItems.
    /// </summary>
    void Put(string kind, BaseItem on, BaseItem.AttachType how) =>
        on.AttachItem(place.Add(kind, on.GetPosition().X, on.GetPosition().Y + 0.6f), DepthType.Ahead, how, updatePosition: false, attachTypeIndex: -1);

    /// <summary>Enters the place again, so that all have found their partners, and waits until they rest.</summary>
    void Settle(int mapId)
    {
        place.Enter(mapId);
        RunUnpainted(seconds: 5);
    }

    void RunUnpainted(float seconds)
    {
        place.Host.Drawing.PaintsOnlyPictures = true;
        place.Run(seconds);
        // Ends with false whatever it was before, so whoever wants the flag on must set it after
        // this call.
        place.Host.Drawing.PaintsOnlyPictures = false;
    }
}
