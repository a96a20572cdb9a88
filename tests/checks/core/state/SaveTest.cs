namespace Checks;

/// Base class of tests that need a save of their own, the game's events, and a clock that frames advance.
public abstract class SaveTest : Files.DataFolderTest
{
    protected SaveTest()
    {
        EventBus.Begin();
        Dq.UtcClock.Source = static () => Clock.UtcNow;
        DataBase.Init();
        for (var kind = T.IDqData.Kind.Ud_Min + 1; kind < T.IDqData.Kind.Ud_End; kind++)
            T.DqData.Get(kind)!.Assign(FullSave.New(kind), T.Dq.AssignPolicy.Full);
        T.DqData.Set(T.IDqData.Kind.Global_Client, new T.Global.Client(T.Global.Client.InitType.SetByDefault));
        UserDataRecords.gUserRecord = new();
        G.IsLoginSuccess = true;
        G.IsRebirth = UI.G.ViewAds = UI.G.DoingOtherContents = false;
        UI.G.TopWindow = E.WindowType.None;
        Dq.Timer.SetState(T.Timer.State.Default);
        Dq.Starter.SetStartStep(Dq.StartStep.Step11_CompleteAll, 1, null);
    }

    /// Returns the gold in the save that the next start would load, or null if there is no save.
    protected static long? SavedGold()
    {
        Restart();
        return Preferences.Get("T.Ud.Storage.json") is { Length: > 0 } text ? Dq.Json.ToObject<T.Ud.Storage>(text).Gold : null;
    }
}
