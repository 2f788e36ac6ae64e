/*
 * Gives the hero a second set of member names and forwards them to the objects that do the work,
 * such as Robbers, Route, Speed and Music. Static members reach the hero through Current, which
 * supplies an unused hero until GameView has one. Ref properties hand out the storage itself, so a
 * write passes no setter; get and set pairs translate, for example between enums and numbers. An
 * empty setter drops the value, because the getter calculates it. Logic of its own sits mainly in
 * tilt steering, lane changes at dead ends, speed matching, weather and the change of run mode.
 */
using Engine;
using Wire;
using System.Numerics;
using System.Runtime.CompilerServices;
using static Game.PlayerAction;

namespace Game;

public sealed partial class Hero
{
    /// <summary>The hero, or an unused one before the town is loaded, because programs may use static members at any time.</summary>
    internal static Hero Current => GameView.Hero ?? (unusedHero ??= CreateUnusedHero());
    /// <summary>
    /// Created at the first access to Current without a loaded hero and then kept, so values that
    /// are set before the town is loaded stay readable until then. PageViewState compares with it
    /// to recognise this hero.
    /// </summary>
    private static Hero? unusedHero;

    // Before the town is loaded, these values are 0 or null.
    private static Hero CreateUnusedHero()
    {
        // The constructor runs first and its starting values are then replaced one by one. The
        // null! puts null into members that are declared as not nullable, so code that reads them
        // through Current must reckon with null before the town is loaded.
        Hero hero = new();
        hero.Energy.LevelState = 0;
        hero.GraphicsQuality.SetThresholds(0, 0);
        hero.GraphicsQuality.pFps = hero.GraphicsQuality.pSpdParams = null!;
        hero.Speed.LegAnimationSpeedsState = null!;
        hero.DailyChallenges.LastPlayedIndex = 0;
        hero.RunEnd.LossReasonState = hero.Friends.Friends_askCoinCount = hero.Friends.Friends_ConnectCoinCount = null!;
        hero.Friends.LastRefreshTime = 0;
        Invitations invitations = hero.Invitations;
        invitations.sShareLink = invitations.shareTitle = invitations.shareMsg = invitations.mailShareUrl = null!;
        hero.RemoteDifficulty.difficultyLevels = hero.RemoteDifficulty.difficultyFactor = null!;
        foreach (Leaderboard board in (Leaderboard[])[hero.Leaderboards.Chase, hero.Leaderboards.Missions]) board.ScrollData_Fb = board.ScrollData_Global = null!;
        hero.CoinDoubling.pAnim_NoSpin = null!;
        return hero;
    }

    /// <summary>
    /// Hands out the field behind PageView. A reference can't create the page view when it is read,
    /// so the getter reads the property first to fill the field. The unused hero skips this step,
    /// which means that no page view is created just because a program touched the name before the
    /// town was loaded.
    /// </summary>
    internal ref WebPageView PageViewState
    {
        get
        {
            if (this != unusedHero) _ = PageView; // creates it
            return ref HeroFields.PageView(this);
        }
    }

    // For tests.
    internal ref int LevelIndexState => ref HeroFields.LevelIndex(this);
    internal ref bool HasRobberState => ref HeroFields.HasRobber(this);
    internal ref RunnerPath HeroPathState => ref HeroFields.HeroPath(this);
    internal ref SeededRandom RandomState => ref HeroFields.Random(this);

    /// <summary>Creates a hero on another path, who isn't shown.</summary>
    internal static Hero CreateFor(RunnerPath path, Mission mission)
    {
        // Path and mission are the two values set here; the rest keeps what the constructor gives.
        // The runner isn't assigned to GameView.Hero, so Current and the static members go on
        // using the other hero.
        Hero runner = new();
        (runner.HeroPath, runner.Mission) = (path, mission);
        return runner;
    }

    // ---- characters/Robbers.cs

    public void retrive_CaughtDetails() => Robbers.LoadStatistics();
    public void save_CaugthDetails() => Robbers.save_CaugthDetails();

    // ---- characters/PlayableCharacters.cs, HeroBody.cs, CharacterShadows.cs

    public ref SceneObject[] HeroCharacters_Low => ref Characters.HeroCharacters_Low;
    public ref Material?[] pHeroMaterials => ref Characters.pHeroMaterials;
    public ref Material? pHeroTransperent_Material => ref HeroBody.pHeroTransperent_Material;
    public ref MeshRenderer? pHero_MeshRenderer => ref HeroBody.pHero_MeshRenderer;
    public ref Picture?[] heroFaceSprites => ref Characters.heroFaceSprites;
    public static int charDisplayMapping(int i) => Current.Characters.GetModelNumber(i);
    public void HeroCharInstantiation() => CreateCharacters();
    public void changeCharacter(int idx) => Characters.ChooseCharacter(idx);
    public void HeroComponentsSel() => Characters.HeroComponentsSel();

    public void shadowprojectorCreation(bool bheroforshadow)
    {
        if (bheroforshadow) Shadows.AddHeroShadows();
        else Shadows.AddRobberShadow();
    }

    public void AdjustShadowPosition() => Shadows.PlaceUnderFeet();
    public static void setLayerToAllChildrens(SceneObject go, string layername) => CharacterFigure.SetLayerOfChildren(go, layername);

    public Material? pKick_TrailFireMaterial => Content.LoadMaterial("Objects/Materials/kick_FireTrail");

    // ---- characters/Companion.cs, StolenBag.cs, Robbery.cs

    public void Chase_RobbScene_DataSel() => ResetHomeSquare();
    public void heroine_DataSel(Vector3 position, Quaternion rotation) => Companion.Appear(position, rotation);
    public void EndlessBag_Creation(SceneObject transform) => StolenBag.AppearInHand(transform);
    public ref SceneObject? Heroine => ref Companion.Heroine;
    public ref SceneObject? Bag => ref StolenBag.Bag;

    // ---- characters/Porters.cs

    public ref SceneObject[] SingeLaneCharacters => ref Porters.SingeLaneCharacters;
    public void SingleLane_CharInstantiation() => Porters.CreateModels();

    // ---- characters/Robbers.cs

    public ref string AttackAnim1 => ref Robbers.AttackAnim1;
    public ref string AttackAnim2 => ref Robbers.AttackAnim2;
    public ref string AttackAnim3 => ref Robbers.AttackAnim3;
    public ref string DefaultAttackClip => ref Robbers.DefaultAttackClip;
    public ref Picture?[] enemyFaceSprite => ref Robbers.enemyFaceSprite;
    public void AIPlayerSelection(int index, int path, int point) => Robbers.CreateRunningRobber(index, path, point);
    public void ChasingMode_AIPlayerInfoSel(int index, int path, int point) => Robbers.CreateRobberForRobbery(index, path, point);
    public void NextAIPlayerSAelection(int strtPathID, int strtPointID, Vector3 Pos) => Robbers.CreateNextRobber(strtPathID, strtPointID, Pos);
    public void DestroyAllAIPlayersUsingTags() => Robbers.DestroyRobbers();
    public void Endless_Mode_DataSel(bool appliesToStreets = true) => Robbers.ApplyProfile(appliesToStreets);
    public void StaticObjEnableDisableValueSelection(int AIPlayerIdx) => SpawnChances.ApplySites(Robbers.Profiles[AIPlayerIdx]);

    public void DisableAllAIPlayersUsingTags()
    {
        Robbers.DisableAllAIPlayersUsingTags();
    }

    /// <summary>
    /// Takes the percentages from the profile with the given index but the array from the path of
    /// the current robber. Both must exist: an index outside the list throws, and so does a robber
    /// without a path.
    /// </summary>
    public void EnergyPickingProbForAIPlayer(int AIPlayerIndex) =>
        SpawnChances.ParseNumbers(Robbers.Profiles[AIPlayerIndex].HealthItemPercentages, Robber.Path.EnergyPickingProbArr);

    // ---- characters/Attackers.cs

    public ref SceneObject[] SurpriseCharacters => ref Attackers.SurpriseCharacters;
    public ref int surprisePlayerId => ref Attackers.surprisePlayerId;
    public void Surprise_CharInstantiation() => Attackers.CreateModels();
    public void SurpriseAIPlayerDataSelection() => Attackers.UpdateOnNewStreet();
    /// <summary>
    /// Without an attacker the ?. skips the call, so no test is needed before it.
    /// </summary>
    public void surprisePlayerActionInit() => Attackers.Current?.StartWhenHeroIsNear();
    public void destroy_SurprisePlayer() => Attackers.RemoveAttacker();

    /// <summary>Moves an attacker who runs towards the hero to another lane. The game itself doesn't use it.</summary>
    public void change_SurprisePlayerOffset()
    {
        // Acts on a slide-tackling attacker whose distance from the middle equals the hero's, on
        // either side. The change starts at his own offset. In the chase, with the robber on the
        // hero's street, the target is the negated offset from BagReturn. Otherwise it is the
        // hero's lane, or Lane.Left when the hero is in the middle: with the hero at offset x and
        // the attacker at -x the target is x. A robber without a path gives null, which equals no
        // street index, so the second rule applies.
        if (Attackers.Current is { AttackKind: AttackKind.SlideTackle } attacker && MathF.Abs(attacker.LaneOffset) == MathF.Abs(Lanes.LaneOffset))
            (attacker.LaneChange.StartOffsetState, attacker.LaneChange.TargetOffsetState) = (attacker.LaneOffset,
                IsInChase && Robber.Path?.CurrentStreetIndex == HeroPath.CurrentStreetIndex ? -BagReturn.findOffsetforPurseandAIinLevelup()
                : Lanes.LaneOffset == 0 ? Lane.Left : Lanes.LaneOffset);
    }

    // ---- Rain, sunshine and lightning; the game itself doesn't use them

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

    public void SkyBoxChangeToRain()
    {
        (Atmosphere.AmbientColor, Atmosphere.SunColor, Atmosphere.FogColor) = (Color.Black, new(0.4f, 0.43f, 0.5f), new(0.62f, 0.67f, 0.72f));
        Atmosphere.SkyMaterial = Content.LoadMaterial(RainySky);
        // The objects RainCanvas, Rain and those in the table of drops must exist in the scene,
        // because the ! operators don't check: a missing one causes an exception when its member
        // is used.
        SceneObject rain = Scene.Find("RainCanvas")!;
        rain.FindChild("Rain")!.IsActive = true;

        SeededRandom dice = SeededRandom.WithRandomSeed;
        // The first object of a kind has the plain name, the others a number: Rain/Rain_Drop,
        // Rain/Rain_Drop (1) and so on. The start is a random second between From + i and Seconds,
        // divided by Seconds to give a fraction of the clip, which spreads the copies over it.
        // With From 0 and Seconds 5 the copy i = 3 draws between 3 and 5. In each row From + Count
        // - 1 must stay below Seconds, as for the last copy of RainDrop5 with 5 and 6, or the
        // lower bound would reach the upper one.
        foreach ((string below, string drop, int count, string state, int from, int seconds) in drops)
            for (int i = 0; i < count; i++)
                rain.FindChild($"{below}/{drop}{(i == 0 ? "" : $" ({i})")}")!.Get<Animator>()!.Play(state, 0, (float)dice.Next(from + i, seconds) / seconds);
    }

