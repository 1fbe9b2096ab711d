/*
 * Glides the camera to a named place or a given point, shifting the stage the opposite way at each
 * step.
 */
using System.Collections;

namespace Quorvel.Game.Flow;

public sealed partial class CameraController
{
    private Tween? _moveTo;

    public IEnumerator MoveTo(TargetPos posType)
    {
        if (posType == currentPos) yield break;

        // Set before the glide ends, so asking again for the same place meanwhile does nothing.
        currentPos = posType;
        yield return MoveToPos(posType switch
        {
            TargetPos.SelectAircraft => new(-53, -186),
            TargetPos.SelectWing => new(-53, -220),
            TargetPos.PopupEngine => new(0, 258),
            TargetPos.LevelInfo => new(0, 210),
            _ => Vector2.Zero,
        }, ease, movingTime);
    }

    public IEnumerator MoveToPos(Vector2 endPos, Ease ease, float time)
    {
        // Two glides would both write the position; the new one starts wherever the old one
        // stopped.
        _moveTo?.Kill();
        var start = Object.LocalPosition;
        var move = Tweens.To(() => 0f, share => Look(Vector2.Round(Maths.Lerp(start, endPos, share))), 1f, time);
        move.For(this);
        yield return _moveTo = move.Ease(ease).Real();
    }

    /// <summary>
    /// For x = -53 the stage goes to 53 / CanvasPerUnit.
    /// </summary>
    private void Look(Vector2 place) => (Object.LocalPosition, stage.LocalPosition) = (place, -place / View.CanvasPerUnit);
}
