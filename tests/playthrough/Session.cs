using System.Diagnostics;
using Engine.Native;
using Wandlight;

namespace Playthrough;

/// One run of the game with its server, from the logo on.
sealed class Session : IDisposable
{
    const double Step = 1 / 45d;

    readonly DesktopWindow? _window;
    readonly OwnServer _server;
    readonly Player _player;
    readonly Stopwatch _watch = Stopwatch.StartNew();
    readonly string _shots;
    readonly string? _folder;
    readonly DateTime _begin = DateTime.UtcNow;

    internal int Errors { get; private set; }

    internal Session(int seed, string data, string shots)
    {
        if (data == "") data = _folder = Directory.CreateTempSubdirectory("playthrough").FullName;
        (Folders.Data, _shots) = (data, shots);
        if (shots != "")
        {
            Directory.CreateDirectory(shots);
            _window = DesktopWindow.Open("Playthrough", offscreen: true);
        }
        Loop.Start(_window ?? Platform.None, _begin);
        Log.Sink = (level, text) =>
        {
            if (level < LogLevel.Error) return;
            Errors++;
            Console.Error.WriteLine($"{Clock.UtcNow - _begin:hh\\:mm\\:ss} {text}");
        };
        Dq.UtcClock.Source = static () => Clock.UtcNow;
        Dq.Luck.Source = new(seed);
        _server = new();
        GameScenes.Define();
        Scenes.Load("Logo");
        _player = new(Shoot);
    }

    internal void Play(TimeSpan time)
    {
        while (Clock.UtcNow - _begin < time)
        {
            Loop.RunFrame(TimeSpan.FromSeconds(Step));
            // An answer takes a moment of the real time; the game would wait for minutes of its own.
            if (Dq.Starter.GetStartStep() > Dq.StartStep.Step1_FoundationComplete && Server.GetPacketInfoCount(Server.PacketState.Sending) > 0) Thread.Sleep(1);
            _player.Act();
        }
    }

    internal void End() => Shoot("end");

    void Shoot(string name)
    {
        if (_window is not null) File.WriteAllBytes(Path.Combine(_shots, $"{name}.png"), _window.Raster.Png(_window.LastFrame));
    }

    internal IEnumerable<(string Key, object Value)> Figures()
    {
        var (map, hero) = (UserData.MapValue, UserData.MasterValue);
        yield return ("game_seconds", (int)(Clock.UtcNow - _begin).TotalSeconds);
        yield return ("real_seconds", _watch.Elapsed.TotalSeconds.ToString("0.0"));
        yield return ("stage", map.CurrentStage);
        yield return ("highest_stage", UserData.ServerValue.HighestClearStage);
        yield return ("gold", UserData.StorageValue.Gold);
        yield return ("hero", hero.Level);
        yield return ("guardians", Enumerable.Range(1, 40).Count(UserData.GuardiansValue.GetIsOpen));
        yield return ("rebirths", UserData.ServerValue.RebirthCount);
        yield return ("step", Dq.Starter.GetStartStep());
        yield return ("area", map.CurrentArea);
        yield return ("timer", Dq.Timer.GetState());
        yield return ("windows", string.Join(" ", Scenes.GetAll<ForemostUI.PopupWindow>().Where(static w => w.Object.Element!.Shown).Select(static w => w.Object.Name)));
        yield return ("errors", Errors);
    }

    public void Dispose()
    {
        _server.Dispose();
        Loop.Start(Platform.None);
        _window?.Dispose();
        if (_folder is not null) Directory.Delete(_folder, recursive: true);
    }
}
