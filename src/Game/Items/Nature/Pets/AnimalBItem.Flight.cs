namespace Brambletown.Game;

// Pets that stay in the air. The parameter "t" is the AnimalType; "f" has its heights and its bobbing, "f1" the bobbing alone.
public partial class AnimalBItem
{
    /// <summary>A bee flies or sits as it is tapped; <c>FloatInGround</c> bobs where it stands, like a fish in its bowl.</summary>
    public enum AnimalType { Normal, Float, Bee, FloatInGround }

    Hovering hovering = null!;

    /// <summary>A bee's wings.</summary>
    FrameAnimation? modelAnim;

    public AnimalType animalType { get; private set; }

    public bool isFly => animalType == AnimalType.Bee && archiveData.intParam2 == 1;

    public bool IsNeedFloat() => animalType == AnimalType.Float || isFly;

    public bool FloatInGround() => animalType == AnimalType.FloatInGround;

    void SetUpFlight()
    {
        hovering = new(this);
        hovering.Read(Params.Key("f", '='));
        if (Params.Key("f1", '=').Numbers() is [var range, var speed]) (hovering.animFloatRange, hovering.floatSpeed) = (range, speed);
        animalType = Params.Key("t").Choice<AnimalType>(or: AnimalType.Normal);
        if (animalType != AnimalType.Bee) return;
        modelAnim = Child<FrameAnimation>("");
        IsFly(isFly, needDropDown: false);
    }

    public override void ResetState()
    {
        base.ResetState();
        if (IsNeedFloat()) ResetFloatArchiveZ();
        hovering.BeginAnywhere();
    }

    public void ResetFloatArchiveZ() => hovering.DriftOn();

    public void CalculateFloatTargetPoint(Vector2 point) => hovering.DriftFrom(point);

    /// <summary>Starts or ends a bee's flight.</summary>
    public void IsFly(bool val, bool needDropDown)
    {
        archiveData.intParam2 = val ? 1 : 0;
        Hum(itemData.dragSound, on: val);
        if (val)
        {
            hovering.BeginAtRest();
            modelAnim?.Play(isLoop: true);
            return;
        }
        model.SetLocalY(originalModelOffsetY);
        modelAnim?.Stop();
        modelAnim?.GotoFirstFrame();
        if (needDropDown && parentItem == null && !isDrag) DropDown(GetPosition().XY);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (animalType != AnimalType.Bee)
        {
            Give();
            return;
        }
        IsFly(!isFly, needDropDown: true);
        Sound(AudioConst.BTN_1);
        if (!isFly || isDrag || IsHeld) return;
        // It leaves what it sat on, or it couldn't fall back there.
        hovering.TakeOff();
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        hovering.StopDrift();
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        if (IsNeedFloat()) CalculateFloatTargetPoint(GetPosition().XY);
    }

    /// <summary>Only a hand takes a pet that floats.</summary>
    public override void CheckColls()
    {
        if (!IsNeedFloat()) base.CheckColls();
        else if (!CheckHoldInHand()) hovering.StayInAir();
    }

    // A bee's drag sound is the hum of its flight, whether it is dragged or not.

    public override void PlayDragSound()
    {
        if (animalType != AnimalType.Bee) base.PlayDragSound();
    }

    public override void StopDragSound()
    {
        if (animalType != AnimalType.Bee) base.StopDragSound();
    }
}
