namespace GAME_ZIZUR._7Zelto.Scripts.Boss5;

/// <summary>One piece of the skull lord.</summary>
public abstract class SkullFront(string piece) : PieceFront(piece, idlePace: 0.8f, attackPace: 0.7f)
{
    private readonly string _burst = "Attack_3_" + piece;

    public void PlayAnimAttack3(float timeScale) => Chain(_burst, timeScale, 1 / timeScale, PlayAnimIdle);

    /// <summary>Both pieces go by the body's measure, so that they vanish together.</summary>
    public void PlayAnimDie() => Die("Die", 0.25f, SecondsOf("Attack_3_Body") * 4, loops: true);
}

public sealed class BossChangeAnim() : SkullFront("Body")
{
    public void PlayAnimAttackBody() => PlayPhases();
}

public sealed class BossChangeAnimHead() : SkullFront("Head")
{
    public void PlayAnimAttackHead() => PlayPhases();
}
