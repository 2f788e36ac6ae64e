/*
 * Plays the game without a player and photographs it: Run first handles the paths that are shown
 * alone, then the script. Each script line begins with a time, up to which PlayScript plays
 * frames, and the rest of the line is a command for RunCommand. Every frame goes through Step, and
 * PlayFrame adds the work of the bot, the opponents and the hero's protection before it.
 * SavePicture draws the current state without advancing the game. Errors logged on the way don't
 * stop the run, but CountErrors counts them and Run then returns false.
 */
using System.Globalization;
using System.Numerics;
using System.Text.Json;
using Desktop;
using Engine;
using Game;
using Raylib_cs;
using Wire;
using static Raylib_cs.Raylib;
using Camera = Engine.Camera;
using Mesh = Engine.Mesh;

namespace Filming;

/// <summary>
/// Plays the game by a script and saves pictures of it. Each frame has the same game time, and only the requested frames are drawn. So the pictures
/// are the same in every run, also on a slow machine without a graphics card.
/// </summary>
internal sealed unsafe class ScriptPlayer(FilmingOptions options)
{
    private static RaceManager RaceManager => PelloranGame.Current.RaceManager;
    private static RunStarter RunStarter => PelloranGame.Current.RunStarter;
    private static Screens Screens => PelloranGame.Current.Screens;

    /// <summary>
    /// The game time of one frame, also given to the sound recorder. Changing it moves the frame on
    /// which each script time falls.
    /// </summary>
    private const float FrameSeconds = 1 / 60f;
    private const float RoadHeight = 0.04f;

    /// <summary>
    /// The limit for the command "until", in game time: 7200 seconds are 432000 frames.
    /// </summary>
    private const double MaxWaitSeconds = 7200;
    private const int TurnsPerMissedTurn = 7;

    private readonly Renderer renderer = new(forcesAntialiasing: true);
    private readonly Screenshot screenshot = new();

    // Whether the hero follows the robber automatically, except that he misses every seventh turn.
    private bool followsRobber;
    /// <summary>
    /// Set by "unharmed" and "tire". No command clears them, so they hold for the rest of the
    /// script.
    /// </summary>
    private bool isHeroProtected, doesRobberTire;
    /// <summary>
    /// Used only while the hero follows the robber. The index starts at 0, so if the hero is on
    /// another street in the first such frame, that street is counted at once.
    /// </summary>
    private int lastStreetIndex, passedStreetCount;

    private BotPlayer? bot;
    /// <summary>
    /// The position in this list is the number that "leaves" takes.
    /// </summary>
    private List<SimulatedRacer> opponents = [];
    private readonly Dictionary<string, string> changedRemoteSettings = []; // by the keys under which the server sends them

    // Static, because the static method Step needs it.
    private static SoundRecorder? soundRecorder;

    private int errorCount;

    /// <summary>Takes all pictures. Returns false if an error was logged or a picture is empty.</summary>
    internal bool Run()
    {
        // Subscribed before the textures load, so that errors during loading count too.
        Log.LineWritten += CountErrors;
        renderer.WaitForTextures();
        Directory.CreateDirectory(options.OutputFolder);
        foreach (string path in options.ShownPaths) ShowAlone(path);
        // Created only after the objects shown alone, so their frames aren't in the sound. While
        // the field is null, Step records nothing.
        if (options.SoundPath is { } soundPath) soundRecorder = new(soundPath, FrameSeconds);
        if (options.ScriptPath is { } scriptPath) PlayScript(File.ReadAllLines(scriptPath));
        soundRecorder?.Dispose();
        soundRecorder?.Analysis.PrintTables();
        // An exception, for example for an unknown command, leaves this method without a result.
        return errorCount == 0;
    }

    // ---- A script

