namespace Brambletown.Game;

/// <summary>Something to wear that is drawn on the body of its wearer: the thing itself hangs there unseen.</summary>
public abstract class Garment : BaseItem
{
    /// <summary>After it was put on, taken off or put somewhere else.</summary>
    public void CheckState()
    {
        var isUnseen = attachType is AttachType.Wear or AttachType.Pack;
        SetVisible(!isUnseen);
        if (!isUnseen) UpdateLook();
    }

    /// <summary>Falls to the floor beside the feet of whoever wore it, which it would hide, and beside what lies there already.</summary>
    /// <param name="wearer">From whom it comes.</param>
    /// <param name="height">Where it begins to look for a place.</param>
    public void ComeOff(BaseItem wearer, float height)
    {
        var (x, side) = (wearer.GetPosition().X, wearer.GetWidth() / 2);
        if (x + side + GetWidth() / 2 > MathF.Min(Scene.Instance.GetMapBorder(), CameraManager.Instance.GetBorderRight())) side = -side;
        DropDown(new(x + side, height), isChosen: false);
    }

    /// <summary>It lies, hangs or stands somewhere, and looks accordingly.</summary>
    private protected abstract void UpdateLook();

    public override void ResetState()
    {
        base.ResetState();
        CheckState();
    }
}
