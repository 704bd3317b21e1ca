namespace Brambletown.Game;

// What can be pressed: houses, the bar at the top, the sun.
public abstract partial class MapBaseView
{
    protected const string BTN_SCENE = "BtnScene";
    const string NIGHT_LIGHT = "NightLight";

    /// <summary>A finger that has moved the map this far doesn't mean what it has pressed.</summary>
    const float LongestWay = 0.002f;

    /// <summary>The mole is back at work after so many seconds.</summary>
    const float MoleTime = 2;

    static readonly Color nightSky = Color.FromBytes(29, 38, 89), nightLight = Color.FromBytes(166, 174, 228), nightGround = Color.FromBytes(143, 154, 208);

    readonly List<ButtonObject> btns = [];

    /// <summary>Every house, such as "Block1/BtnScene5".</summary>
    protected abstract IReadOnlyList<string> BtnScenePaths { get; }

    /// <summary>Houses that make themselves noticed, one after the other.</summary>
    protected abstract MapViewBtnAnimGroup[] BtnAnimGroups { get; }

    void InitTop()
    {
        GetChild("Top/BtnBack").MakeButton(() => clr.ChangeScene(SceneType.MAIN_VIEW, null, needOpenLoadingView: true));
        GetChild("Top/BtnChangeMap").MakeButton(GoToOtherMap);
        btnOtherMap = GetChild("Top/" + Other.Button);
        btnOtherMap.MakeButton(GoToOtherMap, pressedScale: 1.8f, scale: 1.5f);
        btnCharacterCustom = GetChild("Top/BtnCharacterCustom");
        btnCharacterCustom.MakeButton(() => clr.ChangeScene(SceneType.CHARACTER_CUSTOM, null, needOpenLoadingView: true));
    }

    /// <summary>A window that stands upright has no room for the character creator, nor for moving houses.</summary>
    public override void InitResolution()
    {
        var isUpright = Device.ScreenSize.X < Device.ScreenSize.Y;
        btnCharacterCustom.SetObjectActive(!isUpright);
        btnDIY.SetObjectActive(!isUpright && btnDIYs.Count > 0);
        if (isUpright && isDIYModel) LeaveDIYModel();
    }

    void GoToOtherMap()
    {
        SaveManager.Instance.SaveInt(SaveManager.TOUCH_CHANGE_MAP_BTN, 1);
        clr.ChangeScene(SceneType.MAP_VIEW, [2, Other.Type], needOpenLoadingView: true);
    }

    void InitSun()
    {
        btnSun = content?.Find("Layer1/BtnSun");
        var day = LightManager.Instance.isSun;
        var item = btnSun?.AddComponent<MapViewBtnSunItem>(item => item.IsSun = day);
        btnSun?.Find("Image").On(PointerKind.Click, () =>
        {
            if (item!.Touch()) IsSunVisibled(LightManager.Instance.isSun = !LightManager.Instance.isSun);
        });
        IsSunVisibled(day);
    }

    void IsSunVisibled(bool day)
    {
        content?.Find("Layer1/Sky/1")?.GetComponent<Image>().SetSpriteColor(day ? Color.White : nightSky);
        content?.Find("Layer1/Stars").SetObjectActive(!day);
        content?.Find("Layer1/BuildingDay").SetObjectActive(day);
        content?.Find("Layer1/BuildingNight").SetObjectActive(!day);
        foreach (var cableCar in content?.GetComponentsInTree<MapViewCableCar>() ?? []) cableCar.IsDay = day;
        Light(content?.Find("Layer1/Clouds"), day);
        foreach (var block in content?.Children ?? [])
            if (block.Name.StartsWith("Block")) Light(block, day);
    }

    /// <summary>What has a colour of its own keeps it: it shines. Some lights burn at night only.</summary>
    static void Light(Node? part, bool day)
    {
        foreach (var drawn in part?.GetComponentsInTree<Renderer>() ?? [])
        {
            // Lanes and ways to the doors are as dark as the streets that they lead to.
            var night = drawn.Node.Name is "Lane" or "Way" ? nightGround : nightLight;
            var (from, to) = day ? (night, Color.White) : (Color.White, night);
            if (drawn.Color == from) drawn.Color = to;
            if (drawn.Node.Name == NIGHT_LIGHT) drawn.Node.Active = !day;
        }
    }

