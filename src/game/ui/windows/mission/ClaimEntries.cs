/*
 * Supplies the rows for missions whose reward the player must claim: daily missions, stepped
 * achievements, stage clears and event tasks. Each entry looks up its goal once, when it is
 * created, and its properties read that object whenever the list asks, so a missing goal has to
 * give empty values instead of an exception. ClaimEntry.Press decides whether a claim is allowed
 * and then calls Claim, which only puts a pooled request event in the queue. The entry does not
 * change its own state.
 */
using T.Achievement;
using T.Lang.ETC;
using T.Server;
using T.SubId;
using Common = T.Lang.UI.Common;
using Goals = Api.Query.Achievement;

namespace ForemostUI;

/// A daily mission.
sealed class DailyEntry(MissionType type) : ClaimEntry
{
    /// <summary>
    /// Ordered by MissionType starting at 1, because MissionIcon reads index type - 1: type 1 gets
    /// the hand and type 7 the calendar. A new mission type needs a picture at the matching place,
    /// or the lookup throws.
    /// </summary>
    static readonly Picture[] s_signs =
    [
        Art.Hand, Art.Picture("things/ogre"), Art.Picture("things/chest"), Art.Up, Art.Gift,
        R.UI.Sprite(GetSpriteAtForemostUI.UIPanel__IconMission, 0)!, Art.Picture("things/calendar"),
    ];

    /// <summary>
    /// Null if there is no data for the type. Progress is then 0 of 0, IsDone is false and the
    /// reward amount is 0.
    /// </summary>
    readonly Gd.Achievement.Mission? _mission = Goals.GetMission(type);

    bool IsLogin => type == MissionType.일일_로그인;

    public override Text Title => Say(LangAchievement.Mission, (int)type);
    public override (long, long) Progress => _mission is null ? default : (_mission.Count, _mission.Db.Value);
    public override bool IsDone => _mission is { Complete: true };
    public override bool CanClaim => Goals.CanReward(type);
    public override Picture RewardIcon => IsLogin ? Art.Potion : base.RewardIcon;
    /// <summary>
    /// The login mission shows a percentage, twice the gauge multiplier with the fraction cut off
    /// by the cast. The other missions show the amount from their data.
    /// </summary>
    public override Text Reward => IsLogin
        ? Text.Verbatim(C.Ui.PercentFormat).With((int)(2 * G.MultipleLoginAwakenGauge))
        : Text.Number(_mission?.Db.RewardAmount ?? 0);
    protected override Picture? MissionIcon => s_signs[(int)type - 1];
    protected override void Claim() => Api.Events.AddEvent(E.RewardMissionRequest.GetFromPool(type));
}

/// An achievement with several steps, each with a reward. For 서번트_처치, the reward is a servant.
sealed class AchievementEntry(AchievementType type) : ClaimEntry
{
    /// <summary>
    /// LastMedal and ServantIcon are numbers in the same sprite set. SpecialEntry uses number 21,
    /// between them.
    /// </summary>
    const int Servants = 30, LastMedal = 20, ServantIcon = 22;

    readonly Gd.Achievement.Achievement? _goal = Goals.GetAchievement(type);

    bool BringsServant => type == AchievementType.서번트_처치;

    public override Text Title => Say(LangAchievement.Achievement, (int)type);
    /// <summary>
    /// Step is also the index of the current target. It is capped at MaxStep, so Value must have an
    /// element at that index for a finished achievement.
    /// </summary>
    public override (long, long) Progress => _goal is null ? default : (_goal.Count, _goal.Db.Value[Math.Min(_goal.Step, _goal.MaxStep)]);
    public override bool IsDone => _goal is { IsMaxStep: true };
    public override bool CanClaim => Goals.CanReward(type);
    public override bool IsListed => !Dq.Ask.Achievement.IsHide(type);
    public override Picture RewardIcon => BringsServant ? Art.Servants : base.RewardIcon;

    public override Text Reward
    {
        // The order matters: the servant row shows a position out of 30, not an amount, so it must
        // leave before the amounts are read. With one publisher the amount follows from the step
        // alone: step 0 gives 10 and step 3 gives 40. Otherwise it comes from the table, where
        // steps past the end repeat the last amount.
        get
        {
            if (_goal is null) return default;
            if (BringsServant) return Text.Verbatim(C.Ui.BarFormat).With(_goal.Step + 1, Servants);
            if (KZ.App.Act.Publisher == KZ.App.K.Publisher.Venko) return Text.Number(_goal.Step * 10 + 10);
            return Text.Number(_goal.Db.RewardAmount[Math.Min(_goal.Step, _goal.Db.RewardAmount.Count - 1)]);
        }
    }

    /// <summary>
    /// The medal is one ahead of the completed steps: step 0 shows medal 1, step 19 shows 20, and
    /// later steps stay at 20. A missing goal counts as step 0.
    /// </summary>
    protected override Picture? MissionIcon => R.UI.Sprite(
        GetSpriteAtForemostUI.UIPanelList__IconMission,
        BringsServant ? ServantIcon : Math.Min((_goal?.Step ?? 0) + 1, LastMedal));
    protected override void Claim() => Api.Events.AddEvent(E.RewardAchievementRequest.GetFromPool(type));
}

/// A mission to clear a stage. The reward is potions for the transcendence of guardians.
sealed class SpecialEntry(int index) : ClaimEntry
{
    const int IconIndex = 21;

