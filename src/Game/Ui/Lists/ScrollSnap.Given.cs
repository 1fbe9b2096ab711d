/*
 * Keeps a touch that began on the swipe area until the finger with the same id lifts. Swipe then
 * judges the sideways distance, and TurnTo starts the move to the other page. While that move
 * runs, canDrag is false and touches go unread.
 */
namespace Quorvel.Game.Ui;

/// <summary>Two pages side by side, turned by a swipe that begins on the object "ContentScroll".</summary>
public sealed class ScrollSnap : Behaviour
{
    private const string SwipeArea = "ContentScroll";
    private const float SecondPage = -735;
    private const float LeastSwipe = 20;

    private Touch? _began;
    private Tween? _turn;

    public bool canDrag => _turn is not { Finished: false };

    protected override void OnDisable()
    {
        // Completed, not left halfway: at X = -300 a swipe to the left would do nothing, since
        // Swipe wants exactly 0 for it.
        _turn?.Complete();
        _began = null;
    }

    protected override void OnUpdate()
    {
        for (var i = 0; canDrag && i < Input.Touches.Count; i++)
        {
            var touch = Input.Touches[i];
            if (_began == null && touch.Phase == TouchPhase.Began && IsOnArea(touch)) _began = touch;
            if (_began is not { } began || touch.Id != began.Id || touch.Phase != TouchPhase.Ended) continue;
            _began = null;
            Swipe(touch.Place.X - began.Place.X);
        }
    }

    private static bool IsOnArea(Touch touch)
    {
        for (var thing = Canvas.Hit(touch.World)?.Object; thing != null; thing = thing.Parent)
            if (thing.Name == SwipeArea) return true;
        return false;
    }

    private void Swipe(float way)
    {
        var at = Object.LocalPosition;
        // From X = 0, a way of -30 turns to -735, while -20 or 15 changes nothing.
        if (way > LeastSwipe && at.X < 0) TurnTo(at with { X = 0 });
        else if (way < -LeastSwipe && at.X == 0) TurnTo(at with { X = SecondPage });
    }

    private void TurnTo(Vector2 page) => _turn = Object.MoveLocalTo(page, 0.5f).Ease(Ease.InOutQuad).Real();
}
