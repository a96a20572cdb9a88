/*
 * Runs an HTTP server on a free local port and answers with a description of what it received, or
 * misbehaves on request. Serve accepts calls in a loop and passes each to Respond on a task of its
 * own, so a call that hangs does not hold up others. The event _stopped ends the loop and also
 * frees the calls that hang until Dispose.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Checks.Files;

/// A local server that describes each request in its response. The path is the status of the response, or a fault such as /never.
sealed class EchoServer : IDisposable
{
    readonly HttpListener _listener = new();
    readonly ManualResetEventSlim _stopped = new();

    internal string Address { get; }

    internal EchoServer()
    {
        using (var free = new TcpListener(IPAddress.Loopback, 0))
        {
            free.Start();
            Address = $"http://localhost:{((IPEndPoint)free.LocalEndpoint).Port}";
        }
        _listener.Prefixes.Add($"{Address}/");
        _listener.Start();
        _ = Serve();
    }

    internal Request Get(string path) => Web.Get(Address + path);

    async Task Serve()
    {
        while (!_stopped.IsSet)
        {
            try
            {
                var call = await _listener.GetContextAsync();
                _ = Task.Run(() => Respond(call));
            }
            catch (Exception) when (_stopped.IsSet)
            {
                return;
            }
        }
    }

    void Respond(HttpListenerContext call)
    {
        var request = call.Request;
        var response = call.Response;
        var path = request.Url!.AbsolutePath;
        var heading = request.Headers["X-Test"]?.Insert(0, " ");
        // A GET without a content type gives "GET /200 ", with a space at the end.
        var body = Encoding.UTF8.GetBytes($"{request.HttpMethod} {path} {request.ContentType}{heading}{ReadBody(request)}");
        if (path is "/half" or "/broken")
        {
            // Promises the full length but sends five bytes, so the client keeps expecting the
            // rest.
            response.ContentLength64 = body.Length;
            response.OutputStream.Write(body, 0, 5);
            response.OutputStream.Flush();
        }
        if (path is "/half" or "/never") _stopped.Wait();
        if (int.TryParse(path[1..], out var status))
        {
            response.StatusCode = status;
            response.Close(body, willBlock: true);
        }
        else response.Abort();
    }

    static string ReadBody(HttpListenerRequest request) =>
        request.HasEntityBody ? $" {new StreamReader(request.InputStream, Encoding.UTF8).ReadToEnd()}" : "";

    public void Dispose()
    {
        // Must come before Close, or the filter in Serve would not recognise the exception.
        _stopped.Set();
        _listener.Close();
    }
}
