/*
 * Turns a dot on a button, or a separate sign, on and off for one kind of news. The constructors
 * attach the behaviour to an element, OnFirstFrame registers the events that matter for its type,
 * and their handlers lead to SetIcon, which keeps the state in _iconView and updates the view.
 * Types with a disk key also follow E.SetNewIcon and save changes through SetAndSave. Several
 * instances may sit on one button, so its dot combines their states.
 */
using KZ.App.K;
using T.Achievement;
using T.Map.Stage;
using T.Server;
using static E.SetNewIcon;
using Ask = Dq.Ask;
using Goals = Api.Query.Achievement;
using Step = Dq.StartStep;

namespace MainUI;

/// Shows a red dot on a button when there is something new behind it, or shows and hides a sign. Dots for what the player has not looked at
/// yet are stored on the disk, the others are calculated. Attach it to an object that is never hidden, because hidden objects receive no
/// events.
public sealed class NewIcon : Behaviour
{
    /// <summary>
    /// CheckExploreComplete wakes every CheckSeconds but asks only after ExploreSeconds on the UTC
    /// clock, so normally at about every third wake.
    /// </summary>
    const float CheckSeconds = 10, ExploreSeconds = 30;

    /// Everything new in the album. Buttons that lead there show a dot for it.
    public static readonly TargetType[] Album =
    [
        TargetType.AlbumGuardian, TargetType.AlbumAwaken, TargetType.AlbumLimit,
        TargetType.AlbumStory, TargetType.AlbumServant, TargetType.AlbumAwakenServant,
    ];

    readonly TargetType _type;
    /// <summary>
    /// Null means that this instance takes part in the button's dot.
    /// </summary>
    readonly Element? _sign;
    /// <summary>
    /// Null means that the state is not stored and starts as false.
    /// </summary>
    readonly string? _diskKey;

    /// <summary>
    /// The state of this instance alone. The button may show a dot while this is false, because of
    /// another instance.
    /// </summary>
    bool _iconView;
    DateTime _checkTime;

    static Publisher Edition => KZ.App.Act.Publisher;
    /// <summary>
    /// E.EndTouch comes for other touches too, so this step tells the one that leads into the game
    /// from the rest.
    /// </summary>
    static bool IsEnteringGame => Dq.Starter.GetStartStep() == Step.Step10_WaitLoadingPanelToInGame;
    static T.Ud.Server Account => UserData.ServerValue;

    /// Shows a dot on the button.
    public NewIcon(TargetType type, Button button, string? diskKey = null)
    {
        _type = type;
        _diskKey = diskKey;
        // A key passed by the caller wins, since ??= fills only null. A type beyond the end of the
        // table gets null and is not saved. EventAchievement takes no key from the table, because
        // its state is calculated.
        if (type != TargetType.EventAchievement) _diskKey ??= C.Ui.NewIconDiskKey.ElementAtOrDefault((int)type);
        button.Object.Add(this);
    }

    /// Shows and hides the sign. The holder must stay visible.
    public NewIcon(TargetType type, Element holder, Element sign)
    {
        (_type, _sign) = (type, sign);
        // _diskKey stays null here, so a sign is never restored from the disk.
        holder.Object.Add(this);
    }

    /// Adds a dot for each type. For types that block the button it adds a lock instead.
    public static TButton On<TButton>(TButton button, params ReadOnlySpan<TargetType> types) where TButton : Button
    {
        foreach (var type in types)
        {
            // A lock is a sign with its own element, so it does not count as a dot in HasNewIcon.
            if (type is not (TargetType.TutorialLock or TargetType.BanCashBtn))
            {
                _ = new NewIcon(type, button);
                continue;
            }
            var lockSign = Image(Art.Lock).Square(Sizes.Sign).At(Spot.TopLeft, -Sizes.TinyGap, -Sizes.TinyGap).Untouchable().Hidden();
            button.Add(lockSign);
            // The button is the holder, because the lock starts hidden and would receive no events
            // itself.
            _ = new NewIcon(type, button, lockSign);
        }
        return button;
    }

    protected override void OnFirstFrame()
    {
        var events = new T.GameObjectEvents(this, 0);
        // DeathCount needs E.SetNewIcon even without a key, because its own events below only turn
        // the sign off. Logging out uses SetIcon, so the stored value survives.
        if (_diskKey is not null || _type is TargetType.EventAchievement or TargetType.DeathCount)
            events.Registe<E.SetNewIcon>(Set).Registe((E.LogOut _) => SetIcon(false));
        RegisterEvents(events);
        events.EndRegiste();
        // Restores the stored state. Without a key the icon stays off until an event turns it on.
        SetIcon(_diskKey is not null && Api.Disk.GetBool(_diskKey, false));
    }

