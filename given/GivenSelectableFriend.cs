/*
 * Adds ref properties to SelectableFriend: two point into the friend itself, and two into a State
 * that GetState creates on first use.
 */
using System.Runtime.CompilerServices;

namespace Game;

public static class GivenSelectableFriend
{
    extension(SelectableFriend friend)
    {
        public ref string msg => ref GetState(friend).msg;
        public ref string Draw_msg => ref GetState(friend).Draw_msg;

        // ---- screens/online/friends/SelectableFriend.cs

        public ref string userID => ref friend.FriendId;
        public ref bool bCheckbox => ref friend.IsSelected;
    }

    private sealed class State
    {
        public string msg = "", Draw_msg = "";
    }

    /// <summary>
    /// Weak keys, compared by reference, let a State go once its friend has been collected.
    /// </summary>
    private static readonly ConditionalWeakTable<SelectableFriend, State> states = [];
    private static State GetState(SelectableFriend friend) => states.GetOrCreateValue(friend);
}
