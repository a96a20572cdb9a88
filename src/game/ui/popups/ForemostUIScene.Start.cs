using KZ.Tutorial;
using T.Dq;
using Ask = Dq.Ask;
using EventType = Dq.Ask.GameEvent.EventType;
using Publisher = KZ.App.K.Publisher;
using StoreItem = T.Storage.StoreItemType;
using Window = E.WindowType;

namespace ForemostUI;

// The windows that open one after another when the game starts: attendance, offers and news. The player can also open them later.
partial class ForemostUIScene
{
    enum EventPopupType { Start, ShowEvent }

    EventPopupType _type;

    static Publisher Edition => KZ.App.Act.Publisher;
    static bool IsRegular => global::UI.G.PakageType == T.Map.RegularType.Regular;
    static bool IsFree => global::UI.G.PakageType == T.Map.RegularType.Free;

    void BeginGame()
    {
        _loadingPanel.SetVisible(false);
        // The forum is in Korean, so it opens only for Korean players.
        var speaksKorean = UserData.ServerValue.Country == T.Option.Country.KOR || R.Lang.Current == T.Option.SupportLanguge.KR;
        if (Device.Forum.Available && Edition == Publisher.QuorvulGames && speaksKorean) KZ.ThirdPary.NaverCafe.Act.ExecuteHome();
        if (global::UI.G.StartPopupType is not (StartPopup.NewbiAttendBoard or StartPopup.AttendBoard))
            global::UI.G.StartPopupType = CheckStartPopup(StartPopup.AttendBoard);
        ShowStartPopup();
    }

    void ShowStartPopup()
    {
        switch (global::UI.G.StartPopupType)
        {
            case StartPopup.NewbiAttendBoard or StartPopup.AttendBoard: Api.Popup.Open(Window.AttendRewardWindow); break;
            case StartPopup.EventPopup3 or StartPopup.SpecialEvent: Api.Popup.Open(Window.WeekGoodsWindow); break;
            case StartPopup.GameStart: EndStartPopups(); break;
            case not StartPopup.None: Api.Popup.Open(Window.EventWindow); break;
        }
    }

    void EndStartPopups()
    {
        if (_type == EventPopupType.Start)
        {
            _type = EventPopupType.ShowEvent;
            Api.Events.AddEvent(E.ShowTutorial.GetFromPool(Tutorial.Step_1_게임_방법_안내));
        }
        // A raid's result may have opened on the title screen.
        if (_windowRecord.Count == 0) PopupClose();
        Api.Events.AddEvent(E.SetCashSkill.GetFromPool());
        global::UI.G.StartPopupType = StartPopup.None;
        if (!G.IsRaidOver) return;
        G.IsRaidOver = false;
        Api.Popup.ShowDialog(E.ConfirmPopupType.InvalidRaidKey);
    }

    /// True if the package (1 to 3) was bought this season, or is not sold in this edition.
    static bool IsBought(int package)
    {
        var sold = Edition switch
        {
            Publisher.Sarvo => package == 1 ? G.PackagePopup : package == 2 && G.EventPackagePopup,
            Publisher.QuorvulGames => G.PackagePopup && package < 3,
            _ => G.PackagePopup,
        };
        // A package from an earlier season can be bought again.
        var last = Ask.Server.GetLastestEventPackageBuySession(UserData.ServerValue, StoreItem.EventPackage1 + package - 1);
        return !sold || last > C.Game.PastEventSeason;
    }

    static bool HasReached(EventType type) => Ask.GameEvent.GetEventCount(UserData.ServerValue, type) >= Ask.GameEvent.EventItemLimit(type);

    /// True if the weekly goods are not on sale, or the player has bought all of them.
    static bool IsLimitReached =>
        !(G.LimitPackagePopup && Edition is Publisher.Sarvo or Publisher.QuorvulGames) || HasReached(EventType.패키지_구매제한);

    static bool IsAttendanceDone =>
        !G.EventAttend || HasReached(EventType.출석_이벤트) || Ask.GameEvent.GetEventCount(UserData.ServerValue, EventType.출석_이벤트) < 1;

