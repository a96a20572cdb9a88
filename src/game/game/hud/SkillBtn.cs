/*
 * Keeps a button in step with the data of one SkillKind and handles its presses. OnFrame fetches
 * the data when it is missing, compares its state with the one shown last, and calls SetImages
 * only after a change; while the skill is active or cooling down, it also updates the time and a
 * ring. Cash events drop the data or renew the picture. A press goes through the checks of
 * ButtonClick, and Use posts the request for the skill.
 */
using T.Master;
using T.SubId;
using Hero = Api.Query.Master;

namespace MainUI;

/// The button of one of the hero's skills, which is locked, ready, active or cooling down.
/// A press uses the skill, or offers to reset its cooldown.
public sealed partial class SkillBtn : Behaviour
{
    /// Seconds in which a second press is ignored, unless the hero has started the skill.
    const double RepeatPressSeconds = 2;

    readonly SkillKind _kind;
    readonly Label[] _texts = new Label[3];
    Button _button;
    Image _image, _coolTimeImage, _activeImage;
    Element _locked, _frame, _shadow, _time;

    Gd.Master.Skill? _data;
    bool _isOpen, _canUse, _isActive;
    /// <summary>
    /// The time in the texts, as minutes times 60 plus seconds. No real time equals -1, so the next
    /// ShowTime is sure to write the texts.
    /// </summary>
    int _shownSeconds = -1;
    DateTime _lastPressSkillButton = C.Time.BeginTime;

    public SkillBtn(SkillKind kind) => _kind = kind;

    protected override void OnFirstFrame()
    {
        new T.GameObjectEvents(this, 0).Registe((E.UpdateCash e) =>
        {
            // OnFrame then fetches the skill again. Until that succeeds, the button keeps its last
            // look.
            if (e.Type == T.Cash.Type.Master_Init) _data = null;
            if (_kind == SkillKind.StrikeAttack
                && e.Type is T.Cash.Type.Master_Init or T.Cash.Type.Master_MagicStickSkillUp or T.Cash.Type.Master_MagicStickSelect)
                SetSprite();
        }).EndRegiste();
        // The state flags are still false here, so the button begins with its locked look.
        SetImages();
    }

    /// The first skill has the picture of the selected wand.
    void SetSprite()
    {
        var step = _kind == SkillKind.StrikeAttack ? Dq.Ask.MagicStick.GetMagicStickSelect(UserData.MasterValue) : 0;
        _image.Picture = R.UI.Sprite(step > 0
            ? Api.Id.ToId(GetSpriteAtMainUI.UIPanelList__PirelSkill, step)
            : Api.Id.ToId(GetSpriteAtMainUI.UIPanelList__MasterSkill, (int)_kind));
    }

    void SetImages()
    {
        _button.Interactable = _frame.Shown = _isOpen;
        _locked.Shown = !_isOpen;
        _time.Shown = _shadow.Shown = !_canUse || _isActive;
        _image.Grey = _coolTimeImage.Shown = !_canUse && !_isActive;
        _activeImage.Shown = _isActive;
        _shownSeconds = -1;
    }

    protected override void OnFrame()
    {
        if (_data is null)
        {
            if ((_data = Hero.GetMasterSkill(_kind)) is null) return;
            SetSprite();
        }
        // The strike ends immediately, and is therefore never shown as active.
        var state = (_data.IsOpen, _data.CanUse, _kind != SkillKind.StrikeAttack && _data.IsActive);
        if (state != (_isOpen, _canUse, _isActive))
        {
            (_isOpen, _canUse, _isActive) = state;
            SetImages();
        }
        // A locked or ready skill has no time to show. An active one goes on, even if it could be
        // used again.
        if (!_isOpen || _canUse && !_isActive) return;
        if (_isActive) ShowActive(Hero.RemainActiveTime(_kind));
        else ShowCoolTime(_data.RemainCoolTime);
    }

    void ShowActive(float left)
    {
        // The cast comes before the division, so 125.7 seconds become 2 minutes and 5 seconds.
        ShowTime((int)left / 60, (int)left % 60);
        // The lower limit of 1 avoids a division by zero.
        _activeImage.Amount = left / Math.Max(1, _data!.FullDuration);
    }

    void ShowCoolTime(TimeSpan left)
    {
        ShowTime(left.Minutes, left.Seconds);
        // The ring grows while the wait gets shorter: with 15 of 60 seconds left, it is at .75.
        _coolTimeImage.Amount = 1 - (float)left.TotalSeconds / _data!.CoolTime;
    }

    void ShowTime(int minutes, int seconds)
    {
        // There is room for two digits.
        minutes = Math.Min(minutes, 99);
        if (_shownSeconds == minutes * 60 + seconds) return;
        _shownSeconds = minutes * 60 + seconds;
        _texts[0].Text = Text.Verbatim(Utl.Number.TimeInts[minutes]);
        _texts[2].Text = Text.Verbatim(Utl.Number.TimeInts[seconds]);
    }

    public void ButtonClick()
    {
        if (_data is null
            || Api.Query.Stage.IsServantRaidStage
            || Dq.Timer.GetState() != T.Timer.State.Default
            || !Api.Query.CanEnemyDamege)
            return;
        var now = Dq.UtcClock.Now;
        // The flag is shared by the buttons, but the time of the press belongs to this one, so a
        // press here does not block another skill. Once the panel clears the flag, the time no
        // longer matters.
        if (SkillBtnPanel.SkillBtnClicked && Dq.UtcClock.Since(_lastPressSkillButton).TotalSeconds < RepeatPressSeconds) return;
        Api.Popup.Click();
        if (_data.CanUse) Use(now);
        else if (!Api.Query.Stage.IsRaidStage && !Api.Query.Stage.IsReprintStage)
        {
            UI.G.FocusSkillKind = _kind;
            Api.Popup.ShowDialog(E.ConfirmPopupType.ResetCoolTimeMasterSkill);
        }
    }

    void Use(DateTime now)
    {
        // This check must come before the flag and the time are set, or a refused press would
        // block the next one.
        if (!G.CanUseMasterSkill[(int)_kind]) return;
        _lastPressSkillButton = now;
        SkillBtnPanel.SkillBtnClicked = true;
        Api.Events.AddEvent(E.ActiveSkillRequest.GetFromPool(_kind, true));
    }
}
