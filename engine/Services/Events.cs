namespace Engine;

/// <summary>Analytics: hears what players do. It never fails towards the one who tells.</summary>
public interface IEvents
{
    /// <summary>Values are texts, whole numbers or doubles, in the order in which they are given.</summary>
    void Post(string name, params (string Name, object Value)[] values);
}

public sealed class RecordedEvents : IEvents
{
    /// <summary>One line an event: "Buttons ScreenName=Pause But_Name=Boost".</summary>
    public List<string> Heard { get; } = [];

    public void Post(string name, params (string Name, object Value)[] values) =>
        Heard.Add(string.Join(' ', values.Select(static v => FormattableString.Invariant($"{v.Name}={v.Value}")).Prepend(name)));
}
