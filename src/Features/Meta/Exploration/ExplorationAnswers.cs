using Simple;

namespace Exploration;

/// <summary>An answer about exploration that is passed on to whoever listens for its class; a refusal is dropped.</summary>
public abstract class SCExplorationNews<T> : SCMessage where T : SCExplorationNews<T>
{
    public override void OnData()
    {
        if (status == SUCCESS) Messenger.Send((T)this);
    }
}

/// <summary>Exploration is open to the player.</summary>
public sealed class SCExploration : SCMessage
{
    public string? code;

    public override string GetEvent() => Events.EXPLORATION;

    public override void OnData()
    {
        if (status != SUCCESS)
        {
            Notifier.Tell(ScriptLocalization.msg_exploration_error.Replace("%{message}", message), clickSuccess: false);
            return;
        }

        SetClock();
        Center.Instance.GetOrCreate<ExplorationCenter>()!.available = true;
        HomeOffers.Offer("Exploration");
        Messages.Send(MessageID.ON_HOME_EXLORATION);
    }
}

/// <summary>Every ship of the player, and its rest.</summary>
public sealed class SCExplorationAircraftInfo : SCExplorationNews<SCExplorationAircraftInfo>
{
    public List<ExplorationAircraftInfo> eai = [];

    public override string GetEvent() => Events.EXPLORATION_AIRCRAFT_INFO;
}

/// <summary>Whether a claim stands.</summary>
public sealed class SCExplorationClaimMission : SCMessage
{
    public const int Claimed = 1;

    public int missionId, claimStatus;

    /// <summary>What is paid. The game may have forgotten it: the player can have left home since he asked, or started anew.</summary>
    public ExplorationMission? mission;

    public override string GetEvent() => Events.EXPLORATION_CLAIM_MISSION;

    public override void OnData()
    {
        Center.Instance.GetOrCreate<ExplorationCenter>()!.OnClaimMission(this);
        Messenger.Send(this);
    }
}

/// <summary>An invitation was turned down, or is void.</summary>
public sealed class SCExplorationDeleteInvitation : SCExplorationNews<SCExplorationDeleteInvitation>
{
    public ExplorationInvitation invitation = new();

    public override string GetEvent() => Events.EXPLORATION_DELETE_INVITATION;
}

/// <summary>The day's starts.</summary>
public sealed class SCExplorationEnergy : SCExplorationNews<SCExplorationEnergy>
{
    public int energy, maxEnergy;

    public override string GetEvent() => Events.EXPLORATION_ENERGY;
}

/// <summary>The friend points, and how many of them are of today.</summary>
public sealed class SCExplorationFriendPoint : SCExplorationNews<SCExplorationFriendPoint>
{
    public int totalPoint, todayPoint, todayMaxPoint, oneHelpPoint;

    public override string GetEvent() => Events.EXPLORATION_FRIEND_POINT;
}

/// <summary>A page of friends who could help.</summary>
public sealed class SCExplorationGetHelp : SCExplorationNews<SCExplorationGetHelp>
{
    public int resetIndex, missionId;
    public List<ExplorationGetHelpInfo> info = [];

    public override string GetEvent() => Events.EXPLORATION_GET_HELP;
}

/// <summary>Whether a ship was lent.</summary>
public sealed class SCExplorationHelpInvitation : SCMessage
{
    public const int IVT_MISSION_HAS_BEEN_STARTED = 1, IVT_MISSION_HAS_NO_AIRCRAFT_IN_SLOT_1 = 2, IVT_EXCEEDED_THE_NUMBER = 3,
        IVT_YOUR_FRIEND_NOT_ENOUGH_ENERGY = 4;

    public ExplorationInvitation invitation = new();
    public int invitationStaus;

    public override string GetEvent() => Events.EXPLORATION_HELP_INVITATION;

    public override void OnData()
    {
        if (status != SUCCESS) return;

        if (invitationStaus == SUCCESS) Messenger.Send(this);
        Notifier.Tell(ExplorationCenter.GetHelpMessageByStatus(invitationStaus), invitationStaus == SUCCESS);
    }
}

/// <summary>The exploration level.</summary>
public sealed class SCExplorationLevel : SCExplorationNews<SCExplorationLevel>
{
    public int level;

    public override string GetEvent() => Events.EXPLORATION_LEVEL;
}

/// <summary>This level beside the next; then what the next takes, each as progress and goal, the ships with their stars.</summary>
public sealed class SCExplorationLevelInfo : SCExplorationNews<SCExplorationLevelInfo>
{
    public int[] level = [1, 1], energy = [2, 2], rewardPercent = [100, 100];
    public int[] world = [0, 4], aircraft = [0, 1, 3], time = [0, 5];

    public override string GetEvent() => Events.EXPLORATION_LEVEL_INFO;

    public static SCExplorationLevelInfo Default { get; } = new();
}

/// <summary>The missions; a gap says that the planet at this place has none.</summary>
public sealed class SCExplorationMission : SCMessage
{
    public List<ExplorationMission?> mission = [];

