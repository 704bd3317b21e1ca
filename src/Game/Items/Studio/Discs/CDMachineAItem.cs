namespace Brambletown.Game;

/// <summary>A disc player with a lid. Its light burns while something lies in it and the lid is shut.</summary>
[ScriptType(ItemScriptTypeConst.CD_MACHINE_A)]
public class CDMachineAItem : ContainerBItem
{
    Node? lightTrans;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        lightTrans = model?.Find("Light") ?? frontMask?.Find("Light");
        CheckLightState();
    }

    public override void SetState(State val, bool update)
    {
        base.SetState(val, update);
        CheckLightState();
    }

    protected override void OnChildrenChange()
    {
        base.OnChildrenChange();
        CheckLightState();
    }

    void CheckLightState() => ShowEither(IsShut && childItems.Count > 0, lightTrans?.Find("On"), lightTrans?.Find("Off"));
}
