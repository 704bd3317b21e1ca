/*
 * Gives the rhythm game of the base class its drums: falling notes, their scoring bands, and
 * trumpets and lamps that follow the rounds. The base moves through the stages and calls
 * RoundInit, RoundEnd and Finish, which start and stop the animations here. A beat on either drum
 * makes its sound, dips the drum, flashes and then goes to Press without a side, so it can start a
 * game or meet any note.
 */
namespace Brambletown.Game;

/// <summary>A rhythm game whose notes fall, while trumpets play and lamps blink. Either drum serves every note, and sounds at any time.</summary>
[ScriptType(ItemScriptTypeConst.DRUMMANIA_MACHINE)]
[Needs("Model/BG2/BoomL/imgL", "Model/BG2/BoomR/imgR", "Model/BG2/LLampAnima", "Model/BG2/RLampAnima", "Model/LAnima", "Model/RAnima")]
[Needs("Model/NoteBox", "Model/Drummania", "Model/CreatePoint", "Model/ReadyGo", "Model/Countdown", "Model/Num", "Model/Miss", "Model/AddSorce")]
public class DrummaniaMachineItem : RhythmMachineItem
{
    const float START_POSY = 0.42f, END_POSY = -1.22f, Spread = 0.172f, FlashTime = 0.5f, RestY = -0.126f, PressedY = -0.13f;

    static readonly string[] LeftBeats = Beats(first: 1), RightBeats = Beats(first: 3);

    Node drummaniaTrans = null!;
    Glimpse flashL = null!, flashR = null!;
    FrameAnimation[] trumpets = [], lampAnims = [];

    protected override string Music => AudioConst.DRUMMANIA_BG;

    /// <summary>
    /// Wait leaves a second between the end of the last note and the moment the score moves to the
    /// middle.
    /// </summary>
    protected override ScoreLayout Layout => new(InGame: new(0.5f, 0.583f), Scale: 0.6f, AtEnd: new(0, 0.28f), Wait: 1);

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        drummaniaTrans = Child("Drummania");
        (flashL, flashR) = (new(Child("BG2/BoomL/imgL")), new(Child("BG2/BoomR/imgR")));
        trumpets = [Child<FrameAnimation>("LAnima"), Child<FrameAnimation>("RAnima")];
        lampAnims = [Child<FrameAnimation>("BG2/LLampAnima"), Child<FrameAnimation>("BG2/RLampAnima")];
        OnPress("BG2/BoomL", () => Beat(LeftBeats, flashL));
        OnPress("BG2/BoomR", () => Beat(RightBeats, flashR));
        model?.Find("BG2/BoomMin").SetObjectActive(false);
        Play(trumpets, false);
        Play(lampAnims, false);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        drummaniaTrans.SetLocalY(RestY);
    }

    public override void LateTick()
    {
        base.LateTick();
        // Stepped here in every stage, because the drums can be struck while no game runs, when
        // the base's LateTick returns early.
        flashL.Step();
        flashR.Step();
    }

    /// <summary>
    /// Used notes go to the back of the pool, so taking the first lets them come in turn, each at a
    /// new x. The fall of 1.64 units at 0.7 a second takes about 2.3 seconds.
    /// </summary>
    protected override RhythmLane MakeLane() => new(Child("NoteBox"), new(START_POSY, END_POSY, Speed: 0.7f, Gap: 0.66f), static notes =>
    {
        notes[0].SetLocalX(Chance.Range(-Spread, Spread));
        return notes[0];
    });

    /// <summary>
    /// The notes fall, so the bounds must keep sinking. At 0 a press is ignored, at -0.2 it uses up
    /// the note as a miss, at -0.65 it earns 3, and at -0.95 it is a miss again.
    /// </summary>
    protected override int IsHit(float curPosY) => curPosY switch
    {
        >= -0.121f => OutOfReach,
        >= -0.3f => 0,
        >= -0.5f => 1,
        >= -0.6f => 2,
        >= -0.7f => 3,
        >= -0.8f => 2,
        >= -0.9f => 1,
        _ => 0,
    };

    protected override void RoundInit()
    {
        base.RoundInit();
        Play(trumpets, true);
        Play(lampAnims, true);
    }

    /// <summary>
    /// Trumpets and music stop as the score begins to grow, while the lamps blink on until Finish.
    /// </summary>
    protected override void RoundEnd()
    {
        base.RoundEnd();
        Play(trumpets, false);
        Hum(Music, on: false);
    }

    protected override void Finish()
    {
        base.Finish();
        Play(lampAnims, false);
    }

    /// <summary>
    /// The 3 is a count, not a last number: from 1 it gives the sounds 1 to 3, from 3 the sounds 3
    /// to 5.
    /// </summary>
    static string[] Beats(int first) => [.. Enumerable.Range(first, 3).Select(number => AudioConst.DRUMMANIA + number)];

    static void Play(FrameAnimation[] books, bool val)
    {
        foreach (var book in books)
            if (val) book.Play(isLoop: true);
            else book.Rewind();
    }

    void Beat(string[] sounds, Glimpse flash)
    {
        Sound(sounds);
        drummaniaTrans.SetLocalY(PressedY);
        flash.Show(FlashTime);
        Press();
    }
}
