/*
 * Checks which sprites the loaders put into images and renderers for units, story faces, lands and
 * costumes, by comparing sprite names. The constructor installs tables and ids, loads one bundle
 * and marks every bundle entry as loaded with it. The tests then call the loaders and, where these
 * work over several frames, step through them with Headless.Run before looking. Bundle entries,
 * bundle source and edition are static state, so Dispose and the edition test reset what they
 * changed.
 */
using KZ;
using T.Guardian;
using Xunit;
using Id = Api.Id;
using Loader = Utl.Resource.UnitLoadResource;
using LoadType = Utl.Resource.UnitLoadResource.LoadType;
using Type = T.Unit.Type;

namespace Checks;

public class UnitPictureChecks : SaveTest
{
    /// <summary>
    /// Field initializers run before any constructor body, the base's included, so this is the
    /// source from before the setup, which Dispose restores.
    /// </summary>
    readonly Bundles _bundles = Bundles.Source;
    readonly Image _normal = new(), _hit = new(), _shadow = new();
    readonly Label _name = new(Text.Verbatim(""), new(new(), 20));

    public UnitPictureChecks()
    {
        TestTables.Install();
        Id.StatcInit();
        T.Id.StaticInit();
        Headless.Make(new AssetBundleR());
        // Result is read only after Headless.Run has given the load a chance to finish.
        var loading = new R.BuiltInBundles().Load("", 0);
        Headless.Run();
        // Each entry gets the same bundle, so a lookup meets a loaded one whichever entry it goes
        // through.
        foreach (var data in AssetBundleR_AutoGen.AssetBundleDatas)
        {
            data.State = KZ.K.AssetBundleState.E.LoadComplete;
            data.AssetBundle = loading.Result;
        }
        R.Lang.Reset(T.Option.SupportLanguge.US, true);
        var guardians = Headless.Make(new S.GameSystem.Guardian());
        for (var type = GuardianType.선택안함; type < GuardianType.End; type++) guardians.GameDatas.Add(new(type));
    }

    public override void Dispose()
    {
        Bundles.Source = _bundles;
        foreach (var data in AssetBundleR_AutoGen.AssetBundleDatas)
        {
            data.State = KZ.K.AssetBundleState.E.None;
            data.AssetBundle = null;
        }
        base.Dispose();
    }

    /// <summary>
    /// A missing picture leaves its place empty but keeps the space, so a unit with neither
    /// pictures nor name gives two spaces, as the last row below expects.
    /// </summary>
    string Shown => $"{(_normal.Picture as Sprite)?.Name} {(_hit.Picture as Sprite)?.Name} {_name.Text}";

