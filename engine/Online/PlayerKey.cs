using System.Security.Cryptography;

namespace Engine;

/// <summary>
/// The secret key that proves the player's identity to servers. It never leaves the machine. Two copies are stored, because a lost key can't be
/// replaced.
/// </summary>
internal sealed class PlayerKey
{
    private const int SecretByteCount = 32, ChecksumByteCount = 8;

    private PlayerKey(byte[] secret, bool isNew)
    {
        SecretBytes = secret;
        IsNewlyCreated = isNew;
    }

    internal byte[] SecretBytes { get; }

    /// <summary>Whether the key has just been created, so that no server knows it yet.</summary>
    internal bool IsNewlyCreated { get; }

    // The key isn't stored with the preferences, because players who delete their progress keep their identity.
    private static string[] FilePaths => [Path.Combine(PlayerFiles.FolderPath, "player.key"), Path.Combine(PlayerFiles.FolderPath, "player.key.spare")];

    internal static PlayerKey LoadOrCreate()
    {
        byte[]?[] storedSecrets;
        try { storedSecrets = Array.ConvertAll(FilePaths, ReadSecret); }
        catch (Exception exception) when (AtomicFile.IsFileAccessError(exception))
        {
            Log.Warning($"The player's key can't be read, so servers won't recognise the player until the next start: {exception.Message}");
            return new(RandomNumberGenerator.GetBytes(SecretByteCount), isNew: false);
        }

        byte[]? intactSecret = Array.Find(storedSecrets, static storedSecret => storedSecret is not null);
        byte[] secret = intactSecret ?? RandomNumberGenerator.GetBytes(SecretByteCount);
        for (int i = 0; i < storedSecrets.Length; i++)
            if (storedSecrets[i] is null) WriteSecret(FilePaths[i], secret);
        return new(secret, isNew: intactSecret is null);
    }

    // Returns null if the file doesn't exist or is damaged.
    private static byte[]? ReadSecret(string filePath)
    {
        if (!AtomicFile.Exists(filePath)) return null;
        byte[] fileContent = AtomicFile.ReadBytes(filePath);
        byte[] secret = fileContent[..Math.Min(SecretByteCount, fileContent.Length)];
        bool hasChecksum = fileContent.Length != SecretByteCount; // files of early versions have none
        return !hasChecksum || fileContent.AsSpan(secret.Length).SequenceEqual(CalculateChecksum(secret)) ? secret : null;
    }

    private static void WriteSecret(string filePath, byte[] secret)
    {
        try { AtomicFile.Write(filePath, [.. secret, .. CalculateChecksum(secret)], isReadableByOwnerOnly: true); }
        catch (Exception exception) when (AtomicFile.IsFileAccessError(exception))
        {
            Log.Warning($"Can't write the player's key to {filePath}: {exception.Message}");
        }
    }

    private static byte[] CalculateChecksum(byte[] secret) => SHA256.HashData(secret)[..ChecksumByteCount];
}
