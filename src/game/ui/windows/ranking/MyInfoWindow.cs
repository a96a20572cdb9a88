/*
 * Shows the player's profile and lets them choose another main character. OpenWinodw fills it from
 * UserData. ChangeBtn brings up the arrows, which go through the owned characters by way of
 * ShowNext, ShowUnit and SetSpriteAndName, and CheckBtn sends the choice. Pictures load over
 * several frames, and _loadComplete holds back the arrows and the click on the picture until then.
 */
using T.Option;
using T.Server;
using T.SubId;
using Kind = T.Unit.Type;
using Load = Utl.Resource.UnitLoadResource;

namespace ForemostUI;

/// The player's profile as others see it: main character, country and greeting. Below it is the hero's crew. MyInfoWindow.Info.cs contains
/// the second view, with the player's bonuses and raid results.
public sealed partial class MyInfoWindow : PopupWindow
{
    /// <summary>
    /// Places in _panels. Place 1, the choice of a crew member, is reached through the SelectMenu
    /// event.
    /// </summary>
    const int Crew = 0, Record = 2;

    Image _mainUnit, _hitImage, _shadowImage, _country;
    Label _unitName, _costumeType, _rankText, _nickName;
    TextField _comment;
    Button _changeBtn, _checkBtn, _costumeBtn, _leftBtn, _rightBtn;
    Button[] _views;
    Element _profile, _mainBtns, _setBtns;

    HitFace _hit;
    /// <summary>
    /// The character on show. While the player is choosing, it can differ from
    /// MasterValue.MainUnit, the saved one.
    /// </summary>
    int _mainUnitId;

    /// True once the picture is loaded. Until then, the arrows do nothing.
    bool _loadComplete;

    /// The place in the crew for which the player is choosing a guardian.
    public static int CrewIndex { get; set; }

    protected override void SetEventRegiste()
    {
        _gameObjectEvents
            .Registe((E.SelectMenu e) => { if (Object.Active) ShowPanel(e.Index); })
            .Registe((E.UpdateServerConnectUI e) => { if (e.PacketType == P.Packet.SelectCountry) ShowCountry(); })
            .Registe((E.UpdateCash e) =>
            {
                // The "or" belongs to the pattern, so Object.Active is required for both types.
                if (Object.Active && e.Type is T.Cash.Type.Master_ChangeEquipCostume or T.Cash.Type.Guardian_ChangeEquipCostume)
                    Start(SetSpriteAndName());
            });
        base.SetEventRegiste();
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        ViewMyInfo(false);
        SetComment();
        _rankText.Shown = R.Lang.Current is SupportLanguge.KR or SupportLanguge.JP;
        ShowUnit(UserData.MasterValue.MainUnit);
        ShowCountry();
        _nickName.Text = Text.Verbatim(UserData.ServerValue.NickName ?? "");
        Api.Events.AddEvent(E.MenuWindow.GetFromPool(-1, false));
        MainBtnsActive(true);
    }

    /// <summary>
    /// Closing without CheckBtn gives up the character on show: an update that is still due is sent
    /// with the saved MainUnit, not with _mainUnitId.
    /// </summary>
    protected override void CloseThisWindow()
    {
        MainBtnsActive(true);
        _mainUnit.Enabled = false;
        _hit.Show(false);
        // Other players must see the new costume, too.
        if (global::UI.G.IsChangeMainUnit) ChangeMainUnit(UserData.MasterValue.MainUnit);
        Api.Events.AddEvent(E.StopVoice.GetFromPool(VoiceType.Profile));
        base.CloseThisWindow();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        _hit.Run();
    }

    void ImageClick() => _hit.Show(_loadComplete);

    // The main character: the hero or a guardian

    void MainBtnsActive(bool on)
    {
        _mainBtns.Shown = on;
        _setBtns.Shown = _leftBtn.Shown = _rightBtn.Shown = !on;
    }

    void ShowUnit(int id)
    {
        // Both ids are set before the loading starts, because SetSpriteAndName reads _mainUnitId.
        // CostumeBtn finds the character through FocusUnitId.
        _mainUnitId = global::UI.G.FocusUnitId = id;
        About = global::UI.G.Subject;
        Start(SetSpriteAndName());
    }

