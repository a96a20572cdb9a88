/*
 * Builds one card for the vault and one for the secret safe, and stores the parts that ShowVault
 * and ShowSafe fill later. The arrow and the next size share a row, _growth or _secretGrowth, so
 * one Shown hides both at the highest level. The buttons lead to Upgrade and SecretUpgrade.
 */
using T.Lang.UI;

namespace ForemostUI;

partial class GoldStorageUpgradeWindow
{
    protected override Element Layout() => Window(Say(GuideExplain.Text7), CloseBtn, [
        Card([
            [Picture("gold-bag"), [
                _message = Paragraph(),
                [Icon(Art.Coin), _beforeMaxGold = Heading(), _growth = Row([Icon(Art.Right), _afterMaxGold = Heading()])],
            ]],
            [
                _increaseMaxGold = Small().Grow(),
                _upgradeBtn = Button(Upgrade, [Small(Say(Common.LevelUp)), _upgradePrice = Price(Art.Coin)]).Wide(Sizes.Buy),
            ],
        ]),
        Card([
            [Picture("key"), [
                _secretMessage = Paragraph(),
                [
                    Icon(Art.Coin),
                    _secretBeforeMaxGold = Heading(),
                    _secretGrowth = Row([Icon(Art.Right), _secretAfterMaxGold = Heading()]),
                ],
            ]],
            [
                _warning = Paragraph(Say(Common.SafeIsApartFromGoldCharge)).As(Styles.Caption).Grow(),
                _secretUpgradeBtn = Button(SecretUpgrade, [Small(Say(Common.Buy)), _secretUpgradePrice = Price(Art.Ruby)])
                    .Wide(Sizes.Buy),
            ],
        ]),
    ]);

    /// <summary>
    /// Takes the bare name of the picture: "key" becomes "things/key".
    /// </summary>
    static Image Picture(string thing) => Image(Art.Picture($"things/{thing}")).Square(Sizes.Detail);
}
