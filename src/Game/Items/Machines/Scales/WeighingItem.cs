namespace Brambletown.Game;

/// <summary>Weighs whatever is put on it, whenever that changes. Nothing is saved: what stands on it is weighed again when a place is entered.</summary>
public abstract class WeighingItem : BaseItem
{
    /// <summary>What lies directly on it, without what that carries.</summary>
    protected float GetLoad()
    {
        var load = 0f;
        foreach (var child in childItems) load += child.GetWeight();
        return load;
    }

    public abstract void CheckWeight();

    protected override void OnChildrenChange()
    {
        base.OnChildrenChange();
        CheckWeight();
    }
}
