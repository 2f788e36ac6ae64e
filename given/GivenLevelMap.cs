/*
 * Maps a second set of names onto the level map, its animation for the next level, its path and
 * the player's MapProgress. Ref properties give direct access to private fields, and methods
 * forward to those objects, so state is shared with the map itself. Three kinds of numbers must be
 * kept apart: a button index is one less than its level, a sign index counts within one lap of the
 * closed path, and the level on a sign follows from its index together with the lap.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenLevelMap
{
    extension(LevelMap map)
    {
        // ---- screens/map/NextLevelAnimation.cs

        public ref Vector3 tmpVectPosObj => ref Private.signLandingPosition(map.NextLevelAnimation);
        public ref float ntmp => ref Private.signFallFramesAt60Fps(map.NextLevelAnimation);
        public ref float nCnt => ref Private.signPulseFramesAt60Fps(map.NextLevelAnimation);
        public ref float fScaleFact => ref Private.signPulseScale(map.NextLevelAnimation);
        public ref bool bCheckAnim => ref Private.isSignShrinking(map.NextLevelAnimation);
        public ref bool bStartAnim => ref Private.hasSignLanded(map.NextLevelAnimation);
        // Adds 1 because the animation expects a level, while the caller counts buttons from 0:
        // button 11 stands for level 12.
        public void setObject(int _buttonIndex) => Private.RaiseSignBeforeFall(map.NextLevelAnimation, _buttonIndex + 1);
        public void animMapButton1(int _buttonIndex) => Private.MoveSign(map.NextLevelAnimation, _buttonIndex + 1);
        public void animMapButtonScale(int _buttonIndex) => Private.ShrinkSign(map.NextLevelAnimation, _buttonIndex + 1);

        // ---- screens/map/LevelMap.Signs.cs

        public ref Material? GoldStarMaterial => ref Private.goldStarMaterial(map);
        public ref Material? BringBackMaterial => ref Private.bringBackPlateMaterial(map);
        public ref Material? BottleMaterial => ref Private.bottlePlateMaterial(map);
        public ref Material? CollectionMaterial => ref Private.collectionPlateMaterial(map);
        public ref Material? DefaultMaterial => ref Private.defaultPlateMaterial(map);
        public ref Material? BallMaterial => ref Private.ballPlateMaterial(map);
        public ref Material? ChaseMaterial => ref Private.chasePlateMaterial(map);
        // Elements can be null, so a sign has to be checked before it is used. The index is that
        // of the sign within a lap, not a level.
        public ref List<SceneObject?> gameobject_Btn => ref Private.signs(map);
        public ref Material? BtnMaterial => ref Private.unlockedStandMaterial(map);
        public ref Material? BtnLockBaseMaterial => ref Private.lockedStandMaterial(map);
        public ref Material? currBtnMaterial => ref Private.nextStandMaterial(map);
        public ref Material? BtnAnimMaterial => ref Private.glowingStandMaterial(map);
        public ref Material? JumpingSlideMaterial => ref Private.jumpAndSlidePlateMaterial(map);
        public ref Material? LexiQuestMaterial => ref Private.wordPlateMaterial(map);
        public ref Material? BtnLockMaterial => ref Private.lockedPlateMaterial(map);
        // Takes a button index, as setObject does, and therefore adds 1 to get the level.
        public void setGlowAnim(int _buttonIndex) => map.LightUpSign(_buttonIndex + 1);
        public void placeLevelObjects1() => map.ResetSigns();
        public void destroyMapBtnObjs() => map.DestroySigns();
        public void processPlaceObjectsDetails() => Private.UpdateVisibleSigns(map);
        public Vector3 crossVector(Vector3 _curr, Vector3 _prev) => Private.GetPerpendicularDirection(map, _curr, _prev);
        // The lap in indx has no influence, because a sign is hidden by its index alone.
        public void btnObjectDeActived(int currIdx, int indx) => Private.HideSign(map, currIdx);
        // Shows a sign for the lap in indx and also records its level as visible, which keeps the
        // list of visible levels in step with the signs.
        public void btnObjectActived(int currIdx, int indx)
        {
            // Has to come before the check below, which records the level only if the sign exists
            // after this call.
            Private.ShowSign(map, currIdx, indx);
            // The lap comes first here and the sign index second, the reverse of ShowSign. Both
            // are integers, so the compiler wouldn't notice if they were swapped.
            int level = map.Path.GetLevelShownBySign(indx, currIdx);
            // A level that FindVisibleSign already finds isn't added again, so repeated calls
            // don't create duplicates. ElementAtOrDefault gives null for an index outside the
            // list, where an indexer would throw.
            if (Private.signs(map).ElementAtOrDefault(currIdx) is not null && map.FindVisibleSign(level) is null) Private.visibleLevelNumbers(map).Add(level);
        }
        // Here _index counts from 1, so 1 leads to sign 0. An index above the number of signs
        // leads to sign 0 as well: with 50 signs per lap, 50 gives sign 49, and 51 gives sign 0.
        public void placeLevelNum(int _index, int _currentLevel) =>
            Private.SetSignNumber(null, Private.GetOrCreateSign(map, _index > map.Path.SignsPerLap ? 0 : _index - 1), _currentLevel);

        // Does the same as placeLevelObjects1.
        public void destroyandReInitGameObj() => map.ResetSigns();

        /// <summary>Removes the number from the sign ten levels before the given one.</summary>
        public void destroyLevelID(int _currentID) =>
            Private.signs(map).ElementAtOrDefault((_currentID - 10 + map.Path.SignsPerLap) % map.Path.SignsPerLap)?.FindChild("LevelID")?.Destroy();

        /// <summary>Rotates the stars of the newest level by one frame, each at its own speed.</summary>
        public void updateRotationAngle()
        {
            // The speeds are per second, since they are multiplied by the frame time: at 80, a
            // frame of 0.02 seconds turns star1 by 1.6. If the level has no visible sign, or the
            // sign lacks a star, that rotation is skipped.
            foreach ((string star, float speed) in new[] { ("star1", 80f), ("star2", 30f), ("star3", 50f) })
                map.FindVisibleSign(map.HighestUnlockedLevelWhenOpened)?.FindChild(star)?.Rotate(WorldSpace.Up, speed * Clock.DeltaTime);
        }

        // The digits keep their reading order, so 125 gives the characters 1, 2 and 5.
        public char[] mapPointGen(int _mapCurrPoint) => $"{_mapCurrPoint}".ToCharArray();

        // ---- profile/MapProgress.cs

        public static string sDBName => MapProgress.StarDatabaseFileName;
        // Refers to the field behind MapProgress.StarDatabase, so assigning replaces the database
        // that the player's progress uses.
        public ref Database sqlliteConn => ref Private.StarDatabase(Private.progress(map));
        // Assigns through the reference that sqlliteConn returns, so the opened database takes
        // effect in MapProgress at once. The row type is the one that getInsertedValues reads.
        public void DBSettings(string DatabaseName) => map.sqlliteConn = Database.Open(DatabaseName, typeof(SQL_LevelStarCount));
        public int getLevelStarDetails(int _levelId) => Private.progress(map).ReadStarCount(_levelId);
        // Goes through MapProgress, as getLevelStarDetails does, and not straight to sqlliteConn,
        // so rules for storing a star count belong there.
        public void insertLevelStarData(int _levelId, int _starCnt) => Private.progress(map).StoreStarCount(_levelId, _starCnt);

        /// <summary>Does nothing, because achievements for stars are counted after each mission.</summary>
        public void getStartAchivements() { }

        // Each row is followed by a tilde, including the last, so rows A and B give A~B~, and a
        // table without rows gives an empty string.
        public string getInsertedValues() => string.Concat(Private.progress(map).StarDatabase.SelectRows<SQL_LevelStarCount>().Select(static row => row + "~"));

        // ---- screens/map/LevelMap.Touch.cs

        public ref bool bButtonClick => ref Private.IsSignPressed(map);
        public ref SceneObject? clickedGameObj => ref Private.touchedSign(map);
        // The animation and the map each keep an original scale. The animation's is chosen while
        // it runs, and the map's otherwise. A reference that is kept while the animation starts or
        // ends still points to the field chosen before.
        public ref Vector3 localScaleVect =>
            ref map.NextLevelAnimation.IsRunning ? ref Private.originalSignScale(map.NextLevelAnimation) : ref Private.originalSignScale(map);
        // Drops the Z component, because the map takes a touch position with two dimensions.
        public void mapButtonEventChecking(Vector3 _pos, TouchPhase _phase, Action<int> buttonClickPoint) =>
            Private.PressOrSelectSign(map, new(_pos.X, _pos.Y), _phase, buttonClickPoint);

        /// <summary>Returns the first part of a sign's name, which is its level.</summary>
        public string sepName(string _btnName) => _btnName.Split('_')[0];

        // Gives the same result as sepName: 12_a becomes 12, and text without an underscore is
        // returned whole.
        public string splitLevelNum(string txt) => map.sepName(txt);
        // Includes the fallback of nClickedBtnId, so it can differ from getCurrentClickedBtnPosIdx
        // while no level has been chosen.
        public int getButtonClickedId() => map.nClickedBtnId;
        // Returns only the angle about the Z axis and drops the other two. The current position
        // comes first, then the previous one.
        public float findRotation(Vector3 pos, Vector3 prevpos) => RunnerPath.GetDirectionAngles(pos, prevpos).Z;

        // ---- screens/map/LevelMap.cs

        public static string kUNLOCKLEVELPOINT => MapProgress.HighestUnlockedLevelKey;
        public static string kCurrentCameraPosIndex => MapProgress.ChosenLevelKey;
        // currentLevelId derives its result from this distance, so assigning a new distance
        // changes the level it returns.
        public ref double fCameraTravesDistance => ref Private.cameraDistanceFromPathStart(map);
        public ref float direction => ref Private.lastCameraDirection(map);
        // Refers to the value from when the map was opened. Assigning it also changes the fallback
        // of nClickedBtnId and the sign whose stars updateRotationAngle turns.
        public ref int nBtnUnlockedCnt => ref Private.HighestUnlockedLevelWhenOpened(map);
        public ref List<Vector3> listVectorPos => ref Private.pathPoints(map);
        public ref List<float> rotationAngleForPoints => ref Private.signAnglesDegrees(map);
        // Reads the present progress, which can be ahead of nBtnUnlockedCnt if a level was
        // unlocked after the map was opened.
        public int getUnlockedLevel() => Private.progress(map).HighestUnlockedLevel;
        // Expects the level that was completed, not the one to unlock.
        public void levUnlockPoints(int _cmpltLevelPoint) => Private.progress(map).UnlockLevelAfter(_cmpltLevelPoint);
        public int getCurrentClickedBtnPosIdx() => Private.progress(map).LastChosenLevel;
        public void setClickedPoint(int ClickedBtnId) => Private.progress(map).LastChosenLevel = ClickedBtnId;

        // Returns the stored number unchanged, even if it is 0, whereas nClickedBtnId replaces
        // such a number.
        public int nCurrentClickedBtnPosIdx => Private.progress(map).LastChosenLevel;
        // A stored number of 0 or less counts as no choice and is replaced by the highest level
        // that was unlocked when the map was opened. With 12 as that level, 0 gives 12, while a
        // stored 7 gives 7.
        public int nClickedBtnId => Private.progress(map).LastChosenLevel is > 0 and var chosen ? chosen : map.HighestUnlockedLevelWhenOpened;

        /// <summary>Returns the level that is nearest to the camera.</summary>
        public int currentLevelId()
        {
            // Splits the camera's distance into the lap and the segment within this lap, which are
            // both needed to find a level.
            MapPathPosition spot = map.Path.FindSegmentStart(Private.cameraDistanceFromPathStart(map));
            // The sign index is one less than the segment index, so segment 5 leads to sign 4.
            // Math.Max keeps segment 0 at sign 0, where the subtraction alone would give −1.
            return map.Path.GetLevelShownBySign(spot.Lap, Math.Max(0, spot.SegmentIndex - 1));
        }

        /// <summary>The length of the whole path of levels, which is a closed loop.</summary>
        public double fCameraTravesTotalDistance => map.Path.LapLength;
    }

    /// <summary>
    /// The first parameter decides whether a member is looked up in LevelMap, NextLevelAnimation or
    /// MapProgress. Moving a member between these classes means changing that type here, as the
    /// binding is only checked at run time.
    /// </summary>
    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref Material? ballPlateMaterial(LevelMap owner);
        [UnsafeAccessor(Field)] public static extern ref Material? bottlePlateMaterial(LevelMap owner);
        [UnsafeAccessor(Field)] public static extern ref Material? bringBackPlateMaterial(LevelMap owner);
        [UnsafeAccessor(Field)] public static extern ref float lastCameraDirection(LevelMap owner);
        [UnsafeAccessor(Field)] public static extern ref double cameraDistanceFromPathStart(LevelMap owner);
        [UnsafeAccessor(Field)] public static extern ref Material? chasePlateMaterial(LevelMap owner);
        [UnsafeAccessor(Field)] public static extern ref Material? collectionPlateMaterial(LevelMap owner);
        /// <summary>
        /// This is the field in which an auto-property stores its value. Its name isn't a valid C#
        /// identifier, so it has to be given as text. The binding holds only while StarDatabase
        /// stays an auto-property with this name.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<StarDatabase>k__BackingField")] public static extern ref Database StarDatabase(MapProgress owner);
        [UnsafeAccessor(Field)] public static extern ref Material? defaultPlateMaterial(LevelMap owner);
        /// <summary>
        /// Returns a sign even if there was none, so placeLevelNum needs no null check, unlike code
        /// that reads the list of signs.
        /// </summary>
        [UnsafeAccessor(Method)] public static extern SceneObject GetOrCreateSign(LevelMap owner, int signIndex);
        [UnsafeAccessor(Method)] public static extern Vector3 GetPerpendicularDirection(LevelMap owner, Vector3 point, Vector3 previousPoint);
        [UnsafeAccessor(Field)] public static extern ref Material? glowingStandMaterial(LevelMap owner);
        [UnsafeAccessor(Field)] public static extern ref Material? goldStarMaterial(LevelMap owner);
        [UnsafeAccessor(Method)] public static extern void PressOrSelectSign(LevelMap owner, Vector2 position, TouchPhase phase, Action<int> onSelected);
        [UnsafeAccessor(Field)] public static extern ref bool hasSignLanded(NextLevelAnimation owner);
        [UnsafeAccessor(Method)] public static extern void HideSign(LevelMap owner, int signIndex);
        [UnsafeAccessor(Field, Name = "<IsSignPressed>k__BackingField")] public static extern ref bool IsSignPressed(LevelMap owner);
        [UnsafeAccessor(Field)] public static extern ref bool isSignShrinking(NextLevelAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref Material? jumpAndSlidePlateMaterial(LevelMap owner);
        [UnsafeAccessor(Field)] public static extern ref Material? lockedPlateMaterial(LevelMap owner);
        [UnsafeAccessor(Field)] public static extern ref Material? lockedStandMaterial(LevelMap owner);
        [UnsafeAccessor(Method)] public static extern void MoveSign(NextLevelAnimation owner, int level);
        [UnsafeAccessor(Field)] public static extern ref Material? nextStandMaterial(LevelMap owner);
        [UnsafeAccessor(Field)] public static extern ref Vector3 originalSignScale(LevelMap owner);
        /// <summary>
        /// Shares its name with the accessor above. The type of the argument selects the overload,
        /// and with it the class whose field is used.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref Vector3 originalSignScale(NextLevelAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref List<Vector3> pathPoints(LevelMap owner);
        [UnsafeAccessor(Field)] public static extern ref MapProgress progress(LevelMap owner);
        [UnsafeAccessor(Method)] public static extern void RaiseSignBeforeFall(NextLevelAnimation owner, int level);
        /// <summary>
        /// Calls a static method, so the first argument is null and only its type matters.
        /// </summary>
        [UnsafeAccessor(StaticMethod)] public static extern void SetSignNumber(LevelMap? type, SceneObject sign, int level);
        /// <summary>
        /// Bound to the field behind the property, because nBtnUnlockedCnt has to return a writable
        /// reference.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<HighestUnlockedLevelWhenOpened>k__BackingField")] public static extern ref int HighestUnlockedLevelWhenOpened(LevelMap owner);
        [UnsafeAccessor(Method)] public static extern void ShowSign(LevelMap owner, int signIndex, int lapAroundMap);
        [UnsafeAccessor(Method)] public static extern void ShrinkSign(NextLevelAnimation owner, int level);
        [UnsafeAccessor(Field)] public static extern ref List<float> signAnglesDegrees(LevelMap owner);
        [UnsafeAccessor(Field)] public static extern ref float signFallFramesAt60Fps(NextLevelAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref Vector3 signLandingPosition(NextLevelAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref float signPulseFramesAt60Fps(NextLevelAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref float signPulseScale(NextLevelAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref List<SceneObject?> signs(LevelMap owner);
        /// <summary>
        /// Holds levels, not sign indexes, so btnObjectActived converts the index and the lap
        /// before adding to it.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref List<int> visibleLevelNumbers(LevelMap owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject? touchedSign(LevelMap owner);
        [UnsafeAccessor(Field)] public static extern ref Material? unlockedStandMaterial(LevelMap owner);
        [UnsafeAccessor(Method)] public static extern void UpdateVisibleSigns(LevelMap owner);
        [UnsafeAccessor(Field)] public static extern ref Material? wordPlateMaterial(LevelMap owner);
    }
}
