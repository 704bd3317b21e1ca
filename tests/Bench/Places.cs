using Brambletown.Game;
using Brambletown.TestKit;

namespace Brambletown.Bench;

/// <summary>
/// A place full of things and people: 500 items of three sprites, and 60 stand-ins for people of 25, on three screens side by
/// side.
/// </summary>
sealed class Places : IDisposable
{
    const int Items = 500, People = 60, Fingers = 11;

    readonly HiddenScreen screen = new(Window.StartWidth, Window.StartHeight);
    readonly Host host = new(new() { Seed = 1 });
    readonly Node[] people = new Node[People];
    readonly Texture page = new(512, 512);
    readonly Random chance = new(1);
    int frame;

    Places()
    {
        host.Drawing.Open(HiddenScreen.GetProcAddress, isGles: false);
        new Node("camera") { LocalPosition = new(9, 0, -170) }.AddComponent<Camera>();
        for (var i = 0; i < Items; i++) Stand($"item {i}", 3).AddComponent<BaseItem>().Init(new() { itemData = new() });
        for (var i = 0; i < People; i++) people[i] = Stand($"person {i}", 25);
    }

    /// <summary>Milliseconds of a frame in which nothing happens.</summary>
    public static double Rest()
    {
        using var place = new Places();
        return Frames.Measure(place.Step, place.WaitForPicture);
    }

    /// <summary>Each finger drags somebody with all that belongs to them.</summary>
    public static double Drag()
    {
        using var place = new Places();
        return Frames.Measure(place.DragOn, place.WaitForPicture);
    }

    /// <summary>Bytes a frame, while half of the frames rest and half of them drag.</summary>
    public static double Garbage()
    {
        using var place = new Places();
        const int frames = 200;
        var before = 0L;
        for (var i = 0; i < 2 * frames; i++)
        {
            if (i == frames) before = GC.GetAllocatedBytesForCurrentThread();
            if (i % 2 == 0) place.Step();
            else place.DragOn();
        }
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)frames;
    }

    public void Dispose()
    {
        host.Dispose();
        screen.Dispose();
    }

    void Step() => host.Step(1 / 60f);

    void DragOn()
    {
        frame++;
        for (var finger = 0; finger < Fingers; finger++)
            people[finger].Position = new(finger + frame % 100 * 0.01f, 0, -105 - 0.01 * finger);
        Step();
    }

    /// <summary>A software driver goes on drawing after a frame; the next one shall not wait for it.</summary>
    void WaitForPicture() => host.Drawing.TakePicture();

    Node Stand(string name, int sprites)
    {
        var thing = new Node(name) { LocalPosition = new(chance.NextSingle() * 54, chance.NextSingle() * 8 - 4, chance.NextDouble()) };
        thing.AddComponent<Body>();
        var model = new Node("Model", thing);
        model.AddComponent<BoxCollider>(box => box.IsTrigger = true);
        var joint = model;
        for (var i = 0; i < sprites; i++)
        {
            joint = new($"part {i}", i % 5 == 0 ? model : joint) { LocalPosition = new(0, 0.1f, -0.00001) };
            joint.AddComponent<SpriteRenderer>().Sprite = new("part", page, new(0, 0, 50, 50), new(0.5f, 0.5f));
        }
        return thing;
    }
}
