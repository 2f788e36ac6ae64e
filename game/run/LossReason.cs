namespace Game;

/// <summary>Why the hero lost a run without a fall. The player reads the text in a message.</summary>
internal sealed class LossReason(Func<string> getText)
{
    public static readonly LossReason TimeUp = new(static () => Texts.TimeUp), RobberEscaped = new(static () => Texts.RobberEscaped),
        OutOfEnergy = new(static () => Texts.OutOfEnergy);

    public string Text => getText();
}
