namespace Brambletown.Game;

/// <summary>
/// What lies over a place: the way back to the map, the flash of a camera, and a cover for the time in which nothing may be
/// pressed.
/// </summary>
public sealed class GameView(SceneController clr) : BaseView
{
    /// <summary>Flashes a second.</summary>
    const float FlashSpeed = 10;

    static readonly Color shade = Color.Black.WithAlpha(150 / 255f);

    Node? btnBack, btnBackMask, mask;
    PopUpObjectA? btnBackPopUp;
    Image? whiteMask;
    float flashAnimTimer;
    bool isPlayFlashAnim, isMasked = true;

    /// <summary>Covers all widgets, or lets them be pressed; from the start, if this one comes later than its place.</summary>
    public void SetMaskActive(bool val)
    {
        isMasked = val;
        mask.SetObjectActive(val);
    }

    /// <summary>It pops up each time it comes back.</summary>
    public void SetBtnBackVisible(bool val)
    {
        if (btnBack == null || btnBack.Active == val) return;
        btnBack.Active = val;
        btnBackPopUp?.Play();
    }

    /// <summary>Darkens the way out, and closes it.</summary>
    public void SetBtnBackMaskVisible(bool val)
    {
        if (btnBack?.GetComponent<Image>() is not { } image) return;
        if (btnBackMask == null && val)
        {
            btnBackMask = new("Mask", btnBack);
            var cover = btnBackMask.AddComponent<Image>(copy => (copy.Sprite, copy.Color, copy.TakesTouches) = (image.Sprite, shade, false));
            (cover.Box.Size, cover.Box.Pivot) = (image.Box.Size, image.Box.Pivot);
        }
        btnBackMask.SetObjectActive(val);
        image.TakesTouches = !val;
    }

    /// <summary>A white flash over everything.</summary>
    public void PlayFlashAnim()
    {
        if (whiteMask == null) return;
        whiteMask.Node.Active = isPlayFlashAnim = true;
        flashAnimTimer = 0;
        whiteMask.SetSpriteAlpha(1);
    }

    public override void LateUpdate(float time)
    {
        if (!isPlayFlashAnim || whiteMask == null) return;
        flashAnimTimer += time * FlashSpeed;
        whiteMask.SetSpriteAlpha(1 - MathF.Min(flashAnimTimer, 1));
        if (flashAnimTimer >= 1) whiteMask.Node.Active = isPlayFlashAnim = false;
    }

    protected override void OnLoaded()
    {
        btnBack = GetChild("BtnBack") ?? AddPlainButton();
        btnBack.MakeButton(GoBack);
        btnBackPopUp = btnBack.AddComponent<PopUpObjectA>();
        mask = GetChild("Mask");
        SetMaskActive(isMasked);
        whiteMask = GetChild("WhiteMask")?.GetComponent<Image>();
        StartLogic();
    }

    /// <summary>Where the drawing is missing, nobody has to stay for ever.</summary>
    Node AddPlainButton()
    {
        var corner = new Vector2(-UIManager.Instance.wSize * Canvas.UnitsPerWorldUnit, Canvas.Height / 2);
        var button = PlainBox.Add("BtnBack", transform!, corner + new Vector2(84, -80), new(112, 112), PlainBox.Ground).Node;
        PlainBox.AddText(button, default, new(112, 112), "<", PlainBox.Ink).FontSize = 90;
        return button;
    }

    /// <summary>To the map that has this place, and there to its house.</summary>
    void GoBack() => clr.ChangeScene(SceneType.MAP_VIEW, [1, Scene.Instance.GetLastEnterSceneId()], needOpenLoadingView: true);
}
