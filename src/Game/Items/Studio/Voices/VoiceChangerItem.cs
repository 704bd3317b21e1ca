namespace Brambletown.Game;

/// <summary>
/// A machine with a microphone and a display. Whoever speaks into the microphone hears themselves in the voice that the display
/// shows: a giant's, a mouse's... A tap on the display shows the next one.
/// </summary>
[ScriptType(ItemScriptTypeConst.VOICE_CHANGER)]
[Needs("Model/Microphone/Light", "Model/Displayer")]
public class VoiceChangerItem : VoiceItem
{
    readonly VoiceProcessor processor = new();
    Node microphone = null!, displayer = null!;
    string[] voiceTypes = [];
    int curVoiceIndex;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        voiceTypes = Params.Texts();
        microphone = Button("Microphone");
        displayer = Button("Displayer");
    }

    protected override Node FindLight() => Child("Microphone/Light");

    public override void TouchUpOnSameItem(TouchEventData touchEventData)
    {
        base.TouchUpOnSameItem(touchEventData);
        var button = ButtonAt(touchEventData);
        if (button == microphone && !isRecord) Record();
        else if (button == displayer) SetVoiceIndex(curVoiceIndex + 1);
        else return;
        Sound(AudioConst.BTN_1);
    }

    public override void Record()
    {
        audioSource.Stop();
        base.Record();
    }

    public void SetVoiceIndex(int v)
    {
        curVoiceIndex = v < voiceTypes.Length ? v : 0;
        ShowOnly(displayer, curVoiceIndex);
    }

    protected override float[] Change(float[] take, int rate)
    {
        // Any other code keeps the last voice.
        (processor.Semitones, processor.Tempo, processor.Rate) = voiceTypes.ElementAtOrDefault(curVoiceIndex) switch
        {
            "0" => (1, 1.5f, 0.6666f),
            "1" => (1, 0.6666f, 1.5f),
            "2" => (10, 1, 1),
            "3" => (-8, 1.2f, 0.833333f),
            _ => (processor.Semitones, processor.Tempo, processor.Rate),
        };
        var changed = processor.Process(take, rate);
        Array.Resize(ref changed, take.Length);
        return changed;
    }
}
