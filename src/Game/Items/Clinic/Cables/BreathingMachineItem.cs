namespace Brambletown.Game;

/// <summary>A breathing mask. Put on a face it takes a deep breath, and again whenever it is touched there.</summary>
[ScriptType(ItemScriptTypeConst.BREATHING_MACHINE)]
public class BreathingMachineItem : PatientToolItem
{
    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        if (IsOnPatient) PlayAudio(AudioConst.BREATHING_MACHINE, isLoop: false);
    }

    public override void OnReleaseAttachItem(BaseItem oldParent)
    {
        base.OnReleaseAttachItem(oldParent);
        RemoveAudioPlayer();
    }
}
