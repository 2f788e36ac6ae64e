namespace Engine;

/// <summary>The reply to a web request, which arrives later.</summary>
public sealed class WebReply
{
    private Action<WebReply>? onDone;

    /// <summary>Whether the request has ended with a reply, an error or a timeout. Only changes between two frames.</summary>
    public bool IsDone { get; private set; }

    public string Text { get; private set; } = "";

    /// <summary>The error message if the request has failed, otherwise null.</summary>
    public string? ErrorMessage { get; private set; }

    public bool IsSuccess => IsDone && ErrorMessage is null;

    /// <summary>Lets a coroutine wait for the reply: <c>yield return reply.WaitUntilDone;</c></summary>
    public Wait WaitUntilDone => Wait.For(() => IsDone);

    /// <summary>Sets a method that is called between two frames when the reply has arrived or the request has failed.</summary>
    internal void SetCallback(Action<WebReply> onDone) => this.onDone = onDone;

    internal void Complete(string replyText, string? errorMessage)
    {
        Text = replyText;
        ErrorMessage = errorMessage;
        IsDone = true;
        onDone?.Invoke(this);
    }
}
