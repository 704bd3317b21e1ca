/*
 * Turns a row of attached boxes into an endless ring and shows the slide of the box nearest to x =
 * 0. The touch methods and LateTick turn finger and fling into a way, and SetFirstX moves all
 * boxes by it. The stored firstX alone decides where each box stands, so the ring is laid out anew
 * from it each time. UpdateSlide then refreshes the screen when the middle box or its slide has
 * changed.
 */
namespace Brambletown.Game;

/// <summary>
/// A ring of fifteen boxes, which a finger spins and flings. The slide in the middle one is seen on the screen, as large as life. The
/// state of a box's row is its place, from 1 to 15.
/// </summary>
[Saves(AttributeName.FLOAT_PARAM_1), Needs("Model/Displayer/Sprite")]
public class SlideProjectorItem : BaseItem
{
    /// <summary>
    /// Fifteen times GAP is 15.465, almost the 15.464 between MIN_X and MAX_X, so the last box
    /// meets the first without a visible seam. Change these together with the number of boxes.
    /// </summary>
    const float ENABLE_MIN_X = -6.27f, ENABLE_MAX_X = 6.27f, HIDE_MAX_X = 7.23f, MIN_X = -7.732f, MAX_X = 7.732f, INIT_X = -7.732f, GAP = 1.031f;

    readonly BaseItem?[] slideBoxs = new BaseItem?[15];
    SpriteRenderer displayer = null!;
    /// <summary>
    /// What the screen shows now; LateTick compares against it to notice a change.
    /// </summary>
    BaseItem? curSlideBox, curSlide;
    /// <summary>
    /// Not readonly, because Fling is a struct that changes itself, and calls on a readonly field
    /// would work on a copy.
    /// </summary>
    Fling fling;

    /// <summary>Where the first box is; the others follow in their order.</summary>
    public float firstX { get => archiveData.floatParam1 + INIT_X; private set => archiveData.floatParam1 = value - INIT_X; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        displayer = Child<SpriteRenderer>("Displayer/Sprite");
    }

    public override void ResetState()
    {
        base.ResetState();
        SetFirstX(firstX);
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, -1)) return false;
        // States count from 1, the array from 0. A box with a bad state stays attached, but the
        // ring doesn't move it.
        var place = item!.itemData.state - 1;
        if (place >= 0 && place < slideBoxs.Length) slideBoxs[place] = item;
        else LogBadData($"the state of {item.itemData.id} should be its place, from 1 to {slideBoxs.Length}");
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        if (Array.IndexOf(slideBoxs, item) is >= 0 and var place) slideBoxs[place] = null;
    }

    public override void LateTick()
    {
        base.LateTick();
        // Catches a slide that is put in or taken out while the ring stands still, when SetFirstX
        // doesn't run.
        if (curSlideBox?.childItems.FirstOrDefault() != curSlide) UpdateSlide();
        if (fling.Step() is not 0 and var way) SetFirstX(firstX + way);
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        fling.Hold(touchEventData.curPos.X);
    }

    public override void TouchMove(TouchEventData touchEventData)
    {
        base.TouchMove(touchEventData);
        SetFirstX(firstX + fling.Follow(touchEventData.curPos.X));
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        fling.Release();
    }

    /// <summary>What leaves the ring at one end comes in at the other.</summary>
    public static float CalculateSlideX(float x)
    {
        const float round = MAX_X - MIN_X;
        // For x = 8, (8 + 7.732) / 15.464 is a little over 1, so one round is taken off and -7.464
        // is left. Floor makes it work to the left, too: -8 becomes 7.464.
        return x < MIN_X || x > MAX_X ? x - MathF.Floor((x - MIN_X) / round) * round : x;
    }

    public void SetFirstX(float x)
    {
        firstX = CalculateSlideX(x);
        BaseItem? middle = null;
        var nearest = float.PositiveInfinity;
        for (var i = 0; i < slideBoxs.Length; i++)
        {
            if (slideBoxs[i] is not { } box) continue;
            var boxX = CalculateSlideX(firstX + GAP * i);
            box.SetLocalPositionX(boxX);
            box.SetVisible(boxX <= HIDE_MAX_X);
            if (boxX <= HIDE_MAX_X) box.SetAllCollidersEnabled(boxX is >= ENABLE_MIN_X and <= ENABLE_MAX_X);
            // With nothing stored, firstX is -7.732: place 8 is at -0.515 and place 9 at 0.516, so
            // place 8 is the middle.
            if (MathF.Abs(boxX) < nearest) (middle, nearest) = (box, MathF.Abs(boxX));
        }
        if (middle == curSlideBox) return;
        curSlideBox = middle;
        UpdateSlide();
    }

    void UpdateSlide()
    {
        curSlide = curSlideBox?.childItems.FirstOrDefault();
        displayer.Sprite = curSlide?.model?.GetComponent<SpriteRenderer>()?.Sprite;
    }
}
