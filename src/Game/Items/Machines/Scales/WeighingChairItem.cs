namespace Brambletown.Game;

/// <summary>
/// A chair that weighs whoever sits on it: a pole shoots up behind it, too far at first, and the seat bobs. The row's
/// <c>dragSound</c> is heard when somebody sits down or gets up.
/// </summary>
[ScriptType(ItemScriptTypeConst.WEIGHING_CHAIR), Silent(Hook.DragSound)]
[Needs("Model/Pole", "Model/Platform", "Model/Chair", "Model/SitPoint")]
public class WeighingChairItem : WeighingItem
{
    const float MinPoleY = 2.68f, MaxPoleY = 3.28f, FullWeight = 5, PoleSpeed = 1.5f;

    /// <summary>How far the pole shoots past its goal, and how much of that is left, the other way, after each swing.</summary>
    const float Overshoot = 0.1f, Rebound = -0.4f, LeastOvershoot = 0.02f;

    const float SmallStep = 0.2f, SmallBob = 0.02f, BobShare = 0.2f, BobFading = 0.1f;

    Node pole = null!;
    float curPoleY, targetPoleY, poleDifY;
    bool isPlayAnim;

    /// <summary>What bobs, with the height at which it rests.</summary>
    (Node node, float restY)[] bobbing = [];
    float platformAnimTimer, platformAnimVal;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        pole = Child("Pole");
        curPoleY = pole.LocalPosition.Y;
        bobbing = [.. new[] { "Platform", "Chair", "SitPoint" }.Select(Child).Select(node => (node, node.LocalPosition.Y))];
    }

    public override void ResetState()
    {
        base.ResetState();
        CalculatePoleY(updateNow: true);
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex)) return false;
        if (!updatePosition) PlayWeighingSound();
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        PlayWeighingSound();
    }

    void PlayWeighingSound() => PlayAudio(itemData.dragSound, isLoop: false);

    public override void CheckWeight() => CalculatePoleY(updateNow: false);

    /// <summary>Sends the pole to the height of the weight. At once it is there without a swing.</summary>
    public void CalculatePoleY(bool updateNow)
    {
        // Summed up anew each time: sitting down changes how large somebody is.
        targetPoleY = MinPoleY + (MaxPoleY - MinPoleY) * Math.Clamp(GetLoad() / FullWeight, 0, 1);
        if (updateNow)
        {
            pole.SetLocalY(targetPoleY);
            return;
        }
        var step = targetPoleY - curPoleY;
        poleDifY = step < 0 ? -Overshoot : Overshoot;
        isPlayAnim = true;
        platformAnimVal = MathF.Abs(step) >= SmallStep ? -step * BobShare : step > 0 ? SmallBob : -SmallBob;
        platformAnimTimer = 0;
    }

    public override void LateTick()
    {
        base.LateTick();
        if (platformAnimVal != 0) Bob();
        if (isPlayAnim) MovePole();
    }

    void Bob()
    {
        platformAnimTimer += Clock.FrameTime * MathF.Tau;
        platformAnimVal = MathUtil.Toward(platformAnimVal, 0, BobFading * Clock.FrameTime);
        foreach (var (node, restY) in bobbing) node.SetLocalY(restY + platformAnimVal * MathF.Sin(platformAnimTimer));
    }

    void MovePole()
    {
        var goal = targetPoleY + poleDifY;
        curPoleY = MathUtil.Toward(curPoleY, goal, PoleSpeed * Clock.FrameTime);
        pole.SetLocalY(curPoleY);
        if (curPoleY != goal) return;
        if (poleDifY == 0) isPlayAnim = false;
        poleDifY *= Rebound;
        if (MathF.Abs(poleDifY) < LeastOvershoot) poleDifY = 0;
    }
}
