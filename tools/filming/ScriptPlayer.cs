using System.Globalization;
using System.Numerics;
using Desktop;
using Engine;
using Game;
using Raylib_cs;
using static Raylib_cs.Raylib;
using Camera = Engine.Camera;
using Mesh = Engine.Mesh;

namespace Filming;

/// <summary>
/// Plays the game by a script and saves pictures of it. Each frame has the same game time, and only the requested frames are drawn. So the pictures
/// are the same on a slow machine without a graphics card.
/// </summary>
internal sealed unsafe class ScriptPlayer(FilmingOptions wishes)
{
    private const float FrameSeconds = 1 / 60f;
    private const float RoadHeight = 0.04f;

    private const double LongestWait = 7200;
    private const int MissedTurn = 7;

    private readonly Renderer painter = new(smoothsEdges: true);
    private readonly Screenshot screenshot = new();

    // Whether the hero follows the robber automatically (except at every seventh corner), can't be hurt or get tired, and whether the robber gets
    // tired.
    private bool follows, unharmed, tires;
    private int street, streets;

    private BotPlayer? player;
    private List<SimulatedRacer> rivals = [];

    // Static, because the static method Step needs it.
    private static SoundRecorder? ears;

    private int errors;

    /// <summary>Takes all pictures. Returns false if an error was logged or a picture is empty.</summary>
    internal bool Run()
    {
        Log.LineWritten += Count;
        painter.WaitForTextures();
        Directory.CreateDirectory(wishes.Folder);
        foreach (string path in wishes.Shown) Show(path);
        if (wishes.Sound is { } sound) ears = new(sound, FrameSeconds);
        if (wishes.Script is { } script) Play(File.ReadAllLines(script));
        ears?.Dispose();
        ears?.Hearing.Print();
        return errors == 0;
    }

    // ---- A script

