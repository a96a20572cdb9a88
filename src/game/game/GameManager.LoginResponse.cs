/*
 * Copies a login response into the game's global state and the local save. Login calls ApplyLogin,
 * which sets the result flags and, only on success, runs the other steps: rates and prices, popups
 * and banners, the save, then the daily missions. The save comes before the steps that read or
 * limit it, because it can replace the values they use. Null or special values in many fields
 * leave the current state as it is.
 */
using T.Achievement;
using T.Server;

// Applies the response to a login.
partial class GameManager
{
    static void ApplyLogin(P.Login.Res res)
    {
        G.IsLoginSuccess = res.Result == Err.Success;
        G.IsEditTime = res.Result == Err.TimeSetErr;
        G.IsBlockId = res.Result == Err.UserBlockState;
        G.IsInvalidGoogleToken = res.Result == Err.InvalidGoogleAccessToken;
        // The flags are set before this return because Login picks its error dialog from them.
        // After a failure, the save and the rates stay untouched.
        if (!G.IsLoginSuccess) return;

        G.Token = UserData.ServerValue.AccessToken ?? "";
        ApplyRates(res);
        ApplyPopups(res);
        // This must run before the next three steps: the missions read the achievements and login
        // time, the clamp checks the records, and the offline gold is compared with the stored
        // amount.
        ApplySave(res);
        ResetDailyMissions(res.IsGetAttendReward);
        Dq.Updater.ClampRecords(UserData.MasterValue, UserData.GuardiansValue, UserData.MapValue, UserData.StorageValue);
        // The larger amount wins, so gold already waiting on this device is not lowered: with 500
        // stored and 300 computed from the response, 500 stays.
        S.Storage.OfflineGold = Math.Max(S.Storage.WithoutPaidRest(res.RewardGold), S.Storage.OfflineGold);
        Api.Events.AddEvent(E.RewardGold.GetFromPool(G.RewardGold > 0, G.RewardGold));
    }

    static void ApplyRates(P.Login.Res res)
    {
        G.MultipleRebirth = res.MultipleRebirth;
        G.MultipleCostumeBg = res.MultipleCostumeBg;
        G.MultipleLoginAwakenGauge = res.MultipleLoginAwakenGauge;
        G.MultipleConvertCount = res.MultipleConvertCount;
        G.MultipleMimicAppearence = res.MultipleMimicAppearence;
        G.MultipleBossGold = res.MultipleBossGold;
        G.MultipleMimicGold = res.MultipleMimicGold;
        G.MultipleMonsterGold = res.MultipleMonsterGold;
        G.Multiple1400Package = res.Multiple1400Package;
        G.RaidPrice = res.RaidPrice;
        G.ReturnPrice = res.ReturnPrice;
        G.MiniGamePrice = res.MiniGamePrice;
        G.AdventureAddPercent = res.AdventureAddPercent;
        G.EventButtonView = res.EventButtonView;
        G.RubyPackage = res.RubyPackage;
        G.PackagePopup = res.PackagePopup;
        G.EventPackagePopup = res.EventPackagePopup;
        G.EventInfoPopup = res.EventInfoPopup;
        G.EventAttend = res.EventAttend;
        G.LimitPackagePopup = res.LimitPackagePopup;
        G.EventGacha = res.EventGacha;
        G.CanRewardMonthlyRuby = res.CanRewardMonthlyRuby;
        G.IsRaidOver = res.IsRaidOver;
        G.ReturnSpecialGuardianGacha = res.ReturnSpecialGuardianGacha;
        G.ReturnCostumeGacha = res.ReturnCostumeGacha;
        S.PurchaseManager.GiftsPerDay = res.StoreGiftsPerDay;
    }

