using System.Text;
using Engine;

namespace Game;

/// <summary>Stores an object in a separate file among the player's files.</summary>
public static class qel_SerializerLocalStore
{
    public static void Save<T>(string _filenameWithExtension, T data)
    {
        string path = Place(_filenameWithExtension);
        try { AtomicFile.Write(path, Encoding.UTF8.GetBytes(Json.Serialize(data, isIndented: true))); }
        catch (Exception slip) when (AtomicFile.IsFileAccessError(slip)) { Log.Error($"{path} cannot be written: {slip.Message}"); }
    }

    public static T? Load<T>(string _filenameWithExtension)
    {
        string path = Place(_filenameWithExtension);
        try { return File.Exists(path) ? Json.Deserialize<T>(Encoding.UTF8.GetString(AtomicFile.ReadBytes(path))) : default; }
        catch (Exception slip) when (AtomicFile.IsFileAccessError(slip))
        {
            Log.Error($"{path} cannot be read: {slip.Message}");
            return default;
        }
    }

    public static void delete(string _filenameWithExtension)
    {
        string path = Place(_filenameWithExtension);
        try { File.Delete(path); }
        catch (Exception slip) when (AtomicFile.IsFileAccessError(slip)) { Log.Error($"{path} cannot be deleted: {slip.Message}"); }
    }

    // A name that leads out of the folder is a mistake or an attack.
    private static string Place(string name) =>
        name.Length > 0 && !name.Contains("..", StringComparison.Ordinal) && name.IndexOfAny(['/', '\\', ':']) < 0
            ? Path.Combine(PlayerFiles.FolderPath, name)
            : throw new ArgumentException($"'{name}' is no plain file name", nameof(name));
}
