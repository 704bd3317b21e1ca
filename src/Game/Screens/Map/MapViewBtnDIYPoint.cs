namespace Brambletown.Game;

/// <summary>
/// A building site, with a house of the player's own or with a board that shows what is missing here. While houses are moved,
/// it has buttons: to put one up, or to swap it and take it away.
/// </summary>
public sealed class MapViewBtnDIYPoint
{
    /// <summary>In canvas units: the buttons lie so high over the ground, and two of them so far from the middle.</summary>
    const float BtnY = 96, BtnX = 52;

    readonly MapBaseView mapView;
    readonly Node layerBtn;
    Node? nullObj;
    PointBtn? btnAdd, btnDelete, btnSwitch;
    bool isShowBtn;

    public MapViewBtnDIYPoint(MapBaseView mapView, string id, Node point)
    {
        (this.mapView, this.id, this.point) = (mapView, id, point);
        layerBuilding = new("BuildingLayer", point);
        layerBtn = new("BtnLayer", point);
        layerEfc = new("EfcLayer", point);
    }

    /// <summary>From "1" to "8".</summary>
    public string id { get; }

    public Node point { get; }
    public Node layerBuilding { get; }

    /// <summary>Over all else.</summary>
    public Node layerEfc { get; }

    /// <summary>The house, if there is one.</summary>
    public MapViewBtnDIY? btn { get; private set; }

    public void SetBtn(MapViewBtnDIY? house)
    {
        var needUpdateState = btn == null || house == null;
        btn = house;
        if (house == null) nullObj ??= Show(mapView.btnDIYNull?.Copy(layerBuilding), Vector2.Zero);
        nullObj.SetObjectActive(house == null);
        house?.SetBtnSceneEnabled(!isShowBtn);
        if (isShowBtn && needUpdateState) UpdateDIYBtnState();
    }

    /// <summary>Houses can be moved from now on, or no longer.</summary>
    public void ShowDIYBtn(bool show)
    {
        isShowBtn = show;
        btn?.SetBtnSceneEnabled(!show);
        UpdateDIYBtnState();
    }

    void UpdateDIYBtnState()
    {
        var (onHouse, onSite) = (isShowBtn && btn != null, isShowBtn && btn == null);
        if (onHouse)
        {
            btnSwitch ??= CreateBtn(mapView.btnDIYSwitchDemo, -BtnX, ShowDIYPanel);
            btnDelete ??= CreateBtn(mapView.btnDIYDeleteDemo, BtnX,
                () => GlobalEventSystem.Fire(new(GameEvent.OC_RESET_VIEW, new object[] { true, 1, new object[] { id } })));
        }
        if (onSite) btnAdd ??= CreateBtn(mapView.btnDIYAddDemo, 0, ShowDIYPanel);
        btnSwitch?.SetVisible(onHouse);
        btnDelete?.SetVisible(onHouse);
        btnAdd?.SetVisible(onSite);
    }

    void ShowDIYPanel() => mapView.ShowDIYPanel(this);

    PointBtn? CreateBtn(Node? demo, float x, Action onClick)
    {
        if (Show(demo?.Copy(layerBtn), new(x, BtnY)) is not { } made) return null;
        made.MakeButton(onClick);
        return new(made, made.AddComponent<PopUpObjectA>());
    }

    static Node? Show(Node? copy, Vector2 place)
    {
        if (copy != null) (copy.LocalPosition, copy.LocalScale, copy.Active) = (new(place), Vector3.One, true);
        return copy;
    }

    sealed record PointBtn(Node Node, PopUpObjectA AnimObj)
    {
        public void SetVisible(bool val)
        {
            Node.Active = val;
            if (val) AnimObj.Play();
        }
    }
}
