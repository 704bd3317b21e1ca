namespace Brambletown.Game;

/// <summary>
/// A tap has it wave "LeftHand" and "RightHand" out and back. "scriptParams" says how: 1 both to the left, 2 apart, 3 only the
/// right one outward, 4 only that one inward.
/// </summary>
[ScriptType(ItemScriptTypeConst.TWO_HANDS_ANIM)]
[Needs("Model/RightHand")]
public class TwoHandsAnimItem : BaseItem
{
    const float WaveTime = 1;

    Node? leftHand;
    Node rightHand = null!;
    Countdown wave;

    /// <summary>Degrees at the far end of the wave.</summary>
    (float Left, float Right) reach;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        reach = Params.Int(or: 0) switch { 1 => (4, 4), 2 => (6, -6), 3 => (0, -6), 4 => (0, 6), _ => (0, 0) };
        if (reach == (0, 0)) LogBadData("scriptParams should be 1, 2, 3 or 4");
        leftHand = reach.Left == 0 ? null : Child("LeftHand");
        rightHand = Child("RightHand");
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (wave.IsRunning) return;
        wave.Start(WaveTime);
        Sound(AudioConst.BTN_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!wave.IsRunning) return;
        wave.Ends();
        var share = 1 - MathF.Abs(2 * wave.Progress - 1);
        leftHand.SetLocalRotationZ(reach.Left * share);
        rightHand.SetLocalRotationZ(reach.Right * share);
    }
}
