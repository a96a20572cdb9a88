/*
 * Listens on a free local port and tells each caller what it sent, with the status or fault that
 * the path asks for. Serve waits for calls and starts Answer on a separate task for each, which
 * lets some hang while others are served. Dispose sets _over, which stops Serve and releases the
 * hanging calls.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Checks.Files;

/// A local server that describes each request in its answer. The path is the status to answer with, or a fault such as /never.
sealed class Server : IDisposable
{
    readonly HttpListener _listener = new();
    readonly ManualResetEventSlim _over = new();

    internal string Address { get; }

    internal Server()
    {
        // The probe is disposed at the end of this block, which frees its port before the
        // HttpListener takes it.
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
        while (!_over.IsSet)
        {
            try
            {
                var call = await _listener.GetContextAsync();
                _ = Task.Run(() => Answer(call));
            }
            catch (Exception) when (_over.IsSet)
            {
                return;
            }
        }
    }

    void Answer(HttpListenerContext call)
    {
        var question = call.Request;
        var answer = call.Response;
        var path = question.Url!.AbsolutePath;
        // Stays null without the header and then adds nothing to the text.
        var heading = question.Headers["X-Test"]?.Insert(0, " ");
        var told = Encoding.UTF8.GetBytes($"{question.HttpMethod} {path} {question.ContentType}{heading}{Posted(question)}");
        if (path is "/half" or "/broken")
        {
            answer.ContentLength64 = told.Length;
            answer.OutputStream.Write(told, 0, 5);
            answer.OutputStream.Flush();
        }
        // "/half" hangs here with five bytes sent, "/never" with none; "/broken" goes straight on
        // to Abort.
        if (path is "/half" or "/never") _over.Wait();
        // "/404" gives the status 404. A path that is no number ends in Abort, which drops the
        // connection.
        if (int.TryParse(path[1..], out var status))
        {
            answer.StatusCode = status;
            answer.Close(told, willBlock: true);
        }
        else answer.Abort();
    }

    static string Posted(HttpListenerRequest question) =>
        question.HasEntityBody ? $" {new StreamReader(question.InputStream, Encoding.UTF8).ReadToEnd()}" : "";

    public void Dispose()
    {
        // Set first, so that the exception caused by Close finds _over set and Serve returns
        // quietly.
        _over.Set();
        _listener.Close();
    }
}
