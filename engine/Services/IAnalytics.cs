namespace Engine;

/// <summary>Sends analytics events about what players do. Sending never throws.</summary>
public interface IAnalytics
{
    /// <summary>Sends an event. Its values are strings, integers or doubles, and keep their order.</summary>
    void SendEvent(string eventName, params (string Name, object Value)[] parameters);
}

public sealed class RecordedAnalytics : IAnalytics
{
    /// <summary>One line for each event: "Buttons ScreenName=Pause But_Name=Boost".</summary>
    public List<string> EventLines { get; } = [];

    public void SendEvent(string eventName, params (string Name, object Value)[] parameters) =>
        EventLines.Add(string.Join(' ', parameters.Select(static v => FormattableString.Invariant($"{v.Name}={v.Value}")).Prepend(eventName)));
}
