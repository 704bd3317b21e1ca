namespace Brambletown.Game;

// Vehicles take over what travels in their containers. After a ride the view goes to the one that has brought the player.
public sealed partial class Scene
{
    /// <summary>A lift is still coming in when the place stands. It frees the touches itself.</summary>
    bool isDontStart;

    void ReceiveTravellers(BaseItem[] all)
    {
        isDontStart = false;
        foreach (var vehicle in all.OfType<TransferItem>()) Try(vehicle, (_, scene) => scene.Receive(vehicle, all), this);
        model.ClearTransfer();
    }

    void Receive(TransferItem vehicle, BaseItem[] all)
    {
        vehicle.AdoptLoad(all);
        if (!vehicle.HasBrought(model)) return;
        cameraManager.SetPositionX(vehicle.GetPosition().X);
        isDontStart |= vehicle.Arrive(model);
    }
}
