namespace Engine;

/// <summary>
/// Writes files atomically: even after a power failure, a file contains either the old or the new content. Also reads and renames files.
/// </summary>
public static class AtomicFile
{
    /// <summary>Writes a temporary file, and then replaces the old file with it.</summary>
    /// <param name="isReadableByOwnerOnly">Whether only the owner can read the file, from the moment of its creation.</param>
    public static void Write(string filePath, ReadOnlySpan<byte> content, bool isReadableByOwnerOnly = false)
    {
        string temporaryPath = filePath + ".new";
        Directory.CreateDirectory(Path.GetDirectoryName(filePath)!);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (isReadableByOwnerOnly && !OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        try
        {
            using (var file = new FileStream(temporaryPath, options))
            {
                file.Write(content);
                file.Flush(flushToDisk: true);
            }
            Retry(() => { File.Move(temporaryPath, filePath, overwrite: true); return true; }, maxTries: 5);
        }
        catch (Exception exception) when (IsFileAccessError(exception))
        {
            // Deletes the incomplete file, which would take up space on a full disk.
            if (File.Exists(temporaryPath)) File.Delete(temporaryPath);
            throw;
        }
    }

    public static byte[] ReadBytes(string filePath) => Retry(() => File.ReadAllBytes(filePath), maxTries: 50);

    // Tries again if the file is locked, because virus scanners and backup programs release it after a moment.
    private static T Retry<T>(Func<T> operation, int maxTries)
    {
        for (; ; maxTries--)
        {
            try { return operation(); }
            catch (Exception exception) when (
                maxTries > 1 && IsFileAccessError(exception) && exception is not (FileNotFoundException or DirectoryNotFoundException))
            {
                Thread.Sleep(20);
            }
        }
    }

    /// <summary>Renames a damaged file to `*.damaged`. It can then be examined, and doesn't block a new file.</summary>
    public static void RenameDamagedFile(string filePath, Exception readError)
    {
        File.Move(filePath, filePath + ".damaged", overwrite: true);
        Log.Error($"{filePath} is damaged and was renamed to *.damaged: {readError.Message}");
    }

    /// <summary>
    /// Whether the system has refused access to a file, because the disk is full, the folder is read-only or another program uses the file.
    /// </summary>
    public static bool IsFileAccessError(Exception exception) => exception is IOException or UnauthorizedAccessException;
}
