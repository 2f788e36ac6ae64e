namespace Engine;

/// <summary>Shows web pages inside the game.</summary>
public interface IPages
{
    /// <summary>Creates a page on top of the current screen. It is hidden and empty at first.</summary>
    IPage Open();
}

public interface IPage
{
    bool Visible { get; set; }

    /// <summary>Sets the distances between the page and the edges of the screen, in pixels.</summary>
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
