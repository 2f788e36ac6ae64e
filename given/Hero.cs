/*
 * Gives programs a second set of names for the state and the actions of the hero. Members forward
 * to the objects that hang off the hero; where those are private, the accessors in Private return
 * references into the game's own fields, so a write takes effect there at once. Further values
 * live in a State object, which GetState ties to each hero. Static members work on Hero.Current,
 * which falls back to an unused hero while GameView has none. Some members also translate between
 * the enums, flags and lists of the game and the numbers and texts that programs use.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine;
using Wire;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;
using static Game.PlayerAction;

namespace Game;

public static class GivenHero
{
    extension(Hero hero)
    {
        /// <summary>The hero, or an unused one before the town is loaded, because programs may use static members at any time.</summary>
        internal static Hero Current => GameView.Hero ?? (unusedHero ??= CreateUnusedHero());

        // Returns a reference to the field behind PageView, so that a caller can put another view
        // in its place as well as read the current one.
        internal ref WebPageView PageViewState
        {
            get
            {
                // The field is empty until the property is read, and the reference would then lead
                // to null. The unused hero is left out, so a question asked before the town is
                // loaded doesn't create a view.
                if (hero != unusedHero) _ = hero.PageView; // creates it
                return ref Private.PageView(hero);
            }
        }

        // For tests.
        internal ref int LevelIndexState => ref Private.LevelIndex(hero);
        internal ref bool HasRobberState => ref Private.HasRobber(hero);
        internal ref RunnerPath HeroPathState => ref Private.HeroPath(hero);
        internal ref SeededRandom RandomState => ref Private.Random(hero);

        /// <summary>Creates a hero on another path, who isn't shown.</summary>
        internal static Hero CreateFor(RunnerPath path, Mission mission)
        {
            // The new hero receives a path and a mission and nothing else from the caller. The
            // assignment writes the fields behind the two properties, without a call of
            // PrepareRun.
            Hero runner = new();
            (Private.HeroPath(runner), Private.Mission(runner)) = (path, mission);
            return runner;
        }

        // ---- characters/Robbers.cs

        public void retrive_CaughtDetails() => hero.Robbers.LoadStatistics();
        // SaveStatistics isn't accessible from here, so the call goes through Private, whereas
        // LoadStatistics can be called directly. The same difference explains the mixture of calls
        // in the sections below.
        public void save_CaugthDetails() => Private.SaveStatistics(hero.Robbers);

        // ---- characters/PlayableCharacters.cs, HeroBody.cs, CharacterShadows.cs

        public ref SceneObject[] HeroCharacters_Low => ref Private.models(hero.Characters);
        // The reference leads to the array field itself, so a program can exchange one material or
        // the whole array.
        public ref Material?[] pHeroMaterials => ref Private.materials(hero.Characters);
        public ref Material? pHeroTransperent_Material => ref Private.paleMaterial(hero.HeroBody);
        public ref MeshRenderer? pHero_MeshRenderer => ref Private.renderer(hero.HeroBody);
        public ref Picture?[] heroFaceSprites => ref Private.faces(hero.Characters);
        // This is static and therefore asks the characters of Hero.Current, even if the program
        // holds another hero.
        public static int charDisplayMapping(int i) => Hero.Current.Characters.GetModelNumber(i);
        public void HeroCharInstantiation() => Private.CreateCharacters(hero);
        public void changeCharacter(int idx) => hero.Characters.ChooseCharacter(idx);
        public void HeroComponentsSel() => Private.ShowCurrentModel(hero.Characters);

        public void shadowprojectorCreation(bool bheroforshadow)
        {
            // One call adds the shadow of one side. A scene with the hero and a robber needs two
            // calls, one with true and one with false.
            if (bheroforshadow) hero.Shadows.AddHeroShadows();
            else hero.Shadows.AddRobberShadow();
        }

        public void AdjustShadowPosition() => hero.Shadows.PlaceUnderFeet();
        public static void setLayerToAllChildrens(SceneObject go, string layername) => CharacterFigure.SetLayerOfChildren(go, layername);

        // Each read asks Content for the material again, so a caller that needs it in each frame
        // should keep the result.
        public Material? pKick_TrailFireMaterial => Content.LoadMaterial("Objects/Materials/kick_FireTrail");

        // ---- characters/Companion.cs, StolenBag.cs, Robbery.cs

        public void Chase_RobbScene_DataSel() => hero.ResetHomeSquare();
        public void heroine_DataSel(Vector3 position, Quaternion rotation) => hero.Companion.Appear(position, rotation);
        public void EndlessBag_Creation(SceneObject transform) => hero.StolenBag.AppearInHand(transform);
        public ref SceneObject? Heroine => ref Private.model(hero.Companion);
        // Bag and Endless_Bag lead to the same field of the stolen bag, so a change through one
        // name shows under the other.
        public ref SceneObject? Bag => ref Private.StolenBag_model(hero.StolenBag);

        // ---- characters/Porters.cs

        public ref SceneObject[] SingeLaneCharacters => ref Private.Porters_models(hero.Porters);
        public void SingleLane_CharInstantiation() => hero.Porters.CreateModels();

        // ---- characters/Robbers.cs

        public ref string AttackAnim1 => ref Private.headHitClipName(hero.Robbers);
        // The numbers 1, 2 and 3 select the clips for hits on the head, the back and the seat, and
        // DefaultAttackClip is the one for light hits.
        public ref string AttackAnim2 => ref Private.backHitClipName(hero.Robbers);
        public ref string AttackAnim3 => ref Private.seatHitClipName(hero.Robbers);
        public ref string DefaultAttackClip => ref Private.lightHitClipName(hero.Robbers);
        public ref Picture?[] enemyFaceSprite => ref Private.Robbers_faces(hero.Robbers);
        public void AIPlayerSelection(int index, int path, int point) => hero.Robbers.CreateRunningRobber(index, path, point);
        // This takes the same index, street and waypoint as AIPlayerSelection, but the robber is
        // made for the robbery scene and not for a robber who is already running.
        public void ChasingMode_AIPlayerInfoSel(int index, int path, int point) => hero.Robbers.CreateRobberForRobbery(index, path, point);
        public void NextAIPlayerSAelection(int strtPathID, int strtPointID, Vector3 Pos) =>
            hero.Robbers.CreateNextRobber(strtPathID, strtPointID, Pos);
        public void DestroyAllAIPlayersUsingTags() => hero.Robbers.DestroyRobbers();
        public void Endless_Mode_DataSel(bool appliesToStreets = true) => hero.Robbers.ApplyProfile(appliesToStreets);
        // The index selects a profile, which needn't be that of the current robber. It has to
        // exist in Profiles, and the profiles must have been loaded before.
        public void StaticObjEnableDisableValueSelection(int AIPlayerIdx) => hero.SpawnChances.ApplySites(hero.Robbers.Profiles[AIPlayerIdx]);

        public void DisableAllAIPlayersUsingTags()
        {
            hero.Robbers.DisableAllAIPlayersUsingTags();
        }

        // The percentages come from the profile with this index, but the array comes from the path
        // of the current robber. That robber and his path must therefore exist before the call.
        public void EnergyPickingProbForAIPlayer(int AIPlayerIndex) =>
            SpawnChances.ParseNumbers(hero.Robbers.Profiles[AIPlayerIndex].HealthItemPercentages, hero.Robber.Path.EnergyPickingProbArr);

        // ---- characters/Attackers.cs

        public ref SceneObject[] SurpriseCharacters => ref Private.Attackers_models(hero.Attackers);
        // This is an index into SurpriseCharacters. Writing it selects nothing by itself; it
        // changes the number that the attackers keep.
        public ref int surprisePlayerId => ref Private.currentModelIndex(hero.Attackers);
        public void Surprise_CharInstantiation() => hero.Attackers.CreateModels();
        public void SurpriseAIPlayerDataSelection() => hero.Attackers.UpdateOnNewStreet();
        // Without an attacker, Current is null and nothing happens, so a program may call this at
        // any time.
        public void surprisePlayerActionInit() => hero.Attackers.Current?.StartWhenHeroIsNear();
        public void destroy_SurprisePlayer() => hero.Attackers.RemoveAttacker();

        /// <summary>Moves an attacker who runs towards the hero to another lane. The game itself doesn't use it.</summary>
        public void change_SurprisePlayerOffset()
        {
            // The absolute values are equal if both are in the same lane, in opposite outer lanes
            // or in the middle. The change then starts at the attacker's lane. If the robber is on
            // the hero's street in a chase, it leads to the side opposite the bag; otherwise to
            // the hero's lane, or to the left lane if he is in the middle. With both at 0 and no
            // chase, it goes from 0 to Lane.Left.
            if (hero.Attackers.Current is { AttackKind: AttackKind.SlideTackle } attacker && MathF.Abs(attacker.LaneOffset) == MathF.Abs(hero.Lanes.LaneOffset))
                (Private.startLaneOffset(attacker.LaneChange), Private.TargetLaneOffset(attacker.LaneChange)) = (attacker.LaneOffset,
                    hero.IsInChase && hero.Robber.Path?.CurrentStreetIndex == hero.HeroPath.CurrentStreetIndex ? -Private.GetBagLaneOffsetOnStreet(hero.BagReturn)
                    : hero.Lanes.LaneOffset == 0 ? Lane.Left : hero.Lanes.LaneOffset);
        }

        // ---- Rain, sunshine and lightning; the game itself doesn't use them

        public void SkyBoxChangeToRain()
        {
            (Atmosphere.AmbientColor, Atmosphere.SunColor, Atmosphere.FogColor) = (Color.Black, new(0.4f, 0.43f, 0.5f), new(0.62f, 0.67f, 0.72f));
            // The sky changes along with the light and the fog set above; SkyBoxChangeToDay puts
            // the fair sky back.
            Atmosphere.SkyMaterial = Content.LoadMaterial(RainySky);
            SceneObject rain = Scene.Find("RainCanvas")!;
            // The parent is switched on before the loop starts the animations of the drops below
            // it. Both objects must exist in the scene, because the lookups aren't checked for
            // null.
            rain.FindChild("Rain")!.IsActive = true;

            // A random seed gives the drops other starting points at each change of the weather,
            // and leaves the random sequence of the hero untouched.
            SeededRandom dice = SeededRandom.WithRandomSeed;
            // The first object of a kind has the plain name and the others a number, such as
            // Rain/Rain_Drop and Rain/Rain_Drop (4). The start is a fraction of the animation: the
            // drop with index 2 of a row from 0 with 5 seconds draws from 2 to 5 and divides by 5.
            // In each row, from + count - 1 is below seconds, so the lower limit stays under the
            // upper one.
            foreach ((string below, string drop, int count, string state, int from, int seconds) in drops)
                for (int i = 0; i < count; i++)
                    rain.FindChild($"{below}/{drop}{(i == 0 ? "" : $" ({i})")}")!.Get<Animator>()!.Play(state, 0, (float)dice.Next(from + i, seconds) / seconds);
        }

        // This is a second name for the change to rain; there is no way back through it.
        public void ChangeScreen() => hero.SkyBoxChangeToRain();

        public void SkyBoxChangeToDay()
        {
            // The morning light comes first, so that the white ambient light and the fair sky set
            // after it remain, whatever the call itself sets.
            Atmosphere.SetMorningLight();
            Atmosphere.AmbientColor = Color.White;
            Atmosphere.SkyMaterial = Content.LoadMaterial(FairSky);
            foreach (string weather in (string[])["Rain", "DropOnScreen", "ScreenBlur", "Lightening2", "Lighthening"])
                Scene.Find("RainCanvas")!.FindChild(weather)!.IsActive = false;
        }

        /// <summary>Shows two flashes of lightning.</summary>
        public IEnumerator<Wait> LighteningDelay()
        {
            // If there is no sky yet, the fair one is loaded and also stored, so that the flashes
            // change the material that is really shown.
            Material sky = Atmosphere.SkyMaterial ??= Content.LoadMaterial(FairSky)!;
            // The brightness goes up to 2, down to 0.5, up to 4 and down to 1. Each value lasts
            // 0.1 seconds, so the two flashes take 0.4 seconds together. The caller has to keep
            // advancing the iterator, or the sky stays at the last value.
            foreach (float brightness in (float[])[2, 0.5f, 4, 1])
            {
                sky[Exposure] = brightness;
                yield return Wait.Seconds(0.1f);
            }
            // The sky ends at 0.5, not at the brightness that it had before the first flash, which
            // isn't remembered.
            sky[Exposure] = 0.5f;
        }

        /// <summary>Switches the fog off. The parameter has no effect.</summary>
        public void fogSelection(bool enable) => Atmosphere.HasFog = false;

        // ---- economy/WheelSpins.cs

        public void add_LuckyWheel_SpinCount(int count) => hero.WheelSpins.Add(count);
        public void decrease_LuckyWheel_SpinCount(int count) => hero.WheelSpins.Remove(count);
        public void bCanAdd_Spin() => hero.WheelSpins.AddFreeSpinIfDue();
        public string getRemainingTimeFr_Spin_Adding() => hero.WheelSpins.GetTimeUntilFreeSpin();
        // Writing this sets the number of spins directly. add_LuckyWheel_SpinCount and
        // decrease_LuckyWheel_SpinCount go through Add and Remove instead, with whatever else
        // those do.
        public ref int nLuckyWheel_SpinCount => ref Private.Count(hero.WheelSpins);
        // This is the time from which the wheel counts towards a free spin, so a change also
        // changes when the next one is due.
        public ref double fLuckyWheel_Spin_AddedTime => ref Private.lastSpinTime(hero.WheelSpins);
        // The number is the reverse of the flag: 0 means that the wheel is marked as new, 1 that
        // it isn't. When writing, any value except 0 removes the mark.
        public int nLuckyWheelHandAnim { get => hero.WheelSpins.IsWheelMarkedAsNew ? 0 : 1; set => hero.WheelSpins.MarkWheelAsNew(value == 0); }

        // ---- run/RunEnd.cs

        public void canDecrease_Life() => hero.RunEnd.TakeLifeForLostRun();

        public void decrease_LifeCount(int count) => Wallet.Remove(Currency.Life, 1);

        // ---- economy/ShopItems.cs and economy/Upgrades.cs

        public ref List<ShopItem> pPurchaseItemsData_Free => ref Private.freeRewards(hero.ShopItems);
        // This is the list of upgrades, separate from the free rewards above.
        // PurchaseItemsDataSelectionFromFile asks ShopItems to create its items.
        public ref List<ShopItem> pPurchaseItemsData_Boost => ref Private.upgradeItems(hero.ShopItems);
        public void PurchaseItemsDataSelectionFromFile() => hero.ShopItems.CreateItems();
        public void update_UpgradeInfo() => hero.Upgrades.ApplyEffects();

        // ---- levels/DailyChallengeList.cs

        public ref List<DailyChallenge> pQEL_DailyChallenge => ref Private.challenges(hero.DailyChallenges);
        public ref double fDaily_Challenge_AddedTime => ref Private.lastChallengeAddedTime(hero.DailyChallenges);
        public ref int dailyChallenge_Interval => ref Private.secondsBetweenChallenges(hero.DailyChallenges);
        // The answer doesn't depend on a hero, and unlike bCanPlayDailyChallenges this question
        // loads nothing.
        public static bool bCan_DC_Play() => DailyChallengeList.AreUnlocked;
        // Asking has an effect: if the challenges are unlocked, the call also tries to load them,
        // and the result tells whether that worked.
        public bool bCanPlayDailyChallenges() => hero.DailyChallenges.TryLoadIfUnlocked();
        public void retrive_DailyChallenge_Details() => Private.LoadList(hero.DailyChallenges);
        // This adds a challenge when one is due, whereas select_DailyChallengeData adds the given
        // one without asking whether the time has come.
        public void canAdd_DailyChallenge() => Private.AddChallengeIfDue(hero.DailyChallenges);
        public void select_DailyChallengeData(int index, int days) => Private.AddChallenge(hero.DailyChallenges, index, days);
        // The code comes from LevelSequence, not from the list of daily challenges, and is drawn
        // at random.
        public int DailyChallenge_ModeSelection() => hero.LevelSequence.ChooseRandomLevelCode();
        public void save_DailyChallenge_Details() => Private.SaveList(hero.DailyChallenges);
        public string getRemainingTimeFor_DailyChallenge() => hero.DailyChallenges.GetTimeUntilNextChallenge();
        public void Copy_v111_DailyChallengeDatas() => hero.DailyChallenges.CopyOldList();

        // ---- shell/GamePictures.cs

        public Picture[] CanvasBringBack => QEL_Constants.CanvasBringBack;

        // ---- run/Hero.NextRun.cs

        public void setLevelData(int missionNum) => hero.PrepareRun(missionNum);
        // This value and the two below it are stored in State. A change affects whoever reads
        // these names, but not the speed that HeroSpeed calculates.
        public ref float fCurVelocity => ref GetState(hero).fCurVelocity;
        public ref float fAvgSpdFluctuation => ref GetState(hero).fAvgSpdFluctuation;
        public ref int nMinFrameCount => ref GetState(hero).nMinFrameCount;

        // ---- levels/LevelSequence.cs, levels/StartStreets.cs

        public ref int[,] nPreDefinedMissionLevelInfo => ref Private.firstLevelKinds(hero.LevelSequence);
        // The level kinds have three separate tables, for missions, races and daily challenges.
        // Each reference leads to the whole table, so a program can also replace it with one of
        // another size.
        public ref int[,] nPreDefinedMultiplayerLevelInfo => ref Private.firstRaceKinds(hero.LevelSequence);
        public ref int[,] nPreDefinedLevelInfo_DailyChallenge => ref Private.firstDailyChallengeKinds(hero.LevelSequence);
        public ref int[] GeneratedLevelDatas => ref Private.levelCodes(hero.LevelSequence);
        // The array has one list of starting streets per zone, and is filled by Load_ZoneDatas.
        public ref List<StartStreet>[] ZoneData => ref Private.streetsByZone(hero.StartStreets);
        public void loadPredefinedMissionLevelInfo() => hero.LevelSequence.LoadTables();
        // LoadRaceTable loads the table for races alone, while loadPredefinedMissionLevelInfo
        // calls LoadTables of the same object.
        public void loadPredefinedMultiplayerLevelInfo() => Private.LoadRaceTable(hero.LevelSequence);
        public void Load_ZoneDatas() => hero.StartStreets.Load();
        // This returns a random street of the zone. To change the street that the run uses, write
        // pQelZoneData.
        public StartStreet selectStartPathInfo(int index_zone) => Private.GetRandomStreet(hero.StartStreets, index_zone);
        public int getMissionModeInfo(int index) => hero.LevelSequence.GetPictureNumber(index);
        public ref StartStreet pQelZoneData => ref Private.CurrentStartStreet(hero.StartStreets);

        // ---- rules/MissionRun.cs, rules/WordMission.cs, rules/BringBackMission.cs

        public ref int nCollectedItemCount => ref Private.AchievedCount(hero.MissionRun);
        // Behind this name is the count of kicks and throws in the current run, not a count of
        // misses alone. A program that wants the misses has to compare it with the achieved count.
        public ref int nNoOfChallengeObjHeroMissed => ref Private.kickOrThrowCount(hero.MissionRun);
        public ref int nNoOfCollectionObjHeroCrossed => ref Private.passedCount(hero.MissionRun);
        // Letters that the hero has passed are counted apart from the passed objects of other
        // missions, so a word mission has to be judged by this number.
        public ref int nNoOf_WF_CharCrossed => ref Private.passedLetterCount(hero.MissionRun);
        // The index is the kind of object, in this array and in the two below. They describe one
        // run together: what was collected, what was passed, and what was passed until the target
        // was reached.
        public ref int[] nCollectedMultipleItemCount => ref Private.collectedCountsByKind(hero.MissionRun);
        public ref int[] nNoOfMulitpleCollObjHeroCrossed => ref Private.passedCountsByKind(hero.MissionRun);
        public ref int[] nNoOfMultiColObjCrossedUntillTargetAcheived => ref Private.passedCountsUntilTarget(hero.MissionRun);
        public ref WordLetter[] pCharArray => ref Private.letters(hero.WordMission);
        // This is the limit of the word mission in seconds. The seconds that are left are a
        // separate int, so a new limit doesn't by itself change the time on display.
        public ref double dLiftTime_of_WordFindingMode => ref Private.LimitSeconds(hero.WordMission);
        public ref double dLifeTime_of_BringBackMode => ref Private.BringBackMission_TimeLimitSeconds(hero.BringBackMission);
        public ref int nTimeLeft_in_WordFindingMode => ref Private.SecondsLeft(hero.WordMission);
        // Both kinds of mission have a property called SecondsLeft. The accessor for this one
        // carries the class in its name to keep the two apart.
        public ref int nTimeLeft_in_BringBackMode => ref Private.BringBackMission_SecondsLeft(hero.BringBackMission);
        public ref float BB_TarAbsDistfrmStrt => ref Private.ItemDistanceFromStart(hero.BringBackMission);
        public ref SceneObject? BB_CollectionItemGlow => ref Private.itemGlow(hero.BringBackMission);

        // ---- levels/PlayedLevels.cs, levels/MissionSpeed.cs

        public float Mission_Spd_Adjustments(int curMissionID) => hero.PlayedLevels.GetSpeedFactorForNewLevel(curMissionID);
        // The factor is calculated from the two arguments alone. Mission_Spd_Adjustments, in
        // contrast, asks the levels that the hero has played.
        public float Mission_Spd_Adjustments_DecOnRetry(int retryCount, float curFactor) =>
            MissionSpeed.GetSpeedFactorAfterFailures(retryCount, curFactor);

        // ---- levels/LessonPreparation.cs, run/Hero.NextRun.cs

        public void BringBackItem_instantiation(int id, Vector3 position) =>
            Private.CreateItem(hero.BringBackMission, (BringBackItemType)id, position);
        // A new LessonPreparation is made for each call, so nothing is carried over from an
        // earlier lesson.
        public void tutorial_DataSel() => new LessonPreparation(hero).PlaceObjects();
        public void destroyUnwantedSceneObjects() => hero.DestroyRunObjects();
        // The null fills the place of the first parameter, whose type tells the runtime which
        // class has the static method. Its value isn't used.
        public static void DestroyAllObjectsUsingTAG(string tagName) => Private.DestroyTaggedObjects(null, tagName);

        // This does the same as destroyUnwantedSceneObjects: both names clear away the objects of
        // the run.
        public void destroyUnwantedGameobjects() => hero.DestroyRunObjects();

        /// <summary>Restarts the chase. The robber begins at his starting point.</summary>
        public void ReStartGame()
        {
            // The flag is set before PrepareRun, so that code called during the preparation can
            // already see that this is a restart.
            Private.IsRestarting(hero) = true;
            hero.PrepareRun(-1);
            // The model is moved last, because the starting street and waypoint are read from the
            // path as it is after PrepareRun. Moving it earlier could use the start of the run
            // before.
            hero.Model.Position = hero.HeroPath.GetWaypoint(hero.HeroPath.StartStreetIndex, hero.HeroPath.StartWaypointNumber);
        }

        // ---- levels/PlayedLevels.cs, levels/LevelStore.cs

        public void Save_LevelData(int _levelID, int _Type, Mission pMission, bool canCall)
        {
            // With canCall set, the level is stored as the result of a run; otherwise it is merely
            // stored. Both use the number of the level as the key, without its type.
            if (canCall) hero.PlayedLevels.StoreAfterRun(_levelID, pMission);
            else hero.PlayedLevels.Store(_levelID, pMission);
        }

        // The level is looked up by its number. The result is null if Find has nothing for it.
        public Mission? retrive_Saved_LevelData(int _levelID, int _Type) => hero.PlayedLevels.Find(_levelID);
        // Daily challenges have a store of their own, so the same level number can exist here and
        // among the levels of the map without a conflict.
        public void Save_DailyChallenge_LevelData(int _levelID, int _Type, Mission pMission) => hero.StoredDailyLevels.StoreLevel(_levelID, pMission);
        public Mission? retrive_Saved_DailyChallenge_LevelData(int _levelID, int _Type) => hero.StoredDailyLevels.FindLevel(_levelID);
        public void Save_MissionObjPlacedInfo(int _levelID, int _Type, List<StreetObject> pObjInfo) =>
            hero.StoredLevels.StoreObjects(_levelID, pObjInfo);
        // In a race the result is null even if objects are stored for the level, so callers have
        // to be ready to place new ones.
        public List<StreetObject>? retrive_Saved_MissionObjPlacedInfos(int _levelID, int _Type) =>
            Hero.IsInRace ? null : hero.StoredLevels.FindObjects(_levelID);
        public void Save_DailyChallenge_ObjPlacedInfo(int _levelID, int _Type, List<StreetObject> pObjInfo) =>
            hero.StoredDailyLevels.StoreObjects(_levelID, pObjInfo);
        // In contrast to the method for map levels, this looks into the store during a race too.
        public List<StreetObject>? retrive_Saved_DailyChallenge_ObjPlacedInfos(int _levelID, int _Type) =>
            hero.StoredDailyLevels.FindObjects(_levelID);

        // ---- levels/UnlockableFeature.cs and levels/UnlockedFeatures.cs

        public int nTutorial
        {
            // 1 means that the lessons are finished. When writing, each value except 0 counts as
            // finished, so a 2 is read back as 1.
            get => hero.UnlockedFeatures.AreLessonsFinished ? 1 : 0;
            set => Private.AreLessonsFinished(hero.UnlockedFeatures) = value != 0;
        }
        public int nChaseNewBadge
        {
            // The number is the reverse of the flag: 0 stands for a feature that is still marked
            // as new. A program that writes 1 takes the mark away. The badges of races and daily
            // challenges work in the same way.
            get => hero.UnlockedFeatures.Chase.IsMarkedAsNew ? 0 : 1;
            set => Private.IsMarkedAsNew(hero.UnlockedFeatures.Chase) = value == 0;
        }
        public int nMpNewBadge
        {
            get => hero.UnlockedFeatures.Races.IsMarkedAsNew ? 0 : 1;
            set => Private.IsMarkedAsNew(hero.UnlockedFeatures.Races) = value == 0;
        }
        public int nDcNewBadge
        {
            get => hero.UnlockedFeatures.DailyChallenges.IsMarkedAsNew ? 0 : 1;
            set => Private.IsMarkedAsNew(hero.UnlockedFeatures.DailyChallenges) = value == 0;
        }
        public int nChaseUnlockAlert
        {
            // For the chase, 0 means that an announcement is pending. nMpUnlockAlert and
            // nDcUnlockAlert use 1 for that, so the three values can't be handled by the same
            // comparison.
            get => Private.IsAnnouncementPending(hero.UnlockedFeatures.Chase) ? 0 : 1;
            set => Private.IsAnnouncementPending(hero.UnlockedFeatures.Chase) = value == 0;
        }
        public int nMpUnlockAlert
        {
            // Here 1 means that the announcement is pending. Any value except 0 makes it pending.
            get => Private.IsAnnouncementPending(hero.UnlockedFeatures.Races) ? 1 : 0;
            set => Private.IsAnnouncementPending(hero.UnlockedFeatures.Races) = value != 0;
        }
        public int nDcUnlockAlert
        {
            get => Private.IsAnnouncementPending(hero.UnlockedFeatures.DailyChallenges) ? 1 : 0;
            set => Private.IsAnnouncementPending(hero.UnlockedFeatures.DailyChallenges) = value != 0;
        }
        // Whether an announcement is pending and whether it may be shown are two flags. This one
        // is the permission, and setting it doesn't make an announcement pending.
        public ref bool bCanShowMpUnlockAlert => ref Private.CanAnnounce(hero.UnlockedFeatures.Races);
        public ref bool bCanShowDcUnlockAlert => ref Private.CanAnnounce(hero.UnlockedFeatures.DailyChallenges);
        public void setAlertEnable() => hero.UnlockedFeatures.UnlockAfterMission();

        // ---- placement/LaneChooser.cs

        /// <summary>Returns the lane in which a row of coins passes an object: the middle one if it is free, otherwise the one on the other side.</summary>
        public float FindAImodeDestinationOffsetCoin(float curOff, float objOff, float objLen, bool TravRev) =>
            LaneChooser.GetPassingLaneOffset(objOff, objLen, TravRev);

        // ---- placement/StreetFiller.cs

        public int PartialObjPlacement_curStep
        {
            // The step is passed as a number in both directions. The cast checks nothing, so a
            // number without a PlacementStep would be stored as it is.
            get => (int)hero.StreetFiller.NextStep;
            set => Private.NextStep(hero.StreetFiller) = (PlacementStep)value;
        }
        // This is the distance between two steps of the filler. A smaller value makes the steps
        // follow each other sooner; the steps are taken in PartialObjPlacementTechnique.
        public ref float PartialObjPlacement_MinDist => ref Private.distanceBetweenSteps(hero.StreetFiller);
        public void PartialObjPlacementTechnique() => hero.StreetFiller.TakeStepIfDue();

        // ---- race/rooms/RaceRun.cs

        public ref RaceDisplay pMP_GameCanvasData => ref Private.display(GameView.RaceManager);
        // These methods prepare a race in parts: the level, its mission and its display.
        // MP_FillWord then works on the display of the race manager, which has to exist by then.
        public void MP_SetLevelData(int missionNum) => hero.RaceRun.PrepareRaceLevel(missionNum);
        public void MP_LevelLoad() => hero.RaceRun.CreateMissionForRaceLevel();
        public void MP_SetLeveData_SetLevelImg() => hero.RaceRun.PrepareDisplay();
        public void MP_FillWord() => GameView.RaceManager.Display.ShowWords();

        // The widget is searched by name on each read, starting from the map object of the race
        // display, so the display must have been created.
        public SceneObject trans_Hero => hero.pMP_GameCanvasData.obj_GameCanvas_AI_MapObj.GetWidget("HeroFace");

        // This counts the seconds since the coin score was last sent. Setting it back delays the
        // next sending in MP_updateCoinScore.
        public ref float fUpdateTiming => ref Private.secondsSinceCoinScoreSent(hero.RaceRun);
        public void MP_updateCoinScore() => hero.RaceRun.SendCoinScoreIfDue();

        public void MP_MultiplayerCompletionChecking()
        {
            // Only missions of the bring-back type are checked here; for others the method does
            // nothing. Whether the mission could be finished is ignored, since TryFinish acts on
            // it itself.
            if (hero.CurrentMissionType == MissionType.BringBack) _ = hero.BringBackMission.TryFinish();
        }

        // The argument decides whether the score is sent along with the end of the run. It doesn't
        // decide whether the run ends.
        public void MP_TimeUpGameOver(bool _bScore) => Private.EndRunAtTimeUp(hero.RaceRun, _bScore);
        public void MP_SetMissionFailedInCatchMode() => Private.StopHeroAtTimeUp(hero.RaceRun);
        // This shows the result together with the score, and MP_GameoverCanvasSet shows it
        // without.
        public void MP_GameoverCanvasSetScore() => Private.ShowRaceResultWithScore(hero.RaceRun);
        public void MP_GameoverCanvasSet() => Private.ShowRaceResult(hero.RaceRun);
        public void checkFinishedWords() => Private.AddPointsForCompletedWords(hero.RaceRun);
        // The name on the right is the private static list of GivenHero, not this property. The
        // list is shared by all heroes and keeps its players until a program removes them.
        public static ref List<QEL_MP_PlayerDetails> List_MP_PlayerDetails => ref List_MP_PlayerDetails;

        public void MP_Update_GameData() => GameView.RaceManager.Display.Update();

        // ---- rules/RobberCatch.cs, BagReturn.cs

        public Vector3 AIplayerToHeroStrtVecInGameLevelUpScreen { get => hero.CurrentRun.IsRobberCaught ? hero.Model.Forward : default; set { } }
        // The sign turns the direction around, so this points from the hero to the robber. Before
        // a catch it is the zero vector, and the robber isn't asked for his model. Assigned values
        // are dropped, because the vector is calculated on each read.
        public Vector3 AIplayerToHeroCurVecInGameLevelUpScreen { get => hero.CurrentRun.IsRobberCaught ? -hero.GetDirectionFromRobber() : default; set { } }
        // Among the vectors of this section this one is stored by the game, so a value written
        // here stays and is used.
        public ref Vector3 PlayerToAIStrtVecwhileGonnaPickPurse => ref Private.initialDirectionFromNextRobber(hero.BagReturn);
        // This is the current counterpart to the stored starting vector above. It points from the
        // robber to the hero, and is the zero vector while no next robber is coming.
        public Vector3 PlayerToAICurVecwhileGonnaPickPurse { get => hero.CurrentRun.IsNextRobberComing ? hero.GetDirectionFromRobber() : default; set { } }

        // Subtracting the robber's position gives a vector from him to the hero, here reduced to
        // its direction. The robber needs a model; the properties above therefore check the state
        // of the run before they call this.
        private Vector3 GetDirectionFromRobber() => (hero.Model.Position - hero.Robber.Model!.Position).Normalized();

        // The condition for the catch is that the robber is tired, while
        // DemoLevels_LevelUp_Checking requires that he is near.
        public void Checking_LevelUp() => Private.GrabRobberIfTired(hero.RobberCatch);
        // This is a question without a grab: it tells whether there is room for the scene of the
        // catch.
        public bool CanPlayLevelUpSeq() => Private.HasRoomForCatch(hero.RobberCatch);
        public void DemoLevels_LevelUp_Checking() => Private.GrabRobberIfNear(hero.RobberCatch);
        public void offsetSel_HeroMovingTowardsAI() => Private.ChangeToRobbersLane(hero.RobberCatch);
        public void Game_LevelUp() => hero.RobberCatch.OnRobberCaught();
        // The result is the lane offset of the bag on the street. The change of the attacker's
        // lane above uses the same value.
        public float findOffsetforPurseandAIinLevelup() => Private.GetBagLaneOffsetOnStreet(hero.BagReturn);
        public void BagMovementinCurveShape() => Private.MoveFlyingBag(hero.BagReturn);
        public void NextAIplayerDataSelectionAftrLevelUp() => Private.ReplaceCaughtRobber(hero.BagReturn);

        // ---- rules/Contacts.cs

        public ref Vector3 lastCollidedCoinPosition => ref Private.lastPickupPosition(hero.Contacts);
        // Positions are kept separately for bottles and for other pickups, so a program has to
        // read the one that fits the last contact.
        public ref Vector3 lastCollidedEnergyItemPos => ref Private.lastBottlePosition(hero.Contacts);
        // The name is wider than the value: it is the time at which the hero last passed the boxes
        // of a porter, not that of the last contact in general.
        public ref float lastCollidedTime => ref Private.lastPassedPorterBoxTime(hero.Contacts);
        // A program can use this to simulate a contact. The matching _OnTriggerExit should follow,
        // because the game handles the beginning and the end of a contact separately.
        public void _OnTriggerEnter(Collider collider) => hero.Contacts.OnContactBegan(collider);
        public void _OnTriggerExit(Collider collider) => hero.Contacts.OnContactEnded(collider);

        // ---- rules/Falls.cs

        public void GameOver_AnimationSelection(int flag) => hero.Falls.LoseRunByFall((HeroFallKind)flag);
        // This hides the items but doesn't end the run; GameOver_AnimationSelection is what loses
        // it.
        public void gameoverHideItems() => hero.Falls.HideItemsAfterFall();

        // ---- rules/HeroEnergy.cs

        public void EnergyMeterCalcHero() => hero.Energy.Update();
        public bool isHealthNearToPlayer() => hero.Energy.IsHealthItemNear();

        // ---- rules/IconFlights.cs

        public ref List<IconFlight> pBezierAnimation => ref Private.flights(hero.IconFlights);

        /// <summary>The number of objects that are flying over the screen. It comes from the list, so setting it has no effect.</summary>
        public int nBezierAnimUIelementCount { get => hero.IconFlights.All.Count; set { } }
        // This list and the two values after it exist for programs alone and are stored in State.
        // An icon added here isn't among the flights that pBezierAnimation returns.
        public ref List<IconFlight> pBezierAnimation_Group => ref GetState(hero).groupedIconFlights;
        public ref bool bEnergyItemsAnimation => ref GetState(hero).areHealthItemsFlying;
        public ref float fBezierGroupAnimTime => ref GetState(hero).fBezierGroupAnimTime;

        // ---- rules/FlyingCoins.cs

        public ref List<CoinFlight> pCoinAnim => ref Private.FlyingCoins_flights(hero.FlyingCoins);
        // These are the scene objects of the flying coins, while pCoinAnim holds their flights.
        // Use removeCoinAnimationDatas to clear them, so that the two lists don't drift apart.
        public ref List<SceneObject> pCoinObj => ref Private.flyingObjects(hero.FlyingCoins);
        public void CoinAnimation() => hero.FlyingCoins.MoveCoinsToHand();
        // The argument is a rate and not a duration: it reaches MoveCoins as the number of flights
        // per second, so a higher value makes the coins faster.
        public void GameOverScreen_CoinAnimation(float fAnimObjSpd) => Private.MoveCoins(hero.FlyingCoins, fAnimObjSpd);
        public void removeCoinAnimationDatas() => hero.FlyingCoins.Clear();

        // ---- rules/MissionRun.cs, levels/EndGates.cs

        public void MissionCompletionChecking() => hero.MissionRun.EndRunIfDecided();
        // This checks the loss alone. MissionCompletionChecking ends the run if it is decided
        // either way.
        public void manualMissionEnding() => Private.CheckLoss(hero.MissionRun);
        // The run is lost without the animation of a fall; setData_MissionCompleted below ends it
        // with a win.
        public void setMissionFailedInCatchMode() => hero.RunEnd.LoseRunWithoutFall();
        public void setData_MissionCompleted() => hero.RunEnd.EndMissionWithWin();
        // The gate is put on the street ahead of the hero, so his path has to be known before the
        // call.
        public void createEndingWall() => Private.PlaceGateOnStreetAhead(hero.EndGates);

        // ---- rules/Magnet.cs and rules/PowerUpEffects.cs

        public ref SceneObject? _Go_Smoke => ref Private.bombSmoke(hero.PowerUpEffects);
        // The reference lets a program replace the magnet object. Go_Magnet below returns the same
        // object for reading only.
        public ref SceneObject? _Go_Magnet => ref Private.magnetObject(hero.Magnet);
        public SceneObject? Go_Magnet => Private.magnetObject(hero.Magnet);
        public void splPower_Hide() => hero.EndPowerUps();

        public void splPowers_Instantiation()
        {
            // Both objects are created in advance, before the first power-up of a run needs them.
            hero.Magnet.CreateSceneObject();
            hero.PowerUpEffects.CreateBombSmoke();
        }

        // ---- rules/Protection.cs

        public ref bool bReduceAlpha => ref Private.HasProtectedLook(hero.Protection);

        public void ReducingPlayerAlphaWhileUsingUseKey(bool bShowOriginal)
        {
            // True brings back the normal look. False doesn't switch to a fixed look but updates
            // the protected one, so it has to be called repeatedly while the protection lasts.
            if (bShowOriginal) hero.Protection.EndProtectedLook();
            else hero.Protection.UpdateProtectedLook();
        }

        // ---- rules/RunScore.cs

        public ref int nScore_Current => ref Private.Points(hero.RunScore);
        // These are points from coins that still have to be added to the score. A program that
        // wants the full score has to take them into account beside nScore_Current.
        public ref int nScore_Coin_Chase => ref Private.pendingCoinPoints(hero.RunScore);
        public ref int nStar_Current => ref Private.StarCount(hero.RunScore);
        public ref float fDispChaseScoreTime => ref Private.lastDisplayTime(hero.RunScore);
        // This timer belongs to the race and not to the score, although it stands among the names
        // for the score: it counts the seconds since the chase score was sent.
        public ref float test_fTime => ref Private.secondsSinceChaseScoreSent(hero.RaceRun);
        // The displayed points are a text of their own. After a change of nScore_Current it keeps
        // the old number until the game forms it again.
        public ref string sDispChaseScore => ref Private.DisplayedPoints(hero.RunScore);
        // This is the best score from before, so that the current run can be compared with it.
        public ref int DisplayVar => ref Private.previousBestScore(hero.RunScore);
        public void ScoreCalculation() => hero.RunScore.AddChasePoints();
        public void HighScore_calc() => hero.RunScore.SaveScoreAndCoins();
        public void ScoreCalc_Missions() => hero.RunScore.SaveWonMission();
        // The order matters: first the number of stars before the run, then the new one. The
        // achievements that are unlocked lie between the two.
        public void missionStarAcheivemetnsCalc(int prevStarVal, int CurStarVal) =>
            Private.UnlockStarAchievements(hero.RunScore, prevStarVal, CurStarVal);

        // ---- rules/HeroSpeed.cs

        public void HeroParametersSel() => hero.Speed.ApplyHeroAbilities();
        // This is the speed that a chase reaches after its start, and the next name is the same
        // for missions. A change has no effect on a run of the other kind.
        public ref float fTempChaseSpdStrtUpAdj => ref Private.chaseSpeedAfterStart(hero.Speed);
        public ref float fTempMissionSpdStrtUpAdj => ref Private.missionSpeedAfterStart(hero.Speed);
        // A recalculation follows from the present state, while GlobalSpdMultiplierCalc raises the
        // multiplier of the chase each time it is called.
        public void SpeedCalc() => hero.Speed.RecalculateSpeed();
        public void GlobalSpdMultiplierCalc() => hero.Speed.IncreaseChaseSpeedMultiplier();
        public void AnimationSpeedCalc() => hero.Speed.UpdateAnimation();

        // ---- rules/Aim.cs

        public Vector3 FindTarPosForKick_ThrowObjects(float fTravelTime, out float dist) => Aim.FindTargetPosition(hero, fTravelTime, out dist);
        // The test is made for a single point, the position of the object. An object whose edge is
        // visible can therefore count as invisible, and its size plays no part.
        public bool isTargetVisible(Camera myCam, SceneObject AiPlayeronCam) => myCam.IsOnScreen(AiPlayeronCam.Position);

        // ---- rules/Kicks.cs

        public static ref bool bKickWithinAnimRange => ref Private.IsBallInReach(Hero.Current.Kicks);
        // The request for a kick is separate from the question whether a ball is in reach, which
        // bKickWithinAnimRange answers.
        public static ref bool bKickAnimCanEnable => ref Private.IsKickRequested(Hero.Current.Kicks);
        // Kicks keeps two movements: the ball that was kicked, here, and the ball that was knocked
        // aside, in the next line. The inner accessor fetches the movement and the outer one its
        // flag.
        public static ref bool bkickObjFly => ref Private.IsMoving(Private.kickedBall(Hero.Current.Kicks));
        public static ref bool bKickObjMoving => ref Private.IsMoving(Private.knockedAsideBall(Hero.Current.Kicks));
        // This is the permission to knock a ball aside, whereas bKickObjMoving tells that one is
        // already moving.
        public static ref bool bKickobjCanMove => ref Private.canKnockBallAside(Hero.Current.Kicks);
        public void kickObjects() => Private.KickBallAhead(hero.Kicks);

        // ---- rules/PickUps.cs

        public ref int nCoinSoundIdx => ref Private.coinSoundIndex(hero.PickUps);

        // ---- rules/PowerUps.cs, TimedPower.cs

        public ref bool bSplPowersActivated => ref Private.IsAnyActive(hero.PowerUps);
        // The inner accessor fetches the power from the power-ups, and the outer one its flag. A
        // flag set here makes the power count as active, but it doesn't run the code with which
        // the game starts a power.
        public ref bool bMagnet => ref Private.IsActive(Private.magnet(hero.PowerUps));
        public ref bool bCoin_2x => ref Private.IsActive(Private.doubleCoins(hero.PowerUps));
        public ref bool bCoin_3x => ref Private.IsActive(Private.tripleCoins(hero.PowerUps));
        public ref bool bInvisibleMode => ref Private.IsActive(Private.shield(hero.PowerUps));
        // The speed powers have a type of their own, but are passed as a TimedPower here. That is
        // why one accessor serves the flags of all these powers.
        public ref bool bSpdInc => ref Private.IsActive(Private.speedUp(hero.PowerUps));
        public ref bool bSpdDec => ref Private.IsActive(Private.slowDown(hero.PowerUps));
        // The count of pickups exists for the two speed powers, which is why its accessor takes a
        // SpeedPower and not a TimedPower.
        public ref int bSpeedIncCnt => ref Private.SpeedPower_PickedUpCount(Private.speedUp(hero.PowerUps));
        public ref int bSpeedDecCnt => ref Private.SpeedPower_PickedUpCount(Private.slowDown(hero.PowerUps));
        // This is the speed from before any power-up. The two names after it give the speed from
        // before the single power, which can already include the effect of the other one.
        public ref float fSpd_BeforeAll => ref Private.speedBeforePowerUps(hero.PowerUps);
        public ref float fSpd_Inc_PrevSpd => ref Private.SpeedBeforePower(Private.speedUp(hero.PowerUps));
        public ref float fSpd_Dec_PrevSpd => ref Private.SpeedBeforePower(Private.slowDown(hero.PowerUps));
        public void splPowersFunctionalities() => hero.PowerUps.Update();
        // The number is taken as a PowerUpKind without a check, so it has to be the value of an
        // existing kind.
        public void remove_SplPowerDisplayPos(int id) => Private.RemoveIcon(hero.PowerUps, (PowerUpKind)id);

        // ---- rules/Throws.cs

        public static ref bool bPickObjSelected => ref Private.isPickingUp(Hero.Current.Throws);
        // Picking up and holding are two stages with a flag each: bPickObjSelected is for the
        // first and this one for the second.
        public static ref bool bThrwObjPicked => ref Private.IsHoldingObject(Hero.Current.Throws);
        // As with the balls, there are two movements: this one for the thrown object, and
        // bThrowObjMoving for an object that was knocked aside.
        public static ref bool bPickdObjCanThrow => ref Private.IsMoving(Private.thrownObject(Hero.Current.Throws));
        public static ref bool bThrowObjMoving => ref Private.IsMoving(Private.knockedAsideObject(Hero.Current.Throws));
        // The time at which the hero began to pick something up. It goes with bPickObjSelected,
        // and a changed time shifts the progress of that movement.
        public ref double dPickobjSelectdTime => ref Private.pickUpStartTime(hero.Throws);
        public void pickingThrowObjects() => hero.Throws.PickUpObjectAhead();
        // Throwing needs an object in the hand, so pickingThrowObjects has to come first.
        public void Throw_pickedObjects() => Private.ThrowHeldObject(hero.Throws);

        /// <summary>The component of the object that the hero has just thrown.</summary>
        public ThrowableObject? pThrow { get => Private.hero(hero.Throws).ShownObstacles.SceneObjects.ElementAtOrDefault(Private.heldOrThrownObjectIndex(hero.Throws))?.Get<ThrowableObject>(); set { } }

        // ---- rules/BagReturn.cs

        public ref float fEndlessBag_offset_inPicking => ref Private.bagLaneOffset(hero.BagReturn);
        // This is the flag that ReStartGame sets before it prepares the run.
        public ref bool bRestart => ref Private.IsRestarting(hero);
        public ref float fGameoverAnimTime => ref GetState(hero).fGameoverAnimTime;

        // ---- run/AppEvents.cs

        public void AndroidMobileButtonEvents() => Private.get_AppEvents(hero).HandleBackKey();

        // ---- characters/PlayableCharacters.cs, characters/Robbers.cs

        public ref List<HeroProfile> pHeroData => ref Private.profiles(hero.Characters);
        public ref List<RobberProfile> pAIPlayerData => ref Private.Robbers_profiles(hero.Robbers);
        // This is an index into pHeroData. To change the character, use changeCharacter; writing
        // the number leaves the model as it is.
        public ref int nHeroIndex => ref Private.CurrentIndex(hero.Characters);
        public void HeroDataSelection() => hero.Characters.LoadProfiles();
        public void AIPlayerDataSelfrmFile() => hero.Robbers.LoadProfiles();

        // ---- run/RunnerPath.Positions.cs

        /// <summary>Moves a point along its curve until the distance of this frame matches the speed.</summary>
        public static Vector3 VelocityOptimization(
            float speed, Vector3 prevHeroPos, Vector3 calcHeroPos, float frameTime, ref float selectedDist,
            Vector3 prevPos, Vector3 curPos, Vector3 nextPos, Vector3 endPos)
        {
            // Without elapsed time there is no speed to compare with, and the division below would
            // fail to give a number. The point and selectedDist stay as they are.
            if (frameTime == 0) return calcHeroPos;

            // The smallest step is a thousandth of the distance between the two middle points: for
            // 20 units it is 0.02. The search begins at the position selected so far.
            float smallest = Vector3.Distance(curPos, nextPos) / 1000, step = smallest, dist = selectedDist;
            int last = 0;
            Vector3 point = calcHeroPos;
            // Eight passes limit the work in one frame. If the speed isn't reached by then, the
            // next frame goes on from the position stored in selectedDist.
            for (int pass = 0; pass < 8; pass++)
            {
                // The ratio compares the speed of the move with the wanted one. A move of 0.3
                // units in 0.02 seconds is 15 units per second; with a speed of 10 the ratio is
                // 1.5, so the point is too far ahead and the sign becomes -1. Deviations of up to
                // 1 percent are accepted.
                float ratio = Vector3.Distance(prevHeroPos, point) / frameTime / speed;
                int sign = ratio > 1.01f ? -1 : ratio < 0.99f ? 1 : 0;
                if (sign == 0) break;

                // As long as the direction stays the same, the step grows: 1, 2, 4 and 8 times the
                // smallest one, then 9, 10 and so on. After a change of direction the point was
                // passed, and the search goes on with the smallest step.
                if (last != 0) step = sign != last ? smallest : step < 5 * smallest ? step * 2 : step + smallest;
                dist += sign * step;
                // The direction is remembered for the next pass. It is 0 in the first one, which
                // therefore uses the smallest step unchanged.
                last = sign;
                // The curve is evaluated again at the new position, so the next pass measures the
                // speed of the corrected point.
                point = RunnerPath.GetCurvePoint(prevPos, curPos, nextPos, endPos, dist);
            }
            // The position handed back doesn't go below 0, the beginning of this part of the
            // curve.
            selectedDist = Math.Max(dist, 0);
            return point;
        }

        /// <summary>Returns a point on a curve across a junction. The outer control points are moved outwards, so that the curve is wide.</summary>
        public static Vector3 MovingInBtwPathsUsingEqualDist(Vector3 prev, Vector3 cur, Vector3 next, Vector3 end, float dist)
        {
            // Each outer point is moved away from its neighbour by the length of the crossing.
            // With prev at 0, cur at 10 and a crossing of 5 on one axis, prev moves to -5. The
            // curve still passes from cur to next, but bends more gently.
            float length = Vector3.Distance(cur, next);
            return RunnerPath.GetCurvePoint(
                prev + (prev - cur).Normalized() * length, cur, next, end + (end - next).Normalized() * length, dist);
        }

        // ---- run/HeroRoute.cs: dead ends

        public bool HeroMovingInDeadEnds() => hero.Route.MoveInDeadEnd();
        // This is for a hero who goes on after a revival; he is put on the next street and doesn't
        // have to reach it by turning.
        public void NxtPathSelectionWhileUsing_UseKey() => hero.Route.EnterNextStreetAfterRevive();
        // This tells whether the hero is carrying the item of a bring-back mission. The item
        // itself is the next member, and it can be null.
        public ref bool bHasPicked_BBitem => ref Private.IsCarryingItem(hero.BringBackMission);
        public ref SceneObject? BB_CollectionItem => ref Private.item(hero.BringBackMission);

        /// <summary>Changes the lane at a dead end, towards the middle or the other side.</summary>
        public void AdjustPlayerLaneOnDeadEnds(int userInputVal, float offset)
        {
            // The left lane is written as -d, so the table relies on the outer lanes having the
            // same distance from the middle. Shift is -1 for a movement to the left, 1 to the
            // right and 0 for none; From and To are the lane offsets between which the hero moves.
            const float d = Lane.Right, c = Lane.Middle;
            (int Shift, float From, float To)? change = (userInputVal, GetSide(hero.Lanes.LaneOffset), GetSide(offset)) switch
            {
                (1, -1, 1) => (1, 0, d),
                (1, -1, 0) => (1, -d, c),
                (1, 0, 1) => (1, c, d),
                (1, 0, 0) or (2, 0, 0) => (0, c, c),
                (1, 1, 1) => (0, d, d),
                (1, 1, 0) or (2, 1, 0) => (-1, d, c),
                (2, -1, -1) => (0, -d, -d),
                (2, -1, 0) => (1, -d, c),
                (2, 0, -1) => (-1, -d, -d),
                (2, 1, -1) => (-1, d, -d),
                _ => null,
            };
            // A combination that isn't in the table, or an offset between two lanes, changes
            // nothing and makes no sound. For example, input 2 in the middle lane with the right
            // lane as its target has no entry.
            if (change is not { } to) return;
            // The sound is played even for entries with a shift of 0, which clear both flags and
            // set the target to a lane without marking a movement. With input 1, a hero in the
            // middle and the right lane as the target, the right flag is set and the change goes
            // from c to d.
            hero.PlaySound(SoundEffect.Swipe, 0.8f);
            (hero.bLeftLaneShift, hero.bRightLaneShift) = (to.Shift < 0, to.Shift > 0);
            (hero.fprevOffet, hero.fDestinationLaneOffset) = (to.From, to.To);

            // The comparison is exact, so an offset counts as a lane only when a lane change is
            // complete. In the middle of one, the result is null and no entry matches.
            static int? GetSide(float at) => at == -d ? -1 : at == c ? 0 : at == d ? 1 : null;
        }

        // ---- run/HeroLanes.cs, LaneChange.cs

        public ref float offset_Laneoffset => ref Private.LaneOffset(hero.Lanes.LaneChange);
        // The middle is a constant. The empty setter lets programs that assign it keep working,
        // without moving the middle.
        public float centerOffset { get => Lane.Middle; set { } }
        // The two flags give the direction of the change that is going on. Both false means that
        // the hero keeps his lane.
        public ref bool bLeftLaneShift => ref Private.isChangingLeft(hero.Lanes);
        public ref bool bRightLaneShift => ref Private.isChangingRight(hero.Lanes);
        // The start and the target of the change, together with fTimeOffsetChange, determine where
        // the hero is between the lanes. Whoever writes one of them should set the others to
        // match.
        public ref float fprevOffet => ref Private.startLaneOffset(hero.Lanes.LaneChange);
        // This leads to the same field as offset_Laneoffset, so a temporary value written here
        // moves the hero at once.
        public ref float fLaneTempOffset => ref Private.LaneOffset(hero.Lanes.LaneChange);
        public ref float fDestinationLaneOffset => ref Private.TargetLaneOffset(hero.Lanes.LaneChange);
        public ref float fTimeOffsetChange => ref Private.ElapsedSeconds(hero.Lanes.LaneChange);
        public void OffsetFixing(float OffsetSwitchingTime) => hero.Lanes.Update(OffsetSwitchingTime);
        // This calculates the next lane for a given offset; it starts no lane change.
        public float FindNxtLaneOffset(float curOffset) => hero.Lanes.FindNextLaneOffset(curOffset);
        public float laneShiftDistCheck() => hero.Route.MoveTowardsDeadEnd();
        // The name speaks of height: the hero is lowered into a pit as part of the end of the run.
        public void ScaleDownObjectHeight() => hero.RunEnd.LowerIntoPit();
        // The name on the right is the private static field of GivenHero. The choice between
        // tilting and swiping therefore applies to all heroes.
        public static ref bool bAcceleroMeterEnabled => ref bAcceleroMeterEnabled;
        // This holds the filtered tilt, which OffsetFixing_or_AcceleroMeter renews at each call.
        // Values written by a program last until then.
        public ref Vector3 Acceleration => ref GetState(hero).Acceleration;
        public ref float fInitAccAngle => ref GetState(hero).fInitAccAngle;
        public ref float fMinAccRange => ref GetState(hero).fMinAccRange;
        public ref float fMaxAccRange => ref GetState(hero).fMaxAccRange;

        /// <summary>The tilt of the device at rest. 10000 means that it hasn't been measured yet.</summary>
        public ref float initAccDiff => ref GetState(hero).initAccDiff;

        /// <summary>Changes the lane, also for players who steer by tilting the device.</summary>
        public void OffsetFixing_or_AcceleroMeter(float OffsetSwitchingTime)
        {
            // The filter runs even if tilting is switched off. Its value is then already smooth at
            // the moment when the player switches it on.
            hero.Acceleration = hero.AccObj.LowPassFilter(Input.DeviceGravityDirection);
            if (Hero.bAcceleroMeterEnabled)
            {
                // Tilting sets the offset directly, without a lane change, so the handling of
                // swipes below is skipped.
                hero.Tilt();
                return;
            }
            // The number of the requested action is the index into this list, and -1 stands for a
            // direction without a street.
            IReadOnlyList<int> ahead = hero.HeroPath.JunctionStreetIndices;
            // The turn is decided anew while the hero is in a junction in time to turn, and the
            // robber is on another street. IsSideSwipe is tested first, so that the action is used
            // as an index only for a swipe to the side. The direction must have a street, and not
            // the one that the hero is already on.
            if (hero.HeroPath.IsInJunction && !Private.isTooLateToTurn(hero.Route)
                && hero.HasRobber && hero.Robber.Path.CurrentStreetIndex != hero.HeroPath.CurrentStreetIndex)
                hero.bTurning = hero.RequestedAction.IsSideSwipe && ahead[Hero.nUserInput] != -1 && ahead[Hero.nUserInput] != hero.HeroPath.CurrentStreetIndex;

            // bTurning and CanTurn share one field, so this already sees the decision made above.
            // If the hero can turn, the swipe belongs to the turn and must neither start a lane
            // change nor be thrown away.
            if (!hero.Route.CanTurn)
            {
                // Left leads to the left, and any other action with which CanChangeLane is true
                // leads to the right. A swipe that can't be used is discarded, so that it doesn't
                // take effect later.
                if (hero.Lanes.CanChangeLane) hero.Lanes.StartLaneChange(toLeft: hero.RequestedAction.Kind == Left);
                else hero.Lanes.DiscardUnusableSwipe();
            }
            // This runs whether or not a change began in this call, because one that started in an
            // earlier frame has to go on.
            hero.Lanes.UpdateLaneChange(OffsetSwitchingTime);
        }

        private void Tilt()
        {
            // The first call measures how the player holds the device, and takes that as the
            // position of rest. To measure again, a program sets initAccDiff back to 10000.
            if (hero.initAccDiff == 10000)
            {
                Vector3 rest = Input.DeviceGravityDirection;
                hero.initAccDiff = MathF.Round(rest.X, 3);
                // The angle is taken from the X and Z parts of gravity, as the direction from the
                // origin to that point. The same calculation below gives the current angle, so the
                // two can be compared.
                hero.fInitAccAngle = PlayerInput.GetDirectionDegrees(0, 0, rest.X, rest.Z);
                // 360 is added before the remainder, so that the limit can't be negative: at rest
                // at 30 degrees, the lower limit is 345 and the upper one 75.
                hero.fMinAccRange = (hero.fInitAccAngle - 45 + 360) % 360;
                hero.fMaxAccRange = (hero.fInitAccAngle + 45) % 360;
                // The hero starts in the middle of the street, since the current position of the
                // device now counts as no tilt.
                hero.offset_Laneoffset = 0;
            }
            float angle = PlayerInput.GetDirectionDegrees(0, 0, hero.Acceleration.X, hero.Acceleration.Z);
            // This concerns ranges that go past 0. With limits of 345 and 75, angles from 75 to
            // 345 are outside and the offset stays as it is. With limits of 45 and 135 no angle
            // meets both conditions, and the limit at the edge of the street does the work.
            if (angle <= hero.fMinAccRange && angle >= hero.fMaxAccRange) return;

            const float lane = Lane.Right;
            // The edge lies at half the width of the street, measured in lanes, so that the hero
            // can't leave a narrow street by tilting.
            float edge = StreetMap.Town.StreetWidths[hero.HeroPath.CurrentStreetIndex] * 0.5f * lane;
            // A tilt of 45 degrees from rest gives a whole lane and one of 22.5 degrees half a
            // lane. The sign gives the side, and the result is kept between the edges.
            hero.offset_Laneoffset = Math.Clamp(MathF.Round((angle - hero.fInitAccAngle) * lane / 45, 3), -edge, edge);
        }

        // ---- run/HeroRoute.cs, run/TurnChoice.cs, run/StreetRunner.cs

        public ref float fDistBw2Points => ref Private.CurvePosition(hero.Runner);
        // No older point is stored, so it is estimated by going back by the last movement: with 3
        // as the previous value and 5 as the current one it is 1. The setter drops its value for
        // the same reason.
        public Vector3 playerbeforePrevPos { get => 2 * Private.previousCenterLinePoint(hero.Runner) - hero.Runner.CenterLinePoint; set { } }
        public ref Vector3 PlayerprevPos => ref Private.previousCenterLinePoint(hero.Runner);
        // This point lies on the centre line of the street, while nextExpectedPos includes the
        // lane. For the place where the hero really runs, use the latter.
        public ref Vector3 PlayerCurPos => ref Private.CenterLinePoint(hero.Runner);
        public ref Vector3 movingDirOfPlayer => ref Private.Direction(hero.Runner);
        public ref Vector3 nextExpectedPos => ref Private.LanePosition(hero.Runner);
        // The swipe handling above writes this field and then reads it again as CanTurn, so a
        // program that sets it also decides whether a swipe can change the lane.
        public ref bool bTurning => ref Private.CanTurn(hero.Route);
        // This blocks a turn, and is kept apart from the permission in bTurning. Clearing one
        // doesn't set the other.
        public ref bool bSplTurning => ref Private.isTurnBlocked(hero.Route);
        public ref bool bNxtPathAvail => ref Private.hasNextStreet(hero.Route);
        public ref bool collidedWithPathEndGate => ref Private.WasStoppedByGate(hero.Route);
        public ref bool bSelectDataFrMovingBWPath => ref Private.hasJunctionCurve(hero.Runner);
        // True means that the hero has gone too far to turn in this junction.
        // pathSelctionUptoReachAnotherPathEnd is the call that allows a late turn.
        public ref bool bHeroPathSelctionUptoReachAnotherPathEndFinishd => ref Private.isTooLateToTurn(hero.Route);
        public ref List<int> nHeroAdjPath => ref Private.nextStreetIndices(hero.Route);
        // Streets and alleys have different gates, and each can be null. The name after this one
        // is for the alley.
        public ref SceneObject? missionEndWall => ref Private.streetGate(hero.EndGates);
        public ref SceneObject? singleLane_missionEndWall => ref Private.alleyGate(hero.EndGates);
        public void Movement() => hero.Route.Move();
        public void PlayerMovement() => hero.Route.MoveAlongStreet();
        public void pathSelctionUptoReachAnotherPathEnd() => hero.Route.AllowLateTurn();
        // The answer comes from the choice of the turn: a refused turn is given up, while
        // canPreventCameraJerk asks for one that is merely postponed.
        public bool bCanTurnDisable() => hero.Route.Turns.IsTurnRefused();
        public bool canPreventCameraJerk() => hero.Route.Turns.IsTurnPostponed();
        public int selectpathNearToAI() => hero.Route.Turns.FindSideTowardsRobber();

        public Vector3 animPointVec_Spline => hero.Runner.CenterLinePoint;
        // The cross product of the upward axis and the running direction points to the side of the
        // street. With (0, 1, 0) as up and (0, 0, 1) as the direction it is (1, 0, 0).
        public Vector3 crossProductVal => Vector3.Cross(WorldSpace.Up, hero.Runner.Direction);
        // Without a path the result is -1, so a program can ask before the hero has been placed.
        // The next property follows the same rule.
        public int pathIDFrFindingPosBasedGivenDist => hero.HeroPath?.CurrentStreetIndex ?? -1;
        public int StrtPosIDFrFindingPosBasedGivenDist => hero.HeroPath?.CurveEndWaypointIndex ?? -1;
        // This array of six points is a workspace for programs and is stored in State; the
        // movement of the hero doesn't fill it here.
        public ref Vector3[] NeededPos => ref GetState(hero).NeededPos;

        public bool MovingInPath(Vector3 curpos, Vector3 nextpos, Vector3 prevpos, Vector3 endpos)
        {
            // The arguments arrive as current, next, previous and end, but a curve takes them in
            // the order in which they are passed: previous, current, next, end. The constant false
            // that follows tells the caller nothing about the movement.
            hero.Runner.MoveAlongStreet(new Curve(prevpos, curpos, nextpos, endpos));
            return false;
        }

        // The points are put into the order of the curve, as in MovingInPath. Here the hero is
        // also made faster in turns, which is part of crossing a junction.
        public void MovingInBetweenPath(Vector3 curpos, Vector3 nextpos, Vector3 prevpos, Vector3 endpos) =>
            hero.Runner.MoveAcrossJunction(new(prevpos, curpos, nextpos, endpos), isFasterInTurns: true);

        // ---- run/RunContinuation.cs

        public void countDownChange() => hero.Continuation.ContinueAfterCountdown();

        // ---- run/CurrentRun.cs, run/Hero.CurrentRun.cs

        public static ref bool bStrtButton => ref Private.HasRunStarted(Hero.Current);
        // The flag is true once the dialog has been closed, so it doesn't tell that the
        // introduction is being shown.
        public static ref bool bMissionIntro => ref Private.IsMissionDialogClosed(Hero.Current);
        public static ref bool bRobbingSceneFinished => ref Private.IsOver(Hero.Current.Robbery);
        // The robber has started when he flees in the robbery scene. The end of that scene is
        // bRobbingSceneFinished.
        public static ref bool bAIplayerStart => ref Private.IsRobberFleeing(Hero.Current.Robbery);
        // CurrentRun and Robbery both have a property IsOver. This one ends the run, and its
        // accessor bears the class in its name.
        public static ref bool bGameOver => ref Private.CurrentRun_IsOver(Hero.Current.CurrentRun);
        public static ref bool bLevelUp => ref Private.IsRobberCaught(Hero.Current.CurrentRun);
        // A loss can still be turned around by a revival; this flag is for one that is final, and
        // is separate from bGameOver.
        public static ref bool bLevelFailed => ref Private.IsLossFinal(Hero.Current.CurrentRun);
        public ref bool bMissionCompleted => ref Private.IsMissionWon(hero.CurrentRun);
        // This marks a run that is lost by the rules of its mission and not by a fall.
        public ref bool bMissionManualEnding => ref Private.IsLostByRules(hero.CurrentRun);
        public ref bool bLevelUpButtonPressed => ref Private.HasContinuedAfterCatch(hero.CurrentRun);
        public ref bool bNextAIPlayerGonnaPickPurse => ref Private.IsNextRobberComing(hero.CurrentRun);
        public ref bool b10thEnemyCaught => ref Private.IsLastRobberCaught(hero.CurrentRun);
        // Reading asks whether the run is paused, while writing pauses the physics. There is no
        // field behind the name that a reference could lead to.
        public static bool bPauseButton { get => Hero.IsRunPaused; set => Physics.IsPaused = value; }

        // ---- run/PlayerRecords.cs, run/Hero.StartUp.cs

        public ref int nHigh_Score_Chase => ref Private.ChaseHighScore(hero.Records);
        public ref int nTotScore_Chase => ref Private.TotalChaseScore(hero.Records);
        public ref int nTotScore_Mission => ref Private.TotalMissionScore(hero.Records);
        // The two totals count kicks and throws that hit. The attempts of the current run are in
        // nNoOfChallengeObjHeroMissed.
        public ref int nTot_KickCount => ref Private.kickHitCount(hero.Records);
        public ref int nTot_ThrowCount => ref Private.throwHitCount(hero.Records);
        public ref int nChaseTotAttemps => ref Private.ChaseCount(hero.Records);
        public int nMissionNewBadge
        {
            // 0 means that missions are new to the player, as with the other badges. Unlike them,
            // this flag belongs to UnlockedFeatures itself and not to one feature.
            get => hero.UnlockedFeatures.AreMissionsNew ? 0 : 1;
            set => Private.AreMissionsNew(hero.UnlockedFeatures) = value == 0;
        }
        public int nCoinWatchVideoHandAnim
        {
            // The hint is stored in the saved data and not in a field of the hero. A value that
            // was never saved is read as 0.
            get => GetIntPreference(Constants.VideoHandHintKey);
            set => SetIntPreference(Constants.VideoHandHintKey, value);
        }
        public int nDailyChallenge_PrefillLevSel
        {
            get => Private.usesTable(hero.DailyChallenges) ? 1 : 0;
            // Only 1 turns the table on; a 2 turns it off. nTutorial differs from this, as it
            // takes any value except 0 as true.
            set => Private.usesTable(hero.DailyChallenges) = value == 1;
        }
        public ref List<CatchStatistics> pQEL_CaughtDet => ref Private.statistics(hero.Robbers);
        // The three values for the lessons begin with the data of Lesson and are then kept per
        // hero in State. Assigning another array here doesn't change which array Lesson uses.
        public ref int nTutorialLevelCount => ref GetState(hero).nTutorialLevelCount;
        public ref int[] nTutorialStartPath => ref GetState(hero).nTutorialStartPath;
        public ref int[] nTutorialAIindex => ref GetState(hero).nTutorialAIindex;
        public void getSavedDatas() => hero.LoadProgress();

        public int nHigh_Score_Mission
        {
            // The best score of missions has no field here. Each read goes to the saved data, and
            // each write changes them at once.
            get => GetIntPreference(Constants.MissionHighScoreKey);
            set => SetIntPreference(Constants.MissionHighScoreKey, value);
        }
        public int nDailyChalleng_HandAnim
        {
            get => GetIntPreference(Constants.DailyChallengeHandHintKey);
            set => SetIntPreference(Constants.DailyChallengeHandHintKey, value);
        }
        public int nCloudDataFirstLoad
        {
            // Stored as a number, which is 0 as long as no progress has been loaded from the cloud
            // and nothing else was written.
            get => GetIntPreference(Constants.CloudDataLoadedKey);
            set => SetIntPreference(Constants.CloudDataLoadedKey, value);
        }
        // The limits for daily challenges and for races start at 10 and 7 in State. They are
        // values for programs, and changing them doesn't unlock anything here.
        public ref int nToPlayDailyChallengeCount => ref GetState(hero).nToPlayDailyChallengeCount;
        public ref int nToPlayMultiPlayerCount => ref GetState(hero).nToPlayMultiPlayerCount;

        /// <summary>Whether the player has imported the progress of another installation.</summary>
        public bool RetriveCalled => CloudData.nHighScoreSavedMsnCount > 0;

        // ---- run/GraphicsQuality.cs

        public static ref bool calculatedFPS => ref Private.IsFrameRateMeasured(Hero.Current.GraphicsQuality);
        // This and the next name are the frame rates that separate the levels of quality. For the
        // unused hero both are set to 0.
        public static ref int fps_low => ref Private.lowQualityFrameRate(Hero.Current.GraphicsQuality);
        public static ref int fps_medium => ref Private.mediumQualityFrameRate(Hero.Current.GraphicsQuality);
        // The view distance in currCull is adjusted between these two limits. Whoever moves them
        // should keep the lower one below the upper one.
        public static ref float minCull => ref Private.minViewDistance(Hero.Current.GraphicsQuality);
        public static ref float maxCull => ref Private.maxViewDistance(Hero.Current.GraphicsQuality);
        public static ref float currCull => ref Private.viewDistance(Hero.Current.GraphicsQuality);
        public ref int nTargetFrameRate => ref Private.TargetFrameRate(hero.GraphicsQuality);
        // Reading goes through the property and writing through its field, so a new value is
        // stored without the steps with which the game changes the quality.
        public int n3dModelUsageMode { get => (int)hero.GraphicsQuality.Quality; set => Private.Quality(hero.GraphicsQuality) = (QualityLevel)value; }
        public int n3dModelUsageMode_Prev
        {
            // This is the quality that was last applied. If it differs from n3dModelUsageMode, the
            // chosen one hasn't taken effect yet.
            get => (int)Private.appliedQuality(hero.GraphicsQuality);
            set => Private.appliedQuality(hero.GraphicsQuality) = (QualityLevel)value;
        }
        public ref bool bFpsBased3dModelUsage_FirstTime => ref Private.isFirstQualityPending(hero.GraphicsQuality);
        public ref float fTimeForFpsBased3dModelUsage => ref Private.firstMeasurementStartTime(hero.GraphicsQuality);
        // Low and medium quality share one starting time, so this name and the next one lead to
        // the same field. Setting one of them also changes the other.
        public ref float fLowFpsMode_StrtTime => ref Private.qualityStartTime(hero.GraphicsQuality);
        public ref float fMediumFpsMode_StrtTime => ref Private.qualityStartTime(hero.GraphicsQuality);
        public ref int nDispFrames_3dModelUsage => ref Private.firstMeasurementFrameCount(hero.GraphicsQuality);
        public ref int nDispFrames => ref Private.frameCount(hero.GraphicsQuality);
        // The frame rate is a double; the cast cuts off its fraction, so 59.9 is read as 59.
        // fDispFPS gives the full value.
        public int nDispFPS { get => (int)Private.frameRate(hero.GraphicsQuality); set => Private.frameRate(hero.GraphicsQuality) = value; }
        public ref float nTotFps => ref Private.frameRateSum(hero.GraphicsQuality);
        public float nTotSec
        {
            // The name speaks of seconds, but the value is the number of samples that went into
            // nTotFps. When writing, a fraction is cut off: 2.7 is stored as 2.
            get => Private.frameRateSampleCount(hero.GraphicsQuality);
            set => Private.frameRateSampleCount(hero.GraphicsQuality) = (int)value;
        }
        public ref double fDispFPS => ref Private.frameRate(hero.GraphicsQuality);
        // This interval belongs to the display of the score, not to the measurement of the frame
        // rate beside which it stands.
        public ref float fDispChaseScoreTotTime => ref Private.displayIntervalSeconds(hero.RunScore);
        // The call advances the first measurement of the frame rate and so has to be repeated
        // while that lasts. It draws no countdown.
        public void CountDownAnimation() => hero.GraphicsQuality.UpdateFirstMeasurement();
        public void FpsBased3dModelUsage(int framerate) => hero.GraphicsQuality.ApplyQualityOnHomeSquare(framerate);
        public void calcFPS() => hero.GraphicsQuality.UpdateFrameRate();
        public void AdjustCullDist() => hero.GraphicsQuality.AdjustViewDistance();
        public void FpsBased3dModelUsage_Calc() => hero.GraphicsQuality.UpdateAfterRun();
        public ref bool b30FpsMode => ref GetState(hero).b30FpsMode;
        // The mode can change once the robbery scene is over, and then in a chase or in levels
        // after the lesson on kicks. In the lessons up to that one the result is false.
        public bool fpsmodechangeonGameScreen => hero.Robbery.IsOver && (hero.IsInChase || hero.LevelIndex > Lesson.KickIndex);

        public void Load_LowMode() => hero.GraphicsQuality.SwitchToLowQuality();

        // ---- run/RequestedAction.cs, run/PlayerInput.cs

        public static int nUserInput
        {
            // The number is the value of the PlayerAction. Writing replaces the kind of the action
            // that Hero.Current is to carry out next, and leaves the waiting ones in
            // userInputQueue alone.
            get => (int)Hero.Current.RequestedAction.Kind;
            set => Private.Kind(Hero.Current.RequestedAction) = (PlayerAction)value;
        }

        /// <summary>The queue of the game. It stores a <see cref="PlayerAction"/> in the same way as an int.</summary>
        public static ref Queue<int> userInputQueue => ref Unsafe.As<Queue<PlayerAction>, Queue<int>>(ref PlayerInput.WaitingActions);

        // This is the distance in pixels from which a touch counts as a swipe. It is shared by all
        // heroes, because PlayerInput holds it as a static value.
        public static ref int nPixelFrTouchCalc => ref PlayerInput.SwipeThresholdPixels;

        // ---- levels/PlayedLevels.cs

        public ref int nLastLoadedLevel => ref Private.UnfinishedLevel(hero.PlayedLevels);
        // This name and the two below it have no counterpart in the game's classes here; State
        // keeps them. The starting values are -1 for the screen and 999 for the shortest frame, so
        // that the first real value can replace them.
        public ref int PrevScreenMode => ref GetState(hero).PrevScreenMode;
        public ref float fMinFrameTime => ref GetState(hero).fMinFrameTime;
        public ref bool OneTimeCallForLoadCloud => ref GetState(hero).OneTimeCallForLoadCloud;

        // The services of a phone call these methods. They do nothing.
        public void CallInAppReview() { }
        public void FontSizeDeclaration() { }
        // This leaves a mark that a program can read as OneTimeCallForLoadCloud. The call itself
        // loads nothing.
        public void cloud_Action_Load() => hero.OneTimeCallForLoadCloud = true;

        // ---- run/Hero.cs and the classes of its properties

        public static ref bool bBagInHeroinHand => ref Private.IsBagSnatched(Hero.Current.Robbery);
        // The camera starts to follow at a certain point of the robbery scene, and this flag
        // records that. It is separate from the end of the scene.
        public static ref bool bCamStartFollow => ref Private.IsCameraFollowing(Hero.Current.Robbery);
        public static ref bool bBagMovingInCurve => ref Private.IsBagThrownBack(Hero.Current.BagReturn);
        public static ref float fdist_robbingscene => ref Private.robberApproachDistance(Hero.Current.Robbery);
        // This is the progress on the way to the street, and fTime_CamJoint below holds the
        // seconds of the camera's movement, so the two can't be compared.
        public static ref float fTime_robbScene => ref Private.wayToStreetProgress(Hero.Current.Robbery);
        public static ref float fTime_CamJoint => ref Private.cameraMoveSeconds(Hero.Current.Robbery);
        // The function translates a level index into a picture number. It is null until one has
        // been set.
        public static ref Func<int, int>? pGetMissionInfo => ref Private.LevelPictureSelector(Hero.Current);
        // This returns the present scene time and not a stored start. Code that needs a start must
        // keep a copy, since the setter stores nothing.
        public static double startFrame { get => Clock.SceneTime; set { } }
        public static ref double fLastFPSTick => ref Private.frameRateMeasurementStartTime(Hero.Current.GraphicsQuality);
        public static ref double fTimeFrObjDiffculty => ref Private.lastObstacleIncreaseTime(Hero.Current.SpawnChances);
        public static ref Picture? CoinYellow => ref Private.coinPicture(Hero.Current.ShownPickups);
        // The pictures for normal, double and triple coins are references to three fields, so a
        // change affects coins shown from then on.
        public static ref Picture? CoinOrange_2X => ref Private.doubleCoinPicture(Hero.Current.ShownPickups);
        public static ref Picture? CoinBlue_3X => ref Private.tripleCoinPicture(Hero.Current.ShownPickups);
        // The list of model numbers from which charDisplayMapping gets its answers, as far as it
        // concerns the current hero.
        public static ref int[] Character_DisplayOrder => ref Private.modelNumbers(Hero.Current.Characters);
        // The path of the hero. HeroPathState leads to the same field and is meant for tests.
        public ref RunnerPath PlayerObj => ref Private.HeroPath(hero);
        public ref PlayerInput TchObj => ref Private.TouchHandler(hero);
        // The lives of the hero as an object. Replacing it doesn't touch Wallet, where canUpgrade
        // and the payments look for theirs.
        public ref Lives pQEl_LifeCalc => ref Private.Lives(hero);
        public ref LevelGenerator pQEL_LevGenerator => ref Private.LevelGenerator(hero);
        public ref MapLevelStore pQelSavelevelData => ref Private.StoredLevels(hero);
        public ref DailyLevelStore pSaveDC_Datas => ref Private.StoredDailyLevels(hero);
        public ref Mission pMissionData => ref Private.Mission(hero);
        public ref CameraControl pQelCamControl => ref Private.CameraControl(hero);
        public ref LagrangeInterpolation pLegrangeInterPolation_AI => ref Private.legAnimationSpeeds(hero.Speed);
        // The game draws its random numbers from this source, so replacing it by one with a known
        // seed makes the decisions that use it repeatable.
        public ref SeededRandom sysRandom => ref Private.Random(hero);
        public ref SceneObject player => ref Private.Model(hero);
        public ref SceneObject? Hero_Shadow => ref Private.HeroShadow(hero.Shadows);
        public ref SceneObject? AI_Player_Shadow => ref Private.robberShadow(hero.Shadows);
        // If the lucky wheel hasn't been created, an unused component takes its place, so that
        // there is an object for the reference to lead to.
        public ref SceneObject _LuckywheelCam => ref Private.wheelScene((GameView.LuckyWheel ?? UnusedComponents.OrUnused<LuckyWheel>(null)));
        public ref SceneObject? gate1 => ref Private.FirstGate(hero);
        public ref SceneObject? gate2 => ref Private.SecondGate(hero);
        public ref SceneObject? Endless_Bag => ref Private.StolenBag_model(hero.StolenBag);
        public ref SceneObject _MainCam => ref Private.CameraObject(hero);
        // This name and the next one lead to the same camera. _MainCam is the scene object on
        // which it sits.
        public ref Camera _MainCam_Component => ref Private.Camera(hero);
        public ref Camera MainCam_Component => ref Private.Camera(hero);
        // Right and left hand of the hero, and then the right hand of his companion. Each can be
        // null as long as its model doesn't exist.
        public ref SceneObject? Hero_HandWristPos => ref Private.RightHand(hero.HeroBody);
        public ref SceneObject? Hero_HandWristPos_Left => ref Private.LeftHand(hero.HeroBody);
        public ref SceneObject? Heroine_Wrist => ref Private.Companion_RightHand(hero.Companion);

        // The game only stores the start time of the current kind of run.
        public ref double dMissionStrtTime => ref hero.IsInChase ? ref GetState(hero).otherRunStartTime : ref Private.startTime(hero.CurrentRun);
        // Which of the two fields is meant depends on the present mode, so that each kind of run
        // keeps its own time. A reference must not be kept across a change of nGameMode, as it
        // would then lead to the time of the other kind.
        public ref double dChaseModeStrtTime => ref hero.IsInChase ? ref Private.startTime(hero.CurrentRun) : ref GetState(hero).otherRunStartTime;
        public int nGameMode
        {
            get => (int)hero.RunMode;
            set
            {
                // The old kind has to be remembered before the mode is written, because IsInChase
                // follows from it.
                bool wasInChase = hero.IsInChase;
                // The mode is written into the field and the run is not prepared again;
                // setLevelData is the call for that.
                Private.RunMode(hero) = (RunMode)value;
                // Swapping the two times keeps both names valid. If the mission began at 50 and
                // the other time is 20, after a change to the chase the game's field holds 20 and
                // State holds 50, which dMissionStrtTime then finds. Between kinds of runs that
                // aren't chases, nothing is swapped.
                if (hero.IsInChase != wasInChase) (Private.startTime(hero.CurrentRun), GetState(hero).otherRunStartTime) = (GetState(hero).otherRunStartTime, hero.CurrentRun.StartTime);
            }
        }

        // This writes the index alone. The mission and the objects of that level come from
        // setLevelData.
        public ref int nMissionID => ref Private.LevelIndex(hero);
        public ref bool isAIplayerAvailable => ref Private.HasRobber(hero);
        // This flag belongs to the attackers and is independent of isAIplayerAvailable, which
        // tells whether there is a robber to chase.
        public ref bool isSurpriseAiAvailable => ref Private.hasAttacker(hero.Attackers);
        // Robbers and PlayableCharacters both have a CurrentIndex. This is the one of the robber,
        // and an index into pAIPlayerData.
        public ref int nAIPlayerIndex => ref Private.Robbers_CurrentIndex(hero.Robbers);
        public int playerCollisionStates
        {
            // The kind of object that the hero has reached is passed on as a number, with a cast
            // in both directions that isn't checked.
            get => (int)hero.Actions.ReachedObjectKind;
            set => hero.Actions.ReachedObjectKindState = (StreetObjectKind)value;
        }
        // The state of the catch is written directly into its field, so a program can jump to a
        // state without the steps that normally lead there.
        public int nAIPlayerActionState { get => (int)Private.State(hero.RobberCatch); set => Private.State(hero.RobberCatch) = (CatchState)value; }
        // This stands for the revival itself, and bCanResume for the phase in which the run is
        // being resumed. countDownChange ends the countdown between them.
        public ref bool bUseKey => ref Private.IsReviving(hero.Continuation);
        public ref bool bCanResume => ref Private.IsResuming(hero.Continuation);
        // The number is the reverse of the setting: 0 is on and any other value is off. Music and
        // reminders below follow the same rule, so a program that treats 1 as on would silence the
        // game.
        public int nSound { get => hero.Settings.IsSoundOn ? 0 : 1; set => Private.isSoundOn(hero.Settings) = value == 0; }
        public int nMusic { get => hero.Settings.IsMusicOn ? 0 : 1; set => Private.isMusicOn(hero.Settings) = value == 0; }
        public int nGameNotification { get => hero.Settings.AreRemindersOn ? 0 : 1; set => Private.areRemindersOn(hero.Settings) = value == 0; }
        // The names on the right in these four lines are private static fields of GivenHero. They
        // are shared by all heroes and start with false, true, English and an empty list.
        public static ref bool bKickAnimMissed => ref bKickAnimMissed;
        public static ref bool bThrowObjCanMove => ref bThrowObjCanMove;
        public static ref string currentLang => ref currentLang;
        public static ref List<QEL_CamPositions> pQelCamPos => ref pQelCamPos;
        public ref QEL_AcceleroMeter AccObj => ref GetState(hero).AccObj;
        // The tables are created at the first read and then kept for this hero, so programs that
        // don't use them don't pay for them.
        public GameTables fileDatas => GetState(hero).fileDatas ??= new();
        // Without a model, or after it has been destroyed, the result is null. The pattern tests
        // both, since a reference to a destroyed object needn't be null.
        public SceneObject? Hero_HeadPos => hero.Model is { IsDestroyed: false } ? hero.HeroBody.GetBone(QEL_Constants.Path_Hero_Head) : null;

        // ---- foundation/Texts.cs, screens/settings/GameLanguage.cs

        public static ref Translator? pQelTranslator => ref Private.translator();
        public void MultiLanguageDataSel() => hero.Language.Load();

        // ---- screens/home/GameVersion.cs

        public IEnumerator<Wait> get_GameVersion_fromPHP(WebReply request) => GameVersion.StoreNewest(request);

        // ---- screens/home/PointingHands.cs, alerts/SpecialOffers.cs

        public static int nSelectedOfferAlertType
        {
            // The avatar offer is the one that can be reported; without an offer the result is -1.
            // Writing any number except that of the avatar offer clears the flag.
            get => Private.HasAny(GameView.SpecialOffers) ? (int)GreetingDialog.AvatarSelect : -1;
            set => Private.HasAny(GameView.SpecialOffers) = value == (int)GreetingDialog.AvatarSelect;
        }
        public static int nOfferBtnHandTap
        {
            // 0 means that the hand may point at the offers. This value belongs to the home screen
            // and is the same for all heroes.
            get => HomeScreen.CanPointAtOffers ? 0 : 1;
            set => HomeScreen.CanPointAtOffers = value == 0;
        }

        // ---- services/RemoteSettings.cs

        public void SetFirebaseValueonHomeScreen()
        {
            // The settings are loaded first, because the offers are updated from the values that
            // are present at that moment.
            hero.RemoteSettings.Load();
            GameView.SpecialOffers.Update();
        }

        public void SetRemoteConfigValueonHomeScreen()
        {
            // This does the same as SetFirebaseValueonHomeScreen; programs may use either name.
            hero.RemoteSettings.Load();
            GameView.SpecialOffers.Update();
        }

        // ---- run/Hero.StartUp.cs, services/AdvertRules.cs, shell/Sounds.cs

        public void setActivitySpinner(bool bStart) => hero.SetWaitingSpinnerVisible(bStart);
        // This is a lasting permission for adverts, while the next flag skips the advert on one
        // return to the game.
        public ref bool bCanShowAdOnForeGround => ref Private.CanShowAdvert(hero.AdvertRules);
        public ref bool bDontShowAdOnAppPause => ref Private.skipsAdvertOnNextReturn(hero.AdvertRules);
        // The call comes after the first measurement of the frame rate and requests the data of
        // the server. It doesn't use the measured rate.
        public void OnFrameRateCalcFinished() => hero.RequestServerData();

        // ---- services/events/Analytics.cs

        public void post_Analytics_Screen_Button_Datas(string screenName, string buttonName, bool bHasParameters)
        {
            // Without parameters the event is a visit to the screen, and the name of the button
            // isn't reported.
            if (bHasParameters) Analytics.ReportButtonPress(screenName, buttonName);
            else Analytics.ReportScreen(screenName);
        }

        public void post_Analytics_GameUI_Tap(string screenName, string buttonName) => Analytics.ReportTap(screenName, buttonName);
        public void post_Analytics_Popup(string popupName) => Analytics.ReportDialog(popupName);
        public void post_Analytics_PopupWithDetails(string paraName1, string val1, string paraName2, string val2) =>
            Analytics.ReportDialogWithDetails(paraName1, val1, paraName2, val2);
        // Rating dialogs have their own report, and so aren't counted as ordinary dialogs by
        // post_Analytics_Popup.
        public void post_Analytics_RateIt(string windowName) => Analytics.ReportRatingDialog(windowName);
        public void post_Analytics_Missions(int levelID, string missionName, int attempts) => Analytics.ReportMission(levelID, missionName, attempts);
        public void post_Analytics_EndlessRun(int RobberIdx) => Analytics.ReportChase(RobberIdx);
        public void post_Analytics_DailyChallenge(int day, string difficulty) => Analytics.ReportDailyChallenge(day, difficulty);
        public void post_Analytics_Performance(int fps, int Gmode) => Analytics.ReportPerformance(fps, Gmode);
        // This is the report of the first frame rate as a whole number; the average below is a
        // float and goes to a report of its own.
        public void post_Analytics_FpsGameOpen(int fps) => Analytics.ReportFirstFrameRate(fps);
        public void post_Analytics_FpsGameAvg(float fps) => Analytics.ReportAverageFrameRate(fps);
        public void post_Analytics_CharacterPurchase(int CharIdx) => Analytics.ReportCharacterPurchase(CharIdx);
        public void post_Analytics_MP_RoomJoining(string Region, string PlayerLeague, int JoiningLeague, int PingSpeed, string ClientType) =>
            Analytics.ReportRoomJoined(Region, PlayerLeague, JoiningLeague, PingSpeed, ClientType);
        public void post_Analytics_MP_Room_Creation(string RoomLevel, string region, int RoomLength) =>
            Analytics.ReportRoomCreated(RoomLevel, region, RoomLength);
        // The cause is passed on as text, so two spellings of one cause would be counted as two.
        public void post_Analytics_MP_DisconnectingCause(string DisconnectCause) => Analytics.ReportDisconnection(DisconnectCause);
        public void post_Analytics_MP_GameOver(int Spent, int Reward, int Pos, int nPlayers, int playerInRoom, int CoinsWon) =>
            Analytics.ReportRaceResult(Spent, Reward, Pos, nPlayers, playerInRoom, CoinsWon);

        // This and the next two methods build their event here instead of calling a report method.
        // The names of the event and its values are what the receivers get, so a change would
        // split the statistics.
        public void post_Analytics_Upgrades(int Index, int state) =>
            Analytics.SendEventToBothReceivers("BoostUpgrades", ("Index", Index), ("state", state));
        public void post_Analytics_MP_Missions(string coinInfo, string noMoreCoin) =>
            Analytics.SendEventToBothReceivers("MP_Purchase", ("CoinPurchase_", coinInfo), ("NoMoreCoin_", noMoreCoin));

        // The stage and the level are joined to one text: stage 3 and level 12 give 3_12. The
        // minutes are passed on as they are, without rounding.
        public void post_Analytics_MP_Missions(int nStageNo, int nLevelNo, double nMins, int nCoinSpent) =>
            Analytics.SendEventToBothReceivers("MP_Mission", ("Stage_", $"{nStageNo}_{nLevelNo}"), ("Mins_", nMins), ("Coin_", nCoinSpent));

        // This event goes through SendEventToApp and not to both receivers like those above.
        public void post_Analytics_MP_Button() => Analytics.SendEventToApp("Mp_Button", ("mp_button", "clicked"));

        // ---- services/reminders/Reminders.cs

        public void Game_Notification() => hero.Reminders.Update();
        // All reminders are cancelled. setupNotifications plans them anew, and Game_Notification
        // updates them.
        public void cancelAllNotification() => Reminders.CancelAll();
        public void setupNotifications() => hero.Reminders.Plan();

        public void schedule_LocalNotificationFor_IOS() { }
        public void set_LifeNotification_IOS(long seconds) { }

        // ---- engine/Online/Web.cs

        public bool isConnectedInternet() => Web.IsConnected;

        // ---- shell/display/SmallMap.cs

        public float fBB_DirMapAngle { get => 180 - Private.goalDegrees(hero.SmallMap); set { } }
        // This updates the robber on the small map, and display_BringBackHereMap the direction to
        // the goal of a bring-back mission.
        public void DisplayDirectionOfEnemy() => hero.SmallMap.UpdateRobber();
        public void display_BringBackHereMap() => hero.BringBackMission.UpdateMapDirection();

        // ---- shell/RunPanels.cs, GameView.Screens.cs

        public void HandlingCanvasManager()
        {
            // The panels are shown before the race manager goes on, so that it finds those of the
            // current screen.
            GameView.ShowPanelsOfScreen();
            GameView.RaceManager.ContinueAfterCatch();
        }
        // The null stands for the static class with the method and has no other use; see
        // HideAfterRun in Private.
        public void disableAllCanvas() => Private.HideAfterRun(null);

        // ---- shell/MusicPlayer.cs

        public ref float fMaxBGAudioVolume => ref Private.MaxVolume(hero.Music);
        // This chooses a track. Change_BGM also plays a random one, and PlayMusic plays what is
        // chosen at once.
        public void MusicAudioSelector() => Private.ChooseTrack(hero.Music);
        public void Change_BGM() => hero.Music.PlayRandomTrack();
        public void PlayMusic() => hero.Music.PlayNow();
        public void StopMusic() => hero.Music.StopNow();
        public void PlayMusicWithFade() => hero.Music.Resume();
        // No delay takes place: this name, PlayMusicWithFade and ResumeMusicWithFade all resume
        // the music in the same way.
        public void PlayMusicWithFadeAfterDelay() => hero.Music.Resume();
        // Stop and Pause are different calls of the player. StopMusic above uses StopNow instead,
        // for an end without a transition.
        public void StopMusicWithFade() => hero.Music.Stop();
        public void StopMusicWithFadeAndPlayAnother() => hero.Music.PlayTrackOfScreen();
        // This variant waits before the track of the screen begins, which
        // StopMusicWithFadeAndPlayAnother doesn't do.
        public void StopMusicWithFadeAndPlayAfterDelay() => Private.PlayTrackOfScreenAfterPause(hero.Music);
        public void ResumeMusicWithFade() => hero.Music.Resume();
        public void PauseMusicWithFade() => hero.Music.Pause();
        // Single tracks can be null, so a program has to check a clip before it uses it.
        public ref SoundClip?[] _AudioClips_BGM => ref Private.tracks(hero.Music);
        public ref SoundSource _AudioSource => ref Private.Source(hero.Music);

        // ---- shell/Sounds.cs

        public ref SoundClip?[] _AudioClips => ref Private.effectClips(hero.Sounds);
        public ref SoundClip?[] _AudioClips_Coin => ref Private.coinClips(hero.Sounds);
        // The sources are numbered for programs: 2 is for the street, 3 for the heartbeat, 4 for
        // effects and 5 for voices, and the robber has one with a name. Stopping one of them
        // leaves the others playing.
        public ref SoundSource _AudioSource2 => ref Private.environmentSource(hero.Sounds);
        public ref SoundSource _AudioSource3 => ref Private.heartbeatSource(hero.Sounds);
        public ref SoundSource _AudioSource4 => ref Private.effectSource(hero.Sounds);
        public ref SoundSource _AudioSource5 => ref Private.voiceSource(hero.Sounds);
        public ref SoundSource AI_AudioSource => ref Private.robberSource(hero.Sounds);
        public void loadAudios() => hero.Sounds.Load();

        public void playSound(int idx, float _volumeScale, bool bIsCoinSound, bool bRobberAttackOnHero)
        {
            // Coin sounds have their own array of clips, with its own numbering, and so can't go
            // through PlaySound, which takes a SoundEffect. For them the setting for sound has to
            // be tested here. An index outside the array gives null for the clip.
            if (!bIsCoinSound) hero.PlaySound((SoundEffect)idx, _volumeScale, bRobberAttackOnHero);
            else if (hero.Settings.IsSoundOn) hero._AudioSource4.PlayOnce(hero._AudioClips_Coin.ElementAtOrDefault(idx), _volumeScale);
        }

        /// <summary>Starts (action 0) or stops (action 1) the background sound of a street.</summary>
        public void playEnvironmentSound(int SoundID, int action, Vector3 pos, float volume, bool is3dSound, bool isloop, float mindistanceVal, float maxdistanceVal)
        {
            // After stopping, the check in the next line leaves the method, since 1 isn't 0. Other
            // actions, such as 2, do nothing.
            if (action == 1) hero.Sounds.StopEnvironmentSound();
            if (action != 0) return;
            hero.Sounds.PlayEnvironmentSound((SoundEffect)SoundID, volume, pos, mindistanceVal, maxdistanceVal);
            // The two properties are set after the sound has been started, so that the wishes of
            // the caller replace what PlayEnvironmentSound has set.
            hero._AudioSource2.IsPositional = is3dSound;
            hero._AudioSource2.Loops = isloop;
        }

        // This pauses or resumes the sounds but not the run itself.
        public void isPausedSounds(bool flag) => hero.Continuation.SetSoundsPaused(flag);

        // A way to read the clips without a reference; _AudioClips is the one to use for replacing
        // the array.
        public SoundClip?[] AudioClips => hero._AudioClips;
        public SoundSource AudioSource2 => hero._AudioSource2;

        // ---- shell/display/PowerUpDisplay.cs

        public void update_SplPowerDisplayPos() => GameView.PowerUpDisplay.PlaceIcons();

        // ---- shell/GamePictures.cs

        public ref Picture? Coin_Img => ref Private.Coin(hero.Pictures);
        // The pictures of the power-ups lie in one array, and each name stands for a fixed place
        // in it. The array has to be loaded with at least ten entries, as place 9 is the highest
        // one used, and a new order in GamePictures has to be followed here.
        public ref Picture? Coin_2X_Img => ref Private.powerUps(hero.Pictures)[3];
        public ref Picture? Coin_3X_Img => ref Private.powerUps(hero.Pictures)[4];
        public ref Picture? Magnet_Img => ref Private.powerUps(hero.Pictures)[0];
        public ref Picture? Shield_Img => ref Private.powerUps(hero.Pictures)[7];
        public ref Picture? MedkitPlus_Img => ref Private.powerUps(hero.Pictures)[1];
        public ref Picture? MedBox_Img => ref Private.powerUps(hero.Pictures)[2];
        public ref Picture? SpeedInc_Img => ref Private.powerUps(hero.Pictures)[8];
        public ref Picture? SpeedDec_Img => ref Private.powerUps(hero.Pictures)[9];
        // Life, key and lucky wheel have a field each, so they don't depend on the order of the
        // array above.
        public ref Picture? Life_Img => ref Private.Life(hero.Pictures);
        public ref Picture? Key_Img => ref Private.Key(hero.Pictures);
        public ref Picture? LuckyWheel_Img => ref Private.LuckyWheel(hero.Pictures);
        public ref Picture?[] CanvasCollectionImg => ref Private.items(hero.Pictures);
        // This is the array with the kinds of balls, and Ball_Img is a single picture. The same
        // holds for BottleTypeSprites and Bottle_Img.
        public ref Picture?[] BallTypeSprites => ref Private.balls(hero.Pictures);
        public ref Picture?[] BottleTypeSprites => ref Private.throwables(hero.Pictures);
        public ref Picture? Bottle_Img => ref Private.bottle(hero.Pictures);
        public ref Picture? Ball_Img => ref Private.ball(hero.Pictures);
        public ref Picture? Jump_Img => ref Private.Jump(hero.Pictures);
        public ref Picture? Slide_Img => ref Private.Slide(hero.Pictures);
        public ref Picture? LearnToChase_Img => ref Private.Chase(hero.Pictures);
        public ref Picture? WordFind_Img => ref Private.Word(hero.Pictures);

        // ---- social/boards/Leaderboards.cs

        public ref List<FriendEntry.LeaderBoard_Global> Chase_Global => ref Private.globalPlayers(hero.Leaderboards.Chase);
        // The chase and the missions have separate leaderboards, and each holds its own list of
        // players from all over the world.
        public ref List<FriendEntry.LeaderBoard_Global> Mission_Global => ref Private.globalPlayers(hero.Leaderboards.Missions);
        public void GlobalData(string _gameType, string url)
        {
            // The text 0 selects the chase and 1 the missions. Any other text is ignored, so a
            // wrong type can't fill the leaderboard of the missions by mistake.
            if (_gameType is "0" or "1") (_gameType == "0" ? hero.Leaderboards.Chase : hero.Leaderboards.Missions).ReceiveGlobalPlayers(url);
        }

        public void GlobalDataNoInternet(string _gameType, string LBUrl)
        {
            // This reads instead of receiving, and TryReadGlobalPlayers reports whether it worked;
            // that result is dropped here. The types are the same as in GlobalData.
            if (_gameType is "0" or "1") (_gameType == "0" ? hero.Leaderboards.Chase : hero.Leaderboards.Missions).TryReadGlobalPlayers(LBUrl);
        }

        public void updateFriendsAndGlobalLBlistsNoInternet() => hero.Leaderboards.ReadStoredLeaderboards();
        // This loads the scores, and getSavedDatas the whole progress of the hero.
        public void getSavedScoreDatas() => hero.Records.LoadScores();
        public void PostScoreCall() => hero.Leaderboards.PostScoresAgain();

        public void RetryLeaderBoard()
        {
            // Both leaderboards are requested, one request each. The texts tell where a request
            // came from and mark these as repetitions.
            hero.Leaderboards.RequestGlobalPlayers(RunMode.Chase, "retryChs_");
            hero.Leaderboards.RequestGlobalPlayers(RunMode.Mission, "retryMsn_");
        }

        // ---- social/friends/Friends.cs

        public string prevFrnd
        {
            // The game keeps a list of ids and programs expect one text. The getter joins the
            // list, so changing the returned text changes nothing until it is assigned. A null is
            // taken as an empty text.
            get => FriendLists.JoinIds(Private.previousFriendIds(hero.Friends));
            set => Private.previousFriendIds(hero.Friends) = FriendLists.ParseIds(value ?? "");
        }

        // The name suggests a friend, but the text is the stored JSON of the leaderboard of
        // friends.
        public ref string FriendToAdd => ref Private.leaderboardJson(hero.Friends);
        public ref string NewlyAddedFreindsClaim => ref hero.Friends.NewlyAddedFreindsClaim;
        public string? FriendsID
        {
            // Null has a meaning here: the list of friends hasn't been received yet. An empty list
            // gives a text instead, and GetFriendsListSucess relies on this difference. The setter
            // therefore keeps null, unlike prevFrnd.
            get => Private.friendIds(hero.Friends) is { } ids ? FriendLists.JoinIds(ids) : null;
            set => Private.friendIds(hero.Friends) = value is null ? null : FriendLists.ParseIds(value);
        }

        public string RestoreFriends
        {
            // The ids in this text are in quotes, so it needs ParseQuotedIds and not the method
            // that prevFrnd and FriendsID use. A null empties the list.
            get => FriendsReply.QuoteIds(Private.restoredFriendIds(hero.Friends));
            set => Private.restoredFriendIds(hero.Friends) = FriendLists.ParseQuotedIds(value ?? "");
        }

        public ref bool ConnectCode => ref Private.hasJustRestoredFriend(hero.Friends);
        // The two lists below hold friends in the order of their chase scores and of their mission
        // scores. This one holds the entries as the server's leaderboard gives them.
        public ref List<FriendEntry.JsonFriendList> Master_friendsList => ref Private.leaderboard(hero.Friends);
        public ref List<FriendEntry> FriendsList_Chase => ref Private.byChaseScore(hero.Friends);
        public ref List<FriendEntry> FriendsList_Mission => ref Private.byMissionScore(hero.Friends);
        // The ids of new friends belong to the mail, although the name stands among those of the
        // friends. NoofNewFriends counts the same ids.
        public ref List<string> NewlyaddedFriends => ref Private.newFriendIds(hero.Mail);
        public void DataupdatingtoFriendsList(string? Data) => hero.Friends.ReadLeaderboard(Data);
        public void FindingNewlyAddedFriends(string NewFriends) => hero.Friends.FindingNewlyAddedFriends(NewFriends);
        public void NewlyAddedFriendsListUpdate(string NewFriends) => hero.Friends.NewlyAddedFriendsListUpdate(NewFriends);
        public bool isFrndChang() => hero.Friends.HaveFriendsChanged();
        public Dictionary<string, FriendEntry> GetAskLifeList() => hero.Friends.GetFriendsById();
        // A text for programs in State, empty at first. The ids that the game knows as new are in
        // NewlyaddedFriends.
        public ref string NewAddedFriends => ref GetState(hero).NewAddedFriends;
        public ref bool DataUpdated => ref GetState(hero).DataUpdated;

        // The dialog is null as long as GameView has none.
        public InviteDialog? AddFriendsCode => GameView.InviteDialog;
        // This is true as soon as the ids have been set, even if there isn't a single friend.
        public bool GetFriendsListSucess => hero.FriendsID is not null;
        // The server requests keep one time per kind in an array, and the enum value is the index.
        // This is the time of the last success, not of the last attempt.
        public double ServerFriendListCallST => Private.lastSuccessTimeByKind(hero.ServerRequests)[(int)ServerRequestKind.FriendsList];
        public int MasterCount => hero.Friends.Leaderboard.Count;
        public int NoofNewFriends => hero.Mail.NewFriendIds.Count;

        // ---- social/friends/Mail.cs

        public string Ask_Msg
        {
            // People who have asked for coins, as one text with quoted ids. The setter replaces
            // the whole list and takes null as empty.
            get => FriendsReply.QuoteIds(Private.coinRequesterIds(hero.Mail));
            set => Private.coinRequesterIds(hero.Mail) = FriendLists.ParseQuotedIds(value ?? "");
        }

        public string Send_Msg
        {
            // People who have sent coins; the format is that of Ask_Msg, but the list is another
            // one.
            get => FriendsReply.QuoteIds(Private.coinSenderIds(hero.Mail));
            set => Private.coinSenderIds(hero.Mail) = FriendLists.ParseQuotedIds(value ?? "");
        }

        public string Temp_AskMsg
        {
            // A copy of the askers from before the last sending to the server, so that a program
            // can see or restore that state.
            get => FriendsReply.QuoteIds(Private.coinRequesterIdsBeforePost(hero.Mail));
            set => Private.coinRequesterIdsBeforePost(hero.Mail) = FriendLists.ParseQuotedIds(value ?? "");
        }

        // These lists hold full entries of friends, while Ask_Msg and Send_Msg hold ids. Assigning
        // one doesn't renew the other.
        public ref List<FriendEntry> DataCoinRequest => ref Private.coinRequesters(hero.Mail);
        public ref List<FriendEntry> DataClaimList => ref Private.coinSenders(hero.Mail);
        public Dictionary<string, string> AskTime_Update
        {
            // Each read first exchanges the times with the game, so that the dictionary returned
            // is up to date. The program may go on writing into it, and its entries are taken over
            // at the next synchronization.
            get => SynchronizeAskTimes(hero);
            set
            {
                // The new dictionary is stored before the synchronization, which compares it with
                // the last known state. If its content differs, the game takes it over; if it is
                // the same, it is filled with the times of the game. It must not be null.
                GetState(hero).askTimes = value;
                SynchronizeAskTimes(hero);
            }
        }

        /// <summary>The mail, after it has received the times that a program has written into <c>AskTime_Update</c>.</summary>
        internal Mail MailWithAskTimes
        {
            get
            {
                // Without this step, times that a program wrote since the last access would be
                // missing from the mail.
                SynchronizeAskTimes(hero);
                return hero.Mail;
            }
        }

        // The text has quoted ids, as in Ask_Msg. It marks friends as askers, whereas assigning
        // Ask_Msg replaces the list of ids.
        public void FriendsAsk_Update(string friends) => Private.MarkCoinRequesters(hero.Mail, FriendLists.ParseQuotedIds(friends));
        public void FriendsSend_Update(string friends) => Private.MarkCoinSenders(hero.Mail, FriendLists.ParseQuotedIds(friends));
        public void MailBox_Lists() => hero.Mail.CreateMailBoxLists();
        // The mail is taken from MailWithAskTimes and not from Mail, so that the times written by
        // a program are saved as well.
        public void AsktimetoString() => Private.SaveCoinRequestTimes(hero.MailWithAskTimes);
        public void AskTimefromString() => hero.Mail.LoadCoinRequestTimes();

        public ref int MailboxChaseEnemyData
        {
            get
            {
                // The number is copied into State on each read, because the property has to return
                // a reference to something. A program can write to the copy, but the next read
                // replaces it and the number of caught robbers in the game stays the same.
                GetState(hero).caughtRobberCount = hero.Robbers.CaughtCount;
                return ref GetState(hero).caughtRobberCount;
            }
        }

        // ---- social/share/Invitations.cs

        public ref bool DynamicLinkOneTimeCall => ref Private.isReceivedLinkPending(hero.Invitations);
        // This allows a link to add a friend. The flag above is for a link that has been received
        // and not yet dealt with.
        public ref bool UrlcheckonAdd => ref Private.canLinkAddFriend(hero.Invitations);
        public ref string ReferralID => ref Private.inviterId(hero.Invitations);
        public void OnDynamicLink(object Sender, EventArgs args)
        {
            // Other kinds of arguments are ignored without an error, since an event can be raised
            // with the plain base class.
            if (args is InviteLinkEventArgs received) hero.Invitations.AddInvitingFriend(received.Link);
        }

        // This begins the creation of the short link. InviteURL returns the long one, which
        // doesn't depend on it.
        public void CreateDynamicLink() => Private.CreateShortLink(hero.Invitations);

        public string InviteURL => hero.Invitations.LongInvitationLink;

        // ---- social/friends/FriendsClient.cs

        public ref string CRC_common_key => ref Private.SigningKey(hero.ServerRequests);
        // The names speak of times, but the game treats these texts as the versions of the friends
        // list and of the mail that it has received.
        public ref string f_Time => ref Private.ReceivedFriendsListVersion(hero.Friends);
        public ref string m_Time => ref Private.ReceivedMailVersion(hero.Mail);
        public void AddFriendUsingID_New(string ReferralID, string pathTrace) => hero.FriendsClient.AddFriend(ReferralID, pathTrace);
        // This sends what waits in the outbox, and the text only tells where the request came
        // from.
        public void ServerPosting(string pathTrace) => hero.FriendsClient.PostOutbox(pathTrace);
        public void GetFriends_New(string PlayerID, string pathTrace) => hero.FriendsClient.RequestFriendsAndMail(pathTrace);
        // The ids come as one text in the format of FriendsID, without quotes, and are split here
        // before the request.
        public void Leaderboardfriends(string ReferralIDs, string pathTrace) => hero.FriendsClient.RequestFriendScores(FriendLists.ParseIds(ReferralIDs), pathTrace);
        // This returns an iterator, so the request runs as the caller advances it. The number of
        // the method is taken as a FriendsRequestKind without a check.
        public IEnumerator<Wait> GetDataFromServer(int _Method, string _URL, Dictionary<string, string> _DataToAdd, string pathTrace) =>
            Private.PostRequest(hero.FriendsClient, (FriendsRequestKind)_Method, _URL, _DataToAdd, pathTrace);

        // The same request as in GetFriends_New, with a text that marks it as a repetition.
        public void RetryFriendsData() => hero.FriendsClient.RequestFriendsAndMail("retryfrnds_");

        // ---- social/web/PlayerIdentity.cs

        public ref string playerID => ref Private.PlayerId(hero.Identity);
        // The starting value is half the length of a friend code. It is kept in State, so changing
        // it doesn't change the length of the codes.
        public ref int IDDigit => ref GetState(hero).IDDigit;
        public void CheckAndUpdateName() => hero.Identity.EnsurePlayerName();
    }

    /// <summary>
    /// Created by Hero.Current at the first use before the town is loaded, and then kept, so that
    /// values written by a program can be read back. PageViewState compares with it to recognize
    /// this hero.
    /// </summary>
    private static Hero? unusedHero;

    // Before the town is loaded, these values are 0 or null.
    private static Hero CreateUnusedHero()
    {
        // The constructor gives the parts of the hero their normal starting values. The lines
        // below replace those that have to look unloaded.
        Hero hero = new();
        Private.DisplayedLevel(hero.Energy) = 0;
        // The thresholds go through a method of GraphicsQuality, so they needn't be written one by
        // one through Private.
        hero.GraphicsQuality.SetThresholds(0, 0);
        // The exclamation mark silences the compiler, because these texts aren't declared as
        // nullable. Code that reads them from the unused hero has to expect null, here and in the
        // assignments below.
        Private.FrameRateText(hero.GraphicsQuality) = Private.QualityText(hero.GraphicsQuality) = null!;
        Private.legAnimationSpeeds(hero.Speed) = null!;
        Private.PlayedIndex(hero.DailyChallenges) = 0;
        // One null is assigned to three texts of two different classes, the end of the run and the
        // friends.
        Private.LossReason(hero.RunEnd) = Private.giftCoins(hero.Friends) = Private.newFriendCoins(hero.Friends) = null!;
        hero.Friends.LastRefreshTime = 0;
        Invitations invitations = hero.Invitations;
        // The four texts for invitations are cleared together, so that none of them looks ready
        // before the others.
        Private.TextMessageLink(invitations) = Private.InvitationTitle(invitations) = Private.InvitationText(invitations) = Private.InvitationLink(invitations) = null!;
        Private.adjustedLevels(hero.RemoteDifficulty) = Private.levelFactors(hero.RemoteDifficulty) = null!;
        // Both leaderboards are treated alike: their rows for friends and for players from all
        // over the world become null, not empty.
        foreach (Leaderboard board in (Leaderboard[])[hero.Leaderboards.Chase, hero.Leaderboards.Missions]) Private.FriendRows(board) = Private.GlobalRows(board) = null!;
        Private.coinCountAnimation(hero.CoinDoubling) = null!;
        // The hero is complete before Current stores it, so no caller can see it half prepared.
        return hero;
    }

    /// <summary>
    /// These are the names under which Content finds the two skies. The rain uses the second one,
    /// and both the day and the lightning use the first.
    /// </summary>
    private const string FairSky = "SkyBox", RainySky = "New Material 4";

    // The kinds of raindrops: parent and name of the objects, their number, their animation, the earliest second at which it can start, and its duration.
    private static readonly (string Below, string Drop, int Count, string State, int From, int Seconds)[] drops =
    [
        ("Rain", "Rain_Drop", 5, "Drop_Anim1", 0, 5),
        ("Rain", "Rain_Drop1", 5, "RainDrop_Anim2", 0, 5),
        ("Rain", "Rain_Drop2", 5, "RainDrop_Anim3", 0, 5),
        ("Rain", "Rain_drop3", 5, "RainDrop_Anim4", 0, 5),
        ("Rain", "RainDrop5", 6, "RainDrop_Anim6", 0, 6),
        ("DropOnScreen", "ScreenDrop", 6, "ScreenDropAnim", 1, 14),
        ("DropOnScreen", "ScreenDropY", 6, "ScreenDropAnim", 1, 14),
    ];

    /// <summary>
    /// The name of the value in the sky's material that LighteningDelay changes to make it brighter
    /// or darker.
    /// </summary>
    private const string Exposure = "_Exposure";
    /// <summary>
    /// These fields stand behind static members with the same names in the extension. A static
    /// member can't use State, which belongs to a single hero.
    /// </summary>
    private static List<QEL_MP_PlayerDetails> List_MP_PlayerDetails = [];
    private static bool bAcceleroMeterEnabled;

    /// <summary>
    /// The second argument is what a missing entry gives, so a value that was never saved can't be
    /// told apart from a saved 0.
    /// </summary>
    private static int GetIntPreference(string key) => SaveData.GetInstance().Get(key, 0);
    private static void SetIntPreference(string key, int value) => SaveData.GetInstance().Set(key, value);
    private static bool bKickAnimMissed, bThrowObjCanMove = true;
    private static string currentLang = "English";
    private static List<QEL_CamPositions> pQelCamPos = [];

    /// <summary>
    /// Holds the values of one hero that the extension offers beyond the fields of the game. The
    /// table creates it without arguments at the first access, so the starting values have to be
    /// written here and apply from that moment on.
    /// </summary>
    private sealed class State
    {
        public float fCurVelocity, fAvgSpdFluctuation;
        public int nMinFrameCount = 100;
        /// <summary>
        /// A list of its own for each hero, ready from the start, so that programs can add flights
        /// without checking for null.
        /// </summary>
        public List<IconFlight> groupedIconFlights = [];
        public bool areHealthItemsFlying;
        public float fBezierGroupAnimTime;
        public float fGameoverAnimTime;
        /// <summary>
        /// The tilt begins with the value at the first use of this object and not with zero, so
        /// that programs find a sensible direction before the first filtering.
        /// </summary>
        public Vector3 Acceleration = Input.DeviceGravityDirection;
        public float fInitAccAngle, fMinAccRange, fMaxAccRange;
        /// <summary>
        /// This number can't come from a measurement, as the X part of gravity is far smaller. Tilt
        /// takes it as the order to measure the position of rest.
        /// </summary>
        public float initAccDiff = 10000;
        public Vector3[] NeededPos = new Vector3[6];
        public int nTutorialLevelCount = Lesson.LessonCount;
        /// <summary>
        /// These start with the arrays that Lesson supplies. The street and the robber for a lesson
        /// are found at the same index in both.
        /// </summary>
        public int[] nTutorialStartPath = Lesson.StartStreetIndices, nTutorialAIindex = Lesson.RobberIndices;
        public int nToPlayDailyChallengeCount = 10, nToPlayMultiPlayerCount = 7;
        public bool b30FpsMode;
        public int PrevScreenMode = -1;
        public float fMinFrameTime = 999;
        public bool OneTimeCallForLoadCloud;
        /// <summary>
        /// The starting time of the kind of run that isn't going on, either the chase or the
        /// others. nGameMode exchanges it with the time in the current run.
        /// </summary>
        public double otherRunStartTime;
        public QEL_AcceleroMeter AccObj = new();
        /// <summary>
        /// Stays null until the property of the same name is read for the first time.
        /// </summary>
        public GameTables? fileDatas;
        public string NewAddedFriends = "";
        public bool DataUpdated;
        /// <summary>
        /// The place to which MailboxChaseEnemyData returns a reference. It is overwritten with the
        /// number of the game at each read.
        /// </summary>
        public int caughtRobberCount;
        /// <summary>
        /// The dictionary that programs see and write into. It holds the times as text, while the
        /// mail holds them as numbers.
        /// </summary>
        public Dictionary<string, string> askTimes = [];
        /// <summary>
        /// The entries at the end of the last synchronization, as a separate copy. A difference
        /// from askTimes shows that a program has written. Both are empty at first, so the first
        /// synchronization takes the times of the game.
        /// </summary>
        public KeyValuePair<string, string>[] synchronizedAskTimes = [];
        public int IDDigit = FriendCode.Length / 2;
    }

    /// <summary>
    /// The table doesn't keep a hero alive: when he is no longer used, he and his State can both be
    /// collected. The unused hero gets an entry of his own.
    /// </summary>
    private static readonly ConditionalWeakTable<Hero, State> states = [];
    private static State GetState(Hero hero) => states.GetOrCreateValue(hero);

    // Programs write into the dictionary without a call of the game. If they have done so since the last call, the game receives their times. Otherwise
    // the dictionary receives those of the game.
    private static Dictionary<string, string> SynchronizeAskTimes(Hero hero)
    {
        State state = GetState(hero);
        // A reference to the field and not to the dictionary, because the second branch puts a new
        // dictionary into the mail.
        ref Dictionary<string, long> gameTimes = ref Private.coinRequestTimes(hero.Mail);
        // Entries are compared in order, key and text together. A new, changed or removed entry
        // makes the two differ. If the program and the game have both changed since the last call,
        // the program wins.
        if (state.askTimes.SequenceEqual(state.synchronizedAskTimes))
        {
            // The same dictionary is emptied and filled again, so that a program that has kept it
            // sees the new times too.
            state.askTimes.Clear();
            foreach ((string id, long time) in gameTimes) state.askTimes.Add(id, $"{time}");
        }
        else
        {
            // The game's times are replaced as a whole, so that entries removed by the program
            // disappear there as well. A text that isn't a number is left out: after a program
            // writes abc for an id, the game has no time for it, and the next synchronization
            // removes the entry from the program's dictionary.
            gameTimes = [];
            foreach ((string id, string text) in state.askTimes)
                if (long.TryParse(text, out long time)) gameTimes.Add(id, time);
        }
        // The copy has to be made after either branch. Without it, the entries just received from
        // the game would look like changes by the program at the next call.
        state.synchronizedAskTimes = [.. state.askTimes];
        return state.askTimes;
    }

    /// <summary>
    /// Accessors for members that aren't accessible from here. The runtime binds each one when it
    /// is first called, by the name and the exact types. A member that is renamed or gets another
    /// type therefore causes no error when compiling, but an exception at that call. Without a
    /// Name, the name of the accessor itself has to match. Each Field accessor returns a reference,
    /// so it serves for reading and writing.
    /// </summary>
    private static class Private
    {
        /// <summary>
        /// Properties without a field of their own in the source have one that the compiler names
        /// after the property, in angle brackets. The accessors for such properties have to give
        /// that name in full.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<AchievedCount>k__BackingField")] public static extern ref int AchievedCount(MissionRun owner);
        /// <summary>
        /// The names of the parameters are free, but their types and order have to match the method
        /// exactly, since overloads are told apart by them.
        /// </summary>
        [UnsafeAccessor(Method)] public static extern void AddChallenge(DailyChallengeList owner, int index, int day);
        [UnsafeAccessor(Method)] public static extern void AddChallengeIfDue(DailyChallengeList owner);
        [UnsafeAccessor(Method)] public static extern void AddPointsForCompletedWords(RaceRun owner);
        [UnsafeAccessor(Field)] public static extern ref List<int> adjustedLevels(RemoteDifficulty owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject? alleyGate(EndGates owner);
        [UnsafeAccessor(Field)] public static extern ref QualityLevel appliedQuality(GraphicsQuality owner);
        [UnsafeAccessor(Field, Name = "<AreLessonsFinished>k__BackingField")]
        public static extern ref bool AreLessonsFinished(UnlockedFeatures owner);
        [UnsafeAccessor(Field, Name = "<AreMissionsNew>k__BackingField")] public static extern ref bool AreMissionsNew(UnlockedFeatures owner);
        [UnsafeAccessor(Field)] public static extern ref bool areRemindersOn(PlayerSettings owner);
        /// <summary>
        /// Several classes have a field called models. The accessor is named after its class as
        /// well, and Name gives the real name of the field.
        /// </summary>
        [UnsafeAccessor(Field, Name = "models")] public static extern ref SceneObject[] Attackers_models(Attackers owner);
        [UnsafeAccessor(Field)] public static extern ref string backHitClipName(Robbers owner);
        [UnsafeAccessor(Field)] public static extern ref float bagLaneOffset(BagReturn owner);
        [UnsafeAccessor(Field)] public static extern ref Picture? ball(GamePictures owner);
        [UnsafeAccessor(Field)] public static extern ref Picture?[] balls(GamePictures owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject? bombSmoke(PowerUpEffects owner);
        [UnsafeAccessor(Field)] public static extern ref Picture? bottle(GamePictures owner);
        [UnsafeAccessor(Field, Name = "<SecondsLeft>k__BackingField")]
        public static extern ref int BringBackMission_SecondsLeft(BringBackMission owner);
        [UnsafeAccessor(Field, Name = "<TimeLimitSeconds>k__BackingField")]
        public static extern ref double BringBackMission_TimeLimitSeconds(BringBackMission owner);
        [UnsafeAccessor(Field)] public static extern ref List<FriendEntry> byChaseScore(Friends owner);
        [UnsafeAccessor(Field)] public static extern ref List<FriendEntry> byMissionScore(Friends owner);
        [UnsafeAccessor(Field, Name = "<Camera>k__BackingField")] public static extern ref Camera Camera(Hero owner);
        [UnsafeAccessor(Field, Name = "<CameraControl>k__BackingField")] public static extern ref CameraControl CameraControl(Hero owner);
        [UnsafeAccessor(Field)] public static extern ref float cameraMoveSeconds(Robbery owner);
        [UnsafeAccessor(Field, Name = "<CameraObject>k__BackingField")] public static extern ref SceneObject CameraObject(Hero owner);
        [UnsafeAccessor(Field, Name = "<CanAnnounce>k__BackingField")] public static extern ref bool CanAnnounce(UnlockableFeature owner);
        [UnsafeAccessor(Field)] public static extern ref bool canKnockBallAside(Kicks owner);
        /// <summary>
        /// The accessor name equals the field name here, so none has to be given. Renaming the
        /// accessor to suit the code above would break the binding.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref bool canLinkAddFriend(Invitations owner);
        [UnsafeAccessor(Field, Name = "<CanShowAdvert>k__BackingField")] public static extern ref bool CanShowAdvert(AdvertRules owner);
        [UnsafeAccessor(Field, Name = "<CanTurn>k__BackingField")] public static extern ref bool CanTurn(HeroRoute owner);
        [UnsafeAccessor(Field, Name = "<CenterLinePoint>k__BackingField")] public static extern ref Vector3 CenterLinePoint(StreetRunner owner);
        [UnsafeAccessor(Field)] public static extern ref List<DailyChallenge> challenges(DailyChallengeList owner);
        [UnsafeAccessor(Method)] public static extern void ChangeToRobbersLane(RobberCatch owner);
        [UnsafeAccessor(Field, Name = "<Chase>k__BackingField")] public static extern ref Picture? Chase(GamePictures owner);
        [UnsafeAccessor(Field, Name = "<ChaseCount>k__BackingField")] public static extern ref int ChaseCount(PlayerRecords owner);
        [UnsafeAccessor(Field, Name = "<ChaseHighScore>k__BackingField")] public static extern ref int ChaseHighScore(PlayerRecords owner);
        [UnsafeAccessor(Field)] public static extern ref float chaseSpeedAfterStart(HeroSpeed owner);
        [UnsafeAccessor(Method)] public static extern void CheckLoss(MissionRun owner);
        [UnsafeAccessor(Method)] public static extern void ChooseTrack(MusicPlayer owner);
        [UnsafeAccessor(Field, Name = "<Coin>k__BackingField")] public static extern ref Picture? Coin(GamePictures owner);
        [UnsafeAccessor(Field)] public static extern ref SoundClip?[] coinClips(Sounds owner);
        [UnsafeAccessor(Field)] public static extern ref Tween coinCountAnimation(CoinDoubling owner);
        [UnsafeAccessor(Field)] public static extern ref Picture? coinPicture(ShownPickups owner);
        [UnsafeAccessor(Field)] public static extern ref List<FriendEntry> coinRequesters(Mail owner);
        /// <summary>
        /// SynchronizeAskTimes replaces the whole dictionary through this reference, so the mail
        /// has to read the field anew and not keep the old object.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref Dictionary<string, long> coinRequestTimes(Mail owner);
        [UnsafeAccessor(Field)] public static extern ref List<FriendEntry> coinSenders(Mail owner);
        [UnsafeAccessor(Field)] public static extern ref int coinSoundIndex(PickUps owner);
        [UnsafeAccessor(Field)] public static extern ref int[] collectedCountsByKind(MissionRun owner);
        /// <summary>
        /// The hero's body has a right hand too. Both properties are called RightHand, so this
        /// accessor is told apart by the companion in its name.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<RightHand>k__BackingField")] public static extern ref SceneObject? Companion_RightHand(Companion owner);
        [UnsafeAccessor(Field, Name = "<Count>k__BackingField")] public static extern ref int Count(WheelSpins owner);
        [UnsafeAccessor(Method)] public static extern void CreateCharacters(Hero owner);
        [UnsafeAccessor(Method)] public static extern void CreateItem(BringBackMission owner, BringBackItemType itemType, Vector3 position);
        [UnsafeAccessor(Method)] public static extern void CreateShortLink(Invitations owner);
        [UnsafeAccessor(Field, Name = "<CurrentIndex>k__BackingField")] public static extern ref int CurrentIndex(PlayableCharacters owner);
        [UnsafeAccessor(Field, Name = "<LaneOffset>k__BackingField")] public static extern ref float LaneOffset(LaneChange owner);
        [UnsafeAccessor(Field)] public static extern ref int currentModelIndex(Attackers owner);
        /// <summary>
        /// Robbery has an accessor IsOver for a property of the same name. Two accessors could
        /// share the name, as their parameters differ, but this one shows which end is meant.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<IsOver>k__BackingField")] public static extern ref bool CurrentRun_IsOver(CurrentRun owner);
        [UnsafeAccessor(Field, Name = "<CurrentStartStreet>k__BackingField")]
        public static extern ref StartStreet CurrentStartStreet(StartStreets owner);
        [UnsafeAccessor(Field, Name = "<CurvePosition>k__BackingField")] public static extern ref float CurvePosition(StreetRunner owner);
        /// <summary>
        /// For a static method the first parameter gives the class in which to look. It is declared
        /// nullable, because the caller passes null and the value is never read.
        /// </summary>
        [UnsafeAccessor(StaticMethod)] public static extern void DestroyTaggedObjects(Hero? type, string tagName);
        [UnsafeAccessor(Field, Name = "<Direction>k__BackingField")] public static extern ref Vector3 Direction(StreetRunner owner);
        [UnsafeAccessor(Field)] public static extern ref RaceDisplay display(RaceManager owner);
        [UnsafeAccessor(Field, Name = "<DisplayedLevel>k__BackingField")] public static extern ref float DisplayedLevel(HeroEnergy owner);
        [UnsafeAccessor(Field, Name = "<DisplayedPoints>k__BackingField")] public static extern ref string DisplayedPoints(RunScore owner);
        [UnsafeAccessor(Field)] public static extern ref float displayIntervalSeconds(RunScore owner);
        [UnsafeAccessor(Field)] public static extern ref float distanceBetweenSteps(StreetFiller owner);
        [UnsafeAccessor(Field)] public static extern ref Picture? doubleCoinPicture(ShownPickups owner);
        [UnsafeAccessor(Field)] public static extern ref TimedPower doubleCoins(PowerUps owner);
        [UnsafeAccessor(Field)] public static extern ref SoundClip?[] effectClips(Sounds owner);
        [UnsafeAccessor(Field)] public static extern ref SoundSource effectSource(Sounds owner);
        [UnsafeAccessor(Field, Name = "<ElapsedSeconds>k__BackingField")] public static extern ref float ElapsedSeconds(LaneChange owner);
        [UnsafeAccessor(Method)] public static extern void EndRunAtTimeUp(RaceRun owner, bool sendsScore);
        [UnsafeAccessor(Field)] public static extern ref SoundSource environmentSource(Sounds owner);
        [UnsafeAccessor(Field)] public static extern ref Picture?[] faces(PlayableCharacters owner);
        [UnsafeAccessor(Field)] public static extern ref int[,] firstDailyChallengeKinds(LevelSequence owner);
        [UnsafeAccessor(Field, Name = "<FirstGate>k__BackingField")] public static extern ref SceneObject? FirstGate(Hero owner);
        [UnsafeAccessor(Field)] public static extern ref int[,] firstLevelKinds(LevelSequence owner);
        [UnsafeAccessor(Field)] public static extern ref int firstMeasurementFrameCount(GraphicsQuality owner);
        [UnsafeAccessor(Field)] public static extern ref float firstMeasurementStartTime(GraphicsQuality owner);
        [UnsafeAccessor(Field)] public static extern ref int[,] firstRaceKinds(LevelSequence owner);
        [UnsafeAccessor(Field)] public static extern ref List<IconFlight> flights(IconFlights owner);
        /// <summary>
        /// The flying coins and the flying icons each have a field called flights, with different
        /// types of entries.
        /// </summary>
        [UnsafeAccessor(Field, Name = "flights")] public static extern ref List<CoinFlight> FlyingCoins_flights(FlyingCoins owner);
        [UnsafeAccessor(Field)] public static extern ref List<SceneObject> flyingObjects(FlyingCoins owner);
        [UnsafeAccessor(Field)] public static extern ref int frameCount(GraphicsQuality owner);
        [UnsafeAccessor(Field)] public static extern ref double frameRate(GraphicsQuality owner);
        [UnsafeAccessor(Field)] public static extern ref double frameRateMeasurementStartTime(GraphicsQuality owner);
        [UnsafeAccessor(Field)] public static extern ref int frameRateSampleCount(GraphicsQuality owner);
        [UnsafeAccessor(Field)] public static extern ref float frameRateSum(GraphicsQuality owner);
        [UnsafeAccessor(Field, Name = "<FrameRateText>k__BackingField")] public static extern ref string FrameRateText(GraphicsQuality owner);
        [UnsafeAccessor(Field)] public static extern ref List<ShopItem> freeRewards(ShopItems owner);
        /// <summary>
        /// The type is declared nullable like the field's use in FriendsID, where null means that
        /// no list has been received.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref List<string>? friendIds(Friends owner);
        [UnsafeAccessor(Field, Name = "<FriendRows>k__BackingField")] public static extern ref List<ScoreRow> FriendRows(Leaderboard owner);
        /// <summary>
        /// A property that can't be accessed is read through its getter, which is a method with the
        /// prefix get_. This works for properties that calculate their value and so have no field.
        /// </summary>
        [UnsafeAccessor(Method)] public static extern AppEvents get_AppEvents(Hero owner);
        [UnsafeAccessor(Method)] public static extern float GetBagLaneOffsetOnStreet(BagReturn owner);
        [UnsafeAccessor(Method)] public static extern StartStreet GetRandomStreet(StartStreets owner, int zoneId);
        [UnsafeAccessor(Field)] public static extern ref string giftCoins(Friends owner);
        [UnsafeAccessor(Field)] public static extern ref float goalDegrees(SmallMap owner);
        [UnsafeAccessor(Method)] public static extern void GrabRobberIfNear(RobberCatch owner);
        [UnsafeAccessor(Method)] public static extern void GrabRobberIfTired(RobberCatch owner);
        [UnsafeAccessor(Field, Name = "<HasAny>k__BackingField")] public static extern ref bool HasAny(SpecialOffers owner);
        [UnsafeAccessor(Field)] public static extern ref bool hasAttacker(Attackers owner);
        [UnsafeAccessor(Field, Name = "<HasContinuedAfterCatch>k__BackingField")]
        public static extern ref bool HasContinuedAfterCatch(CurrentRun owner);
        [UnsafeAccessor(Field)] public static extern ref bool hasJunctionCurve(StreetRunner owner);
        [UnsafeAccessor(Field)] public static extern ref bool hasJustRestoredFriend(Friends owner);
        [UnsafeAccessor(Field)] public static extern ref bool hasNextStreet(HeroRoute owner);
        [UnsafeAccessor(Field, Name = "<HasProtectedLook>k__BackingField")] public static extern ref bool HasProtectedLook(Protection owner);
        [UnsafeAccessor(Field, Name = "<HasRobber>k__BackingField")] public static extern ref bool HasRobber(Hero owner);
        [UnsafeAccessor(Method)] public static extern bool HasRoomForCatch(RobberCatch owner);
        [UnsafeAccessor(Field, Name = "<HasRunStarted>k__BackingField")] public static extern ref bool HasRunStarted(Hero owner);
        [UnsafeAccessor(Field)] public static extern ref string headHitClipName(Robbers owner);
        [UnsafeAccessor(Field)] public static extern ref SoundSource heartbeatSource(Sounds owner);
        [UnsafeAccessor(Field)] public static extern ref int heldOrThrownObjectIndex(Throws owner);
        /// <summary>
        /// This name is the compiler's field for a parameter of the primary constructor that the
        /// class goes on using. If Throws stores the hero in a declared field instead, the name has
        /// to be changed here.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<hero>P")] public static extern ref Hero hero(Throws owner);
        [UnsafeAccessor(Field, Name = "<HeroPath>k__BackingField")] public static extern ref RunnerPath HeroPath(Hero owner);
        [UnsafeAccessor(Field, Name = "<HeroShadow>k__BackingField")] public static extern ref SceneObject? HeroShadow(CharacterShadows owner);
        /// <summary>
        /// The class of this static method can't be named as a type here, so it is given as a text
        /// with its assembly, and the parameter is an object. If the class is renamed or moved, the
        /// text has to follow.
        /// </summary>
        [UnsafeAccessor(StaticMethod)] public static extern void HideAfterRun([UnsafeAccessorType("Game.RunPanels, Game")] object? type);
        [UnsafeAccessor(Field)] public static extern ref Vector3 initialDirectionFromNextRobber(BagReturn owner);
        [UnsafeAccessor(Field, Name = "<InvitationLink>k__BackingField")] public static extern ref string InvitationLink(Invitations owner);
        [UnsafeAccessor(Field, Name = "<InvitationTitle>k__BackingField")] public static extern ref string InvitationTitle(Invitations owner);
        [UnsafeAccessor(Field)] public static extern ref string inviterId(Invitations owner);
        [UnsafeAccessor(Field, Name = "<IsActive>k__BackingField")] public static extern ref bool IsActive(TimedPower owner);
        [UnsafeAccessor(Field, Name = "<IsAnnouncementPending>k__BackingField")]
        public static extern ref bool IsAnnouncementPending(UnlockableFeature owner);
        [UnsafeAccessor(Field, Name = "<IsAnyActive>k__BackingField")] public static extern ref bool IsAnyActive(PowerUps owner);
        [UnsafeAccessor(Field, Name = "<IsBagSnatched>k__BackingField")] public static extern ref bool IsBagSnatched(Robbery owner);
        [UnsafeAccessor(Field, Name = "<IsBagThrownBack>k__BackingField")] public static extern ref bool IsBagThrownBack(BagReturn owner);
        [UnsafeAccessor(Field, Name = "<IsBallInReach>k__BackingField")] public static extern ref bool IsBallInReach(Kicks owner);
        [UnsafeAccessor(Field, Name = "<IsCameraFollowing>k__BackingField")] public static extern ref bool IsCameraFollowing(Robbery owner);
        [UnsafeAccessor(Field, Name = "<IsCarryingItem>k__BackingField")] public static extern ref bool IsCarryingItem(BringBackMission owner);
        [UnsafeAccessor(Field)] public static extern ref bool isChangingLeft(HeroLanes owner);
        [UnsafeAccessor(Field)] public static extern ref bool isChangingRight(HeroLanes owner);
        [UnsafeAccessor(Field)] public static extern ref bool isFirstQualityPending(GraphicsQuality owner);
        [UnsafeAccessor(Field, Name = "<IsFrameRateMeasured>k__BackingField")]
        public static extern ref bool IsFrameRateMeasured(GraphicsQuality owner);
        [UnsafeAccessor(Field, Name = "<IsHoldingObject>k__BackingField")] public static extern ref bool IsHoldingObject(Throws owner);
        [UnsafeAccessor(Field, Name = "<IsKickRequested>k__BackingField")] public static extern ref bool IsKickRequested(Kicks owner);
        [UnsafeAccessor(Field, Name = "<IsLastRobberCaught>k__BackingField")] public static extern ref bool IsLastRobberCaught(CurrentRun owner);
        [UnsafeAccessor(Field, Name = "<IsLossFinal>k__BackingField")] public static extern ref bool IsLossFinal(CurrentRun owner);
        [UnsafeAccessor(Field, Name = "<IsLostByRules>k__BackingField")] public static extern ref bool IsLostByRules(CurrentRun owner);
        [UnsafeAccessor(Field, Name = "<IsMarkedAsNew>k__BackingField")] public static extern ref bool IsMarkedAsNew(UnlockableFeature owner);
        [UnsafeAccessor(Field, Name = "<IsMissionDialogClosed>k__BackingField")] public static extern ref bool IsMissionDialogClosed(Hero owner);
        [UnsafeAccessor(Field, Name = "<IsMissionWon>k__BackingField")] public static extern ref bool IsMissionWon(CurrentRun owner);
        /// <summary>
        /// Balls and thrown objects share this accessor, because all four movements are of the type
        /// ObjectMovement.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<IsMoving>k__BackingField")] public static extern ref bool IsMoving(ObjectMovement owner);
        [UnsafeAccessor(Field)] public static extern ref bool isMusicOn(PlayerSettings owner);
        [UnsafeAccessor(Field, Name = "<IsNextRobberComing>k__BackingField")] public static extern ref bool IsNextRobberComing(CurrentRun owner);
        [UnsafeAccessor(Field, Name = "<IsOver>k__BackingField")] public static extern ref bool IsOver(Robbery owner);
        [UnsafeAccessor(Field)] public static extern ref bool isPickingUp(Throws owner);
        [UnsafeAccessor(Field)] public static extern ref bool isReceivedLinkPending(Invitations owner);
        [UnsafeAccessor(Field, Name = "<IsRestarting>k__BackingField")] public static extern ref bool IsRestarting(Hero owner);
        [UnsafeAccessor(Field, Name = "<IsResuming>k__BackingField")] public static extern ref bool IsResuming(RunContinuation owner);
        [UnsafeAccessor(Field, Name = "<IsReviving>k__BackingField")] public static extern ref bool IsReviving(RunContinuation owner);
        [UnsafeAccessor(Field, Name = "<IsRobberCaught>k__BackingField")] public static extern ref bool IsRobberCaught(CurrentRun owner);
        [UnsafeAccessor(Field, Name = "<IsRobberFleeing>k__BackingField")] public static extern ref bool IsRobberFleeing(Robbery owner);
        [UnsafeAccessor(Field)] public static extern ref bool isSoundOn(PlayerSettings owner);
        [UnsafeAccessor(Field)] public static extern ref bool isTooLateToTurn(HeroRoute owner);
        [UnsafeAccessor(Field)] public static extern ref bool isTurnBlocked(HeroRoute owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject? item(BringBackMission owner);
        [UnsafeAccessor(Field, Name = "<ItemDistanceFromStart>k__BackingField")]
        public static extern ref float ItemDistanceFromStart(BringBackMission owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject? itemGlow(BringBackMission owner);
        [UnsafeAccessor(Field)] public static extern ref Picture?[] items(GamePictures owner);
        [UnsafeAccessor(Field, Name = "<Jump>k__BackingField")] public static extern ref Picture? Jump(GamePictures owner);
        [UnsafeAccessor(Field, Name = "<Key>k__BackingField")] public static extern ref Picture? Key(GamePictures owner);
        [UnsafeAccessor(Method)] public static extern void KickBallAhead(Kicks owner);
        [UnsafeAccessor(Field)] public static extern ref ObjectMovement kickedBall(Kicks owner);
        [UnsafeAccessor(Field)] public static extern ref int kickHitCount(PlayerRecords owner);
        [UnsafeAccessor(Field)] public static extern ref int kickOrThrowCount(MissionRun owner);
        /// <summary>
        /// This writes the kind of action without going through RequestedAction, so nothing else in
        /// that object is adjusted to the new kind.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<Kind>k__BackingField")] public static extern ref PlayerAction Kind(RequestedAction owner);
        [UnsafeAccessor(Field)] public static extern ref ObjectMovement knockedAsideBall(Kicks owner);
        [UnsafeAccessor(Field)] public static extern ref ObjectMovement knockedAsideObject(Throws owner);
        [UnsafeAccessor(Field, Name = "<LanePosition>k__BackingField")] public static extern ref Vector3 LanePosition(StreetRunner owner);
        [UnsafeAccessor(Field)] public static extern ref Vector3 lastBottlePosition(Contacts owner);
        [UnsafeAccessor(Field)] public static extern ref double lastChallengeAddedTime(DailyChallengeList owner);
        [UnsafeAccessor(Field)] public static extern ref float lastDisplayTime(RunScore owner);
        [UnsafeAccessor(Field)] public static extern ref double lastObstacleIncreaseTime(SpawnChances owner);
        [UnsafeAccessor(Field)] public static extern ref float lastPassedPorterBoxTime(Contacts owner);
        [UnsafeAccessor(Field)] public static extern ref Vector3 lastPickupPosition(Contacts owner);
        [UnsafeAccessor(Field)] public static extern ref double lastSpinTime(WheelSpins owner);
        /// <summary>
        /// The array has one place per kind of request and is indexed by ServerRequestKind. A new
        /// kind added in the middle moves the places of those after it.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref double[] lastSuccessTimeByKind(ServerRequests owner);
        [UnsafeAccessor(Field)] public static extern ref List<FriendEntry.JsonFriendList> leaderboard(Friends owner);
        [UnsafeAccessor(Field)] public static extern ref string leaderboardJson(Friends owner);
        [UnsafeAccessor(Field, Name = "<LeftHand>k__BackingField")] public static extern ref SceneObject? LeftHand(HeroBody owner);
        [UnsafeAccessor(Field)] public static extern ref LagrangeInterpolation legAnimationSpeeds(HeroSpeed owner);
        [UnsafeAccessor(Field)] public static extern ref WordLetter[] letters(WordMission owner);
        [UnsafeAccessor(Field)] public static extern ref int[] levelCodes(LevelSequence owner);
        [UnsafeAccessor(Field)] public static extern ref List<int> levelFactors(RemoteDifficulty owner);
        [UnsafeAccessor(Field, Name = "<LevelGenerator>k__BackingField")] public static extern ref LevelGenerator LevelGenerator(Hero owner);
        [UnsafeAccessor(Field, Name = "<LevelIndex>k__BackingField")] public static extern ref int LevelIndex(Hero owner);
        [UnsafeAccessor(Field, Name = "<LevelPictureSelector>k__BackingField")]
        public static extern ref Func<int, int>? LevelPictureSelector(Hero owner);
        [UnsafeAccessor(Field, Name = "<Life>k__BackingField")] public static extern ref Picture? Life(GamePictures owner);
        [UnsafeAccessor(Field)] public static extern ref string lightHitClipName(Robbers owner);
        [UnsafeAccessor(Field, Name = "<Lives>k__BackingField")] public static extern ref Lives Lives(Hero owner);
        [UnsafeAccessor(Method)] public static extern void LoadList(DailyChallengeList owner);
        [UnsafeAccessor(Method)] public static extern void LoadRaceTable(LevelSequence owner);
        [UnsafeAccessor(Field, Name = "<LossReason>k__BackingField")] public static extern ref string LossReason(RunEnd owner);
        [UnsafeAccessor(Field)] public static extern ref int lowQualityFrameRate(GraphicsQuality owner);
        [UnsafeAccessor(Field, Name = "<LuckyWheel>k__BackingField")] public static extern ref Picture? LuckyWheel(GamePictures owner);
        [UnsafeAccessor(Field)] public static extern ref TimedPower magnet(PowerUps owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject? magnetObject(Magnet owner);
        [UnsafeAccessor(Method)] public static extern void MarkCoinRequesters(Mail owner, List<string> friendIds);
        [UnsafeAccessor(Method)] public static extern void MarkCoinSenders(Mail owner, List<string> friendIds);
        [UnsafeAccessor(Field)] public static extern ref Material?[] materials(PlayableCharacters owner);
        [UnsafeAccessor(Field)] public static extern ref float maxViewDistance(GraphicsQuality owner);
        [UnsafeAccessor(Field, Name = "<MaxVolume>k__BackingField")] public static extern ref float MaxVolume(MusicPlayer owner);
        [UnsafeAccessor(Field)] public static extern ref int mediumQualityFrameRate(GraphicsQuality owner);
        [UnsafeAccessor(Field, Name = "<InvitationText>k__BackingField")] public static extern ref string InvitationText(Invitations owner);
        [UnsafeAccessor(Field)] public static extern ref float minViewDistance(GraphicsQuality owner);
        [UnsafeAccessor(Field, Name = "<Mission>k__BackingField")] public static extern ref Mission Mission(Hero owner);
        [UnsafeAccessor(Field)] public static extern ref float missionSpeedAfterStart(HeroSpeed owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject? model(Companion owner);
        [UnsafeAccessor(Field, Name = "<Model>k__BackingField")] public static extern ref SceneObject Model(Hero owner);
        [UnsafeAccessor(Field)] public static extern ref int[] modelNumbers(PlayableCharacters owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject[] models(PlayableCharacters owner);
        [UnsafeAccessor(Method)] public static extern void MoveCoins(FlyingCoins owner, float flightsPerSecond);
        [UnsafeAccessor(Method)] public static extern void MoveFlyingBag(BagReturn owner);
        [UnsafeAccessor(Field)] public static extern ref string newFriendCoins(Friends owner);
        [UnsafeAccessor(Field)] public static extern ref List<string> newFriendIds(Mail owner);
        [UnsafeAccessor(Field, Name = "<NextStep>k__BackingField")] public static extern ref PlacementStep NextStep(StreetFiller owner);
        [UnsafeAccessor(Field)] public static extern ref List<int> nextStreetIndices(HeroRoute owner);
        [UnsafeAccessor(Field, Name = "<PageView>k__BackingField")] public static extern ref WebPageView PageView(Hero owner);
        [UnsafeAccessor(Field)] public static extern ref Material? paleMaterial(HeroBody owner);
        [UnsafeAccessor(Field)] public static extern ref int passedCount(MissionRun owner);
        [UnsafeAccessor(Field)] public static extern ref int[] passedCountsByKind(MissionRun owner);
        [UnsafeAccessor(Field)] public static extern ref int[] passedCountsUntilTarget(MissionRun owner);
        [UnsafeAccessor(Field)] public static extern ref int passedLetterCount(MissionRun owner);
        [UnsafeAccessor(Field)] public static extern ref int pendingCoinPoints(RunScore owner);
        [UnsafeAccessor(Field)] public static extern ref double pickUpStartTime(Throws owner);
        [UnsafeAccessor(Method)] public static extern void PlaceGateOnStreetAhead(EndGates owner);
        [UnsafeAccessor(Field, Name = "<PlayedIndex>k__BackingField")] public static extern ref int PlayedIndex(DailyChallengeList owner);
        [UnsafeAccessor(Field, Name = "<PlayerId>k__BackingField")] public static extern ref string PlayerId(PlayerIdentity owner);
        [UnsafeAccessor(Field, Name = "<GlobalRows>k__BackingField")] public static extern ref List<ScoreRow> GlobalRows(Leaderboard owner);
        [UnsafeAccessor(Field)] public static extern ref List<FriendEntry.LeaderBoard_Global> globalPlayers(Leaderboard owner);
        [UnsafeAccessor(Method)] public static extern void PlayTrackOfScreenAfterPause(MusicPlayer owner);
        [UnsafeAccessor(Field, Name = "<Points>k__BackingField")] public static extern ref int Points(RunScore owner);
        [UnsafeAccessor(Field, Name = "models")] public static extern ref SceneObject[] Porters_models(Porters owner);
        /// <summary>
        /// The private method is an iterator, so calling it through this accessor merely creates
        /// the sequence; the request begins when it is advanced.
        /// </summary>
        [UnsafeAccessor(Method)]
        public static extern IEnumerator<Wait> PostRequest(FriendsClient owner, FriendsRequestKind request, string address, Dictionary<string, string> fields, string requestOrigin);
        [UnsafeAccessor(Field)] public static extern ref Picture?[] powerUps(GamePictures owner);
        [UnsafeAccessor(Field)] public static extern ref int previousBestScore(RunScore owner);
        [UnsafeAccessor(Field)] public static extern ref Vector3 previousCenterLinePoint(StreetRunner owner);
        [UnsafeAccessor(Field)] public static extern ref List<string> previousFriendIds(Friends owner);
        [UnsafeAccessor(Field)] public static extern ref List<HeroProfile> profiles(PlayableCharacters owner);
        [UnsafeAccessor(Field, Name = "<Quality>k__BackingField")] public static extern ref QualityLevel Quality(GraphicsQuality owner);
        [UnsafeAccessor(Field)] public static extern ref float qualityStartTime(GraphicsQuality owner);
        [UnsafeAccessor(Field, Name = "<QualityText>k__BackingField")] public static extern ref string QualityText(GraphicsQuality owner);
        [UnsafeAccessor(Field, Name = "<Random>k__BackingField")] public static extern ref SeededRandom Random(Hero owner);
        [UnsafeAccessor(Field, Name = "<ReceivedFriendsListVersion>k__BackingField")] public static extern ref string ReceivedFriendsListVersion(Friends owner);
        [UnsafeAccessor(Field, Name = "<ReceivedMailVersion>k__BackingField")] public static extern ref string ReceivedMailVersion(Mail owner);
        [UnsafeAccessor(Method)] public static extern void RemoveIcon(PowerUps owner, PowerUpKind kind);
        [UnsafeAccessor(Field)] public static extern ref MeshRenderer? renderer(HeroBody owner);
        [UnsafeAccessor(Method)] public static extern void ReplaceCaughtRobber(BagReturn owner);
        [UnsafeAccessor(Field)] public static extern ref List<string> coinRequesterIds(Mail owner);
        [UnsafeAccessor(Field)] public static extern ref List<string> coinRequesterIdsBeforePost(Mail owner);
        [UnsafeAccessor(Field)] public static extern ref List<string> restoredFriendIds(Friends owner);
        [UnsafeAccessor(Field, Name = "<RightHand>k__BackingField")] public static extern ref SceneObject? RightHand(HeroBody owner);
        [UnsafeAccessor(Field)] public static extern ref float robberApproachDistance(Robbery owner);
        /// <summary>
        /// The characters have an accessor called CurrentIndex for their property of that name, so
        /// this one says that it belongs to the robbers.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<CurrentIndex>k__BackingField")] public static extern ref int Robbers_CurrentIndex(Robbers owner);
        [UnsafeAccessor(Field, Name = "faces")] public static extern ref Picture?[] Robbers_faces(Robbers owner);
        [UnsafeAccessor(Field, Name = "profiles")] public static extern ref List<RobberProfile> Robbers_profiles(Robbers owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject? robberShadow(CharacterShadows owner);
        [UnsafeAccessor(Field)] public static extern ref SoundSource robberSource(Sounds owner);
        [UnsafeAccessor(Field, Name = "<RunMode>k__BackingField")] public static extern ref RunMode RunMode(Hero owner);
        [UnsafeAccessor(Method)] public static extern void SaveCoinRequestTimes(Mail owner);
        [UnsafeAccessor(Method)] public static extern void SaveList(DailyChallengeList owner);
        [UnsafeAccessor(Method)] public static extern void SaveStatistics(Robbers owner);
        [UnsafeAccessor(Field)] public static extern ref string seatHitClipName(Robbers owner);
        [UnsafeAccessor(Field, Name = "<SecondGate>k__BackingField")] public static extern ref SceneObject? SecondGate(Hero owner);
        [UnsafeAccessor(Field)] public static extern ref int secondsBetweenChallenges(DailyChallengeList owner);
        [UnsafeAccessor(Field, Name = "<SecondsLeft>k__BackingField")] public static extern ref int SecondsLeft(WordMission owner);
        [UnsafeAccessor(Field)] public static extern ref float secondsSinceChaseScoreSent(RaceRun owner);
        [UnsafeAccessor(Field)] public static extern ref float secondsSinceCoinScoreSent(RaceRun owner);
        [UnsafeAccessor(Field)] public static extern ref List<string> coinSenderIds(Mail owner);
        [UnsafeAccessor(Field, Name = "<TextMessageLink>k__BackingField")] public static extern ref string TextMessageLink(Invitations owner);
        [UnsafeAccessor(Field)] public static extern ref TimedPower shield(PowerUps owner);
        [UnsafeAccessor(Method)] public static extern void ShowCurrentModel(PlayableCharacters owner);
        [UnsafeAccessor(Method)] public static extern void ShowRaceResult(RaceRun owner);
        [UnsafeAccessor(Method)] public static extern void ShowRaceResultWithScore(RaceRun owner);
        [UnsafeAccessor(Field, Name = "<SigningKey>k__BackingField")] public static extern ref string SigningKey(ServerRequests owner);
        [UnsafeAccessor(Field)] public static extern ref bool skipsAdvertOnNextReturn(AdvertRules owner);
        [UnsafeAccessor(Field, Name = "<Slide>k__BackingField")] public static extern ref Picture? Slide(GamePictures owner);
        [UnsafeAccessor(Field)] public static extern ref SpeedPower slowDown(PowerUps owner);
        [UnsafeAccessor(Field, Name = "<Source>k__BackingField")] public static extern ref SoundSource Source(MusicPlayer owner);
        [UnsafeAccessor(Field, Name = "<SpeedBeforePower>k__BackingField")] public static extern ref float SpeedBeforePower(SpeedPower owner);
        [UnsafeAccessor(Field)] public static extern ref float speedBeforePowerUps(PowerUps owner);
        /// <summary>
        /// The parameter is a SpeedPower, because the property is declared there. A TimedPower such
        /// as the magnet can't be passed.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<PickedUpCount>k__BackingField")] public static extern ref int SpeedPower_PickedUpCount(SpeedPower owner);
        [UnsafeAccessor(Field)] public static extern ref SpeedPower speedUp(PowerUps owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject wheelScene(LuckyWheel owner);
        [UnsafeAccessor(Field, Name = "<StarCount>k__BackingField")] public static extern ref int StarCount(RunScore owner);
        [UnsafeAccessor(Field)] public static extern ref float startLaneOffset(LaneChange owner);
        /// <summary>
        /// One field serves for chases and for other runs. The properties for the two starting
        /// times decide by the present mode which of them it holds.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref double startTime(CurrentRun owner);
        [UnsafeAccessor(Field, Name = "<State>k__BackingField")] public static extern ref CatchState State(RobberCatch owner);
        [UnsafeAccessor(Field)] public static extern ref List<CatchStatistics> statistics(Robbers owner);
        /// <summary>
        /// The companion has a field called model as well. That one keeps the short name, and this
        /// one is named after the bag.
        /// </summary>
        [UnsafeAccessor(Field, Name = "model")] public static extern ref SceneObject? StolenBag_model(StolenBag owner);
        [UnsafeAccessor(Method)] public static extern void StopHeroAtTimeUp(RaceRun owner);
        [UnsafeAccessor(Field, Name = "<StoredDailyLevels>k__BackingField")] public static extern ref DailyLevelStore StoredDailyLevels(Hero owner);
        [UnsafeAccessor(Field, Name = "<StoredLevels>k__BackingField")] public static extern ref MapLevelStore StoredLevels(Hero owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject? streetGate(EndGates owner);
        [UnsafeAccessor(Field)] public static extern ref List<StartStreet>[] streetsByZone(StartStreets owner);
        [UnsafeAccessor(Field, Name = "<TargetFrameRate>k__BackingField")] public static extern ref int TargetFrameRate(GraphicsQuality owner);
        [UnsafeAccessor(Field, Name = "<TargetLaneOffset>k__BackingField")] public static extern ref float TargetLaneOffset(LaneChange owner);
        [UnsafeAccessor(Field)] public static extern ref Picture?[] throwables(GamePictures owner);
        [UnsafeAccessor(Method)] public static extern void ThrowHeldObject(Throws owner);
        [UnsafeAccessor(Field)] public static extern ref int throwHitCount(PlayerRecords owner);
        [UnsafeAccessor(Field)] public static extern ref ObjectMovement thrownObject(Throws owner);
        [UnsafeAccessor(Field, Name = "<LimitSeconds>k__BackingField")] public static extern ref double LimitSeconds(WordMission owner);
        [UnsafeAccessor(Field, Name = "<TotalChaseScore>k__BackingField")] public static extern ref int TotalChaseScore(PlayerRecords owner);
        [UnsafeAccessor(Field, Name = "<TotalMissionScore>k__BackingField")] public static extern ref int TotalMissionScore(PlayerRecords owner);
        [UnsafeAccessor(Field, Name = "<TouchHandler>k__BackingField")] public static extern ref PlayerInput TouchHandler(Hero owner);
        [UnsafeAccessor(Field)] public static extern ref SoundClip?[] tracks(MusicPlayer owner);
        /// <summary>
        /// The class of the field is named as text, as for HideAfterRun. The default of null lets
        /// the property call this without an argument; only the type of the parameter counts.
        /// </summary>
        [UnsafeAccessor(StaticField)] public static extern ref Translator? translator([UnsafeAccessorType("Game.Texts, Game")] object? type = null);
        [UnsafeAccessor(Field)] public static extern ref Picture? tripleCoinPicture(ShownPickups owner);
        [UnsafeAccessor(Field)] public static extern ref TimedPower tripleCoins(PowerUps owner);
        [UnsafeAccessor(Field, Name = "<UnfinishedLevel>k__BackingField")] public static extern ref int UnfinishedLevel(PlayedLevels owner);
        /// <summary>
        /// The accessor fixes the order of the two counts, the earlier one first. Both are ints, so
        /// the compiler wouldn't notice if a caller exchanged them.
        /// </summary>
        [UnsafeAccessor(Method)] public static extern void UnlockStarAchievements(RunScore owner, int previousStarCount, int newStarCount);
        [UnsafeAccessor(Field)] public static extern ref List<ShopItem> upgradeItems(ShopItems owner);
        [UnsafeAccessor(Field)] public static extern ref bool usesTable(DailyChallengeList owner);
        [UnsafeAccessor(Field)] public static extern ref float viewDistance(GraphicsQuality owner);
        [UnsafeAccessor(Field)] public static extern ref SoundSource voiceSource(Sounds owner);
        [UnsafeAccessor(Field, Name = "<WasStoppedByGate>k__BackingField")] public static extern ref bool WasStoppedByGate(HeroRoute owner);
        [UnsafeAccessor(Field)] public static extern ref float wayToStreetProgress(Robbery owner);
        [UnsafeAccessor(Field, Name = "<Word>k__BackingField")] public static extern ref Picture? Word(GamePictures owner);
    }
}
