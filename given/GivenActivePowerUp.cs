/*
 * Offers an ActivePowerUp under other names and adds values that it doesn't hold itself. Animation
 * times live in a State kept beside each power-up, start times are converted between scene time
 * and run time, and the icon members refresh the icon before they return a reference to it.
 */
using System.Runtime.CompilerServices;
using Engine;
using static Game.RunTimeConversion;

namespace Game;

public static class GivenActivePowerUp
{
    extension(ActivePowerUp up)
    {
        public ref float fAnimStrtTime => ref GetState(up).fAnimStrtTime;
        public ref float fAnimTotTime => ref GetState(up).fAnimTotTime;

        // ---- rules/ActivePowerUps.cs

        public int ID { get => (int)up.Kind; set => up.Kind = (PowerUpKind)value; }
        public ref Rect drawPos => ref UpdateIcon(up).IconArea;
        public ref Picture? pSprite => ref UpdateIcon(up).Picture;
        public float fStrtTime { get => ToSceneTime(up.StartTime); set => up.StartTime = ToRunTime(value); }
        public ref float fTotTime => ref up.DurationSeconds;
    }

    // The game itself doesn't store the icon of an active power-up, because PowerUpDisplay knows it.
    private static ActivePowerUp UpdateIcon(ActivePowerUp up)
    {
        int index = Screens.pQelDispProp.IndexOf(up);
        // While the power-up is displayed, each access moves the icon area to its present place,
        // so an assigned drawPos lasts only until the next access. A picture that is already set
        // is kept.
        if (index >= 0) (up.IconArea, up.Picture) = (PowerUpDisplay.GetFlightTarget(index), up.Picture ?? PelloranGame.Current.Pictures.GetPowerUp(up.Kind));
        return up;
    }

    private sealed class State
    {
        public float fAnimStrtTime, fAnimTotTime = 1;
    }

    /// <summary>
    /// Weak keys let a finished power-up be collected together with its state.
    /// </summary>
    private static readonly ConditionalWeakTable<ActivePowerUp, State> states = [];
    private static State GetState(ActivePowerUp up) => states.GetOrCreateValue(up);
}
