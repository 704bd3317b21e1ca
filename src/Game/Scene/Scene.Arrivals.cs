namespace Brambletown.Game;

// Vehicles take over what travels in their containers. After a ride the view goes to the one that has brought the player.
public sealed partial class Scene
{
    /// <summary>A lift is still coming in when the place stands. It frees the touches itself.</summary>
    bool isDontStart;

    void ReceiveTravellers(BaseItem[] all)
    {
        isDontStart = false;
        var (elevator, crane) = (all.OfType<ElevatorItem>().FirstOrDefault(), all.OfType<CraneItem>().FirstOrDefault());
        if (elevator != null) Try(elevator, (_, scene) => scene.Receive(elevator, all), this);
        foreach (var escalator in all.OfType<EscalatorItem>()) Try(escalator, (_, scene) => scene.Receive(escalator, all), this);
        if (crane != null) Try(crane, (_, scene) => scene.Receive(crane, all), this);
        model.ClearTransfer();
    }

    void Receive(ElevatorItem elevator, BaseItem[] all)
    {
        elevator.AdoptLoad(all);
        if (!model.isElevatorTransfer) return;
        cameraManager.SetPositionX(elevator.GetPosition().X);
        if (elevator.IsSeenArriving) elevator.PlayChangeSceneAnim(model.elevatorMoveDir);
        else elevator.SetState(ElevatorItem.State.Open);
        isDontStart = elevator.IsSeenArriving;
    }

    void Receive(EscalatorItem escalator, BaseItem[] all)
    {
        escalator.AdoptLoad(all);
        if (model.isEscalatorTransfer && escalator.changeSceneId == lastEnterMapId && (int)escalator.num == model.escalatorNum)
            cameraManager.SetPositionX(escalator.GetPosition().X);
    }

    void Receive(CraneItem crane, BaseItem[] all)
    {
        crane.AdoptLoad(all);
        if (!model.isCraneTransfer) return;
        cameraManager.SetPositionX(crane.GetPosition().X);
        crane.PlayUpDownAnim();
    }
}
