using Simple;

namespace Quorvel.Game.Flow;

/// <summary>A lesson whose steps live in the screens that take part: a queue of sequences, of which the first one runs.</summary>
public abstract class Tutorial : IInitialize
{
    protected Queue<TutSequence> Sequences { get; } = [];

    public abstract void OnInitialize();

    /// <summary>The running sequence, if it is of that kind and at one of those steps.</summary>
    public T? By<T>(params int[] steps) where T : TutSequence =>
        Sequences.TryPeek(out var head) && head is T wanted && wanted.ValidateSteps(steps) && ValidateConditions(wanted) ? wanted : null;

    /// <summary>A sequence has shown a step and is not through yet.</summary>
    public bool IsDoing()
    {
        if (Sequences.TryPeek(out var head)) ValidateConditions(head);
        return Sequences.TryPeek(out head) && head.IsStarted();
    }

    public bool CheckSequenceNull() => Sequences.Count == 0;

    public bool IsCompleted() => CheckSequenceNull();

    /// <summary>One that no longer fits the player is dropped.</summary>
    public bool ValidateConditions(TutSequence sequence)
    {
        if (sequence.BeEligible()) return true;

        DeQueueSequence(sequence);
        return false;
    }

    public void DeQueueSequence(TutSequence sequence)
    {
        if (Sequences.TryPeek(out var head) && head == sequence) Sequences.Dequeue();
    }
}
