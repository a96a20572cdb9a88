using T.Master;

namespace LocalServer;

// The hero's skills, stories, relics and storage.
partial class RequestHandler
{
    P.ResetCoolDownSkill.Res ResetCoolDownSkill(P.ResetCoolDownSkill.Req ask)
    {
        Need(ask.Kind is > SkillKind.None and < SkillKind.End);
        var answer = new P.ResetCoolDownSkill.Res();
        (answer.AddRuby, answer.CurrentFreeRuby, answer.CurrentPaidRuby) = Pay(C.Master.SkillEachResetPrice);
        return answer;
    }

    P.ActiveBuff.Res ActiveBuff(P.ActiveBuff.Req ask)
    {
        Need(ask.Kind is > BuffKind.None and < BuffKind.End);
        var answer = new P.ActiveBuff.Res();
        if (ask.Kind >= BuffKind.NewbiTotalDPSplus)
        {
            Need(Map.CurrentStage <= C.Buff.LastNewbieStage && !Ask.User.GetActiveNewbiBuff(Profile, ask.Kind));
            (answer.AddRuby, answer.CurrentFreeRuby, answer.CurrentPaidRuby) = Pay(C.Buff.RubyPrice);
            Ask.User.SetActiveNewbiBuff(Profile, ask.Kind, true);
            return answer;
        }
        Need(ask.AddHour is > 0 and <= C.Buff.MaxHours);
        PayMaterials(0, 0, 0, 0, C.Buff.SOLPrice * ask.AddHour);
        var end = Ask.Buff.GetFinishTime(Profile, ask.Kind);
        Ask.Buff.SetFinishTime(Profile, ask.Kind, (end > Now ? end : Now).AddHours(ask.AddHour));
        return answer;
    }

    P.UpgradeBlessing.Res UpgradeBlessing(P.UpgradeBlessing.Req ask)
    {
        var kind = (BlessingKind)ask.BlessingIndex;
        Need(kind is > BlessingKind.None and < BlessingKind.End);
        var level = Ask.Blessing.GetLevel(Hero, kind);
        Need(!Ask.Blessing.IsMaxLevel(kind, level));
        var answer = new P.UpgradeBlessing.Res { BlessingIndex = ask.BlessingIndex, BlessingLevel = level + 1 };
        (answer.AddVenus, answer.CurrentVenus) = PayVenus(Ask.Blessing.UpgradePrice(Hero, kind));
        Ask.Blessing.SetLevel(Hero, kind, level + 1);
        return answer;
    }

    (int Change, int Left) PayVenus(int price)
    {
        Need(Storage.Venus >= price, Err.NotEnoughVenus);
        return (-price, Storage.Venus -= price);
    }

    P.UpgradeMagicStick.Res UpgradeMagicStick(P.UpgradeMagicStick.Req ask)
    {
        var answer = new P.UpgradeMagicStick.Res();
        switch (ask.UType)
        {
            case P.UpgradeMagicStick.UpgradeType.LevelUp:
                var level = Ask.MagicStick.GetMagicStickLevel(Hero);
                var price = Ask.MagicStick.GetLevelUpPrice(Hero);
                Need(!Ask.MagicStick.IsMaxLevel(level) && Profile.StarDust >= price);
                Profile.StarDust -= price;
                Ask.MagicStick.SetMagicStickLevel(Hero, answer.MagicStickLevel = level + 1);
                break;
            case P.UpgradeMagicStick.UpgradeType.StepUp:
                var step = ask.MagicStickIndex;
                Need(!Ask.MagicStick.IsValidStepIndex(step));
                Need(Storage.GetAllRuby() >= C.MagicStick.StepUpPrices[step], Err.NotEnoughRuby);
                Need(Ask.MagicStick.CanLearnMagicStickStep(Hero, Storage, step));
                (answer.AddRuby, answer.CurrentFreeRuby, answer.CurrentPaidRuby) = Pay(C.MagicStick.StepUpPrices[step]);
                Ask.MagicStick.SetMagicStickStep(Hero, step, true);
                answer.MagicStickStep = Hero.MagicStickSkill;
                CountIf(step == 5, T.Achievement.ChallengeMissionType.피렐_마법봉_5단계_달성);
                CountIf(step == 10, T.Achievement.ChallengeMissionType.피렐_마법봉_10단계_달성);
                CountIf(step == 15, T.Achievement.ChallengeMissionType.피렐_마법봉_15단계_달성);
                break;
            case P.UpgradeMagicStick.UpgradeType.Change:
                // Number 0 is the plain wand.
                Need(ask.MagicStickIndex == 0 || Ask.MagicStick.IsLearnedSkill(Hero, ask.MagicStickIndex));
                Ask.MagicStick.SetMagicStickSelect(Hero, answer.MagicStickSelect = ask.MagicStickIndex);
                break;
            default:
                throw new Refusal(Err.InvalidReqValue);
        }
        return answer;
    }