    /// False if the player has chosen not to see the window again today.
    static bool IsAllowedToday(StartPopup popup) => Api.Disk.GetBool($"{popup}", true);

    /// Returns the window that follows the last one, or GameStart if there are no more.
    StartPopup CheckStartPopup(StartPopup last)
    {
        if (last == StartPopup.None) return StartPopup.None;
        if (last == StartPopup.NewbiAttendBoard) return StartPopup.AttendBoard;
        var isStart = _type == EventPopupType.Start;
        if (last == StartPopup.AttendBoard)
        {
            // New players see no offers.
            if (!Ask.Server.GetIsDoneTutorial(UserData.ServerValue, 1) && Dq.Game.F.IsTutorialLock()) return StartPopup.GameStart;
            if (!isStart)
            {
                // The player has opened the board from the library.
                Api.Popup.Open(Window.LibraryWindow);
                return StartPopup.GameStart;
            }
            if (IsAllowedToday(StartPopup.EventPopup1) && !IsBought(1)) return StartPopup.EventPopup1;
        }
        bool Offers(StartPopup popup, int package) => (!isStart || IsAllowedToday(popup)) && !IsBought(package);
        if (Edition == Publisher.Sarvo)
        {
            if (last < StartPopup.EventPopup2 && Offers(StartPopup.EventPopup2, 2)) return StartPopup.EventPopup2;
        }
        else if (last <= StartPopup.EventPopup1)
        {
            if (IsRegular && Offers(StartPopup.EventPopup2, 2)) return StartPopup.EventPopup2;
            if (IsFree && Offers(StartPopup.EventPopup3, 3)) return StartPopup.EventPopup3;
        }
        if (Edition is not (Publisher.Sarvo or Publisher.QuorvulGames)) return StartPopup.GameStart;
        if (last < StartPopup.WeekGoods && !IsLimitReached && (!isStart || IsAllowedToday(StartPopup.WeekGoods)))
            return StartPopup.WeekGoods;
        if (!isStart) return StartPopup.GameStart;
        if (last < StartPopup.SpecialEvent && !IsAttendanceDone && IsAllowedToday(StartPopup.SpecialEvent)) return StartPopup.SpecialEvent;
        return last <= StartPopup.SpecialEvent && G.EventInfoPopup && IsAllowedToday(StartPopup.EventInfoPopup)
            ? StartPopup.EventInfoPopup
            : StartPopup.GameStart;
    }

    void ShowEventPopup(E.ShowEventPopup.EventType type)
    {
        _type = EventPopupType.ShowEvent;
        switch (type)
        {
            case E.ShowEventPopup.EventType.RewardPopup:
                global::UI.G.StartPopupType = Ask.Attendance.Board(UserData.ServerValue);
                break;
            case E.ShowEventPopup.EventType.EventDailyCheckPopup:
                if (!G.EventAttend) return;
                global::UI.G.StartPopupType = StartPopup.SpecialEvent;
                break;
            case E.ShowEventPopup.EventType.EventPackagePopup:
                if (IsAllBought())
                {
                    Api.Popup.ShowDialog(E.ConfirmPopupType.AlreadyPurchase);
                    return;
                }
                global::UI.G.StartPopupType = ChooseOffer();
                break;
        }
        ShowStartPopup();
    }

    static int SecondPackage => Edition == Publisher.Sarvo || IsRegular ? 2 : 3;

    static bool IsAllBought() => IsBought(1) && IsBought(SecondPackage) && (!G.LimitPackagePopup || IsLimitReached);

    /// Returns the first offer that the player has not bought, or the current window if there is none.
    static StartPopup ChooseOffer()
    {
        if (!IsBought(1)) return StartPopup.EventPopup1;
        if (SecondPackage == 3 && !IsFree) return global::UI.G.StartPopupType;
        if (!IsBought(SecondPackage)) return SecondPackage == 2 ? StartPopup.EventPopup2 : StartPopup.EventPopup3;
        return IsLimitReached ? global::UI.G.StartPopupType : StartPopup.WeekGoods;
    }
}
