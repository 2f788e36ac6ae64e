using Engine;
using Game;

namespace Tests.Given;

public sealed class ImportQuestionTests : ScreenGame
{
    // Players press Enter to continue. That must not discard their progress.
    [Fact]
    public void Keyboard_focus_of_the_question_about_discarded_progress_begins_at_Cancel()
    {
        OpenHomeScreen();
        _ = HomeScreen.DataLoad_Alert; // creates the dialog, which happens at the first access
        PressKey(Key.Down);
        SceneObject question = HomeScreen.LoadCancel_Alert;
        question.Parent!.IsActive = question.IsActive = true;
        StepSeconds(0.7);
        PressKey(Key.Enter);
        Assert.Equal("Cancel", TapDispatcher.LastTouchedButton?.Name);
    }
}
