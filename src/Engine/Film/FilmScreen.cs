/*
 * Plays a film by the game's clock until its pictures run out or a touch begins. Tick adds up the
 * time, works out which picture is due and has Unpack decode JPEGs in tasks and upload the due
 * ones; Draw then paints what the texture holds. Film must be set before OnBegin, which takes the
 * size of the texture and the sound from it. IsOver and LastFrame tell FilmPlayer whether a
 * showing is done and how long ago.
 */
using System.Numerics;
using SkiaSharp;

namespace Brambletown.Engine;

/// <summary>The film on the screen: white around it, filled to the edges, over everything else.</summary>
sealed class FilmScreen : Renderer
{
    /// <summary>So many pictures are unpacked ahead, on other cores.</summary>
    const int Ahead = 4;

    /// <summary>
    /// In rising order of frames. The tasks fill arrays of their own; the texture is touched
    /// outside them, when a picture is taken from the queue.
    /// </summary>
    readonly Queue<(int Frame, Task<byte[]?> Pixels)> unpacking = new();
    Texture? texture;
    SoundSource? sound;
    float time;
    /// <summary>
    /// The frame that is in the texture, or -1 as long as there is none and Draw leaves the window
    /// white.
    /// </summary>
    int shown = -1;

    public Film Film { get; set; } = null!;

    public bool IsOver { get; private set; }

    /// <summary>The frame of the game in which it was last seen.</summary>
    public int LastFrame { get; private set; }

    public override void OnBegin()
    {
        texture = new(Film.Width, Film.Height, mipmaps: false);
        if (Film.SoundRate == 0) return;
        sound = Node.AddComponent<SoundSource>();
        sound.Clip = new("film", () => ClipCodec.Open(ClipCodec.Encode(Samples(), Film.SoundChannels, Film.SoundRate)));
        sound.Play();
    }

    public override void Tick()
    {
        // Set before the check for the end, so that the frame of a skip counts as well: FilmPlayer
        // measures from it.
        LastFrame = Clock.FrameCount;
        time += Clock.FrameTime;
        // Rounded down: at 25 pictures a second, 0.5 seconds give picture 12.
        var wanted = (int)(time * Film.FramesPerSecond);
        if (wanted >= Film.Frames.Count || IsTouched())
        {
            // Whoever waits for the film sees this at once, whenever the node itself goes.
            IsOver = true;
            Node.Destroy();
            return;
        }
        Unpack(wanted);
    }

    /// <summary>
    /// Exit empties this place without asking who holds it, so two films must not overlap.
    /// FilmPlayer.Play sees to that by handing out the one that runs.
    /// </summary>
    internal override void Enter() => Host.Current.Drawing.Curtain = this;

    internal override void Exit() => Host.Current.Drawing.Curtain = null;

    /// <summary>In pixels of the window.</summary>
    internal override void Draw(Batch batch)
    {
        var window = Host.Current.Drawing.Size;
        batch.Begin(this, Texture.White);
        batch.Quad(Matrix3x2.Identity, new(Vector2.Zero, window), new(0, 0, 1, 1), Color.White);
        if (shown < 0 || texture == null) return;
        var picture = new Vector2(Film.Width, Film.Height);
        // The larger factor fills both directions: 640 x 480 in a window of 1280 x 720 becomes
        // 1280 x 960, and 120 pixels are lost above and below.
        var size = picture * MathF.Max(window.X / picture.X, window.Y / picture.Y);
        batch.Begin(this, texture);
        batch.Quad(Matrix3x2.Identity, Rect.Around(window / 2, size), new(0, 0, picture.X, picture.Y), Color.White);
    }

    private protected override Rect FindBounds() => default;

    static bool IsTouched()
    {
        // A finger that was already down when the film began doesn't end it.
        foreach (var touch in Touches.All)
            if (touch.Phase == TouchPhase.Began) return true;
        return false;
    }

    void Unpack(int wanted)
    {
        while (unpacking.Count < Ahead)
        {
            // Goes on after the last one queued, or jumps ahead when that is already late: with 13
            // queued last and 20 wanted, 14 to 19 are never unpacked.
            var next = Math.Max(wanted, unpacking.Count > 0 ? unpacking.Last().Frame + 1 : shown + 1);
            if (next >= Film.Frames.Count) break;
            var frame = Film.Frames[next];
            unpacking.Enqueue((next, Task.Run(() => Unpack(frame))));
        }
        // The newest picture whose time has come; a slow machine leaves some out.
        while (unpacking.TryPeek(out var next) && next.Frame <= wanted && next.Pixels.IsCompleted)
        {
            unpacking.Dequeue();
            // After a damaged picture the one before stays on the screen.
            if (next.Pixels.Result is not { } pixels) continue;
            pixels.CopyTo(texture!.Pixels, 0);
            texture.Upload();
            shown = next.Frame;
        }
    }

    /// <summary>None for a damaged picture, or one of another size.</summary>
    byte[]? Unpack(ReadOnlyMemory<byte> jpeg)
    {
        using var data = SKData.CreateCopy(jpeg.Span);
        using var codec = SKCodec.Create(data);
        // The array and the texture have the film's size, so a picture of another size wouldn't
        // fit them.
        if (codec == null || codec.Info.Width != Film.Width || codec.Info.Height != Film.Height) return null;
        var pixels = new byte[Film.Width * Film.Height * 4];
        unsafe
        {
            fixed (byte* to = pixels)
            {
                var info = new SKImageInfo(Film.Width, Film.Height, SKColorType.Rgba8888, SKAlphaType.Opaque);
                return codec.GetPixels(info, (nint)to) == SKCodecResult.Success ? pixels : null;
            }
        }
    }

    short[] Samples()
    {
        var samples = new short[Film.Sound.Length / 2];
        for (var i = 0; i < samples.Length; i++) samples[i] = BitConverter.ToInt16(Film.Sound.Span[(i * 2)..]);
        return samples;
    }
}
