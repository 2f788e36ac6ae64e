/*
 * Names the platforms that code can tell apart, from Android (0) to Others (3).
 */
namespace Game;

public enum CurrentPlatform { Android, Ios, Editor, Others }
