namespace Brambletown.Game;

// What can stand on the item, and where.
public partial class BaseItem
{
    /// <summary>The areas in which a thing finds a place here; none for most items.</summary>
    public List<Node>? platforms;

    /// <summary>Nobody comes to rest in these: people in the first, things in the second.</summary>
    public Node? stopCPA, stopIPA;

    void InitPlatform()
    {
    }

    void InitStopPlaceArea(Node? node)
    {
    }

    public void SetPlatformEnabled(bool val)
    {
    }

    public virtual void SetPlatformColliderEnable(bool val)
    {
    }

    public Node GetPlatform() => model ?? Node;

    public virtual Node GetPlacePoint() => model ?? Node;

    public bool IsGround() => false;

    public bool ParentIsGround() => false;

    public bool IsPointPlace() => false;

    public float GetWidth() => 0;

    public float GetHeight() => 0;

    public float GetWeight() => 0;

    public float GetTotalWeight() => 0;

    public float GetHalfWidth(bool isLeft) => 0;
}
