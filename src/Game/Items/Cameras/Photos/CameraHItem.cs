namespace Brambletown.Game;

/// <summary>
/// A camera with a self-timer, to be carried along: a tap starts it, it beeps from five to nought and takes a photo of what is
/// around it. Meanwhile its "Plane" shows that. Only one counts at a time. <c>parmsVal</c>: the photos' width and height in
/// pixels; with the word "HideTime" in <c>scriptParams</c> the display is dark at other times.
/// </summary>
[ScriptType(ItemScriptTypeConst.CAMERA_H)]
[Needs("Model/Camera", "Model/Plane", "Model/Time", "Model/CreatePoint", "Model/DropPoint")]
public class CameraHItem : PhotoMakerItem
{
    const int Seconds = 5;

    Viewfinder? viewfinder;
    Node plane = null!, time = null!;
    SpriteAssets? digits;
    bool isHideTime;
    Countdown countdown;

    /// <summary>None for one that is only shown.</summary>
    public TextureCamera? myCamera { get; private set; }

    public int curTime { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (plane, time) = (Child("Plane"), Child("Time"));
        digits = time.GetComponentAbove<SpriteAssets>();
        isHideTime = Params.Has("HideTime");
        // In either hand.
        StaysReadable(plane);
        StaysReadable(time);
        ShowTimer(false);
        if (IsOnlyShown) return;
        myCamera = SetUpCamera(Params.KeyAt(0).Int(), Params.KeyAt(1).Int());
        viewfinder = new(this, myCamera);
        ShowOnPlane(myCamera.Target);
    }

    public override void ResetState()
    {
        base.ResetState();
        viewfinder?.CheckCamera();
    }

    public override bool CanHoldInHand() => !countdown.IsRunning && base.CanHoldInHand();

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (countdown.IsRunning) return;
        if (CameraManager.Instance.isSceneCameraUsed || !CanMake)
        {
            Sound(AudioConst.ERROR);
            return;
        }
        CameraManager.Instance.isSceneCameraUsed = true;
        countdown.Start(Seconds);
        SetTime(Seconds);
        ShowTimer(true);
        Sound(AudioConst.BTN_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        viewfinder?.Follow();
        if (!countdown.IsRunning) return;
        var isOver = countdown.Ends();
        var left = (int)MathF.Ceiling(countdown.Left);
        if (left != curTime) Sound(AudioConst.DI);
        SetTime(left);
        if (!isOver) return;
        MakePhoto(() => Photo.Of(myCamera!));
        EndCountdown();
    }

    /// <summary>Whoever is thrown away or packed while it counts lets the others have their turn.</summary>
    public override void OnDeactivated()
    {
        base.OnDeactivated();
        if (countdown.IsRunning) EndCountdown();
    }

    public void SetTime(int val)
    {
        if (val == curTime) return;
        curTime = val;
        if (time.GetComponent<SpriteRenderer>() is { } display) display.Sprite = digits?.GetSprite(val);
    }

    void EndCountdown()
    {
        countdown.Stop();
        SetTime(0);
        ShowTimer(false);
        CameraManager.Instance.isSceneCameraUsed = false;
    }

    void ShowTimer(bool isCounting)
    {
        plane.Active = isCounting;
        time.Active = isCounting || !isHideTime;
    }
}
