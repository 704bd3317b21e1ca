namespace Brambletown.Game;

/// <summary>
/// An exercise bike, seen from the front: its pedals go up and down under a grown-up, who rides along if the row's
/// <c>state</c> is 1.
/// </summary>
[ScriptType(ItemScriptTypeConst.BICYCLE_PEDAL_SIMULATION), Needs("Model/BicyclePedalL", "Model/BicyclePedalR")]
public class BicyclePedalSimulationItem : ExerciseMachineItem
{
    const float LeftY = -0.0875f, RightY = -0.0475f, Stroke = 0.0275f;

    Node leftPedal = null!, rightPedal = null!;

    protected override float Rate => 8;

    protected override float ReturnRate => 60;

    protected override Hand.State Arms => Hand.State.RIDING_A;

    protected override bool KeepsGoing => true;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (leftPedal, rightPedal) = (Child("BicyclePedalL"), Child("BicyclePedalR"));
        SetProgress(-1);
    }

    protected override void ChangeCharacterState(CharacterItem rider, bool changeToDefault)
    {
        if (!changeToDefault && itemData.state != 1) return;
        base.ChangeCharacterState(rider, changeToDefault);
        rider.ChangeLegState(changeToDefault ? Leg.State.Default : Leg.State.RidingA);
    }

    protected override void SetProgress(float val)
    {
        leftPedal.SetLocalY(LeftY - Stroke * val);
        rightPedal.SetLocalY(RightY + Stroke * val);
    }
}
