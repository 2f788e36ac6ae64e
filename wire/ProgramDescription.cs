using System.Runtime.InteropServices;

namespace Wire;

/// <summary>Describes the running program for its log, so that developers know its version and its system when a fault is reported.</summary>
public static class ProgramDescription
{
    public static string Create()
    {
        DateTime buildTime = Directory.GetFiles(AppContext.BaseDirectory).Max(File.GetLastWriteTime);
        return $"built {buildTime:yyyy-MM-dd HH:mm}, {RuntimeInformation.OSDescription} {RuntimeInformation.OSArchitecture}, {RuntimeInformation.FrameworkDescription}";
    }
}
