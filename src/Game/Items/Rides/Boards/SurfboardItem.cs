namespace Brambletown.Game;

/// <summary>A surfboard. Whoever stands on it balances while it lies on a <see cref="SurfMachineItem"/>.</summary>
[ScriptType(ItemScriptTypeConst.SURFBOARD)]
public class SurfboardItem : BoardItem
{
    bool isClrCharacterState;

    /// <summary>Told by the machine: whether the board is on its wave.</summary>
    public void IsClrCharacterState(bool val)
    {
        if (val == isClrCharacterState) return;
        isClrCharacterState = val;
        foreach (var character in characters)
            if (val) Balance(character);
            else StandAtEase(character);
    }

    protected override void OnGetOn(CharacterItem character, bool isRestored)
    {
        if (isClrCharacterState) Balance(character);
    }

    static void Balance(CharacterItem character)
    {
        character.ChangeHandState(Hand.State.KeepBalance);
        character.ChangeLegState(Leg.State.KeepBalance);
    }
}
