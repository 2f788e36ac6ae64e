namespace Engine;

/// <summary>Receives analytics events about what players do. Sending an event never throws.</summary>
public interface IAnalytics
{
    /// <summary>Sends an event. Its values are strings, integers or doubles, and keep their order.</summary>
    void SendEvent(string name, params (string Name, object Value)[] values);
}

public sealed class RecordedAnalytics : IAnalytics
{
    /// <summary>One line for each event: "Buttons ScreenName=Pause But_Name=Boost".</summary>
    public List<string> EventLines { get; } = [];

    public void SendEvent(string name, params (string Name, object Value)[] values) =>
        EventLines.Add(string.Join(' ', values.Select(static v => FormattableString.Invariant($"{v.Name}={v.Value}")).Prepend(name)));
}
