namespace Brambletown.Game;

/// <summary>A tap switches it on and off. While it is on, and dragged or in a hand, it shows its second picture.</summary>
[Saves(AttributeName.STATE)]
public abstract class InUseItem(string secondName) : SecondPictureItem(secondName)
{
    public bool isOpen { get => archiveData.state == 1; private set => archiveData.state = value ? 1 : 0; }

    public override void CheckState() => ShowSecond(isOpen && (isDrag || IsHeld));

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        isOpen = !isOpen;
        CheckState();
        Sound(AudioConst.BTN_1);
    }

    protected override void OnParentChange(bool updatePosition) => CheckState();
}
