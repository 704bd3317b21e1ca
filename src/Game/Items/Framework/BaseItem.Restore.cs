namespace Brambletown.Game;

public partial class BaseItem
{
    /// <summary>The last step after a place was loaded, when all things hang where they did.</summary>
    public virtual void ResetState()
    {
    }
}
