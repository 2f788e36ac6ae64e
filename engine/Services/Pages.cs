namespace Engine;

/// <summary>Shows web pages within the game.</summary>
public interface IPages
{
    /// <summary>A page over the current screen, hidden and empty until it is told otherwise.</summary>
    IPage Open();
}

public interface IPage
{
    bool Visible { get; set; }

    /// <summary>How far the page stays away from the edges of the screen, in pixels.</summary>
    void SetMargins(int left, int top, int right, int bottom);

    void Load(string address);
    void Close();
}

public sealed class RecordedPages : IPages
{
    public List<RecordedPage> Opened { get; } = [];

    public IPage Open()
    {
        Opened.Add(new());
        return Opened[^1];
    }
}

public sealed class RecordedPage : IPage
{
    public bool Visible { get; set; }
    public bool Closed { get; private set; }
    public (int Left, int Top, int Right, int Bottom) Margins { get; private set; }
    public string? Address { get; private set; }

    public void SetMargins(int left, int top, int right, int bottom) => Margins = (left, top, right, bottom);

    public void Load(string address) => Address = address;

    public void Close() => (Closed, Visible) = (true, false);
}
