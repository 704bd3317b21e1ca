namespace Brambletown.Game;

// What lights the place: lamps, a bonfire, a garage with its door up.
public partial class BaseItem
{
    /// <summary>
    /// Tells the scene that the item adds so much light from now on, or none. Whoever reports light reports dark in
    /// <see cref="DestroySelf"/>. An item in a menu or on a picture lights nothing.
    /// </summary>
    /// <param name="isLit">Whether it shines.</param>
    /// <param name="share">1 is full light.</param>
    protected void ReportLight(bool isLit, float share = 0)
    {
        if (IsOnlyShown) return;
        object[] lamp = isLit ? [archiveData.index, true, share] : [archiveData.index, false];
        GlobalEventSystem.Fire(new(GameEvent.OPEN_CLOSE_LAMP, lamp));
    }
}
