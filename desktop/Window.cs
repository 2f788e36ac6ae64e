using System.Globalization;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using Engine;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Desktop;

/// <summary>The window of the game. Restores its size and position from the last start, and reports changes of its size to the game.</summary>
internal sealed class Window : IDisposable
{
    internal const int MinWidth = 320, MinHeight = 480;
    private const int DefaultWidth = 1280, DefaultHeight = 720;

    // The share of the desktop's height or width that the window takes at the first start.
    private const float DefaultFractionOfDesktopSize = 0.9f;

    // The height of the title bar and the task bar together, in pixels.
    private const int DesktopBarsHeightPixels = 60;

    // Debounces the saving of the window's position, because it changes continuously while the player moves the window.
    private const double PositionSaveDelaySeconds = 1;

    private const double RefreshRateUpdateIntervalSeconds = 1;

    private static string PositionFilePath => Path.Combine(PlayerFiles.FolderPath, "window.txt");

    private static bool hasToggledFullScreen, wasMaximizedBeforeFullScreen;
    private static (int Width, int Height) lastSize;

    private readonly bool savesWindowPosition;
    private WindowPosition currentPosition;
    private WindowPosition? savedPosition;
    private double lastPositionChangeTime, lastRefreshRateReadTime;
    private bool hasHadFocus;

    internal unsafe Window(Options options)
    {
        SetTraceLogLevel(TraceLogLevel.Warning);
        SetTraceLogCallback(&ReceiveLogMessage);
        // With AlwaysRunWindow, the game continues while its window is minimized, for example during a race. HiddenWindow hides the window until it
        // has its final size.
        SetConfigFlags(ConfigFlags.VSyncHint | ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | ConfigFlags.HiddenWindow);
        savesWindowPosition = options.WindowSize is null;
        (int width, int height) = options.WindowSize ?? (DefaultWidth, DefaultHeight);
        currentPosition = (savesWindowPosition ? ReadPositionFile() : null) ?? new WindowPosition(width, height, null, null, false);

        // The icon is loaded while the system opens the window.
        Task<Raylib_cs.Image> icon = Task.Run(static () => LoadImageFile("UI/icon"));
        InitWindow(currentPosition.Width, currentPosition.Height, "Pelloran");
        MouseButtonEvents.StartRecording();
        SetExitKey(KeyboardKey.Null);
        SetWindowMinSize(MinWidth, MinHeight);
        if (savesWindowPosition) RestoreSavedPosition();
        SetWindowIcon(icon.Result);
        UnloadImage(icon.Result);
        ClearWindowState(ConfigFlags.HiddenWindow);

        Screen.SetSize(GetRenderWidth(), GetRenderHeight());
        UpdateSizeIfChanged();
        Log.Info($"Window: {GetRenderWidth()}x{GetRenderHeight()} pixels, {OpenGl.DriverDescription}");
    }

    /// <summary>Reports the size of the window to the game if it has changed. Returns whether it has changed.</summary>
    internal static bool UpdateSizeIfChanged()
    {
        (int width, int height) = (GetRenderWidth(), GetRenderHeight());
        // On some systems a minimized window has no pixels.
        if ((width, height) == lastSize || width < 1 || height < 1) return false;
        lastSize = (width, height);
        Screen.FitToWindow((float)width / height);
        UserInterface.WindowPixelsPerScreenPixel = (float)height / Screen.Height;
        return true;
    }

    /// <summary>The refresh rate in Hz of the monitor that shows the window, or 0 if it is unknown.</summary>
    internal int MonitorRefreshRate { get; private set; }

    /// <summary>Whether the window is minimized or hidden.</summary>
    internal static bool IsMinimized => IsWindowMinimized() || IsWindowHidden();

    /// <summary>Whether the window has lost the focus. False if it has never had the focus.</summary>
    internal bool HasLostFocus
    {
        get
        {
            hasHadFocus |= IsWindowFocused();
            return hasHadFocus && !IsWindowFocused();
        }
    }

