namespace Brambletown.Game;

/// <summary>
/// What showers have in common. The water is the row's <c>dragEfc</c> at "Efc", which lies in "Front" if it is to fall before
/// whoever stands in the shower.
/// </summary>
[Saves(AttributeName.STATE), Silent(Hook.DragEffect)]
public abstract class ShowerItem : BaseItem
{
    public enum State { Close, Open }

    /// <summary>Of a handle, in seconds.</summary>
    protected const float TurnTime = 0.5f;

    /// <returns>The effect, once the water has run.</returns>
    protected Node? RunWater(bool on)
    {
        Hum(AudioConst.WATER_2, on);
        return LoopEffect(itemData.dragEfc, frontMask?.Find("Efc") ?? model?.Find("Efc"), on);
    }

    /// <summary>A shower without a button takes a tap anywhere.</summary>
    protected bool IsOnButton(Node? btn, TouchEventData? finger) => btn == null || ButtonAt(finger) == btn;

    protected Node? OptionalButton() => model?.Find("Btn") is { } btn ? Button(btn) : null;

    protected static State StateOf(bool isOpen) => isOpen ? State.Open : State.Close;
}
