using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A fan of swords that keep changing places.</summary>
public sealed partial class BossSwordSaintSwordAroundController : Behaviour
{
    public BossSwordSaintSwordAroundElement[] SwordElement = [];

    /// <summary>Each takes the place of the one before it, for ever.</summary>
    public void Around()
    {
        var places = Array.ConvertAll(SwordElement, sword => (sword.Object.Position, sword.Object.LocalRotation));
        for (var i = SwordElement.Length - 1; i >= 0; i--)
        {
            var (place, turn) = places[(i + places.Length - 1) % places.Length];
            _ = SwordElement[i].Object.TurnTo(turn, BossSwordSaintSwordAroundElement.SecondsOfMove);
            var move = SwordElement[i].Object.MoveTo(place, BossSwordSaintSwordAroundElement.SecondsOfMove);
            if (i == 0) move.WhenDone(Around);
        }
        for (var i = SwordElement.Length - 1; i > 0; i--) Swap(ref SwordElement[i], ref SwordElement[i - 1]);
    }

    public void ResumeAround() => Array.ForEach(SwordElement, sword => sword.IsRotation = true);

    public static void Swap(ref BossSwordSaintSwordAroundElement one, ref BossSwordSaintSwordAroundElement other) => (one, other) = (other, one);
}

/// <summary>One sword of the fan, which can also go through the four poses by itself.</summary>
public sealed class BossSwordSaintSwordAroundElement : Behaviour
{
    public const float SecondsOfMove = 0.5f;

    /// <summary>The pose that it is in, or last set out from.</summary>
    public int index;

    private static readonly Vector2[] arrPointRound = [new(-2.55f, 1.48f), new(-0.95f, 1), new(0.95f, 1), new(2.55f, 1.48f)];
    private static readonly float[] arrRotationAround = [-24, -12, 12, 24];

    private Routine? _cycle;

    /// <summary>Switched off, it ends the move that it is making.</summary>
    public bool IsRotation
    {
        get;
        set
        {
            field = value;
            _cycle?.Stop();
            if (value) _cycle = Run(Cycle());
        }
    }

    protected override void OnUpdate()
    {
        if (DeveloperKeys.IsPressed(GameKey.Fire)) IsRotation = !IsRotation;
    }

    private IEnumerator Cycle()
    {
        for (var from = index; ; from = (from + 1) % arrPointRound.Length)
        {
            var to = ((index = from) + 1) % arrPointRound.Length;
            _ = Object.MoveLocalTo(arrPointRound[to], SecondsOfMove);
            _ = Object.TurnTo(arrRotationAround[to], SecondsOfMove);
            yield return Wait.Seconds(SecondsOfMove);
        }
    }
}
