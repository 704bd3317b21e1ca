namespace Brambletown.Game;

/// <summary>
/// A tap with two controls, "BtnHot" and "BtnCold". Each starts its own water, and either stops whichever runs. The row's
/// <c>dragEfc</c> is the steam of hot water.
/// </summary>
[Needs("Model/BtnHot", "Model/BtnCold")]
public abstract class MixerItem : ValveItem
{
    protected override bool ShowsEffect => IsOpen && waterType == WaterType.Hot;

    /// <summary>The controls are ignored meanwhile.</summary>
    protected virtual bool IsMoving => false;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        OnTap("BtnHot", () => UpdateState(WaterType.Hot));
        OnTap("BtnCold", () => UpdateState(WaterType.Normal));
    }

    void UpdateState(WaterType tapped)
    {
        if (IsMoving) return;
        if (!IsOpen) waterType = tapped;
        Toggle();
        MoveControl();
    }

    /// <summary>Moves the control of the water that has just been started or stopped.</summary>
    protected abstract void MoveControl();

    /// <summary>Of two parts the one that belongs to the water which runs, or ran last.</summary>
    protected T OfWater<T>(T hot, T cold) => waterType == WaterType.Hot ? hot : cold;

    protected void Restore(int open, int type)
    {
        SetWaterType(type);
        SetState(open);
    }

    protected override void NoteState() => (archiveData.intParam1, archiveData.state) = ((int)state, (int)waterType);
}
