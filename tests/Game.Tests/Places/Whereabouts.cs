namespace Brambletown.Game.Tests;

/// <summary>Whether a thing has stayed where it was, in a town where some things never keep still.</summary>
static class Whereabouts
{
    const float Anywhere = float.PositiveInfinity;

    /// <summary>In the world; but on something that moves by itself, measured from there.</summary>
    public static Vector2 Where(this BaseItem item) => (IsTakenAlong(item) ? item.GetLocalPosition() : item.GetPosition()).XY;

    /// <summary>How far it is from an earlier <see cref="Where"/>, less the way that it may have gone by itself.</summary>
    public static Vector2 StrayedFrom(this BaseItem item, Vector2 from) => Vector2.Max(Vector2.Abs(item.Where() - from) - Leeway(item), Vector2.Zero);

    /// <summary>Floats wait beyond the end of their place, with all that is on them.</summary>
    public static bool IsInParade(this BaseItem item) => item is FloatBItem || item.parentItem?.IsInParade() == true;

    static Vector2 Leeway(BaseItem item) => (item, item.parentItem) switch
    {
        (WaterWaveItem or CableCarItem, _) or (TrackSeatItem, not null) or (OrbitPointItem, OrbitItem) or (_, RotatingplatformItem or ConveyorCItem or SushiOrbitItem) => new(Anywhere),
        (_, SeatRideItem) => new(Anywhere),
        (_, { } hub) when hub.childItems.Exists(static part => part is PassGameMachineCItem) => new(Anywhere),
        (FloatBItem, _) or (_, SpringRideItem or ShakeMachineItem) => new(Anywhere),
        (PanItem, not null) or (TakePlayAnimAItem, CharacterItem) => new(Anywhere),
        (_, BouncingMatItem) => new(0, Anywhere),
        (_, BeltItem) => new(Anywhere, 0),
        // From the crest of its bobbing to the trough.
        _ when item.isDiving || item.inWater && item.ParentIsWater() => new(0, 2 * item.floatRange),
        (_, SurfMachineItem) => new(2 * SurfMachineTarget.Reach, 0),
        (_, DroneItem) => new(0, 2 * DroneItem.BobRange),
        (_, ShakeChairItem) => new(0, 2 * ShakeChairItem.ShakeRange),
        (_, VibratorItem) => new(2 * VibratorItem.RangeX, 2 * VibratorItem.RangeY),
        _ => Vector2.Zero,
    };

    /// <summary>Arms sway, and so do a swing, a trapeze, a rocking spoon and a pet's head; a mixer rumbles; a tub, a balloon and a flying carpet lift what is on them.</summary>
    static bool IsTakenAlong(BaseItem item) => item.parentItem is { } parent && (MovesItsLoad(parent) || Leeway(parent) != Vector2.Zero || IsTakenAlong(parent));

    static bool MovesItsLoad(BaseItem item) => item is CharacterItem or PetItem or FloatItem or RumblingItem or SwingCItem or RotateCItem or PlaceCharacterPlayActionItem
        or MovableWaterVatItem or UpAndDownAnimItem or ElasticityShakeItem or RiddenSpineItem or RideBItem or RiedMotorcycleItem or LatPulldownMachineBPlatformItem;
}
