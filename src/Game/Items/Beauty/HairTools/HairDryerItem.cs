namespace Brambletown.Game;

/// <summary>
/// A hair dryer without a cable. A tap switches it, and its "Light", on and off. Dragged or in somebody's hand, it ruffles who is in
/// its "CheckArea".
/// </summary>
[ScriptType(ItemScriptTypeConst.HAIR_DRYER), Saves(AttributeName.STATE, AlwaysState = true)]
[Silent(Hook.DragSound | Hook.DragEffect), Needs("Model/CheckArea", "Model/Light")]
public class HairDryerItem : BaseItem
{
    BoxCollider checkColl = null!;
    Node lightTrans = null!;
    HairBlower blower = null!;

    /// <summary>On is 0, so a new one is on unless its row says otherwise.</summary>
    public bool isOpen
    {
        get => archiveData.state == 0;
        private set => archiveData.state = value ? 0 : 1;
    }

    public bool isPlayAnim { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (checkColl, lightTrans, blower) = (Child<BoxCollider>("CheckArea"), Child("Light"), new(this));
        checkColl.Enabled = false;
        lightTrans.Active = isOpen;
    }

    public override void ResetState()
    {
        base.ResetState();
        IsOpen(isOpen && !InStorageBox());
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        IsOpen(!isOpen);
        Sound(AudioConst.BTN_1);
    }

    public void IsOpen(bool on)
    {
        lightTrans.Active = isOpen = on;
        CheckState();
    }

    /// <summary>In the drawer it is off.</summary>
    public override void SetLayer(int layer, int mapId)
    {
        base.SetLayer(layer, mapId);
        if (isOpen && InStorageBox()) IsOpen(false);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (isPlayAnim) blower.Blow(Stream(isMirrored: checkColl.Node.Scale.X < 0), Stream(isMirrored: false));
    }

    public override void DestroySelf()
    {
        blower.Stop();
        base.DestroySelf();
    }

    protected override void OnDragChange()
    {
        base.OnDragChange();
        CheckState();
    }

    protected override void OnParentChange(bool updatePosition)
    {
        base.OnParentChange(updatePosition);
        CheckState();
    }

    void CheckState()
    {
        isPlayAnim = isOpen && (isDrag || IsHeld);
        RunDragEffect(isPlayAnim);
        Hum(itemData.dragSound, isPlayAnim);
        if (!isPlayAnim) blower.Stop();
    }

    /// <summary>The node of the area never changes sides, and what the box is off that node only for people: so it is drawn around the dryer's middle.</summary>
    Area Stream(bool isMirrored)
    {
        var offset = isMirrored ? checkColl.Offset * new Vector2(-1, 1) : checkColl.Offset;
        return new(Child("").Position.XY + checkColl.Node.LocalPosition.XY + offset, checkColl.Size);
    }
}
