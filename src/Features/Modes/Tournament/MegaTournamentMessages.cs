namespace Quorvel.Game.Modes;

/// <summary>Asks whether the tournament runs.</summary>
public sealed class CSMegaTournament : CSMessage
{
    public override string GetEvent() => Net.Events.MEGA_TOURNAMENT;
}

/// <summary>Asks how the player stands.</summary>
public sealed class CSMegaTournamentInfo : CSMessage
{
    public override string GetEvent() => Net.Events.MEGA_TOURNAMENT_INFO;
}

/// <summary>Buys one of the offers.</summary>
public sealed class CSMegaTournamentBuyTicket(int ticket) : CSMessage
{
    public int ticket = ticket;

    public override string GetEvent() => Net.Events.MEGA_TOURNAMENT_BUY_TICKET;
}

/// <summary>Claims a milestone, named by its wins, in one lane.</summary>
public sealed class CSMegaTournamentClaim(int key, bool bonus, bool inApp) : CSMessage
{
    public int key = key;
    public bool bonus = bonus, inApp = inApp;

    public override string GetEvent() => Net.Events.MEGA_TOURNAMENT_CLAIM;
}

/// <summary>Opens the bonus lane for gems, or the premium lane after its purchase.</summary>
public sealed class CSMegaTournamentUnlockBonus(bool buyInApp) : CSMessage
{
    public bool buyInApp = buyInApp;

    public override string GetEvent() => Net.Events.MEGA_TOURNAMENT_UNLOCK_BONUS;
}

/// <summary>When the tournament runs, and how far the player is in it.</summary>
public sealed class SCMegaTournament : SCMessage
{
    public static readonly News<SCMegaTournament> News = new(nameof(EventName.Tournament.MegaTournament));

    public const int NOT_LOGGED_IN = 2;

    private static readonly PerAccount<SCMegaTournament> Last = new(() => new());

    public EventInfo? tournament;

    /// <summary>A reached prize waits on the track. An older host does not say it.</summary>
    public bool hasPrize;

    public static SCMegaTournament Known => Last.Value;

    public override string GetEvent() => Net.Events.MEGA_TOURNAMENT;

    public override void OnData()
    {
        if (status == SUCCESS) Last.Value = this;
        Messages.Send(News, this, this);
        LobbyDot.Refresh();
    }
}

/// <summary>The player's whole tournament. It also answers a purchase of tickets, and only then takes gems.</summary>
public sealed class SCMegaTournamentInfo : SCMessage
{
    public static readonly News<SCMegaTournamentInfo> News = new(nameof(EventName.Tournament.MegaTournamentInfo));

    public const int NOT_LOGGED_IN = 2;

    public MegaTournamentInfo? info;
    public Ticket? ticketBought;
    public List<Ticket> ticketSales = [];
    public List<MegaTournamentReward> configRewards = [];
    public Item? top10Reward;

    public override string GetEvent() => Net.Events.MEGA_TOURNAMENT_INFO;

    public override void OnData()
    {
        TournamentDeals.TakeTickets(this);
        if (status != SUCCESS || info == null)
        {
            if (NetManager.LogsMessages) Notifier.Tell($"SCMegaTournamentInfo ------- status : {status} - {message}", clickSuccess: false);
            return;
        }
        CachePvp.megaTournamentInfo = this;
        TournamentDeals.SendOwedPremium();
        Messages.Send(News, this, this);
    }
}

/// <summary>A claim was accepted: the reward is granted and shown.</summary>
public sealed class SCMegaTournamentClaim : SCMessage
{
    public static readonly News<SCMegaTournamentClaim> News = new(nameof(EventName.Tournament.MegaTournamentClaim));

    public const int NOT_LOGGED_IN = 2, TOURNAMENT_REWARD_NOT_EXIST = 32, TOURNAMENT_REWARD_RECEIVED = 33;

