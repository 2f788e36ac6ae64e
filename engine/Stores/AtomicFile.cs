using System.Diagnostics;

namespace Engine;

/// <summary>
/// Writes files atomically: even after a power failure, a file contains either the old or the new content. Also reads and renames files.
/// </summary>
public static class AtomicFile
{
    // The error codes of Windows, Linux and macOS for a file that another process is using.
    private const int WindowsFileLockErrorCode = unchecked((int)0x80070020), WindowsRegionLockErrorCode = unchecked((int)0x80070021);
    private const int LinuxFileLockErrorCode = 11, MacFileLockErrorCode = 35;

    // How long the game waits for a file that another program has locked. Virus scanners can hold each new file for a second.
    private static readonly TimeSpan maxWait = TimeSpan.FromSeconds(3);

    // How long the game doesn't wait again to write a file that has stayed locked. Otherwise it would stand still for seconds at each attempt to save.
    private static readonly TimeSpan pauseAfterTimeout = TimeSpan.FromMinutes(1);
    private static (string FilePath, long Timestamp) lastTimeout = ("", 0);

    /// <summary>Writes a temporary file, and then replaces the old file with it.</summary>
    /// <param name="isReadableByOwnerOnly">Whether only the owner can read the file, from the moment of its creation.</param>
    public static void Write(string filePath, ReadOnlySpan<byte> content, bool isReadableByOwnerOnly = false)
    {
        string temporaryPath = filePath + ".new";
        Directory.CreateDirectory(Path.GetDirectoryName(filePath)!);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (isReadableByOwnerOnly && !OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        bool canWait = filePath != lastTimeout.FilePath || Stopwatch.GetElapsedTime(lastTimeout.Timestamp) > pauseAfterTimeout;
        try
        {
            using (FileStream file = Retry(() => new FileStream(temporaryPath, options), exception => canWait && IsLockError(exception)))
            {
                file.Write(content);
                file.Flush(flushToDisk: true);
            }
            Retry(() => { File.Move(temporaryPath, filePath, overwrite: true); return true; }, exception => canWait && IsLockErrorOfExistingFile(exception));
        }
        catch (Exception exception) when (IsFileAccessError(exception))
        {
            if (canWait && IsLockErrorOfExistingFile(exception)) lastTimeout = (filePath, Stopwatch.GetTimestamp());
            // Deletes the incomplete file, which would take up space on a full disk.
            if (File.Exists(temporaryPath)) File.Delete(temporaryPath);
            throw;
        }
    }

    public static byte[] ReadBytes(string filePath) => Retry(() => File.ReadAllBytes(filePath), IsLockErrorOfExistingFile);

    /// <summary>
    /// Whether the file exists. Unlike <see cref="File.Exists"/>, throws an exception if this can't be found out, for example because a network drive
    /// doesn't respond. Otherwise the game would replace the file with a new one when the drive responds again.
    /// </summary>
    public static bool Exists(string filePath)
    {
        try { return !File.GetAttributes(filePath).HasFlag(FileAttributes.Directory); }
        catch (Exception exception) when (exception is FileNotFoundException or DirectoryNotFoundException) { return false; }
    }

    // Tries again while the error is one that may pass.
    private static T Retry<T>(Func<T> operation, Func<Exception, bool> isTemporaryError)
    {
        var stopwatch = Stopwatch.StartNew();
        while (true)
        {
            try { return operation(); }
            catch (Exception exception) when (stopwatch.Elapsed < maxWait && isTemporaryError(exception))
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

    /// <summary>Whether another program has locked the file.</summary>
    public static bool IsLockError(Exception exception) =>
        exception is IOException { HResult: WindowsFileLockErrorCode or WindowsRegionLockErrorCode or LinuxFileLockErrorCode or MacFileLockErrorCode };

    // On Windows, "access denied" also means that another program has opened the file. For a new file, it means that the folder isn't writable.
    private static bool IsLockErrorOfExistingFile(Exception exception) =>
        IsLockError(exception) || OperatingSystem.IsWindows() && exception is UnauthorizedAccessException;
}
