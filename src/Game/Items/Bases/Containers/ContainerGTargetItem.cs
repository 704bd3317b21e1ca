namespace Brambletown.Game;

/// <summary>
/// The cupboard around two <see cref="ContainerGItem"/>s, which its scriptParams name, the left one first. It has a picture for
/// each way that their doors can stand: "LCRO" is left closed, right open.
/// </summary>
[ScriptType(ItemScriptTypeConst.CONTAINER_G_TARGET), Needs("Model/LCRC", "Model/LCRO", "Model/LORC", "Model/LORO")]
public class ContainerGTargetItem : BaseItem
{
    Node[] pictures = [];
    ContainerGItem? leftContainer, rightContainer;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        pictures = [Child("LCRC"), Child("LCRO"), Child("LORC"), Child("LORO")];
    }

    public override void ResetState()
    {
        base.ResetState();
        if (Params.Texts() is not [var left, var right]) return;
        SetLeftContainerG(Partner<ContainerGItem>(left));
        SetRightContainerG(Partner<ContainerGItem>(right));
        leftContainer?.SetTarget(this);
        rightContainer?.SetTarget(this);
        CheckState();
    }

    public void SetLeftContainerG(ContainerGItem? container) => leftContainer = container;

    public void SetRightContainerG(ContainerGItem? container) => rightContainer = container;

    public void CheckState()
    {
        if (leftContainer == null || rightContainer == null) LogBadData("one of its two containers is missing");
        else UpdateState((leftContainer.IsClose() ? 0 : 2) + (rightContainer.IsClose() ? 0 : 1));
    }

    public void UpdateState(int code)
    {
        for (var i = 0; i < pictures.Length; i++) pictures[i].Active = i == code;
    }
}
