using System.Numerics;
using Engine;

namespace Game;

/// <summary>Moves the icons that fly from collected pick-ups to the counters on the screen.</summary>
public sealed class PickupIcons : PanelComponent
{
    /// <summary>The index at which the search for an unused icon begins.</summary>
    private int iconSearchStartIndex;

    /// <summary>An object pool of icons. The size of the pool limits how many icons can fly at the same time.</summary>
    private SceneObject[] iconPool = [];

    private static IReadOnlyList<IconFlight> Flights => Screens.IconFlights.All;

    public override void OnCreated()
    {
        iconSearchStartIndex = 0;
        iconPool = [.. Object.Children];
        OnClosed();
    }

    /// <summary>Shows the flying icons again, for example after a pause.</summary>
    protected override void OnOpened()
    {
        if (Flights.Count == 0) OnClosed();
        foreach (IconFlight flight in Flights) flight.Icon?.IsActive = true;
    }

    public override void FrameStep() => MoveFlyingIcons();

    protected override void OnClosed()
    {
        foreach (SceneObject icon in iconPool) icon.IsActive = false;
    }

    /// <summary>Shows the flying icons during runs only.</summary>
    internal void OnScreenChanged()
    {
        bool isRaceScreen = Screens.CurrentScreenProperties.IsRaceScreen;
        if (isRaceScreen)
        {
            Screens.IconFlights.Clear();
            OnClosed();
        }
        // If a run directly follows another one, hide the flying icons of the previous run.
        bool wasVisible = Object.IsVisible, isNextRun = wasVisible && Screens.PreviousScreen == Screens.CurrentScreen;
        bool isVisible = isRaceScreen || Screens.CurrentScreen == GameScreen.InRun && !isNextRun;
        if (wasVisible && !isVisible)
            foreach (SceneObject letter in Screens.WordDisplay.FlyingLetters) letter.IsActive = false;
        Object.IsActive = isVisible;
    }

    /// <summary>Moves all flying icons for one frame.</summary>
    private void MoveFlyingIcons()
    {
        IReadOnlyList<IconFlight> flights = Flights;
        for (int i = 0; i < flights.Count; i++)
        {
            IconFlight flight = flights[i];
            if (!flight.HasStarted) AssignFreeIcon(flight);
            MoveIcon(flight);
            flight.Progress += Clock.DeltaTime * 2 * flight.Speed;
            if (flight.Progress < 1) continue;

            ReleaseIcon(flight);
            Screens.IconFlights.Remove(flight);
            i--;
        }
    }

    // Assigns an unused icon to a flight. Without one, the flight is invisible, but the counter still increases.
    private void AssignFreeIcon(IconFlight flight)
    {
        flight.HasStarted = true;
        IReadOnlyList<SceneObject> pool = iconPool;
        if (flight.IsLetter) pool = Run.IsRace ? RaceManager.Display.FlyingLetters : Screens.WordDisplay.FlyingLetters;
        int iconIndex = Enumerable.Range(iconSearchStartIndex, pool.Count).FirstOrDefault(i => pool[i % pool.Count] is { IsActive: false }, -1);
        if (iconIndex < 0) return;

        iconIndex %= pool.Count;
        SceneObject freeIcon = pool[iconIndex];
        iconSearchStartIndex = iconIndex + 1;
        freeIcon.IsActive = true;
        flight.Icon = freeIcon;
        flight.IconWidget = freeIcon.Get<Widget>();
        if (freeIcon.Get<Text>() is { } text)
        {
            text.Value = flight.Letter ?? "";
            text.Color = flight.LetterColor;
            text.FontSize = flight.FontSize;
        }
        else freeIcon.Get<Image>()!.Picture = flight.Picture;
    }

    private static void MoveIcon(IconFlight flight)
    {
        if (flight.Icon is not { IsDestroyed: false } widget) return;

        // The y positions of flights are measured from the top of the screen, but the y positions of widgets from the bottom.
        Vector3 position = EasingFunctions.GetBezierPoint(flight.StartPosition, flight.ControlPoint, flight.EndPosition, flight.Progress);
        widget.Position = new(position.X, Screen.Height - position.Y, 0);
        if (flight.IsLetter) return;
        Vector2 startSize = new(flight.StartWidth, flight.StartHeight), endSize = new(flight.EndWidth, flight.EndHeight);
        flight.IconWidget!.Size = EasingFunctions.GetBezierPoint(startSize, new(flight.ControlWidth, flight.ControlHeight), endSize, flight.Progress);
    }

    private static void ReleaseIcon(IconFlight flight)
    {
        if (flight.Icon is { IsDestroyed: false } widget) widget.IsActive = false;
        flight.Icon = null;
        flight.HasStarted = false;
    }
}
