namespace Quorvel.Game.Meta;

/// <summary>While the upgrade button is held, the chosen ship, drone or wing gains level after level, faster and faster.</summary>
public sealed class HeldUpgrade : Behaviour
{
    private const float SecondsToFirst = 0.4f, LongestPause = 0.16f, ShortestPause = 0.03f, Hurry = 0.92f;

    public Button Button = null!;
    public PopupSquad Hangar = null!;

    private float _wait, _pause;

    /// <summary>The finger has raised levels by staying on the button: when it leaves, that is no tap.</summary>
    public bool HasRaised { get; private set; }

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
    }
}