    public void ChangeScreen() => SkyBoxChangeToRain();

    public void SkyBoxChangeToDay()
    {
        // Comes first, so the white ambient color and the fair sky set below stay in force
        // whatever the morning light sets.
        Atmosphere.SetMorningLight();
        Atmosphere.AmbientColor = Color.White;
        Atmosphere.SkyMaterial = Content.LoadMaterial(FairSky);
        foreach (string weather in (string[])["Rain", "DropOnScreen", "ScreenBlur", "Lightening2", "Lighthening"])
            Scene.Find("RainCanvas")!.FindChild(weather)!.IsActive = false;
    }

    private const string Exposure = "_Exposure";

    /// <summary>Shows two flashes of lightning.</summary>
    public IEnumerator<Wait> LighteningDelay()
    {
        Material sky = Atmosphere.SkyMaterial ??= Content.LoadMaterial(FairSky)!;
        // Each brightness lasts 0.1 seconds, so the four take about 0.4 seconds: a flash of 2, a
        // dip to 0.5, a brighter flash of 4 and a step down to 1. The method runs in steps, so
        // nothing happens until the iterator is advanced.
        foreach (float brightness in (float[])[2, 0.5f, 4, 1])
        {
            sky[Exposure] = brightness;
            yield return Wait.Seconds(0.1f);
        }
        // This exposure is the one that stays after the flashes.
        sky[Exposure] = 0.5f;
    }

    /// <summary>Switches the fog off. The parameter has no effect.</summary>
    public void fogSelection(bool enable) => Atmosphere.HasFog = false;

    // ---- economy/WheelSpins.cs

    public void add_LuckyWheel_SpinCount(int count) => WheelSpins.Add(count);
    public void decrease_LuckyWheel_SpinCount(int count) => WheelSpins.Remove(count);
    public void bCanAdd_Spin() => WheelSpins.AddFreeSpinIfDue();
    public string getRemainingTimeFr_Spin_Adding() => WheelSpins.GetTimeUntilFreeSpin();
    public ref int nLuckyWheel_SpinCount => ref WheelSpins.nLuckyWheel_SpinCount;
    public ref double fLuckyWheel_Spin_AddedTime => ref WheelSpins.fLuckyWheel_Spin_AddedTime;
    /// <summary>
    /// Turns the number round: 0 means that the wheel is shown as new and 1 that it isn't. In the
    /// setter 0 marks it as new and other numbers clear the mark.
    /// </summary>
    public int nLuckyWheelHandAnim { get => WheelSpins.IsWheelNew ? 0 : 1; set => WheelSpins.ShowWheelAsNew(value == 0); }

    // ---- run/RunEnd.cs

    public void canDecrease_Life() => RunEnd.TakeLifeForLostRun();

    public void decrease_LifeCount(int count) => Wallet.Remove(Currency.Life, 1);

    // ---- economy/ShopItems.cs and economy/Upgrades.cs

    public ref List<ShopItem> pPurchaseItemsData_Free => ref ShopItems.pPurchaseItemsData_Free;
    public ref List<ShopItem> pPurchaseItemsData_Boost => ref ShopItems.pPurchaseItemsData_Boost;
    public void PurchaseItemsDataSelectionFromFile() => ShopItems.Create();
    public void update_UpgradeInfo() => Upgrades.ApplyEffects();

    // ---- levels/DailyChallengeList.cs

    public ref List<DailyChallenge> pQEL_DailyChallenge => ref DailyChallenges.List;
    public ref double fDaily_Challenge_AddedTime => ref DailyChallenges.LastAddedTime;
    public ref int dailyChallenge_Interval => ref DailyChallenges.IntervalSeconds;
    public static bool bCan_DC_Play() => DailyChallengeList.AreUnlocked;
    public bool bCanPlayDailyChallenges() => DailyChallenges.TryLoadIfUnlocked();
    public void retrive_DailyChallenge_Details() => DailyChallenges.Load();
    public void canAdd_DailyChallenge() => DailyChallenges.AddIfDue();
    public void select_DailyChallengeData(int index, int days) => DailyChallenges.Add(index, days);
    public int DailyChallenge_ModeSelection() => LevelSequence.ChooseRandomLevelCode();
    public void save_DailyChallenge_Details() => DailyChallenges.Save();
    public string getRemainingTimeFor_DailyChallenge() => DailyChallenges.GetTimeUntilNextChallenge();
    public void Copy_v111_DailyChallengeDatas() => DailyChallenges.CopyOldList();

    // ---- shell/GamePictures.cs

    public Picture[] CanvasBringBack => Constants.CanvasBringBack;

    // ---- run/Hero.NextRun.cs

    public void setLevelData(int missionNum) => PrepareRun(missionNum);

    public float fCurVelocity, fAvgSpdFluctuation;
    public int nMinFrameCount = 100;

    // ---- levels/LevelSequence.cs, levels/StartStreets.cs

    public ref int[,] nPreDefinedMissionLevelInfo => ref LevelSequence.FirstLevelKinds;
    public ref int[,] nPreDefinedMultiplayerLevelInfo => ref LevelSequence.FirstRaceKinds;
    public ref int[,] nPreDefinedLevelInfo_DailyChallenge => ref LevelSequence.FirstDailyChallengeKinds;
    public ref int[] GeneratedLevelDatas => ref LevelSequence.GeneratedLevelCodes;
    public ref List<StartStreet>[] ZoneData => ref StartStreets.StreetsByZone;
    public void loadPredefinedMissionLevelInfo() => LevelSequence.LoadTables();
    public void loadPredefinedMultiplayerLevelInfo() => LevelSequence.ReloadRaceTable();
    public void Load_ZoneDatas() => StartStreets.Load();
    public StartStreet selectStartPathInfo(int index_zone) => StartStreets.ChooseRandomStreet(index_zone);
    public int getMissionModeInfo(int index) => LevelSequence.GetPictureNumber(index);
    public ref StartStreet pQelZoneData => ref StartStreets.CurrentStreet;

    // ---- rules/MissionRun.cs, rules/WordMission.cs, rules/BringBackMission.cs

    public ref int nCollectedItemCount => ref MissionRun.CurrentDoneCount;
    public ref int nNoOfChallengeObjHeroMissed => ref MissionRun.AttemptCount;
    public ref int nNoOfCollectionObjHeroCrossed => ref MissionRun.PassedCount;
    public ref int nNoOf_WF_CharCrossed => ref MissionRun.PassedLetterCount;
    public ref int[] nCollectedMultipleItemCount => ref MissionRun.DoneCountsByKind;
    public ref int[] nNoOfMulitpleCollObjHeroCrossed => ref MissionRun.PassedCountsByKind;
    public ref int[] nNoOfMultiColObjCrossedUntillTargetAcheived => ref MissionRun.PassedCountsUntilTarget;
    public ref WordLetter[] pCharArray => ref WordMission.CurrentLetters;
    public ref double dLiftTime_of_WordFindingMode => ref WordMission.TimeLimitSeconds;
    public ref double dLifeTime_of_BringBackMode => ref BringBackMission.CurrentLimitSeconds;
    public ref int nTimeLeft_in_WordFindingMode => ref WordMission.RemainingSeconds;
    public ref int nTimeLeft_in_BringBackMode => ref BringBackMission.RemainingSeconds;
    public ref float BB_TarAbsDistfrmStrt => ref BringBackMission.DistanceToItem;
    public ref SceneObject? BB_CollectionItemGlow => ref BringBackMission.ItemGlow;

    // ---- levels/PlayedLevels.cs, levels/MissionSpeed.cs

    public float Mission_Spd_Adjustments(int curMissionID) => PlayedLevels.GetSpeedFactorForNewLevel(curMissionID);
    public float Mission_Spd_Adjustments_DecOnRetry(int retryCount, float curFactor) =>
        MissionSpeed.GetSpeedFactorAfterFailures(retryCount, curFactor);

    // ---- levels/LessonPreparation.cs, run/Hero.NextRun.cs

    public void BringBackItem_instantiation(int id, Vector3 position) => BringBackMission.CreateLostItem((BringBackItemType)id, position);
    public void tutorial_DataSel() => new LessonPreparation(this).PlaceObjects();
    public void destroyUnwantedSceneObjects() => DestroyRunObjects();
    public static void DestroyAllObjectsUsingTAG(string tagName) => DestroyTaggedObjects(tagName);

    public void destroyUnwantedGameobjects() => DestroyRunObjects();

    /// <summary>Restarts the chase. The robber begins at his starting point.</summary>
    public void ReStartGame()
    {
        // Raised before PrepareRun, so the code that runs in it can already tell a restart from a
        // new run.
        IsRestarting = true;
        PrepareRun(-1);
        // Comes after PrepareRun, because the start street and waypoint are read from the path as
        // the preparation leaves it. In the reverse order the model could stand where the previous
        // path began.
        Model.Position = HeroPath.GetWaypoint(HeroPath.StartStreetIndex, HeroPath.StartWaypointNumber);
    }

    // ---- levels/PlayedLevels.cs, levels/LevelStore.cs

    public void Save_LevelData(int _levelID, int _Type, Mission pMission, bool canCall)
    {
        // canCall picks StoreAfterRun, false a plain Store. The level number selects the entry in
        // both cases; _Type has no influence, nor has it in the lookups and stores below.
        if (canCall) PlayedLevels.StoreAfterRun(_levelID, pMission);
        else PlayedLevels.Store(_levelID, pMission);
    }

    public Mission? retrive_Saved_LevelData(int _levelID, int _Type) => PlayedLevels.Find(_levelID);
    public void Save_DailyChallenge_LevelData(int _levelID, int _Type, Mission pMission) => StoredDailyLevels.StoreLevel(_levelID, pMission);
    public Mission? retrive_Saved_DailyChallenge_LevelData(int _levelID, int _Type) => StoredDailyLevels.FindLevel(_levelID);
    public void Save_MissionObjPlacedInfo(int _levelID, int _Type, List<StreetObject> pObjInfo) => StoredLevels.StoreObjects(_levelID, pObjInfo);
    /// <summary>
    /// During a race the answer is null without a search, so stored placements of the normal levels
    /// don't reach a race level.
    /// </summary>
    public List<StreetObject>? retrive_Saved_MissionObjPlacedInfos(int _levelID, int _Type) => IsInRace ? null : StoredLevels.FindObjects(_levelID);
    public void Save_DailyChallenge_ObjPlacedInfo(int _levelID, int _Type, List<StreetObject> pObjInfo) =>
        StoredDailyLevels.StoreObjects(_levelID, pObjInfo);
    public List<StreetObject>? retrive_Saved_DailyChallenge_ObjPlacedInfos(int _levelID, int _Type) => StoredDailyLevels.FindObjects(_levelID);

    // ---- levels/UnlockableFeature.cs and levels/UnlockedFeatures.cs

