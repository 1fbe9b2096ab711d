namespace Quorvel.Game.Modes;

// The clan war: its master signs a clan of one up, flies a level of the collection day, meets the first boss, and is paid for the week and the season.
public sealed partial class ModeFlights
{
    private const int WeeksOfSeason = 4, MostLooks = 3;
    private const double SecondsOfLook = 0.7;

    private static readonly string[] DaysAndClans =
    [
        nameof(DayCollection.ButtonRightLevelDetail), nameof(DayCollection.ButtonLeftLevelDetail), nameof(DayCollection.ButtonClan1),
        nameof(DayCollection.ButtonClan2), nameof(DayCollection.ButtonClan3), nameof(DayCollection.ButtonLevel3), nameof(DayCollection.ButtonLevel2),
        nameof(DayCollection.ButtonLevel1),
    ];

    private static readonly string[] Boosts =
    [
        nameof(PopupSelectLevel.Button_Rune1), nameof(PopupSelectLevel.Button_Rune2), nameof(PopupSelectLevel.Button_Rune3),
        nameof(PopupSelectLevel.Button_Rune4), nameof(PopupSelectLevel.Button_Rune5), nameof(PopupSelectLevel.Button_Rune6),
        nameof(PopupSelectLevel.Button_UseItemPowerUp), nameof(PopupSelectLevel.Button_UseItemSkill), nameof(PopupSelectLevel.Button_UseItemLife),
    ];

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
        return $"{FlyWar(DayOfWeek.Monday, ClanWarInfo.Collection)}; {FlyWar(DayOfWeek.Tuesday, ClanWarInfo.WarDays)}; {ClaimWeek()}; "
            + $"{ClaimSeason()}; {RenewShop()}";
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

    /// <summary>The week has paid medals too.</summary>
    private string RenewShop()
    {
        GoHome();
        var medals = CachePvp.Medal;
        GoToClan(() => CachePvp.Medal < medals, $"The clan's shop was never renewed for {medals} medals", nameof(ShopResetPopup.ConfirmReset),
            nameof(PopupShopClan.ButtonReset), nameof(LobbyTeamPopup.OpenTeamShop));
        return $"{medals - CachePvp.Medal} medals for new goods";
    }

    private string FlyWar(DayOfWeek day, int phase)
    {
        SleepUntil(day);
        GoHome();
        new CSClanWarInfo().Send(false);
        Expect(hand.WaitUntil(() => War?.phase == phase, LongestWay), $"On {day} the war is in phase {War?.phase}");
        EnterWar(() => Scenes.Find<DayCollection>() is { InPlay: true }, "The week was never shown");
        TryEach(DaysAndClans);
        EnterWar(() => Scenes.Find<PopupSelectLevel>() is { InPlay: true }, "The fight was never offered", nameof(DayCollection.ButtonFight));
        TryEach(Boosts);
        EnterWar(() => !Career.IsAtHome, "The fight could not be started", nameof(PopupNotice.OnOK), nameof(PopupSelectLevel.ButtonStart),
            nameof(DayCollection.ButtonFight));
        var result = Fly();
        Return<PopupHome>(nameof(PopupCompleteClanWar.OnClickBtnBack));
        Expect(phase == ClanWarInfo.Collection || CachePvp.damageBossClanwarAmount > 0, "The boss was never hit");
        return $"{day} {result.End} after {result.Seconds} s, {CachePvp.damageBossClanwarAmount} damage";
    }

    /// <summary>Looks at what each of them tells. Another day is left again, and the first level is the one to fly.</summary>
    private void TryEach(string[] buttons)
    {
        var page = new Glance().Screen;
        foreach (var name in buttons)
        {
            if (new Glance().Controls.Find(control => control.Calls(name)) is not { } button) continue;
            hand.Use(button);
            for (var looks = 0; looks < MostLooks; looks++)
            {
                hand.Wait(SecondsOfLook);
                if (new Glance().Screen != page) hand.PressBack();
            }
        }
    }

    private void EnterWar(Func<bool> isThere, string otherwise, params string[] buttons)
    {
        HomeWays.Tabs!.ActiveClan();
        _player.PressUntil(isThere, otherwise, [.. buttons, nameof(LobbyTeamPopup.OpenTeamWar)]);
    }
}
