namespace Brambletown.Game;

/// <summary>Several loaders to wait for at once. It is done when each of them has ended, whether it has found its thing or not.</summary>
public sealed class LoaderGroup : IRequest
{
    int pending;

    public bool IsDone => pending == 0;

    public void Load(ResourceLoader loader)
    {
        pending++;
        loader.BindEnd(OnEnd);
        loader.Load();
    }

    void OnEnd(BaseEvent evt)
    {
        var loader = (ResourceLoader)evt.sender!;
        loader.UnBind(LoadEvent.LOAD_COMPLETE, OnEnd);
        loader.UnBind(LoadEvent.LOAD_ERROR, OnEnd);
        pending--;
    }
}
