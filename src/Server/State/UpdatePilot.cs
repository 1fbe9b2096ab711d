namespace Quorvel.Server;

public sealed class UpdatePilot() : ChangeHandler(Events.PILOT_UPDATE);
