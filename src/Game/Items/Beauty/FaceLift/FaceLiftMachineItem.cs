using static Brambletown.Game.AttributeName;

namespace Brambletown.Game;

/// <summary>
/// A console on which a face is put together. A tab chooses a part of it or the skin, small heads offer styles, swatches offer
/// colours, and a bar the shades of the chosen one. A last button gives the face to whoever lies on the
/// <see cref="FaceLiftMachineBedItem"/> that <c>scriptParams</c> names.
/// </summary>
[ScriptType(ItemScriptTypeConst.FACE_LIFT_MACHINE), Saves(AttributeName.STATE, AttributeName.INT_PARAM_1), Preloads(PartsOfPeople = true)]
[Needs("Model/Displayer/Head/Body1/Face", "Model/Displayer/Head/Body2/Face", "Model/Heads/1", "Model/Colors/1", "Model/Tabs/Tab6",
    "Model/ColorBar/Bar", "Model/ColorBar/Btn", "Model/BtnConfirm", "Model/BtnLast", "Model/BtnNext", "Model/BtnColorLast", "Model/BtnColorNext")]
[ReadsBack(
    BROW_ID, EYE_ID, NOSE_ID, MOUTH_ID, FEATURE_ID, BROW_COLOR, EYE_COLOR, NOSE_COLOR, MOUTH_COLOR, FEATURE_COLOR, TATTOO_ID, BODY_COLOR,
    STRING_PARAM)]
public partial class FaceLiftMachineItem : BaseItem
{
    /// <summary>What a tab is for. All but the skin are parts of the face, with styles.</summary>
    public enum TabType { Brow, Eye, Nose, Mouth, Feature, BodyColor, Null }

    public enum CharacterType { Adult, Child }

    /// <summary>The skin has no styles: one small head shows the whole face.</summary>
    static readonly int[] onlyOne = [1];

    static readonly string[] shownPressed = ["BtnLast", "BtnNext", "BtnColorLast", "BtnColorNext", "BtnConfirm"];

    /// <summary>The colours of a face that nobody has chosen, by <see cref="TabType"/>.</summary>
    internal static readonly Color[] firstColors =
    [
        Color.FromBytes(114, 88, 70), Color.FromBytes(64, 34, 15), Color.FromBytes(209, 116, 75), Color.FromBytes(129, 75, 76),
        Color.FromBytes(238, 189, 153), Color.FromBytes(255, 222, 194),
    ];

    /// <summary>The face that is being composed: styles and colours, by <see cref="TabType"/>.</summary>
    readonly int[] partIds = new int[(int)TabType.BodyColor];
    readonly Color[] partColors = new Color[(int)TabType.Null];
    int tattooId;

    HeadObject head = null!;
    HeadObject[] heads = [];
    Node tabs = null!;

    public TabType tabType { get; private set; } = TabType.Null;

    /// <summary>Which style of the open tab the first small head shows.</summary>
    public int curHeadPageIndex { get; private set; }

    /// <summary>Grown-ups and children have styles of their own.</summary>
    CharacterType cType { get => (CharacterType)archiveData.intParam1; set => archiveData.intParam1 = (int)value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (head, tabs) = (new(Child("Displayer/Head")), Child("Tabs"));
        heads = [.. Child("Heads").Children.Select(node => new HeadObject(node))];
        foreach (var (i, tab) in tabs.Children.Index()) OnClick(tab, () => SetTab((TabType)i));
        foreach (var (i, small) in Child("Heads").Children.Index()) OnClick(small, () => ChooseStyle(i));
        OnClick("BtnLast", () => SetHeadPageIndex(curHeadPageIndex - heads.Length));
        OnClick("BtnNext", () => SetHeadPageIndex(curHeadPageIndex + heads.Length));
        OnPress("BtnConfirm", Confirm);
        InitColors();
        foreach (var button in shownPressed) ShowsPress(button);

        cType = (CharacterType)CheckedIndex(data.intParam1, count: 2);
        SetHeadType();
        if (data.state == 0)
        {
            SetFace([1, 1, 1, 1, 1], firstColors, tattooId: 0);
            SetTab(TabType.Brow);
        }
        else
        {
            SetFace(
                [data.browId, data.eyeId, data.noseId, data.mouthId, data.featureId],
                [data.browColor, data.eyeColor, data.noseColor, data.mouthColor, data.featureColor, data.bodyColor],
                data.tattooId);
            UnpackArchiveData(data.stringParam);
        }
        data.state = 1;
    }

    /// <summary>Shows the face of somebody who has lain down.</summary>
    public void ShowFaceOf(CharacterItem person)
    {
        cType = person.IsChild() ? CharacterType.Child : CharacterType.Adult;
        SetHeadType();
        SetFace(
            [person.GetBrowId(), person.GetEyeId(), person.GetNoseId(), person.GetMouthId(), person.GetFeatureId()],
            [person.GetBrowColor(), person.GetEyeColor(), person.GetNoseColor(), person.GetMouthColor(), person.GetFeatureColor(), person.GetBodyColor()],
            person.GetTattooId());
        TurnToFirstPages();
    }

