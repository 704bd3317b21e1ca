namespace Brambletown.Game;

// An order is packed above the view. The goods hang on the drone until all are there, and then go into a crate.
public sealed partial class DeliveryView
{
    public const string SMALL_PACKING_BOX = "deliverypackingbox1", BIG_PACKING_BOX = "deliverypackingbox2";

    /// <summary>The largest thing that goes into the small crate.</summary>
    const float SmallSize = 0.641f;

    /// <summary>How far from the middle of a crate its goods lie, as shares of its width. Wide ones lie nearer, to stay inside.</summary>
    const float NearestSide = 0.08f, FarthestSide = 0.35f;

    /// <summary>Seconds that the packing takes, and after how many of them the last good is there.</summary>
    const float MAX_TIME = 5, CreateTime = 4;

    /// <summary>The goods of the order, one after the other.</summary>
    readonly List<DeliveryData> itemList = [];

    Node loadingIcon = null!, loadingShadow = null!;
    Image loadingBar = null!;
    DeliveryAircraftItem? aircraft;
    bool isPacking;
    float packTimer, createInterval, maxSize;
    int curCreateIndex;

    void FindLoadingPanel()
    {
        (loadingIcon, loadingShadow) = (Part("Content/LoadingPanel/Icon/Image"), Part("Content/LoadingPanel/Shadow"));
        loadingBar = Part("Content/LoadingPanel/Bar/Image").GetComponent<Image>()!;
    }

    void OnBtnConfirmClick()
    {
        if (isPacking || !canOperate) return;
        itemList.Clear();
        foreach (var button in itemBtns)
            if (button.trans.Active) itemList.AddRange(Enumerable.Repeat(button.data, button.num));
        if (itemList.Count == 0)
        {
            PlayOCAnim(false);
            return;
        }
        (packTimer, maxSize, curCreateIndex) = (0, 0, 0);
        createInterval = CreateTime / itemList.Count;
        IsPackingModel(true);
        aircraft = CallAircraft();
        AudioManager.Instance.PlaySound(AudioConst.PURCHASE_CONFIRM_1);
    }

    /// <summary>Just above the view. None if the machine has none to send: then nothing comes.</summary>
    DeliveryAircraftItem? CallAircraft()
    {
        if (curMachine?.itemData.createIds is not { Length: > 0 } ids) return null;
        var y = CameraManager.Instance.GetPosition().Y + CameraManager.orthographicSize + 1.1f;
        var drone = Scene.Instance.CreateItem(Chance.Pick(ids), CalculateStartX(), y) as DeliveryAircraftItem;
        SetEndPoint(drone);
        return drone;
    }

    void UpdatePacking(float time)
    {
        packTimer += time;
        while (aircraft != null && curCreateIndex < itemList.Count && packTimer >= createInterval * (curCreateIndex + 1))
            HangOn(aircraft, itemList[curCreateIndex++]);
        var wave = MathF.Sin(2 * packTimer);
        loadingIcon.SetLocalY(10 * wave);
        loadingShadow.SetLocalScale(1 + 0.2f * wave);
        loadingBar.Fill = packTimer / MAX_TIME;
        if (packTimer < MAX_TIME) return;
        IsPackingModel(false);
        foreach (var button in itemBtns) button.SetNum(0);
        CheckConfirmBtnState();
        if (aircraft != null) Send(aircraft);
    }

    void HangOn(DeliveryAircraftItem drone, DeliveryData row)
    {
        var at = drone.GetPosition().XY;
        if (Scene.Instance.CreateItem(row.itemId, at.X, at.Y) is not { } item)
        {
            Log.Error($"{row.itemId}不存在，配置错误！ (this good can't be made)");
            return;
        }
        // So a bin takes it: the town has others of its kind.
        curMachine?.AddCreateItem(item);
        if (row.childs.Count > 0) AddChilds(item, row, at);
        maxSize = MathF.Max(maxSize, item.itemData.normalAngle != 0 ? item.GetHeight() : item.GetWidth());
        drone.AttachItem(item, DepthType.Front, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1);
    }

    /// <summary>What comes on a good, such as a cake on its plate.</summary>
    void AddChilds(BaseItem parent, DeliveryData parentRow, Vector2 at)
    {
        parent.ResetAngle(false);
        foreach (var row in parentRow.childs)
        {
            if (Scene.Instance.CreateItem(row.itemId, 0, 0) is not { } item)
            {
                Log.Error($"物件 {row.itemId} 不存在！ (what comes with a good can't be made)");
                continue;
            }
            curMachine?.AddCreateItem(item);
            parent.AttachItem(item, GameUtil.TranslateDepthType(row.sortType), row.attachType, updatePosition: true, attachTypeIndex: -1);
            var place = at + new Vector2(row.x, row.y);
            item.SetPosition(place.X, place.Y);
            item.ResetArchiveDataPosition();
            AddChilds(item, row, place);
        }
    }

    static void SetEndPoint(DeliveryAircraftItem? drone)
    {
        var camera = CameraManager.Instance.GetPosition();
        drone?.SetEndPoint(camera.X + Chance.Range(-0.6f, 0.6f), camera.Y + 2);
    }

    /// <summary>Anywhere above the view, or a little beside it.</summary>
    static float CalculateStartX()
    {
        var reach = CameraManager.Instance.wSize + 1.5f;
        return CameraManager.Instance.GetPosition().X + Chance.Range(-reach, reach);
    }

    void Send(DeliveryAircraftItem drone)
    {
        PutIntoCrate(drone);
        drone.SetPositionX(CalculateStartX());
        SetEndPoint(drone);
        drone.FlyToEndPoint();
        DepthManager.Instance.SortSceneLayer(needUpdatePos: true);
    }

    /// <summary>Without a crate the drone brings the goods as they are.</summary>
    void PutIntoCrate(DeliveryAircraftItem drone)
    {
        var at = drone.GetPosition();
        if (Scene.Instance.CreateItem(maxSize <= SmallSize ? SMALL_PACKING_BOX : BIG_PACKING_BOX, at.X, at.Y) is not { } crate) return;
        drone.AttachItem(crate, DepthType.Back, BaseItem.AttachType.PlaceUpperPoint, updatePosition: true, attachTypeIndex: -1);
        var inside = (crate.model?.Find("Platform/Area") ?? crate.Node).Position;
        // Side by side, or of three equal things two would never be seen: from -1 at the left to 1 at the right.
        var step = 2f / Math.Max(drone.childItems.Count - 2, 1);
        var side = drone.childItems.Count > 2 ? -1f : 0;
        foreach (var item in drone.childItems.LastFirst)
        {
            if (item == crate) continue;
            drone.ReleaseAttachItem(item);
            crate.AttachItem(item, DepthType.Front, BaseItem.AttachType.Place, updatePosition: false, attachTypeIndex: -1);
            var reach = Math.Clamp((crate.GetWidth() - item.GetWidth()) / 2, NearestSide * crate.GetWidth(), FarthestSide * crate.GetWidth());
            item.SetPosition(inside.X + side * reach, inside.Y);
            item.ResetArchiveDataPosition();
            side += step;
        }
    }

    /// <summary>Shows how the packing goes, instead of the goods.</summary>
    void IsPackingModel(bool val)
    {
        isPacking = loadingPanel.Active = val;
        orderPanel.Active = btnConfirm.Active = btnBack.Active = !val;
    }
}
