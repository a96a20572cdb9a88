/*
 * Runs the game frame by frame on its own clock, lets a Player touch it between frames, and
 * collects figures about progress, errors and memory. The constructor prepares the folders, the
 * loop, the log, the clock, the random numbers and the server, and then loads the first scene.
 * Play advances until the game time is over, End takes a last screenshot, and GetResults reads the
 * counters together with the state of the save. Dispose comes last, because the results still need
 * the running game.
 */
using System.Diagnostics;
using Engine.Native;
using Wandlight;

namespace Playthrough;

/// Runs the game with its server, starting with the logo.
sealed class Session : IDisposable
{
    /// <summary>
    /// The game time of one frame in seconds, however long the frame really takes. This lets the
    /// game run faster than real time.
    /// </summary>
    const double Step = 1 / 45d;

    /// The lessons that begin during the battle. The others begin when their windows are opened.
    static readonly int[] s_firstLessons = [1, 2, 3, 4, 5, 6, 7, 11, 22, 23];

    readonly DesktopWindow? _window;
    readonly OwnServer _server;
    readonly Player _player;
    readonly Stopwatch _watch = Stopwatch.StartNew();
    readonly string _screenshotFolder;
    readonly string? _temporaryFolder;
    /// <summary>
    /// The game clock's time at the start, shifted by the chosen day. Play and the results measure
    /// the elapsed game time from it.
    /// </summary>
    readonly DateTime _startTime;

    /// Bytes that were allocated in frames in which the player only fights.
    long _battleBytes;
    /// <summary>
    /// _requests keeps the packet index from before the run, so that the results can report the
    /// difference.
    /// </summary>
    int _battleFrames, _allocatingFrames, _kills, _requests = Server.PacketOrderIndex;
    /// <summary>
    /// Whether the enemy was dead after the previous frame. An enemy that stays dead for several
    /// frames thus counts as one kill.
    /// </summary>
    bool _wasDead;

    internal int Errors { get; private set; }

    internal Session(int seed, int day, string data, string shots, double careless)
    {
        _startTime = DateTime.UtcNow.AddDays(day);
        // Only a folder that is created here is remembered in _temporaryFolder, and only that one
        // is deleted by Dispose.
        if (data == "") data = _temporaryFolder = Directory.CreateTempSubdirectory("playthrough").FullName;
        (Folders.Data, _screenshotFolder) = (data, shots);
        // Without a folder for screenshots there is no window, and SaveScreenshot does nothing.
        if (shots != "")
        {
            Directory.CreateDirectory(shots);
            _window = DesktopWindow.Open("Playthrough", offscreen: true);
        }
        Loop.Start(_window ?? Platform.None, _startTime);
        Log.Sink = (level, text) =>
        {
            if (level < LogLevel.Error) return;
            Errors++;
            Console.Error.WriteLine($"{Clock.UtcNow - _startTime:hh\\:mm\\:ss} {text}");
        };
        // The game's clock and random numbers are replaced before the server and the first scene
        // are created, so that these already start with the simulated time and the seed.
        Dq.UtcClock.Source = static () => Clock.UtcNow;
        Dq.RandomNumbers.Source = new(seed);
        _server = new();
        GameScenes.Define();
        Scenes.Load("Logo");
        _player = new(SaveScreenshot, careless);
    }

    internal void Play(TimeSpan time)
    {
        while (Clock.UtcNow - _startTime < time)
        {
            // Measured around the frame alone, so that what the player allocates in Act is not
            // counted. Only allocations of this thread are included.
            var bytes = GC.GetAllocatedBytesForCurrentThread();
            Loop.RunFrame(TimeSpan.FromSeconds(Step));
            if (_player.IsOnlyFighting) RecordAllocation(GC.GetAllocatedBytesForCurrentThread() - bytes);
            // A response takes some real time, in which the game's own clock would advance by minutes.
            if (IsWaiting) Thread.Sleep(1);
            _player.Act();
            // Before the map exists, the pattern does not match null, and the enemy counts as
            // alive.
            var isDead = S.Map.InstanceOrNull is { Enemy.IsDead: true };
            if (isDead && !_wasDead) _kills++;
            _wasDead = isDead;
        }
    }

    /// True while the game waits for the server or for a window. The server also takes some time to start.
    static bool IsWaiting =>
        C.DQServer.Url == ""
        || Dq.Starter.GetStartStep() > Dq.StartStep.Step1_FoundationComplete
        && (Server.GetPacketInfoCount(Server.PacketState.Sending) > 0 || Player.IsWindowOpening);