    void InitBtnScenes()
    {
        // A finger on the map stops it.
        GetChild("Main").On(PointerKind.Press, () => scroller?.Catch());
        foreach (var path in BtnScenePaths)
            if (InitBtnScene(path, content) is { } btn) AddBtnAnimGroup(btn.Node.Name, btn);
    }

    /// <summary>None if there is no such button.</summary>
    ButtonObject? InitBtnScene(string path, Node? under)
    {
        if (under?.Find(path) is { } btn) return AddButtonScript(btn);
        Log.Error($"{path}不存在！ (the map has no such button)");
        return null;
    }

    void AddBtnAnimGroup(string name, ButtonObject btn) => Array.Exists(BtnAnimGroups, group => group.Add(name, btn));

    void RemoveBtnAnimGroup(string name, ButtonObject btn) => Array.Exists(BtnAnimGroups, group => group.Remove(name, btn));

    static int SceneIdOf(Node btn) => int.Parse(btn.Name.AsSpan(BTN_SCENE.Length));

    ButtonObject AddButtonScript(Node btn)
    {
        var feedback = btn.AddComponent<ButtonObject>();
        feedback.InitParams(1.01f, 0.95f, 1, 1);
        btns.Add(feedback);
        if (btn.Find("ClickArea") is not { } clickArea) return feedback;

        var id = SceneIdOf(btn);
        OnTap(clickArea, SceneModel.Instance.IsDrawn(id) ? () => Enter(id) : Close(btn, clickArea));
        clickArea.On(PointerKind.Press, () =>
        {
            feedback.ZoomIn();
            AudioManager.Instance.PlaySound(AudioConst.BTN_1);
        });
        clickArea.On(PointerKind.Leave, feedback.ZoomOut);
        clickArea.On(PointerKind.Release, feedback.ZoomOut);
        return feedback;
    }

    /// <summary>For what lies on the map: a finger that moves it, or only stops it, doesn't mean what happens to be there.</summary>
    void OnTap(Node target, Action action)
    {
        var pressedAt = 0f;
        var events = PointerEvents.Of(target);
        events.Add(PointerKind.Press, _ => pressedAt = scroller == null || scroller.Catch() ? float.NaN : scroller.HorizontalPosition);
        events.Add(PointerKind.Release, pointer =>
        {
            if (pointer.IsTap && MathF.Abs(scroller!.HorizontalPosition - pressedAt) < LongestWay) action();
        });
    }

    /// <summary>Toys of the drawing; the houses get theirs later.</summary>
    void InitTouchItems()
    {
        foreach (var item in content?.GetComponentsInTree<MapViewTouchItem>() ?? []) OnTap(item.Node, item.Touch);
    }

    void Enter(int id)
    {
        if (SceneModel.Instance.IsDIYScene(id)) clr.OCSelectDIYView(true, id);
        else clr.ChangeScene(SceneType.SCENE, [id], needOpenLoadingView: true);
    }

    /// <summary>Puts a striped barrier before a house that nobody can enter yet. A tap makes it wobble, and a mole looks out.</summary>
    Action Close(Node btn, Node clickArea)
    {
        var wobble = btn.AddComponent<MapViewTouchItemA>();
        // Nobody gets upstairs without passing the one on the ground.
        var isUpstairs = btn.LocalPosition.Y > 0;
        if (isUpstairs || content!.Find("Closed")?.Copy(btn) is not { } barrier) return wobble.Sway;
        (barrier.LocalPosition, barrier.Active) = (Vector3.Zero, true);
        barrier.SiblingIndex = clickArea.SiblingIndex;
        var mole = barrier.Find("Mole");
        var popUp = mole?.AddComponent<PopUpObjectA>();
        Tween? goingBack = null;
        return () =>
        {
            wobble.Sway();
            if (mole == null) return;
            goingBack?.Stop();
            mole.Active = true;
            popUp!.Play();
            goingBack = Tween.Scale(mole, Vector3.One, duration: 0, () => goingBack = Tween.Scale(mole, default, duration: 0.2f), delay: MoleTime);
        };
    }
}
