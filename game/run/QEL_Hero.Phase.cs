using Engine;

namespace Game;

// How far a run has come. Everybody may read these flags, and the phase follows from them at every moment. Only this file writes
// them, a method a deed: whoever finds a new way to end a run calls one of these.
public sealed partial class QEL_Hero
{
    public static bool bStrtButton; // a run has begun
    public static bool bMissionIntro; // the card of its mission has gone
    public static bool bRobbingSceneFinished; // its robbery is over, or it has none
    public static bool bAIplayerStart; // the robber flees

    public static bool bGameOver; // the run has ended
    public static bool bLevelUp; // by a catch
    public static bool bLevelFailed; // it stays lost, and that isn't counted yet

    public bool bMissionCompleted; // the mission is won
    public bool bMissionManualEnding; // it is lost by its rules: no key helps

    public bool bLevelUpButtonPressed; // after a catch the player goes on
    public bool bNextAIPlayerGonnaPickPurse; // then another robber comes for the bag
    public bool b10thEnemyCaught; // the last one is caught: nobody comes for the bag any more

    /// <summary>The run is held, and with it its figures and all that flies.</summary>
    public static bool bPauseButton
    {
        get => Bodies.Held;
        set => Bodies.Held = value;
    }

    internal RunPhase Phase =>
        !bStrtButton ? RunPhase.None
        : !bMissionIntro ? RunPhase.Card
        : !bRobbingSceneFinished ? RunPhase.Robbery
        : bNextAIPlayerGonnaPickPurse ? RunPhase.NextRobber
        : !bGameOver ? RunPhase.Running
        : isAIplayerAvailable && bLevelUp ? bLevelUpButtonPressed ? RunPhase.BagComesBack : RunPhase.Caught
        : OnMission && bMissionCompleted ? RunPhase.Won
        : RunPhase.Lost;

    // ---- It begins

    /// <summary>Whatever the last run came to.</summary>
    private void clearPhase()
    {
        bPauseButton = bGameOver = bLevelUp = bLevelFailed = bMissionCompleted = bMissionManualEnding = false;
        bNextAIPlayerGonnaPickPurse = bLevelUpButtonPressed = b10thEnemyCaught = bBagMovingInCurve = false;
        lastStep = default;
        QEL_AnimStatesCntrler.End = EndMotion.Pending;
    }

    /// <summary>Behind the card of its mission, or at once.</summary>
    internal static void start(bool card) => (bStrtButton, bPauseButton, bMissionIntro) = (true, false, !card);

    internal static void leaveCard() => bMissionIntro = true;

    /// <summary>He has the bag and runs; or a new one is there, who hasn't.</summary>
    internal static void robberFlees(bool flees) => bAIplayerStart = flees;

    /// <summary>The hero is after him. Most missions begin with that.</summary>
    internal static void endRobbery() => bRobbingSceneFinished = bAIplayerStart = true;

    // ---- It ends

    /// <summary>When the run ended, and how far he had come. Cheers, offers and cards that follow are no part of it.</summary>
    private (double At, float Way) lastStep;

    /// <summary>How long he has run, in seconds, and how far.</summary>
    internal double SecondsRun => (bGameOver && lastStep.At >= Began ? lastStep.At : Clock.Now) - Began;

    /// <summary>Pauses move it on, so that they don't count.</summary>
    internal double Began => Chasing ? dChaseModeStrtTime : dMissionStrtTime;

    private float WayRun => bGameOver ? lastStep.Way : PlayerObj.fTotDistTraveled;

    private void comeToEnd()
    {
        if (!bGameOver) lastStep = (Clock.Now, PlayerObj.fTotDistTraveled);
        bGameOver = true;
    }

    private void win()
    {
        comeToEnd();
        (bMissionCompleted, bMissionManualEnding) = (true, false);
    }

    private void catchRobber()
    {
        comeToEnd();
        bLevelUp = true;
        if (Doing(MissionTypes.MT_Challenges)) bMissionManualEnding = true;
    }

    private void winChase() => b10thEnemyCaught = true;

    /// <summary>He hasn't caught him after all.</summary>
    private static void letGo() => bLevelUp = false;

    /// <summary>He lies on the ground, or may not go on. Lost by the rules, no key helps.</summary>
    private void lose(bool byRules)
    {
        comeToEnd();
        bMissionManualEnding |= byRules;
    }

    /// <summary>The goal is out of reach: he runs on to the next gate.</summary>
    private void loseAtGate() => bMissionManualEnding = true;

    /// <summary>He was to hit the robber, not to catch him.</summary>
    private static void loseByCatch() => (bLevelFailed, bLevelUp) = (true, false);

    /// <summary>He has read why he has lost. Whoever has only tired may go on for a key.</summary>
    internal void noticeLoss()
    {
        QEL_AnimStatesCntrler.End = EndMotion.HeroDone;
        if (PlayerObj.nEnergyMeter <= 0) bMissionManualEnding = false;
    }

    /// <summary>No key, no film: the run stays lost.</summary>
    internal static void giveUp()
    {
        bLevelFailed = true;
        QEL_AnimStatesCntrler.End = EndMotion.Pending;
    }

    /// <summary>The loss is counted now, and only once.</summary>
    private static void settleLoss() => bLevelFailed = false;

    // ---- It stands still, or goes on

    private static void stop(bool held) => bPauseButton = held;

    private static void getUp()
    {
        bGameOver = bPauseButton = false;
        QEL_AnimStatesCntrler.End = EndMotion.Pending;
    }

    internal void goOnAfterCatch() => bLevelUpButtonPressed = true;

    private void sendNextRobber()
    {
        dChaseModeStrtTime = Clock.Now - SecondsRun;
        bPauseButton = bGameOver = bLevelUp = bLevelUpButtonPressed = false;
        QEL_AnimStatesCntrler.End = EndMotion.Pending;
        bNextAIPlayerGonnaPickPurse = true;
    }

    private void followNextRobber() => bNextAIPlayerGonnaPickPurse = bBagMovingInCurve = false;

    // ---- It is left

    internal static void leaveRun() => bStrtButton = bPauseButton = false;

    internal static void leaveResult()
    {
        leaveRun();
        bRobbingSceneFinished = false;
    }

    /// <summary>On the home square everything is as it was before the robbery.</summary>
    private static void undoRobbery()
    {
        leaveResult();
        bAIplayerStart = bBagInHeroinHand = bCamStartFollow = false;
    }
}
