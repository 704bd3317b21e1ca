namespace Brambletown.Game;

/// <summary>
/// A chair whose "SitPoint", with the cushion that is drawn in it, is raised before a child sits down, and stays so until a
/// grown-up comes. Its parameter is an extra raise.
/// </summary>
[ScriptType(ItemScriptTypeConst.SIT_LIFT_CHAIR_C), Needs("Model/SitPoint")]
public class SitLiftChairCItem : BaseItem
{
    Node sitPoint = null!;
    float upY, downY;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        sitPoint = GetSitPoint();
        downY = sitPoint.LocalPosition.Y;
        upY = downY + Params.Number(or: 0) + CharacterItem.CHILD_SIT_Y;
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (attachType == AttachType.Sit && item?.IsScriptType(ItemScriptTypeConst.CHARACTER) == true) SetY(item.IsChild() ? upY : downY);
        return base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1);
    }

    public void SetY(float val) => sitPoint.SetLocalY(val);
}
