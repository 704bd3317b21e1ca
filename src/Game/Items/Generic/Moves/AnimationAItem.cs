namespace Brambletown.Game;

/// <summary>
/// A flying toy with a rope. A tap pulls the rope, and the gears turn and the wings flap, to the row's <c>dragSound</c>, until the next
/// pull. The 0,0 of "Rope" is drawn one unit above that of the model.
/// </summary>
[ScriptType(ItemScriptTypeConst.ANIMATION_A), Saves(AttributeName.STATE), Silent(Hook.DragSound)]
[Needs("Model/Gear", "Model/Rope", "Model/Body/LeftWing", "Model/Body/RightWing", "Model/Body/Head", "Model/Body/Tail")]
public class AnimationAItem : BaseItem
{
    public enum State { Close, Open }

    const float RopeUp = 1, RopeDown = 0.8f, PullTime = 1 / 6f, ReturnTime = 1;
    const float FlapSpeed = 3;

    /// <summary>The parts that move, with their degrees to each side.</summary>
    (Node Node, float Angle)[] parts = [];
    Node rope = null!;
    FrameAnimation gearAnim = null!;
    Countdown pull;
    float phase;

    public State state => archiveData.state == (int)State.Open ? State.Open : State.Close;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (rope, gearAnim) = (Child("Rope"), Child<FrameAnimation>("Gear"));
        parts = [(Child("Body"), 2), (Child("Body/Head"), -2), (Child("Body/Tail"), 2), (Child("Body/LeftWing"), 5), (Child("Body/RightWing"), -5)];
        gearAnim.IsLoop(true);
        SetState(state);
    }

    public void SetState(State val)
    {
        archiveData.state = (int)val;
        if (val == State.Open) gearAnim.Continue();
        else gearAnim.Stop();
        Hum(itemData.dragSound, on: val == State.Open);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (pull.IsRunning) return;
        pull.Start(PullTime + ReturnTime);
        SetState(state == State.Open ? State.Close : State.Open);
        Sound(AudioConst.BTN_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (pull.IsRunning)
        {
            pull.Ends();
            rope.SetLocalY(float.Lerp(RopeUp, RopeDown, MathF.Min(pull.Elapsed / PullTime, pull.Left / ReturnTime)));
        }
        if (state != State.Open) return;
        var flap = MathF.Sin(phase = (phase + FlapSpeed * Clock.FrameTime) % MathF.Tau);
        foreach (var (node, angle) in parts) node.SetLocalRotationZ(angle * flap);
    }
}
