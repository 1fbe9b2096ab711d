namespace Quorvel.Game.Bosses.Fronts;

/// <summary>A boss at rest, made of pictures of the interface: its parts run through numbered frames, also while the game stands still.</summary>
public abstract class BossFront(int firstFrame, int lastFrame, float secondsPerFrame = 0.1f) : Behaviour
{
    /// <summary>Head, belly, tail; then claws, guns and lasers, left and right.</summary>
    public Picture? sDau, sBung, sDuoi, sCangTrai, sCangPhai, sSungTrai, sSungPhai, sLazeTrai, sLazePhai;

    private int _frame;

    /// <summary>What the names of each part's frames begin with; none for a part it does not have.</summary>
    public abstract FrontNames Names { get; }

    protected override void OnEnable()
    {
        _frame = firstFrame;
        ShowNext();
        _ = Repeat(secondsPerFrame, ShowNext, clock: Clock.Real);
    }

    protected override void OnDisable() => StopAll();

    private static void Show(string? prefix, int frame, params ReadOnlySpan<Picture?> parts)
    {
        if (prefix == null) return;
        foreach (var part in parts) part?.Sprite = prefix + frame;
    }

    private void ShowNext()
    {
        var names = Names;
        Show(names.Head, _frame, sDau);
        Show(names.Belly, _frame, sBung);
        Show(names.Tail, _frame, sDuoi);
        Show(names.Claws, _frame, sCangTrai, sCangPhai);
        Show(names.Guns, _frame + names.GunsAhead, sSungTrai, sSungPhai);
        Show(names.Lasers, _frame, sLazeTrai, sLazePhai);
        _frame = _frame < lastFrame ? _frame + 1 : firstFrame;
    }
}

public readonly record struct FrontNames(string Head, string? Belly = null, string? Tail = null, string? Claws = null, string? Guns = null,
    string? Lasers = null, int GunsAhead = 0);
