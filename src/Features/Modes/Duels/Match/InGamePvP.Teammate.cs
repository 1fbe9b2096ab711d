/*
 * Collects what arrives during a match of two against two and applies it in HandOver, which the
 * update calls once a step. The receiving methods only store: skills and power-ups queue in order
 * of arrival, while a newer switch or auto skill replaces the one that waits. Scores pass through
 * Max and living squads through Min, so messages out of order cannot turn them back.
 */
namespace Quorvel.Game.Modes;

/// <summary>A skill or a power-up of the teammate that waits for the next step.</summary>
public readonly record struct ObjectDataUDP(int type, int id);

// What the relay tells is gathered, and applied once a step: of scores, switches and auto skills only the latest.
public sealed partial class InGamePvP
{
    private readonly Queue<ObjectDataUDP> queueDataUDP = new();
    private readonly int[] listSquadAliveValue = [3, 3, 3, 3];
    private bool flagPlayerDie, isTeammateDie;
    private (int First, int Second)? _teamScores;
    private (int Slot, bool ByDie, int Alive)? teammateSwitch;
    private (int Slot, Vector2 Place)? teammateAutoSkill;

    public void ActiveSkill(int type) => queueDataUDP.Enqueue(new(CachePvp.ACTIVE_SKILL, type));

    public void AddPowerUp(int amount) => queueDataUDP.Enqueue(new(CachePvp.PLAYER_BULLET, amount));

    /// <summary>Sums only grow: a late datagram takes nothing back.</summary>
    public void UpdateScore(int scoreTeam1, int scoreTeam2) =>
        _teamScores = (Math.Max(scoreTeam1, _teamScores?.First ?? 0), Math.Max(scoreTeam2, _teamScores?.Second ?? 0));

    /// <summary>
    /// Despite its name this marks the teammate as dead; HandOver then calls PlayerDie on the
    /// teammate's controller.
    /// </summary>
    public void PlayerChangeHP() => isTeammateDie = true;

    public void SwitchSquadTeamate(bool isSwitch, bool byDie, int squadAlive, int squadIndex) =>
        teammateSwitch = isSwitch ? (squadIndex, byDie, squadAlive) : null;

    public void AutoSkillSquadTeamate(float x, float y, int squadIndex, bool isSkill) => teammateAutoSkill = isSkill ? (squadIndex, new Vector2(x, y)) : null;

    /// <summary>A code that is not in the match is passed over.</summary>
    public void PlayerDie(string playerCode, int squadAliveCount)
    {
        // Counts only fall: after 1, a late 2 leaves 1. The flag makes HandOver redraw the counts.
        if (SlotOf(playerCode) is { } slot) (listSquadAliveValue[slot], flagPlayerDie) = (Math.Min(squadAliveCount, listSquadAliveValue[slot]), true);
    }

    private void HandOver()
    {
        while (queueDataUDP.TryDequeue(out var deed))
            Messages.Send(deed.type == CachePvp.ACTIVE_SKILL ? PanelSkillController.PartnerSkill : PlayerInit.PartnerPowerUp, deed.id);
        if (isTeammateDie) AllPlayerManager.Teammate?.playerControllerScript.PlayerDie(fromServer: true);
        if (flagPlayerDie)
            for (var slot = 0; slot < listSquadAliveValue.Length; slot++) pvpTopInfo.pvpInfos[slot].SetSquadCount(listSquadAliveValue[slot]);
        // The pair comes in team order; for team index 1 it is turned round, so that the player's
        // own side stands first.
        if (_teamScores is var (first, second)) ShowTeamScores(CachePvp.myTeamIndex == 1 ? second : first, CachePvp.myTeamIndex == 1 ? first : second);
        // A switch goes through PlayerDie, which raises the flag after the counts were drawn
        // above. It must stay up, so that the next step shows the new count. Without a teammate
        // the switch is dropped.
        if (teammateSwitch is var (index, byDie, alive) && AllPlayerManager.Teammate != null)
        {
            PlayerDie(myTeammateCode, alive);
            SquadsCore.Instance?.SwitchTeammateSquad(index, byDie, alive);
        }
        else flagPlayerDie = false;
        if (teammateAutoSkill is var (squad, place) && AllPlayerManager.Teammate != null) SquadsCore.Instance?.TeammateActiveAutoSkill(squad, place, true);
        isTeammateDie = false;
        _teamScores = null;
        teammateSwitch = null;
        teammateAutoSkill = null;
    }

    /// <summary>
    /// _teamScores is emptied each step, so the comparison with the scores already shown is what
    /// holds from step to step: 900 stays when 850 comes late.
    /// </summary>
    private void ShowTeamScores(int scoreMyTeam, int scoreOpponentTeam)
    {
        (listScores[0].Number, listScores[1].Number) = (myScore, opponentScore) = (Math.Max(myScore, scoreMyTeam), Math.Max(opponentScore, scoreOpponentTeam));
        UpdateStatusHealthBar();
    }
}
