namespace Brambletown.Game;

/// <summary>Asks a grown-up for a rating. Nothing in the game does so: it is there for a shop whose own window can't.</summary>
public sealed class AppRatingView(SceneController clr) : BaseView
{
    const float PopInTime = 0.8f, PopInDelay = 0.2f;

    /// <summary>Of the request in Russian, which is long.</summary>
    const int SmallFontSize = 30;

    /// <summary>Somebody has said "not now" since the game was started.</summary>
    public static bool isSkipped { get; private set; }

    protected override int Order => 10;

    protected override void OnLoaded()
    {
        var content = GetChild("Fit/Content");
        if (content == null) return;
        content.LocalScale = default;
        Tween.Scale(content, Vector3.One, PopInTime, delay: PopInDelay);
        if (content.Find("TxtTips")?.GetComponent<Label>() is { } request)
        {
            if (Device.Language == SystemLanguage.Russian) request.FontSize = SmallFontSize;
            request.Text = TextConst.APP_RATING_TXTS[0];
        }
        content.Find("BtnConfirm").MakeButton(() =>
        {
            clr.OCAppRatingView(false);
            SaveManager.Instance.SaveInt(SaveManager.IS_RATED, 1);
        });
        content.Find("BtnSkip").MakeButton(() =>
        {
            isSkipped = true;
            clr.OCAppRatingView(false);
            SaveManager.Instance.SaveInt(SaveManager.SKIP_APP_RATING_NUM, SaveManager.Instance.GetInt(SaveManager.SKIP_APP_RATING_NUM) + 1);
        });
    }
}
