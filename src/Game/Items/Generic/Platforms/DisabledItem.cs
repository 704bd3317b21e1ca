namespace Brambletown.Game;

/// <summary>Only to be looked at: neither it nor what is in it can be touched, and nothing lands on it.</summary>
[ScriptType(ItemScriptTypeConst.DISABLED)]
public class DisabledItem : BaseItem
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        // This also holds for the children that are attached later.
        SetAllCollidersEnabled(false);
    }
}
