using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The displayed score above a group of racers. It moves up and down with the group. In a chase, the racers of a group have different scores, and the lowest
/// one is shown.
/// </summary>
public sealed class GroupScoreDisplay
{
    private Vector3 position, startPosition, targetPosition;
    private float elapsedSeconds;
    private bool isMoving, mustShow, mustHide;

    /// <summary>Whether the score appears during the animation, because it was hidden before.</summary>
    private bool isAppearing;

    private int groupScore;

    /// <summary>Hides the score, because there are fewer groups now. A score that is still moving stays until the next update of the ranks.</summary>
    internal void Hide()
    {
        if (isMoving) return;
        mustHide = true;
        mustShow = false;
    }

    /// <summary>Shows the score of a group, and moves it together with the first row of the group.</summary>
    internal void FollowGroup(RacerRowAnimation firstRow, int groupScore)
    {
        this.groupScore = groupScore;
        if (isMoving || !firstRow.IsMoving) return;
        startPosition.Y = firstRow.StartY + RacerListLayout.GroupScoreOffsetY;
        targetPosition.Y = firstRow.TargetY + RacerListLayout.GroupScoreOffsetY;
        elapsedSeconds = 0;
        isMoving = mustShow = true;
        mustHide = false;
    }

    /// <summary>Animates the score in each frame: it fades out at the old position and in at the new one.</summary>
    internal void Update(SceneObject scoreObject, bool isChase)
    {
        if (mustShow || isMoving) scoreObject.GetWidget<Text>("score").Value = FormatScore(groupScore, isChase);
        if (mustShow)
        {
            isAppearing = !scoreObject.IsActive;
            scoreObject.IsActive = true;
        }
        if (mustHide) scoreObject.IsActive = false;
        mustShow = mustHide = false;
        if (!isMoving) return;

        elapsedSeconds = Math.Min(elapsedSeconds + Clock.DeltaTime, RacerRowAnimation.MoveDurationSeconds);
        bool isFirstHalf = elapsedSeconds < RacerRowAnimation.MoveDurationSeconds / 2;
        position.Y = isFirstHalf ? startPosition.Y : targetPosition.Y;
        Widget widget = scoreObject.Get<Widget>()!;
        widget.AnchoredPosition = new(0, position.Y);
        if (!isAppearing && startPosition.Y == targetPosition.Y) widget.Alpha = 1;
        else if (isAppearing && isFirstHalf) widget.Alpha = 0;
        else widget.Alpha = 1 - RacerRowAnimation.GetMoveAsideFraction(elapsedSeconds);

        if (elapsedSeconds < RacerRowAnimation.MoveDurationSeconds) return;
        startPosition.Y = position.Y;
        elapsedSeconds = 0;
        isMoving = false;
    }

    internal static string FormatScore(int score, bool isChase) => isChase ? $"{score}+" : $"{score}";
}