    public override string GetEvent() => Events.EXPLORATION_MISSION;

    public override void OnData()
    {
        if (status != SUCCESS) return;

        foreach (var (place, one) in mission.Index()) Messenger.Send(one, one?.id ?? place);
        Messenger.Send(this);
    }
}

/// <summary>The friends' calls.</summary>
public sealed class SCExplorationMyInvitation : SCExplorationNews<SCExplorationMyInvitation>
{
    public int maxInvitation;
    public List<ExplorationInvitation> invitation = [];

    public override string GetEvent() => Events.EXPLORATION_MY_INVITATION;
}

/// <summary>A friend has just called.</summary>
public sealed class SCExplorationMyNewInvitation : SCMessage
{
    public ExplorationInvitation? invitation;

    public override string GetEvent() => Events.EXPLORATION_MY_NEW_INVITATION;

    public override void OnData()
    {
        if (status == SUCCESS && invitation != null) Messenger.Send(invitation);
    }
}

/// <summary>The player's own calls.</summary>
public sealed class SCExplorationMyRequested : SCMessage
{
    public int maxRequest;
    public List<ExplorationRequested> request = [];

    public override string GetEvent() => Events.EXPLORATION_MY_REQUESTED;

    public override void OnData() => Messenger.Send(this);
}

/// <summary>A slot has changed.</summary>
public sealed class SCExplorationSelectAircraft : SCExplorationNews<SCExplorationSelectAircraft>
{
    public int idAircraft, idMission, slot, star, useType;

    public override string GetEvent() => Events.EXPLORATION_SELECT_AIRCRAFT;
}

/// <summary>Which friends were called.</summary>
public sealed class SCExplorationSendMyRequest : SCExplorationNews<SCExplorationSendMyRequest>
{
    public List<string> code = [];
    public int missionId;

    public override string GetEvent() => Events.EXPLORATION_SEND_MY_REQUEST;
}

/// <summary>The offers.</summary>
public sealed class SCExplorationShop : SCExplorationNews<SCExplorationShop>
{
    public List<ExplorationFriendPack> daily = [], weekly = [], monthly = [];

    public override string GetEvent() => Events.EXPLORATION_FRIEND_SHOP;
}

/// <summary>Whether the ships have left.</summary>
public sealed class SCExplorationStartMission : SCMessage
{
    public const int START_FAIL = 1;

    public int startStatus;
    public ExplorationMission? mission;

    public override string GetEvent() => Events.EXPLORATION_EXPLORATION_START_MISSION;

    public override void OnData()
    {
        if (status != SUCCESS) return;

        if (startStatus != SUCCESS || mission == null) Notifier.Tell(ScriptLocalization.msg_mission_has_been_started, clickSuccess: false);
        else Messenger.Send(mission, mission.id);
    }
}

/// <summary>Whether an offer was bought. It is handed over also when the shop has closed.</summary>
public sealed class SCBuyInExplorationShop : SCMessage
{
    public const int BUY_SUCCESS = 0, NOT_ENOUGH_FRIEND_POINT = 1, NOT_ENOUGH_TIME = 2;

    public int buyStatus, shopType;
    public ExplorationFriendPack pack = new();

    public static void Ask(ExplorationFriendPack pack, int shopType) => OpenClaims.Ask(new CSBuyInExplorationShop { pack = pack, shopType = shopType });

    public override string GetEvent() => Events.EXPLORATION_BUY_IN_SHOP;

    public override void OnData()
    {
        var shop = Center.Instance.Get<UIExplorationShop>();
        shop?.onclick = false;
        IReadOnlyList<IReward> got = [];
        var isBought = OpenClaims.Settle(this, "", () =>
        {
            if (buyStatus == BUY_SUCCESS)
                got = new BaseCollector().Claim(new[] { HBP_UI_Generator.GetReward(pack.reward) }, GetType(), Where_SourceSink.ExplorationShop,
                    Why_SourceSink.ExplorationShop);
        });
        if (!isBought) return;
        if (buyStatus != BUY_SUCCESS)
        {
            if (buyStatus == NOT_ENOUGH_TIME) UIExplorationShop.RefusalOf(shopType)();
            else EventSale.Refuse(buyStatus == NOT_ENOUGH_FRIEND_POINT ? ScriptLocalization.not_enough_currency : ScriptLocalization.error);
            return;
        }

        ExplorationCenter.Known?.LogPoints(-pack.friendPoint, Why_SourceSink.ExplorationShop, Where_SourceSink.ExplorationShop);
        Messenger.Send(this);
        if (shop == null) Notifier.Tell(ScriptLocalization.exploration_pack_bought, clickSuccess: true);
        else PopupRegistry.Current?.GetPopup<PopupRewardItem>()?.AutoClaim(false).SetRewards(got)
            .SetWhyWhere(Why_SourceSink.ExplorationShop, Where_SourceSink.ExplorationShop).ShowPopup();
    }
}
