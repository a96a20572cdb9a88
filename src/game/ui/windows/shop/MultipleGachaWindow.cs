/*
 * Plays the draw as a small state machine driven by OnFrame. OpenWinodw prepares the slots and
 * starts in Closed; after BoxDelay the box opens, and its callback Opened switches to Filling.
 * From then on SetGachaIcon shows one prize per interval from _gachaInfos, and its last call shows
 * the close button and returns to None.
 */
using T.Server;
using Produced = E.ProduceAnimState.Type;

namespace ForemostUI;

/// Shows the prizes of ten draws. The box opens by itself, and every half second a prize appears. The best one comes last.
public sealed partial class MultipleGachaWindow : BannerWindow
{
    /// <summary>
    /// The clock runs in Closed and Filling. Opening has no time limit and ends when the box calls
    /// Opened.
    /// </summary>
    enum Phase { None, Closed, Opening, Filling }

    const int Slots = 10;
    const float BoxDelay = 2, PrizeInterval = .5f, ClosedStageAlpha = .4f;

    Element _closeBtn, _stage;
    PrizeBox _boxAnim;
    Spotlight _light;
    Portrait _latest;
    Label _name;
    Element[] _slots;
    Portrait[] _frames;
    Image[] _icons;
    Label[] _amounts;
    Clip[] _pops;

    GachaInfo[] _gachaInfos = [];
    /// <summary>
    /// The latest guardian or costume met while a conversion is pending. It is kept until all
    /// prizes are visible, so that its event does not interrupt them.
    /// </summary>
    GachaInfo? _convertedPrize;
    Phase _phase;
    int _gachaIndex;
    float _time;

    /// <summary>
    /// Needs the slots, so Layout must have run before.
    /// </summary>
    protected override void OnCreate() => _pops = Each(_slots, static slot => Motion.Pop(slot, .3f, .35f));

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        // Without prizes the box still opens, and the first call of SetGachaIcon then ends the
        // show at once.
        _gachaInfos = UI.G.GachaInfos ?? [];
        _convertedPrize = null;
        _phase = Phase.Closed;
        _gachaIndex = 0;
        _time = 0;
        _title.Text = Prizes.Title(UI.G.FocusGachaType);
        ShowBanner(Prizes.Banner(30 + (int)UI.G.FocusGachaType));
        _boxAnim.Picture = R.UI.Sprite(T.SubId.GetSpriteAtForemostUI.UIPanelList__ItemEffect, 3);
        // The rays are shown from the start, because creating them with the first prize would delay it.
        _light.Lit = _boxAnim.Shown = true;
        _latest.Enabled = _closeBtn.Shown = false;
        _stage.Alpha = ClosedStageAlpha;
        _name.Text = default;
        for (var slot = 0; slot < Slots; slot++)
        {
            _frames[slot].Rarity = Rarity.Common;
            _frames[slot].Glows = false;
            _amounts[slot].Text = default;
            if (slot < _gachaInfos.Length)
            {
                Prizes.Show(_gachaInfos[slot], _icons[slot]);
                // Drawn in advance, so that the prize appears without delay.
                (_icons[slot].Picture as Sprite)?.Prepare();
            }
            // Stays off until SetGachaIcon reaches the slot. Slots without a prize keep an empty
            // common frame.
            _icons[slot].Enabled = false;
        }
    }

    protected override void CloseThisWindow()
    {
        base.CloseThisWindow();
        // Stops the clock, so that a window closed halfway shows no further prizes.
        _phase = Phase.None;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (_phase is Phase.None or Phase.Opening) return;
        _time += Clock.Delta;
        if (_phase == Phase.Closed && _time >= BoxDelay)
        {
            // Set before Open, so that it cannot overwrite Filling if the box calls Opened at
            // once.
            _phase = Phase.Opening;
            _boxAnim.Open();
        }
        else if (_phase == Phase.Filling && _time >= PrizeInterval)
        {
            // Keeps the remainder, so the rhythm does not drift: a frame that ends at .52 seconds
            // leaves .02 for the next prize.
            _time -= PrizeInterval;
            SetGachaIcon();
        }
    }

    void Opened()
    {
        _phase = Phase.Filling;
        _time = 0;
        _boxAnim.Shown = false;
    }

    void SetGachaIcon()
    {
        // Reached one interval after the last prize. Ten prizes appear .5 to 5 seconds after the
        // box has opened, and the show ends at 5.5.
        if (_gachaIndex >= Math.Min(_gachaInfos.Length, Slots))
        {
            _phase = Phase.None;
            Api.Events.AddEvent(E.ProduceAnimState.GetFromPool(Produced.ItemBoxOpen));
            if (_convertedPrize is { } converted) Api.Events.AddEvent(E.ConvertGacha.GetFromPool(converted.ItemType, converted.ItemCount));
            _closeBtn.Shown = true;
            return;
        }
        // The slot takes the index before it is raised, so prize 0 lands in slot 0.
        var (slot, prize) = (_gachaIndex, _gachaInfos[_gachaIndex++]);
        if (Prizes.IsGuardianOrCostume(prize.ItemType))
        {
            // A later guardian or costume replaces an earlier one. No amount is written for them,
            // since their count is not an amount.
            if (UI.G.GachaConvertItem != Msg.None) _convertedPrize = prize;
        }
        else if (prize.ItemCount > 1) _amounts[slot].Text = Text.Verbatim("×{0}").With(prize.ItemCount);
        var grade = (int)Dq.Ask.Gacha.GetGrade(prize.ItemType, 1);
        _frames[slot].Rarity = _latest.Rarity = Wandlight.Recipes.Plates.Of(grade);
        _frames[slot].Glows = _icons[slot].Enabled = _latest.Enabled = true;
        _latest.Picture = _icons[slot].Picture;
        _stage.Alpha = 1;
        _pops[slot].Play();
        _name.Text = prize.ItemCount > 1
            ? MainUI.MailText.Of(prize.ItemType, prize.ItemCount)
            : Say(T.SubId.LangMessage.Name, (int)prize.ItemType);
        _light.Shine();
    }
}
