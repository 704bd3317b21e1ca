namespace Brambletown.Game;

/// <summary>The menu: its children "1" to "8" each begin a game.</summary>
public class MainComponent : OperationComponent
{
    public override void TouchDown(TouchEventData touchEventData)
    {
        if (!int.TryParse(displayer.PartAt(touchEventData)?.Name, out var number)) return;
        displayer.ChangeType(OperationDisplayerItem.Type.Main + number);
        AudioManager.Instance.PlaySound(AudioConst.BTN_1);
    }
}
