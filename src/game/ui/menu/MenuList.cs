/*
 * Describes the lists of the bottom menu in one table, from which MenuPanel builds a header and
 * rows. All is indexed by the value of MenuType, so its order must match that enum, while several
 * entries may name the same tab. MenuWindow takes the titles of its tabs from here and creates a
 * panel when a list is first chosen. The panel's layout then calls Rows and More, which are
 * functions so that loading the table creates no elements.
 */
using T.Guardian;
using T.Lang.UI;
using T.Master;
using T.SubId;

namespace MainUI;

/// A list of the bottom menu: its tab, title and rows. The rows are created when the list is first opened. Each row decides whether it is
/// shown.
public sealed record MenuList(MenuType Tab, Text Title, Func<MenuWindowItem[]> Rows)
{
    /// The amount shown above the list: the currency of its prices, or how many mails or stones there are. Null shows nothing.
    public (TextType Kind, Picture Picture)? Goods { get; init; }
    /// <summary>
    /// Null leaves out the sort buttons. Otherwise the panel creates them in its header, and resets
    /// a changed order when the list is hidden.
    /// </summary>
    public Sorting? Sorting { get; init; }

    /// Creates a button that concerns the whole list.
    public Func<Element>? More { get; init; }

    /// The pictures of the tabs.
    public static readonly Dictionary<MenuType, Picture> TabPictures = new()
    {
        [MenuType.Guardian] = Art.Guardians,
        [MenuType.Master] = Art.Hero,
        [MenuType.Relic] = Art.Relics,
        [MenuType.Shop] = Art.Shop,
        [MenuType.Servant] = Art.Servants,
    };

    /// Returns the lists that share a tab. The tab's main list comes first.
    public static List<MenuType> GetListsOfTab(MenuType tab) => [.. Enum.GetValues<MenuType>().Where(type => All[(int)type].Tab == tab)];

    /// The two buffs for new players come first.
    static readonly BuffKind[] s_buffs =
        [BuffKind.NewbiTotalDPSplus, BuffKind.NewbiTAPplus, .. Each((int)BuffKind.GoldDropUp, static i => (BuffKind)(i + 1))];

