using System.Security.Cryptography;

namespace Engine;

/// <summary>
/// Never leaves the machine, and proves to servers who the player is. Nobody could make it again, so there are two copies:
/// one of them steps in when the other is damaged or lost.
/// </summary>
internal sealed class PlayerKey
{
    private const int Length = 32, Check = 8;

    private PlayerKey(byte[] secret, bool made) => (Secret, Made) = (secret, made);

    internal byte[] Secret { get; }

    /// <summary>There was none, so no server can know the player by it.</summary>
    internal bool Made { get; }

    // Not among the preferences: who wipes his progress is still the same player.
    private static string[] Copies => [Path.Combine(Store.Folder, "player.key"), Path.Combine(Store.Folder, "player.key.spare")];

    internal static PlayerKey Find()
    {
        byte[]?[] copies;
        try { copies = Array.ConvertAll(Copies, Read); }
        catch (Exception slip) when (WholeFile.Refused(slip))
        {
            Log.Warning($"servers won't know the player this time: {slip.Message}");
            return new(RandomNumberGenerator.GetBytes(Length), made: false);
        }

        byte[]? kept = Array.Find(copies, static copy => copy is not null);
        byte[] secret = kept ?? RandomNumberGenerator.GetBytes(Length);
        for (int i = 0; i < copies.Length; i++)
            if (copies[i] is null) Write(Copies[i], secret);
        return new(secret, made: kept is null);
    }

    // Null where there is none, or none that is whole.
    private static byte[]? Read(string file)
    {
        if (!File.Exists(file)) return null;
        byte[] content = WholeFile.Read(file), secret = content[..Math.Min(Length, content.Length)];
        // Keys of early versions have no checksum behind them.
        return content.Length == Length || content.AsSpan(secret.Length).SequenceEqual(Mark(secret)) ? secret : null;
    }

    private static void Write(string file, byte[] secret)
    {
        try { WholeFile.Write(file, [.. secret, .. Mark(secret)], ownersOnly: true); }
        catch (Exception slip) when (WholeFile.Refused(slip)) { Log.Warning($"{file} cannot be written: {slip.Message}"); }
    }

    private static byte[] Mark(byte[] secret) => SHA256.HashData(secret)[..Check];
}
