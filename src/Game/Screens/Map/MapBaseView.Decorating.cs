namespace Brambletown.Game;

// While houses are moved, each building site shows its buttons, and nobody can walk in. Whoever does it for the first time is
// taken to the first site.
public abstract partial class MapBaseView
{
    enum DIYGuideStage { None, Scroll, Wait }

    /// <summary>In units of the world: so near to the middle of the window, a site needn't be scrolled to.</summary>
    const float NearMiddle = 2;

    /// <summary>How much of the map passes in a second, and how long the guide then rests.</summary>
    const float GuideSpeed = 0.1f, GuideWait = 0.2f;

    Node? btnDIY, mask, targetDIYPoint;
    bool isDIYModel, isGuideAnimMoveLeft;
    DIYGuideStage diyGuideStage;
    float diyGuideTimer;

    // The buttons of the sites are copies of these.
    public Node? btnDIYAddDemo { get; private set; }
    public Node? btnDIYDeleteDemo { get; private set; }
    public Node? btnDIYSwitchDemo { get; private set; }

    void InitDIYModel()
    {
        btnDIY = GetChild("Top/BtnDIY");
        btnDIY.MakeButton(OnBtnDIYClick);
        mask = GetChild("Mask");
        btnDIYsTrans = content?.Find("BtnDIYs");
        btnDIYNull = content?.Find("BtnDIYNull");
        btnDIYAddDemo = content?.Find("BtnDIYAdd");
        btnDIYDeleteDemo = content?.Find("BtnDIYDelete");
        btnDIYSwitchDemo = content?.Find("BtnDIYSwitch");
        if (GetChild("SmokeEfc") is { } smoke) GamePoolManager.Instance.InitPrefabPool(SMOKE_EFC_NAME, smoke, 1, MostSmoke, 1, 10);
        InitDIYPanelScrollView();
    }

    void OnBtnDIYClick()
    {
        if (isDIYModel || SaveManager.Instance.GetBool(SaveManager.IS_CLICK_MAP_DIY_BTN))
        {
            SetDIYModel(!isDIYModel, isShowBtn: true);
            return;
        }
        SaveManager.Instance.SaveBool(SaveManager.IS_CLICK_MAP_DIY_BTN, true);
        targetDIYPoint = btnDIYPoints.Find(point => point.id == "1")?.point;
        var way = WayToTarget;
        isGuideAnimMoveLeft = way < 0;
        (diyGuideStage, diyGuideTimer) = (MathF.Abs(way) > NearMiddle ? DIYGuideStage.Scroll : DIYGuideStage.Wait, 0);
        scroller?.Stop();
        mask.SetObjectActive(true);
        SetDIYModel(true, isShowBtn: false);
    }

    /// <summary>How far to the right of the window's middle it is.</summary>
    float WayToTarget => targetDIYPoint == null ? 0 : targetDIYPoint.Position.X - UIManager.Instance.uiCamera.Node.Position.X;

    void SetDIYModel(bool val, bool isShowBtn)
    {
        isDIYModel = val;
        btnDIY?.Find("Open").SetObjectActive(!val);
        btnDIY?.Find("Close").SetObjectActive(val);
        if (!isShowBtn) return;
        foreach (var point in btnDIYPoints) point.ShowDIYBtn(val);
    }

    /// <summary>The button that ends it is gone.</summary>
    void LeaveDIYModel()
    {
        diyGuideStage = DIYGuideStage.None;
        mask.SetObjectActive(false);
        diyPanel.SetObjectActive(false);
        SetDIYModel(false, isShowBtn: true);
    }

    void UpdateDIYGuide(float time)
    {
        switch (diyGuideStage)
        {
            case DIYGuideStage.Scroll:
                var (before, way) = (scroller!.HorizontalPosition, isGuideAnimMoveLeft ? -GuideSpeed : GuideSpeed);
                scroller.HorizontalPosition = Math.Clamp(before + way * time, 0, 1);
                // In a very wide window the map may end before the site is in the middle.
                if (WayToTarget < 0 != isGuideAnimMoveLeft || scroller.HorizontalPosition == before) diyGuideStage = DIYGuideStage.Wait;
                break;
            case DIYGuideStage.Wait:
                diyGuideTimer += time;
                if (diyGuideTimer <= GuideWait) break;
                diyGuideStage = DIYGuideStage.None;
                mask.SetObjectActive(false);
                SetDIYModel(true, isShowBtn: true);
                break;
        }
    }
}
