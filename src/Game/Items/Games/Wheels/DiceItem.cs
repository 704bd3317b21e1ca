/*
 * Rolls a die between two pictures: a looping animation while the countdown runs, and one child of
 * "Num" at rest. The face is drawn when the countdown ends, not at the tap, so the archive keeps
 * the old face during the roll. Taps in that time do nothing.
 */
namespace Brambletown.Game;

/// <summary>A die. A tap lets it tumble for two seconds, and it shows a face by chance.</summary>
[ScriptType(ItemScriptTypeConst.DICE), Saves(AttributeName.STATE), Needs("Model/Anim", "Model/Num")]
public class DiceItem : BaseItem
{
    const int Faces = 6;
    const float RollTime = 2;

    QvAnimation anim = null!;
    Node numTrans = null!;
    Countdown rolling;

    /// <summary>The face, from 0.</summary>
    public int num => archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (anim, numTrans) = (new(Child("Anim")), Child("Num"));
        SetNum(CheckedIndex(data.state, Faces));
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (rolling.IsRunning) return;
        rolling.Start(RollTime);
        ShowEither(true, anim.transform, numTrans);
        anim.Play(isLoop: true);
        Sound(AudioConst.BTN_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!rolling.Ends()) return;
        SetNum(Chance.Range(0, Faces));
        ShowEither(false, anim.transform, numTrans);
    }

    /// <summary>
    /// The same value is stored and shown, so the saved face and the visible one can't differ.
    /// </summary>
    public void SetNum(int val) => ShowOnly(numTrans, archiveData.state = val);
}
