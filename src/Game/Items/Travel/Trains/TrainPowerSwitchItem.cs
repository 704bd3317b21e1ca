/*
 * Keeps power and speed in one saved number and passes each change on to the partners. Init brings
 * the number into a valid form, then ResetState looks up the partners and applies it to them at
 * once. Later the lever and the speed button first write through Store and only then tell the
 * others, who are given what the state now says. LateTick does what takes time: the lever's swing,
 * the wheels' turning and their slowing down. A partner that was not found is skipped.
 */
namespace Brambletown.Game;

/// <summary>
/// The lever that starts a train, and the button that chooses one of three speeds. The train stays where it is: this item turns
/// its wheels, and has the selector, the dashboard and the sound do the rest.
/// </summary>
[ScriptType(ItemScriptTypeConst.TRAIN_POWER_SWITCH), Saves(AttributeName.STATE)]
[Needs("Model/PoleColl/Pole", "Model/SpeedBtnColl")]
public class TrainPowerSwitchItem : BaseItem
{
    const string SelectorId = "s121mask21", DashboardId = "s121mask24", SoundId = "s121audioplayer1", TrainId = "s121mask26";
    const float OpenAngle = -22, CloseAngle = 10, LeverSpeed = 2;
    const float InitialTyreSpeed = 200, Deceleration = 100, SceneryFactor = 1.5f;
    const int Speeds = 3, NoSpeed = -1;

    Node poleTrans = null!, speedCollTrans = null!;
    TrainControlItem? trainControlItem;
    TrainButtonControllerBItem? trainButtonControllerBItem;
    AudioPlayerBItem? audioPlayerBItem;
    Tyres? tyres;
    bool isRotating, isDecelerating;

    // The state has three digits: a 1, the speed and the power.
    public bool isOpen => archiveData.state % 10 == 1;

    /// <summary>
    /// The middle digit: 121 / 10 is 12, and 12 % 10 gives index 2.
    /// </summary>
    public int curSpeedIndex => archiveData.state / 10 % 10;

    /// <summary>In degrees a second.</summary>
    public float tyreSpeed { get; private set; }

    float LeverAngle => isOpen ? OpenAngle : CloseAngle;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        poleTrans = Child("PoleColl/Pole");
        speedCollTrans = Child("SpeedBtnColl");
        OnTap("PoleColl", PullLever);
        OnTap(speedCollTrans, NextSpeed);
        // A number below 100 lacks the leading 1 that Store writes, as with a state of 0. Such a
        // train begins running at the middle speed, as 111.
        if (data.state < 100) Store(on: true, speedIndex: 1);
        else Store(isOpen, CheckedIndex(curSpeedIndex, Speeds));
        // Follows Store, since LeverAngle reads the state. The lever is put there directly and
        // doesn't swing.
        poleTrans.SetLocalRotationZ(LeverAngle);
    }

    public override void ResetState()
    {
        base.ResetState();
        if (IsOnlyShown) return;
        trainControlItem = Partner<TrainControlItem>(SelectorId);
        // Must precede OpenOrStopTrain and SetSpeedState, which act on the landscapes that this
        // call collects.
        trainControlItem?.InitAllData(isOpen: false, this);
        trainButtonControllerBItem = Partner<TrainButtonControllerBItem>(DashboardId);
        audioPlayerBItem = Partner<AudioPlayerBItem>(SoundId);
        if (Scene.Instance.GetItemById(TrainId) is { } train) tyres = new(train.model?.Find("tyre")?.GetChildren() ?? []);
        else Log.Error($"{TrainId} is null");
        OpenOrStopTrain(isOpen, immediately: true);
        if (isOpen) SetSpeedState(curSpeedIndex);
        TyreStateController();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (isRotating)
        {
            poleTrans.Rotation = Angles.Blend(poleTrans.Rotation, LeverAngle, LeverSpeed * Clock.FrameTime);
            // Until the lever has arrived, PullLever ignores further taps.
            isRotating = !Angles.AreSame(poleTrans.Rotation, LeverAngle);
        }
        if (isDecelerating)
        {
            // At the highest speed, 600 degrees a second, the wheels need 6 seconds to stand
            // still.
            tyreSpeed = MathF.Max(0, tyreSpeed - Deceleration * Clock.FrameTime);
            isDecelerating = tyreSpeed > 0;
        }
        if (tyreSpeed > 0) tyres?.TurnTo((tyres.angle + tyreSpeed * Clock.FrameTime) % 360);
    }

    /// <param name="isOpen">Whether it runs.</param>
    /// <param name="immediately">The scenery doesn't roll to a halt.</param>
    public void OpenOrStopTrain(bool isOpen, bool immediately)
    {
        trainButtonControllerBItem?.OpenOrClose(isOpen);
        trainControlItem?.OpenOrStopTrain(isOpen, immediately);
        audioPlayerBItem?.SetAudioState(isOpen);
    }

    public void SetSpeedState(int index)
    {
        SetSpeedBtnActive(index);
        // Index 0, 1 or 2 gives the scenery a factor of 1.5, 3 or 4.5, and the wheels 200, 400 or
        // 600 degrees a second.
        trainControlItem?.ChangeSpeed((index + 1) * SceneryFactor, immediately: false);
        tyreSpeed = (index + 1) * InitialTyreSpeed;
    }

    /// <summary>Lights the picture of that speed; none for -1.</summary>
    public void SetSpeedBtnActive(int index) => ShowOnly(speedCollTrans, index);

    public void TyreStateController() => isDecelerating = !isOpen;

    void PullLever()
    {
        if (isRotating) return;
        isRotating = true;
        // Comes first, because the calls below read isOpen from the state. The speed digit
        // survives a stop: 121 becomes 120, and the next pull restores 121.
        Store(!isOpen, curSpeedIndex);
        // Switching off leaves tyreSpeed as it is and lets LateTick wear it down; switching on
        // ends that, and SetSpeedState then sets the full speed.
        TyreStateController();
        OpenOrStopTrain(isOpen, immediately: false);
        if (isOpen) SetSpeedState(curSpeedIndex);
        else SetSpeedBtnActive(NoSpeed);
        Sound(AudioConst.BTN_1);
    }

    void NextSpeed()
    {
        if (!isOpen) return;
        Sound(AudioConst.BTN_1);
        // After the last speed comes the first again: 121 becomes 101.
        Store(on: true, (curSpeedIndex + 1) % Speeds);
        SetSpeedState(curSpeedIndex);
    }

    /// <summary>
    /// The index must stay a single digit, or it would spill into the leading 1.
    /// </summary>
    void Store(bool on, int speedIndex) => archiveData.state = 100 + 10 * speedIndex + (on ? 1 : 0);
}
