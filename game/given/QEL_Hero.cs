/*
 * Adds two kinds of members to the hero: short ones that pass a call or a value on to the wallet,
 * the runner, the stored preferences, the music or the server, and a few with logic of their own.
 * In a run, OffsetFixing_or_AcceleroMeter filters the tilt and then either steers through Tilt or
 * handles swipes, while AdjustPlayerLaneOnDeadEnds prepares a lane change at a dead end. They
 * share offset_Laneoffset, the sideways position of the hero, which Tilt writes and the others
 * read. VelocityOptimization and MovingInBtwPathsUsingEqualDist calculate points on curves from
 * their arguments alone. The weather methods work on Atmosphere and on the children of the scene
 * object RainCanvas, which has to exist.
 */
using Engine;
using System.Numerics;
using static Game.Touch_Swipe_Action;

namespace Game;

public sealed partial class QEL_Hero
{
    // ---- characters/QEL_Hero.Characters.cs

    public Material? pKick_TrailFireMaterial => Content.LoadMaterial("Objects/Materials/kick_FireTrail");

    // ---- characters/QEL_Hero.Robbers.cs

    public void DisableAllAIPlayersUsingTags()
    {
        foreach (SceneObject robber in FindRobbers()) robber.IsActive = false;
        // -1 is no valid index, so code that looks up a robber's data with nAIPlayerIndex has to
        // check it first.
        nAIPlayerIndex = -1;
    }

    /// <summary>
    /// Fills the array of the current robber in place from the text in his data. AI_PlayerObj has
    /// to be set before this call, because a null one throws here.
    /// </summary>
    public void EnergyPickingProbForAIPlayer(int AIPlayerIndex) =>
        ParseNumbers(pAIPlayerData[AIPlayerIndex].EnergyPickingProbString, QEL_AIPlayer.AI_PlayerObj!.EnergyPickingProbArr);

    // ---- characters/QEL_Hero.Attackers.cs

