/*
 * Brings eye, hum and pose into line through CheckEyeState whenever the switch or the sitter
 * changes, while LateTick only adds the jolts. The switch is kept in the archive through state,
 * and IsNull tells whether the chair is taken; IsShaking needs both.
 */
namespace Brambletown.Game;

/// <summary>
/// A massage chair that a button elsewhere switches on. Then it buzzes under whoever sits in it, with its row's <c>dragSound</c>.
/// Its "Eye" is seen while it is taken, and closed while it is on.
/// </summary>
[ScriptType(ItemScriptTypeConst.MASS_CHAIR), Saves(AttributeName.STATE), Silent(Hook.DragSound)]
[Needs("Model/Chair", "Model/SitPoint", "Model/Front/Eye/Open", "Model/Front/Eye/Close")]
public class MassChairItem : BaseItem, IRemoteTarget
{
    public enum State { Close, Open }

    const float ShakeTime = 0.025f, MostTilt = 0.2f, LeastTilt = 0.8f * MostTilt, MostShift = 0.006f;

    Node sitPoint = null!, chair = null!, eye = null!;
    Jitter sitPointJitter, chairJitter;
    float shakeTimer;
    int shakeDir;

    public State state { get => (State)archiveData.state; private set => archiveData.state = (int)value; }

    bool IsShaking => state == State.Open && !IsNull();

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (sitPoint, chair, eye) = (Child("SitPoint"), Child("Chair"), Child("Front/Eye"));
        (sitPointJitter, chairJitter) = (new(sitPoint), new(chair));
        // Comes last, because SetState already moves the nodes and jitters taken above.
        SetState((State)CheckedIndex(data.state, count: 2));
    }

    public override void LateTick()
    {
        base.LateTick();
        // The timer advances only while the chair shakes. At 60 frames a second two frames make
        // 0.033, which is over 0.025, so every second frame gives a jolt.
        if (!IsShaking || (shakeTimer += Clock.FrameTime) <= ShakeTime) return;
        (shakeTimer, shakeDir) = (0, -shakeDir);
        // The tilt is 0.16 to 0.2 and changes sides with each jolt; the shift is random in both
        // directions.
        SetShakeData(Chance.Range(LeastTilt, MostTilt) * shakeDir, Chance.Range(-MostShift, MostShift), Chance.Range(-MostShift, MostShift));
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        var isAttached = base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1);
        // Has to follow the base call, since it reads IsNull afresh.
        CheckEyeState();
        return isAttached;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        CheckEyeState();
    }

    public RemoteAnswer OnRemote(RemoteCall call)
    {
        if (call.Signal != Remote.Press) return RemoteAnswer.Ignored;
        ChangeState();
        return RemoteAnswer.Done;
    }

    public void ChangeState() => SetState(state == State.Open ? State.Close : State.Open);

    /// <summary>
    /// Even an unchanged val restarts the rhythm. The 1 matters: from 0, shakeDir would stay 0 and
    /// the chair would never tilt.
    /// </summary>
    public void SetState(State val)
    {
        (state, shakeTimer, shakeDir) = (val, 0, 1);
        ShowEither(val == State.Close, eye.Find("Open"), eye.Find("Close"));
        CheckEyeState();
    }

    void CheckEyeState()
    {
        eye.Active = !IsNull();
        Hum(itemData.dragSound, on: IsShaking);
        // LateTick stops without tidying up, so the last jolt's tilt and shift would otherwise
        // remain.
        if (!IsShaking) SetShakeData(0, 0, 0);
    }

    /// <summary>Sitter and chair move against each other.</summary>
    void SetShakeData(float angle, float x, float y)
    {
        sitPoint.SetLocalRotationZ(angle);
        sitPointJitter.Shift(new(x, y));
        chair.SetLocalRotationZ(-angle);
        chairJitter.Shift(new(-x, -y));
    }
}
