namespace Brambletown.Game;

/// <summary>A pan that never moves, and puts the first of its <c>createIds</c> somewhere behind itself whenever it is asked to.</summary>
public class PopperItem : BaseItem
{
    const float Left = -0.39f, Right = 0.36f, Top = 0.18f;

    public override void LateTick() { }

    public void CreatePopcorn()
    {
        if (itemData.createIds is not [var id, ..]) return;
        var at = GetPosition().XY + new Vector2(Chance.Range(Left, Right), Chance.Range(0, Top));
        if (Scene.Instance.CreateItem(id, at.X, at.Y) is not { } popcorn) return;
        AttachItem(popcorn, DepthType.Back, AttachType.Place, updatePosition: false, attachTypeIndex: -1);
        depthSystem.SortBaseNode();
    }
}
