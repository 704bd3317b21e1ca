using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using XnaColor = Microsoft.Xna.Framework.Color;

namespace Brambletown.Bench;

/// <summary>MonoGame's SpriteBatch.</summary>
sealed class MonoGamePeer : Microsoft.Xna.Framework.Game
{
    readonly Texture2D[] pages = new Texture2D[Swarm.Pages];
    readonly Frames frames = new();
    SpriteBatch batch = null!;
    int frame;

    MonoGamePeer()
    {
        _ = new GraphicsDeviceManager(this)
        {
            PreferredBackBufferWidth = Swarm.Width,
            PreferredBackBufferHeight = Swarm.Height,
            SynchronizeWithVerticalRetrace = false,
        };
        IsFixedTimeStep = false;
    }

    /// <summary>Milliseconds for handing all to the driver.</summary>
    public static double Measure()
    {
        using var game = new MonoGamePeer();
        game.Run();
        return game.frames.Typical;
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
        if (frames.AreEnough)
        {
            Exit();
            return;
        }
        GraphicsDevice.Clear(XnaColor.White);
        frames.Begin();
        batch.Begin();
        for (var i = 0; i < Swarm.Count; i++)
        {
            var (x, y) = Swarm.TexelOf(i);
            batch.Draw(pages[Swarm.PageOf(i)], Swarm.PlaceOf(i, frame), new Rectangle(x, y, Swarm.Size, Swarm.Size),
                XnaColor.White);
        }
        batch.End();
        frames.End();
        frame++;
    }
}
