namespace Brambletown.Game;

// Each tab has a palette. What is chosen of it can be made lighter or darker on a bar, and the palette remembers that for everybody.
public partial class FaceLiftMachineItem
{
    /// <summary>How far the knob goes to both sides of the bar's middle.</summary>
    const float KnobRange = 2;

    const int BarWidth = 100;

    readonly GradientSprite colorBar = new();
    ColorBtn[] colorBtns = [];
    Node btnColorBar = null!;
    GradientColorData? selectColorConfig;

    /// <summary>The one that has taken the knob, and where it was last.</summary>
    TouchEventData? knobFinger;
    float lastTouchX;

    public int curColorPageIndex { get; private set; }

    /// <summary>The place in the palette, from 1; 0 for none.</summary>
    public int selectColorIndex { get; private set; }

    GradientColorData[] CurColorConfig => Palettes[(int)tabType];

    /// <summary>By <see cref="TabType"/>.</summary>
    static GradientColorData[][] Palettes =>
    [
        ColorConst.BROW_COLORS, ColorConst.EYE_COLORS, ColorConst.NOSE_COLORS, ColorConst.MOUTH_COLORS, ColorConst.FEATURE_COLORS,
        ColorConst.BODY_COLORS,
    ];

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        if (knobFinger != null || ButtonAt(touchEventData) != btnColorBar) return;
        (knobFinger, lastTouchX) = (touchEventData, OnBar(touchEventData));
        Sound(AudioConst.BTN_1);
    }

    public override void TouchMove(TouchEventData touchEventData)
    {
        base.TouchMove(touchEventData);
        if (touchEventData != knobFinger) return;
        var x = OnBar(touchEventData);
        SetColorBarBtnX(btnColorBar.LocalPosition.X + x - lastTouchX);
        lastTouchX = x;
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        if (touchEventData == knobFinger) knobFinger = null;
    }

    /// <summary>Leafs through the palette, from its first page to its last.</summary>
    public void SetColorPageIndex(int page)
    {
        curColorPageIndex = Math.Clamp(page, 0, (CurColorConfig.Length - 1) / colorBtns.Length);
        for (var i = 0; i < colorBtns.Length; i++)
            colorBtns[i].SetConfig(CurColorConfig.ElementAtOrDefault(curColorPageIndex * colorBtns.Length + i));
        UpdateColors();
    }

    /// <summary>Marks a colour of the palette, and shows its shades.</summary>
    public void SetSelectColor(int index)
    {
        selectColorConfig = CurColorConfig.ElementAtOrDefault(index - 1);
        selectColorIndex = selectColorConfig == null ? 0 : index;
        UpdateColors();
        var (start, end, percent) = selectColorConfig is { } color ? (color.startColor, color.endColor, color.percent) : (Color.White, Color.Black, 0.5f);
        colorBar.SetColor(start, end);
        btnColorBar.SetLocalX(Math.Clamp((2 * percent - 1) * KnobRange, -KnobRange, KnobRange));
    }

    void InitColors()
    {
        var swatches = Child("Colors");
        colorBtns = [.. swatches.Children.Select(node => new ColorBtn(node))];
        foreach (var (i, swatch) in swatches.Children.Index()) OnClick(swatch, () => ChooseColor(i));
        OnClick("BtnColorLast", () => SetColorPageIndex(curColorPageIndex - 1));
        OnClick("BtnColorNext", () => SetColorPageIndex(curColorPageIndex + 1));
        btnColorBar = Button("ColorBar/Btn");
        colorBar.Init(Child("ColorBar/Bar"), BarWidth, height: 1);
    }

    void ChooseColor(int place)
    {
        SetSelectColor(curColorPageIndex * colorBtns.Length + place + 1);
        if (selectColorConfig != null) SetColor(tabType, selectColorConfig.CalculateColor());
    }

    void UpdateColors()
    {
        foreach (var button in colorBtns) button.IsSelected(selectColorConfig != null && button.config == selectColorConfig);
    }

    void SetColorBarBtnX(float x)
    {
        x = Math.Clamp(x, -KnobRange, KnobRange);
        btnColorBar.SetLocalX(x);
        if (selectColorConfig == null) return;
        selectColorConfig.percent = (x / KnobRange + 1) / 2;
        SetColor(tabType, selectColorConfig.CalculateColor());
        foreach (var button in colorBtns)
            if (button.config == selectColorConfig) button.ResetColor();
    }

    float OnBar(TouchEventData finger) => btnColorBar.Parent!.PointToLocal(finger.curPos).X;
}
