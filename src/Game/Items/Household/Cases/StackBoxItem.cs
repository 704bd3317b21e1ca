namespace Brambletown.Game;

/// <summary>
/// A box to build towers with. Open, it takes anything but its own kind, on the platform with "Open" in its name. Shut, it carries
/// one other box on the one with "Close", and can't be opened until that is off.
/// </summary>
[ScriptType(ItemScriptTypeConst.STACK_BOX), Needs("Model/Open", "Model/Close")]
public class StackBoxItem : HidingCaseItem
{
    Node? openPlatform, closePlatform;

    protected override bool IsLidFree => !childItems.Any(IsOnLid);

    public bool CanPlaceItemOnStackBox(ItemData? row) => IsShut ? IsStackBox(row) && IsLidFree : !IsStackBox(row);

    public override bool CanPlaceOnPlatform(BaseItem? item) => CanPlaceItemOnStackBox(item?.itemData) && base.CanPlaceOnPlatform(item);

    public override Node GetPlatformPoint(BaseItem? child) =>
        (IsShut && (child == null || IsStackBox(child.itemData)) ? closePlatform : openPlatform) ?? base.GetPlatformPoint(child);

    protected override void FindParts()
    {
        openPlatform = platforms?.FindLast(area => area.Name.Contains("Open"));
        closePlatform = platforms?.FindLast(area => area.Name.Contains("Close") && !area.Name.Contains("Open"));
        if (openPlatform == null || closePlatform == null) LogBadData("it should have a \"PlatformOpen\" and a \"PlatformClose\"");
    }

    protected override void ShowState()
    {
        base.ShowState();
        ShowLook();
    }

    protected override void ShowPlatforms() => ShowEither(IsShut, closePlatform, openPlatform);

    protected override bool IsInSight(BaseItem child) => IsOnLid(child) == IsShut;

    bool IsOnLid(BaseItem child) => child.Node.Parent == closePlatform;

    static bool IsStackBox(ItemData? row) => row?.scriptType == ItemScriptTypeConst.STACK_BOX;
}
