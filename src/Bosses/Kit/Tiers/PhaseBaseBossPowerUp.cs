using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A boss with one endless list of actions, which grows stronger tier by tier as it loses health.</summary>
public partial class PhaseBaseBossPowerUp : BossAction, IChecksSettings
{
    public int numberUpgradePower = 1;
    public PhaseDataForBossPowerUp phaseData = new();
    public Particles? fxPowerUp;

    private float[]? _firstWaits;
    private Routine? _list;

    /// <summary>Its tier, from 0.</summary>
    public int IndexPower
    {
        get => phaseBoss;
        set => phaseBoss = value;
    }

    public override int PhaseCount => Math.Max(1, numberUpgradePower);

    /// <summary>Tiers left, this one included.</summary>
    protected int cntUpgradePower => numberUpgradePower - IndexPower;

    protected override void OnLifeBegins()
    {
        // Tiers may lengthen the waits; the next life begins with the template's.
        _firstWaits ??= [.. phaseData.listAction.Select(entry => entry.timeNextAction)];
        for (var i = 0; i < _firstWaits.Length; i++) phaseData.listAction[i].timeNextAction = _firstWaits[i];
        PowerUp();
    }

    [EnemyAction]
    public override void StartBossAction()
    {
        _list?.Stop();
        if (!bossFx) _list = Run(RunList());
    }

    public override bool FollowHealth()
    {
        var before = IndexPower;
        CheckUpgradePower();
        return IndexPower != before;
    }

    public override void EffectHit() => Flash(SecondsOfBlend, HitEffectBlend);

    /// <summary>One tier at most, however far its health has fallen.</summary>
    public void CheckUpgradePower()
    {
        if (!this.IsNextTierDue(cntUpgradePower, numberUpgradePower)) return;
        IndexPower++;
        PowerUp();
        fxPowerUp.ShowAndPlay();
        SoundManager.SoundBossPowerUp();
    }

    public int IntCalPowerStats(BaseBonusBossPowerUp<int> properties) => properties.baseProperty + properties.bonusProperty * IndexPower;

    public float FloatCalPowerStats(BaseBonusBossPowerUp<float> properties) => properties.baseProperty + properties.bonusProperty * IndexPower;

    public ActionBossPowerUp? GetAction(int index)
    {
        foreach (var entry in phaseData.listAction)
            if (entry.index == index) return entry;
        return null;
    }

    /// <summary>Writes the numbers of the current tier into its weapons; at the beginning of a life too.</summary>
    protected virtual void PowerUp() { }

    private IEnumerator RunList()
    {
        while (phaseData.listAction.Count > 0)
        {
            foreach (var entry in phaseData.listAction)
            {
                entry.HasRun = true;
                entry.action.Invoke();
                yield return Wait.Seconds(entry.timeNextAction);
            }
        }
    }
}

[SettingsGroup]
public sealed class PhaseDataForBossPowerUp
{
    public List<ActionBossPowerUp> listAction = [];
}

[SettingsGroup]
public sealed class ActionBossPowerUp
{
    /// <summary>What the boss finds it by.</summary>
    public int index;
    public EventCalls action = new();
    public float timeNextAction;

    internal bool HasRun { get; set; }
}

/// <summary>A number at the first tier, and what each further tier adds.</summary>
[SettingsGroup]
public sealed class BaseBonusBossPowerUp<T> where T : struct
{
    public T baseProperty;
    public T bonusProperty;
}
