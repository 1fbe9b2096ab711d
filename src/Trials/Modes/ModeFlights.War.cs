namespace Quorvel.Game.Modes;

// The clan war: its master signs a clan of one up, flies a level of the collection day, meets the first boss, and is paid for the week and the season.
public sealed partial class ModeFlights
{
    private const int WeeksOfSeason = 4;

    private static ClanWarInfo? War => CachePvp.clanwarInfo?.info;

    [Flight("war")]
    private string ClanWar()
    {
        SleepUntil(DayOfWeek.Saturday);
        GoHome();
        if (CachePvp.Name.Length == 0) CachePvp.Name = "Alone";
        if (CachePvp.clanInfo == null) ClanFounding.Ask(new CSClanCreate("Night Owls", 0, ClanInfo.Closed, 0));
        Expect(hand.WaitUntil(() => CachePvp.clanInfo != null, LongestWay), "The clan was never founded");
        EnterWar(() => War is { teamJoined: true }, "The clan was never signed up", nameof(Intro.ButtonJoin));
        return $"{FlyWar(DayOfWeek.Monday, ClanWarInfo.Collection)}; {FlyWar(DayOfWeek.Tuesday, ClanWarInfo.WarDays)}; {ClaimWeek()}; {ClaimSeason()}";
    }

    private string ClaimWeek()
    {
        SleepUntil(DayOfWeek.Saturday);
        GoHome();
        HomeWays.Tabs!.ActiveClan();
        Expect(hand.WaitUntil(() => Scenes.Find<PopupClanWarResult>() is { InPlay: true }, LongestWay), "Nobody told how the week ended");
        var gold = CacheGame.GetTotalCoin();
        _player.PressUntil(() => CachePvp.scMyClan is { rankBattleReward: null }, "The week was never paid", nameof(PopupClanWarResult.Claim));
        return $"{CacheGame.GetTotalCoin() - gold} gold for the week";
    }

    private string ClaimSeason()
    {
        for (var week = 0; War is { seasonReward: null }; week++)
        {
            Expect(week <= WeeksOfSeason, "The season never ended");
            SleepUntil(DayOfWeek.Monday);
            GoHome();
            CachePvp.clanwarInfo = null;
            new CSClanWarInfo().Send(false);
            Expect(hand.WaitUntil(() => War != null, LongestWay), "The server does not tell how the war stands");
        }

        var gold = CacheGame.GetTotalCoin();
        EnterWar(() => War is { seasonReward: null }, "The season was never paid", nameof(Intro.ButtonClaim));
        return $"{CacheGame.GetTotalCoin() - gold} for the season";
    }

    private string FlyWar(DayOfWeek day, int phase)
    {
        SleepUntil(day);
        GoHome();
        new CSClanWarInfo().Send(false);
        Expect(hand.WaitUntil(() => War?.phase == phase, LongestWay), $"On {day} the war is in phase {War?.phase}");
        EnterWar(() => !Career.IsAtHome, "The fight could not be started", nameof(PopupNotice.OnOK), nameof(PopupSelectLevel.ButtonStart),
            nameof(DayCollection.ButtonFight));
        var result = Fly();
        Return<PopupHome>(nameof(PopupCompleteClanWar.OnClickBtnBack));
        Expect(phase == ClanWarInfo.Collection || CachePvp.damageBossClanwarAmount > 0, "The boss was never hit");
        return $"{day} {result.End} after {result.Seconds} s, {CachePvp.damageBossClanwarAmount} damage";
    }

    private void EnterWar(Func<bool> isThere, string otherwise, params string[] buttons)
    {
        HomeWays.Tabs!.ActiveClan();
        _player.PressUntil(isThere, otherwise, [.. buttons, nameof(LobbyTeamPopup.OpenTeamWar)]);
    }
}
