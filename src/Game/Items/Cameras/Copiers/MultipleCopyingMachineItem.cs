namespace Brambletown.Game;

/// <summary>
/// A copier for three at once: while two rods swing, the copies sink slowly out of it and come to rest in its tray. Their way
/// ends at a fixed height of the world, so it has to stand where its tray is that high.
/// </summary>
[ScriptType(ItemScriptTypeConst.MULTIPLE_COPYING_MACHINE), Silent(Hook.DragSound)]
[Needs("Model/CreatePoint0", "Model/CreatePoint1", "Model/CreatePoint2", "Model/stick0", "Model/stick1", "Model/Front/On", "Model/Front/Off")]
public class MultipleCopyingMachineItem : CopierItem
{
    /// <summary>What carries the copies on their way down, and the tray that gets them.</summary>
    const string PrintItemId = "s95mask21", PlatformItemId = "s95platform21";

    /// <summary>Units a second, and the height at which the copies stop.</summary>
    const float speedItem = 0.3f, TARGET_Y = 3;

    Node[] createPoints = [];
    SwingingRods rods = null!;

    public StateEnum stateEnum { get; private set; }

    BaseItem? printItem => Partner<BaseItem>(PrintItemId);

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        createPoints = [Child("CreatePoint0"), Child("CreatePoint1"), Child("CreatePoint2")];
        rods = new(Child("stick0"), Child("stick1"));
        ShowsAnyPress(Child("Front"));
    }

    /// <summary>Whoever left in the middle of a run finds the copies in the tray.</summary>
    public override void ResetState()
    {
        base.ResetState();
        PutCopyItemsOnPlatform();
    }

    /// <summary>It takes two things on it to start: one of them is its own, and can't be copied.</summary>
    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (stateEnum == StateEnum.Open) return;
        if (Left <= 0 || childItems.Count <= 1 || printItem is not { } carrier || FindOriginal() is not { } original || !MakeCopies(original, carrier))
        {
            Sound(AudioConst.ERROR);
            return;
        }
        stateEnum = StateEnum.Open;
        Hum(itemData.dragSound, on: true);
        Sound(AudioConst.BTN_1);
        rods.Start();
    }

    /// <summary>One for each point, as far as the limit allows. False if there is none.</summary>
    bool MakeCopies(BaseItem original, BaseItem carrier)
    {
        foreach (var point in createPoints)
        {
            if (Left <= 0 || Copy(original, point) is not { } copy) break;
            (copy as ClickChangerItem)?.UpdateState(OpenCloseItem.State.Close);
            carrier.AttachItem(copy, DepthType.Front, AttachType.Place, updatePosition: false, attachTypeIndex: -1);
        }
        if (carrier.IsNull()) return false;
        carrier.depthSystem.SortBaseNode();
        carrier.SetAllCollidersEnabled(false);
        return true;
    }

    public override void LateTick()
    {
        base.LateTick();
        if (stateEnum == StateEnum.Close) return;
        rods.Step();
        if (!LowerCopies()) return;
        stateEnum = StateEnum.Close;
        Hum(itemData.dragSound, on: false);
        printItem?.SetAllCollidersEnabled(true);
        PutCopyItemsOnPlatform();
    }

    /// <summary>True once the last one is down, or if there is none any more.</summary>
    bool LowerCopies()
    {
        var lowest = TARGET_Y;
        if (printItem is not { } carrier) return true;
        foreach (var copy in carrier.childItems)
        {
            lowest = MathF.Max(TARGET_Y, copy.GetPosition().Y - speedItem * Clock.FrameTime);
            copy.SetPositionY(lowest);
        }
        return lowest <= TARGET_Y;
    }

    /// <summary>Without a tray the copies stay where they are.</summary>
    void PutCopyItemsOnPlatform()
    {
        if (printItem is not { } carrier || carrier.IsNull() || Partner<BaseItem>(PlatformItemId) is not { } platform) return;
        foreach (var copy in carrier.childItems.LastFirst)
        {
            copy.SetPositionY(TARGET_Y);
            carrier.ReleaseAttachItem(copy);
            platform.AttachItem(
                copy, platform.itemData.placeSortType, platform.GetAttachTypeByPlaceAttachType(platform.itemData.placeAttachType),
                updatePosition: false, attachTypeIndex: -1);
        }
        carrier.depthSystem.SortBaseNode();
        platform.depthSystem.SortBaseNode();
    }
}
