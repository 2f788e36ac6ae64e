/*
 * Finds the controller and clip files by their extensions and plays each one through an Animator
 * or a ClipPlayer, so that a file added to the content folder is tested without a change here. Two
 * frames are enough, since these tests ask only whether a file loads and starts. The last test
 * instead pins down the clip names that one controller offers.
 */
using Engine;

namespace Tests.Animation;

/// <summary>Checks that every shipped controller and clip file can be read. An error names the file and the line.</summary>
public sealed class AnimationFileTests : TestGame
{
    /// <summary>
    /// The extension must include its dot, because exactly its length is cut off the end:
    /// "Doors/Gate.clips" becomes "Doors/Gate", with forward slashes on Windows too.
    /// </summary>
    public static TheoryData<string> FindContentPaths(string extension) =>
        [.. Directory.EnumerateFiles(Content.FolderPath, "*" + extension, SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(Content.FolderPath, file)[..^extension.Length].Replace('\\', '/'))];

    [Theory]
    [MemberData(nameof(FindContentPaths), ".controller")]
    public void Controller_file_can_be_played(string path)
    {
        new SceneObject("figure").Add(new Animator { ControllerPath = path });
        StepFrames(2);
        Assert.Empty(LoggedErrors);
    }

    [Theory]
    [MemberData(nameof(FindContentPaths), ".clips")]
    public void Clip_file_can_be_played(string path)
    {
        var player = new ClipPlayer { ClipFilePath = path };
        new SceneObject("thing").Add(player);
        player.Play();
        Assert.True(player.IsPlaying);
        StepFrames(2);
    }

    [Fact]
    public void People_who_pass_a_box_have_three_clips_per_side_and_five_idle_clips()
    {
        var animator = new Animator { ControllerPath = "SingleLaneObjects/Animations/CharacterAnimOverRider" };
        new SceneObject("porter").Add(animator);
        Assert.Equal(["Passing_0_Lift", "Passing_1_Lift", "Passing_2_Drop"],
            animator.AvailableClipNames.Where(name => name.Contains("Passing", StringComparison.Ordinal)));
        Assert.Equal(3, animator.AvailableClipNames.Count(name => name.Contains("Receiving", StringComparison.Ordinal)));
        Assert.Equal(5, animator.AvailableClipNames.Count(name => name.Contains("Idle", StringComparison.Ordinal)));
    }
}
