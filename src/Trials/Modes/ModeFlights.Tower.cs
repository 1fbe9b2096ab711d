namespace Quorvel.Game.Modes;

// What a climb of the tower earns beside its fights.
public sealed partial class ModeFlights
{
    /// <summary>A room that sells some deals them anew for a video. He buys what leaves him enough for the next fountain, and answers whether he did.</summary>
    private bool BuyPrizes(WrapperClimbTower tower)
    {
        _player.PressUntil(() => Career.IsAtHome || Glance.Top is PopupClimbRoomReward, "The room never let him out", controls => Onward(tower, controls));
        if (Glance.Top is not PopupClimbRoomReward) return false;
        if (Touch(nameof(PopupClimbRoomReward.OnClickRoll)))
            _player.PressUntil(() => Glance.Top is PopupClimbRoomReward && !PlayerHand.IsKeptWaiting, "The prizes never came back");
        var tokens = tower.client.token;
        var spare = tokens - WrapperClimbTower.NumTokenToFountain[0];
        if (new Glance().Controls.Find(control => control.Calls(nameof(ItemRewardRoomOption.OnClick))
                && control.Widget.Object.GetInParent<ItemRewardRoomOption>() is { } option && option.priceToken <= spare) is { } prize)
            _ = hand.Use(prize);
        return tower.client.token < tokens;
    }

    /// <summary>The fountain heals whoever is hurt and can pay for it.</summary>
    private static ScreenControl? Onward(WrapperClimbTower tower, List<ScreenControl> controls)
    {
        var heals = tower.client.hp < WrapperClimbTower.MaxHp && tower.client.token >= WrapperClimbTower.NumTokenToFountain[0];
        var way = Glance.Top is not PopupClimbFountain ? nameof(PopupGameComplete.BackListLevel)
            : heals ? nameof(PopupClimbFountain.OnClickHeal) : nameof(PopupClimbFountain.OnClickBtnBack);
        return controls.Find(control => control.Calls(way));
    }

    /// <summary>The rewards for the floors that were won, at this difficulty.</summary>
    private void ClaimFloors()
    {
        foreach (var button in (string[])["tab3", $"b{who.TowerDifficulty}"])
        {
            _ = new Glance().Controls.Find(control => control.Widget.Object.Name == button) is { } page && hand.Use(page);
            _ = hand.WaitForStage();
        }
        var claimed = 0;
        while (new Glance().Controls.Find(control => control.Widget.Get<ElementRewardAchievementClimb>() is { gNotice.Active: true }) is { } reward)
        {
            Expect(claimed++ < ClimbTowerLeaderBoard.Floors * 3 && hand.Use(reward), "A floor's reward could not be claimed");
            Return<PopupClimbTower>();
        }
        Expect(claimed > 0, "The floors have earned nothing");
    }
}
