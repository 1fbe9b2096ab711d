namespace Quorvel.Game.Bosses;

/// <summary>The fowl under its own bar, worn down by the pilot.</summary>
public sealed class FeastBossExhibit : IExhibit
{
    public void Show()
    {
        var level = BossStage.Open(withPilot: true);
        _ = level.Delay(0.5f, () =>
        {
            var fowl = BossStage.Bring("BossFowl");
            PanelBossHealbar.Instance?.HideBossHealBarNew();
            PanelBossHealbar.Instance?.healbarBossTksgiving?.ShowHealbarBossTksgiving();
            _ = level.Repeat(0.25f, () => BossStage.Wear(fowl, 0.008f));
        });
    }
}
