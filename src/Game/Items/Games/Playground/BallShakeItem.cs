/*
 * An arriving item is first remembered, and only when LateTick finds it static does the shake
 * countdown start. From then on the countdown's progress alone places the parts, each measured
 * from the height that Init read from the model.
 */
namespace Brambletown.Game;

/// <summary>A tub of balls: when something lands in it, three balls and its "Platform" hop once.</summary>
[ScriptType(ItemScriptTypeConst.BALL_SHAKE)]
[Needs("Model/ball1", "Model/Front/ball2", "Model/Front/ball3", "Model/Platform")]
public class BallShakeItem : BaseItem
{
    /// <summary>
    /// No part may hop higher than HighestHop: it sets the length of the shake, and a higher hop
    /// would be cut off before it landed.
    /// </summary>
    const float Speed = 0.6f, HighestHop = 0.11f;

    (Node Part, float RestY, float Hop)[] parts = [];
    BaseItem? waitPlayAnimItem;
    Countdown shake;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        parts = [Part("ball1", 0.092f), Part("Front/ball2", HighestHop), Part("Front/ball3", 0.068f), Part("Platform", 0.1f)];

        (Node, float, float) Part(string path, float hop) => (Child(path), Child(path).LocalPosition.Y, hop);
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        // The first arrival is kept, and what comes during a shake doesn't queue another.
        if (!shake.IsRunning) waitPlayAnimItem ??= item;
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        // An item taken away before it lands sets off no hop.
        if (item == waitPlayAnimItem) waitPlayAnimItem = null;
    }

    public override void LateTick()
    {
        base.LateTick();
        if (waitPlayAnimItem?.moveAnimType == MoveAnimType.Static)
        {
            waitPlayAnimItem = null;
            // Up and down again at Speed: 2 * 0.11 / 0.6 is about 0.37 seconds.
            shake.Start(2 * HighestHop / Speed);
        }
        if (!shake.IsRunning) return;
        shake.Ends();
        // All go up and down at one speed, so the lower hops are over sooner.
        var way = 2 * HighestHop * shake.Progress;
        // A hop of 0.068 peaks when way is 0.068 and is back at rest from 0.136 on, where Max
        // holds it while way goes on to 0.22.
        foreach (var (part, restY, hop) in parts) part.SetLocalY(restY + MathF.Max(hop - MathF.Abs(way - hop), 0));
    }
}
