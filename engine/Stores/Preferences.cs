using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Engine;

/// <summary>
/// Small values that outlive the game, each under a name: texts and whole numbers.
/// They live in memory; <see cref="Save"/> puts all of them on the disk, whole or not at all.
/// </summary>
public static class Preferences
{
    private static readonly JsonSerializerOptions form =
        new() { WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private static Dictionary<string, object>? values;
    private static bool changed;

    /// <summary>Why the file could not be read, until it has been set aside.</summary>
    private static Exception? damage;

    private static string File => Path.Combine(Store.Folder, "preferences.json");

    /// <summary>The state of the last good start. It steps in when the file is damaged or lost.</summary>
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

    /// <summary>True once everything is safe on the disk. If not, the old file stands and the game goes on.</summary>
    public static bool Save()
    {
        if (!changed) return true;
        try
        {
            SetDamagedAside();
            WholeFile.Write(File, JsonSerializer.SerializeToUtf8Bytes(Values, form));
            changed = false;
            return true;
        }
        catch (Exception slip) when (WholeFile.Refused(slip))
        {
            Log.Error($"progress cannot be saved: {slip.Message}");
            return false;
        }
    }

    /// <summary>Forgets what is in memory; the next question reads the file.</summary>
    internal static void Fresh() => (values, changed, damage) = (null, false, null);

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
                byte[] text = WholeFile.Read(File);
                Dictionary<string, object> whole = Parse(text);
                Attempt(() => WholeFile.Write(Spare, text));
                return whole;
            }
            catch (Exception slip) when (Unreadable(slip))
            {
                damage = slip;
                Attempt(SetDamagedAside);
            }
        }
        if (!System.IO.File.Exists(Spare)) return [];
        try
        {
            byte[] text = WholeFile.Read(Spare);
            Dictionary<string, object> last = Parse(text);
            // The next start reads it too, whether or not this one saves anything.
            if (damage is null) Attempt(() => WholeFile.Write(File, text));
            return last;
        }
        catch (Exception slip) when (Unreadable(slip))
        {
            Log.Error($"{Spare} is damaged too, so the player begins anew: {slip.Message}");
            return [];
        }
    }

    // As long as it cannot be moved it stays where it is, and nothing is saved over it.
    private static void SetDamagedAside()
    {
        if (damage is null) return;
        WholeFile.SetAside(File, damage);
        damage = null;
    }

    private static bool Unreadable(Exception slip) => slip is JsonException || WholeFile.Refused(slip);

    private static Dictionary<string, object> Parse(byte[] text)
    {
        // Some editors put a mark before the first letter.
        ReadOnlyMemory<byte> letters = text.AsMemory(text.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? Encoding.UTF8.Preamble.Length : 0);
        using JsonDocument read = JsonDocument.Parse(letters);
        if (read.RootElement.ValueKind != JsonValueKind.Object) throw new JsonException("no list of names and values");
        var found = new Dictionary<string, object>();
        foreach (JsonProperty one in read.RootElement.EnumerateObject())
        {
            if (Name(one) is not { } name) Log.Warning($"{File}: one of the names is damaged, so its value is left out");
            else if (Value(one.Value) is { } value) found[name] = value;
            else Log.Warning($"{File}: '{name}' is neither a text nor a whole number, so it counts as never set");
        }
        return found;
    }

    private static string? Name(JsonProperty one)
    {
        try { return one.Name; }
        catch (InvalidOperationException) { return null; }
    }

    private static object? Value(JsonElement stored)
    {
        if (stored.ValueKind == JsonValueKind.Number) return stored.TryGetInt32(out int number) ? number : null;
        if (stored.ValueKind != JsonValueKind.String) return null;
        try { return stored.GetString(); }
        catch (InvalidOperationException) { return null; } // half a letter
    }

    private static void Attempt(Action write)
    {
        try { write(); }
        catch (Exception slip) when (WholeFile.Refused(slip)) { Log.Warning($"{File}: {slip.Message}"); }
    }
}