    /// <summary>
    /// The index starts at 1, as in the loop of SetTranscendenceInfo. The same index goes to
    /// CanReward and to the claim request.
    /// </summary>
    readonly Gd.Achievement.Transcendence? _goal = Goals.GetTranscendence(index);

    public override Text Title => Say(Content.스테이지_돌파).With(_goal?.Db.Value ?? 0);
    public override (long, long) Progress => _goal is null ? default : (_goal.Count, _goal.Db.Value);
    public override bool IsDone => _goal is { Complete: true };
    public override bool CanClaim => Goals.CanReward(index);
    public override Picture RewardIcon => Art.Lemonade;
    public override Text Reward => Text.Number(_goal?.Db.RewardAmount ?? 0);
    protected override Picture? MissionIcon => R.UI.Sprite(GetSpriteAtForemostUI.UIPanelList__IconMission, IconIndex);
    protected override void Claim() => Api.Events.AddEvent(E.RewardTranscendenceRequest.GetFromPool(index));
}

/// A mission of an event. It is locked until its day, and some also require packages.
sealed class EventEntry(EventAchievementType type) : ClaimEntry
{
    /// <summary>
    /// Each is the start of a run of icons, one per day. MissionIcon adds Day to it.
    /// </summary>
    const int FirstCalendarIcon = 30, FirstPresentIcon = 50;

    readonly Gd.Achievement.EventAchievement? _task = Goals.GetEventAchievement(type);

    /// <summary>
    /// Also false when the task is missing, so code behind an IsOpen check may use _task without a
    /// null test.
    /// </summary>
    bool IsOpen => _task is { HasBegun: true };
    int Day => Dq.Ask.Achievement.GetEventAchievementDayIndex(type);

    /// The number of packages that must have been bought.
    int Packages => Dq.Ask.Achievement.GetEventAchievementLimit(type);
    /// <summary>
    /// Capped at MaxStep, so that a finished task still finds a goal in Progress.
    /// </summary>
    int Step => _task is null ? 0 : Math.Min(_task.Step, _task.MaxStep);

    public override Text Title => Say(LangAchievement.EventAchievement, (int)type);
    public override (long, long) Progress => _task is null ? default : (_task.Count, _task.Goals[Step]);
    public override bool IsDone => _task is { IsMaxStep: true };
    public override bool CanClaim => IsOpen && Goals.CanReward(type);
    /// <summary>
    /// The same value for each event row, so claimable or finished tasks do not move and the rows
    /// stay in their given order.
    /// </summary>
    public override int SortGroup => 0;
    public override Common Action => IsOpen ? base.Action : Common.Locked;

    static Picture? GoodsIcon(int number) => R.UI.Sprite(GetSpriteAtExtend.UIPanelList__IconAwake, number);

    /// <summary>
    /// The fallback to the ruby belongs to the switch only, not to the lock. It covers reward types
    /// without a case, and also an item whose sprite is not found.
    /// </summary>
    public override Picture RewardIcon => !IsOpen ? Art.Lock : _task?.RewardType switch
    {
        Msg.각성_물약_10_퍼센트 => GoodsIcon(1),
        Msg.소환_물약_1_퍼센트 => GoodsIcon(2),
        Msg.일반_아이템_상자 => GoodsIcon(7),
        Msg.고급_장비_상자 => GoodsIcon(8),
        Msg.전설_장비_상자 => GoodsIcon(9),
        _ => null,
    } ?? Art.Ruby;

    /// <summary>
    /// A locked row shows no amount. Potions show a fixed percentage, and the rest show the reward
    /// of the current step, or the last reward if there are fewer rewards than steps.
    /// </summary>
    public override Text Reward => !IsOpen ? default : _task!.RewardType switch
    {
        Msg.각성_물약_10_퍼센트 => Text.Verbatim("10%"),
        Msg.소환_물약_1_퍼센트 => Text.Verbatim(KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo ? "1%" : "3%"),
        _ => Text.Verbatim($"{_task.Rewards[Math.Min(Step, _task.Rewards.Length - 1)]}"),
    };

    /// <summary>
    /// For example, day 3 shows icon 33 if no package is needed and icon 53 if one is.
    /// </summary>
    protected override Picture? MissionIcon =>
        R.UI.Sprite(GetSpriteAtForemostUI.UIPanelList__IconMission, (Packages < 1 ? FirstCalendarIcon : FirstPresentIcon) + Day);

    /// If the mission is locked, shows what it requires.
    public override bool Press()
    {
        // A missing task also goes to the base method, which gives the disabled click but no
        // toast, since there is no requirement to explain.
        if (IsOpen || _task is null) return base.Press();
        Click(isEnabled: false);
        var today = Dq.Ask.GameEvent.GetEventCount(UserData.ServerValue, Dq.Ask.GameEvent.EventType.이벤트_일수);
        var package = Say(LangStoreItem.Title, (int)T.Storage.StoreItemType.EventPackage4);
        // The day is checked first. With Day 5 and today 3, the toast names day 5. From day 5 on,
        // a task that is still locked is waiting for packages, so the toast names the package and
        // how many are needed.
        Api.Popup.ShowToast(today < Day
            ? Say(Common.TaskOpensOnDay).With(Day)
            : Say(Common.TaskOpensWith).With(Say(Common.우편물_갯수).With(package, Packages)));
        return true;
    }

    protected override void Claim() => Api.Events.AddEvent(E.RewardEventAchievementRequest.GetFromPool(type));
}
