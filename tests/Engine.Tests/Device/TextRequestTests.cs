/*
 * Checks which addresses TextRequest fetches and what it leaves in Text, with a handler that
 * answers in place of the network. The text is expected only for an https address answered with
 * OK, and null for the others.
 */
using System.Net;

namespace Brambletown.Engine.Tests;

public class TextRequestTests
{
    [Theory]
    [InlineData("https://example.org/about.txt", HttpStatusCode.OK, "Hello")]
    [InlineData("https://example.org/about.txt", HttpStatusCode.NotFound, null)]
    [InlineData("http://example.org/about.txt", HttpStatusCode.OK, null)]
    [InlineData("file:///etc/hostname", HttpStatusCode.OK, null)]
    [InlineData("about.txt", HttpStatusCode.OK, null)]
    [InlineData("", HttpStatusCode.OK, null)]
    [InlineData(null, HttpStatusCode.OK, null)]
    public void Only_safe_addresses_bring_a_text(string? address, HttpStatusCode status, string? expected)
    {
        var request = new TextRequest(address, new HttpClient(new Server(status, "Hello")));
        // The request completes after its constructor has returned, so the test polls; one that
        // never ends fails after five seconds instead of hanging.
        Assert.True(SpinWait.SpinUntil(() => request.IsDone, 5000));
        Assert.Equal(expected, request.Text);
    }

    /// <summary>
    /// It would answer any request with "Hello", so a null Text beside an OK status means that the
    /// address itself was refused.
    /// </summary>
    sealed class Server(HttpStatusCode status, string text) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel) =>
            Task.FromResult(new HttpResponseMessage(status) { Content = new StringContent(text) });
    }
}
