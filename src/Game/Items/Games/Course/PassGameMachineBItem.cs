namespace Brambletown.Game;

/// <summary>
/// A trolley that slides to and fro with a pole, which sweeps people off the left end of their platform. The pole is an item
/// of its own, so that it can be before them. "scriptParams": units a second, the pole's id, the platform's id, the trolley's
/// left and right end, and the x on the platform below which they fall.
/// </summary>
[ScriptType(ItemScriptTypeConst.PASS_GAME_MACHINE_B), Saves(AttributeName.STATE, AttributeName.FLOAT_PARAM_1), Needs("Model/Body/Pole")]
public class PassGameMachineBItem : CourseMachineItem
{
    const float DegreesPerUnit = 15;

    /// <summary>A person's box is much wider than their legs: the pole has to come this near.</summary>
    const float PersonReach = 0.43f;

    Node body = null!, pole = null!;
    Node? poleItemPole;
    BaseItem? poleItem;
    BoxCollider? checkColl;
    string poleId = "", targetPlatformId = "";
    float moveSpeed, leftX, rightX, borderLeft, curSpeed;

    public float curX { get => archiveData.floatParam1; private set => archiveData.floatParam1 = value; }

    public bool isMoveRight { get => archiveData.state == 0; private set => archiveData.state = value ? 0 : 1; }

    float curPoleAngle => DegreesPerUnit * curX;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (body, pole) = (Child("Body"), Child("Body/Pole"));
        (moveSpeed, poleId, targetPlatformId) = (Params.Number(0), Params.Text(1), Params.Text(2));
        (leftX, rightX, borderLeft) = (Params.Number(3), Params.Number(4), Params.Number(5));
    }

    public override void ResetState()
    {
        base.ResetState();
        poleItem = Partner<BaseItem>(poleId);
        poleItemPole = poleItem?.model?.Find("Body/Pole");
        checkColl = poleItemPole?.Find("Sprite")?.GetComponent<BoxCollider>();
        if (poleItem != null && checkColl == null) LogBadData($"the pole {poleId} has no box on Body/Pole/Sprite");
        SetBodyX(curX);
    }

    public override void UpdateState(StateEnum stateEnum)
    {
        base.UpdateState(stateEnum);
        Hum(AudioConst.MOVE_1, on: IsRunning);
    }

    public void SetBodyX(float x)
    {
        body.SetLocalX(curX = x);
        if (poleItem is not { isDestroy: false, model: { } poleModel }) return;
        poleModel.SetXY(pole.Position.XY);
        poleItemPole.SetLocalRotationZ(curPoleAngle);
    }

    protected override void Step()
    {
        if (!IsRunning) return;
        var (fromX, fromAngle, end) = (curX, curPoleAngle, isMoveRight ? rightX : leftX);
        curSpeed = MathUtil.Toward(curSpeed, moveSpeed, Clock.FrameTime);
        SetBodyX(MathUtil.Toward(curX, end, curSpeed * Clock.FrameTime));
        if (curX == end) (curSpeed, isMoveRight) = (0, !isMoveRight);
        if (checkColl.IsAlive()) Sweep(checkColl, curX - fromX, fromAngle);
    }

    /// <summary>What is ahead of the pole keeps its place against it, as it both slides and tilts.</summary>
    void Sweep(BoxCollider box, float difX, float fromAngle)
    {
        foreach (var item in Catch(box, targetPlatformId))
        {
            var height = item.GetPosition().Y - pole.Position.Y;
            var lean = Lean(height, curPoleAngle);
            var gapX = item.GetPosition().X - (body.Position.X - lean);
            if (gapX * difX < 0 || item.IsCharacter() && MathF.Abs(gapX) > PersonReach) continue;
            if (Push(item, x: difX - (lean - Lean(height, fromAngle))).X < borderLeft) KnockOff(item);
        }
    }

    /// <summary>How far to the left the pole is at that height above its hinge.</summary>
    static float Lean(float height, float degrees) => height * MathF.Tan(float.DegreesToRadians(degrees));
}
