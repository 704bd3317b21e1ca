namespace Brambletown.Game;

/// <summary>
/// A queue machine: a numbered card waits in its slot, and the next one comes when it is taken. There are ten, and a number is
/// given again once its card has been thrown away.
/// </summary>
[ScriptType(ItemScriptTypeConst.QUEUING_MACHINE), Saves(AttributeName.INT_LIST), Needs("Model/CreatePoint")]
public class QueuingMachineItem : BaseItem
{
    const int MaxNumber = 10;

    /// <summary>Those of the cards that exist.</summary>
    List<int> createNumList => archiveData.intList ??= [];

    public override void ResetState()
    {
        base.ResetState();
        // Cards may have been thrown away in other places.
        var numbers = archiveData.createIndexs.ConvertAll(FindNumber);
        createNumList.RemoveAll(number => !numbers.Contains(number));
        CreateNumberCard();
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        CreateNumberCard();
    }

    public override void RemoveCreateItem(BaseItem? item)
    {
        base.RemoveCreateItem(item);
        if (item is not NumberCardItem card) return;
        createNumList.Remove(card.GetNum());
        CreateNumberCard();
    }

    public void CreateNumberCard()
    {
        if (isDestroy || childItems.Count > 0 || itemData.createIds is not [var id, ..]) return;
        var number = 1;
        while (createNumList.Contains(number)) number++;
        if (number > MaxNumber) return;
        var slot = Child("CreatePoint").Position;
        if (Scene.Instance.CreateItem(id, slot.X, slot.Y) is not { } item) return;
        if (item is NumberCardItem card)
        {
            card.InitNumber(number);
            createNumList.Add(number);
        }
        AddCreateItem(item);
        AttachItem(item, DepthType.Front, AttachType.Place, updatePosition: false, attachTypeIndex: -1);
        depthSystem.SortBaseNode();
    }

    /// <summary>The number of a card, wherever it lies; 0 for one that is gone.</summary>
    static int FindNumber(string index) =>
        (Scene.Instance.GetItem(index)?.archiveData ?? SceneModel.Instance.FindRecordElsewhere(Scene.Instance.GetMapId(), index))?.state ?? 0;
}
