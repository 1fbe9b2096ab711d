using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>What both fights of the clan war share: a word that it is over, and the war's own result at home.</summary>
public abstract class ClanWarRules : ModeRules
{
    public override string Mascot => "menu_clan";

    public override ReloadPopupEnum WayHome => ReloadPopupEnum.CompleteClanWar;

    public override Why_SourceSink Reason => Why_SourceSink.Clanwar;

    public override bool CanBeLost => false;

    public override bool AllowsFoundGuns => false;

    /// <summary>How long a defeat's word stays.</summary>
    protected virtual float SecondsOver => 1;

    public override void OnStart() => _ = Session.Object.GetOrAdd<MainSceneRuvoqb>();

    public override void TakeResult(LevelResult result) => CachePvp.winCollection = result.IsWon;

    public override IEnumerator Victory()
    {
        yield return FlyOff();
        yield return SayOver(after: 0);
        GoHome();
    }

    public override IEnumerator Defeat()
    {
        PlayerController.Instance.OrNull()?.PlayerStopShoot();
        // Most fights end with their clock, and the ship is still there to take them.
        ItemController.CallFindsHome();
        yield return SayOver(seconds: SecondsOver);
        GoHome();
    }
}

/// <summary>The levels in which a clan collects for the war.</summary>
[RulesOf(GameContext.ModeGamePlay.ClanWarCollection)]
public sealed class ClanWarCollectionRules : ClanWarRules
{
    private const int Waves = 12;
    private const float SecondsOfFlight = 5.5f, SecondsOfWord = 1.5f;

    protected override float SecondsOver => SecondsOfWord;

    public override string Title => ScriptLocalization.preparation;

    public override EnemyDrops Drops => EnemyDrops.None;

    public override bool TakesLaunchItems => true;

    public override int? WavesToWin => Waves;

    public override void PlanWaves(WaveCacheManager feeder) => feeder.MAX_INIT_WAVE = Waves;

    public override void SetUpTopPanel(PanelUITop top) => top.ShowWaves(Session, top.changeTextWaveInGame.OnNextWaveClanWarCollect);

    /// <summary>Home comes as soon as the ship is gone: there the level's result says it all.</summary>
    public override IEnumerator Victory()
    {
        yield return FlyOff(seconds: SecondsOfFlight);
        GoHome();
    }

    /// <summary>A won level counts from here on, whether or not its result is ever looked at.</summary>
    public override void Report(LevelResult result)
    {
        if (result.IsWon) SCClanWarLevelComplete.Report();
    }
}

/// <summary>Five minutes against the war's boss: the score is the damage done.</summary>
[RulesOf(GameContext.ModeGamePlay.ClanWarBoss)]
public sealed class ClanWarBossRules : ClanWarRules
{
    private const int Seconds = 300;

    /// <summary>The clan has brought it down, whoever had the last hit.</summary>
    public bool IsBossDead { get; set; }

    public override string[] PlayMissions => ["play_a_boss_battle_in_clan_war"];

    public override string Title => CachePvp.clanwarInfo?.info?.phase == ClanWarInfo.WarDays ? ScriptLocalization.title_war_day : ScriptLocalization.endgame;

    public override EnemyDamageRule Hits => new(StrengthOfSquad, ReadsEventRows: false);

    public override EnemyKilledBy LostEnemies => EnemyKilledBy.DeadZone;

    public override string PriceOfLeaving => ScriptLocalization.msg_leave_war;

    public override bool IsBossOfServer => true;

    public override bool TakesChosenBoosts => false;

    public override bool ShowsChosenBoosts => false;

    /// <summary>Enemies hit as hard as the squad can bear.</summary>
    private static float StrengthOfSquad
    {
        get
        {
            var (power, tier) = CacheGame.GetPowerOfSquad();
            var row = BattleContext.PowerRow(power, tier);
            return tier == 2 ? row.clanwar_boss_tier2 : row.clanwar_boss_tier1;
        }
    }

    /// <summary>The boss has its health from the server.</summary>
    public override void Arm(BaseEnemy enemy, DataEnemyNewSheetSource row) => enemy.ReadCrash(row, StrengthOfSquad);

    public override void SetUpTopPanel(PanelUITop top)
    {
        top.scoreGroup.Active = true;
        top.timeRemaining = Seconds + VipBonusValue.timeBonusVip;
        _ = top.Run(top.StartCountdownBossClanWar(StartClock));
    }

    public override void OnScore(long added)
    {
        if (Session.stopClanWar) return;
        CachePvp.damageBossClanwarAmount = Loot.Score;
        CachePvp.bossHpRemainCached -= added;
        CachePvp.damageClanwarCached += added;
    }

    /// <summary>As after a death: it waits for no answer of the server.</summary>
    public override void Quit() => GoHome();

    public override void TakeResult(LevelResult result)
    {
        Session.stopClanWar = true;
        CachePvp.winCollection = result.IsWon || IsBossDead;
    }

    /// <summary>However the fight ended, the server hears of all its damage once.</summary>
    public override void TellScore() => ClanWarFight.End();

    /// <summary>Nobody heard a line break while the level was loading, and without one this fight would count for nothing.</summary>
    private void StartClock()
    {
        if (NetManager.Instance.IsOnline || CachePvp.clanWarStartKillBoss == null) ClanWarFight.StartClock();
        else Session.Object.Need<MainSceneRuvoqb>().LeaveWithoutLine();
    }
}
