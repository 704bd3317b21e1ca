namespace Brambletown.Game;

/// <summary>
/// A mixer whose animations "HotAnim" and "ColdAnim" play forwards as their water starts, and backwards as it stops. Each lies
/// in its button, or else in the model.
/// </summary>
[ScriptType(ItemScriptTypeConst.DOUBLE_FAUCET_C), Saves(AttributeName.INT_PARAM_1, AttributeName.STATE), Silent(Hook.DragEffect)]
public class DoubleFaucetCItem : MixerItem
{
    QvAnimation hotAnim = null!, coldAnim = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (hotAnim, coldAnim) = (FindAnim("BtnHot", "HotAnim"), FindAnim("BtnCold", "ColdAnim"));
        Restore(open: data.intParam1, type: data.state);
        if (IsOpen) OfWater(hotAnim, coldAnim).GotoLastFrame();
    }

    QvAnimation FindAnim(string button, string name)
    {
        var anim = new QvAnimation(Child(button).Find(name) ?? Child(name));
        anim.GotoFirstFrame();
        return anim;
    }

    protected override void MoveControl()
    {
        if (IsOpen) OfWater(hotAnim, coldAnim).Play();
        else OfWater(hotAnim, coldAnim).PlayReversed();
    }
}
