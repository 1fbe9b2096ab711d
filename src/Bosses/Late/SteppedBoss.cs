namespace Quorvel.Game.Bosses;

/// <summary>A boss whose skills are loops that read their numbers from lists, one entry for each step of its health.</summary>
public abstract partial class SteppedBoss : BossAction, IChecksSettings
{
    /// <summary>Falling, from 100.</summary>
    public int[] healthPercent = [100];

    public Particles? fxPowerUp;

    public override int PhaseCount => healthPercent.Length;

    /// <summary>Every list that is read by step.</summary>
    protected abstract IEnumerable<Array> Lists { get; }

    /// <summary>The next step to be announced.</summary>
    private int cntUpgradePower => phaseBoss + 1;

    public int GetNumberPhase() => Math.Max(0, this.StepOf(healthPercent));

    public override bool FollowHealth()
    {
        CheckUpgradePower();
        return false;
    }

    /// <summary>Only a signal, one step a hit at most.</summary>
    public void CheckUpgradePower()
    {
        if (GetNumberPhase() < cntUpgradePower) return;
        phaseBoss++;
        if (fxPowerUp == null) return;
        fxPowerUp.ShowAndPlay();
        SoundManager.SoundBossPowerUp();
    }

    protected T OfStep<T>(T[] values) => values[GetNumberPhase()];
}

/// <summary>Calls a boss's single skills again and again, from the moment it is switched on until that life ends.</summary>
public sealed class BossBeat : Behaviour, IBossPart
{
    public float First, Every = 10;
    public EventCalls Calls = new();

    protected override void OnEnable() => this.After(First, beat => beat.NowAndEvery(beat.Every, beat.Call));

    public void OnBossRestart()
    {
        if (Object.Parent?.Get<BossBeat>() == null) Object.Active = false;
    }

    private void Call() => Calls.Invoke();
}
