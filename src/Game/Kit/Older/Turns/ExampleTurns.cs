namespace Tarnwell.Demo;

/// <summary>So many of each kind, at the turn's place.</summary>
public sealed class TurnManagerEx1 : ListTurn<MiniTurnEx1>
{
    protected override int CountOf(MiniTurnEx1 mini) => Math.Max(1, mini.number);
}

/// <summary>One enemy at each listed place.</summary>
public sealed class TurnManagerEx2 : ListTurn<MiniTurnEx2>
{
    protected override int CountOf(MiniTurnEx2 mini) => Math.Max(1, mini.startPosition.Count);

    protected override Vector2 OffsetOf(MiniTurnEx2 mini, int number) => mini.startPosition.ElementAtOrDefault(number);
}

/// <summary>Tells each enemy where to end, and leaves the way to it.</summary>
public sealed class TurnManagerEx3 : ListTurn<MiniTurnEx3>
{
    protected override int CountOf(MiniTurnEx3 mini) => Math.Max(1, mini.endPosition.Count);

    protected override void Prepare(BaseEnemy one, MiniTurnEx3 mini, int number)
    {
        var end = mini.endPosition.ElementAtOrDefault(number);
        one.SetForThisLife(nameof(one.properties), new List<float> { end.X, end.Y });
    }

    protected override void InitEnemy(BaseEnemy one, MiniTurn miniTurn) => InitEnemy(one);
}
