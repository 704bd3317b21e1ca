namespace Brambletown.Engine;

/// <summary>A text from the web, under the rules of <see cref="Web"/>.</summary>
public sealed class TextRequest : IRequest
{
    static readonly HttpClient web = Web.NewClient(mostBytes: 1 << 20);

    readonly Task<string> answer;

    /// <summary>Without an address nothing is asked, and the request has failed at once.</summary>
    public TextRequest(string? address) : this(address, web) { }

    internal TextRequest(string? address, HttpClient through) => answer = Web.Get(address, through.GetStringAsync);

    public bool IsDone => answer.IsCompleted;

    /// <summary>Null until it has come, and when it doesn't.</summary>
    public string? Text => answer.IsCompletedSuccessfully ? answer.Result : null;
}
