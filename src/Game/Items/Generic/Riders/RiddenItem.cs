namespace Brambletown.Game;

/// <summary>A platform that knows who stands, sits or hangs on it. Babies don't count.</summary>
public abstract class RiddenItem : BaseItem
{
    /// <summary>In the order in which they came.</summary>
    protected readonly List<CharacterItem> characters = [];

    /// <summary>It stands on something that takes no people.</summary>
    protected bool IsOutOfReach => parentItem?.CanPlaceCharacter() == false;

    protected static bool IsRider(BaseItem? item) => item?.IsScriptType(ItemScriptTypeConst.CHARACTER) == true;

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        if (IsRider(item) && item is CharacterItem character)
        {
            characters.Add(character);
            OnGetOn(character, isRestored: updatePosition);
        }
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        if (item is CharacterItem character && characters.Remove(character)) OnGetOff(character);
    }

    /// <summary>Called once they are in <see cref="characters"/>. <c>isRestored</c> is false when the player has put them there.</summary>
    protected virtual void OnGetOn(CharacterItem character, bool isRestored) { }

    /// <summary>Called once they have left <see cref="characters"/>.</summary>
    protected virtual void OnGetOff(CharacterItem character) { }

    /// <summary>With nothing on it, it turns into the first of its row's <c>changeIds</c>, if there is one.</summary>
    protected void ChangeIfEmpty()
    {
        if (IsNull() && ChangeInto() != null) Sound(AudioConst.BTN_1);
    }
}
