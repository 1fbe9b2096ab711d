using System.Collections;

namespace Quorvel.Game.Flow;

public sealed partial class LoadingSceneManager
{
    private const float LongestSilence = 60;
    private const float UsualPause = 0.1f, PauseAfterSilence = 0.25f;
    private const float SecondsToClose = 0.26f;
    private const float SecondsToOpen = 0.42f;

    /// <summary>How far a door is from the middle when it is open.</summary>
    private const float Away = 560;
    private const float Closed = 181;

    public SceneObject Left = null!, Right = null!;
    public Panel Signs = null!;
    public SceneObject Wheel = null!;

    private Routine? _opening;
    private Tween? _move;

    /// <summary>0 is closed, 1 is open.</summary>
    private float _gap = 1;

    /// <summary>The doors have met: nothing of the old scene can be seen.</summary>
    public bool isClose => objLoading.Active && _gap <= 0;

    public void CoverAtOnce()
    {
        _move?.Kill();
        objLoading.Active = true;
        Place(0);
    }

    private IEnumerator PlayAnimClose()
    {
        if (isClose) yield break;

        PlayAnimScroll();
        objLoading.Active = true;
        yield return Move(0, SecondsToClose, Ease.InQuad);
    }

    /// <summary>While the doors are closed they give advice; on longer ways than home a wheel turns too.</summary>
    private void PlayAnimScroll() => (lToolTip.Active, Wheel.Active) = (true, GameContext.sceneLoad is not ("Home" or "HomeAB"));

    private void PlayAnimOpen()
    {
        _opening?.Stop();
        if (!objLoading.Active) return;
        Move(1, SecondsToOpen, Ease.InOutCubic).WhenDone(() =>
        {
            (objLoading.Active, lToolTip.Active, Wheel.Active) = (false, false, false);
            Messages.Send("M_OnOpenDoorComplete");
        });
    }

    private Tween Move(float gap, float seconds, Ease ease)
    {
        _move?.Kill();
        var move = Tweens.To(() => _gap, Place, gap, seconds);
        move.For(this);
        return _move = move.Ease(ease).Real().Lasting();
    }

    private void Place(float gap)
    {
        _gap = gap;
        var x = float.Lerp(Closed, Away, gap);
        (Left.LocalPosition, Right.LocalPosition) = (new Vector2(-x, 0), new Vector2(x, 0));
        Signs.Alpha = Math.Clamp(1 - gap * 3, 0, 1);
    }
}
