using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// A kite on a handle. A tap sends it up, where it weaves and drifts after the handle, and another brings it down. It flies on
/// the side of the hand that held it last; the <c>scriptParams</c> say how far aside and how high.
/// </summary>
[ScriptType(ItemScriptTypeConst.KITE), Needs("Model/Kite/Body", "Model/Handler/Point", "Model/Rope")]
[ReadsBack(AttributeName.INT_PARAM_1)]
public class KiteItem : BaseItem
{
    public enum State { Static, Fly }

    const float FLY_KITE_ANGLE = 10;

    /// <summary>The ellipse in which it weaves: its half axes, and its tilt.</summary>
    const float XAxis = 0.6f, YAxis = 0.5f, Tilt = MathF.PI / 6;

    Node kite = null!, kiteBody = null!, handler = null!, rope = null!;
    Vector2 kiteBodyOriginal, originalSize, originalOffset, backVal, difRightVal = new(1.5f, 3);

    /// <summary>Where it is in the world while it is in the air.</summary>
    Vector2 kitePoint;
    float flyTimer;

    public State state { get; private set; }

    public bool isFlyBack { get; private set; }

    public bool isFlyLeft { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (Params.Count == 2) difRightVal = Params.Point();
        else LogBadData("scriptParams should be two numbers", text: " 配置错误！");
        (kite, kiteBody, handler, rope) = (Child("Kite"), Child("Kite/Body"), Child("Handler"), Child("Rope"));
        (kiteBodyOriginal, backVal) = (kiteBody.LocalPosition.XY, Child("").LocalPosition.XY);
        if (coll != null) (originalSize, originalOffset) = (coll.Size, coll.Offset);
        isFlyLeft = data.intParam1 == 1;
        rope.Active = false;
    }

    public override void ResetState()
    {
        base.ResetState();
        if (archiveData.state == (int)State.Fly && !InStorageBox() && !IsOnlyShown) SetState(State.Fly);
    }

    /// <summary>Sends it up, or begins to bring it down. While it flies only the handle can be touched.</summary>
    public void SetState(State val)
    {
        if (val == state) return;
        state = val;
        isFlyBack = val == State.Static;
        if (isFlyBack)
        {
            SetModelCollSize(originalSize);
            SetModelCollOffset(originalOffset);
            return;
        }
        FeelLike(handler);
        (kitePoint, flyTimer, rope.Active) = (kite.Position.XY, 0, true);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (isFlyBack) return;
        SetState(state == State.Fly ? State.Static : State.Fly);
        Sound(AudioConst.BTN_1);
    }

    public override void OnAttachItemComplete(bool updatePosition)
    {
        base.OnAttachItemComplete(updatePosition);
        if (IsHeld) isFlyLeft = attachType == AttachType.LeftHandTake;
    }

    public override void SetLayer(int layer, int mapId)
    {
        base.SetLayer(layer, mapId);
        if (!InStorageBox()) return;
        SetState(State.Static);
        ResetToStatic();
    }

    public override void Tick()
    {
        if (state == State.Fly || isFlyBack) StayInWorld();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (state == State.Fly) Fly(Clock.FrameTime);
        else if (isFlyBack) FlyBack(Clock.FrameTime);
    }

    void Fly(float time)
    {
        var side = isFlyLeft ? -1 : 1;
        Chase(GetPosition().XY + difRightVal * new Vector2(side, 1), pull: 2, leastSpeed: 6);
        flyTimer = (flyTimer + time) % MathF.Tau;
        var (sin, cos) = MathF.SinCos(flyTimer);
        var weave = Vector2.Transform(new(XAxis * cos, YAxis * sin), System.Numerics.Matrix3x2.CreateRotation(Tilt));
        kiteBody.SetLocalXY(kiteBodyOriginal + weave with { Y = -weave.Y });
        kiteBody.SetLocalScaleXY(1 + 0.1f * cos);
        Lean(side * FLY_KITE_ANGLE, 50 * time);
    }

    void FlyBack(float time)
    {
        var home = GetPosition().XY + backVal;
        Chase(home, pull: 4, leastSpeed: 10);
        var lean = Lean(0, 100 * time);
        kiteBody.SetLocalScaleXY(MathUtil.Toward(kiteBody.LocalScale.X, 1, time));
        kiteBody.SetLocalXY(Vector2.Lerp(kiteBody.LocalPosition.XY, kiteBodyOriginal, MathF.Min(5 * time, 1)));
        if (MathF.Abs(kiteBody.LocalPosition.Y - kiteBodyOriginal.Y) < 0.1f && Vector2.Distance(home, kitePoint) < 0.05f
            && MathF.Abs(lean) < 0.1f && MathF.Abs(kiteBody.LocalScale.X - 1) < 0.02f) ResetToStatic();
    }

    /// <summary>The further away the target is, the faster.</summary>
    void Chase(Vector2 target, float pull, float leastSpeed)
    {
        kitePoint = MathUtil.Toward(kitePoint, target, Clock.FrameTime * MathF.Max(pull * Vector2.Distance(kitePoint, target), leastSpeed));
        StayInWorld();
    }

    /// <summary>Upright and where it is, however the handle moves or turns.</summary>
    void StayInWorld()
    {
        kite.SetXY(kitePoint);
        kite.PointTop(Vector2.UnitY);
    }

    float Lean(float to, float step) => kiteBody.LocalRotation = MathUtil.Toward(MathF.IEEERemainder(kiteBody.LocalRotation, 360), to, step);

    void ResetToStatic()
    {
        isFlyBack = rope.Active = false;
        kite.SetLocalXY(0, 0);
        kiteBody.SetLocalXY(kiteBodyOriginal);
        kiteBody.SetLocalScale(1);
        kite.LocalRotation = kiteBody.LocalRotation = 0;
    }

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        PackArchiveData(json, AttributeName.STATE, (int)state);
        json[AttributeName.INT_PARAM_1] = isFlyLeft ? 1 : 0;
    }
}
