using Simple;

namespace Quorvel.Game.Flow;

// What somebody does with Thanksgiving who comes every day and buys nothing.
public sealed partial class Career
{
    private static WrapperThanksgiving2023 Feast => Center.Instance.Get<WrapperThanksgiving2023>()!;

    /// <summary>The hardest open fight for which he has a ticket, by its real buttons, and the free cards after it. None without a ticket.</summary>
    public (int Fight, LevelReport Report, int Cards)? FlyFeast()
    {
        var fight = Enumerable.Range(1, WrapperThanksgiving2023.Levels)
            .LastOrDefault(level => level <= Feast.client.maxLvBossFight + 1 && Feast.client.ticketBossFight![level - 1] > 0);
        if (fight == 0) return null;
        OpenAtHome<PopupThanksgiving2023>(null);
        PressUntil(() => LoadingSceneManager.isLoadingScene, $"Fight {fight} could not be started", controls =>
            controls.Find(control => control.Calls(nameof(PopupSelectLvEvent.Button_Play)))
            ?? controls.Find(
                control => control.Calls((int)GameContext.difficultModeEnum == fight
                    ? nameof(UILobbyBossFight.OnClickBtnStart) : $"OnClickBtnMode{(DifficultModeEnum)fight}")));
        if (!_hand.WaitUntil(() => IsInLevel, LongestWay)) throw new TimeoutException($"Fight {fight} never began");
        var report = LetPilotFly($"fight {fight}");
        var cards = Feast.GetNumberOpenCard();
        PressUntil(() => IsAtHome, "The way home never ended", controls => controls.Find(control => control.Calls(nameof(PopupGameLose.ButtonRetry)))
            ?? controls.Find(control => control.Calls(nameof(ItemThanksgivingOpenCard.Open)) && (Glance.Top as PopupThanksgivingOpenCard)?.numberCanOpen > 0));
        return (fight, report, cards);
    }

    /// <summary>Shoots all his bullets, one for each chicken that comes, and claims what missions, nests and the free lane have ready.</summary>
    public void ClaimFeast()
    {
        do
        {
            while (Feast.client.bullets > 0 && Feast.ShotBullet())
            {
                var kind = Feast.GetChickenToGen();
                Feast.AddRewardByID(kind, kind == IThanksgivingHunt.NormalChicken ? Feast.GetIDRewardNormalChicken(out _) : -1);
            }

            VisitFeast("missions", () => Feast.Mission == 0, IsReadyGoal);
            VisitFeast("farm",
                () => Feast.client.nestArr!.All(nest => nest.idEgg == NestInfo.NoEgg
                    || nest.typeButton is NestInfo.HatchingForVideo or NestInfo.HatchingForTickets),
                control => control.Calls(nameof(UIChickenNest.OnClaim)) || control.Calls(nameof(UIChickenNest.OnClickHatch)));
            Visit<Popup_Thanksgiving_BattlePass>(() => Feast.Pass == 0,
                control => control.Widget.Object.Get<ElementBattlePassThanksgiving>() is { gNotice.Active: true });
        }
        while (Feast.client.bullets > 0);
    }

    private void VisitFeast(string page, Func<bool> isDone, Predicate<ScreenControl> isWanted)
    {
        if (isDone()) return;
        OpenAtHome<PopupThanksgiving2023>(null);
        PressUntil(isDone, $"Something was left among the {page}", controls => controls.Find(isWanted)
            ?? controls.Find(control => control.Widget is Button { Selected: false } tab && tab.Object.Name == page));
        PressUntil(() => RestsAtHome, "Thanksgiving never closed");
    }
}
