using System.Security.Cryptography;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Engine;

/// <summary>Stores texts and whole numbers by name. Changes stay in memory until <see cref="Save"/> writes all values to the disk.</summary>
public static class Preferences
{
    private static readonly JsonSerializerOptions jsonOptions =
        new() { WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private static Dictionary<string, object>? valuesByName;
    private static bool hasUnsavedChanges;

    /// <summary>The hashes of all contents that this game has read from the file or written to it.</summary>
    private static readonly HashSet<string> knownFileHashes = [];

    /// <summary>
    /// Whether the last save was refused because the file contains other progress than this game has read, for example from another computer that
    /// uses the same folder. The next start of the game reads it.
    /// </summary>
    public static bool IsChangedElsewhere { get; private set; }

    private static string FilePath => Path.Combine(PlayerFiles.FolderPath, "preferences.json");

    /// <summary>A copy of the file from the last successful start. It is used if the file is damaged or lost.</summary>
    private static string BackupFilePath => FilePath + ".spare";

    private static Dictionary<string, object> ValuesByName => valuesByName ??= LoadValues();

    public static bool HasValue(string name) => ValuesByName.ContainsKey(name);

    public static string GetText(string name, string defaultValue) =>
        ValuesByName.TryGetValue(name, out object? value) && value is string text ? text : defaultValue;

    public static int GetNumber(string name, int defaultValue) =>
        ValuesByName.TryGetValue(name, out object? value) && value is int number ? number : defaultValue;

    public static void Set(string name, string text) => SetValue(name, text);

    public static void Set(string name, int number) => SetValue(name, number);

    public static void Delete(string name) => hasUnsavedChanges |= ValuesByName.Remove(name);

    public static void DeleteAll()
    {
        hasUnsavedChanges |= ValuesByName.Count > 0;
        ValuesByName.Clear();
    }

    /// <summary>
    /// Writes all values to the disk atomically. Returns false if this fails, or if it would overwrite progress that this game hasn't read. The old
    /// file then remains, and the game continues.
    /// </summary>
    public static bool Save()
    {
        if (!hasUnsavedChanges) return true;
        try
        {
            WriteMainFile(JsonSerializer.SerializeToUtf8Bytes(ValuesByName, jsonOptions));
            hasUnsavedChanges = false;
            return true;
        }
        catch (Exception exception) when (AtomicFile.IsFileAccessError(exception))
        {
            Log.Error($"progress cannot be saved: {exception.Message}");
            return false;
        }
    }

    /// <summary>Discards the values in memory. The file is read again when the next value is needed.</summary>
    internal static void DiscardLoadedValues()
    {
        valuesByName = null;
        hasUnsavedChanges = false;
        knownFileHashes.Clear();
        IsChangedElsewhere = false;
    }

    private static void SetValue(string name, object value)
    {
        if (ValuesByName.TryGetValue(name, out object? oldValue) && oldValue.Equals(value)) return;
        ValuesByName[name] = value;
        hasUnsavedChanges = true;
    }

    private static Dictionary<string, object> LoadValues() => LoadValuesFromMainFile() ?? LoadValuesFromBackupFile() ?? [];

    private static Dictionary<string, object>? LoadValuesFromMainFile()
    {
        try
        {
            byte[] text = AtomicFile.ReadBytes(FilePath);
            Dictionary<string, object> loadedValues = ParseValues(text);
            knownFileHashes.Add(ComputeHash(text));
            TryWriteFile(() => AtomicFile.Write(BackupFilePath, text));
            return loadedValues;
        }
        catch (Exception exception) when (exception is FileNotFoundException or DirectoryNotFoundException) { }
        catch (JsonException exception) { TryWriteFile(() => AtomicFile.RenameDamagedFile(FilePath, exception)); }
        catch (Exception exception) when (AtomicFile.IsFileAccessError(exception))
        {
            // The file may be intact, for example if a network drive doesn't respond. Save doesn't overwrite it, so the next start can read it.
            Log.Error($"{FilePath} can't be read, so nothing is saved until the next start. If this happens at each start, delete the file. "
                + $"The game then continues with its last copy. {exception.Message}");
        }
        return null;
    }

    private static Dictionary<string, object>? LoadValuesFromBackupFile()
    {
        if (!File.Exists(BackupFilePath)) return null;
        try
        {
            byte[] text = AtomicFile.ReadBytes(BackupFilePath);
            Dictionary<string, object> loadedValues = ParseValues(text);
            Log.Warning($"{FilePath} is missing, damaged or unreadable. "
                + $"The game continues with its copy from {File.GetLastWriteTime(BackupFilePath):yyyy-MM-dd HH:mm}.");
            // Restores the main file at once, because the game may not save anything before it ends.
            TryWriteFile(() => WriteMainFile(text));
            return loadedValues;
        }
        catch (Exception exception) when (exception is JsonException || AtomicFile.IsFileAccessError(exception))
        {
            Log.Error($"{BackupFilePath} can't be read either, so the player starts from the beginning: {exception.Message}");
            return null;
        }
    }

    private static void WriteMainFile(byte[] text)
    {
        EnsureFileIsKnown();
        // Before writing, because a network drive can report an error after it has replaced the file.
        knownFileHashes.Add(ComputeHash(text));
        AtomicFile.Write(FilePath, text);
    }

    // Throws if the file has a content that this game has neither read nor written. An earlier content of this game may be overwritten, because a cloud
    // service can restore it.
    private static void EnsureFileIsKnown()
    {
        IsChangedElsewhere = false;
        try { IsChangedElsewhere = !knownFileHashes.Contains(ComputeHash(File.ReadAllBytes(FilePath))); }
        catch (Exception exception) when (exception is FileNotFoundException or DirectoryNotFoundException) { }
        // Another program has locked the file that this game has written.
        catch (Exception exception) when (AtomicFile.IsFileAccessError(exception) && knownFileHashes.Count > 0) { }
        if (IsChangedElsewhere)
            throw new IOException($"{FilePath} was changed by another computer or program. The next start of the game continues with it");
    }

    private static string ComputeHash(byte[] text) => Convert.ToHexString(SHA256.HashData(text));

    private static Dictionary<string, object> ParseValues(byte[] utf8Text)
    {
        // Skips the byte order mark that some editors write at the beginning.
        int start = utf8Text.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? Encoding.UTF8.Preamble.Length : 0;
        using JsonDocument document = JsonDocument.Parse(utf8Text.AsMemory(start));
        if (document.RootElement.ValueKind != JsonValueKind.Object) throw new JsonException("no list of names and values");
        var parsedValues = new Dictionary<string, object>();
        foreach (JsonProperty property in document.RootElement.EnumerateObject())
        {
            if (ReadName(property) is not { } name) Log.Warning($"{FilePath}: one of the names is damaged, so its value is left out");
            else if (ReadValue(property.Value) is { } value) parsedValues[name] = value;
            else Log.Warning($"{FilePath}: '{name}' is neither a text nor a whole number, so it counts as never set");
        }
        return parsedValues;
    }

    private static string? ReadName(JsonProperty property)
    {
        try { return property.Name; }
        catch (InvalidOperationException) { return null; }
    }

    private static object? ReadValue(JsonElement element)
    {
        if (element.ValueKind == JsonValueKind.Number) return element.TryGetInt32(out int number) ? number : null;
        if (element.ValueKind != JsonValueKind.String) return null;
        try { return element.GetString(); }
        catch (InvalidOperationException) { return null; } // half of a surrogate pair
    }

    private static void TryWriteFile(Action writeFile)
    {
        try { writeFile(); }
        catch (Exception exception) when (AtomicFile.IsFileAccessError(exception)) { Log.Warning($"{FilePath}: {exception.Message}"); }
    }
}
