/*
 * Handles what the hero buys, learns and selects: buffs, blessings, the wand, relics, storage
 * space, stories, guides, and the unit and background on display. A handler checks the request,
 * takes a price or gives a reward, stores the new state in Hero, Storage, Relics, Costumes or
 * Profile, and returns the new values to the client. Rubies are paid through Pay, and venus for
 * blessings and relics through PayVenus, which refuses a low balance and therefore runs before the
 * new level is stored.
 */
using T.Master;

namespace LocalServer;

// The hero's skills, stories, relics and storage.
partial class RequestHandler
{
    P.ResetCoolDownSkill.Res ResetCoolDownSkill(P.ResetCoolDownSkill.Req request)
    {
        // The kind is only checked. It does not change the price, and no cooldown is stored here,
        // so the response just confirms the payment.
        Require(request.Kind is > SkillKind.None and < SkillKind.End);
        var response = new P.ResetCoolDownSkill.Res();
        (response.AddRuby, response.CurrentFreeRuby, response.CurrentPaidRuby) = Pay(C.Master.SkillEachResetPrice);
        return response;
    }

    P.ActiveBuff.Res ActiveBuff(P.ActiveBuff.Req request)
    {
        Require(request.Kind is > BuffKind.None and < BuffKind.End);
        var response = new P.ActiveBuff.Res();
        // Kinds from this one on are newbie buffs. They cost rubies, can be bought once each and
        // only up to a certain stage, and ignore AddHour. The lower kinds are paid by the hour and
        // have an end time.
        if (request.Kind >= BuffKind.NewbiTotalDPSplus)
        {
            Require(Map.CurrentStage <= C.Buff.LastNewbieStage && !Ask.User.GetActiveNewbiBuff(Profile, request.Kind));
            (response.AddRuby, response.CurrentFreeRuby, response.CurrentPaidRuby) = Pay(C.Buff.RubyPrice);
            Ask.User.SetActiveNewbiBuff(Profile, request.Kind, true);
            return response;
        }
        Require(request.AddHour is > 0 and <= C.Buff.MaxHours);
        PayMaterials(0, 0, 0, 0, C.Buff.SOLPrice * request.AddHour);
        var end = Ask.Buff.GetFinishTime(Profile, request.Kind);
        // Time that is left is kept: with 2 hours left, 3 more end in 5 hours. If the buff has run
        // out, the new hours start now, as otherwise they would lie partly or wholly in the past.
        Ask.Buff.SetFinishTime(Profile, request.Kind, (end > Now ? end : Now).AddHours(request.AddHour));
        return response;
    }

    P.UpgradeBlessing.Res UpgradeBlessing(P.UpgradeBlessing.Req request)
    {
        var kind = (BlessingKind)request.BlessingIndex;
        Require(kind is > BlessingKind.None and < BlessingKind.End);
        var level = Ask.Blessing.GetLevel(Hero, kind);
        // The highest level must be refused before the payment, because the price is worked out
        // for a step up from the current level.
        Require(!Ask.Blessing.IsMaxLevel(kind, level));
        var response = new P.UpgradeBlessing.Res { BlessingIndex = request.BlessingIndex, BlessingLevel = level + 1 };
        (response.AddVenus, response.CurrentVenus) = PayVenus(Ask.Blessing.UpgradePrice(Hero, kind));
        // This must follow the payment, because UpgradePrice reads the level from the same Hero.
        Ask.Blessing.SetLevel(Hero, kind, level + 1);
        return response;
    }

    (int Change, int Left) PayVenus(int price)
    {
        Require(Storage.Venus >= price, Err.NotEnoughVenus);
        // A price of 30 from a balance of 100 returns -30 as the change and 70 as what is left, in
        // the order of the two response fields.
        return (-price, Storage.Venus -= price);
    }

