namespace Brambletown.Game;

// Where on the model things are put. A model without the point that is asked for takes them itself.
public partial class BaseItem
{
    /// <summary>Clothes hang that far below their hook.</summary>
    const float COAT_HANGER_Y = -0.7f;

    /// <summary>Puts the node of a new child where it belongs. What a body wears or holds is there already.</summary>
    bool PutInPlace(BaseItem item, AttachType attachType, bool updatePosition)
    {
        switch (attachType)
        {
            case AttachType.Sit:
                return Seat(item, updatePosition);
            case AttachType.LieLeft or AttachType.LieRight or AttachType.LieCenter or AttachType.LieCenterB:
                return Lay(item, attachType, updatePosition);
            case AttachType.Pack:
                item.SetParent(model ?? Node);
                if (updatePosition) item.SetLocalPosition(0, 0);
                return true;
            case AttachType.LieLeftPlace or AttachType.LieRightPlace or AttachType.LieCenterPlace:
                (item as IPerson)?.FallAsleep();
                break;
        }
        if (attachType is AttachType.Place or AttachType.LieLeftPlace or AttachType.LieRightPlace) item.SetParent(GetPlatformPoint(item));
        else if (attachType is AttachType.PlacePoint or AttachType.PlaceUpperPoint or AttachType.PlaceCenterPoint or AttachType.LieCenterPlace)
            SetItemPlacePointPos(item, item.GetPlacePointPos(attachType), updatePosition);
        return true;
    }

    bool Seat(BaseItem item, bool updatePosition)
    {
        var sitter = item.IsScriptType(ItemScriptTypeConst.CHARACTER) ? item as IPerson : null;
        if (sitter != null && !sitter.TakePose(GetSitAnimName())) return false;
        if (itemData.sitType != ItemData.SIT_TYPE.Point)
        {
            item.SetParent(model ?? Node);
            return true;
        }
        item.SetParent(GetSitPoint());
        if (updatePosition) item.SetLocalPosition(0, -(sitter?.sitY ?? 0));
        return true;
    }

    bool Lay(BaseItem item, AttachType attachType, bool updatePosition)
    {
        // Babies lie on beds of their own, in other ways.
        if (!item.IsScriptType(ItemScriptTypeConst.CHARACTER) || item is not IPerson sleeper) return false;
        var pose = attachType switch
        {
            AttachType.LieLeft => CharacterAnimator.AnimName.LieLeft,
            AttachType.LieRight => CharacterAnimator.AnimName.LieRight,
            AttachType.LieCenter => CharacterAnimator.AnimName.LieCenter,
            _ => CharacterAnimator.AnimName.LieCenterB,
        };
        if (!sleeper.TakePose(pose)) return false;
        item.SetParent(GetLiePoint());
        sleeper.FallAsleep();
        if (!updatePosition) return true;
        var place = item.GetLyingPlace(attachType);
        item.SetLocalPosition(place.X, place.Y);
        return true;
    }

    /// <summary>Where somebody lies, seen from the point of the bed: a child's head is to be on the pillow, too.</summary>
    public Vector2 GetLyingPlace(AttachType attachType) => !IsChild() ? default : attachType switch
    {
        AttachType.LieLeft => new(-0.305f, 0),
        AttachType.LieRight => new(0.305f, 0),
        _ => new(0, 0.742f),
    };

    /// <summary>How far from a place point this item stands or hangs.</summary>
    public virtual Vector2 GetPlacePointPos(AttachType attachType)
    {
        var height = attachType switch
        {
            AttachType.PlaceCenterPoint => GetHeight() / 2,
            AttachType.PlaceUpperPoint => GetHeight(),
            _ => 0,
        };
        var at = itemData.attachPosTypes == null ? -1 : Array.IndexOf(itemData.attachPosTypes, (short)attachType);
        var offset = at < 0 ? default : new Vector2(itemData.attachPosOffsetX![at], itemData.attachPosOffsetY![at]);
        return offset - new Vector2(0, height);
    }

    public void SetItemPlacePointPos(BaseItem item, Vector2 position, bool updatePosition)
    {
        item.SetParent(GetPlacePoint());
        if (!updatePosition) return;
        if (IsType(ItemTypeConst.HANGER) && item.IsClothingItem()) position = new(0, COAT_HANGER_Y);
        item.SetLocalPosition(position.X, position.Y);
    }

    public AttachType GetAttachTypeByPlaceAttachType(int placeAttachType) => placeAttachType switch
    {
        GameConst.ATTACH_TYPE_POINT => AttachType.PlacePoint,
        GameConst.ATTACH_TYPE_UPPER_POINT => AttachType.PlaceUpperPoint,
        GameConst.ATTACH_TYPE_CENTER_POINT => AttachType.PlaceCenterPoint,
        _ => AttachType.Place,
    };

    /// <summary>The pose of somebody who sits here.</summary>
    public virtual CharacterAnimator.AnimName GetSitAnimName() => CharacterAnimator.AnimName.Sit;

    /// <summary>How far somebody leans who sits here, in degrees; null for an ordinary seat.</summary>
    public virtual int? GetSitAngle() => null;

    /// <summary>Asked when that child is attached to a surface: the node that it goes under, the first platform in the base.</summary>
    public virtual Node GetPlatformPoint(BaseItem? child) => GetPlatform();

    /// <summary>Asked when somebody sits down on a seat with one point: the node that they go under.</summary>
    public virtual Node GetSitPoint() => GetPoint("SitPoint");

    /// <summary>Asked when somebody lies down here: the node that they go under.</summary>
    public virtual Node GetLiePoint() => GetPoint("LiePoint");

    /// <summary>Where a bin swallows things.</summary>
    public virtual Node GetDestroyPoint() => GetPoint("DestroyPoint");

    public Node GetStackPoint() => GetPoint("StackPoint");

    Node GetPoint(string name)
    {
        if (model?.Find(name) is { } point) return point;
        Trace.LogWarning($"物件{itemData.id} 未配置{name} (the model lacks this point)");
        return model ?? Node;
    }
}
