namespace Brambletown.Game;

/// <summary>
/// The bed of the <see cref="FaceLiftMachineItem"/> that <c>scriptParams</c> names, with a lid. The console shows the face of whoever
/// lies down. When it sends a new one, the lid shuts over them, two rows of lamps blink in turn, and they have that face.
/// </summary>
[ScriptType(ItemScriptTypeConst.FACE_LIFT_MACHINE_BED), Needs("Model/Front/Light1/1", "Model/Front/Light2/1", "Model/Efc")]
public class FaceLiftMachineBedItem : ContainerItem
{
    public enum AnimStage { Static, CheckDoor, WaitChange, WaitOpenDoor }

    const int PulseCount = 6;
    const float PulseInterval = 0.6f, PulseSpeed = 1.7f, OpenDelay = 1;

    AlphaAnimObject[] light1s = [], light2s = [];
    int pulses;
    Stages<AnimStage> stage;
    Action<CharacterItem>? newFace;

    /// <summary>Whoever lies on it.</summary>
    public CharacterItem? character { get; private set; }

    public AnimStage animStage => stage.Now;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (light1s, light2s) = (FindLights("Front/Light1"), FindLights("Front/Light2"));
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        if (item is not CharacterItem person || !person.IsScriptType(ItemScriptTypeConst.CHARACTER)) return true;
        character = person;
        // Whoever was saved there has been shown already, and the player may have changed that face since.
        if (!updatePosition) Partner<FaceLiftMachineItem>(itemData.scriptParams)?.ShowFaceOf(person);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        if (item == character) character = null;
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        if (animStage == AnimStage.Static) base.QuicklyTouch(touchEventData);
    }

    public bool CanChange() => animStage == AnimStage.Static && !IsPlayAnim() && character != null;

    /// <summary>Begins the change, if <see cref="CanChange"/> allows it. Nobody can be taken away meanwhile.</summary>
    public void Change(Action<CharacterItem> newFace)
    {
        if (!CanChange()) return;
        if (!IsClose()) ChangeState();
        SetChildsColliderEnabled(false);
        this.newFace = newFace;
        stage.Go(AnimStage.CheckDoor);
    }

    public override void LateTick()
    {
        base.LateTick();
        switch (stage.Step())
        {
            case AnimStage.CheckDoor when !IsPlayAnim():
                pulses = 0;
                stage.Go(AnimStage.WaitChange);
                Sound(AudioConst.FACE_LIFT_MACHINE_1);
                break;
            case AnimStage.WaitChange when stage.Time >= PulseInterval * (pulses + 1):
                Pulse(light1s);
                Pulse(light2s);
                if (++pulses < PulseCount) break;
                GiveFace();
                stage.Go(AnimStage.WaitOpenDoor);
                break;
            case AnimStage.WaitOpenDoor when stage.Time >= OpenDelay:
                stage.Go(AnimStage.Static);
                if (IsClose()) ChangeState();
                break;
        }
    }

    /// <summary>A finger that was on somebody before the lid began to move may have carried them off.</summary>
    void GiveFace()
    {
        if (character == null) return;
        newFace?.Invoke(character);
        Bang(Child("Efc").Position with { Z = GetForefrontZ() }, up: 0);
    }

    void Pulse(AlphaAnimObject[] lights)
    {
        if (lights.Length > 0) lights[pulses % lights.Length].Play();
    }

    AlphaAnimObject[] FindLights(string row) => [.. Child(row).Children.Select(lamp =>
    {
        var light = lamp.AddComponent<AlphaAnimObject>();
        light.Init(lamp.GetComponent<SpriteRenderer>(), PulseSpeed);
        light.SetAlpha(0);
        return light;
    })];
}