    private void PlayScript(string[] lines)
    {
        Start.ResetGame();
        Start.InstallBuiltInAdverts();
        // With a server, the network, the time source and the player's identifier stay as they
        // are, so such runs needn't repeat exactly.
        if (options.ServerAddress is { } address) OnlineServices.Connect(ServerAddress.Parse(address), address);
        else
        {
            // The network is simulated, but all requests fail. So videos are available, and leaderboards show that they are empty.
            Web.NetworkOverride = static (_, _, _) => null;
            // The game derives its random numbers from the time, and the player's name from the identifier.
            Clock.TimeSource = new ScriptTime();
            SaveData.GetOrAdd(ScreenConstants.PlayerIdentifierKey, "6f1c2e9a0b7d4c3e8a5f2b1d9c0e7a64");
        }
        Start.OpenLoadingScreen();
        foreach (string line in lines)
        {
            string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0].StartsWith('#')) continue;
            double seconds = double.Parse(words[0], CultureInfo.InvariantCulture);
            // A plus sign makes the time relative: at 10 seconds, "+2.5" plays until 12.5, because
            // the parser accepts the sign and returns 2.5. Without it, the time is a position on
            // the game's clock. If that has already passed, the command runs at once, without a
            // frame in between.
            StepUntil(words[0][0] == '+' ? Clock.ForegroundTime + seconds : seconds);
            RunCommand(line, words[1..]);
        }
    }

    /// <summary>
    /// Runs one command. The words are matched from top to bottom, so a special form has to stand
    /// before a general one with the same first word. Only tap, swipe and until play frames
    /// themselves; the effect of other commands shows in the frames that are played for later
    /// lines. The whole line is needed for "type" and for error messages.
    /// </summary>
    private void RunCommand(string line, string[] words)
    {
        switch (words)
        {
            case ["speaks", var code]: Device.SetLanguageFromCode(code); break;
            // The script counts y downwards from the top of the window area, but touch positions
            // count upwards. With a height of 960 and an area that begins at 0, "tap 100 200"
            // touches (100, 760).
            case ["tap", var x, var y]: Tap(new(Screen.WindowArea.X + ParseNumber(x), Screen.Height - Screen.WindowArea.Y - ParseNumber(y))); break;
            case ["tap", var widget]: TapWidget(widget); break;
            case ["swipe", var direction]: Swipe(direction); break;
            case ["mouse", var widget]: Input.MoveMouse(Scene.Find(widget)!.Get<Widget>()!.GetScreenPosition()); break;
            // An unknown key name fails this condition and ends in the default case, which throws.
            case ["key", var key] when Enum.TryParse(key, true, out Key parsedKey):
                Input.PressKey(parsedKey);
                Input.ReleaseKey(parsedKey);
                break;
            case ["type", ..]:
                // Takes the text from the line and not from the words, because splitting has
                // removed repeated spaces.
                foreach (char letter in line[(line.IndexOf("type ", StringComparison.Ordinal) + 5)..]) Input.TypeCharacter(letter);
                break;
            case ["street", var street, .. var direction]: StartRunOnStreet(ParseInteger(street), direction is ["back"]); break;
            case ["lay", var prefabPath, var distance, .. var side]:
                PlaceObject(prefabPath, ParseNumber(distance), side is [var right] ? ParseNumber(right) : 0);
                break;
            case ["takes", var prefabPath, var powerUpId]:
                // The object is created at the hero's own position, and its name tells which
                // power-up it is.
                SceneObject pickup = PlaceObject(prefabPath, 0, 0);
                pickup.Name = powerUpId;
                pickup.Tag = Constants.PowerUpTag; // "Objects/coin" would otherwise be an ordinary coin
                // Reports the contact directly, so the pickup doesn't depend on the physics of a
                // later frame.
                PelloranGame.Current.Run.Contacts.OnContactBegan(pickup.Get<Collider>()!);
                break;
            case ["picture", var name]: SavePicture(name); break;
            case ["open", var level]: UnlockLevel(ParseInteger(level)); break;
            case ["level", var level]:
                UnlockLevel(ParseInteger(level));
                // Missions count from 0 and levels from 1. The highest unlocked level decides
                // which mission starts, not the number in the script.
                RunStarter.StartMission(PelloranGame.Current.Profile.MapProgress.HighestUnlockedLevel - 1);
                break;
            case ["plays"]:
                bot = new SkilledBot(PelloranGame.Current);
                // The bot steers by itself, so automatic steering must not act at the same time.
                StopFollowingRobber();
                break;
            // The fixed seed keeps the bot's choices the same in every run. Unlike "plays", this
            // doesn't stop the hero from following the robber.
            case ["learns"]: bot = new BeginnerBot(PelloranGame.Current, seed: 1); break;
            case ["follows"]: followsRobber = true; break;
            case ["alone"]:
                bot = null;
                StopFollowingRobber();
                break;
            case ["chase", .. var robberArguments]:
                StartChase(robberArguments is [var robber] ? ParseInteger(robber) : 0);
                followsRobber = true;
                break;
            // The number is the value of the enum member, so reordering GameScreen changes what
            // existing scripts show.
            case ["screen", var number]: Screens.ChangeScreen((GameScreen)ParseInteger(number)); break;
            case ["wheel"]: Screens.LuckyWheel.Open(); break;
            case ["greets", var dialog]:
                Screens.GreetingScreen.TryPrepareDialog((GreetingDialog)ParseInteger(dialog));
                Screens.GreetingScreen.Show();
                break;
            case ["sale", var hours]:
                // The value begins with a time in Unix seconds, the given number of hours from
                // now: "sale 2" adds 7200 seconds, "sale 0.5" adds 1800.
                ChangeRemoteSetting("offer_avatars", $"{(long)(CurrentTime.GetUnixSeconds() + 3600 * ParseNumber(hours))}~1,12000");
                Screens.SpecialOffers.Update();
                break;
            // Has to stand before the general case, which would try to read "breath" as a number.
            case ["offers", "breath"]: Screens.UpgradeSuggestionDialog.Show(); break;
            case ["offers", var dialog]: Screens.ActivitySuggestionDialog.Open((SuggestedActivity)ParseInteger(dialog)); break;
            case ["knows", var count]: FillLeaderboards(ParseInteger(count)); break;
            case ["service", "achievements"]: GamesServiceScreen.ShowAchievements(); break;
            case ["service", "leaderboards"]: GamesServiceScreen.ShowLeaderboard(null); break;
            case ["rates"]: Screens.RatingRequest.AskForRating(); break;
            case ["unharmed"]: isHeroProtected = true; break;
            case ["tire"]: doesRobberTire = true; break;
            case ["meet"]: PlaceRobberBeforeHero(); break;
            case ["hero", var menuPosition]: PelloranGame.Current.Hero.Characters.ChooseCharacter(ParseInteger(menuPosition)); break;
            case ["hit", var objectId]: ThrowAtRobber(objectId); break;
            case ["owns", var count, var currency]: SetAmount(ParseInteger(count), currency); break;
            case ["until", var objectName]: PlayUntil(() => Scene.Find(objectName) is not null, line); break;
            // Has to stand before the next case, which would otherwise take "near" for the name of
            // an animation state.
            case ["until", var tagOrName, "near"]:
                PlayUntil(() => MeshRenderer.VisibleRenderers.Any(renderer => IsRightAhead(renderer.Object, tagOrName)), line);
                break;
            case ["until", var figureName, var stateName, .. var distanceArguments]:
                // Without a distance, the figure may be anywhere.
                float maxDistance = distanceArguments is [var distanceText] ? ParseNumber(distanceText) : float.MaxValue;
                PlayUntil(() => IsFigureInState(figureName, stateName, maxDistance), line);
                break;
            case ["rivals", var count, var level, var seconds]:
                CreateOpponents(ParseInteger(count), ParseInteger(level), ParseInteger(seconds));
                break;
            case ["leaves", var opponentIndex]:
                // The session ends while the opponent can still be found by its index. Removing it
                // moves the later ones down: after "leaves 0", the former opponent 1 is opponent
                // 0.
                opponents[ParseInteger(opponentIndex)].Session.EndSession();
                opponents.RemoveAt(ParseInteger(opponentIndex));
                break;
            case ["tools"]: DeveloperToolsPanel.ToggleTools(); break;
            case ["window", var size]:
                (int width, int height) = Options.ParseWindowSize(size);
                Window.Resize(width, height);
                Window.UpdateSizeIfChanged();
                break;
            case ["stands", var league, var level, var points]:
                SetRaceProgress(new(ParseInteger(league), ParseInteger(level), ParseInteger(points)));
                break;
            // Tells the session of the player's race that the connection is lost, without a real
            // failure. It needs a race that has a controller.
            case ["cut"]: ((IRoomListener)RaceManager.Controller!.Session).OnDisconnected(DisconnectReason.ConnectionLost); break;
            // Does nothing itself, but its time makes the game play on until then, for example to
            // record more sound.
            case ["end"]: break;
            // Also reached by a known command with the wrong number of words.
            default: throw new InvalidDataException($"Unknown command in the script: {line}");
        }
    }

    /// <summary>
    /// Also ends the shield that ProtectHero may have started. If the hero is protected by
    /// "unharmed", the next PlayFrame starts a new one.
    /// </summary>
    private void StopFollowingRobber()
    {
        followsRobber = PelloranGame.Current.IsAutoSteering = false;
        PelloranGame.Current.Run.ActivePowerUps[PowerUpKind.Shield].End();
    }

    private static int ParseInteger(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>
    /// Like ParseInteger, this ignores the language of the machine, so 0.5 means the same
    /// everywhere.
    /// </summary>
    private static float ParseNumber(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>
    /// The tag has to match exactly, but the name only at its beginning. The position is measured
    /// in the hero's own space: an object 2 ahead and 0.5 to the side counts, one 0.8 ahead or 1.2
    /// to the side doesn't.
    /// </summary>
    private static bool IsRightAhead(SceneObject sceneObject, string tagOrName) =>
        (sceneObject.Tag == tagOrName || sceneObject.Name.StartsWith(tagOrName, StringComparison.Ordinal))
        && PelloranGame.Current.Hero.Model.WorldToLocal(sceneObject.Position) is { X: > -1 and < 1, Z: > 1 and < 3.5f };

    private static void StartRunOnStreet(int streetIndex, bool isReversed)
    {
        const int mission = 5;
        PelloranGame.Current.StartMissionWithoutDialog(mission);
        PelloranGame.Current.PlaceHeroOnStreet(streetIndex, isReversed);
    }

    /// <summary>Marks all levels before this one as completed.</summary>
    private static void UnlockLevel(int level)
    {
        const int lessons = 5;
        Profile profile = PelloranGame.Current.Profile;
        profile.MapProgress.UnlockLevelAfter(level - 1);
        // Up to level 5 the lessons stay as they are. From level 6 on they are saved as completed,
        // and the features are loaded after that so that they can take it into account.
        if (level <= lessons) return;
        SaveData.Set(Constants.LessonsCompletedKey, 1);
        profile.UnlockedFeatures.Load();
    }

    /// <summary>Changes a setting of the game, as if the server had sent it.</summary>
    private void ChangeRemoteSetting(string key, string value)
    {
        // The answer contains all settings changed so far, not only this one. So the offer of an
        // earlier "sale" is still in the answer that "rivals" stores, and a repeated key has its
        // last value.
        changedRemoteSettings[key] = value;
        PelloranGame.Current.Online.RemoteSettings.TryStoreAnswer(JsonSerializer.Serialize(changedRemoteSettings));
    }

    // Fills the leaderboards of friends and of the world. The player is the last one on both.
    private static void FillLeaderboards(int count)
    {
        // From the ninth player before "ME" on, the names repeat. The count includes the player,
        // so it has to be at least 1.
        string[] names = ["Anna", "Björn", "Chloé", "Diego", "Ewa", "Феликс", "さくら", "Harriet-Josephine"];
        Online online = PelloranGame.Current.Online;
        (string Id, string Name, int Rank)[] players =
        [
            .. Enumerable.Range(0, count - 1).Select(i => (names[i % names.Length], names[i % names.Length], i + 1)),
            (online.Identity.PlayerId, "ME", 1742),
        ];
        // The scores fall in equal steps to the player at the end: a count of 3 gives 37035, 24690
        // and 12345. They are serialized and read back, so they take the same way as an answer in
        // that format.
        online.Friends.ReadLeaderboard(
            FriendsLeaderboard.Serialize(players.Select((player, i) => new FriendRecord(player.Id, player.Name, (count - i) * 12345, (count - i) * 12345))));
        // The other players have the ranks 1, 2, 3 and so on, but the player keeps rank 1742, even
        // directly below them.
        string bestPlayers = WorldLeaderboard.Serialize(
            players.Select((player, i) => new WorldLeaderboardRow(player.Id, (count - i) * 123456, player.Rank, player.Name)));
        online.Leaderboards.Missions.ReceiveGlobalPlayers(bestPlayers);
        online.Leaderboards.Chase.ReceiveGlobalPlayers(bestPlayers);
    }

    private static void SetAmount(int count, string currencyName)
    {
        Currency currency = currencyName switch
        {
            "lives" => Currency.Life,
            "keys" => Currency.Key,
            "coins" => Currency.Coin,
            _ => throw new InvalidDataException($"'{currencyName}' is none of lives, keys and coins"),
        };
        // Empties the wallet first, so that the player has exactly this count afterwards: with 30
        // coins, "owns 5 coins" leads to 5 and not 35.
        Wallet.Remove(currency, Wallet.GetAmount(currency));
        Wallet.Add(currency, count);
    }

    /// <summary>
    /// Creates an object relative to the hero, whose model is the variable game here. A negative
    /// distance is behind him, a negative right is to his left. The height is that of the road,
    /// even while the hero is in the air, and the object faces the same way as he does.
    /// </summary>
    private static SceneObject PlaceObject(string prefabPath, float distance, float right)
    {
        SceneObject game = PelloranGame.Current.Hero.Model;
        // A missing object ends the script, while ShowAlone only logs an error and goes on.
        SceneObject sceneObject = Content.LoadPrefab(prefabPath)?.CreateObject() ?? throw new InvalidDataException($"The object {prefabPath} doesn't exist");
        sceneObject.Position = (game.Position + game.Forward * distance + game.Right * right) with { Y = RoadHeight };
        sceneObject.Rotation = game.Rotation;
        return sceneObject;
    }

    // Creates the opponents before the player, so that their room decides the race. The player finds it by pressing Play.
    private void CreateOpponents(int count, int raceLevel, int raceSeconds)
    {
        string[] names = ["Mila", "Jorge", "Aiko", "Tunde", "Zoë", "Ravi", "Christopher-John"];
        // The game keeps its connection to the first service, so the opponents for further races have to use the same one.
        IRoomService roomService = Server.RoomServiceOverride ?? new LocalRoomService(static () => 1000 + Clock.RealTime);
        Server.RoomServiceOverride = roomService;
        Server.SetCurrent("http://localhost", "", isLocal: true);
        ChangeRemoteSetting("mp_room_prob", "100~0~0"); // the player searches for a room with eight seats, like the opponents
        // The race settings take over the stored answer before the chances are loaded, so both
        // steps have to follow the change above.
        RaceManager.Settings.ApplyRemoteValues(PelloranGame.Current.Online.RemoteSettings);
        RaceManager.RaceChoice.LoadRoomSizeChances();
        var gamePlatform = new RecordedGamePlatform { IsSignedIn = true };
        // The points fall by 7000 per place, from 90000 for the first name to 48000 for the
        // seventh. The player follows on rank 41.
        gamePlatform.RowsByLeaderboardId[LeaderboardIds.Race] =
            [.. names.Select(static (name, i) => new LeaderboardRow(name, i + 1, 90000 - 7000 * i)), new("me", 41, 260)];
        // The names also serve as identifiers, so each one is registered as its own name.
        foreach (string name in names) gamePlatform.PlayerNamesById[name] = name;
        Services.GamePlatform = gamePlatform;
        bool isChase = PelloranGame.Current.Levels.LevelSequence.GetRaceMissionType(raceLevel) == MissionType.ChaseRace;
        // Each opponent has its index as the seed, so it races the same way in every run. The list
        // replaces that of an earlier "rivals", whose opponents are no longer advanced. From the
        // eighth on, the names repeat.
        opponents =
        [
            .. Enumerable.Range(0, count).Select(i => new SimulatedRacer(roomService, new Random(i), 8, raceSeconds, names[i % names.Length])
            {
                Level = raceLevel, PointsPerScoreIncrease = isChase ? 900 : 1,
            }),
        ];
    }

    private static void SetRaceProgress(LeagueProgress progress)
    {
        SaveData.Set(Constants.CurrentLeagueKey, progress.LeagueIndex);
        // The previous league is set to the same value, so that the two don't differ as they would
        // after a change of league.
        SaveData.Set(Constants.PreviousLeagueKey, progress.LeagueIndex);
        SaveData.Set(Constants.CurrentLeagueLevelKey, progress.Level);
        SaveData.Set(Constants.PointsTowardsNextLeagueLevelKey, progress.Points);
        // The values were written directly to the saved data, so the league has to read them
        // again.
        RaceManager.PlayerLeague.LoadStoredProgress();
    }

    /// <summary>
    /// A missing widget doesn't stop the script, but the logged error makes Run return false.
    /// </summary>
    private static void TapWidget(string name)
    {
        if (Scene.Find(name)?.Get<Widget>() is { } widget) Tap(widget.GetScreenPosition());
        else Log.Error($"The widget '{name}' is not visible");
    }

    /// <summary>
    /// The frame between the two touches lets the game see the finger down before it is lifted. The
    /// end is only added here, so it takes effect in the next frame that is played.
    /// </summary>
    private static void Tap(Vector2 position)
    {
        Input.AddTouch(new(0, TouchPhase.Began, position, 1));
        Step();
        Input.AddTouch(new(0, TouchPhase.Ended, position, 1));
    }

    private static void Swipe(string direction)
    {
        // Each of the four moves is a sixteenth of the screen's width, also for up and down. At a
        // width of 640 that is 40 per frame and 160 in total.
        Vector2 step = Screen.Width / 16f * direction switch
        {
            "left" => -Vector2.UnitX,
            "right" => Vector2.UnitX,
            "up" => Vector2.UnitY,
            "down" => -Vector2.UnitY,
            _ => throw new InvalidDataException($"'{direction}' is none of left, right, up and down"),
        };
        var position = new Vector2(Screen.Width / 2f, Screen.Height / 3f);
        Input.AddTouch(new(0, TouchPhase.Began, position, 1));
        for (int i = 0; i < 4; i++)
        {
            Step();
            Input.AddTouch(new(0, TouchPhase.Moved, position += step, 1));
        }
        // Lets the game see the last move before the finger is lifted.
        Step();
        Input.AddTouch(new(0, TouchPhase.Ended, position, 1));
    }

    /// <summary>
    /// Half a frame of tolerance keeps rounding errors from adding a frame. For 0.1 seconds the
    /// limit is about 0.092: after five frames the time is 0.083, so a sixth is played, and at
    /// about 0.1 the loop ends.
    /// </summary>
    private void StepUntil(double seconds)
    {
        while (Clock.ForegroundTime < seconds - FrameSeconds / 2) PlayFrame();
    }

    private static void StartChase(int robberIndex)
    {
        RunStarter.StartChase();
        // With 0 the chase stays as StartChase began it. A higher number puts that robber on the
        // home street.
        if (robberIndex > 0) PelloranGame.Current.Run.CreateRobberForRobbery(robberIndex, StreetMap.HomeStreetIndex, 0);
    }

    /// <summary>Lets a ball (500 to 503) or another thing (700 to 706) fly at the robber's back.</summary>
    private static void ThrowAtRobber(string name)
    {
        // The first digit chooses the tag: 5 makes a ball, everything else counts as a bottle.
        var sceneObject = new SceneObject(name) { Tag = name[0] == '5' ? Constants.BallTag : Constants.BottleTag };
        Vector3 direction = PelloranGame.Current.Run.Robber.Runner.Direction;
        // Starts behind the robber and slightly above the origin of his model, then flies in his
        // direction without falling. There has to be a robber with a model.
        sceneObject.Position = PelloranGame.Current.Run.Robber.Model!.Position + 0.3f * WorldSpace.Up - direction;
        sceneObject.Add(new BoxCollider { Size = new(0.1f) });
        sceneObject.Add(new Body { Velocity = 12 * direction, HasGravity = false });
    }

    /// <summary>Places the robber in front of the hero, running towards him.</summary>
    private static void PlaceRobberBeforeHero()
    {
        const int waypointsAhead = 6;
        RunnerPath game = PelloranGame.Current.Hero.Path;
        // On a reversed street the waypoints count down. If the next one is 10, the robber is
        // placed at 16, or at 4 on a reversed street. He gets the opposite direction to the
        // hero's, so the two meet.
        int waypointIndex = game.NextWaypointIndex + (game.IsStreetReversed ? -waypointsAhead : waypointsAhead);
        PelloranGame.Current.Run.Robber.PlaceOnStreet(game.CurrentStreetIndex, waypointIndex, !game.IsStreetReversed, laneOffset: 0.4f);
    }

    /// <summary>
    /// False while the figure or its animator doesn't exist, so "until" also waits for a figure
    /// that appears later.
    /// </summary>
    private static bool IsFigureInState(string name, string stateName, float maxDistance) =>
        Scene.Find(name) is { } figure && figure.Get<Animator>()?.IsInState(stateName) == true
        && Vector3.Distance(figure.Position, PelloranGame.Current.Hero.Model.Position) < maxDistance;

    /// <summary>
    /// Checks the condition before the first frame, so nothing is played if it is already met. The
    /// limit counts game time and keeps a condition that never comes true from running forever.
    /// </summary>
    private void PlayUntil(Func<bool> condition, string line)
    {
        double latestTime = Clock.ForegroundTime + MaxWaitSeconds;
        while (!condition())
        {
            if (Clock.ForegroundTime > latestTime)
                throw new InvalidDataException($"The condition was never met (screen {Screens.CurrentScreen}, top dialog {Dialogs.Topmost?.Name}): {line}");
            PlayFrame();
        }
    }

    // Plays one frame.
    private void PlayFrame()
    {
        PelloranGame game = PelloranGame.Current;
        if (followsRobber)
        {
            if (game.Hero.Path.CurrentStreetIndex != lastStreetIndex)
            {
                // Counts a street once, when the hero comes onto it.
                lastStreetIndex = game.Hero.Path.CurrentStreetIndex;
                passedStreetCount++;
            }
            // Steering is off while the count is 0, 7, 14 and so on, so the hero runs straight on
            // there and misses the turn. If no street leads straight on, steering stays on.
            game.IsAutoSteering = passedStreetCount % TurnsPerMissedTurn != 0
                || !game.Hero.Path.GetNextStreet(Side.Straight).Exists;
            // Refills the robber's energy below a fifth, so that it doesn't run out while he is
            // followed, unless the script says "tire".
            if (!doesRobberTire && game.Run is { HasRobber: true, Robber.EnergyLevel: < 0.2f }) game.Run.Robber.Pace.RestoreFullEnergy();
        }
        // All of this has to happen before Step, so that the protection, the bot's input and the
        // opponents' progress count in this frame.
        if (followsRobber || isHeroProtected) ProtectHero(game.Run);
        if (bot is not null && Screens.IsInRun) bot.PlayFrame();
        foreach (SimulatedRacer opponent in opponents) opponent.AdvanceRaceTo(Clock.RealTime);
        Step();
    }

    /// <summary>Protects the hero from obstacles and from losing energy in the next frame. The shield is neither visible nor audible.</summary>
    private static void ProtectHero(Run run)
    {
        // Called before each frame, so a shield that has run out is replaced before the next step.
        // One second is enough, and it soon ends by itself once the calls stop.
        if (!run.ActivePowerUps.HasShield) run.ActivePowerUps[PowerUpKind.Shield].Start(durationSeconds: 1);
        run.Energy.SetStartLevel(1);
    }

    private static void Step()
    {
        // Waits for files, so that loading takes no game time.
        while (Scene.IsLoading)
        {
            // No frames are played while waiting, so the actions posted to the main thread have to
            // run here. Loading that depends on them would otherwise never end.
            Thread.Sleep(1);
            MainThread.RunPostedActions();
        }
        Frame.Step(FrameSeconds);
        Frame.DrawOverlay();
        soundRecorder?.RecordFrame();
    }

    // ---- A single object, scene or panel

    private void ShowAlone(string path)
    {
        // The beginning of the path decides how it is loaded. Everything without one of these two
        // prefixes is a prefab.
        bool isScene = path.StartsWith("Scenes/", StringComparison.Ordinal), isPanel = path.StartsWith("panels/", StringComparison.Ordinal);
        Start.ResetGame();
        Texts.Load("English");
        Physics.GroundHeight = isScene ? RoadHeight : 0;
        if (isScene) Scene.Load(path["Scenes/".Length..]);
        else if (isPanel) Panel.LoadWithoutComponents(path["panels/".Length..]).IsActive = true;
        else if (Content.LoadPrefab(path)?.CreateObject() is { } sceneObject) sceneObject.IsActive = true;
        else Log.Error($"{path} doesn't exist");

        // One frame in advance, so that models and pictures are loaded.
        Step();
        // The game itself only shows the streets near the hero.
        if (isScene) foreach (SceneObject street in Scene.Find("Terrian")!.Children) street.IsActive = true;
        (Vector3 lowCorner, Vector3 highCorner) = GetVisibleBounds();
        // The ground lies at 0, or lower if the object reaches below it: a lowest point of -0.4
        // moves it to -0.4, one of 0.3 leaves it at 0.
        if (!isScene && !isPanel) CreateGround(Math.Min(0, lowCorner.Y));
        Vector3 target = options.CameraTarget ?? (lowCorner + highCorner) / 2;
        // The diagonal of the bounds. The minimum keeps the camera at a distance from tiny
        // objects.
        float size = Math.Max(0.05f, (highCorner - lowCorner).Length());
        // By default the camera is in front of the target, to the side and above, at about 1.23
        // times the diagonal. For a diagonal of 2 the offset is (1.1, 0.9, 2).
        Camera camera = new SceneObject("Eye") { Position = options.CameraPosition ?? target + new Vector3(0.55f, 0.45f, 1) * size }.Add<Camera>();
        camera.FieldOfView = options.FieldOfView ?? (options.CameraPosition is null ? 50 : 60);
        camera.DrawOrder = 100;
        camera.Object.LookAt(target);
        // Replaces the direction towards the target, so that a panel is seen straight on and not
        // at an angle.
        if (isPanel) camera.Object.LookAt(camera.Object.Position + WorldSpace.Forward);
        StepUntil(options.SecondsBeforePicture);
        SavePicture(Path.GetFileName(path));
    }

    private static (Vector3 Low, Vector3 High) GetVisibleBounds()
    {
        // The corners start the wrong way round, so that the first mesh replaces both. If there is
        // none, they stay that way, which the last line recognizes.
        var lowCorner = new Vector3(float.MaxValue);
        var highCorner = new Vector3(float.MinValue);
        foreach (MeshRenderer meshRenderer in MeshRenderer.VisibleRenderers)
        {
            if (meshRenderer.Mesh is null) continue;
            // A skinned mesh is moved by its bones and not by its object, so the first bone stands
            // for the whole mesh. The matrix leads from the mesh to the bone and then to the
            // world.
            Matrix4x4 transform = meshRenderer.Mesh.SkinningData is { } skin && meshRenderer.Bones.Length > 0
                ? skin.InverseBindMatrices[0] * meshRenderer.Bones[0].LocalToWorldMatrix : meshRenderer.Object.LocalToWorldMatrix;
            (Vector3 a, Vector3 b) = meshRenderer.Mesh.GetWorldBounds(transform);
            lowCorner = Vector3.Min(lowCorner, a);
            highCorner = Vector3.Max(highCorner, b);
        }
        // Without a visible mesh, a cube of size 1 around the origin is used, so that the camera
        // still gets a usable target and distance.
        return lowCorner.X <= highCorner.X ? (lowCorner, highCorner) : (-Vector3.One / 2, Vector3.One / 2);
    }

    private static void CreateGround(float height)
    {
        const float halfSize = 12;
        const uint grey = 0x04A6A29E;
        // Slightly lower than asked, so that the ground doesn't coincide with the underside of an
        // object at the same height.
        var meshRenderer = new SceneObject("Ground") { Position = new(0, height - 0.001f, 0) }.Add<MeshRenderer>();
        meshRenderer.Material = new() { ShaderName = "town" };
        // A square of 24 by 24 from two triangles, which share the diagonal between corners 0 and
        // 2.
        meshRenderer.Mesh = new Mesh
        {
            VertexPositions = [new(-halfSize, 0, -halfSize), new(-halfSize, 0, halfSize), new(halfSize, 0, halfSize), new(halfSize, 0, -halfSize)],
            VertexNormals = [Vector3.UnitY, Vector3.UnitY, Vector3.UnitY, Vector3.UnitY],
            VertexColors = [grey, grey, grey, grey],
            TriangleIndices = [0, 2, 1, 0, 3, 2],
            LocalBounds = (new(-halfSize, 0, -halfSize), new(halfSize, 0, halfSize)),
        };
    }

    // ---- Pictures

    private void SavePicture(string name)
    {
        BeginDrawing();
        ClearBackground(Raylib_cs.Color.Black);
        renderer.DrawFrame();
        screenshot.CaptureFrame();
        int width = GetRenderWidth(), height = GetRenderHeight();
        // The pixels are read from the bound framebuffer, so that of the screenshot has to be
        // bound first, and released before drawing ends.
        Rlgl.EnableFramebuffer(screenshot.FramebufferId);
        byte* pixels = Rlgl.ReadScreenPixels(width, height);
        Rlgl.DisableFramebuffer();
        EndDrawing();

        // An empty picture is still saved, but the error makes Run return false. This check has to
        // come before UnloadImage, which frees the pixels.
        if (IsEmpty(new(pixels, width * height * 4))) Log.Error($"The picture {name} is empty");
        string file = Path.GetFullPath(Path.Combine(options.OutputFolder, name + ".png"));
        var image = new Raylib_cs.Image { Data = pixels, Width = width, Height = height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };
        ExportImage(image, file);
        UnloadImage(image);
        Console.WriteLine(file);
    }

    // A picture with fewer than 8 colours is empty. Even the sky alone has a few hundred.
    private static bool IsEmpty(ReadOnlySpan<byte> pixels)
    {
        var colors = new HashSet<int>();
        // Looks at every seventh pixel, which is 28 bytes further, and ignores the alpha value. At
        // a width of 640, which 7 doesn't divide, the examined columns shift from row to row.
        for (int i = 0; i < pixels.Length; i += 4 * 7) colors.Add(pixels[i] << 16 | pixels[i + 1] << 8 | pixels[i + 2]);
        return colors.Count < 8;
    }

    private void CountErrors(LogLevel level, string line)
    {
        // The window library only warns if it can't save a picture, for example because the disk is full.
        if (level == LogLevel.Error || line.StartsWith("FILEIO", StringComparison.Ordinal)) errorCount++;
    }
}
