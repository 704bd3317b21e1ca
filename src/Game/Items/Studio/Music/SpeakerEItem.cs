namespace Brambletown.Game;

/// <summary>
/// A speaker with a knob for its speed, "Btn/BtnSpeed", which slides a unit to the right. At the left the music stands still, in the
/// middle it is as it was written. The row needs <c>lockCamera</c>, or the view goes along.
/// </summary>
[ScriptType(ItemScriptTypeConst.SPEAKER_E), Saves(AttributeName.FLOAT_PARAM_1), Needs("Model/Btn/BtnSpeed")]
public class SpeakerEItem : SpeakerItem
{
    const float MAX_X = 1, Normal = 0.5f;

    /// <summary>0 is what a record has that doesn't know of the knob, so it is saved as one more than it is.</summary>
    const float SavedAs0 = 1;

    SlidingKnob btnSpeed = null!;

    /// <summary>0 to 1.</summary>
    public float btnSpeedX
    {
        get => archiveData.floatParam1 >= SavedAs0 ? archiveData.floatParam1 - SavedAs0 : Normal;
        private set => archiveData.floatParam1 = value + SavedAs0;
    }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        var knob = Child("Btn/BtnSpeed");
        btnSpeed = new(knob, slot: new(MAX_X, 0)) { Value = btnSpeedX };
        OnPress(knob, () => btnSpeed.Take(lastTouchEvtData!), btnSpeed.LetGo);
        UpdateSpeed();
    }

    public override void TouchMove(TouchEventData touchEventData)
    {
        base.TouchMove(touchEventData);
        if (btnSpeed.Follow(touchEventData)) UpdateSpeed();
    }

    protected override bool AnswerTap(TouchEventData? finger) => !btnSpeed.IsHeldBy(finger) && base.AnswerTap(finger);

    protected override AudioPlayer TakePlayer()
    {
        var player = base.TakePlayer();
        player.source.Pitch = btnSpeedX / Normal;
        return player;
    }

    void UpdateSpeed()
    {
        btnSpeedX = btnSpeed.Value;
        audioPlayer?.source.Pitch = btnSpeedX / Normal;
    }
}