    void RecordAllocation(long bytes)
    {
        _battleFrames++;
        _battleBytes += bytes;
        if (bytes > 0) _allocatingFrames++;
    }

    internal void End() => SaveScreenshot("end");

    void SaveScreenshot(string name)
    {
        // A name that is used again overwrites the earlier picture.
        if (_window is not null) File.WriteAllBytes(Path.Combine(_screenshotFolder, $"{name}.png"), _window.Raster.Png(_window.LastFrame));
    }

    /// <summary>
    /// Runs lazily, one result per request of the caller, so each value is read at the moment when
    /// it is printed.
    /// </summary>
    internal IEnumerable<(string Key, object Value)> GetResults()
    {
        var guardians = Enumerable.Range(1, 40).Where(UserData.GuardiansValue.GetIsOpen).ToArray();
        var relics = Enumerable.Range(1, 42);
        yield return ("game_seconds", (int)(Clock.UtcNow - _startTime).TotalSeconds);
        yield return ("real_seconds", _watch.Elapsed.TotalSeconds.ToString("0.0"));
        yield return ("stage", UserData.MapValue.CurrentStage);
        yield return ("highest_stage", UserData.ServerValue.HighestClearStage);
        yield return ("kills", _kills);
        yield return ("gold", UserData.StorageValue.Gold);
        yield return ("hero", UserData.MasterValue.Level);
        yield return ("guardians", guardians.Length);
        // Counts the bits that are set: a progress of binary 1011 gives 3.
        yield return ("lessons", System.Numerics.BitOperations.PopCount((uint)UserData.ServerValue.TutorialProgress));
        yield return ("first_lessons",
            s_firstLessons.Count(static lesson => Dq.Ask.Server.GetIsDoneTutorial(UserData.ServerValue, lesson)));
        yield return ("rebirths", UserData.ServerValue.RebirthCount);
        yield return ("requests", Server.PacketOrderIndex - _requests);
        yield return ("errors", Errors);
        // Without a battle frame the divisor is 1, and the result is 0 instead of an exception.
        // The division drops the fraction.
        yield return ("bytes_a_frame", _battleBytes / Math.Max(1, _battleFrames));
        // A share from 0 to 1: 3 allocating frames out of 1200 give 0.0025.
        yield return ("frames_that_allocate", ((double)_allocatingFrames / Math.Max(1, _battleFrames)).ToString("0.0000"));
        // Collects garbage first, so that only living objects count. The shift divides by
        // 1,048,576, so 300,000,000 bytes give 286.
        yield return ("memory_mb", GC.GetTotalMemory(forceFullCollection: true) >> 20);
        yield return ("process_mb", Environment.WorkingSet >> 20);
        foreach (var (stage, minutes) in _player.StageTimes) yield return ($"minutes_to_{stage}", minutes.ToString("0.0"));
        foreach (var (stage, hours) in _player.Rebirths) yield return ($"hours_to_rebirth_at_{stage}", hours.ToString("0.0"));
        yield return ("rubies", UserData.StorageValue.Ruby);
        yield return ("venus", UserData.StorageValue.Venus);
        yield return ("stones_worn", guardians.Count(static guardian =>
            Dq.Ask.Equip.IsValidEquipId(UserData.GuardiansValue.GetMagicStoneId(guardian))));
        // A rank below Normal counts as 0 and does not reduce the sum.
        yield return ("awakenings", guardians.Sum(static guardian =>
            Math.Max(0, UserData.GuardiansValue.GetRank(guardian) - T.Guardian.Grade.Normal)));
        yield return ("wand", Dq.Ask.MagicStick.GetMagicStickLevel(UserData.MasterValue));
        yield return ("relics", Dq.Ask.Relic.HasCount(UserData.RelicsValue, false));
        yield return ("levels_of_relics", relics.Sum(static relic => Math.Max(0, Dq.Ask.Relic.GetLevel(UserData.RelicsValue, relic))));
    }

    public void Dispose()
    {
        // The order matters: the server stops first, the loop is restarted without the window
        // before that is disposed, and the folder is deleted when its users are gone.
        _server.Dispose();
        Loop.Start(Platform.None);
        _window?.Dispose();
        if (_temporaryFolder is not null) Directory.Delete(_temporaryFolder, recursive: true);
    }
}
