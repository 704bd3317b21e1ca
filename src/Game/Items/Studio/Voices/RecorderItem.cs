namespace Brambletown.Game;

/// <summary>
/// Touched, it listens and says back what it has heard a little deeper: with an echo, out of a bad loudspeaker or as in a cave,
/// if its row says so.
/// </summary>
[Needs("Model/Light")]
public class RecorderItem : VoiceItem
{
    const float Pitch = 0.9f, EchoTime = 0.25f, Distortion = 0.9f;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        audioSource.Pitch = Pitch;
    }

    protected override Node FindLight() => Child("Light");

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        TouchDownEvent();
    }

    public virtual void TouchDownEvent() => Record();

    protected override float[] Change(float[] take, int rate) => itemData.scriptParams switch
    {
        // Played at its lower pitch, all takes longer.
        var effect when effect.Contains('1') => SoundFilters.Echo(take, (int)(EchoTime * Pitch * rate)),
        var effect when effect.Contains('2') => SoundFilters.Distort(take, Distortion),
        var effect when effect.Contains('3') => SoundFilters.Cave(take, rate),
        _ => take,
    };
}
