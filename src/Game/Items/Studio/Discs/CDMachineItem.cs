namespace Brambletown.Game;

/// <summary>
/// Presses discs. Somebody puts a picture in and taps "BtnConfirm"; the press shakes, and on its tray lies a disc with that picture.
/// What lay there drops to the floor. "BtnChange" chooses the colour of the next one's filter. Without a picture it only shakes.
/// </summary>
[ScriptType(ItemScriptTypeConst.CD_MACHINE), Saves(AttributeName.STATE, AlwaysState = true), Silent(Hook.DragSound)]
[Needs("Model/Front/BtnConfirm", "Model/Front/BtnChange", "Model/Front/Filter", "Model/CreatePoint")]
public class CDMachineItem : BaseItem
{
    const float MAX_SHAKE_ANGLE = 0.4f, AboveDisc = 0.4f;

    MachineTremor tremor = null!;
    DiscFilter filter = null!;

    /// <summary>The tray, which the row names in <c>scriptParams</c>.</summary>
    BaseItem? platformItem;

    /// <summary>Of the discs that it presses; 0 is none.</summary>
    public int filterIndex => archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        tremor = new(Child(""), maxAngle: MAX_SHAKE_ANGLE);
        filter = new(Child("Front/Filter"), model?.GetComponent<SpriteAssets>(), "s68_cd_machine_1_filter_");
        SetFilterIndex(data.state);
        OnTap("Front/BtnConfirm", Confirm);
        OnTap("Front/BtnChange", ChangeFilter);
        ShowsPress("Front/BtnConfirm");
        ShowsPress("Front/BtnChange");
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        if (item?.itemData.id == itemData.scriptParams) platformItem = item;
        return true;
    }

    public override void LateTick()
    {
        base.LateTick();
        tremor.Step();
        if (tremor.BeginsToFade)
        {
            CreateCD();
            SetColliderEnabled(true);
            StopDragSound();
        }
        if (tremor.Faded >= 1) tremor.Stop();
    }

    public void SetFilterIndex(int val) => archiveData.state = filter.Show(val);

    void ChangeFilter()
    {
        SetFilterIndex(filterIndex + 1);
        Sound(AudioConst.BTN_1);
    }

    void Confirm()
    {
        if (tremor.Now != MachineTremor.Stage.Static) return;
        Sound(IsBelowLimit ? AudioConst.BTN_1 : AudioConst.ERROR);
        if (!IsBelowLimit) return;
        tremor.Start();
        SetColliderEnabled(false);
        PlayDragSound();
    }

    void CreateCD()
    {
        if (platformItem is not { isDestroy: false } tray || childItems.Count < 2 || !CanMake)
        {
            Sound(AudioConst.ERROR);
            return;
        }
        if (childItems.FirstOrDefault(child => child.itemData.placeType == PlaceTypeConst.CD_PANEL) is not { } picture) return;
        if (Make() is not { } product) return;
        if (product is CDAItem disc)
        {
            disc.SetIconIndex(picture.itemData.state);
            disc.SetFilterIndex(filterIndex);
        }
        // Of several discs on the tray's one point a player would see the last.
        foreach (var old in tray.childItems.LastFirst)
        {
            old.ReleaseFromParent();
            old.DropDown(old.GetPosition().XY, needCheckPlatform: false, isChosen: false);
        }
        tray.AttachItem(product, DepthType.Back, AttachType.PlacePoint, updatePosition: true, attachTypeIndex: -1);
        depthSystem.SortBaseNode();
        Bang(product.GetPosition() with { Z = Child("Front").Depth }, up: AboveDisc);
    }
}
