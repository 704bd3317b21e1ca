namespace Brambletown.Game;

/// <summary>The head: its tilt, where somebody looks, the wind in their hair.</summary>
public sealed partial class Head : CharacterComponent
{
    public enum State
    {
        Default, SHAKE_LEFT, SHAKE_RIGHT, ACTION_3, ACTION_4, ACTION_18, SIT_RIGHT_A, RightBendA, SIT_LEFT_A, Yoga3, Yoga5,
        ACTION_A_2, ACTION_A_3,
    }

    const int OLD_AGE = 1;
    const int DECORATION_RANK = -16;

    public readonly CharacterItem character;
    public readonly Face? face;
    public readonly Hair? frontHair, backHair;
    public readonly Body? body;

    /// <summary>What is put on the head or the face hangs here.</summary>
    public readonly Node? attachPoint;

    public int headId;
    public Color color;

    SpriteRenderer? decorationSprite;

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
        if (id == headId) return;
        headId = id;
        if (id == 0) ClearSprite(spriteRenderer);
        else ChangeBody(spriteRenderer, $"{prefix}head{id}");
    }

    public void SetColor(Color color)
    {
        this.color = color;
        spriteRenderer.SetSpriteColor(color);
    }

    public void SetBoxColliderEnabled(bool val) => SetBoxEnabled(transform, val);

    /// <summary>1 for the mark of old age, 0 for none.</summary>
    public void SetDecoration(int kind)
    {
        if (kind == 0)
        {
            if (decorationSprite != null) decorationSprite.Sprite = null;
            return;
        }
        decorationSprite ??= MakeDecoration();
        if (kind == OLD_AGE) decorationSprite.Sprite = BundleManager.Instance.GetFaceSprite("face_mushroom_1");
    }

    /// <summary>It is drawn on a grown-up's head, as hats are, and fits the others as those do.</summary>
    SpriteRenderer MakeDecoration()
    {
        var node = new Node("Decoration", transform) { Layer = transform.Layer };
        node.SetLocalScale(attachPoint == null || attachPoint == transform ? 1 : attachPoint.LocalScale.Y);
        SetRank(node, DECORATION_RANK);
        var renderer = node.AddComponent<SpriteRenderer>();
        SetShining(false, renderer);
        return renderer;
    }
}