    IEnumerator<Pause> SetSpriteAndName()
    {
        _loadComplete = false;
        // For an id without a unit it ends here, and _loadComplete stays false.
        if (Api.Unit.GetById(_mainUnitId) is not { } unit) yield break;
        var costume = unit.EquipCostume();
        _unitName.Text = unit.UnitType() == Kind.마스터 ? Say(LangMaster.Name, unit.UnitIndex()) : Say(LangGuardian.Name, unit.UnitIndex());
        _costumeType.Text = Say(Dq.Game.F.KindOfCostume(unit.UnitType(), costume));
        yield return Load.Load(
            Load.LoadType.UILargeUnit, unit.UnitType(), unit.UnitIndex(), costume, _mainUnit, _hitImage, _shadowImage, null);
        // The player may have gone on to another character in the meantime.
        _loadComplete = _mainUnitId == unit.UnitId();
    }

    /// Returns the next character that the player owns, in the order of the lists. step is 1 or -1.
    static int GetNextOwnedUnit(int id, int step)
    {
        // The hero and the guardians form one ring. A place is valid just for this joined list, so
        // all three calls must name the same kinds in the same order.
        var count = Api.Unit.End(Kind.마스터, Kind.가디언);
        var place = Api.Unit.IdToIndex(id, Kind.마스터, Kind.가디언);
        while (true)
        {
            // Adding count keeps the place from going below zero: with 10 places, a step of -1
            // from 0 gives 9.
            place = (place + step + count) % count;
            // Skips places without a unit and guardians that aren't open. If nobody else is owned,
            // the search comes round to the starting character, so it ends as long as one is
            // owned.
            if (Api.Unit.GetByIndex(place, Kind.마스터, Kind.가디언) is { } unit && unit is not Gd.Guardian.Guardian { IsOpen: false })
                return unit.UnitId();
        }
    }

    void ShowNext(int step)
    {
        if (!_loadComplete) return;
        Api.Popup.Click();
        ShowUnit(GetNextOwnedUnit(_mainUnitId, step));
    }

    void LeftBtn() => ShowNext(-1);
    void RightBtn() => ShowNext(1);

    void ChangeBtn()
    {
        Api.Popup.Click();
        MainBtnsActive(false);
    }

    void CheckBtn()
    {
        Api.Popup.Click();
        // Choosing the saved character again sends nothing and plays no voice.
        if (_mainUnitId != UserData.MasterValue.MainUnit)
        {
            ChangeMainUnit(_mainUnitId);
            // Has to come before PlayVoice: both use VoiceType.Profile, so a later stop would be
            // aimed at the new voice.
            Api.Events.AddEvent(E.StopVoice.GetFromPool(VoiceType.Profile));
            Api.Events.AddEvent(E.PlayVoice.GetFromPool(VoiceType.Profile, _mainUnitId, 0));
        }
        MainBtnsActive(true);
    }

    static void ChangeMainUnit(int id)
    {
        Api.Events.AddEvent(E.ChangeMainUnit.GetFromPool(id));
        // The change has just been sent, so CloseThisWindow needn't send it again.
        global::UI.G.IsChangeMainUnit = false;
    }

    void CostumeBtn()
    {
        Api.Popup.Click();
        // The costume window is told which costume is worn before it opens. Without a unit that is
        // 0.
        global::UI.G.FocusCostume = Api.Unit.GetById(global::UI.G.FocusUnitId)?.EquipCostume() ?? 0;
        Api.Popup.Open(E.WindowType.CostumeWindow);
    }

    // The greeting and the country

    void SetComment() => _comment.Value = UserData.ServerValue.Comment ?? "";

    void WriteBtnClick()
    {
        Api.Popup.Click();
        // Kept in a local, so the request carries the text as it was at the click, even if the
        // player goes on typing.
        var comment = _comment.Value;
        Server.Request(P.Packet.SetComment, comment, () => P.SetComment.Req.GetFromPool(comment), response =>
        {
            // A missing response counts as a failure, because null doesn't equal Err.Success.
            var isSaved = response?.Result == Err.Success;
            // On success the field takes the comment held in ServerValue. After a failure the
            // typed text stays, so the player can send it again.
            if (isSaved) SetComment();
            Api.Popup.ShowDialog(isSaved ? E.ConfirmPopupType.SetCommentSuccessFully : E.ConfirmPopupType.UnknownErr);
        });
    }

    void ShowCountry() => Utl.Resource.Icon.Country.Set(UICountry.IconName, UserData.ServerValue.Country, _country);

    static void OpenSelectcountry()
    {
        Api.Popup.Click();
        Api.Popup.Open(E.WindowType.SelectCountryWindow);
    }
}
