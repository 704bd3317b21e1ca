namespace Brambletown.Game;

/// <summary>One of the balls of a <see cref="PassGameMachineCItem"/>.</summary>
public sealed class PassGameMachineCItemBall(BaseItem item, Node rotateObj)
{
    public readonly BaseItem item = item;
    public readonly Node rotateObj = rotateObj;
    public readonly CircleCollider? checkColl = rotateObj.Find("Ball")?.GetComponent<CircleCollider>();

    /// <summary>Those that it has struck on this side of the hub.</summary>
    public readonly List<BaseItem> hitedItems = [];

    bool lastIsPositiveNum;

    /// <summary>Puts it so far from the hub.</summary>
    public void SetPosition(float parentX, float difX, float parentY, float difY)
    {
        item.SetPosition(parentX + difX, parentY + difY);
        item.ResetArchiveDataPosition();
        if (difX == 0 || difX > 0 == lastIsPositiveNum) return;
        lastIsPositiveNum = difX > 0;
        hitedItems.Clear();
    }
}
