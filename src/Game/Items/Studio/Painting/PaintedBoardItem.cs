using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// A board that a finger or a brush paints on, one at a time. Its picture is drawn as a <c>data-whole</c> one around the model's
/// 0,0 and is replaced by a texture of the board's own. It is never carried and doesn't know taps.
/// </summary>
public abstract class PaintedBoardItem : BaseItem
{
    protected const int NoFinger = -1;

    /// <summary>The finger whose stroke it is.</summary>
    protected int clrFingerId = NoFinger;

    /// <summary>The stroke's last point and the one before it, in whole pixels of the picture.</summary>
    protected Vector2 oldUV, curUV;

    Vector2 shownSize;
    float scaleX = 1, scaleY = 1;

    public PaintedPicture Picture { get; private set; } = null!;

    public int texWidth => Picture.Width;
    public int texHeight => Picture.Height;

    /// <summary>As it is shown, at 100 pixels a unit.</summary>
    public int boardWidth { get; private set; }

    /// <inheritdoc cref="boardWidth"/>
    public int boardHeight { get; private set; }

    /// <summary>For <c>Init</c>: gives the node a picture of the same size that can be painted on. It is empty, or as it was saved.</summary>
    /// <returns>False if it is empty.</returns>
    protected bool SetUpPicture(Node on, int channels = 4)
    {
        var renderer = on.GetComponent<SpriteRenderer>();
        if (renderer?.Sprite == null) LogBadData($"'{on.Name}' has no picture to paint on");
        var size = renderer?.Sprite?.Rect ?? new(0, 0, 1, 1);
        Picture = new(this, (int)size.Width, (int)size.Height, channels) { IsStored = renderer?.Sprite != null };
        (scaleX, scaleY) = (MathF.Abs(on.LocalScale.X), MathF.Abs(on.LocalScale.Y));
        (boardWidth, boardHeight) = ((int)(scaleX * texWidth), (int)(scaleY * texHeight));
        shownSize = new Vector2(boardWidth, boardHeight) / 100;
        if (renderer != null) renderer.Sprite = Picture.Sprite;
        return Picture.Load();
    }

    /// <summary>The pixel at a point of the world, as the edge rules of this board have it.</summary>
    protected Vector2 PixelAt(Vector2 point)
    {
        var inside = (shownSize / 2 + point - model!.Position.XY) * 100;
        return new(CheckPixelX((int)(inside.X / scaleX)), CheckPixelY((int)(inside.Y / scaleY)));
    }

    /// <summary>What becomes of a column that may lie beside the picture. The one after the last is still let through.</summary>
    public virtual int CheckPixelX(int x) => Math.Clamp(x, 0, texWidth);

    /// <summary>The same for a row.</summary>
    public virtual int CheckPixelY(int y) => Math.Clamp(y, 0, texHeight);

    /// <summary>A stroke begins, unless another finger paints. For brushes, which bring their own colour and size.</summary>
    /// <param name="touchEventData">Who paints.</param>
    /// <param name="color">Its alpha doesn't count: paint covers.</param>
    /// <param name="brushSize">Half of its width, in pixels.</param>
    /// <param name="difX">From the finger to the tip of its brush, in units.</param>
    /// <param name="difY">The same upward.</param>
    public abstract void PaintDown(TouchEventData touchEventData, Color color, int brushSize, float difX, float difY);

    public abstract void PaintMove(TouchEventData touchEventData, Color color, int brushSize, float difX, float difY);

    public abstract void PaintUp(TouchEventData touchEventData, Color color, int brushSize, float difX, float difY);

    /// <summary>The part of the stroke from <see cref="oldUV"/> to <see cref="curUV"/>: one disc at its end, or a line of them if it is longer than the gap.</summary>
    protected void Paint<T>(int gap, int spacing, int radius, T paint) where T : struct, IPaint
    {
        if (Vector2.Distance(oldUV, curUV) > gap) Picture.Line(oldUV, curUV, spacing, radius, paint);
        else Picture.Disc((int)curUV.X, (int)curUV.Y, radius, paint);
    }

    /// <summary>False while another finger paints.</summary>
    /// <param name="finger">Who paints.</param>
    /// <param name="difX">From the finger to the tip of its brush, in units.</param>
    /// <param name="difY">The same upward.</param>
    protected bool BeginStroke(TouchEventData finger, float difX, float difY)
    {
        if (clrFingerId != NoFinger) return false;
        clrFingerId = finger.fingerId;
        oldUV = curUV = PixelAt(finger.curPos + new Vector2(difX, difY));
        return true;
    }

    /// <summary>The next part of the stroke runs from <see cref="oldUV"/> to <see cref="curUV"/>. False if it is another finger's.</summary>
    protected bool GoOn(TouchEventData finger, float difX, float difY)
    {
        if (clrFingerId != finger.fingerId) return false;
        (oldUV, curUV) = (curUV, PixelAt(finger.curPos + new Vector2(difX, difY)));
        return true;
    }

    /// <summary>The same for its last part: then the board is free again.</summary>
    protected bool EndStroke(TouchEventData finger, float difX, float difY)
    {
        if (!GoOn(finger, difX, difY)) return false;
        clrFingerId = NoFinger;
        return true;
    }

    public override void LateTick()
    {
        base.LateTick();
        Picture.Show();
    }

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        Picture.Save();
    }

    public override void DestroySelf()
    {
        Picture.Delete();
        base.DestroySelf();
    }
}
