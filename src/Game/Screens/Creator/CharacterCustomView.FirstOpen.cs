namespace Brambletown.Game;

// On the very first visit the band glides to the right and back by itself, to show that there are more people than fit.
public sealed partial class CharacterCustomView
{
    enum FirstOpenStage { Pause, Out, Turn, Back }

    /// <summary>In seconds.</summary>
    const float FirstOpenPause = 1 / 3f, FirstOpenGlide = 1.5f;

    /// <summary>Divided by the width of the band, it is the position that the band glides to.</summary>
    const float FirstOpenWay = 1100;

    bool isPlayFirstOpenAnim;
    FirstOpenStage firstOpenAnimStage;

    /// <summary>How much of the stage is over, from 0 to 1.</summary>
    float firstOpenAnimTimer;

    float firstOpenAnimVal;

    void CheckFirstOpenAnim()
    {
        if (SaveManager.Instance.IsCCViewOpened) return;
        SaveManager.Instance.IsCCViewOpened = true;
        var width = scPanelScrollRect.Content!.Size.X;
        if (width <= WindowWidth + characterGap) return;
        firstOpenAnimVal = FirstOpenWay / width;
        mask.Active = isPlayFirstOpenAnim = true;
    }

    void UpdateFirstOpenAnim(float time)
    {
        var stage = firstOpenAnimStage;
        var glides = stage is FirstOpenStage.Out or FirstOpenStage.Back;
        firstOpenAnimTimer = MathF.Min(firstOpenAnimTimer + time / (glides ? FirstOpenGlide : FirstOpenPause), 1);
        if (glides) scPanelScrollRect.HorizontalPosition = (stage == FirstOpenStage.Out ? firstOpenAnimTimer : 1 - firstOpenAnimTimer) * firstOpenAnimVal;
        if (firstOpenAnimTimer < 1) return;
        if (stage == FirstOpenStage.Back) mask.Active = isPlayFirstOpenAnim = false;
        else (firstOpenAnimStage, firstOpenAnimTimer) = (stage + 1, 0);
    }
}
