using static Brambletown.Game.CharacterCustomView;

namespace Brambletown.Game;

/// <summary>
/// A cell of the creator's grid: a head with one part exchanged, a garment or an accessory. It is switched off while it is out
/// of the list's window, and gets its picture when it first comes in.
/// </summary>
/// <param name="btn">A copy of the button's template.</param>
/// <param name="demos">Holds the templates of the previews, named as in <see cref="ObjectType"/>.</param>
public sealed class CharacterCustomViewBtnObjectC(Node btn, Node demos) : ListButton(btn)
{
    public enum ObjectType { Tops, Pants, Shoes, ChildClothing, Head, Item }

    /// <summary>Between these heights, counted from the top of the list's window, a part of the button is in it.</summary>
    const float HighestY = 110, LowestY = -860;

    readonly Node mask = btn.Find("Mask")!, nullIcon = btn.Find("NullIcon")!, selected = btn.Find("Selected")!;

    /// <summary>By <see cref="ObjectType"/>. Each is made when first needed, and kept for the later options of its kind.</summary>
    readonly OptionPreview?[] previews = new OptionPreview?[(int)ObjectType.Item + 1];

    ObjectType objType = ObjectType.Head;
    CharacterItem? character;
    CustomType headCustomType;
    bool isInited;
    float localY;

    /// <summary>The number of the part of the face, the hair or the garment; 0 is "none".</summary>
    public int Id { get; private set; }

    /// <summary>What a tap puts on: a garment or an accessory. Empty for a head, and for no accessory.</summary>
    public string itemId { get; private set; } = "";

    /// <summary>It belongs to the grid that is shown.</summary>
    public bool IsUsed { get; private set; }

    /// <summary>None unless it has got the picture of a head.</summary>
    public CharacterCustomViewBtnObjectCHead? head => isInited ? previews[(int)objType] as CharacterCustomViewBtnObjectCHead : null;

    public void InitHead(CharacterItem character, CustomType type, int id)
    {
        (this.character, headCustomType) = (character, type);
        Use(ObjectType.Head, id, "");
    }

    public void InitClothing(CustomType type, int id) => Use(type switch
    {
        CustomType.Tops => ObjectType.Tops,
        CustomType.Pants => ObjectType.Pants,
        CustomType.Shoes => ObjectType.Shoes,
        _ => ObjectType.ChildClothing,
    }, id, GetGarmentId(type, id));

    public void InitItem(string id) => Use(ObjectType.Item, 0, id);

    public void SetLocalXY(float x, float y) => btn.SetLocalXY(x, localY = y);

    public void IsSelected(bool val) => selected.Active = val;

    /// <summary>Frees it for another grid.</summary>
    public void Reset()
    {
        SetVisible(false);
        IsSelected(false);
        previews[(int)objType]?.SetVisible(false);
        IsUsed = isInited = false;
    }

    /// <param name="contentY">How far the list is scrolled.</param>
    public void CheckInitState(float contentY)
    {
        var isInWindow = localY + contentY is > LowestY and < HighestY;
        if (isInWindow && !isInited) InitPreview();
        SetVisible(isInWindow);
    }

    void Use(ObjectType type, int id, string item) => (objType, Id, itemId, IsUsed) = (type, id, item, true);

    void InitPreview()
    {
        isInited = true;
        nullIcon.Active = objType == ObjectType.Item ? itemId == "" : Id == 0;
        if (nullIcon.Active) return;
        var preview = previews[(int)objType] ??= NewPreview(demos.Find(objType.ToString())!.Copy(mask));
        switch (preview)
        {
            case CharacterCustomViewBtnObjectCHead face: face.SetLook(character!, headCustomType, Id); break;
            case GarmentPreview garment: garment.SetId(Id); break;
            case CharacterCustomViewBtnObjectCItem item: item.SetId(itemId); break;
        }
        preview.SetVisible(true);
    }

    OptionPreview NewPreview(Node root) => objType switch
    {
        ObjectType.Tops => new CharacterCustomViewBtnObjectCTops(root),
        ObjectType.Pants => new CharacterCustomViewBtnObjectCPants(root),
        ObjectType.Shoes => new CharacterCustomViewBtnObjectCShoes(root),
        ObjectType.ChildClothing => new CharacterCustomViewBtnObjectCChildClothing(root),
        ObjectType.Head => new CharacterCustomViewBtnObjectCHead(root),
        _ => new CharacterCustomViewBtnObjectCItem(root),
    };
}
