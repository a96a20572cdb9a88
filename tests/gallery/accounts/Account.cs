namespace Gallery;

/// A player's save and the managers that use it, without a battle. Comes before the screens of a scene: new(Account.AfterSomeWeeks, ...).
sealed class Account : Behaviour
{
    internal static Account FirstDay() => Make(static () => Accounts.FirstDay());
    internal static Account AfterSomeWeeks() => Make(static () => Accounts.AfterSomeWeeks());
    internal static Account WithEverything() => Make(static () => Accounts.WithEverything());

    static Account Make(Func<LocalServer.Account> create)
    {
        LoadedAssets.RestoreTables();
        foreach (var record in create().Records) T.DqData.Get(record.GetKind())!.Assign(record, T.Dq.AssignPolicy.Full);
        // All achievements are claimed, so that no notice covers the screens.
        for (var goal = T.Achievement.AchievementType.None + 1; goal < T.Achievement.AchievementType.End; goal++)
            UserData.AchievementsValue.SetAchievementStep(goal, DataBase.Achievement.AchievementData(goal).Value.Count - 1);
        var account = new Account();
        _ = new SceneObject(
            nameof(Account), account, new S.LocalDisk(), new UserData(), new Api.Cash(), new S.Storage(), new S.Achievement(),
            new S.SkillStorage(), new S.CostumeState(), new S.RelicSystem(), new S.Master(), new S.GameSystem.Guardian());
        return account;
    }

    protected override void OnCreate()
    {
        Dq.Starter.SetStartStep(Dq.StartStep.Step11_CompleteAll, 1, null);
        Dq.Timer.SetState(T.Timer.State.Default);
    }

    protected override void OnFirstFrame() => Start(Play());

    /// Starts the game after all managers have registered their listeners.
    static IEnumerator<Pause> Play()
    {
        yield return Pause.Frame;
        Api.Events.AddEvent(E.ReadyToPlay.GetFromPool());
    }
}