    public int nTutorial { get => UnlockedFeatures.AreLessonsFinished ? 1 : 0; set => UnlockedFeatures.HasFinishedLessons = value != 0; }
    /// <summary>
    /// Here 0 means new and 1 means not new. The getter reads IsMarkedAsNew while the setter writes
    /// IsShownAsNew, so follow both members in UnlockedFeatures before changing what the badge
    /// shows. The badges for races and daily challenges below work in the same way.
    /// </summary>
    public int nChaseNewBadge { get => UnlockedFeatures.Chase.IsMarkedAsNew ? 0 : 1; set => UnlockedFeatures.Chase.IsShownAsNew = value == 0; }
    public int nMpNewBadge { get => UnlockedFeatures.Races.IsMarkedAsNew ? 0 : 1; set => UnlockedFeatures.Races.IsShownAsNew = value == 0; }
    public int nDcNewBadge
    {
        get => UnlockedFeatures.DailyChallenges.IsMarkedAsNew ? 0 : 1;
        set => UnlockedFeatures.DailyChallenges.IsShownAsNew = value == 0;
    }
    /// <summary>
    /// Mind the direction: for the chase 0 means that the unlocking must still be announced, but
    /// for races and daily challenges below the same is expressed by 1. Copying a comparison from
    /// one to the other turns its meaning round.
    /// </summary>
    public int nChaseUnlockAlert { get => UnlockedFeatures.Chase.MustBeAnnounced ? 0 : 1; set => UnlockedFeatures.Chase.MustBeAnnounced = value == 0; }
    public int nMpUnlockAlert { get => UnlockedFeatures.Races.MustBeAnnounced ? 1 : 0; set => UnlockedFeatures.Races.MustBeAnnounced = value != 0; }
    public int nDcUnlockAlert
    {
        get => UnlockedFeatures.DailyChallenges.MustBeAnnounced ? 1 : 0;
        set => UnlockedFeatures.DailyChallenges.MustBeAnnounced = value != 0;
    }
    public ref bool bCanShowMpUnlockAlert => ref UnlockedFeatures.Races.CanBeAnnounced;
    public ref bool bCanShowDcUnlockAlert => ref UnlockedFeatures.DailyChallenges.CanBeAnnounced;
    public void setAlertEnable() => UnlockedFeatures.UnlockAfterMission();

    // ---- placement/LaneChooser.cs

    /// <summary>Returns the lane in which a row of coins passes an object: the middle one if it is free, otherwise the one on the other side.</summary>
    public float FindAImodeDestinationOffsetCoin(float curOff, float objOff, float objLen, bool TravRev) =>
        LaneChooser.GetPassingLaneOffset(objOff, objLen, TravRev);

    // ---- placement/StreetFiller.cs

    public int PartialObjPlacement_curStep { get => (int)StreetFiller.NextStep; set => StreetFiller.Step = (PlacementStep)value; }
    public ref float PartialObjPlacement_MinDist => ref StreetFiller.StepDistance;
    public void PartialObjPlacementTechnique() => StreetFiller.TakeStepIfDue();

    // ---- race/rooms/RaceRun.cs

    public ref RaceDisplay pMP_GameCanvasData => ref GameView.Multiplayer.DisplayReference;
    public void MP_SetLevelData(int missionNum) => RaceRun.PrepareRaceLevel(missionNum);
    public void MP_LevelLoad() => RaceRun.LoadRaceLevel();
    public void MP_SetLeveData_SetLevelImg() => RaceRun.PrepareDisplay();
    public void MP_FillWord() => GameView.Multiplayer.Display.ShowWords();

    public SceneObject trans_Hero => pMP_GameCanvasData.obj_GameCanvas_AI_MapObj.GetWidget("HeroFace");

    public ref float fUpdateTiming => ref RaceRun.SecondsSinceCoinScoreSent;
    public void MP_updateCoinScore() => RaceRun.SendCoinScore();

    public void MP_MultiplayerCompletionChecking()
    {
        // Finishing is tried for bring-back missions alone; for other mission types the method
        // does nothing. The result of TryFinish is dropped, as the caller gets no answer.
        if (CurrentMissionType == MissionType.BringBack) _ = BringBackMission.TryFinish();
    }

    public void MP_TimeUpGameOver(bool _bScore) => RaceRun.MP_TimeUpGameOver(_bScore);
    public void MP_SetMissionFailedInCatchMode() => RaceRun.MP_SetMissionFailedInCatchMode();
    public void MP_GameoverCanvasSetScore() => RaceRun.MP_GameoverCanvasSetScore();
    public void MP_GameoverCanvasSet() => RaceRun.MP_GameoverCanvasSet();
    public void checkFinishedWords() => RaceRun.MP_AddWordPoints();

    public static List<QEL_MP_PlayerDetails> List_MP_PlayerDetails = [];

    public void MP_Update_GameData() => GameView.Multiplayer.Display.Update();

    // ---- rules/RobberCatch.cs, BagReturn.cs

    public Vector3 AIplayerToHeroStrtVecInGameLevelUpScreen { get => CurrentRun.IsRobberCaught ? Model.Forward : default; set { } }
    /// <summary>
    /// Points from the hero to the robber once he is caught and is the zero vector at other times,
    /// so the robber isn't touched while there may be none. Negating GetDirectionFromRobber turns
    /// it round: with the hero at z = 0 and the robber at z = 5 the helper gives (0, 0, -1) and
    /// this property (0, 0, 1).
    /// </summary>
    public Vector3 AIplayerToHeroCurVecInGameLevelUpScreen { get => CurrentRun.IsRobberCaught ? -GetDirectionFromRobber() : default; set { } }
    public ref Vector3 PlayerToAIStrtVecwhileGonnaPickPurse => ref BagReturn.PlayerToAIStrtVecwhileGonnaPickPurse;
    /// <summary>
    /// Uses the opposite sense from AIplayerToHeroCurVecInGameLevelUpScreen, from the robber to the
    /// hero, and has a value while the next robber is coming.
    /// </summary>
    public Vector3 PlayerToAICurVecwhileGonnaPickPurse { get => CurrentRun.IsNextRobberComing ? GetDirectionFromRobber() : default; set { } }

    /// <summary>
    /// Needs a robber with a model; the ! doesn't check it. The properties above test the state of
    /// the run first and call this when a robber is expected to be there.
    /// </summary>
    private Vector3 GetDirectionFromRobber() => (Model.Position - Robber.Model!.Position).Normalized();

    public void Checking_LevelUp() => RobberCatch.Checking_LevelUp();
    public bool CanPlayLevelUpSeq() => RobberCatch.CanPlayLevelUpSeq();
    public void DemoLevels_LevelUp_Checking() => RobberCatch.DemoLevels_LevelUp_Checking();
    public void offsetSel_HeroMovingTowardsAI() => RobberCatch.offsetSel_HeroMovingTowardsAI();
    public void Game_LevelUp() => RobberCatch.OnRobberCaught();
    public float findOffsetforPurseandAIinLevelup() => BagReturn.findOffsetforPurseandAIinLevelup();
    public void BagMovementinCurveShape() => BagReturn.BagMovementinCurveShape();
    public void NextAIplayerDataSelectionAftrLevelUp() => BagReturn.NextAIplayerDataSelectionAftrLevelUp();

    // ---- rules/Contacts.cs

    public ref Vector3 lastCollidedCoinPosition => ref Contacts.lastCollidedCoinPosition;
    public ref Vector3 lastCollidedEnergyItemPos => ref Contacts.lastCollidedEnergyItemPos;
    public ref float lastCollidedTime => ref Contacts.lastCollidedTime;
    public void _OnTriggerEnter(Collider collider) => Contacts.OnContactBegan(collider);
    public void _OnTriggerExit(Collider collider) => Contacts.OnContactEnded(collider);

    // ---- rules/Falls.cs

    public void GameOver_AnimationSelection(int flag) => Falls.LoseRunByFall((HeroFallKind)flag);
    public void gameoverHideItems() => Falls.HideItemsAfterFall();

    // ---- rules/HeroEnergy.cs

    public void EnergyMeterCalcHero() => Energy.Update();
    public bool isHealthNearToPlayer() => Energy.IsHealthItemNear();

    // ---- rules/IconFlights.cs

    public ref List<IconFlight> pBezierAnimation => ref IconFlights.Flights;

    /// <summary>The number of objects that are flying over the screen. It comes from the list, so setting it has no effect.</summary>
    public int nBezierAnimUIelementCount { get => IconFlights.All.Count; set { } }

    /// <summary>
    /// This list and the flag below belong to the hero itself and are handed out by the references
    /// that follow. Flights in this list aren't counted by nBezierAnimUIelementCount, which looks
    /// at IconFlights.
    /// </summary>
    private List<IconFlight> groupedIconFlights = [];
    private bool areHealthItemsFlying;
    public ref List<IconFlight> pBezierAnimation_Group => ref groupedIconFlights;
    public ref bool bEnergyItemsAnimation => ref areHealthItemsFlying;
    public float fBezierGroupAnimTime;

    // ---- rules/FlyingCoins.cs

    public ref List<CoinFlight> pCoinAnim => ref FlyingCoins.Flights;
    public ref List<SceneObject> pCoinObj => ref FlyingCoins.FlyingObjects;
    public void CoinAnimation() => FlyingCoins.MoveCoinsToHand();
    public void GameOverScreen_CoinAnimation(float fAnimObjSpd) => FlyingCoins.GameOverScreen_CoinAnimation(fAnimObjSpd);
    public void removeCoinAnimationDatas() => FlyingCoins.Clear();

    // ---- rules/MissionRun.cs, levels/EndGates.cs

    public void MissionCompletionChecking() => MissionRun.EndRunIfDecided();
    public void manualMissionEnding() => MissionRun.CheckForLoss();
    public void setMissionFailedInCatchMode() => RunEnd.LoseRunWithoutFall();
    public void setData_MissionCompleted() => RunEnd.EndMissionWithWin();
    public void createEndingWall() => EndGates.PlaceGateAhead();

    // ---- rules/Magnet.cs and rules/PowerUpEffects.cs

    public ref SceneObject? _Go_Smoke => ref PowerUpEffects._Go_Smoke;
    public ref SceneObject? _Go_Magnet => ref Magnet.SceneObject;
    public SceneObject? Go_Magnet => Magnet.SceneObject;
    public void splPower_Hide() => EndPowerUps();

    public void splPowers_Instantiation()
    {
        Magnet.CreateSceneObject();
        PowerUpEffects.CreateBombSmoke();
    }

    // ---- rules/Protection.cs

    public ref bool bReduceAlpha => ref Protection.bReduceAlpha;

    public void ReducingPlayerAlphaWhileUsingUseKey(bool bShowOriginal)
    {
        // True ends the protected look at once. False runs one update of it, so the caller has to
        // repeat the call for as long as the look should go on changing.
        if (bShowOriginal) Protection.EndProtectedLook();
        else Protection.UpdateProtectedLook();
    }

    // ---- rules/RunScore.cs

    public ref int nScore_Current => ref RunScore.CurrentPoints;
    public ref int nScore_Coin_Chase => ref RunScore.PendingCoinPoints;
    public ref int nStar_Current => ref RunScore.CurrentStarCount;
    public ref float fDispChaseScoreTime => ref RunScore.LastDisplayTime;
    public ref float test_fTime => ref RaceRun.SecondsSinceChaseScoreSent;
    public ref string sDispChaseScore => ref RunScore.CurrentDisplayedPoints;
    public ref int DisplayVar => ref RunScore.PreviousBestScore;
    public void ScoreCalculation() => RunScore.AddChasePoints();
    public void HighScore_calc() => RunScore.SaveScoreAndCoins();
    public void ScoreCalc_Missions() => RunScore.SaveWonMission();
    public void missionStarAcheivemetnsCalc(int prevStarVal, int CurStarVal) => RunScore.UnlockAchievementsForStars(prevStarVal, CurStarVal);

