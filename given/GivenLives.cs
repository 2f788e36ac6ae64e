/*
 * Lets callers read and change a Lives object under a second set of names. Plain values go
 * straight to its fields through the accessors in Private, while the countdown and forced changes
 * are left to its own methods. Nothing is stored here, so a write through a ref property changes
 * the Lives object itself, but does not save it.
 */
using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenLives
{
    extension(Lives lives)
    {
        public int getCurrentLifeCount() => Private.LifeCount(lives);
        public int getTotalGivenLifeCount() => Private.normalLifeCount(lives);
        // Counts the lives missing from the normal number: 5 normal and 2 left gives 3. The result
        // is negative when the player holds more than the normal number.
        public int getRemainingLifeCount() => Private.normalLifeCount(lives) - Private.LifeCount(lives);
        public float getEachLife_RespawnInterval() => Private.secondsPerNewLife(lives);
        public void addLifeCount(int count)
        {
            // The normal count is the cap: with 5 normal lives and 4 left, adding 3 stores 5, not
            // 7.
            Private.LifeCount(lives) = Math.Min(Private.normalLifeCount(lives), Private.LifeCount(lives) + count);
            // Must follow the assignment, so that Save runs with the new count in place.
            Private.Save(lives);
        }

        // Replaces the count in memory with the result of SaveData.Get, without the cap or the
        // Save call of addLifeCount.
        public void CloudUpdateLifeCount() =>
            Private.LifeCount(lives) = SaveData.Get(Private.lifeCountKey(lives), Private.LifeCount(lives));

        // ---- profile/Lives.cs

        public DateTime referenceDateTime => Private.october2016(lives);
        // This is the normal count that caps addLifeCount, whereas nTotLifeCount is the count
        // after the last addition.
        public ref int nTotGivenLifeCount => ref Private.normalLifeCount(lives);
        public ref int nTotLifeCount => ref Private.lifeCountAfterLastAddition(lives);
        public ref int nCurLifeCount => ref Private.LifeCount(lives);
        public ref float fLife_ReSpawn_Interval => ref Private.secondsPerNewLife(lives);
        public ref float fLastLifeAddedTime => ref Private.lastLifeAddedTime(lives);
        public ref string CURRENTLIFECOUNT => ref Private.lifeCountKey(lives);
        public ref string LASTLIFEADDEDTIME => ref Private.lastLifeAddedTimeKey(lives);
        public ref string TOTALLIFECOUNT => ref Private.lifeCountAfterLastAdditionKey(lives);
        public long getSeconds_sinceReferenceTime() => lives.GetSecondsSinceOctober2016();
        // Calls the loading method of Lives, while nTotLifeCount reads the field directly.
        public int getTotalLifeCount() => Private.LoadLifeCountAfterLastAddition(lives);
        public float getLastlifeAddedTime() => Private.LoadLastLifeAddedTime(lives);
        public long getRemainingTimeFrLifeAdding() => lives.GetSecondsUntilNextLife();
        public void lifeAddingProcessCalc() => lives.AddDueLives();
        public void decreaseLifeCount(int count) => lives.RemoveLives(count);
        public void forceAddLifeCount(int count) => lives.AddLives(count);
        public void setLastLifeAddedTime() => lives.RestartLifeCountdown();
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref float lastLifeAddedTime(Lives owner);
        [UnsafeAccessor(Field)] public static extern ref string lastLifeAddedTimeKey(Lives owner);
        /// <summary>
        /// The compiler names the backing field of an auto-property this way, and a C# method
        /// cannot have that name, so it is given as text. The accessor fails at run time if
        /// LifeCount stops being an auto-property.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<LifeCount>k__BackingField")] public static extern ref int LifeCount(Lives owner);
        [UnsafeAccessor(Field)] public static extern ref int lifeCountAfterLastAddition(Lives owner);
        [UnsafeAccessor(Field)] public static extern ref string lifeCountAfterLastAdditionKey(Lives owner);
        [UnsafeAccessor(Field)] public static extern ref string lifeCountKey(Lives owner);
        [UnsafeAccessor(Field)] public static extern ref float secondsPerNewLife(Lives owner);
        [UnsafeAccessor(Method)] public static extern float LoadLastLifeAddedTime(Lives owner);
        [UnsafeAccessor(Method)] public static extern int LoadLifeCountAfterLastAddition(Lives owner);
        [UnsafeAccessor(Field)] public static extern ref int normalLifeCount(Lives owner);
        [UnsafeAccessor(Field)] public static extern ref DateTime october2016(Lives owner);
        [UnsafeAccessor(Method)] public static extern void Save(Lives owner);
    }
}
