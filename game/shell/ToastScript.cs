using Engine;

namespace Game;

/// <summary>A short notice at the lower edge.</summary>
[Awaited]
public sealed class ToastScript : Component;
