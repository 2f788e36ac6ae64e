namespace Game;

/// <summary>The gestures that the lessons teach.</summary>
public enum LessonGesture { None = -1, Jump, Slide, Left, Right, Tap }
