namespace Brambletown.Game;

/// <summary>A cash machine that also takes notes. It keeps them inside, and a tap gives the last one back before it makes new ones.</summary>
[ScriptType(ItemScriptTypeConst.ATM_B), Needs("Model/DestroyPoint")]
public class ATMBItem : ATMItem
{
    protected override bool HasNotes => base.HasNotes || childItems.Count > 0;

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        // A saved note. One that is being paid in hides by itself.
        if (updatePosition) item!.SetVisible(false);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        item.SetAllCollidersEnabled(true);
        item.SetVisible(true);
    }

    protected override BaseItem? PayOut()
    {
        if (childItems.Count > 0) return GiveBack(childItems[^1]);
        var note = base.PayOut();
        if (note != null) Sound(AudioConst.EXPLODE);
        return note;
    }

    BaseItem GiveBack(BaseItem note)
    {
        ReleaseAttachItem(note);
        note.SetLocalScale(1, 1);
        var outlet = Child("CreatePoint").Position;
        note.SetPosition(outlet.X, outlet.Y);
        Present(note);
        Sound(AudioConst.ATM);
        return note;
    }

    protected override void OnChildrenChange()
    {
        base.OnChildrenChange();
        CheckState();
    }

    protected override void CheckState()
    {
        base.CheckState();
        Child("Full").Active = state == State.Full;
    }
}
