using System.Numerics;

namespace Brambletown.Game;

/// <summary>The torso of somebody: its skin, and what they wear over it.</summary>
public sealed class Body(Node node, CharacterItem.Type type) : CharacterDressingBody(node, type)
{
    /// <summary>The shape of the skin; 0 is nothing.</summary>
    public int bodyId;
    public Color bodyColor = Color.White;

    /// <summary>What is put on the body hangs here. A child's makes a grown-up's bag smaller, as that of its head does with hats.</summary>
    public readonly Node attachPoint = node.Find("AttachPoint") ?? node;

    public void SetBody(int id, string prefix)
    {
        if (id == bodyId) return;
        bodyId = id;
        if (id == 0) ClearSprite(spriteRenderer);
        else ChangeBody(spriteRenderer, $"{prefix}{BodyData.PARM_BODY}{id}");
    }

    public void SetColor(Color color)
    {
        bodyColor = color;
        spriteRenderer.SetSpriteColor(color);
    }

    public void SetVisible(bool val)
    {
        spriteTrans.SetObjectActive(val);
        tops.SetObjectActive(val);
        pants.SetObjectActive(val);
    }

    // A body leans around its feet, wherever the drawing has its joint.

    readonly Vector2 joint = node.LocalPosition.XY;
    Vector2 shift;
    float angle;

    /// <summary>Degrees, to the left.</summary>
    public void SetAngle(float val)
    {
        angle = val;
        Place();
    }

    public void SetX(float x)
    {
        shift.X = x;
        Place();
    }

    /// <summary>How far the feet are above the ground.</summary>
    public void SetY(float y)
    {
        shift.Y = y;
        Place();
    }

    void Place()
    {
        transform.SetLocalRotationZ(angle);
        transform.SetLocalXY(shift + Vector2.Transform(joint, Matrix3x2.CreateRotation(angle * MathF.PI / 180)));
    }

    public void SetBoxColliderEnabled(bool val) => SetBoxEnabled(transform, val);
}
