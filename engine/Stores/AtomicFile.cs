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
    private static readonly TimeSpan maxLockWait = TimeSpan.FromSeconds(3);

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
            using (FileStream file = RetryWhileLocked(() => new FileStream(temporaryPath, options), retriesIfDenied: false))
            {
                file.Write(content);
                file.Flush(flushToDisk: true);
            }
            RetryWhileLocked(() => { File.Move(temporaryPath, filePath, overwrite: true); return true; });
        }
        catch (Exception exception) when (IsFileAccessError(exception))
        {
            // Deletes the incomplete file, which would take up space on a full disk.
            if (File.Exists(temporaryPath)) File.Delete(temporaryPath);
            throw;
        }
    }

    public static byte[] ReadBytes(string filePath) => RetryWhileLocked(() => File.ReadAllBytes(filePath));

    /// <param name="retriesIfDenied">
    /// Whether to try again on Windows after "access denied", which also occurs if another program has opened a file that is replaced. Otherwise it means
    /// that the folder isn't writable.
    /// </param>
    private static T RetryWhileLocked<T>(Func<T> operation, bool retriesIfDenied = true)
    {
        var stopwatch = Stopwatch.StartNew();
        while (true)
        {
            try { return operation(); }
            catch (Exception exception) when (stopwatch.Elapsed < maxLockWait
                && (IsLockError(exception) || retriesIfDenied && OperatingSystem.IsWindows() && exception is UnauthorizedAccessException))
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
}
