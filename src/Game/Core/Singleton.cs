namespace Brambletown.Game;

/// <summary>
/// A class with one instance in each run, made when it is first asked for and kept to the end:
/// <c>class SaveManager : Singleton&lt;SaveManager&gt;</c>.
/// </summary>
public abstract class Singleton<T> : EventObject where T : Singleton<T>
{
    public static T Instance => Host.Current.Get<T>();
}
