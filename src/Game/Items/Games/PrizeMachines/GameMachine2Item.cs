namespace Brambletown.Game;

/// <summary>
/// The claw machine. What is put into it can't be touched any more, only won: a stick steers the claw, and a button sends it
/// down. <c>scriptParams</c> may hold the claw's top, bottom, left, right, the x of the chute, and how low it reaches for a prize.
/// With the key "ct" it grips prizes by their top, and with "odds" it keeps one in so many: a crane's brick always arrives. With
/// "open" it has no glass, so fingers take what lies in it. A fixed child that takes things is the tray below the chute.
/// </summary>
[ScriptType(ItemScriptTypeConst.GAME_MACHINE_2), Saves(AttributeName.STRING_PARAM)]
[Needs("Model/Rocker/Pole", "Model/Btn", "Model/DropPoint", "Model/PlaceMinY", "Model/PlaceMaxY")]
[Needs($"Model/{Head}/ClampPoint", $"Model/{Head}/Left", $"Model/{Head}/Right")]
public partial class GameMachine2Item : BaseItem
{
    const string Head = "Pole/Body/Comp/Clamp";
    const float ROCKER_LEFT_ANGLE = 10, ROCKER_RIGHT_ANGLE = -10, ROCKER_MOVE_SPEED = 50;

    float CLAMP_MAX_Y = -0.15f, CLAMP_MIN_Y = -1.2f, CLAMP_MIN_X = -1.3f, CLAMP_MAX_X = 1.38f, CLAMP_DROP_X = 1.121f, CLAMP_DOWN_MIN_Y = -1.2f;
    Node rocker = null!, rockerPole = null!, pole = null!, poleBody = null!, clamp = null!, clampPoint = null!, btn = null!;
    Node? btn2;
    GameMachine2ClampAnim clampAnim = null!;
    TouchEventData? rockerFinger;
    BaseItem? targetPlatform;
    float rockerAngle;
    int odds = UsualOdds;
    bool isClampTop, isOpen;

    /// <summary>What the claw reaches for or holds. Its index is saved.</summary>
    public BaseItem? clampItem
    {
        get;
        private set => (field, archiveData.stringParam) = (value, value?.archiveData.index ?? "");
    }

    bool IsSteered => animStage is AnimStage.ClampMoveLeft or AnimStage.ClampMoveRight;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (rocker, rockerPole, btn) = (Button("Rocker"), Child("Rocker/Pole"), Button("Btn"));
        if (model?.Find("Btn2") is { } second) btn2 = Button(second);
        (pole, poleBody, clamp, clampPoint) = (Child("Pole"), Child("Pole/Body"), Child(Head), Child($"{Head}/ClampPoint"));
        clampAnim = new(Child("Pole/Body/Comp"), clamp, Child($"{Head}/Left"), Child($"{Head}/Right"));
        if (Params.Numbers() is [var top, var bottom, var left, var right, var chute, var reach] && bottom <= top && left <= chute && chute <= right)
            (CLAMP_MAX_Y, CLAMP_MIN_Y, CLAMP_MIN_X, CLAMP_MAX_X, CLAMP_DROP_X, CLAMP_DOWN_MIN_Y) = (top, bottom, left, right, chute, reach);
        else if (!Params.IsEmpty) LogBadData("scriptParams should be six numbers: top, bottom, left, right, chute, reach");
        clampDownY = CLAMP_MIN_Y;
        (isClampTop, isOpen) = (Params.Key("ct").Exists, Params.Key("open").Exists);
        odds = Math.Max(1, (int)Params.Key("odds").Number(or: UsualOdds));
    }

    /// <summary>A prize that was in the claw is gripped again, and may be lost again.</summary>
    public override void ResetState()
    {
        base.ResetState();
        clampItem = childItems.FirstOrDefault(child => child.archiveData.index == archiveData.stringParam);
        if (clampItem == null) return;
        SetClampX(pole.LocalPosition.X + clampItem.GetPosition().X - pole.Position.X);
        poleBody.SetLocalY(clampDownY = DepthFor(clampItem));
        stages.Go(AnimStage.ClampStay2);
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        if (animStage != AnimStage.Static && !IsSteered || ButtonAt(touchEventData) is not { } pressed) return;
        if (pressed == rocker) rockerFinger = touchEventData;
        else if (pressed == btn || pressed == btn2)
        {
            pressed.SetBtnState(true);
            rockerFinger = null;
            StartDescent();
            Sound(AudioConst.BTN_1);
        }
    }

    public override void TouchMove(TouchEventData touchEventData)
    {
        base.TouchMove(touchEventData);
        if (touchEventData == rockerFinger) SetAnimStage(touchEventData.curPos.X <= rocker.Position.X ? AnimStage.ClampMoveLeft : AnimStage.ClampMoveRight);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        btn.SetBtnState(false);
        btn2?.SetBtnState(false);
        if (touchEventData != rockerFinger) return;
        rockerFinger = null;
        if (IsSteered) SetAnimStage(AnimStage.Static);
    }

    public override void LateTick()
    {
        base.LateTick();
        clampAnim.Step();
        var targetRockerAngle = !IsSteered ? 0 : animStage == AnimStage.ClampMoveLeft ? ROCKER_LEFT_ANGLE : ROCKER_RIGHT_ANGLE;
        if (rockerAngle != targetRockerAngle)
            rockerPole.SetLocalRotationZ(rockerAngle = MathUtil.Toward(rockerAngle, targetRockerAngle, ROCKER_MOVE_SPEED * Clock.FrameTime));
        if (animStage != AnimStage.Static) StepClaw();
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        // A basket among the prizes is no tray. What lies on the tray has been won, and can be taken.
        var isTray = item!.itemData is { canPlaceTypes: not null, canDrag: false };
        if (isTray || !isOpen) item.SetAllCollidersEnabled(false);
        if (!isTray) return true;
        targetPlatform = item;
        item.SetChildsColliderEnabled(true);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        item.SetAllCollidersEnabled(true);
        if (item == clampItem) LetGo(item);
        if (item == targetPlatform) targetPlatform = null;
    }
}