    /// <summary>From the kinds of <see cref="GameContext.TypeItemInPopupItemReward"/> to those of <see cref="ItemTypeEnum"/>.</summary>
    private static readonly int[] Kinds =
        [0, 1, 2, 3, 31, 5, 9, 10, 11, 12, 13, 14, 24, 25, 15, 16, 17, 18, 19, 20, 32, 28, 29, 30, 37, 31, 38, 39, 44, 48, 49, 50, 51, 52];

    public int key;
    public bool bonus, inApp;

    public override string GetEvent() => Net.Events.MEGA_TOURNAMENT_CLAIM;

    public static int ChangeTypeToQuorvelMail(int kind) => Kinds.ElementAtOrDefault(kind);

    public override void OnData()
    {
        Prefs.Together(() =>
        {
            if (TournamentDeals.EndClaim(key, bonus, inApp, status == SUCCESS)) Grant();
        });
        if (status != SUCCESS)
            DuelScreens.Refuse(status switch { TOURNAMENT_REWARD_NOT_EXIST => ScriptLocalization.msg_reward_not_exists,
                TOURNAMENT_REWARD_RECEIVED => ScriptLocalization.msg_you_claimed, _ => message });
        Messages.Send(News, this, this);
        new CSMegaTournament().Send(false);
    }

    /// <summary>Notes in the known state that this lane is claimed.</summary>
    public void AddReward()
    {
        if (CachePvp.megaTournamentInfo?.info is not { } info) return;
        if (info.Reached(key) is not { } milestone) info.rewards.Add(milestone = new MegaTournamentReward { win = key });
        milestone.Claim(bonus, inApp);
    }

    private void Grant()
    {
        if (CachePvp.megaTournamentInfo?.configRewards.FindLast(milestone => milestone.win == key)?.In(bonus, inApp) is not { key: not 0 } item)
        {
            DuelScreens.Refuse(ScriptLocalization.msg_reward_not_exists);
            return;
        }
        AddReward();
        if (Opened(item) is { } reward) DuelClaims.Grant([reward], Why_SourceSink.MegaTournament, Where_SourceSink.Clan);
    }

    /// <summary>A box of cards is opened at once.</summary>
    private static KeyValueItem? Opened(Item item)
    {
        if (!GetCardInBox.IsBox($"{(ItemTypeEnum)item.key}")) return new KeyValueItem(item.key, item.value);
        GetCardInBox.GetCardInBoxByRate(Why_SourceSink.MegaTournament, Where_SourceSink.Unknown, $"{(ItemTypeEnum)item.key}", valueBonusCard: 1,
            getRewardNow: false);
        return GetCardInBox.Result == null
            ? null : new KeyValueItem(ChangeTypeToQuorvelMail((int)GetCardInBox.typeItemPopupItemReward), GetCardInBox.numItemPopupItemReward);
    }
}

/// <summary>A lane was opened. The bonus lane is paid now, the premium one was paid in the store.</summary>
public sealed class SCMegaTournamentUnlockBonus : SCMessage
{
    public static readonly News<SCMegaTournamentUnlockBonus> BonusNews = new(nameof(EventName.Tournament.MegaTournamentUnlockBonus));
    public static readonly News<SCMegaTournamentUnlockBonus> InAppNews = new(nameof(EventName.Tournament.MegaTournamentUnlockInapp));

    public const int TOURNAMENT_WAS_END = 31;

    public bool buyInApp;

    public override string GetEvent() => Net.Events.MEGA_TOURNAMENT_UNLOCK_BONUS;

    public override void OnData()
    {
        if (!buyInApp) TournamentDeals.TakeBonusLane(this);
        if (status != SUCCESS)
        {
            DuelScreens.Refuse(status == TOURNAMENT_WAS_END ? ScriptLocalization.msg_tourmanet_not_start_yet : message);
            return;
        }
        var info = CachePvp.megaTournamentInfo?.info;
        if (buyInApp)
        {
            TournamentDeals.ClearOwedPremium();
            info?.unlockInApp = true;
        }
        else info?.unlocked = true;
        Messages.Send(buyInApp ? InAppNews : BonusNews, this, this);
    }
}
