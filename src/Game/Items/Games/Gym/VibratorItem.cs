/*
 * Boarding by a character item starts the display animation, the hum and the read-outs; that same
 * item leaving ends them. LateTick works only while character is set: it advances the read-outs
 * and shifts the plate at random as long as the rider is static. Other items may be attached, but
 * set nothing off.
 */
namespace Brambletown.Game;

/// <summary>A plate that buzzes under whoever stands on it, while its read-outs, the children of "Num", show numbers by chance.</summary>
[ScriptType(ItemScriptTypeConst.VIBRATOR), Needs("Model/Front/Displayer/Anim", "Model/Front/Displayer/Num")]
public class VibratorItem : BaseItem
{
    /// <summary>How far the plate buzzes to each side, up and down.</summary>
    public const float RangeX = 0.05f, RangeY = 0.02f;

    Jitter jitter;
    FrameAnimation displayAnim = null!;
    VibratorNumData[] nums = [];
    CharacterItem? character;
    /// <summary>
    /// True from the first shift until Rest, so a rider who isn't static causes one Rest and not
    /// one per frame.
    /// </summary>
    bool isShaking;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        jitter = new(GetPlatform());
        displayAnim = Child<FrameAnimation>("Front/Displayer/Anim");
        // Each read-out has its own timer. They change together on boarding, then drift apart as
        // their waits differ.
        nums = [.. Child("Front/Displayer/Num").GetChildren().Select(readOut => new VibratorNumData(DigitsOn(readOut)))];
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex)) return false;
        if (item is not CharacterItem rider || !rider.IsScriptType(ItemScriptTypeConst.CHARACTER)) return true;
        character = rider;
        // With the wait at 0, the next LateTick shows a number at once instead of finishing an old
        // wait.
        foreach (var num in nums) num.ResetTime();
        displayAnim.Play(isLoop: true);
        Hum(AudioConst.VIBRATOR, on: true);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        // Only the remembered rider's leaving shuts the plate down; another item goes straight to
        // the base.
        if (item == character)
        {
            character = null;
            // The zeros stay, because LateTick no longer updates the read-outs once character is
            // null.
            foreach (var num in nums) num.SetNum(0);
            Hum(AudioConst.VIBRATOR, on: false);
            Rest();
        }
        base.ReleaseAttachItem(item);
    }

    /// <summary>Without the base: the plate itself never moves.</summary>
    public override void LateTick()
    {
        if (character == null) return;
        foreach (var num in nums) num.UpdateTime(Clock.FrameTime);
        if (character.IsStatic())
        {
            isShaking = true;
            // A new offset is drawn for both axes in every frame, so the movement follows no path.
            jitter.Shift(new(Chance.Range(-RangeX, RangeX), Chance.Range(-RangeY, RangeY)));
        }
        else if (isShaking) Rest();
    }

    void Rest()
    {
        isShaking = false;
        jitter.Rest();
        displayAnim.Stop();
    }

    /// <summary>Two digits that change every two or three seconds.</summary>
    sealed class VibratorNumData(Digits digits)
    {
        float waitTimer;

        public void UpdateTime(float val)
        {
            // What the timer has run below 0 is dropped, not taken off the next wait.
            if ((waitTimer -= val) > 0) return;
            SetNum(Chance.Range(0, 100));
            waitTimer = Chance.Range(2, 4);
        }

        public void SetNum(int val) => digits.Show(val);

        public void ResetTime() => waitTimer = 0;
    }
}
