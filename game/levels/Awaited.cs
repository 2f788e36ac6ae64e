using System.Numerics;
using Engine;

namespace Game;

// Levels that are being built: each of these moves to the file of its subject.

public sealed partial class QEL_Hero
{
    // ---- Objects of a run

    [Awaited] public void BringBackItem_instantiation(int id, Vector3 position) { }
    [Awaited] public void tutorial_DataSel() { }
    [Awaited] public void destroyUnwantedSceneObjects() { }
    [Awaited] public void DestroyAllObjectsUsingTAG(string tagName) { }
    [Awaited] public void ReStartGame() { }

    // ---- Daily challenges and the free spin

    [Awaited] public bool bCan_DC_Play() => false;
    [Awaited] public bool bCanPlayDailyChallenges() => false;
    [Awaited] public void save_DailyChallenge_Details() { }
    [Awaited] public string getRemainingTimeFor_DailyChallenge() => "24:00:00";
    [Awaited] public void Copy_v111_DailyChallengeDatas() { }
    [Awaited] public void add_LuckyWheel_SpinCount(int count) { }
    [Awaited] public void decrease_LuckyWheel_SpinCount(int count) { }
    [Awaited] public void bCanAdd_Spin() { }
    [Awaited] public string getRemainingTimeFr_Spin_Adding() => "24:00:00";
}
