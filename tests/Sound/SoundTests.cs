using System.Numerics;
using Engine;
using Game;
using NVorbis;

namespace Tests.Sound;

public sealed class SoundTests : SoundGame
{
    public SoundTests() => Game.Profile.Settings.ToggleMusic(); // no music

    [Fact]
    public void Every_sound_effect_has_its_clip()
    {
        Assert.Equal([SoundEffect.None], SoundEffect.All.Where(effect => Game.Sounds.GetClip(effect) is null));
        Assert.Equal("obj_plasticballhit_Sud", Game.Sounds.GetClip(SoundEffect.PlasticBallHit)!.Name);
    }

    [Fact]
    public void Nothing_is_played_without_a_clip_or_with_sound_switched_off()
    {
        Game.Sounds.Play(SoundEffect.None);
        Game.Sounds.PlayCoinSound(Game.Sounds.CoinSoundCount);
        Game.Profile.Settings.ToggleSound();
        Game.Sounds.Play(SoundEffect.Kick);
        Assert.Equal("", PlayingSounds);
    }

    [Fact]
    public void Background_sound_of_a_street_is_quieter_far_away()
    {
        Game.Sounds.PlayEnvironmentSound(SoundEffect.Market, 0.6f, new Vector3(3, 0, 0), fullVolumeDistance: 2, silentDistance: 5);
        SoundInstance sound = Assert.Single(SoundInstance.StartedSounds);
        Assert.Equal(0.4f, sound.VolumeAtListener, 4);
        Camera.Main!.Object.Position = new(1, 0, 0);
        Assert.Equal(0.6f, sound.VolumeAtListener, 4);

        Game.Sounds.StopEnvironmentSound();
        Assert.Equal("", PlayingSounds);
    }

    [Fact]
    public void Heartbeat_hardly_lowers_the_volume_of_the_music()
    {
        Game.Sounds.SetHeartbeatAudible(true);
        SoundInstance heartbeat = Assert.Single(SoundInstance.StartedSounds);
        using var file = new VorbisReader(heartbeat.Clip.FilePath);
        float[] samples = new float[file.TotalSamples];
        file.ReadSamples(samples);
        float[] mix = [.. samples.SelectMany(sample => Enumerable.Repeat(sample * heartbeat.VolumeAtListener, 2))], limitedMix = [.. mix];
        new LoudnessLimiter().AmplifyAndLimit(limitedMix);

        float[] amplifications = [.. mix.Zip(limitedMix).Where(static pair => pair.First != 0).Select(static pair => pair.Second / pair.First)];
        Assert.True(amplifications.Min() > 0.75f * amplifications.Max(), $"from {amplifications.Max()} to {amplifications.Min()}");
    }
}
