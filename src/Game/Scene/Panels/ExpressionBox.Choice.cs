using Slot = Brambletown.Game.ItemComponentTrigger.Type;

namespace Brambletown.Game;

// The chosen mood or pose, and how people get it. Each goes by a word and its number, such as "Expression5" or "Action12"; 0
// is a plain face, or no pose.
public sealed partial class ExpressionBox
{
    ExpressionBtn? selectBtn;

    /// <summary>Chooses the one on that button; the same one again, or null, chooses none.</summary>
    public void SetSelectExpression(Node? node)
    {
        if (selectBtn?.btn == node) node = null;
        selectBtn = null;
        foreach (var btn in btns)
        {
            btn.IsSelected(btn.btn == node);
            if (btn.btn == node) selectBtn = btn;
        }
    }

    public bool IsSelectBtnEmpty() => selectBtn == null;

    /// <summary>Gives the chosen one to somebody who was touched. False if there is none, or none for them.</summary>
    public bool GiveSelected(BaseItem? to) => selectBtn != null && Give(ParseBtnName(selectBtn.btn), to, isTouched: true);

    /// <summary>What a button gives.</summary>
    public string ParseBtnName(Node btn)
    {
        var icon = btn.GetChild(0)?.Name;
        return icon == null || icon == NoPicture || btn.Name == "BtnReset" ? $"{ebType}0" : icon["Btn".Length..];
    }

    /// <summary>A mood is taken with the face, a pose with the whole body.</summary>
    public static bool IsTakenBy(string name, Slot slot) => slot == Slot.Face || slot == Slot.Body && IsAction(name);

    /// <summary>Babies make faces, but strike no poses.</summary>
    /// <param name="name">See <see cref="ParseBtnName"/>.</param>
    /// <param name="to">Whoever it is for; things take nothing.</param>
    /// <param name="isTouched">The finger is still on them, and doesn't end the pose when it leaves.</param>
    public static bool Give(string name, BaseItem? to, bool isTouched)
    {
        if (to is not CharacterItem person) return false;
        var isAction = IsAction(name);
        if (isAction && !person.IsScriptType(ItemScriptTypeConst.CHARACTER)) return false;
        var number = int.Parse(name.AsSpan(isAction ? nameof(EBType.Action).Length : nameof(EBType.Expression).Length));
        if (isAction) person.SetAction((CharacterItem.ActionType)number, isTouched);
        else person.SetExpression((Face.Expression)number);
        AudioManager.Instance.PlaySound(AudioConst.BTN_EXPRESSION_1);
        return true;
    }

    static bool IsAction(string name) => name.StartsWith(nameof(EBType.Action), StringComparison.Ordinal);
}
