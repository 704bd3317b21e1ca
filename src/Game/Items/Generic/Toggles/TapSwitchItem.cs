namespace Brambletown.Game;

/// <summary>A tap switches it on, and the next one off, with the row's tap sound and a click. On is saved as state 1.</summary>
[Saves(AttributeName.STATE)]
public abstract class TapSwitchItem : BaseItem
{
    public bool IsOn
    {
        get => archiveData.state == 1;
        protected set => archiveData.state = value ? 1 : 0;
    }

    /// <summary>While this is false, a tap only makes the row's tap sound.</summary>
    protected virtual bool TapSwitches => true;

    /// <summary>Switches without a sound.</summary>
    public void ChangeState() => Switch(!IsOn);

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (!TapSwitches) return;
        ChangeState();
        Sound(AudioConst.BTN_1);
    }

    /// <summary>Sets <see cref="IsOn"/>, and shows it.</summary>
    protected abstract void Switch(bool on);
}
