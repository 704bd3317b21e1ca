namespace Brambletown.Game;

/// <summary>
/// A massage chair that steps through six modes when it is tapped: off, the shoulders, the legs, and both in three strengths,
/// which shake the whole chair. One child of "Btn" shows each mode.
/// </summary>
[ScriptType(ItemScriptTypeConst.MASSAGE_CHAIR), Saves(AttributeName.STATE), Needs("Model/Btn", "Model/SpineUp", "Model/SpineDown")]
public class MassageChairItem : BaseItem
{
    /// <summary>A smaller <c>state</c> is the row's, and no mode.</summary>
    const int SavedAbove = 10;
    const float ShakeSpeed = 8;

    /// <summary>The speeds of the two animations, and how far the chair shakes.</summary>
    static readonly (float Up, float Down, float Shake)[] Modes =
        [(0, 0, 0), (0.6f, 0, 0), (0, 0.6f, 0), (0.6f, 0.6f, 0.03f), (0.8f, 0.8f, 0.04f), (1, 1, 0.05f)];

    QvAnimation up = null!, down = null!;
    Jitter jitter;

    public int index { get => archiveData.state - SavedAbove; private set => archiveData.state = value + SavedAbove; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (up, down, jitter) = (new(Child("SpineUp")), new(Child("SpineDown")), new(Child("")));
        UpdateState();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        Sound(AudioConst.BTN_2);
        index++;
        UpdateState();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (Modes[index].Shake is > 0 and var amount) jitter.Drift(amount, ShakeSpeed);
    }

    void UpdateState()
    {
        if (index < 0 || index >= Modes.Length) index = 0;
        var mode = Modes[index];
        ShowOnly(Child("Btn"), index);
        PlayAnimation(up, mode.Up);
        PlayAnimation(down, mode.Down);
        if (mode.Shake == 0) jitter.Rest();
        Hum(AudioConst.MESSAGE_CHAIR_1, on: index != 0);
    }

    /// <summary>It goes on from where it is.</summary>
    static void PlayAnimation(QvAnimation animation, float timeScale) =>
        animation.Play(isLoop: true, trackTime: animation.GetTrackTime(), timeScale: timeScale, clearTrack: false);
}
