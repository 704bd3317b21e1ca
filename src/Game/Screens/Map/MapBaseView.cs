using System.Globalization;

namespace Brambletown.Game;

/// <summary>
/// A map of the world: a long picture under the finger, on which every house leads into a place. It remembers where it was
/// looked at.
/// </summary>
/// <param name="clr">Leads into the places.</param>
/// <param name="mapViewType">Tells the maps apart, also in what is saved of them.</param>
public abstract partial class MapBaseView(SceneController clr, string mapViewType) : BaseView
{
    /// <summary>So near to an end of the map, the button appears that leads on from there.</summary>
    const float NearEnd = 0.01f;

    /// <summary>In canvas units: the sun stays so far from the edges of the window, where the buttons are.</summary>
    const float SunMargin = 490;

    /// <summary>More than half a cloud.</summary>
    const float CloudMargin = 100;

    ScrollView? scroller;
    Node? content, btnSun, btnOtherMap, btnCharacterCustom;
    int lastEnterMapId;

    /// <summary>Where it is looked at when nobody has been there yet: 0 is the left end, 1 the right one.</summary>
    protected abstract float FirstScrollX { get; }

    /// <summary>How far the sun travels while the map is scrolled from one end to the other.</summary>
    protected abstract float SunMoveX { get; }

    /// <summary>The other map, the button that leads on to it, and the end at which that stands.</summary>
    protected abstract (string Type, string Button, float End) Other { get; }

    /// <summary>Shows the house of the place that was just left.</summary>
    public void SetLastEnterMapId(int id)
    {
        lastEnterMapId = id;
        UpdateScrollX();
    }

    public override void Destroy()
    {
        // One that never stood has nothing to remember.
        if (scroller != null) SaveManager.Instance.SaveString(ScrollKey, scroller.HorizontalPosition.ToString(CultureInfo.InvariantCulture));
        scroller = null;
        base.Destroy();
    }

    public override void LateUpdate(float time)
    {
        foreach (var group in BtnAnimGroups) group.Update();
        foreach (var car in cars) car.Drive();
        MoveSun();
        UpdateDIYPanel(time);
        UpdateDIYGuide(time);
    }

    /// <summary>Whatever only this map has, once its buttons are there.</summary>
    protected virtual void InitBlock() { }

    protected override void OnLoaded()
    {
        content = Part("Main/Content");
        scroller = GetChild("Main")?.GetComponent<ScrollView>();
        InitTop();
        InitTouchItems();
        InitBtnScenes();
        InitDIYModel();
        InitBlock();
        InitCars();
        InitResolution();
        InitSun();
        InitClouds();
        AudioManager.Instance.PlayMusic(AudioConst.MAIN_SCENE);
        UpdateScrollX();
        if (scroller != null) scroller.Changed += OnScrollValueChange;
        StartLogic();
        clr.AskForNews();
    }

    float ViewWidth => scroller!.Node.GetComponent<WidgetBox>()!.Size.X;

    /// <summary>How much of the map is outside the window.</summary>
    float HiddenWidth => scroller!.Content!.Size.X - ViewWidth;

    string ScrollKey => SaveManager.MAP_VIEW_SCROLL_X + mapViewType;

    /// <summary>To the place that was just left, or else to where the map was looked at last.</summary>
    void UpdateScrollX()
    {
        if (scroller == null) return;
        if (btns.Find(btn => btn.Node.Name == BTN_SCENE + lastEnterMapId) is { } btn) scroller.HorizontalPosition = PositionOf(SeenAt(btn.Node));
        else if (float.TryParse(SaveManager.Instance.GetString(ScrollKey), CultureInfo.InvariantCulture, out var saved) && saved is >= 0 and <= 1)
            scroller.HorizontalPosition = saved;
        else scroller.HorizontalPosition = FirstScrollX;
    }

    /// <summary>A house that stands nowhere is missed on the first building site.</summary>
    Node SeenAt(Node btn) =>
        btn.Parent?.Parent == btnDIYsTrans && btnDIYsTrans != null && btnDIYPoints.Count > 0 ? btnDIYPoints[0].point : btn;

    /// <summary>Where the map has to be for something on it to be in the middle, or as near as it gets.</summary>
    float PositionOf(Node node)
    {
        // A window may be wider than the map.
        return HiddenWidth <= 0 ? 0 : Math.Clamp(0.5f + content!.PointToLocal(node.Position).X / HiddenWidth, 0, 1);
    }

    void OnScrollValueChange(Vector2 position)
    {
        var x = Math.Clamp(position.X, 0, 1);
        // A window that has become wider looks beyond the end.
        scroller!.HorizontalPosition = x;
        btnOtherMap.SetObjectActive(MathF.Abs(x - Other.End) < NearEnd);
    }

    /// <summary>It crosses the sky while the map is scrolled from one end to the other.</summary>
    void MoveSun()
    {
        if (scroller == null) return;
        var (x, room) = (scroller.HorizontalPosition - 0.5f, MathF.Max(0, ViewWidth / 2 - SunMargin));
        var middle = x * MathF.Max(0, HiddenWidth);
        btnSun.SetLocalX(Math.Clamp(SunMoveX * x, middle - room, middle + room));
    }

    void InitClouds()
    {
        if (scroller?.Content is not { } sky) return;
        foreach (var cloud in content!.Find("Layer1/Clouds")?.Children ?? [])
            cloud.AddComponent<MapViewCloud>(c => c.end = sky.Size.X / 2 + CloudMargin);
    }
}
