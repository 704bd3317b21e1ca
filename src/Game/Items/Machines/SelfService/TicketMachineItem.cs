namespace Brambletown.Game;

/// <summary>
/// A machine that prints numbered cards. Each takes the lowest number from 1 to 10 that no other one has, and gives it back when
/// it is thrown away.
/// </summary>
[ScriptType(ItemScriptTypeConst.TICKET_MACHINE), Saves(AttributeName.STRING_LIST), Needs("Model/BtnDown")]
public class TicketMachineItem : BaseItem
{
    const int NumberCount = 10;
    const float SmokeHeight = 0.6f, BlinkHeight = 0.4f;
    const double EffectGap = 0.001;

    /// <summary>For each number the index of the card that has it; "" while it is free.</summary>
    List<string> createIndexList => archiveData.strList!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        ShowWhilePressed(Child("BtnDown"));
        data.strList = [.. (data.strList ?? []).Concat(Enumerable.Repeat("", NumberCount)).Take(NumberCount)];
        UpdateCreateIndexList();
    }

    public override void RemoveCreateItem(BaseItem? item)
    {
        base.RemoveCreateItem(item);
        UpdateCreateIndexList();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (!CanMake)
        {
            Sound(AudioConst.ERROR);
            return;
        }
        Sound(AudioConst.BTN_1);
        Sound(AudioConst.EXPLODE);
        if (Make((model?.Find("CreatePoint") ?? Node).Position.XY) is not { } card) return;
        Number(card);
        card.ShowMagic(SmokeHeight, BlinkHeight, EffectGap);
        card.DropDown(DropPoint);
    }

    void Number(BaseItem card)
    {
        var free = createIndexList.IndexOf("");
        // Once all numbers are out it prints blank cards, and doesn't count them.
        if (free < 0)
        {
            RemoveCreateItem(card);
            return;
        }
        createIndexList[free] = card.archiveData.index;
        (card as NumberCardItem)?.InitNumber(free + 1);
    }

    void UpdateCreateIndexList()
    {
        for (var i = 0; i < createIndexList.Count; i++)
            if (!archiveData.createIndexs.Contains(createIndexList[i])) createIndexList[i] = "";
    }
}
