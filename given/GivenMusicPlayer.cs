/*
 * Starts, stops and picks music on a MusicPlayer by working on its sound source directly.
 * PlayRandomTrack just sets the clip, so PlayNow has to follow for it to be heard.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenMusicPlayer
{
    extension(MusicPlayer player)
    {
        internal void PlayRandomTrack() => Private.Source(player).Clip = Private.tracks(player)[Private.random(player).Next(0, 5)];

        internal void PlayNow()
        {
            // Recorded before the setting is checked, so with music switched off the source is
            // stopped but the request for music still stands.
            Private.SetMusicRequested(player, true);
            if (Private.settings(player).IsMusicOn) Private.Source(player).Play();
            else Private.Source(player).Stop();
        }

        internal void StopNow()
        {
            Private.SetMusicRequested(player, false);
            Private.Source(player).Volume = 0;
            Private.Source(player).Stop();
        }
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref SeededRandom random(MusicPlayer owner);
        [UnsafeAccessor(Method)] public static extern void SetMusicRequested(MusicPlayer owner, bool isRequested, float delaySeconds = 0);
        /// <summary>
        /// This field captures a primary constructor parameter, hence the name that has to be
        /// spelled out.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<settings>P")] public static extern ref PlayerSettings settings(MusicPlayer owner);
        [UnsafeAccessor(Field, Name = "<Source>k__BackingField")] public static extern ref SoundSource Source(MusicPlayer owner);
        [UnsafeAccessor(Field)] public static extern ref SoundClip?[] tracks(MusicPlayer owner);
    }
}
