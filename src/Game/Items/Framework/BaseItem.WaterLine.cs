namespace Brambletown.Game;

public partial class BaseItem
{
    public virtual void AddWaterLine(bool isForce)
    {
    }

    public void UpdateWaterLine()
    {
    }

    public void RemoveWaterLine()
    {
    }

    void LateUpdateWaterLine()
    {
    }
}
