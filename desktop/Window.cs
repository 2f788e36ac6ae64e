using System.Globalization;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using Engine;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Desktop;

/// <summary>The window on the player's desktop. The game's picture is fitted into it, whatever its size.</summary>
internal sealed class Window : IDisposable
{
    private const int SmallestWidth = 320, SmallestHeight = 480;
    private const int FirstWidth = 1280, FirstHeight = 720;

    // The first window takes this share of the desktop, so that one sees it is a window.
    private const float FirstShare = 0.9f;

    // What a title and a task bar take from the desktop's height.
    private const int RoomForBars = 60;

    private const double SecondsOfRest = 1;

    private static string PlaceFile => Path.Combine(Store.Folder, "window.txt");

    private static bool toggled;
    private static (int Width, int Height) measured;

    private readonly bool remembers;
    private Place place;
    private Place? kept;
    private double changed, asked;
    private bool hadFocus;

    internal unsafe Window(Options options)
    {
        SetTraceLogLevel(TraceLogLevel.Warning);
        SetTraceLogCallback(&Hear);
        // Always: the window library would sleep while the window is small, through a race and through the system's wish to end.
        // Hidden: nobody sees it take its size.
        SetConfigFlags(ConfigFlags.VSyncHint | ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | ConfigFlags.HiddenWindow);
        remembers = options.Size is null;
        place = (remembers ? Remembered() : null) ?? new Place(options.Size?.Width ?? FirstWidth, options.Size?.Height ?? FirstHeight, null, null, false);

        // Read while the system opens the window.
        Task<Raylib_cs.Image> icon = Task.Run(static () => ReadPicture("UI/icon"));
        InitWindow(place.Width, place.Height, "Pelloran");
        MouseButton.Listen();
        SetExitKey(KeyboardKey.Null);
        SetWindowMinSize(SmallestWidth, SmallestHeight);
        if (remembers) Arrange();
        SetWindowIcon(icon.Result);
        UnloadImage(icon.Result);
        ClearWindowState(ConfigFlags.HiddenWindow);

        Screen.Set(GetRenderWidth(), GetRenderHeight());
        Measure();
    }

    /// <summary>Tells the game which size the window has now, and answers whether that is news.</summary>
    internal static bool Measure()
    {
        (int width, int height) = (GetRenderWidth(), GetRenderHeight());
        // Some systems leave it without a pixel while it is small.
        if ((width, height) == measured || width < 1 || height < 1) return false;
        measured = (width, height);
        Screen.Follow((float)width / height);
        Display.Density = (float)height / Screen.Height;
        return true;
    }

    /// <summary>So many pictures a second the monitor shows on which the window is; 0: it doesn't tell.</summary>
    internal int Beat { get; private set; }

    internal static bool Away => IsWindowMinimized() || IsWindowHidden();

    /// <summary>The window has had the player's eyes on it and lost them.</summary>
    internal bool LostFocus
    {
        get
        {
            hadFocus |= IsWindowFocused();
            return hadFocus && !IsWindowFocused();
        }
    }

    /// <summary>From the mouse's place to the game's pixels from the bottom left.</summary>
    internal static Vector2 ToScreen(Vector2 mouse)
    {
        float scale = (float)Screen.Height / Math.Max(1, GetScreenHeight());
        return new(mouse.X * scale - Screen.Beside, Screen.Height - mouse.Y * scale);
    }

    internal static void Resize(int width, int height)
    {
        SetWindowSize(width, height);
        AwaitSize();
    }

    internal static void ToggleFullScreen()
    {
        ToggleBorderlessWindowed();
        ClearWindowState(ConfigFlags.TopmostWindow); // other programs may come before it
        toggled = true;
    }

    /// <summary>Notes size and place while the window is an ordinary one, and keeps them once it rests: the system may end the game without a word.</summary>
    internal void Notice()
    {
        Place before = place;
        Look();
        if (place != before) changed = GetTime();
        else if (place != kept && GetTime() > changed + SecondsOfRest) Remember();

        // It may be on another monitor now.
        if (GetTime() < asked + SecondsOfRest) return;
        (Beat, asked) = (GetMonitorRefreshRate(GetCurrentMonitor()), GetTime());
    }

    private void Look()
    {
        bool full = IsWindowState(ConfigFlags.BorderlessWindowMode);
        // The library takes the size at the switch for the old one. Who toggles twice at once would be left with a window as large as the screen.
        if (toggled && !full) PutBack();
        toggled = false;
        if (full || Away || IsWindowMaximized() || CoversMonitor) place = place with { Full = full };
        else
        {
            Vector2 at = GetWindowPosition();
            // A tiling desktop may make it smaller than it wants to be.
            place = new(Math.Max(SmallestWidth, GetScreenWidth()), Math.Max(SmallestHeight, GetScreenHeight()), (int)at.X, (int)at.Y, false);
        }
    }

    public void Dispose()
    {
        Remember();
        CloseWindow();
    }

    // Messages of the window library. Without a window it would go on, and crash.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static unsafe void Hear(int level, sbyte* text, sbyte* values)
    {
        string line = Logging.GetLogMessage((nint)text, (nint)values);
        // Without loudspeakers the game is silent, and that is all.
        if (line.StartsWith("AUDIO", StringComparison.Ordinal))
        {
            Log.Info(line);
            return;
        }
        Log.Warning(line);
        if (!line.Contains("Failed to initialize", StringComparison.Ordinal)) return;
        Console.Error.WriteLine("No window can be opened here. The game needs a screen and OpenGL 3.3.");
        Environment.Exit(1);
    }

