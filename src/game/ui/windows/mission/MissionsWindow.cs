/*
 * Controls which mission list is visible and keeps the tabs, the balance and the notification dots
 * in step with it. Opening the window first updates the tabs and then calls OpenMenu, which all
 * navigation goes through: tabs, the back button and the event sent by a row with details. While
 * the window is shown, game events update only the tab or balance they affect. On closing, the
 * dots are stored for use outside the window.
 */
using Points = Dq.Ask.MissionPoint;
using Target = E.SetNewIcon.TargetType;
using Types = ForemostUI.MissionTypes;

namespace ForemostUI;

/// Lists the daily missions, the achievements, and the missions for points. MissionsWindow.Infos.cs updates the tabs.
public sealed partial class MissionsWindow : PopupWindow
{
    Button[] _menuBtns, _subMenuBtns;
    Button _backBtn;
    Element _subBtnObj, _details, _pointsHint;
    Label _detailName, _amount;
    Image _icon;
    /// <summary>
    /// The list that is open now. SetAmount and BackButton depend on it, and OpenMenu is where it
    /// changes.
    /// </summary>
    Types _menuIndex = Types.None;

    static T.Ud.Server Account => UserData.ServerValue;

    protected override void SetEventRegiste()
    {
        // Other windows use the same event for their own lists.
        _gameObjectEvents
            .Registe((E.SelectMenu e) =>
            {
                // The row stores its season or guardian in UI.G before it sends this event, so
                // OpenMenu can already read it. Other list numbers are ignored.
                if (Shown && (Types)e.Index is Types.SeasonDetail or Types.CultivateDetail) OpenMenu((Types)e.Index, false);
            })
            .Registe((E.UpdateMission e) => { if (Shown && e.Mission.Complete) SetDailyInfo(); })
            .Registe((E.UpdateAchievement e) => { if (Shown && e.Achievement.Step > 0) SetLimitInfo(); })
            // A claimed servant arrives after the response, and only then counts.
            .Registe((E.UpdateCash e) => { if (e.Type == T.Cash.Type.Guardian_ServantGet) SetLimitInfo(); })
            .Registe((E.UpdateChallengeMission e) => { if (Shown && e.ChallengeMission.Step > 0) SetMissionPointInfo(); })
            .Registe((E.EndSendPacket _) =>
            {
                // A claim is settled by a packet, so the special tab and the balance are read
                // again when one ends.
                if (!Shown) return;
                SetTranscendenceInfo();
                SetAmount();
            });
        base.SetEventRegiste();
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        SetDailyInfo();
        SetLimitInfo();
        SetTranscendenceInfo();
        SetMissionPointInfo();
        // Must come after the updates above, because SetTranscendenceInfo has just set the dot
        // that decides which list opens first.
        OpenMenu(_menuBtns[(int)ButtonState.Beyond].HasNewIcon ? Types.Transcendence : Types.Mission, true);
    }

    /// Keeps the scroll positions, so that the player returns from the details to the same row.
    protected override bool KeepsPanels => true;

    void OpenMenu(Types index, bool setDefaultPos)
    {
        _menuIndex = index;
        // Depends on the order of MissionTypes: the claim lists first, then the points lists, then
        // the two details.
        var (isPoint, isDetail) = (index >= Types.SeasonMission, index >= Types.SeasonDetail);
        // The points lists and their details all have numbers from MP up, so the cap makes them
        // select the last tab.
        for (var i = 0; i < _menuBtns.Length; i++) _menuBtns[i].IsSelected = i == Math.Min((int)index, (int)ButtonState.MP);
        // For a claim list the difference is negative, and for a details list it is past the last
        // subtab, so none is selected.
        for (var i = 0; i < _subMenuBtns.Length; i++) _subMenuBtns[i].IsSelected = i == index - Types.SeasonMission;
        _subBtnObj.Shown = _pointsHint.Shown = isPoint && !isDetail;
        _details.Shown = isDetail;
        if (isDetail) _detailName.Text = DetailName(index);
        if (isPoint) ClearPointsDot();
        // Reads _menuIndex, so it must follow the assignment above.
        SetAmount();
        // The panel is then renewed. A details panel always asks for the default position, because
        // it is reused for a different season or guardian.
        ShowPanel((int)index);
        ((AchievementPanel)_panels[(int)index]).Renew(setDefaultPos || isDetail);
    }

    /// <summary>
    /// Meant for the two details lists only. Any list other than SeasonDetail is treated as a
    /// guardian's.
    /// </summary>
    static Text DetailName(Types index) => index == Types.SeasonDetail
        ? SeasonEntry.Name(UI.G.SeasonMission)
        : Say(T.SubId.LangGuardian.Name, (int)UI.G.CultivateMission);

    void SetAmount()
    {
        _icon.Picture = _menuIndex switch
        {
            Types.Mission or Types.Achievement => Art.Ruby,
            Types.Transcendence => Art.Lemonade,
            _ => Art.Crystal,
        };
        // The points lists show the total of their category, while a details list shows only the
        // points of the chosen season or guardian.
        _amount.Text = Text.Number(_menuIndex switch
        {
            Types.Mission or Types.Achievement => UserData.StorageValue.GetAllRuby(),
            Types.Transcendence => Account.TranscendenceStone,
            Types.SeasonMission => Points.AllSeasonMissionPoint(UserData.MasterValue, UserData.GuardiansValue),
            Types.CultivateMission => Points.AllGuardiansCultivateMissionPoint(UserData.GuardiansValue),
            Types.ChallengeMission => Points.AllChallengesMissionPoint(UserData.AchievementsValue),
            Types.SeasonDetail => Points.SeasonMissionPoint(UserData.MasterValue, UserData.GuardiansValue, UI.G.SeasonMission, out _),
            Types.CultivateDetail => Points.GetGuardianCultivateMissionPoint(UserData.GuardiansValue, UI.G.CultivateMission),
            _ => 0,
        });
    }

    void MenuBtnClick(Types index)
    {
        Api.Popup.Click();
        OpenMenu(index, true);
    }

    void BackButton()
    {
        Api.Popup.Click();
        // Passes false, so that the overview list keeps its scroll position.
        OpenMenu(_menuIndex == Types.SeasonDetail ? Types.SeasonMission : Types.CultivateMission, false);
    }

    protected override void CloseThisWindow()
    {
        // One stored dot stands for the three claim tabs. The range ends before MP, whose dot is
        // stored separately.
        Api.NewIcon.Set(Target.Achievement, Array.Exists(_menuBtns[..(int)ButtonState.MP], static tab => tab.HasNewIcon));
        Api.NewIcon.Set(Target.MissionPoint, _menuBtns[(int)ButtonState.MP].HasNewIcon);
        base.CloseThisWindow();
    }
}
