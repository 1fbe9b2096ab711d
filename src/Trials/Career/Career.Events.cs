using Simple;

namespace Quorvel.Game.Flow;

// What a player with a server does between his flights. He pays for nothing and watches no video.
public sealed partial class Career
{
    private const int Race = DailyEventType.half_hour;
    private const float SecondsToSettle = 1.5f, SecondsOfQuiet = 4;

    private static WrapperEvent7Days? FirstWeek => Center.Instance.Get<WrapperEvent7Days>();

    private static DailyEventCenter? Races => Center.Instance.Get<DailyEventCenter>();

    /// <summary>Waits for what home shows by itself, and takes the gifts among it. Returns the popups in their order.</summary>
    public List<string> TakeGifts()
    {
        List<string> shown = [];
        PressUntil(() => !TutorialManager.HoldsInput, "A lesson never ended");
        while (_hand.WaitUntil(() => !RestsAtHome, SecondsOfQuiet) && _hand.WaitForStage() && !RestsAtHome)
        {
            var popup = Glance.Top;
            shown.Add(new Glance().Screen);
            PressUntil(() => popup switch
            {
                PopupWelcomeGift => RuvoCacheGame.IsClaimWelcomeGift(),
                Popup7DaysLogin => !SevenDayLogin.OpenDays.Any(),
                Popup30DaysLogin => !ThirtyDayLogin.IsDue,
                _ => true,
            }, "A gift could not be taken", nameof(PopupWelcomeGift.GetRewardConfirm), nameof(Popup7DaysLogin.Claim),
            nameof(Popup30DaysLogin.OnClickBtnClaim));
            PressUntil(() => popup is not Behaviour { InPlay: true } && !TutorialManager.HoldsInput, $"{shown[^1]} never closed");
        }
        return shown;
    }

    /// <summary>Types a gift code in the settings.</summary>
    public void Redeem(string code)
    {
        OpenAtHome<PopupSetting>(null);
        PressUntil(() => Scenes.Find<PopupGiftCode>() is { InPlay: true }, "No code could be typed",
            controls => controls.Find(control => control.Widget.Object.Name == "giftCode"));
        _hand.Write(code + "\n");
        _hand.Wait(SecondsToSettle);
        PressUntil(() => RestsAtHome, "The settings never closed");
    }

    /// <summary>False while there are no races for him.</summary>
    public bool JoinRace()
    {
        if (Races is not { client: not null } races || races.StatePlayer(Race) != DailyStatePlayer.zero) return false;
        Visit<Popup_Daily_Event>(() => races.StatePlayer(Race) != DailyStatePlayer.zero, control => control.Calls(nameof(UI_Daily_Home.OnClickStart)), Race);
        return true;
    }

    /// <summary>Reads its rules, and leaves its board open.</summary>
    public void WatchRace()
    {
        OpenAtHome<Popup_Daily_Event>(Race);
        if (new Glance().Controls.Find(control => control.Calls(nameof(UI_Daily_LeaderBoard.OnCLickInfo))) is { } rules) _hand.Use(rules);
        _hand.Wait(SecondsToSettle);
    }

    /// <summary>False when he has won none.</summary>
    public bool TakeRaceChest()
    {
        if (Races is not { } races || races.LastStanding(Race) is not { HasPrize: true }) return false;
        Visit<Popup_Daily_Event>(() => races.IsClaimed(Race), control => control.Calls(nameof(UI_Daily_LeaderBoard.OnClaim)), Race);
        return true;
    }

    /// <summary>Spends the keys of card chests, and claims what the week's track and the first week's missions and boxes have ready.</summary>
    public void ClaimEvents()
    {
        Visit<PopupLuckyBox2024>(() => ChestKind.Mystic.Keys == 0,
            control => control.Widget.Object.GetInParent<UIMysticChest2024>() != null && control.Calls(nameof(UIMysticChest2024.Buy1WithKey)));
        if (Center.Instance.Get<WeeklyEvent>() is { } week)
            Visit<Popup_Event_Weekly>(() => week.Notices == 0, control => control.Widget.Object.GetInParent<UIItemWeekly>()?.sBgA.Object.Active == true);
        if (FirstWeek is not { } first) return;
        while (first.OpenMissions > 0 && first.OpenMissions is var open)
            Visit<PopupEvent7Days>(() => first.OpenMissions < open, control =>
                control.Widget.Object.GetInParent<DaysMissionItem>()?.btnReward == control.Widget
                    || control.Widget.Object.Get<ButtonDailyMission>()?.sNotice.Active == true && !HasReadyRow);
        Visit<PopupEvent7Days>(() => first.OpenChallengeBoxes == 0,
            control => control.Widget.Object.GetInParent<UIChallenge7DaysReward>()?.fxBox.Active == true);
    }

    /// <summary>Claims the gifts of all mails, and returns what those say.</summary>
    public List<string> ReadMail()
    {
        List<string> claimed = [];
        OpenAtHome<PopupMailBox>(null);
        _hand.Wait(SecondsToSettle);
        for (var presses = 0; presses < MostPresses && DataJsonMail.Stored.listQuorvelMail.Exists(mail => mail.action == QuorvelMail.ACTION_CLAIM); presses++)
        {
            var controls = new Glance().Controls;
            if (controls.Find(control => control.Calls(nameof(InfiniteItemPopupMail.ButtonClaim))) is not { } button)
            {
                // The list holds no more rows than it shows.
                if (controls.Find(control => control.Widget is ScrollView) is not { } list || !_hand.Use(list)) break;
                _hand.Wait(SecondsToSettle);
                continue;
            }
            claimed.Add(button.Widget.Object.GetInParent<InfiniteItemPopupMail>()!.lMessage.Text);
            _hand.Use(button);
            _hand.Wait(SecondsToSettle);
            PressUntil(() => PopupStageManager.isTop(typeof(PopupMailBox)), "The mail's gifts never closed");
        }
        return claimed;
    }

    private static bool HasReadyRow => Glance.Top is Behaviour popup && popup.Object.GetAll<DaysMissionItem>().Any(row => row.Ready.Active);

    private void OpenAtHome<T>(object? data)
    {
        PressUntil(() => RestsAtHome && !PlayerHand.IsKeptWaiting, "Home never came free");
        HomeWays.Show(typeof(T).Name, data);
        _hand.WaitForStage();
    }

    private void Visit<T>(Func<bool> isDone, Predicate<ScreenControl> isWanted, object? data = null)
    {
        if (isDone()) return;
        OpenAtHome<T>(data);
        PressUntil(isDone, $"Something was left in {typeof(T).Name}", controls => controls.Find(isWanted));
        PressUntil(() => RestsAtHome, $"{typeof(T).Name} never closed");
    }
}
