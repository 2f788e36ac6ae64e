using Engine;

namespace Game;

/// <summary>
/// The game's own adverts. Its rewarded video is part of the game, so one is always available, and nothing is downloaded or
/// sent for it. Pictures between the screens come from the operator of the server, if he provides any.
/// </summary>
internal sealed class BuiltInAdverts : IAdverts
{
    public IAdvert CreateInterstitial(string unit) => new PictureAdvert();

    public IAdvert CreateRewardedVideo(string unit) => new BuiltInVideo();

    /// <summary>The common part of pictures and videos. They cover the whole game, and raise the events of an advert.</summary>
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
            QEL_Constants.isButtonClicked = false; // the finger may still press the close button, and no button will notice when it is lifted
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
