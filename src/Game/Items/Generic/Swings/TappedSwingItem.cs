namespace Brambletown.Game;

/// <summary>
/// What a tap sets swinging and comes to rest by itself: the child "Swing", or else the whole model. "scriptParams" may give the
/// degrees to each side. It holds still while the house is being furnished.
/// </summary>
public abstract class TappedSwingItem : BaseItem
{
    const float DefaultAngle = 24;

    Node? swing;
    bool isFurnishing;

    /// <summary>Where in the swing it is, in radians.</summary>
    protected float phase;

    /// <summary>Degrees to each side: as in the row, and as it is now.</summary>
    protected float fullAngle, shakeAngle;

    public bool isShake => shakeAngle != 0;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        swing = model?.Find("Swing") ?? model;
        fullAngle = Params.Number(or: DefaultAngle);
    }

    public override void IsDIYModel(bool val, bool resetPlaceResult)
    {
        base.IsDIYModel(val, resetPlaceResult);
        isFurnishing = val;
    }

    public override void LateTick()
    {
        base.LateTick();
        if (isShake && !isFurnishing) Step();
    }

    /// <summary>A frame of the swing. It ends the swing by setting <see cref="shakeAngle"/> to 0.</summary>
    protected abstract void Step();

    /// <summary>Starts from the middle, to the left or to the right.</summary>
    protected void Push(float angle)
    {
        (shakeAngle, phase) = (angle, Chance.Range(0, 2) * MathF.PI);
        swing.SetLocalRotationZ(0);
        Sound(itemData.quicklyClickSound, or: AudioConst.BTN_1);
    }

    protected void ShowSwing() => swing.SetLocalRotationZ(shakeAngle * MathF.Sin(phase));
}