    /// <summary>Converts a position in the window to a position on the game's <see cref="Screen"/>, which is counted from the bottom left.</summary>
    internal static Vector2 ToScreenPosition(Vector2 mousePosition)
    {
        float scale = (float)Screen.Height / Math.Max(1, GetScreenHeight());
        return new(mousePosition.X * scale - Screen.SideMargin, Screen.Height - mousePosition.Y * scale);
    }

    internal static void Resize(int width, int height)
    {
        SetWindowSize(width, height);
        WaitForResize();
    }

    internal static void ToggleFullScreen()
    {
        if (!IsWindowState(ConfigFlags.BorderlessWindowMode)) wasMaximizedBeforeFullScreen = IsWindowMaximized();
        FullScreenRequest.Send(false); // before the window gets its normal size, which the window manager would otherwise ignore
        ToggleBorderlessWindowed();
        ClearWindowState(ConfigFlags.TopmostWindow); // so that other windows can be in front of it
        hasToggledFullScreen = true;
    }

    /// <summary>Saves the size and position of the window shortly after they have changed. Must be called in each frame.</summary>
    internal void SavePositionIfChanged()
    {
        WindowPosition oldPosition = currentPosition;
        UpdateCurrentPosition();
        if (currentPosition != oldPosition) lastPositionChangeTime = GetTime();
        else if (currentPosition != savedPosition && GetTime() > lastPositionChangeTime + PositionSaveDelaySeconds) WritePositionFile();
    }

    /// <summary>Updates <see cref="MonitorRefreshRate"/> once a second, because the player may move the window to another monitor.</summary>
    internal void UpdateMonitorRefreshRate()
    {
        if (GetTime() < lastRefreshRateReadTime + RefreshRateUpdateIntervalSeconds) return;
        MonitorRefreshRate = GetMonitorRefreshRate(GetCurrentMonitor());
        lastRefreshRateReadTime = GetTime();
    }

    private void UpdateCurrentPosition()
    {
        bool isFullScreen = IsWindowState(ConfigFlags.BorderlessWindowMode);
        // After two quick toggles, the window library may restore the size of the screen instead of the window's size. So the size is restored here.
        if (hasToggledFullScreen && !isFullScreen) RestoreWindowedPosition();
        hasToggledFullScreen = false;
        if (isFullScreen) FullScreenRequest.Send(true);
        if (isFullScreen || IsMinimized || IsWindowMaximized() || CoversMonitor)
        {
            currentPosition = currentPosition with { IsFullScreen = isFullScreen }; // keeps the normal size and position
            return;
        }
        Vector2 position = GetWindowPosition();
        // Tiling window managers may make the window smaller than its minimum size.
        currentPosition = new(Math.Max(MinWidth, GetScreenWidth()), Math.Max(MinHeight, GetScreenHeight()), (int)position.X, (int)position.Y, false);
    }

    public void Dispose()
    {
        WritePositionFile();
        CloseWindow();
    }

    // Receives the log messages of the window library. If no window can be opened, the game exits here, because the library would continue and crash.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static unsafe void ReceiveLogMessage(int level, sbyte* formatText, sbyte* formatArguments)
    {
        string line = Logging.GetLogMessage((nint)formatText, (nint)formatArguments);
        Log.Warning(line);
        bool isAboutSound = line.StartsWith("AUDIO", StringComparison.Ordinal); // the game also works without a sound device
        if (isAboutSound || IsWindowReady() || GetReasonForMissingWindow(line) is not { } reason) return;
        string message = $"The game can't open its window, because {reason}";
        Log.Error(message);
        ParentConsole.ShowErrorIfMissing(message);
        Environment.Exit(1);
    }

