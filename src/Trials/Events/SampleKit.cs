/*
 * Gathers shared event pieces in one gallery popup and gives them small sample implementations.
 * PopupSampleKit starts missions, generates its tabs, moves the prepared contents into them and
 * opens the asked one. The offer cells and their track work without a server: a cell sends the
 * track's own answer message after a short delay. SampleSmallThings fills calendar days and a
 * button when enabled, and serves as the source of the daily races until it is disabled.
 */
using Simple;

namespace Quorvel.Game.Events;

/// <summary>For the gallery: the shared pieces that the sample event has no use for, a tab each.</summary>
public sealed class PopupSampleKit : BasePopup<PopupSampleKit>
{
    /// <summary>
    /// These names become the tabs' panels and pair with Contents by position, so both must keep
    /// the same order.
    /// </summary>
    private static readonly string[] Tabs = ["offers", "album", "tower", "small"];

    public PopupEventGenerator Generator = null!;

    /// <summary>What each tab shows, in their order.</summary>
    public SceneObject[] Contents = [];

    public void Open(string tab)
    {
        // The missions get their progress before the tabs are made, so that the tower tab has
        // something to show.
        StartMissions(ModeExhibits.OpenTower());
        Generator.GenTab(Tabs);
        // Zip stops at the shorter list, so a missing content leaves its tab empty without an
        // error.
        foreach (var (name, content) in Tabs.Zip(Contents))
        {
            // Without its world place, the content takes its position relative to the new panel.
            content.SetParent(Generator.mainPanel.Child(name), keepWorldPlace: false);
            content.Active = true;
        }

        // The tab must be one of Tabs, since its panel is taken for granted.
        Object.Need<TabSelector>().Open(Generator.mainPanel.Child(tab)!.Need<ITab>());
    }

    private static void StartMissions(IMission owner)
    {
        // Progress falls from row to row: with a quantity of 60 in each, the first row has 60 and
        // is full, the second 30 and the third 20. The new array puts all stages at 0.
        var (missions, rows) = (owner.MissionWrapper, owner.MissionWrapper.sourceMission);
        (missions.ProgressMission, missions.StageMission) = ([.. rows.Select((row, i) => row.list_Quantity[0] / (i + 1))], new int[rows.Count]);
    }
}

public sealed class SampleAlbum : UICollectionBehavior2<WrapperSample>
{
    protected override Why_SourceSink why => Why_SourceSink.Event;

    protected override string[] NamePicture => ["box_royal", "chest_gold", "chest_mystic"];
}

/// <summary>A track over three offers, of which the first two are owned.</summary>
public sealed class SampleOfferTrack : TabWithManyGroupElementRewardBaseUA<WrapperSample>
{
    /// <summary>
    /// Shared between the cells, which send it, and the track, which names it in MessageString. Its
    /// three numbers tell which element was claimed.
    /// </summary>
    public static readonly News<(int Tab, int Pack, int Element)> Answer = new("M_OnSampleOfferClaimed");

    /// <summary>
    /// With the scores 1, 3, 5, 8 and 12 set in OnWake, a score of 5 reaches the first three.
    /// </summary>
    protected override int ScoreCurrent => 5;

    protected override News<(int Tab, int Pack, int Element)> MessageString => Answer;

    /// <summary>
    /// The five scores stand for the five rewards of each offer, so change both together.
    /// </summary>
    protected override void OnWake() =>
        SetListScore([1, 3, 5, 8, 12]).SetItemShops([Offer("", 1), Offer("inapp_15usd", 3), Offer("inapp_30usd", 8, isOwned: false)]);

    protected override void UpdateNotify() => wrapper?.Announce();

    /// <summary>
    /// An owned offer has nothing left to buy, hence buyNum 0. Gems grow with group and factor:
    /// group 2 at factor 3 gives 60. The first group's reward carries "0" and the rest "1".
    /// </summary>
    private static ItemShop Offer(string product, int factor, bool isOwned = true) => new()
    {
        key = $"sample_{factor}", productID = product, buyNum = isOwned ? 0 : 1, priceOrigin = 100 * factor,
        rewards = [.. Enumerable.Range(1, 5).Select(group => new RewardInfo(ItemTypeEnum.Gem, 10 * group * factor, group == 1 ? "0" : "1"))],
    };
}

/// <summary>Says yes to itself, a moment later, as a server would.</summary>
public sealed class SampleOfferCell : ElementRewardBaseUA
{
    private const float SecondsToAnswer = 0.2f;

    public override Why_SourceSink Why => Why_SourceSink.Event;

    /// <summary>
    /// Sends the answer directly instead of a request, with the cell's own indexes, so that the
    /// track takes the claim as granted.
    /// </summary>
    protected override void SendCS() => Messages.Send(SampleOfferTrack.Answer, (_indexTab, _indexPack, _indexElement), delay: SecondsToAnswer);
}

/// <summary>A day of a calendar that shows a reward.</summary>
public sealed class SampleDay : DLItem<SampleDay>, IPresentation<RewardInfo>
{
    public UIItemAdapter Slot = null!;

    public void Display(RewardInfo item, int index) => Slot.Create(item);

    /// <summary>
    /// Draws again from the stored reward, where Display draws the one it is handed.
    /// </summary>
    public override void Refresh() => Slot.Create(Get<RewardInfo>());

    public override void Enable() => Object.Active = true;

    public override void Disable() => Object.Active = false;

    protected override void OnClickSelf() => UIItemReward.ShowInfo(Get<RewardInfo>()!);
}

/// <summary>Days filled from a chest, an older event's button, and three races: one to join, one under way, one with a prize.</summary>
public sealed class SampleSmallThings : Behaviour, IDailyRaces
{
    private static readonly ChestSource Chest = new()
    {
        sources = [new() { ratio = 3, source = new RewardInfoSource { key = ItemTypeEnum.Gold, amount = 2000 } },
            new() { ratio = 1, source = new RewardInfoSource { key = ItemTypeEnum.Gem, amount = 20 } }],
    };

    public SampleDay[] Days = [];
    public ButtonEvent Button = new();

    protected override void OnEnable()
    {
        // One prize is drawn for each day, so the index stays within Days.
        foreach (var (i, prize) in Chest.GetRandom(Days.Length).Index()) Days[i].Set(prize, i);
        new EventExhibits.Running(EData.Type.login).OnHomeCreated(Button);
        // Registered only while enabled, and OnDisable takes it out again, so the races don't
        // outlive this object.
        Center.Instance.Add(this);
    }

    protected override void OnDisable() => Center.Instance.Remove<SampleSmallThings>();

    /// <summary>
    /// Slots 0 and 1 are their own states, and slot 2 skips to state 3, the race with a prize.
    /// </summary>
    public int StatePlayer(int slot) => slot == 2 ? 3 : slot;

    public long TimeRemainRegister(int slot) => TimeServer.SecondsPerDay;

    public bool IsClaimed(int slot) => false;

    /// <summary>
    /// Slot 0 is still to be joined and so has no standing.
    /// </summary>
    public DailyRaceStanding? LastStanding(int slot) => slot == 0 ? null : new(slot, Rank: 2, HasPrize: true);
}
