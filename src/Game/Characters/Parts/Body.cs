namespace Brambletown.Game;

/// <summary>The torso of somebody: its skin, and what they wear over it.</summary>
public sealed class Body(Node node, CharacterItem.Type type) : CharacterDressingBody(node, type)
{
    /// <summary>The shape of the skin; 0 is nothing.</summary>
    public int bodyId;
    public Color bodyColor = Color.White;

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

    public void SetAngle(float angle) => transform.SetLocalRotationZ(angle);

    public void SetX(float x) => transform.SetLocalX(x);

    public void SetBoxColliderEnabled(bool val) => SetBoxEnabled(transform, val);
}
