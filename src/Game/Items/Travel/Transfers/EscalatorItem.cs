using static Brambletown.Game.EscalatorItem.EscalatorNum;
using static Brambletown.Game.ItemScriptTypeConst;

namespace Brambletown.Game;

/// <summary>
/// One end of an escalator, a staircase, a passage or a chute. Whoever is put on it rides off, and the place changes; at the other
/// end they come in at its "PlacePoint". <c>scriptParams</c>: the variant's number, "B" for the end at which riders arrive, the
/// container's map id, the other place, and perhaps the id of an item that receives the riders.
/// </summary>
[ScriptType(ESCALATOR)]
public partial class EscalatorItem : TransferItem
{
    /// <summary>The variants. A to K4 move their riders along a path, L7 is a chute, and the others only change the place.</summary>
    public enum EscalatorNum
    {
        Null, A, B, C, D, E, F, G, H, I, J, K1, K2, K3, K4, L1, L2, L3, L4, L5, L6, L7, M, N1, N2, O, P1, P2, Q, R, S1, S2, S3, S4, S5, S6, S7,
    }

    public enum EscalatorType { START, END }

    const float SwallowTime = 0.35f, SwallowedSize = 0.2f, SwallowHeight = 0.6f;

    /// <summary>What comes out of the chute lies side by side, so far apart. The row ends before the wall, and begins anew.</summary>
    const float ChuteStep = 0.35f, ChuteMargin = 1;

    /// <summary>So many have room on its cushion. The others lie on the floor, where a finger reaches them.</summary>
    const int ChuteRoom = 4;

    string platformId = "";
    bool isPlayAnim, isInited;
    float animTimer;

    public EscalatorNum num { get; private set; }

    public EscalatorType type { get; private set; }

    /// <summary>Both of its ends take riders away.</summary>
    bool IsTwoWay => num is J or (>= L1 and <= L6) or M or N1 or O or P1 or P2 or Q or R;

