namespace Brambletown.Game;

/// <summary>
/// A scissor lift, drawn at the top: a tap lowers or raises it. Each of its two arms has four links, and each link hangs on the one
/// below as "Pole/Point".
/// </summary>
[ScriptType(ItemScriptTypeConst.LIFTER), Saves(AttributeName.STATE)]
[Needs("Model/Body", "Model/Platform", "Model/Front/Door", "Model/Front/Btn", "Model/Pole/LeftPole", "Model/Pole/RightPole")]
public class LifterItem : TimedLiftItem
{
    public enum State { Bottom, Top }

    const float Stroke = 0.56f, FoldedAngle = 18;

    /// <summary>How much of the angle each link of the left arm turns, from below. The right arm mirrors it.</summary>
    static readonly float[] LinkShares = [-0.5f, 1, -1, 1];

    RaisedPart[] parts = [];
    Node[] leftPoles = [], rightPoles = [];

    /// <summary>While it moves: where it goes.</summary>
    public State state { get => (State)archiveData.state; private set => archiveData.state = (int)value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        parts = [new(Child("Body")), new(Child("Front/Door")), new(Child("Platform"))];
        (leftPoles, rightPoles) = (Links("Pole/LeftPole"), Links("Pole/RightPole"));
        ShowsAnyPress(Child("Front/Btn"));
        state = (State)CheckedIndex(data.state, 2);
        ShowAt((int)state);
    }

    Node[] Links(string arm) =>
        [.. LinkShares.Select((_, at) => Child(arm + string.Concat(Enumerable.Repeat("/Pole/Point", at))))];

    protected override void ShowAt(float position)
    {
        foreach (var part in parts) part.Raise(Stroke * (position - 1));
        var angle = FoldedAngle * (1 - position);
        for (var i = 0; i < LinkShares.Length; i++)
        {
            leftPoles[i].SetLocalRotationZ(angle * LinkShares[i]);
            rightPoles[i].SetLocalRotationZ(-angle * LinkShares[i]);
        }
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        Sound(isPlayAnim ? AudioConst.ERROR : AudioConst.BTN_1);
        if (isPlayAnim) return;
        state = state == State.Top ? State.Bottom : State.Top;
        Move(from: 1 - (int)state, to: (int)state);
        PlayDragSound();
    }

    protected override void OnArrive() => StopDragSound();
}
