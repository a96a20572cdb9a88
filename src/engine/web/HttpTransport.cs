using System.Net;

namespace Engine;

/// Sends requests over HTTP. ConnectionType is Local even without a network, because the game server may run on this machine.
sealed class HttpTransport(int connectLimit = 5000) : Transport
{
    readonly HttpClient _client = new(Handler(connectLimit))
    {
        Timeout = Timeout.InfiniteTimeSpan, MaxResponseContentBufferSize = 256 << 20,
    };

    static SocketsHttpHandler Handler(int connectLimit) =>
        new() { ConnectTimeout = TimeSpan.FromMilliseconds(connectLimit), UseCookies = false, Proxy = new SystemProxy() };

    public override void Send(Request request) => Task.Run(() => Exchange(request));

    async Task Exchange(Request request)
    {
        try
        {
            using var message = new HttpRequestMessage(request.Content is null ? HttpMethod.Get : HttpMethod.Post, request.Address);
            if (request.Content is { } content) message.Content = new ByteArrayContent(content);
            foreach (var (name, value) in request.Headers)
                if (!message.Headers.TryAddWithoutValidation(name, value)) message.Content?.Headers.TryAddWithoutValidation(name, value);
            using var response = await _client.SendAsync(message, request.CancellationToken);
            var body = await response.Content.ReadAsByteArrayAsync(request.CancellationToken);
            request.Complete(RequestState.Finished, (int)response.StatusCode, body);
        }
        catch (OperationCanceledException)
        {
            request.Complete(request.CancellationToken.IsCancellationRequested ? RequestState.TimedOut : RequestState.ConnectionTimedOut);
        }
        catch (Exception failure)
        {
            request.Complete(RequestState.Failed, error: failure.Message);
        }
    }

    /// The proxy of the player's system. It is not used for this machine, which a proxy cannot reach.
    sealed class SystemProxy : IWebProxy
    {
        public ICredentials? Credentials { get => HttpClient.DefaultProxy.Credentials; set => HttpClient.DefaultProxy.Credentials = value; }
        public Uri? GetProxy(Uri address) => HttpClient.DefaultProxy.GetProxy(address);
        public bool IsBypassed(Uri address) => address.IsLoopback || HttpClient.DefaultProxy.IsBypassed(address);
    }
}
