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
    private static readonly JsonSerializerOptions options =
        new() { WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private static Dictionary<string, object>? values;
    private static bool changed;

    /// <summary>Why the file could not be read. Null again as soon as the file has been set aside.</summary>
    private static Exception? damage;

    private static string File => Path.Combine(PlayerFiles.Folder, "preferences.json");

    /// <summary>A copy of the file from the last successful start. It is used if the file is damaged or lost.</summary>
    private static string Spare => File + ".spare";

    private static Dictionary<string, object> Values => values ??= Read();

    public static bool Has(string name) => Values.ContainsKey(name);

    public static string Text(string name, string missing) =>
        Values.TryGetValue(name, out object? value) && value is string text ? text : missing;

    public static int Number(string name, int missing) =>
        Values.TryGetValue(name, out object? value) && value is int number ? number : missing;

    public static void Set(string name, string text) => Put(name, text);

    public static void Set(string name, int number) => Put(name, number);

    public static void Delete(string name) => changed |= Values.Remove(name);

    public static void DeleteAll()
    {
        changed |= Values.Count > 0;
        Values.Clear();
    }

    /// <summary>Writes all values to the disk. Returns false if this fails. The old file then remains, and the game continues.</summary>
    public static bool Save()
    {
        if (!changed) return true;
        try
        {
            SetDamagedAside();
            AtomicFile.Write(File, JsonSerializer.SerializeToUtf8Bytes(Values, options));
            changed = false;
            return true;
        }
        catch (Exception exception) when (AtomicFile.IsAccessError(exception))
        {
            Log.Error($"progress cannot be saved: {exception.Message}");
            return false;
        }
    }

    /// <summary>Discards the values in memory. The file is read again when the next value is needed.</summary>
    internal static void Reset() => (values, changed, damage) = (null, false, null);

    private static void Put(string name, object value)
    {
        if (Values.TryGetValue(name, out object? old) && old.Equals(value)) return;
        Values[name] = value;
        changed = true;
    }

    private static Dictionary<string, object> Read()
    {
        if (System.IO.File.Exists(File))
        {
            try
            {
                byte[] text = AtomicFile.Read(File);
                Dictionary<string, object> whole = Parse(text);
                TryWrite(() => AtomicFile.Write(Spare, text));
                return whole;
            }
            catch (Exception exception) when (IsUnreadable(exception))
            {
                damage = exception;
                TryWrite(SetDamagedAside);
            }
        }
        if (!System.IO.File.Exists(Spare)) return [];
        try
        {
            byte[] text = AtomicFile.Read(Spare);
            Dictionary<string, object> last = Parse(text);
            // Restores the main file, so that the next start finds it even if this one saves nothing.
            if (damage is null) TryWrite(() => AtomicFile.Write(File, text));
            return last;
        }
        catch (Exception exception) when (IsUnreadable(exception))
        {
            Log.Error($"{Spare} is damaged too, so the player begins anew: {exception.Message}");
            return [];
        }
    }

    // As long as the damaged file can't be moved, it stays in its place, and nothing is saved over it.
    private static void SetDamagedAside()
    {
        if (damage is null) return;
        AtomicFile.SetAside(File, damage);
        damage = null;
    }

    private static bool IsUnreadable(Exception exception) => exception is JsonException || AtomicFile.IsAccessError(exception);

    private static Dictionary<string, object> Parse(byte[] text)
    {
        // Some editors put a byte order mark at the beginning.
        ReadOnlyMemory<byte> letters = text.AsMemory(text.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? Encoding.UTF8.Preamble.Length : 0);
        using JsonDocument read = JsonDocument.Parse(letters);
        if (read.RootElement.ValueKind != JsonValueKind.Object) throw new JsonException("no list of names and values");
        var found = new Dictionary<string, object>();
        foreach (JsonProperty property in read.RootElement.EnumerateObject())
        {
            if (Name(property) is not { } name) Log.Warning($"{File}: one of the names is damaged, so its value is left out");
            else if (Value(property.Value) is { } value) found[name] = value;
            else Log.Warning($"{File}: '{name}' is neither a text nor a whole number, so it counts as never set");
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
        catch (Exception exception) when (AtomicFile.IsAccessError(exception)) { Log.Warning($"{File}: {exception.Message}"); }
    }
}