    void RegisterEvents(T.GameObjectEvents events)
    {
        switch (_type)
        {
            case TargetType.Achievement:
                events.Registe((E.EndSendPacket e) => { if (e.Res is P.AchievementComplete.Res) SetIconMissionIcon(); });
                // A claimed servant arrives a moment after the response.
                events.Registe((E.UpdateCash e) => { if (e.Type == T.Cash.Type.Guardian_ServantGet) SetIconMissionIcon(); });
                events.Registe((E.UpdateSceneStart e) => { if (e.IsUpdateType && IsEnteringGame) SetIconMissionIcon(); });
                events.Registe((E.Rebirth e) => { if (e.EventType == E.Rebirth.Type.Response) SetIconMissionIcon(); });
                break;
            case TargetType.EventAchievement:
                OnGameEntered(events, SetIconEventNewIcon);
                // At the last step another task may still be claimable, so everything is checked
                // again. Before that, one claimable task is enough to show the dot without a
                // search, unless the event has a board. Otherwise the dot stays as it is.
                if (Edition is Publisher.QuorvulGames or Publisher.Sarvo) events.Registe((E.UpdateEventAchievement e) =>
                {
                    if (e.EventAchievement.IsMaxStep) SetIconEventNewIcon();
                    else if (Api.Query.Achievement.CanReward(e.EventAchievement.Type)) SetIcon(!Ask.GameEvent.HasBoard(Account));
                });
                if (Edition == Publisher.Venko)
                    OnResponse(events, SetIconEventNewIcon, P.Packet.ResultRaid, P.Packet.SpecialEvent,
                        P.Packet.ResultMiniGame, P.Packet.Advanture, P.Packet.AchievementComplete);
                break;
            case TargetType.TutorialLock:
                OnGameEntered(events, SetLock);
                // Asks again only while the lock is shown. Once it is gone, only entering the game
                // can bring it back.
                events.Registe((E.UpdateStageStatus e) => { if (e.RemakeStageKind == RemakeStageKind.Clear && _iconView) SetLock(); });
                break;
            case TargetType.RaidEx:
                OnGameEntered(events, SetRaidIcon);
                events.Registe((E.EndSendPacket e) => { if (e.Res is P.ResultReprint.Res) SetRaidIcon(); });
                events.Registe((E.UpdateStageStatus e) =>
                {
                    var isSpent = e.RemakeStageKind is
                        RemakeStageKind.AcceptRaid or RemakeStageKind.AcceptServantRaid or RemakeStageKind.ClearReprint;
                    if (isSpent && !e.IsFinish) SetRaidIcon();
                });
                break;
            case TargetType.BanCashBtn: events.Registe<E.UpdateStageStatus>(UpdateLock); break;
            case TargetType.DeathCount:
                events.Registe((E.UpdateStageStatus e) =>
                {
                    // && binds tighter than ||, so Clear and Rebirth hide the sign whatever
                    // IsFinish says, while a boss battle hides it only if IsFinish is false.
                    if (e.RemakeStageKind is RemakeStageKind.Clear or RemakeStageKind.Rebirth
                        || !e.IsFinish && e.RemakeStageKind.Battle.StartsWithBoss)
                        SetIcon(false);
                });
                break;
            case TargetType.InventoryCount:
                events.Registe((E.UpdateStorageStatus e) =>
                {
                    if (e.Kind == T.Storage.UpdateStorageKind.InitStorage) SetInventroyCountIcon();
                });
                events.Registe((E.Rebirth e) => { if (e.EventType == E.Rebirth.Type.Response) SetInventroyCountIcon(); });
                events.Registe((E.UpdateInventory _) => SetInventroyCountIcon());
                break;
            case TargetType.MiniEx:
                OnGameEntered(events, SetMiniGameIcon);
                OnResponse(events, SetMiniGameIcon, P.Packet.ResultMiniGame);
                break;
            case TargetType.ExplorEx:
                OnGameEntered(events, () =>
                {
                    // Checks at once, because the routine waits about ExploreSeconds before its
                    // first check.
                    SetIconExploreComplete();
                    // Entering the game again would otherwise leave two loops running.
                    StopRoutines();
                    Start(CheckExploreComplete());
                });
                OnResponse(events, SetIconExploreComplete, P.Packet.Advanture);
                break;
            case TargetType.BuffEx:
                // Checks all buffs again instead of using the event's type, so the sign stays when
                // one buff ends while another is active.
                events.Registe((E.UpdateCash e) =>
                {
                    if (e.Category == T.Cash.Category.Master && e.Type is T.Cash.Type.Master_UnActiveBuff or T.Cash.Type.Master_ActiveBuff)
                        SetIconActiveBuff();
                });
                break;
            case TargetType.SkillStoneDPS: events.Registe<E.UpdateCash>(OnSkillStoneChange); break;
        }
    }

