namespace Brambletown.Game;

/// <summary>
/// A hood that comes down over whoever sits on the seat that hangs on the machine, hums for a moment, and leaves them with new hair.
/// With nobody there it only nods. "HeadCover" is the hood, and "Back" its inside, behind the head.
/// </summary>
public abstract class HairHoodItem : BaseItem
{
    public enum State { Static, MoveDown, StayDown1, StayDown2, MoveUp, Error }

    /// <summary>Heights in the model, of the hood and of its inside.</summary>
    protected readonly record struct Heights(float Up, float Down, float BackUp, float BackDown);

    const float Settling = 1.4f, ShowTime = 1.6f;
    const float NodTime = 0.4f, NodDepth = 0.2f;

    Node headCover = null!;
    Heights heights;
    float difY;
    Stages<State> work;
    CharacterItem? selectCharacter;

    public State state => work.Now;

    /// <summary>How long the hood takes up or down, and how long it works, in seconds.</summary>
    protected abstract float MoveTime { get; }
    protected abstract float WorkTime { get; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        headCover = Child("HeadCover");
        heights = ReadHeights(headCover.LocalPosition.Y);
        Lower(0);
    }

    protected abstract Heights ReadHeights(float drawn);

    protected abstract CharacterItem? FindCustomer();

    /// <summary>How much further down somebody's head is than a grown-up's.</summary>
    protected virtual float LowerFor(CharacterItem person) => 0;

    protected abstract void GiveHair(CharacterItem person);

    /// <summary>The hood begins or ends its work.</summary>
    protected virtual void ShowWork(bool on) { }

    /// <summary>All buttons rest while the hood is busy.</summary>
    public override void TouchDown(TouchEventData touchEventData)
    {
        if (state == State.Static) base.TouchDown(touchEventData);
    }

    /// <summary>Nobody can be taken away until their hair is done.</summary>
    protected void Confirm()
    {
        selectCharacter = FindCustomer();
        selectCharacter?.SetColliderEnabled(false);
        difY = selectCharacter == null ? 0 : LowerFor(selectCharacter);
        work.Go(selectCharacter == null ? State.Error : State.MoveDown);
        Sound(selectCharacter == null ? AudioConst.ERROR : AudioConst.BTN_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        switch (work.Step())
        {
            case State.MoveDown:
                Lower(work.Progress(MoveTime));
                if (work.Time < MoveTime * Settling) break;
                work.Go(State.StayDown1);
                Sound(AudioConst.HAIR_CHANGE);
                ShowWork(true);
                break;
            case State.StayDown1 when work.Time > WorkTime:
                work.Go(State.StayDown2);
                ShowWork(false);
                Release();
                break;
            case State.StayDown2 when work.Time > ShowTime:
                work.Go(State.MoveUp);
                break;
            case State.MoveUp:
                Lower(1 - work.Progress(MoveTime));
                if (work.Time >= MoveTime) work.Go(State.Static);
                break;
            case State.Error:
                var nod = NodDepth * (1 - MathF.Abs(2 * work.Progress(NodTime) - 1));
                Place(heights.Up - nod, heights.BackUp - nod);
                if (work.Time >= NodTime) work.Go(State.Static);
                break;
        }
    }

    /// <summary>A finger that was on somebody before the hood came down may have carried them off.</summary>
    void Release()
    {
        if (selectCharacter is not { isDestroy: false } person) return;
        person.SetColliderEnabled(true);
        if (person.parentItem?.parentItem != this) return;
        GiveHair(person);
        person.PuffHair(hood: this);
    }

    void Lower(float share) => Place(
        float.Lerp(heights.Up, heights.Down - difY, share), float.Lerp(heights.BackUp, heights.BackDown - difY, share));

    void Place(float hood, float inside)
    {
        headCover.SetLocalY(hood);
        backMask.SetLocalY(inside);
    }
}
