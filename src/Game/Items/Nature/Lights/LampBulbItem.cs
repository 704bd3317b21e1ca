namespace Brambletown.Game;

/// <summary>
/// A loose bulb. Let go at a <see cref="LampBulbRopeItem"/> it hangs there until another takes its place, and a tap on it is
/// the rope's switch. Lit, it shows "Light" instead of the model's own picture.
/// </summary>
public class LampBulbItem : BaseItem
{
    Node? lightTrans;
    List<SpriteRenderer> modelSprites = [];

    LampBulbRopeItem? rope => parentItem as LampBulbRopeItem;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        lightTrans = model?.Find("Light");
        modelSprites = Child("").GetComponents<SpriteRenderer>();
        UpdateState();
    }

    public void UpdateState()
    {
        if (rope == null) SetLightOn(false);
    }

    public void SetLightOn(bool on)
    {
        lightTrans.SetObjectActive(on);
        foreach (var sprite in modelSprites) sprite.Enabled = !on;
    }

    public override bool ScriptCheckCollsStart()
    {
        foreach (var (_, other, _) in itemColls)
        {
            if (other is not LampBulbRopeItem
                || !other.AttachItem(this, DepthType.Front, AttachType.PlaceUpperPoint, updatePosition: true, attachTypeIndex: -1)) continue;
            other.depthSystem.SortBaseNode();
            Sound(AudioConst.EXPLODE);
            ShowMagic(smokeHeight: 0.6f, blinkHeight: 0.4f);
            return true;
        }
        return base.ScriptCheckCollsStart();
    }

    protected override void OnParentChange(bool updatePosition)
    {
        canDrag = rope == null && itemData.canDrag;
        UpdateState();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        rope?.ChangeState(withSound: true);
    }
}
