namespace Brambletown.Engine;

/// <summary>What all requests share: an answer is small, comes in time or not at all, and only from a server that can prove its name.</summary>
static class Web
{
    static readonly TimeSpan longest = TimeSpan.FromSeconds(20);

    public static HttpClient NewClient(int mostBytes, HttpMessageHandler? through = null) =>
        new(through ?? new SocketsHttpHandler()) { Timeout = longest, MaxResponseContentBufferSize = mostBytes };

    /// <summary>Fails at once, without asking anybody, unless the address is one with https.</summary>
    public static Task<T> Get<T>(string? address, Func<Uri, Task<T>> ask) =>
        ParseHttps(address) is { } uri
            ? ask(uri)
            : Task.FromException<T>(new NotSupportedException("Only addresses with https are asked."));

    /// <summary>None unless it is an absolute address with https.</summary>
    public static Uri? ParseHttps(string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme == Uri.UriSchemeHttps ? uri : null;
}
