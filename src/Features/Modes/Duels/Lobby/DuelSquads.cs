namespace Quorvel.Game.Modes;

/// <summary>Says before a duel that all squads fight, and how many have a ship. A tap leads to the hangar, at the first that has none.</summary>
public sealed class DuelSquads : Behaviour
{
    public Label Text = null!;

    /// <summary>Of the squads that are open by now.</summary>
    private static bool[] HaveShips =>
        [.. Enumerable.Range(0, SquadRoster.Squads).Where(SquadLocks.IsOpen).Select(squad => CacheGame.GetSquadData(squad).AircraftType > 0)];

    public void OpenHangar()
    {
        if (!PopupStageManager.isWaiting) HangarPage.Open(HangarType.Aircraft, Math.Max(0, Array.IndexOf(HaveShips, false)));
    }

    protected override void OnEnable()
    {
        Listen(MessageID.ON_CHANGE_SQUAD_DATA, _ => Show());
        Show();
    }

    private void Show()
    {
        var squads = HaveShips;
        Text.Text = ScriptLocalization.msg_squads_fight.Replace("%{number}", $"{squads.Count(hasShip => hasShip)}").Replace("%{total}", $"{squads.Length}");
    }
}
