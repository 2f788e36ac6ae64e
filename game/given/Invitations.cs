namespace Game;

// The state to which the given members of Hero and GameView forward.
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
