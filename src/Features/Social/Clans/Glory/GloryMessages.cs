namespace Quorvel.Game.Social;

/// <summary>What each member gets when the clan has earned so much glory in a week.</summary>
public sealed class Chest
{
    public string? name;
    public int glory, gold, gem, universalCard;

    public List<KeyValueItem> Items() =>
        [new((int)ItemTypeEnum.Gold, gold), new((int)ItemTypeEnum.Gem, gem), new((int)ItemTypeEnum.AircraftGeneralCard, universalCard)];
}

public sealed class ClanAchievement
{
    public List<ClanAchievementItem>? items;
}

public sealed class ClanAchievementItem
{
    public int id, max, current, gloryPoint;
}

public sealed class CSTournamentInfo() : ClanRequest(Net.Events.CLAN_TOURNAMENT_INFO)
{
    public int version = 1;
}

/// <summary>Takes the week's chest, or without <see cref="reward"/> only asks which it is.</summary>
public sealed class CSTournamentClaim(bool reward) : ClanRequest(Net.Events.CLAN_TOURNAMENT_CLAIM)
{
    public bool reward = reward;
}

public sealed class SCTournamentInfo : ClanReply
{
    public static readonly News<SCTournamentInfo> News = new(nameof(EventName.GloryChest.TournamentInfo));

    public const int CLAN_NOT_EXIST = 10;

    /// <summary>Seconds to the tournament's end, or after that to the next one.</summary>
    public long remainTime;

    public bool endTournament, rewarded, canReward;
    public ClanAchievement? achievement;
    public List<Chest>? chests;
    public ClanInfo? clanInfo;

    /// <summary>The one that is due.</summary>
    public Chest? chest;

    public override string GetEvent() => Net.Events.CLAN_TOURNAMENT_INFO;

    public override void OnData() => Raise(News, this);
}

/// <summary>The server pays a chest once, so it is granted here, with or without the screen.</summary>
public sealed class SCTournamentClaim : ClanReply
{
    public static readonly News<SCTournamentClaim> News = new(nameof(EventName.GloryChest.TournamentClaim));

    private const string Topic = "chest";

    public Chest? chest;
    public bool reward;

    internal bool IsPaid => status == SUCCESS && reward && chest != null;

    public static void Ask() => ClanDeals.Ask(Topic, new CSTournamentClaim(reward: true));

    public override string GetEvent() => Net.Events.CLAN_TOURNAMENT_CLAIM;

    public override void OnData()
    {
        Prefs.Together(() =>
        {
            if (!reward || !ClanDeals.Close(Topic) || !IsPaid) return;
            ClanPrizes.Grant(chest!.Items(), Why_SourceSink.GloryChest, Where_SourceSink.Clan, Where_SourceSink.Unknown);
        });
        Raise(News, this);
    }
}