    /// Calls act when the player enters the game from the loading screen.
    static void OnGameEntered(T.GameObjectEvents events, Action act) => events.Registe((E.EndTouch _) => { if (IsEnteringGame) act(); });

    static void OnResponse(T.GameObjectEvents events, Action act, params P.Packet[] kinds) =>
        events.Registe((E.UpdateServerConnectUI e) => { if (kinds.Contains(e.PacketType)) act(); });

    void Set(E.SetNewIcon e)
    {
        if (e.NewType != _type) return;
        // With SetType.Or a false View cannot clear a dot: false || true && true stays true. With
        // another SetType the same event turns it off.
        var view = e.View || e.SType == SetType.Or && _iconView;
        // Skips the disk when nothing changes.
        if (view != _iconView) SetAndSave(view);
    }

    /// <summary>
    /// Use this instead of SetIcon when the state must outlast the session. Without a key both do
    /// the same.
    /// </summary>
    void SetAndSave(bool view)
    {
        SetIcon(view);
        if (_diskKey is not null) Api.Disk.SetBool(_diskKey, view);
    }

    /// A button has a single dot for all its types.
    public void SetIcon(bool show)
    {
        // Must be set before HasNewIcon runs, since that reads the field of this instance too.
        _iconView = show;
        if (_sign is not null) _sign.Shown = show;
        else if (Get<Button>() is { } button) button.HasNewIcon = HasNewIcon(button.Object);
    }

    /// <summary>
    /// One instance that is on is enough: if AlbumStory is true and AlbumLimit turns false, the dot
    /// stays. Instances with a sign are skipped, so a lock does not light the dot.
    /// </summary>
    static bool HasNewIcon(SceneObject button)
    {
        foreach (var part in button.Components)
            if (part is NewIcon { _iconView: true, _sign: null }) return true;
        return false;
    }

    void SetLock() => SetIcon(Dq.Game.F.IsTutorialLock());

    void UpdateLock(E.UpdateStageStatus e)
    {
        // The first matching case wins, so Clear and GameStart follow the tutorial lock. Otherwise
        // the lock appears when a battle that keeps the stage starts, and goes when it ends.
        switch (e.RemakeStageKind)
        {
            case RemakeStageKind.Clear or RemakeStageKind.GameStart: SetLock(); break;
            case { StartedBattle.KeepsStage: true }: SetIcon(true); break;
            case { EndedBattle.KeepsStage: true }: SetIcon(false); break;
        }
    }

    /// <summary>
    /// Only DPS stones switch the sign, and the latest event decides. Stones of other types leave
    /// it as it is, while SkillStorage_Init clears it.
    /// </summary>
    void OnSkillStoneChange(E.UpdateCash e)
    {
        if (e.Category != T.Cash.Category.SkillStorage) return;
        if (e.Type == T.Cash.Type.SkillStorage_Init) SetIcon(false);
        else if (e.SkillStoneType == T.SkillStorage.SkillType.DPS
            && e.Type is T.Cash.Type.SkillStorage_UnActiveSkill or T.Cash.Type.SkillStorage_ActiveSkill)
            SetIcon(e.Type == T.Cash.Type.SkillStorage_ActiveSkill);
    }

    /// <summary>
    /// Asks for the values from 1 to last, both included, and stops at the first hit. Value 0 is
    /// skipped, and callers with an End member pass End - 1.
    /// </summary>
    static bool Any<TKind>(Func<TKind, bool> predicate, int last) where TKind : struct, Enum
    {
        for (var i = 1; i <= last; i++)
            if (predicate((TKind)Enum.ToObject(typeof(TKind), i))) return true;
        return false;
    }

    public void SetIconMissionIcon()
    {
        // Goes from missions to achievements to transcendences and stops at the first thing to
        // claim. The loop below does not start if canClaim is already true.
        var canClaim = Any<MissionType>(CanClaim, (int)MissionType.End - 1) || Any<AchievementType>(CanClaim, (int)AchievementType.End - 1);
        for (var i = 1; !canClaim && i < DataBase.Achievement.Transcendences; i++)
            canClaim = Goals.CanReward(i) && Goals.GetTranscendence(i) is { Complete: false };
        if (canClaim != _iconView) SetAndSave(canClaim);
    }

