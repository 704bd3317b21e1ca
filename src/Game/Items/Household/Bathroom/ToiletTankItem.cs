namespace Brambletown.Game;

/// <summary>A tank with a button: "Close" at rest, and for a moment "Open".</summary>
[ScriptType(ItemScriptTypeConst.TOILET_TANK), Needs("Model/Open", "Model/Close")]
public class ToiletTankItem : CisternItem
{
    const float PressTime = 0.1f;

    Node openTrans = null!, closeTrans = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (openTrans, closeTrans) = (Child("Open"), Child("Close"));
        ShowHandle(PressTime);
    }

    protected override void ShowHandle(float seconds) => ShowEither(seconds < PressTime, openTrans, closeTrans);
}