    bool IsMouthOfChute => num == L7 && type == EscalatorType.START;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        num = Params.Choice<EscalatorNum>(0, or: A);
        type = Params.Text(1) == "B" ? EscalatorType.END : EscalatorType.START;
        (containerLayer, changeSceneId, platformId) = (Params.Int(2), Params.Int(3), Params.Text(4, or: ""));
    }

    public override void ResetState()
    {
        base.ResetState();
        if (childItems.Count > 0 && !IsMouthOfChute) DeliverRiders();
        InitSteps();
        isInited = true;
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isInited) return;
        stepAside.Ends();
        if (isPlayAnim) Ride();
        else if (type == EscalatorType.END && childItems.Count > 0) WalkOut();
    }

    public override bool HasBrought(SceneModel trip) =>
        trip.isEscalatorTransfer && changeSceneId == Scene.Instance.lastEnterMapId && (int)num == trip.escalatorNum;

    /// <summary>Whether this end takes riders away.</summary>
    public bool IsTransfer() => type == EscalatorType.START || IsTwoWay;

    private protected override bool TakesAway => IsTransfer() && !IsMouthOfChute && CanLeaveFor(changeSceneId);

    /// <summary>The seconds from a rider's drop to the change of place.</summary>
    public float GetTransferTime() => num is J or (>= L1 and <= L6) or M or N1 or Q or R or (>= S1 and <= S7) ? 0.6f : 2;

    /// <summary>People, and what carries one; the chute takes anything.</summary>
    public bool CanPlaceInEscalator(BaseItem? item) => item != null && (num == L7 || item.IsScriptType(CHARACTER) || item.ChildsContainCharacter());

    /// <summary>A chute to nowhere takes nothing: it would never be seen again.</summary>
    public override bool CanAttatchItem(BaseItem? item) =>
        CanPlaceInEscalator(item) && (!IsMouthOfChute || CanLeaveFor(changeSceneId)) && base.CanAttatchItem(item);

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, -1)) return false;
        if (IsMouthOfChute) Swallow(item!, atOnce: updatePosition);
        else if (!updatePosition && IsTransfer() && LeaveFor(changeSceneId)) (isPlayAnim, animTimer) = (true, 0);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        if (type == EscalatorType.START && childItems.Count == 0) TouchLock.Set(false);
    }

    void Ride()
    {
        if (type == EscalatorType.START)
            foreach (var rider in childItems) CarryOff(rider);
        if (isTransfer) return;
        animTimer += Clock.FrameTime;
        if (animTimer >= GetTransferTime()) Transfer(GameEvent.CHANGE_SCENE_BY_ESCALATOR, (object[])[changeSceneId, (int)num]);
    }

    /// <summary>It stays a hidden child, and so in the container, until the other end is built.</summary>
    void Swallow(BaseItem item, bool atOnce)
    {
        item.stopMoveAnim = true;
        item.SetAllCollidersEnabled(false);
        if (atOnce)
        {
            item.SetVisible(false);
            return;
        }
        var end = GetDestroyPoint().Position;
        Tween.Scale(item.Node, new(MathF.CopySign(SwallowedSize, item.GetLocalScale().X), SwallowedSize, 1), SwallowTime);
        Tween.Jump(item.Node, end with { Z = end.Z - ZAxisConst.ITEM_GAP }, SwallowHeight, SwallowTime, () =>
        {
            item.SetVisible(false);
            Sound(AudioConst.BELL_1);
        });
    }

    /// <summary>Those who have just been adopted: at the end they may stay on to walk out, at the start everybody gets off.</summary>
    void DeliverRiders()
    {
        var (point, platform, before) = (Child("PlacePoint").Position, FindPlatform(), childItems.Count);
        var (isEnd, roomToTheWall) = (type == EscalatorType.END, Scene.Instance.GetMapBorder() - ChuteMargin - point.X);
        // Who would hide whom goes by the depths.
        depthSystem.SortBaseNode();
        var handsOver = isEnd ? num is C or J or (>= L1 and <= L5) or M or N1 or Q or R : num is (>= K1 and <= K4) or O;
        foreach (var (i, rider) in (isEnd ? childItems.ToArray() : [.. Enumerable.Reverse(childItems)]).Index())
        {
            rider.SetPosition(num == L7 ? point.X + i * ChuteStep % roomToTheWall : point.X, point.Y);
            rider.archiveData.resetPlace = false;
            // They come last, and so stand before whoever is there.
            rider.archiveData.loadOrder = int.MaxValue;
            if (handsOver && platform != null && CanPlaceInEscalator(rider)) SetDown(rider, platform);
            else if (!isEnd || num is O or P1 or P2 || num == L7 && (i >= ChuteRoom || IsHidden(rider)))
            {
                // A beanbag would hide all that has come before it.
                rider.isLaidAside |= num == L7;
                SetDown(rider, platform: null);
                rider.LandAtOnce();
            }
            else rider.ResetArchiveDataPosition();
        }
        depthSystem.SortBaseNode();
        if (num is >= L1 and <= L5 && childItems.Count < before) OpenDoor();
    }

    /// <summary>Somebody stands before the cushion.</summary>
    bool IsHidden(BaseItem parcel) => parcel.coll is { } coll && !Sightlines.ShowIn(this, parcel, coll.Bounds);

    void OpenDoor()
    {
        if (parentItem is OpenableItem { itemData.scriptType: ESCALTOR_DOOR_A or CONTAINER or DOUBLE_DOOR_CABINET or DOUBLE_DOOR_CABINET_A } door)
            door.SetState(OpenableItem.State.Open, update: true);
    }

    BaseItem? FindPlatform() => platformId == "" ? null : Partner<BaseItem>(platformId);

    /// <summary>Without a platform the rider stands in the place.</summary>
    void SetDown(BaseItem rider, BaseItem? platform)
    {
        ReleaseAttachItem(rider);
        if (platform == null)
        {
            rider.StandHere();
            return;
        }
        platform.AttachItem(rider, platform.itemData.placeSortType, GetAttachTypeByPlaceAttachType(platform.itemData.placeAttachType), updatePosition: false, attachTypeIndex: -1);
        rider.ResetArchiveDataPosition();
    }
}
