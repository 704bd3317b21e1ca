namespace Brambletown.Game;

// Who is in the drawer, and how they stand there. Lengths are those of grown people: in the drawer all is half as large.
public sealed partial class StorageBox
{
    const float Size = 0.5f, CHARACTER_GAP = 0.4f;

    /// <summary>Whoever stands further from the middle of the view than this isn't drawn.</summary>
    const float VisibleY = 20;

    /// <summary>From the bottom to the top.</summary>
    readonly List<CharacterItem> items = [];

    /// <summary>All of them, one above the other.</summary>
    float boxHeight;

    /// <summary>Whoever is in the drawer hangs below this node.</summary>
    public Node itemTrans { get; }

    /// <summary>After a place has been built: whoever was touched last stands on top, where the drawer opens.</summary>
    public void InitStorageBoxItems()
    {
        items.Clear();
        foreach (var node in itemTrans.Children)
            if (node.GetComponent<CharacterItem>() is { needHide: false } person && IsKept(person)) items.Add(person);
        GameUtil.SortByOperateTime(items, static item => item.archiveData);
        UpdateStorageBoxItemPosition(needUpdatePosition: true);
        ScrollTo(staticMinY);
    }

    /// <summary>Somebody was let go over the drawer, and stays at the height where that was.</summary>
    public void AddItem(BaseItem item)
    {
        if (item is not CharacterItem person || !IsKept(person)) return;
        if (!items.Contains(person))
        {
            items.Add(person);
            SortItemsByY();
        }
        UpdateStorageBoxItemPosition(needUpdatePosition: false);
    }

    /// <summary>Somebody has left the drawer: the others close the gap.</summary>
    public void RemoveItem(BaseItem item)
    {
        if (item is not CharacterItem person || !items.Remove(person)) return;
        UpdateStorageBoxItemPosition(needUpdatePosition: false);
        person.SetModelVisible(true);
        person.ResetDragScale();
    }

    /// <summary>Who stands at that height, or null. They are small in here, so a press right beside them is meant for them, too.</summary>
    public CharacterItem? FindBeside(float y) => items.Find(person =>
        y >= person.GetPosition().Y && y < person.GetPosition().Y + (person.characterHeight + CHARACTER_GAP) * Size);

    /// <summary>Babies aren't left alone: they come and go with somebody.</summary>
    static bool IsKept(CharacterItem person) => person.IsScriptType(ItemScriptTypeConst.CHARACTER);

    /// <param name="needUpdatePosition">At once; otherwise they glide to their places.</param>
    void UpdateStorageBoxItemPosition(bool needUpdatePosition)
    {
        // Measured anew each time: shoes and hats make people taller.
        boxHeight = 0;
        foreach (var person in items) boxHeight += person.characterHeight + CHARACTER_GAP;
        UpdateBounds();
        var y = -boxHeight * Size;
        foreach (var person in items)
        {
            if (needUpdatePosition)
            {
                person.StopMoveAnim();
                person.SetLocalPosition(0, y);
            }
            else person.MoveToLocalPosition(0, y, 1, needInverse: false);
            y += person.characterHeight + CHARACTER_GAP;
        }
    }

    /// <summary>At equal heights the order stays.</summary>
    void SortItemsByY() => items.StableSort(static (a, b) => a.GetPosition().Y.CompareTo(b.GetPosition().Y));

    void UpdateItemsVisible()
    {
        var boxY = ScrolledY / Size;
        foreach (var person in items) person.SetModelVisible(MathF.Abs(person.GetLocalPosition().Y + boxY) <= VisibleY);
    }
}
