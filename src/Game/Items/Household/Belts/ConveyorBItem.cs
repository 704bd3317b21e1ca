namespace Brambletown.Game;

/// <summary>A long belt that takes things into a machine at its left end. Three seconds later they come back at the right.</summary>
[ScriptType(ItemScriptTypeConst.CONVEYOR_B)]
public class ConveyorBItem : BeltItem
{
    const float WaitTime = 3, MoveSpeed = 0.8f;

    /// <summary>Along the belt: where things wait, where the machine's mouth is, and where they come back.</summary>
    const float EndX = 0, MouthX = 3.37f, MaxX = 16.5f;

    readonly List<ConveyorItemPlaceItemB> placeItems = [];

    protected override void AddPlaceItem(BaseItem item)
    {
        if (item.GetLocalPosition().X >= EndX) placeItems.Add(new(item));
    }

    protected override void RemovePlaceItem(BaseItem item)
    {
        if (placeItems.Find(ride => ride.item == item) is not { } ride) return;
        // A finger that has waited on it can still pull it out of the machine.
        ride.SetInside(false);
        placeItems.Remove(ride);
    }

    protected override void Carry()
    {
        foreach (var ride in placeItems)
        {
            var item = ride.item;
            if (ride.waited != null)
            {
                ride.waited += Clock.FrameTime;
                if (ride.waited < WaitTime || !CanComeBack(ride)) continue;
                ride.waited = null;
                item.SetLocalPositionX(MaxX);
            }
            var x = item.GetLocalPosition().X - MoveSpeed * Clock.FrameTime;
            if (x < EndX) ride.waited = 0;
            item.SetLocalPositionX(MathF.Max(x, EndX));
            ride.SetInside(x < MouthX - item.GetWidth() / 2);
        }
    }

    /// <summary>
    /// Each visit begins the wait anew, so those that were in the machine are ready together. They come back one after the other,
    /// or they would hide each other from then on.
    /// </summary>
    bool CanComeBack(ConveyorItemPlaceItemB ride)
    {
        foreach (var other in placeItems)
        {
            if (other.waited > ride.waited) return false;
            if (other.waited == null && MaxX - other.item.GetLocalPosition().X < (ride.item.GetWidth() + other.item.GetWidth()) / 2) return false;
        }
        return true;
    }

    sealed class ConveyorItemPlaceItemB(BaseItem item)
    {
        public readonly BaseItem item = item;

        /// <summary>In seconds, how long it has been in the machine; null while it is on its way.</summary>
        public float? waited;

        bool isInside;

        /// <summary>In the machine it can't be touched.</summary>
        public void SetInside(bool val)
        {
            if (val != isInside && !item.isDestroy) item.SetAllCollidersEnabled(!val);
            isInside = val;
        }
    }
}
