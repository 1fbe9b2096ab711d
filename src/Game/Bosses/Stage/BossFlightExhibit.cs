namespace Quorvel.Game.Bosses;

/// <summary>The gunship leaves a lesson: it stops its attacks, shudders, and flees over the top.</summary>
public sealed class BossFlightExhibit : IExhibit
{
    public void Show() => _ = BossStage.Open(withPilot: true).Delay(0.5f, () =>
    {
        var boss = (Boss2Action)BossStage.Bring("BossW1");
        _ = boss.Delay(8, () =>
        {
            boss.isDieInTutorial = true;
            _ = boss.Rig!.Run(boss.GoOutMapTutorial());
        });
    });
}
