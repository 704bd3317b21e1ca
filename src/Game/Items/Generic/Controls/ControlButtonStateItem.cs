namespace Brambletown.Game;

/// <summary>A push button that works all the items of its scriptParams at once, as soon as the finger comes down. It has no sound of its own.</summary>
[ScriptType(ItemScriptTypeConst.CONTROL_BUTTON_STATE), Needs("Model/Btn/Up", "Model/Btn/Down")]
public class ControlButtonStateItem : BaseItem
{
    string[] targetIds = [];

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        targetIds = Params.Texts();
        ShowsAnyPress(Child("Btn"));
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        foreach (var target in Partners<IBtnAction>(targetIds)) target.OnBtnDown(this);
    }
}
