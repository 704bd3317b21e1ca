namespace Brambletown.Game;

/// <summary>Skis: whoever stands on them bends the leading leg. With the <c>type</c> SKI they run down a <see cref="SkiRunItem"/>.</summary>
[ScriptType(ItemScriptTypeConst.SKI)]
public class SkiItem : BoardItem
{
    public override void FlipHorizontal(bool turnToFront)
    {
        base.FlipHorizontal(turnToFront);
        foreach (var character in characters) LiftLeg(character);
    }

    protected override void OnGetOn(CharacterItem character, bool isRestored) => LiftLeg(character);

    void LiftLeg(CharacterItem character) => character.ChangeLegState(IsFrontSide() ? Leg.State.RightLiftUpA : Leg.State.LeftLiftUpA);
}
