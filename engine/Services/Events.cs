namespace Engine;

/// <summary>Analytics: receives what players do. It never throws.</summary>
public interface IEvents
{
    /// <summary>Sends an event. Its values are strings, integers or doubles, and keep their order.</summary>
    void Post(string name, params (string Name, object Value)[] values);
}

public sealed class RecordedEvents : IEvents
{
    /// <summary>One line for each event: "Buttons ScreenName=Pause But_Name=Boost".</summary>
    public List<string> Heard { get; } = [];

    public void Post(string name, params (string Name, object Value)[] values) =>
        Heard.Add(string.Join(' ', values.Select(static v => FormattableString.Invariant($"{v.Name}={v.Value}")).Prepend(name)));
}
