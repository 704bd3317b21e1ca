namespace Brambletown.Game;

/// <summary>
/// A page for grown-ups that no child comes upon: it opens after ten taps on each of four spots that look like nothing, in
/// their order and without a wrong one between them. On the first title of a run they do nothing.
/// </summary>
/// <param name="spots">Holds "1" to "4".</param>
/// <param name="panel">The page.</param>
sealed class AboutUs(Node spots, Node panel)
{
    const int SpotNum = 4, TapNum = 10;

    int spot = 1, taps;
    bool isLoaded;

    public void Arm()
    {
        if (++Host.Current.Get<Openings>().count < 2) return;
        for (var i = 1; i <= SpotNum; i++)
        {
            var tapped = i;
            spots.Find($"{i}").On(PointerKind.Click, () => OnTap(tapped));
        }
        panel.Find("Content/BtnConfirm").MakeButton(() => panel.Active = false);
    }

    void OnTap(int tapped)
    {
        if (tapped != spot)
        {
            (spot, taps) = (1, 0);
            return;
        }
        if (++taps < TapNum) return;
        if (spot < SpotNum)
        {
            (spot, taps) = (spot + 1, 0);
            return;
        }
        panel.Active = true;
        if (isLoaded) return;
        isLoaded = true;
        Client.Instance.StartRoutine(DownloadAUFile());
    }

    /// <summary>What has changed since the game was made stands on the web, if anything does.</summary>
    IEnumerator<Wait> DownloadAUFile()
    {
        var request = new TextRequest(PluginsConst.ABOUT_ADDRESS);
        yield return Wait.Until(request);
        if (request.Text is { } text && panel.IsAlive() && panel.Find("Content/ScrollView/Viewport/Content/Text")?.GetComponent<Label>() is { } label)
            label.Text += text;
    }

    /// <summary>How often the title has been there in this run.</summary>
    sealed class Openings
    {
        public int count;
    }
}
