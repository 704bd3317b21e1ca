namespace Brambletown.Game;

// All houses of the player's own in a row, to choose from for a building site. The one in the middle is the largest.
public abstract partial class MapBaseView
{
    /// <summary>In canvas units: from one house to the next, and how far a finger can pull the row beyond its ends.</summary>
    const float DIY_BTN_DIF = 450, Slack = 200;

    const float DIYPanelY = -80;

    /// <summary>In canvas units a second, and how often it could fade in within one.</summary>
    const float GlideSpeed = 1000, FadeSpeed = 5;

    /// <summary>Of a house in the middle, how much it loses on the way out, and beyond its neighbour's place.</summary>
    const float MiddleScale = 1.2f, ScaleLoss = 0.001f, SideScale = 0.75f;

    readonly List<Node> diyBtnList = [];
    Node? diyPanel, diyPanelContent, btnConfirm;
    GroupAlpha? diyPanelCanvas;
    PopUpObjectA? btnConfimPopUpObj;
    MapViewBtnDIYPoint? curDIYPanelPoint;
    float curDIYPanelSCX, targetDIYPanelSCX, lastTouchX;
    bool btnConfirmVisible;

    /// <summary>The finger that drags the row. Any other would make it jump.</summary>
    int? diyPanelFinger;

    /// <summary>Lets the player choose a house for the site.</summary>
    public void ShowDIYPanel(MapViewBtnDIYPoint point)
    {
        if (diyPanel == null || diyBtnList.Count == 0) return;
        (curDIYPanelPoint, diyPanelFinger) = (point, null);
        var shown = diyBtnList.Find(btn => btn.Name == point.btn?.btn.Name) ?? diyBtnList[0];
        targetDIYPanelSCX = -shown.LocalPosition.X;
        SetDIYPanelX(targetDIYPanelSCX);
        if (diyPanelCanvas != null) diyPanelCanvas.Alpha = 0;
        diyPanel.Active = true;
        SetBtnConfirmVisible(false);
        SetBtnConfirmVisible(true);
    }

    void InitDIYPanelScrollView()
    {
        diyPanel = GetChild("DIYPanel");
        if (diyPanel?.Find("ScrollView") is not { } scrollView) return;
        diyPanelCanvas = diyPanel.GetComponent<GroupAlpha>();
        diyPanelContent = scrollView.Find("Content");
        btnConfirm = diyPanel.Find("BtnConfirm");
        btnConfirm.MakeButton(OnBtnConfirmClick);
        btnConfimPopUpObj = btnConfirm?.AddComponent<PopUpObjectA>();
        diyPanel.Find("CloseArea").On(PointerKind.Click, () => diyPanel.Active = false);
        foreach (var btn in diyPanelContent?.Children ?? [])
        {
            btn.SetLocalXY(DIY_BTN_DIF * diyBtnList.Count, DIYPanelY);
            diyBtnList.Add(btn);
            btn.On(PointerKind.Click, () =>
            {
                AudioManager.Instance.PlaySound(AudioConst.BTN_1);
                targetDIYPanelSCX = -btn.LocalPosition.X;
            });
        }
        // A drag that begins on a house comes here, too.
        var events = PointerEvents.Of(scrollView);
        events.Add(PointerKind.DragBegin, pointer =>
        {
            (diyPanelFinger, lastTouchX) = (pointer.Finger, TouchX(pointer));
            SetBtnConfirmVisible(false);
        });
        events.Add(PointerKind.Drag, pointer =>
        {
            if (pointer.Finger != diyPanelFinger) return;
            var x = TouchX(pointer);
            var least = -DIY_BTN_DIF * (diyBtnList.Count - 1) - Slack;
            SetDIYPanelX(targetDIYPanelSCX = Math.Clamp(curDIYPanelSCX + x - lastTouchX, least, Slack));
            lastTouchX = x;
        });
        events.Add(PointerKind.DragEnd, pointer =>
        {
            if (pointer.Finger != diyPanelFinger) return;
            diyPanelFinger = null;
            targetDIYPanelSCX = -MiddleDIYBtn.LocalPosition.X;
        });
    }

    static float TouchX(PointerEvent pointer) => UIManager.Instance.SceneToUIPoint(pointer.Position).X;

    Node MiddleDIYBtn => diyBtnList.MinBy(DistanceFromMiddle)!;

    float DistanceFromMiddle(Node btn) => MathF.Abs(curDIYPanelSCX + btn.LocalPosition.X);

    void SetDIYPanelX(float x)
    {
        curDIYPanelSCX = x;
        diyPanelContent.SetLocalX(x);
        foreach (var btn in diyBtnList)
        {
            var distance = DistanceFromMiddle(btn);
            btn.SetLocalScaleXY(distance > DIY_BTN_DIF ? SideScale : MiddleScale - ScaleLoss * distance);
        }
    }

    void UpdateDIYPanel(float time)
    {
        if (diyPanel is not { Active: true }) return;
        if (diyPanelCanvas is { Alpha: < 1 }) diyPanelCanvas.Alpha = MathF.Min(1, diyPanelCanvas.Alpha + FadeSpeed * time);
        var isAtRest = curDIYPanelSCX == targetDIYPanelSCX;
        if (!isAtRest) SetDIYPanelX(MathUtil.Toward(curDIYPanelSCX, targetDIYPanelSCX, GlideSpeed * time));
        if (diyPanelFinger == null) SetBtnConfirmVisible(isAtRest);
    }

    void SetBtnConfirmVisible(bool val)
    {
        if (val == btnConfirmVisible) return;
        btnConfirmVisible = val;
        btnConfirm.SetObjectActive(val);
        if (val) btnConfimPopUpObj?.Play();
        else btnConfimPopUpObj?.Stop();
    }

    void OnBtnConfirmClick()
    {
        diyPanel.SetObjectActive(false);
        if (curDIYPanelPoint is not { } point || btnDIYs.Find(house => house.btn.Name == MiddleDIYBtn.Name) is not { } chosen) return;
        if (chosen.point == point) return;
        ShowSmokeEfc(point);
        if (chosen.point != null) ShowSmokeEfc(chosen.point);
        SetPointBtn(point, chosen);
    }
}
