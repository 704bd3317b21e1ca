/*
 * Stretches or shrinks one axis of a sprite's drawn size over several frames. Init picks a random
 * starting length; a tap picks a random target and sets isPlayAnim, and LateTick then moves Length
 * towards it and clears the flag on arrival. Taps made while the flag is set choose no new target.
 */
namespace Brambletown.Game;

/// <summary>
/// A tap lets its "Sprite" creep to a new length, by chance. "scriptParams" is the longest, the shortest and an
/// <see cref="AxisEnum"/>. The length isn't saved.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_CHANGE_SP_SIZE), Needs("Model/Sprite")]
public class ClickChangeSpSizeItem : BaseItem
{
    const float NearEnough = 0.01f;

    SpriteRenderer spriteRenderer = null!;
    float targetSizeVal, minSizeVal = -30, maxSizeVal = 30;
    AxisEnum axis = AxisEnum.Horizontal;
    bool isPlayAnim;

    float Length
    {
        get => axis == AxisEnum.Horizontal ? spriteRenderer.DrawnSize.X : spriteRenderer.DrawnSize.Y;
        set => spriteRenderer.DrawnSize = axis == AxisEnum.Horizontal ? spriteRenderer.DrawnSize with { X = value } : spriteRenderer.DrawnSize with { Y = value };
    }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        spriteRenderer = Child<SpriteRenderer>("Sprite");
        // A sprite in Simple mode becomes Sliced at its own size, so the axis that isn't changed
        // keeps the picture's measure.
        if (spriteRenderer is { DrawMode: SpriteDrawMode.Simple, Sprite: { } sprite })
            (spriteRenderer.DrawMode, spriteRenderer.DrawnSize) = (SpriteDrawMode.Sliced, sprite.Size);
        if (!Params.IsEmpty) (maxSizeVal, minSizeVal, axis) = (Params.Number(0), Params.Number(1), Params.Choice<AxisEnum>(2, or: axis));
        Length = Chance.Range(minSizeVal, maxSizeVal);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (isPlayAnim) return;
        targetSizeVal = Chance.Range(minSizeVal, maxSizeVal);
        isPlayAnim = true;
        Sound(AudioConst.BTN_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isPlayAnim) return;
        // Each frame covers FrameTime's share of the gap: at 0.02 s a gap of 10 shrinks to 9.8.
        // The cap of 1 keeps a frame longer than a second from overshooting.
        Length = float.Lerp(Length, targetSizeVal, MathF.Min(Clock.FrameTime, 1));
        isPlayAnim = MathF.Abs(Length - targetSizeVal) > NearEnough;
    }
}
