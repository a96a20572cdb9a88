/*
 * Starts the local server on an empty temporary folder and prints its start time, memory growth,
 * request speed and the time to apply a login. Run loads the tables before it takes the first
 * figures, so they do not count towards the server. It then adds an account and puts its id and
 * token into G, before PrintSpeed and PrintLogin send requests for that account. Requests go
 * through Post, which blocks its thread until the whole body has arrived.
 */
using System.Diagnostics;
using System.Net.Http.Headers;
using LocalServer;

namespace Bench;

/// Measures the memory and the speed of the local server.
static class ServerBenchmark
{
    const int Connections = 8, RequestsPerConnection = 250;

    /// <summary>
    /// Allows as many connections as PrintSpeed has threads, so no request waits in the client for
    /// a free one.
    /// </summary>
    static readonly HttpClient s_http = new(new SocketsHttpHandler { MaxConnectionsPerServer = Connections });

    internal static void Run()
    {
        Utl.DqData.LoadTablesOnce();
        var folder = Directory.CreateTempSubdirectory("wandlight-").FullName;
        var before = Process.GetCurrentProcess().WorkingSet64;
        var start = Stopwatch.GetTimestamp();
        // The host is disposed at the end of this block, before its folder is deleted.
        using (var host = new Host(folder, new()))
        {
            Console.WriteLine($"server_start_ms={Stopwatch.GetElapsedTime(start).TotalMilliseconds:0}");
            // The clock still runs from before the host was created, so this figure includes the
            // start.
            Send(host, P.VersionCheck.Req.GetFromPool(C.ApkVersion, 0));
            Console.WriteLine($"server_first_answer_ms={Stopwatch.GetElapsedTime(start).TotalMilliseconds:0}");
            using (var now = Process.GetCurrentProcess()) Console.WriteLine($"server_megabytes={(now.WorkingSet64 - before) / 1e6:0}");

            var me = Gallery.Accounts.WithEverything();
            host.Server.AddOrReplaceAccount(me);
            (G.UserId, G.Token) = (me.Id, me.Profile.AccessToken!);
            PrintSpeed(host, me);
            PrintLogin(host, me);
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// The version check is the only packet that passes false to MakeData. Run sends it before
    /// there is an account.
    /// </summary>
    static byte[] Send(Host host, P.IReq req) =>
        Post($"{host.Address}{req.Packet}", Server.MakeData(req, req.Packet != P.Packet.VersionCheck));

    static byte[] Post(string address, byte[] body)
    {
        using var content = new ByteArrayContent(body);
        content.Headers.ContentType = MediaTypeHeaderValue.Parse("application/json; charset=UTF-8");
        using var response = s_http.PostAsync(address, content).GetAwaiter().GetResult();
        return response.Content.ReadAsByteArrayAsync().GetAwaiter().GetResult();
    }

    /// Each request changes the account, so each response waits for the disk.
    static void PrintSpeed(Host host, Account me)
    {
        // ToArray builds the 2000 bodies before the clock starts, so making them is not measured.
        var bodies = Enumerable.Range(0, Connections * RequestsPerConnection).Select(i =>
        {
            var kind = i % 2 == 0 ? P.UpdateRelic.UpdateKind.Lock : P.UpdateRelic.UpdateKind.UnLock;
            // The number cycles from 1 to 40: request 39 uses 40, and request 40 uses 1 again.
            var req = P.UpdateRelic.Req.GetFromPool(kind, 1 + i % 40);
            req.UserId = me.Id;
            req.Token = me.Profile.AccessToken;
            req.PacketOrder = i;
            return Server.MakeData(req, true);
        }).ToArray();
        var times = new double[bodies.Length];
        var start = Stopwatch.GetTimestamp();
        var threads = Enumerable.Range(0, Connections).Select(thread => new Thread(() =>
        {
            // Thread 0 sends bodies 0, 8, 16 and so on, thread 1 sends 1, 9, 17. No two threads
            // write the same element of times, so it needs no lock.
            for (var i = thread; i < bodies.Length; i += Connections)
            {
                var begin = Stopwatch.GetTimestamp();
                Post($"{host.Address}{P.Packet.UpdateRelic}", bodies[i]);
                times[i] = Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
            }
        })).ToArray();
        foreach (var thread in threads) thread.Start();
        // All times must be written before they are sorted and read.
        foreach (var thread in threads) thread.Join();
        Console.WriteLine($"server_requests_a_second={bodies.Length / Stopwatch.GetElapsedTime(start).TotalSeconds:0}");
        Array.Sort(times);
        Console.WriteLine($"server_median_ms={times[times.Length / 2]:0.00}");
        // With 2000 sorted times this is element 1980, so only 19 come after it.
        Console.WriteLine($"server_99th_ms={times[times.Length * 99 / 100]:0.00}");
    }

    /// Measures how long the game takes to read a full account from the response. This happens within one frame.
    static void PrintLogin(Host host, Account me)
    {
        var req = P.Login.Req.GetFromPool(
            me.Profile.AccessToken!, true, 0, 1, 1, 0, T.Server.MiniGame.Mine, "", T.Server.LoginPlatform.Android, "");
        req.UserId = me.Id;
        // Higher than the orders 0 to 1999 that PrintSpeed has used.
        req.PacketOrder = 1_000_000;
        // The response is fetched once, so the loop below measures reading and applying it without
        // the network.
        var response = Send(host, req);
        Console.WriteLine($"login_kilobytes={response.Length / 1e3:0.0}");
        var best = double.MaxValue;
        for (var i = 0; i < 50; i++)
        {
            var start = Stopwatch.GetTimestamp();
            var res = (P.Login.Res)Server.Read(req, response)!;
            UserData.ServerValue.SetChangeDatas(res.ServerUd!);
            UserData.PostValue.SetChangeDatas(res.PostUd!);
            Utl.DqData.AssginAll(res.AllUd!);
            UserData.OldAssign(false);
            // The first passes also compile the code, so the fastest of the 50 is printed.
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        Console.WriteLine($"login_apply_ms={best:0.00}");
    }
}