    // Returns why the window can't be opened and what the player can do, or null if the message has another meaning.
    private static string? GetReasonForMissingWindow(string message)
    {
        if (message.Contains("Failed to initialize", StringComparison.Ordinal))
            return "it has no access to an X11 display. Please start it on your own desktop, not over SSH or as another user. A Wayland desktop needs Xwayland.";
        // The numbers mean: no OpenGL, an older version of OpenGL, no suitable pixel format.
        return ((string[])["Error: 65542", "Error: 65543", "Error: 65545"]).Any(message.Contains)
            ? "the graphics driver doesn't support OpenGL 3.3. Please install or update the driver of your graphics card. "
                + "On a remote desktop or in a virtual machine, start the game directly on the computer instead." : null;
    }

    /// <summary>Shows the title of the game on a blue sky while the game is being prepared.</summary>
    internal void ShowTitleScreen()
    {
        int width = GetScreenWidth(), height = GetScreenHeight();
        Raylib_cs.Image picture = LoadImageFile("UI/title_pelloran");
        Texture2D title = LoadTextureFromImage(picture);
        UnloadImage(picture);
        SetTextureFilter(title, TextureFilter.Bilinear);

        BeginDrawing();
        DrawRectangleGradientV(0, 0, width, height, new(92, 163, 230, 255), new(191, 222, 245, 255));
        // The title has the same position as on the home screen, so that it doesn't seem to move.
        float pixelsPerUnit = Canvas.PixelsPerUnit * height / Screen.Height;
        var position = new Vector2(width / 2f - 100 * pixelsPerUnit, 46 * pixelsPerUnit);
        DrawTextureEx(title, position, 0, 200 * pixelsPerUnit / Math.Max(1, title.Width), Raylib_cs.Color.White);
        EndFrame();
        PollInputEvents(); // otherwise, macOS may not show the window until the game is prepared
        UnloadTexture(title);
    }

    /// <summary>
    /// Ends a frame and shows it (swaps the buffers). The library's own method isn't used, because it also saves a screenshot when F12 is pressed,
    /// and reads the player's input before the game waits for the next frame.
    /// </summary>
    internal static void EndFrame()
    {
        Rlgl.DrawRenderBatchActive();
        SwapScreenBuffer();
    }

    private static Raylib_cs.Image LoadImageFile(string path) =>
        LoadImageFromMemory(".png", Content.FindFile(path, ".png") is { } file ? File.ReadAllBytes(file) : []);

    // ---- Saved size and position

    private void RestoreSavedPosition()
    {
        int monitor = SavedMonitor ?? GetCurrentMonitor();
        int maxHeight = GetMonitorHeight(monitor) - DesktopBarsHeightPixels;
        int width = currentPosition.Width, height = currentPosition.Height;
        bool isFirstStart = currentPosition.X is null;
        if (isFirstStart && maxHeight > MinHeight)
        {
            height = (int)(maxHeight * DefaultFractionOfDesktopSize);
            width = Math.Max(MinWidth, Math.Min(height * DefaultWidth / DefaultHeight, (int)(GetMonitorWidth(monitor) * DefaultFractionOfDesktopSize)));
        }
        if (maxHeight > MinHeight && height > maxHeight)
        {
            width = Math.Max(MinWidth, width * maxHeight / height);
            height = maxHeight;
        }
        // On a connected monitor the width isn't limited, because the player may have stretched the window over two monitors.
        if (SavedMonitor is null) width = Math.Min(width, GetMonitorWidth(monitor));
        if (width != currentPosition.Width || height != currentPosition.Height) Resize(width, height);
        MoveToSavedPositionOrCenter(width, height);
        if (!currentPosition.IsFullScreen) return;
        ToggleFullScreen();
        WaitForResize();
    }

    // Waits until the system has resized the window. Then shows an empty frame, because OpenGL only uses the new size from the next frame on.
    private static void WaitForResize()
    {
        const double maxWaitSeconds = 0.3;
        double startTime = GetTime();
        while (!IsWindowResized() && GetTime() < startTime + maxWaitSeconds)
        {
            PollInputEvents();
            WaitTime(0.001);
        }
        EndFrame();
        PollInputEvents(); // resets IsWindowResized for the next call
    }

