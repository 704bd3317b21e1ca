namespace Brambletown.Game;

// The button that leads to the character creator is there while the drawer is open.
public sealed partial class StorageBox
{
    /// <summary>Of its alpha, a second.</summary>
    const float BtnCCFadeSpeed = 3;

    readonly Node btnCC;
    readonly Collider btnCCColl;
    readonly SpriteRenderer btnCCSprite;
    float btnCCAnimAlpha;
    bool isPlayBtnCCAnim;

    /// <summary>Fades the button in or out. It can be pressed from the first moment of the one until the first of the other.</summary>
    public void PlayBtnCCAnim(bool appears)
    {
        btnCCColl.Enabled = appears;
        btnCC.Active = isPlayBtnCCAnim = true;
        btnCCSprite.SetSpriteAlpha(btnCCAnimAlpha);
    }

    void FadeBtnCC()
    {
        if (!isPlayBtnCCAnim) return;
        var end = btnCCColl.Enabled ? 1 : 0;
        MathUtil.Lerp(ref btnCCAnimAlpha, end, BtnCCFadeSpeed);
        btnCCSprite.SetSpriteAlpha(btnCCAnimAlpha);
        if (btnCCAnimAlpha != end) return;
        isPlayBtnCCAnim = false;
        btnCC.Active = btnCCColl.Enabled;
    }
}
