/*
 * An Occupy signal drives the screen through OnRemote. When a character steps on, its type picks
 * the head, its parts and colours are copied to the face object, and only then is the face shown;
 * when the signal goes off, the face is hidden.
 */
namespace Brambletown.Game;

/// <summary>A screen that shows the face of whoever stands on its platform, as it is made in the creator.</summary>
[ScriptType(ItemScriptTypeConst.FACE_SCANNER), Needs("Model/Displayer/Head/Face")]
public class FaceScannerItem : BaseItem, IRemoteTarget
{
    public enum FaceType { Adult, Child }

    FaceScannerFaceObject? face;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        face = new(Child("Displayer/Head"));
        // The screen starts without a face, until the first Occupy signal.
        SetFaceVisible(false);
    }

    public void SetFaceVisible(bool val) => face?.transform.SetObjectActive(val);

    /// <summary>Comes before <see cref="InitFace"/>, as it chooses the head that takes the colour of the skin.</summary>
    public void SetFaceType(FaceType val) => face?.SetFaceType(val);

    /// <summary>
    /// Styles are looked up with the age prefix that SetFaceType stored, and the skin colour goes
    /// only to the body it chose. The tattoo takes no colour.
    /// </summary>
    public void InitFace(int browId, Color browColor, int eyeId, Color eyeColor, int noseId, Color noseColor, int mouthId, Color mouthColor, int featureId, Color featureColor, int tattoId, Color bodyColor)
    {
        if (face == null) return;
        face.SetBrow(browId);
        face.SetBrowColor(browColor);
        face.SetEye(eyeId);
        face.SetEyeColor(eyeColor);
        face.SetNose(noseId);
        face.SetNoseColor(noseColor);
        face.SetMouth(mouthId);
        face.SetMouthColor(mouthColor);
        face.SetFeature(featureId);
        face.SetFeatureColor(featureColor);
        face.SetTattoo(tattoId);
        face.SetBodyColor(bodyColor);
    }

    public void PlayScanSound() => PlayAudio(AudioConst.FACE_SCANNER_1, isLoop: false);

    public RemoteAnswer OnRemote(RemoteCall call)
    {
        if (call.Signal != Remote.Occupy) return RemoteAnswer.Ignored;
        // If the signal is on but comes from something other than a character, this is skipped and
        // the face appears as it was last set.
        if (call is { IsOn: true, Who: CharacterItem who })
        {
            // Each type other than Child gets the adult head.
            SetFaceType(who.type == CharacterItem.Type.Child ? FaceType.Child : FaceType.Adult);
            InitFace(who.GetBrowId(), who.GetBrowColor(), who.GetEyeId(), who.GetEyeColor(), who.GetNoseId(), who.GetNoseColor(),
                who.GetMouthId(), who.GetMouthColor(), who.GetFeatureId(), who.GetFeatureColor(), who.GetTattooId(), who.GetBodyColor());
            // A quiet call still updates the face, only without the sound.
            if (!call.IsQuiet) PlayScanSound();
        }
        SetFaceVisible(call.IsOn);
        return RemoteAnswer.Done;
    }
}
