/*
 * Checks how requests move from Running to a final state, as seen by code that runs in frames.
 * Some checks replace Web.Transport with ImmediateTransport, which completes a request inside
 * Send, to pin down the exact frame in which a result shows. Others talk to an EchoServer or to a
 * socket that never accepts, and use Request.Wait to block until the result is there.
 * Web.Transport is shared, so Dispose puts the usual one back after each case.
 */
using System.Net;
using System.Net.Sockets;
using Xunit;

namespace Checks.Files;

public class WebChecks : IDisposable
{
    readonly Transport _usual = Web.Transport;

    public WebChecks() => Headless.Begin();

    public void Dispose() => Web.Transport = _usual;

    sealed class ImmediateTransport : Transport
    {
        internal readonly List<int> Frames = [];

        public override void Send(Request request)
        {
            Frames.Add(Clock.Frame);
            // Completes before Web.Get has returned, the earliest moment possible.
            request.Complete(RequestState.Finished, 200, "yes"u8.ToArray());
        }
    }

    /// Sends the next request when the last one is done, and records the state of the new one right after the call.
    sealed class Queue : Behaviour
    {
        internal readonly List<string> Story = [];
        Request? _request;

        protected override void OnFrame()
        {
            // In the first frame _request is null, so the pattern does not match and the first
            // request is sent.
            if (_request is { Done: false }) return;
            if (_request is not null) Story.Add($"{Clock.Frame} {_request.Text}");
            _request = Web.Get("anywhere");
            Story.Add($"{Clock.Frame} {_request.State}");
        }
    }

    [Fact]
    public void An_immediate_response_is_visible_in_the_next_frame()
    {
        var transport = new ImmediateTransport();
        Web.Transport = transport;
        var queue = Headless.Make(new Queue());
        Headless.Run(3);
        // Although the transport has already completed the request, it still reads as Running in
        // the frame that sent it. The text "yes" appears one frame later, just before the next
        // request is sent.
        Assert.Equal(["1 Running", "2 yes", "2 Running", "3 yes", "3 Running"], queue.Story);
        Assert.Equal([1, 2, 3], transport.Frames);
    }

    [Fact]
    public void A_routine_can_wait_for_a_request()
    {
        Web.Transport = new ImmediateTransport();
        var seen = 0;
        IEnumerator<Pause> WaitForResponse()
        {
            yield return Pause.Until(Web.Get("anywhere"));
            seen = Clock.Frame;
        }
        Headless.Make(new Idle()).Start(WaitForResponse());
        Headless.Run(3);
        // The routine continues in frame 1, the first that runs, and not a frame later.
        Assert.Equal(1, seen);
    }

    sealed class Idle : Behaviour;

    /// Waits inside OnFrame, as the game does when it is closed.
    sealed class BlockingBehaviour(EchoServer server) : Behaviour
    {
        internal string Seen = "";

        protected override void OnFrame()
        {
            Request quick = server.Get("/200"), never = server.Get("/never");
            // Wait makes the result visible within the same frame. After its 50 ms run out it
            // returns false and leaves the other request Running, which is why that one is aborted
            // next.
            Seen = $"{quick.Wait(5000)} {quick.Text}, {never.Wait(50)} {never.State}";
            never.Abort();
        }
    }

    [Fact]
    public void Request_Wait_returns_after_the_response_or_the_timeout()
    {
        using var server = new EchoServer();
        var behaviour = Headless.Make(new BlockingBehaviour(server));
        Headless.Run();
        Assert.Equal("True GET /200 , False Running", behaviour.Seen);
    }

    [Theory]
    [InlineData("/200", RequestState.Finished, 200)]
    [InlineData("/404", RequestState.Finished, 404)]
    [InlineData("/500", RequestState.Finished, 500)]
    [InlineData("/never", RequestState.TimedOut, 0)]
    [InlineData("/half", RequestState.TimedOut, 0)]
    [InlineData("/broken", RequestState.Failed, 0)]
    public void Each_result_of_a_request_has_its_state(string path, RequestState state, int status)
    {
        using var server = new EchoServer();
        // On a busy machine, a response can take seconds.
        var timeout = state == RequestState.TimedOut ? 300 : 60_000;
        // The Korean letter takes several bytes in UTF-8, so the echo also shows that the body
        // survives both ways.
        var request = Web.Post(
            server.Address + path, "값"u8.ToArray(), timeout, ("Content-Type", "application/json; charset=UTF-8"), ("X-Test", "1"));
        request.Wait(60_000);
        // An HTTP error such as 404 or 500 still counts as Finished. Status 0 means that no
        // complete response came.
        Assert.Equal((state, status), (request.State, request.Status));
        if (status > 0) Assert.Equal($"POST {path} application/json; charset=UTF-8 1 값", request.Text);
    }

    [Theory]
    [InlineData("http://localhost:1/"), InlineData("no address"), InlineData("file:///etc/hostname")]
    public void A_request_to_an_unreachable_address_fails_with_an_error(string address)
    {
        // A refused port, a text that is no address and a scheme other than HTTP must all end as a
        // failed request, not as an exception from Get.
        var request = Web.Get(address);
        request.Wait(5000);
        Assert.Equal(RequestState.Failed, request.State);
        Assert.NotEmpty(request.Error);
    }

    /// The game server runs on this machine, where a proxy cannot reach it.
    [Fact]
    public void The_proxy_is_not_used_for_this_machine()
    {
        var usual = HttpClient.DefaultProxy;
        using var server = new EchoServer();
        try
        {
            // The default proxy belongs to the whole process, so the finally block restores it.
            // The new transport is made after the change so that it can pick the proxy up.
            HttpClient.DefaultProxy = new WebProxy("http://localhost:1");
            Web.Transport = new HttpTransport();
            Request here = server.Get("/200"), elsewhere = Web.Get("http://elsewhere.example/");
            Assert.True(here.Wait(5000) && elsewhere.Wait(5000));
            Assert.Equal(200, here.Status);
            // Nothing should listen on port 1; its appearance in the error shows that the other
            // request did go to the proxy.
            Assert.Contains("localhost:1", elsewhere.Error);
        }
        finally
        {
            HttpClient.DefaultProxy = usual;
        }
    }

    [Fact]
    public void An_aborted_request_stays_aborted()
    {
        using var server = new EchoServer();
        var request = server.Get("/never");
        request.Abort();
        // Like a response, an abort becomes visible only with the next frame.
        Assert.Equal(RequestState.Running, request.State);
        Headless.Run();
        // Stands for a response that arrives late; it must not overwrite Aborted.
        request.Complete(RequestState.Finished, 200);
        Headless.Run();
        Assert.Equal(RequestState.Aborted, request.State);
    }

    [Fact]
    public void A_connection_that_is_not_accepted_times_out()
    {
        // When the queue of a socket is full, the system does not respond to further connections.
        using var silent = new Socket(SocketType.Stream, ProtocolType.Tcp);
        silent.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        silent.Listen(0);
        var callers = Enumerable.Range(0, 3).Select(_ => new Socket(SocketType.Stream, ProtocolType.Tcp)).ToArray();
        // Not awaited, as these connections only fill the queue and some may never be made.
        foreach (var caller in callers) _ = caller.ConnectAsync(silent.LocalEndPoint!);
        // The limit of 200 ms is well below the wait of 5000 ms, so the transport gives up first.
        Web.Transport = new HttpTransport(connectLimit: 200);
        var request = Web.Get($"http://{silent.LocalEndPoint}/");
        request.Wait(5000);
        foreach (var caller in callers) caller.Dispose();
        Assert.Equal(RequestState.ConnectionTimedOut, request.State);
    }
}
