namespace Brambletown.Game;

/// <summary>Fills cups with the children of its "Popcorns", from the first on. It is full again when the place is entered.</summary>
[ScriptType(ItemScriptTypeConst.POPCORN_MACHINE), Needs("Model/Popcorns")]
public class PopcornMachineItem : BaseItem
{
    Node popcorns = null!;
    int usedAmount;

    int limitAmount => popcorns.ChildCount;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        popcorns = Child("Popcorns");
        UpdateState();
    }

    /// <summary>Hands a portion to a cup. False when none is left.</summary>
    public bool GetPopcorn(BaseItem item)
    {
        if (usedAmount >= limitAmount) return false;
        usedAmount++;
        UpdateState();
        return true;
    }

    public void UpdateState()
    {
        popcorns.Active = usedAmount < limitAmount;
        for (var i = 0; i < limitAmount; i++) popcorns.Children[i].Active = i >= usedAmount;
    }
}
