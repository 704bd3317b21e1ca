namespace Brambletown.Game;

/// <summary>Downloads a picture into an image of a screen, and reports when it is done, also when the download has failed.</summary>
public sealed class WWWImage : Component
{
    string? url;
    Image? img;
    Action<WWWImage>? action;

    public void Init(string? url, Image? img, Action<WWWImage>? action) => (this.url, this.img, this.action) = (url, img, action);

    /// <summary>Without an address it reports at once, as a caller may wait with its next download for the report.</summary>
    public void Load()
    {
        if (string.IsNullOrEmpty(url)) action?.Invoke(this);
        else StartRoutine(StartLoad());
    }

    public IEnumerator<Wait> StartLoad()
    {
        var download = Host.Current.Get<Source>().request(url);
        yield return Wait.Until(download);
        if (download.Picture is { } picture && img.IsAlive())
        {
            img.Sprite = new(picture, pivot: Vector2.Zero);
            img.UseNativeSize();
        }
        action?.Invoke(this);
    }

    /// <summary>Tests answer in place of the web.</summary>
    internal sealed class Source
    {
        public Func<string?, PictureRequest> request = static url => new(url);
    }
}
