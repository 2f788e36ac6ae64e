using Engine;

namespace Game;

/// <summary>Converts lists to JSON: an object with the list in its only member `Items`.</summary>
public static class JsonHelper
{
    public static T[]? FromJson<T>(string json) => Json.Deserialize<Wrapper<T>>(json)?.Items;

    public static string ToJson<T>(T[] array, bool prettyPrint = false) => Json.Serialize(new Wrapper<T> { Items = array }, prettyPrint);

    public sealed class Wrapper<T>
    {
        public T[]? Items;
    }
}
