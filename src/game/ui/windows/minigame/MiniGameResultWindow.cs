/*
 * Reads the outcome from UI.G each time it opens, so those values must be set before. A mini-game
 * shows the coin icon and its score as the number of coins. The type Exploration shows one icon
 * and a line for each reward of at least 1.
 */
using T.Lang.UI;
using T.Server;
using T.SubId;
using Publisher = KZ.App.K.Publisher;

namespace ForemostUI;

/// Shows the reward of a mini-game or an exploration.
public sealed class MiniGameResultWindow : PopupWindow
{
    const int GameCoins = 1, SummonPotion = 2, Crystals = 3, Runes = 4, StarPieces = 5, SourceOfLife = 6, RareBox = 7;

    Image _icon;
    Paragraph _info;
    SparkShower _sparks;

    protected override Element Layout() => Dialog([
        Layers([
            Image(new Rays(Rarity.Legend.Light)).Square(Sizes.Hero * 1.6f).At(Spot.Centre),
            _icon = Image().Square(Sizes.Hero).At(Spot.Centre),
            _sparks = new SparkShower().Untouchable(),
        ]).Tall(Sizes.Hero * 1.2f),
        _info = Paragraph().As(Styles.Heading),
        Button(Say(Common.Ok), CloseBtn).Wide(Sizes.Page / 2),
    ]);

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        SetInfo();
        _sparks.Play();
    }

    void SetInfo()
    {
        var isGame = UI.G.MiniGameType != MiniGame.Exploration;
        _icon.Picture = R.UI.Sprite(GetSpriteAtForemostUI.UIPanelList__IconResult, isGame ? GameCoins : GetRewardIcon());
        _info.Text = isGame ? Say(Common.GameCoinsEarned).With(UI.G.MiniGameScore) : GetRewardText();
    }

    /// <summary>
    /// The first match wins, so an exploration with 1 potion and 5 runes shows the potion. Crystals
    /// are the fallback, also for a rare box under another publisher.
    /// </summary>
    static int GetRewardIcon() =>
        UI.G.RewardSummonPotion >= 1 ? SummonPotion
        : UI.G.RewardRune >= 1 ? Runes
        : UI.G.RewardRuby >= 1 ? StarPieces
        : UI.G.RunningDay >= 1 ? SourceOfLife
        : UI.G.RewardRareBox > 0 && KZ.App.Act.Publisher == Publisher.Sarvo ? RareBox : Crystals;

    /// <summary>
    /// Builds the format and its arguments side by side. With 1 potion and 3 runes, the format is
    /// {0} +, {1} and {2} on three lines, where {2} is the closing sentence.
    /// </summary>
    static Text GetRewardText()
    {
        List<object> texts = [];
        var format = "";
        Add(Msg.소환_물약_1_퍼센트, UI.G.RewardSummonPotion, " +");
        Add(Msg.마력_결정, UI.G.RewardMPCristal);
        Add(Msg.고급_장비_상자, UI.G.RewardRareBox);
        Add(Msg.룬, UI.G.RewardRune);
        Add(Msg.별의_조각, UI.G.RewardRuby);
        Add(Msg.생명의_근원, UI.G.RunningDay);
        texts.Add(Say(Common.ExplorationComplete));
        return Text.Verbatim($"{format}{{{texts.Count - 1}}}").With([.. texts]);

        void Add(Msg what, int count, string then = "")
        {
            if (count < 1) return;
            format += $"{{{texts.Count}}}{then}\n";
            texts.Add(Say(Common.ExplorationRewardCount).With(Say(LangMessage.Name, (int)what), count));
        }
    }
}
