namespace Quorvel.Game.Events;

/// <summary>
/// The Lunar New Year: blossoms pay for five lions, lions drop tickets for the wheel, and red envelopes are used up for the tiers of the pass.
/// </summary>
[Highlight(HighlightContentType.LunarNewYear2024, "highlight_lunar", "lunar_lion")]
public sealed partial class WrapperLNY : SeasonWrapper<WrapperLNY, ObscuredLNY, Popup_Events_LNY, UIELunar>, ITakesRecord<LNY>, ILunarEvent, IReConnect
{
    public const int ENVELOPE_UPDATE_TIER = 250, GEM_UPDATE_TIER = 100, ENVELOPE_OPEN_ONE_CHEST = 300, NUM_BLOSSOM_RESET = 5, TICKET_PER_SPIN = 1;
    public static string PASS_NAME => ScriptLocalization.lunar_pass;

    /// <summary>The free pack of tickets, the one for a video and the one for gems come back every day.</summary>
    private const int DailyPacks = 3;

    public WrapperLNY() => client = StoredJson.Read<ObscuredLNY>(nameof(WrapperLNY), AntiCheat.GetString(nameof(WrapperLNY)))!;

    public override SeasonPopups Popups { get; } = new(typeof(Popup_Events_LNY), typeof(Popup_Events_LNY_BattlePass),
        typeof(Popup_Events_LNY_BattlePass_BuyAdvance),
        typeof(Popup_Events_LNY_TierUp), typeof(Popup_Events_LNY_BattlePass_OpenChest));

    public override List<SeasonGoal> sourceMission { get; } = SeasonGoal.Of(LNY_MissionSheetSource.GetDictionary().Values);
    public override List<SeasonGoal> sourceAchievement { get; } = SeasonGoal.Of(LNY_AchievementSheetSource.GetDictionary().Values);
    public override int Order => 60;
    public override string PassName => PASS_NAME;
    public override string CurrencyTerm => "red_envelopes";
    public override int TierProgress => client.envelopes;
    public override int TierCost => ENVELOPE_UPDATE_TIER;
    public override int GemsPerTier => GEM_UPDATE_TIER;
    public override int Surplus => client.envelopes;
    public override int Notices => base.Notices + LunarTicket + Play + Ads + FreeSales;

    public int levelPlay { get; set; }
    public double ShownAt { get; set; }
    public int HighestLevel => client.level;
    public int Ticket => client.ticket;

    /// <summary>Counts for red dots: tickets, blossoms, the day's free pack, and the sale's free ones.</summary>
    public int LunarTicket => client.ticket;

    public int Play => client.blossom;
    public int Ads => EventSale.Calling(PACK_KEY[0], PACK_MAX_TIME[0] - client.packTime![0]);
    public int FreeSales => EventSale.Calling(EventSale.Free,
        LIST_REWARD_SHOP_NEW.Index().Count(pack => pack.Item.keyPrice == EventSale.Free && client.packTimeNew![pack.Index] < pack.Item.limitBuy));

    protected override string BubblePicture => "UI5_lunar";
    protected override string AchievementWord => "achievement";

    public void Set(LNY lunar) => Merge(lunar);

    public override void Save() => AntiCheat.SetString(nameof(WrapperLNY), StoredJson.Write((LNY)client));

    public void OnReConnect() => SendAfterReconnect();

    /// <summary>Only a win at the highest open level counts.</summary>
    public void UnlockLevel()
    {
        if (levelPlay != client.level) return;
        client.level = Math.Clamp(client.level + 1, 1, ILunarEvent.Levels);
        builder.Append($"[level from {levelPlay} to {client.level}]");
        AddAchievement("defeat_dancing_lion", 1, send: false);
        Commit(announces: false);
    }

    /// <summary>0 for a friend who can be greeted, 1 for one who was, -1 for a stranger.</summary>
    public int GetStatusFriend(string code) => client.dictFriend?.GetValueOrDefault(code, -1) ?? -1;

    /// <summary>Who is a friend no more can't be greeted, and would keep the red dot for ever.</summary>
    public void UpdateDictStatusFriend(List<Player> friends)
    {
        var known = client.dictFriend ??= [];
        foreach (var friend in friends) known.TryAdd(friend.code ?? "", 0);
        foreach (var gone in known.Where(one => one.Value == 0 && !friends.Exists(friend => friend.code == one.Key)).ToList()) known.Remove(gone.Key);
        Commit();
    }

    public void AddStatusFriendDone(string code)
    {
        if (GetStatusFriend(code) < 0) return;
        client.sequence++;
        client.dictFriend![code]++;
        Commit();
    }

    protected override CSMessage UpdateMessage(string log) => new CSUpdateLNY($"lny {log}", client);

    protected override BattlePassData ReadTier(int tier) => Twin.Of<BattlePassData>(LNY_BattlePass_TierRewardSheetSource.Get(tier));

    protected override void OnKeptLocal(ObscuredLNY server)
    {
        client.remainTimeEndReward = server.remainTimeEndReward;
        base.OnKeptLocal(server);
    }

    protected override void OnTiersBought(int tiers, string actionKey) => LogTiers(tiers, $"{actionKey} : tier: {Tier}");

    protected override void CheckNewDay()
    {
        if (!TimeServer.IsNewDay(client.lastDayLogin)) return;
        ResetMissions();
        Array.Clear(client.packTime!, 0, DailyPacks);
        if (client.blossom <= NUM_BLOSSOM_RESET)
        {
            LogServerManager.LogResource(FlowType_SourceSink.Source, Why_SourceSink.ResetNewDay, Where_SourceSink.LunarNewYear,
                Currency_SourceSink.BlossomFlower,
                NUM_BLOSSOM_RESET, "Reset New Day", client.blossom, client.blossom = NUM_BLOSSOM_RESET);
        }

        (client.lastDayLogin, client.timeEarn) = ((int)TimeServer.ToDay, 0);
        builder.Append("get new day");
        Commit(announces: false);
    }
}