    /// <summary>
    /// The last digit tells the kind of picture: 0 normal, 1 hit, 2 silhouette, which fills both
    /// images. Index and costume stand before it: guardian 14 in costume 3 is 14, 03, 2. Guardian 7
    /// is a silhouette as UILargeUnit but has its usual pictures as MapUnit.
    /// </summary>
    [Theory]
    [InlineData(LoadType.UILargeUnit, Type.마스터, 1, 2, "Master_01020 Master_01021 Pirel")]
    [InlineData(LoadType.UILargeUnit, Type.가디언, 7, 0, "Guardian_07002 Guardian_07002 Aimel")]
    [InlineData(LoadType.MapUnit, Type.가디언, 7, 0, "Guardian_07000 Guardian_07001 Aimel")]
    [InlineData(LoadType.UILargeUnit, Type.가디언, 14, 2, "Guardian_14020 Guardian_14021 Stella")]
    [InlineData(LoadType.UILargeUnit, Type.가디언, 14, 3, "Guardian_14032 Guardian_14032 Stella")]
    [InlineData(LoadType.UILargeUnit, Type.가디언, 17, 4, "Guardian_17042 Guardian_17042 Ellaim")]
    [InlineData(LoadType.UILargeUnit, Type.중간_보스, 5, 0, "MBoss_05000 MBoss_05001")]
    [InlineData(LoadType.UILargeUnit, Type.중간_보스_하이, 5, 0, "MBossHigh_05002 MBossHigh_05002")]
    [InlineData(LoadType.UILargeUnit, Type.중간_보스_하이, 6, 0, "MBossHigh_06000 MBossHigh_06001")]
    [InlineData(LoadType.MapUnit, Type.몬스터, 270, 0, "Monster_02700 Monster_02701")]
    [InlineData(LoadType.MapUnit, Type.미믹, 1, 0, "Mimic_00010 Mimic_00011")]
    [InlineData(LoadType.MapUnit, Type.세나그엘, 9, 0, "Story_01000 Story_01001 Senagel")]
    [InlineData(LoadType.MapUnit, Type.사신, 9, 0, "Story_02000 Story_02001 Nazar")]
    [InlineData(LoadType.MapUnit, Type.서번트_챔피언, 1, 0, "ServantRaid_00000 ServantRaid_00001 Old Grumble")]
    [InlineData(LoadType.UILargeUnit, Type.스토리, 3, 0, "Story_03000 Story_03001 Tizi")]
    [InlineData(LoadType.MapUnit, Type.스토리, 4, 0, "Story_04002 Story_04002 Richard")]
    [InlineData(LoadType.PopupLargeUnit, Type.상인, 1, 0, "  ")]
    public void Units_that_the_player_does_not_own_are_silhouettes(LoadType type, Type unit, int index, int costume, string expected)
    {
        // Guardian 14 is open and has costume 2, so costume 3 is expected as a silhouette.
        // Grade.Normal does not count as owned: high boss 5 stays a silhouette, while 6, with
        // Silver, is shown.
        UserData.GuardiansValue.SetIsOpen((GuardianType)14, true);
        Dq.Ask.Guardian.AddCostume(UserData.GuardiansValue, (GuardianType)14, 2);
        UserData.GuardiansValue.SetServantGrade(5, Grade.Normal);
        UserData.GuardiansValue.SetServantGrade(6, Grade.Silver);
        Dq.Ask.Master.SetRewardStory(UserData.MasterValue, 6, true);
        Loader.LoadSync(type, unit, index, costume, _normal, _hit, _name);
        // Compares only the start, because rows without a name leave out what follows the two
        // pictures.
        Assert.StartsWith(expected, Shown);
        Assert.Equal((true, false), (_normal.Enabled, _hit.Enabled));
    }

    [Fact]
    public void Large_pictures_arrive_in_later_frames()
    {
        // An animation shows the image later.
        _normal.Shown = false;
        var loading = Loader.Load(LoadType.MapUnit, Type.가디언, 3, 0, _normal, _hit, _shadow, null);
        // Right after the call no picture is set yet, but the hit image is already off.
        Assert.Equal((false, null), (_hit.Enabled, _normal.Picture));
        // A window animates the unit when the routine ends. No frame may show it before.
        for (var frame = 0; frame < 4 && _normal.Picture is null; frame++) Headless.Run();
        // The loop stops at the first frame with a picture, so the routine must be done in that
        // same frame, not one later.
        Assert.Equal((true, "Guardian_03000 Guardian_03001 ", false), (loading.Done, Shown, _hit.Enabled));
        Assert.Same(_normal.Picture, _shadow.Picture);
        Assert.False(_normal.Shown);

        SpriteRenderer field = new(), hit = new();
        SceneObject.Create("enemy").Add(field).Object.Add(hit);
        Loader.Load(LoadType.MapUnit, Type.몬스터, 12, 0, field, hit, null);
        // Both renderers are off until the sprites arrive. Afterwards the normal one goes on,
        // while the hit one holds its sprite but stays off.
        Assert.Equal((false, false), (field.Enabled, hit.Enabled));
        Headless.Run(4);
        Assert.Equal((true, "Monster_00120", false, "Monster_00121"), (field.Enabled, field.Sprite?.Name, hit.Enabled, hit.Sprite?.Name));
    }

    [Theory]
    [InlineData(Type.마스터, 1, "Master_0100")]
    [InlineData(Type.스토리, 1, "Story_0100")]
    [InlineData(Type.가디언, 28, "Guardian_2800")]
    public void The_hero_and_the_characters_of_stories_have_faces(Type unit, int index, string name)
    {
        Loader.LoadStorySprite(unit, index, 0);
        Headless.Run(3);
        // The position in the array is the last digit of the name. Places 1 and 2, the digits of
        // hit pictures and silhouettes, stay null, as do 8 and 9.
        Assert.Equal(
            [$"{name}0", null, null, $"{name}3", $"{name}4", $"{name}5", $"{name}6", $"{name}7", null, null],
            Loader.StorySprite.Select(face => face?.Name));
    }

