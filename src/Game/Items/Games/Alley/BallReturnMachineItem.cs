namespace Brambletown.Game;

/// <summary>The rack in which bowling balls come back: they roll out at "EnterPos" and queue up to the left of "StartPos".</summary>
[ScriptType(ItemScriptTypeConst.BALL_RETURN_MACHINE), Needs("Model/StartPos", "Model/EnterPos")]
public class BallReturnMachineItem : BaseItem
{
    const float SpaceX = -0.8f, LerpSpeed = 2, Near = 0.01f;

    Node start = null!, entry = null!;
    bool needToUpdate;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (start, entry) = (Child("StartPos"), Child("EnterPos"));
    }

    /// <summary>Takes a ball from a lane, also when the rack is full: it then waits at the entry.</summary>
    public void TakeBack(BaseItem ball)
    {
        ball.SetPosition(entry.Position.X, entry.Position.Y);
        AttachItem(ball, DepthType.Ahead, AttachType.Place, updatePosition: false, attachTypeIndex: -1);
        ball.ResetArchiveDataPosition();
        depthSystem.SortBaseNode();
    }

    public override bool CanPlaceOnPlatform(BaseItem? item) =>
        TargetX(childItems.Count + 1) > entry.Position.X && base.CanPlaceOnPlatform(item);

    protected override void OnChildrenChange() => needToUpdate = true;

    public override void LateTick()
    {
        base.LateTick();
        if (!needToUpdate) return;
        needToUpdate = false;
        for (var i = 0; i < childItems.Count; i++) needToUpdate |= !RollUp(childItems[i], TargetX(i));
    }

    /// <summary>True when it is there. What still falls has to land first.</summary>
    static bool RollUp(BaseItem ball, float targetX)
    {
        if (!ball.IsStatic()) return false;
        var x = float.Lerp(ball.GetPosition().X, targetX, MathF.Min(Clock.FrameTime * LerpSpeed, 1));
        ball.SetPositionX(x);
        ball.ResetArchiveDataPosition();
        return MathF.Abs(x - targetX) <= Near;
    }

    float TargetX(int index) => MathF.Max(start.Position.X + SpaceX * index, entry.Position.X);
}
