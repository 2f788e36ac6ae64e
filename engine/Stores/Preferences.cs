using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Engine;

/// <summary>
/// Small values that are stored by name and kept when the game ends: texts and whole numbers.
/// Changes stay in memory until <see cref="Save"/> writes all values to the disk, either all of them or none.
/// </summary>
public static class Preferences
{
    private static readonly JsonSerializerOptions jsonOptions =
        new() { WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private static Dictionary<string, object>? values;
    private static bool hasChanges;

    /// <summary>Why the file could not be read. Null again as soon as the file has been set aside.</summary>
    private static Exception? readError;

    private static string FilePath => Path.Combine(PlayerFiles.FolderPath, "preferences.json");

    /// <summary>A copy of the file from the last successful start. It is used if the file is damaged or lost.</summary>
    private static string BackupFile => FilePath + ".spare";

    private static Dictionary<string, object> Values => values ??= LoadValues();

    public static bool HasValue(string name) => Values.ContainsKey(name);

    public static string GetText(string name, string missing) =>
        Values.TryGetValue(name, out object? value) && value is string text ? text : missing;

    public static int GetNumber(string name, int missing) =>
        Values.TryGetValue(name, out object? value) && value is int number ? number : missing;

    public static void Set(string name, string text) => SetValue(name, text);

    public static void Set(string name, int number) => SetValue(name, number);

    public static void Delete(string name) => hasChanges |= Values.Remove(name);

    public static void DeleteAll()
    {
        hasChanges |= Values.Count > 0;
        Values.Clear();
    }

    /// <summary>Writes all values to the disk. Returns false if this fails. The old file then remains, and the game continues.</summary>
    public static bool Save()
    {
        if (!hasChanges) return true;
        try
        {
            RenameDamagedFile();
            AtomicFile.Write(FilePath, JsonSerializer.SerializeToUtf8Bytes(Values, jsonOptions));
            hasChanges = false;
            return true;
        }
        catch (Exception exception) when (AtomicFile.IsAccessError(exception))
        {
            Log.Error($"progress cannot be saved: {exception.Message}");
            return false;
        }
    }

    /// <summary>Discards the values in memory. The file is read again when the next value is needed.</summary>
    internal static void Reset() => (values, hasChanges, readError) = (null, false, null);

    private static void SetValue(string name, object value)
    {
        if (Values.TryGetValue(name, out object? old) && old.Equals(value)) return;
        Values[name] = value;
        hasChanges = true;
    }

    private static Dictionary<string, object> LoadValues()
    {
        if (System.IO.File.Exists(FilePath))
        {
            try
            {
                byte[] text = AtomicFile.Read(FilePath);
                Dictionary<string, object> whole = ParseValues(text);
                TryWrite(() => AtomicFile.Write(BackupFile, text));
                return whole;
            }
            catch (Exception exception) when (IsReadError(exception))
            {
                readError = exception;
                TryWrite(RenameDamagedFile);
            }
        }
        if (!System.IO.File.Exists(BackupFile)) return [];
        try
        {
            byte[] text = AtomicFile.Read(BackupFile);
            Dictionary<string, object> last = ParseValues(text);
            // Restores the main file, so that the next start finds it even if this one saves nothing.
            if (readError is null) TryWrite(() => AtomicFile.Write(FilePath, text));
            return last;
        }
        catch (Exception exception) when (IsReadError(exception))
        {
            Log.Error($"{BackupFile} is damaged too, so the player begins anew: {exception.Message}");
            return [];
        }
    }

    // As long as the damaged file can't be moved, it stays in its place, and nothing is saved over it.
    private static void RenameDamagedFile()
    {
        if (readError is null) return;
        AtomicFile.RenameDamaged(FilePath, readError);
        readError = null;
    }

    private static bool IsReadError(Exception exception) => exception is JsonException || AtomicFile.IsAccessError(exception);

    private static Dictionary<string, object> ParseValues(byte[] text)
    {
        // Some editors put a byte order mark at the beginning.
        ReadOnlyMemory<byte> letters = text.AsMemory(text.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? Encoding.UTF8.Preamble.Length : 0);
        using JsonDocument read = JsonDocument.Parse(letters);
        if (read.RootElement.ValueKind != JsonValueKind.Object) throw new JsonException("no list of names and values");
        var found = new Dictionary<string, object>();
        foreach (JsonProperty property in read.RootElement.EnumerateObject())
        {
            if (Name(property) is not { } name) Log.Warning($"{FilePath}: one of the names is damaged, so its value is left out");
            else if (Value(property.Value) is { } value) found[name] = value;
            else Log.Warning($"{FilePath}: '{name}' is neither a text nor a whole number, so it counts as never set");
        }
        return found;
    }

    private static string? Name(JsonProperty property)
    {
        try { return property.Name; }
        catch (InvalidOperationException) { return null; }
    }

    private static object? Value(JsonElement stored)
    {
        if (stored.ValueKind == JsonValueKind.Number) return stored.TryGetInt32(out int number) ? number : null;
        if (stored.ValueKind != JsonValueKind.String) return null;
        try { return stored.GetString(); }
        catch (InvalidOperationException) { return null; } // half of a surrogate pair
    }

    private static void TryWrite(Action write)
    {
        try { write(); }
        catch (Exception exception) when (AtomicFile.IsAccessError(exception)) { Log.Warning($"{FilePath}: {exception.Message}"); }
    }
}
