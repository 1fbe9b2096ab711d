/*
 * Animates a boss's picture by swapping numbered sprites on its parts. A subclass supplies the
 * name prefixes through Names and the frame range through the constructor; enabling starts a timer
 * that calls ShowNext, and disabling stops it. The parts share one frame counter, so they stay in
 * step. BossFrontsExhibit builds each front with its parts and lays them out in a grid.
 */
namespace Quorvel.Game.Bosses.Fronts;

/// <summary>A boss at rest, made of pictures of the interface: its parts run through numbered frames, also while the game stands still.</summary>
public abstract class BossFront(int firstFrame, int lastFrame, float secondsPerFrame = 0.1f) : Behaviour
{
    /// <summary>Head, belly, tail; then claws, guns and lasers, left and right.</summary>
    public Picture? sDau, sBung, sDuoi, sCangTrai, sCangPhai, sSungTrai, sSungPhai, sLazeTrai, sLazePhai;

    /// <summary>
    /// The frame to be shown next; it runs from firstFrame to lastFrame and then starts over.
    /// </summary>
    private int _frame;

    /// <summary>What the names of each part's frames begin with; none for a part it does not have.</summary>
    public abstract FrontNames Names { get; }

    protected override void OnEnable()
    {
        _frame = firstFrame;
        ShowNext();
        _ = Repeat(secondsPerFrame, ShowNext, clock: Clock.Real);
    }

    /// <summary>
    /// Without this, each new showing would add another timer and the frames would run faster.
    /// </summary>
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
        // The lead is added after the wrap, so with a last frame of 10 and GunsAhead 2 the guns
        // need pictures up to 12.
        Show(names.Guns, _frame + names.GunsAhead, sSungTrai, sSungPhai);
        Show(names.Lasers, _frame, sLazeTrai, sLazePhai);
        _frame = _frame < lastFrame ? _frame + 1 : firstFrame;
    }
}

public readonly record struct FrontNames(string Head, string? Belly = null, string? Tail = null, string? Claws = null, string? Guns = null, string? Lasers = null, int GunsAhead = 0);

/// <summary>All sixteen side by side.</summary>
public sealed class BossFrontsExhibit : IExhibit
{
    public void Show()
    {
        var canvas = new SceneObject("fronts");
        canvas.Add<Canvas>();
        foreach (var (number, front) in Classes.MakeAllBelow<BossFront>().Index())
        {
            // Four to a row, counted from 0: number 5 stands in column 1 of row 1, at x -264 + 176
            // = -88 and y 420 - 280 = 140.
            var holder = new SceneObject(front.GetType().Name, canvas) { LocalPosition = new Vector2(-264 + number % 4 * 176, 420 - number / 4 * 280) };
            var names = front.Names;
            (front.sDuoi, front.sBung) = (Part(names.Tail, 0, 60, 90), Part(names.Belly, 0, 44, 110));
            (front.sCangTrai, front.sCangPhai) = (Part(names.Claws, -54, -34, 70), Part(names.Claws, 54, -34, 70));
            (front.sLazeTrai, front.sLazePhai) = (Part(names.Lasers, -28, -56, 60), Part(names.Lasers, 28, -56, 60));
            (front.sSungTrai, front.sSungPhai) = (Part(names.Guns, -58, -24, 70), Part(names.Guns, 58, -24, 70));
            front.sDau = Part(names.Head, 0, 0, 124);
            // Added only once its pictures are set, since enabling it draws the first frame on
            // them.
            holder.Add(front);

            // A part without a prefix stays null, which the front skips; those right of the middle
            // are mirrored.
            Picture? Part(string? prefix, float x, float y, float size) => prefix == null ? null
                : (Picture)new SceneObject(prefix, holder) { LocalPosition = new Vector2(x, y) }.Add(new Picture { Size = new Vector2(size), Mode = SpriteMode.Simple, FlipX = x > 0 });
        }
    }
}