    static void ApplyPopups(P.Login.Res res)
    {
        UI.G.IsGetDaliyReward = res.IsGetAttendReward;
        if (res.IsGetAttendReward)
        {
            foreach (var popup in C.Store.EventPopupName) Api.Disk.SetBool(popup, true);
            UI.G.StartPopupType = Dq.Ask.Attendance.Board(UserData.ServerValue);
        }
        UI.G.EventPage = res.EventPage;
        // The response carries plain numbers, which are cast to MiniGame. Here and in the next
        // three lines, null keeps the present list.
        UI.G.MiniGameArray = res.MiniGameArray is { } games ? Array.ConvertAll(games, static game => (MiniGame)game) : UI.G.MiniGameArray;
        UI.G.ContentsGuide = res.ContentsGuideArray ?? UI.G.ContentsGuide;
        UI.G.BannerLobbyArray = res.BannerLobbyArray ?? UI.G.BannerLobbyArray;
        UI.G.LobbyBannerSpriteIds = res.LobbyBannerSpriteIds ?? UI.G.LobbyBannerSpriteIds;
        UI.G.PakageType = res.IsRegularSession ? T.Map.RegularType.Regular : T.Map.RegularType.Free;
        Api.NewIcon.Set(E.SetNewIcon.TargetType.Post, UserData.Server.HaveMessage);

        // Downloaded textures are kept while the picture id is empty or equals the stored one. The
        // new id is stored only after the deletion, so if that throws, the next login tries again.
        if (res.ImageCDNId is not { Length: > 0 } pictures || Api.Disk.GetString("ImageCDNId", "") == pictures) return;
        KZ.TextureTextureDownload.DeleteAllTexture();
        Api.Disk.SetString("ImageCDNId", pictures);
    }

    static void ApplySave(P.Login.Res res)
    {
        var goals = UserData.AchievementsValue;
        var guardians = UserData.GuardiansValue;
        var map = UserData.MapValue;
        var storage = UserData.StorageValue;
        if (res.ServerSaveData is { } saveData)
            Dq.Ask.Server.SetMakeServerSaveData(saveData, goals, guardians, map, UserData.MasterValue, UserData.RelicsValue, storage,
                UserData.SkillStorageValue, UserData.CostumeStateValue, UserData.ReprintValue);
        // This runs after the partial save data above, so if a response holds both, the complete
        // save is assigned last.
        if (res.AllUd is { } all)
        {
            Utl.DqData.AssginAll(all);
            // The gifts stored on this device may be those of another player.
            S.PurchaseManager.SaveGiftCount(res.StoreGifts, res.LastStoreGift);
        }
        UserDataRecords.gUserRecord = res.UserRecord ?? UserDataRecords.gUserRecord;
        // Zero or less keeps the local stage.
        if (res.CurrentStage > 0) map.CurrentStage = res.CurrentStage;
        map.GuardianBoss = res.MapGuardianBoss;
        // Index 0 is skipped, and a null array counts as length 0, so nothing is copied.
        for (var i = 1; i < (res.Servant?.Length ?? 0); i++) guardians.SetHaveCostume_2(i, res.Servant![i]);
        // This may be negative, for example the price of an upgrade. The player may have spent that gold since.
        storage.Gold = Math.Max(0, storage.Gold + res.UnheardGold);
        // Each entry adds one, so a type listed twice raises its count by two.
        foreach (var type in res.UnheardDeeds ?? []) goals.SetAchievementCount(type, goals.GetAchievementCount(type) + 1);
        // The orders are forgotten only after their gold and deeds are applied, since Login sends
        // the unanswered ones to ask for exactly these.
        Server.ClearUnanswered();
        Utl.DqData.SetOwner(G.UserId);
        UserData.OldAssign(false);
    }

    /// Resets the daily missions at the first login of the day.
    static void ResetDailyMissions(bool isRewarded)
    {
        var goals = UserData.AchievementsValue;
        var today = KZ.Time.ToLocalTime((int)C.Rank.GameNormUtcOffset, UserData.ServerValue.LoginTime).DayOfYear;
        var last = Dq.Ask.Achievement.GetLastMissionUpdateDay(goals);
        Dq.Ask.Achievement.SetLastMissionUpdateDay(goals, today);
        // Today is already stored at this point. With no reward, a last day of 0 only records
        // today, and an equal day changes nothing; 41 followed by 42 resets. A reward resets in
        // each case.
        if (!isRewarded && (last == 0 || last == today)) return;
        for (var mission = 1; mission <= 7; mission++) goals.SetMissionCount((MissionType)mission, 0);
        Dq.Ask.Achievement.ResetEventCounts(goals);
    }
}
