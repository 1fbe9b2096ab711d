using System.Numerics;

namespace Quorvel.Engine;

/// <summary>Brings touches to widgets. Only one finger at a time works the interface, so that no two buttons go off together.</summary>
public static class Fingers
{
    /// <summary>Canvas pixels that a finger may tremble before it counts as a drag.</summary>
    private const float Slack = 14;

    /// <summary>Taps at one place that follow each other sooner than this are a double tap.</summary>
    private const float SecondsOfDoubleTap = 0.3f;

    /// <summary>So long a third one still belongs to them. No longer, or who taps his way through screens gets nowhere.</summary>
    private const float SecondsOfTripleTap = 0.5f;

    private static int _finger;
    private static Vector2 _start;
    private static Vector2 _last;
    private static bool _claimed;
    private static (Widget? Widget, Widget? Holder, Vector2 Place, double At, double LastAt) _tapped;

    /// <summary>The widget that has the finger now.</summary>
    public static Widget? Held { get; private set; }

    /// <summary>Where on the canvas the last tap was, if its button only takes.</summary>
    public static Vector2? LastTaking => OnlyTakes(_tapped.Widget) ? _tapped.Place : null;

    internal static void Step()
    {
        if (Held is { InPlay: false }) LetGo();
        for (var i = 0; i < Input.Touches.Count; i++)
        {
            var touch = Input.Touches[i];
            if (touch.Phase == TouchPhase.Began) Begin(touch);
            else if (Held != null && touch.Id == _finger) Continue(touch);
            else if (touch.Phase == TouchPhase.Ended) LateTaps.Leave(touch.Place);
        }
        if (Input.Wheel != 0) Turn(Input.Wheel);
    }

    /// <summary>Takes the finger from whoever has it, as when a popup comes between.</summary>
    public static void LetGo()
    {
        var held = Held;
        Held = null;
        if (held.Alive()) held.OnLetGo();
    }

    internal static void Reset()
    {
        (Held, _tapped) = (null, default);
        LateTaps.Forget();
    }

    private static void Begin(Touch touch)
    {
        if (Held != null) return;
        var found = Canvas.Hit(touch.World);
        if (!LateTaps.Take(found, touch.Place) || found is not { } hit) return;
        if (IsSecondHalf(touch.Place) && !MayFollow(hit))
        {
            _tapped.LastAt = Time.RealNow;
            return;
        }
        Held = hit;
        _finger = touch.Id;
        _start = touch.Place;
        _last = touch.Place;
        _claimed = false;
        World.Guard(hit, () => hit.OnPress(touch.World));
    }

    private static void Continue(Touch touch)
    {
        if (!_claimed && Vector2.Distance(touch.Place, _start) > Slack) OfferAround(touch);
        if (Held is not { } held) return;
        var way = touch.Place - _last;
        _last = touch.Place;
        var inside = held.IsUnder(touch.World);
        var isOver = touch.Phase == TouchPhase.Ended;
        // With few pictures a second much of a quick swipe is first seen when the finger has left.
        if (way != Vector2.Zero && (_claimed || !isOver)) World.Guard(held, () => held.OnDrag(touch.World, way, inside));
        if (!isOver || Held != held) return;
        // It was meant for the place that was pressed: by the time the end is seen, the mouse may be on its way.
        (Held, _tapped) = (null, _claimed ? default : (held, held.Holder, _start, Time.RealNow, Time.RealNow));
        if (_claimed) LateTaps.Forget();
        else LateTaps.Lift();
        World.Guard(held, () => held.OnRelease(touch.World, inside));
    }

    private static bool IsSecondHalf(Vector2 place) =>
        _tapped.Widget != null && Time.RealNow - _tapped.LastAt < SecondsOfDoubleTap && Time.RealNow - _tapped.At < SecondsOfTripleTap
            && Vector2.Distance(place, _tapped.Place) <= Slack;

    /// <summary>
    /// A double tap that closes or opens a screen must not also press what has come under the finger by that.
    /// In a grid the next cell may, and so may what only takes: there one after the other is picked at the same place.
    /// </summary>
    private static bool MayFollow(Widget hit) => hit == _tapped.Widget ? hit is not Button { TakesDoubleTaps: false }
        : (hit.Holder is Grid grid && grid == _tapped.Holder) || (OnlyTakes(hit) && OnlyTakes(_tapped.Widget));

    private static bool OnlyTakes(Widget? widget) => widget is Button { OnlyTakes: true };

    /// <summary>A drag that began on a button in a list belongs to the list.</summary>
    private static void OfferAround(Touch touch)
    {
        var way = touch.Place - _start;
        for (var widget = Held; widget != null; widget = widget.Holder)
        {
            if (!widget.Claims(way)) continue;
            _claimed = true;
            if (widget == Held) return;
            LetGo();
            Held = widget;
            // What goes beyond the slack already moves it.
            _last = _start + Vector2.Normalize(way) * Slack;
            World.Guard(widget, () => widget.OnPress(touch.World));
            return;
        }
    }

    private static void Turn(float amount)
    {
        for (var widget = Canvas.Hit(Input.Pointer / View.CanvasPerUnit); widget != null; widget = widget.Holder)
            if (widget.OnWheel(amount)) return;
    }
}
