namespace Brambletown.Engine;

/// <summary>Brings presses, clicks and drags to the widgets under them.</summary>
sealed partial class WidgetEvents
{
    /// <summary>Chosen before anybody has acted on the press, so that a screen that closes doesn't let it through.</summary>
    public void PickPressed() { }

    public void SendPointerEvents() { }
}
