using System.Collections;

namespace Quorvel.Game.Bosses;

// Its health, bar by bar.
public abstract partial class BossAction
{
    private const int MostBars = 30;
    private const float SecondsBetweenHealSteps = 0.1f;

    /// <summary>Bars left, the one that is shown included.</summary>
    public int numberHealbar { get; protected set; } = 1;

    /// <summary>Splits the health into 1 to 30 bars; some hit sides know only one.</summary>
    public virtual void SetHpBoss()
    {
        if (SiegeBars is { } siege) siege.Show();
        else if (ModeRules.Now.HasOwnBossBar && PanelBossHealbar.Instance?.healbarBossTksgiving is { } own) own.ShowHealbarBossTksgiving();
        else if (Get<BossCollisionBase>() is { Bar: BossBar.Single })
        {
            (numberHealbar, currentHpPhase, maxHpPhase) = (1, maxHP, maxHP);
            PanelBossHealbar.Instance?.ShowBossHealbar(maxHP);
        }
        else SplitIntoBars(Math.Clamp((int)MathF.Min(MostBars, MathF.Round((float)maxHP / hpHealthBar)), 1, MostBars));
    }

    /// <summary>Carries what a hit took beyond the shown bar over to the next ones.</summary>
    public virtual void CheckChangeHealbar()
    {
        if (SiegeBars is { } siege)
        {
            if (siege.CheckChangeHealbar()) siege.Reset();
            return;
        }
        if (numberHealbar == 1 || currentHpPhase > 0 || maxHpPhase < 1) return;
        var over = -currentHpPhase;
        var crossed = over / maxHpPhase;
        if (crossed + 1 >= numberHealbar) (numberHealbar, currentHpPhase) = (1, 0);
        else (numberHealbar, currentHpPhase) = (numberHealbar - (int)crossed - 1, maxHpPhase - over % maxHpPhase);
    }

    /// <summary>It comes back as hurt as an earlier fight has left it, and its bars say so.</summary>
    public void ComeBackHurt(long health)
    {
        currentHP = Math.Clamp(health, 1, maxHP);
        RecountBars();
    }

    protected void SplitIntoBars(int bars)
    {
        numberHealbar = bars;
        currentHpPhase = maxHpPhase = maxHP / bars;
        PanelBossHealbar.Instance?.ShowBossHealBarNew(bars);
    }

    /// <summary>Gains a step ten times a second until the amount is reached, also beyond its full health.</summary>
    protected IEnumerator Heal(double amount, long step)
    {
        step = Math.Max(1, step);
        PanelBossHealbar.Instance?.ShowEffectHealthBossNew();
        for (var added = 0L; added < amount; added += step)
        {
            currentHP += step;
            RecountBars();
            yield return Wait.Seconds(SecondsBetweenHealSteps);
        }
    }

    /// <summary>After its health was set from outside a hit.</summary>
    protected void RecountBars()
    {
        if (maxHpPhase < 1) return;
        if (SiegeBars is { } siege)
        {
            siege.Recount();
        }
        else
        {
            numberHealbar = (int)Math.Max(1, (currentHP + maxHpPhase - 1) / maxHpPhase);
            currentHpPhase = currentHP - (numberHealbar - 1) * maxHpPhase;
        }
        PanelBossHealbar.Instance?.ChangeBossHealBarNew(currentHpPhase, maxHpPhase, numberHealbar);
    }
}
