namespace Brambletown.Game;

/// <summary>While it is on, a part rumbles, and that part's child "Light" is seen.</summary>
[ScriptType(ItemScriptTypeConst.CLICK_SHAKE), Needs("Model/ShakeObj")]
public class ClickShakeItem : RumblingItem
{
    Node? lightTrans;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        var shakeObj = Child("ShakeObj");
        lightTrans = shakeObj.Find("Light");
        Begin(shakeObj);
    }

    protected override void Switch(bool on)
    {
        base.Switch(on);
        lightTrans.SetObjectActive(on);
    }
}
