namespace Brambletown.Game;

/// <summary>The end of a drip that is worn on a wrist. Meanwhile the bag empties that hangs on the stand of its dock.</summary>
[ScriptType(ItemScriptTypeConst.INFUSION_BRACELET)]
public class InfusionBraceletItem : PatientToolItem
{
    /// <summary>Ten seconds of dripping count as one.</summary>
    const float DripSpeed = 0.1f;

    bool canAttach = true;

    /// <summary>Asked each time: when a place is loaded, the patient wears it before it knows its dock.</summary>
    InfusionSupportItem? Support => placeItem?.parentItem as InfusionSupportItem;

    /// <summary>The stand forbids it while it is in the drawer.</summary>
    public void SetCanAttach(bool val)
    {
        canAttach = val;
        if (!val && IsOnPatient) PutBackPlaceItem();
    }

    public override void CheckColls()
    {
        if (canAttach) base.CheckColls();
    }

    public override void OnAttachItemComplete(bool updatePosition)
    {
        base.OnAttachItemComplete(updatePosition);
        if (IsOnPatient && Support != null) Sound(AudioConst.EMBED);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (IsOnPatient) Support?.MinusBagFill(Clock.FrameTime * DripSpeed);
    }
}
