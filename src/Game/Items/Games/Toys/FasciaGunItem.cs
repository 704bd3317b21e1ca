namespace Brambletown.Game;

/// <summary>
/// A massage gun, switched by a tap. Its head "Point" hammers between the two x of its <c>scriptParams</c>, and rests at the
/// second.
/// </summary>
[ScriptType(ItemScriptTypeConst.FASCIA_GUN), Saves(AttributeName.STATE), Needs("Model/Point")]
public class FasciaGunItem : BaseItem
{
    const float ShootSpeed = 5;

    Node point = null!;
    float minX, maxX;

    public bool isOpen => archiveData.state == 1;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        point = Child("Point");
        (minX, maxX) = (Params.Number(0, or: -0.357f), Params.Number(1, or: -0.317f));
        point.SetLocalX(maxX);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        archiveData.state = isOpen ? 0 : 1;
        Sound(AudioConst.BTN_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        var x = point.LocalPosition.X;
        if (isOpen) point.SetLocalX(float.Lerp(maxX, minX, 1 - MathF.Abs((float)(Clock.GameTime * ShootSpeed % 2) - 1)));
        else if (x != maxX) point.SetLocalX(MathUtil.Toward(x, maxX, ShootSpeed * Clock.FrameTime));
    }
}
