using System.Globalization;

namespace Brambletown.Game;

/// <summary>Other games, behind the gate: a row for each, which opens its page in the browser. The rows are built once.</summary>
public sealed class PromoView(SceneController clr) : BaseView
{
    /// <summary>In units of the canvas.</summary>
    const float RowX = -300, RowStep = 170, TopMargin = 20, StarStep = 24, IconSize = 116;

    /// <summary>More letters than any label of a row has room for.</summary>
    const int LongestText = 160;

    /// <summary>The icons that haven't come yet, top row first. One is loaded at a time.</summary>
    readonly List<WWWImage> iconLoaders = [];
    bool isLoadingIcon;

    protected override int Order => 10;

    public override void Open()
    {
        base.Open();
        LoadNextIcon();
    }

    public override void Close(bool isDestroy)
    {
        // A hidden loader stops without a report. It stays first in the list, and begins anew at the next opening.
        isLoadingIcon = false;
        if (isDestroy) iconLoaders.Clear();
        base.Close(isDestroy);
    }

    protected override void OnLoaded()
    {
        var entries = PromoEntry.ParseList(SceneModel.Instance.promoTxt);
        GetChild("Content/Empty").SetObjectActive(entries.Count == 0);
        GetChild("Content/Sides").SetObjectActive(entries.Count > 0);
        if (entries.Count > 0 && GetChild("Content/ScrollView/Viewport/Content") is { } list) BuildRows(list, entries);
        GetChild("Content/BtnClose").MakeButton(OnBtnCloseClick);
    }

    void OnBtnCloseClick() => clr.OCPromoView(false, isDestroy: false);

    void BuildRows(Node list, List<PromoEntry> entries)
    {
        var box = list.GetComponent<WidgetBox>()!;
        // The list hangs from its upper edge, and grows downward.
        box.Pivot = new(0.5f, 1);
        var allApps = GetAllApps();
        // What the player has already comes last.
        foreach (var (i, entry) in entries.OrderBy(entry => IsInstallApp(entry.Id, allApps)).Index())
        {
            var row = list.Find("Demo")!.Copy(under: list);
            (row.Name, row.Active) = (i.ToString(CultureInfo.InvariantCulture), true);
            row.GetComponent<WidgetBox>()!.AnchoredPosition = new(RowX, -RowStep * i - TopMargin);
            FillRow(row, entry, IsInstallApp(entry.Id, allApps));
        }
        box.Size = box.Size with { Y = RowStep * entries.Count + TopMargin };
        LoadNextIcon();
    }

    void FillRow(Node row, PromoEntry entry, bool install)
    {
        Write(row.Find("Title")!, entry.Title, lines: 1);
        Write(row.Find("Description")!, entry.Des, lines: 2);
        row.Find(install ? "Btn/Complete" : "Btn/Down").SetObjectActive(true);
        var star = row.Find("Stars/0")!;
        for (var k = 1; k < entry.Star; k++) star.Copy(under: star.Parent).SetLocalX(StarStep * k);
        row.On(PointerKind.Click, () => Links.Open(entry.Url));
        if (entry.Icon == "") return;
        var icon = row.Find("Icon")!;
        iconLoaders.Add(icon.AddComponent<WWWImage>(loader => loader.Init(entry.Icon, icon.GetComponent<Image>(), IconLoadComplete)));
    }

    /// <summary>A text that needs more lines is cut off, or it would run over the stars and the next row.</summary>
    static void Write(Node node, string text, int lines)
    {
        var label = node.GetComponent<Label>()!;
        var length = Math.Min(text.Length, LongestText);
        label.Text = text[..length];
        while (label.Lines.Length > lines && length > 0) label.Text = text[..--length].TrimEnd() + "...";
    }

    void LoadNextIcon()
    {
        if (isLoadingIcon || iconLoaders.Count == 0) return;
        isLoadingIcon = true;
        iconLoaders[0].Load();
    }

    void IconLoadComplete(WWWImage loader)
    {
        var box = loader.Node.GetComponent<WidgetBox>()!;
        box.Size *= IconSize / MathF.Max(box.Size.X, box.Size.Y);
        iconLoaders.Remove(loader);
        isLoadingIcon = false;
        LoadNextIcon();
    }

    /// <summary>If the listing fails, those that it has named until then.</summary>
    static List<string> GetAllApps()
    {
        List<string> allApps = [];
        try
        {
            foreach (var id in Engine.Services.Current.InstalledApps.GetIds()) allApps.Add(id);
        }
        catch (Exception failure)
        {
            Log.Warning($"The installed programs can't be listed: {failure.GetType().Name}: {failure.Message}");
        }
        return allApps;
    }

    static bool IsInstallApp(string name, List<string> allApps) => allApps.Contains(name);
}
