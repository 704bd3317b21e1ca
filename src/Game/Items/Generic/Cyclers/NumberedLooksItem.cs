namespace Brambletown.Game;

/// <summary>Each tap shows the next of the looks "0", "1"... in "Childs", or in the model. Each look may have its own tap sound.</summary>
[Saves(AttributeName.STATE), Silent(Hook.PlayQuicklyClickSound | Hook.DragSound)]
public abstract class NumberedLooksItem : BaseItem
{
    protected Node childs = null!;

    public int index => archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        childs = model?.Find("Childs") ?? Child("");
        SetIndex(index);
    }

    /// <summary>Beyond the last look comes the first. Below 0 none is shown.</summary>
    public void SetIndex(int val)
    {
        archiveData.state = val < CountLooks(childs) ? val : 0;
        OnLookShown(ShowOnly(childs, index));
    }

    /// <summary>The next look, without a sound.</summary>
    public void Change() => SetIndex(index + 1);

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        Change();
        if (itemData.quicklyClickSound?.ElementAtOrDefault(index) is { Length: > 0 } sound) PlayLookSound(sound);
        else Sound(AudioConst.BTN_1);
    }

    protected abstract void OnLookShown(Node? look);

    protected abstract void PlayLookSound(string sound);
}
