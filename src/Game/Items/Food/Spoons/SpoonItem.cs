namespace Brambletown.Game;

/// <summary>
/// A spoon. Held in food it dips and lifts around "RotatePoint", which takes two seconds, and comes up with one of the pieces of
/// "State" for a mouth. The row's <c>dragEfc</c> is the splash of the dip.
/// </summary>
[Silent(Hook.DragEffect), Needs("Model/RotatePoint/Spoon/State", "Model/DragEfc")]
public abstract class SpoonItem : FeedingItem
{
    /// <summary>Radians of the swing a second. It is deepest at pi.</summary>
    const float ROTATE_SPEED = 3.14f;

    const float DipAngle = 20, SplashTime = 3;

    /// <summary>A lift that ends sooner than this after the spoon met the food had its dip elsewhere, and brings nothing.</summary>
    const float LeastStay = 1;

    protected Node stateTrans = null!;
    protected float stayTimer;

    Node rotatePoint = null!;
    float animTimer;

    /// <summary>The piece that lies on it, from 1; 0 is empty.</summary>
    public int state { get; protected set; }

    protected override bool HasFood => state != 0;

    protected override bool ClosesMouth => false;

    /// <summary>What it touches to scoop from.</summary>
    protected abstract BaseItem? Food { get; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        rotatePoint = Child("RotatePoint");
        stateTrans = Child("RotatePoint/Spoon/State");
    }

    public abstract void SetShowFood(int val);

    protected override void OnBite() => SetShowFood(0);

    protected virtual void OnDip() => ShowAnimEfc();

    /// <summary>The scoop is complete: show what it has brought up.</summary>
    protected abstract void OnLift();

    /// <summary>Forgets all that it touches, as no contact outlasts a drag.</summary>
    protected abstract void ForgetContacts();

    public void ShowAnimEfc()
    {
        if (itemData.dragEfc != "") Effect(itemData.dragEfc, Child("DragEfc").Position, SplashTime);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (isDrag && !HasFood && Food != null) Scoop();
        else if (animTimer != 0) Settle();
    }

    void Scoop()
    {
        var (before, hasStayed) = (animTimer, stayTimer >= LeastStay);
        stayTimer += Clock.FrameTime;
        var isUp = Swing(ROTATE_SPEED);
        if (before < MathF.PI && animTimer >= MathF.PI) OnDip();
        if (isUp && hasStayed) Fill();
    }

    void Fill()
    {
        OnLift();
        if (HasFood) Sound(AudioConst.BLINK);
    }

    void Settle() => Swing(2 * ROTATE_SPEED);

    /// <summary>True when the swing has come round to rest.</summary>
    bool Swing(float speed)
    {
        animTimer += speed * Clock.FrameTime;
        var isUp = animTimer >= MathF.Tau;
        if (isUp) animTimer = 0;
        rotatePoint.SetLocalRotationZ(DipAngle * (1 - MathF.Cos(animTimer)) / 2);
        return isUp;
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        ForgetContacts();
    }

    /// <summary>It comes out full, unless it was put down beside the food.</summary>
    public override void OnLetGo()
    {
        if (HasFood || Food?.coll?.Bounds is not { } food) return;
        if (MathF.Abs(Child("DragEfc").Position.X - food.Center.X) > food.Size.X / 2) return;
        if (animTimer < MathF.PI) OnDip();
        Fill();
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        ForgetContacts();
        base.TouchUp(touchEventData);
    }
}
