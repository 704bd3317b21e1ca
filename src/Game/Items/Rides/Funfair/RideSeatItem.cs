namespace Brambletown.Game;

/// <summary>A seat of a <see cref="SeatRideItem"/>. While its machine says so, the people on it open their mouths and throw up their arms.</summary>
public abstract class RideSeatItem : BaseItem
{
    public bool needChangeFace { get; private set; }

    /// <summary>False leaves mouth and arms of those who are attached to it alone, also when they are taken off.</summary>
    protected virtual bool RidersReact => true;

    /// <summary>Only a change does anything, so it may be called in every frame.</summary>
    public void NeedChangeFace(bool val)
    {
        if (val == needChangeFace) return;
        needChangeFace = val;
        ResetCharacterState();
    }

    public virtual void ResetCharacterState()
    {
        if (!RidersReact) return;
        foreach (var child in childItems) Cheer(child, needChangeFace);
    }

    /// <summary>Does nothing to things and babies. Somebody in a bad mood doesn't join in.</summary>
    protected static void Cheer(BaseItem item, bool on)
    {
        if (!item.IsScriptType(ItemScriptTypeConst.CHARACTER) || item is not CharacterItem rider) return;
        on &= rider.GetExpression() is Face.Expression.E0 or Face.Expression.E1 or Face.Expression.E2;
        rider.SetMouthState(on ? Face.MouthState.Open : Face.MouthState.Normal);
        rider.ChangeHandState(on ? Hand.State.LiftUp : Hand.State.Default);
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        if (needChangeFace) ResetCharacterState();
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        if (RidersReact) Cheer(item, on: false);
    }
}
