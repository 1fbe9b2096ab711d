/*
 * Lists requests whose reward a server books before its answer pays the player, and sets up a
 * player who can make them. Prepare first changes the client's own state and sends it, then writes
 * into the server what the client cannot earn quickly. The entries in All rely on that setup, and
 * LinePurchase.Prepare runs it too before anything is bought.
 */
using Exploration;
using Quorvel.Server;

namespace Quorvel.Desktop;

/// <summary>What a server has booked for the player on a line that then died: only its answer pays.</summary>
/// <param name="IsOnce">Also when he asks for it everywhere: home, where he began, pays it.</param>
internal sealed record OwedAnswer(string Name, string Event, Action Ask, bool IsOnce = false)
{
    private const int Gems = 5, ShipToUpgrade = 24, LevelReached = 10, FloorReached = 3, Points = 10_000;

    public static IReadOnlyList<OwedAnswer> All { get; } =
    [
        new("gift code", Events.GIFT_CODE, () => OpenClaims.Ask(new CSGiftcode { giftcode = TravelPlace.GiftCode })),
        new("offer wall", Events.OFFERWALL_REWARD, SCOfferWallReward.Ask),
        new("exploration", Events.EXPLORATION_CLAIM_MISSION, () => ExplorationCenter.Claim(new() { id = 0 })),
        new("exploration's shop", Events.EXPLORATION_BUY_IN_SHOP, () => SCBuyInExplorationShop.Ask(new() { id = 0 }, ExplorationFriendPack.DAILY_SHOP)),
        new("slot machine", Events.ARTEMIS_SLOT_MACHINE_SPIN, () => EventCenter.Get<WrapperSlotMachine>(EData.Type.slot_machine)!.Spin((_, _) => { }),
            IsOnce: true),
        new("surprise login", Events.CLAIM_SURPRISE_LOGIN_EVENT, () => EventCenter.Get<WrapperSurpriseLogin>(EData.Type.login)!.ClaimDays(),
            IsOnce: true),
        new("tower", Events.CLIMB_ACHIEVEMENT_CLAIM, () => new CSClaimRewardAchievementClimb().Ask(), IsOnce: true),
        new("refund", Events.UPGRADE_EVENT_UPDATE, () => new CSUpdateUpgradeQuestState().Ask(), IsOnce: true),
    ];

    /// <summary>Something of each kind that can be asked for.</summary>
    public static void Prepare(TravelPlace place)
    {
        // Ship and level are set before the update is sent, so that it can carry both.
        CacheGame.SetZizurShipIsUnlocked(ShipToUpgrade, 1);
        CacheGame.SetZizurShipLevelRuvoQB(ShipToUpgrade, LevelReached);
        PvpUtil.SendUpdatePlayer("travel", "");
        // Needs a running tower event. The floor is sent at once, since the tower's claim is
        // decided by the server.
        WrapperClimbTower.Running!.client.maxFloor[0] = FloorReached;
        WrapperClimbTower.Running.SendNow();
        place.Do(server =>
        {
            OfferWallReward.Owe(server, TravelPlace.Player, (int)ItemTypeEnum.Gem, Gems);
            server.Get<Explorations>().With(TravelPlace.Player, me =>
            {
                me.points = Points;
                // Row 0 is the mission that the exploration entry claims with id 0; an end of 0
                // leaves no flight time to wait for.
                me.missions[0] = new() { status = ExplorationMission.EXPLORING, aircraft = [1], reward = [new(ItemTypeEnum.Gem, Gems)] };
                me.ends[0] = 0;
            });
        });
    }
}
