/*
 * Shows the outcome of a finished clan war fight, either a collection level or a boss fight,
 * chosen by whether ClanWarFight.CollectionFlown is above 0. OnShown draws at once from what is
 * cached and then asks for fresh war info. That answer and a successful SCClanWarLevelComplete
 * each call RefreshInfo, so every drawing step but the score must bear being repeated. The paid
 * amounts are kept in _won, and _isNew guards the score.
 */
using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>How a fight of the war went. All of it was reported and paid when the level ended: this only shows.</summary>
[ReopensAfter(ReloadPopupEnum.CompleteClanWar, typeof(PopupTeamGeneral), typeof(LobbyTeamPopup), typeof(ContentWar))]
public sealed class PopupCompleteClanWar : WarScreen, IConfirm
{
    private const float SecondsToOpenDoors = 0.2f;

    public Label lTitle = null!, lLevelDetail = null!, lScore = null!, lValue = null!;
    public SceneObject gCollection = null!, gWarDay = null!, gHealth = null!, gShips = null!;
    public SceneObject[] listTickTarget = [];
    public Picture sValue = null!, sBoss = null!;

    /// <summary>Gold, medals, runes.</summary>
    public UIItemReward[] listRewards = [];
    public Picture[] listSpriteAircraftUsed = [];
    public Grid? grid;

    /// <summary>
    /// True until the score is written. ShowScore sets the cached bonus to 0, so a second run on
    /// the next redraw would lose the bonus line.
    /// </summary>
    private bool _isNew = true;
    /// <summary>
    /// Null until the server confirms a won level; ShowCollection shows the amounts from the war
    /// info until then.
    /// </summary>
    private SCClanWarLevelComplete? _won;

    public void Confirm() => OnClickBtnBack();

    protected override void OnShown()
    {
        Listen(nameof(EventName.ClanWar.ClanWarGetInfo), OnGetInfo);
        Listen(SCClanWarLevelComplete.News, OnLevelComplete);
        // In a war every hit counts: only who has done no damage at all has failed.
        var hasHit = ClanWarFight.CollectionFlown == 0 && CachePvp.damageBossClanwarAmountServer > 0;
        // A collection level is either won or failed, whatever the damage, because hasHit is true
        // only when no collection level was flown.
        lTitle.Text = CachePvp.winCollection ? ScriptLocalization.complete : hasHit ? ScriptLocalization.clan_war_fight_over : ScriptLocalization.fail;
        SoundManager.SoundResult(CachePvp.winCollection || hasHit);
        RefreshInfo();
        new CSClanWarInfo().Send(false);
        // A failed collection level shows no gold, so it is the one outcome that skips this.
        if (CachePvp.winCollection || ClanWarFight.CollectionFlown == 0) Run(TellIfClosed());
        if (LoadingSceneManager.IsCovering) Run(LoadingSceneManager.Instance.EndFadeLoading(SecondsToOpenDoors, null));
    }

    /// <summary>While the server has closed this place, the gold that is shown was not paid.</summary>
    private static IEnumerator TellIfClosed()
    {
        while (PopupStageManager.isWaiting) yield return null;
        // The answer is dropped, because nothing on this screen is held back by it.
        _ = CachePvp.rewardConfigManager.isClaimEnable(RewardConfigManager.Where.reward_clan_war_complete);
    }

    private void OnGetInfo(Message message)
    {
        IsLoading = false;
        RefreshInfo();
    }

    private void OnLevelComplete(Message<SCClanWarLevelComplete> message)
    {
        // An empty or refused reply is ignored, and the amounts from the war info stay on show.
        if (message.Data is not { status: SCMessage.SUCCESS } reply) return;
        _won = reply;
        RefreshInfo();
    }

    private void RefreshInfo()
    {
        // With no war known yet the screen stays as it is, and OnGetInfo tries again when the
        // answer comes.
        if (War is not { } war) return;
        // A new day may have begun since the start.
        var isCollection = ClanWarFight.CollectionFlown > 0;
        (gCollection.Active, gWarDay.Active) = (isCollection, !isCollection);
        if (isCollection) ShowCollection(war);
        else ShowFight(war);
        ShowUsedShips(war);
    }

