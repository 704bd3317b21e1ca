namespace Brambletown.Game;

/// <summary>
/// A tap moves the model to its child "EndPoint" in a second, and the next one moves it back. Both are points of the world, taken when
/// the place is entered.
/// </summary>
[Saves(AttributeName.STATE)]
[Needs("Model/EndPoint")]
public class QuicklyTouchChangePosItem : BaseItem
{
    public enum State { OriginalPoint, EndPoint }

    const float MoveTime = 1;

    Vector2 originalPoint, endPoint;
    Countdown move;

    /// <summary>Where the model is, or is going.</summary>
    public State state => archiveData.state == 0 ? State.OriginalPoint : State.EndPoint;

    public override void ResetState()
    {
        base.ResetState();
        (originalPoint, endPoint) = (Child("").Position.XY, Child("EndPoint").Position.XY);
        if (state == State.EndPoint) ShowMove(1);
    }

    public void SetState(State val)
    {
        if (val == state) return;
        archiveData.state = (int)val;
        ShowMove(1);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (move.IsRunning) return;
        Sound(AudioConst.BTN_1);
        archiveData.state = (int)(state == State.EndPoint ? State.OriginalPoint : State.EndPoint);
        move.Start(MoveTime);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!move.IsRunning) return;
        move.Ends();
        ShowMove(move.Progress);
    }

    void ShowMove(float progress) => model.SetXY(Vector2.Lerp(originalPoint, endPoint, state == State.EndPoint ? progress : 1 - progress));
}
