namespace Brambletown.Game;

// People who come into the next place by a ride that is there, too.
public sealed partial class SceneModel
{
    public bool isElevatorTransfer, isEscalatorTransfer, isCraneTransfer;

    /// <summary>Rides that have no arrival to show, so no place asks for these.</summary>
    public bool isSceneTransferTransfer, isFireEngine1Transfer, isFireEngine2Transfer;

    /// <summary>Which way the lift goes, and which escalator it was.</summary>
    public int elevatorMoveDir, escalatorNum;

    /// <summary>They have arrived, whether there was such a ride or not: nobody arrives twice.</summary>
    public void ClearTransfer()
    {
        isElevatorTransfer = isEscalatorTransfer = isCraneTransfer = false;
        isSceneTransferTransfer = isFireEngine1Transfer = isFireEngine2Transfer = false;
        elevatorMoveDir = escalatorNum = 0;
    }
}
