/*
 * Shows a button for each pack and keeps the chosen ids in a list, which goes to the save manager
 * only when the player confirms or closes. SetCurSceneId names the house; the buttons are filled
 * from it then, or in OnLoaded if the drawing isn't there yet. Closing keeps the view, so a later
 * call fills the same buttons again and adds only those that are lacking.
 */
namespace Brambletown.Game;

/// <summary>
/// Lets the player choose, before a house of their own is entered, with which packs of decorations it can be furnished. A van
/// is loaded with as many parcels; ten are all that it takes.
/// </summary>
public sealed class SelectDIYView(SceneController clr) : BaseView
{
    public const int MAX_SELECT_NUM = 10;

    /// <summary>Packs stand in rows of so many, so far apart in canvas units.</summary>
    const int Columns = 6;
    static readonly Vector2 cell = new(192, -226);

    /// <summary>In canvas units: a narrower window shows it smaller.</summary>
    const float Width = 1300;

    readonly List<SelectDIYViewBtn> btns = [];
    List<int> selectedIds = [];
    List<Node> selectedIcons = [];
    Node? btnDemo, content, scrollContent;
    SpriteAssets? spriteAssets;
    Tween? tween;
    int curSceneId;

    public void SetCurSceneId(int id)
    {
        curSceneId = id;
        if (transform != null) InitBtns();
    }

    public override void Open()
    {
        base.Open();
        PlayPopUpAnim();
    }

    public override void Destroy()
    {
        base.Destroy();
        // A card that is still popping in must not be scaled on after it is gone.
        tween?.Stop();
    }

    public override void InitResolution()
    {
        // A running pop-in would go on towards the scale of the old window.
        tween?.Stop();
        content.SetLocalScaleXY(ContentScale);
    }

    protected override void OnLoaded()
    {
        content = Part("Content");
        btnDemo = Part("Content/View/BtnDemo");
        scrollContent = Part("Content/View/Content");
        spriteAssets = GetChild("Icons")?.GetComponent<SpriteAssets>();
        // The marks that show how full the van is; a place without a "Selected" child is left out.
        selectedIcons = [.. Part("Content/SelectedIcon").Children.Select(mark => mark.Find("Selected")).OfType<Node>()];
        GetChild("Content/BtnConfirm").MakeButton(() =>
        {
            SaveSelected();
            clr.ChangeScene(SceneType.SCENE, [curSceneId], needOpenLoadingView: true);
        });
        GetChild("Content/BtnClose").MakeButton(() =>
        {
            // Closing saves too: it doesn't take the choice back.
            SaveSelected();
            clr.OCSelectDIYView(false, isDestroy: false);
        });
        InitBtns();
        PlayPopUpAnim();
    }

    /// <summary>
    /// At a window ratio of 1.5 this is 0.7 + 0.5 * 0.24 = 0.82, or less if the card would be too
    /// wide.
    /// </summary>
    static float ContentScale => PopIn.ScaleOf(Width, fullFrom: 1.7f, growth: 0.24f);

    /// <summary>The house's own packs come first.</summary>
    void InitBtns()
    {
        selectedIds = SceneModel.Instance.GetSelectedDIYPackageIds(curSceneId);
        var own = SaveManager.Instance.GetDefaultDIYIds(curSceneId);
        // Pack 0 follows the own ones, then the rest from last to first, none twice: own [3] and
        // packs [1, 2, 3, 4] give [3, 0, 4, 2, 1].
        List<int> order = [.. own, .. SceneModel.Instance.GetDIYPackageIds().Reverse().Prepend(0).Distinct().Except(own)];
        for (var i = 0; i < order.Count; i++)
        {
            if (i == btns.Count) AddBtn();
            btns[i].SetId(order[i], spriteAssets?.GetSprite("DIY" + order[i]));
            btns[i].IsSelected(selectedIds.Contains(order[i]));
        }
        UpdateSelectIcon();
    }

    void AddBtn()
    {
        var btn = new SelectDIYViewBtn(btnDemo!.Copy(scrollContent));
        // The count is still the new button's index, so this has to come before it is added: index
        // 8 stands in column 2 of row 1, moved by (384, -226).
        btn.btn.LocalPosition += new Vector3(cell * new Vector2(btns.Count % Columns, btns.Count / Columns));
        btn.btn.MakeButton(() => Toggle(btn), pressedScale: 1.1f);
        btns.Add(btn);
    }

    /// <summary>One pack always stays.</summary>
    void Toggle(SelectDIYViewBtn btn)
    {
        // Refuses to take away the last pack or to add an eleventh.
        if (btn.isSelected ? selectedIds.Count == 1 : selectedIds.Count >= MAX_SELECT_NUM)
        {
            AudioManager.Instance.PlaySound(AudioConst.ERROR);
            return;
        }
        btn.IsSelected(!btn.isSelected);
        // The button has been switched already, so this asks for its new state.
        if (btn.isSelected) selectedIds.Add(btn.id);
        else selectedIds.Remove(btn.id);
        UpdateSelectIcon();
    }

    void UpdateSelectIcon()
    {
        // Marks fill up by number, whichever packs are chosen: with three, the first three are
        // lit.
        for (var i = 0; i < selectedIcons.Count; i++) selectedIcons[i].Active = i < selectedIds.Count;
    }

    void SaveSelected() => SaveManager.Instance.SaveSelectDIYIds(curSceneId, selectedIds);

    void PlayPopUpAnim()
    {
        // Open may come before the drawing is loaded; OnLoaded then plays it.
        if (content == null) return;
        tween?.Stop();
        tween = PopIn.Play(content, ContentScale);
    }
}