    // ---- rules/HeroSpeed.cs

    public void HeroParametersSel() => Speed.ApplyHeroAbilities();
    public ref float fTempChaseSpdStrtUpAdj => ref Speed.ChaseSpeedAfterStart;
    public ref float fTempMissionSpdStrtUpAdj => ref Speed.MissionSpeedAfterStart;
    public void SpeedCalc() => Speed.RecalculateSpeed();
    public void GlobalSpdMultiplierCalc() => Speed.IncreaseChaseSpeedMultiplier();
    public void AnimationSpeedCalc() => Speed.UpdateAnimation();

    // ---- rules/Aim.cs

    public Vector3 FindTarPosForKick_ThrowObjects(float fTravelTime, out float dist) => Aim.FindTargetPosition(this, fTravelTime, out dist);
    /// <summary>
    /// Tests the position of the object alone, so its size plays no part: what counts is whether
    /// that single point is on the screen.
    /// </summary>
    public bool isTargetVisible(Camera myCam, SceneObject AiPlayeronCam) => myCam.IsOnScreen(AiPlayeronCam.Position);

    // ---- rules/Kicks.cs

    public static ref bool bKickWithinAnimRange => ref Current.Kicks.bKickWithinAnimRange;
    public static ref bool bKickAnimCanEnable => ref Current.Kicks.bKickAnimCanEnable;
    /// <summary>
    /// Two objects with the same kind of state: this flag belongs to KickedBall and the next one to
    /// KnockedAsideBall. The throws further down have the same pair, with ThrownObject and
    /// KnockedAsideObject.
    /// </summary>
    public static ref bool bkickObjFly => ref Current.Kicks.KickedBall.IsMovingNow;
    public static ref bool bKickObjMoving => ref Current.Kicks.KnockedAsideBall.IsMovingNow;
    public static ref bool bKickobjCanMove => ref Current.Kicks.bKickobjCanMove;
    public void kickObjects() => Kicks.kickObjects();

    // ---- rules/PickUps.cs

    public ref int nCoinSoundIdx => ref PickUps.nCoinSoundIdx;

    // ---- rules/PowerUps.cs, TimedPower.cs

    public ref bool bSplPowersActivated => ref PowerUps.bSplPowersActivated;
    /// <summary>
    /// Reads and writes the state of one power and nothing else: counts and earlier speeds are
    /// stored apart, and setting the flag by hand leaves them as they are.
    /// </summary>
    public ref bool bMagnet => ref PowerUps.Magnet.IsActiveState;
    public ref bool bCoin_2x => ref PowerUps.DoubleCoins.IsActiveState;
    public ref bool bCoin_3x => ref PowerUps.TripleCoins.IsActiveState;
    public ref bool bInvisibleMode => ref PowerUps.Shield.IsActiveState;
    public ref bool bSpdInc => ref PowerUps.SpeedUp.IsActiveState;
    public ref bool bSpdDec => ref PowerUps.SlowDown.IsActiveState;
    public ref int bSpeedIncCnt => ref PowerUps.SpeedUp.CountState;
    public ref int bSpeedDecCnt => ref PowerUps.SlowDown.CountState;
    public ref float fSpd_BeforeAll => ref PowerUps.fSpd_BeforeAll;
    public ref float fSpd_Inc_PrevSpd => ref PowerUps.SpeedUp.SpeedBeforeState;
    public ref float fSpd_Dec_PrevSpd => ref PowerUps.SlowDown.SpeedBeforeState;
    public void splPowersFunctionalities() => PowerUps.Update();
    public void remove_SplPowerDisplayPos(int id) => PowerUps.remove_SplPowerDisplayPos(id);

    // ---- rules/Throws.cs

    public static ref bool bPickObjSelected => ref Current.Throws.bPickObjSelected;
    public static ref bool bThrwObjPicked => ref Current.Throws.bThrwObjPicked;
    public static ref bool bPickdObjCanThrow => ref Current.Throws.ThrownObject.IsMovingNow;
    public static ref bool bThrowObjMoving => ref Current.Throws.KnockedAsideObject.IsMovingNow;
    public ref double dPickobjSelectdTime => ref Throws.dPickobjSelectdTime;
    public void pickingThrowObjects() => Throws.PickUpObjectAhead();
    public void Throw_pickedObjects() => Throws.Throw_pickedObjects();

    /// <summary>The component of the object that the hero has just thrown.</summary>
    public ThrowableObject? pThrow { get => Throws.pThrow; set { } }

    // ---- rules/BagReturn.cs

    public ref float fEndlessBag_offset_inPicking => ref BagReturn.fEndlessBag_offset_inPicking;
    public ref bool bRestart => ref HeroFields.IsRestarting(this);

    public float fGameoverAnimTime;

    // ---- run/AppEvents.cs

    public void AndroidMobileButtonEvents() => AppEvents.HandleBackKey();

    // ---- characters/PlayableCharacters.cs, characters/Robbers.cs

    public ref List<HeroProfile> pHeroData => ref Characters.pHeroData;
    public ref List<RobberProfile> pAIPlayerData => ref Robbers.pAIPlayerData;
    public ref int nHeroIndex => ref Characters.nHeroIndex;
    public void HeroDataSelection() => Characters.LoadProfiles();
    public void AIPlayerDataSelfrmFile() => Robbers.LoadProfiles();

    // ---- run/RunnerPath.Positions.cs

    /// <summary>Moves a point along its curve until the distance of this frame matches the speed.</summary>
    public static Vector3 VelocityOptimization(
        float speed, Vector3 prevHeroPos, Vector3 calcHeroPos, float frameTime, ref float selectedDist,
        Vector3 prevPos, Vector3 curPos, Vector3 nextPos, Vector3 endPos)
    {
        // Without elapsed time there is no speed to compare and the division below would be by
        // zero, so the point and the curve position stay as they are.
        if (frameTime == 0) return calcHeroPos;

        // The smallest step is a thousandth of the distance between the two middle points and is
        // added to the curve position directly: points 10 units apart give steps of 0.01. dist
        // starts at the caller's position, so calcHeroPos has to be the point that belongs to
        // selectedDist, because the first pass measures it without calculating it again.
        float smallest = Vector3.Distance(curPos, nextPos) / 1000, step = smallest, dist = selectedDist;
        int last = 0;
        Vector3 point = calcHeroPos;
        // Eight passes at most keep the cost per frame bounded; after them the last point is taken
        // even if the speed is still off.
        for (int pass = 0; pass < 8; pass++)
        {
            // The ratio of actual to wanted speed. A move of 0.22 in 0.02 seconds at speed 10
            // gives 0.22 / 0.02 / 10 = 1.1, which is too far, so the sign is -1 and the point goes
            // back along the curve. Between 0.99 and 1.01 the loop ends; without this margin it
            // would swing about the target.
            float ratio = Vector3.Distance(prevHeroPos, point) / frameTime / speed;
            int sign = ratio > 1.01f ? -1 : ratio < 0.99f ? 1 : 0;
            if (sign == 0) break;

            // The first pass uses the smallest step. While the direction stays the same the step
            // doubles until it reaches 5 times the smallest and then grows by one smallest step:
            // 1, 2, 4, 8, 9, 10, 11, 12 in eight passes, 57 in all. When the direction turns, the
            // target has been passed, and the step drops back to the smallest.
            if (last != 0) step = sign != last ? smallest : step < 5 * smallest ? step * 2 : step + smallest;
            dist += sign * step;
            last = sign;
            // Calculated anew after the change of dist, because the next pass measures this point.
            point = RunnerPath.GetCurvePoint(prevPos, curPos, nextPos, endPos, dist);
        }
        // Steps back can take dist below 0, so the position handed to the caller is limited to 0
        // or more.
        selectedDist = Math.Max(dist, 0);
        return point;
    }

    /// <summary>Returns a point on a curve across a junction. The outer control points are moved outwards, so that the curve is wide.</summary>
    public static Vector3 MovingInBtwPathsUsingEqualDist(Vector3 prev, Vector3 cur, Vector3 next, Vector3 end, float dist)
    {
        // The outer points move away from the junction by this length, in the direction in which
        // they already lie. With cur at z = 0, next at z = 10 and prev at z = -4 the length is 10
        // and the control point goes to z = -14. cur and next are passed on unchanged.
        float length = Vector3.Distance(cur, next);
        return RunnerPath.GetCurvePoint(
            prev + (prev - cur).Normalized() * length, cur, next, end + (end - next).Normalized() * length, dist);
    }

    // ---- run/HeroRoute.cs: dead ends

    public bool HeroMovingInDeadEnds() => Route.MoveInDeadEnd();
    public void NxtPathSelectionWhileUsing_UseKey() => Route.EnterNextStreetAfterRevive();
    public ref bool bHasPicked_BBitem => ref BringBackMission.HasItem;
    public ref SceneObject? BB_CollectionItem => ref BringBackMission.Item;

    /// <summary>Changes the lane at a dead end, towards the middle or the other side.</summary>
    public void AdjustPlayerLaneOnDeadEnds(int userInputVal, float offset)
    {
        // The switch is a table from the input, the side of the current lane and the side of the
        // wanted offset to a shift direction and the two ends of the lane change. For example
        // input 1 with the hero at -d and the offset in the middle gives a shift to the right from
        // -d to c. Rows with shift 0 start and end in the same lane and clear both direction
        // flags.
        const float d = Lane.Right, c = Lane.Middle;
        (int Shift, float From, float To)? change = (userInputVal, GetSide(Lanes.LaneOffset), GetSide(offset)) switch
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
        // Combinations without a row, and offsets that aren't exactly on a lane, leave the lanes
        // alone and make no sound.
        if (change is not { } to) return;
        PlaySound(SoundEffect.Swipe, 0.8f);
        (bLeftLaneShift, bRightLaneShift) = (to.Shift < 0, to.Shift > 0);
        (fprevOffet, fDestinationLaneOffset) = (to.From, to.To);

        // Compares exactly, which works for offsets assigned from the lane constants. An offset
        // between two lanes, such as during a lane change, gives null, and no row of the table
        // matches null apart from the default.
        static int? GetSide(float at) => at == -d ? -1 : at == c ? 0 : at == d ? 1 : null;
    }

    // ---- run/HeroLanes.cs, LaneChange.cs

    public ref float offset_Laneoffset => ref Lanes.LaneChange.OffsetState;
    public float centerOffset { get => Lane.Middle; set { } }
    public ref bool bLeftLaneShift => ref Lanes.IsChangingLeft;
    public ref bool bRightLaneShift => ref Lanes.IsChangingRight;
    public ref float fprevOffet => ref Lanes.LaneChange.StartOffsetState;
    public ref float fLaneTempOffset => ref Lanes.LaneChange.OffsetState;
    public ref float fDestinationLaneOffset => ref Lanes.LaneChange.TargetOffsetState;
    public ref float fTimeOffsetChange => ref Lanes.LaneChange.ElapsedSecondsState;
    public void OffsetFixing(float OffsetSwitchingTime) => Lanes.Update(OffsetSwitchingTime);
    public float FindNxtLaneOffset(float curOffset) => Lanes.FindNextLaneOffset(curOffset);
    public float laneShiftDistCheck() => Route.MoveTowardsDeadEnd();
    public void ScaleDownObjectHeight() => RunEnd.LowerIntoPit();

