using ForemostUI;
using MainUI;
using T.Master;
using T.Relic;

namespace Playthrough;

// Decides when to call a boss, and when to choose a rebirth.
sealed partial class Player
{
    /// The player chooses a rebirth if the last ten stages took longer than this.
    const double RebirthSeconds = 900;

    readonly double _startTime = Now;

    /// The times at which the last ten stages were reached.
    readonly Queue<double> _stageTimes = new(Enumerable.Repeat(Now, 10));

    int _stage, _rebirths = -1;

    /// When the stages 10 and 50, and every hundredth stage, were first cleared.
    internal List<(int Stage, double Minutes)> StageTimes { get; } = [];

    /// The stage of each rebirth, and the hours until then.
    internal List<(int Stage, double Hours)> Rebirths { get; } = [];

    double PlayedSeconds => Now - _startTime;

    /// Returns the next activity, or null to continue the battle.
    IEnumerable<Step>? ChooseActivity()
    {
        if (Now >= _nextGifts) return TakeGifts();
        if (Now >= _nextShopping) return BuyWithGold();
        if (ShouldUpgrade) return UpgradeWithoutGold();
        if (ShouldPlayContents) return PlayContents();
        if (!S.Map.Instance.CanChallenge) return null;
        if (ShouldRebirth) return Rebirth();
        return CanWin ? CallBoss() : null;
    }

    /// Calls the boss, and waits for the warning to end.
    static IEnumerable<Step> CallBoss() => Press(Scenes.GetAll<ChallengeBtn>() is [var button] ? button.Object.Element : null, 3);

    void TrackProgress()
    {
        if (Api.Query.Stage.AwakenBoss && Api.Query.Stage.IsBossRegion && Api.Query.CanEnemyDamege) Capture("awakened-boss");
        if (_rebirths != UserData.ServerValue.RebirthCount)
        {
            if (_rebirths >= 0) Rebirths.Add((_stage, PlayedSeconds / 3600));
            _rebirths = UserData.ServerValue.RebirthCount;
            for (var i = 0; i < 10; i++) RecordStageTime();
        }
        if (_stage == UserData.MapValue.CurrentStage) return;
        _stage = UserData.MapValue.CurrentStage;
        RecordStageTime();
        if (_stage == UserData.ServerValue.HighestClearStage + 1 && _stage > 1 && (_stage is 11 or 51 || _stage % 100 == 1))
            StageTimes.Add((_stage - 1, PlayedSeconds / 60));
    }

    /// Does not count the time of other activities, which should not cause a rebirth.
    void SkipTime(double since)
    {
        for (var i = 0; i < 10; i++) _stageTimes.Enqueue(_stageTimes.Dequeue() + Now - since);
    }

    void RecordStageTime()
    {
        _stageTimes.Dequeue();
        _stageTimes.Enqueue(Now);
    }

    bool ShouldRebirth => Now - _stageTimes.Peek() > RebirthSeconds && Api.Query.Master.CanRebirth();

    static double Damage
    {
        get
        {
            var tap = Api.Cash.Master;
            return (tap.총_데미지_크리티컬_미적용 + (tap.총_데미지_크리티컬_적용 - tap.총_데미지_크리티컬_미적용) * tap.크리티컬_발생_확률 / 100) * TapsPerSecond
                + Api.Cash.Guardians.모든_가디언의_데미지_마스터_버프_적용;
        }
    }

    /// True if the boss can be called, and can be beaten in time.
    static bool CanWin
    {
        get
        {
            if (!S.Map.Instance.CanChallenge) return false;
            var hp = DataBase.Map.Stage(UserData.MapValue.CurrentStage).Get(10).MaxEnemyHp;
            var left = hp * (100 - Api.Query.Relic.GetRelicValue(RelicType.DecreaseBossHP)) / 100;
            return left / Damage <= C.Map.LimitTime + Api.Query.Relic.GetRelicValue(RelicType.BossClearTimeUp);
        }
    }

    IEnumerable<Step> Rebirth()
    {
        yield return Run(ChooseCrew());
        yield return Run(Open(MenuType.Master));
        yield return Run(Press(RowButton(Row<RebirthMenuItem>()), 1));
        yield return Run(PressIn<RebirthWindow>(UserData.StorageValue.Ruby >= Confirmation.PriceOfRebirth() ? 2 : 1, 1));
        Capture(nameof(RebirthAskWindow));
        yield return Run(PressIn<RebirthAskWindow>(^1, 5));
    }

    /// Confirms or closes windows until none is open.
    IEnumerable<Step> CloseWindows()
    {
        while (Window is { } window)
        {
            ConfirmOrClose(window);
            yield return LookSeconds;
        }
    }

    /// Buys relics and blessings, the cheapest first.
    IEnumerable<Step> SpendVenus()
    {
        for (var before = -1; before != UserData.StorageValue.Venus;)
        {
            before = UserData.StorageValue.Venus;
            var open = Dq.Ask.Relic.HasCount(UserData.RelicsValue, false);
            var price = int.MaxValue;
            IEnumerable<Step>? buy = null;
            if (open < Dq.Game.F.GetMaxRelicCount()) Offer(DataBase.Relic.SummonPrice(open + 1), SummonRelic());
            for (var type = RelicType.End - 1; type > 0; type--)
                if (Api.Query.Relic.GetRelic(type) is { IsOpen: true } relic && !relic.IsMaxLevel(relic.Level))
                    Offer(Dq.Ask.Relic.UpgradeVenus(UserData.RelicsValue, (int)type),
                        BuyUpgrade(MenuType.Relic, Row<RelicMenuItem>, Array.IndexOf(C.Relic.AlignRelics, type)));
            for (var kind = BlessingKind.None + 1; kind < BlessingKind.End; kind++)
                Offer(Dq.Ask.Blessing.UpgradePrice(UserData.MasterValue, kind),
                    BuyUpgrade(MenuType.Blessing, Row<BlessingMenuItem>, (int)kind - 1));
            if (buy is null || price > before) yield break;
            yield return Run(buy);

            // A price of 0 means that it is not for sale.
            void Offer(int cost, IEnumerable<Step> activity)
            {
                if (cost > 0 && cost < price) (price, buy) = (cost, activity);
            }
        }
    }

    IEnumerable<Step> SummonRelic()
    {
        yield return Run(Open(MenuType.Relic));
        yield return Run(Press(RowButton(Row<SummonRelicMenuItem>()), LookSeconds));
        yield return Run(PressIn<YesNoWindow>(^1, 1));
        yield return Run(CloseWindows());
    }

    IEnumerable<Step> BuyUpgrade(MenuType list, Func<int, MenuWindowItem?> row, int place)
    {
        yield return Run(Open(list));
        yield return Run(Press(RowButton(row(place)), LookSeconds));
        yield return Run(PressIn<RelicUpgradeWindow>(^1));
    }
}
