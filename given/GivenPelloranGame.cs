/*
 * Offers the state and actions of the game under the names that programs use, as extension members
 * of PelloranGame. Calls go on to the objects below the game, such as Run, Town, Profile and
 * Online. Where a value is private, an accessor in Private returns a reference to its field, so a
 * write goes straight into the game. Values that only programs need live in a State for each game,
 * found through GetState. Static members use CurrentOrUnused, which creates one unused game while
 * there is no current one. PrepareNextRun replaces the run and carries speed, robbery and robber
 * over.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine;
using Wire;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;
using static Game.RunTimeConversion;

namespace Game;

public static class GivenPelloranGame
{
    /// <summary>
    /// These three look up the current game at each use and don't know the receiver of an extension
    /// member. An instance member that uses them, such as MP_FillWord or update_SplPowerDisplayPos,
    /// therefore acts on the current game even if it's called on another one.
    /// </summary>
    private static RaceManager RaceManager => PelloranGame.CurrentOrUnused.RaceManager;
    private static PauseDialogControl PauseDialogControl => PelloranGame.CurrentOrUnused.Screens.PauseDialogControl;
    private static Screens Screens => PelloranGame.CurrentOrUnused.Screens;

    extension(PelloranGame game)
    {
        /// <summary>The hero, or an unused one before the town is loaded, because programs may use static members at any time.</summary>
        internal static PelloranGame CurrentOrUnused => PelloranGame.Current ?? (unusedHero ??= CreateUnusedHero());

        /// <summary>The running game as a field, because programs may also replace it.</summary>
        internal static ref PelloranGame CurrentReference => ref Unsafe.As<GameWorld, PelloranGame>(ref GameWorld.Current);

        internal ref WebPageView PageViewState
        {
            get
            {
                // Only reading the property fills the field, so this has to come before the
                // reference is returned. The unused game is left out, so that no view is created
                // for it, and its reference can lead to null.
                if (game != unusedHero) _ = game.Online.PageView; // creates it
                return ref Private.PageView(game.Online);
            }
        }

        // For tests.
        internal ref RunnerPath HeroPathState
        {
            get
            {
                // The reference below leads to the bare field, which the property fills on its
                // first reading. In the other order a caller could get a reference to an empty
                // field.
                _ = game.Run.HeroPath; // creates it
                return ref Private.HeroPath(game.Run);
            }
        }

        // A run knows from its start whether it belongs to a race or is a daily challenge. Programs that use the old names can change this at any time.

        internal bool IsRaceState
        {
            // Reading asks the race manager and not the kind of the run. Both agree as long as
            // they are changed together, which the setter does.
            get => game.RaceManager.CurrentRace.IsInRace;
            // Writes the same value into two places, the kind of the current run and the current
            // race. If only one were written, code that asks the run and code that asks the race
            // manager would disagree.
            set => Private.IsRace(ref Private.kind(game.Run)) = Private.IsInRace(game.RaceManager.CurrentRace) = value;
        }

        /// <summary>Whether the current run is a daily challenge that the player hasn't left yet.</summary>
        internal bool IsDailyChallengeState
        {
            // The flag of the run alone isn't enough. It counts if the run has started, or if the
            // waiting run is the one whose kind a program has chosen. A daily challenge that
            // hasn't started and has no such mark reads as false.
            get => game.Run.IsDailyChallenge && (game.Run.HasStarted || GetState(game).runWithGivenKind == game.Run);
            set
            {
                // The kind is a struct inside the run, so it's passed on by reference. Otherwise
                // the flag would be set in a copy and the run would stay unchanged.
                Private.IsDailyChallenge(ref Private.kind(game.Run)) = value;
                // Marks the run even if the value is false, because a program has chosen its kind
                // in that case too. The mark belongs to this run object and has no effect on a
                // later one unless PrepareNextRun sets it again.
                GetState(game).runWithGivenKind = game.Run;
            }
        }

        /// <summary>Returns the kind of a run that a program starts. The switches above decide whether it is a race or a daily challenge.</summary>
        internal RunKind CreateRunKind(RunMode mode, int levelIndex) =>
            new() { Mode = mode, LevelIndex = levelIndex, IsRace = game.IsRaceState, IsDailyChallenge = game.IsDailyChallengeState };

        /// <summary>Prepares a new run of the same kind as the last one. If the last run was in progress, the new one is too.</summary>
        internal void PrepareNextRun(int levelIndex)
        {
            // Keeps the last run at hand, because its mode, speed, robbery, robber and mission
            // dialog are needed after the next run has been created.
            Run last = game.Run;
            // Has to be worked out while the last run is still the current one:
            // IsDailyChallengeState looks at game.Run and at the mark for it, and the new run has
            // neither been started nor marked yet.
            RunKind kind = game.CreateRunKind(last.Mode, levelIndex);
            (bool wasInProgress, Robbery robbery, Robber robber) = (last.HasStarted, last.Robbery, last.Robber);
            // And binds more strongly than or, so a chase has a robbery at any level, while the
            // level index matters only for a lesson. ReStartGame passes -1, which a chase
            // therefore never looks up among the lessons.
            bool beginsWithRobbery = kind.IsChase || kind.IsLesson && Lesson.BeginsWithRobbery(levelIndex);
            // The robber was read into a variable just before, so putting an empty one into the
            // last run doesn't lose it. It's given to the next run further down.
            if (beginsWithRobbery) Private.Robber(last) = new(); // otherwise the robber would be removed together with the last run

            Run next = game.CreateRun(kind);
            // Answers the restart that a program may have requested. The flag is in the State of
            // the game and not in the run, so a new run doesn't clear it by itself.
            game.bRestart = false;
            // Without this mark the kind would seem to change here. If the last run was a daily
            // challenge, the next one carries the flag but hasn't started, so
            // IsDailyChallengeState would return false until its start.
            GetState(game).runWithGivenKind = next;
            // Programs prepare the hero's speed, the robbery and its robber before the run.
            (next.HeroPath.Speed, next.HeroPath.BaseSpeed, next.HeroPath.MaxSpeed) = (last.HeroPath.Speed, last.HeroPath.BaseSpeed, last.HeroPath.MaxSpeed);
            (Private.Robbery(next), Private.run(robbery)) = (robbery, next);
            // Hands over the robber that was saved before the last run got an empty one. The new
            // run then has the same robber object, with the index and path that a program may have
            // given it.
            if (beginsWithRobbery) Private.Robber(next) = robber;
            else DestroyRobberModels(); // the last run has only removed the model in AI_Player, which programs can replace
            // There are three cases. After a run in progress the next one starts at once, with the
            // mission dialog only if it was still open. If the run hadn't started but its dialog
            // was closed, only the phase moves on to Running. Otherwise the new run keeps the
            // phase in which it was created.
            if (wasInProgress) next.Start(hasMissionDialog: !last.IsMissionDialogClosed);
            else if (last.IsMissionDialogClosed) next.PhaseState = RunPhase.Running;
            // Comes last, because speed, robbery, robber and phase have been set by now and the
            // preparation can rely on them.
            next.Prepare();
        }

        // Leaves the kind of the run as it is and removes only the mark. A daily challenge that
        // hasn't started then reads as no daily challenge, while a started one isn't affected.
        internal void ForgetGivenKind() => GetState(game).runWithGivenKind = null;

        /// <summary>Creates a hero on another path, who isn't shown.</summary>
        internal static PelloranGame CreateFor(RunnerPath path, Mission mission)
        {
            // Creating a game has a side effect on the shared random numbers, which the next step
            // takes back. If there is no current game, they stay connected to the race of this new
            // one.
            PelloranGame runner = new();
            // The constructor has connected the random numbers to the race of the new game.
            if (PelloranGame.Current is { } current) PelloranGame.RandomNumbers.CurrentRace = current.RaceManager.CurrentRace;
            (Private.HeroPath(runner.Run), Private.Mission(runner.Run)) = (path, mission);
            return runner;
        }

        // ---- characters/Robbers.cs

        public void retrive_CaughtDetails() => game.Town.Robbers.LoadStatistics();
        public void save_CaugthDetails() => Private.SaveStatistics(game.Town.Robbers);

        // ---- hero/PlayableCharacters.cs, HeroBody.cs, CharacterShadows.cs

        public ref SceneObject[] HeroCharacters_Low => ref Private.models(game.Hero.Characters);
        // Like the other ref properties here, this leads to the field itself. A program can change
        // single elements or put another array in its place, and the game uses the new one from
        // then on.
        public ref Material?[] pHeroMaterials => ref Private.materials(game.Hero.Characters);
        public ref Material? pHeroTransperent_Material => ref Private.paleMaterial(game.Hero.Body);
        public ref MeshRenderer? pHero_MeshRenderer => ref Private.renderer(game.Hero.Body);
        public ref Picture?[] heroFaceSprites => ref Private.faces(game.Hero.Characters);
        // Static, so it works on the current game, or on the unused one before the town is loaded.
        public static int charDisplayMapping(int i) => PelloranGame.CurrentOrUnused.Hero.Characters.GetModelNumber(i);
        public void HeroCharInstantiation()
        {
            // The two loading steps come before the characters are created, so the materials are
            // there when the models need them.
            game.Hero.Body.LoadPaleMaterial();
            game.Hero.Characters.LoadMaterials();
            // The panels are created only if the object of the game has no Screens component yet.
            // A repeated call therefore doesn't create them twice.
            if (game.Object.Get<Screens>() is null) game.CreatePanels();
            Private.CreatePlayableCharacters(game);
        }

        public void changeCharacter(int idx) => game.Hero.Characters.ChooseCharacter(idx);
        public void HeroComponentsSel() => Private.ShowCurrentModel(game.Hero.Characters);

        public void shadowprojectorCreation(bool bheroforshadow)
        {
            // True stands for the hero and false for the robber. Without a robber model the second
            // case does nothing, so the method may be called before a robber has appeared.
            if (bheroforshadow) game.Hero.Shadows.AddHeroShadows();
            else if (game.Run.Robber.Model is { } robber) game.Hero.Shadows.AddRobberShadow(robber);
        }

        public void AdjustShadowPosition() => game.Hero.Shadows.PlaceShadowsUnderFeet();
        public static void setLayerToAllChildrens(SceneObject go, string layername) => CharacterFigure.SetLayerOfChildren(go, layername);

        // Loaded through Content at each reading. There is no setter, so a program can't replace
        // it here.
        public Material? pKick_TrailFireMaterial => Content.LoadMaterial("Objects/Materials/kick_FireTrail");

        // ---- characters/Companion.cs, StolenBag.cs, Robbery.cs

        public void Chase_RobbScene_DataSel()
        {
            // The square needs the current run, so this must be called after the run has been
            // created and not before.
            game.Town.ResetHomeSquare(game.Run);
            // An index of -1 means that no robber is selected. Endless_Mode_DataSel checks for it
            // before it applies a robber's profile.
            game.nAIPlayerIndex = -1;
        }
        public void heroine_DataSel(Vector3 position, Quaternion rotation) => game.Town.Companion.Appear(position, rotation);
        public void EndlessBag_Creation(SceneObject transform) => game.Town.StolenBag.AppearInHand(transform);
        public ref SceneObject? Heroine => ref Private.model(game.Town.Companion);
        // Bag and Endless_Bag lead to the same field of the stolen bag, so a model written through
        // one name is seen through the other.
        public ref SceneObject? Bag => ref Private.StolenBag_model(game.Town.StolenBag);

        // ---- characters/Porters.cs

        public ref SceneObject[] SingeLaneCharacters => ref Private.Porters_models(game.Town.Porters);
        public void SingleLane_CharInstantiation() => game.Town.Porters.CreateModels();

        // ---- characters/Robbers.cs

        public ref string AttackAnim1 => ref Private.headHitClipName(game.Town.Robbers);
        public ref string AttackAnim2 => ref Private.backHitClipName(game.Town.Robbers);
        public ref string AttackAnim3 => ref Private.seatHitClipName(game.Town.Robbers);
        public ref string DefaultAttackClip => ref Private.lightHitClipName(game.Town.Robbers);
        public ref Picture?[] enemyFaceSprite => ref Private.Robbers_faces(game.Town.Robbers);
        public void AIPlayerSelection(int index, int path, int point) => game.Run.CreateRunningRobber(index, path, point);
        // Creates the robber for the robbery scene and then takes back the sign that he is
        // fleeing. That sign belongs to the robbery of the current game, as bAIplayerStart is
        // static, while the robber goes to the run of the receiver.
        public void ChasingMode_AIPlayerInfoSel(int index, int path, int point)
        {
            game.Run.CreateRobberForRobbery(index, path, point);
            PelloranGame.bAIplayerStart = false;
        }
        // If a program has set the index to 4, CreateNextRobber starts from 3. The event is
        // reported last, so that whoever reacts to it finds the new robber in place.
        public void NextAIPlayerSAelection(int strtPathID, int strtPointID, Vector3 Pos)
        {
            game.nAIPlayerIndex--; // the program has already set the index of the next robber
            game.Run.CreateNextRobber(strtPathID, strtPointID);
            game.Run.Report(RunEvent.NextRobberComes);
        }
        // Goes by the tags in the scene and not by the robber of the run, so it also removes
        // models that the run no longer knows. Afterwards no robber is selected.
        public void DestroyAllAIPlayersUsingTags()
        {
            DestroyRobberModels();
            game.nAIPlayerIndex = -1;
        }
        public void Endless_Mode_DataSel()
        {
            // The speed of the character is the basis and is set first. The robber's profile is
            // applied afterwards, and only if a robber is selected, because -1 has no profile.
            game.Run.Speed.UseSpeedOfCharacter();
            if (game.Run.RobberIndex != -1) Private.ApplyRobberProfile(game.Run, isFirstRobber: true);
        }
        // The index goes straight into the list of profiles, so it must belong to a loaded robber.
        // A value of -1 for no robber isn't allowed here.
        public void StaticObjEnableDisableValueSelection(int AIPlayerIdx) => game.Run.SpawnChances.ApplyBuildingSiteChances(game.Town.Robbers.Profiles[AIPlayerIdx]);

        public void DisableAllAIPlayersUsingTags()
        {
            // Only hides the models, unlike DestroyAllAIPlayersUsingTags, so that they can be
            // shown again. The index is reset in both cases.
            foreach (SceneObject model in FindRobberModels()) model.IsActive = false;
            game.nAIPlayerIndex = -1;
        }

        // The percentages come as text from the profile with the given index, but the numbers are
        // written into the array of the robber who is in the current run. Both should be the same
        // robber, and the run must have one with a path.
        public void EnergyPickingProbForAIPlayer(int AIPlayerIndex) =>
            SpawnChances.ParseNumbers(game.Town.Robbers.Profiles[AIPlayerIndex].HealthItemPercentages, game.Run.Robber.Path.EnergyPickingProbArr);

        // ---- characters/Attackers.cs

        public ref SceneObject[] SurpriseCharacters => ref Private.Attackers_models(game.Town.Attackers);
        // A reference to the index alone: writing it doesn't create, remove or move an attacker.
        public ref int surprisePlayerId => ref Private.currentModelIndex(game.Town.Attackers);
        public void Surprise_CharInstantiation() => game.Town.Attackers.CreateModels();
        public void SurpriseAIPlayerDataSelection() => game.Town.Attackers.UpdateAttackerOnNewStreet(game.Run);
        // Without a current attacker this does nothing, so it can be called at any point of a run.
        public void surprisePlayerActionInit() => game.Town.Attackers.Current?.StartAttackIfHeroIsNear();
        public void destroy_SurprisePlayer() => game.Town.Attackers.RemoveAttacker();

        /// <summary>Moves an attacker who runs towards the hero to another lane. The game itself doesn't use it.</summary>
        public void change_SurprisePlayerOffset()
        {
            // Applies only to a slide tackle, and only if attacker and hero are equally far from
            // the middle, on the same or on opposite sides. The change starts where the attacker
            // is. It ends at the mirrored landing lane of the bag if the robber is on the hero's
            // street in a chase, at the left lane if the hero is in the middle, and otherwise in
            // the hero's lane. An attacker at -1 and a hero at 1 give a move from -1 to 1.
            if (game.Town.Attackers.Current is { AttackKind: AttackKind.SlideTackle } attacker && MathF.Abs(attacker.LaneOffset) == MathF.Abs(game.Run.Lanes.LaneOffset))
                (Private.startLaneOffset(attacker.LaneChange), Private.TargetLaneOffset(attacker.LaneChange)) = (attacker.LaneOffset,
                    game.Run.IsChase && game.Run.Robber.Path?.CurrentStreetIndex == game.Hero.Path.CurrentStreetIndex ? -Private.GetBagLandingLaneOffsetOnStreet(game.Run.BagReturn)
                    : game.Run.Lanes.LaneOffset == 0 ? Lane.Left : game.Run.Lanes.LaneOffset);
        }

        // ---- Rain, sunshine and lightning; the game itself doesn't use them

        public void SkyBoxChangeToRain()
        {
            (Atmosphere.AmbientColor, Atmosphere.SunColor, Atmosphere.FogColor) = (Color.Black, new(0.4f, 0.43f, 0.5f), new(0.62f, 0.67f, 0.72f));
            // The sky, like the colours above, is set for the whole scene and stays until
            // SkyBoxChangeToDay replaces it.
            Atmosphere.SkyMaterial = Content.LoadMaterial(RainySky);
            // RainPanel searches the scene and may load the canvas, so the result is kept for the
            // loop below instead of asking again for each drop.
            SceneObject rain = RainPanel;
            rain.FindChild("Rain")!.IsActive = true;

            // A generator of its own with a random seed, so the drops don't use up numbers of the
            // generator that decides about the run.
            SeededRandom dice = SeededRandom.WithRandomSeed;
            // The first object of a kind has the plain name and the next ones a number, such as
            // Rain_Drop and Rain_Drop (1). Each animation starts somewhere within its length, so
            // that the drops don't fall in step. For the third Rain_Drop the number is drawn from
            // 2 up to 5 and divided by 5, so it starts at 0.4 or later. The cast to float prevents
            // a whole-number division, which would give 0.
            foreach ((string below, string drop, int count, string state, int from, int seconds) in drops)
                for (int i = 0; i < count; i++)
                    rain.FindChild($"{below}/{drop}{(i == 0 ? "" : $" ({i})")}")!.Get<Animator>()!.Play(state, 0, (float)dice.Next(from + i, seconds) / seconds);
        }

        // Another name for the change to rain. It doesn't switch back to fair weather if it's
        // called twice.
        public void ChangeScreen() => game.SkyBoxChangeToRain();

        public void SkyBoxChangeToDay()
        {
            // Sets the whole morning light first. The white ambient colour follows, because in the
            // other order the morning light could overwrite it.
            Atmosphere.SetMorningLight();
            Atmosphere.AmbientColor = Color.White;
            Atmosphere.SkyMaterial = Content.LoadMaterial(FairSky);
            // The names must match those of the objects in the canvas, including their spelling,
            // because a child that isn't found leads to a null reference. The canvas is looked up
            // for each name and is loaded by the first lookup if it isn't in the scene.
            foreach (string weather in (string[])["Rain", "DropOnScreen", "ScreenBlur", "Lightening2", "Lighthening"])
                RainPanel.FindChild(weather)!.IsActive = false;
        }

        /// <summary>Shows two flashes of lightning.</summary>
        public IEnumerator<Wait> LighteningDelay()
        {
            // Nothing happens until the returned enumerator is advanced. If the scene has no sky,
            // the fair one is set now, so that there is a material to brighten.
            Material sky = Atmosphere.SkyMaterial ??= Content.LoadMaterial(FairSky)!;
            // Each value lasts a tenth of a second, so the whole effect takes 0.4 seconds: bright
            // at 2, dark at 0.5, brighter at 4, then 1.
            foreach (float brightness in (float[])[2, 0.5f, 4, 1])
            {
                // Changes the material itself and not a copy for this effect, so whatever uses the
                // same material brightens too.
                sky[Exposure] = brightness;
                yield return Wait.Seconds(0.1f);
            }
            // The final value remains after the flashes. Nothing here restores the brightness that
            // the sky had before.
            sky[Exposure] = 0.5f;
        }

        /// <summary>Switches the fog off. The parameter has no effect.</summary>
        public void fogSelection(bool enable) => Atmosphere.HasFog = false;

        // ---- profile/WheelSpins.cs

        public void add_LuckyWheel_SpinCount(int count) => game.Profile.WheelSpins.Add(count);
        public void decrease_LuckyWheel_SpinCount(int count) => game.Profile.WheelSpins.Remove(count);
        public void bCanAdd_Spin() => game.Profile.WheelSpins.AddFreeSpinIfDue();
        public string getRemainingTimeFr_Spin_Adding() => game.Profile.WheelSpins.AddDueSpinAndFormatRemainingTime();
        // Gives the stored number itself. Writing it bypasses Add and Remove, so whatever they do
        // besides counting doesn't happen.
        public ref int nLuckyWheel_SpinCount => ref Private.Count(game.Profile.WheelSpins);
        public ref double fLuckyWheel_Spin_AddedTime => ref Private.lastSpinTime(game.Profile.WheelSpins);
        // The number is the opposite of the mark: 0 while the wheel is marked as new, 1
        // afterwards. Setting 0 marks it again, and any other number removes the mark, so a
        // written 5 reads back as 1.
        public int nLuckyWheelHandAnim { get => game.Profile.WheelSpins.IsWheelMarkedAsNew ? 0 : 1; set => game.Profile.WheelSpins.SetWheelMarkedAsNew(value == 0); }

        // ---- run/RunEnd.cs

        public void canDecrease_Life() => game.Run.LifeLoss.TakeLifeForLostRun();

        public void decrease_LifeCount(int count) => Wallet.Remove(Currency.Life, 1);

        // ---- screens/shop/ShopItems.cs, profile/OwnedUpgrades.cs

        public ref List<ShopItem> pPurchaseItemsData_Free => ref Private.freeRewards(game.Screens.ShopItems);
        public ref List<ShopItem> pPurchaseItemsData_Boost => ref Private.upgradeItems(game.Screens.ShopItems);
        public void PurchaseItemsDataSelectionFromFile()
        {
            // Upgrades and items must belong to the same character, so both use the current
            // profile. The upgrades are loaded first, and the items are created when it's known
            // which ones the player owns.
            game.Profile.OwnedUpgrades.Load(game.Hero.Characters.CurrentProfile);
            game.Screens.ShopItems.CreateItems(game.Hero.Characters.CurrentProfile);
        }
        public void update_UpgradeInfo() => game.Profile.OwnedUpgrades.ApplyEffects(game.Hero.Characters.CurrentProfile);

        // ---- levels/DailyChallengeList.cs

        public ref List<DailyChallenge> pQEL_DailyChallenge => ref Private.challenges(game.Levels.DailyChallenges);
        public ref double fDaily_Challenge_AddedTime => ref Private.lastChallengeAddedTime(game.Levels.DailyChallenges);
        public ref int dailyChallenge_Interval => ref Private.secondsBetweenChallenges(game.Levels.DailyChallenges);
        // Only asks whether the challenges are unlocked, whereas bCanPlayDailyChallenges also
        // tries to load them. Without a level map the answer is false before the current game is
        // touched, so no town needs to be loaded for that case.
        public static bool bCan_DC_Play() => Screens.LevelMap is not null && PelloranGame.Current.Levels.DailyChallenges.AreUnlocked;
        // Not a mere question: if there is a level map, it may load the challenges. Without a
        // level map nothing is loaded.
        public bool bCanPlayDailyChallenges() => Screens.LevelMap is not null && game.Levels.DailyChallenges.TryLoadIfUnlocked();
        public void retrive_DailyChallenge_Details() => Private.LoadList(game.Levels.DailyChallenges);
        public void canAdd_DailyChallenge() => Private.AddChallengeIfDue(game.Levels.DailyChallenges);
        public void select_DailyChallengeData(int index, int days)
        {
            // Has to come first, because the last step reads the challenge that this one adds.
            Private.AddChallenge(game.Levels.DailyChallenges, index, days);
            // The level must already be stored under this index. The mission is written into the
            // current run, so it replaces the one that the run had.
            game.pMissionData = game.Levels.StoredDailyLevels.FindLevel(index)!;
            // Uses the mission that has just been found, so it can't move above the previous step.
            game.Run.RequestedThrowables.ChooseForMission(game.pMissionData, index);
            // Takes the last entry of the list, which is the challenge added at the top of this
            // method.
            Screens.MissionInfo = game.Levels.DailyChallenges.All[^1].GoalText;
        }
        public int DailyChallenge_ModeSelection() => game.Levels.LevelSequence.ChooseRandomLevelKindCode();
        public void save_DailyChallenge_Details() => Private.StoreListAndSave(game.Levels.DailyChallenges);
        public string getRemainingTimeFor_DailyChallenge() => game.Levels.DailyChallenges.FormatTimeUntilNextChallenge();
        public void Copy_v111_DailyChallengeDatas() => game.Levels.DailyChallenges.CopyListOfOldGameVersion();

        // ---- screens/common/GamePictures.cs

        public Picture[] CanvasBringBack => QEL_Constants.CanvasBringBack;

        // ---- run/Run.Preparation.cs

        public void setLevelData(int missionNum) => game.PrepareNextRun(missionNum);
        // This and the next two exist only in the State. Programs can store numbers here, but no
        // calculation in this class reads them.
        public ref float fCurVelocity => ref GetState(game).fCurVelocity;
        public ref float fAvgSpdFluctuation => ref GetState(game).fAvgSpdFluctuation;
        public ref int nMinFrameCount => ref GetState(game).nMinFrameCount;

        // ---- levels/LevelSequence.cs, StartStreets.cs

        public ref int[,] nPreDefinedMissionLevelInfo => ref Private.predefinedLevelKinds(game.Levels.LevelSequence);
        public ref int[,] nPreDefinedMultiplayerLevelInfo => ref Private.predefinedRaceLevelKinds(game.Levels.LevelSequence);
        public ref int[,] nPreDefinedLevelInfo_DailyChallenge => ref Private.predefinedDailyChallengeKinds(game.Levels.LevelSequence);
        public ref int[] GeneratedLevelDatas => ref Private.levelKindCodes(game.Levels.LevelSequence);
        // One list of start streets for each zone. The array index is the zone, as in
        // selectStartPathInfo.
        public ref List<StartStreet>[] ZoneData => ref Private.streetsByZone(game.Levels.StartStreets);
        public void loadPredefinedMissionLevelInfo() => game.Levels.LevelSequence.LoadLevelKinds();
        public void loadPredefinedMultiplayerLevelInfo() => Private.LoadRaceLevelKinds(game.Levels.LevelSequence);
        public void Load_ZoneDatas() => game.Levels.StartStreets.Load();
        public StartStreet selectStartPathInfo(int index_zone) => Private.GetRandomStartStreet(game.Levels.StartStreets, index_zone);
        // The picture of a level depends on the levels played so far, so the same index can give
        // another number later in the game.
        public int getMissionModeInfo(int index) => (int)game.Levels.LevelSequence.GetMapPicture(index, game.Levels.PlayedLevels);
        public ref StartStreet pQelZoneData
        {
            get
            {
                // Filled again from the mission at each access, so it follows the current run. The
                // reference leads to a copy in the State: what a program writes there doesn't
                // reach the mission and is overwritten at the next access.
                GetState(game).startStreet = new(game.Run.Mission.StartStreetIndex, game.Run.Mission.IsStartStreetReversed);
                return ref GetState(game).startStreet;
            }
        }

        // ---- rules/MissionProgress.cs, WordMission.cs, BringBackMission.cs

        public ref int nCollectedItemCount => ref Private.ProgressTowardsTarget(game.Run.MissionProgress);
        public ref int nNoOfChallengeObjHeroMissed => ref Private.kickOrThrowCount(game.Run.MissionProgress);
        public ref int nNoOfCollectionObjHeroCrossed => ref Private.passedObjectCount(game.Run.MissionProgress);
        public ref int nNoOf_WF_CharCrossed => ref Private.passedMissingLetterCount(game.Run.MissionProgress);
        public ref int[] nCollectedMultipleItemCount => ref Private.collectedItemCountsByKind(game.Run.MissionProgress);
        public ref int[] nNoOfMulitpleCollObjHeroCrossed => ref Private.passedItemCountsByKind(game.Run.MissionProgress);
        public ref int[] nNoOfMultiColObjCrossedUntillTargetAcheived => ref Private.passedItemCountsUntilKindCompleted(game.Run.MissionProgress);
        // Each access runs PlaceNewLetters with a reference to the field before the letters are
        // handed out. This gives letters that a program has created a chance to be placed, and it
        // needs to know whether the run is a race.
        public ref WordLetter[] pCharArray => ref GivenWordLetter.PlaceNewLetters(ref Private.letters(game.Run.WordMission), game.Run.IsRace);
        public ref double dLiftTime_of_WordFindingMode => ref Private.SecondsToFindWord(game.Run.WordMission);
        // Time limit and remaining seconds exist twice, once for finding a word and once for
        // bringing an item back. The two missions store them separately, so a change to one
        // doesn't affect the other.
        public ref double dLifeTime_of_BringBackMode => ref Private.BringBackMission_TimeLimitSeconds(game.Run.BringBackMission);
        public ref int nTimeLeft_in_WordFindingMode => ref Private.SecondsLeft(game.Run.WordMission);
        public ref int nTimeLeft_in_BringBackMode => ref Private.BringBackMission_SecondsLeft(game.Run.BringBackMission);
        public ref float BB_TarAbsDistfrmStrt => ref Private.ItemDistanceFromStart(game.Run.BringBackMission);
        public ref SceneObject? BB_CollectionItemGlow => ref Private.lostItemGlow(game.Run.BringBackMission);

        // ---- levels/PlayedLevels.cs, MissionSpeed.cs

        public float Mission_Spd_Adjustments(int curMissionID) => curMissionID < Lesson.LessonCount && !game.IsDailyChallengeState
            ? game.Run.Speed.MissionSpeedFactor
            : MissionSpeed.GetSpeedFactorForNextLevel(game.retrive_Saved_LevelData(curMissionID - 1, 1), game.retrive_Saved_LevelData(curMissionID - 2, 1));
        // Takes the factor and the number of failures from the caller and keeps nothing, so
        // calling it again with the returned factor applies the rule a second time.
        public float Mission_Spd_Adjustments_DecOnRetry(int retryCount, float curFactor) =>
            MissionSpeed.GetSpeedFactorAfterFailures(retryCount, curFactor);

        // ---- levels/LessonPreparation.cs, rules/BringBackMission.cs, run/Run.Preparation.cs

        public void BringBackItem_instantiation(int id, Vector3 position) =>
            Private.CreateLostItem(game.Run.BringBackMission, (BringBackItemType)id, position);
        // The preparation object is needed for this one call only. It works on the run that is
        // current at this moment, so the run must have been created before.
        public void tutorial_DataSel() => new LessonPreparation(game.Run).PlaceObjects();
        public void destroyUnwantedSceneObjects()
        {
            // Removes what belongs to the run. The stolen bag belongs to the town and not to the
            // run, so it needs a step of its own.
            game.Run.DestroyObjectsOfRun();
            game.Town.StolenBag.Remove();
        }

        // The null only tells the accessor in which class to look for the static method. No run is
        // needed.
        public static void DestroyAllObjectsUsingTAG(string tagName) => Private.DestroyTaggedObjects(null, tagName);

        public void destroyUnwantedGameobjects() => game.destroyUnwantedSceneObjects();

        /// <summary>Restarts the chase.</summary>
        public void ReStartGame()
        {
            // The mode comes from the last run, so this is a chase if the last run was one. A
            // chase has no level, which is why the index is -1.
            game.PrepareNextRun(-1);
            // By now the path belongs to the new run. The model still stands where the last run
            // ended, so it's put at the start point of the new path.
            game.Hero.Model.Position = game.Hero.Path.GetWaypoint(game.Hero.Path.StartStreetIndex, game.Hero.Path.StartWaypointNumber);
        }

        // ---- levels/PlayedLevels.cs, LevelStore.cs

        public void Save_LevelData(int _levelID, int _Type, Mission pMission, bool canCall)
        {
            // Levels of a race aren't stored, and retrive_Saved_LevelData returns null in a race
            // for the same reason.
            if (game.IsRaceState) return;
            // Takes the remote adjustment out of the mission before it's stored. In the other
            // order the adjusted values would be saved as if they belonged to the level itself.
            // With canCall false the mission is stored as it is.
            if (canCall) game.Run.RemoteLevelAdjustment.RevertAdjustment(_levelID, pMission);
            game.Levels.PlayedLevels.Store(_levelID, pMission);
        }

        public Mission? retrive_Saved_LevelData(int _levelID, int _Type) =>
            game.IsRaceState ? null : game.Levels.PlayedLevels.Find(_levelID);
        // Daily levels have a store of their own, so their numbers can't clash with those of the
        // map. Unlike Save_LevelData, this also stores during a race.
        public void Save_DailyChallenge_LevelData(int _levelID, int _Type, Mission pMission) => game.Levels.StoredDailyLevels.StoreLevel(_levelID, pMission);
        public Mission? retrive_Saved_DailyChallenge_LevelData(int _levelID, int _Type) => game.Levels.StoredDailyLevels.FindLevel(_levelID);
        public void Save_MissionObjPlacedInfo(int _levelID, int _Type, List<StreetObject> pObjInfo) =>
            game.Levels.StoredMapLevels.StoreStreetObjects(_levelID, pObjInfo);
        public List<StreetObject>? retrive_Saved_MissionObjPlacedInfos(int _levelID, int _Type) =>
            game.IsRaceState ? null : game.Levels.StoredMapLevels.FindStreetObjects(_levelID);
        public void Save_DailyChallenge_ObjPlacedInfo(int _levelID, int _Type, List<StreetObject> pObjInfo) =>
            game.Levels.StoredDailyLevels.StoreStreetObjects(_levelID, pObjInfo);
        public List<StreetObject>? retrive_Saved_DailyChallenge_ObjPlacedInfos(int _levelID, int _Type) =>
            game.Levels.StoredDailyLevels.FindStreetObjects(_levelID);

        // ---- profile/UnlockableFeature.cs, UnlockedFeatures.cs and

        public int nTutorial
        {
            // Turns the flag into a number. Any number except 0 sets it, so a written 2 reads back
            // as 1.
            get => game.Profile.UnlockedFeatures.AreLessonsFinished ? 1 : 0;
            set => Private.AreLessonsFinished(game.Profile.UnlockedFeatures) = value != 0;
        }
        public int nChaseNewBadge
        {
            // The badge numbers run against their names: 0 means that the feature is still marked
            // as new, 1 that the mark is gone. The three badges for chases, races and daily
            // challenges share this rule.
            get => game.Profile.UnlockedFeatures.Chase.IsMarkedAsNew ? 0 : 1;
            // Only 0 sets the mark again. This writes the flag alone and neither unlocks nor
            // announces the feature.
            set => Private.IsMarkedAsNew(game.Profile.UnlockedFeatures.Chase) = value == 0;
        }
        public int nMpNewBadge
        {
            get => game.Profile.UnlockedFeatures.Races.IsMarkedAsNew ? 0 : 1;
            set => Private.IsMarkedAsNew(game.Profile.UnlockedFeatures.Races) = value == 0;
        }
        public int nDcNewBadge
        {
            get => game.Profile.UnlockedFeatures.DailyChallenges.IsMarkedAsNew ? 0 : 1;
            set => Private.IsMarkedAsNew(game.Profile.UnlockedFeatures.DailyChallenges) = value == 0;
        }
        public int nChaseUnlockAlert
        {
            // For the chase 0 means that the announcement is still to come. The alerts for races
            // and daily challenges below use the opposite numbers, so the three can't be treated
            // alike.
            get => Private.IsNotYetAnnounced(game.Profile.UnlockedFeatures.Chase) ? 0 : 1;
            set => Private.IsNotYetAnnounced(game.Profile.UnlockedFeatures.Chase) = value == 0;
        }
        public int nMpUnlockAlert
        {
            // Here 1 means that the announcement is still to come, unlike nChaseUnlockAlert. With
            // the same flag in the game, a chase reads 0 and the races read 1.
            get => Private.IsNotYetAnnounced(game.Profile.UnlockedFeatures.Races) ? 1 : 0;
            set => Private.IsNotYetAnnounced(game.Profile.UnlockedFeatures.Races) = value != 0;
        }
        public int nDcUnlockAlert
        {
            // Follows the rule of the races: 1 while the announcement is still to come, and any
            // number except 0 sets the flag.
            get => Private.IsNotYetAnnounced(game.Profile.UnlockedFeatures.DailyChallenges) ? 1 : 0;
            set => Private.IsNotYetAnnounced(game.Profile.UnlockedFeatures.DailyChallenges) = value != 0;
        }
        public ref bool bCanShowMpUnlockAlert => ref Private.CanBeAnnounced(game.Profile.UnlockedFeatures.Races);
        public ref bool bCanShowDcUnlockAlert => ref Private.CanBeAnnounced(game.Profile.UnlockedFeatures.DailyChallenges);
        public void setAlertEnable()
        {
            // While the update dialog is open, nothing is unlocked. The call isn't remembered
            // either, so the feature has to wait for the next one.
            if (!ExternalControl.IsUpdateDialogOpen) game.Profile.UnlockedFeatures.UnlockFeatureAfterMission(game.Run.Kind);
        }

        // ---- placement/LaneChooser.cs

        /// <summary>Returns the lane in which a row of coins passes an object: the middle one if it is free, otherwise the one on the other side.</summary>
        public float FindAImodeDestinationOffsetCoin(float curOff, float objOff, float objLen, bool TravRev) =>
            LaneChooser.GetPassingLaneOffset(objOff, objLen, TravRev);

        // ---- placement/StreetFiller.cs

        public int PartialObjPlacement_curStep
        {
            // The step as a number. Writing casts without a check, so the number must be that of
            // an existing placement step.
            get => (int)game.Run.StreetFiller.NextPlacementStep;
            set => Private.NextPlacementStep(game.Run.StreetFiller) = (PlacementStep)value;
        }
        public ref float PartialObjPlacement_MinDist => ref Private.distanceBetweenPlacementSteps(game.Run.StreetFiller);
        public void PartialObjPlacementTechnique() => game.Run.StreetFiller.TakePlacementStepIfDue();

        // ---- screens/race/run/RaceRun.cs

        public ref RaceDisplay pMP_GameCanvasData => ref Private.display(RaceManager);
        // The display needs the run that is being prepared, so the order matters.
        // MP_SetLeveData_SetLevelImg repeats the second step alone, for a run that already exists.
        public void MP_SetLevelData(int missionNum)
        {
            game.PrepareNextRun(missionNum);
            game.RaceManager.RaceRun.PrepareRaceDisplay();
        }

        public void MP_LevelLoad() => game.Run.CreateMissionForRaceLevel();
        public void MP_SetLeveData_SetLevelImg() => game.RaceManager.RaceRun.PrepareRaceDisplay();
        public void MP_FillWord() => RaceManager.Display.ShowWords();

        // Searches the map object of the race display at each reading, so the display must have
        // been prepared before.
        public SceneObject trans_Hero => game.pMP_GameCanvasData.obj_GameCanvas_AI_MapObj.GetWidget("HeroFace");

        public ref float fUpdateTiming => ref Private.secondsSinceCoinScoreSent(game.RaceManager.RaceRun);
        public void MP_updateCoinScore() => game.RaceManager.RaceRun.SendCoinScoreIfDue();

        public void MP_MultiplayerCompletionChecking()
        {
            // The answer is dropped because only the update is wanted here. Missions of other
            // types have nothing to update in this way.
            if (game.Run.MissionType == MissionType.BringBack) _ = game.Run.BringBackMission.UpdateAndCheckIfWon();
        }

        public void MP_TimeUpGameOver(bool _bScore) => Private.EndRunAtTimeUp(game.RaceManager.RaceRun, _bScore);
        public void MP_SetMissionFailedInCatchMode() => Private.StopHeroAtTimeUp(game.RaceManager.RaceRun);
        public void MP_GameoverCanvasSetScore() => Private.ShowRaceResultWithScore(game.RaceManager.RaceRun);
        public void MP_GameoverCanvasSet() => Private.ShowRaceResult(game.RaceManager.RaceRun);
        public void checkFinishedWords() => Private.AddPointsForCompletedWords(game.RaceManager.RaceRun.Score);
        // The name on the right is the private static field near the end of the class and not this
        // property. The same holds for the other static references that carry the name of their
        // field.
        public static ref List<QEL_MP_PlayerDetails> List_MP_PlayerDetails => ref List_MP_PlayerDetails;

        public void MP_Update_GameData() => RaceManager.Display.Update();

        // ---- rules/RobberCatch.cs, BagReturn.cs

        public Vector3 AIplayerToHeroStrtVecInGameLevelUpScreen { get => game.Run.IsRobberCaught ? game.Hero.Model.Forward : default; set { } }
        // After a catch this points from the hero to the robber, hence the minus sign; before that
        // it's the zero vector. With the hero at z = 5 and the robber at z = 8 the helper returns
        // -1 along z and this returns 1.
        public Vector3 AIplayerToHeroCurVecInGameLevelUpScreen { get => game.Run.IsRobberCaught ? -game.GetDirectionFromRobber() : default; set { } }
        public ref Vector3 PlayerToAIStrtVecwhileGonnaPickPurse => ref Private.initialDirectionFromNextRobberToHero(game.Run.BagReturn);
        // Has a direction only while the next robber is coming, and points from him to the hero,
        // without the change of sign above.
        public Vector3 PlayerToAICurVecwhileGonnaPickPurse { get => (game.Run.PhaseState == RunPhase.NextRobber) ? game.GetDirectionFromRobber() : default; set { } }

        // Position of the hero minus position of the robber, shortened to length 1, so it points
        // from the robber to the hero. The robber must have a model, which is why the callers
        // check the phase of the run first.
        private Vector3 GetDirectionFromRobber() => (game.Hero.Model.Position - game.Run.Robber.Model!.Position).Normalized();

        public void Checking_LevelUp() => Private.GrabRobberIfTired(game.Run.RobberCatch);
        public bool CanPlayLevelUpSeq() => Private.HasRoomForCatch(game.Run.RobberCatch);
        public void DemoLevels_LevelUp_Checking() => Private.GrabRobberIfNear(game.Run.RobberCatch);
        public void offsetSel_HeroMovingTowardsAI() => Private.MoveHeroToRobbersLane(game.Run.RobberCatch);
        public void Game_LevelUp() => game.Run.RobberCatch.OnRobberCaught();
        // The same calculation that change_SurprisePlayerOffset uses, with the opposite sign
        // there, to keep an attacker away from the bag.
        public float findOffsetforPurseandAIinLevelup() => Private.GetBagLandingLaneOffsetOnStreet(game.Run.BagReturn);
        public void BagMovementinCurveShape() => Private.MoveFlyingBag(game.Run.BagReturn);
        public void NextAIplayerDataSelectionAftrLevelUp() => Private.ReplaceCaughtRobber(game.Run.BagReturn);

        // ---- rules/HeroContacts.cs

        public ref Vector3 lastCollidedCoinPosition => ref Private.lastPickupPosition(game.Run.Contacts);
        public ref Vector3 lastCollidedEnergyItemPos => ref Private.lastHitBottlePosition(game.Run.Contacts);
        // The game stores this moment on the clock of the run, while programs use the clock of the
        // scene. Reading and writing convert in opposite directions, so a written value comes back
        // on the same clock. The other times in this class are treated alike.
        public float lastCollidedTime { get => ToSceneTime(Private.lastPassedPorterBoxTime(game.Run.Contacts)); set => Private.lastPassedPorterBoxTime(game.Run.Contacts) = ToRunTime(value); }
        public void _OnTriggerEnter(Collider collider)
        {
            // Links the touched object to its record before the contact is handled, so that the
            // handling can find the record of an object that a program has placed.
            GivenShownPickups.LinkToRecord(collider.Object);
            game.Run.Contacts.OnContactBegan(collider);
        }
        // Needs no link, because the object was linked when the contact began.
        public void _OnTriggerExit(Collider collider) => game.Run.Contacts.OnContactEnded(collider);

        // ---- rules/HeroFalls.cs

        public void GameOver_AnimationSelection(int flag) => game.Run.Falls.LoseRunByFall((FallAnimation)flag);
        // Covers both the object in the hero's hand and the running power-ups, so no separate call
        // of splPower_Hide is needed.
        public void gameoverHideItems() => game.Run.Falls.RemoveHeldObjectAndPowerUps();

        // ---- hero/HeroEnergy.cs

        public void EnergyMeterCalcHero() => game.Run.Energy.Update();
        public bool isHealthNearToPlayer() => game.Run.Energy.IsHealthItemNear();

        // ---- screens/display/IconFlights.cs

        public ref List<IconFlight> pBezierAnimation => ref Private.flights(game.Screens.IconFlights);

        /// <summary>The number of objects that are flying over the screen. It comes from the list, so setting it has no effect.</summary>
        public int nBezierAnimUIelementCount { get => game.Screens.IconFlights.All.Count; set { } }
        // This and the next two are kept in the State. They are separate from the flights that the
        // game shows, which pBezierAnimation leads to.
        public ref List<IconFlight> pBezierAnimation_Group => ref GetState(game).groupedIconFlights;
        public ref bool bEnergyItemsAnimation => ref GetState(game).areHealthItemsFlying;
        public ref float fBezierGroupAnimTime => ref GetState(game).fBezierGroupAnimTime;

        // ---- rules/AttractedCoins.cs

        public ref List<FlightCurve> pCoinAnim => ref Private.AttractedCoins_flights(game.Run.AttractedCoins);
        public ref List<SceneObject> pCoinObj => ref Private.flyingCoinObjects(game.Run.AttractedCoins);
        public void CoinAnimation() => game.Run.AttractedCoins.MoveCoinsToHand();
        // Moves and also shrinks the coins, at a pace that the caller chooses, while CoinAnimation
        // sends them to the hand in the game's own way.
        public void GameOverScreen_CoinAnimation(float fAnimObjSpd) => Private.MoveAndShrinkCoins(game.Run.AttractedCoins, fAnimObjSpd);
        public void removeCoinAnimationDatas() => game.Run.AttractedCoins.Clear();

        // ---- rules/MissionProgress.cs, levels/EndGates.cs

        public void MissionCompletionChecking() => game.Run.MissionProgress.EndRunIfWonOrLost();
        public void manualMissionEnding() => Private.EndRunIfMissionLost(game.Run.MissionProgress);
        public void setMissionFailedInCatchMode() => game.Run.RunEnd.LoseRunWithoutFall();
        public void setData_MissionCompleted() => game.Run.RunEnd.EndMissionWithWin();
        public void createEndingWall() => Private.PlaceGateAheadOfHero(game.Run.EndGates);

        // ---- rules/CoinMagnet.cs, PowerUpEffects.cs and

        public ref SceneObject? _Go_Smoke => ref Private.bombSmoke(game.Town.StreetEffects);
        // Leads to the field, so a program can replace the magnet or see that it's missing.
        // Go_Magnet goes through the property and can only be read.
        public ref SceneObject? _Go_Magnet => ref Private.Magnet(game.Town.StreetEffects);
        public SceneObject? Go_Magnet => game.Town.StreetEffects.Magnet;
        public void splPower_Hide() => game.Run.EndPowerUps();

        public void splPowers_Instantiation()
        {
            game.Town.StreetEffects.CreateMagnet();
            game.Town.StreetEffects.CreateBombSmoke();
        }

        // ---- rules/HeroProtection.cs

        public ref bool bReduceAlpha => ref Private.HasPaleLook(game.Run.Protection);

        public void ReducingPlayerAlphaWhileUsingUseKey(bool bShowOriginal)
        {
            // True ends the pale look at once. False takes it one step further, so the effect
            // needs repeated calls with false and one call with true at its end.
            if (bShowOriginal) game.Run.Protection.EndPaleLook();
            else game.Run.Protection.UpdatePaleLook();
        }

        // ---- run/RunScore.cs

        public ref int nScore_Current => ref Private.Points(game.Run.Score);
        public ref int nScore_Coin_Chase => ref Private.pendingCoinPoints(game.Run.Score);
        public ref int nStar_Current => ref Private.StarCount(game.Run.Score);
        // Converted between the clock of the run and that of the scene, like lastCollidedTime.
        public float fDispChaseScoreTime { get => ToSceneTime(Private.lastDisplayUpdateTime(game.Run.Score)); set => Private.lastDisplayUpdateTime(game.Run.Score) = ToRunTime(value); }
        // Belongs to the race run and not to the score, although it times the sending of the
        // score.
        public ref float test_fTime => ref Private.secondsSinceChaseScoreSent(game.RaceManager.RaceRun);
        public ref string sDispChaseScore => ref Private.DisplayedPoints(game.Run.Score);
        public ref int DisplayVar => ref Private.previousBestScore(game.Run.Score);
        public void ScoreCalculation()
        {
            // The points are added first, so that a score sent in the same call already contains
            // them.
            game.Run.Score.AddChasePoints();
            // Outside a race there is nobody to send the score to, so the race run isn't touched.
            if (game.Run.IsRace) game.RaceManager.RaceRun.SendChaseScoreIfDue();
        }
        public void HighScore_calc() => game.Run.Score.SaveScoreAndCoins();
        public void ScoreCalc_Missions()
        {
            // The win is saved before it's reported, so whoever reacts to the event finds the new
            // score and stars.
            game.Run.Score.SaveWonMission();
            game.Run.Report(RunEvent.WinSaved);
        }

        public void missionStarAcheivemetnsCalc(int prevStarVal, int CurStarVal) =>
            Private.UnlockStarAchievements(game.Run.Score, prevStarVal, CurStarVal);

        // ---- hero/HeroSpeed.cs

        public void HeroParametersSel()
        {
            // A robber's speed matters only in a chase that has started. Before the start the hero
            // keeps the speed of the character.
            bool isChasing = game.Run.IsChase && game.Run.HasStarted;
            // An index without a profile, such as -1 for no robber, gives null instead of an
            // exception. The condition then fails and the speed of the character is used.
            if (isChasing && game.Town.Robbers.Profiles.ElementAtOrDefault(game.Run.RobberIndex) is { } robber) game.Run.Speed.UseSpeedForRobber(robber);
            else game.Run.Speed.UseSpeedOfCharacter();
        }

        // Writing this changes only the stored value. SpeedCalc has to be called if the speed
        // itself should follow.
        public ref float fTempChaseSpdStrtUpAdj => ref Private.chaseSpeedAfterAcceleration(game.Run.Speed);
        public ref float fTempMissionSpdStrtUpAdj => ref Private.missionSpeedAfterAcceleration(game.Run.Speed);
        public void SpeedCalc() => game.Run.Speed.RecalculateSpeed();
        public void GlobalSpdMultiplierCalc() => game.Run.Speed.IncreaseChaseSpeedMultiplier();
        public void AnimationSpeedCalc() => game.Run.Speed.UpdateStartAccelerationAndAnimation();

        // ---- rules/Aim.cs

        public Vector3 FindTarPosForKick_ThrowObjects(float fTravelTime, out float dist) => Aim.FindTargetPosition(game.Run, fTravelTime, out dist);
        // Tests a single point, the position of the object, and not its outline. A large object
        // whose centre is just outside the picture counts as not visible.
        public bool isTargetVisible(Camera myCam, SceneObject AiPlayeronCam) => myCam.IsOnScreen(AiPlayeronCam.Position);

        // ---- rules/Kicks.cs

        public static ref bool bKickWithinAnimRange => ref Private.IsBallInReach(PelloranGame.CurrentOrUnused.Run.Kicks);
        public static ref bool bKickAnimCanEnable => ref Private.IsKickRequested(PelloranGame.CurrentOrUnused.Run.Kicks);
        // A kicked ball and a ball that was knocked aside are two movements with a flag each. This
        // one is for the kicked ball and the next for the other, so both can be true.
        public static ref bool bkickObjFly => ref Private.IsMoving(Private.kickedBallMovement(PelloranGame.CurrentOrUnused.Run.Kicks));
        public static ref bool bKickObjMoving => ref Private.IsMoving(Private.knockedAsideBallMovement(PelloranGame.CurrentOrUnused.Run.Kicks));
        public static ref bool bKickobjCanMove => ref Private.canKnockBallAside(PelloranGame.CurrentOrUnused.Run.Kicks);
        public void kickObjects() => game.Run.Kicks.KickOrRunIntoBallAhead();

        // ---- rules/PickUps.cs

        public ref int nCoinSoundIdx => ref Private.nextCoinSoundIndex(game.Run.PickUps);

        // ---- rules/ActivePowerUps.cs, TimedPowerUp.cs, PowerUpEffects.cs

        public ref bool bSplPowersActivated => ref Private.IsAnyActive(game.Run.ActivePowerUps);
        // The flags of the single power-ups are references into the power-up objects. Writing one
        // changes the flag alone: it neither starts the effect nor updates the speed or the icons.
        public ref bool bMagnet => ref Private.IsActive(game.Run.ActivePowerUps[PowerUpKind.Magnet]);
        public ref bool bCoin_2x => ref Private.IsActive(game.Run.ActivePowerUps[PowerUpKind.DoubleCoins]);
        public ref bool bCoin_3x => ref Private.IsActive(game.Run.ActivePowerUps[PowerUpKind.TripleCoins]);
        public ref bool bInvisibleMode => ref Private.IsActive(game.Run.ActivePowerUps[PowerUpKind.Shield]);
        public ref bool bSpdInc => ref Private.IsActive(game.Run.ActivePowerUps[PowerUpKind.SpeedUp]);
        public ref bool bSpdDec => ref Private.IsActive(game.Run.ActivePowerUps[PowerUpKind.SlowDown]);
        // In spite of the first letter this is a number: how many of these power-ups have been
        // picked up.
        public ref int bSpeedIncCnt => ref Private.PickedUpCount(game.Run.ActivePowerUps[PowerUpKind.SpeedUp]);
        public ref int bSpeedDecCnt => ref Private.PickedUpCount(game.Run.ActivePowerUps[PowerUpKind.SlowDown]);
        // These three keep the speed from before an effect. Changing one while the effect is
        // active changes the speed that the hero can return to.
        public ref float fSpd_BeforeAll => ref Private.speedBeforeAll(game.Run.PowerUpEffects);
        public ref float fSpd_Inc_PrevSpd => ref Private.speedBeforeSpeedUp(game.Run.PowerUpEffects);
        public ref float fSpd_Dec_PrevSpd => ref Private.speedBeforeSlowDown(game.Run.PowerUpEffects);
        public void splPowersFunctionalities()
        {
            // Programs can place pickups themselves. These are linked before the update, so that
            // the power-ups work with a complete set of records.
            GivenShownPickups.LinkAddedPickups();
            game.Run.ActivePowerUps.Update();
        }
        // The number is cast to a kind without a check. Only the list of active ones is changed
        // through this call.
        public void remove_SplPowerDisplayPos(int id) => Private.RemoveFromActive(game.Run.ActivePowerUps, (PowerUpKind)id);

        // ---- rules/Throws.cs

        public static bool bPickObjSelected { get => PelloranGame.CurrentOrUnused.Run.Throws.IsPickingUp; set => PelloranGame.CurrentOrUnused.Run.Throws.IsPickingUp = value; }
        // Reading and writing use two members of the throws, IsHoldingObject and HoldsObject,
        // whereas bPickObjSelected reads and writes a single one.
        public static bool bThrwObjPicked { get => PelloranGame.CurrentOrUnused.Run.Throws.IsHoldingObject; set => PelloranGame.CurrentOrUnused.Run.Throws.HoldsObject = value; }
        // As with the balls, a thrown object and one that was knocked aside have separate
        // movements with their own flags.
        public static ref bool bPickdObjCanThrow => ref Private.IsMoving(Private.thrownObjectMovement(PelloranGame.CurrentOrUnused.Run.Throws));
        public static ref bool bThrowObjMoving => ref Private.IsMoving(Private.knockedAsideObjectMovement(PelloranGame.CurrentOrUnused.Run.Throws));
        public double dPickobjSelectdTime { get => ToSceneTime(Private.pickUpStartTime(game.Run.Throws)); set => Private.pickUpStartTime(game.Run.Throws) = ToRunTime(value); }
        public void pickingThrowObjects() => game.Run.Throws.PickUpObjectAhead();
        public void Throw_pickedObjects() => game.Run.Throws.FinishThrow();

        /// <summary>The component of the object that the hero has just thrown.</summary>
        public ThrowableObject? pThrow { get => game.Run.Throws.HeldOrThrownObject?.Get<ThrowableObject>(); set { } }

        // ---- rules/BagReturn.cs

        public ref float fEndlessBag_offset_inPicking => ref Private.bagLandingLaneOffset(game.Run.BagReturn);
        // Set by programs and cleared by PrepareNextRun. It only records the request; whoever sets
        // it must also cause the next run.
        public ref bool bRestart => ref GetState(game).isRestartRequested;
        public ref float fGameoverAnimTime => ref GetState(game).fGameoverAnimTime;

        // ---- screens/PauseDialogControl.cs

        public void AndroidMobileButtonEvents() => PauseDialogControl.PauseRunOnBackKey();

        // ---- hero/PlayableCharacters.cs, characters/Robbers.cs

        public ref List<HeroProfile> pHeroData => ref Private.profiles(game.Hero.Characters);
        public ref List<RobberProfile> pAIPlayerData => ref Private.Robbers_profiles(game.Town.Robbers);
        // A reference to the index alone. Use changeCharacter to switch the character properly,
        // because writing here loads no model and no profile.
        public ref int nHeroIndex => ref Private.CurrentIndex(game.Hero.Characters);

        public void HeroDataSelection()
        {
            // The profiles are loaded first, because the speed set in the next step comes from the
            // profile of the current character or robber.
            game.Hero.Characters.LoadProfiles();
            game.HeroParametersSel();
        }

        // The number of extra hits comes from the remote difficulty, so that has to be loaded
        // before the robbers.
        public void AIPlayerDataSelfrmFile() => game.Town.Robbers.Load(game.Levels.RemoteDifficulty.ExtraHitsPerRobberInChase);

        // ---- town/RunnerPath.Positions.cs

        /// <summary>Moves a point along its curve until the distance of this frame matches the speed.</summary>
        public static Vector3 VelocityOptimization(
            float speed, Vector3 prevHeroPos, Vector3 calcHeroPos, float frameTime, ref float selectedDist,
            Vector3 prevPos, Vector3 curPos, Vector3 nextPos, Vector3 endPos)
        {
            // Without elapsed time there is no speed to compare, and the division below would fail
            // to give a useful number. The point and the distance stay as they are.
            if (frameTime == 0) return calcHeroPos;

            // The smallest step is a thousandth of the distance between the two inner points. With
            // 10 units between them the search begins in steps of 0.01. If both points coincide,
            // the step is 0 and the point can't move.
            float smallest = Vector3.Distance(curPos, nextPos) / 1000, step = smallest, dist = selectedDist;
            // The direction of the previous correction: 1 forwards, -1 backwards, and 0 before the
            // first one.
            int last = 0;
            Vector3 point = calcHeroPos;
            // Eight corrections at most, so the time for a frame stays bounded. If they don't
            // suffice, the best point so far is used, and the next frame continues from the stored
            // distance.
            for (int pass = 0; pass < 8; pass++)
            {
                // The speed of this frame divided by the wanted one. A point that moved 0.2 in
                // 0.02 seconds has a speed of 10; with a wanted speed of 8 the ratio is 1.25, so
                // it has to go back.
                float ratio = Vector3.Distance(prevHeroPos, point) / frameTime / speed;
                // A deviation of up to one percent either way is accepted. Without this tolerance
                // the search would jump back and forth around the goal.
                int sign = ratio > 1.01f ? -1 : ratio < 0.99f ? 1 : 0;
                if (sign == 0) break;

                // Steps in the same direction grow to 1, 2, 4, 8, 9, 10, 11 and 12 times the
                // smallest, which adds up to 57 in eight passes, or 5.7 percent of the segment.
                // After a change of direction the goal has been passed, so the step falls back to
                // the smallest.
                if (last != 0) step = sign != last ? smallest : step < 5 * smallest ? step * 2 : step + smallest;
                dist += sign * step;
                last = sign;
                // The curve gives the position for the new distance. The next pass measures again
                // from the position of the last frame, because the length of a step on the curve
                // isn't the same everywhere.
                point = RunnerPath.GetCurvePoint(prevPos, curPos, nextPos, endPos, dist);
            }
            // Hands the corrected distance back to the caller, who passes it in again for the next
            // frame. It never goes below the start of the segment.
            selectedDist = Math.Max(dist, 0);
            return point;
        }

        /// <summary>Returns a point on a curve across a junction. The outer control points are moved outwards, so that the curve is wide.</summary>
        public static Vector3 MovingInBtwPathsUsingEqualDist(Vector3 prev, Vector3 cur, Vector3 next, Vector3 end, float dist)
        {
            // The distance between the two inner points also sets how far the outer ones move, so
            // a wide junction gets a wide curve.
            float length = Vector3.Distance(cur, next);
            // Each outer point moves straight away from its inner neighbour by that length. With
            // prev at z = 0, cur at z = 2 and a length of 5, prev goes to z = -5. The curve still
            // runs between cur and next.
            return RunnerPath.GetCurvePoint(
                prev + (prev - cur).Normalized() * length, cur, next, end + (end - next).Normalized() * length, dist);
        }

        // ---- hero/HeroRoute.cs : dead ends

        public bool HeroMovingInDeadEnds() => game.Run.Route.MoveInDeadEnd();
        public void NxtPathSelectionWhileUsing_UseKey()
        {
            // The hero is taken to the next street before his size is looked at, so he's already
            // out of the pit when he gets his full size back.
            game.Run.Route.EnterNextStreetAfterRevive();
            // Only a pit changes the size of the model, so it's restored only there.
            // ScaleDownObjectHeight is the step that lowers the hero.
            if (game.Run.Actions.ReachedObjectKind == StreetObjectKind.Pit) game.Hero.Model.LocalScale = Vector3.One;
        }
        public ref bool bHasPicked_BBitem => ref Private.IsCarryingItem(game.Run.BringBackMission);
        public ref SceneObject? BB_CollectionItem => ref Private.lostItem(game.Run.BringBackMission);

        /// <summary>Changes the lane at a dead end, towards the middle or the other side.</summary>
        public void AdjustPlayerLaneOnDeadEnds(int userInputVal, float offset)
        {
            // The table maps the input and the two sides, -1 left, 0 middle and 1 right, to a
            // shift, a start and a goal. With input 1, a hero on the left and a wanted offset on
            // the right, the change goes to the right, but starts in the middle and ends in the
            // right lane. Combinations that aren't listed give null.
            const float d = Lane.Right, c = Lane.Middle;
            (int Shift, float From, float To)? change = (userInputVal, GetSide(game.Run.Lanes.LaneOffset), GetSide(offset)) switch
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
            // Leaves before the sound and before any field is written, so an unknown combination
            // has no effect at all.
            if (change is not { } to) return;
            // Also plays for the entries with a shift of 0, where the hero stays in his lane and
            // both direction flags are cleared.
            game.Sounds.Play(SoundEffect.Swipe, 0.8f);
            (game.bLeftLaneShift, game.bRightLaneShift) = (to.Shift < 0, to.Shift > 0);
            (game.fprevOffet, game.fDestinationLaneOffset) = (to.From, to.To);

            // Compares exactly, so only the three lane offsets count. During a lane change the
            // hero is somewhere between them; the side is then null, no entry matches, and the
            // lane stays as it is.
            static int? GetSide(float at) => at == -d ? -1 : at == c ? 0 : at == d ? 1 : null;
        }

        // ---- hero/HeroLanes.cs, town/LaneChange.cs

        public ref float offset_Laneoffset => ref Private.LaneOffset(game.Run.Lanes.LaneChange);
        // A constant of the game. The setter exists for programs that write it, and ignores the
        // value.
        public float centerOffset { get => Lane.Middle; set { } }
        // This flag and the next describe one change of lane, so at most one of them should be
        // true. The code that starts a change writes both together.
        public ref bool bLeftLaneShift => ref Private.isChangingToLeft(game.Run.Lanes);
        public ref bool bRightLaneShift => ref Private.isChangingToRight(game.Run.Lanes);
        public ref float fprevOffet => ref Private.startLaneOffset(game.Run.Lanes.LaneChange);
        // The same field as offset_Laneoffset, so the two names always show the same number.
        public ref float fLaneTempOffset => ref Private.LaneOffset(game.Run.Lanes.LaneChange);
        // Together with fprevOffet and fTimeOffsetChange this describes a running change: start,
        // goal and elapsed time. Changing one of them in the middle makes the hero jump or turn.
        public ref float fDestinationLaneOffset => ref Private.TargetLaneOffset(game.Run.Lanes.LaneChange);
        public ref float fTimeOffsetChange => ref Private.ElapsedSeconds(game.Run.Lanes.LaneChange);
        public void OffsetFixing(float OffsetSwitchingTime) => game.Run.Lanes.Update(OffsetSwitchingTime);
        public float FindNxtLaneOffset(float curOffset) => game.Run.Lanes.FindNextLaneOffset(curOffset);
        public float laneShiftDistCheck() => game.Run.Route.MoveTowardsDeadEndAndGetDistance();
        public void ScaleDownObjectHeight() => game.Run.RunEnd.LowerHeroIntoPit();
        public static ref bool bAcceleroMeterEnabled => ref bAcceleroMeterEnabled;
        // This and the next three are kept for steering by tilting. Tilt fills the angles when it
        // measures the device at rest.
        public ref Vector3 Acceleration => ref GetState(game).Acceleration;
        public ref float fInitAccAngle => ref GetState(game).fInitAccAngle;
        public ref float fMinAccRange => ref GetState(game).fMinAccRange;
        public ref float fMaxAccRange => ref GetState(game).fMaxAccRange;

        /// <summary>The tilt of the device at rest. 10000 means that it hasn't been measured yet.</summary>
        public ref float initAccDiff => ref GetState(game).initAccDiff;

        /// <summary>Changes the lane, also for players who steer by tilting the device.</summary>
        public void OffsetFixing_or_AcceleroMeter(float OffsetSwitchingTime)
        {
            // The filter runs on each call, even if the player doesn't steer by tilting. It needs
            // a series of values, and a gap would make the hero jump when tilting is switched on.
            game.Acceleration = game.AccObj.LowPassFilter(QEL_AcceleroMeter.GravityDirection);
            // Tilting sets the offset directly, so neither swipes nor a running change of lane are
            // handled in that case.
            if (PelloranGame.bAcceleroMeterEnabled)
            {
                game.Tilt();
                return;
            }
            // At a junction where a turn is still possible and the robber has gone to another
            // street, a side swipe can mean a turn. It does if there's a street on that side, -1
            // meaning none, and if it isn't the street the hero is already on. The result goes
            // into CanTurn, which is read next.
            if (game.Hero.Path.IsInJunction && !Private.isTooLateToTurn(game.Run.Route)
                && game.Run.HasRobber && game.Run.Robber.Path.CurrentStreetIndex != game.Hero.Path.CurrentStreetIndex)
                game.bTurning = game.Run.RequestedAction.IsSideSwipe && game.Hero.Path.GetJunctionStreetIndex(game.Run.RequestedAction.Side) is var nextStreet
                    && nextStreet != -1 && nextStreet != game.Hero.Path.CurrentStreetIndex;

            // If the hero can turn, the swipe belongs to the turn, so no change of lane may use it
            // up.
            if (!game.Run.Route.CanTurn)
            {
                // A swipe that can't change the lane is discarded, so that it doesn't take effect
                // later, when the player no longer expects it.
                if (game.Run.Lanes.CanChangeToRequestedLane) game.Run.Lanes.StartLaneChange(toLeft: game.Run.RequestedAction.Side == Side.Left);
                else game.Run.Lanes.DiscardUnusableSwipe();
            }
            // Runs whether or not a new change has begun, so that one from an earlier frame
            // reaches its goal.
            game.Run.Lanes.UpdateLaneChange(OffsetSwitchingTime);
        }

        private void Tilt()
        {
            // 10000 marks that nothing has been measured yet. The first call takes the present
            // position of the device as its rest. Writing 10000 again makes the next call measure
            // anew.
            if (game.initAccDiff == 10000)
            {
                Vector3 rest = QEL_AcceleroMeter.GravityDirection;
                // Also ends the state of not being measured, because it replaces the 10000.
                game.initAccDiff = MathF.Round(rest.X, 3);
                // Angle of the direction from the origin to x and z, the same calculation as for
                // the current tilt below, so the two can be subtracted.
                game.fInitAccAngle = PlayerInput.GetDirectionDegrees(0, 0, rest.X, rest.Z);
                // Adding 360 before the remainder keeps the result positive: a rest angle of 20
                // gives 335 and not -25.
                game.fMinAccRange = (game.fInitAccAngle - 45 + 360) % 360;
                game.fMaxAccRange = (game.fInitAccAngle + 45) % 360;
                // The hero begins in the middle of the street, since no tilt has been measured
                // against the new rest angle yet.
                game.offset_Laneoffset = 0;
            }
            // Uses the filtered direction, while the angle at rest comes from the unfiltered one.
            float angle = PlayerInput.GetDirectionDegrees(0, 0, game.Acceleration.X, game.Acceleration.Z);
            if (angle <= game.fMinAccRange && angle >= game.fMaxAccRange) return;

            const float lane = Lane.Right;
            // The hero may go as far as half the width of the street, counted in lanes. A width of
            // 4 gives two lanes to each side, and a narrow street gives less room.
            float edge = StreetMap.Town.StreetWidths[game.Hero.Path.CurrentStreetIndex] * 0.5f * lane;
            // Tilting by 45 degrees means one lane. With a rest angle of 270, an angle of 292.5
            // gives half a lane. The result is rounded to three decimals and kept between the two
            // edges.
            game.offset_Laneoffset = Math.Clamp(MathF.Round((angle - game.fInitAccAngle) * lane / 45, 3), -edge, edge);
        }

        // ---- hero/HeroRoute.cs, TurnChoice.cs, town/StreetRunner.cs

        public ref float fDistBw2Points => ref Private.DistanceOnCurve(game.Run.Runner);
        // The game stores only the last point and the current one. The point before is estimated
        // by assuming equal steps: from 10 and 12 it follows that it was 8.
        public Vector3 playerbeforePrevPos { get => 2 * Private.previousCenterLinePoint(game.Run.Runner) - game.Run.Runner.CenterLinePoint; set { } }
        // The centre line is the path without the lane of the hero. The position including his
        // lane is nextExpectedPos.
        public ref Vector3 PlayerprevPos => ref Private.previousCenterLinePoint(game.Run.Runner);
        public ref Vector3 PlayerCurPos => ref Private.CenterLinePoint(game.Run.Runner);
        public ref Vector3 movingDirOfPlayer => ref Private.Direction(game.Run.Runner);
        public ref Vector3 nextExpectedPos => ref Private.LanePosition(game.Run.Runner);
        // The same flag that OffsetFixing_or_AcceleroMeter sets at a junction. While it's true, a
        // swipe isn't used for a change of lane.
        public ref bool bTurning => ref Private.CanTurn(game.Run.Route);
        public ref bool bSplTurning => ref Private.isTurnBlocked(game.Run.Route);
        public ref bool bNxtPathAvail => ref Private.hasNextStreet(game.Run.Route);
        public ref bool collidedWithPathEndGate => ref Private.WasStoppedByGate(game.Run.Route);
        public ref bool bSelectDataFrMovingBWPath => ref Private.hasJunctionCurve(game.Run.Runner);
        // True when the hero is too far along to turn. At a junction it stops
        // OffsetFixing_or_AcceleroMeter from allowing another turn.
        public ref bool bHeroPathSelctionUptoReachAnotherPathEndFinishd => ref Private.isTooLateToTurn(game.Run.Route);
        public ref List<int> nHeroAdjPath => ref Private.nextStreetIndices(game.Run.Route);
        public ref SceneObject? missionEndWall => ref Private.streetGate(game.Run.EndGates);
        public ref SceneObject? singleLane_missionEndWall => ref Private.alleyGate(game.Run.EndGates);
        public void Movement() => game.Run.Route.MoveHero();
        public void PlayerMovement() => game.Run.Route.MoveAlongStreet();
        public void pathSelctionUptoReachAnotherPathEnd() => game.Run.Route.TurnLateIfRequested();
        public bool bCanTurnDisable() => game.Run.Route.Turns.IsTurnRefused();
        public bool canPreventCameraJerk() => game.Run.Route.Turns.IsTurnPostponed();
        public int selectpathNearToAI() => (int)game.Run.Route.Turns.FindSideTowardsRobber();

        public Vector3 animPointVec_Spline => game.Run.Runner.CenterLinePoint;
        // Points sideways, at a right angle to both the upward direction and the direction of
        // running. With up as (0, 1, 0) and running along (0, 0, 1) it's (1, 0, 0).
        public Vector3 crossProductVal => Vector3.Cross(WorldSpace.Up, game.Run.Runner.Direction);
        // Before the hero has passed a waypoint there is no street to name, so this and the next
        // return -1. So does a hero without a path.
        public int pathIDFrFindingPosBasedGivenDist => game.Hero.Path is { PassedWaypointCount: > 0 } path ? path.CurrentStreetIndex : -1;
        public int StrtPosIDFrFindingPosBasedGivenDist => game.Hero.Path is { PassedWaypointCount: > 0 } path ? path.CurveEndWaypointIndex : -1;
        public ref Vector3[] NeededPos => ref GetState(game).NeededPos;

        // The parameters come as current, next, previous and end, while a curve takes previous,
        // current, next and end. The result is always false, so a caller learns nothing from it.
        public bool MovingInPath(Vector3 curpos, Vector3 nextpos, Vector3 prevpos, Vector3 endpos)
        {
            game.Run.Runner.MoveAlongStreet(new Curve(prevpos, curpos, nextpos, endpos));
            return false;
        }

        // Has the same order of parameters as MovingInPath, and rearranges them for the curve in
        // the same way.
        public void MovingInBetweenPath(Vector3 curpos, Vector3 nextpos, Vector3 prevpos, Vector3 endpos) =>
            game.Run.Runner.MoveAcrossJunction(new(prevpos, curpos, nextpos, endpos), isFasterInTurns: true);

        // ---- run/PauseControl.cs

        public void countDownChange()
        {
            // Shows the number while the game is waiting to continue. After 0.4 seconds it's 3,
            // after 1.2 seconds 2, after 3 seconds 0. It's set before the next step, which can end
            // the countdown.
            if (game.bCanResume) Screens.nCountDownNum = 3 - Math.Floor(Clock.SceneSeconds - QEL_Constants.fResumeCountDownStartTime);
            game.Run.PauseControl.ContinueAfterCountdown();
        }

        // ---- run/Run.Phase.cs

        public static ref bool bStrtButton => ref Private.HasRunStarted(PelloranGame.CurrentOrUnused.Run);
        public static bool bMissionIntro
        {
            // The flags from here on are views of one phase of the run and not separate fields. A
            // setter passes the new value, the present one and two phases, so setting one flag can
            // change what others return.
            get => PelloranGame.CurrentOrUnused.Run.IsMissionDialogClosed;
            set => PelloranGame.CurrentOrUnused.Run.SetFlag(value, PelloranGame.CurrentOrUnused.Run.IsMissionDialogClosed, RunPhase.Running, RunPhase.MissionDialog);
        }

        public static ref bool bRobbingSceneFinished => ref Private.IsOver(PelloranGame.CurrentOrUnused.Run.Robbery);
        public static ref bool bAIplayerStart => ref Private.IsRobberFleeing(PelloranGame.CurrentOrUnused.Run.Robbery);
        public static bool bGameOver
        {
            // Passes Lost for true and Running for false, so clearing the flag brings a lost run
            // back into progress.
            get => PelloranGame.CurrentOrUnused.Run.IsOver;
            set => PelloranGame.CurrentOrUnused.Run.SetFlag(value, PelloranGame.CurrentOrUnused.Run.IsOver, RunPhase.Lost, RunPhase.Running);
        }

        public static bool bLevelUp
        {
            // Here the second phase is Lost and not Running, unlike bGameOver. Clearing this flag
            // doesn't simply let the hero run on.
            get => PelloranGame.CurrentOrUnused.Run.IsRobberCaught;
            set => PelloranGame.CurrentOrUnused.Run.SetFlag(value, PelloranGame.CurrentOrUnused.Run.IsRobberCaught, RunPhase.Caught, RunPhase.Lost);
        }

        public static bool bLevelFailed
        {
            // A stage within a lost run and not a phase of its own, which is why it uses
            // SetLossStage. bUseKey is a view of the same stage.
            get => PelloranGame.CurrentOrUnused.Run.LossStage == LossStage.Final;
            set => PelloranGame.CurrentOrUnused.Run.SetLossStage(value, LossStage.Final, LossStage.ResultShown);
        }

        public bool bMissionCompleted
        {
            // The counterpart of bGameOver for a won mission. The second phase is Lost, as for
            // bLevelUp.
            get => game.Run.IsMissionWon;
            set => game.Run.SetFlag(value, game.Run.IsMissionWon, RunPhase.Won, RunPhase.Lost);
        }

        public ref bool bMissionManualEnding => ref Private.IsGoalUnreachable(game.Run);
        public bool bLevelUpButtonPressed
        {
            // Follows the catch: true while the bag is coming back, and the second phase is
            // Caught, one step earlier.
            get => game.Run.PhaseState == RunPhase.BagComesBack;
            set => game.Run.SetFlag(value, (game.Run.PhaseState == RunPhase.BagComesBack), RunPhase.BagComesBack, RunPhase.Caught);
        }

        public bool bNextAIPlayerGonnaPickPurse
        {
            // True while the next robber comes to take the bag. The second phase is Running, so
            // the chase goes on afterwards. PlayerToAICurVecwhileGonnaPickPurse depends on this
            // phase.
            get => game.Run.PhaseState == RunPhase.NextRobber;
            set => game.Run.SetFlag(value, (game.Run.PhaseState == RunPhase.NextRobber), RunPhase.NextRobber, RunPhase.Running);
        }

        public ref bool b10thEnemyCaught => ref game.Run.IsLastRobberCaughtState;
        // Reads whether the physics stand still, which holds for the whole program, but writes
        // through the run, so that everything that belongs to a pause can follow.
        public static bool bPauseButton { get => Physics.IsPaused; set => PelloranGame.CurrentOrUnused.Run.SetPaused(value); }

        // ---- profile/PlayerRecords.cs, screens/PelloranGame.StartUp.cs

        public ref int nHigh_Score_Chase => ref Private.ChaseHighScore(game.Profile.Records);
        public ref int nTotScore_Chase => ref Private.TotalChaseScore(game.Profile.Records);
        public ref int nTotScore_Mission => ref Private.TotalMissionScore(game.Profile.Records);
        public ref int nTot_KickCount => ref Private.kickHitCount(game.Profile.Records);
        public ref int nTot_ThrowCount => ref Private.throwHitCount(game.Profile.Records);
        public ref int nChaseTotAttemps => ref Private.ChaseCount(game.Profile.Records);
        public int nMissionNewBadge
        {
            // Has the rule of the other badges, 0 for new, but the mark is a single flag of the
            // unlocked features and not part of one feature.
            get => game.Profile.UnlockedFeatures.AreMissionsMarkedAsNew ? 0 : 1;
            set => Private.AreMissionsMarkedAsNew(game.Profile.UnlockedFeatures) = value == 0;
        }
        public int nCoinWatchVideoHandAnim
        {
            // Lives in the saved data and not in a field. Each access goes there, and a key that
            // was never written reads as 0.
            get => GetIntPreference(ScreenConstants.CoinDoublingVideoWatchedKey);
            set => SetIntPreference(ScreenConstants.CoinDoublingVideoWatchedKey, value);
        }
        public int nDailyChallenge_PrefillLevSel
        {
            // Only 1 switches the predefined challenges on. This differs from nTutorial, where any
            // number except 0 does.
            get => Private.usesPredefinedChallenges(game.Levels.DailyChallenges) ? 1 : 0;
            set => Private.usesPredefinedChallenges(game.Levels.DailyChallenges) = value == 1;
        }
        public ref List<CatchStatistics> pQEL_CaughtDet => ref Private.statistics(game.Town.Robbers);
        // This and the next two start with the values of the lessons. What a program writes here
        // stays in the State, and this class doesn't read it again.
        public ref int nTutorialLevelCount => ref GetState(game).nTutorialLevelCount;
        public ref int[] nTutorialStartPath => ref GetState(game).nTutorialStartPath;
        public ref int[] nTutorialAIindex => ref GetState(game).nTutorialAIindex;
        public void getSavedDatas() => game.LoadPlayerProgress();

        public int nHigh_Score_Mission
        {
            get => GetIntPreference(Constants.MissionHighScoreKey);
            set => SetIntPreference(Constants.MissionHighScoreKey, value);
        }
        public int nDailyChalleng_HandAnim
        {
            get => GetIntPreference(ScreenConstants.DailyChallengesOpenedKey);
            set => SetIntPreference(ScreenConstants.DailyChallengesOpenedKey, value);
        }
        public int nCloudDataFirstLoad
        {
            get => GetIntPreference(Constants.CloudDataLoadedKey);
            set => SetIntPreference(Constants.CloudDataLoadedKey, value);
        }
        public ref int nToPlayDailyChallengeCount => ref GetState(game).nToPlayDailyChallengeCount;
        public ref int nToPlayMultiPlayerCount => ref GetState(game).nToPlayMultiPlayerCount;

        /// <summary>Whether the player has imported the progress of another installation.</summary>
        public bool RetriveCalled => CloudData.nHighScoreSavedMsnCount > 0;

        // ---- town/GraphicsQuality.cs

        public static ref bool calculatedFPS => ref Private.IsFrameRateMeasured(PelloranGame.CurrentOrUnused.Town.GraphicsQuality);
        // The unused game has both thresholds set to 0, so programs read 0 here until the town is
        // loaded.
        public static ref int fps_low => ref Private.lowQualityFrameRateThreshold(PelloranGame.CurrentOrUnused.Town.GraphicsQuality);
        public static ref int fps_medium => ref Private.mediumQualityFrameRateThreshold(PelloranGame.CurrentOrUnused.Town.GraphicsQuality);
        public static ref float minCull => ref Private.minViewDistance(PelloranGame.CurrentOrUnused.Town.GraphicsQuality);
        public static ref float maxCull => ref Private.maxViewDistance(PelloranGame.CurrentOrUnused.Town.GraphicsQuality);
        public static ref float currCull => ref Private.viewDistance(PelloranGame.CurrentOrUnused.Town.GraphicsQuality);
        public ref int nTargetFrameRate => ref Private.TargetFrameRate(game.Town.GraphicsQuality);
        // The quality that was chosen. The one in use is n3dModelUsageMode_Prev, and writing
        // either number changes no models by itself.
        public int n3dModelUsageMode { get => (int)game.Town.GraphicsQuality.ChosenQuality; set => Private.ChosenQuality(game.Town.GraphicsQuality) = (QualityLevel)value; }
        public int n3dModelUsageMode_Prev
        {
            get => (int)Private.appliedQuality(game.Town.GraphicsQuality);
            set => Private.appliedQuality(game.Town.GraphicsQuality) = (QualityLevel)value;
        }
        public ref bool bFpsBased3dModelUsage_FirstTime => ref Private.isFirstQualityPending(game.Town.GraphicsQuality);
        public ref float fTimeForFpsBased3dModelUsage => ref Private.homeScreenMeasurementStartTime(game.Town.GraphicsQuality);
        // This name and the next lead to one field, because the game keeps a single time for the
        // last change of quality. Writing one changes the other.
        public ref float fLowFpsMode_StrtTime => ref Private.lastQualityChangeTime(game.Town.GraphicsQuality);
        public ref float fMediumFpsMode_StrtTime => ref Private.lastQualityChangeTime(game.Town.GraphicsQuality);
        public ref int nDispFrames_3dModelUsage => ref Private.homeScreenMeasurementFrameCount(game.Town.GraphicsQuality);
        public ref int nDispFrames => ref Private.frameCount(game.Town.GraphicsQuality);
        // The frame rate without its fraction, so 59.9 reads as 59. fDispFPS leads to the same
        // value with the fraction.
        public int nDispFPS { get => (int)Private.frameRate(game.Town.GraphicsQuality); set => Private.frameRate(game.Town.GraphicsQuality) = value; }
        public ref float nTotFps => ref Private.frameRateSum(game.Town.GraphicsQuality);
        public float nTotSec
        {
            // The game counts whole samples, so a fraction is dropped when writing: 2.7 is stored
            // as 2. Dividing nTotFps by this number gives the average.
            get => Private.frameRateSampleCount(game.Town.GraphicsQuality);
            set => Private.frameRateSampleCount(game.Town.GraphicsQuality) = (int)value;
        }
        public ref double fDispFPS => ref Private.frameRate(game.Town.GraphicsQuality);
        // Lies in the score of the run and is an interval in seconds, unlike fDispChaseScoreTime,
        // which is a moment.
        public ref float fDispChaseScoreTotTime => ref Private.displayUpdateIntervalSeconds(game.Run.Score);
        public void CountDownAnimation() => game.Town.GraphicsQuality.UpdateHomeScreenMeasurement();

        public void FpsBased3dModelUsage(int framerate) => game.Town.GraphicsQuality.ApplyQualityOnHomeSquare(framerate);
        // Both arguments are read at the moment of the call: whether a lesson slows the game down,
        // and whether the screen of a run is shown. Either can distort a measurement.
        public void calcFPS() => game.Town.GraphicsQuality.UpdateFrameRate(game.Run.Lessons.IsGameSlowedDown, game.Screens.IsInRun);
        public void AdjustCullDist() => game.Town.GraphicsQuality.AdjustViewDistance();
        public void FpsBased3dModelUsage_Calc() => game.Town.GraphicsQuality.UpdateQualityAfterRun();
        public ref bool b30FpsMode => ref GetState(game).b30FpsMode;
        // The robbery must be over. Besides, the run must be a chase or a level that doesn't begin
        // with a robbery, so a mission with a robbery at its start gives false throughout.
        public bool fpsmodechangeonGameScreen => game.Run.Robbery.IsOver && (game.Run.IsChase || !Lesson.BeginsWithRobbery(game.Run.LevelIndex));

        public void Load_LowMode() => game.Town.GraphicsQuality.SwitchToLowQuality();

        // ---- hero/RequestedAction.cs, PlayerInput.cs

        public static int nUserInput
        {
            // No requested action reads as 0, and writing 0 removes the request. Other numbers are
            // cast to an action without a check.
            get => (int)PelloranGame.CurrentOrUnused.Run.RequestedAction.Kind.GetValueOrDefault();
            set => Private.Kind(PelloranGame.CurrentOrUnused.Run.RequestedAction) = value == 0 ? null : (PlayerAction)value;
        }

        // The waiting actions as numbers. The queue is shared by the whole program and not tied to
        // a run, so entries can outlast the run in which they were made.
        public static ref Queue<int> userInputQueue => ref PlayerInput.WaitingActions;
        public static ref int nPixelFrTouchCalc => ref PlayerInput.SwipeThresholdPixels;

        // ---- levels/PlayedLevels.cs

        public ref int nLastLoadedLevel => ref Private.UnfinishedLevelNumber(game.Levels.PlayedLevels);
        public ref int PrevScreenMode => ref GetState(game).PrevScreenMode;
        public ref float fMinFrameTime => ref GetState(game).fMinFrameTime;
        public ref bool OneTimeCallForLoadCloud => ref GetState(game).OneTimeCallForLoadCloud;

        // The services of a phone call these methods. They do nothing.
        public void CallInAppReview() { }
        public void FontSizeDeclaration() { }
        // Only notes the wish to load. Nothing is loaded in this call.
        public void cloud_Action_Load() => game.OneTimeCallForLoadCloud = true;

        // ---- hero/Hero.cs and the classes of its properties

        public static ref bool bBagInHeroinHand => ref Private.IsBagSnatched(PelloranGame.CurrentOrUnused.Run.Robbery);
        // Like the other static members, this looks up the run anew at each access. A reference
        // that is kept longer still leads to the robbery of the old run after a new one has been
        // prepared.
        public static ref bool bCamStartFollow => ref Private.IsCameraFollowing(PelloranGame.CurrentOrUnused.Run.Robbery);
        public static ref bool bBagMovingInCurve => ref Private.IsBagThrownBack(PelloranGame.CurrentOrUnused.Run.BagReturn);
        public static ref float fdist_robbingscene => ref Private.robberApproachDistance(PelloranGame.CurrentOrUnused.Run.Robbery);
        public static ref float fTime_robbScene => ref Private.heroWayToStreetProgress(PelloranGame.CurrentOrUnused.Run.Robbery);
        public static ref float fTime_CamJoint => ref Private.elapsedCameraMoveSeconds(PelloranGame.CurrentOrUnused.Run.Robbery);
        public static ref Func<int, int>? pGetMissionInfo
        {
            get
            {
                // Each access connects the game to the selector field. The game then calls
                // whatever function is in the field at that time, so a program may replace it
                // later through the returned reference. If it's set to null, the picture number is
                // -1.
                ExternalControl.MapPictureSelector = static levelIndex => (MapPicture)(mapPictureSelector?.Invoke(levelIndex) ?? -1);
                return ref mapPictureSelector;
            }
        }
        // Always the current time of the scene, so the difference to now is 0 for whoever
        // subtracts it.
        public static double startFrame { get => Clock.SceneTime; set { } }
        public static ref double fLastFPSTick => ref Private.frameRateMeasurementStartTime(PelloranGame.CurrentOrUnused.Town.GraphicsQuality);
        // Converted between the two clocks as in lastCollidedTime, but for the last time that
        // obstacles became more frequent.
        public static double fTimeFrObjDiffculty { get => ToSceneTime(Private.lastObstacleIncreaseTime(PelloranGame.CurrentOrUnused.Run.SpawnChances)); set => Private.lastObstacleIncreaseTime(PelloranGame.CurrentOrUnused.Run.SpawnChances) = ToRunTime(value); }
        public static ref Picture? CoinYellow => ref Private.coinPicture(PelloranGame.CurrentOrUnused.Town.ShownPickups);
        public static ref Picture? CoinOrange_2X => ref Private.doubleCoinPicture(PelloranGame.CurrentOrUnused.Town.ShownPickups);
        public static ref Picture? CoinBlue_3X => ref Private.tripleCoinPicture(PelloranGame.CurrentOrUnused.Town.ShownPickups);
        public static ref int[] Character_DisplayOrder => ref Private.modelNumbers(PelloranGame.CurrentOrUnused.Hero.Characters);
        // Goes through HeroPathState, so the path exists when the reference is returned.
        public ref RunnerPath PlayerObj => ref game.HeroPathState;
        public ref PlayerInput TchObj => ref Private.TouchHandler(game.Run);
        // The lives belong to the wallet, which is static. All games share them, whatever the
        // receiver is.
        public ref Lives pQEl_LifeCalc => ref Private.Lives();
        public ref LevelGenerator pQEL_LevGenerator => ref Private.LevelGenerator(game.Levels);
        public ref MapLevelStore pQelSavelevelData => ref Private.StoredMapLevels(game.Levels);
        public ref DailyLevelStore pSaveDC_Datas => ref Private.StoredDailyLevels(game.Levels);
        // The mission of the current run. After PrepareNextRun this leads to another run, so a
        // reference kept from before no longer affects the game.
        public ref Mission pMissionData => ref Private.Mission(game.Run);
        public ref CameraControl pQelCamControl => ref Private.CameraControl(game.Town);
        public ref LagrangeInterpolation pLegrangeInterPolation_AI => ref Private.legAnimationSpeeds(game.Run.Speed);
        public ref SeededRandom sysRandom => ref PelloranGame.RandomNumbers.DefaultGeneratorState;
        public ref SceneObject player => ref Private.Model(game.Hero);
        public ref SceneObject? Hero_Shadow => ref Private.HeroShadow(game.Hero.Shadows);
        public ref SceneObject? AI_Player_Shadow => ref Private.robberShadow(game.Hero.Shadows);
        // Without the screen of the wheel an unused component takes its place, so that there is a
        // field to refer to. What is written then has no effect on a wheel that is loaded later.
        public ref SceneObject _LuckywheelCam => ref Private.wheelScene((Screens.LuckyWheel ?? UnusedComponents.OrUnused<LuckyWheel>(null)));
        public ref SceneObject? gate1 => ref Private.FirstAlleyGate(game.Town);
        public ref SceneObject? gate2 => ref Private.SecondAlleyGate(game.Town);
        public ref SceneObject? Endless_Bag => ref Private.StolenBag_model(game.Town.StolenBag);
        public ref SceneObject _MainCam => ref Private.CameraObject(game.Town);
        // This and the next are two names for one field, so a replaced camera shows up under both.
        public ref Camera _MainCam_Component => ref Private.Camera(game.Town);
        public ref Camera MainCam_Component => ref Private.Camera(game.Town);
        public ref SceneObject? Hero_HandWristPos => ref Private.RightHand(game.Hero.Body);
        public ref SceneObject? Hero_HandWristPos_Left => ref Private.LeftHand(game.Hero.Body);
        public ref SceneObject? Heroine_Wrist => ref Private.Companion_RightHand(game.Town.Companion);

        // The game only stores the start time of the current kind of run.
        public double dMissionStrtTime { get => game.GetStartTime(isChase: false); set => game.SetStartTime(isChase: false, value); }
        // For the chase, whether or not the current run is one. If it isn't, the time comes from
        // the State.
        public double dChaseModeStrtTime { get => game.GetStartTime(isChase: true); set => game.SetStartTime(isChase: true, value); }
        // The time of the kind that is running belongs to the run and is converted to the clock of
        // the scene. The other one is in the State and is already on that clock, so it needs no
        // conversion.
        private double GetStartTime(bool isChase) => game.Run.IsChase == isChase ? ToSceneTime(game.Run.StartTime) : GetState(game).otherRunStartTime;
        private void SetStartTime(bool isChase, double time)
        {
            // The mirror image of GetStartTime: the time for the current kind goes into the run,
            // on its own clock, and the other one stays in the State unchanged.
            if (game.Run.IsChase == isChase) Private.startTime(game.Run) = ToRunTime(time);
            else GetState(game).otherRunStartTime = time;
        }

        public int nGameMode
        {
            get => (int)game.Run.Mode;
            set
            {
                // Has to be read before the kind is replaced, as it's compared with the new kind
                // below.
                bool wasInChase = game.Run.IsChase;
                // Replaces the whole kind, keeping the level. Race and daily challenge come from
                // the switches, so they survive a change of mode.
                Private.kind(game.Run) = game.CreateRunKind((RunMode)value, game.Run.LevelIndex);
                // If the change leads into or out of a chase, the two start times swap places. In
                // a chase that began at 100, with 40 stored for missions, the run gets 40 and the
                // State 100, so both properties still return what they did before. The right side
                // is read completely before anything is written.
                if (game.Run.IsChase != wasInChase) (Private.startTime(game.Run), GetState(game).otherRunStartTime) = (ToRunTime(GetState(game).otherRunStartTime), ToSceneTime(game.Run.StartTime));
            }
        }

        // The kind is a struct, so both accessors work with references. Otherwise a written number
        // would end up in a copy.
        public ref int nMissionID => ref Private.LevelIndex(ref Private.kind(game.Run));
        public ref bool isAIplayerAvailable => ref Private.HasRobber(game.Run);
        public ref bool isSurpriseAiAvailable => ref Private.hasAttacker(game.Town.Attackers);
        // The index of the robber object in the current run, -1 for none. It changes together with
        // that object, so a new run can show another number.
        public ref int nAIPlayerIndex => ref Private.Index(game.Run.Robber);
        public int playerCollisionStates
        {
            // The kind of object the hero has reached. Reading and writing use a property each,
            // and the written number is cast without a check.
            get => (int)game.Run.Actions.ReachedObjectKind;
            set => game.Run.Actions.ReachedObjectKindState = (StreetObjectKind)value;
        }
        public int nAIPlayerActionState { get => (int)Private.State(game.Run.RobberCatch); set => Private.State(game.Run.RobberCatch) = (CatchState)value; }
        public bool bUseKey
        {
            // True only while the hero is being revived. Clearing it passes the initial stage of a
            // loss and not the end of the loss, so the run is still lost.
            get => game.Run.IsReviving;
            set => game.Run.SetLossStage(value, LossStage.Reviving, LossStage.Initial);
        }
        public ref bool bCanResume => ref Private.IsResumeRequested(game.Run.PauseControl);
        // Runs against intuition: 0 means on and 1 off, for sound, music and reminders alike.
        // Setting any number except 0 switches off. The field is written directly, so music that
        // is playing isn't stopped here.
        public int nSound { get => game.Profile.Settings.IsSoundOn ? 0 : 1; set => Private.isSoundOn(game.Profile.Settings) = value == 0; }
        public int nMusic { get => game.Profile.Settings.IsMusicOn ? 0 : 1; set => Private.isMusicOn(game.Profile.Settings) = value == 0; }
        public int nGameNotification { get => game.Profile.Settings.AreRemindersOn ? 0 : 1; set => Private.areRemindersOn(game.Profile.Settings) = value == 0; }
        // This and the next three are stored in static fields of this class, which itself does
        // nothing more with them. They are shared by all games.
        public static ref bool bKickAnimMissed => ref bKickAnimMissed;
        public static ref bool bThrowObjCanMove => ref bThrowObjCanMove;
        public static ref string currentLang => ref currentLang;
        public static ref List<QEL_CamPositions> pQelCamPos => ref pQelCamPos;
        public ref QEL_AcceleroMeter AccObj => ref GetState(game).AccObj;
        // Created at the first reading and then kept, so changes that a program makes to the
        // tables are still there at the next reading.
        public GameTables fileDatas => GetState(game).fileDatas ??= new();
        // Returns null if the model is missing or destroyed, because the bones can't be searched
        // then. Otherwise the bone is looked up at each reading, which also works after a change
        // of character.
        public SceneObject? Hero_HeadPos => game.Hero.Model is { IsDestroyed: false } ? game.Hero.Body.GetBone(QEL_Constants.Path_Hero_Head) : null;

        // ---- foundation/Texts.cs, GameLanguage.cs

        public static ref Translator? pQelTranslator => ref Private.translator();
        public void MultiLanguageDataSel() => game.Language.Load();

        // ---- screens/home/GameVersion.cs

        public IEnumerator<Wait> get_GameVersion_fromPHP(WebReply request) => GameVersion.StoreNewestVersion(request);

        // ---- screens/home/PointingHands.cs, screens/dialogs/SpecialOffers.cs

        public static int nSelectedOfferAlertType
        {
            // Two values only: the number of the avatar dialog if there were offers at the last
            // update, and -1 otherwise. Writing any other number counts as no offers.
            get => Private.HadOffersAtLastUpdate(Screens.SpecialOffers) ? (int)GreetingDialog.AvatarSelect : -1;
            set => Private.HadOffersAtLastUpdate(Screens.SpecialOffers) = value == (int)GreetingDialog.AvatarSelect;
        }
        public static int nOfferBtnHandTap
        {
            // 0 means that the hand may point at the offers, and any other number forbids it. The
            // value belongs to the home screen and is shared by all games.
            get => HomeScreen.CanPointAtOffers ? 0 : 1;
            set => HomeScreen.CanPointAtOffers = value == 0;
        }

        // ---- screens/online/RemoteSettings.cs

        public void SetFirebaseValueonHomeScreen()
        {
            // The settings are loaded first, since the offers shown by the next step depend on
            // them. SetRemoteConfigValueonHomeScreen does the same.
            game.Online.RemoteSettings.Load();
            Screens.SpecialOffers.Update();
        }

        public void SetRemoteConfigValueonHomeScreen()
        {
            game.Online.RemoteSettings.Load();
            Screens.SpecialOffers.Update();
        }

        // ---- screens/PelloranGame.StartUp.cs, screens/online/adverts/AdvertRules.cs, sound/Sounds.cs

        public void setActivitySpinner(bool bStart) => GivenScreens.SetSpinnerVisible(bStart);
        // A static value that doesn't depend on the receiver, as is the next one.
        public ref bool bCanShowAdOnForeGround => ref Private.CanShowAdvert();
        public ref bool bDontShowAdOnAppPause => ref Private.skipsAdvertOnNextReturnToGame();
        public void OnFrameRateCalcFinished()
        {
            // The measurement is marked as finished before the request goes out, so code that runs
            // because of the request sees it as finished.
            Private.IsFrameRateMeasured(game.Town.GraphicsQuality) = true;
            game.Online.RequestServerData();
        }

        // ---- foundation/Analytics.cs

        public void post_Analytics_Screen_Button_Datas(string screenName, string buttonName, bool bHasParameters)
        {
            // Without parameters only the screen is reported, and the name of the button is left
            // out.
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
        public void post_Analytics_MP_Room_Creation(string RoomLevel, string region, int RoomLength) =>
            Analytics.ReportRoomCreated(RoomLevel, region, RoomLength);
        public void post_Analytics_MP_DisconnectingCause(string DisconnectCause) => Analytics.ReportDisconnection(DisconnectCause);
        public void post_Analytics_MP_GameOver(int Spent, int Reward, int Pos, int nPlayers, int playerInRoom, int CoinsWon) =>
            Analytics.ReportRaceResult(Spent, Reward, Pos, nPlayers, playerInRoom, CoinsWon);

        // The names of events and parameters are sent as they stand here. A change, even of an
        // underscore, makes the receivers count it as something else.
        public void post_Analytics_Upgrades(int Index, int state) =>
            Analytics.SendEventToBothReceivers("BoostUpgrades", ("Index", Index), ("state", state));
        // There are two methods of this name. The one with two texts reports a purchase, the one
        // with four numbers a mission, so the types of the arguments decide which event is sent.
        public void post_Analytics_MP_Missions(string coinInfo, string noMoreCoin) =>
            Analytics.SendEventToBothReceivers("MP_Purchase", ("CoinPurchase_", coinInfo), ("NoMoreCoin_", noMoreCoin));

        // Stage and level go into one value, so stage 2 and level 5 arrive as 2_5.
        public void post_Analytics_MP_Missions(int nStageNo, int nLevelNo, double nMins, int nCoinSpent) =>
            Analytics.SendEventToBothReceivers("MP_Mission", ("Stage_", $"{nStageNo}_{nLevelNo}"), ("Mins_", nMins), ("Coin_", nCoinSpent));

        // Goes to the app only, unlike the events above, which go to both receivers.
        public void post_Analytics_MP_Button() => Analytics.SendEventToApp("Mp_Button", ("mp_button", "clicked"));

        // ---- screens/online/reminders/Reminders.cs

        public void Game_Notification() => game.Online.Reminders.ReplanAll(game.Town.Robbers, game.Levels.DailyChallenges);
        public void cancelAllNotification() => Reminders.CancelAll();
        // Plans without taking back earlier reminders in this class. Game_Notification uses
        // ReplanAll instead, and cancelAllNotification removes them.
        public void setupNotifications() => game.Online.Reminders.PlanAll(game.Town.Robbers, game.Levels.DailyChallenges);

        public void schedule_LocalNotificationFor_IOS() { }
        public void set_LifeNotification_IOS(long seconds) { }

        // ---- engine/Online/Web.cs

        public bool isConnectedInternet() => Web.IsConnected;

        // ---- rules/TargetDirection.cs

        public float fBB_DirMapAngle { get => 180 - Private.goalDirectionDegrees(game.Run.TargetDirection); set { } }
        public void DisplayDirectionOfEnemy() => game.Run.TargetDirection.UpdateRobberDirectionAndDistance();
        public void display_BringBackHereMap() => game.Run.BringBackMission.UpdateGoalDirection();

        // ---- screens/display/RunPanels.cs, screens/Screens.Changes.cs

        public void HandlingCanvasManager()
        {
            // A race that can go on after a catch is continued, and its screen stays as it is.
            // Only if that isn't possible are the panels of the screen shown.
            if (!Screens.TryContinueRaceAfterCatch(Screens.CurrentScreen)) Screens.ShowPanelsOfScreen();
        }
        // The null only stands for the class of the static method, as in
        // DestroyAllObjectsUsingTAG.
        public void disableAllCanvas() => Private.HidePanelsAfterRun(null);

        // ---- sound/MusicPlayer.cs

        public ref float fMaxBGAudioVolume => ref Private.MaxVolume(game.Sounds.Music);
        // Only selects the track for the screen. Playing it is a separate step, which
        // StopMusicWithFadeAndPlayAnother leaves to PlayTrackOfScreen.
        public void MusicAudioSelector() => Private.SelectTrackOfScreen(game.Sounds.Music);
        public void Change_BGM() => game.Sounds.Music.PlayRandomTrack();
        public void PlayMusic() => game.Sounds.Music.PlayNow();
        public void StopMusic() => game.Sounds.Music.StopNow();
        public void PlayMusicWithFade() => game.Sounds.Music.Resume();
        // Resumes at once, like PlayMusicWithFade and ResumeMusicWithFade: the three names lead to
        // the same call.
        public void PlayMusicWithFadeAfterDelay() => game.Sounds.Music.Resume();
        public void StopMusicWithFade() => game.Sounds.Music.Stop();
        public void StopMusicWithFadeAndPlayAnother() => game.Sounds.Music.PlayTrackOfScreen();
        // Differs from the method above by a pause before the next track.
        public void StopMusicWithFadeAndPlayAfterDelay() => Private.PlayTrackOfScreenAfterPause(game.Sounds.Music);
        public void ResumeMusicWithFade() => game.Sounds.Music.Resume();
        public void PauseMusicWithFade() => game.Sounds.Music.Pause();
        public ref SoundClip?[] _AudioClips_BGM => ref Private.tracks(game.Sounds.Music);
        public ref SoundSource _AudioSource => ref Private.Source(game.Sounds.Music);

        // ---- sound/Sounds.cs

        public ref SoundClip?[] _AudioClips => ref Private.effectClips(game.Sounds);
        public ref SoundClip?[] _AudioClips_Coin => ref Private.coinClips(game.Sounds);
        public ref SoundSource _AudioSource2 => ref Private.environmentSource(game.Sounds);
        public ref SoundSource _AudioSource3 => ref Private.heartbeatSource(game.Sounds);
        public ref SoundSource _AudioSource4 => ref Private.effectSource(game.Sounds);
        public ref SoundSource _AudioSource5 => ref Private.voiceSource(game.Sounds);
        public ref SoundSource AI_AudioSource => ref Private.robberSource(game.Sounds);
        public void loadAudios() => game.Sounds.Load();

        public void playSound(int idx, float _volumeScale, bool bIsCoinSound, bool bRobberAttackOnHero)
        {
            // A number without a sound gives the silent effect None instead of an exception. Coin
            // sounds are played on the source directly, past Sounds.Play, so the setting for sound
            // has to be checked here for them.
            if (!bIsCoinSound) game.Sounds.Play(SoundEffect.All.ElementAtOrDefault(idx) ?? SoundEffect.None, _volumeScale, bRobberAttackOnHero);
            else if (game.Profile.Settings.IsSoundOn) game._AudioSource4.PlayOnce(game._AudioClips_Coin.ElementAtOrDefault(idx), _volumeScale);
        }

        /// <summary>Starts (action 0) or stops (action 1) the background sound of a street.</summary>
        public void playEnvironmentSound(int SoundID, int action, Vector3 pos, float volume, bool is3dSound, bool isloop, float mindistanceVal, float maxdistanceVal)
        {
            // Actions other than 0 and 1 do nothing, and for 1 the remaining parameters don't
            // matter.
            if (action == 1) game.Sounds.StopEnvironmentSound();
            if (action != 0) return;
            // An unknown number plays None, as in playSound.
            game.Sounds.PlayEnvironmentSound(SoundEffect.All.ElementAtOrDefault(SoundID) ?? SoundEffect.None, volume, pos, mindistanceVal, maxdistanceVal);
            // Set after the sound has been started, so that the start can't overwrite what the
            // caller wants. The same goes for the repetition below.
            game._AudioSource2.IsPositional = is3dSound;
            game._AudioSource2.Loops = isloop;
        }

        public void isPausedSounds(bool flag) => game.Run.PauseControl.SetSoundsPaused(flag);

        public SoundClip?[] AudioClips => game._AudioClips;
        public SoundSource AudioSource2 => game._AudioSource2;

        // ---- screens/display/PowerUpDisplay.cs

        public void update_SplPowerDisplayPos() => Screens.PowerUpDisplay.PlaceIcons();

        // ---- screens/common/GamePictures.cs

        public ref Picture? Coin_Img => ref Private.Coin(game.Pictures);
        // The named icons are elements of one array, so the array needs at least ten entries, and
        // their order is part of this code. The indices 5 and 6 have no name here. A reference
        // leads to an element of the present array and doesn't follow if the array is replaced.
        public ref Picture? Coin_2X_Img => ref Private.powerUpIcons(game.Pictures)[3];
        public ref Picture? Coin_3X_Img => ref Private.powerUpIcons(game.Pictures)[4];
        public ref Picture? Magnet_Img => ref Private.powerUpIcons(game.Pictures)[0];
        public ref Picture? Shield_Img => ref Private.powerUpIcons(game.Pictures)[7];
        public ref Picture? MedkitPlus_Img => ref Private.powerUpIcons(game.Pictures)[1];
        public ref Picture? MedBox_Img => ref Private.powerUpIcons(game.Pictures)[2];
        public ref Picture? SpeedInc_Img => ref Private.powerUpIcons(game.Pictures)[8];
        public ref Picture? SpeedDec_Img => ref Private.powerUpIcons(game.Pictures)[9];
        public ref Picture? Life_Img => ref Private.Life(game.Pictures);
        public ref Picture? Key_Img => ref Private.Key(game.Pictures);
        public ref Picture? LuckyWheel_Img => ref Private.LuckyWheel(game.Pictures);
        // Leads to the whole array, so a program can replace all pictures at once, unlike the
        // single icons above.
        public ref Picture?[] CanvasCollectionImg => ref Private.collectionItemPictures(game.Pictures);
        public ref Picture?[] BallTypeSprites => ref Private.ballPictures(game.Pictures);
        public ref Picture?[] BottleTypeSprites => ref Private.throwablePictures(game.Pictures);
        public ref Picture? Bottle_Img => ref Private.bottleIcon(game.Pictures);
        public ref Picture? Ball_Img => ref Private.ballIcon(game.Pictures);
        public ref Picture? Jump_Img => ref Private.Jump(game.Pictures);
        public ref Picture? Slide_Img => ref Private.Slide(game.Pictures);
        public ref Picture? LearnToChase_Img => ref Private.Chase(game.Pictures);
        public ref Picture? WordFind_Img => ref Private.Word(game.Pictures);

        // ---- screens/online/boards/Leaderboards.cs

        public ref List<FriendEntry.LeaderBoard_Global> Chase_Global => ref Private.globalPlayers(game.Online.Leaderboards.Chase);
        public ref List<FriendEntry.LeaderBoard_Global> Mission_Global => ref Private.globalPlayers(game.Online.Leaderboards.Missions);
        public void GlobalData(string _gameType, string url)
        {
            // The text 0 stands for the chase and 1 for the missions. Anything else is ignored, so
            // that a wrong type can't overwrite one of the two boards.
            if (_gameType is "0" or "1") (_gameType == "0" ? game.Online.Leaderboards.Chase : game.Online.Leaderboards.Missions).ReceiveGlobalPlayers(url);
        }

        public void GlobalDataNoInternet(string _gameType, string LBUrl)
        {
            // The same choice of board as in GlobalData, but it tries to read the players instead
            // of receiving them.
            if (_gameType is "0" or "1") (_gameType == "0" ? game.Online.Leaderboards.Chase : game.Online.Leaderboards.Missions).TryReadGlobalPlayers(LBUrl);
        }

        public void updateFriendsAndGlobalLBlistsNoInternet() => game.Online.Leaderboards.ReadStoredLeaderboards();
        public void getSavedScoreDatas() => game.Profile.Records.LoadScores();
        public void PostScoreCall() => game.Online.Leaderboards.PostScoresAgain();

        public void RetryLeaderBoard()
        {
            // Asks for both boards, one after the other. The texts tell the two requests apart by
            // their origin.
            game.Online.Leaderboards.RequestGlobalPlayers(RunMode.Chase, "retryChs_");
            game.Online.Leaderboards.RequestGlobalPlayers(RunMode.Mission, "retryMsn_");
        }

        // ---- screens/online/friends/Friends.cs

        public string prevFrnd
        {
            // Programs use one text, the game a list. The text is built at each reading, so
            // changing it has no effect until it's assigned. Null is treated like an empty text.
            get => FriendIdLists.JoinIds(Private.previousFriendIds(game.Online.Friends));
            set => Private.previousFriendIds(game.Online.Friends) = FriendIdLists.ParseIds(value ?? "");
        }

        public ref string FriendToAdd => ref Private.leaderboardJson(game.Online.Friends);
        public ref string NewlyAddedFreindsClaim => ref game.Online.Friends.NewlyAddedFreindsClaim;
        public string? FriendsID
        {
            // Null and an empty list are different here: null means that there is no list yet, an
            // empty one that there are no friends. Both directions keep this difference, and
            // GetFriendsListSucess relies on it.
            get => Private.friendIds(game.Online.Friends) is { } ids ? FriendIdLists.JoinIds(ids) : null;
            set => Private.friendIds(game.Online.Friends) = value is null ? null : FriendIdLists.ParseIds(value);
        }

        public string RestoreFriends
        {
            // Uses the form with quoted ids, which needs another parser than FriendsID. The texts
            // of the two properties can't be exchanged.
            get => FriendsReply.QuoteIds(Private.restoredFriendIds(game.Online.Friends));
            set => Private.restoredFriendIds(game.Online.Friends) = FriendIdLists.ParseQuotedIds(value ?? "");
        }

        public ref bool ConnectCode => ref Private.hasJustRestoredFriend(game.Online.Friends);
        public ref List<FriendEntry.JsonFriendList> Master_friendsList => ref Private.leaderboard(game.Online.Friends);
        public ref List<FriendEntry> FriendsList_Chase => ref Private.friendsByChaseScore(game.Online.Friends);
        public ref List<FriendEntry> FriendsList_Mission => ref Private.friendsByMissionScore(game.Online.Friends);
        // Belongs to the mail and not to the friends, although programs know it as part of the
        // friends' lists. NoofNewFriends counts through the mail as well.
        public ref List<string> NewlyaddedFriends => ref Private.newFriendIds(game.Online.Mail);
        public void DataupdatingtoFriendsList(string? Data) => game.Online.Friends.ReadLeaderboard(Data);
        public void FindingNewlyAddedFriends(string NewFriends) => game.Online.Friends.FindingNewlyAddedFriends(game.Online.Mail, NewFriends);
        public void NewlyAddedFriendsListUpdate(string NewFriends) => game.Online.Friends.NewlyAddedFriendsListUpdate(NewFriends);
        public bool isFrndChang() => game.Online.Friends.HaveFriendsChangedSinceLastCall();
        public Dictionary<string, FriendEntry> GetAskLifeList() => game.Online.Friends.GetFriendsById();
        // This and the next are kept in the State only. The new friends that the game knows are in
        // NewlyaddedFriends.
        public ref string NewAddedFriends => ref GetState(game).NewAddedFriends;
        public ref bool DataUpdated => ref GetState(game).DataUpdated;

        public InviteDialog? AddFriendsCode => Screens.InviteDialog;
        public bool GetFriendsListSucess => game.FriendsID is not null;
        // The game keeps one time for each kind of request in an array, and the kind serves as the
        // index.
        public double ServerFriendListCallST => Private.lastSuccessTimeByKind(game.Online.ServerRequests)[(int)ServerRequestKind.FriendsList];
        public int MasterCount => game.Online.Friends.Leaderboard.Count;
        public int NoofNewFriends => game.Online.Mail.NewFriendIds.Count;

        // ---- screens/online/friends/Mail.cs

        public string Ask_Msg
        {
            // The quoted form again. A null from a program becomes an empty list, so the mail
            // always has a list to work with.
            get => FriendsReply.QuoteIds(Private.coinRequesterIds(game.Online.Mail));
            set => Private.coinRequesterIds(game.Online.Mail) = FriendIdLists.ParseQuotedIds(value ?? "");
        }

        public string Send_Msg
        {
            get => FriendsReply.QuoteIds(Private.coinSenderIds(game.Online.Mail));
            set => Private.coinSenderIds(game.Online.Mail) = FriendIdLists.ParseQuotedIds(value ?? "");
        }

        public string Temp_AskMsg
        {
            // The requesters from before the last post, kept apart from Ask_Msg so that the two
            // can be compared or restored.
            get => FriendsReply.QuoteIds(Private.coinRequesterIdsBeforeOutboxPost(game.Online.Mail));
            set => Private.coinRequesterIdsBeforeOutboxPost(game.Online.Mail) = FriendIdLists.ParseQuotedIds(value ?? "");
        }

        public ref List<FriendEntry> DataCoinRequest => ref Private.coinRequesters(game.Online.Mail);
        public ref List<FriendEntry> DataClaimList => ref Private.coinSenders(game.Online.Mail);
        public Dictionary<string, string> AskTime_Update
        {
            // Even reading has an effect: times that a program has written go to the game, or
            // those of the game come into the dictionary.
            get => SynchronizeAskTimes(game);
            set
            {
                // Takes over the dictionary of the caller itself and not a copy, so later calls
                // may clear and refill it. The synchronization follows at once, and the game
                // receives the times if they differ from the last known ones.
                GetState(game).askTimes = value;
                SynchronizeAskTimes(game);
            }
        }

        /// <summary>The mail, after it has received the times that a program has written into <c>AskTime_Update</c>.</summary>
        internal Mail MailWithAskTimes
        {
            get
            {
                // The dictionary can be changed without any call to the game, so this is the last
                // chance to notice it before the mail is used.
                SynchronizeAskTimes(game);
                return game.Online.Mail;
            }
        }

        public void FriendsAsk_Update(string friends) => Private.MarkCoinRequesters(game.Online.Mail, FriendIdLists.ParseQuotedIds(friends));
        public void FriendsSend_Update(string friends) => Private.MarkCoinSenders(game.Online.Mail, FriendIdLists.ParseQuotedIds(friends));
        public void MailBox_Lists() => game.Online.Mail.CreateMailBoxLists();
        // Saves through MailWithAskTimes, so that times a program has just written are saved too.
        public void AsktimetoString() => Private.SaveCoinRequestTimes(game.MailWithAskTimes);
        public void AskTimefromString() => game.Online.Mail.LoadCoinRequestTimes();

        public ref int MailboxChaseEnemyData
        {
            get
            {
                // Counted again at each access. The reference leads to a copy in the State, so
                // writing it doesn't change the number of caught robbers.
                GetState(game).caughtRobberCount = game.Town.Robbers.CaughtCount;
                return ref GetState(game).caughtRobberCount;
            }
        }

        // ---- screens/online/share/Invitations.cs

        public ref bool DynamicLinkOneTimeCall => ref Private.isReceivedLinkPending(game.Online.Invitations);
        public ref bool UrlcheckonAdd => ref Private.canLinkAddFriend(game.Online.Invitations);
        public ref string ReferralID => ref Private.inviterFriendCode(game.Online.Invitations);
        public void OnDynamicLink(object Sender, EventArgs args)
        {
            // Arguments of another type carry no link and are ignored.
            if (args is InviteLinkEventArgs received) game.Online.Invitations.AddInvitingFriend(received.Link);
        }

        public void CreateDynamicLink() => Private.CreateShortInvitationLink(game.Online.Invitations);

        public string InviteURL => game.Online.Invitations.LongInvitationLink;

        // ---- screens/online/friends/FriendsClient.cs

        public ref string CRC_common_key => ref Private.SigningKey(game.Online.ServerRequests);
        public ref string f_Time => ref Private.ReceivedFriendsListVersion(game.Online.Friends);
        public ref string m_Time => ref Private.ReceivedMailVersion(game.Online.Mail);
        public void AddFriendUsingID_New(string ReferralID, string pathTrace) => game.Online.FriendsClient.AddFriend(ReferralID, pathTrace);
        public void ServerPosting(string pathTrace) => game.Online.FriendsClient.PostOutbox(pathTrace);
        public void GetFriends_New(string PlayerID, string pathTrace) => game.Online.FriendsClient.RequestFriendsAndMail(pathTrace);
        // The ids come as one text. Null counts as an empty list.
        public void Leaderboardfriends(string ReferralIDs, string pathTrace) => game.Online.FriendsClient.RequestFriendScores(FriendIdLists.ParseIds(ReferralIDs ?? ""), pathTrace);
        // The number is cast to a kind of request without a check. The work happens while the
        // returned enumerator is advanced, so calling this alone isn't enough.
        public IEnumerator<Wait> GetDataFromServer(int _Method, string _URL, Dictionary<string, string> _DataToAdd, string pathTrace) =>
            Private.PostRequest(game.Online.FriendsClient, (FriendsRequestKind)_Method, _URL, _DataToAdd, pathTrace);

        // The text names the origin of the request, as in RetryLeaderBoard.
        public void RetryFriendsData() => game.Online.FriendsClient.RequestFriendsAndMail("retryfrnds_");

        // ---- screens/online/web/PlayerIdentity.cs

        public ref string playerID => ref Private.PlayerId(game.Online.Identity);
        public ref int IDDigit => ref GetState(game).IDDigit;
        public void CheckAndUpdateName() => game.Online.Leaderboards.EnsurePlayerName();
    }

    /// <summary>
    /// Stays null until a static member is used without a current game, and then keeps that one
    /// game. PageViewState compares with it to recognize the unused game.
    /// </summary>
    private static PelloranGame? unusedHero;
    /// <summary>
    /// Until a program replaces it, the game chooses the picture itself. The current game is looked
    /// up when the function is called and not when the field is set, so the field can exist before
    /// the town is loaded.
    /// </summary>
    private static Func<int, int>? mapPictureSelector = static levelIndex =>
        (int)PelloranGame.Current.Levels.LevelSequence.GetMapPicture(levelIndex, PelloranGame.Current.Levels.PlayedLevels);

    /// <summary>
    /// Each robber has a tag made of the prefix and his index, from 0 up to one below RobberCount.
    /// The result is a finished array, so the models can be destroyed while it's being gone
    /// through.
    /// </summary>
    private static SceneObject[] FindRobberModels() =>
        [.. Enumerable.Range(0, GameTables.RobberCount).SelectMany(static i => Scene.FindAllTagged(Constants.RobberNamePrefix + i))];

    private static void DestroyRobberModels()
    {
        // Takes the models of all robbers and not only of the current one, because programs can
        // leave several in the scene.
        foreach (SceneObject model in FindRobberModels()) model.Destroy();
    }

    // Before the town is loaded, these values are 0 or null.
    private static PelloranGame CreateUnusedHero()
    {
        // While this method runs, unusedHero is still null. Code called from here mustn't use
        // CurrentOrUnused, because that would create another unused game, and so on without end.
        PelloranGame game = new();
        // The game begins with other values, so those that programs can read before the town is
        // loaded are overwritten one by one.
        Private.DisplayedLevel(game.Run.Energy) = 0;
        game.Town.GraphicsQuality.SetFrameRateThresholds(0, 0);
        // The field isn't declared as nullable, and null is put in on purpose. Code that works
        // with the unused game has to expect it here and in the assignments below.
        Private.FrameRateText(game.Town.GraphicsQuality) = Private.QualityText(game.Town.GraphicsQuality) = null!;
        Private.legAnimationSpeeds(game.Run.Speed) = null!;
        Private.BuildingSiteStreetPercent(game.Run.SpawnChances) = 0;
        // Three percentages, each 0. The array itself exists, so reading one of the three elements
        // works.
        Private.buildingSitePercents(game.Run.SpawnChances) = new int[3];
        Private.LastPlayedChallengeIndex(game.Levels.DailyChallenges) = 0;
        Private.giftCoinsText(game.Online.Friends) = Private.newFriendCoinsText(game.Online.Friends) = null!;
        game.Online.Friends.LastRefreshTime = 0;
        Invitations invitations = game.Online.Invitations;
        // Reads from right to left: all four texts get the same null.
        Private.TextMessageLink(invitations) = Private.InvitationTitle(invitations) = Private.InvitationText(invitations) = Private.InvitationLink(invitations) = null!;
        Private.adjustedLevelIndices(game.Levels.RemoteDifficulty) = Private.difficultyStepsOfLevels(game.Levels.RemoteDifficulty) = null!;
        // Both boards are treated alike, so that neither shows rows before it has received any.
        foreach (Leaderboard board in (Leaderboard[])[game.Online.Leaderboards.Chase, game.Online.Leaderboards.Missions]) Private.FriendRows(board) = Private.GlobalRows(board) = null!;
        Private.coinCountAnimation(game.Online.CoinDoubling) = null!;
        return game;
    }

    /// <summary>
    /// Loads the canvas only if the scene has none. Callers that need it several times should keep
    /// the result, because each access searches again.
    /// </summary>
    private static SceneObject RainPanel => Scene.Find("RainCanvas") ?? Panel.Load("RainCanvas");
    /// <summary>
    /// Names of materials for Content.LoadMaterial, so they must match the stored materials and not
    /// the weather.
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
    /// The material finds its brightness by this name, so it has to match the name in the shader.
    /// </summary>
    private const string Exposure = "_Exposure";
    private static List<QEL_MP_PlayerDetails> List_MP_PlayerDetails = [];
    private static bool bAcceleroMeterEnabled;

    /// <summary>
    /// The second argument is the value for a key that has never been written. For the properties
    /// that use it, 0 therefore also means that nothing has been saved.
    /// </summary>
    private static int GetIntPreference(string key) => SaveData.Get(key, 0);
    private static void SetIntPreference(string key, int value) => SaveData.Set(key, value);
    /// <summary>
    /// The second flag starts as true, so throwing is possible until a program forbids it.
    /// </summary>
    private static bool bKickAnimMissed, bThrowObjCanMove = true;
    private static string currentLang = "English";
    private static List<QEL_CamPositions> pQelCamPos = [];

    /// <summary>
    /// Holds what programs can read and write but the game doesn't store in this form. The starting
    /// values count, since a State is created at the first access and programs may read before they
    /// write.
    /// </summary>
    private sealed class State
    {
        /// <summary>
        /// Behind bRestart: set by a program and cleared when PrepareNextRun has created the next
        /// run.
        /// </summary>
        public bool isRestartRequested;
        /// <summary>
        /// Only a starting value. pQelZoneData fills it from the mission before handing it out.
        /// </summary>
        public StartStreet startStreet = new(0, false);
        public Run? runWithGivenKind; // the run whose kind a program has chosen
        public float fCurVelocity, fAvgSpdFluctuation;
        public int nMinFrameCount = 100;
        public List<IconFlight> groupedIconFlights = [];
        public bool areHealthItemsFlying;
        public float fBezierGroupAnimTime;
        public float fGameoverAnimTime;
        /// <summary>
        /// Starts with the present direction of gravity, so that the first filtered values don't
        /// begin at zero.
        /// </summary>
        public Vector3 Acceleration = QEL_AcceleroMeter.GravityDirection;
        public float fInitAccAngle, fMinAccRange, fMaxAccRange;
        /// <summary>
        /// The mark for a device that hasn't been measured. It has to be a number that no rounded
        /// reading can reach, and Tilt compares with exactly this one.
        /// </summary>
        public float initAccDiff = 10000;
        /// <summary>
        /// Room for six positions, all zero at first.
        /// </summary>
        public Vector3[] NeededPos = new Vector3[6];
        public int nTutorialLevelCount = Lesson.LessonCount;
        public int[] nTutorialStartPath = Lesson.StartStreetIndicesByLesson, nTutorialAIindex = Lesson.RobberIndicesByLesson;
        public int nToPlayDailyChallengeCount = 10, nToPlayMultiPlayerCount = 7;
        public bool b30FpsMode;
        public int PrevScreenMode = -1;
        public float fMinFrameTime = 999;
        public bool OneTimeCallForLoadCloud;
        /// <summary>
        /// Start of the kind of run that isn't current, on the clock of the scene. It changes
        /// places with the time of the run when nGameMode enters or leaves a chase.
        /// </summary>
        public double otherRunStartTime;
        public QEL_AcceleroMeter AccObj = new();
        public GameTables? fileDatas;
        public string NewAddedFriends = "";
        public bool DataUpdated;
        /// <summary>
        /// The copy behind MailboxChaseEnemyData, counted anew at each access.
        /// </summary>
        public int caughtRobberCount;
        /// <summary>
        /// The dictionary that programs hold and change. The next field is a copy of it from the
        /// last synchronization, and a difference between the two shows that a program has written
        /// something.
        /// </summary>
        public Dictionary<string, string> askTimes = [];
        public KeyValuePair<string, string>[] synchronizedAskTimes = [];
        /// <summary>
        /// Half the length of a friend code, rounded down if the length is odd.
        /// </summary>
        public int IDDigit = FriendCode.Length / 2;
    }

    /// <summary>
    /// Connects a State to a game without keeping the game alive: when the game is no longer used,
    /// both can be collected. Each game has its own State, including the unused one.
    /// </summary>
    private static readonly ConditionalWeakTable<PelloranGame, State> states = [];
    private static State GetState(PelloranGame game) => states.GetOrCreateValue(game);

    // Programs write into the dictionary without a call of the game. If they have done so since the last call, the game receives their times. Otherwise
    // the dictionary receives those of the game.
    private static Dictionary<string, string> SynchronizeAskTimes(PelloranGame game)
    {
        // The same State object is used throughout, so comparison, transfer and copy refer to the
        // same dictionary.
        State state = GetState(game);
        // A reference to the field of the mail and not just to its dictionary, because the second
        // case puts a new dictionary there.
        ref Dictionary<string, long> gameTimes = ref Private.lastCoinRequestTimes(game.Online.Mail);
        // Compares ids and times pair by pair, in order. At the first call both sides are empty
        // and therefore equal, so the dictionary is filled from the game.
        if (state.askTimes.SequenceEqual(state.synchronizedAskTimes))
        {
            // Cleared and refilled instead of replaced, because programs may still hold this
            // dictionary.
            state.askTimes.Clear();
            foreach ((string id, long time) in gameTimes) state.askTimes.Add(id, $"{time}");
        }
        else
        {
            // Starts empty, so ids that a program has removed disappear from the game too. Merging
            // would keep them.
            gameTimes = [];
            // A text that isn't a whole number can't become a time and is left out. It remains in
            // the dictionary for this call and vanishes at the next one, when nothing has changed
            // and the times of the game are copied back.
            foreach ((string id, string text) in state.askTimes)
                if (long.TryParse(text, out long time)) gameTimes.Add(id, time);
        }
        // A separate copy of the pairs. If the dictionary itself were kept, it would be compared
        // with itself and no change would ever be noticed.
        state.synchronizedAskTimes = [.. state.askTimes];
        return state.askTimes;
    }

    /// <summary>
    /// Each accessor is bound at run time to a private member of the type of its first parameter. A
    /// field accessor returns a reference, so assigning to the call writes the field. The compiler
    /// doesn't check names and types against the target: after a change there, this class still
    /// builds, and the call throws a MissingFieldException or MissingMethodException.
    /// </summary>
    private static class Private
    {
        /// <summary>
        /// The field behind an auto-property has this special name, so it has to be spelled out. If
        /// the property gets a field of its own, the text must be changed here too.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<ProgressTowardsTarget>k__BackingField")] public static extern ref int ProgressTowardsTarget(MissionProgress owner);
        /// <summary>
        /// The types of the further parameters must match those of the private method exactly,
        /// because overloads are told apart by them.
        /// </summary>
        [UnsafeAccessor(Method)] public static extern void AddChallenge(DailyChallengeList owner, int index, int day);
        [UnsafeAccessor(Method)] public static extern void AddChallengeIfDue(DailyChallengeList owner);
        [UnsafeAccessor(Method)] public static extern void AddPointsForCompletedWords(RaceScore owner);
        /// <summary>
        /// Without a Name the accessor looks for a member called like itself. It can therefore be
        /// renamed only together with the field, or if a Name is added.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref List<int> adjustedLevelIndices(RemoteDifficulty owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject? alleyGate(EndGates owner);
        [UnsafeAccessor(Field)] public static extern ref QualityLevel appliedQuality(GraphicsQuality owner);
        [UnsafeAccessor(Field, Name = "<AreLessonsFinished>k__BackingField")]
        public static extern ref bool AreLessonsFinished(UnlockedFeatures owner);
        [UnsafeAccessor(Field, Name = "<AreMissionsMarkedAsNew>k__BackingField")] public static extern ref bool AreMissionsMarkedAsNew(UnlockedFeatures owner);
        [UnsafeAccessor(Field)] public static extern ref bool areRemindersOn(PlayerSettings owner);
        /// <summary>
        /// Several classes have a field called models. The owner in front tells the accessors
        /// apart, and Name gives the real field.
        /// </summary>
        [UnsafeAccessor(Field, Name = "models")] public static extern ref SceneObject[] Attackers_models(Attackers owner);
        [UnsafeAccessor(Field)] public static extern ref string backHitClipName(Robbers owner);
        [UnsafeAccessor(Field)] public static extern ref float bagLandingLaneOffset(BagReturn owner);
        [UnsafeAccessor(Field)] public static extern ref Picture? ballIcon(GamePictures owner);
        [UnsafeAccessor(Field)] public static extern ref Picture?[] ballPictures(GamePictures owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject? bombSmoke(StreetEffects owner);
        [UnsafeAccessor(Field)] public static extern ref Picture? bottleIcon(GamePictures owner);
        /// <summary>
        /// The owner is part of this name because WordMission has a property SecondsLeft too, which
        /// has the shorter accessor.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<SecondsLeft>k__BackingField")]
        public static extern ref int BringBackMission_SecondsLeft(BringBackMission owner);
        [UnsafeAccessor(Field, Name = "<TimeLimitSeconds>k__BackingField")]
        public static extern ref double BringBackMission_TimeLimitSeconds(BringBackMission owner);
        [UnsafeAccessor(Field)] public static extern ref int[] buildingSitePercents(SpawnChances owner);
        [UnsafeAccessor(Field, Name = "<BuildingSiteStreetPercent>k__BackingField")]
        public static extern ref int BuildingSiteStreetPercent(SpawnChances owner);
        [UnsafeAccessor(Field)] public static extern ref List<FriendEntry> friendsByChaseScore(Friends owner);
        [UnsafeAccessor(Field)] public static extern ref List<FriendEntry> friendsByMissionScore(Friends owner);
        [UnsafeAccessor(Field, Name = "<Camera>k__BackingField")] public static extern ref Camera Camera(Town town);
        [UnsafeAccessor(Field, Name = "<CameraControl>k__BackingField")] public static extern ref CameraControl CameraControl(Town town);
        [UnsafeAccessor(Field)] public static extern ref float elapsedCameraMoveSeconds(Robbery owner);
        [UnsafeAccessor(Field, Name = "<CameraObject>k__BackingField")] public static extern ref SceneObject CameraObject(Town town);
        [UnsafeAccessor(Field, Name = "<CanBeAnnounced>k__BackingField")] public static extern ref bool CanBeAnnounced(UnlockableFeature owner);
        [UnsafeAccessor(Field)] public static extern ref bool canKnockBallAside(Kicks owner);
        [UnsafeAccessor(Field)] public static extern ref bool canLinkAddFriend(Invitations owner);
        /// <summary>
        /// The class is named by a text with its assembly, since it can't be written as a type
        /// here. The parameter only carries this text, so it stays null.
        /// </summary>
        [UnsafeAccessor(StaticField, Name = "<CanShowAdvert>k__BackingField")] public static extern ref bool CanShowAdvert([UnsafeAccessorType("Game.AdvertRules, Screens")] object? type = null);
        [UnsafeAccessor(Field, Name = "<CanTurn>k__BackingField")] public static extern ref bool CanTurn(HeroRoute owner);
        [UnsafeAccessor(Field, Name = "<CenterLinePoint>k__BackingField")] public static extern ref Vector3 CenterLinePoint(StreetRunner owner);
        [UnsafeAccessor(Field)] public static extern ref List<DailyChallenge> challenges(DailyChallengeList owner);
        [UnsafeAccessor(Method)] public static extern void MoveHeroToRobbersLane(RobberCatch owner);
        [UnsafeAccessor(Field, Name = "<Chase>k__BackingField")] public static extern ref Picture? Chase(GamePictures owner);
        [UnsafeAccessor(Field, Name = "<ChaseCount>k__BackingField")] public static extern ref int ChaseCount(PlayerRecords owner);
        [UnsafeAccessor(Field, Name = "<ChaseHighScore>k__BackingField")] public static extern ref int ChaseHighScore(PlayerRecords owner);
        [UnsafeAccessor(Field)] public static extern ref float chaseSpeedAfterAcceleration(HeroSpeed owner);
        [UnsafeAccessor(Method)] public static extern void EndRunIfMissionLost(MissionProgress owner);
        [UnsafeAccessor(Method)] public static extern void SelectTrackOfScreen(MusicPlayer owner);
        [UnsafeAccessor(Field, Name = "<Coin>k__BackingField")] public static extern ref Picture? Coin(GamePictures owner);
        [UnsafeAccessor(Field)] public static extern ref SoundClip?[] coinClips(Sounds owner);
        [UnsafeAccessor(Field)] public static extern ref Tween coinCountAnimation(CoinDoubling owner);
        [UnsafeAccessor(Field)] public static extern ref Picture? coinPicture(ShownPickups owner);
        [UnsafeAccessor(Field)] public static extern ref List<FriendEntry> coinRequesters(Mail owner);
        [UnsafeAccessor(Field)] public static extern ref Dictionary<string, long> lastCoinRequestTimes(Mail owner);
        [UnsafeAccessor(Field)] public static extern ref List<FriendEntry> coinSenders(Mail owner);
        [UnsafeAccessor(Field)] public static extern ref int nextCoinSoundIndex(PickUps owner);
        [UnsafeAccessor(Field)] public static extern ref int[] collectedItemCountsByKind(MissionProgress owner);
        [UnsafeAccessor(Field, Name = "<RightHand>k__BackingField")] public static extern ref SceneObject? Companion_RightHand(Companion owner);
        [UnsafeAccessor(Field, Name = "<Count>k__BackingField")] public static extern ref int Count(WheelSpins owner);
        [UnsafeAccessor(Method)] public static extern void CreatePlayableCharacters(PelloranGame owner);
        [UnsafeAccessor(Method)] public static extern void CreateLostItem(BringBackMission owner, BringBackItemType itemType, Vector3 position);
        [UnsafeAccessor(Method)] public static extern void CreateShortInvitationLink(Invitations owner);
        [UnsafeAccessor(Field, Name = "<CurrentIndex>k__BackingField")] public static extern ref int CurrentIndex(PlayableCharacters owner);
        [UnsafeAccessor(Field, Name = "<LaneOffset>k__BackingField")] public static extern ref float LaneOffset(LaneChange owner);
        [UnsafeAccessor(Field)] public static extern ref int currentModelIndex(Attackers owner);
        [UnsafeAccessor(Field, Name = "<DistanceOnCurve>k__BackingField")] public static extern ref float DistanceOnCurve(StreetRunner owner);
        /// <summary>
        /// For a static method the first parameter only shows the class to search, so callers pass
        /// null.
        /// </summary>
        [UnsafeAccessor(StaticMethod)] public static extern void DestroyTaggedObjects(Run? type, string tagName);
        [UnsafeAccessor(Field, Name = "<Direction>k__BackingField")] public static extern ref Vector3 Direction(StreetRunner owner);
        [UnsafeAccessor(Field)] public static extern ref RaceDisplay display(RaceManager owner);
        [UnsafeAccessor(Field, Name = "<DisplayedLevel>k__BackingField")] public static extern ref float DisplayedLevel(HeroEnergy owner);
        [UnsafeAccessor(Field, Name = "<DisplayedPoints>k__BackingField")] public static extern ref string DisplayedPoints(RunScore owner);
        [UnsafeAccessor(Field)] public static extern ref float displayUpdateIntervalSeconds(RunScore owner);
        [UnsafeAccessor(Field)] public static extern ref float distanceBetweenPlacementSteps(StreetFiller owner);
        [UnsafeAccessor(Field)] public static extern ref Picture? doubleCoinPicture(ShownPickups owner);
        [UnsafeAccessor(Field)] public static extern ref SoundClip?[] effectClips(Sounds owner);
        [UnsafeAccessor(Field)] public static extern ref SoundSource effectSource(Sounds owner);
        [UnsafeAccessor(Field, Name = "<ElapsedSeconds>k__BackingField")] public static extern ref float ElapsedSeconds(LaneChange owner);
        [UnsafeAccessor(Method)] public static extern void EndRunAtTimeUp(RaceRun owner, bool sendsScore);
        [UnsafeAccessor(Field)] public static extern ref SoundSource environmentSource(Sounds owner);
        [UnsafeAccessor(Field)] public static extern ref Picture?[] faces(PlayableCharacters owner);
        [UnsafeAccessor(Field)] public static extern ref int[,] predefinedDailyChallengeKinds(LevelSequence owner);
        [UnsafeAccessor(Field, Name = "<FirstAlleyGate>k__BackingField")] public static extern ref SceneObject? FirstAlleyGate(Town town);
        [UnsafeAccessor(Field)] public static extern ref int[,] predefinedLevelKinds(LevelSequence owner);
        [UnsafeAccessor(Field)] public static extern ref int homeScreenMeasurementFrameCount(GraphicsQuality owner);
        [UnsafeAccessor(Field)] public static extern ref float homeScreenMeasurementStartTime(GraphicsQuality owner);
        [UnsafeAccessor(Field)] public static extern ref int[,] predefinedRaceLevelKinds(LevelSequence owner);
        [UnsafeAccessor(Field)] public static extern ref List<IconFlight> flights(IconFlights owner);
        /// <summary>
        /// The field is called coinFlights, while the accessor has the name of its owner in front
        /// to set it apart from the flights of the icons.
        /// </summary>
        [UnsafeAccessor(Field, Name = "coinFlights")] public static extern ref List<FlightCurve> AttractedCoins_flights(AttractedCoins owner);
        [UnsafeAccessor(Field)] public static extern ref List<SceneObject> flyingCoinObjects(AttractedCoins owner);
        [UnsafeAccessor(Field)] public static extern ref int frameCount(GraphicsQuality owner);
        [UnsafeAccessor(Field)] public static extern ref double frameRate(GraphicsQuality owner);
        [UnsafeAccessor(Field)] public static extern ref double frameRateMeasurementStartTime(GraphicsQuality owner);
        [UnsafeAccessor(Field)] public static extern ref int frameRateSampleCount(GraphicsQuality owner);
        [UnsafeAccessor(Field)] public static extern ref float frameRateSum(GraphicsQuality owner);
        [UnsafeAccessor(Field, Name = "<FrameRateText>k__BackingField")] public static extern ref string FrameRateText(GraphicsQuality owner);
        [UnsafeAccessor(Field)] public static extern ref List<ShopItem> freeRewards(ShopItems owner);
        [UnsafeAccessor(Field)] public static extern ref List<string>? friendIds(Friends owner);
        [UnsafeAccessor(Field, Name = "<FriendRows>k__BackingField")] public static extern ref List<ScoreRow> FriendRows(Leaderboard owner);
        [UnsafeAccessor(Method)] public static extern float GetBagLandingLaneOffsetOnStreet(BagReturn owner);
        [UnsafeAccessor(Method)] public static extern StartStreet GetRandomStartStreet(StartStreets owner, int zoneId);
        [UnsafeAccessor(Field)] public static extern ref string giftCoinsText(Friends owner);
        /// <summary>
        /// Accessor and property have different names here. Name decides, so a search for the
        /// accessor's name in the target class finds nothing.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<GoalDegrees>k__BackingField")] public static extern ref float goalDirectionDegrees(TargetDirection owner);
        [UnsafeAccessor(Method)] public static extern void GrabRobberIfNear(RobberCatch owner);
        [UnsafeAccessor(Method)] public static extern void GrabRobberIfTired(RobberCatch owner);
        [UnsafeAccessor(Field, Name = "<HadOffersAtLastUpdate>k__BackingField")] public static extern ref bool HadOffersAtLastUpdate(SpecialOffers owner);
        [UnsafeAccessor(Field)] public static extern ref bool hasAttacker(Attackers owner);
        [UnsafeAccessor(Field)] public static extern ref bool hasJunctionCurve(StreetRunner owner);
        [UnsafeAccessor(Field)] public static extern ref bool hasJustRestoredFriend(Friends owner);
        [UnsafeAccessor(Field)] public static extern ref bool hasNextStreet(HeroRoute owner);
        [UnsafeAccessor(Field, Name = "<HasPaleLook>k__BackingField")] public static extern ref bool HasPaleLook(HeroProtection owner);
        [UnsafeAccessor(Field, Name = "<HasRobber>k__BackingField")] public static extern ref bool HasRobber(Run run);
        [UnsafeAccessor(Method)] public static extern bool HasRoomForCatch(RobberCatch owner);
        /// <summary>
        /// Leads to HasStarted of the run. The longer name only serves the callers.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<HasStarted>k__BackingField")] public static extern ref bool HasRunStarted(Run run);
        [UnsafeAccessor(Field)] public static extern ref string headHitClipName(Robbers owner);
        [UnsafeAccessor(Field)] public static extern ref SoundSource heartbeatSource(Sounds owner);
        [UnsafeAccessor(Field, Name = "<HeroPath>k__BackingField")] public static extern ref RunnerPath HeroPath(Run run);
        [UnsafeAccessor(Field, Name = "<HeroShadow>k__BackingField")] public static extern ref SceneObject? HeroShadow(CharacterShadows owner);
        /// <summary>
        /// Combines a static method with a class that is named by text. Here the parameter has no
        /// default, so the caller writes the null.
        /// </summary>
        [UnsafeAccessor(StaticMethod)] public static extern void HidePanelsAfterRun([UnsafeAccessorType("Game.RunPanels, Screens")] object? type);
        [UnsafeAccessor(Field)] public static extern ref Vector3 initialDirectionFromNextRobberToHero(BagReturn owner);
        [UnsafeAccessor(Field, Name = "<InvitationLink>k__BackingField")] public static extern ref string InvitationLink(Invitations owner);
        [UnsafeAccessor(Field, Name = "<InvitationTitle>k__BackingField")] public static extern ref string InvitationTitle(Invitations owner);
        [UnsafeAccessor(Field)] public static extern ref string inviterFriendCode(Invitations owner);
        [UnsafeAccessor(Field, Name = "<IsActive>k__BackingField")] public static extern ref bool IsActive(TimedPowerUp owner);
        [UnsafeAccessor(Field, Name = "<IsNotYetAnnounced>k__BackingField")]
        public static extern ref bool IsNotYetAnnounced(UnlockableFeature owner);
        [UnsafeAccessor(Field, Name = "<IsAnyActive>k__BackingField")] public static extern ref bool IsAnyActive(ActivePowerUps owner);
        [UnsafeAccessor(Field, Name = "<IsBagSnatched>k__BackingField")] public static extern ref bool IsBagSnatched(Robbery owner);
        [UnsafeAccessor(Field, Name = "<IsBagThrownBack>k__BackingField")] public static extern ref bool IsBagThrownBack(BagReturn owner);
        [UnsafeAccessor(Field, Name = "<IsBallInReach>k__BackingField")] public static extern ref bool IsBallInReach(Kicks owner);
        [UnsafeAccessor(Field, Name = "<IsCameraFollowing>k__BackingField")] public static extern ref bool IsCameraFollowing(Robbery owner);
        [UnsafeAccessor(Field, Name = "<IsCarryingItem>k__BackingField")] public static extern ref bool IsCarryingItem(BringBackMission owner);
        [UnsafeAccessor(Field)] public static extern ref bool isChangingToLeft(HeroLanes owner);
        [UnsafeAccessor(Field)] public static extern ref bool isChangingToRight(HeroLanes owner);
        [UnsafeAccessor(Field)] public static extern ref bool isFirstQualityPending(GraphicsQuality owner);
        [UnsafeAccessor(Field, Name = "<IsFrameRateMeasured>k__BackingField")]
        public static extern ref bool IsFrameRateMeasured(GraphicsQuality owner);
        [UnsafeAccessor(Field, Name = "<IsKickRequested>k__BackingField")] public static extern ref bool IsKickRequested(Kicks owner);
        [UnsafeAccessor(Field, Name = "<IsGoalUnreachable>k__BackingField")] public static extern ref bool IsGoalUnreachable(Run owner);
        [UnsafeAccessor(Field, Name = "<IsMarkedAsNew>k__BackingField")] public static extern ref bool IsMarkedAsNew(UnlockableFeature owner);
        [UnsafeAccessor(Field, Name = "<IsMoving>k__BackingField")] public static extern ref bool IsMoving(ObjectMovement owner);
        [UnsafeAccessor(Field)] public static extern ref bool isMusicOn(PlayerSettings owner);
        [UnsafeAccessor(Field, Name = "<IsOver>k__BackingField")] public static extern ref bool IsOver(Robbery owner);
        [UnsafeAccessor(Field)] public static extern ref bool isReceivedLinkPending(Invitations owner);
        [UnsafeAccessor(Field, Name = "<IsResumeRequested>k__BackingField")] public static extern ref bool IsResumeRequested(PauseControl owner);
        [UnsafeAccessor(Field, Name = "<IsRobberFleeing>k__BackingField")] public static extern ref bool IsRobberFleeing(Robbery owner);
        [UnsafeAccessor(Field)] public static extern ref bool isSoundOn(PlayerSettings owner);
        [UnsafeAccessor(Field)] public static extern ref bool isTooLateToTurn(HeroRoute owner);
        [UnsafeAccessor(Field)] public static extern ref bool isTurnBlocked(HeroRoute owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject? lostItem(BringBackMission owner);
        [UnsafeAccessor(Field, Name = "<ItemDistanceFromStart>k__BackingField")]
        public static extern ref float ItemDistanceFromStart(BringBackMission owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject? lostItemGlow(BringBackMission owner);
        [UnsafeAccessor(Field)] public static extern ref Picture?[] collectionItemPictures(GamePictures owner);
        [UnsafeAccessor(Field, Name = "<Jump>k__BackingField")] public static extern ref Picture? Jump(GamePictures owner);
        [UnsafeAccessor(Field, Name = "<Key>k__BackingField")] public static extern ref Picture? Key(GamePictures owner);
        [UnsafeAccessor(Field)] public static extern ref ObjectMovement kickedBallMovement(Kicks owner);
        [UnsafeAccessor(Field)] public static extern ref int kickHitCount(PlayerRecords owner);
        [UnsafeAccessor(Field)] public static extern ref int kickOrThrowCount(MissionProgress owner);
        [UnsafeAccessor(Field, Name = "<Kind>k__BackingField")] public static extern ref PlayerAction? Kind(RequestedAction owner);
        [UnsafeAccessor(Field)] public static extern ref ObjectMovement knockedAsideBallMovement(Kicks owner);
        [UnsafeAccessor(Field)] public static extern ref ObjectMovement knockedAsideObjectMovement(Throws owner);
        [UnsafeAccessor(Field, Name = "<LanePosition>k__BackingField")] public static extern ref Vector3 LanePosition(StreetRunner owner);
        [UnsafeAccessor(Field)] public static extern ref double lastChallengeAddedTime(DailyChallengeList owner);
        [UnsafeAccessor(Field)] public static extern ref float lastDisplayUpdateTime(RunScore owner);
        [UnsafeAccessor(Field)] public static extern ref double lastObstacleIncreaseTime(SpawnChances owner);
        [UnsafeAccessor(Field)] public static extern ref float lastPassedPorterBoxTime(HeroContacts owner);
        [UnsafeAccessor(Field)] public static extern ref Vector3 lastHitBottlePosition(HeroContacts owner);
        [UnsafeAccessor(Field)] public static extern ref Vector3 lastPickupPosition(HeroContacts owner);
        [UnsafeAccessor(Field)] public static extern ref double lastSpinTime(WheelSpins owner);
        [UnsafeAccessor(Field)] public static extern ref double[] lastSuccessTimeByKind(ServerRequests owner);
        [UnsafeAccessor(Field)] public static extern ref List<FriendEntry.JsonFriendList> leaderboard(Friends owner);
        [UnsafeAccessor(Field)] public static extern ref string leaderboardJson(Friends owner);
        [UnsafeAccessor(Field, Name = "<LeftHand>k__BackingField")] public static extern ref SceneObject? LeftHand(HeroBody owner);
        [UnsafeAccessor(Field)] public static extern ref LagrangeInterpolation legAnimationSpeeds(HeroSpeed owner);
        [UnsafeAccessor(Field)] public static extern ref WordLetter[] letters(WordMission owner);
        [UnsafeAccessor(Field)] public static extern ref int[] levelKindCodes(LevelSequence owner);
        [UnsafeAccessor(Field)] public static extern ref List<int> difficultyStepsOfLevels(RemoteDifficulty owner);
        [UnsafeAccessor(Field, Name = "<LevelGenerator>k__BackingField")] public static extern ref LevelGenerator LevelGenerator(Levels levels);
        /// <summary>
        /// The whole kind of the run, as a reference into the run. The accessors for its parts take
        /// this reference, as in IsRace.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref RunKind kind(Run run);
        /// <summary>
        /// The kind is a struct and has to come by reference. An accessor for a field of a struct
        /// can't take it by value.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<IsDailyChallenge>k__BackingField")] public static extern ref bool IsDailyChallenge(ref RunKind kind);
        [UnsafeAccessor(Field, Name = "<IsInRace>k__BackingField")] public static extern ref bool IsInRace(CurrentRace race);
        [UnsafeAccessor(Field, Name = "<IsRace>k__BackingField")] public static extern ref bool IsRace(ref RunKind kind);
        [UnsafeAccessor(Field, Name = "<LevelIndex>k__BackingField")] public static extern ref int LevelIndex(ref RunKind kind);
        [UnsafeAccessor(Field, Name = "<Life>k__BackingField")] public static extern ref Picture? Life(GamePictures owner);
        [UnsafeAccessor(Field)] public static extern ref string lightHitClipName(Robbers owner);
        /// <summary>
        /// Static like the accessors for the adverts, but in a class of the Game assembly, so the
        /// text after the comma differs.
        /// </summary>
        [UnsafeAccessor(StaticField, Name = "<Lives>k__BackingField")] public static extern ref Lives Lives([UnsafeAccessorType("Game.Wallet, Game")] object? type = null);
        [UnsafeAccessor(Method)] public static extern void LoadList(DailyChallengeList owner);
        [UnsafeAccessor(Method)] public static extern void LoadRaceLevelKinds(LevelSequence owner);
        [UnsafeAccessor(Field)] public static extern ref int lowQualityFrameRateThreshold(GraphicsQuality owner);
        [UnsafeAccessor(Field, Name = "<LuckyWheel>k__BackingField")] public static extern ref Picture? LuckyWheel(GamePictures owner);
        [UnsafeAccessor(Field, Name = "<Magnet>k__BackingField")] public static extern ref SceneObject? Magnet(StreetEffects owner);
        [UnsafeAccessor(Method)] public static extern void MarkCoinRequesters(Mail owner, List<string> friendIds);
        [UnsafeAccessor(Method)] public static extern void MarkCoinSenders(Mail owner, List<string> friendIds);
        [UnsafeAccessor(Field)] public static extern ref Material?[] materials(PlayableCharacters owner);
        [UnsafeAccessor(Field)] public static extern ref float maxViewDistance(GraphicsQuality owner);
        [UnsafeAccessor(Field, Name = "<MaxVolume>k__BackingField")] public static extern ref float MaxVolume(MusicPlayer owner);
        [UnsafeAccessor(Field)] public static extern ref int mediumQualityFrameRateThreshold(GraphicsQuality owner);
        [UnsafeAccessor(Field, Name = "<InvitationText>k__BackingField")] public static extern ref string InvitationText(Invitations owner);
        [UnsafeAccessor(Field)] public static extern ref float minViewDistance(GraphicsQuality owner);
        [UnsafeAccessor(Field, Name = "<Mission>k__BackingField")] public static extern ref Mission Mission(Run run);
        [UnsafeAccessor(Field)] public static extern ref float missionSpeedAfterAcceleration(HeroSpeed owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject? model(Companion owner);
        [UnsafeAccessor(Field, Name = "<Model>k__BackingField")] public static extern ref SceneObject Model(Hero hero);
        [UnsafeAccessor(Field)] public static extern ref int[] modelNumbers(PlayableCharacters owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject[] models(PlayableCharacters owner);
        [UnsafeAccessor(Method)] public static extern void MoveAndShrinkCoins(AttractedCoins owner, float flightsPerSecond);
        [UnsafeAccessor(Method)] public static extern void MoveFlyingBag(BagReturn owner);
        [UnsafeAccessor(Field)] public static extern ref string newFriendCoinsText(Friends owner);
        [UnsafeAccessor(Field)] public static extern ref List<string> newFriendIds(Mail owner);
        [UnsafeAccessor(Field, Name = "<NextPlacementStep>k__BackingField")] public static extern ref PlacementStep NextPlacementStep(StreetFiller owner);
        [UnsafeAccessor(Field)] public static extern ref List<int> nextStreetIndices(HeroRoute owner);
        [UnsafeAccessor(Field, Name = "<PageView>k__BackingField")] public static extern ref WebPageView PageView(Online online);
        [UnsafeAccessor(Field)] public static extern ref Material? paleMaterial(HeroBody owner);
        [UnsafeAccessor(Field)] public static extern ref int passedObjectCount(MissionProgress owner);
        [UnsafeAccessor(Field)] public static extern ref int[] passedItemCountsByKind(MissionProgress owner);
        [UnsafeAccessor(Field)] public static extern ref int[] passedItemCountsUntilKindCompleted(MissionProgress owner);
        [UnsafeAccessor(Field)] public static extern ref int passedMissingLetterCount(MissionProgress owner);
        [UnsafeAccessor(Field)] public static extern ref int pendingCoinPoints(RunScore owner);
        [UnsafeAccessor(Field)] public static extern ref double pickUpStartTime(Throws owner);
        [UnsafeAccessor(Method)] public static extern void PlaceGateAheadOfHero(EndGates owner);
        [UnsafeAccessor(Field, Name = "<LastPlayedChallengeIndex>k__BackingField")] public static extern ref int LastPlayedChallengeIndex(DailyChallengeList owner);
        [UnsafeAccessor(Field, Name = "<PlayerId>k__BackingField")] public static extern ref string PlayerId(PlayerIdentity owner);
        [UnsafeAccessor(Field, Name = "<GlobalRows>k__BackingField")] public static extern ref List<ScoreRow> GlobalRows(Leaderboard owner);
        [UnsafeAccessor(Field)] public static extern ref List<FriendEntry.LeaderBoard_Global> globalPlayers(Leaderboard owner);
        [UnsafeAccessor(Method)] public static extern void PlayTrackOfScreenAfterPause(MusicPlayer owner);
        [UnsafeAccessor(Field, Name = "<Points>k__BackingField")] public static extern ref int Points(RunScore owner);
        [UnsafeAccessor(Field, Name = "models")] public static extern ref SceneObject[] Porters_models(Porters owner);
        /// <summary>
        /// Returns the enumerator of the private method. Only the types of the parameters must
        /// match, so their names can differ from those in the target class.
        /// </summary>
        [UnsafeAccessor(Method)]
        public static extern IEnumerator<Wait> PostRequest(FriendsClient owner, FriendsRequestKind request, string address, Dictionary<string, string> fields, string requestOrigin);
        [UnsafeAccessor(Field)] public static extern ref Picture?[] powerUpIcons(GamePictures owner);
        [UnsafeAccessor(Field)] public static extern ref int previousBestScore(RunScore owner);
        [UnsafeAccessor(Field)] public static extern ref Vector3 previousCenterLinePoint(StreetRunner owner);
        [UnsafeAccessor(Field)] public static extern ref List<string> previousFriendIds(Friends owner);
        [UnsafeAccessor(Field)] public static extern ref List<HeroProfile> profiles(PlayableCharacters owner);
        [UnsafeAccessor(Field, Name = "<ChosenQuality>k__BackingField")] public static extern ref QualityLevel ChosenQuality(GraphicsQuality owner);
        [UnsafeAccessor(Field)] public static extern ref float lastQualityChangeTime(GraphicsQuality owner);
        [UnsafeAccessor(Field, Name = "<QualityText>k__BackingField")] public static extern ref string QualityText(GraphicsQuality owner);
        [UnsafeAccessor(Field, Name = "<ReceivedFriendsListVersion>k__BackingField")] public static extern ref string ReceivedFriendsListVersion(Friends owner);
        [UnsafeAccessor(Field, Name = "<ReceivedMailVersion>k__BackingField")] public static extern ref string ReceivedMailVersion(Mail owner);
        [UnsafeAccessor(Method)] public static extern void RemoveFromActive(ActivePowerUps owner, PowerUpKind kind);
        [UnsafeAccessor(Field)] public static extern ref MeshRenderer? renderer(HeroBody owner);
        [UnsafeAccessor(Method)] public static extern void ReplaceCaughtRobber(BagReturn owner);
        [UnsafeAccessor(Field)] public static extern ref List<string> coinRequesterIds(Mail owner);
        [UnsafeAccessor(Field)] public static extern ref List<string> coinRequesterIdsBeforeOutboxPost(Mail owner);
        [UnsafeAccessor(Field)] public static extern ref List<string> restoredFriendIds(Friends owner);
        [UnsafeAccessor(Field, Name = "<RightHand>k__BackingField")] public static extern ref SceneObject? RightHand(HeroBody owner);
        [UnsafeAccessor(Field)] public static extern ref float robberApproachDistance(Robbery owner);
        [UnsafeAccessor(Field, Name = "<Robbery>k__BackingField")] public static extern ref Robbery Robbery(Run run);
        /// <summary>
        /// The field in which the class keeps the parameter run of its primary constructor. It
        /// disappears if the class no longer uses the parameter in its members, so such a change
        /// has to be followed here. PrepareNextRun needs it to connect a robbery to the next run.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<run>P")] public static extern ref Run run(Robbery owner);
        [UnsafeAccessor(Field, Name = "<Index>k__BackingField")] public static extern ref int Index(Robber owner);
        [UnsafeAccessor(Field, Name = "<Robber>k__BackingField")] public static extern ref Robber Robber(Run run);
        /// <summary>
        /// Has a flag for the first robber. Its type is part of the match, so a further parameter
        /// in the target has to be added here too.
        /// </summary>
        [UnsafeAccessor(Method)] public static extern void ApplyRobberProfile(Run run, bool isFirstRobber);
        [UnsafeAccessor(Field, Name = "faces")] public static extern ref Picture?[] Robbers_faces(Robbers owner);
        [UnsafeAccessor(Field, Name = "profiles")] public static extern ref List<RobberProfile> Robbers_profiles(Robbers owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject? robberShadow(CharacterShadows owner);
        [UnsafeAccessor(Field)] public static extern ref SoundSource robberSource(Sounds owner);
        [UnsafeAccessor(Method)] public static extern void SaveCoinRequestTimes(Mail owner);
        [UnsafeAccessor(Method)] public static extern void StoreListAndSave(DailyChallengeList owner);
        [UnsafeAccessor(Method)] public static extern void SaveStatistics(Robbers owner);
        [UnsafeAccessor(Field)] public static extern ref string seatHitClipName(Robbers owner);
        [UnsafeAccessor(Field, Name = "<SecondAlleyGate>k__BackingField")] public static extern ref SceneObject? SecondAlleyGate(Town town);
        [UnsafeAccessor(Field)] public static extern ref int secondsBetweenChallenges(DailyChallengeList owner);
        [UnsafeAccessor(Field, Name = "<SecondsLeft>k__BackingField")] public static extern ref int SecondsLeft(WordMission owner);
        [UnsafeAccessor(Field)] public static extern ref float secondsSinceChaseScoreSent(RaceRun owner);
        [UnsafeAccessor(Field)] public static extern ref float secondsSinceCoinScoreSent(RaceRun owner);
        [UnsafeAccessor(Field)] public static extern ref List<string> coinSenderIds(Mail owner);
        [UnsafeAccessor(Field, Name = "<TextMessageLink>k__BackingField")] public static extern ref string TextMessageLink(Invitations owner);
        [UnsafeAccessor(Method)] public static extern void ShowCurrentModel(PlayableCharacters owner);
        [UnsafeAccessor(Method)] public static extern void ShowRaceResult(RaceRun owner);
        [UnsafeAccessor(Method)] public static extern void ShowRaceResultWithScore(RaceRun owner);
        [UnsafeAccessor(Field, Name = "<SigningKey>k__BackingField")] public static extern ref string SigningKey(ServerRequests owner);
        [UnsafeAccessor(StaticField)] public static extern ref bool skipsAdvertOnNextReturnToGame([UnsafeAccessorType("Game.AdvertRules, Screens")] object? type = null);
        [UnsafeAccessor(Field, Name = "<Slide>k__BackingField")] public static extern ref Picture? Slide(GamePictures owner);
        [UnsafeAccessor(Field, Name = "<Source>k__BackingField")] public static extern ref SoundSource Source(MusicPlayer owner);
        [UnsafeAccessor(Field)] public static extern ref float speedBeforeAll(PowerUpEffects owner);
        [UnsafeAccessor(Field)] public static extern ref float speedBeforeSlowDown(PowerUpEffects owner);
        [UnsafeAccessor(Field)] public static extern ref float speedBeforeSpeedUp(PowerUpEffects owner);
        [UnsafeAccessor(Field, Name = "<PickedUpCount>k__BackingField")] public static extern ref int PickedUpCount(TimedPowerUp owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject wheelScene(LuckyWheel owner);
        [UnsafeAccessor(Field, Name = "<StarCount>k__BackingField")] public static extern ref int StarCount(RunScore owner);
        [UnsafeAccessor(Field)] public static extern ref float startLaneOffset(LaneChange owner);
        [UnsafeAccessor(Field)] public static extern ref double startTime(Run owner);
        [UnsafeAccessor(Field, Name = "<State>k__BackingField")] public static extern ref CatchState State(RobberCatch owner);
        [UnsafeAccessor(Field)] public static extern ref List<CatchStatistics> statistics(Robbers owner);
        /// <summary>
        /// Both Bag and Endless_Bag use this accessor. Name is needed because the companion's field
        /// is called model as well.
        /// </summary>
        [UnsafeAccessor(Field, Name = "model")] public static extern ref SceneObject? StolenBag_model(StolenBag owner);
        [UnsafeAccessor(Method)] public static extern void StopHeroAtTimeUp(RaceRun owner);
        [UnsafeAccessor(Field, Name = "<StoredDailyLevels>k__BackingField")] public static extern ref DailyLevelStore StoredDailyLevels(Levels levels);
        [UnsafeAccessor(Field, Name = "<StoredMapLevels>k__BackingField")] public static extern ref MapLevelStore StoredMapLevels(Levels levels);
        [UnsafeAccessor(Field)] public static extern ref SceneObject? streetGate(EndGates owner);
        [UnsafeAccessor(Field)] public static extern ref List<StartStreet>[] streetsByZone(StartStreets owner);
        [UnsafeAccessor(Field, Name = "<TargetFrameRate>k__BackingField")] public static extern ref int TargetFrameRate(GraphicsQuality owner);
        [UnsafeAccessor(Field, Name = "<TargetLaneOffset>k__BackingField")] public static extern ref float TargetLaneOffset(LaneChange owner);
        [UnsafeAccessor(Field)] public static extern ref Picture?[] throwablePictures(GamePictures owner);
        [UnsafeAccessor(Field)] public static extern ref int throwHitCount(PlayerRecords owner);
        [UnsafeAccessor(Field)] public static extern ref ObjectMovement thrownObjectMovement(Throws owner);
        [UnsafeAccessor(Field, Name = "<SecondsToFindWord>k__BackingField")] public static extern ref double SecondsToFindWord(WordMission owner);
        [UnsafeAccessor(Field, Name = "<TotalChaseScore>k__BackingField")] public static extern ref int TotalChaseScore(PlayerRecords owner);
        [UnsafeAccessor(Field, Name = "<TotalMissionScore>k__BackingField")] public static extern ref int TotalMissionScore(PlayerRecords owner);
        /// <summary>
        /// Leads to the PlayerInput of the run, under a name that differs from both the property
        /// and its type.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<PlayerInput>k__BackingField")] public static extern ref PlayerInput TouchHandler(Run run);
        [UnsafeAccessor(Field)] public static extern ref SoundClip?[] tracks(MusicPlayer owner);
        /// <summary>
        /// The translator is a static field of a class that is named by text, so the reference is
        /// the same for all games, and it can be null until a translator has been set.
        /// </summary>
        [UnsafeAccessor(StaticField)] public static extern ref Translator? translator([UnsafeAccessorType("Game.Texts, Game")] object? type = null);
        [UnsafeAccessor(Field)] public static extern ref Picture? tripleCoinPicture(ShownPickups owner);
        [UnsafeAccessor(Field, Name = "<UnfinishedLevelNumber>k__BackingField")] public static extern ref int UnfinishedLevelNumber(PlayedLevels owner);
        [UnsafeAccessor(Method)] public static extern void UnlockStarAchievements(RunScore owner, int previousStarCount, int newStarCount);
        [UnsafeAccessor(Field)] public static extern ref List<ShopItem> upgradeItems(ShopItems owner);
        [UnsafeAccessor(Field)] public static extern ref bool usesPredefinedChallenges(DailyChallengeList owner);
        [UnsafeAccessor(Field)] public static extern ref float viewDistance(GraphicsQuality owner);
        [UnsafeAccessor(Field)] public static extern ref SoundSource voiceSource(Sounds owner);
        [UnsafeAccessor(Field, Name = "<WasStoppedByGate>k__BackingField")] public static extern ref bool WasStoppedByGate(HeroRoute owner);
        [UnsafeAccessor(Field)] public static extern ref float heroWayToStreetProgress(Robbery owner);
        [UnsafeAccessor(Field, Name = "<Word>k__BackingField")] public static extern ref Picture? Word(GamePictures owner);
    }
}
