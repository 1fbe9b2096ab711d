namespace Quorvel.Game.Combat;

/// <summary>A laser disc at rest: six pictures in turn, in real time.</summary>
public abstract class LaserDisc(string prefix) : Behaviour
{
    public Sprite sDau = null!;

    private const int Frames = 6;

    private readonly string[] _pictures = [.. Enumerable.Range(0, Frames).Select(frame => prefix + frame)];
    private int _frame;

    protected override void OnEnable()
    {
        _frame = 0;
        ShowNext();
        _ = Repeat(0.1f, ShowNext, clock: Clock.Real);
    }

    protected override void OnDisable() => StopAll();

    private void ShowNext() => (sDau.Name, _frame) = (_pictures[_frame], (_frame + 1) % Frames);
}

/// <summary>The red disc.</summary>
public sealed class LaserDiscDo() : LaserDisc("bodialaze_Idle_");

/// <summary>The green disc.</summary>
public sealed class LaserDiscXanh() : LaserDisc("bodialaze2_Idle_");
