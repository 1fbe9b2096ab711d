using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>How many moves a combo has, and the pause that is added after each.</summary>
[SettingsGroup]
public sealed partial class ComboSwordData
{
    public int numberSword;
    public float[] timeDelay = [];
}

/// <summary>Moves of the Sword Saint's lower hands, never the same twice in a row.</summary>
public sealed class SwordCombo(params Action[] moves)
{
    /// <summary>The last move, counted from 1; 0 before the first.</summary>
    public int tempOld { get; set; }

    public IEnumerator Play(ComboSwordData combo, float secondsOfMove)
    {
        for (var i = 0; i < combo.numberSword; i++)
        {
            int move;
            do move = Rng.Play.Range(1, moves.Length + 1);
            while (move == tempOld);
            tempOld = move;
            moves[move - 1]();
            if (i >= combo.timeDelay.Length) yield break;
            yield return Wait.Seconds(combo.timeDelay[i] + secondsOfMove);
        }
    }
}
