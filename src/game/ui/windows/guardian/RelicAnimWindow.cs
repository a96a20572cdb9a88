/*
 * Runs the animation in steps that OnFrame drives. Relics, skill stones and awakenings open with a
 * prompt, and a tap starts the animation. Stones open with their result and buttons, and their
 * animation starts when OnCashUpdated reports the change. AnimStart sets the flags,
 * CheckAnimationState advances them, and SetView replaces the prompt with the result.
 * RequestUpgrade turns _inited off until a response or the next result turns it on, so a second
 * tap in between sends nothing.
 */
using T.Cash;
using T.Lang.UI;
using Anim = UI.AnimationType;
using Confirm = E.ConfirmPopupType;
using Produced = E.ProduceAnimState.Type;
using Request = E.RequestGuardianUpgrade.RequestKind;

namespace ForemostUI;

/// Plays the animation of an upgrade or an awakening, and shows the result. Stones can be upgraded again without closing the window.
/// RelicAnimWindow.Results.cs sets the texts and pictures.
public sealed partial class RelicAnimWindow : PopupWindow
{
    const float FlashSpeed = 2, ResultDelay = .1f;

    Element _view, _anim, _sealedTexts;
    Element[] _engraveMenus;
    Image _bg, _frame, _icon, _engrave;
    Flash _white;
    Gauge _gage;
    Spotlight _light;
    Button _engraveBtn, _engraveUpBtn, _sealedUpBtn;
    Label _name, _sealedPrice, _runes, _ancientRunes, _crystals;
    Paragraph _detail, _sealedBefore, _sealedAfter;
    Clip _fade;

    /// <summary>
    /// Serves both phases: it first counts the growth of the light from 0 to 1, then starts from 0
    /// again for the delay before the result.
    /// </summary>
    float _time;

    /// _animCheck: the animation runs. _isPlaying: its light is still growing. _inited: taps and buttons are accepted.
    bool _animCheck, _isPlaying, _inited;

    static bool IsStone => UI.G.FocusAnimationType is Anim.Engrave or Anim.SealedUpgrade;

    protected override void OnCreate()
    {
        _fade = Motion.Fade(_white, 1, 0, .45f);
        // Taps on the window's element arrive here whatever is shown, so BoxClick itself has to
        // ignore those made without a prompt.
        Object.Element!.Touch.Click = BoxClick;
    }

    protected override void SetEventRegiste()
    {
        _gameObjectEvents.Registe<E.UpdateCash>(OnCashUpdated).Registe((E.EndSendPacket e) =>
        {
            // The buttons work again after any response, including an error.
            if (IsStone && !_animCheck && e.Res is null or P.UpdateEquip.Res or P.UpdateEquipSealed.Res) _inited = true;
        });
        base.SetEventRegiste();
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        _engraveMenus[0].Shown = IsStone;
        _engraveMenus[1].Shown = UI.G.FocusAnimationType == Anim.Engrave;
        _engraveMenus[2].Shown = UI.G.FocusAnimationType == Anim.SealedUpgrade;
        _sealedTexts.Shown = false;
        // Must come before SetView, which for a stone goes straight to ShowResult and needs the
        // _equipId loaded here.
        SetInfo();
        if (UI.G.FocusAnimationType != Anim.None) SetView(showBox: !IsStone);
        _inited = true;
        AnimInit();
    }

    protected override void CloseThisWindow()
    {
        base.CloseThisWindow();
        // Drops an animation that is still running, so that no later frame completes it for a
        // closed window.
        AnimInit();
    }

    void AnimInit()
    {
        _time = _white.Alpha = 0;
        _animCheck = _isPlaying = _gage.Shown = false;
        _gage.JumpTo(0);
    }

    void SetView(bool showBox)
    {
        _anim.Shown = showBox;
        _view.Shown = _light.Lit = !showBox;
        if (!showBox) ShowResult();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (_animCheck) CheckAnimationState();
    }

