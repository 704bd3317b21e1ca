namespace Brambletown.Game;

/// <summary>
/// A cash machine: a tap drops a banknote from "CreatePoint" for as long as its row allows another one. After that "Empty" is seen
/// over its face, until a note is gone for good.
/// </summary>
[ScriptType(ItemScriptTypeConst.ATM), Needs("Model/CreatePoint", "Model/Full", "Model/Empty")]
public class ATMItem : BaseItem
{
    public enum State { Full, Empty }

    const float PuffHeight = 0.4f;

    public State state { get; private set; }

    protected virtual bool HasNotes => IsBelowLimit;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        CheckState();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        PayOut();
    }

    protected override void OnProductsChange() => CheckState();

    /// <summary>Drops a new note. None if it refuses, which is heard.</summary>
    protected virtual BaseItem? PayOut()
    {
        if (!CanMake)
        {
            Sound(AudioConst.ERROR);
            return null;
        }
        Sound(AudioConst.ATM);
        var note = Make();
        if (note != null) Present(note);
        return note;
    }

    protected static void Present(BaseItem note)
    {
        note.DropDown(note.GetPosition().XY);
        Effect(EffectConst.EXPLODE_1, note.GetPosition(), seconds: 2, up: PuffHeight);
    }

    protected virtual void CheckState()
    {
        state = HasNotes ? State.Full : State.Empty;
        Child("Empty").Active = state == State.Empty;
    }
}
