namespace Brambletown.Game;

/// <summary>A dummy of a video camera: a tap on its lift raises or lowers it, and one on the camera tilts that.</summary>
[Needs("Model/LiftComponent/Camera")]
public class VidiconModelItem : BaseItem
{
    const float Duration = 1;
    const string Motor = "sound_vidicon_model_1";

    /// <summary>One after the other, and then from the beginning.</summary>
    static readonly float[] heights = [0.5f, 0.7f, 0.5f, 0.3f], angles = [0, 10, 0, -10];

    Node lift = null!, camera = null!;
    int height, angle;
    Tween? motion;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (lift, camera) = (Child("LiftComponent"), Child("LiftComponent/Camera"));
        OnTap(lift, () => Move(() => Tween.LocalY(lift, Next(heights, ref height), Duration, Rest, Ease.Linear)));
        OnTap(camera, () => Move(() => Tween.LocalRotation(camera, Next(angles, ref angle), Duration, Rest, Ease.Linear)));
    }

    void Move(Func<Tween> start)
    {
        if (motion is { IsRunning: true }) return;
        motion = start();
        Sound(AudioConst.BTN_1);
        Hum(Motor, on: true);
    }

    void Rest() => Hum(Motor, on: false);

    static float Next(float[] stops, ref int at) => stops[at = (at + 1) % stops.Length];
}
