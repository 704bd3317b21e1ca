using static Brambletown.Game.AttributeName;

namespace Brambletown.Game;

/// <summary>A baby: a body and a head, but no hands to take things with. It sits on seats and lies in cots and prams.</summary>
[ScriptType(ItemScriptTypeConst.BABY)]
[NotReadBack(HAIR_COLOR, HAIR_ID, MAP_X, MAP_Y, PANTS_ID, SHOES_ID, STRING_PARAM, TOPS_ICON_ID)]
public class BabyItem : CharacterItem
{
    /// <summary>A seat may be so far above a baby that is let go, or below it.</summary>
    const float SeatMargin = 0.5f;

    public override void Init(ItemArchiveData data)
    {
        (type, resPrefix, sitY, characterHeight) = (Type.Baby, BundleManager.BABY_RES_PREFIX, 0, 0);
        base.Init(data);
    }

    public override void InitCharacter()
    {
        body = new(GetPart("Body"), type);
        face = new(GetPart("Body/Head/Face"), type, this);
        head = new(GetPart("Body/Head"), rank: -2, this, face, null, null, body);
        AddSlots(head, face, body);
        animator = new(type, head);
        this.InitTops(archiveData.topsId);
        TakeSavedFace();
        ResetBlinkTime();
    }

    /// <summary>Its skin is all in one piece with what it wears: only the colour changes.</summary>
    public override void InitBody(int id, Color color)
    {
        bodyColor = color;
        PaintBody();
    }

    /// <summary>It has no place of its own, but only where it sits, lies or stands.</summary>
    public override void ResetPosition() { }

    public override void CalculateHeight() { }

    public override void ResetComponentState() { }

    public override void ResetBlinkTime() => blinkTime = Chance.Range(3f, 6f);

    public override void PackDetialData(System.Text.Json.Nodes.JsonObject json) { }

    public override bool CanPutBody(BaseItem item) => false;

    /// <summary>It loves to be picked up.</summary>
    public override void CheckDrag(Vector2 touchDownPoint, bool isInSBArea)
    {
        base.CheckDrag(touchDownPoint, isInSBArea);
        ChangeFaceAnimation(Face.State.Happy, isForceChange: false);
    }

    /// <summary>It sits on a seat, and doesn't stand there.</summary>
    public override bool CanPlaceOnItem(BaseItem platform) => !platform.CanSit(this) && base.CanPlaceOnItem(platform);

    public override int CalculateAngle() => attachType switch
    {
        AttachType.LieLeftPlace => 90,
        AttachType.LieRightPlace => -90,
        _ => base.CalculateAngle(),
    };

    public override bool ScriptCheckCollsMiddle()
    {
        foreach (var touched in itemColls)
            if (SitDownOn(touched.item)) return true;
        foreach (var platform in platformColls)
            if (CheckBabyPlace(platform.item)) return true;
        return CheckSeatBelow();
    }

    /// <summary>It has no legs that touch a stool from above, and would fall past it. What lies before that takes it first.</summary>
    bool CheckSeatBelow()
    {
        var position = GetPosition().XY;
        foreach (var hit in Hits.AllOnRay(position, -Vector2.UnitY, SeatMargin, LayerConst.ITEM))
            if (OwnerOfModel(hit.Collider) is { } seat && !platformColls.Exists(board => TakesBefore(seat, board)) && SitDownOn(seat)) return true;
        return false;

        bool TakesBefore(BaseItem seat, ColliderData board) =>
            board.item.Node.Depth < seat.Node.Depth && board.coll.Contains(position) && board.item.CanAttatchItem(this) && CanPlaceOnItem(board.item);
    }

    bool SitDownOn(BaseItem seat)
    {
        if (!seat.CanSit(this)) return false;
        var position = GetPosition().XY;
        Vector2? end = null;
        if (seat.itemData.sitType == ItemData.SIT_TYPE.Point) end = seat.GetSitPoint().Position.XY;
        else if (seat.itemData.sitType == ItemData.SIT_TYPE.Platform)
        {
            var found = CheckPlatform(position, LayerConst.PLATFORM, seat, seat.GetPlatform(), checkDir: 0, calPlacePoint: true, placeAngle: 0, ignoreStopPA: false);
            if (!found.result) return false;
            end = found.position;
        }
        if (end is { } spot)
        {
            if (position.Y < spot.Y - SeatMargin) return false;
            if (seat.itemData.sitType == ItemData.SIT_TYPE.Point ? IsSeatTaken(seat, spot) : !FindFreeSpot(seat, spot, out spot)) return false;
            end = spot;
        }
        if (!seat.AttachItem(this, DepthType.Front, AttachType.Sit, updatePosition: false, attachTypeIndex: -1)) return false;
        if (end is { } goal) FreeFallLocalPoint(position, goal, rebound: true, needCalEndPoint: true);
        return true;
    }

    /// <summary>Puts on a top, or takes it off if there is none.</summary>
    public bool ChangeTops(BabyClothingItem? tops)
    {
        Wardrobe.ChangeBabyTops(this, tops);
        return true;
    }
}
