namespace Brambletown.Game;

/// <summary>
/// What is spun, and may pay out for where it stops. For that, <c>scriptParams</c> has the sizes of its sectors in degrees, in
/// the order in which they come up, and <c>createIds</c> the prize of each.
/// </summary>
public abstract class ChanceWheelItem : BaseItem
{
    const float EffectHeight = 0.6f;

    float[] sectorAngles = [];

    public bool CanCreate() => IsBelowLimit;

    protected void ReadSectors()
    {
        if (Params.IsEmpty) LogBadData("scriptParams should have the sizes of the sectors");
        sectorAngles = Params.Numbers();
    }

    /// <summary>Drops the prize of the sector that a part shows, which has been turned clockwise. There may be none.</summary>
    protected void DeterminePrize(Node turned)
    {
        var angle = (360 - turned.LocalRotation % 360) % 360;
        var end = 0f;
        var sector = Array.FindIndex(sectorAngles, size => angle < (end += size));
        if (sector < 0 || MakePrize(sector) is not { } prize) return;
        prize.DropDown(prize.GetPosition().XY);
        prize.ShowChange(EffectHeight, EffectHeight);
    }
}
