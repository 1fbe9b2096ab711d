namespace Quorvel.Game.Meta;

/// <summary>A wheel of weighted slots: picks one, turns to it, and tells when it stands. The pegs flick its pointer.</summary>
public sealed class PrizeWheel : Behaviour
{
    private const float DegreesOfFlick = 22, DegreesBackASecond = 160;

    public Spinner spinner = null!;

    /// <summary>In the spinner's order.</summary>
    public LuckyWheelElement[] Slots = [];

    /// <summary>The part of the pointer that gives way.</summary>
    public SceneObject Tongue = null!;

    private Tween? _turning;
    private int _peg;

    public IReadOnlyList<float> Weights { get; set; } = [];

    protected override void OnUpdate()
    {
        var peg = (int)MathF.Round(spinner.Object.LocalRotation * Slots.Length / 360) % Slots.Length;
        var isFlicked = peg != _peg && _turning is { Finished: false };
        _peg = peg;
        if (isFlicked) SoundManager.LuckyWheel();
        Tongue.LocalRotation = isFlicked ? DegreesOfFlick : MathF.Max(0, Tongue.LocalRotation - DegreesBackASecond * Time.RealDelta);
    }

    public int Pick() => Lists.PickByWeight(Weights);

    public void TurnTo(int slot, Action<int> stopped) => _turning = spinner.Spin(slot).WhenDone(() => stopped(slot));

    public void Stop() => _turning?.Kill();
}
