namespace Quorvel.Game.Bosses;

/// <summary>
/// "gallery BossFlight": the gunship leaves a lesson. It stops its attacks, shudders, and flees over the top; so does the iron hornet in "BossFlightIron".
/// </summary>
public sealed class BossFlightExhibit : IExhibitFamily
{
    public bool Show(string name)
    {
        if (name is not ("BossFlight" or "BossFlightIron")) return false;
        _ = BossStage.Open(withPilot: true).Delay(0.5f, () =>
        {
            var boss = (Boss2Action)BossStage.Bring(name == "BossFlight" ? "BossW1" : "BossSiege5");
            _ = boss.Delay(8, () =>
            {
                boss.isDieInTutorial = true;
                _ = boss.Rig!.Run(boss.GoOutMapTutorial());
            });
        });
        return true;
    }
}