    /// This includes pictures that are in no bundle of this edition.
    [Theory]
    [InlineData(KZ.App.K.Publisher.QuorvulGames)]
    [InlineData(KZ.App.K.Publisher.Venko)]
    [InlineData(KZ.App.K.Publisher.Sarvo)]
    public void Every_season_and_costume_has_a_figure_and_a_background(KZ.App.K.Publisher edition)
    {
        var usual = KZ.App.Act.Publisher;
        KZ.App.Act.Publisher = edition;
        // The edition is already switched here, so IsForThisEdition is read under the edition
        // being tested. Unloading the other bundles undoes the constructor for them; otherwise
        // their pictures could hide a gap.
        foreach (var data in AssetBundleR_AutoGen.AssetBundleDatas.Where(static data => !data.IsForThisEdition))
        {
            data.State = KZ.K.AssetBundleState.E.None;
            data.AssetBundle = null;
        }
        try
        {
            var costumes = DataBase.Instance!.GuardiansValue.SpecialCostume.Where(costume => costume.UnitType == Type.가디언).ToArray();
            // With an empty table the loop below would pass without checking anything.
            Assert.NotEmpty(costumes);
            static bool HasLook(int wearer, int costume)
            {
                const T.IdIndexType.UnitLoadResource normal = T.IdIndexType.UnitLoadResource.Normal;
                var look = Id.UnitLoadResourceId(T.SubId.UnitLoadResource.MapGuardian, wearer, costume, normal);
                return R.LoadResource.UnitSpriteRequest(look) is not null;
            }
            static bool HasPlace(int wearer, int costume) =>
                R.LoadResource.BgSpriteRequest(Id.AlbumGuardianBgResourceId((GuardianType)wearer, costume, have: true)) is not null;
            foreach (var costume in costumes)
            {
                var (wearer, index) = (costume.UnitIndex, costume.CostumeIndex);
                Assert.True(HasLook(wearer, index) && HasPlace(wearer, index), $"{wearer} in costume {index}");
                Assert.NotNull(R.LoadResource.BgSpriteRequest(Id.BgResourceId(costume.Season)));
                Assert.NotNull(R.LoadResource.StageSpriteRequest(Id.StageResourceId(costume.Season)));
            }
        }
        finally
        {
            KZ.App.Act.Publisher = usual;
        }
    }

    [Fact]
    public void Lands_and_stories_have_their_pictures()
    {
        static string? Of(Sprite? sprite) => sprite?.Name;
        // The names show how ids map to pictures: album page 8, 2 gives 08, 02 and a last digit 1
        // for have: false. An unknown guardian must give null, not an exception.
        Cases.AssertAll(
            ("a land", Of(R.LoadResource.BgSpriteRequest(Id.BgResourceId((GuardianType)12))), "Bg_12000"),
            ("its ground", Of(R.LoadResource.StageSpriteRequest(Id.StageResourceId((GuardianType)5))), "Stage_05000"),
            ("a champion's land", Of(R.LoadResource.BgSpriteRequest(100_102_801)), "Bg_28001"),
            ("a page of the album",
                Of(R.LoadResource.BgSpriteRequest(Id.AlbumGuardianBgResourceId((GuardianType)8, 2, have: false))), "AlbumGuardianBg_08021"),
            ("a place of a tale", Of(R.LoadResource.BgSpriteRequest(Id.ComicStoryBgResourceId(14))), "ComicStoryBg_00014"),
            ("a chapter", Of(R.LoadResource.MainStorySpriteRequest(Id.MainStoryResourceId(12))), "StoryImage_01200"),
            ("an unknown guardian's land", R.LoadResource.BgSpriteRequest(Id.BgResourceId((GuardianType)41)), null));

        // An image in the album is only enabled if there is a picture for it.
        _normal.Enabled = false;
        // The old picture must not keep _hit enabled when guardian 41 has none. _normal starts
        // disabled, so the loader has to enable it.
        _hit.Picture = new Sprite("old", new PictureFile(""));
        var manager = Headless.Make(new AssetBundleManager());
        manager.Start(AssetBundleManager.SetAlbumBgSpriteToImage(Id.AlbumGuardianBgResourceId(GuardianType.선택안함, 0, have: true), _normal));
        manager.Start(AssetBundleManager.SetAlbumBgSpriteToImage(Id.AlbumGuardianBgResourceId((GuardianType)41, 0, have: true), _hit));
        Headless.Run(3);
        Assert.Equal((true, false), (_normal.Enabled, _hit.Enabled));
    }
}
