namespace Quorvel.Game.Flow;

/// <summary>Covers a feature until the campaign has opened it.</summary>
public sealed class UnlockByLevel : Behaviour
{
    public Label? lUnlock;

    private Gate _gate;

    public int level => _gate.Number;

    /// <summary>It does not follow later progress by itself.</summary>
    public void At(Gate gate)
    {
        _gate = gate;
        lUnlock?.Text = gate.Words;
        Object.Active = !gate.IsOpen;
    }

    public void OnClickButton() => _gate.AsksAloud();
}
