namespace Brambletown.Game;

// People who come into the next place by a ride that is there, too.
public sealed partial class SceneModel
{
    public bool isElevatorTransfer, isEscalatorTransfer, isCraneTransfer;

    /// <summary>Which way the lift goes, and which escalator it was.</summary>
    public int elevatorMoveDir, escalatorNum;

    /// <summary>They have arrived, whether there was such a ride or not: nobody arrives twice.</summary>
    public void ClearTransfer()
    {
        isElevatorTransfer = isEscalatorTransfer = isCraneTransfer = false;
        elevatorMoveDir = escalatorNum = 0;
    }
}
