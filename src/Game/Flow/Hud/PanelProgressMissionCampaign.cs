/*
 * Shows a campaign mission's progress as a value over its goal. Init picks the panel by campaign
 * type and starts its count at 0; later SetProgressMission calls rewrite that label.
 */
namespace Quorvel.Game.Flow;

/// <summary>How many pilots are rescued, or how many waves survived.</summary>
public sealed class PanelProgressMissionCampaign : Behaviour
{
    private const int Pilots = 3, Waves = 10;

    public SceneObject panelRescuePilot = null!, panelSurvivor = null!;
    public Label lRescuePilot = null!, lSurvivor = null!;

    public void Init()
    {
        var kind = GameContext.levelCampaignType;
        Object.Active = BattleContext.IsCampaign && kind != GameContext.LevelCampaignType.Classic;
        (panelSurvivor.Active, panelRescuePilot.Active) = (kind == GameContext.LevelCampaignType.Survivor, kind == GameContext.LevelCampaignType.RescuePilot);
        SetProgressMission(kind, 0);
    }

    /// <summary>
    /// The value is the running total, not a step, and is not clamped: 12 waves read "12/10". Kinds
    /// without a count change nothing.
    /// </summary>
    public void SetProgressMission(GameContext.LevelCampaignType kind, int value)
    {
        if (kind == GameContext.LevelCampaignType.Survivor) lSurvivor.Text = $"{value}/{Waves}";
        else if (kind == GameContext.LevelCampaignType.RescuePilot) lRescuePilot.Text = $"{value}/{Pilots}";
    }
}
