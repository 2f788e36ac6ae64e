/*
 * Controls a MusicPlayer directly through its private sound source, tracks and random generator.
 * PlayRandomTrack only chooses the clip, PlayNow starts it if the settings allow music, and
 * StopNow silences it.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenMusicPlayer
{
    extension(MusicPlayer player)
    {
        // The bounds are constants, not the length of tracks, so the array must contain each index
        // that can be drawn. The chosen entry may be null.
        internal void PlayRandomTrack() => Private.source(player).Clip = Private.tracks(player)[Private.random(player).Next(0, 5)];

        internal void PlayNow()
        {
            // The request is recorded even when music is switched off; the setting only decides
            // whether the source plays or stops.
            Private.SetMusicRequested(player, true);
            if (Private.hero(player).Settings.IsMusicOn) Private.source(player).Play();
            else Private.source(player).Stop();
        }

        internal void StopNow()
        {
            Private.SetMusicRequested(player, false);
            Private.source(player).Volume = 0;
            Private.source(player).Stop();
        }
    }

    private static class Private
    {
        /// <summary>
        /// The odd name is that of the field holding a captured primary constructor parameter.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<hero>P")] public static extern ref Hero hero(MusicPlayer owner);
        [UnsafeAccessor(Field)] public static extern ref SeededRandom random(MusicPlayer owner);
        [UnsafeAccessor(Method)] public static extern void SetMusicRequested(MusicPlayer owner, bool isRequested, float delaySeconds = 0);
        [UnsafeAccessor(Field)] public static extern ref SoundSource source(MusicPlayer owner);
        [UnsafeAccessor(Field)] public static extern ref SoundClip?[] tracks(MusicPlayer owner);
    }
}
