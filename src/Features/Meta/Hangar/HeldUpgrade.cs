namespace Quorvel.Game.Meta;

/// <summary>While the upgrade button is held, the chosen ship, drone or wing gains level after level, faster and faster.</summary>
public sealed class HeldUpgrade : Behaviour
{
    private const float SecondsToFirst = 0.4f, LongestPause = 0.16f, ShortestPause = 0.03f, Hurry = 0.92f;

    /// <summary>So many taps, none later than this after the one before, are somebody's who does not know that he can hold it.</summary>
    private const int TapsToAdvice = 5;
    private const float SecondsBetweenTaps = 1.5f, SecondsToRead = 3;

    private static readonly PerRun<bool> Known = new(() => false);

    public Button Button = null!;
    public PopupSquad Hangar = null!;

    private float _wait, _pause;
    private int _taps;
    private double _tappedAt;

    /// <summary>The finger has raised levels by staying on the button: when it leaves, that is no tap.</summary>
    public bool HasRaised { get; private set; }

    /// <summary>A tap is about to pay for one level. Who goes on like that is told once that holding does it too.</summary>
    public void NoteTap()
    {
        (_taps, _tappedAt) = (Time.RealNow - _tappedAt < SecondsBetweenTaps ? _taps + 1 : 1, Time.RealNow);
        if (_taps < TapsToAdvice || Known.Value) return;
        Known.Value = true;
        Notifier.Tell(ScriptLocalization.msg_tooltip_loading_new_user_3, clickSuccess: true, SecondsToRead);
    }

    protected override void OnUpdate()
    {
        if (!Button.IsPressed)
        {
            (HasRaised, _wait, _pause) = (false, SecondsToFirst, LongestPause);
            return;
        }
        _wait -= Time.RealDelta;
        if (_wait > 0 || !Hangar.RaiseChosen()) return;
        (HasRaised, _wait, _pause) = (true, _pause, MathF.Max(ShortestPause, _pause * Hurry));
        Known.Value = true;
    }
}