    /// <summary>
    /// The property pattern also fails on null, so a mission without a record cannot be claimed.
    /// The overload for achievements works alike.
    /// </summary>
    static bool CanClaim(MissionType type) => Goals.CanReward(type) && Goals.GetMission(type) is { Complete: false };
    static bool CanClaim(AchievementType type) => Goals.CanReward(type) && Goals.GetAchievement(type) is { IsMaxStep: false };
    /// <summary>
    /// A task counts only once its day has come: with an event count of 2, day index 2 passes and 3
    /// is refused.
    /// </summary>
    static bool CanClaim(EventAchievementType type) =>
        Ask.Achievement.GetEventAchievementDayIndex(type) <= Ask.GameEvent.GetEventCount(Account, Ask.GameEvent.EventType.이벤트_일수)
        && Goals.CanReward(type)
        && Goals.GetEventAchievement(type) is { IsMaxStep: false };

    /// Bingo events have no tasks, so they need no dot.
    public void SetIconEventNewIcon()
    {
        // The board is checked first and overrides the rest. For the two named publishers the dot
        // means a claimable task, for others an item that can be bought. The result is shown but
        // not saved.
        if (Ask.GameEvent.HasBoard(Account)) SetIcon(false);
        else if (Edition is Publisher.QuorvulGames or Publisher.Sarvo)
            SetIcon(Any<EventAchievementType>(CanClaim, (int)EventAchievementType.End - 1));
        else SetIcon(Any<Ask.Server.EventType>(static item => Ask.Server.CanBuyItem(Account, item), 20));
    }

    /// Shows the dot if a raid or a past season can be entered for free today.
    public void SetRaidIcon()
    {
        // && binds tighter than ||: the season raid counts for everyone, the reprint dungeon only
        // for one publisher, and the servant raid only with the Free package type.
        SetIcon(Ask.User.IsFree(Account, RaidType.SeasonRaid)
            || Edition == Publisher.QuorvulGames && Ask.User.IsFree(Account, RaidType.ReprintDungeon)
            || UI.G.PakageType == T.Map.RegularType.Free && Ask.User.IsFree(Account, RaidType.ServantRaid));
    }

    /// <summary>
    /// A count above the size also shows the sign, not just an exact match.
    /// </summary>
    public void SetInventroyCountIcon() =>
        SetIcon(Ask.Storage.GetCurrentInventoryCount(UserData.StorageValue) >= Ask.Storage.GetCurrentInventorySize(UserData.StorageValue));
    /// <summary>
    /// Without a game array the sign is off.
    /// </summary>
    public void SetMiniGameIcon() =>
        SetIcon(UI.G.MiniGameArray?.Any(static game => Ask.User.IsFree(Account, game)) ?? false);
    /// <summary>
    /// Level9 is itself the last value asked, so no 1 is subtracted.
    /// </summary>
    public void SetIconExploreComplete() =>
        SetIcon(Any<AdventureKind>(static kind => Ask.Adventure.CanTakeItem(kind, Account), (int)AdventureKind.Level9));
    public void SetIconActiveBuff() =>
        SetIcon(Any<T.Master.BuffKind>(static kind => Ask.Buff.IsBuffActive(Account, kind), (int)T.Master.BuffKind.End - 1));

    /// <summary>
    /// Repeats the check while no event asks for it. The loop has no end of its own and runs until
    /// StopRoutines.
    /// </summary>
    IEnumerator<Pause> CheckExploreComplete()
    {
        // The caller has just checked, so the interval starts now.
        _checkTime = Dq.UtcClock.Now;
        while (true)
        {
            yield return Wait.Seconds(CheckSeconds);
            if (Dq.UtcClock.Since(_checkTime).TotalSeconds < ExploreSeconds) continue;
            _checkTime = Dq.UtcClock.Now;
            SetIconExploreComplete();
        }
    }

    /// Opens the window that belongs to the sign.
    public void IconClick()
    {
        if (Dq.Game.F.IsTutorialLock())
        {
            Api.Popup.Click(isEnabled: false);
            return;
        }
        // Set before the window opens. Types not listed reset it to None: InventoryCount then
        // opens its own window, and SkillStoneDPS opens nothing.
        UI.G.FocusInfoType = _type switch
        {
            TargetType.DeathCount => UI.InformationType.MonsterHP,
            TargetType.ExplorEx => UI.InformationType.Explore,
            TargetType.BuffEx => UI.InformationType.BuffInfo,
            _ => UI.InformationType.None,
        };
        if (_type == TargetType.InventoryCount) Open(E.WindowType.InventoryWindow);
        else if (UI.G.FocusInfoType != UI.InformationType.None) Open(E.WindowType.InfomationWindow);
    }

    internal static void Open(E.WindowType window)
    {
        Api.Popup.Open(window);
        Api.Popup.Click();
    }
}
