namespace Brambletown.Game;

/// <summary>
/// A turntable, whose arm swings over the turning record. "BtnPS" plays the next track, "BtnA" slides its volume and "BtnB" its speed,
/// and "BtnReset" brings both back. "scriptParams" has a word and then the ids of its speakers, with "|" between them; the speakers,
/// whose taps play the next track too, have anything else. The row needs <c>lockCamera</c>, or the view goes along with the knobs.
/// </summary>
[ScriptType(ItemScriptTypeConst.TUNING_MACHINE), Saves(AttributeName.FLOAT_PARAM_1, AttributeName.FLOAT_PARAM_2)]
public class TuningMachineItem : SpeakerSystemItem
{
    /// <summary>How far the knobs slide.</summary>
    const float MAX_Y = 0.43f;

    const float FullVolume = 1, NormalSpeed = 0.5f, MusicRange = 200;

    /// <summary>Of the arm beside the record, in degrees, and how many it goes a second.</summary>
    const float RestAngle = -14, PoleSpeed = 10;

    /// <summary>Of the record at full speed, in degrees a second.</summary>
    const float RecordSpeed = -120;

    Node pole = null!, rotateObj = null!, animTrans = null!;
    SlidingKnob btnA = null!, btnB = null!;
    float rotateAngle, curPoleAngle;

    /// <summary>The volume and the speed, 0 to 1.</summary>
    public float parmAVal { get => archiveData.floatParam1; private set => archiveData.floatParam1 = value; }

    public float parmBVal { get => archiveData.floatParam2; private set => archiveData.floatParam2 = value; }

    float TargetPoleAngle => musicIndex > 0 ? 0 : RestAngle;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (Params.Count != 2) return;
        SetSpeakers(Params.Piece(1, '|').Texts());
        (pole, rotateObj, animTrans) = (Child("Pole"), Child("RotateObj"), Child("Anim"));
        animTrans.Active = false;
        TurnPole(RestAngle);
        btnA = AddKnob("BtnAPanel/BtnA", parmAVal);
        btnB = AddKnob("BtnBPanel/BtnB", parmBVal);
        ShowsPress("BtnPS");
        ShowsPress("BtnReset");
    }

    public override void ResetState()
    {
        base.ResetState();
        if (IsMachine) TurnPole(TargetPoleAngle);
    }

    public override void TouchMove(TouchEventData touchEventData)
    {
        base.TouchMove(touchEventData);
        if (IsMachine && (btnA.Follow(touchEventData) | btnB.Follow(touchEventData))) ApplyKnobs();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!IsMachine) return;
        if (musicIndex > 0) rotateObj.SetLocalRotationZ(rotateAngle = (rotateAngle + RecordSpeed * parmBVal * Clock.FrameTime) % 360);
        if (curPoleAngle != TargetPoleAngle) TurnPole(MathUtil.Toward(curPoleAngle, TargetPoleAngle, PoleSpeed * Clock.FrameTime));
    }

    protected override bool AnswerTap(TouchEventData? finger)
    {
        if (!IsMachine) return base.AnswerTap(finger);
        if (btnA.IsHeldBy(finger) || btnB.IsHeldBy(finger)) return false;
        switch (ButtonAt(finger)?.Name)
        {
            case "BtnPS":
                ChangeToNextMusic();
                return true;
            case "BtnReset":
                (btnA.Value, btnB.Value) = (FullVolume, NormalSpeed);
                ApplyKnobs();
                return true;
            default:
                return false;
        }
    }

    protected override AudioPlayer TakePlayer()
    {
        var player = GetAudioPlayer(is3DAudio: true, MusicRange);
        Tune(player);
        return player;
    }

    protected override void ShowMusic(bool isPlaying)
    {
        base.ShowMusic(isPlaying);
        animTrans.Active = isPlaying;
    }

    SlidingKnob AddKnob(string path, float value)
    {
        var node = Child(path);
        var knob = new SlidingKnob(node, slot: new(0, MAX_Y)) { Value = value };
        OnPress(node, () => knob.Take(lastTouchEvtData!), knob.LetGo);
        return knob;
    }

    void ApplyKnobs()
    {
        (parmAVal, parmBVal) = (btnA.Value, btnB.Value);
        if (audioPlayer != null) Tune(audioPlayer);
    }

    void Tune(AudioPlayer player)
    {
        player.volumn = parmAVal;
        player.source.Pitch = parmBVal / NormalSpeed;
    }

    void TurnPole(float angle) => pole.SetLocalRotationZ(curPoleAngle = angle);
}
