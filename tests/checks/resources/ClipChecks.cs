/*
 * Loads the clips under "Sounds" and checks that looking up a sound by text, as the game does,
 * ends at the clip with exactly that name.
 */
using Xunit;

namespace Checks;

public class ClipChecks
{
    /// The game uses the first sound whose name contains the text.
    [Fact]
    public void Every_sound_of_the_game_has_its_own_clip()
    {
        Headless.Begin();
        var clips = Resources.All<Sound>("Sounds");
        string[] expected =
        [
            "bgm_Lobby", "bgm_Field", "bgm_Boss", "bgm_ABoss", "bgm_room", "bgm_Xmas",
            "sfx_EnableBtn", "sfx_DisableBtn", "sfx_AchComplete", "sfx_GetGold", "sfx_HitEnemy", "sfx_HitEnemyCritical", "sfx_EnemyDead",
            "sfx_BossDead", "sfx_StageClear", "sfx_Warning", "sfx_Rullet", "sfx_RulletIn", "sfx_SellItem", "sfx_CutIn", "sfx_RaidResult",
            "sfx_MiniGameResult", "sfx_TimeOver", "sfx_StageDoorMove", "sfx_StageDoorClose", "sfx_ShootingStar", "sfx_Failed",
        ];
        // Order matters here: "sfx_Rullet" is also contained in "sfx_RulletIn", so the shorter
        // name must come first among the clips or the lookup returns the wrong one.
        Assert.Equal(expected, expected.Select(name => clips.FirstOrDefault(clip => clip.Name.Contains(name))?.Name));
        Assert.All(clips, clip => Assert.InRange(clip.Length, .1, clip.Name.StartsWith("bgm") ? 90 : 3));
    }
}
