namespace Brambletown.Game;

/// <summary>A wheel of fortune that only its button spins.</summary>
[ScriptType(ItemScriptTypeConst.LUCKY_WHEEL_B), Needs("Model/Btn")]
public class LuckyWheelBItem : DrivenWheelItem
{
    Node btn = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        ShowsPress(btn = Child("Btn"));
    }

    protected override bool IsStartedBy(TouchEventData? tap) => ButtonAt(tap) == btn;
}