    private void ShowCollection(ClanWarInfo war)
    {
        lLevelDetail.Text = ScriptLocalization.title_level_detail;
        // Levels count from 1 and the array from 0, so level 2 ticks index 1. The level just won
        // is ticked as well, since the war info at hand may be older than the win.
        for (var i = 0; i < listTickTarget.Length; i++)
            listTickTarget[i].Active = war.levelCompleted.Contains(i + 1) || CachePvp.winCollection && ClanWarFight.CollectionFlown == i + 1;
        var reward = war.collectionDayRewards.ElementAtOrDefault(ClanWarFight.CollectionFlown - 1) ?? new();
        // A failed level keeps only the kind of rune, so its amounts are 0. For a won one each
        // value of the server's reply goes before the one from the war info, except runeAmount,
        // which is taken from the war info alone.
        var shown = !CachePvp.winCollection ? new CollectionDayReward { rune = reward.rune }
            : new()
            {
                gold = _won?.gold ?? reward.gold, medal = _won?.medal ?? reward.medal, rune = _won?.rune ?? reward.rune, runeAmount = reward.runeAmount
            };
        WarLooks.Fill(listRewards, WarLooks.ItemsOf(shown));
        // A picture without a number would look like a prize.
        if (!CachePvp.winCollection) foreach (var slot in listRewards) slot.icon.SetQuantity("0");
    }

    private void ShowFight(ClanWarInfo war)
    {
        var start = CachePvp.clanWarStartKillBoss;
        // The round of the started fight goes first, because war.round may have moved on to the
        // next one. Round 8 gives phase WarDays, day (8 - 4) / 2 + 2 = 4, boss index 2 and round 5
        // within its phase.
        var fought = ClanWarInfo.At(start?.round > 0 ? start.round : war.round);
        lLevelDetail.Text = $"{ScriptLocalization.title_round} {fought.getRound}";
        if (_isNew) ShowScore();
        // ElementAtOrDefault gives 0 for a boss that is not listed and for the index -1 of a
        // collection round; a pool of 0 then hides the health bar.
        var (boss, pool) = (fought.getBossIndex, war.listBossHps.ElementAtOrDefault(fought.getBossIndex));
        // Damage beyond the pool counts as nothing left: a pool of 1000 with 1200 gone leaves 0,
        // and the share below is reckoned from 1000 gone, not 1200.
        var left = Math.Max(0, pool - war.listBossDamage.ElementAtOrDefault(boss));
        // At the weekend the server tells of no boss any more.
        gHealth.Active = pool > 0;
        (lValue.Text, sValue.Amount) = (AmountText.OutOf(left, pool), ClanWarFight.ShareLeft(pool, pool - left));
        sBoss.Sprite = WarLooks.PictureOf(pool > 0 ? war.bosses.ElementAtOrDefault(boss) : ClanWarFight.BossFlown);
        // The rewards come from the answer to the start of the fight; without one both amounts are
        // 0.
        WarLooks.Fill(listRewards, [new((int)ItemTypeEnum.Gold, start?.reward?.gold ?? 0), new((int)ItemTypeEnum.ClanMedal, start?.reward?.medal ?? 0)]);
    }

    /// <summary>Once: the next fight counts anew. What bonuses added stands on a line of its own.</summary>
    private void ShowScore()
    {
        _isNew = false;
        // The bonus is capped at the damage, so that the first line cannot fall below 0: 900 with
        // a bonus of 200 shows 700 and +200, while 500 with a bonus of 800 shows 0 and +500.
        var (damage, bonus) = (CachePvp.damageBossClanwarAmountServer, Math.Min(CachePvp.bonusDamageClanWar, CachePvp.damageBossClanwarAmountServer));
        lScore.Text = bonus <= 0
            ? GameContext.FormatNumber(damage) : $"{GameContext.FormatNumber(damage - bonus)}\n[55ff00]+{GameContext.FormatNumber(bonus)}[-]";
        CachePvp.bonusDamageClanWar = 0;
    }

    private void ShowUsedShips(ClanWarInfo war)
    {
        // A ship listed twice takes one slot, the order by id keeps slots steady between redraws,
        // and ships beyond the number of slots are left out.
        var ships = (war.UsedShips ?? []).Distinct().Order().Take(listSpriteAircraftUsed.Length).ToList();
        gShips.Active = ships.Count > 0;
        for (var i = 0; i < listSpriteAircraftUsed.Length; i++)
        {
            listSpriteAircraftUsed[i].Object.Active = i < ships.Count;
            if (i < ships.Count) listSpriteAircraftUsed[i].Sprite = HangarShelf.Ships.PictureOf(ships[i], HangarShelf.Ships.RankOf(ships[i]));
        }
        grid?.Arrange();
    }
}
