using T.Guardian;
using T.Lang.UI;
using T.Server;
using T.SubId;
using Rules = Dq.Ask.Msg;

namespace MainUI;

/// A mail in the mailbox: its contents, and the time until it expires.
public sealed class PostMenuItem(int place) : MenuWindowItem
{
    static int s_frame = -1, s_contentHash;

    (int Id, int Count) _shown = (-1, 0);
    int _minutes = -1;

    static T.Ud.Post Post => UserData.PostValue;

    /// The index of the mail at this place of the list, or -1. The order is computed again when mail has been added or removed.
    int Slot
    {
        get
        {
            if (SetIfChanged(ref s_frame, Clock.Frame))
            {
                var hash = Rules.Count(Post);
                for (var i = 0; i < C.Storage.EndMsgBox; i++) hash = hash * 31 + Post.GetMsgId(i);
                if (SetIfChanged(ref s_contentHash, hash))
                {
                    Rules.RecomputeDisplayIndex(Post);
                    // A mail may have expired, and there is no event for that.
                    Api.Events.AddEvent(E.UpdateStorageStatus.GetFromPool(T.Storage.UpdateStorageKind.ChangeMsg, 0, 0, default));
                }
            }
            return Rules.GetMsgDataIndexByDisplayIndex(place);
        }
    }

    public override bool IsListed =>
        Slot is >= 0 and var slot && Post.GetMsgId(slot) != C.Storage.NotExistMsgId && Post.LeftMsgExpireTime(slot) > TimeSpan.Zero;

    protected override TextStyle NameStyle => Styles.Small;
    protected override Element[] Marks() => [];

    protected override Element Buttons() => _button = Button(ButtonClick, [
        _action = Small(Say(Common.Claim)),
        Row(Sizes.TinyGap, [Image(Art.Clock).Square(Sizes.Small), _levelText = Label().As(Styles.Badge)]),
    ]).Wide(Sizes.Buy).Tall(Sizes.Portrait);

    protected override void SetMenu()
    {
        var slot = Slot;
        if (slot < 0 || !SetIfChanged(ref _shown, (Post.GetMsgId(slot), Post.GetMsgCount(slot)))) return;
        var (type, count) = (Post.GetMsg(slot), _shown.Count);
        Utl.Resource.Icon.Storage.SetMessageIcon(type, count, _image, null);
        SetFrame(GradeOf(type, count, Post.GetMsgPurpose(slot)));
        if (_image.Picture is null) _image.Picture = R.UI.Sprite(GetSpriteAtMainUI.UIPanelList__IconPost, (int)type);
        _nameText.Text = MailText.Of(type, count);
        _infoText.Text = Say(LangMessage.Purpose, (int)Post.GetMsgPurpose(slot));
        SetButtonState(true);
    }

    /// Stones and guardians have their own grade. Prizes have the grade of their draw.
    static Grade GradeOf(Msg type, int count, MsgPurpose purpose) => type switch
    {
        _ when purpose == MsgPurpose.시즌_가챠_보상 => (Grade)Dq.Ask.Gacha.GetGrade(type, count),
        >= Msg.마석_일반 and <= Msg.마석_전설 => type - Msg.마석_일반 + Grade.Normal,
        Msg.가디언_등급 => Rules.MsgTypeAndMsgCountToGuardianGradeResult(type, count).Grade,
        _ => Grade.Normal,
    };

    protected override void OnFrame()
    {
        MarkStale();
        base.OnFrame();
        if (Slot is not (>= 0 and var slot) || !SetIfChanged(ref _minutes, (int)Post.LeftMsgExpireTime(slot).TotalMinutes)) return;
        // Shows days, and on the last day hours and minutes.
        _levelText.Text = _minutes < 0 ? default
            : _minutes < 1440 ? Text.Verbatim($"{_minutes / 60:D2}:{_minutes % 60:D2}")
            : Say(Common.SomeDays).With(_minutes / 1440);
    }

    /// Claims the mail, or shows that there is no room for its stone.
    protected override void ButtonClick()
    {
        PlayClickSound(true);
        var slot = Slot;
        var error = S.Storage.GetStoneRoomError(Post.GetMsg(slot));
        if (error == E.ConfirmPopupType.None) Api.Events.AddEvent(E.RequestUseMsg.GetFromPool(slot));
        else Api.Popup.ShowDialog(error);
    }
}
