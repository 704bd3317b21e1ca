namespace Brambletown.Game;

/// <summary>A dispenser: it runs while a cup or a kettle is held under it. A child "Show" is seen along with the stream.</summary>
[ScriptType(ItemScriptTypeConst.WATER_DISPENSER)]
public class WaterDispenserItem : WaterSourceItem
{
    Node? showObj;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        showObj = model?.Find("Show");
        showObj.SetObjectActive(false);
    }

    protected override void ShowStream(bool isShown)
    {
        base.ShowStream(isShown);
        showObj.SetObjectActive(isShown);
    }
}
