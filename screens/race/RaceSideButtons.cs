using Engine;

namespace Game;

/// <summary>
/// The two buttons beside the Play button on the race screens. Their kinds are chosen at random from three: characters, free offers and sharing.
/// </summary>
internal static class RaceSideButtons
{
    private static readonly string[] leftButtonNames = ["Character_Btn", "L_FreeBtn", "L_ShareBtn"];
    private static readonly string[] rightButtonNames = ["R_AvatarBtn", "Boost_Btn", "R_ShareBtn"];

    /// <summary>Chooses two different kinds of buttons at random. The percentages are the probabilities of the kinds 0 to 2.</summary>
    public static (int LeftKind, int RightKind) ChooseButtonKinds(int[] kindPercentages, RandomInRange randomInRange)
    {
        int leftKind = WeightedChoice.FindIndex(kindPercentages, randomInRange(0, 100));
        int[] otherKinds = [.. Enumerable.Range(0, 3).Where(kind => kind != leftKind)];
        int remainingPercent = 100 - kindPercentages[leftKind];
        int randomPercent = remainingPercent > 0 ? randomInRange(0, remainingPercent) : 0;
        return (leftKind, randomPercent < kindPercentages[otherKinds[0]] ? otherKinds[0] : otherKinds[1]);
    }

    /// <summary>Shows two random buttons on a panel, and hides the others.</summary>
    /// <param name="panel">The panel with the buttons.</param>
    /// <param name="kindPercentages">The probability of each kind of button.</param>
    /// <param name="areVisible">Whether to show any buttons.</param>
    /// <param name="randomInRange">Returns a random number in a range.</param>
    public static void ShowRandomButtons(SceneObject panel, int[] kindPercentages, bool areVisible, RandomInRange randomInRange)
    {
        (int leftKind, int rightKind) = ChooseButtonKinds(kindPercentages, randomInRange);
        for (int kind = 0; kind < 3; kind++)
        {
            panel.GetWidget(leftButtonNames[kind]).IsActive = areVisible && kind == leftKind;
            panel.GetWidget(rightButtonNames[kind]).IsActive = areVisible && kind == rightKind;
        }
    }
}
