namespace Brambletown.Game;

// Hair and nails, and what of somebody can be seen and touched.
public partial class CharacterItem
{
    public byte fingernailId;

    public void SetHair(int id)
    {
        if (frontHair == null) return;
        frontHair.SetHair(id, "");
        backHair?.SetHair(id, "");
        CalculateHeight();
    }

    public void SetHairColor(Color color)
    {
        frontHair?.SetHairColor(color);
        backHair?.SetHairColor(color);
    }

    public void InitHair(int id, Color color)
    {
        SetHair(id);
        SetHairColor(color);
    }

    /// <summary>A puff and a sparkle for new hair, also before a hood that hides it.</summary>
    public void PuffHair(BaseItem? hood = null)
    {
        var at = GetHeadPosition();
        if (hood != null) at = at with { Z = hood.GetForefrontZ() };
        Effect(EffectConst.EXPLODE_1, at, seconds: 2, up: 0.6f);
        Effect(EffectConst.BLINK_1, at, seconds: 3, up: 0.4f);
    }

    public int GetHairId() => frontHair?.hairId ?? 0;

    public Color GetHairColor() => frontHair?.color ?? Color.Black;

    public void SetHairVisible(bool val)
    {
        frontHair?.SetHairVisible(val);
        backHair?.SetHairVisible(val);
    }

    public void SetFingernailId(byte val) => fingernailId = val;

    public byte GetFingernailId() => fingernailId;

    public Vector3 GetHeadPosition() => (head?.transform ?? model ?? Node).Position;

    /// <summary>Whoever goes out of sight lets go of what has to stay in its place.</summary>
    public override void SetVisible(bool val)
    {
        if (!val) CheckDontPutOtherSceneItem();
        base.SetVisible(val);
    }

    /// <summary>In a suit of armour only the head is left, to be seen and to be touched.</summary>
    public void SetBodyVisible(bool val)
    {
        body?.SetVisible(val);
        leftHand?.SetVisible(val);
        rightHand?.SetVisible(val);
        leftLeg?.SetVisible(val);
        rightLeg?.SetVisible(val);
        if (type != Type.Adult) return;
        SetModelCollOffset(0.01f, val ? 1.41f : 2.19f);
        SetModelCollSize(1.29f, val ? 2.82f : 1.27f);
    }

    public override void SetColliderEnabled(bool val)
    {
        base.SetColliderEnabled(val);
        body?.SetBoxColliderEnabled(val);
        head?.SetBoxColliderEnabled(val);
        face?.SetBoxColliderEnabled(val);
        leftHand?.SetBoxColliderEnabled(val);
        rightHand?.SetBoxColliderEnabled(val);
        leftLeg?.SetBoxColliderEnabled(val);
        rightLeg?.SetBoxColliderEnabled(val);
    }

    public override void SetComponentTriggerEnabled(bool val)
    {
        base.SetComponentTriggerEnabled(val);
        leftLeg?.SetTrigerEnabled(val);
        rightLeg?.SetTrigerEnabled(val);
    }

    /// <summary>One is enough for an arm, a leg or the head.</summary>
    public bool CanUseBandage(ItemComponentTrigger? trigger)
    {
        if (type == Type.Baby || trigger == null) return false;
        return trigger.type switch
        {
            ItemComponentTrigger.Type.LeftHand => !ChildContainsBandage(AttachType.PutLeftHand),
            ItemComponentTrigger.Type.RightHand => !ChildContainsBandage(AttachType.PutRightHand),
            ItemComponentTrigger.Type.LeftLeg => !ChildContainsBandage(AttachType.PutLeftLeg),
            ItemComponentTrigger.Type.RightLeg => !ChildContainsBandage(AttachType.PutRightLeg),
            ItemComponentTrigger.Type.Head or ItemComponentTrigger.Type.Face =>
                !ChildContainsBandage(AttachType.PutFace) && !ChildContainsBandage(AttachType.PutHead),
            _ => false,
        };
    }

    public bool ChildContainsBandage(AttachType attachType)
    {
        foreach (var child in childItems)
            if (child.attachType == attachType && child.IsScriptType(ItemScriptTypeConst.BANDAGE)) return true;
        return false;
    }
}
