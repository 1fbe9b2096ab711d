namespace Quorvel.Game.Bosses;

/// <summary>What a trial has found wrong, each fault once; errors in the log are faults too.</summary>
public sealed class FaultList
{
    private readonly List<string> _faults = [];

    public IReadOnlyList<string> All => _faults;

    public void Add(string text)
    {
        if (!_faults.Contains(text)) _faults.Add(text);
    }

    public void NoteError(LogKind kind, string line)
    {
        if (kind == LogKind.Error) Add(line.Split('\n')[0]);
    }
}
