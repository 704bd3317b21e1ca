using Slot = Brambletown.Game.ItemComponentTrigger.Type;

namespace Brambletown.Game;

/// <summary>
/// A tool that does something to the hair or the face of whoever it stays with for a moment. One that touches them has to leave
/// them before it does so again; one that looks for them in its "CheckArea" goes on.
/// </summary>
public abstract class HeadToolItem : BaseItem
{
    const float BeforeFeet = 0.1f;

    PersonAim aim = null!;
    BoxCollider? checkColl;

    /// <summary>How long it has to stay, in seconds.</summary>
    protected abstract float StayTime { get; }

    protected virtual bool HasCheckArea => false;

    /// <summary>Of two people whom it touches, the first one is served.</summary>
    protected virtual bool StaysWithFirst => true;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        aim = new(this, StayTime, Suits) { StaysWithFirst = StaysWithFirst };
        if (!HasCheckArea) return;
        checkColl = Child<BoxCollider>("CheckArea");
        checkColl.Enabled = false;
    }

    public override void OnItemCompTriggerEnter(ColliderData collData)
    {
        base.OnItemCompTriggerEnter(collData);
        if (checkColl == null) aim.Enter(collData);
    }

    public override void OnItemCompTriggerExit(ColliderData collData)
    {
        base.OnItemCompTriggerExit(collData);
        if (checkColl == null) aim.Exit(collData);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (isDrag && (checkColl == null ? aim.Step() : aim.StepIn(Area.Upright(checkColl))) is { } person) Serve(person);
    }

    public override void OnLetGo()
    {
        if ((checkColl ?? coll) is { } tip && aim.FindAt(Area.Upright(tip)) is { } person) Serve(person);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        aim.Forget();
        base.TouchUp(touchEventData);
    }

    /// <summary>Let go at somebody's head it falls at their feet: no hand takes it, and no table behind them, where it would be hidden.</summary>
    public override bool ScriptCheckCollsStart()
    {
        var middle = coll?.Bounds.Center ?? GetPosition().XY;
        foreach (var (part, owner, slot) in itemCompColls)
        {
            if (slot is not { type: Slot.Head or Slot.Face } || !part.Contains(middle)) continue;
            var stands = owner;
            while (stands.parentItem is { } below && !below.IsGround()) stands = below;
            return DropDown(new(middle.X, stands.GetPosition().Y - BeforeFeet), needCheckPlatform: false, needUpdateState: false, isChosen: false);
        }
        return base.ScriptCheckCollsStart();
    }

    protected virtual bool Suits(ItemComponentTrigger slot) => slot.IsHeadOfCharacter;

    protected abstract void Serve(CharacterItem person);

    protected static void Sparkle(CharacterItem person)
    {
        Sound(AudioConst.BLINK);
        Effect(EffectConst.BLINK_1, person.GetHeadPosition(), seconds: 3, up: 0.6f);
    }
}
