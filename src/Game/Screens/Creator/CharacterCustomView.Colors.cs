using System.Globalization;

namespace Brambletown.Game;

// A colour is chosen with a swatch, and its shade with the slider. The first swatch is the colour that the person came with.
public sealed partial class CharacterCustomView
{
    /// <summary>The skin's swatches fill the list; all others lie in a bar below it.</summary>
    enum SortType { Grid, Bar }

    const int SliderWidth = 425, SliderHeight = 20;

    readonly Dictionary<CustomType, GradientColorData[]> customColors = new()
    {
        [CustomType.BodyColor] = ColorConst.BODY_COLORS,
        [CustomType.Brow] = ColorConst.BROW_COLORS,
        [CustomType.Eye] = ColorConst.EYE_COLORS,
        [CustomType.Nose] = ColorConst.NOSE_COLORS,
        [CustomType.Mouth] = ColorConst.MOUTH_COLORS,
        [CustomType.Feature] = ColorConst.FEATURE_COLORS,
        [CustomType.Hair] = ColorConst.HAIR_COLORS,
    };

    /// <summary>As they were when the person was picked, or last got a whole new look.</summary>
    readonly Dictionary<CustomType, Color> selectCharacterColors = [];

    /// <summary>The swatches that were tapped since then. A pooled button always has the same place in its row.</summary>
    readonly Dictionary<CustomType, CharacterCustomViewBtnObjectB> selectColorBBtns = [];

    readonly List<CharacterCustomViewBtnObjectB> colorBtns = [];
    Node colorBtnDemo = null!;
    Slider colorSlider = null!;
    GradientImage colorSliderImage = null!;
    Image colorSliderHanlde = null!;

    void FindColors()
    {
        colorBtnDemo = Part(ItemPanelPath + "ColorBtnDemo");
        colorSlider = Part(ItemPanelPath + "ColorSlider").GetComponent<Slider>()!;
        colorSliderImage = new(colorSlider.Node.Find("BG"), SliderWidth, SliderHeight);
        colorSliderHanlde = Part(ItemPanelPath + "ColorSlider/HandleSlideArea/Handle/BG1").GetComponent<Image>()!;
        colorSlider.Changed += UpdateSelectColorPercent;
    }

    /// <summary>There is one slider for both bars.</summary>
    void InitColorSlider(Node parent, float x, float y)
    {
        colorSlider.Node.SetParent(parent, keepWorld: false);
        colorSlider.Node.SetLocalXY(x, y);
        colorSlider.Node.Active = true;
    }

    /// <summary>Lays out the palette of what is being changed.</summary>
    void InitColorBtns(Node parent, SortType sortType, ScrollView scrollRect)
    {
        var (palette, isGrid) = (customColors[customType], sortType == SortType.Grid);
        for (var i = 0; i <= palette.Length; i++)
        {
            var button = GetColorBtn(i);
            button.SetColorData(i == 0 ? new(selectCharacterColors.GetValueOrDefault(customType, Color.White)) : palette[i - 1]);
            button.SetBG1Visible(isGrid);
            button.Bind(scrollRect, () => OnColorBtnTap(button));
            button.btn.SetParent(parent, keepWorld: false);
            var box = button.btn.GetComponent<WidgetBox>()!;
            box.AnchorMin = box.AnchorMax = scrollRect.Content!.Pivot;
            button.btn.SetLocalXY(isGrid ? new Vector2(i % 4 * 150 - 225, -(i / 4) * 130 - 100) : new(100 * i + 60, 0));
            button.SetVisible(true);
        }
        var content = scrollRect.Content!;
        content.Size = isGrid ? content.Size with { Y = palette.Length / 4 * 150 + 100 } : content.Size with { X = 100 * palette.Length + 130 };
        SetSelectColorBtn(selectColorBBtns.GetValueOrDefault(customType, colorBtns[0]));
    }

    /// <summary>The pooled button at that place of the row. Places are filled in order, so at most one is missing.</summary>
    CharacterCustomViewBtnObjectB GetColorBtn(int i)
    {
        if (i < colorBtns.Count) return colorBtns[i];
        colorBtns.Add(new(colorBtnDemo.Copy(panelContentIcons)));
        colorBtns[i].btn.Name = i.ToString(CultureInfo.InvariantCulture);
        return colorBtns[i];
    }

    void SetColorBtnsVisible(bool val)
    {
        foreach (var button in colorBtns) button.SetVisible(val);
    }

    void OnColorBtnTap(CharacterCustomViewBtnObjectB button)
    {
        UpdateSelectCharacterColor(button.GetColor(), customType, needUpdateBtn: true);
        selectColorBBtns[customType] = button;
        SetSelectColorBtn(button);
    }

    /// <summary>Marks it, and shows its ramp and its shade on the slider.</summary>
    void SetSelectColorBtn(CharacterCustomViewBtnObjectB targetBtn)
    {
        foreach (var button in colorBtns) button.IsSelected(button == targetBtn);
        SetColorBarColor(targetBtn.color);
        colorSlider.Value = targetBtn.color.percent;
    }

    void SetColorBarColor(GradientColorData color)
    {
        colorSliderImage.SetColor(color.startColor, color.endColor);
        colorSliderHanlde.Color = color.CalculateColor();
    }

    /// <summary>The slider has moved. If it has only been set to the swatch's own shade, nobody changes.</summary>
    void UpdateSelectColorPercent(float val)
    {
        if (!selectColorBBtns.TryGetValue(customType, out var button) || button.color.percent == val) return;
        button.SetColorPercent(val);
        colorSliderHanlde.Color = button.GetColor();
        UpdateSelectCharacterColor(button.GetColor(), customType, needUpdateBtn: true);
    }

    /// <param name="color">What the person gets.</param>
    /// <param name="type">For which part.</param>
    /// <param name="needUpdateBtn">The heads in the grid get it too.</param>
    void UpdateSelectCharacterColor(Color color, CustomType type, bool needUpdateBtn)
    {
        if (selectCharacter == null) return;
        selectCharacter.SetPartColor(type, color);
        ChangeCharacterData(selectCharacter, type, isColor: true);
        if (needUpdateBtn) ChangeItemBtnsColor(type, color);
    }

    /// <summary>The person's colours of now become the first swatches.</summary>
    void UpdateSelectCharacterColor()
    {
        foreach (var type in customColors.Keys) selectCharacterColors[type] = selectCharacter!.GetPartColor(type);
    }

    void ClearSelectColorBBtns() => selectColorBBtns.Clear();
}
