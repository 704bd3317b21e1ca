namespace Brambletown.Game;

// What the face consists of. One that was chosen for them, or made by a machine, is kept in their record, so that they can have it back.
public partial class CharacterItem
{
    public void InitFace(int browId, int eyeId, int noseId, int mouthId, int featureId)
    {
        SetBrowId(browId);
        SetEyeId(eyeId);
        SetNoseId(noseId);
        SetMouthId(mouthId);
        SetFeatureId(featureId);
    }

    public void SetBrowId(int id) => face?.SetBrow(id, resPrefix);

    public void SetEyeId(int id) => face?.SetEye(id, resPrefix);

    public void SetNoseId(int id) => face?.SetNose(id, resPrefix);

    public void SetMouthId(int id) => face?.SetMouth(id, resPrefix);

    public void SetFeatureId(int id) => face?.SetFeature(id);

    /// <summary>They are the same for all ages.</summary>
    public void SetTattoo(int id) => face?.SetTattoo(id, "");

    public void SetBrowColor(Color color) => face?.SetBrowColor(color);

    public void SetEyeColor(Color color) => face?.SetEyeColor(color);

    public void SetNoseColor(Color color) => face?.SetNoseColor(color);

    public void SetMouthColor(Color color) => face?.SetMouthColor(color);

    public void SetFeatureColor(Color color) => face?.SetFeatureColor(color);

    public int GetBrowId() => face?.browId ?? 0;

    public int GetEyeId() => face?.eyeId ?? 0;

    public int GetNoseId() => face?.noseId ?? 0;

    public int GetMouthId() => face?.mouthId ?? 0;

    public int GetFeatureId() => face?.featureId ?? 0;

    public int GetTattooId() => face?.tattooId ?? 0;

    public Color GetBrowColor() => face?.browColor ?? Color.White;

    public Color GetEyeColor() => face?.eyeColor ?? Color.White;

    public Color GetNoseColor() => face?.noseColor ?? Color.White;

    public Color GetMouthColor() => face?.mouthColor ?? Color.White;

    public Color GetFeatureColor() => face?.featureColor ?? Color.White;

    /// <summary>Gives them a new face and the skin to go with it, for good.</summary>
    public void ChangeFace(int browId, Color browColor, int eyeId, Color eyeColor, int noseId, Color noseColor, int mouthId, Color mouthColor, int featureId, Color featureColor, Color bodyColor)
    {
        var data = archiveData;
        data.isChangeFace = true;
        (data.changeBrowId, data.changeEyeId, data.changeNoseId, data.changeMouthId, data.changeFeatureId) = (browId, eyeId, noseId, mouthId, featureId);
        (data.changeBrowColor, data.changeEyeColor, data.changeNoseColor) = (browColor, eyeColor, noseColor);
        (data.changeMouthColor, data.changeFeatureColor, data.changeBodyColor) = (mouthColor, featureColor, bodyColor);
        RecoverFace();
    }

    /// <summary>Their record keeps a face of its own from now on. It begins with the one they came with.</summary>
    public void KeepFace()
    {
        var (data, row) = (archiveData, itemData);
        if (data.isChangeFace) return;
        data.isChangeFace = true;
        (data.changeBrowId, data.changeEyeId, data.changeNoseId, data.changeMouthId, data.changeFeatureId) = (row.browId, row.eyeId, row.noseId, row.mouthId, row.featureId);
        (data.changeBrowColor, data.changeEyeColor, data.changeNoseColor) = (row.browColor, row.eyeColor, row.noseColor);
        (data.changeMouthColor, data.changeFeatureColor, data.changeBodyColor) = (row.mouthColor, row.featureColor, row.bodyColor);
    }

    /// <summary>Undoes paint and play: they get back the face that was chosen for them, or else the one they came with.</summary>
    public void RecoverFace()
    {
        var (data, row) = (archiveData, itemData);
        if (data.isChangeFace)
        {
            InitFace(data.changeBrowId, data.changeEyeId, data.changeNoseId, data.changeMouthId, data.changeFeatureId);
            SetFaceColors(data.changeBrowColor, data.changeEyeColor, data.changeNoseColor, data.changeMouthColor, data.changeFeatureColor);
            SetBodyColor(data.changeBodyColor);
        }
        else
        {
            InitFace(row.browId, row.eyeId, row.noseId, row.mouthId, row.featureId);
            SetFaceColors(row.browColor, row.eyeColor, row.noseColor, row.mouthColor, row.featureColor);
            SetBodyColor(row.bodyColor);
        }
    }

    /// <summary>Only the mouth they came with.</summary>
    public void RecoverMouth() => SetMouthId(itemData.mouthId);

    void SetFaceColors(Color brow, Color eye, Color nose, Color mouth, Color feature)
    {
        SetBrowColor(brow);
        SetEyeColor(eye);
        SetNoseColor(nose);
        SetMouthColor(mouth);
        SetFeatureColor(feature);
    }
}
