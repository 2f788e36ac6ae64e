using static Game.QEL_Constants;

namespace Game;

// Lucky wheel: counts the player's spins. A player without spins gets a free one a day after the last spin.
public sealed partial class QEL_Hero
{
    public void add_LuckyWheel_SpinCount(int count)
    {
        nLuckyWheel_SpinCount = QEL_Preference.getInstance()._Get(playerPref_SpinCount, nLuckyWheel_SpinCount) + count;
        QEL_Preference.getInstance()._Set(playerPref_SpinCount, nLuckyWheel_SpinCount);
    }

    /// <summary>Removes spins, and restarts the 24 hours until the next free spin.</summary>
    public void decrease_LuckyWheel_SpinCount(int count)
    {
        nLuckyWheel_SpinCount = Math.Max(0, nLuckyWheel_SpinCount - count);
        QEL_Preference.getInstance()._Set(playerPref_SpinCount, nLuckyWheel_SpinCount);
        RestartFreeSpinDelay();
        nLuckyWheelHandAnim = 1;
        QEL_Preference.getInstance()._Set(playerPref_LW_HandAnim, nLuckyWheelHandAnim);
        QEL_Preference.getInstance()._SaveAll();
    }

    /// <summary>Adds the free spin if it is due, and lets the home screen show this.</summary>
    public void bCanAdd_Spin()
    {
        bool isSpinDue = nLuckyWheel_SpinCount <= 0 && GetSecondsSinceLastSpin() >= SECONDS_PER_DAY;
        if (!isSpinDue)
        {
            QEL_GameView.bLuckywheelAddingAnimEnabled = false;
            return;
        }
        add_LuckyWheel_SpinCount(1);
        RestartFreeSpinDelay();
        QEL_Preference.getInstance()._SaveAll();
        if (QEL_GameView.bInappAlert) return;
        HomeScreenManager.StartLuckyWheelAnim();
        QEL_GameView.bLuckywheelAddingAnimEnabled = true;
    }

    /// <summary>Returns the time until the next free spin as text. Adds the spin if it is due.</summary>
    public string getRemainingTimeFr_Spin_Adding()
    {
        long secondsWaited = GetSecondsSinceLastSpin();
        if (secondsWaited >= SECONDS_PER_DAY) bCanAdd_Spin();
        return RemainingTime.FormatRestOf24Hours(secondsWaited, " : ");
    }

    private long GetSecondsSinceLastSpin() =>
        (long)StoredTime.GetElapsedTime(ref fLuckyWheel_Spin_AddedTime, QEL_GameView.currentTimeSecs(), playerPref_SpinTime);

    private void RestartFreeSpinDelay() =>
        StoredTime.SetToCurrentTime(ref fLuckyWheel_Spin_AddedTime, QEL_GameView.currentTimeSecs(), playerPref_SpinTime);
}
