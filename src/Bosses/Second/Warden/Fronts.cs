namespace GAME_ZIZUR._7Zelto.Scripts.Boss1;

/// <summary>One piece of the warden queen; in her burst it beats once for each wave of bullets.</summary>
public abstract class WardenFront(string piece, string burst) : PieceFront(piece, idlePace: 0.9f, attackPace: 0.5f)
{
    private const float SecondsOfRest = 0.5f;

    public void PlayAnimAttack3(int numWave, float nextLineDelay)
    {
        Show(burst, SecondsOf(burst) / nextLineDelay, loops: true);
        _ = Run(Then(numWave * nextLineDelay + SecondsOfRest, PlayAnimIdle));
    }

    public void PlayAnimDie() => Die("Die", 0.2f, SecondsOf("Die") * 3, loops: false);
}

public sealed class BossChangeAnim() : WardenFront("Body", "Attack_4_Body")
{
    public void PlayAnimAttackBody() => PlayPhases();
}

public sealed class BossChangeAnimHead() : WardenFront("Head", "Attack_3_Head")
{
    public void PlayAnimAttackHead() => PlayPhases();
}
