namespace Brambletown.TestKit;

/// <summary>A server that answers everything with one file.</summary>
public sealed class FakeWeb(byte[] file) : HttpMessageHandler
{
    /// <summary>A real request, with its real limits, that asks this server.</summary>
    public static PictureRequest Picture(string? address, byte[] file) => new(address, Web.NewClient(PictureRequest.MostBytes, new FakeWeb(file)));

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel) =>
        Task.FromResult(new HttpResponseMessage { Content = new ByteArrayContent(file) });
}
