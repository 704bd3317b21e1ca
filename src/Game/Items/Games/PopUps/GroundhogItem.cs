namespace Brambletown.Game;

/// <summary>A board with four holes and four buttons. A groundhog looks out for as long as a finger holds its button down.</summary>
[ScriptType(ItemScriptTypeConst.GROUNDHOG)]
[Needs("Model/Mouse0", "Model/Mouse1", "Model/Mouse2", "Model/Mouse3", "Model/Claw0", "Model/Claw1", "Model/Claw2", "Model/Claw3")]
public class GroundhogItem : BaseItem
{
    const float MOUSE_HIDE_Y = 0.234f, MOUSE_SHOW_Y = 0.563f, Speed = 0.7f;
    const int Holes = 4;

    readonly Node[] mouses = new Node[Holes], clawes = new Node[Holes];
    readonly float[] goals = new float[Holes];

    /// <summary>The button that each finger has pressed last. It lets go of that one again whenever it lifts from the toy.</summary>
    readonly Dictionary<int, int> fingerDic = [];

    bool isMoving;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        for (var i = 0; i < Holes; i++)
        {
            (mouses[i], clawes[i]) = (Child($"Mouse{i}"), Button($"Claw{i}"));
            mouses[i].SetLocalY(MOUSE_HIDE_Y);
            ChangeState(i, BtnStateEnum.Up);
        }
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        var index = Array.IndexOf(clawes, ButtonAt(touchEventData));
        if (index < 0) return;
        ChangeState(index, BtnStateEnum.Down);
        fingerDic[touchEventData.fingerId] = index;
        Sound(AudioConst.BTN_1);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        if (fingerDic.TryGetValue(touchEventData.fingerId, out var index)) ChangeState(index, BtnStateEnum.Up);
    }

    public override void Tick()
    {
        base.Tick();
        if (!isMoving) return;
        isMoving = false;
        for (var i = 0; i < Holes; i++)
        {
            var y = MathUtil.Toward(mouses[i].LocalPosition.Y, goals[i], Speed * Clock.FrameTime);
            mouses[i].SetLocalY(y);
            isMoving |= y != goals[i];
        }
    }

    void ChangeState(int index, BtnStateEnum state)
    {
        ShowOnly(clawes[index], (int)state);
        goals[index] = state == BtnStateEnum.Down ? MOUSE_SHOW_Y : MOUSE_HIDE_Y;
        isMoving = true;
    }
}
