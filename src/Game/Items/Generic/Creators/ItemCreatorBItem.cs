namespace Brambletown.Game;

/// <summary>
/// A humming jar from which the finger pulls one product after the other, while "RotateObj" flips up like a lid. One picture of
/// "State" is seen, the first when it is empty. Then it can't be touched.
/// </summary>
[ScriptType(ItemScriptTypeConst.ITEM_CREATOR_B), Silent(Hook.DragSound)]
public class ItemCreatorBItem : GrabSupplyItem
{
    const float SwingTime = MathF.PI / 6, SwingAngle = -90;

    Node? rotateObj;
    Countdown swing;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        rotateObj = model?.Find("RotateObj");
        Hum(itemData.dragSound, on: true);
    }

    public override bool CanTouch() => CanCreate() && base.CanTouch();

    public override void LateTick()
    {
        base.LateTick();
        if (swing.IsRunning) rotateObj.SetLocalRotationZ(swing.Ends() ? 0 : SwingAngle * MathF.Sin(MathF.PI * swing.Progress));
    }

    protected override void Grab(TouchEventData finger)
    {
        if (!CanCreate()) return;
        if (HandOver(finger, at: finger.curPos) && rotateObj != null && !swing.IsRunning) swing.Start(SwingTime);
        Sound(AudioConst.BTN_1);
    }

    /// <summary>The first one that stands for as much as is left.</summary>
    protected override bool ShowsPicture(int index) => index * step >= Remaining && (index == 0 || (index - 1) * step < Remaining);
}
