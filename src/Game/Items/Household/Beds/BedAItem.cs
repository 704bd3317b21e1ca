namespace Brambletown.Game;

/// <summary>
/// A bed that tucks in whoever lies in it: its front shows "State1" while it is empty, and "State2" otherwise. What lies on its
/// "Platform/Mattress" moves onto the blanket, another surface there, when somebody lies down before it.
/// </summary>
[ScriptType(ItemScriptTypeConst.BED_A), Needs("Model/Front/State1", "Model/Front/State2")]
public class BedAItem : BaseItem
{
    public override void ResetState()
    {
        base.ResetState();
        CheckState();
    }

    protected override void OnChildrenChange() => CheckState();

    void CheckState()
    {
        ShowEither(IsNull(), frontMask?.Find("State1"), frontMask?.Find("State2"));
        if (model?.Find("Platform/Mattress") is not { } mattress) return;
        var isFree = !childItems.Exists(IsSleeper);
        if (mattress.Active == isFree) return;
        mattress.Active = isFree;
        if (!isFree) MoveOntoBlanket(mattress.GetComponent<BoxCollider>()!.Bounds.Max.Y);
    }

    static bool IsSleeper(BaseItem item) => item.attachType is AttachType.LieLeft or AttachType.LieRight;

    void MoveOntoBlanket(float mattressHeight)
    {
        foreach (var item in childItems)
        {
            var at = item.GetPosition().XY;
            // What is higher lies on the blanket already.
            if (IsSleeper(item) || at.Y > mattressHeight + 0.1f) continue;
            var blanket = item.CheckPlatform(at, LayerConst.PLATFORM, this, GetPlatform(), checkDir: 0, calPlacePoint: true, item.CalculateAngle(), ignoreStopPA: false);
            if (blanket.result) item.FreeFallLocalPoint(at, blanket.position, rebound: true, needCalEndPoint: true);
        }
    }
}
