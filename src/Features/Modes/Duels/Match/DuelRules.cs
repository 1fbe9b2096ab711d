/*
 * Tells the level how a match against players differs from other modes, for the three modes in its
 * attributes. Members choose by Flight.Mode, or by IsTeams and IsTournament, and a duel is what
 * remains when neither holds. The waves and their strength follow WaveCacheManager.Match:
 * StrengthOf reads a power row by the match's lowest power and tier, and falls back to 1 when no
 * case fits. Quit is the way out through these rules, while a decided match is ended by InGamePvP.
 */
using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>A match against other players, alone or in twos. It never stands still, and its own screens end it.</summary>
[RulesOf(GameContext.ModeGamePlay.pvp), RulesOf(GameContext.ModeGamePlay.Tournament), RulesOf(GameContext.ModeGamePlay.PVP2vs2)]
public sealed partial class DuelRules : ModeRules
{
    private bool IsTeams => Flight.Mode == GameContext.ModeGamePlay.PVP2vs2;

    private bool IsTournament => Flight.Mode == GameContext.ModeGamePlay.Tournament;

    /// <summary>
    /// In a match in twos this is false whoever plays, so PriceOfLeaving has a warning for such a
    /// match even without a stake.
    /// </summary>
    private bool IsAgainstFriend => !IsTeams && CachePvp.myFriends.Contains(CachePvp.Opponent?.code ?? "");

    /// <summary>
    /// A duel advances a mission of its own, while teams and tournaments share the other.
    /// </summary>
    public override string[] PlayMissions => [Flight.Mode == GameContext.ModeGamePlay.pvp ? "play_pvp_match" : "play_2vs2_or_tournament_a_match"];

    public override bool IsOnline => true;

    /// <summary>
    /// The last arm stands for PVP2vs2, the one mode left of the three served here. A further mode
    /// added to the attributes would fall into it, and likewise in Mascot and WayHome.
    /// </summary>
    public override string Title => Flight.Mode switch
    {
        GameContext.ModeGamePlay.pvp => ScriptLocalization.key_pvp,
        GameContext.ModeGamePlay.Tournament => ScriptLocalization.tournament,
        _ => "2vs2",
    };

    public override string Mascot => Flight.Mode switch
    {
        GameContext.ModeGamePlay.pvp => "menu_pvp",
        GameContext.ModeGamePlay.Tournament => "menu_ranking",
        _ => "menu_friends",
    };

    public override ReloadPopupEnum WayHome => Flight.Mode switch
    {
        GameContext.ModeGamePlay.pvp => ReloadPopupEnum.MainPvp1v1,
        GameContext.ModeGamePlay.Tournament => ReloadPopupEnum.MainPvpTournament,
        _ => ReloadPopupEnum.MainPvp2v2,
    };

    public override bool KeepsLoot => false;

    /// <summary>A friend's match without a stake may be left as it is.</summary>
    public override string? PriceOfLeaving => MatchStake.AtRisk is > 0 and var stake
        ? $"{ScriptLocalization.msg_leave_match}\n{ScriptLocalization.msg_leave_stake.WithNumber(stake)}"
        : IsAgainstFriend ? null : ScriptLocalization.msg_leave_match;

    /// <summary>The match itself tells them once it is decided.</summary>
    public override bool CountsKills(LevelEnd end) => end == LevelEnd.Left;

    public override bool IsAgainstPlayers => true;

    public override bool HasPartner => IsTeams;

    /// <summary>A tournament's ships are all as strong.</summary>
    public override (int Power, int Tier)? PowerOfSquad => IsTournament ? (CacheGame.PowerOfTier2, 1) : null;

    public override EnemyDrops Drops => EnemyDrops.Items | EnemyDrops.Bullets;

    public override EnemyKilledBy LostEnemies => EnemyKilledBy.DeadZone;

    public override bool TakesChosenBoosts => IsTournament;

    public override HangarPage.OpenFrom? HangarFrom => IsTournament ? HangarPage.OpenFrom.Tournament : null;

    public override bool HasOwnSquads => IsTournament;

    public override bool AllowsFoundGuns => !IsTeams;

    public override SlotLook LookOf(HangarType slot) => IsTournament ? SlotLook.Grown : SlotLook.Usual;

    public override void PlanWaves(WaveCacheManager feeder)
    {
        // Waves are counted from one, and those beyond the list repeat its last strength: with
        // three entries wave 2 reads entry 1, and waves 3, 4 and 5 read entry 2. Without a match
        // or with an empty list nothing is planned here.
        if (WaveCacheManager.Match is { pLevel: { Count: > 0 } strengths })
            feeder.OneLevelAWave(feeder.wavePrefabos.Count, wave => strengths[Math.Min(wave, strengths.Count) - 1]);
    }

    /// <summary>As strong as the weaker player can bear.</summary>
    public override float StrengthOf(WaveCacheManager feeder) => (Flight.Mode, WaveCacheManager.Match) switch
    {
        (GameContext.ModeGamePlay.Tournament, _) => feeder.coeffTournamentLevel,
        (GameContext.ModeGamePlay.pvp, { minTier: 1 } match) => BattleContext.PowerRow(match.minPower, 1).pvp_coeff_tier1,
        (GameContext.ModeGamePlay.pvp, { minTier: 2 } match) => BattleContext.PowerRow(match.minPower, 2).pvp_coeff_tier2,
        (GameContext.ModeGamePlay.PVP2vs2, { minTier: 1 } match) => BattleContext.PowerRow(match.minPower, 1).pvp_2v2_coeff_tier1,
        (GameContext.ModeGamePlay.PVP2vs2, { } match) => BattleContext.PowerRow(match.minPower, 2).pvp_2v2_coeff_tier2,
        _ => 1,
    };

    /// <summary>How far somebody is in the campaign must not make their enemies differ from the others'.</summary>
    public override void Prepare(string sceneName) => Change(Flight with { Level = 1 });

    public override void SetUpTopPanel(PanelUITop top)
    {
        top.objectUICampaign.Active = false;
        top.MakeRoom(IsTeams ? 188 : 110);
        InGameUIManager.Instance?.ShowUIPVPPopup();
    }

    /// <summary>Leaving a stranger's match before it is decided ends the winning streak.</summary>
    public override void Quit()
    {
        SayFarewell();
        // The pattern also fails when there is no result, so the streak ends only on a result that
        // says the player left.
        if (!IsTeams && Session.Result is { End: LevelEnd.Left } && !IsAgainstFriend) MatchStake.EndStreak();
        Session.LeaveForHome(WayHome, map: null);
        PvpUtil.SendUpdatePlayer("Back_PvP_Pause", "");
    }

    /// <summary>
    /// Ends at once without a screen of its own, since InGamePvP announces the loss and takes the
    /// player home.
    /// </summary>
    public override IEnumerator Defeat()
    {
        yield break;
    }

    public override void Report(LevelResult result) { }

    private void SayFarewell()
    {
        // A match in twos has its own farewell; duels and tournaments share the other.
        CSMessage farewell = IsTeams ? new CSCoopPvPPlayerOut() : new CSPlayerOut();
        farewell.Send(true);
    }
}
