using System.Diagnostics;
using Engine;

namespace Desktop;

/// <summary>
/// Ensures that only one running game uses a folder of player files. Two games would overwrite each other's progress.
/// </summary>
internal static class SingleInstance
{
    // How long a new game waits for a previous one that is just closing.
    private static readonly TimeSpan lockTimeout = TimeSpan.FromSeconds(2);

    /// <summary>
    /// Locks the folder with the player's files until the result is disposed. Returns null if another game has locked it and doesn't exit soon.
    /// </summary>
    internal static IDisposable? TryLockPlayerFolder()
    {
        var stopwatch = Stopwatch.StartNew();
        while (true)
        {
            if (TryLockPlayerFolderOnce() is { } folderLock) return folderLock;
            if (stopwatch.Elapsed > lockTimeout) return null;
            Thread.Sleep(50);
        }
    }

    private static IDisposable? TryLockPlayerFolderOnce()
    {
        try
        {
            // Other users of the computer can't open the folder. Otherwise, they could lock its files too, and the game wouldn't start.
            if (OperatingSystem.IsWindows()) Directory.CreateDirectory(PlayerFiles.FolderPath);
            else Directory.CreateDirectory(PlayerFiles.FolderPath, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
            return new FileStream(Path.Combine(PlayerFiles.FolderPath, "playing"), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
        }
        catch (IOException exception) when (AtomicFile.IsLockError(exception))
        {
            return null;
        }
        // If the folder isn't writable, the game can't overwrite anything and needs no lock.
        catch (Exception exception) when (AtomicFile.IsFileAccessError(exception))
        {
            return new MemoryStream();
        }
    }
}