    /// <summary>Moves an attacker who runs towards the hero to another lane. The game itself doesn't use it.</summary>
    public void change_SurprisePlayerOffset()
    {
        // The offsets are compared without their sign, so an attacker on the left lane also
        // matches a hero on the right one. In a chase on the robber's street the target is the
        // negated result of findOffsetforPurseandAIinLevelup. Otherwise it is the hero's own lane,
        // or -fTotalOffsetDeviation if he runs in the middle. Without a robber the comparison of
        // the paths is false, so the second rule applies.
        if (isSurpriseAiAvailable && QEL_SurpriseAIplayer.playerAction == (int)SurpriseAIplayerActions.Run_Slide
            && MathF.Abs(QEL_SurpriseAIplayer.offset_Laneoffset) == MathF.Abs(offset_Laneoffset))
            QEL_SurpriseAIplayer.SurpriseAI?.Get<QEL_SurpriseAIplayer>()?.LaneChange.Start(
                IsInChase && QEL_AIPlayer.AI_PlayerObj?.currentPathIndex == PlayerObj.currentPathIndex ? -findOffsetforPurseandAIinLevelup()
                : offset_Laneoffset == 0 ? -PlayerObj.fTotalOffsetDeviation : offset_Laneoffset);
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

    /// <summary>
    /// Sets the light first and then starts the drops. The objects are found by name, so renaming
    /// one of them in the scene makes a lookup return null and the method throw.
    /// </summary>
    public void SkyBoxChangeToRain()
    {
        (Atmosphere.AmbientColor, Atmosphere.SunColor, Atmosphere.FogColor) = (Color.Black, new(0.4f, 0.43f, 0.5f), new(0.62f, 0.67f, 0.72f));
        Atmosphere.SkyMaterial = Content.LoadMaterial(RainySky);
        SceneObject rain = Scene.Find("RainCanvas")!;
        rain.FindChild("Rain")!.IsActive = true;

        SeededRandom dice = SeededRandom.WithRandomSeed;
        // The first copy has the bare name and the others a number, such as "Rain_Drop" and
        // "Rain_Drop (1)". The start is a fraction of the animation, and the cast to float
        // prevents an integer division. The lower bound grows with i, which spreads the copies:
        // with From 0 and Seconds 5, copy 3 starts at 3/5 = 0.6 or later. From + Count - 1
        // therefore has to stay below Seconds in the table.
        foreach ((string below, string drop, int count, string state, int from, int seconds) in drops)
            for (int i = 0; i < count; i++)
                rain.FindChild($"{below}/{drop}{(i == 0 ? "" : $" ({i})")}")!.Get<Animator>()!.Play(state, 0, (float)dice.Next(from + i, seconds) / seconds);
    }

    public void ChangeScreen() => SkyBoxChangeToRain();

    public void SkyBoxChangeToDay()
    {
        Atmosphere.SetMorningLight();
        // Assigned after SetMorningLight, so that white is the ambient colour that remains,
        // whatever the preset chooses.
        Atmosphere.AmbientColor = Color.White;
        Atmosphere.SkyMaterial = Content.LoadMaterial(FairSky);
        // Switching off these parents also hides the drops below them, so the single drops need no
        // reset.
        foreach (string weather in (string[])["Rain", "DropOnScreen", "ScreenBlur", "Lightening2", "Lighthening"])
            Scene.Find("RainCanvas")!.FindChild(weather)!.IsActive = false;
    }

    private const string Exposure = "_Exposure";

    /// <summary>Shows two flashes of lightning.</summary>
    public IEnumerator<Wait> LighteningDelay()
    {
        // If the atmosphere has no sky yet, the loaded one is also stored there, so that the
        // flashes are visible. The iterator keeps this material until its end: a sky that is
        // exchanged meanwhile doesn't get the remaining steps.
        Material sky = Atmosphere.SkyMaterial ??= Content.LoadMaterial(FairSky)!;
        // The values 2 and 4 are the flashes, and 0.5 is the dark moment between them. Each value
        // lasts 0.1 seconds, so the last assignment follows after about 0.4 seconds. Nothing
        // happens until the caller steps through the iterator.
        foreach (float brightness in (float[])[2, 0.5f, 4, 1])
        {
            sky[Exposure] = brightness;
            yield return Wait.Seconds(0.1f);
        }
        sky[Exposure] = 0.5f;
    }

    /// <summary>Switches the fog off. The parameter has no effect.</summary>
    public void fogSelection(bool enable) => Atmosphere.HasFog = false;

    // ---- economy/QEL_Hero.Lives.cs

    public void decrease_LifeCount(int count) => Wallet.Remove(Currency.Life, 1);

    // ---- levels/QEL_Hero.GoalPictures.cs

    public Picture[] CanvasBringBack => QEL_Constants.CanvasBringBack;

    // ---- levels/QEL_Hero.LevelSetUp.cs

    public float fCurVelocity, fAvgSpdFluctuation;
    public int nMinFrameCount = 100;

    // ---- levels/QEL_Hero.RunObjects.cs

    public void destroyUnwantedGameobjects() => destroyUnwantedSceneObjects();

    /// <summary>Restarts the chase. The robber begins at his starting point.</summary>
    public void ReStartGame()
    {
        bRestart = true;
        setLevelData(-1);
        // The waypoint is read after setLevelData, so a start path or point that is set there is
        // already in use here.
        player.Position = PlayerObj.GetWaypoint(PlayerObj.nGameStrtPath, PlayerObj.nGameStrtPoint);
    }

    // ---- placement/QEL_PathInfo.Coins.cs

    /// <summary>Returns the lane in which a row of coins passes an object: the middle one if it is free, otherwise the one on the other side.</summary>
    public float FindAImodeDestinationOffsetCoin(float curOff, float objOff, float objLen, bool TravRev) => LaneChooser.GetPassingLaneOffset(objOff, objLen, TravRev);

    // ---- race/rooms/QEL_Hero.RaceLevel.cs

    public SceneObject trans_Hero => pMP_GameCanvasData.obj_GameCanvas_AI_MapObj.GetWidget("HeroFace");

    // ---- race/rooms/QEL_Hero.RaceRun.cs

    public static List<QEL_MP_PlayerDetails> List_MP_PlayerDetails = [];

    public void MP_Update_GameData() => QEL_GameView.MP_draw_GameScreen();

    // ---- rules/QEL_Hero.IconFlights.cs

    /// <summary>The number of objects that are flying over the screen. It comes from the list, so setting it has no effect.</summary>
    public int nBezierAnimUIelementCount { get => pBezierAnimation.Count; set { } }
    public float fBezierGroupAnimTime;

    // ---- rules/QEL_Hero.Powers.cs

    public SceneObject? Go_Magnet => _Go_Magnet;

    // ---- run/QEL_Hero.AfterRun.cs

    public float fGameoverAnimTime;

    // ---- run/QEL_Hero.Crossings.cs

    /// <summary>Moves a point along its curve until the distance of this frame matches the speed.</summary>
    public static Vector3 VelocityOptimization(
        float speed, Vector3 prevHeroPos, Vector3 calcHeroPos, float frameTime, ref float selectedDist,
        Vector3 prevPos, Vector3 curPos, Vector3 nextPos, Vector3 endPos)
    {
        // Without elapsed time there is no speed to compare, and the division below would fail to
        // give a usable ratio. selectedDist stays as it is.
        if (frameTime == 0) return calcHeroPos;

        // The smallest step is a thousandth of the straight distance between the two inner points,
        // so the precision follows the size of the curve.
        float smallest = Vector3.Distance(curPos, nextPos) / 1000, step = smallest, dist = selectedDist;
        int last = 0;
        Vector3 point = calcHeroPos;
        for (int pass = 0; pass < 8; pass++)
        {
            // The ratio is the speed that this point would give, divided by the wanted one. At 1.2
            // the point is too far ahead and moves back, at 0.8 it moves forward, and within one
            // percent the search ends.
            float ratio = Vector3.Distance(prevHeroPos, point) / frameTime / speed;
            int sign = ratio > 1.01f ? -1 : ratio < 0.99f ? 1 : 0;
            if (sign == 0) break;

            // Steps in one direction grow, and a change of direction means that the target was
            // passed, so the search continues with the smallest step. Eight passes in one
            // direction take 1, 2, 4, 8, 9, 10, 11 and 12 smallest steps, together 57. One call
            // can thus correct at most 5.7 percent of the distance between the inner points.
            if (last != 0) step = sign != last ? smallest : step < 5 * smallest ? step * 2 : step + smallest;
            dist += sign * step;
            last = sign;
            point = QEL_PathInfo.CurvePoints(prevPos, curPos, nextPos, endPos, dist);
        }
        // Stored for the caller's next frame. Steps backwards near the start could otherwise leave
        // a negative distance.
        selectedDist = Math.Max(dist, 0);
        return point;
    }

    /// <summary>Returns a point on a curve across a junction. The outer control points are moved outwards, so that the curve is wide.</summary>
    public static Vector3 MovingInBtwPathsUsingEqualDist(Vector3 prev, Vector3 cur, Vector3 next, Vector3 end, float dist)
    {
        // The outer points move by the width of the crossing. With cur at (0, 0, 0), next at (10,
        // 0, 0) and prev at (0, 0, -5), prev becomes (0, 0, -15). The curve still uses cur and
        // next unchanged.
        float length = Vector3.Distance(cur, next);
        return QEL_PathInfo.CurvePoints(
            prev + (prev - cur).Normalized() * length, cur, next, end + (end - next).Normalized() * length, dist);
    }

    // ---- run/QEL_Hero.DeadEnds.cs

    /// <summary>Changes the lane at a dead end, towards the middle or the other side.</summary>
    public void AdjustPlayerLaneOnDeadEnds(int userInputVal, float offset)
    {
        // The table is chosen by the input, the present lane and the wanted lane, where -1, 0 and
        // 1 stand for -d, c and d. With input 2, a hero at d and the wanted offset -d, the result
        // is a shift to the left from d to -d.
        float d = PlayerObj.fTotalOffsetDeviation, c = PlayerObj.fCenterOffset, from = offset_Laneoffset;
        (int Shift, float From, float To)? change = (userInputVal, Lane(from), Lane(offset)) switch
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
        // A combination that isn't in the table changes nothing and plays no sound. A shift of 0
        // does count as a change: it clears both shift flags and still sets the offsets.
        if (change is not { } to) return;
        playSound(SoundIdx.Sound_Swipe, 0.8f);
        (bLeftLaneShift, bRightLaneShift) = (to.Shift < 0, to.Shift > 0);
        (fprevOffet, fDestinationLaneOffset) = (to.From, to.To);

        // The comparison is exact. An offset between two lanes, as in the middle of a lane change,
        // gives null and so matches no row of the table.
        int? Lane(float at) => at == -d ? -1 : at == c ? 0 : at == d ? 1 : null;
    }

    // ---- run/QEL_Hero.Lanes.cs

    public static bool bAcceleroMeterEnabled;
    public Vector3 Acceleration = Input.Tilt;
    public float fInitAccAngle, fMinAccRange, fMaxAccRange;

    /// <summary>The tilt of the device at rest. 10000 means that it hasn't been measured yet.</summary>
    public float initAccDiff = 10000;

    /// <summary>Changes the lane, also for players who steer by tilting the device.</summary>
    public void OffsetFixing_or_AcceleroMeter(float OffsetSwitchingTime)
    {
        // Filtered in both modes and before the branch, because Tilt reads Acceleration instead of
        // the raw input.
        Acceleration = AccObj.LowPassFilter(Input.Tilt);
        if (bAcceleroMeterEnabled)
        {
            Tilt();
            return;
        }
        List<int> ahead = PlayerObj.nAdjpathToCurPath;
        // A turn is decided here only when the hero has finished his path and the robber is on
        // another one; otherwise bTurning keeps its value. The swipe is tested before the list is
        // read, so nUserInput has to be a valid index only when a side swipe was requested. An
        // entry of -1 or the current path itself allows no turn.
        if (PlayerObj.bMovingFinishdInPath && !bHeroPathSelctionUptoReachAnotherPathEndFinishd
            && isAIplayerAvailable && QEL_AIPlayer.AI_PlayerObj!.currentPathIndex != PlayerObj.currentPathIndex)
            bTurning = IsSideSwipeRequested && ahead[nUserInput] != -1 && ahead[nUserInput] != PlayerObj.currentPathIndex;

        if (!bTurning)
        {
            if (CanChangeLane) StartLaneChange(toLeft: RequestedAction == Swipe_Left);
            else DiscardUnusableSwipe();
        }
        // Also runs during a turn, so that a lane change which has already begun goes on.
        UpdateLaneChange(OffsetSwitchingTime);
    }

    private void Tilt()
    {
        // The first call measures how the player holds the device and takes that as the middle
        // lane. Setting initAccDiff back to 10000 makes the next call measure again.
        if (initAccDiff == 10000)
        {
            Vector3 rest = Input.Tilt;
            initAccDiff = MathF.Round(rest.X, 3);
            fInitAccAngle = QEL_TouchHandler.angleBtwTwoPts(0, 0, rest.X, rest.Z);
            // The limits are 45 degrees to either side of the rest angle, wrapped at 360. A rest
            // angle of 20 gives 335 and 65; without the added 360 the lower limit would be -25.
            fMinAccRange = (fInitAccAngle - 45 + 360) % 360;
            fMaxAccRange = (fInitAccAngle + 45) % 360;
            offset_Laneoffset = 0;
        }
        float angle = QEL_TouchHandler.angleBtwTwoPts(0, 0, Acceleration.X, Acceleration.Z);
        // When the range passes through 0, as from 335 to 65, the angles from 65 to 335 are
        // ignored and the hero keeps his offset.
        if (angle <= fMinAccRange && angle >= fMaxAccRange) return;

        float lane = PlayerObj.fTotalOffsetDeviation;
        float edge = PlayerObj.pathWidth[PlayerObj.currentPathIndex] * 0.5f * lane;
        // A tilt of 45 degrees moves the hero by one whole lane offset: with lane 3, a difference
        // of 15 degrees gives 1. The edge is half the path width times the lane offset, so a width
        // of 2 allows exactly one lane to each side. Math.Clamp throws if the edge is negative.
        offset_Laneoffset = Math.Clamp(MathF.Round((angle - fInitAccAngle) * lane / 45, 3), -edge, edge);
    }

    // ---- run/QEL_Hero.Movement.cs

    public Vector3 animPointVec_Spline => PlayerCurPos;
    /// <summary>
    /// Points sideways, at right angles to the running direction. It is the zero vector while that
    /// direction is zero or vertical.
    /// </summary>
    public Vector3 crossProductVal => Vector3.Cross(WorldSpace.Up, movingDirOfPlayer);
    public int pathIDFrFindingPosBasedGivenDist => PlayerObj?.currentPathIndex ?? -1;
    public int StrtPosIDFrFindingPosBasedGivenDist => PlayerObj?.CurveEndWaypointIndex ?? -1;
    public Vector3[] NeededPos = new Vector3[6];

    /// <summary>
    /// The current point comes first here, but Curve expects the previous one first. All four have
    /// the same type, so the compiler doesn't notice a mix-up. The result is false in every case.
    /// </summary>
    public bool MovingInPath(Vector3 curpos, Vector3 nextpos, Vector3 prevpos, Vector3 endpos)
    {
        Runner.MoveAlongStreet(new Curve(prevpos, curpos, nextpos, endpos));
        return false;
    }

    public void MovingInBetweenPath(Vector3 curpos, Vector3 nextpos, Vector3 prevpos, Vector3 endpos) =>
        Runner.MoveAcrossJunction(new(prevpos, curpos, nextpos, endpos), isFasterInTurns: true);

    // ---- run/QEL_Hero.Progress.cs

    public int nHigh_Score_Mission { get => GetIntPreference(QEL_Constants.playerPref_HighScore_Mission); set => SetIntPreference(QEL_Constants.playerPref_HighScore_Mission, value); }
    public int nDailyChalleng_HandAnim { get => GetIntPreference(QEL_Constants.playerPref_DailyChallenge_HandAnim); set => SetIntPreference(QEL_Constants.playerPref_DailyChallenge_HandAnim, value); }
    public int nCloudDataFirstLoad { get => GetIntPreference(QEL_Constants.PlayerPref_CloudDataFirstLoad); set => SetIntPreference(QEL_Constants.PlayerPref_CloudDataFirstLoad, value); }
    public int nToPlayDailyChallengeCount = 10, nToPlayMultiPlayerCount = 7;

    /// <summary>
    /// The properties above keep no copy, so each read asks the preference store again.
    /// </summary>
    private static int GetIntPreference(string key) => QEL_Preference.getInstance()._Get(key, 0);

    /// <summary>Whether the player has imported the progress of another installation.</summary>
    public bool RetriveCalled => CloudData.nHighScoreSavedMsnCount > 0;

    partial void ApplyImportedScore()
    {
        // Imported scores exist for the first missions only: with a count of 12, for the indexes 0
        // to 11. Taking the larger value keeps an import from lowering the score.
        if (nMissionID < CloudData.nHighScoreSavedMsnCount) DisplayVar = Math.Max(DisplayVar, CloudData.LevelHighScoreReturn(nMissionID));
    }

    // ---- run/QEL_Hero.Quality.cs

    public bool b30FpsMode;
    public bool fpsmodechangeonGameScreen => bRobbingSceneFinished && (IsInChase || nMissionID > Lesson.KickIndex);

    public void Load_LowMode() => SwitchToLowQuality();

    // ---- run/QEL_Hero.StartUp.cs

    public int PrevScreenMode = -1;
    public float fMinFrameTime = 999;
    public bool OneTimeCallForLoadCloud;

    // The services of a phone call these methods. They do nothing.
    public void CallInAppReview() { }
    public void FontSizeDeclaration() { }
    /// <summary>
    /// Unlike the two methods above, this one records that it was called.
    /// </summary>
    public void cloud_Action_Load() => OneTimeCallForLoadCloud = true;

    // ---- run/QEL_Hero.cs

    public static bool bKickAnimMissed, bThrowObjCanMove = true;
    public static string currentLang = "English";
    public static List<QEL_CamPositions> pQelCamPos = [];
    public QEL_AcceleroMeter AccObj = new();
    /// <summary>
    /// Created at the first read and then kept, so later reads return the same object.
    /// </summary>
    public QEL_FileReading fileDatas => field ??= new();
    /// <summary>
    /// The pattern also covers a missing hero, so callers get null before he is created and after
    /// he is destroyed. The bone is looked up again at each read.
    /// </summary>
    public SceneObject? Hero_HeadPos => player is { IsDestroyed: false } ? GetHeroBone(QEL_Constants.Path_Hero_Head) : null;

    // ---- services/QEL_GameView.RemoteSettings.cs

    public void SetRemoteConfigValueonHomeScreen() => SetFirebaseValueonHomeScreen();

    // ---- services/events/QEL_Hero.Events.cs

    public void post_Analytics_Upgrades(int Index, int state) => SendEventToBothReceivers("BoostUpgrades", ("Index", Index), ("state", state));
    public void post_Analytics_MP_Missions(string coinInfo, string noMoreCoin) => SendEventToBothReceivers("MP_Purchase", ("CoinPurchase_", coinInfo), ("NoMoreCoin_", noMoreCoin));

    /// <summary>
    /// Shares its name with the method above but sends another event, so the argument types decide
    /// which one is sent. Stage 3 and level 7 are joined as "3_7".
    /// </summary>
    public void post_Analytics_MP_Missions(int nStageNo, int nLevelNo, double nMins, int nCoinSpent) =>
        SendEventToBothReceivers("MP_Mission", ("Stage_", $"{nStageNo}_{nLevelNo}"), ("Mins_", nMins), ("Coin_", nCoinSpent));

    public void post_Analytics_MP_Button() => SendEventToApp("Mp_Button", ("mp_button", "clicked"));

    // ---- services/reminders/QEL_Hero.Reminders.cs

    public void schedule_LocalNotificationFor_IOS() { }
    public void set_LifeNotification_IOS(long seconds) { }

    // ---- shell/QEL_Hero.Music.cs

    public void Change_BGM() => _AudioSource.Clip = _AudioClips_BGM[musicRandom.Next(0, 5)];
    public void PlayMusic()
    {
        RequestMusicState(isWanted: true);
        // nMusic is 0 when music is switched on. Any other value stops the source, although the
        // request has been made. Change_BGM only exchanges the clip; it is this call that starts
        // it.
        if (nMusic == 0) _AudioSource.Play();
        else _AudioSource.Stop();
    }

    public void StopMusic()
    {
        RequestMusicState(isWanted: false);
        _AudioSource.Volume = 0;
        _AudioSource.Stop();
    }

    // ---- shell/QEL_Hero.Sound.cs

    public SoundClip?[] AudioClips => _AudioClips;
    public SoundSource AudioSource2 => _AudioSource2;

    // ---- social/friends/QEL_Hero.Friends.cs

    public string NewAddedFriends = "";
    public bool DataUpdated;

    public AddFriendViaCodeAlert? AddFriendsCode => QEL_GameView.AllShareAlert?.Get<AddFriendViaCodeAlert>();
    /// <summary>
    /// Null means that there is no list yet. An empty list counts as a success.
    /// </summary>
    public bool GetFriendsListSucess => FriendsID is not null;
    /// <summary>
    /// The enum value serves as the index, so the order of Server_CallTypes has to match the
    /// entries of dLastCalledTimeInSec.
    /// </summary>
    public double ServerFriendListCallST => QEL_ServerStatus.dLastCalledTimeInSec[(int)Server_CallTypes.FriendsList];
    public int MasterCount => Master_friendsList.Count;
    public int NoofNewFriends => NewlyaddedFriends.Count;

    // ---- social/share/QEL_Hero.Links.cs

    public string InviteURL => QEL_GameView.LongInviteLink;

    // ---- social/web/QEL_Hero.Calls.cs

    public void RetryLeaderBoard()
    {
        // Board 0 gets the best chase score and board 1 the mission total. The number and the
        // score have to be changed together.
        QEL_GameView.inst.getLeaderBoardData(0, nHigh_Score_Chase, "retryChs_");
        QEL_GameView.inst.getLeaderBoardData(1, nTotScore_Mission, "retryMsn_");
    }

    public void RetryFriendsData() => GetFriends_New(playerID, "retryfrnds_");
}
