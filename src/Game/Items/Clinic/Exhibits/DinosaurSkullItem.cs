namespace Brambletown.Game;

/// <summary>
/// A dinosaur's skull on a rope. A tap on the head tips it a step further, a tap on the jaw opens or shuts that by a step. The rope
/// hangs straight all the while.
/// </summary>
[ScriptType(ItemScriptTypeConst.DINOSAUR_SKULL), Saves(AttributeName.STATE, AttributeName.INT_PARAM_1)]
[Needs("Model/Head/Mandible", "Model/Head/Rope")]
public class DinosaurSkullItem : BaseItem
{
    const float SwingTime = 1;

    static readonly float[] headAngles = [0, 10, 20, 10], mandibleAngles = [30, 16, 2, 16];

    Node mandible = null!, rope = null!;
    Tween? swing;

    public int curHeadIndex { get => archiveData.state; private set => archiveData.state = value; }

    public int curMandibleIndex { get => archiveData.intParam1; private set => archiveData.intParam1 = value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        mandible = Child("Head/Mandible");
        rope = Child("Head/Rope");
        curHeadIndex = CheckedIndex(data.state, headAngles.Length);
        curMandibleIndex = CheckedIndex(data.intParam1, mandibleAngles.Length);
        SetHeadAngle(headAngles[curHeadIndex]);
        SetMandibleAngle(mandibleAngles[curMandibleIndex]);
        OnTap("Head", () => curHeadIndex = Swing(headAngles, curHeadIndex, SetHeadAngle));
        OnTap("Head/Mandible", () => curMandibleIndex = Swing(mandibleAngles, curMandibleIndex, SetMandibleAngle));
    }

    public void SetHeadAngle(float val)
    {
        model.SetLocalRotationZ(val);
        rope.SetLocalRotationZ(-val);
    }

    void SetMandibleAngle(float val) => mandible.SetLocalRotationZ(val);

    /// <returns>The place among the angles to which it swings, or the one where it is if it is on its way already.</returns>
    int Swing(float[] angles, int index, Action<float> turn)
    {
        if (swing?.IsRunning == true) return index;
        var next = (index + 1) % angles.Length;
        swing = Tween.Number(Node, angles[index], angles[next], SwingTime, turn, ease: Ease.Linear);
        Sound(AudioConst.BTN_1);
        return next;
    }
}
