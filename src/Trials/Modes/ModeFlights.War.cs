/*
 * Plays one clan war from the signing-up to the last payment, as the flight named "war", and tells
 * what each stage brought. The stages follow the calendar: each sleeps until its weekday and
 * builds on what the earlier ones left in CachePvp, so their order cannot change. EnterWar opens
 * the clan's tab and presses buttons until a condition holds, while TryEach tours buttons that may
 * be missing. Expect throws when the state that a stage needs has not come.
 */
namespace Quorvel.Game.Modes;

// The clan war: its master signs a clan of one up, flies a level of the collection day, meets the first boss, and is paid for the week and the season.
public sealed partial class ModeFlights
{
    /// <summary>
    /// ClaimSeason accepts week 0 to 4, so it sleeps through at most five Mondays. FindOnTheWayBack
    /// looks at most four times, with three presses of back between the looks.
    /// </summary>
    private const int WeeksOfSeason = 4, MostLooks = 3;
    private const double SecondsOfLook = 0.7;

    /// <summary>The ships that have rested lie over the page, until they are closed.</summary>
    private static readonly string[] DaysAndClans =
    [
        nameof(AircraftResetClanWar.Close), nameof(DayCollection.ButtonRightLevelDetail), nameof(DayCollection.ButtonLeftLevelDetail),
        nameof(DayCollection.ButtonClan1), nameof(DayCollection.ButtonClan2), nameof(DayCollection.ButtonClan3), nameof(DayCollection.ButtonLevel3),
        nameof(DayCollection.ButtonFightDeactive), nameof(DayCollection.ButtonLevel2), nameof(DayCollection.ButtonLevel1),
    ];

    /// <summary>
    /// RecordRow stands three times because a row is opened after each of several lists. It is a
    /// type and no method, so FindOnTheWayBack knows it by the control's widget.
    /// </summary>
    private static readonly string[] RecordsOfFights =
    [
        nameof(ContentWar.ShowLog), nameof(RecordRow), nameof(ContentWar.ShowRune), nameof(PopupArmory.bContributor), nameof(RecordRow),
        nameof(PopupArmory.bWarResult), nameof(RecordRow), nameof(ContentWar.ShowRule), nameof(PopupRewardInfo.bEndSeason),
    ];

    private static readonly string[] ClansOfWeek =
        [nameof(PopupClanWarResult.ShowHistoryClan1), nameof(PopupClanWarResult.ShowHistoryClan2), nameof(PopupClanWarResult.ShowHistoryClan3)];

    private static readonly string[] Boosts =
    [
        nameof(PopupSelectLevel.Button_Rune1), nameof(PopupSelectLevel.Button_Rune2), nameof(PopupSelectLevel.Button_Rune3),
        nameof(PopupSelectLevel.Button_Rune4), nameof(PopupSelectLevel.Button_Rune5), nameof(PopupSelectLevel.Button_Rune6),
        nameof(PopupPowerUp.Button_UseItemPowerUp), nameof(PopupPowerUp.Button_UseItemSkill), nameof(PopupPowerUp.Button_UseItemLife),
    ];

    /// <summary>
    /// Null until the info has arrived. A null fails every test of the form "War is { ... }", so
    /// such a test also demands that there is an answer.
    /// </summary>
    private static ClanWarInfo? War => CachePvp.clanwarInfo?.info;

    [Flight("war")]
    private string ClanWar()
    {
        SleepUntil(DayOfWeek.Saturday);
        GoHome();
        if (CachePvp.Name.Length == 0) CachePvp.Name = "Alone";
        if (CachePvp.clanInfo == null) ClanFounding.Ask(new CSClanCreate("Night Owls", 0, ClanInfo.Closed, 0));
        // Founding is only asked for above. The clan counts as founded once CachePvp holds it,
        // which is at once for a player who already has one.
        Expect(hand.WaitUntil(() => CachePvp.clanInfo != null, LongestWay), "The clan was never founded");
        EnterWar(() => War is { teamJoined: true }, "The clan was never signed up", nameof(Intro.ButtonJoin));
        // The parts of the string are worked out from left to right, and that alone sets the
        // order: collection, boss, week's pay, season's pay, shop.
        return $"{FlyWar(DayOfWeek.Monday, ClanWarInfo.Collection)}; {FlyWar(DayOfWeek.Tuesday, ClanWarInfo.WarDays)}; {ClaimWeek()}; "
            + $"{ClaimSeason()}; {RenewShop()}";
    }

    private string ClaimWeek()
    {
        SleepUntil(DayOfWeek.Saturday);
        GoHome();
        HomeWays.Tabs!.ActiveClan();
        // No button is pressed for this popup: opening the clan's tab has to bring it up.
        Expect(hand.WaitUntil(() => Scenes.Find<PopupClanWarResult>() is { InPlay: true }, LongestWay), "Nobody told how the week ended");
        TryEach(ClansOfWeek);
        // Counted after the tour of the clans, so that the difference holds only what the claim
        // pays. The payment shows by rankBattleReward becoming null.
        var gold = CacheGame.GetTotalCoin();
        _player.PressUntil(() => CachePvp.scMyClan is { rankBattleReward: null }, "The week was never paid", nameof(PopupClanWarResult.Claim));
        return $"{CacheGame.GetTotalCoin() - gold} gold for the week";
    }

