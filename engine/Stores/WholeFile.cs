namespace Engine;

/// <summary>Files that are there whole or not at all, whenever the power goes.</summary>
public static class WholeFile
{
    /// <summary>Writes beside the file first and then puts the new one in its place.</summary>
    /// <param name="ownersOnly">Nobody else can read it, from its first moment on.</param>
    public static void Write(string path, ReadOnlySpan<byte> content, bool ownersOnly = false)
    {
        string beside = path + ".new";
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var form = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (ownersOnly && !OperatingSystem.IsWindows()) form.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        try
        {
            using (var file = new FileStream(beside, form))
            {
                file.Write(content);
                file.Flush(flushToDisk: true);
            }
            Patiently(() => { File.Move(beside, path, overwrite: true); return true; }, tries: 5);
        }
        catch (Exception slip) when (Refused(slip))
        {
            // On a full disk half a file would only take room.
            if (File.Exists(beside)) File.Delete(beside);
            throw;
        }
    }

    public static byte[] Read(string path) => Patiently(() => File.ReadAllBytes(path), tries: 50);

    public static string ReadText(string path) => Patiently(() => File.ReadAllText(path), tries: 50);

    // A virus scanner or a backup may hold the file just now: it is free again in a moment.
    private static T Patiently<T>(Func<T> work, int tries)
    {
        for (; ; tries--)
        {
            try { return work(); }
            catch (Exception slip) when (Refused(slip) && slip is not (FileNotFoundException or DirectoryNotFoundException) && tries > 1) { Thread.Sleep(20); }
        }
    }

    /// <summary>Keeps a damaged file for whoever wants to look at it, out of the way of a good one.</summary>
    public static void SetAside(string path, Exception why)
    {
        File.Move(path, path + ".damaged", overwrite: true);
        Log.Error($"{path} is damaged and set aside: {why.Message}");
    }

    /// <summary>What the system says when a disk is full, a folder is read-only or a file is held by somebody else.</summary>
    public static bool Refused(Exception slip) => slip is IOException or UnauthorizedAccessException;
}
