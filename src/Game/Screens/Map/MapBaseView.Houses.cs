namespace Brambletown.Game;

// The houses of the player's own. Each stands on one of as many building sites, or on none: then it waits, unseen.
public abstract partial class MapBaseView
{
    protected const string DIY_POINT_NAME = "DIYPoint";
    const string DIY_BTN_NAME = "BtnDIY", SMOKE_EFC_NAME = "SmokeEfc";

    /// <summary>Seconds until the last of it is gone, and how high over the ground it begins.</summary>
    const float SmokeTime = 3, SmokeY = 130;
    const int MostSmoke = 10000;

    readonly List<MapViewBtnDIYPoint> btnDIYPoints = [];
    readonly List<MapViewBtnDIY> btnDIYs = [];

    /// <summary>Houses that stand on no site.</summary>
    Node? btnDIYsTrans;

    /// <summary>What a site without a house shows.</summary>
    public Node? btnDIYNull { get; private set; }

    /// <summary>Takes away the house on a site, with all that was in it. It can be put up again, empty.</summary>
    public void DeleteDIYBtn(string pointId)
    {
        if (btnDIYPoints.Find(p => p.id == pointId) is not { btn: { } house } point) return;
        var rooms = house.btnScenes.ConvertAll(btnScene => SceneIdOf(btnScene.Node));
        clr.DeleteHouseArchive(rooms, rooms.Select(ContainerOf).Where(static container => container != 0).Distinct());
        // Before the site is lit: by night the cloud is as dark as all else.
        ShowSmokeEfc(point);
        SetDIYPointAndBtnToNull(house);
    }

    /// <summary>A house, as the panel shows it, and its rooms.</summary>
    protected void AddBtnDIY(string id, params int[] sceneIds)
    {
        if (btnDIYsTrans == null || diyPanelContent?.Find(DIY_BTN_NAME + id)?.Copy(btnDIYsTrans) is not { } btn) return;
        btn.LocalScale = Vector3.One;
        List<ButtonObject> btnScenes = [.. sceneIds.Select(sceneId => InitBtnScene(BTN_SCENE + sceneId, btn)).OfType<ButtonObject>()];
        btnDIYs.Add(new(id, defaultPointId: id, btn, btnScenes));
    }

    protected void AddDIYPoint(string block, string id)
    {
        if (content?.Find($"{block}/{DIY_POINT_NAME}{id}") is { } point) btnDIYPoints.Add(new(this, id, point));
    }

    /// <summary>Every house goes to the site where the player has left it.</summary>
    protected void InitDIYBtns()
    {
        foreach (var house in btnDIYs)
            if (btnDIYPoints.Find(point => point.id == house.GetPointId()) is { } point) SetPointBtn(point, house);
        foreach (var point in btnDIYPoints)
            if (point.btn == null) point.SetBtn(null);
    }

    /// <summary>Puts a house on a site. What stood there goes to the site that this one leaves, if there is any.</summary>
    void SetPointBtn(MapViewBtnDIYPoint point, MapViewBtnDIY house)
    {
        var (oldPoint, oldHouse) = (house.point, point.btn);
        if (oldPoint == point) return;
        if (oldHouse != null) SetDIYPointAndBtnToNull(oldHouse);
        if (oldPoint != null) SetDIYPointAndBtnToNull(house);
        SetDIYPointAndBtn(point, house);
        if (oldPoint != null && oldHouse != null) SetDIYPointAndBtn(oldPoint, oldHouse);
    }

    void SetDIYPointAndBtn(MapViewBtnDIYPoint point, MapViewBtnDIY house)
    {
        point.SetBtn(house);
        house.SetPoint(point, btnDIYsTrans!);
        foreach (var btnScene in house.btnScenes) AddBtnAnimGroup(DIY_POINT_NAME + point.id, btnScene);
        Light(point.point, LightManager.Instance.isSun);
    }

    void SetDIYPointAndBtnToNull(MapViewBtnDIY house)
    {
        if (house.point is not { } point) return;
        foreach (var btnScene in house.btnScenes) RemoveBtnAnimGroup(DIY_POINT_NAME + point.id, btnScene);
        house.SetPoint(null, btnDIYsTrans!);
        point.SetBtn(null);
        Light(point.point, LightManager.Instance.isSun);
    }

    void ShowSmokeEfc(MapViewBtnDIYPoint point) =>
        EffectManager.Instance.ShowEffect(SMOKE_EFC_NAME, point.layerEfc, new Vector3(0, SmokeY, 0), SmokeTime);

    /// <summary>What travels between the rooms of a house, by the place that its contents are said to be in. 0 if nothing does.</summary>
    static int ContainerOf(int sceneId) => sceneId switch
    {
        10002 or 10003 => 120,
        >= 10007 and <= 10009 => 121,
        10010 or 10011 => 122,
        _ => 0,
    };
}
