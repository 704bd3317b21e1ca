namespace Brambletown.Game;

// Whoever taps something wants an answer. What can be carried gives under the finger and springs back, as food does. So does what
// stands fixed and calls, and what has buttons when it is tapped beside them. Classes with an answer of their own are left alone.
public partial class BaseItem
{
    /// <summary>In units. A sea, a floor or a mountain stays as it is.</summary>
    const float LargestThatGives = 9;

    /// <summary>A quick push at a lever ends beside it. So it counts where the finger went down.</summary>
    bool hasButtons, isPressedOnButton;

    Squish squish;

    /// <summary>For what changes its model's scale from frame to frame: the one to which it returns.</summary>
    protected virtual Vector2? RestingModelScale => null;

    bool HasTapSound => itemData.quicklyClickSound != null && !IsSilent(Hook.PlayQuicklyClickSound) || itemData.clickSound != null && !IsSilent(Hook.PlayClickSound);

    /// <summary>What gives under a finger, with all that hangs on it.</summary>
    protected virtual Node? SoftPart => model;

    void NotePress(TouchEventData finger)
    {
        isPressedOnButton = hasButtons && ButtonAt(finger) != null;
        // Knobs and levers go by where the finger is.
        if (isPressedOnButton) squish.Stop();
    }

    void NodOrGive(TouchEventData? finger)
    {
        if (AnswersAnyPress) return;
        if (hasButtons)
        {
            if (isPressedOnButton && finger != null) return;
            if (!HasTapSound) Sound(AudioConst.NOD);
        }
        else if (Traits.AnswersTaps || !canDrag && !HasTapSound) return;
        Give();
    }

    /// <summary>The model and all that it carries are squeezed for a moment.</summary>
    protected void Give()
    {
        var size = coll == null ? 0 : MathF.Max(coll.Size.X, coll.Size.Y);
        if (SoftPart is { } soft && size <= LargestThatGives) squish.Start(soft, size, RestingModelScale);
    }
}
