namespace Engine;

/// <summary>Files that are there whole or not at all, whenever the power goes.</summary>
public static class WholeFile
{
    /// <summary>Writes beside the file first and then puts the new one in its place.</summary>
    public static void Write(string path, ReadOnlySpan<byte> content)
    {
        string beside = path + ".new";
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using (var file = new FileStream(beside, FileMode.Create, FileAccess.Write))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        Replace(beside, path);
    }

    // A virus scanner may look at the old file just now: on Windows it cannot be replaced meanwhile.
    private static void Replace(string with, string path)
    {
        for (int tries = 1; ; tries++)
        {
            try
            {
                File.Move(with, path, overwrite: true);
                return;
            }
            catch (Exception slip) when (Refused(slip) && tries < 5) { Thread.Sleep(20); }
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
