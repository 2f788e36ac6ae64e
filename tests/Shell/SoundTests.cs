using System.Numerics;
using Engine;
using Game;

namespace Tests.Shell;

public sealed class SoundTests : SoundGame
{
    public SoundTests() => Music.CancelAllCalls(); // no music

    [Fact]
    public void Every_sound_number_has_its_clip()
    {
        Assert.Equal((Enum.GetValues<SoundEffect>().Length, Enum.GetValues<MusicTrack>().Length), (Game._AudioClips.Length, Game._AudioClips_BGM.Length));
        Assert.Null(Game._AudioClips[0]);
        Assert.DoesNotContain(null, Game._AudioClips.Skip(1).Concat(Game._AudioClips_BGM).Concat(Game._AudioClips_Coin));
        Assert.Equal("obj_plasticballhit_Sud", Game._AudioClips[(int)SoundEffect.PlasticBallHit]!.Name);
    }

    // Heroes 1, 3, 4 and 6 and robbers 1 and 4 are women.
    [Theory]
    [InlineData(SoundEffect.ButtonClick, false, 3, 1, "effects", 1)]
    [InlineData(SoundEffect.Jump, false, 0, 1, "effects", 1)]
    [InlineData(SoundEffect.Jump, false, 3, 0, "hero", 1)]
    [InlineData(SoundEffect.DividerHit, false, 6, 0, "hero", 1)]
    [InlineData(SoundEffect.GlassShout, true, 3, 1, "effects", 1.35f)]
    [InlineData(SoundEffect.GlassShout, true, 0, 1, "effects", 1)]
    [InlineData(SoundEffect.GlassShout, false, 3, 0, "effects", 1)]
    [InlineData(SoundEffect.BallShout, false, 0, 4, "robber", 1.35f)]
    public void Sound_effect_comes_from_the_right_source_at_the_right_pitch(
        SoundEffect sound, bool wasHeroHit, int heroIndex, int robberIndex, string sourceName, float expectedPitch)
    {
        Game.nHeroIndex = heroIndex;
        Game.nAIPlayerIndex = robberIndex;
        Game.Sounds.Play(sound, 1, wasHeroHit);
        SoundSource source = sourceName switch { "hero" => Game._AudioSource5, "robber" => Game.AI_AudioSource, _ => Game._AudioSource4 };
        Assert.True(source.IsPlaying);
        Assert.Equal(expectedPitch, source.Pitch);
        Assert.Equal(Game._AudioClips[(int)sound]!.Name, PlayingSounds);
    }

    [Fact]
    public void Coin_sounds_rise_and_keep_the_pitch_of_the_last_hit()
    {
        Game.nHeroIndex = 3;
        Game.Sounds.Play(SoundEffect.HammerShout, isHeroShouting: true);
        Game._AudioSource4.Stop();
        for (int i = 0; i < 6; i++) Game.Sounds.PlayCoinSound(i);
        Assert.Equal("Coin_0 Coin_1 Coin_2 Coin_3 Coin_4 Coin_5", PlayingSounds);
        Assert.All(SoundInstance.StartedSounds.Where(static s => !s.HasEnded), static s => Assert.Equal(1.35f, s.Pitch));
    }

    [Fact]
    public void Nothing_is_played_without_a_clip_or_with_sound_switched_off()
    {
        Game.Sounds.Play(SoundEffect.None);
        Game.Sounds.PlayCoinSound(6);
        Game.Profile.Settings.IsSoundOnState = false;
        Game.Sounds.Play(SoundEffect.Kick);
        Assert.Equal("", PlayingSounds);
    }

    [Fact]
    public void Pause_stops_looping_sounds_and_the_music_fades_in_again_afterwards()
    {
        SceneObject truck = new("truck");
        SoundSource truckSound = truck.Add<SoundSource>();
        truckSound.Clip = Game._AudioClips[(int)SoundEffect.IceCreamTruck];
        truckSound.Loops = true;
        Game.Town.ShownObstacles.Objects.Add(truck);
        truckSound.Play();
        Game._AudioSource3.Play();
        Game.Sounds.PlayEnvironmentSound(SoundEffect.Market, 0.4f, new(3, 0, 0), 2, 5);
        Assert.Equal((new Vector3(3, 0, 0), 2, 5),
            (Game._AudioSource2.Object.Position, Game._AudioSource2.MaxFullVolumeDistance, Game._AudioSource2.MinSilentDistance));
        Music.Play();
        StepFrames(30);
        double secondsPlayed = SoundInstance.StartedSounds.Single(s => s.Clip == truckSound.Clip).SecondsPlayed;

        Game.isPausedSounds(true);
        Game.Sounds.Play(SoundEffect.ButtonClick);
        Assert.Equal("buttonclick", PlayingSounds);
        StepFrames(60);
        Game.isPausedSounds(false);
        StepFrames();
        Assert.Equal("bg_menu icecreamtruck lowenergy market", PlayingSounds);
        Assert.Equal(secondsPlayed + FrameSeconds, SoundInstance.StartedSounds.Single(s => s.Clip == truckSound.Clip).SecondsPlayed, 3);
        Assert.InRange(Music.Volume, 0, 0.02f);
        StepSeconds(3.2);
        Assert.Equal(0.3f, Music.Volume);

        Game.Sounds.StopEnvironmentSound();
        Assert.False(Game._AudioSource2.IsPlaying);
    }
}