    P.UpgradeMagicStick.Res UpgradeMagicStick(P.UpgradeMagicStick.Req request)
    {
        var response = new P.UpgradeMagicStick.Res();
        switch (request.UType)
        {
            case P.UpgradeMagicStick.UpgradeType.LevelUp:
                var level = Ask.MagicStick.GetMagicStickLevel(Hero);
                var price = Ask.MagicStick.GetLevelUpPrice(Hero);
                // The price is read from the hero's current level, so it belongs to the step that
                // is stored below.
                Require(!Ask.MagicStick.IsMaxLevel(level) && Profile.StarDust >= price);
                Profile.StarDust -= price;
                Ask.MagicStick.SetMagicStickLevel(Hero, response.MagicStickLevel = level + 1);
                break;
            case P.UpgradeMagicStick.UpgradeType.StepUp:
                var step = request.MagicStickIndex;
                Require(!Ask.MagicStick.IsValidStepIndex(step));
                // Rubies are checked on their own so that the client gets this specific error. The
                // next check answers with the general one.
                Require(Storage.GetAllRuby() >= C.MagicStick.StepUpPrices[step], Err.NotEnoughRuby);
                Require(Ask.MagicStick.CanLearnMagicStickStep(Hero, Storage, step));
                (response.AddRuby, response.CurrentFreeRuby, response.CurrentPaidRuby) = Pay(C.MagicStick.StepUpPrices[step]);
                Ask.MagicStick.SetMagicStickStep(Hero, step, true);
                // Read after the step is set, so that the client gets all learned steps including
                // the new one.
                response.MagicStickStep = Hero.MagicStickSkill;
                // Each of these challenges counts only when exactly this step is learned, not for
                // any later one.
                CountIf(step == 5, T.Achievement.ChallengeMissionType.피렐_마법봉_5단계_달성);
                CountIf(step == 10, T.Achievement.ChallengeMissionType.피렐_마법봉_10단계_달성);
                CountIf(step == 15, T.Achievement.ChallengeMissionType.피렐_마법봉_15단계_달성);
                break;
            case P.UpgradeMagicStick.UpgradeType.Change:
                // Number 0 is the plain wand.
                Require(request.MagicStickIndex == 0 || Ask.MagicStick.IsLearnedSkill(Hero, request.MagicStickIndex));
                Ask.MagicStick.SetMagicStickSelect(Hero, response.MagicStickSelect = request.MagicStickIndex);
                break;
            default:
                throw new RefusalException(Err.InvalidReqValue);
        }
        return response;
    }

    P.ChangeMainUnit.Res ChangeMainUnit(P.ChangeMainUnit.Req request)
    {
        Api.Id.FromId(request.MainUnitId, out T.Unit.Type type, out var unit);
        // The && binds more tightly than the ||, so the hero passes with any number, while a
        // guardian must be in range and open. The range is checked before GetIsOpen is asked.
        Require(type == T.Unit.Type.마스터 || type == T.Unit.Type.가디언 && unit is > 0 and < (int)GuardianType.End && Guardians.GetIsOpen(unit));
        Hero.MainUnit = request.MainUnitId;
        UpdateBoardDetails();
        return new() { IsSuccess = true };
    }

    P.ChangeLobbyBg.Res ChangeLobbyBg(P.ChangeLobbyBg.Req request)
    {
        Api.Id.FromId(request.BgId, out T.SubId.BgLoadResource kind, out var guardian, out var costume);
        var response = new P.ChangeLobbyBg.Res();
        if (kind == T.SubId.BgLoadResource.AlbumGuardianBg)
        {
            RequireGuardian(guardian);
            // One request serves to buy and to select. A guardian background that is not owned is
            // bought, and the method returns without touching LobbyBg. A second request with the
            // same ID then finds it owned and selects it. Backgrounds of other kinds are selected
            // without a price.
            if (!Ask.CostumeState.HaveCostumeBg(guardian, costume, Costumes))
            {
                // Costumes 0 and 1 are accepted without a look at the table, while a higher number
                // must be listed there as a special costume. The two groups have separate base
                // prices.
                var isOwn = costume < 2;
                var table = DataBase.Instance!.GuardiansValue;
                Require(isOwn || table.GetSpecialCostume(T.Unit.Type.가디언, (int)guardian, costume) is not null);
                var price = isOwn ? C.CostumeState.GuardianBgPrice : C.CostumeState.CostumeBgPrice;
                (response.AddRuby, response.CurrentFreeRuby, response.CurrentPaidRuby) =
                    Pay(Ask.Storage.GetCostumeBgPrice(price, Settings.MultipleCostumeBg));
                Ask.CostumeState.SetHaveCostumeBg(guardian, costume, Costumes, true);
                response.UnitIndex = (int)guardian;
                response.bgInfo = Costumes.GetCostumeBg(guardian);
                return response;
            }
        }
        Hero.LobbyBg = request.BgId;
        return response;
    }

