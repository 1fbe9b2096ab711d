using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>What both fights of the clan war share: a word that it is over, and the war's own result at home.</summary>
public abstract class ClanWarRules : ModeRules
{
    public override ReloadPopupEnum WayHome => ReloadPopupEnum.CompleteClanWar;

    public override Why_SourceSink Reason => Why_SourceSink.Clanwar;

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
        yield return SayOver();
        GoHome();
    }
}

/// <summary>The levels in which a clan collects for the war.</summary>
[RulesOf(GameContext.ModeGamePlay.ClanWarCollection)]
public sealed class ClanWarCollectionRules : ClanWarRules
{
    public override string Title => ScriptLocalization.preparation;

    public override void SetUpTopPanel(PanelUITop top) => top.ShowWaves(Session, top.changeTextWaveInGame.OnNextWaveClanWarCollect);

    public override void Report(LevelResult result) { }
}

/// <summary>Five minutes against the war's boss: the score is the damage done.</summary>
[RulesOf(GameContext.ModeGamePlay.ClanWarBoss)]
public sealed class ClanWarBossRules : ClanWarRules
{
    private const int Seconds = 300;

    public override string[] PlayMissions => ["play_a_boss_battle_in_clan_war"];

    public override string Title => ScriptLocalization.endgame;

    public override void SetUpTopPanel(PanelUITop top)
    {
        top.scoreGroup.Active = true;
        top.timeRemaining = Seconds + VipBonusValue.timeBonusVip;
        _ = top.Run(top.StartCountdownBossClanWar());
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
        base.TakeResult(result);
    }
}