    /// <summary>Opens a tab at its first styles and colours; nothing happens if it is open.</summary>
    public void SetTab(TabType tab)
    {
        if (tab == tabType) return;
        ShowTab(tab);
        TurnToFirstPages();
    }

    /// <summary>Leafs through the styles of the open tab, which go round. There is nothing to leaf if all of them are seen.</summary>
    public void SetHeadPageIndex(int start)
    {
        var count = TabIds.Length;
        curHeadPageIndex = heads.Length >= count ? 0 : (start % count + count) % count;
        UpdateHeadPageSelectState();
    }

    int[] TabIds => (tabType, cType) switch
    {
        (TabType.Brow, CharacterType.Adult) => GameConst.BROW_IDS,
        (TabType.Brow, _) => GameConst.CHILD_BROW_IDS,
        (TabType.Eye, CharacterType.Adult) => GameConst.EYE_IDS,
        (TabType.Eye, _) => GameConst.CHILD_EYE_IDS,
        (TabType.Nose, CharacterType.Adult) => GameConst.NOSE_IDS,
        (TabType.Nose, _) => GameConst.CHILD_NOSE_IDS,
        (TabType.Mouth, CharacterType.Adult) => GameConst.MOUTH_IDS,
        (TabType.Mouth, _) => GameConst.CHILD_MOUTH_IDS,
        (TabType.Feature, CharacterType.Adult) => GameConst.FEATURE_IDS,
        (TabType.Feature, _) => GameConst.CHILD_FEATURE_IDS,
        _ => onlyOne,
    };

    int StyleAt(int place) => TabIds[(curHeadPageIndex + place) % TabIds.Length];

    void ShowTab(TabType tab)
    {
        tabType = tab;
        for (var i = 0; i < tabs.ChildCount; i++) tabs.Children[i].SetBtnState(i == (int)tab);
        // What the last tab offered is no part of the face.
        for (var part = TabType.Brow; part < TabType.BodyColor; part++)
            foreach (var small in heads) small.SetPart(part, partIds[(int)part]);
    }

    void TurnToFirstPages()
    {
        SetHeadPageIndex(0);
        SetColorPageIndex(0);
        SetSelectColor(0);
    }

    void SetHeadType()
    {
        head.SetCharacterType(cType);
        foreach (var small in heads) small.SetCharacterType(cType);
    }

    void SetFace(int[] ids, Color[] colors, int tattooId)
    {
        for (var part = TabType.Brow; part < TabType.BodyColor; part++) SetPart(part, ids[(int)part]);
        for (var part = TabType.Brow; part < TabType.Null; part++) SetColor(part, colors[(int)part]);
        this.tattooId = tattooId;
        head.SetTattoo(tattooId);
        foreach (var small in heads) small.SetTattoo(tattooId);
    }

    /// <summary>The small heads have it too, but for those that offer other styles of this part.</summary>
    void SetPart(TabType part, int id)
    {
        partIds[(int)part] = id;
        head.SetPart(part, id);
        if (part == tabType) UpdateHeadPageSelectState();
        else
            foreach (var small in heads) small.SetPart(part, id);
    }

    void SetColor(TabType part, Color color)
    {
        partColors[(int)part] = color;
        head.SetColor(part, color);
        foreach (var small in heads) small.SetColor(part, color);
    }

    void UpdateHeadPageSelectState()
    {
        var hasStyles = tabType < TabType.BodyColor;
        for (var i = 0; i < heads.Length; i++)
        {
            heads[i].SetVisible(i < TabIds.Length);
            if (hasStyles) heads[i].SetPart(tabType, StyleAt(i));
            heads[i].SetSelected(!hasStyles || StyleAt(i) == partIds[(int)tabType]);
        }
    }

    void ChooseStyle(int place)
    {
        if (tabType < TabType.BodyColor) SetPart(tabType, StyleAt(place));
    }

    /// <summary>The tattoo isn't sent: that is somebody else's trade.</summary>
    void Confirm()
    {
        var bed = Partner<FaceLiftMachineBedItem>(itemData.scriptParams);
        if (bed?.CanChange() == false)
        {
            Sound(AudioConst.ERROR);
            return;
        }
        int[] ids = [.. partIds];
        Color[] colors = [.. partColors];
        bed?.Change(person => person.ChangeFace(
            ids[0], colors[0], ids[1], colors[1], ids[2], colors[2], ids[3], colors[3], ids[4], colors[4], bodyColor: colors[5]));
        Sound(AudioConst.BTN_1);
    }
}