    P.ReadMainStory.Res ReadMainStory(P.ReadMainStory.Req request)
    {
        var isMain = request.StoryType == T.Story.Type.Main;
        T.Db.Story.Film[] films = isMain ? DataBase.Story.GetMainPart().Films : DataBase.Story.GetSubPart().Films;
        Require(request.StoryIndex >= 0 && request.StoryIndex < films.Length);
        var limit = films[request.StoryIndex].LimitStage;
        // With a limit of stage 50, a record of 50 is enough, and so is being at stage 51 while
        // the record is still lower.
        Require(Profile.HighestClearStage >= limit || Map.CurrentStage > limit);
        var response = new P.ReadMainStory.Res();
        if (isMain)
        {
            // Main stories are marked in Hero and the others in Profile, so the same index can be
            // rewarded once in each.
            Require(!Ask.Master.IsRewardStory(Hero, request.StoryIndex));
            Ask.Master.SetRewardStory(Hero, request.StoryIndex, true);
            // This is read after the mark is set, so the client gets the new state.
            response.RewardStory = Hero.HaveCostume2;
        }
        else
        {
            Require(!Ask.Server.IsRewardComicStory(Profile, request.StoryIndex));
            Ask.Server.SetRewardComicStory(Profile, request.StoryIndex, true);
        }
        (response.AddRuby, response.CurrentFreeRuby, _) = AddRubies(C.Story.RewardRubies);
        return response;
    }

    P.GuideUpdate.Res GuideUpdate(P.GuideUpdate.Req request)
    {
        Require(request.GuideIndex is > 0 and <= C.Guide.EndGuideChapter && Enum.IsDefined(request.UpdateType));
        var response = new P.GuideUpdate.Res();
        if (request.UpdateType == P.GuideUpdate.UpdateType.Read)
        {
            Ask.User.SetGuideRead(Profile, request.GuideIndex);
            return response;
        }
        // The reward needs an earlier request with Read for the same chapter, and is given once.
        Require(Ask.User.GetGuideRead(Profile, request.GuideIndex) && !Ask.User.GetGuideReward(Profile, request.GuideIndex));
        Ask.User.SetGuideReward(Profile, request.GuideIndex);
        (response.AddRuby, response.CurrentFreeRuby, _) = AddRubies(C.Guide.RewardRubies);
        return response;
    }

