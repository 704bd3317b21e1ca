namespace Brambletown.Game;

/// <summary>The head: its tilt, where somebody looks, the wind in their hair.</summary>
public sealed partial class Head : CharacterComponent
{
    public enum State
    {
        Default, SHAKE_LEFT, SHAKE_RIGHT, ACTION_3, ACTION_4, ACTION_18, SIT_RIGHT_A, RightBendA, SIT_LEFT_A, Yoga3, Yoga5,
        ACTION_A_2, ACTION_A_3,
    }

    public readonly CharacterItem character;
    public readonly Face? face;
    public readonly Hair? frontHair, backHair;
    public readonly Body? body;

    /// <summary>What is put on the head or the face hangs here.</summary>
    public readonly Node? attachPoint;

    public int headId;
    public Color color;
    public State state;

    /// <param name="node">Its node.</param>
    /// <param name="rank">So many small steps behind the body's node, or before it below 0.</param>
    /// <param name="character">Whose head it is.</param>
    /// <param name="face">The face on it.</param>
    /// <param name="frontHair">None for a baby.</param>
    /// <param name="backHair">None for a baby.</param>
    /// <param name="body">The body below it.</param>
    public Head(Node node, int rank, CharacterItem character, Face? face, Hair? frontHair, Hair? backHair, Body? body) : base(node)
    {
        SetRank(node, rank);
        (this.character, this.face, this.frontHair, this.backHair, this.body) = (character, face, frontHair, backHair, body);
        attachPoint = character.type == CharacterItem.Type.Adult ? node : node.Find("AttachPoint");
    }

    public void SetHead(int id, string prefix)
    {
    }

    public void SetColor(Color color)
    {
    }

    public void SetBoxColliderEnabled(bool val) => SetBoxEnabled(transform, val);

    /// <summary>1 for the mark of old age, 0 for none.</summary>
    public void SetDecoration(int kind)
    {
    }

    public void ChangeState(State val) => state = val;

    public void LateTick()
    {
    }

    /// <summary>Movement lets the face look where it goes.</summary>
    public void AddFaceOffsetX(float val)
    {
    }

    public void AddFaceOffsetY(float val)
    {
    }

    public void ResetOffsetAnim()
    {
    }

    public void PlayBlowHairAnim(float strength)
    {
    }

    public void StopBlowHairAnim()
    {
    }
}