    P.ChangeMainUnit.Res ChangeMainUnit(P.ChangeMainUnit.Req ask)
    {
        Api.Id.FromId(ask.MainUnitId, out T.Unit.Type type, out var unit);
        Need(type == T.Unit.Type.마스터 || type == T.Unit.Type.가디언 && unit is > 0 and < (int)GuardianType.End && Guardians.GetIsOpen(unit));
        Hero.MainUnit = ask.MainUnitId;
        UpdateBoards();
        return new() { IsSuccess = true };
    }

    P.ChangeLobbyBg.Res ChangeLobbyBg(P.ChangeLobbyBg.Req ask)
    {
        Api.Id.FromId(ask.BgId, out T.SubId.BgLoadResource kind, out var guardian, out var costume);
        var answer = new P.ChangeLobbyBg.Res();
        if (kind == T.SubId.BgLoadResource.AlbumGuardianBg)
        {
            NeedGuardian(guardian);
            if (!Ask.CostumeState.HaveCostumeBg(guardian, costume, Costumes))
            {
                var isOwn = costume < 2;
                var table = DataBase.Instance!.GuardiansValue;
                Need(isOwn || table.GetSpecialCostume(T.Unit.Type.가디언, (int)guardian, costume) is not null);
                var price = isOwn ? C.CostumeState.GuardianBgPrice : C.CostumeState.CostumeBgPrice;
                (answer.AddRuby, answer.CurrentFreeRuby, answer.CurrentPaidRuby) =
                    Pay(Ask.Storage.GetCostumeBgPrice(price, Settings.MultipleCostumeBg));
                Ask.CostumeState.SetHaveCostumeBg(guardian, costume, Costumes, true);
                answer.UnitIndex = (int)guardian;
                answer.bgInfo = Costumes.GetCostumeBg(guardian);
                return answer;
            }
        }
        Hero.LobbyBg = ask.BgId;
        return answer;
    }

    P.ReadMainStory.Res ReadMainStory(P.ReadMainStory.Req ask)
    {
        var isMain = ask.StoryType == T.Story.Type.Main;
        T.Db.Story.Film[] films = isMain ? DataBase.Story.GetMainPart().Films : DataBase.Story.GetSubPart().Films;
        Need(ask.StoryIndex >= 0 && ask.StoryIndex < films.Length);
        var limit = films[ask.StoryIndex].LimitStage;
        Need(Profile.HighestClearStage >= limit || Map.CurrentStage > limit);
        var answer = new P.ReadMainStory.Res();
        if (isMain)
        {
            Need(!Ask.Master.IsRewardStory(Hero, ask.StoryIndex));
            Ask.Master.SetRewardStory(Hero, ask.StoryIndex, true);
            answer.RewardStory = Hero.HaveCostume2;
        }
        else
        {
            Need(!Ask.Server.IsRewardComicStory(Profile, ask.StoryIndex));
            Ask.Server.SetRewardComicStory(Profile, ask.StoryIndex, true);
        }
        (answer.AddRuby, answer.CurrentFreeRuby, _) = AddRubies(C.Story.Rubies);
        return answer;
    }

    P.GuideUpdate.Res GuideUpdate(P.GuideUpdate.Req ask)
    {
        Need(ask.GuideIndex is > 0 and <= C.Guide.EndGuideChapter && Enum.IsDefined(ask.UpdateType));
        var answer = new P.GuideUpdate.Res();
        if (ask.UpdateType == P.GuideUpdate.UpdateType.Read)
        {
            Ask.User.SetGuideRead(Profile, ask.GuideIndex);
            return answer;
        }
        Need(Ask.User.GetGuideRead(Profile, ask.GuideIndex) && !Ask.User.GetGuideReward(Profile, ask.GuideIndex));
        Ask.User.SetGuideReward(Profile, ask.GuideIndex);
        (answer.AddRuby, answer.CurrentFreeRuby, _) = AddRubies(C.Guide.Rubies);
        return answer;
    }