    private void Play(string[] lines)
    {
        Start.ResetGame();
        Start.InstallServices();
        // Without a server the network is simulated, but all requests fail. So videos are available, and leaderboards show that they are empty.
        if (wishes.Server is { } address) OnlineServices.Connect(ServerAddress.Parse(address), address);
        else Web.NetworkOverride = static (_, _, _) => null;
        Start.OpenLoadingScreen();
        foreach (string line in lines)
        {
            string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0].StartsWith('#')) continue;
            double seconds = double.Parse(words[0], CultureInfo.InvariantCulture);
            StepTo(words[0][0] == '+' ? Clock.ForegroundTime + seconds : seconds);
            Do(line, words[1..]);
        }
    }

    private void Do(string line, string[] words)
    {
        switch (words)
        {
            case ["speaks", var code]: Device.SetLanguageFromCode(code); break;
            case ["tap", var x, var y]: Tap(new(Screen.WindowArea.X + Number(x), Screen.Height - Screen.WindowArea.Y - Number(y))); break;
            case ["tap", var widget]: TapOn(widget); break;
            case ["swipe", var way]: Swipe(way); break;
            case ["key", var key] when Enum.TryParse(key, true, out Key known):
                Input.PressKey(known);
                Input.ReleaseKey(known);
                break;
            case ["type", ..]:
                foreach (char letter in line[(line.IndexOf("type ", StringComparison.Ordinal) + 5)..]) Input.TypeCharacter(letter);
                break;
            case ["street", var street, .. var way]: RunOn(int.Parse(street, CultureInfo.InvariantCulture), way is ["back"]); break;
            case ["lay", var thing, var ahead, .. var aside]: Lay(thing, Number(ahead), aside is [var right] ? Number(right) : 0); break;
            case ["takes", var thing, var number]:
                SceneObject taken = Lay(thing, 0, 0);
                taken.Name = number;
                QEL_GameView.pHero._OnTriggerEnter(taken.Get<Collider>()!);
                break;
            case ["picture", var name]: Save(name); break;
            case ["open", var level]: Open(int.Parse(level, CultureInfo.InvariantCulture)); break;
            case ["level", var level]:
                Open(int.Parse(level, CultureInfo.InvariantCulture));
                QEL_GameView.HomeScreenCanvas!.IsActive = QEL_GameView.MissionEndCanvas!.IsActive = QEL_GameView.ChaseEndCanvas!.IsActive = false;
                QEL_GameView.mission_ButtonEvents(QEL_GameView.pMapObj.getUnlockedLevel() - 1);
                break;
            case ["plays"]:
                player = new SkilledBot(QEL_GameView.pHero);
                FollowNoMore();
                break;
            case ["learns"]: player = new BeginnerBot(QEL_GameView.pHero, seed: 1); break;
            case ["follows"]: follows = true; break;
            case ["alone"]:
                player = null;
                FollowNoMore();
                break;
            case ["chase", .. var who]:
                Chase(who is [var robber] ? int.Parse(robber, CultureInfo.InvariantCulture) : 0);
                follows = true;
                break;
            case ["screen", var number]:
                QEL_GameView.HomeScreenCanvas!.IsActive = false;
                QEL_GameView.setScreenMode(int.Parse(number, CultureInfo.InvariantCulture));
                break;
            case ["wheel"]:
                QEL_GameView.HomeScreenCanvas!.IsActive = QEL_GameView.ShopScreenCanvas.IsActive = false;
                QEL_GameView.OpenLuckyWheel();
                break;
            case ["greets", var card]:
                StartUpAlerts.ChooseAlert(int.Parse(card, CultureInfo.InvariantCulture));
                QEL_GameView.StartupAlertCanvas.IsActive = true;
                break;
            case ["offers", "breath"]: QEL_GameView.GameEndTypeInappCanvas.IsActive = true; break;
            case ["offers", var card]: QEL_GameView.ShowGameEndAlert(int.Parse(card, CultureInfo.InvariantCulture)); break;
            case ["knows", var count]: Know(int.Parse(count, CultureInfo.InvariantCulture)); break;
            case ["rates"]: QEL_GameView.pRateit.InitAskRateit(); break;
            case ["unharmed"]: unharmed = true; break;
            case ["tire"]: tires = true; break;
            case ["meet"]: Meet(); break;
            case ["hero", var place]: QEL_GameView.pHero.changeCharacter(int.Parse(place, CultureInfo.InvariantCulture)); break;
            case ["hit", var thing]: Hit(thing); break;
            case ["owns", var count, var what]: Own(int.Parse(count, CultureInfo.InvariantCulture), what); break;
            case ["until", var shown]: Await(() => Scene.Find(shown) is not null, line); break;
            case ["until", var thing, "near"]: Await(() => MeshRenderer.VisibleRenderers.Any(view => LiesAhead(view.Object, thing)), line); break;
            case ["until", var who, var state, .. var near]: Await(() => Is(who, state, near is [var away] ? Number(away) : float.MaxValue), line); break;
            case ["rivals", var count, var level, var seconds]: Invite(int.Parse(count, CultureInfo.InvariantCulture), int.Parse(level, CultureInfo.InvariantCulture), int.Parse(seconds, CultureInfo.InvariantCulture)); break;
            case ["tools"]: TestingScript.ToggleTools(); break;
            case ["window", var size]:
                (int width, int height) = Options.ParseSize(size);
                Window.Resize(width, height);
                Window.UpdateSize();
                break;
            case ["stands", var league, var races, var points]: Stand(new(int.Parse(league, CultureInfo.InvariantCulture), int.Parse(races, CultureInfo.InvariantCulture), int.Parse(points, CultureInfo.InvariantCulture))); break;
            case ["cut"]: ((IRoomListener)QEL_GameView.pMP_timer.Session).OnDisconnected(DisconnectReason.ConnectionLost); break;
            case ["end"]: break;
            default: throw new InvalidDataException($"Unknown command in the script: {line}");
        }
    }

    private void FollowNoMore() => follows = QEL_GameView.pHero.bAutoMaticModefrTesting = QEL_GameView.pHero.bInvisibleMode = false;

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    private static bool LiesAhead(SceneObject thing, string what) =>
        (thing.Tag == what || thing.Name.StartsWith(what, StringComparison.Ordinal))
        && QEL_GameView.pHero.player.WorldToLocal(thing.Position) is { X: > -1 and < 1, Z: > 1 and < 3.5f };

    private static void RunOn(int street, bool back)
    {
        const int mission = 5;
        QEL_GameView.pHero.StartMissionWithoutDialog(mission);
        QEL_GameView.pHero.PlaceHeroOnStreet(street, back);
    }

    /// <summary>Marks all levels before this one as completed.</summary>
    private static void Open(int level)
    {
        const int lessons = 5;
        QEL_GameView.pMapObj.levUnlockPoints(level - 1);
        if (level > lessons) QEL_GameView.pHero.nTutorial = 1;
    }

    // Fills the leaderboards of friends and of the world. The player is the last one on both.
    private static void Know(int count)
    {
        string[] names = ["Anna", "Björn", "Chloé", "Diego", "Ewa", "Феликс", "さくら", "Harriet-Josephine"];
        QEL_Hero hero = QEL_GameView.pHero;
        hero.playerID = "ME";
        string Id(int i) => i == count - 1 ? "ME" : names[i % names.Length];
        hero.FriendsList_Mission = hero.FriendsList_Chase =
            [.. Enumerable.Range(0, count).Select(i => new QEL_FriendsList { fbid = Id(i), name = Id(i), score = $"{(count - i) * 12345}", rank = i + 1 })];
        hero.Mission_Global = hero.Chase_Global =
            [.. Enumerable.Range(0, count).Select(i => new QEL_FriendsList.LeaderBoard_Global { UID = Id(i), Name = Id(i), Score = (count - i) * 123456, Rank = Id(i) == "ME" ? 1742 : i + 1 })];
        ChaseEndManager.OneTimecall = MissionEndManager.OnetimeCall = true;
    }

    private static void Own(int count, string what)
    {
        if (what == "lives") QEL_GameView.pHero.pQEl_LifeCalc.nCurLifeCount = count;
        else if (what == "keys") QEL_Constants.nTotKeysCount = count;
        else if (what == "coins") QEL_Constants.nTotNoOfCoins = count;
        else throw new InvalidDataException($"'{what}' is none of lives, keys and coins");
    }

    private static SceneObject Lay(string thing, float ahead, float right)
    {
        SceneObject hero = QEL_GameView.pHero.player, made = Content.LoadPrefab(thing)?.CreateObject() ?? throw new InvalidDataException($"The object {thing} doesn't exist");
        (made.Position, made.Rotation) = ((hero.Position + hero.Forward * ahead + hero.Right * right) with { Y = RoadHeight }, hero.Rotation);
        return made;
    }

    // Creates the rivals before the player, so that their room decides the race. The player finds it by pressing Play.
    private void Invite(int count, int level, int seconds)
    {
        string[] names = ["Mila", "Jorge", "Aiko", "Tunde", "Zoë", "Ravi", "Christopher-John"];
        var here = new LocalRoomService(static () => 1000 + Clock.RealTime);
        Server.RoomServiceOverride = here;
        Server.SetCurrent("http://localhost", "", isLocal: true);
        QEL_GameView.sMP_RoomProb = "100~0~0"; // read again when the remote settings arrive
        QEL_GameView.RaceData.MP_League_RemoteConfigData();
        var games = new RecordedGamePlatform { IsSignedIn = true, RowsByLeaderboard = { [QEL_GameView.RaceLeaderboardId] = [.. names.Select(static (name, i) => new LeaderboardRow(name, i + 1, 90000 - 7000 * i)), new("me", 41, 260)] } };
        foreach (string name in names) games.PlayerNamesById[name] = name;
        Services.GamePlatform = games;
        bool chase = QEL_GameView.getMP_MissionType(level) == (int)MissionTypes.MP_MT_EndlessRun;
        rivals = [.. Enumerable.Range(0, count).Select(i => new SimulatedRacer(here, new Random(i), 8, seconds, names[i % names.Length]) { Level = level, PointsPerScore = chase ? 900 : 1 })];
    }

    private static void Stand(LeagueProgress place)
    {
        QEL_Preference store = QEL_Preference.getInstance();
        store._Set(QEL_Constants.playerPref_MP_LeagueNum, place.League);
        store._Set(QEL_Constants.playerPref_MP_LevelNum, place.Level);
        store._Set(QEL_Constants.playerPref_MP_Points, place.Points);
        QEL_GameView.RaceData.LeagueProgress = place;
        (QEL_GameView.RaceData.nPrevLeague, QEL_GameView.RaceData.nPrevLevel) = (place.League, place.Level);
    }

    private static void TapOn(string widget)
    {
        if (Scene.Find(widget)?.Get<Widget>() is { } found) Tap(found.GetScreenPosition());
        else Log.Error($"The widget '{widget}' is not visible");
    }

    private static void Tap(Vector2 at)
    {
        Input.AddTouch(new(0, TouchPhase.Began, at, 1));
        Step();
        Input.AddTouch(new(0, TouchPhase.Ended, at, 1));
    }

    private static void Swipe(string way)
    {
        Vector2 step = Screen.Width / 16f * way switch
        {
            "left" => -Vector2.UnitX,
            "right" => Vector2.UnitX,
            "up" => Vector2.UnitY,
            "down" => -Vector2.UnitY,
            _ => throw new InvalidDataException($"'{way}' is none of left, right, up and down"),
        };
        var at = new Vector2(Screen.Width / 2f, Screen.Height / 3f);
        Input.AddTouch(new(0, TouchPhase.Began, at, 1));
        for (int i = 0; i < 4; i++)
        {
            Step();
            Input.AddTouch(new(0, TouchPhase.Moved, at += step, 1));
        }
        Step();
        Input.AddTouch(new(0, TouchPhase.Ended, at, 1));
    }

    private void StepTo(double seconds)
    {
        while (Clock.ForegroundTime < seconds - FrameSeconds / 2) Play();
    }

    private static void Chase(int robber)
    {
        QEL_GameView.HomeScreenCanvas!.IsActive = false;
        QEL_GameView.Chase_ButtonEvents();
        if (robber > 0) QEL_GameView.pHero.ChasingMode_AIPlayerInfoSel(robber, StreetMap.HomeStreetIndex, 0);
    }

    /// <summary>Lets a ball (500 to 503) or another thing (700 to 706) fly at the robber's back.</summary>
    private static void Hit(string name)
    {
        var thing = new SceneObject(name) { Tag = name[0] == '5' ? QEL_Constants.Tag_KickObj : QEL_Constants.Tag_ThrowObj };
        Vector3 ahead = QEL_AIPlayer.AI_movingDirOfPlayer;
        thing.Position = QEL_AIPlayer.AI_Player!.Position + 0.3f * WorldSpace.Up - ahead;
        thing.Add(new BoxCollider { Size = new(0.1f) });
        thing.Add(new Body { Velocity = 12 * ahead, HasGravity = false });
    }

    /// <summary>Places the robber in front of the hero, running towards him.</summary>
    private static void Meet()
    {
        const int waypointsAhead = 6;
        QEL_PathInfo hero = QEL_GameView.pHero.PlayerObj;
        int at = hero.NextWaypointIndex + (hero.bTraverseReverse ? -waypointsAhead : waypointsAhead);
        QEL_AIPlayer.PlaceOnStreet(hero.currentPathIndex, at, !hero.bTraverseReverse, laneOffset: 0.4f);
    }

    private static bool Is(string who, string state, float away) =>
        Scene.Find(who) is { } figure && figure.Get<Animator>()?.IsInState(state) == true
        && Vector3.Distance(figure.Position, QEL_GameView.pHero.player.Position) < away;

    private void Await(Func<bool> condition, string line)
    {
        double latest = Clock.ForegroundTime + LongestWait;
        while (!condition())
        {
            if (Clock.ForegroundTime > latest) throw new InvalidDataException($"The condition was never met (screen {QEL_GameView.CurrentScreen}, top dialog {Dialogs.Topmost?.Name}): {line}");
            Play();
        }
    }

    private void Play()
    {
        QEL_Hero hero = QEL_GameView.pHero;
        if (follows)
        {
            if (hero.PlayerObj.currentPathIndex != street) (street, streets) = (hero.PlayerObj.currentPathIndex, streets + 1);
            hero.bAutoMaticModefrTesting = streets % MissedTurn != 0 || hero.PlayerObj.findPathBasedInput(street, hero.PlayerObj.bTraverseReverse, 0)[0] < 0;
            if (!tires && QEL_AIPlayer.AI_PlayerObj is { nEnergyMeter: < 0.2f } robber) robber.nEnergyMeter = 1;
        }
        if (follows || unharmed) (hero.bInvisibleMode, hero.PlayerObj.nEnergyMeter) = (true, 1);
        if (QEL_GameView.IsInRun) player?.PlayFrame();
        foreach (SimulatedRacer rival in rivals) rival.StepRace(Clock.RealTime);
        Step();
    }

    private static void Step()
    {
        // Waits for files, so that loading takes no game time.
        while (Scene.IsLoading)
        {
            Thread.Sleep(1);
            MainThread.RunPostedActions();
        }
        Frame.Step(FrameSeconds);
        Frame.DrawOverlay();
        ears?.RecordFrame();
    }

    // ---- A single object, scene or panel

    private void Show(string path)
    {
        bool scene = path.StartsWith("Scenes/", StringComparison.Ordinal), panel = path.StartsWith("panels/", StringComparison.Ordinal);
        Start.ResetGame();
        Panel.Translator = static key => key;
        Physics.GroundHeight = scene ? RoadHeight : 0;
        if (scene) Scene.Load(path["Scenes/".Length..]);
        else if (panel) Panel.LoadWithoutComponents(path["panels/".Length..]).IsActive = true;
        else if (Content.LoadPrefab(path)?.CreateObject() is { } made) made.IsActive = true;
        else Log.Error($"{path} doesn't exist");

        // One frame in advance, so that models and pictures are loaded.
        Step();
        (Vector3 low, Vector3 high) = Bounds();
        if (!scene && !panel) LayGround(Math.Min(0, low.Y));
        Vector3 middle = wishes.To ?? (low + high) / 2;
        float size = Math.Max(0.05f, (high - low).Length());
        Camera eye = new SceneObject("Eye") { Position = wishes.From ?? middle + new Vector3(0.55f, 0.45f, 1) * size }.Add<Camera>();
        eye.FieldOfView = wishes.FieldOfView ?? (wishes.From is null ? 50 : 60);
        eye.DrawOrder = 100;
        eye.Object.LookAt(middle);
        if (panel) eye.Object.LookAt(eye.Object.Position + WorldSpace.Forward);
        StepTo(wishes.Seconds);
        Save(Path.GetFileName(path));
    }

    private static (Vector3 Low, Vector3 High) Bounds()
    {
        var low = new Vector3(float.MaxValue);
        var high = new Vector3(float.MinValue);
        foreach (MeshRenderer view in MeshRenderer.VisibleRenderers)
        {
            if (view.Mesh is null) continue;
            Matrix4x4 place = view.Mesh.SkinningData is { } skin && view.Bones.Length > 0 ? skin.InverseBindMatrices[0] * view.Bones[0].LocalToWorldMatrix : view.Object.LocalToWorldMatrix;
            (Vector3 a, Vector3 b) = view.Mesh.GetWorldBounds(place);
            (low, high) = (Vector3.Min(low, a), Vector3.Max(high, b));
        }
        return low.X <= high.X ? (low, high) : (-Vector3.One / 2, Vector3.One / 2);
    }

    private static void LayGround(float height)
    {
        const float half = 12;
        const uint grey = 0x04A6A29E;
        var view = new SceneObject("Ground") { Position = new(0, height - 0.001f, 0) }.Add<MeshRenderer>();
        view.Material = new() { ShaderName = "town" };
        view.Mesh = new Mesh
        {
            Positions = [new(-half, 0, -half), new(-half, 0, half), new(half, 0, half), new(half, 0, -half)],
            Normals = [Vector3.UnitY, Vector3.UnitY, Vector3.UnitY, Vector3.UnitY],
            VertexColors = [grey, grey, grey, grey],
            TriangleIndices = [0, 2, 1, 0, 3, 2],
            Bounds = (new(-half, 0, -half), new(half, 0, half)),
        };
    }

    // ---- Pictures

    private void Save(string name)
    {
        BeginDrawing();
        ClearBackground(Raylib_cs.Color.Black);
        painter.DrawFrame();
        screenshot.Take();
        int width = GetRenderWidth(), height = GetRenderHeight();
        Rlgl.EnableFramebuffer(screenshot.FramebufferId);
        byte* pixels = Rlgl.ReadScreenPixels(width, height);
        Rlgl.DisableFramebuffer();
        EndDrawing();

        if (IsEmpty(new(pixels, width * height * 4))) Log.Error($"The picture {name} is empty");
        string file = Path.GetFullPath(Path.Combine(wishes.Folder, name + ".png"));
        var image = new Raylib_cs.Image { Data = pixels, Width = width, Height = height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };
        ExportImage(image, file);
        UnloadImage(image);
        Console.WriteLine(file);
    }

    // A picture with fewer than 8 colours is empty. Even the sky alone has a few hundred.
    private static bool IsEmpty(ReadOnlySpan<byte> pixels)
    {
        var colors = new HashSet<int>();
        for (int i = 0; i < pixels.Length; i += 4 * 7) colors.Add(pixels[i] << 16 | pixels[i + 1] << 8 | pixels[i + 2]);
        return colors.Count < 8;
    }

    private void Count(LogLevel level, string line)
    {
        if (level == LogLevel.Error) errors++;
    }
}
