namespace Game;

// The state to which the given members of Hero forward.
internal sealed partial class Protection
{
    internal ref bool bReduceAlpha => ref hasProtectedLook;
}