    P.UpdateRelic.Res UpdateRelic(P.UpdateRelic.Req ask)
    {
        var relic = ask.RelicIndex;
        Need(Enum.IsDefined(ask.Kind) && Ask.Relic.CanUpdateRelic(Relics, ask.Kind, relic, Storage.GetAllRuby(), Storage.Venus));
        var answer = new P.UpdateRelic.Res();
        var open = Ask.Relic.HasCount(Relics, false);
        const int master = (int)T.Relic.RelicType.MasterRelic;
        switch (ask.Kind)
        {
            case P.UpdateRelic.UpdateKind.RandomGet:
                var all = Enumerable.Range(1, (int)T.Relic.RelicType.End - 1);
                int[] closed = [.. all.Where(i => i != master && !Ask.Relic.IsOpen(Relics, i))];
                Need(closed.Length > 0);
                (answer.AddVenus, answer.CurrentVenus) = PayVenus(Ask.Relic.SummonVenus(open + 1));
                Ask.Relic.SetLevel(Relics, relic = closed[Luck.Source.Next(closed.Length)], 1);
                break;
            case P.UpdateRelic.UpdateKind.Return:
                var back = Ask.Relic.RetireVenus(open, relic, Ask.Relic.GetLevel(Relics, relic));
                (answer.AddRuby, answer.CurrentFreeRuby, answer.CurrentPaidRuby) = Pay(Ask.Relic.ResetRuby(open));
                answer.AddVenus = back;
                answer.CurrentVenus = Storage.Venus = Sum(Storage.Venus, back);
                Ask.Relic.SetLevel(Relics, relic, 0);
                break;
            case P.UpdateRelic.UpdateKind.Upgrade:
                (answer.AddVenus, answer.CurrentVenus) = PayVenus(Ask.Relic.UpgradeVenus(Relics, relic));
                Ask.Relic.SetLevel(Relics, relic, Ask.Relic.GetLevel(Relics, relic) + 1);
                break;
            case P.UpdateRelic.UpdateKind.Rebirth:
                Need(!Ask.Relic.IsRebirth(Relics, relic));
                (answer.AddRuby, answer.CurrentFreeRuby, answer.CurrentPaidRuby) = Pay(C.Relic.RebirthPrice);
                Ask.Relic.SetRebirth(Relics, relic, true);

                if (Ask.Relic.ShouldOpenMasterRelic(Relics)) Ask.Relic.SetLevel(Relics, master, 1);
                break;
            default:
                Ask.Relic.SetLock(Relics, relic, ask.Kind == P.UpdateRelic.UpdateKind.Lock);
                break;
        }
        answer.RelicIndex = relic;
        answer.RelicId = Relics.GetLevel(relic);
        return answer;
    }

    P.ExpansionStorage.Res ExpansionStorage(P.ExpansionStorage.Req ask)
    {
        var answer = new P.ExpansionStorage.Res();
        int price;
        if (ask.ExpansionType == P.ExpansionStorage.ExpansionType.InventorySlot)
        {
            var size = Ask.Storage.GetCurrentInventorySize(Storage) + C.Storage.AddInventorySize;
            Need(size <= C.Storage.FinalInventorySize);
            price = Ask.Storage.GetInventoryIncreasePrice(size);
            Ask.Storage.SetCurrentInventorySize(Storage, answer.ResultSize = size);
        }
        else
        {
            var level = Ask.Storage.GetSecretGoldBoxLevel(Storage);
            Need(ask.ExpansionType == P.ExpansionStorage.ExpansionType.SecretBox && level < C.Storage.SecretGoldBoxPrices.Length - 1);
            price = C.Storage.SecretGoldBoxPrices[level];
            Ask.Storage.SetSecretGoldBoxLevel(Storage, answer.ResultSize = level + 1);
        }
        (answer.AddRuby, answer.CurrentFreeRuby, answer.CurrentPaidRuby) = Pay(price);
        return answer;
    }

    P.UpgradeGoldStorage.Res UpgradeGoldStorage(P.UpgradeGoldStorage.Req ask)
    {
        var rows = DataBase.Storage().GoldStorage;
        var next = Storage.GoldStorageLevel + 1;
        // The client sends the hero's level, because it may have risen since the last backup.
        Need(next < rows.Count && Math.Max(Hero.Level, Math.Min(ask.MasterLevel, C.Master.MaxLevel)) >= rows[next].CanUpgradeMasterLevel);
        return new() { GoldStorageLevel = Storage.GoldStorageLevel = next };
    }
}
