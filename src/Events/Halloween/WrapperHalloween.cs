using Simple;

namespace Quorvel.Game.Events;

/// <summary>Halloween: a level and packs bring brooms, brooms smash pumpkins, and the candies inside climb the pass and stay to be traded.</summary>
[Highlight(HighlightContentType.Halloween, "event_name_halloween", "hlw_pumpkin")]
public sealed partial class WrapperHalloween : SeasonWrapper<WrapperHalloween, Halloween.ObscuredClient, Popup_EventHalloween, UIEHalloween>, IInitialize,
    IReConnect, ICollectPieces, IHalloweenItems
{
    internal const string SaveKey = $"{nameof(Halloween)}+{nameof(Halloween.Client)}";
    private const string BurstKey = "halloween";
    internal const int DailyPacks = 4;

    public Halloween.Server server { get; } = new();

    /// <summary>The run that the record belongs to.</summary>
    public int eventId => client.id;

    public override SeasonPopups Popups { get; } = new(typeof(Popup_EventHalloween), typeof(Popup_EventHalloween_BattlePass),
        typeof(Popup_EventHalloween_BattlePass_BuyAdvance),
        typeof(Popup_EventHalloween_TierUp), typeof(Popup_EventHalloween_BattlePass_OpenChest));

    public override List<SeasonGoal> sourceMission { get; } = SeasonGoal.Of(Halloween_MissionSheetSource.GetDictionary().Values);
    public override List<SeasonGoal> sourceAchievement { get; } = SeasonGoal.Of(Halloween_AchievementSheetSource.GetDictionary().Values);
    public override int Order => 40;
    /// <summary>Its popup still opens after the end, to look at: what was left there comes by mail.</summary>
    public override EventState State => client.remainTimeEndEvent < 1 ? EventState.InReward : EventState.InEvent;

    public override int Notices => base.Notices + Broom + Play + Collector + SeenToday.Unseen(nameof(Popup_EventHalloween), Ads)
        + WrapperEvent15Login.GiftsOf(define.login_event_type.module_of_halloween);

    /// <summary>
    /// Counts for red dots: pumpkins that can be smashed, a turn that is left, the free pack, the first one for gems, and pictures that are complete.
    /// </summary>
    public int Broom => client.brooms / server.broomOpenOnePumpkin;

    public int Play => client.timePlay > 0 ? 1 : 0;
    public int Ads => EventSale.Calling(EventSale.Ads, PacksLeft(0));
    public int Gem => PacksLeft(1);
    public int Collector => CollectionPiecesLogic.CollectionNotify.Count(state => state == CollectionPiecesLogic.Ready);

    protected override string BubblePicture => "UI5_Home_IconPack_HLW23";

    public void OnInitialize()
    {
        client = StoredJson.ReadValue<Halloween.Client>(SaveKey, AntiCheat.GetString(SaveKey)) is { } saved ? saved : null!;
        client?.id = AntiCheat.GetInt(nameof(WrapperHalloween));
    }

    public void Initialize(Halloween.Client data, int eventId)
    {
        Halloween.ObscuredClient copy = data;
        copy.id = eventId;
        Merge(copy);
        Initialize();
    }

    public override void Save()
    {
        AntiCheat.SetString(SaveKey, StoredJson.Write((Halloween.Client)client));
        AntiCheat.SetInt(nameof(WrapperHalloween), client.id);
    }

    /// <summary>Saved now; the changes of a tenth of a second leave as one update.</summary>
    public override void Send() => DoAllTheSameThingOneTime.DoAction(BurstKey, Save, SendRecord);

    public override void Commit(bool announces = true)
    {
        Send();
        if (announces) Announce();
    }

    /// <summary>For who is about to leave home.</summary>
    public void SendImmediately()
    {
        Save();
        SendRecord();
    }

    public void OnReConnect()
    {
        CountReconnect();
        new CSHalloween_UpdateClient { data = client, action = "[halloween][on reconnect]" }.Send(false);
    }

    public override void ClaimAchievement(int index, string nameID)
    {
        base.ClaimAchievement(index, nameID);
        QuorvelFirebaseLogger.LogCompleteProgressEvent(nameof(TypeEvent.Halloween));
    }

    protected override CSMessage UpdateMessage(string log) => new CSHalloween_UpdateClient { data = client, action = $"[halloween] \n{log}" };

    protected override void OnKeptLocal(Halloween.ObscuredClient server)
    {
        SetMessage("[sync from client]");
        SendRecord();
    }

    protected override void CheckNewDay()
    {
        if (!TimeServer.IsNewDay(client.day)) return;
        ResetMissions();
        Array.Clear(client.packTime!, 0, DailyPacks);
        Array.Clear(client.timeBuyTurn!);
        client.sequence++;
        (client.timePlay, client.day) = (Math.Max(client.timePlay, server.maxTimePlay), (int)TimeServer.ToDay);
        SetMessage("[get new day]");
        Send();
    }

    private int PacksLeft(int pack) => Math.Max(0, server.packMaxTime[pack] - client.packTime![pack]);
}