    private void RestoreWindowedPosition()
    {
        // KDE maximizes the window if the game starts in full screen mode. A maximized window would ignore its new size.
        if (IsWindowMaximized() && !wasMaximizedBeforeFullScreen) RestoreWindow();
        SetWindowSize(currentPosition.Width, currentPosition.Height);
        MoveToSavedPositionOrCenter(currentPosition.Width, currentPosition.Height);
    }

    // Centres the window on its monitor if it has no saved position, or if the monitor of the saved position is no longer connected.
    private void MoveToSavedPositionOrCenter(int width, int height)
    {
        if (SavedMonitor is not null && currentPosition is { X: { } x, Y: { } y })
        {
            SetWindowPosition(x, y);
            return;
        }
        int monitor = GetCurrentMonitor();
        Vector2 corner = GetMonitorPosition(monitor);
        SetWindowPosition((int)corner.X + (GetMonitorWidth(monitor) - width) / 2, (int)corner.Y + (GetMonitorHeight(monitor) - height) / 2);
    }

    // Whether the window is at least as large as the monitor, for example in full screen mode. In this case its size isn't saved.
    private static bool CoversMonitor =>
        GetScreenWidth() >= GetMonitorWidth(GetCurrentMonitor()) && GetScreenHeight() >= GetMonitorHeight(GetCurrentMonitor());

    // The monitor that shows the middle of the title bar at the saved position, or null if there is none.
    private int? SavedMonitor
    {
        get
        {
            if (currentPosition is not { X: { } left, Y: { } top }) return null;
            int x = left + currentPosition.Width / 2, y = top + 20;
            for (int i = 0; i < GetMonitorCount(); i++)
            {
                Vector2 corner = GetMonitorPosition(i);
                if (x >= corner.X && y >= corner.Y && x < corner.X + GetMonitorWidth(i) && y < corner.Y + GetMonitorHeight(i)) return i;
            }
            return null;
        }
    }

    private static WindowPosition? ReadPositionFile()
    {
        try
        {
            if (!File.Exists(PositionFilePath)) return null;
            string[] words = File.ReadAllText(PositionFilePath).Split(' ', StringSplitOptions.TrimEntries);
            // Words that aren't numbers become int.MinValue, which the following pattern rejects.
            int[] numbers = [.. words.Select(static word => int.TryParse(word, CultureInfo.InvariantCulture, out int number) ? number : int.MinValue)];
            if (numbers is [>= MinWidth and < 20000, >= MinHeight and < 20000, > int.MinValue, > int.MinValue, 0 or 1])
                return new(numbers[0], numbers[1], numbers[2], numbers[3], numbers[4] == 1);

            AtomicFile.RenameDamagedFile(PositionFilePath, new InvalidDataException("it contains no window position"));
        }
        catch (Exception exception) when (AtomicFile.IsFileAccessError(exception))
        {
            Log.Warning($"Can't read the saved window position, so the default is used: {exception.Message}");
        }
        return null;
    }

    private void WritePositionFile()
    {
        savedPosition = currentPosition;
        if (!savesWindowPosition) return;
        (int width, int height, int? x, int? y, bool isFullScreen) = currentPosition;
        string line = FormattableString.Invariant($"{width} {height} {x ?? 0} {y ?? 0} {(isFullScreen ? 1 : 0)}");
        try { AtomicFile.Write(PositionFilePath, Encoding.UTF8.GetBytes(line)); }
        catch (Exception exception) when (AtomicFile.IsFileAccessError(exception))
        {
            Log.Warning($"Can't save the window position: {exception.Message}");
        }
    }

    private sealed record WindowPosition(int Width, int Height, int? X, int? Y, bool IsFullScreen);
}
