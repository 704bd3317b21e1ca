namespace Brambletown.Game;

/// <summary>
/// A tank in which things and people dive. They bob by the parameter "frv", or sink slowly if the <c>scriptParams</c> are
/// "DontFloat"; the row's <c>effect</c> is their bubbles. The parameter "ciids" ("egg-chick+chick-hen") says what turns into
/// what after three seconds; all that is made must also be among the <c>changeIds</c>.
/// </summary>
[ScriptType(ItemScriptTypeConst.WATER_VAT)]
public class WaterVatItem : BaseItem
{
    const float UsualRange = 0.2f;

    readonly Dictionary<string, string> changeItemIds = [];
    WaitingChanges waitChangeItems = null!;
    float floatRangeVal;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        floatRangeVal = Params.Key("frv").Number(or: UsualRange);
        waitChangeItems = new(item => changeItemIds[item.itemData.id]);
        var changes = Params.Key("ciids", '+');
        for (var i = 0; i < changes.Count; i++) ReadChange(changes.Piece(i, '-'));
    }

    void ReadChange(Parameters pair)
    {
        if (pair.Count != 2 || SceneModel.Instance.GetItemData(pair.Text(1)) == null) LogBadData($"\"{pair.Whole}\" should be two ids");
        else if (!changeItemIds.TryAdd(pair.Text(0), pair.Text(1))) LogBadData($"\"ciids\" names {pair.Text(0)} twice");
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        item!.IsDiving(true, itemData.effect, needFloat: itemData.scriptParams != "DontFloat", floatRangeVal, updatePosition);
        if (changeItemIds.ContainsKey(item.itemData.id)) waitChangeItems.Add(item);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        item.IsDiving(false, itemData.effect, needFloat: false, floatRangeVal, updatePosition: false);
        waitChangeItems.Remove(item);
    }

    public bool WaitChangesIsContains(BaseItem item) => waitChangeItems.Contains(item);

    public override void LateTick()
    {
        base.LateTick();
        waitChangeItems.Step();
    }
}