    /// <summary>The game's name on the sky, before the game itself is read.</summary>
    internal void ShowFirstPicture()
    {
        int width = GetScreenWidth(), height = GetScreenHeight();
        Raylib_cs.Image picture = ReadPicture("UI/title_pelloran");
        Texture2D title = LoadTextureFromImage(picture);
        UnloadImage(picture);
        SetTextureFilter(title, TextureFilter.Bilinear);

        BeginDrawing();
        DrawRectangleGradientV(0, 0, width, height, new(92, 163, 230, 255), new(191, 222, 245, 255));
        // Where the home screen has it, so that it seems to stay.
        float unit = Canvas.Scale * Display.Density;
        DrawTextureEx(title, new(width / 2f - 100 * unit, 46 * unit), 0, 200 * unit / Math.Max(1, title.Width), Raylib_cs.Color.White);
        EndPicture();
        UnloadTexture(title);
    }

    /// <summary>Shows what was drawn (the double buffer). The library's own end of a picture would also save one into the folder of the game at F12.</summary>
    internal static void EndPicture()
    {
        Rlgl.DrawRenderBatchActive();
        SwapScreenBuffer();
        PollInputEvents();
    }

    private static Raylib_cs.Image ReadPicture(string path) => LoadImageFromMemory(".png", Content.File(path, ".png") is { } file ? File.ReadAllBytes(file) : []);

    // ---- Size and place from one time to the next

    private void Arrange()
    {
        int monitor = GetCurrentMonitor();
        int room = GetMonitorHeight(monitor) - RoomForBars;
        (int width, int height) = (place.Width, place.Height);
        if (place.X is null && room > SmallestHeight)
        {
            height = (int)(room * FirstShare);
            width = Math.Max(SmallestWidth, Math.Min(height * FirstWidth / FirstHeight, (int)(GetMonitorWidth(monitor) * FirstShare)));
        }
        if (room > SmallestHeight && height > room) (width, height) = (Math.Max(SmallestWidth, width * room / height), room);
        if ((width, height) != (place.Width, place.Height))
        {
            Resize(width, height);
            // The library had put the small one into the middle.
            Vector2 corner = GetMonitorPosition(monitor);
            SetWindowPosition((int)corner.X + (GetMonitorWidth(monitor) - width) / 2, (int)corner.Y + (GetMonitorHeight(monitor) - height) / 2);
        }
        if (place is { X: { } x, Y: { } y } && OnSomeMonitor(x + place.Width / 2, y + 20)) SetWindowPosition(x, y);
        if (!place.Full) return;
        ToggleFullScreen();
        AwaitSize();
    }

    // The system takes a moment for it, and the card hears of it with the next picture: the first one would lie in a corner.
    private static void AwaitSize()
    {
        const double longest = 0.3;
        for (double since = GetTime(); !IsWindowResized() && GetTime() < since + longest; WaitTime(0.001)) PollInputEvents();
        EndPicture();
    }

    private void PutBack()
    {
        SetWindowSize(place.Width, place.Height);
        if (place is { X: { } x, Y: { } y }) SetWindowPosition(x, y);
    }

    private static bool CoversMonitor =>
        GetScreenWidth() >= GetMonitorWidth(GetCurrentMonitor()) && GetScreenHeight() >= GetMonitorHeight(GetCurrentMonitor());

    private static bool OnSomeMonitor(int x, int y)
    {
        for (int i = 0; i < GetMonitorCount(); i++)
        {
            Vector2 corner = GetMonitorPosition(i);
            if (x >= corner.X && y >= corner.Y && x < corner.X + GetMonitorWidth(i) && y < corner.Y + GetMonitorHeight(i)) return true;
        }
        return false;
    }

    private static Place? Remembered()
    {
        try
        {
            if (!File.Exists(PlaceFile)) return null;
            string[] words = File.ReadAllText(PlaceFile).Split(' ', StringSplitOptions.TrimEntries);
            int[] numbers = [.. words.Select(static w => int.TryParse(w, CultureInfo.InvariantCulture, out int n) ? n : int.MinValue)];
            if (numbers is [>= SmallestWidth and < 20000, >= SmallestHeight and < 20000, > int.MinValue, > int.MinValue, 0 or 1])
                return new(numbers[0], numbers[1], numbers[2], numbers[3], numbers[4] == 1);

            WholeFile.SetAside(PlaceFile, new InvalidDataException("it tells no place"));
        }
        catch (Exception slip) when (WholeFile.Refused(slip)) { Log.Warning($"the window opens as at first: {slip.Message}"); }
        return null;
    }

    private void Remember()
    {
        kept = place;
        if (!remembers) return;
        string line = FormattableString.Invariant($"{place.Width} {place.Height} {place.X ?? 0} {place.Y ?? 0} {(place.Full ? 1 : 0)}");
        try { WholeFile.Write(PlaceFile, Encoding.UTF8.GetBytes(line)); }
        catch (Exception slip) when (WholeFile.Refused(slip)) { Log.Warning($"the window's place could not be kept: {slip.Message}"); }
    }

    private sealed record Place(int Width, int Height, int? X, int? Y, bool Full);
}
