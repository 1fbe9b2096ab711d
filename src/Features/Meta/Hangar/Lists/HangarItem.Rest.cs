namespace Quorvel.Game.Meta;

// How the cell of a ship looks that a mode has used up, or that rests after a run.
public sealed partial class HangarItem
{
    public HangarItem SetRepairing(bool isOn) => With((IsRepairing, boxCollider.Usable) = (isOn, !isOn)).ShowRepair(isOn);

    public HangarItem SetRepairingEndless(bool isOn) => With(IsRepairingEndless = isOn).ShowRepair(isOn);

    public HangarItem ActiveCountdown(bool isOn) => With((lCountdown.Object.Active, lStar.Object.Parent!.Active) = (isOn, !isOn));

    public HangarItem SetCountdown(int hours, int minutes, int seconds) => With(lCountdown.Text = $"{hours:00}:{minutes:00}:{seconds:00}");

    private HangarItem ShowRepair(bool isOn) => With((goCover.Active, goRepairing.Active) = (isOn || goLocked.Active, isOn));
}
