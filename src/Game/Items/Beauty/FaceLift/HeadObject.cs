using TabType = Brambletown.Game.FaceLiftMachineItem.TabType;

namespace Brambletown.Game;

/// <summary>
/// A head on a <see cref="FaceLiftMachineItem"/>: the large one with the face that is being composed, or a small one that offers a
/// style. The drawing has a grown-up's face and hair as "Body1", and a child's as "Body2".
/// </summary>
public sealed class HeadObject
{
    /// <summary>What takes a colour, by <see cref="TabType"/>.</summary>
    static readonly string[] tinted =
        ["Face/Brow/Sprite", "Face/Eye/Sprite", "Face/Nose/Sprite", "Face/Mouth/Sprite", "Face/Feature/Sprite", "Skin"];

    readonly Node trans;
    readonly Node? adultBody, childBody, selected;
    readonly SpriteRenderer?[] renderers = new SpriteRenderer?[tinted.Length];
    Node? face;
    string prefix = "";

    public HeadObject(Node trans)
    {
        this.trans = trans;
        (adultBody, childBody, selected) = (trans.Find("Body1"), trans.Find("Body2"), trans.Find("Selected"));
        SetCharacterType(FaceLiftMachineItem.CharacterType.Adult);
    }

    /// <summary>Styles and colours are as they were in the other layout, and have to be set again.</summary>
    public void SetCharacterType(FaceLiftMachineItem.CharacterType type)
    {
        var isChild = type == FaceLiftMachineItem.CharacterType.Child;
        adultBody.SetObjectActive(!isChild);
        childBody.SetObjectActive(isChild);
        var body = isChild ? childBody : adultBody;
        (face, prefix) = (body?.Find("Face"), isChild ? BundleManager.CHILD_RES_PREFIX : BundleManager.ADULT_RES_PREFIX);
        for (var i = 0; i < tinted.Length; i++) renderers[i] = body?.Find(tinted[i])?.GetComponent<SpriteRenderer>();
    }

    /// <summary>Shows a style of a part of the face; 0 is none.</summary>
    public void SetPart(TabType part, int id) => face.ShowFacePart(part.ToString(), prefix, id);

    /// <summary>They are the same for all ages.</summary>
    public void SetTattoo(int id) => face.ShowFacePart("Tattoo", "", id);

    /// <summary>What a style shows besides, such as the white of the eyes, keeps its colours.</summary>
    public void SetColor(TabType part, Color color) => renderers[(int)part].SetSpriteColor(color);

    public void SetVisible(bool val) => trans.Active = val;

    public void SetSelected(bool val) => selected.SetObjectActive(val);
}
