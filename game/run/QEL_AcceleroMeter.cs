namespace Game;

/// <summary>Smooths the tilt of the device.</summary>
public sealed partial class QEL_AcceleroMeter
{
}