    public static bool bAcceleroMeterEnabled;
    /// <summary>
    /// Takes the tilt once when the hero is created; OffsetFixing_or_AcceleroMeter replaces it with
    /// filtered values later.
    /// </summary>
    public Vector3 Acceleration = Input.Tilt;
    public float fInitAccAngle, fMinAccRange, fMaxAccRange;

    /// <summary>The tilt of the device at rest. 10000 means that it hasn't been measured yet.</summary>
    public float initAccDiff = 10000;

    /// <summary>Changes the lane, also for players who steer by tilting the device.</summary>
    public void OffsetFixing_or_AcceleroMeter(float OffsetSwitchingTime)
    {
        // Filtered before the test for tilt steering, so the filter gets a reading at each call
        // even while lanes are changed by swipes. Tilt uses the filtered value right after it.
        Acceleration = AccObj.LowPassFilter(Input.Tilt);
        if (bAcceleroMeterEnabled)
        {
            // Tilt steering sets the offset directly, so turns, swipes and the switching time are
            // left out.
            Tilt();
            return;
        }
        IReadOnlyList<int> ahead = HeroPath.JunctionStreetIndices;
        // Decides about turning while the hero is in a junction, can still turn and the robber is
        // on another street; otherwise bTurning keeps its value. The action number serves as an
        // index into the streets ahead, so the numbers of PlayerAction and the order of that list
        // must agree. IsSideSwipe stands first so that the list is read for side swipes alone. The
        // entry must be a street, since -1 means none, and not the street the hero is on.
        if (HeroPath.IsInJunction && !Route.IsTooLateToTurn
            && HasRobber && Robber.Path.CurrentStreetIndex != HeroPath.CurrentStreetIndex)
            bTurning = RequestedAction.IsSideSwipe && ahead[nUserInput] != -1 && ahead[nUserInput] != HeroPath.CurrentStreetIndex;

        // When a turn is due the swipe belongs to the turn, so no lane change may start from it.
        // Otherwise the swipe starts a lane change if that is possible, with anything but Left
        // going to the right, or is thrown away.
        if (!Route.CanTurn)
        {
            if (Lanes.CanChangeLane) Lanes.StartLaneChange(toLeft: RequestedAction.Kind == Left);
            else Lanes.DiscardUnusableSwipe();
        }
        // Runs in both cases, so a lane change that has begun also goes on during a turn.
        Lanes.UpdateLaneChange(OffsetSwitchingTime);
    }

    /// <summary>
    /// Steers by the angle of the device compared with its resting angle: 45 degrees of difference
    /// move the hero by one lane offset.
    /// </summary>
    private void Tilt()
    {
        // The first call measures the resting position, and setting initAccDiff to 10000 again
        // makes the next call measure anew. The unfiltered tilt is used here, and the hero starts
        // from the middle with offset 0.
        if (initAccDiff == 10000)
        {
            Vector3 rest = Input.Tilt;
            initAccDiff = MathF.Round(rest.X, 3);
            fInitAccAngle = PlayerInput.GetDirectionDegrees(0, 0, rest.X, rest.Z);
            // The + 360 before the remainder keeps the result from going below 0. A resting angle
            // of 20 gives (20 - 45 + 360) % 360 = 335 here and 65 for the other end.
            fMinAccRange = (fInitAccAngle - 45 + 360) % 360;
            fMaxAccRange = (fInitAccAngle + 45) % 360;
            offset_Laneoffset = 0;
        }
        float angle = PlayerInput.GetDirectionDegrees(0, 0, Acceleration.X, Acceleration.Z);
        // With the resting angle 20 the range runs from 335 over 0 to 65. An angle of 200 lies
        // outside, since 200 <= 335 and 200 >= 65, so the offset stays as it is.
        if (angle <= fMinAccRange && angle >= fMaxAccRange) return;

        const float lane = Lane.Right;
        // Half the width of the street, counted in lane offsets. It is the limit to both sides in
        // the next step, and Math.Clamp throws if the lower limit is above the upper one, so the
        // width mustn't be negative.
        float edge = StreetMap.Town.StreetWidths[HeroPath.CurrentStreetIndex] * 0.5f * lane;
        // With a resting angle of 90 and a current angle of 112.5 the difference of 22.5 gives
        // half a lane offset. Rounding to 3 decimals drops tiny movements of the hand.
        offset_Laneoffset = Math.Clamp(MathF.Round((angle - fInitAccAngle) * lane / 45, 3), -edge, edge);
    }

    // ---- run/HeroRoute.cs, run/TurnChoice.cs, run/StreetRunner.cs

    public ref float fDistBw2Points => ref Runner.CurvePositionState;
    /// <summary>
    /// Calculated as the point as far before the previous one as the current one is after it:
    /// previous 5 and current 7 give 2 * 5 - 7 = 3. Nothing is stored, so a value assigned here is
    /// dropped.
    /// </summary>
    public Vector3 playerbeforePrevPos { get => 2 * Runner.PreviousCenterLinePoint - Runner.CenterLinePoint; set { } }
    public ref Vector3 PlayerprevPos => ref Runner.PreviousCenterLinePoint;
    public ref Vector3 PlayerCurPos => ref Runner.CenterLinePointState;
    public ref Vector3 movingDirOfPlayer => ref Runner.DirectionState;
    public ref Vector3 nextExpectedPos => ref Runner.LanePositionState;
    public ref bool bTurning => ref Route.CanTurnState;
    public ref bool bSplTurning => ref Route.IsTurnBlocked;
    public ref bool bNxtPathAvail => ref Route.HasNextStreet;
    public ref bool collidedWithPathEndGate => ref Route.WasStoppedByGateState;
    public ref bool bSelectDataFrMovingBWPath => ref Runner.HasJunctionCurve;
    public ref bool bHeroPathSelctionUptoReachAnotherPathEndFinishd => ref Route.IsTooLateToTurn;
    public ref List<int> nHeroAdjPath => ref Route.NextStreetIndicesState;
    public ref SceneObject? missionEndWall => ref EndGates.StreetGate;
    public ref SceneObject? singleLane_missionEndWall => ref EndGates.AlleyGate;
    public void Movement() => Route.Move();
    public void PlayerMovement() => Route.MoveAlongStreet();
    public void pathSelctionUptoReachAnotherPathEnd() => Route.AllowLateTurn();
    public bool bCanTurnDisable() => Route.Turns.IsTurnRefused();
    public bool canPreventCameraJerk() => Route.Turns.IsTurnPostponed();
    public int selectpathNearToAI() => Route.Turns.FindSideTowardsRobber();

    public Vector3 animPointVec_Spline => Runner.CenterLinePoint;
    /// <summary>
    /// A vector to the side of the hero, at right angles to both the world's up direction and his
    /// own. It shrinks as his direction gets steeper and is zero if that points straight up.
    /// </summary>
    public Vector3 crossProductVal => Vector3.Cross(WorldSpace.Up, Runner.Direction);
    /// <summary>
    /// -1 stands for a hero without a path, so callers can ask before the run is prepared; the next
    /// property does the same.
    /// </summary>
    public int pathIDFrFindingPosBasedGivenDist => HeroPath?.CurrentStreetIndex ?? -1;
    public int StrtPosIDFrFindingPosBasedGivenDist => HeroPath?.CurveEndWaypointIndex ?? -1;
    public Vector3[] NeededPos = new Vector3[6];

    /// <summary>
    /// The parameters come in the order current, next, previous, end, but Curve takes them as
    /// previous, current, next, end, so keep the rearrangement when changing the call. The result
    /// is false in every case and says nothing about the movement.
    /// </summary>
    public bool MovingInPath(Vector3 curpos, Vector3 nextpos, Vector3 prevpos, Vector3 endpos)
    {
        Runner.MoveAlongStreet(new Curve(prevpos, curpos, nextpos, endpos));
        return false;
    }

    public void MovingInBetweenPath(Vector3 curpos, Vector3 nextpos, Vector3 prevpos, Vector3 endpos) =>
        Runner.MoveAcrossJunction(new(prevpos, curpos, nextpos, endpos), isFasterInTurns: true);

    // ---- run/RunContinuation.cs

    public void countDownChange() => Continuation.ContinueAfterCountdown();

    // ---- run/CurrentRun.cs, run/Hero.CurrentRun.cs

    public static ref bool bStrtButton => ref HeroFields.HasRunStarted(Current);
    public static ref bool bMissionIntro => ref HeroFields.IsMissionDialogClosed(Current);
    public static ref bool bRobbingSceneFinished => ref Current.Robbery.bRobbingSceneFinished;
    public static ref bool bAIplayerStart => ref Current.Robbery.bAIplayerStart;
    public static ref bool bGameOver => ref Current.CurrentRun.IsOverState;
    public static ref bool bLevelUp => ref Current.CurrentRun.bLevelUp;
    public static ref bool bLevelFailed => ref Current.CurrentRun.bLevelFailed;
    public ref bool bMissionCompleted => ref CurrentRun.IsMissionWonState;
    public ref bool bMissionManualEnding => ref CurrentRun.bMissionManualEnding;
    public ref bool bLevelUpButtonPressed => ref CurrentRun.bLevelUpButtonPressed;
    public ref bool bNextAIPlayerGonnaPickPurse => ref CurrentRun.IsNextRobberComingState;
    public ref bool b10thEnemyCaught => ref CurrentRun.IsLastRobberCaughtState;
    /// <summary>
    /// Reads the paused state of the run but writes that of Physics, so the two sides go through
    /// different members.
    /// </summary>
    public static bool bPauseButton { get => IsRunPaused; set => Physics.IsPaused = value; }

    // ---- run/PlayerRecords.cs, run/Hero.StartUp.cs

    public ref int nHigh_Score_Chase => ref Records.ChaseHighScoreState;
    public ref int nTotScore_Chase => ref Records.TotalChaseScoreState;
    public ref int nTotScore_Mission => ref Records.TotalMissionScoreState;
    public ref int nTot_KickCount => ref Records.KickHitCountState;
    public ref int nTot_ThrowCount => ref Records.ThrowHitCountState;
    public ref int nChaseTotAttemps => ref Records.ChaseCountState;
    public int nMissionNewBadge { get => UnlockedFeatures.AreMissionsNew ? 0 : 1; set => UnlockedFeatures.AreMissionsNewState = value == 0; }
    public int nCoinWatchVideoHandAnim
    {
        get => GetIntPreference(Constants.VideoHandHintKey);
        set => SetIntPreference(Constants.VideoHandHintKey, value);
    }
    /// <summary>
    /// Only 1 switches the table on; other numbers, not just 0, switch it off.
    /// </summary>
    public int nDailyChallenge_PrefillLevSel { get => DailyChallenges.UsesTable ? 1 : 0; set => DailyChallenges.UsesTable = value == 1; }
    public ref List<CatchStatistics> pQEL_CaughtDet => ref Robbers.pQEL_CaughtDet;
    public int nTutorialLevelCount = Lesson.LessonCount;
    public int[] nTutorialStartPath = Lesson.StartStreetIndices, nTutorialAIindex = Lesson.RobberIndices;
    public void getSavedDatas() => LoadProgress();

