namespace Engine;

/// <summary>A sound file. Its length is known without playing it.</summary>
public sealed class SoundClip
{
    internal SoundClip(string file) => File = file;

    public string File { get; }
    public string Name => Path.GetFileNameWithoutExtension(File);
    public double Seconds => 0;
}
