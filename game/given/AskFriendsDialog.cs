/*
 * Returns the list by reference, so callers can also replace it.
 */
namespace Game;

public sealed partial class AskFriendsDialog
{
    internal ref List<SelectableFriend> listAskLife => ref friends;
}