    public int nHigh_Score_Mission { get => GetIntPreference(Constants.MissionHighScoreKey); set => SetIntPreference(Constants.MissionHighScoreKey, value); }
    public int nDailyChalleng_HandAnim { get => GetIntPreference(Constants.DailyChallengeHandHintKey); set => SetIntPreference(Constants.DailyChallengeHandHintKey, value); }
    public int nCloudDataFirstLoad { get => GetIntPreference(Constants.CloudDataLoadedKey); set => SetIntPreference(Constants.CloudDataLoadedKey, value); }
    public int nToPlayDailyChallengeCount = 10, nToPlayMultiPlayerCount = 7;

    /// <summary>
    /// The helpers for numbers that live in the saved data under a key. Neither keeps a copy, so
    /// changes made elsewhere to the same key are seen at the next read.
    /// </summary>
    private static int GetIntPreference(string key) => SaveData.GetInstance().Get(key, 0);
    private static void SetIntPreference(string key, int value) => SaveData.GetInstance().Set(key, value);

    /// <summary>Whether the player has imported the progress of another installation.</summary>
    public bool RetriveCalled => CloudData.nHighScoreSavedMsnCount > 0;

    // ---- run/GraphicsQuality.cs

    public static ref bool calculatedFPS => ref Current.GraphicsQuality.IsFrameRateMeasuredState;
    public static ref int fps_low => ref Current.GraphicsQuality.LowQualityFrameRate;
    public static ref int fps_medium => ref Current.GraphicsQuality.MediumQualityFrameRate;
    public static ref float minCull => ref Current.GraphicsQuality.MinViewDistance;
    public static ref float maxCull => ref Current.GraphicsQuality.MaxViewDistance;
    public static ref float currCull => ref Current.GraphicsQuality.ViewDistance;
    public ref int nTargetFrameRate => ref GraphicsQuality.TargetFrameRateState;
    /// <summary>
    /// Reads the quality that GraphicsQuality reports but writes the state behind it, without a
    /// check that the number is a defined QualityLevel. The next property does the same for the
    /// quality that has been applied.
    /// </summary>
    public int n3dModelUsageMode { get => (int)GraphicsQuality.Quality; set => GraphicsQuality.QualityState = (QualityLevel)value; }
    public int n3dModelUsageMode_Prev { get => (int)GraphicsQuality.AppliedQuality; set => GraphicsQuality.AppliedQuality = (QualityLevel)value; }
    public ref bool bFpsBased3dModelUsage_FirstTime => ref GraphicsQuality.IsFirstQualityPending;
    public ref float fTimeForFpsBased3dModelUsage => ref GraphicsQuality.FirstMeasurementStartTime;
    public ref float fLowFpsMode_StrtTime => ref GraphicsQuality.QualityStartTime;
    /// <summary>
    /// Shares its storage with fLowFpsMode_StrtTime: there is one start time for the current
    /// quality, so a write to either name changes both.
    /// </summary>
    public ref float fMediumFpsMode_StrtTime => ref GraphicsQuality.QualityStartTime;
    public ref int nDispFrames_3dModelUsage => ref GraphicsQuality.FirstMeasurementFrameCount;
    public ref int nDispFrames => ref GraphicsQuality.FrameCount;
    /// <summary>
    /// The cast cuts off the fraction, so a rate of 59.9 reads as 59; fDispFPS gives the exact
    /// value.
    /// </summary>
    public int nDispFPS { get => (int)GraphicsQuality.FrameRate; set => GraphicsQuality.FrameRate = value; }
    public ref float nTotFps => ref GraphicsQuality.FrameRateSum;
    /// <summary>
    /// Stored as a whole number of samples, so assigning 2.7 stores 2.
    /// </summary>
    public float nTotSec { get => GraphicsQuality.FrameRateSampleCount; set => GraphicsQuality.FrameRateSampleCount = (int)value; }
    public ref double fDispFPS => ref GraphicsQuality.FrameRate;
    public ref float fDispChaseScoreTotTime => ref RunScore.DisplayIntervalSeconds;
    /// <summary>
    /// Goes by its call, not its name: it advances the first measurement of the frame rate.
    /// </summary>
    public void CountDownAnimation() => GraphicsQuality.UpdateFirstMeasurement();
    public void FpsBased3dModelUsage(int framerate) => GraphicsQuality.ApplyQualityOnHomeSquare(framerate);
    public void calcFPS() => GraphicsQuality.UpdateFrameRate();
    public void AdjustCullDist() => GraphicsQuality.AdjustViewDistance();
    public void FpsBased3dModelUsage_Calc() => GraphicsQuality.UpdateAfterRun();

    public bool b30FpsMode;
    /// <summary>
    /// True once the robbery scene is over, in the chase or in levels after the kick lesson. The
    /// lesson with KickIndex itself still gives false outside the chase.
    /// </summary>
    public bool fpsmodechangeonGameScreen => Robbery.IsOver && (IsInChase || LevelIndex > Lesson.KickIndex);

    public void Load_LowMode() => GraphicsQuality.SwitchToLowQuality();

    // ---- run/RequestedAction.cs, run/PlayerInput.cs

    public static int nUserInput { get => (int)Current.RequestedAction.Kind; set => Current.RequestedAction.KindState = (PlayerAction)value; }

    /// <summary>The queue of the game. It stores a <see cref="PlayerAction"/> in the same way as an int.</summary>
    public static ref Queue<int> userInputQueue => ref Unsafe.As<Queue<PlayerAction>, Queue<int>>(ref PlayerInput.WaitingActions);

    public static ref int nPixelFrTouchCalc => ref PlayerInput.SwipeThresholdPixels;

    // ---- levels/PlayedLevels.cs

    public ref int nLastLoadedLevel => ref PlayedLevels.nLastLoadedLevel;

    public int PrevScreenMode = -1;
    public float fMinFrameTime = 999;
    public bool OneTimeCallForLoadCloud;

    // The services of a phone call these methods. They do nothing.
    public void CallInAppReview() { }
    public void FontSizeDeclaration() { }
    /// <summary>
    /// Raises a flag and nothing more; loading is left to the code that reads it.
    /// </summary>
    public void cloud_Action_Load() => OneTimeCallForLoadCloud = true;

    // ---- run/Hero.cs and the classes of its properties

    public static ref bool bBagInHeroinHand => ref Current.Robbery.bBagInHeroinHand;
    public static ref bool bCamStartFollow => ref Current.Robbery.bCamStartFollow;
    public static ref bool bBagMovingInCurve => ref Current.BagReturn.bBagMovingInCurve;
    public static ref float fdist_robbingscene => ref Current.Robbery.fdist_robbingscene;
    public static ref float fTime_robbScene => ref Current.Robbery.fTime_robbScene;
    public static ref float fTime_CamJoint => ref Current.Robbery.fTime_CamJoint;
    public static ref Func<int, int>? pGetMissionInfo => ref HeroFields.LevelPictureSelector(Current);
    /// <summary>
    /// Gives the scene time of the moment instead of a stored start, and drops assigned values.
    /// </summary>
    public static double startFrame { get => Clock.SceneTime; set { } }
    public static ref double fLastFPSTick => ref Current.GraphicsQuality.FrameRateMeasurementStartTime;
    public static ref double fTimeFrObjDiffculty => ref Current.SpawnChances.LastObstacleIncreaseTime;
    public static ref Picture? CoinYellow => ref Current.ShownPickups.CoinYellow;
    public static ref Picture? CoinOrange_2X => ref Current.ShownPickups.CoinOrange_2X;
    public static ref Picture? CoinBlue_3X => ref Current.ShownPickups.CoinBlue_3X;
    public static ref int[] Character_DisplayOrder => ref Current.Characters.Character_DisplayOrder;
    public ref RunnerPath PlayerObj => ref HeroFields.HeroPath(this);
    public ref PlayerInput TchObj => ref HeroFields.TouchHandler(this);
    public ref Lives pQEl_LifeCalc => ref HeroFields.Lives(this);
    public ref LevelGenerator pQEL_LevGenerator => ref HeroFields.LevelGenerator(this);
    public ref MapLevelStore pQelSavelevelData => ref HeroFields.StoredLevels(this);
    public ref DailyLevelStore pSaveDC_Datas => ref HeroFields.StoredDailyLevels(this);
    public ref Mission pMissionData => ref HeroFields.Mission(this);
    public ref CameraControl pQelCamControl => ref HeroFields.CameraControl(this);
    public ref LagrangeInterpolation pLegrangeInterPolation_AI => ref Speed.LegAnimationSpeedsState;
    public ref SeededRandom sysRandom => ref HeroFields.Random(this);
    public ref SceneObject player => ref HeroFields.Model(this);
    public ref SceneObject? Hero_Shadow => ref Shadows.Hero_Shadow;
    public ref SceneObject? AI_Player_Shadow => ref Shadows.AI_Player_Shadow;
    public ref SceneObject _LuckywheelCam => ref LuckyWheel.Current.Stage;
    public ref SceneObject? gate1 => ref HeroFields.FirstGate(this);
    public ref SceneObject? gate2 => ref HeroFields.SecondGate(this);
    public ref SceneObject? Endless_Bag => ref StolenBag.Bag;
    public ref SceneObject _MainCam => ref HeroFields.CameraObject(this);
    public ref Camera _MainCam_Component => ref HeroFields.Camera(this);
    public ref Camera MainCam_Component => ref HeroFields.Camera(this);
    public ref SceneObject? Hero_HandWristPos => ref HeroBody.Hero_HandWristPos;
    public ref SceneObject? Hero_HandWristPos_Left => ref HeroBody.Hero_HandWristPos_Left;
    public ref SceneObject? Heroine_Wrist => ref Companion.Heroine_Wrist;

    // The game only stores the start time of the current kind of run.
    private double otherRunStartTime;
    /// <summary>
    /// Leads to the start time of the current run if that isn't a chase and otherwise to the one
    /// put aside, so the mission's start stays readable during a chase. dChaseModeStrtTime mirrors
    /// the choice. Don't keep a reference across a change of nGameMode, since the two variables may
    /// then swap their values.
    /// </summary>
    public ref double dMissionStrtTime => ref IsInChase ? ref otherRunStartTime : ref CurrentRun.StartTimeState;
    public ref double dChaseModeStrtTime => ref IsInChase ? ref CurrentRun.StartTimeState : ref otherRunStartTime;
    public int nGameMode
    {
        get => (int)RunMode;
        set
        {
            // Read before RunMode changes, because the comparison below needs both the old and the
            // new state.
            bool wasInChase = IsInChase;
            RunMode = (RunMode)value;
            // Swaps the two times when the chase begins or ends, so each name keeps its value.
            // With a mission started at 100 and a stored chase time of 40, a change to the chase
            // puts 40 into CurrentRun and 100 aside, where dMissionStrtTime then finds it. Between
            // two other modes nothing is swapped. The right side is evaluated fully before the
            // assignment, so no helper variable is needed.
            if (IsInChase != wasInChase) (CurrentRun.StartTimeState, otherRunStartTime) = (otherRunStartTime, CurrentRun.StartTime);
        }
    }

