/*
 * Drops copies of the original that CopierItem finds, and redraws lamp and number from Left
 * whenever the products change or the state is reset.
 */
namespace Brambletown.Game;

/// <summary>A copier: a tap drops a copy of what lies on it. A lamp and, on some, a number say whether there is paper left.</summary>
[ScriptType(ItemScriptTypeConst.COPYING_MACHINE), Needs("Model/CreatePoint", "Model/On", "Model/Off")]
public class CopyingMachineItem : CopierItem
{
    Digits? digits;
    int mostShown;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        // Models without a number end here, so whatever all copiers need must come before this
        // line.
        if (model?.Find("Num") is not { } num) return;
        digits = DigitsOn(num);
        // Two digits show 99 at most.
        mostShown = (int)Math.Pow(10, digits.Count) - 1;
    }

    public override void ResetState()
    {
        base.ResetState();
        CheckState();
    }

    protected override void OnProductsChange() => CheckState();

    public virtual void CheckState()
    {
        ShowEither(Left > 0, Child("On"), Child("Off"));
        // Left can be below 0 or too long for the digits: with two of them, -1 shows as 0 and 120
        // as 99.
        digits?.Show(Math.Clamp(Left, 0, mostShown));
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (Left <= 0 || FindOriginal() is not { } original)
        {
            Sound(AudioConst.ERROR);
            return;
        }
        if (Copy(original, Child("CreatePoint")) is not { } copy) return;
        copy.DropDown(copy.GetPosition().XY);
        Sound(AudioConst.TAKE_PHOTO);
        Effect(EffectConst.EXPLODE_1, copy.GetPosition(), seconds: 2, up: 0.5f, nearer: 0.001);
    }
}
