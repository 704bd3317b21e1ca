namespace Brambletown.Game;

/// <summary>What plays music. The notes of its row's <c>dragEfc</c> rise, also when its holder lies in bed.</summary>
public abstract class MusicItem : BaseItem
{
    public override void LateTick()
    {
        base.LateTick();
        dragEfc.PointTop(Vector2.UnitY);
    }
}
