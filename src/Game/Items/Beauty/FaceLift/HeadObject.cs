using TabType = Brambletown.Game.FaceLiftMachineItem.TabType;

namespace Brambletown.Game;

/// <summary>
/// A head on a <see cref="FaceLiftMachineItem"/>: the large one with the face that is being composed, or a small one that offers a
/// style. The drawing has a grown-up's face and hair as "Body1", and a child's as "Body2".
/// </summary>
public sealed class HeadObject(Node trans)
{
    readonly Node? adultBody = trans.Find("Body1"), childBody = trans.Find("Body2"), selected = trans.Find("Selected");
    Node? body = trans.Find("Body1");
    string prefix = "";

    /// <summary>The styles are as they were in the other layout, and have to be set again.</summary>
    public void SetCharacterType(FaceLiftMachineItem.CharacterType type)
    {
        var isChild = type == FaceLiftMachineItem.CharacterType.Child;
        adultBody.SetObjectActive(!isChild);
        childBody.SetObjectActive(isChild);
        (body, prefix) = isChild ? (childBody, BundleManager.CHILD_RES_PREFIX) : (adultBody, BundleManager.ADULT_RES_PREFIX);
    }

    /// <summary>Shows a style of a part of the face; 0 is none.</summary>
    public void SetPart(TabType part, int id) => Show(part.ToString(), prefix, id);

    /// <summary>They are the same for all ages.</summary>
    public void SetTattoo(int id) => Show("Tattoo", "", id);

    /// <summary>What a style shows besides, such as the white of the eyes, keeps its colours.</summary>
    public void SetColor(TabType part, Color color) =>
        body?.Find(part == TabType.BodyColor ? "Skin" : $"Face/{part}/Sprite")?.GetComponent<SpriteRenderer>().SetSpriteColor(color);

    public void SetVisible(bool val) => trans.Active = val;

    public void SetSelected(bool val) => selected.SetObjectActive(val);

    void Show(string part, string age, int id)
    {
        var isDrawn = body?.Find($"Face/{part}").ShowFacePart($"{age}{part.ToLowerInvariant()}{id}");
        if (isDrawn == false && id != 0) Log.Error($"{part}配置不存在：{id} (no row for this part of the face)");
    }
}
