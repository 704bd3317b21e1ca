namespace Brambletown.Engine;

/// <summary>A bundle on its way.</summary>
public sealed class BundleRequest : IRequest
{
    readonly string name;
    readonly Task<BundleContent> content;
    Bundle? result;
    bool isSettled;

    internal BundleRequest(string name, Task<BundleContent> content) => (this.name, this.content) = (name, content);

    public bool IsDone
    {
        get
        {
            // On a test's clock no time passes while something is loaded, so that every run goes the same way.
            if (Host.Current.Options.RealTime == null) ((IAsyncResult)content).AsyncWaitHandle.WaitOne();
            if (content.IsCompleted) Settle();
            return content.IsCompleted;
        }
    }

    /// <summary>The bundle, or none as long as it isn't there and if it can't be opened.</summary>
    public Bundle? Result => IsDone ? result : null;

    void Settle()
    {
        if (isSettled) return;
        isSettled = true;
        if (content.IsCompletedSuccessfully) result = new(name, content);
        // Missing files are the caller's to judge; a damaged one has to be told, or nobody would know why.
        else if (content.Exception?.InnerException is not (FileNotFoundException or DirectoryNotFoundException) and { } failure)
            Log.Error($"The bundle {name} can't be opened: {failure.Message}");
    }
}

/// <summary>Something out of a bundle, or none if the bundle doesn't have it.</summary>
public sealed class AssetRequest : IRequest
{
    internal AssetRequest(object? result) => Result = result;

    public bool IsDone => true;

    public object? Result { get; }
}
