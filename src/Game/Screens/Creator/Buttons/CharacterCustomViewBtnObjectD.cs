using System.Globalization;

namespace Brambletown.Game;

/// <summary>A place on the band of the character creator, with somebody in it. Whoever is selected grows a little.</summary>
public sealed class CharacterCustomViewBtnObjectD : ListButton
{
    /// <summary>The scale of the person, and that of the selected one.</summary>
    public const float NORMAL_ANIM_VAL = 80, MAX_ANIM_VAL = 85;

    /// <summary>Of scale, a second.</summary>
    const float GrowSpeed = 30;

    const float EfcY = -90, EfcZ = -0.4f, EfcScale = 106;

    /// <summary>The lower row stands before the upper one.</summary>
    public float characterZ;

    Node? character;
    float curAnimVal = NORMAL_ANIM_VAL, targetAnimVal = NORMAL_ANIM_VAL;

    public CharacterCustomViewBtnObjectD(Node btn) : base(btn) => btn.MakeRoomForPeople();

    /// <summary>Which of the creator's people it stands for. The node is named after it.</summary>
    public int CharacterIndex
    {
        get;
        set => (field, btn.Name) = (value, value.ToString(CultureInfo.InvariantCulture));
    }

    public void SetCharacter(CharacterItem character, float scale, float localY)
    {
        this.character = character.Node;
        character.StandOn(btn, scale, new(0, localY, characterZ));
        character.SetVisible(true);
    }

    /// <param name="val">Whether it is the selected one.</param>
    /// <param name="efc">What marks the selected one: it comes over to this button.</param>
    /// <param name="needAnim">Otherwise the person has the new size at once.</param>
    public void IsSelected(bool val, Node? efc, bool needAnim)
    {
        targetAnimVal = val ? MAX_ANIM_VAL : NORMAL_ANIM_VAL;
        if (!needAnim) SetCharacterScale(targetAnimVal);
        if (!val || efc == null) return;
        efc.SetParent(btn);
        (efc.LocalPosition, efc.LocalScale, efc.Active) = (new(0, EfcY, characterZ + EfcZ), new(EfcScale, EfcScale, 1), true);
    }

    public void ResetSelectedState() => IsSelected(false, null, needAnim: false);

    public void Update(float time)
    {
        if (curAnimVal != targetAnimVal) SetCharacterScale(MathUtil.Toward(curAnimVal, targetAnimVal, GrowSpeed * time));
    }

    void SetCharacterScale(float val) => character.SetLocalScaleXY(curAnimVal = val);
}
