namespace Brambletown.Engine;

/// <summary>A bundle on its way.</summary>
public sealed class BundleRequest : IRequest
{
    readonly string name;
    Task<BundleContent>? content;
    Bundle? result;

    internal BundleRequest(string name, Task<BundleContent>? content) => (this.name, this.content) = (name, content);

    public bool IsDone
    {
        get
        {
            if (content == null) return true;
            // On a test's clock no time passes while something is loaded, so that every run goes the same way.
            if (Host.Current.Options.RealTime == null) ((IAsyncResult)content).AsyncWaitHandle.WaitOne();
            if (!content.IsCompleted) return false;
            if (content.IsCompletedSuccessfully) result = new(name, content);
            else Log.Error($"The bundle {name} can't be opened: {content.Exception?.GetBaseException().Message}");
            content = null;
            return true;
        }
    }

    /// <summary>The bundle, or none as long as it isn't there and if it can't be opened.</summary>
    public Bundle? Result => IsDone ? result : null;
}

/// <summary>Something out of a bundle, or none if the bundle doesn't have it.</summary>
public sealed class AssetRequest : IRequest
{
    internal AssetRequest(object? result) => Result = result;

    public bool IsDone => true;

    public object? Result { get; }
}
