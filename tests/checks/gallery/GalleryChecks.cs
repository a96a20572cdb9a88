using Engine.Native;
using Gallery;
using Wandlight.Layout;
using Xunit;

namespace Checks.Screens;

public sealed class GalleryChecks : IDisposable
{
    public GalleryChecks() => Headless.Begin();

    /// Some scenes change the edition.
    public void Dispose() => KZ.App.Act.Publisher = KZ.App.K.Publisher.QuorvulGames;

    /// Presses the buttons of every scene. Those from the same line of code and in the same kind of behaviour are only pressed once,
    /// because a list has them in every row. The scene is loaded again for each, because many buttons close their window.
    /// Every press must have an effect. Buttons that cannot be used play a sound.
    [Fact]
    public void Every_button_has_an_effect()
    {
        var count = 0;
        List<string> errors = [];
        foreach (var name in TestScenes.Names.Where(static name => !name.EndsWith("-kr")))
        {
            HashSet<(SourceLine, Type?)> pressed = [];
            for (; FindNextButton(name, pressed) is { } button; count++)
            {
                var label = $"{name}, {button} in {GetOwner(button)}";
                var mustHaveEffect = MustHaveEffect(button);
                var eventsBefore = GetPostedEvents(4);
                var appearance = GetAppearance(button);
                Headless.Tap(button.Middle);
                if (mustHaveEffect && appearance.SequenceEqual(GetAppearance(button)) && !GetPostedEvents(4).Except(eventsBefore).Any())
                    errors.Add($"{label}: no effect");
                if (Headless.Errors.Count > 0) errors.Add($"{label}: {string.Join('\n', Headless.Errors)}");
            }
        }
        Assert.True(errors.Count == 0, string.Join('\n', errors));
        Assert.True(count > 500, $"{count} buttons could be pressed");
    }

    /// The game shows no message for an unknown error. If the window is still open, its button must send the request again.
    [Fact]
    public void A_button_can_be_pressed_again_after_an_unknown_error()
    {
        using var server = new FakeServer { Respond = static _ => $$"""{ "Result": {{(int)T.Server.Err.Unknown}} }""" };
        var count = 0;
        List<string> withoutEffect = [];
        foreach (var name in TestScenes.Names.Where(static name => !name.EndsWith("-kr")))
        {
            HashSet<(SourceLine, Type?)> pressed = [];
            while (FindNextButton(name, pressed) is { } button)
            {
                var label = $"{name}, {button} in {GetOwner(button)}";
                Dq.UtcClock.Source = static () => Clock.UtcNow;
                Server.RemoveAllPacket();
                if (PressAndGetRequests(server, button) is not { Length: > 0 } requests || !button.Exists() || !CanTouch(button)) continue;
                count++;
                if (!requests.Intersect(PressAndGetRequests(server, button)).Any())
                    withoutEffect.Add($"{label}: {string.Join(' ', requests)}");
            }
        }
        Assert.Equal([], withoutEffect);
        Assert.InRange(count, 30, 1000);
    }

    /// Presses a button, confirms its dialog, and returns the requests that are sent.
    static P.Packet[] PressAndGetRequests(FakeServer server, Button button)
    {
        server.Sent.Clear();
        Headless.Tap(button.Middle);
        Headless.Run(15);
        if (View.Find("Tuto_CommonPopup_OKBtn") is { } yes) Headless.Tap(yes.Middle);
        Headless.Run(40, .1);
        // The game sends these by itself: when a mimic is defeated in the background, and after a jump of the clock, as after sleep.
        return [.. server.Kinds.Where(static kind => kind is not (P.Packet.DropMagicStone_v2 or P.Packet.GameBackUp))];
    }

    static bool CanTouch(Button button) => !button.IsInert && button.Object.GetAll<Element>().Contains(View.TouchedAt(button.Middle));

    static readonly Type[] s_touchEvents = [typeof(E.BeginTouch), typeof(E.Touching), typeof(E.EndTouch)];

    /// Returns the types of the events that are posted during these frames.
    static HashSet<Type> GetPostedEvents(int frames)
    {
        HashSet<Type> kinds = [];
        for (; frames >= 0; frames--)
        {
            kinds.UnionWith(Api.Events.Instance.EventList.Select(static e => e.GetType()).Except(s_touchEvents));
            Headless.Run();
        }
        return kinds;
    }

    /// Returns what a press can change: the pictures of characters and stones, or an open dropdown.
    static object?[] GetAppearance(Button button) =>
    [
        button is Dropdown { IsOpen: true },
        .. button.Object.GetAll<Image>().Select(static image => image is { Enabled: true, Shown: true } ? image.Picture : null),
    ];

    /// Whether a press must have an effect. Exceptions are the gallery's own buttons, those that are chosen already, the boards of
    /// mini-games, skills without an enemy, and controls that need a running lesson.
    static bool MustHaveEffect(Button button) =>
        button is { Interactable: true, IsSelected: false }
        && GetOwner(button) is { } owner
        && owner.Assembly == typeof(ForemostUI.PopupWindow).Assembly
        && !owner.IsSubclassOf(typeof(ForemostUI.GameWindow))
        && (owner != typeof(MainUI.SkillBtn) || Api.Query.CanEnemyDamege)
        && !owner.IsSubclassOf(typeof(KZ.UI.Controls.IControl));

    static Type? GetOwner(Button button) => button.Object.GetInParents<Behaviour>()?.GetType();

