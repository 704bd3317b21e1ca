using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// A float of the parade. When its <see cref="FloatBControlItem"/> says so it crosses the place from right to left with all
/// that is on it, and tilts on the slope. Its skeletons have the skins "on" and "close". With "scriptParams" 6 its rider
/// sits cross-legged.
/// </summary>
[ScriptType(ItemScriptTypeConst.FLOAT_B), Saves(AttributeName.STATE)]
[ReadsBack(AttributeName.FLOAT_PARAM_1)]
public class FloatBItem : BaseItem
{
    /// <summary>In the world's units: where a crossing begins and ends, and where its slope does.</summary>
    public const float MaxX = 114, MinX = 63, SlopeX = 76.52f, SlopeEndX = 71;

    const float SlopeAngle = -3, TiltTime = 1, ParkedX = MaxX + 15;
    const int PosingAction = 6;

    SkeletalAnimation[] skeletonAnims = [];
    CharacterItem? targetCharacter;
    int actionType = -1;
    float lastX;

    public event Action? OnMoveFinish;

    public MoveEnum moveEnum { get => (MoveEnum)archiveData.state; set => archiveData.state = (int)value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        skeletonAnims = [.. Child("").GetComponentsInTree<SkeletalAnimation>()];
        actionType = Params.Int(or: -1);
        moveEnum = (MoveEnum)CheckedIndex(data.state, (int)MoveEnum.End + 1);
    }

    /// <summary>One that was saved on its way goes back to that spot.</summary>
    public void InitData()
    {
        var x = archiveData.floatParam1;
        if (moveEnum != MoveEnum.Moving || x <= 0) return;
        SetPositionX(x);
        if (x is > SlopeEndX and < SlopeX) SetRotationZ(SlopeAngle);
    }

    /// <summary>From where it is to the end of the road.</summary>
    public void Move(float moveTime)
    {
        moveEnum = MoveEnum.Moving;
        Tween.StopAll(Node);
        lastX = GetPosition().X;
        Tween.X(Node, MinX, moveTime, Arrive, Ease.Linear).OnStep(FollowSlope);
    }

    void FollowSlope()
    {
        var x = GetPosition().X;
        if (lastX >= SlopeEndX && x < SlopeEndX) Tween.Rotation(Node, 0, TiltTime);
        else if (lastX >= SlopeX && x < SlopeX) Tween.Rotation(Node, SlopeAngle, TiltTime);
        lastX = x;
    }

    void Arrive()
    {
        SetPositionX(ParkedX);
        moveEnum = MoveEnum.End;
        OnMoveFinish?.Invoke();
    }

    /// <summary>Its lights, and the glow of the decorations that are fixed to it.</summary>
    public void UpdateState(bool isOpen)
    {
        foreach (var figure in skeletonAnims) figure.SetSkin(isOpen ? "on" : "close");
        var material = BundleManager.Instance.GetShiningMaterial(isOpen);
        foreach (var child in childItems)
            if (!child.CanDrag())
                foreach (var sprite in child.Node.GetComponentsInTree<SpriteRenderer>()) sprite.Material = material;
    }

    public void DropDownAllChild(Vector2 dropPoint)
    {
        foreach (var child in childItems.Where(child => child.CanDrag()).Reverse())
        {
            (child as CharacterItem)?.SetAction(CharacterItem.ActionType.Normal, false);
            ReleaseAttachItem(child);
            child.SetPosition(dropPoint.X, dropPoint.Y);
            child.DropDown(dropPoint, isChosen: false);
        }
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        if (actionType == PosingAction && item is CharacterItem rider) (targetCharacter = rider).SetAction(CharacterItem.ActionType.ACTION_A_4, false);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        if (item != targetCharacter) return;
        targetCharacter.SetAction(CharacterItem.ActionType.Normal, false);
        targetCharacter = null;
    }

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        PackArchiveData(json, AttributeName.FLOAT_PARAM_1, GetPosition().X);
    }
}