    P.UpdateRelic.Res UpdateRelic(P.UpdateRelic.Req request)
    {
        var relic = request.RelicIndex;
        // Undefined kinds are refused here, so the default case below sees only defined kinds that
        // have no case of their own.
        Require(Enum.IsDefined(request.Kind) && Ask.Relic.CanUpdateRelic(Relics, request.Kind, relic, Storage.GetAllRuby(), Storage.Venus));
        var response = new P.UpdateRelic.Res();
        // Taken before any change, because the prices for summoning and returning a relic depend
        // on it.
        var open = Ask.Relic.HasCount(Relics, false);
        const int master = (int)T.Relic.RelicType.MasterRelic;
        switch (request.Kind)
        {
            case P.UpdateRelic.UpdateKind.RandomGet:
                var all = Enumerable.Range(1, (int)T.Relic.RelicType.End - 1);
                // The master relic is left out of the draw, because it opens through Rebirth
                // below.
                int[] closed = [.. all.Where(i => i != master && !Ask.Relic.IsOpen(Relics, i))];
                Require(closed.Length > 0);
                (response.AddVenus, response.CurrentVenus) = PayVenus(Ask.Relic.SummonVenus(open + 1));
                // The drawn number replaces the one from the request, so that the response below
                // names the relic that was really opened. Its price was that of the next relic:
                // with 4 open, the fifth.
                Ask.Relic.SetLevel(Relics, relic = closed[RandomNumbers.Source.Next(closed.Length)], 1);
                break;
            case P.UpdateRelic.UpdateKind.Return:
                // The refund depends on the relic's level, so it is worked out before the level is
                // set to 0.
                var back = Ask.Relic.RetireVenus(open, relic, Ask.Relic.GetLevel(Relics, relic));
                (response.AddRuby, response.CurrentFreeRuby, response.CurrentPaidRuby) = Pay(Ask.Relic.ResetRuby(open));
                response.AddVenus = back;
                response.CurrentVenus = Storage.Venus = Sum(Storage.Venus, back);
                Ask.Relic.SetLevel(Relics, relic, 0);
                break;
            case P.UpdateRelic.UpdateKind.Upgrade:
                (response.AddVenus, response.CurrentVenus) = PayVenus(Ask.Relic.UpgradeVenus(Relics, relic));
                // The price was taken for the old level, so the level may rise only now.
                Ask.Relic.SetLevel(Relics, relic, Ask.Relic.GetLevel(Relics, relic) + 1);
                break;
            case P.UpdateRelic.UpdateKind.Rebirth:
                Require(!Ask.Relic.IsRebirth(Relics, relic));
                (response.AddRuby, response.CurrentFreeRuby, response.CurrentPaidRuby) = Pay(C.Relic.RebirthPrice);
                Ask.Relic.SetRebirth(Relics, relic, true);

                // This comes after the rebirth is stored, so that the relic just reborn is
                // included in the check.
                if (Ask.Relic.ShouldOpenMasterRelic(Relics)) Ask.Relic.SetLevel(Relics, master, 1);
                break;
            default:
                // Lock sets the mark, and any other kind that gets here removes it.
                Ask.Relic.SetLock(Relics, relic, request.Kind == P.UpdateRelic.UpdateKind.Lock);
                break;
        }
        response.RelicIndex = relic;
        // Whatever its name says, this field carries what Relics.GetLevel returns after the
        // change.
        response.RelicId = Relics.GetLevel(relic);
        return response;
    }

    P.ExpansionStorage.Res ExpansionStorage(P.ExpansionStorage.Req request)
    {
        var response = new P.ExpansionStorage.Res();
        int price;
        if (request.ExpansionType == P.ExpansionStorage.ExpansionType.InventorySlot)
        {
            var size = Ask.Storage.GetCurrentInventorySize(Storage) + C.Storage.AddInventorySize;
            Require(size <= C.Storage.FinalInventorySize);
            // The price belongs to the new size, not to the current one. The final size itself can
            // still be bought.
            price = Ask.Storage.GetInventoryIncreasePrice(size);
            Ask.Storage.SetCurrentInventorySize(Storage, response.ResultSize = size);
        }
        else
        {
            var level = Ask.Storage.GetSecretGoldBoxLevel(Storage);
            Require(request.ExpansionType == P.ExpansionStorage.ExpansionType.SecretBox);
            // The price at the current level pays for the next one, and the last level has no
            // next. With 5 prices, level 3 can still rise to 4, and level 4 is refused.
            Require(level < C.Storage.SecretGoldBoxPrices.Length - 1);
            price = C.Storage.SecretGoldBoxPrices[level];
            Ask.Storage.SetSecretGoldBoxLevel(Storage, response.ResultSize = level + 1);
        }
        (response.AddRuby, response.CurrentFreeRuby, response.CurrentPaidRuby) = Pay(price);
        return response;
    }

    P.UpgradeGoldStorage.Res UpgradeGoldStorage(P.UpgradeGoldStorage.Req request)
    {
        var rows = DataBase.Storage().GoldStorage;
        var next = Storage.GoldStorageLevel + 1;
        // The client sends the hero's level, because it may have risen since the last backup.
        var heroLevel = Math.Max(Hero.Level, Math.Min(request.MasterLevel, C.Master.MaxLevel));
        // The storage rises by one level for each request and costs nothing but the hero's level.
        // With 10 rows, level 9 is the highest. The level from the client is limited to the
        // maximum and serves only this check, so Hero.Level stays as it is.
        Require(next < rows.Count && heroLevel >= rows[next].CanUpgradeMasterLevel);
        return new() { GoldStorageLevel = Storage.GoldStorageLevel = next };
    }
}
