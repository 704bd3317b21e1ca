namespace Brambletown.Game;

/// <summary>A slider in a train's cab that switches nothing. "Red" and "Gray" are drawn where they are while it is on.</summary>
[ScriptType(ItemScriptTypeConst.TRAIN_BUTTON_CONTROLLER_A), Saves(AttributeName.STATE), Needs("Model/Red", "Model/Gray")]
public class TrainButtonControllerAItem : BaseItem
{
    public const float MIN_POS_RED = -0.127f, MIN_POS_GRAY = -0.167f;

    /// <summary>The share of the way that is left, in each frame.</summary>
    const float Speed = 0.1f;

    const float NearEnough = 0.01f;

    Node redTrans = null!, grayTrans = null!;
    float maxPosRed, maxPosGray;
    bool isMoving;

    public bool isOpen => archiveData.state == 1;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (redTrans, grayTrans) = (Child("Red"), Child("Gray"));
        (maxPosRed, maxPosGray) = (redTrans.LocalPosition.X, grayTrans.LocalPosition.X);
        Slide(share: 1);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (isMoving) return;
        isMoving = true;
        archiveData.state = isOpen ? 0 : 1;
        Sound(AudioConst.BTN_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (isMoving) isMoving = Slide(Speed) > NearEnough;
    }

    /// <returns>The longer of the two ways that are left.</returns>
    float Slide(float share) =>
        MathF.Max(Slide(redTrans, isOpen ? maxPosRed : MIN_POS_RED, share), Slide(grayTrans, isOpen ? maxPosGray : MIN_POS_GRAY, share));

    static float Slide(Node part, float goal, float share)
    {
        part.SetLocalX(float.Lerp(part.LocalPosition.X, goal, share));
        return MathF.Abs(goal - part.LocalPosition.X);
    }
}
