namespace Brambletown.Game;

// What the strip shows: moods or poses, six on a page.
public sealed partial class ExpressionBox
{
    public enum EBType { Expression, Action }

    /// <summary>What a button is called that shows nothing.</summary>
    public const string NoPicture = "Null";

    const int PER_PAGE_NUM = 6;

    /// <summary>From dot to dot, and where the row of them has its middle.</summary>
    const float DotGap = 0.15f, DotStart = 0.06f;

    /// <summary>Poses are drawn around another middle than faces.</summary>
    const float FacesY = 0.03f;

    static readonly int[] expressionIds =
        [1, 2, 3, 8, 5, 6, 7, 4, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20, 25, 22, 23, 24, 26, 27, 28, 21, 29, 30, 31, 32];

    /// <summary>Number 17 is struck by machines only.</summary>
    static readonly int[] actionIds = [5, 6, 7, 8, 9, 11, 14, 13, 10, 12, 15, 18, 1, 2, 3, 4, 16, 19, 20, 21, 22, 23, 24, 25, 26, 27];

    /// <summary>Lasts for the whole run, wherever the player goes.</summary>
    sealed class Shown : Singleton<Shown>
    {
        public EBType ebType;
        public int curExpressionPage, curActionPage;
    }

    readonly Shown shown = Shown.Instance;
    readonly SpriteAssets spriteAssets;
    readonly Node btnsTrans;

    /// <summary>Every button, from right to left.</summary>
    readonly ExpressionBtn[] btns;

    /// <summary>Those with a mood or a pose on them, from left to right.</summary>
    readonly ExpressionBtn[] btnExpressions;

    readonly SpriteRenderer[] pageIcons;

    EBType ebType => shown.ebType;

    int[] Ids => ebType == EBType.Expression ? expressionIds : actionIds;

    int MaxPage => (Ids.Length + PER_PAGE_NUM - 1) / PER_PAGE_NUM;

    int CurPage => ebType == EBType.Expression ? shown.curExpressionPage : shown.curActionPage;

    public void ChangePage(int delta) => SetPage(CurPage + delta);

    /// <summary>Shows poses instead of moods, or the other way round.</summary>
    public void ChangeType()
    {
        shown.ebType = Other(ebType);
        InitPage();
    }

    void InitPage()
    {
        btnsTrans.SetLocalY(ebType == EBType.Expression ? FacesY : 0);
        btnOpenSprite.Sprite = spriteAssets.GetSprite($"Btn{ebType}Open");
        foreach (var btn in btns)
        {
            if (btn.btn.Name == "BtnExchange") btn.SetIconSprite(spriteAssets.GetSprite($"Btn{Other(ebType)}Open"));
            else if (!IsPicture(btn.btn.Name)) btn.SetIconSprite(spriteAssets.GetSprite($"Btn{ebType}{btn.btn.Name[3..]}"));
        }
        var start = DotStart - DotGap * ((MaxPage - 1) / 2);
        for (var i = 0; i < pageIcons.Length; i++)
        {
            pageIcons[i].Node.Active = i < MaxPage;
            pageIcons[i].Node.SetLocalX(start + DotGap * i);
        }
        SetPage(CurPage);
    }

    /// <summary>Before the first page comes the last one, and after the last one the first.</summary>
    void SetPage(int index)
    {
        index = (index + MaxPage) % MaxPage;
        if (ebType == EBType.Expression) shown.curExpressionPage = index;
        else shown.curActionPage = index;
        for (var i = 0; i < pageIcons.Length; i++) pageIcons[i].Sprite = spriteAssets.GetSprite(i == index ? "PageIcon1" : "PageIcon2");
        for (var i = 0; i < btnExpressions.Length; i++)
        {
            var at = index * PER_PAGE_NUM + i;
            btnExpressions[i].SetIconSprite(at < Ids.Length ? spriteAssets.GetSprite($"Btn{ebType}{Ids[at]}") : null);
            btnExpressions[i].SetVisible(at < Ids.Length);
        }
        SetSelectExpression(null);
    }

    static EBType Other(EBType type) => type == EBType.Expression ? EBType.Action : EBType.Expression;

    static bool IsPicture(string btnName) => btnName is not ("BtnReset" or "BtnLast" or "BtnNext" or "BtnExchange");
}
