namespace Quorvel.Game.Flow;

// The pilot of the squad in play, and the booster that runs.
public sealed partial class PanelUITop
{
    public UIPilotBoosterInGame uiPilotAvatar = null!, uiPilotBooster = null!;

    /// <summary>The portrait that a match's own screen brings along.</summary>
    public UIPilotBoosterInGame? uiPilotAvatarOfMatch { get => field.OrNull(); set; }

    /// <summary>Nobody's portrait for a squad without a pilot.</summary>
    public void ShowPilot(PilotItem? pilot)
    {
        foreach (var portrait in (ReadOnlySpan<UIPilotBoosterInGame?>)[uiPilotAvatar, uiPilotAvatarOfMatch])
        {
            if (pilot is { HasPilot: true }) portrait?.SetDataAvatar(pilot);
            else portrait?.Object.Active = false;
        }
    }

    public void HidePilotBooster() => uiPilotBooster.Object.Active = false;
}
