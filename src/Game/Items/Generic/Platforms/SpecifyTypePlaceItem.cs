/*
 * Narrows by kind what a place accepts. Init turns scriptParams into specifyType, which the three
 * Can methods consult: CanLie and CanPlaceItem combine it with the base rules, while
 * CanPlaceOnPlatform decides by it alone.
 */
namespace Brambletown.Game;

/// <summary>A place for one kind, by <c>scriptParams</c>: "1" children, "2" cars, "3" babies. "4" takes earrings besides what its row takes.</summary>
[ScriptType(ItemScriptTypeConst.SPECIFY_TYPE_PLACE)]
public class SpecifyTypePlaceItem : BaseItem
{
    public enum SpecifyType { Child, Car, Baby, HeadItemE }

    SpecifyType specifyType;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        // Anything but "2", "3" or "4", even an empty parameter, means children.
        specifyType = Params.Whole switch
        {
            "2" => SpecifyType.Car,
            "3" => SpecifyType.Baby,
            "4" => SpecifyType.HeadItemE,
            _ => SpecifyType.Child,
        };
    }

    public override bool CanLie(BaseItem item) => (specifyType != SpecifyType.Child || item.IsChild()) && base.CanLie(item);

    public override bool CanPlaceOnPlatform(BaseItem? item) => item != null && specifyType switch
    {
        SpecifyType.Child => item.IsChild(),
        SpecifyType.Car => item.IsScriptType(ItemScriptTypeConst.CAR),
        SpecifyType.Baby => item.IsScriptType(ItemScriptTypeConst.BABY),
        _ => true,
    };

    /// <summary>
    /// The &amp;&amp; binds before the ||: with "4" an earring passes at once, and everything else
    /// is left to the base rule.
    /// </summary>
    public override bool CanPlaceItem(BaseItem? item) =>
        specifyType == SpecifyType.HeadItemE && item?.itemData.type is ItemTypeConst.LEFT_EAR_ITEM or ItemTypeConst.RIGHT_EAR_ITEM
        || base.CanPlaceItem(item);
}