    public ref int nMissionID => ref LevelIndexState;
    public ref bool isAIplayerAvailable => ref HasRobberState;
    public ref bool isSurpriseAiAvailable => ref Attackers.isSurpriseAiAvailable;
    public ref int nAIPlayerIndex => ref Robbers.nAIPlayerIndex;
    public int playerCollisionStates { get => (int)Actions.ReachedObjectKind; set => Actions.ReachedObjectKindState = (StreetObjectKind)value; }
    public int nAIPlayerActionState { get => (int)RobberCatch.nAIPlayerActionState; set => RobberCatch.nAIPlayerActionState = (CatchState)value; }
    public ref bool bUseKey => ref Continuation.IsRevivingState;
    public ref bool bCanResume => ref Continuation.IsResumingState;
    /// <summary>
    /// Sound, music and reminders use 0 for on and 1 for off. Setting a number other than 0
    /// switches off.
    /// </summary>
    public int nSound { get => Settings.IsSoundOn ? 0 : 1; set => Settings.IsSoundOnState = value == 0; }
    public int nMusic { get => Settings.IsMusicOn ? 0 : 1; set => Settings.IsMusicOnState = value == 0; }
    public int nGameNotification { get => Settings.AreRemindersOn ? 0 : 1; set => Settings.AreRemindersOnState = value == 0; }

    public static bool bKickAnimMissed, bThrowObjCanMove = true;
    public static string currentLang = "English";
    public static List<QEL_CamPositions> pQelCamPos = [];
    public QEL_AcceleroMeter AccObj = new();
    /// <summary>
    /// Created at the first read and then kept, so later reads give the same object.
    /// </summary>
    public GameTables fileDatas => field ??= new();
    /// <summary>
    /// Looks up the head bone at each access, but first makes sure that the model exists and isn't
    /// destroyed; otherwise the answer is null, which callers have to expect.
    /// </summary>
    public SceneObject? Hero_HeadPos => Model is { IsDestroyed: false } ? HeroBody.GetBone(Constants.Path_Hero_Head) : null;

    // ---- screens/GameTexts.cs

    public static ref Translator? pQelTranslator => ref Current.Texts.pQelTranslator;
    public void MultiLanguageDataSel() => Texts.Load();

    // ---- screens/home/GameVersion.cs

    public IEnumerator<Wait> get_GameVersion_fromPHP(WebReply request) => GameVersion.StoreNewest(request);

    // ---- screens/home/PointingHands.cs, alerts/SpecialOffers.cs

    public static int nSelectedOfferAlertType
    {
        // Offers are the one kind of alert that is known here: the number of AvatarSelect if there
        // are offers, otherwise -1. Setting a number other than that of AvatarSelect clears
        // HasOffers.
        get => GameView.SpecialOffers.HasOffers ? (int)GreetingDialog.AvatarSelect : -1;
        set => GameView.SpecialOffers.HasOffers = value == (int)GreetingDialog.AvatarSelect;
    }
    public static int nOfferBtnHandTap
    {
        get => HomeScreen.CanPointAtOffers ? 0 : 1;
        set => HomeScreen.CanPointAtOffers = value == 0;
    }

    // ---- services/RemoteSettings.cs

    public void SetFirebaseValueonHomeScreen()
    {
        // The settings are loaded first so that the update of the offers runs with what Load has
        // put in place. SetRemoteConfigValueonHomeScreen takes the same two steps; keep them
        // alike.
        RemoteSettings.Load();
        GameView.SpecialOffers.Update();
    }

    public void SetRemoteConfigValueonHomeScreen()
    {
        RemoteSettings.Load();
        GameView.SpecialOffers.Update();
    }

    // ---- run/Hero.StartUp.cs, services/AdvertRules.cs, shell/Sounds.cs

    public void setActivitySpinner(bool bStart) => SetWaitingSpinnerVisible(bStart);
    public ref bool bCanShowAdOnForeGround => ref AdvertRules.bCanShowAdOnForeGround;
    public ref bool bDontShowAdOnAppPause => ref AdvertRules.bDontShowAdOnAppPause;
    public void OnFrameRateCalcFinished() => RequestServerData();
    internal ref Adverts pAds => ref adverts;
    internal IEnumerator<Wait> _delegateAdView(bool shown) => Sounds.PauseOrResumeForAdvert(shown);

    // ---- services/events/Analytics.cs

    public void post_Analytics_Screen_Button_Datas(string screenName, string buttonName, bool bHasParameters)
    {
        // Without parameters the screen alone is reported and buttonName is ignored.
        if (bHasParameters) Analytics.ReportButtonPress(screenName, buttonName);
        else Analytics.ReportScreen(screenName);
    }

    public void post_Analytics_GameUI_Tap(string screenName, string buttonName) => Analytics.ReportTap(screenName, buttonName);
    public void post_Analytics_Popup(string popupName) => Analytics.ReportDialog(popupName);
    public void post_Analytics_PopupWithDetails(string paraName1, string val1, string paraName2, string val2) =>
        Analytics.ReportDialogWithDetails(paraName1, val1, paraName2, val2);
    public void post_Analytics_RateIt(string windowName) => Analytics.ReportRatingDialog(windowName);
    public void post_Analytics_Missions(int levelID, string missionName, int attempts) => Analytics.ReportMission(levelID, missionName, attempts);
    public void post_Analytics_EndlessRun(int RobberIdx) => Analytics.ReportChase(RobberIdx);
    public void post_Analytics_DailyChallenge(int day, string difficulty) => Analytics.ReportDailyChallenge(day, difficulty);
    public void post_Analytics_Performance(int fps, int Gmode) => Analytics.ReportPerformance(fps, Gmode);
    public void post_Analytics_FpsGameOpen(int fps) => Analytics.ReportFirstFrameRate(fps);
    public void post_Analytics_FpsGameAvg(float fps) => Analytics.ReportAverageFrameRate(fps);
    public void post_Analytics_CharacterPurchase(int CharIdx) => Analytics.ReportCharacterPurchase(CharIdx);
    public void post_Analytics_MP_RoomJoining(string Region, string PlayerLeague, int JoiningLeague, int PingSpeed, string ClientType) =>
        Analytics.ReportRoomJoined(Region, PlayerLeague, JoiningLeague, PingSpeed, ClientType);
    public void post_Analytics_MP_Room_Creation(string RoomLevel, string region, int RoomLength) => Analytics.ReportRoomCreated(RoomLevel, region, RoomLength);
    public void post_Analytics_MP_DisconnectingCause(string DisconnectCause) => Analytics.ReportDisconnection(DisconnectCause);
    public void post_Analytics_MP_GameOver(int Spent, int Reward, int Pos, int nPlayers, int playerInRoom, int CoinsWon) =>
        Analytics.ReportRaceResult(Spent, Reward, Pos, nPlayers, playerInRoom, CoinsWon);

    public void post_Analytics_Upgrades(int Index, int state) => Analytics.SendEventToBothReceivers("BoostUpgrades", ("Index", Index), ("state", state));
    /// <summary>
    /// This overload reports purchases as MP_Purchase; the one below with four parameters reports a
    /// played level as MP_Mission. The number and types of the arguments alone decide which event
    /// is sent.
    /// </summary>
    public void post_Analytics_MP_Missions(string coinInfo, string noMoreCoin) => Analytics.SendEventToBothReceivers("MP_Purchase", ("CoinPurchase_", coinInfo), ("NoMoreCoin_", noMoreCoin));

    /// <summary>
    /// Stage and level are joined into one text: stage 2 and level 5 are sent as 2_5.
    /// </summary>
    public void post_Analytics_MP_Missions(int nStageNo, int nLevelNo, double nMins, int nCoinSpent) =>
        Analytics.SendEventToBothReceivers("MP_Mission", ("Stage_", $"{nStageNo}_{nLevelNo}"), ("Mins_", nMins), ("Coin_", nCoinSpent));

    /// <summary>
    /// Goes through SendEventToApp, unlike the upgrade and race events above, which go to both
    /// receivers.
    /// </summary>
    public void post_Analytics_MP_Button() => Analytics.SendEventToApp("Mp_Button", ("mp_button", "clicked"));

    // ---- services/reminders/Reminders.cs

    public void Game_Notification() => Reminders.Update();
    public void cancelAllNotification() => Reminders.CancelAll();
    public void setupNotifications() => Reminders.Plan();

    public void schedule_LocalNotificationFor_IOS() { }
    public void set_LifeNotification_IOS(long seconds) { }

    // ---- engine/Online/Web.cs

    public bool isConnectedInternet() => Web.IsConnected;

    // ---- shell/display/SmallMap.cs

    public float fBB_DirMapAngle { get => 180 - SmallMap.GoalDegrees; set { } }
    public void DisplayDirectionOfEnemy() => SmallMap.UpdateRobber();
    public void display_BringBackHereMap() => BringBackMission.UpdateMapDirection();

    // ---- shell/RunPanels.cs, GameView.Screens.cs

    public void HandlingCanvasManager() => GameView.ShowPanelsOfScreen();
    public void disableAllCanvas() => RunPanels.HideAll();

    // ---- shell/MusicPlayer.cs

    public ref float fMaxBGAudioVolume => ref Music.HighestVolume;
    public void MusicAudioSelector() => Music.SelectTrack();
    public void Change_BGM() => Music.PlayRandomTrack();
    public void PlayMusic() => Music.PlayNow();
    public void StopMusic() => Music.StopNow();
    /// <summary>
    /// Shares Music.Resume with PlayMusicWithFadeAfterDelay and ResumeMusicWithFade, so the three
    /// behave alike and a change of Resume affects them together.
    /// </summary>
    public void PlayMusicWithFade() => Music.Resume();
    public void PlayMusicWithFadeAfterDelay() => Music.Resume();
    public void StopMusicWithFade() => Music.Stop();
    public void StopMusicWithFadeAndPlayAnother() => Music.PlayTrackOfScreen();
    public void StopMusicWithFadeAndPlayAfterDelay() => Music.PlayAfterDelay();
    public void ResumeMusicWithFade() => Music.Resume();
    public void PauseMusicWithFade() => Music.Pause();
    public ref SoundClip?[] _AudioClips_BGM => ref Music.Clips;
    public ref SoundSource _AudioSource => ref Music.MainSource;

    // ---- shell/Sounds.cs

    public ref SoundClip?[] _AudioClips => ref Sounds.EffectClips;
    public ref SoundClip?[] _AudioClips_Coin => ref Sounds.CoinClips;
    public ref SoundSource _AudioSource2 => ref Sounds.EnvironmentSource;
    public ref SoundSource _AudioSource3 => ref Sounds.HeartbeatSource;
    public ref SoundSource _AudioSource4 => ref Sounds.EffectSource;
    public ref SoundSource _AudioSource5 => ref Sounds.VoiceSource;
    public ref SoundSource AI_AudioSource => ref Sounds.RobberSource;
    public void loadAudios() => Sounds.Load();

