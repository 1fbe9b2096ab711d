/*
 * Shows a boss's health together with three cards, two earned on the way down and the last by
 * HealbarWin. It registers with the surrounding panel on waking, which is how others reach it, and
 * ShowHealbarBossTksgiving refills it and clears the cards.
 */
namespace Quorvel.Game.Bosses;

/// <summary>The fowl's bar: each of its three marks is a card, ticked when it is earned.</summary>
public sealed class HealbarBossTksgiving : Behaviour, IFeastBossBar
{
    /// <summary>All that is seen of it.</summary>
    public SceneObject Bar = null!;

    public ProgressBar filled = null!;
    public Picture sChicken1 = null!, sChicken2 = null!, sChicken3 = null!;
    public SceneObject tick1 = null!, tick2 = null!, tick3 = null!;

    private const float FirstCard = 0.7f, SecondCard = 0.3f;

    protected override void OnWake() => Object.GetInParent<PanelBossHealbar>()?.healbarBossTksgiving = this;

    public void ShowHealbarBossTksgiving()
    {
        (filled.Value, Bar.Active) = (1, true);
        Mark(sChicken1, tick1, false);
        Mark(sChicken2, tick2, false);
        Mark(sChicken3, tick3, false);
    }

    public void ChangeHealbarBossTksgiving(long currentHP, long maxHP)
    {
        // An overshooting hit shows as 0. The two checks below are independent, so one blow from
        // 0.8 to 0.2 earns both cards.
        var left = filled.Value = MathF.Max(0, (float)currentHP / maxHP);
        if (left <= FirstCard) Mark(sChicken1, tick1, true);
        if (left <= SecondCard) Mark(sChicken2, tick2, true);
    }

    public void HealbarWin() => Mark(sChicken3, tick3, true);

    /// <summary>
    /// An earned card is dimmed to half and gets its tick.
    /// </summary>
    private static void Mark(Picture chicken, SceneObject tick, bool isEarned) =>
        (chicken.Tint, tick.Active) = (new Colour(1, 1, 1, isEarned ? 0.5f : 1), isEarned);
}
