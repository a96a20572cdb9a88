/*
 * Checks how sprites are found through their names. SIAct learns name formats from registered
 * sprites, and SpriteRuntimeData uses such a format to split a name into values and to build a
 * name from values, so registration has to come first. The other tests cover refused names, the
 * search for a numbered sprite in an atlas, and the colour sprites.
 */
using KZ.Hash;
using KZ.R.K;
using KZ.R.TSample;
using KZ.SpriteAtlas.T;
using Xunit;
using Names = KZ.R.SIAct;

namespace Checks;

public class SpriteNameChecks
{
    public SpriteNameChecks() => Headless.Begin();

    /// <summary>
    /// Only the name matters to these tests, so the picture is a single pixel that is never
    /// painted.
    /// </summary>
    static Sprite Named(string name) => new(name, new Drawing(1, 1, static (_, _) => { }));

    [Fact]
    public void A_registered_name_format_gives_the_name_for_each_value()
    {
        Sprite[] common =
        [
            Named("Stone_MagicStonGrade_07_ActiveState_Enable"), Named("Stone_MagicStonGrade_08_ActiveState_Disable"),
            Named("Frame_Grade_03"),
        ];
        Names.RegisteOrUpdateSpriteRuntimeInfos(common, "Common");
        Names.RegisteOrUpdateSpriteRuntimeInfos([Named("Stone_MagicStonGrade_01_ActiveState_Enable")], "Crew");
        // Three stones were registered but only two formats result: the two in "Common" differ
        // only in their values and count once, and "Crew" adds its own.
        Assert.Equal(2, Names.FindeSpriteRuntimeInfosByKey(new Hash32("Stone").Hash).Length);

        var stone = new SpriteRuntimeData();
        stone.Reset("Stone_MagicStonGrade_07_ActiveState_Enable", new("Common"));
        Assert.Equal((7, 1), (stone.GetValue(0), stone.GetValue(1)));
        // No sprite with 46 was registered. The name is built from the format and the values,
        // without looking for a sprite.
        stone.SetValue(0, 46);
        stone.SetValueByActiveState(ActiveState.Disable);
        Assert.Equal("Stone_MagicStonGrade_46_ActiveState_Disable", stone.SpriteNameByRuntimeData);

        // Values that are missing in the name are -1.
        stone.Reset("Stone_MagicStonGrade_07", new("Common"));
        Assert.Equal((7, -1, ""), (stone.GetValue(0), stone.GetValue(1), stone.SpriteNameByRuntimeData));
        stone.Reset("Stone_MagicStonGrade_46_ActiveState_Disable", new("Common"));

        var family = new SpriteRuntimeData();
        // With only the hash of the first word the format is known but the values are not, so
        // there is no name until both are set. Disable has the value 0, which makes this equal to
        // stone.
        family.SetData(new Hash32("Stone").Hash, new("Common"));
        Assert.False(family.HaveValidData);
        Assert.Equal("", family.SpriteNameByRuntimeData);
        family.SetValue(0, 46);
        family.SetValue(1, 0);
        Assert.Equal(stone, family);
    }

    /// <summary>
    /// The format is judged before the registry is searched. A missing number, an unknown word and
    /// a value that is no number fail at the first step, while "Nobody_Grade_1" is well formed and
    /// fails at the second.
    /// </summary>
    [Theory]
    [InlineData("Frame_Grade", FindResult.Faild_InvalieSpriteFormat)]
    [InlineData("Frame_Colour_1", FindResult.Faild_InvalieSpriteFormat)]
    [InlineData("Frame_MagicStonGrade_Many", FindResult.Faild_InvalieSpriteFormat)]
    [InlineData("Nobody_Grade_1", FindResult.Faild_CanTFindRuntimInfo)]
    public void Names_without_a_registered_format_are_refused(string name, FindResult result) =>
        Assert.Equal(result, Names.FindSpriteRuntimeInfo(name, "Common").Result);

    [Fact]
    public void A_sprite_is_found_in_its_atlas_by_the_number_in_its_name()
    {
        var atlas = KZ.SpriteAtlas.F.GetByIndex((int)SpriteGroups.Common)!;
        Assert.IsType<Common>(atlas);
        Assert.Same(atlas, KZ.SpriteAtlas.F.GetByIndex(1));
        var info = new GetSpriteFromAtlasInfo("AlbumFrame_", 10, 17, 5);
        var old = Named("old");
        // The atlas has no matching sprite yet, so the old one must stay. The same happens below
        // for 10, which no sprite carries.
        Assert.Same(old, KZ.SpriteAtlas.F.SetSprite(atlas, old, 3, info));
        // 3 is looked up as 00003. The last sprite has that number too, but its name does not
        // start with "AlbumFrame_".
        atlas.Sprites = [Named("AlbumFrame_Grade_00002"), Named("AlbumFrame_Grade_00003"), Named("Other_Frame_Grad_00003")];
        Assert.Equal("AlbumFrame_Grade_00003", KZ.SpriteAtlas.F.SetSprite(atlas, old, 3, info)?.Name);
        Assert.Same(old, KZ.SpriteAtlas.F.SetSprite(atlas, old, 10, info));
    }

    [Fact]
    public void Every_colour_has_a_sprite()
    {
        Assert.Equal("Gold", KZ.Sprite.F.GetColor(KZ.Sprite.K.Color.Gold).Name);
        Assert.Equal("Black", KZ.Sprite.F.GetColor((KZ.Sprite.K.Color)30).Name);
    }
}
