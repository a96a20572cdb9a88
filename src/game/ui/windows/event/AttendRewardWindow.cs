using Dq;
using T.Server;
using T.SubId;

namespace ForemostUI;

/// A board with twenty daily attendance rewards. Today's reward is sent by mail. New players get a second board, which is shown first.
public sealed partial class AttendRewardWindow : PopupWindow
{
    const float BlinkDuration = 2, MaxAlpha = .16f;
    const int OpenBackground = 1, ClaimedBackground = 3;

    static readonly Text s_count = Text.Verbatim("X{0}");
    static readonly TextStyle
        s_green = Styles.OnSlot with { Colour = C.Ui.Green },
        s_gray = Styles.OnSlot with { Colour = Colours.Off, Outline = Colours.OffInk };

    readonly Image[]
        _bgs = new Image[Ask.Attendance.Days], _rewards = new Image[Ask.Attendance.Days],
        _checkedImages = new Image[Ask.Attendance.Days], _dayImages = new Image[Ask.Attendance.Days];
    readonly Element[] _blinkImages = new Element[Ask.Attendance.Days];
    readonly Label[] _countTexts = new Label[Ask.Attendance.Days];
    Element[] _banners;
    Label _title, _closeText, _mailMessage, _noMailMessage;
    SparkShower _sparks;
    int _index = -1;
    float _time;

    protected override void OnCreate()
    {
        foreach (var day in _dayImages) day.Enabled = false;
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        var isNewcomer = UI.G.StartPopupType == T.Dq.StartPopup.NewbiAttendBoard;
        _banners[0].Shown = !isNewcomer;
        _banners[1].Shown = isNewcomer;
        // The board for new players is followed by the normal one. If both buttons said "Ok", the first board would seem to stay open.
        _closeText.Text = Say(isNewcomer ? T.Lang.UI.Common.Next : T.Lang.UI.Common.Ok);
        _title.Text = isNewcomer ? Say(T.Lang.UI.Common.WelcomeGift) : Say(LangGuide.Title, 36);
        // _noMailMessage tells new players when their mailbox opens, and others that it is too full for the reward.
        var isMailLocked = Dq.Game.F.IsTutorialLock();
        _noMailMessage.Text = isMailLocked ? Say(T.Lang.UI.Common.MailOpensAfterStage10) : Say(T.Lang.UI.AlertMessage.우편함_슬롯이_부족합니다);
        var hasRoom = UserData.Server.CanAddUserMsg(1);
        _noMailMessage.Shown = isMailLocked || !hasRoom;
        _mailMessage.Shown = isMailLocked || hasRoom;
        _index = (isNewcomer ? UserData.ServerValue.NewbiAttendPosition : UserData.ServerValue.AttendPosition) - 1;
        for (var i = 0; i < Ask.Attendance.Days; i++) Show(i, i < _index, Ask.Attendance.Reward(isNewcomer, i + 1));
        HighlightToday(true);
        _time = 0;
        _sparks.Play();
    }

    void Show(int i, bool isTaken, (Msg Item, int Count) reward)
    {
        _checkedImages[i].Enabled = isTaken;
        _bgs[i].Picture = R.UI.Sprite(GetSpriteAtMainUI.UIPanelList__IconRewardBg, isTaken ? ClaimedBackground : OpenBackground);
        var rewards = isTaken ? GetSpriteAtMainUI.UIPanelList__IconRewardItemB : GetSpriteAtMainUI.UIPanelList__IconRewardItem;
        _rewards[i].Picture = R.UI.Sprite(rewards, Kind(reward.Item));
        _countTexts[i].Style = isTaken ? s_gray : s_green;
        _countTexts[i].Text = s_count.With(reward.Count);
    }

    static int Kind(Msg item) => item switch
    {
        Msg.고급_장비_상자 => 2,
        Msg.각성_물약_40_퍼센트 => 4,
        Msg.이그드라실열매 => 5,
        Msg.각성_물약_100_퍼센트 => 6,
        _ => 1,
    };

    /// The index comes from the save and may be outside the board.
    void HighlightToday(bool on)
    {
        if ((uint)_index >= Ask.Attendance.Days) return;
        _dayImages[_index].Enabled = _blinkImages[_index].Shown = on;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if ((uint)_index >= Ask.Attendance.Days) return;
        _time += _time < BlinkDuration ? Dq.Timer.DeltaTime(T.Timer.Type.Default) : -BlinkDuration;
        _blinkImages[_index].Alpha = Dq.Game.F.Alpha(_time, BlinkDuration, MaxAlpha) + MaxAlpha;
    }

    protected override void CloseThisWindow()
    {
        HighlightToday(false);
        _index = -1;
        base.CloseThisWindow();
    }
}
