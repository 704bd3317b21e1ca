namespace Brambletown.Game;

/// <summary>
/// A lock of a <see cref="TreasureAItem"/>. It takes only the keys that its scriptParams name, and while it holds one it shows the
/// model of a lamp: the item that its first parameter names.
/// </summary>
[ScriptType(ItemScriptTypeConst.TREASURE_KEY_BOX_A)]
public class TreasureKeyBoxAItem : BaseItem
{
    string[] ids = [];
    string lampId = "";
    TreasureAItem? treasure;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (ids, lampId) = (Params.Texts(), Params.KeyAt(0).Whole);
    }

    public override void ResetState()
    {
        base.ResetState();
        CheckLamp(needEfc: false);
    }

    public override bool CanPlaceItem(BaseItem? item) => item != null && ids.Contains(item.itemData.id);

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex)) return false;
        if (updatePosition) return true;
        if (treasure.IsAlive()) treasure.CheckIsOpen();
        Sound(AudioConst.EMBED);
        Sound(AudioConst.BLINK);
        Sparkle(model ?? Node);
        CheckLamp(needEfc: true);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        CheckLamp(needEfc: true);
    }

    public void SetTreasure(TreasureAItem vault) => treasure = vault;

    public void CheckLamp(bool needEfc)
    {
        if (Partner<BaseItem>(lampId)?.model is not { } lamp) return;
        lamp.Active = !IsNull();
        if (needEfc && lamp.Active) Sparkle(lamp);
    }

    static void Sparkle(Node at) => Effect(EffectConst.BLINK_1, at.Position, seconds: 3, up: 0.2f, nearer: 0.0005);
}
