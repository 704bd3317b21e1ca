namespace Brambletown.Game;

/// <summary>A hair dryer on a cable. While it is dragged it ruffles the hair of whoever is before its nozzle, or else a pet's fur.</summary>
[ScriptType(ItemScriptTypeConst.ROPE_HAIR_DRYER)]
public class RopeHairDryerItem : LinkRopeItem
{
    /// <summary>The stream of air, seen from the dryer as it is drawn: its nozzle points to the left.</summary>
    static readonly Vector2 streamCentre = new(-1.6f, 0.96f), streamSize = new(3, 0.5f);

    HairBlower blower = null!;

    public BaseItem? targetItem => blower.targetItem;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        blower = new(this);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isDrag) return;
        var stream = new Area(GetPosition().XY + streamCentre * new Vector2(IsWorldFrontSide() ? 1 : -1, 1), streamSize);
        blower.Blow(stream, stream);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        blower.Stop();
        base.TouchUp(touchEventData);
    }

    public override void DestroySelf()
    {
        blower.Stop();
        base.DestroySelf();
    }
}
