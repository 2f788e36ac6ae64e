using System.Security.Cryptography;

namespace Engine;

/// <summary>
/// The key that proves the player's identity to servers. It never leaves the machine. The same key can't be created again, so there are two copies of
/// it: if one of them is damaged or lost, the other one replaces it.
/// </summary>
internal sealed class PlayerKey
{
    private const int SecretLength = 32, ChecksumLength = 8;

    private PlayerKey(byte[] secret, bool made)
    {
        Secret = secret;
        IsNew = made;
    }

    internal byte[] Secret { get; }

    /// <summary>Whether the key has just been created, so that no server can know it yet.</summary>
    internal bool IsNew { get; }

    // The key isn't stored with the preferences, because players who delete their progress keep their identity.
    private static string[] FilePaths => [Path.Combine(PlayerFiles.FolderPath, "player.key"), Path.Combine(PlayerFiles.FolderPath, "player.key.spare")];

    internal static PlayerKey LoadOrCreate()
    {
        byte[]?[] copies;
        try { copies = Array.ConvertAll(FilePaths, ReadSecret); }
        catch (Exception exception) when (AtomicFile.IsAccessError(exception))
        {
            Log.Warning($"The player's key can't be read, so servers won't recognise the player until the next start: {exception.Message}");
            return new(RandomNumberGenerator.GetBytes(SecretLength), made: false);
        }

        byte[]? kept = Array.Find(copies, static copy => copy is not null);
        byte[] secret = kept ?? RandomNumberGenerator.GetBytes(SecretLength);
        for (int i = 0; i < copies.Length; i++)
            if (copies[i] is null) WriteSecret(FilePaths[i], secret);
        return new(secret, made: kept is null);
    }

    // Returns null if the file doesn't exist or is damaged.
    private static byte[]? ReadSecret(string file)
    {
        if (!File.Exists(file)) return null;
        byte[] content = AtomicFile.Read(file);
        byte[] secret = content[..Math.Min(SecretLength, content.Length)];
        bool hasChecksum = content.Length != SecretLength; // files of early versions have none
        return !hasChecksum || content.AsSpan(secret.Length).SequenceEqual(CalculateChecksum(secret)) ? secret : null;
    }

    private static void WriteSecret(string file, byte[] secret)
    {
        try { AtomicFile.Write(file, [.. secret, .. CalculateChecksum(secret)], ownersOnly: true); }
        catch (Exception exception) when (AtomicFile.IsAccessError(exception))
        {
            Log.Warning($"Can't write the player's key to {file}: {exception.Message}");
        }
    }

    private static byte[] CalculateChecksum(byte[] secret) => SHA256.HashData(secret)[..ChecksumLength];
}
