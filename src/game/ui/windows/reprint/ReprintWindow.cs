/*
 * Lets the player choose a level of the season in UI.G.FocusReprintSeason and enter its raid, with
 * that season's rewards listed below. OpenWinodw copies the season to _season, picks a starting
 * level and hands it to SetLevel, the one method that writes _level; the arrows go through it too.
 * _season has to be set first, since HighestLevel depends on it. Accept stores the choice in
 * G.ReprintDungeon and leaves the rest to a confirm dialog.
 */
using T.Guardian;
using T.Lang.UI;
using T.Server;
using T.SubId;
using Ask = Dq.Ask.ReprintDungeon;
using Confirm = E.ConfirmPopupType;

namespace ForemostUI;

/// Starts the raid of a past season. A victory unlocks the next level.
public sealed class ReprintWindow : ChampionWindow
{
    const float PanelHeight = 430;
    const int BossRegion = 10;

    Label _amethystText, _stage;
    int _season, _level;

    protected override RaidType Raid => RaidType.ReprintDungeon;
    protected override int[] PriceFactors => C.ReprintDungeon.SessionJoinRuby;
    protected override int BasePrice => G.ReturnPrice;

    /// <summary>
    /// One level past the highest cleared one, within 1 and MaxStage: with 0 cleared it is 1, with
    /// 4 cleared it is 5, and after the last level it stays at MaxStage.
    /// </summary>
    int HighestLevel => Math.Clamp(Ask.GetFirstClearLevel(UserData.ReprintValue, _season) + 1, 1, C.ReprintDungeon.MaxStage);

    protected override Element Layout()
    {
        _panels = [new ReprintMissionPanel()];
        return Window(Say(Common.ReturnSeasons), CloseBtn, [
            Champion(Row([
                RoundButton(Art.Left, LeftButton),
                _seasonType = Heading().Centred().Grow(),
                RoundButton(Art.Right, RightButton),
            ]), [], Balance(Icon(Art.Flag), _stage = Label())),
            Row([
                Label(Say(Common.Rewards)).Grow().ToLeft(),
                Balance(Image(ContentStore.ReprintItems.CurrencyIcon), _amethystText = Label()),
            ]),
            Column([_panels[0]]).Tall(PanelHeight),
        ]);
    }

    protected override void SetEventRegiste()
    {
        _gameObjectEvents.Registe((E.UpdateServerConnectUI e) =>
        {
            if (e.PacketType is P.Packet.BuyReprintItem or P.Packet.RewardReprintLevel) SetPriceText();
        });
        base.SetEventRegiste();
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        _season = global::UI.G.FocusReprintSeason;
        // Sorts the rewards again if the window has shown another season.
        _panels[0].IsInit = false;
        // Prefers the level last accepted. If that is 0, the last two decimal digits of ReprintKey
        // are used, so 1207 gives 7. Either may not fit this season, which is why the value goes
        // through the clamp in SetLevel.
        var level = G.ReprintDungeon.Level != 0 ? G.ReprintDungeon.Level : UserData.ReprintValue.ReprintKey % 100;
        // The highest cleared level cannot be entered again before its reward is claimed, so the next one is selected.
        var cleared = Ask.GetFirstClearLevel(UserData.ReprintValue, _season);
        // If the last level is the cleared one, the clamp brings the level back to it, and Accept
        // asks for the reward first.
        if (cleared > 0 && Ask.CanRewardLevel(UserData.ReprintValue, _season, cleared)) level = cleared + 1;
        SetLevel(level);
        var hasTwoCostumes = KZ.App.Act.Publisher == KZ.App.K.Publisher.QuorvulGames && _season < C.Raid.FirstSeasonWithOneCostume;
        var grade = hasTwoCostumes ? SpecialCostumeType.RaidGrade2 : SpecialCostumeType.RaidGrade1;
        if (Dq.Ask.Guardian.GetRaidCostume(DataBase.Instance!.GuardiansValue, _season, grade) is { } costume)
        {
            _name.Text = Say(LangGuardianCostume.Title, costume.UnitIndex, costume.CostumeIndex);
            ShowChampion(costume.UnitType, costume.UnitIndex, costume.CostumeIndex);
        }
        ShowSeason(_season);
        SetButtonState(Api.Query.Stage.CanOtherContents);
        SetPriceText();
    }

    void SetPriceText() => _amethystText.Text = Text.Number(UserData.ReprintValue.ReprintMoney);

    void SetLevel(int level)
    {
        // The texts below use the clamped _level, so a request out of range still shows a level
        // that is unlocked. The lower bound of 1 also keeps the lookup in BossHpStage off index 0.
        _level = Math.Clamp(level, 1, HighestLevel);
        _seasonType.Text = Say(Reprint.Level).With(_level);
        // The flag shows the stage whose boss has the same health.
        var stage = C.ReprintDungeon.BossHpStage[_level];
        _stage.Text = Text.Verbatim($"{stage}");
        _hp.Text = Text.Verbatim(Dq.Game.F.GetGameValueString(DataBase.Map.Stage(stage).Get(BossRegion).MaxEnemyHp));
    }

    /// <summary>
    /// The arrows wrap around within the unlocked levels: with a HighestLevel of 5, left from 1
    /// goes to 5 and right from 5 goes to 1.
    /// </summary>
    void LeftButton() => SelectLevel(_level > 1 ? _level - 1 : HighestLevel);
    void RightButton() => SelectLevel(_level < HighestLevel ? _level + 1 : 1);

    void SelectLevel(int level)
    {
        Api.Popup.Click();
        SetLevel(level);
    }

    protected override void Accept()
    {
        // Covers both the first and the repeat reward. The return leaves G.ReprintDungeon as it
        // was, so a refused attempt does not change the stored choice.
        if (Ask.GetRewardLevelLoop(UserData.ReprintValue, _season, _level) || Ask.CanRewardLevel(UserData.ReprintValue, _season, _level))
        {
            Api.Popup.ShowDialog(Confirm.NeedReward);
            return;
        }
        (G.ReprintDungeon.Season, G.ReprintDungeon.Level) = (_season, _level);
        // The dialog is given only its type, so season and level must be stored before it opens.
        // The next opening of this window starts from that level as well.
        Api.Popup.ShowDialog(Confirm.ReprintAccept);
    }
}
