/*
 * Gives the rhythm game of the base class its dancing form: the lane of arrows, the scoring bands,
 * the prize steps and a button for each side. The base runs the stages and calls MakeLane from its
 * Init, before the fields here are set. A button passes its side to Press, which then judges only
 * arrows whose local x has that sign.
 */
namespace Brambletown.Game;

/// <summary>
/// A rhythm game whose arrows rise on the left and on the right, as they are drawn in "ArrowBox", with a button for each side.
/// Every ten points from twenty to fifty win a better prize.
/// </summary>
[ScriptType(ItemScriptTypeConst.DANCE_MACHINE)]
[Needs("Model/Btn1", "Model/Btn2", "Model/ArrowBox", "Model/BG/Silhouette", "Model/MusicAnimaBox/Anima", "Model/CreatePoint")]
[Needs("Model/ReadyGo", "Model/Countdown", "Model/Num", "Model/Miss", "Model/AddSorce")]
public class DanceMachineItem : RhythmMachineItem
{
    const float START_POSY = -1.136f, END_POSY = 0.4f, HopTime = 0.17f;

    Node btn1 = null!, btn2 = null!, silhouette = null!;
    Metronome silTimer;

    protected override string Music => AudioConst.DANCE_MACHINE_1;

    protected override ScoreLayout Layout => new(InGame: new(0.8f, 0.437f), Scale: 1, AtEnd: new(-0.09f, 0.765f));

    /// <summary>
    /// Scores of 20 to 29 give 0, 30 to 39 give 1, 40 to 49 give 2. Twenty arrows at three points
    /// make 60, which would give 4, hence the cap at 3. It is read only once PrizeScore is reached.
    /// </summary>
    protected override int PrizeIndex => Math.Min((curScore - PrizeScore) / 10, 3);

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (btn1, btn2, silhouette) = (Child("Btn1"), Child("Btn2"), Child("BG/Silhouette"));
        OnPress(btn1, () => Step(btn1, side: -1));
        OnPress(btn2, () => Step(btn2, side: 1));
        Child("BG").Active = Child("MusicAnimaBox/Anima").Active = true;
        RunDragEffect(on: true);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        btn1.SetBtnState(false);
        btn2.SetBtnState(false);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (silTimer.Every(HopTime)) silhouette.SetLocalY(-silhouette.LocalPosition.Y);
    }

    /// <summary>
    /// The rise of 1.536 units at 0.5 a second takes about 3 seconds, and the gap keeps the second
    /// arrow a second behind.
    /// </summary>
    protected override RhythmLane MakeLane() =>
        new(Child("ArrowBox"), new(START_POSY, END_POSY, Speed: 0.5f, Gap: 0.5f), static arrows => Chance.Pick(arrows));

    /// <summary>
    /// The first arm that fits wins, so the bounds must keep rising. At -0.5 a press is ignored, at
    /// -0.3 it uses up the arrow as a miss, at -0.08 it earns 2 and at 0 it earns 3.
    /// </summary>
    protected override int IsHit(float curPosY) => curPosY switch
    {
        <= -0.415f => OutOfReach,
        < -0.2f => 0,
        <= -0.1f => 1,
        <= -0.05f => 2,
        <= 0.05f => 3,
        <= 0.1f => 2,
        <= 0.2f => 1,
        _ => 0,
    };

    void Step(Node button, int side)
    {
        button.SetBtnState(true);
        if (stage == Stage.Game) Sound(AudioConst.BTN_1);
        Press(side);
    }
}