    static Button? FindNextButton(string scene, HashSet<(SourceLine, Type?)> pressed)
    {
        Headless.Begin();
        // The shop ignores presses for two seconds after the last one, even if that was in another test.
        G.LastSendUseHaveStoreItemPacket = default;
        TestScenes.Load(scene);
        Headless.Run(TestScenes.FramesOf(scene));
        Headless.Errors.Clear();
        return Scenes.GetAll<Button>().FirstOrDefault(button => CanTouch(button) && pressed.Add((button.Source, GetOwner(button))));
    }

    [Fact]
    public void Each_window_has_a_scene_in_the_gallery()
    {
        var scenes = TestScenes.Names.Select(static name => name.Split('-')[0]).ToHashSet();
        var game = typeof(ForemostUI.PopupWindow).Assembly;
        string[] windows = [.. Enum.GetNames<E.WindowType>().Where(name => game.GetType($"ForemostUI.{name}") is { IsAbstract: false })];
        Assert.InRange(windows.Length, 50, 200);
        Assert.Equal([], windows.Where(name => !scenes.Contains(name)));
    }

    /// The editions have different bundles, and one has none with the characters of a season.
    [Theory]
    [InlineData("RaidWindow"), InlineData("RaidWindow-venko"), InlineData("RaidWindow-sarvo")]
    public void The_raid_window_shows_the_champion_in_every_edition(string scene)
    {
        TestScenes.Load(scene);
        Headless.Run(TestScenes.FramesOf(scene));
        Assert.Single(Scenes.GetAll<Image>(), static image => (image.Picture as Sprite)?.Name.StartsWith("Guardian_") == true);
    }

    /// Screens use the tables and the pictures while they open.
    [Fact]
    public void A_scene_restores_the_tables_and_pictures_of_the_game()
    {
        Headless.Begin();
        TestTables.Install();
        TestScenes.Load("fight");
        Headless.Run();
        Assert.True(Headless.Errors.Count == 0, string.Join("", Headless.Errors));
        Assert.Equal(17, DataBase.Story.GetMainPart().Films.Length);
        Assert.Equal("Guardian_05000", R.LoadResource.GetSprite("Guardian_05000")?.Name);
    }

    [Theory]
    [InlineData("fight-list")]
    [InlineData("InventoryWindow")]
    [InlineData("OptionWindow")]
    [InlineData("SkillBtnPanel")]
    [InlineData("Timer")]
    [InlineData("GuardianInfoWindow-stones")]
    [InlineData("RelicAnimWindow")]
    public void A_frame_without_changes_allocates_nothing(string scene) => Assert.Equal(0, GetAllocatedBytes(scene, static _ => { }));

    /// As in a battle, where the amount of gold changes all the time.
    [Fact]
    public void Updating_the_rows_of_a_list_allocates_nothing()
    {
        var lists = Enum.GetValues<MainUI.MenuType>()
            .Select(static list => (List: list, Bytes: GetAllocatedBytes($"MenuWindow-{list}", ChangeGold)));
        Assert.Equal([], lists.Where(static list => list.Bytes > 0));

        static void ChangeGold(int frame) => Api.Events.AddEvent(E.UpdateStorageStatus.GetFromPool(
            T.Storage.UpdateStorageKind.ChangeGold, 0, 0, T.Storage.StoreItemType.None));
    }

    [Fact]
    public void Showing_new_numbers_allocates_nothing()
    {
        Text[] numbers = [.. Enumerable.Range(0, 10).Select(i => Text.Verbatim($"{i * 7_654_321:N0}"))];
        Amount[] amounts = [];
        Gauge[] gauges = [];
        Assert.Equal(0, GetAllocatedBytes("fight-list", frame =>
        {
            if (amounts.Length == 0) (amounts, gauges) = ([.. Scenes.GetAll<Amount>()], [.. Scenes.GetAll<Gauge>()]);
            foreach (var amount in amounts) amount.Text = numbers[frame % numbers.Length];
            foreach (var gauge in gauges) gauge.Text = numbers[frame % numbers.Length];
        }));
        Assert.True(amounts.Length > 10 && gauges.Length > 0);
    }

    /// Damage numbers and effects are reused, so the frames after a hit allocate as much as those before the next one.
    [Fact]
    public void A_hit_allocates_nothing()
    {
        const int FramesPerHit = 5;
        using var window = DesktopWindow.Open("checks", offscreen: true);
        Loop.Start(window);
        TestScenes.Load("fight-list");
        Headless.Run(100);
        var minBytes = Enumerable.Repeat(long.MaxValue, FramesPerHit).ToArray();
        for (var frame = 0; frame < 400; frame++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            if (frame % FramesPerHit == 0) Fight.Hit(frame % 2 == 0, frame % 7 * 10, 0);
            Headless.Run();
            minBytes[frame % FramesPerHit] = Math.Min(minBytes[frame % FramesPerHit], GC.GetAllocatedBytesForCurrentThread() - before);
        }
        Loop.Start(Platform.None);
        Assert.Single(minBytes.Distinct());
    }

    /// Returns how many bytes a hundred frames allocate if `act` is called in each.
    static long GetAllocatedBytes(string scene, Action<int> act)
    {
        using var window = DesktopWindow.Open("checks", offscreen: true);
        Loop.Start(window);
        TestScenes.Load(scene);
        Headless.Run(100);
        // Slow enough that running clocks still show the same digits.
        Clock.Scale = .001f;
        var bytes = Widgets.Samples.GetAllocatedBytes(act);
        Loop.Start(Platform.None);
        return bytes;
    }
}
