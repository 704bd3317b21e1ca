namespace Brambletown.Engine;

/// <summary>A text from the web. It is small, comes in time or not at all, and only from a server that can prove its name.</summary>
public sealed class TextRequest : IRequest
{
    const int MostBytes = 1 << 20;
    static readonly TimeSpan longest = TimeSpan.FromSeconds(20);
    static readonly HttpClient web = new() { Timeout = longest, MaxResponseContentBufferSize = MostBytes };

    readonly Task<string> answer;

    /// <summary>Without an address nothing is asked, and the request has failed at once.</summary>
    public TextRequest(string? address) : this(address, web) { }

    internal TextRequest(string? address, HttpClient through) =>
        answer = Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme == Uri.UriSchemeHttps
            ? through.GetStringAsync(uri)
            : Task.FromException<string>(new NotSupportedException("Only addresses with https are asked."));

    public bool IsDone => answer.IsCompleted;

    /// <summary>Null until it has come, and when it doesn't.</summary>
    public string? Text => answer.IsCompletedSuccessfully ? answer.Result : null;
}
