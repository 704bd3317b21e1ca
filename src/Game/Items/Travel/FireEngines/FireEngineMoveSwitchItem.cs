namespace Brambletown.Game;

/// <summary>
/// Two buttons that move the basket named in <c>scriptParams</c> sideways, until the same one is pressed again or the way ends.
/// They work only in place 2.
/// </summary>
[Needs("Model/BtnLeft", "Model/BtnRight")]
public class FireEngineMoveSwitchItem : BaseItem
{
    public enum State { Static, MoveLeft, MoveRight }

    const float MinX = 6, MaxX = 54, MoveSpeed = 1;
    const int OwnSceneId = 2;

    public bool canOperate;

    BaseItem? container;
    SpriteRenderer btnLeftSprite = null!, btnRightSprite = null!;

    public State state { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        canOperate = Scene.Instance.GetMapId() == OwnSceneId;
        (btnLeftSprite, btnRightSprite) = (Child<SpriteRenderer>("BtnLeft"), Child<SpriteRenderer>("BtnRight"));
        OnPress("BtnLeft", () => Press(State.MoveLeft));
        OnPress("BtnRight", () => Press(State.MoveRight));
        Stop();
    }

    public override void ResetState()
    {
        base.ResetState();
        container = Partner<BaseItem>(itemData.scriptParams);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (state != State.Static) UpdateContainerX((state == State.MoveRight ? MoveSpeed : -MoveSpeed) * Clock.FrameTime);
    }

    public void SetState(State val)
    {
        state = val;
        btnLeftSprite.Enabled = val == State.MoveLeft;
        btnRightSprite.Enabled = val == State.MoveRight;
    }

    public void Stop() => SetState(State.Static);

    /// <summary>Moves the basket by so much, or stops at the end of its way.</summary>
    public void UpdateContainerX(float val)
    {
        if (container is not { isDestroy: false } || val == 0) return;
        var x = container.GetPosition().X;
        if (val > 0 ? x < MaxX : x > MinX) container.SetPositionX(Math.Clamp(x + val, MinX, MaxX));
        else Stop();
    }

    void Press(State way)
    {
        if (!canOperate) return;
        SetState(state == way ? State.Static : way);
        Sound(AudioConst.BTN_1);
    }
}
