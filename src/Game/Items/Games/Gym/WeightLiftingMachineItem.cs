namespace Brambletown.Game;

/// <summary>
/// A rack whose bar a finger pushes up; let go, it sinks onto the notch below. Its plates are the sprites "1_wheel" and so on,
/// and a <see cref="WeightLiftingMachineComponentItem"/> replaces one. No script type selects it.
/// </summary>
[Saves(AttributeName.STATE, AttributeName.INT_PARAM_1, AttributeName.FLOAT_PARAM_1, AlwaysState = true)]
[Preloads(ByRecord = nameof(PlatesOf))]
[Needs("Model/Pole/LeftWheel", "Model/Pole/RightWheel")]
public class WeightLiftingMachineItem : BaseItem
{
    const float SinkSpeed = 1;

    static readonly float[] polePoints = [0.028f, 0.51f, 1.01f, 1.532f, 2.009f, 2.561f];

    Node pole = null!;
    SpriteRenderer leftWheel = null!, rightWheel = null!;
    float originalPoleY, originalDifY, lastTouchY;

    /// <summary>The notch that the bar is sinking to.</summary>
    float? targetY;

    /// <summary>From where the bar is drawn. It goes on growing while a finger pushes beyond the last notch.</summary>
    float curPoleY { get => archiveData.floatParam1; set => archiveData.floatParam1 = value; }

    /// <summary>A record without a plate stands for the first kind.</summary>
    static int WheelIdOf(int saved) => saved == 0 ? 1 : saved;

    public static IEnumerable<string> PlatesOf(ItemArchiveData data) => new[] { data.state, data.intParam1 }
        .Select(id => SceneModel.Instance.GetItemDataByWheelId(WheelIdOf(id))).OfType<ItemData>().Select(plate => plate.id);

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        pole = Child("Pole");
        originalPoleY = pole.LocalPosition.Y;
        originalDifY = originalPoleY - (coll?.Offset.Y ?? 0);
        SetPoleY(curPoleY);
        (leftWheel, rightWheel) = (Child<SpriteRenderer>("Pole/LeftWheel"), Child<SpriteRenderer>("Pole/RightWheel"));
        ItemComponentTrigger.AddTo(leftWheel.Node, this, ItemComponentTrigger.Type.WeightliftingMachineLeftWheel);
        ItemComponentTrigger.AddTo(rightWheel.Node, this, ItemComponentTrigger.Type.WeightliftingMachineRightWheel);
        SetWheel(isLeft: true, WheelIdOf(data.state));
        SetWheel(isLeft: false, WheelIdOf(data.intParam1));
    }

    void SetPoleY(float val)
    {
        curPoleY = val;
        var y = Math.Clamp(originalPoleY + val, polePoints[0], polePoints[^1]);
        pole.SetLocalY(y);
        if (coll != null) SetModelCollOffset(coll.Offset.X, y - originalDifY);
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        (targetY, lastTouchY) = (null, touchEventData.curPos.Y);
    }

    public override void TouchMove(TouchEventData touchEventData)
    {
        base.TouchMove(touchEventData);
        SetPoleY(curPoleY + touchEventData.curPos.Y - lastTouchY);
        lastTouchY = touchEventData.curPos.Y;
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        // A bar that rests on a notch may lie a rounding error below it.
        var y = pole.LocalPosition.Y + 0.0001f;
        targetY ??= polePoints.LastOrDefault(notch => notch <= y, polePoints[0]);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (targetY is not { } notch) return;
        var y = MathF.Max(notch, pole.LocalPosition.Y - SinkSpeed * Clock.FrameTime);
        SetPoleY(y - originalPoleY);
        if (y == notch) targetY = null;
    }

    /// <summary>Mounts a plate, and the old one pops off. False if that one can't be made; nothing has changed then.</summary>
    public bool ChangeWheel(bool isLeft, int id)
    {
        var end = (isLeft ? leftWheel : rightWheel).Node;
        var old = SceneModel.Instance.GetItemDataByWheelId(isLeft ? archiveData.state : archiveData.intParam1);
        if (old != null && !PopOff(old.id, end, puffHeight: end.Position.Y - GetPosition().Y))
        {
            Sound(AudioConst.ERROR);
            return false;
        }
        SetWheel(isLeft, id);
        Sound(AudioConst.EMBED);
        return true;
    }

    void SetWheel(bool isLeft, int id)
    {
        (isLeft ? ref archiveData.state : ref archiveData.intParam1) = id;
        (isLeft ? leftWheel : rightWheel).Sprite = Child<SpriteAssets>("").GetSprite($"{id}_wheel");
    }
}
