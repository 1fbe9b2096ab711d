namespace Quorvel.Game.Ui;

/// <summary>
/// An amount on a label that counts to each new one. Several changes of one moment are one count, and who tells the same amount again does not end it.
/// </summary>
public sealed class RunningNumber
{
    private int? _target;
    private long _frame;

    /// <summary>Where the last count ended.</summary>
    public int Value { get; private set; }

    public void CountTo(int target, Label label, float secondsAPiece, float longest, Func<int, string> text)
    {
        if (target == _target) return;
        if (_frame == Time.Frame) Tweens.KillAll(label);
        else Tweens.CompleteAll(label);
        (_target, _frame) = (target, Time.Frame);
        label.DOUILabelInt(Value, target, MathF.Min(longest, Math.Abs((long)target - Value) * secondsAPiece), text, () => Value = target).Real();
    }

    /// <summary>The next count begins at 0.</summary>
    public void Reset(Label label)
    {
        Tweens.KillAll(label);
        (Value, _target) = (0, null);
    }
}
