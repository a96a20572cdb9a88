/*
 * Checks which pictures and texts the game's icon code chooses for ids, buttons, guardians, stones
 * and letters. The constructor installs tables, ids and English texts, then a test writes the
 * global user or UI state that the icon code reads, calls a Set method on blank images, and
 * compares the resulting sprite names. Of turns an image into a word, so one string can describe
 * several images at once.
 */
using Gd.Storage;
using T.Guardian;
using T.Server;
using T.SubId;
using Xunit;
using Icon = Utl.Resource.Icon;
using Id = Api.Id;

namespace Checks;

public class IconChecks : SaveTest
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so these images start enabled and without a
    /// picture. Within one test they keep what the last call left in them.
    /// </summary>
    readonly Image _icon = new(), _frame = new(), _mark = new(), _lock = new();

    public IconChecks()
    {
        TestTables.Install();
        Id.StatcInit();
        T.Id.StaticInit();
        R.Lang.Reset(T.Option.SupportLanguge.US, true);
    }

    /// <summary>
    /// Separates an image that was switched off ("hidden") from one that is on but has no named
    /// sprite ("nothing").
    /// </summary>
    static string Of(Image image) => image.Enabled ? (image.Picture as Sprite)?.Name ?? "nothing" : "hidden";

    /// <summary>
    /// Numbers are padded to five digits, so 7012 gives IconGuardian_07012. The kind of id matters
    /// as much as the value: KOR gives a picture as a Flag but null as a Language. Ids without a
    /// picture give null instead of an exception.
    /// </summary>
    [Fact]
    public void An_id_gives_the_name_of_a_picture() => Cases.AssertAll(
        ("a guardian", R.UI.Sprite(Id.ToId(GetSpriteAtMainUI.UIPanelList__IconGuardian, 7012))?.Name, "IconGuardian_07012"),
        ("a sign", R.UI.Sprite(Id.ToId(GetSpriteAtForemostUI.UIPanel__IconUnknown, 0))?.Name, "IconUnknown"),
        ("a flag", R.UI.Sprite(Icon.Country.GetId(UICountry.Flag, T.Option.Country.KOR))?.Name, "FlagKOR"),
        ("a language", R.UI.Sprite(Icon.Country.GetId(UICountry.Flag, T.Option.SupportLanguge.PT))?.Name, "Language_PT"),
        ("a button", R.UI.SpriteFromUiId(Id.ToId(T.Id.MainType.UIStateButton, (int)UIStateButton.ButtonBuy, 2))?.Name,
            "ButtonBuy_EnableClick"),
        ("a gacha", Icon.Storage.GetIconStore(T.Storage.StoreItemType.리턴_코스튬_가챠)?.Name, "BannerGacha_00003"),
        ("an item of the shop", Icon.Storage.GetIconStore(T.Storage.StoreItemType.룬)?.Name, "IconStore_00040"),
        ("nothing", R.UI.Sprite(0), null),
        ("no flag", R.UI.Sprite(Icon.Country.GetId(UICountry.Language, T.Option.Country.KOR)), null),
        ("a unit", R.UI.Sprite(30_500_001), null));

    [Fact]
    public void A_button_has_a_picture_for_each_state()
    {
        Utl.ButtonSprites disable = new(), enable = new(), plain = new();
        // Hides the class's own Of inside this test, and lists pressed, highlighted and disabled
        // in that order.
        static string Of(Utl.ButtonSprites button) => $"{button.Pressed?.Name} {button.Highlighted?.Name} {button.Disabled?.Name}";
        Utl.Resource.SetStateButton(GetSpriteAtMainUI.UIStateButton__ButtonAwake, disable, enable);
        Utl.Resource.SetButton(GetSpriteAtMainUI.UIButton__ButtonPost, plain);
        Cases.AssertAll(
            ("disabled", Of(disable), "ButtonAwake_DisableClick ButtonAwake_DisableNormal ButtonAwake_DisableNormal"),
            ("enabled", Of(enable), "ButtonAwake_EnableClick ButtonAwake_EnableNormal ButtonAwake_EnableNormal"),
            ("plain", Of(plain), "ButtonPost_Click ButtonPost_Normal ButtonPost_Normal"));
        // An id of a state button is ignored by SetButton, so plain must still hold the ButtonPost
        // sprites from the call above.
        Utl.Resource.SetButton(GetSpriteAtMainUI.UIStateButton__ButtonAwake, plain);
        Assert.Equal("ButtonPost_Click ButtonPost_Normal ButtonPost_Normal", Of(plain));

        var button = new Button(Widgets.Samples.Look, static () => { }) { Swap = plain.On(_icon) };
        // The picture is kept before the button is disabled, because the same image is overwritten
        // by the swap.
        var normal = _icon.Picture;
        button.Interactable = false;
        Assert.Equal((plain.Highlighted, plain.Disabled), (normal, _icon.Picture));
    }

    /// <summary>
    /// In 07031 the digits are guardian 07, costume 03 and a last digit for the look. That digit
    /// does not follow from the rebirths alone: 250 at Gold gives 1, but 1101 at Platinum gives 0.
    /// The frame follows the grade, with 1 for Normal, 3 for Gold and 4 for Platinum.
    /// </summary>
    [Theory]
    [InlineData(Grade.Gold, 0, 0, true, "IconGuardian_07000 ItemFrame_00003 hidden")]
    [InlineData(Grade.Gold, 250, 0, false, "IconGuardian_07001 ItemFrame_00003 GradeGold_00003")]
    [InlineData(Grade.Normal, 1500, 3, true, "IconGuardian_07031 ItemFrame_00001 GradeNormal_00010")]
    [InlineData(Grade.Platinum, 1000, 1, true, "IconGuardian_07010 ItemFrame_00004 hidden")]
    [InlineData(Grade.Platinum, 1101, 1, true, "IconGuardian_07010 ItemFrame_00004 GradePlatinum_00002")]
    public void The_icon_of_a_guardian_shows_its_grade_and_rebirths(Grade grade, int rebirths, int costume, bool open, string expected)
    {
        // Icon.Guardian.Set gets only the type and the images, so grade, rebirths and costume must
        // be stored in the user data before it runs.
        var ud = UserData.GuardiansValue;
        var type = (GuardianType)7;
        ud.SetRank(type, grade);
        ud.SetRebirthLevel(type, rebirths);
        ud.SetIsOpen(type, open);
        ud.SetEquipCostume(type, costume);
        Dq.Ask.Guardian.AddCostume(ud, type, 1);
        Icon.Guardian.Set(new(type), _icon, _frame, _mark);
        Assert.Equal(expected, $"{Of(_icon)} {Of(_frame)} {Of(_mark)}");
    }

    /// <summary>
    /// Here the rebirths alone decide the grade: 99 is still Normal, 250 is Gold and 300 is
    /// Platinum. The icon stays IconMaster_01020 throughout, where 02 is the costume passed to Set.
    /// </summary>
    [Theory]
    [InlineData(0, "ItemFrame_00001 hidden")]
    [InlineData(99, "ItemFrame_00001 GradeNormal_00011")]
    [InlineData(250, "ItemFrame_00003 GradeGold_00011")]
    [InlineData(300, "ItemFrame_00004 GradePlatinum_00011")]
    public void The_icon_of_the_hero_shows_the_grade_of_the_rebirths(int rebirths, string expected)
    {
        Icon.Master.Set(_icon, _frame, _mark, 2, rebirths);
        Assert.Equal($"IconMaster_01020 {expected}", $"{Of(_icon)} {Of(_frame)} {Of(_mark)}");
    }

    /// <summary>
    /// The picture number comes from a table and not from the skill's own number, so the expected
    /// name follows that table.
    /// </summary>
    static string PictureOf(T.SkillStorage.SkillType skill) => $"IconSkillStone_{C.SkillStorage.SkillStoneIndex[(int)skill]:00000}";

    /// <summary>
    /// The ids carry kind, level, lock and engraving: level 250, true and 3 give IconLock_00002 and
    /// IconEngrave_00003. Id 0 hides the icon but keeps the plain frame. InventoryType.None leaves
    /// the images untouched, hence four times "nothing". xUnit reads this property before it
    /// creates the instance for a case, so the ids cannot count on the constructor having run.
    /// </summary>
    public static TheoryData<InventoryType, int, string> Stones => new()
    {
        {
            InventoryType.MagicStone, Id.ToId(T.Storage.Equip.고급마석, 250, true, 3),
            "IconItem_00003 ItemFrame_00002 IconEngrave_00003 IconLock_00002"
        },
        { InventoryType.MagicStone, Id.ToId(T.Storage.Equip.전설마석, 100, false, 0), "IconItem_00001 ItemFrame_00003 hidden hidden" },
        { InventoryType.MagicStone, 0, "hidden ItemFrame_00001 hidden hidden" },
        {
            InventoryType.SealedStone, Id.ToId((GuardianSkillType)4, 5, true),
            "IconSeal_00003 ItemFrame_00001 IconEngrave_00005 IconLock_00001"
        },
        {
            InventoryType.SkillStone, Id.ToId(T.SkillStorage.SkillType.행운, 0, false),
            $"{PictureOf(T.SkillStorage.SkillType.행운)} ItemFrame_00001 hidden hidden"
        },
        { InventoryType.None, 5, "nothing nothing nothing nothing" },
    };

    [Theory, MemberData(nameof(Stones))]
    public void The_icon_of_a_stone_shows_the_values_in_its_id(InventoryType inventory, int stone, string expected)
    {
        Icon.Equip.SetIcon(inventory, stone, _icon, _frame, _mark, _lock);
        Assert.Equal(expected, $"{Of(_icon)} {Of(_frame)} {Of(_mark)} {Of(_lock)}");
    }

    [Fact]
    public void The_texts_of_a_stone_show_its_level_and_effect()
    {
        // The labels start with "before", so a label that SetText forgets shows up in the joined
        // string.
        static Label Line() => new(Text.Verbatim("before"), new(new(), 20));
        Label own = Line(), rank = Line(), pure = Line(), level = Line(), power = Line();
        string Say(InventoryType inventory, int stone, bool comparison = false)
        {
            Icon.Equip.SetText(inventory, stone, own, rank, pure, _mark, level, power, comparison);
            return string.Join('|', new[] { own, rank, pure, level, power }.Select(line => line.Text.ToString()));
        }
        static int Stone(int level) => Id.ToId(T.Storage.Equip.고급마석, level, false, 2);
        // Reads the effect from the equipment table, so the expected texts stay right when its
        // values change.
        static long Value(int level) => DataBase.Equipment.EquipmentData(Stone(level)).Value;
        // This is the stone that comparisons use: level 250 is better than it and gets ▲, level 50
        // is worse and gets ▼.
        UI.G.GuardianEquipId = Stone(100);
        // The cases are evaluated from top to bottom. "no grade" reads the mark that the call with
        // stone 0 just before it has set, so these two must stay together.
        Cases.AssertAll(
            ("a strong stone", Say(InventoryType.MagicStone, Stone(250)),
                $"250|Rare|{Value(250)}|<color=#FFB3BDFF>1</color>|{Value(250)} (<color=#FFB3BDFF>{Value(1)}</color>)"),
            ("a better one", Say(InventoryType.MagicStone, Stone(250), comparison: true).Split('|')[2],
                $"{Value(250)} <color=#6DD0F7FF>▲</color>"),
            ("a worse one", Say(InventoryType.MagicStone, Stone(50), comparison: true).Split('|')[2],
                $"{Value(50)} <color=#D25934FF>▼</color>"),
            ("no stone", Say(InventoryType.MagicStone, 0), "|||-|"),
            ("no grade", Of(_mark), "ItemGrade_00001"),
            ("its level", Icon.Equip.WpLevel(0), "0"));
        var sealedRank = Say(InventoryType.SealedStone, Id.ToId((GuardianSkillType)4, 5, true)).Split('|')[1];
        Assert.Equal("Sealed stone", sealedRank.Split(" : ")[0]);
    }

    [Fact]
    public void The_icon_of_a_letter_shows_its_contents()
    {
        string Show(Msg kind, int count)
        {
            Icon.Storage.SetMessageIcon(kind, count, _icon, _frame);
            return $"{Of(_icon)} {Of(_frame)}";
        }
        // Icon.Raid.Set reads this global, so the same reward type gives picture 3 for a servant
        // raid and 2 for a season's raid. The first result is kept as a string because _lock is
        // used again.
        UI.G.FocusRaidType = RaidType.ServantRaid;
        Icon.Raid.Set(T.Map.RaidRewardType.Season, _lock);
        var servants = Of(_lock);
        UI.G.FocusRaidType = RaidType.SeasonRaid;
        Icon.Raid.Set(T.Map.RaidRewardType.Season, _lock);
        // The rubies must come after the stone: they show that the old stone picture is removed
        // from the icon, while the post picture goes into the frame.
        Cases.AssertAll(
            ("a legendary stone", Show(Msg.마석_전설, 101), "IconItem_00002 ItemFrame_00003"),
            ("rubies after a stone", Show((Msg)16, 5), "nothing IconPost_00016"),
            ("a servant raid", servants, "IconRaidMission_00003"),
            ("a season's raid", Of(_lock), "IconRaidMission_00002"));
        // _lock still shows a raid picture at this point, so the check proves that relic 0
        // switches the image off.
        Icon.Relic.Set(0, _lock);
        Assert.False(_lock.Enabled);
    }
}
