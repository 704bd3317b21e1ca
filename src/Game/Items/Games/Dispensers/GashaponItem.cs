namespace Brambletown.Game;

/// <summary>A capsule whose "Icon" shows through it. A tap turns it into the first of its <c>createIds</c>.</summary>
[Needs("Model/Icon")]
public class GashaponItem : BaseItem
{
    const double IconDepth = 0.00001;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        Child("Icon").SetLocalZ(IconDepth);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (itemData.createIds is [var id, ..]) ChangeInto(id)?.ShowChange(smokeHeight: 0, blinkHeight: 0);
        else Log.Error($"物件{itemData.id}未配置创建物件对象 (the capsule has no createIds)");
    }
}