    private string ClaimSeason()
    {
        // The reward is null until the season has ended, and null again once it is claimed; the
        // loop waits for the first change and EnterWar below for the second.
        for (var week = 0; War is { seasonReward: null }; week++)
        {
            Expect(week <= WeeksOfSeason, "The season never ended");
            SleepUntil(DayOfWeek.Monday);
            GoHome();
            // Without this the wait below would be content with last week's answer.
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
        // The buttons are named from the last step back to the first. A drop in medals is the
        // proof that the shop was renewed.
        GoToClan(() => CachePvp.Medal < medals, $"The clan's shop was never renewed for {medals} medals", nameof(ShopResetPopup.ConfirmReset),
            nameof(PopupShopClan.ButtonReset), nameof(LobbyTeamPopup.OpenTeamShop));
        return $"{medals - CachePvp.Medal} medals for new goods";
    }

    private string FlyWar(DayOfWeek day, int phase)
    {
        SleepUntil(day);
        GoHome();
        new CSClanWarInfo().Send(false);
        // The weekday and the phase must agree, or the buttons below would belong to another part
        // of the week.
        Expect(hand.WaitUntil(() => War?.phase == phase, LongestWay), $"On {day} the war is in phase {War?.phase}");
        EnterWar(() => Scenes.Find<DayCollection>() is { InPlay: true }, "The week was never shown");
        TryEach(DaysAndClans);
        EnterWar(() => Scenes.Find<PopupSelectLevel>() is { InPlay: true }, "The fight was never offered", nameof(DayCollection.ButtonFight));
        // Who has runes and chooses none is asked first.
        if (War!.runes.Exists(rune => rune.amount > 0) && phase != ClanWarInfo.Collection) TryEach([nameof(PopupSelectLevel.ButtonStart)]);
        TryEach(Boosts);
        EnterWar(() => !Career.IsAtHome, "The fight could not be started", nameof(PopupNotice.OnOK), nameof(PopupSelectLevel.ButtonStart),
            nameof(DayCollection.ButtonFight));
        // The fight has already begun, so no buttons are handed over.
        var result = Fly();
        Return<PopupHome>(nameof(PopupCompleteClanWar.OnClickBtnBack));
        // The collection day has no boss to hurt, so only the other phase must show damage.
        Expect(phase == ClanWarInfo.Collection || CachePvp.damageBossClanwarAmount > 0, "The boss was never hit");
        EnterWar(() => Scenes.Find<DayCollection>() is { InPlay: true }, "The week was not shown again");
        TryEach(RecordsOfFights);
        return $"{day} {result.End} after {result.Seconds} s, {CachePvp.damageBossClanwarAmount} damage";
    }

    /// <summary>
    /// Looks at what each of them tells, and goes back where the next one is not. Another day is left again, and the first level is the one to fly.
    /// </summary>
    private void TryEach(string[] buttons)
    {
        _ = hand.WaitForStage();
        // The screen where the tour begins is the furthest that FindOnTheWayBack goes back; a
        // button that is missing there is passed over.
        var page = new Glance().Screen;
        foreach (var name in buttons.Append(""))
        {
            if (FindOnTheWayBack(name, page) is not { } button) continue;
            hand.Use(button);
            hand.Wait(SecondsOfLook);
            _ = hand.WaitForStage();
        }
    }

    private ScreenControl? FindOnTheWayBack(string name, string page)
    {
        for (var looks = 0; ; looks++)
        {
            var now = new Glance();
            // "And" binds before "or": the widget is asked only for RecordRow. Find takes the
            // first match, so each RecordRow entry opens the topmost row that it sees.
            if (now.Controls.Find(control => control.Calls(name) || name == nameof(RecordRow) && control.Widget.Get<RecordRow>() != null) is { } button)
                return button;
            // Stopping at the starting page keeps back from leaving it, which would cost the
            // remaining buttons their screen.
            if (looks == MostLooks || now.Screen == page) return null;
            hand.PressBack();
            hand.Wait(SecondsOfLook);
        }
    }

    /// <summary>
    /// The home tabs must exist when this is called. OpenTeamWar is added last, as the first step
    /// of the way, behind the deeper buttons of the caller.
    /// </summary>
    private void EnterWar(Func<bool> isThere, string otherwise, params string[] buttons)
    {
        HomeWays.Tabs!.ActiveClan();
        _player.PressUntil(isThere, otherwise, [.. buttons, nameof(LobbyTeamPopup.OpenTeamWar)]);
    }
}
