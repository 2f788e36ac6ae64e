using Engine;

namespace Game;

[Awaited] public sealed class QEL_LuckyWheel : Component;
