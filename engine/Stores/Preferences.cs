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

    /// <summary>Why the file couldn't be read. Null if it could be read, or once the damaged file has been renamed.</summary>
    private static Exception? fileReadError;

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

    /// <summary>Writes all values to the disk atomically. Returns false if this fails. The old file then remains, and the game continues.</summary>
    public static bool Save()
    {
        if (!hasUnsavedChanges) return true;
        try
        {
            RenameDamagedFile();
            AtomicFile.Write(FilePath, JsonSerializer.SerializeToUtf8Bytes(ValuesByName, jsonOptions));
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
        fileReadError = null;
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
        if (!File.Exists(FilePath)) return null;
        try
        {
            byte[] text = AtomicFile.ReadBytes(FilePath);
            Dictionary<string, object> loadedValues = ParseValues(text);
            TryWriteFile(() => AtomicFile.Write(BackupFilePath, text));
            return loadedValues;
        }
        catch (Exception exception) when (IsReadError(exception))
        {
            fileReadError = exception;
            TryWriteFile(RenameDamagedFile);
            return null;
        }
    }

    private static Dictionary<string, object>? LoadValuesFromBackupFile()
    {
        if (!File.Exists(BackupFilePath)) return null;
        try
        {
            byte[] text = AtomicFile.ReadBytes(BackupFilePath);
            Dictionary<string, object> loadedValues = ParseValues(text);
            // Restores the main file at once, because the game may not save anything before it ends.
            if (fileReadError is null) TryWriteFile(() => AtomicFile.Write(FilePath, text));
            return loadedValues;
        }
        catch (Exception exception) when (IsReadError(exception))
        {
            Log.Error($"{BackupFilePath} is damaged too, so the player starts from the beginning: {exception.Message}");
            return null;
        }
    }

    // Throws if the damaged file can't be renamed, so that Save fails instead of overwriting it.
    private static void RenameDamagedFile()
    {
        if (fileReadError is null) return;
        AtomicFile.RenameDamagedFile(FilePath, fileReadError);
        fileReadError = null;
    }

    private static bool IsReadError(Exception exception) => exception is JsonException || AtomicFile.IsFileAccessError(exception);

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
