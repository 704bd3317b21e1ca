/*
 * Adds skin, a seat trigger and switches for visibility to a leg that can be dressed. The base
 * constructor finds the nodes first, and the setters then act on them; a child's leg has no lower
 * nodes, so those parts are null.
 */
namespace Brambletown.Game;

/// <summary>A leg. While its owner is carried, it knows the seats that it touches.</summary>
public sealed partial class Leg : CharacterDressingLeg
{
    public readonly CharacterItem character;

    public int bodyId;

    readonly Collider? legTrigger;
    readonly float defaultLowerLegY;

    public Leg(Node node, Dir dir, CharacterItem character) : base(node, dir, character.type)
    {
        this.character = character;
        // Sits on the lower leg, or on a child's upper leg.
        legTrigger = GetAttachPoint()?.GetComponent<Collider>();
        // Who sits touches the seat already, and is told of it only when this is switched on.
        SetTrigerEnabled(false);
        defaultLowerLegY = lowerLeg?.LocalPosition.Y ?? 0;
        tempLowerLocal = new(0, defaultLowerLegY);
    }

    /// <summary>
    /// An unchanged id returns at once, even with another prefix. Otherwise id 3 on the left leg
    /// looks up the prefix followed by "leftUpperLeg3" and "leftLowerLeg3".
    /// </summary>
    public void SetBody(int id, string prefix)
    {
        if (id == bodyId) return;
        bodyId = id;
        if (id == 0)
        {
            ClearSprite(upperLegSprite);
            ClearSprite(lowerLegSprite);
            return;
        }
        var side = dir == Dir.Left ? "left" : "right";
        ChangeBody(upperLegSprite, $"{prefix}{side}UpperLeg{id}");
        if (lowerLeg != null) ChangeBody(lowerLegSprite, $"{prefix}{side}LowerLeg{id}");
    }

    public void SetColor(Color color)
    {
        upperLegSprite.SetSpriteColor(color);
        lowerLegSprite.SetSpriteColor(color);
    }

    public void SetVisible(bool val) => transform.SetObjectActive(val);

    public void HideLowerLeg(bool val, bool needHideAttachPoint)
    {
        if (lowerLeg == null) return;
        lowerLegSprite?.Node.SetObjectActive(!val);
        shoes.SetObjectActive(!val);
        // Hidden only if both flags are true; showing the lower leg again brings it back whatever
        // the second flag says.
        attachPoint.SetObjectActive(!(val && needHideAttachPoint));
    }

    /// <summary>Whether the trousers are tucked into the shoe.</summary>
    public void IsShoesFront(bool val)
    {
        // The lower rank lies in front: tucked in, the shoe at -2 covers the trousers at -1. False
        // restores the order that the base constructor set.
        SetRank(lowerLegClothing, val ? -1 : -2);
        SetRank(shoes, val ? -2 : -1);
    }

    public void SetLowerLegClothingVisible(bool val) => lowerLegClothing.SetObjectActive(val);

    public void SetLowerLegVisible(bool val) => lowerLegSprite?.Node.SetObjectActive(val);

    public void SetShoesVisible(bool val) => shoes.SetObjectActive(val);

    public void SetBoxColliderEnabled(bool val) => SetBoxEnabled(transform, val);

    /// <summary>Whether it looks for seats.</summary>
    public void SetTrigerEnabled(bool val)
    {
        if (legTrigger != null) legTrigger.IsTrigger = val;
    }
}
