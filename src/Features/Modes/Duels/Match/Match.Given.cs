namespace Quorvel.Game.Modes;

// What these classes offer besides, and the game itself never calls.

public sealed partial class InGamePvP
{
    public void OnMyLifeChange()
    {
        if (IsTeams) return;
        listScores[0].Number = score;
        UpdateMyGameState();
    }

    public void ActivePlayerGreater(int lead)
    {
        p1Greater?.Active = lead > 0;
        p2Greater?.Active = lead < 0;
        pEquals?.Active = lead == 0;
    }
}

public sealed partial class DuelRules
{
    public override string LoggedAs => "pvp";
}
