namespace Brambletown.Game;

/// <summary>
/// A hair machine: two arrows leaf through hair styles on a doll's head, and a button on the hood gives the one that is seen to
/// whoever sits below. <c>scriptParams</c> is the group of styles, from 1. The second to fifth parameter are the heights of the hood
/// down and up, and those of its inside; without them all stays as it is drawn.
/// </summary>
[ScriptType(ItemScriptTypeConst.HAIR_MACHINE), Saves(AttributeName.STATE), Preloads(PartsOfPeople = true)]
[Silent(Hook.DragSound | Hook.DragEffect)]
[Needs("Model/HeadCover/ConfirmBtn", "Model/Display/LeftBtn", "Model/Display/RightBtn", "Model/Display/Head/FrontHair", "Model/Display/Head/BackHair")]
public class HairMachineItem : HairHoodItem
{
    const float CHILD_DIF_Y = 0.5f;

    /// <summary>Two styles make the doll so proud that it holds its head higher.</summary>
    static readonly (int Hair, float Height)[] proud = [(80, 0.148f), (150, 0.19f)];

    static readonly string[] buttons = ["HeadCover/ConfirmBtn", "Display/LeftBtn", "Display/RightBtn"];

    Node head = null!;
    float originalHeadY;
    int[] hairIds = [];

    /// <summary>The place of the style in its group.</summary>
    public int hairIndex { get => archiveData.state; private set => archiveData.state = value; }

    protected override float MoveTime => 0.65f;
    protected override float WorkTime => 1;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        head = Child("Display/Head");
        originalHeadY = head.LocalPosition.Y;
        Child("Display").Find("Color")?.GetComponent<SpriteRenderer>().SetSpriteColor(itemData.bodyColor);
        foreach (var button in buttons) ShowsPress(button);
        OnPress("HeadCover/ConfirmBtn", Confirm);
        OnClick("Display/LeftBtn", () => SetHair(hairIndex - 1));
        OnClick("Display/RightBtn", () => SetHair(hairIndex + 1));
        if (Params.IsEmpty) LogBadData("scriptParams should be a group of hair styles", text: "配置错误！");
        else if (GameConst.HAIR_IDS.ElementAtOrDefault(Params.Int() - 1) is { } group) hairIds = group;
        else LogBadData($"there is no group {Params.Whole} of hair styles");
        SetHair(hairIndex);
    }

    /// <summary>The styles go round. The first entry of a group is no hair, which isn't offered.</summary>
    public void SetHair(int index)
    {
        if (hairIds.Length == 0) return;
        hairIndex = index <= 0 ? hairIds.Length - 1 : index >= hairIds.Length ? 1 : index;
        var hair = hairIds[hairIndex];
        head.ShowHairStyle(hair);
        head.SetLocalY(originalHeadY + proud.FirstOrDefault(style => style.Hair == hair).Height);
    }

    protected override Heights ReadHeights(float drawn)
    {
        var drawnInside = backMask?.LocalPosition.Y ?? 0;
        return new(At(2, drawn), At(1, drawn), At(4, drawnInside), At(3, drawnInside));

        float At(int place, float or) => Params.KeyAt(place).Number(or: or);
    }

    protected override CharacterItem? FindCustomer() => hairIds.Length == 0 ? null : FindSeated();

    protected override float LowerFor(CharacterItem person) => person.IsChild() ? CHILD_DIF_Y : 0;

    protected override void GiveHair(CharacterItem person) => person.SetHair(hairIds[hairIndex]);

    protected override void ShowWork(bool on)
    {
        LoopEffect(itemData.dragEfc, Child("HeadCover").Find("DragEfc"), on);
        Hum(itemData.dragSound, on);
    }
}
