namespace Game;

// The state and the methods to which given members of other classes forward.
internal sealed partial class ShareRewards
{
    internal ref (bool IsRewardPending, float Time) FacebookShare => ref facebook;
    internal ref (bool IsRewardPending, float Time) InstagramShare => ref instagram;
    internal ShareState GetChannelState(ShareChannel channel) => GetState(channel);
    internal int GetInterval(ShareChannel channel) => GetIntervalSeconds(channel);
}

internal sealed partial class Invitations
{
    internal ref string sShareLink => ref shareLink;
    internal ref string shareTitle => ref invitationTitle;
    internal ref string shareMsg => ref message;
    internal ref string mailShareUrl => ref invitationLink;
    internal ref bool DynamicLinkOneTimeCall => ref isReceivedLinkPending;
    internal ref bool UrlcheckonAdd => ref canLinkAddFriend;
    internal ref string ReferralID => ref inviterId;
    internal void CreateDynamicLink() => CreateShortLink();
}
