namespace Brambletown.Game;

/// <summary>A button of a <see cref="GameMachine1Item"/>. After a hit its "Hited" is seen instead of its own picture.</summary>
public sealed class GameMachine1BtnObject(Node anim, float minY, float maxY) : PopUpTarget(anim, minY, maxY)
{
    readonly SpriteRenderer? animSprite = anim.GetComponent<SpriteRenderer>();

    protected override void IsHited(bool val)
    {
        base.IsHited(val);
        animSprite?.Enabled = !val;
    }
}
