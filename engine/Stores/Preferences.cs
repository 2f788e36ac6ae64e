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
    internal static void Fresh() => (values, changed) = (null, false);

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
                Dictionary<string, object> whole = Parse(File);
                Attempt(static () => System.IO.File.Copy(File, Spare, overwrite: true));
                return whole;
            }
            catch (Exception slip) when (Unreadable(slip))
            {
                Attempt(() => WholeFile.SetAside(File, slip));
            }
        }
        if (!System.IO.File.Exists(Spare)) return [];
        try
        {
            Dictionary<string, object> last = Parse(Spare);
            // The next start reads it too, whether or not this one saves anything.
            Attempt(static () => System.IO.File.Copy(Spare, File));
            return last;
        }
        catch (Exception slip) when (Unreadable(slip))
        {
            Log.Error($"{Spare} is damaged too, so the player begins anew: {slip.Message}");
            return [];
        }
    }

    // Letters that are none are found only when their text is asked for.
    private static bool Unreadable(Exception slip) => slip is JsonException or InvalidOperationException || WholeFile.Refused(slip);

    private static Dictionary<string, object> Parse(string file)
    {
        using JsonDocument read = JsonDocument.Parse(System.IO.File.ReadAllBytes(file));
        if (read.RootElement.ValueKind != JsonValueKind.Object) throw new JsonException("no list of names and values");
        var found = new Dictionary<string, object>();
        foreach (JsonProperty one in read.RootElement.EnumerateObject())
            found[one.Name] = one.Value.ValueKind switch
            {
                JsonValueKind.String => one.Value.GetString()!,
                JsonValueKind.Number when one.Value.TryGetInt32(out int number) => number,
                _ => throw new JsonException($"'{one.Name}' is neither a text nor a whole number"),
            };
        return found;
    }

    private static void Attempt(Action write)
    {
        try { write(); }
        catch (Exception slip) when (WholeFile.Refused(slip)) { Log.Warning($"{File}: {slip.Message}"); }
    }
}
