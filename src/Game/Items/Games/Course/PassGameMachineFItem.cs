/*
 * Drives a fist from BeginPoint to EndPoint and back, one turn of curVal for each punch, with a
 * random wait in between. While it runs, Work rolls the eyes and either counts down waitTimer or
 * calls Punch, which moves the fist and then pushes those it caught by the same distance. Stopped
 * in mid-stroke, the base class brings the fist home through SetCurVal, without pushing.
 */
namespace Brambletown.Game;

/// <summary>
/// A fist with rolling eyes that punches down every second or two, and pushes people off the near edge of their platform. The
/// row's drag sound is heard during a punch.
/// </summary>
[ScriptType(ItemScriptTypeConst.PASS_GAME_MACHINE_F), Silent(Hook.DragSound)]
[Needs("Model/Fist/CheckPoint", "Model/BeginPoint", "Model/EndPoint")]
public class PassGameMachineFItem : StrokeMachineItem
{
    const string targetPlatformId = "s83mask7";
    const float Speed = 6, EyeSpeed = 3, EyeRadius = 0.15f, DropGap = 0.2f;

    PassGameMachineFItemEye[] eyes = [];
    Node fist = null!, checkPoint = null!, beginPoint = null!, endPoint = null!;
    BoxCollider checkColl = null!;
    Countdown waitTimer;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (fist, checkPoint, beginPoint, endPoint) = (Child("Fist"), Child("Fist/CheckPoint"), Child("BeginPoint"), Child("EndPoint"));
        checkColl = Child<BoxCollider>("Fist");
        // The pupils start half a turn apart, and the search ends at the first eye that is
        // missing.
        for (var at = 0; at < 2 && fist.Find($"Eye{at + 1}/Sprite") is { } pupil; at++) eyes = [.. eyes, new(pupil, at * MathF.PI)];
        SetCurVal(0);
    }

    public override void UpdateState(StateEnum stateEnum)
    {
        base.UpdateState(stateEnum);
        // Started in mid-stroke it goes on, rather than waiting in the air.
        if (IsRunning && curVal == 0) RandomWaitTimer();
    }

    public void RandomWaitTimer() => waitTimer.Start(Chance.Range(1f, 2f));

    public override void SetCurVal(float val)
    {
        curVal = val;
        var (begin, end) = (beginPoint.LocalPosition, endPoint.LocalPosition);
        fist.SetLocalXY(Vector2.Lerp(begin.XY, end.XY, Stroke));
        fist.SetLocalZ(double.Lerp(begin.Z, end.Z, Stroke));
    }

    protected override void SetSounding(bool on) => Hum(itemData.dragSound, on);

    protected override void Work()
    {
        foreach (var eye in eyes) eye.Roll();
        // In the frame in which the wait ends only the sound starts; the fist moves from the next
        // one.
        if (!waitTimer.IsRunning) Punch();
        else if (waitTimer.Ends()) SetSounding(true);
    }

    void Punch()
    {
        var (fromY, next) = (fist.LocalPosition.Y, curVal + Speed * Clock.FrameTime);
        if (next >= MathF.Tau)
        {
            // Exactly 0 and not the remainder: UpdateState takes 0 to mean at rest, and starts a
            // wait only then. A turn lasts about 1.05 seconds.
            next = 0;
            RandomWaitTimer();
            SetSounding(false);
            hitedItems.Clear();
        }
        SetCurVal(next);
        var difY = fist.LocalPosition.Y - fromY;
        if (difY >= 0) return;
        foreach (var item in Catch(checkColl, targetPlatformId))
        {
            // Whoever stands nearer than the check point is left alone, though the box touches
            // them.
            if (item.GetPosition().Y < checkPoint.Position.Y) continue;
            Strike(item, hitedItems);
            needSort = true;
            if (Push(item, y: difY).Y < 0) KnockOff(item, item.GetPosition().Y - DropGap);
        }
    }

    sealed class PassGameMachineFItemEye(Node trans, float timer)
    {
        public void Roll()
        {
            timer = (timer + EyeSpeed * Clock.FrameTime) % MathF.Tau;
            trans.SetLocalXY(new Vector2(MathF.Sin(timer), MathF.Cos(timer)) * EyeRadius);
        }
    }
}
