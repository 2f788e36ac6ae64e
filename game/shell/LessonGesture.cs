namespace Game;

/// <summary>The gestures that the lessons teach. The values are those of <see cref="QEL_GameView.nArrowAnimType"/>.</summary>
public enum LessonGesture { None = -1, Jump, Slide, Left, Right, Tap }
