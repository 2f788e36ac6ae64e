namespace Engine;

/// <summary>Creates adverts that cover the screen for a while: pictures and videos.</summary>
public interface IAdverts
{
    /// <summary>Creates a picture advert, which is shown between two screens.</summary>
    IAdvert CreateInterstitial(string adUnitId);

    /// <summary>Creates a video advert, which the player starts himself for a reward.</summary>
    IAdvert CreateRewardedVideo(string adUnitId);
}

/// <summary>A single advert. Its events are raised between two frames.</summary>
public interface IAdvert
{
    bool IsReady { get; }

    event Action<AdvertEvent>? EventRaised;

    void Load();
    void Show();
    void Destroy();
}

/// <summary>The events of an advert. RewardEarned may come before or after Closed.</summary>
public enum AdvertEvent { Loaded, FailedToLoad, Opening, RewardEarned, Closed, FailedToShow }

/// <summary>Records the adverts that the game creates, and shows none. Tests raise their events.</summary>
public sealed class RecordedAdverts : IAdverts
{
    public List<RecordedAdvert> Interstitials { get; } = [];
    public List<RecordedAdvert> RewardedVideos { get; } = [];

    public IAdvert CreateInterstitial(string adUnitId) => AddAdvert(Interstitials);

    public IAdvert CreateRewardedVideo(string adUnitId) => AddAdvert(RewardedVideos);

    private static RecordedAdvert AddAdvert(List<RecordedAdvert> adverts)
    {
        adverts.Add(new());
        return adverts[^1];
    }
}

public sealed class RecordedAdvert : IAdvert
{
    public int LoadCount { get; private set; }
    public int ShowCount { get; private set; }
    public bool IsDestroyed { get; private set; }
    public bool IsReady { get; private set; }

    public event Action<AdvertEvent>? EventRaised;

    public void Load() => LoadCount++;

    public void Show() => ShowCount++;

    public void Destroy()
    {
        IsDestroyed = true;
        IsReady = false;
    }

    public void RaiseEvent(AdvertEvent advertEvent)
    {
        if (advertEvent == AdvertEvent.Loaded) IsReady = true;
        if (advertEvent == AdvertEvent.Closed) IsReady = false;
        EventRaised?.Invoke(advertEvent);
    }
}
