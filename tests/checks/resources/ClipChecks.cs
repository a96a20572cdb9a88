using Xunit;

namespace Checks;

public class ClipChecks
{
    /// Clips are found by what their names contain, the first of the list.
    [Fact]
    public void Every_sound_of_the_game_has_its_own_clip()
    {
        Headless.Begin();
        var clips = Resources.All<Sound>("Sounds");
        string[] expected = [
            "bgm_Lobby",
            "bgm_Field",
            "bgm_Boss",
            "bgm_ABoss",
            "bgm_room",
            "bgm_Xmas",
            .. "EnableBtn DisableBtn AchComplete GetGold HitEnemy HitEnemyCritical EnemyDead BossDead StageClear Warning Rullet RulletIn SellItem CutIn RaidResult MiniGameResult TimeOver StageDoorMove StageDoorClose ShootingStar Failed".Split(' ')
                .Select(name => $"sfx_{name}"),
        ];
        Assert.Equal(expected, expected.Select(name => clips.FirstOrDefault(clip => clip.Name.Contains(name))?.Name));
        Assert.All(clips, clip => Assert.InRange(clip.Length, .1, clip.Name.StartsWith("bgm") ? 90 : 3));
    }
}
