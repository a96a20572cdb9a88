/*
 * Checks which sounds a sound manager plays when game events arrive, above all how the background
 * music changes. The constructor builds the manager, after which a check posts an event or calls
 * ChangePlay directly and lets some frames pass. Playing then lists what can be heard, or the
 * check looks at the volume of the source itself. Time passes only through Headless.Run, so each
 * result depends on how many frames ran before it was read.
 */
using T.Map.Enemy;
using Xunit;

namespace Checks;

public class MusicChecks : SaveTest
{
    readonly S.SoundManager _manager;

    public MusicChecks()
    {
        G.IsLobbyOpen = false;
        // The new game may have changed the start step, which would start the music of the field.
        Headless.Run(2);
        // Built only after the two frames above, so that the manager does not receive what those
        // frames trigger.
        _manager = Headless.Make(new S.SoundManager());
        Headless.Run(2);
    }

    /// <summary>
    /// The last parts of the sound names, joined by spaces. A source at volume zero is left out, so
    /// music that has faded to silence does not count. Two sounds at once give one string with both
    /// names, which is why an exact comparison also proves that nothing else is heard.
    /// </summary>
    string Playing
    {
        get
        {
            var playing = _manager.Object.GetAll<SoundSource>().Where(static source => source is { IsPlaying: true, Volume: > 0 });
            return string.Join(' ', playing.Select(static source => source.Sound!.Name.Split('/')[^1]));
        }
    }

    void Post(E.Event e)
    {
        Api.Events.AddEvent(e);
        Headless.Run(3, .01);
    }

    [Theory]
    [InlineData(EnemyType.Mimic, "sfx_EnemyDead"), InlineData(EnemyType.SeasonChampion, "sfx_BossDead")]
    public void A_beaten_boss_has_its_own_sound(EnemyType enemy, string expected)
    {
        Post(E.EnemyDead.GetFromPool(1, enemy, default));
        // Looks for a part of the string only, so music may play along with the sound.
        Assert.Contains(expected, Playing);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void The_sound_of_a_found_item_replaces_the_sound_of_its_box(bool inLobby)
    {
        G.IsLobbyOpen = inLobby;
        Post(E.ProduceAnimState.GetFromPool(E.ProduceAnimState.Type.ItemBoxEffect));
        Assert.Equal("sfx_RulletIn", Playing);
        Post(E.ProduceAnimState.GetFromPool(E.ProduceAnimState.Type.ItemBoxOpen));
        // Reset before the assertion, so a failure does not leave the lobby open in this static
        // state.
        G.IsLobbyOpen = false;
        Assert.Equal("sfx_Rullet", Playing);
    }

    /// A warp ends at the last stage of the land, where no door opens.
    [Theory, InlineData(501, 502, "bgm_Field"), InlineData(510, 510, "bgm_Field"), InlineData(510, 511, "")]
    public void The_field_music_starts_with_the_next_stage_unless_a_door_has_to_open(int before, int now, string expected)
    {
        // Both values of the last flag are posted, and the music must depend only on the stages.
        // From 501 to 502 it starts, and from 510 to 510 too, but from 510 to 511 a door comes
        // first and nothing is heard.
        foreach (var isFinish in (bool[])[false, true])
            Post(E.UpdateStageStatus.GetFromPool(T.Map.Stage.RemakeStageKind.Clear, before, now, isFinish));
        Assert.Equal(expected, Playing);
    }

    [Fact]
    public void The_field_music_starts_after_the_lobby_if_a_door_has_opened_meanwhile()
    {
        Post(E.UpdateStageStatus.GetFromPool(T.Map.Stage.RemakeStageKind.Clear, 510, 511, false));
        // The door opens while the lobby is open, so the manager has to remember it until the
        // lobby closes. The flag and the event are set separately because the event alone does not
        // change the flag here.
        G.IsLobbyOpen = true;
        Post(E.ShowGameLobby.GetFromPool(true));
        Post(E.UpdateAreaStatus.GetFromPool(2, 1, null, false, T.Map.Stage.MoveAreaKind.StageClearOrRebirth));
        Post(E.ProduceAnimState.GetFromPool(E.ProduceAnimState.Type.DoorOpen));
        G.IsLobbyOpen = false;
        Post(E.ShowGameLobby.GetFromPool(false));
        Headless.Run(100, .01);
        Assert.Equal("bgm_Field", Playing);
    }

    [Fact]
    public void A_door_that_opens_after_a_logout_does_not_change_the_title_music()
    {
        Dq.Starter.SetStartStep(Dq.StartStep.Step6_LoginGoogle, 1, null);
        Post(E.LogoOff.GetFromPool());
        Post(E.ProduceAnimState.GetFromPool(E.ProduceAnimState.Type.DoorOpen));
        Headless.Run(100, .01);
        Assert.Equal("bgm_Lobby", Playing);
    }

    [Theory, InlineData(.2f), InlineData(0f)]
    public void A_volume_set_during_a_fade_in_is_kept(float volume)
    {
        _manager.ChangePlay(BGMType.Field);
        // After .35 seconds the fade is still under way when the option arrives.
        Headless.Run(35, .01);
        Post(E.SetOption.GetFromPool(T.Option.OptionType.BGM, volume));
        // Does not ask for a volume above zero, since one row sets the option to 0 and the source
        // must still be found.
        var music = _manager.Object.GetAll<SoundSource>().Single(static source => source is { Repeats: true, IsPlaying: true });
        Assert.Equal(.15f * volume, music.Volume, .0001f);
    }

    [Fact]
    public void A_volume_set_during_a_fade_out_applies_to_the_old_music()
    {
        _manager.ChangePlay(BGMType.Field);
        Headless.Run(100, .01);
        _manager.ChangePlay(BGMType.Boss);
        Post(E.SetOption.GetFromPool(T.Option.OptionType.BGM, .01f));
        var music = _manager.Object.GetAll<SoundSource>().Single(static source => source.Repeats && source.Volume > 0);
        // Full music volume is .15 times the option, so .15 * .01 = .0015 is the upper limit.
        // Without the new option, the old music would still be far louder at this point of its
        // fade.
        Assert.InRange(music.Volume, 0, .0015f);
    }

    [Fact]
    public void New_music_starts_after_the_old_one_has_faded_out()
    {
        _manager.ChangePlay(BGMType.Field);
        Headless.Run(50, .01);
        Assert.Equal("bgm_Field", Playing);
        Post(E.PlayWarning.GetFromPool(0, false));
        Headless.Run(50, .01);
        Assert.Equal("sfx_Warning", Playing);
        _manager.ChangePlay(BGMType.Boss);
        Headless.Run(50, .01);
        // Asked for half a second after the boss music, so the change has to wait for that music
        // as well.
        _manager.ChangePlay(BGMType.room);
        HashSet<string> played = [];
        for (var i = 0; i < 300; i++)
        {
            Headless.Run(1, .01);
            // Collects each distinct state over three seconds. The warning may still sound, so its
            // name is removed. If two pieces overlapped, a string with both names would be in the
            // set and the comparison below would fail.
            played.Add(Playing.Replace("sfx_Warning", "").Trim());
        }
        Assert.Equal(["", "bgm_Boss", "bgm_room"], played.Order());
        Post(E.SetOption.GetFromPool(T.Option.OptionType.BGM, .5f));
        var music = _manager.Object.GetAll<SoundSource>().Single(static source => source.Repeats && source.Volume > 0);
        Assert.Equal(.075f, music.Volume, .0001f);
    }
}
