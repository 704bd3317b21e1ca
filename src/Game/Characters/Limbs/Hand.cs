/*
 * Ties an arm to its nodes: the constructor finds the sprites and the points for held and worn
 * things, and puts the arm at rest. The other methods dress, colour, show and turn it. The poses
 * and motions turn the upper arm through SetUpperAngle, which keeps upperAngle in step with the
 * node.
 */
namespace Brambletown.Game;

/// <summary>An arm, with what its hand holds.</summary>
public sealed partial class Hand : CharacterDressingHand
{
    public readonly CharacterItem character;
    public readonly SpriteRenderer? upperArmSprite, lowerArmSprite;

    /// <summary>What is held hangs on the first, what is worn on the hand on the second.</summary>
    public readonly Node? takePoint, attachPoint;

    public int bodyId;

    readonly float originalX;

    public Hand(Node node, Dir dir, CharacterItem.Type type, CharacterItem character) : base(node, dir, type)
    {
        this.character = character;
        upperArmSprite = GetSpriteOf(upperArm);
        lowerArmSprite = GetSpriteOf(lowerArm);
        takePoint = lowerArm?.Find("TakePoint");
        // Only a child has a node of its own for this; for the others it is the lower arm itself.
        attachPoint = type == CharacterItem.Type.Child ? lowerArm?.Find("AttachPoint") : lowerArm;
        originalX = node.LocalPosition.X;

        var isChild = type == CharacterItem.Type.Child;
        (defaultNormalUpperAngle, defaultLiftUpAngle) = (HoldPose.AtRest(isChild).Upper, isChild ? 100 : 110);
        // 45 for a child, 30 for the others. As both fields are equal, Swing has nothing to bring
        // back at first.
        upperAngle = normalUpperAngle = defaultNormalUpperAngle;
        upperArm.SetLocalRotationZ(upperAngle);
        SetTakePointAngle(HoldPose.TakePointAngle);
    }

    public void SetBody(int id, string prefix)
    {
        // Only the id is compared, so another prefix with the same id loads nothing.
        if (id == bodyId) return;
        bodyId = id;
        // 0 stands for no body and empties both sprites.
        if (id == 0)
        {
            ClearSprite(upperArmSprite);
            ClearSprite(lowerArmSprite);
            return;
        }
        // Part of the sprite's name: id 3 on the left gives the prefix followed by leftUpperArm3.
        var side = dir == Dir.Left ? "left" : "right";
        ChangeBody(upperArmSprite, $"{prefix}{side}UpperArm{id}");
        ChangeBody(lowerArmSprite, $"{prefix}{side}LowerArm{id}");
    }

    public void SetColor(Color color)
    {
        upperArmSprite.SetSpriteColor(color);
        lowerArmSprite.SetSpriteColor(color);
    }

    public void SetLowerArmClothingVisible(bool val) => lowerArmClothing.SetObjectActive(val);

    public void SetVisible(bool val) => transform.SetObjectActive(val);

    public void SetBoxColliderEnabled(bool val) => SetBoxEnabled(lowerArm, val);

    public void SetTakePointAngle(float angle) => takePoint.SetLocalRotationZ(angle);

    public void SetUpperAngle(float angle)
    {
        // Reach and Swing go on from this value in the next frame, so turning the node directly
        // would make them jump.
        upperAngle = angle;
        upperArm.SetLocalRotationZ(angle);
    }

    /// <summary>
    /// No field remembers this angle; Sway works it out from tempLowerAngle each time.
    /// </summary>
    public void SetLowerAngle(float angle) => lowerArm.SetLocalRotationZ(angle);
}