    void AnimStart()
    {
        _time = 0;
        _inited = false;
        _animCheck = _isPlaying = _gage.Shown = true;
        Produce(Produced.ItemBoxEffect);
    }

    void CheckAnimationState()
    {
        if (_isPlaying)
        {
            // At a speed of 2, frames with a Delta of 0.25 bring _time to 0.5 and then 1, so the
            // light is full after two of them. The value is capped at 1 for the flash and the
            // gauge because a long frame can overshoot.
            _time += FlashSpeed * Clock.Delta;
            _white.Alpha = _gage.Value = Math.Min(_time, 1);
            if (_time < 1) return;
            _time = 0;
            _isPlaying = false;
            return;
        }
        _time += Clock.Delta;
        if (_time < ResultDelay) return;
        Produce(Produced.ItemBoxOpen);
        // The result is put in place while the flash still covers it.
        SetView(showBox: false);
        AnimInit();
        // Played after AnimInit, which sets the alpha of the flash to 0, while the fade has to
        // start from 1.
        _fade.Play();
        _light.Shine();
    }

    static void Produce(Produced state) => Api.Events.AddEvent(E.ProduceAnimState.GetFromPool(state));

    void BoxClick()
    {
        // Once the result is shown _anim is hidden, so further taps cannot start the animation
        // again.
        if (!_inited || !_anim.Shown) return;
        _detail.Text = UI.G.FocusAnimationType switch
        {
            Anim.Enchant => Say(Common.Enchanting),
            Anim.ServantAwake or Anim.GuardianAwake => InBrackets(Say(Common.각성)),
            Anim.SkillUpgrade => InBrackets(Say(Common.ReinforcingSkillStone)),
            _ => default,
        };
        AnimStart();
    }

    /// Plays the animation after the server has upgraded the stone.
    void OnCashUpdated(E.UpdateCash e)
    {
        if (!Object.Active || !IsStone || e.Category != Category.Guardian) return;
        if (e.Type is not (T.Cash.Type.Guardian_ChangeSealed or T.Cash.Type.Guardian_ChangeEquip)) return;
        _sealedTexts.Shown = false;
        // Reads the guardian again, so that _equipId is the id after the upgrade by the time
        // ShowResult decodes it.
        SetInfo();
        SetView(showBox: true);
        // The buttons stay dimmed during the animation. ShowEngraving or ShowSealed then works out
        // their state from the new level and the material left.
        _engraveBtn.Dimmed = _engraveUpBtn.Dimmed = _sealedUpBtn.Dimmed = true;
        _name.Text = default;
        _detail.Text = InBrackets(Say(e.Type == T.Cash.Type.Guardian_ChangeSealed
            ? Common.UpgradingSealedStone
            : Common.MagicStoneEngraving));
        AnimStart();
    }

    /// <summary>
    /// A dimmed button still answers a tap, with the click for disabled buttons, and with a dialog
    /// if the level is at its limit. Missing material brings no dialog. The level is used only for
    /// that choice and is not part of the request.
    /// </summary>
    void RequestUpgrade(Button button, Request kind, int level)
    {
        Api.Popup.Click(!button.Dimmed);
        if (button.Dimmed)
        {
            if (level >= C.Item.MaxEngrave) Api.Popup.ShowDialog(Confirm.AlreadyMaxLevel);
        }
        else if (_inited && _gData is { } guardian)
        {
            _inited = false;
            Api.Events.AddEvent(E.RequestGuardianUpgrade.GetFromPool(kind, guardian.Type, 1));
        }
    }

    void EngraveBtn() => RequestUpgrade(_engraveBtn, Request.EngraveMagicStone, Api.Id.EquipIdToEngrave(_equipId));
    void EngraveUpBtn() => RequestUpgrade(_engraveUpBtn, Request.EngraveUpMagicStone, Api.Id.EquipIdToEngrave(_equipId));
    void SealedUpgradeBtn() => RequestUpgrade(_sealedUpBtn, Request.SealedStone, Api.Id.SealedIdToLevel(_equipId));
}