    /// Indexed by MenuType.
    public static readonly MenuList[] All =
    [
        new(MenuType.Guardian, Say(Common.Guardians), static () => [
            new GuardianAllLevelUpItem(),
            .. Each((int)GuardianType.End - 1, static i => new GuardianMenuItem(i)),
            new MenuInfo(MenuType.Guardian),
        ])
        {
            // The party list has rows for the same guardian numbers but passes PartySelect, so
            // keep the two targets apart.
            Sorting = Sorting.Guardians(SortTargetType.Standard),
        },
        new(MenuType.Master, Say(LangUnit.Type, (int)T.Unit.Type.마스터), static () => [
            new MasterMenuItem(),
            .. Each((int)SkillKind.End - 1, static i => new SkillMenuItem((SkillKind)(i + 1))),
            new RebirthMenuItem(),
        ]),
        new(MenuType.Relic, Say(LangRelic.Name, 0), static () => [
            new SummonRelicMenuItem(),
            .. Each(C.Relic.AlignRelics, static type => new RelicMenuItem(type)),
            new MenuInfo(MenuType.Relic),
        ])
        {
            Goods = (TextType.Star, Art.Venus),
        },
        new(MenuType.Shop, Say(GuideExplain.Text17), static () => [
            .. Each((int)T.Storage.StoreItemType.End - 1, static i => new CashMenuItem(i)),
        ])
        {
            // Passed as a method and not called here, so the package flags are read when the
            // shop's panel is laid out, not when this table is loaded.
            More = Packages,
        },
        new(MenuType.Post, Say(GuideExplain.Text8), static () => [
            .. Each(C.Storage.EndMsgBox, static i => new PostMenuItem(i)),
            new MenuInfo(MenuType.Post),
        ])
        {
            // Post is its own tab and is not among MenuWindow.Tabs, so no tab of the bar is marked
            // while the mailbox is open.
            Goods = (TextType.Post, Art.Letter),
            More = static () => new ClaimAllBtn(),
        },
        new(MenuType.Servant, Say(GuideExplain.Text16), static () => [
            new ServantRandomAwakenItem(),
            .. Each(C.Adventure.MaxServant, static i => new ServantMenuItem(i)),
            new MenuInfo(MenuType.Servant),
        ])
        {
            // The header shows goods, then sorting, then the extra button, whatever the order of
            // these properties.
            Goods = (TextType.ServantPotion, Art.Seed),
            Sorting = Sorting.Servants,
        },
        new(MenuType.Relic, Say(LangMaster.BlessingName, 0), static () => [
            new BlessingAllInfoItem(),
            .. Each((int)BlessingKind.End - 1, static i => new BlessingMenuItem((BlessingKind)(i + 1))),
        ])
        {
            // This is the seventh entry, so the MenuType with value 6 opens it. Its tab is Relic,
            // which places it as a second choice beside the relics at index 2.
            Goods = (TextType.Star, Art.Venus),
        },
        new(MenuType.Shop, Say(Common.Costumes), static () => [.. Each(CostumeShopItem.Count, static i => new CostumeShopItem(i))]),
        new(MenuType.Master, Say(Common.Wand), static () => [
            new MagicStickLevelItem(),
            .. Each(C.MagicStick.MaxStep, static i => new MagicStickSkillItem(i + 1)),
        ])
        {
            // This is not the currency of the skill rows, which show a ruby beside their prices.
            Goods = (TextType.StarPiece, Art.Dust),
        },
        new(MenuType.Master, Say(Common.Buffs), static () => [.. Each(s_buffs, static kind => new BuffMenuItem(kind))])
        {
            Goods = (TextType.SourceOfLife, Art.Spring),
        },
        new(MenuType.SelectParty, Say(Common.Party), static () => [
            new GuardianPartyItem(),
            .. Each((int)GuardianType.End - 1, static i => new SelectPartyItem(i)),
            new MenuInfo(MenuType.SelectParty),
        ])
        {
            // MenuWindow also resets this order when a SortGuardiansRequest opens the window.
            Sorting = Sorting.Guardians(SortTargetType.PartySelect),
        },
        new(MenuType.EquipSkillStone, Say(Common.스킬석), static () => [
            new SkillEquipItem(),
            .. Each(C.SkillStorage.InventorySize, static i => new ForemostUI.InventoryMenuItem(Gd.Storage.InventoryType.SkillStone, i)),
            new MenuInfo(MenuType.EquipSkillStone),
        ])
        {
            // This counts stones and is not a currency. The list has a row for each place of the
            // inventory, and MenuInfo follows when the inventory is empty.
            Goods = (TextType.SkillInventory, Art.Picture("stones/skill")),
            Sorting = Sorting.SkillStones,
        },
        new(MenuType.Shop, Say(Common.Special), static () => [.. Each(SpCostumeShopItem.Count, static i => new SpCostumeShopItem(i))])
        {
            // A new MenuType value needs an entry at the same index. Without it, GetListsOfTab
            // reads past the end of All and throws.
            Goods = (TextType.CostumePiece, Art.Coupon),
        },
    ];

    /// Returns the button that opens the limited packages. It is hidden if there are none.
    static Element Packages()
    {
        var button = Filter(Art.Gift, static () =>
        {
            Api.Popup.Click();
            Api.Events.AddEvent(E.ShowEventPopup.GetFromPool(E.ShowEventPopup.EventType.EventPackagePopup));
        });
        // One of the three flags is enough, and the press sends the same event for each of them.
        button.Shown = G.PackagePopup || G.EventPackagePopup || G.LimitPackagePopup;
        return button;
    }
}
