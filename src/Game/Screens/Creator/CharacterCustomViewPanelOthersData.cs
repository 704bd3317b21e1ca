namespace Brambletown.Game;

/// <summary>The list that the creator's grid shows, cut into pages. If it begins with "none", every page does.</summary>
public sealed class CharacterCustomViewPanelOthersData
{
    /// <summary>Numbers of parts of the face, hair or garments; none for accessories.</summary>
    public int[]? configs;

    /// <summary>Ids of accessories.</summary>
    public string[]? strConfigs;

    public bool needColorBar, includeNull;
    public int pageNum;

    /// <summary>Buttons on a page, "none" included.</summary>
    public int perPageNum;

    /// <summary>How many of the list's first entries stand on every page.</summary>
    int Repeated => includeNull ? 1 : 0;

    public void SetData(int[]? configs, bool needColorBar, string[]? strConfigs, int perPageNum)
    {
        (this.configs, this.needColorBar, this.strConfigs, this.perPageNum) = (configs, needColorBar, strConfigs, perPageNum);
        includeNull = configs is [0, ..] || strConfigs is ["", ..];
        var count = (configs?.Length ?? strConfigs?.Length ?? 0) - Repeated;
        pageNum = (count + GetRealPerPageNum() - 1) / GetRealPerPageNum();
    }

    /// <summary>Buttons on a page, beside "none".</summary>
    public int GetRealPerPageNum() => perPageNum - Repeated;

    /// <summary>What stands on a page, of <see cref="configs"/> or <see cref="strConfigs"/>.</summary>
    public T[] GetPage<T>(T[] ids, int page) => [.. ids.Take(Repeated), .. ids.Skip(Repeated + page * GetRealPerPageNum()).Take(GetRealPerPageNum())];
}
