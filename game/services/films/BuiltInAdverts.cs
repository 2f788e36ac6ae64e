using Engine;

namespace Game;

/// <summary>
/// The game's own adverts. The rewarded video is part of the game, so it is always available without a network. The pictures
/// between the screens are downloaded from the server, if its operator provides any.
/// </summary>
internal sealed class BuiltInAdverts : IAdverts
{
    public IAdvert CreateInterstitial(string unit) => new PictureAdvert();

    public IAdvert CreateRewardedVideo(string unit) => new BuiltInVideo();

    /// <summary>The base class of advert pictures and videos. It covers the whole game with them, and raises the events of an advert.</summary>
    internal abstract class FullScreenAdvert : IAdvert
    {
        public bool Ready { get; protected set; }

        public event Action<AdvertEvent>? EventRaised;

        public abstract void Load();

        protected abstract IFullScreenCover CreateCover();

        public void Show()
        {
            if (!Ready || FullScreenCover.IsShown)
            {
                RaiseEvent(AdvertEvent.FailedToShow);
                return;
            }
            Ready = false;
            RaiseEvent(AdvertEvent.Opening);
            FullScreenCover.Show(CreateCover());
        }

        public void Destroy() => Ready = false;

        protected void RaiseEvent(AdvertEvent news) => EventRaised?.Invoke(news);

        protected void ReportLoaded(bool there)
        {
            Ready = there;
            RaiseEvent(there ? AdvertEvent.Loaded : AdvertEvent.FailedToLoad);
        }

        protected void End(bool earned)
        {
            FullScreenCover.Hide();
            // The player may still be pressing the close button. It no longer exists when he releases it, so it can't reset this flag itself.
            QEL_Constants.isButtonClicked = false;
            if (earned) RaiseEvent(AdvertEvent.RewardEarned);
            RaiseEvent(AdvertEvent.Closed);
        }
    }

    private sealed class BuiltInVideo : FullScreenAdvert
    {
        public override void Load() => MainThread.Post(() => ReportLoaded(true));

        protected override IFullScreenCover CreateCover() => new PostcardVideo(End);
    }
}
