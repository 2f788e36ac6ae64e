namespace Game;

// The state to which the given members of the hero forward.
internal sealed partial class RequestedAction
{
    internal ref PlayerAction KindState => ref kind;
}
