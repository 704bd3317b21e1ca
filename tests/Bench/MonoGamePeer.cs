/*
 * Times MonoGame's SpriteBatch on the swarm. Measure blocks in the game loop, which calls
 * LoadContent once to paint the page textures and then Draw over and over. Each Draw adds one time
 * to the shared frames, until there are enough and it ends the loop.
 */
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using XnaColor = Microsoft.Xna.Framework.Color;

namespace Brambletown.Bench;

/// <summary>MonoGame's SpriteBatch.</summary>
sealed class MonoGamePeer : Microsoft.Xna.Framework.Game
{
    readonly Texture2D[] pages = new Texture2D[Swarm.Pages];
    readonly Frames frames = new();
    readonly bool isGrouped;
    SpriteBatch batch = null!;
    int frame;

    MonoGamePeer(bool isGrouped)
    {
        this.isGrouped = isGrouped;
        _ = new GraphicsDeviceManager(this)
        {
            PreferredBackBufferWidth = Swarm.Width,
            PreferredBackBufferHeight = Swarm.Height,
            SynchronizeWithVerticalRetrace = false,
        };
        // With a fixed step the loop would wait between pictures for the next one to fall due.
        IsFixedTimeStep = false;
    }

    /// <summary>From clearing to the finished picture.</summary>
    public static Frames Measure(bool isGrouped)
    {
        using var game = new MonoGamePeer(isGrouped);
        game.Run();
        return game.frames;
    }

    protected override void LoadContent()
    {
        batch = new(GraphicsDevice);
        for (var i = 0; i < pages.Length; i++)
        {
            pages[i] = new(GraphicsDevice, Swarm.PageSize, Swarm.PageSize, false, SurfaceFormat.Color);
            pages[i].SetData(Swarm.PaintPage(i));
        }
    }

    protected override void Draw(GameTime time)
    {
        // AreEnough holds only at exactly 350 times, 150 to warm up and 200 counted, so a further
        // one must not be added.
        if (frames.AreEnough)
        {
            Exit();
            return;
        }
        frames.Begin();
        GraphicsDevice.Clear(XnaColor.White);
        // Without arguments the batch keeps the order of the calls, so every change of page
        // between neighbouring sprites costs another draw call.
        batch.Begin();
        for (var i = 0; i < Swarm.Count; i++)
        {
            var (x, y) = Swarm.TexelOf(i);
            batch.Draw(pages[Swarm.PageOf(i, isGrouped)], Swarm.PlaceOf(i, frame), new Rectangle(x, y, Swarm.Size, Swarm.Size),
                XnaColor.White);
        }
        batch.End();
        Driver.Finish();
        frames.End();
        frame++;
    }
}
