namespace Quorvel.Game.Flow;

/// <summary>Counts what a campaign level of a special kind asks for.</summary>
public sealed class MissionLevelCampaign : Behaviour
{
    private static MissionLevelCampaign? _instance;

    public PanelProgressMissionCampaign panelProgressMissionCampaign = null!;

    public static MissionLevelCampaign? Instance => _instance.OrNull();

    public int NumPilotRescued { get; set; }

    protected override void OnWake() => _instance = Instance ?? this;

    protected override void OnStart() => panelProgressMissionCampaign.Init();

    protected override void OnDestroy()
    {
        if (_instance == this) _instance = null;
    }
}
