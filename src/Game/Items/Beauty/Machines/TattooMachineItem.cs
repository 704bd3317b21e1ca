using IconType = Brambletown.Game.FaceLiftMachineItem.CharacterType;

namespace Brambletown.Game;

/// <summary>
/// A tattoo machine with a seat or a bed. Two arrows leaf through the tattoos on the head "Icon", which is as old as whoever came last,
/// and a button gives them the one that is seen. The first of all tattoos is none.
/// </summary>
[ScriptType(ItemScriptTypeConst.TATTOO_MACHINE), Saves(AttributeName.STATE), Preloads(PartsOfPeople = true)]
[Needs("Model/BtnLeft", "Model/BtnRight", "Model/BtnConfirm", "Model/EfcPoint", "Model/Icon/Body1/Face/Tattoo", "Model/Icon/Body2/Face/Tattoo")]
public class TattooMachineItem : BaseItem
{
    static readonly string[] buttons = ["BtnLeft", "BtnRight", "BtnConfirm"];

    HeadObject tattooIcon = null!;

    /// <summary>The seat, also after it has been taken away.</summary>
    BaseItem? targetItem;

    public int curIndex { get => archiveData.state; private set => archiveData.state = value; }

    public IconType iconType { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        tattooIcon = new(Child("Icon"));
        foreach (var button in buttons) ShowsPress(button);
        OnClick("BtnLeft", () => SetIndex(curIndex - 1));
        OnClick("BtnRight", () => SetIndex(curIndex + 1));
        OnPress("BtnConfirm", Confirm);
        SetIndex(curIndex);
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        if (targetItem != null && targetItem != item) LogBadData("it has several seats", text: "纹身机包含多个子物件、配置错误");
        targetItem = item;
        UpdateIconType();
        return true;
    }

    public override void OnChildAttachItem(BaseItem child, BaseItem item, AttachType attachType)
    {
        base.OnChildAttachItem(child, item, attachType);
        UpdateIconType();
    }

    /// <summary>The tattoos go round.</summary>
    public void SetIndex(int index)
    {
        curIndex = index < 0 ? GameConst.TATTOO_IDS.Length - 1 : index >= GameConst.TATTOO_IDS.Length ? 0 : index;
        tattooIcon.SetTattoo(GameConst.TATTOO_IDS[curIndex]);
    }

    void UpdateIconType()
    {
        if (targetItem?.FindSitter() is { } person) SetIconType(person.IsChild() ? IconType.Child : IconType.Adult);
    }

    void SetIconType(IconType type)
    {
        if (type == iconType) return;
        iconType = type;
        tattooIcon.SetCharacterType(type);
        SetIndex(curIndex);
    }

    void Confirm()
    {
        if (targetItem?.FindSitter() is not { } person)
        {
            Sound(AudioConst.ERROR);
            return;
        }
        person.SetTattoo(GameConst.TATTOO_IDS[curIndex]);
        Sound(AudioConst.BTN_1);
        Bang(Child("EfcPoint").Position with { Z = person.GetForefrontZ() }, up: 0.2f);
    }
}
