namespace Brambletown.Game;

/// <summary>
/// A toy drone. It hovers where it is let go, and no hand can catch it. A tap lands it, and then it is a thing like any other; the next
/// tap lifts it out of whatever holds it. The parameter "pIds" may list the only things that it carries: "egg_mouse".
/// </summary>
[ScriptType(ItemScriptTypeConst.DRONE), Saves(AttributeName.STATE)]
public class DroneItem : BaseItem
{
    public enum DroneType { Fly, Stop }

    const int MostRotors = 4;

    /// <summary>So far it bobs up and down, with what it carries.</summary>
    public const float BobRange = 0.1f;

    Hovering hovering = null!;
    FrameAnimation[] frameAnimations = [];
    string[]? canPlaceIds;
    Node? showTrans;

    public DroneType droneType { get => (DroneType)archiveData.state; private set => archiveData.state = (int)value; }

    bool IsFlying => droneType == DroneType.Fly;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        hovering = new(this) { floatMinY = 0.4f, floatMaxY = 9, animFloatRange = BobRange, floatSpeed = 2.6f };
        if (Params.Key("pIds", '_') is { IsEmpty: false } ids) canPlaceIds = ids.Texts();
        showTrans = model?.Find("Show");
        var rotors = model?.Find("Anim") ?? frontMask?.Find("Anim");
        frameAnimations = [.. (rotors?.GetChildren() ?? []).Select(rotor => rotor.GetComponent<FrameAnimation>()).OfType<FrameAnimation>().Take(MostRotors)];
        UpdateFlyState(needDropDown: false);
    }

    public override void ResetState()
    {
        base.ResetState();
        if (!IsFlying) return;
        hovering.DriftOn();
        hovering.BeginAnywhere();
    }

    /// <param name="needDropDown">It falls from the air, or leaves what it stands on.</param>
    public void UpdateFlyState(bool needDropDown)
    {
        showTrans.SetObjectActive(IsFlying);
        IsHoisted = IsFlying;
        Array.ForEach(frameAnimations, IsFlying ? static rotor => rotor.Play(isLoop: true) : static rotor => rotor.Rewind());
        if (IsFlying)
        {
            hovering.BeginAtRest();
            if (needDropDown && parentItem != null) hovering.TakeOff();
            return;
        }
        hovering.StopDrift();
        model.SetLocalY(originalModelOffsetY);
        if (needDropDown && parentItem == null) DropDown(GetPosition().XY);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        droneType = IsFlying ? DroneType.Stop : DroneType.Fly;
        UpdateFlyState(needDropDown: true);
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        hovering.StopDrift();
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        if (IsFlying) hovering.DriftFrom(GetPosition().XY);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (IsFlying && !IsOnlyShown) hovering.Step();
    }

    public override void CheckColls()
    {
        if (IsFlying) hovering.StayInAir();
        else base.CheckColls();
    }

    public override bool CanHoldInHand() => !IsFlying && base.CanHoldInHand();

    public override bool CanAttatchItem(BaseItem? item) =>
        (canPlaceIds == null || item != null && canPlaceIds.Contains(item.itemData.id)) && base.CanAttatchItem(item);
}
