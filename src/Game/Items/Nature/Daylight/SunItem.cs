namespace Brambletown.Game;

/// <summary>
/// A dial with "Sun" and "Moon" that travels along with the view. Touched, it turns half way round, and day becomes night or
/// night day.
/// </summary>
[Saves(AttributeName.STATE)]
public class SunItem : BaseItem
{
    public enum State { Sun, Moon }

    const float ChangeTime = 4, HalfTurn = 180;

    /// <summary>It stays so far from both ends of the place.</summary>
    const float StartX = 3;

    Node? sun, moon;
    float width;
    Countdown change;

    public State state { get => (State)archiveData.state; private set => archiveData.state = (int)value; }

    bool IsDay => state != State.Moon;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (sun, moon) = (model?.Find("Sun"), model?.Find("Moon"));
        ShowAtRest();
        CameraManager.Instance.Bind(GameEvent.CAMERA_POS_CHANGED, OnCameraPositionChange);
    }

    public void InitWidth(float layerWidth)
    {
        width = layerWidth - 2 * StartX;
        UpdatePosition(CameraManager.Instance.percent);
    }

    public void OnCameraPositionChange(BaseEvent evt) => UpdatePosition(CameraManager.Instance.percent);

    /// <param name="fraction">How far the view is from the left (0) to the right (1) end of the place.</param>
    public void UpdatePosition(float fraction) => Node.SetLocalX(StartX + width * fraction);

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        TriggerTouchUpEvent();
    }

    public override void TriggerTouchUpEvent()
    {
        if (!change.IsRunning) PlayChangeAnim();
    }

    public void PlayChangeAnim()
    {
        state = IsDay ? State.Moon : State.Sun;
        sun.SetObjectActive(true);
        moon.SetObjectActive(true);
        change.Start(ChangeTime);
        GlobalEventSystem.Fire(new(GameEvent.CHANGE_SUN_STATE, IsDay));
    }

    /// <summary>Without the base: it is never dragged.</summary>
    public override void LateTick()
    {
        if (!change.IsRunning) return;
        if (change.Ends()) ShowAtRest();
        else model.SetLocalRotationZ(HalfTurn * (IsDay ? 1 + change.Progress : change.Progress));
        GlobalEventSystem.Fire(new(GameEvent.CHANGE_SUN_LIGHT, IsDay ? change.Progress : 1 - change.Progress));
    }

    void ShowAtRest()
    {
        model.SetLocalRotationZ(IsDay ? 0 : HalfTurn);
        ShowEither(IsDay, sun, moon);
    }

    public override void OnScriptDestroy()
    {
        CameraManager.Instance.UnBind(GameEvent.CAMERA_POS_CHANGED, OnCameraPositionChange);
        base.OnScriptDestroy();
    }
}