    public void playSound(int idx, float _volumeScale, bool bIsCoinSound, bool bRobberAttackOnHero)
    {
        // Other sounds go to PlaySound, which gets the attack flag too. Coin sounds are played
        // here directly, so the sound setting has to be tested here as well. An idx outside the
        // list of coin clips gives null from ElementAtOrDefault instead of an exception.
        if (!bIsCoinSound) PlaySound((SoundEffect)idx, _volumeScale, bRobberAttackOnHero);
        else if (Settings.IsSoundOn) _AudioSource4.PlayOnce(_AudioClips_Coin.ElementAtOrDefault(idx), _volumeScale);
    }

    /// <summary>Starts (action 0) or stops (action 1) the background sound of a street.</summary>
    public void playEnvironmentSound(int SoundID, int action, Vector3 pos, float volume, bool is3dSound, bool isloop, float mindistanceVal, float maxdistanceVal)
    {
        // Action 1 stops the sound and ends at the next line, since it isn't 0. Numbers other than
        // 0 and 1 do nothing.
        if (action == 1) Sounds.StopEnvironmentSound();
        if (action != 0) return;
        Sounds.PlayEnvironmentSound((SoundEffect)SoundID, volume, pos, mindistanceVal, maxdistanceVal);
        // Set after the start, so the caller's choices replace whatever PlayEnvironmentSound has
        // set. _AudioSource2 is Sounds.EnvironmentSource under another name.
        _AudioSource2.IsPositional = is3dSound;
        _AudioSource2.Loops = isloop;
    }

    public void isPausedSounds(bool flag) => Continuation.SetSoundsPaused(flag);

    public SoundClip?[] AudioClips => _AudioClips;
    public SoundSource AudioSource2 => _AudioSource2;

    // ---- shell/display/PowerUpDisplay.cs

    public void update_SplPowerDisplayPos() => GameView.PowerUpDisplay.PlaceIcons();

    // ---- shell/GamePictures.cs

    public ref Picture? Coin_Img => ref Pictures.CoinPicture;
    /// <summary>
    /// The number is the place of the icon in PowerUpIcons: 0 magnet, 1 and 2 medical items, 3 and
    /// 4 coin multipliers, 7 shield, 8 and 9 speed up and down. The array needs at least ten
    /// elements, and changing its order mixes up these names.
    /// </summary>
    public ref Picture? Coin_2X_Img => ref Pictures.PowerUpIcons[3];
    public ref Picture? Coin_3X_Img => ref Pictures.PowerUpIcons[4];
    public ref Picture? Magnet_Img => ref Pictures.PowerUpIcons[0];
    public ref Picture? Shield_Img => ref Pictures.PowerUpIcons[7];
    public ref Picture? MedkitPlus_Img => ref Pictures.PowerUpIcons[1];
    public ref Picture? MedBox_Img => ref Pictures.PowerUpIcons[2];
    public ref Picture? SpeedInc_Img => ref Pictures.PowerUpIcons[8];
    public ref Picture? SpeedDec_Img => ref Pictures.PowerUpIcons[9];
    public ref Picture? Life_Img => ref Pictures.LifePicture;
    public ref Picture? Key_Img => ref Pictures.KeyPicture;
    public ref Picture? LuckyWheel_Img => ref Pictures.LuckyWheelPicture;
    public ref Picture?[] CanvasCollectionImg => ref Pictures.ItemPictures;
    public ref Picture?[] BallTypeSprites => ref Pictures.BallPictures;
    public ref Picture?[] BottleTypeSprites => ref Pictures.ThrowablePictures;
    public ref Picture? Bottle_Img => ref Pictures.BottlePicture;
    public ref Picture? Ball_Img => ref Pictures.BallPicture;
    public ref Picture? Jump_Img => ref Pictures.JumpPicture;
    public ref Picture? Slide_Img => ref Pictures.SlidePicture;
    public ref Picture? LearnToChase_Img => ref Pictures.ChasePicture;
    public ref Picture? WordFind_Img => ref Pictures.WordPicture;

    // ---- social/boards/Leaderboards.cs

    public ref List<FriendEntry.LeaderBoard_Global> Chase_Global => ref Leaderboards.Chase.Global;
    public ref List<FriendEntry.LeaderBoard_Global> Mission_Global => ref Leaderboards.Missions.Global;
    public void GlobalData(string _gameType, string url)
    {
        // "0" means the chase and "1" the missions. Another text is ignored, because the inner
        // choice would otherwise treat everything but "0" as missions.
        if (_gameType is "0" or "1") (_gameType == "0" ? Leaderboards.Chase : Leaderboards.Missions).ReceivePlayers(url);
    }

    public void GlobalDataNoInternet(string _gameType, string LBUrl)
    {
        // Chooses the board as GlobalData does, but reads through TryReadPlayers instead of
        // ReceivePlayers.
        if (_gameType is "0" or "1") (_gameType == "0" ? Leaderboards.Chase : Leaderboards.Missions).TryReadPlayers(LBUrl);
    }

    public void updateFriendsAndGlobalLBlistsNoInternet() => Leaderboards.ReadStoredLeaderboards();
    public void getSavedScoreDatas() => Records.LoadScores();
    public void PostScoreCall() => Leaderboards.PostScoresAgain();

    public void RetryLeaderBoard()
    {
        Leaderboards.RequestPlayers(RunMode.Chase, "retryChs_");
        Leaderboards.RequestPlayers(RunMode.Mission, "retryMsn_");
    }

    // ---- social/friends/Friends.cs

    public ref string prevFrnd => ref Friends.prevFrnd;
    public ref string FriendToAdd => ref Friends.FriendToAdd;
    public ref string NewlyAddedFreindsClaim => ref Friends.NewlyAddedFreindsClaim;
    public ref string? FriendsID => ref Friends.FriendsID;
    public ref string RestoreFriends => ref Friends.RestoreFriends;
    public ref bool ConnectCode => ref Friends.ConnectCode;
    public ref List<FriendEntry.JsonFriendList> Master_friendsList => ref Friends.Master_friendsList;
    public ref List<FriendEntry> FriendsList_Chase => ref Friends.FriendsList_Chase;
    public ref List<FriendEntry> FriendsList_Mission => ref Friends.FriendsList_Mission;
    public ref List<string> NewlyaddedFriends => ref Mail.NewlyaddedFriends;
    public void DataupdatingtoFriendsList(string? Data) => Friends.ReadLeaderboard(Data);
    public void FindingNewlyAddedFriends(string NewFriends) => Friends.FindingNewlyAddedFriends(NewFriends);
    public void NewlyAddedFriendsListUpdate(string NewFriends) => Friends.NewlyAddedFriendsListUpdate(NewFriends);
    public bool isFrndChang() => Friends.HaveFriendsChanged();
    public Dictionary<string, FriendEntry> GetAskLifeList() => Friends.GetFriendsById();

    public string NewAddedFriends = "";
    public bool DataUpdated;

    public InviteDialog? AddFriendsCode => GameView.InviteDialog?.Get<InviteDialog>();
    /// <summary>
    /// Tests for null alone, so an empty text already counts as success.
    /// </summary>
    public bool GetFriendsListSucess => FriendsID is not null;
    public double ServerFriendListCallST => ServerRequests.FriendsListSuccessTime;
    /// <summary>
    /// Counts the entries of Friends.Leaderboard, not those of Master_friendsList.
    /// </summary>
    public int MasterCount => Friends.Leaderboard.Count;
    public int NoofNewFriends => Mail.NewFriendIds.Count;

    /// <summary>
    /// The body of a partial method. Calls to a partial method without a body are removed, so
    /// deleting this line would stop the refreshing of the friends without an error.
    /// </summary>
    partial void RefreshFriends() => Friends.Refresh();

    // ---- social/friends/Mail.cs

    public ref string Ask_Msg => ref Mail.Ask_Msg;
    public ref string Send_Msg => ref Mail.Send_Msg;
    public ref string Temp_AskMsg => ref Mail.Temp_AskMsg;
    public ref List<FriendEntry> DataCoinRequest => ref Mail.DataCoinRequest;
    public ref List<FriendEntry> DataClaimList => ref Mail.DataClaimList;
    public ref Dictionary<string, string> AskTime_Update => ref Mail.AskTime_Update;
    public void FriendsAsk_Update(string friends) => Mail.FriendsAsk_Update(friends);
    public void FriendsSend_Update(string friends) => Mail.FriendsSend_Update(friends);
    public void MailBox_Lists() => Mail.CreateLists();
    public void AsktimetoString() => Mail.AsktimetoString();
    public void AskTimefromString() => Mail.LoadCoinRequestTimes();

    /// <summary>
    /// A copy of Robbers.CaughtCount, needed because a ref property must lead to a variable.
    /// </summary>
    private int caughtRobberCount;

    /// <summary>
    /// Refreshes the copy at each access and then hands it out. A write through the reference
    /// changes the copy alone and is replaced at the next read, so Robbers isn't affected.
    /// </summary>
    public ref int MailboxChaseEnemyData
    {
        get
        {
            caughtRobberCount = Robbers.CaughtCount;
            return ref caughtRobberCount;
        }
    }

    // ---- social/share/Invitations.cs

    public ref bool DynamicLinkOneTimeCall => ref Invitations.DynamicLinkOneTimeCall;
    public ref bool UrlcheckonAdd => ref Invitations.UrlcheckonAdd;
    public ref string ReferralID => ref Invitations.ReferralID;
    public void OnDynamicLink(object Sender, EventArgs args)
    {
        // Events with other arguments are ignored, since the link is read from
        // InviteLinkEventArgs. Sender plays no part.
        if (args is InviteLinkEventArgs received) Invitations.AddInvitingFriend(received.Link);
    }

    public void CreateDynamicLink() => Invitations.CreateDynamicLink();

    public string InviteURL => Invitations.LongInvitationLink;

    // ---- social/friends/FriendsClient.cs

    public ref string CRC_common_key => ref ServerRequests.CRC_common_key;
    public ref string f_Time => ref Friends.f_Time;
    public ref string m_Time => ref Mail.m_Time;
    public void AddFriendUsingID_New(string ReferralID, string pathTrace) => FriendsClient.AddFriend(ReferralID, pathTrace);
    public void ServerPosting(string pathTrace) => FriendsClient.PostOutbox(pathTrace);
    public void GetFriends_New(string PlayerID, string pathTrace) => FriendsClient.RequestFriendsAndMail(pathTrace);
    public void Leaderboardfriends(string ReferralIDs, string pathTrace) => FriendsClient.RequestFriendScores(ReferralIDs, pathTrace);
    public IEnumerator<Wait> GetDataFromServer(int _Method, string _URL, Dictionary<string, string> _DataToAdd, string pathTrace) =>
        FriendsClient.GetDataFromServer(_Method, _URL, _DataToAdd, pathTrace);

    public void RetryFriendsData() => FriendsClient.RequestFriendsAndMail("retryfrnds_");

    // ---- social/web/PlayerIdentity.cs

    public ref string playerID => ref Identity.playerID;
    public int IDDigit = FriendCode.Length / 2;
    public void CheckAndUpdateName() => Identity.EnsurePlayerName();

}
