namespace Brambletown.Game;

/// <summary>Something that goes round a path, like a toy car. It shows its child "H" on level stretches and "V" on upright ones.</summary>
[Needs("H", "V")]
public sealed class LoopMoveObjectB : Component
{
    /// <summary>Units in a second.</summary>
    public float speed = 1;

    /// <summary>
    /// The corners, each with its x, its y and the look from there on: 11 is "H", 10 "H" mirrored, 21 "V", 20 "V" turned
    /// round. A number of one digit keeps the look.
    /// </summary>
    public Vector3[] pathPos = [];

    SpriteRenderer? hSprite, vSprite;
    int currentIndex;

    public override void OnBegin()
    {
        (hSprite, vSprite) = (Node.Find("H")?.GetComponent<SpriteRenderer>(), Node.Find("V")?.GetComponent<SpriteRenderer>());
        if (pathPos.Length > 0) Node.SetLocalXY(pathPos[0].XY);
    }

    public override void LateTick()
    {
        if (pathPos.Length == 0) return;
        var corner = pathPos[currentIndex];
        Node.SetLocalXY(MathUtil.Toward(Node.LocalPosition.XY, corner.XY, speed * Clock.FrameTime));
        if (Node.LocalPosition.XY != corner.XY) return;
        SetSpriteState((int)corner.Z);
        currentIndex = (currentIndex + 1) % pathPos.Length;
    }

    void SetSpriteState(int val)
    {
        if (val < 10) return;
        while (val >= 100) val /= 10;
        var (isLevel, isFlipped) = (val / 10 == 1, val % 10 != 1);
        hSprite?.Node.Active = isLevel;
        vSprite?.Node.Active = !isLevel;
        if (isLevel) hSprite?.FlipX = isFlipped;
        else if (vSprite != null) vSprite.FlipX = vSprite.FlipY = isFlipped;
    }
}
