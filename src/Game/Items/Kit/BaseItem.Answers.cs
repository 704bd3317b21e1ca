namespace Brambletown.Game;

// Whoever taps something wants an answer. What can be carried gives under the finger and springs back, as food does, and what
// has buttons nods when it is tapped beside them. Classes with an answer of their own are left alone.
public partial class BaseItem
{
    /// <summary>A quick push at a lever ends beside it. So it counts where the finger went down.</summary>
    bool hasButtons, isPressedOnButton;

    Squish squish;

    void NotePress(TouchEventData finger)
    {
        isPressedOnButton = hasButtons && ButtonAt(finger) != null;
        // Knobs and levers go by where the finger is.
        if (isPressedOnButton) squish.Stop(model!);
    }

    void NodOrGive(TouchEventData? finger)
    {
        if (IsCharacter() || AnswersAnyPress || SlidingFinger.HasPushed(finger)) return;
        if (hasButtons ? isPressedOnButton && finger != null : !canDrag || Traits.AnswersTaps) return;
        Give();
        if (hasButtons && !HasTapSound) Sound(AudioConst.NOD);
    }

    bool HasTapSound => itemData.quicklyClickSound != null && !IsSilent(Hook.PlayQuicklyClickSound) || itemData.clickSound != null && !IsSilent(Hook.PlayClickSound);

    /// <summary>The model and all that it carries are squeezed for a moment.</summary>
    protected void Give()
    {
        if (model != null) squish.Start(model, coll == null ? 0 : MathF.Max(coll.Size.X, coll.Size.Y));
    }

    void LateUpdateSquish()
    {
        if (squish.IsRunning) squish.Step(model!);
    }
}
