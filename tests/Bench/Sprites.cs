/*
 * Times the engine as it moves and draws the pictures that Swarm lays out. Measure has Scatter
 * paint the pages and build a node for each picture, then repeats frames until Frames has enough:
 * PlaceOf moves the nodes, then the drawing is handed over. Present comes after frames.End,
 * outside the measured stretch.
 */
namespace Brambletown.Bench;

/// <summary>The swarm, drawn by the engine.</summary>
static class Sprites
{
    const float PixelsPerUnit = Swarm.Height / 10.24f;

    /// <summary>Moving the nodes and handing all to the driver; with <paramref name="toPicture"/> also its painting.</summary>
    public static Frames Measure(bool isGrouped, bool toPicture)
    {
        var frames = new Frames();
        using var window = new Window("Brambletown");
        window.Run(new(), () =>
        {
            new Node("camera") { LocalPosition = new(0, 0, -170) }.AddComponent<Camera>();
            var nodes = Scatter(isGrouped);
            for (var frame = 0; !frames.AreEnough; frame++)
            {
                frames.Begin();
                for (var i = 0; i < nodes.Length; i++) nodes[i].LocalPosition = PlaceOf(i, frame);
                Host.Current.Drawing.Draw();
                if (toPicture) Driver.Finish();
                frames.End();
                window.Present();
            }
            Device.Quit();
        });
        return frames;
    }

    static Node[] Scatter(bool isGrouped)
    {
        var pages = new Texture[Swarm.Pages];
        for (var i = 0; i < pages.Length; i++) pages[i] = new(Swarm.PageSize, Swarm.PageSize, Swarm.PaintPage(i));
        var nodes = new Node[Swarm.Count];
        for (var i = 0; i < nodes.Length; i++)
        {
            var (x, y) = Swarm.TexelOf(i);
            nodes[i] = new($"{i}") { LocalPosition = PlaceOf(i, 0) };
            // Swarm counts y from the top of the page, the rectangle from the bottom: y = 0
            // becomes 1024 - 0 - 16 = 1008.
            nodes[i].AddComponent<SpriteRenderer>().Sprite = new($"{i}", pages[Swarm.PageOf(i, isGrouped)],
                new(x, Swarm.PageSize - y - Swarm.Size, Swarm.Size, Swarm.Size), new(0, 1), PixelsPerUnit);
        }
        return nodes;
    }

    static Vector3 PlaceOf(int index, int frame)
    {
        // The origin goes from the window's top left to its middle and y turns upwards, so pixel
        // (0, 0) lands near (-9.1, 5.12). Each index has its own depth.
        var pixel = Swarm.PlaceOf(index, frame) - new Vector2(Swarm.Width, Swarm.Height) / 2;
        return new(pixel.X / PixelsPerUnit, -pixel.Y / PixelsPerUnit, -index * 0.00001);
    }
}
