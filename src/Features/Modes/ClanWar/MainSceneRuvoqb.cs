namespace Quorvel.Game.Modes;

/// <summary>Ends a fight of the clan war when the server refuses its damage, or is gone.</summary>
public sealed class MainSceneRuvoqb : Behaviour
{
    private static readonly Dictionary<int, string> Refusals = new()
    {
        [3] = "msg_error_clan_not_joined", [4] = "msg_error_week_not_going_on", [5] = "msg_error_phase_end", [6] = "msg_error_member_not_joined",
        [7] = "msg_error_member_leave_or_kick", [8] = "msg_error_boss_died", [9] = "msg_error_season_not_going",
    };

    public void LeaveWithoutLine()
    {
        Notifier.Tell(ScriptLocalization.notifi_pvp_disconnect_server, clickSuccess: false);
        GoHomeSoon(GameContext.modeGamePlay == GameContext.ModeGamePlay.ClanWarBoss ? ReloadPopupEnum.CompleteClanWar : null);
    }

    protected override void OnEnable()
    {
        Listen(nameof(EventName.ChangeProperties.DisconnectFromServer), _ => LeaveWithoutLine());
        Listen(EnemyCollisionBase.DamageAnswered, OnTakeDamage);
    }

    private void OnTakeDamage(Message<SCMessage> message)
    {
        // The last report is answered when the fight is over.
        if (MainScene.Instance is not { Result: null } session) return;
        var answer = message.Data;
        if (answer.status == SCClanWarTakeDamage.BOSS_DIED && session.Rules is ClanWarBossRules rules) rules.IsBossDead = true;
        if (answer.status == SCClanWarTakeDamage.TIMEOUT) GoHomeSoon(ReloadPopupEnum.CompleteClanWar);
        if (!Refusals.TryGetValue(answer.status, out var term)) return;
        Notifier.Tell(LocalizationManager.GetTranslation(term), clickSuccess: false);
        session.EndLevel(GameStateType.StopFromServer);
    }

    // A victory that was decided before stays one.
    private void GoHomeSoon(ReloadPopupEnum? way) => Delay(1, () => MainScene.Instance?.LeaveForHome(way, map: null), Clock.Real);
}
