namespace Brambletown.Game;

/// <summary>A face: what it consists of, what it does by itself, and the expressions that a player gives it.</summary>
public sealed partial class Face : CharacterComponent
{
    public readonly CharacterItem character;
    public readonly CharacterItem.Type characterType;

    public readonly Node? brow, eye, nose, mouth;

    /// <summary>What it consists of; 0 is nothing.</summary>
    public int browId, eyeId, noseId, mouthId, featureId, tattooId;
    public Color browColor = Color.White, eyeColor = Color.White, noseColor = Color.White, mouthColor = Color.White, featureColor = Color.White;

    public State state;
    public Expression expression;

    public Face(Node node, CharacterItem.Type type, CharacterItem character) : base(node)
    {
        (characterType, this.character) = (type, character);
        SetRank(node, -5);
        brow = FindAt("Brow", -5);
        eye = FindAt("Eye", -4);
        nose = FindAt("Nose", -2);
        mouth = FindAt("Mouth", 0);
    }

    public void SetBrow(int id, string prefix) => browId = id;

    public void SetEye(int id, string prefix) => eyeId = id;

    public void SetNose(int id, string prefix) => noseId = id;

    public void SetMouth(int id, string prefix) => mouthId = id;

    /// <summary>Freckles, a beard or the like.</summary>
    public void SetFeature(int id) => featureId = id;

    public void SetTattoo(int id, string prefix) => tattooId = id;

    public void SetBrowColor(Color color) => browColor = color;

    public void SetEyeColor(Color color) => eyeColor = color;

    public void SetNoseColor(Color color) => noseColor = color;

    public void SetMouthColor(Color color) => mouthColor = color;

    public void SetFeatureColor(Color color) => featureColor = color;

    /// <param name="val">What the face does by itself.</param>
    /// <param name="isFoceChange">Whatever it does now. A sleeper, for example, only wakes up.</param>
    /// <param name="isChangeMouth">Whether the mouth takes part when it comes to rest.</param>
    public void ChangeAnimation(State val, bool isFoceChange, bool isChangeMouth) => state = val;

    public void ChangeMouthState(MouthState val, bool isForce)
    {
    }

    public void SetExpression(Expression val) => expression = val;

    /// <summary>After the depths of the body have changed.</summary>
    public void UpdateExpressionDepth()
    {
    }

    public void LateTick()
    {
    }

    // Where the head moves the parts to: all of them upright in the world, a little to the side or lower.

    public void SetBENMAngle(float angle)
    {
    }

    public void SetBENMX(float x)
    {
    }

    /// <summary>Brows and eyes, from where they are drawn.</summary>
    public void SetBEY(float dy)
    {
    }

    public void SetBoxColliderEnabled(bool val)
    {
        SetBoxEnabled(transform, val);
        SetBoxEnabled(mouth, val);
    }
}
