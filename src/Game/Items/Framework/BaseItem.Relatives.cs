namespace Brambletown.Game;

// Small questions about the item and those around it.
public partial class BaseItem
{
    public bool ParentIsCharacter() => HasAbove(ItemScriptTypeConst.CHARACTER);

    public bool ParentIsBaby() => HasAbove(ItemScriptTypeConst.BABY);

    public bool ParentCanPlaceCharacter() => parentItem == null || parentItem.CanPlaceCharacter();

    bool HasAbove(int scriptType)
    {
        for (var above = parentItem; above != null; above = above.parentItem)
            if (above.IsScriptType(scriptType)) return true;
        return false;
    }

    public bool ChildsContainCharacter()
    {
        foreach (var child in childItems)
            if (child.IsScriptType(ItemScriptTypeConst.CHARACTER) || child.ChildsContainCharacter()) return true;
        return false;
    }

    /// <summary>Everybody on it; who sits on somebody's lap isn't looked for.</summary>
    public List<BaseItem> GetCharacters()
    {
        var people = new List<BaseItem>();
        AddCharactersTo(people);
        return people;
    }

    void AddCharactersTo(List<BaseItem> people)
    {
        foreach (var child in childItems)
        {
            if (child.IsScriptType(ItemScriptTypeConst.CHARACTER)) people.Add(child);
            else child.AddCharactersTo(people);
        }
    }

    /// <summary>The first grown-up or child on a seat or bed that hangs on this item: whom a machine serves.</summary>
    public CharacterItem? FindSeated(Predicate<CharacterItem>? wanted = null)
    {
        foreach (var seat in childItems)
            if (seat.FindSitter(wanted) is { } person) return person;
        return null;
    }

    /// <summary>The first grown-up or child on this very seat or bed.</summary>
    public CharacterItem? FindSitter(Predicate<CharacterItem>? wanted = null)
    {
        foreach (var sitter in childItems)
            if (sitter is CharacterItem person && person.IsScriptType(ItemScriptTypeConst.CHARACTER) && wanted?.Invoke(person) != false) return person;
        return null;
    }

    /// <summary>Whether it, or something on it, can be dragged.</summary>
    public bool CotainsDragItem()
    {
        if (CanDrag()) return true;
        foreach (var child in childItems)
            if (child.CotainsDragItem()) return true;
        return false;
    }

    /// <summary>Asked before the others when something is let go over them.</summary>
    public bool CollNeedFront() => itemData.collForceFront || parentItem?.CollNeedFront() == true;

    public bool IsCharacter() => itemData.scriptType is ItemScriptTypeConst.CHARACTER or ItemScriptTypeConst.BABY;

    public bool IsClothingItem() => itemData.scriptType is ItemScriptTypeConst.CLOTHING or ItemScriptTypeConst.CHILD_CLOTHING;

    public bool IsResetItem() => itemData.scriptType is ItemScriptTypeConst.ITEM_CREATOR_C or ItemScriptTypeConst.ITEM_RESET;

    /// <summary>Nothing is attached to it.</summary>
    public bool IsNull() => childItems.Count == 0;

    public bool InStorageBox() => archiveData.layer == GameConst.LAYER_STORAGE_BOX;

    /// <summary>On a rink where things push each other.</summary>
    public bool IsInCollisionField() => parentItem is ISkatingRink { IsCollisionField: true };

    public bool IsStatic() => moveAnimType == MoveAnimType.Static;

    public bool IsFrontSide() => archiveData.dirX >= 0;

    public bool IsWorldFrontSide() => Node.Scale.X >= 0;

    /// <summary>Whoever holds it needs both hands.</summary>
    public virtual bool IsTowHandTakeState() => HoldPose.NeedsBothHands(itemData.holdHandState);

    /// <summary>Gives one box the place and size of another.</summary>
    public virtual void ChangeColl(BoxCollider originalColl, BoxCollider targetColl)
    {
        originalColl.Size = targetColl.Size;
        originalColl.Offset = targetColl.Offset + targetColl.Node.LocalPosition.XY;
    }

    /// <summary>Everything whose model is in the box, once for each collider, in a new list. What asks in every frame uses <c>ItemsIn</c>.</summary>
    public List<BaseItem>? GetCollItems(BoxCollider? box)
    {
        if (box == null) return null;
        var area = Area.Of(box);
        var items = new List<BaseItem>();
        foreach (var coll in Hits.InBox(area.Center, area.Size, area.Angle, LayerConst.ITEM))
            if (OwnerOfModel(coll) is { } item) items.Add(item);
        return items;
    }
}
