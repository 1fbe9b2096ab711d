using System.Collections;

namespace Quorvel.Game.Ui;

/// <summary>A short message that slides up and needs no answer. One at a time; others are dropped.</summary>
public sealed class Notifier : Behaviour
{
    private const string Good = "noti_success_bg";
    private const string Bad = "noti_fail_bg";
    private const float HeightOfLine = 40, LeastHeight = 72, Margin = 24;

    private static Notifier? _instance;

    public Label lNotification = null!;
    public Picture sBG = null!;
    public Ease ease = Ease.OutQuad;
    public float distance = 160;

    private Tween? _slide;

    public static Notifier? Instance => _instance.OrNull();

    public bool Showing => _slide is { Finished: false };

    /// <summary>It tells why something cannot be had.</summary>
    public bool IsRefusal => sBG.Sprite == Bad;

    /// <summary>The usual toast, in whatever scene; scenes without one stay silent.</summary>
    public static void Tell(string text, bool clickSuccess, float showTime = 2, float delayTime = 0.1f) =>
        Instance?.ShowNotification(text, clickSuccess, showTime, delayTime);

    /// <summary>The same once nothing lies open over home. What a fight brings by the way would cover its result.</summary>
    public static void TellAtHome(string text, bool clickSuccess, float showTime = 2) => TellOver(typeof(PopupHome), text, clickSuccess, showTime);

    /// <summary>The same once that page is there and nothing lies over it.</summary>
    public static void TellOver(Type page, string text, bool clickSuccess, float showTime = 2) =>
        _ = Chain.StartLasting().Play(UntilBare(page)).Call(() => Tell(text, clickSuccess, showTime));

    public void ShowNotification(string text, bool clickSuccess, float showTime, float delayTime)
    {
        if (Showing) return;
        // A list of rewards has a line for each.
        var height = MathF.Max(LeastHeight, HeightOfLine * (text.AsSpan().Count('\n') + 1));
        (lNotification.Text, lNotification.Size, sBG.Size) = (text, lNotification.Size with { Y = height }, sBG.Size with { Y = height + Margin });
        sBG.Sprite = clickSuccess ? Good : Bad;
        sBG.Object.LocalPosition = Vector2.Zero;
        sBG.Object.Active = true;
        _slide = sBG.Object.MoveSnapped(new Vector2(0, distance), showTime).Ease(ease).Real().After(delayTime).WhenEnded(OnCompleted);
    }

    /// <summary>Ends the toast on screen, so that the next one is not dropped.</summary>
    public void ResetShowing() => _slide?.Kill();

    public void OnCompleted()
    {
        if (sBG.Alive()) sBG.Object.Active = false;
    }

    private static IEnumerator UntilBare(Type page)
    {
        while (!PopupStack.IsTopType(page) || LoadingSceneManager.IsCovering || Instance is null or { Showing: true }) yield return null;
    }

    protected override void OnWake()
    {
        if (_instance.Alive())
        {
            Object.Destroy();
            return;
        }
        _instance = this;
        sBG.Object.Active = false;
    }
}
