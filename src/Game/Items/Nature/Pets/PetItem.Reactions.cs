/*
 * Moves the pet's model while it is blown at or shocked, and looks after its bubbles. The Play and
 * Stop methods only switch flags and restore the pose; the movement itself comes from the pet's
 * LateTick, which calls StepBlowing and LateUpdateShakeAnim. The bubble node is borrowed, so it
 * has to go back to the pool, at the latest when the pet is destroyed.
 */
namespace Brambletown.Game;

// Hair dryers, electric shocks, and bubbles under water.
public abstract partial class PetItem
{
    bool isPlayBlowHairAnim, isPlayElectricShockAnim;
    float blowHairScaleRange, blowHairAngleRange;
    /// <summary>
    /// Taken once in Init. Each pose is worked out from it, so the random scales don't add up from
    /// frame to frame.
    /// </summary>
    Vector2 originalModelScale;

    protected override Vector2? RestingModelScale => originalModelScale;

    /// <summary>Lent by the pool.</summary>
    public Node? bubbleEfc { get; private set; }

    /// <summary>Seconds for which it has been blown at.</summary>
    protected float blowHairTimer { get; private set; }

    /// <summary>At 1, a dryer of strength 1 shakes it by a degree and a hundredth of its size.</summary>
    protected virtual float Fluffiness => 1;

    public override void PlayBlowHairAnim(float strength)
    {
        // Calls during a blow are ignored, so the first strength holds until StopBlowHairAnim.
        if (isPlayBlowHairAnim) return;
        isPlayBlowHairAnim = true;
        // With Fluffiness 2 and strength 3 the angle swings up to 6 degrees either way and the
        // scale between 0.94 and 1.06.
        blowHairAngleRange = Fluffiness * strength;
        blowHairScaleRange = 0.01f * blowHairAngleRange;
    }

    public override void StopBlowHairAnim()
    {
        (isPlayBlowHairAnim, blowHairTimer) = (false, 0);
        PoseModel(scale: 1, angle: 0);
    }

    /// <summary>Called in every frame while it is blown at.</summary>
    protected virtual void StepBlowing()
    {
        blowHairTimer += Clock.FrameTime;
        PoseModel(1 + Chance.Range(-blowHairScaleRange, blowHairScaleRange), Chance.Range(-blowHairAngleRange, blowHairAngleRange));
    }

    void PoseModel(float scale, float angle)
    {
        model.SetLocalScaleX(originalModelScale.X * scale);
        model.SetLocalScaleY(originalModelScale.Y * scale);
        model.SetLocalRotationZ(angle);
    }

    public override void PlayElectricShockAnim() => isPlayElectricShockAnim = true;

    public override void StopElectricShockAnim()
    {
        isPlayElectricShockAnim = false;
        // A shock ends in mid-shake, so the model is put back at its current offset.
        model.SetLocalXYZ(curModelOffsetX, curModelOffsetY, 0);
    }

    public virtual void LateUpdateShakeAnim()
    {
        if (isPlayElectricShockAnim) ShakeFromShock();
    }

    public override void AddBubbleEfc(string efcName)
    {
        base.AddBubbleEfc(efcName);
        // Keeps to one bubble node: a second would overwrite the field, and the first could no
        // longer be given back.
        if (bubbleEfc == null && !string.IsNullOrEmpty(efcName)) bubbleEfc = ShowUnder(mouth, efcName, new(0, 0, -ZAxisConst.ITEM_INSIDE_EFC));
    }

    public override void RemoveBubbleEfc()
    {
        GamePoolManager.Instance.Despawn(bubbleEfc);
        // Forgets the node, as the pool may lend it to something else.
        bubbleEfc = null;
    }

    public override void UpdateFrontDepth()
    {
        base.UpdateFrontDepth();
        // The base may have changed the depths, so the bubbles are placed anew, just before the
        // foremost part.
        bubbleEfc.SetZ(GetForefrontZ() - ZAxisConst.ITEM_BUBBLE_GAP);
    }

    public override void OnScriptDestroy()
    {
        base.OnScriptDestroy();
        RemoveBubbleEfc();
    }
}
