namespace Brambletown.Game;

/// <summary>
/// Something on the map that sways when it is tapped, to one side and the other, less each time, until it stands still. In a
/// drawing the map lets a finger reach it, wherever a widget in it takes one.
/// </summary>
public abstract class MapViewTouchItem : Component
{
    /// <summary>Degrees to the side that it leans to at the moment; 0 when it stands still.</summary>
    float lean;

    /// <summary>How much of this lean is done.</summary>
    float progress;

    bool isLeft;

    /// <summary>How far it leans first, and to which side.</summary>
    private protected abstract (float Lean, bool IsLeft) Begin();

    /// <summary>Seconds from upright to upright.</summary>
    private protected abstract float TimeOf(float lean);

    /// <summary>How far it leans to the other side after that; 0 ends it.</summary>
    private protected abstract float After(float lean, bool isLeft);

    /// <summary>What already sways isn't bothered.</summary>
    public void Touch()
    {
        if (lean > 0) return;
        AudioManager.Instance.PlaySound(AudioConst.BTN_1);
        Sway();
    }

    /// <summary>The same without a sound, for what has clicked when the finger came down.</summary>
    public void Sway()
    {
        if (lean > 0) return;
        (lean, isLeft) = Begin();
        progress = 0;
    }

    public override void LateTick()
    {
        if (lean == 0) return;
        progress += Clock.FrameTime / TimeOf(lean);
        if (progress >= 1)
        {
            progress %= 1;
            lean = After(lean, isLeft);
            isLeft = !isLeft;
        }
        Node.LocalRotation = (isLeft ? lean : -lean) * MathF.Sin(MathF.PI * progress);
    }
}
