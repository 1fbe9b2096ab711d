using Quorvel.Game.Meta;

namespace Quorvel.Game.Flow;

/// <summary>Works the game as a player does, with taps, drags, typed text and the back key, and lets its time pass.</summary>
public sealed class PlayerHand
{
    private const int Finger = 0;
    private const int StepsOfDrag = 8;
    private const int MostDrags = 20;
    private const int MostPopupsOverHome = 8;
    private const float LongestLock = 30;

    /// <summary>How long he looks at what has come under his finger before he taps there again.</summary>
    private const float SecondsToLook = 1.1f;

    private const float OnePlace = 0.6f;

    private (Vector2 Place, double At) _lastTap = (default, double.MinValue);

    /// <summary>Time runs far faster than the clock here: this is the place to wait for what other threads owe the game.</summary>
    public Action? BeforeStep { get; init; }

    public double TappedAt => _lastTap.At;

    /// <summary>Doors or a popup are on their way, or a clip runs.</summary>
    public static bool IsKeptWaiting => LoadingSceneManager.isLoadingScene || LoadingSceneManager.Instance.objLoading.Active
        || PopupRegistry.Current != null && PopupStageManager.isWaiting && ServiceWindow.Asking == null;

    public void Wait(double seconds) => WaitUntil(() => false, seconds);

    /// <summary>False when the time ran out first.</summary>
    public bool WaitUntil(Func<bool> isSo, double longest)
    {
        for (var end = Time.RealNow + longest; !isSo(); Step())
            if (Time.RealNow >= end) return false;
        return true;
    }

    /// <summary>Until the game takes input and has done so for a moment; false when it never does.</summary>
    public bool WaitForStage()
    {
        var freeSince = Time.RealNow;
        return WaitUntil(() =>
        {
            if (IsKeptWaiting) freeSince = Time.RealNow;
            return Time.RealNow - freeSince > 0.4;
        }, LongestLock);
    }

    /// <summary>Does with it what it is there for. False when it cannot be brought into view.</summary>
    public bool Use(ScreenControl control)
    {
        if ((control.Place ?? ScrollTo(control.Widget)) is not { } place) return false;
        switch (control.Widget)
        {
            case ScrollView list:
                Drag(place, list.ClipArea.Size * (list.Way == ScrollWay.Across ? new Vector2(-0.6f, 0) : new Vector2(0, 0.6f)));
                Input.FeedWheel(-1);
                break;
            case HomePackSlide slides: Drag(place, new Vector2(slides.Size.X * -0.4f, 0)); break;
            case Slider slider: Drag(place, new Vector2(slider.WorldBounds.Size.X * -0.2f, 0)); break;
            case DragItem: Drag(place, (Scenes.Find<DropArea>()?.Object.Position ?? Vector2.Zero) - place); break;
            case TextInput: Type(place, "Ada 7\n"); break;
            default: Tap(place); break;
        }
        return true;
    }

    /// <summary>Keeps a finger on it for so long.</summary>
    public void Hold(ScreenControl control, double seconds)
    {
        if (control.Place is not { } place) return;
        Touch(place, isDown: true);
        Wait(seconds);
        Touch(place, isDown: false);
    }

    public void PressBack() => Press(GameKey.Back);

    public void Press(GameKey key)
    {
        Input.FeedKey(key, true);
        Step();
        Input.FeedKey(key, false);
        Step();
    }

    /// <summary>Into the field that waits for it.</summary>
    public void Write(string text)
    {
        Input.FeedText(text);
        Step();
    }

    /// <summary>Closes all that lies over home; loads it anew when something will not go.</summary>
    public void GoHome()
    {
        for (var tries = 0; tries < MostPopupsOverHome && !Career.RestsAtHome; tries++)
        {
            PressBack();
            Wait(0.7);
        }
        if (Career.RestsAtHome) return;
        LoadingSceneManager.Instance.LoadSceneHomeUI(GameContext.GetHomeSceneName());
        Wait(1);
        WaitForStage();
    }

    /// <summary>At the place of the last tap, whatever is there by now.</summary>
    public void TapAgain() => Click(_lastTap.Place);

    private void Tap(Vector2 place)
    {
        if (Vector2.Distance(place, _lastTap.Place) < OnePlace) Wait(_lastTap.At + SecondsToLook - Time.RealNow);
        Click(place);
    }

    private void Click(Vector2 place)
    {
        Touch(place, isDown: true);
        Touch(place, isDown: false);
        _lastTap = (place, Time.RealNow);
    }

    private void Type(Vector2 place, string text)
    {
        Tap(place);
        MendSlip();
        Write(text);
        // Several lines go on after Enter, and the next key would be theirs.
        TextInput.Typing?.Leave();
    }

    /// <summary>Two letters too many: he moves about to find them, cuts the one and deletes the other. All within one step.</summary>
    private static void MendSlip()
    {
        Input.FeedText("77");
        foreach (var key in (EditKey[])[EditKey.Up, EditKey.Down, EditKey.SelectAll, EditKey.Home, EditKey.End]) Input.FeedStroke(new(key));
        Input.FeedStroke(new(EditKey.Left, ByWord: true));
        Input.FeedStroke(new(EditKey.End));
        Input.FeedStroke(new(EditKey.Left, Selects: true));
        foreach (var key in (EditKey[])[EditKey.Cut, EditKey.Left, EditKey.Right, EditKey.Erase, EditKey.Delete]) Input.FeedStroke(new(key));
    }

    private void Drag(Vector2 from, Vector2 way)
    {
        for (var i = 0; i <= StepsOfDrag; i++) Touch(from + way * i / StepsOfDrag, isDown: true);
        // A finger that rests before it leaves throws nothing.
        Wait(0.12);
        Touch(from + way, isDown: false);
    }

    private Vector2? ScrollTo(Widget widget)
    {
        for (var drags = 0; drags < MostDrags && widget.InPlay && ScreenControl.ListAround(widget) is { } list; drags++)
        {
            var view = list.ClipArea;
            if (new Glance().PlaceOn(list, view) is not { } grip) break;
            var way = Vector2.Clamp(view.Centre - widget.WorldBounds.Centre, -view.Size, view.Size);
            Drag(grip, list.Way == ScrollWay.Down ? way with { X = 0 } : list.Way == ScrollWay.Across ? way with { Y = 0 } : way);
            Wait(0.5);
            if (widget.InPlay && new Glance().PlaceOn(widget, view) is { } place) return place;
        }
        return null;
    }

    private void Touch(Vector2 place, bool isDown)
    {
        Input.FeedTouch(Finger, isDown, place * View.CanvasPerUnit);
        Step();
    }

    private void Step()
    {
        BeforeStep?.Invoke();
        World.Step();
    }
}
