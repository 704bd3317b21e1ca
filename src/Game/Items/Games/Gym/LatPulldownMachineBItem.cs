namespace Brambletown.Game;

/// <summary>
/// A frame for pull-ups. A grown-up kneels on a <see cref="LatPulldownMachineBPlatformItem"/>, which stands at the same spot,
/// and goes up and down with it.
/// </summary>
[ScriptType(ItemScriptTypeConst.LAT_PULLDOWN_MACHINE_B), Needs("Model/LineFront")]
public class LatPulldownMachineBItem : WeightStackItem
{
    /// <summary>The local y of the seat's model halfway through a stroke, and how far it goes each way.</summary>
    const float SeatY = 2.66f, SeatWay = 0.15f;

    SpriteRenderer lineFront = null!;
    Node pulley = null!;

    /// <summary>Set by the seat.</summary>
    public LatPulldownMachineBPlatformItem? platformItem { get; set; }

    protected override Hand.State Arms => Hand.State.FITNESS_1;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        lineFront = Child<SpriteRenderer>("LineFront");
        pulley = Child("MPullPoint");
    }

    protected override void ChangeCharacterState(CharacterItem rider, bool changeToDefault)
    {
        base.ChangeCharacterState(rider, changeToDefault);
        rider.ChangeLegState(changeToDefault ? Leg.State.Default : Leg.State.FITNESS_1);
    }

    protected override void SetProgress(float val)
    {
        var rise = SetWeightPlates(val);
        if (!platformItem.IsAlive() || platformItem.model is not { } seat) return;
        seat.SetLocalY(SeatY - SeatWay * val - rise);
        StretchSprite(lineFront, pulley.Position.Y - seat.Position.Y);
    }
}
