namespace Brambletown.Game;

/// <summary>Something to wear that is drawn on the body of its wearer: the thing itself hangs there unseen.</summary>
public abstract class Garment : BaseItem
{
    bool isComingOff;

    /// <summary>After it was put on, taken off or put somewhere else.</summary>
    public void CheckState()
    {
        var isUnseen = attachType is AttachType.Wear or AttachType.Pack;
        SetVisible(!isUnseen);
        if (!isUnseen) UpdateLook();
    }

    /// <summary>Falls to the feet of whoever wore it, beside what lies there already.</summary>
    public void ComeOff(Vector2 feet)
    {
        isComingOff = true;
        DropDown(feet);
        isComingOff = false;
    }

    private protected override bool IsHandedOut => isComingOff || base.IsHandedOut;

    /// <summary>It lies, hangs or stands somewhere, and looks accordingly.</summary>
    private protected abstract void UpdateLook();

    public override void ResetState()
    {
        base.ResetState();
        CheckState();
    }
}
