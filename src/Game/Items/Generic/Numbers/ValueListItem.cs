namespace Brambletown.Game;

/// <summary>A display that each tap takes to the next of its row's values, and after the last one to the first. The index is saved.</summary>
[Saves(AttributeName.STATE), Needs("Model/Num/0")]
public abstract class ValueListItem : BaseItem
{
    protected int[] nums = [0];
    protected Digits digits = null!;

    public int index { get => archiveData.state; private set => archiveData.state = value; }

    /// <summary>Where the row lists them.</summary>
    protected virtual Parameters Values => Params;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (Values.IsEmpty) LogBadData("scriptParams should list its values", text: "配置错误1");
        else nums = Values.Ints();
        if (model?.Find("Num") == null) LogBadData("it has no display", text: "配置错误2");
        digits = DigitsOn("Num");
        ShowsAnyPress(model?.Find("Btn"));
        index = CheckedIndex(data.state, nums.Length);
        ShowValue(nums[index]);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        SetIndex(index + 1);
        Sound(AudioConst.BTN_1);
    }

    /// <summary>An index that the list lacks chooses the first value.</summary>
    public virtual void SetIndex(int val)
    {
        index = val >= 0 && val < nums.Length ? val : 0;
        ShowValue(nums[index]);
    }

    /// <summary>Also called by <see cref="Init"/>, so before the rest of a derived one.</summary>
    protected abstract void ShowValue(int value);
}
