/*
 * Turns the phase that ExerciseMachineItem advances into angles for two mirrored arms, from 54 and
 * 24 degrees at rest to 89 and 35 at the far end.
 */
namespace Brambletown.Game;

/// <summary>A grown-up who sits here swings two jointed arms out and in. Their last links, the handles, stay upright.</summary>
[ScriptType(ItemScriptTypeConst.CHEST_PRESS_MACHINE), Needs("Model/Front/Pole/Left/1/2/3/4", "Model/Front/Pole/Right/1/2/3/4")]
public class ChestPressMachinetItem : ExerciseMachineItem
{
    Arm left, right;

    protected override float Rate => 2.5f;

    protected override Hand.State Arms => Hand.State.FITNESS_3;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (left, right) = (FindArm("Front/Pole/Left"), FindArm("Front/Pole/Right"));
        SetPoleProgress(0);
    }

    Arm FindArm(string path) => new(Child(path), Child(path + "/1/2"), Child(path + "/1/2/3/4"));

    /// <summary>
    /// Refused while the arms still return, because CharacterAttach sets the phase to 0 and they
    /// would jump.
    /// </summary>
    public override bool CanSit(BaseItem item) => CanPlayAnim() && CanAttatchItem(item);

    /// <summary>
    /// Maps the cosine to 0 at rest (1) and 1 at the far end (-1).
    /// </summary>
    protected override void SetProgress(float val) => SetPoleProgress(0.5f - 0.5f * val);

    void SetPoleProgress(float val)
    {
        var (swing, bend) = (54 + 35 * val, 24 + 11 * val);
        left.Turn(-swing, -bend);
        right.Turn(swing, bend);
    }

    readonly record struct Arm(Node Pole, Node Elbow, Node Handle)
    {
        public void Turn(float swing, float bend)
        {
            Pole.SetLocalRotationZ(swing);
            Elbow.SetLocalRotationZ(-bend);
            // Cancels the turns of the two joints above it: at rest on the right, 54 - 24 - 30 =
            // 0.
            Handle.SetLocalRotationZ(bend - swing);
        }
    }
}
