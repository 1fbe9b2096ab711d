/*
 * Fills the screens that events share with sample data and opens them by name. Show picks an
 * action by the part before the dash and runs it; a name it doesn't know gives false. The sample
 * popups need StartSample first, and the older mission and tier screens need
 * LunarExhibits.StartOlder, so each Show method makes that call before it asks for its popup.
 * Running stands in EventCenter.dict as an event under way.
 */
using Simple;
using static Quorvel.Game.Events.ILBattlePass_2021;

namespace Quorvel.Game.Events;

/// <summary>
/// The screens that events share, filled by samples: PopupSampleEvent (and -pieces, -track, -tiers), PopupSampleKit (and its tabs), the level popups and the
/// older ones.
/// </summary>
public sealed class EventExhibits : IExhibitFamily
{
    /// <summary>
    /// A new array at each reading, so a screen that changes its rewards doesn't touch another's.
    /// </summary>
    private static RewardInfo[] Prizes => [new(ItemTypeEnum.Gold, 5000), new(ItemTypeEnum.Gem, 50), new(ItemTypeEnum.Energy, 800)];

    public bool Show(string name)
    {
        // The guarded "-missed" arm must stay above the plain PopupCompleteEvent arm, which would
        // otherwise take its names. Without a dash the samples open on "missions" and "offers".
        Action? show = name.Split('-')[0] switch
        {
            nameof(PopupSampleEvent) => () => ShowSample(name.Split('-').ElementAtOrDefault(1) ?? "missions"),
            nameof(PopupSampleKit) => () => ShowKit(name.Split('-').ElementAtOrDefault(1) ?? "offers"),
            nameof(PopupPrepareEvent) => () => Get<PopupPrepareEvent>().SetTypeEvent(TypeEvent.Christmas, ReloadPopupEnum.None).SetLevel(3)
                .SetActionPrepareLevel(popup => popup.SetLabelObjective(["msg_Rescue_Reindeer", "msg_rescue_ring"]).SetSpriteRescue("Xmas_Icon_Normal_Level"))
                .ShowPopup(),
            nameof(PopupCompleteEvent) when name.EndsWith("-missed", StringComparison.Ordinal) =>
                () => Get<PopupCompleteEvent>().SetTypeEvent(TypeEvent.Christmas).ShowPopup2()
                    .TellMissed(ScriptLocalization.msg_rescue_missed, ScriptLocalization.msg_rescue_ring)
                    .SetClaimReward([], Where_SourceSink.Event, Why_SourceSink.Event, claim: false),
            nameof(PopupCompleteEvent) =>
                () => Get<PopupCompleteEvent>().SetTypeEvent(TypeEvent.Halloween).ShowPopup2()
                    .SetClaimReward([.. Prizes], Where_SourceSink.Event, Why_SourceSink.Event, claim: false),
            nameof(PopupInfoEvent) => () => Get<PopupInfoEvent>().ShowPopup2().SetTitle(ScriptLocalization.reward).SetItemReward(Prizes),
            nameof(PopupEvent2020) => ShowOlderEvents,
            nameof(PopupEventCollection2020) => ShowOlderMissions,
            nameof(PopupEventBattlePass) => ShowOlderTiers,
            nameof(ItemSpin) => () => ShowWidgets(Get<PopupEventCollection2020>().ShowPopup2().pEventMission),
            _ => null,
        };
        show?.Invoke();
        return show != null;
    }

    /// <summary>
    /// The room is asked for at each call. The popup must exist in it, as callers use the result
    /// without a check.
    /// </summary>
    private static T Get<T>() where T : class, IPopup => PopupRoom.Open().GetPopup<T>()!;

    private static void StartSample()
    {
        // For the three packs, pack < 2 makes the first two active, and 1 - pack % 2 gives a first
        // stage of 1, 0, 1. So the track shows an active pack with its first tier marked, an
        // active one without, and an inactive one.
        Center.Instance.GetOrCreate<WrapperSample>()!.Initialize(new()
        {
            forceUpdate = true, remainTimeEnd = 3 * TimeServer.SecondsPerDay, progressMission = [140, 3, 1200], stageMission = [0, 2, 0],
            progressCollection = [1, 0, 1, 1, 0, 0, 0, 0, 1, 1, 1, 2], stageCollection = [1, 1, 0],
            claimed = [[1, 0, 0, 0, 0], [1, 0, 0, 0, 0], new int[5], new int[5]],
            track = new()
            {
                scoreCurrent = 2,
                lsPack = [.. Enumerable.Range(0, 3)
                    .Select(pack => new BattlePassSlayer.BPPackInfo { isActive = pack < 2, stage = [1 - pack % 2, 0, 0, 0, 0] })]
            },
        });
    }

    private static void ShowKit(string tab)
    {
        StartSample();
        Get<PopupSampleKit>().ShowPopup2().Open(tab);
    }

    private static void ShowSample(string tab)
    {
        StartSample();
        var popup = Get<PopupSampleEvent>().ShowPopup2().Object;
        // The tab's word becomes the page's name: "track" opens "trackPage", which must exist in
        // the popup.
        popup.Need<TabSelector>().Open(popup.Find(tab + "Page")!.Need<ITab>());
    }

    private static void ShowOlderEvents()
    {
        // Both events are entered before the popup is set up, replacing whatever the dictionary
        // held for these types. The popup starts on Christmas, with hunting there as a second
        // running event.
        foreach (var type in (EData.Type[])[EData.Type.christmas, EData.Type.hunting]) EventCenter.dict[type] = new Running(type);
        Get<PopupEvent2020>().SetEvent(EData.Type.christmas).ShowPopup();
    }

    private static void ShowOlderMissions()
    {
        LunarExhibits.StartOlder();
        // The missions page is switched off and the achievements page on, so the popup comes up on
        // the latter.
        var popup = Get<PopupEventCollection2020>().ShowPopup2();
        (popup.pEventMission.Active, popup.pEventAchievement.Active) = (false, true);
    }

    private static void ShowOlderTiers()
    {
        LunarExhibits.StartOlder();
        var popup = Get<PopupEventBattlePass>().ShowPopup2().Object;
        // The "none" object is hidden because rows are added by hand just below.
        popup.Find("none")!.Active = false;
        // One row for each state, so all four looks stand side by side; the labels run from 1 to
        // 4.
        foreach (var (i, state) in ((State[])[State.received, State.can_receive, State.up_coming, State.gray]).Index())
        {
            var row = Templates.Spawn(nameof(ILBattlePass_2021), popup.Find("rows")).Need<ILBattlePass_2021>();
            row.SetLabel($"{i + 1}", state);
            // The gray row hands up_coming to its basic reward and is grayed by SetGray instead.
            // The other rows pass their own state on.
            row.SetBasic(Prizes[0], state == State.gray ? State.up_coming : state, null);
            row.SetGray(state == State.gray);
            row.SetBgAdvance(state);
            // The three prizes go to places 0, 1 and 2 of the advanced lane.
            foreach (var (place, prize) in Prizes.Index()) row.SetAdvance(prize, place, state, null);
        }
    }

    /// <summary>
    /// Show passes in the missions page and not the whole popup, so "none" and "rows" are looked up
    /// under that page.
    /// </summary>
    private static void ShowWidgets(SceneObject popup)
    {
        popup.Find("none")!.Active = false;
        foreach (var prize in Prizes)
        {
            var slot = Templates.Spawn(nameof(ItemSpin), popup.Find("rows")).Need<ItemSpin>();
            slot.Set(prize, prize.ra);
            slot.Set(GameContext.FormatNumber(prize.ra));
        }

        Templates.Spawn(nameof(UIItemRewardOpenCard), popup.Find("rows")).Need<UIItemRewardOpenCard>().SetDataUI(0, 2);
    }

    /// <summary>
    /// An event that is always available and running, whatever its type. Init and Send are empty,
    /// so it neither loads nor sends anything.
    /// </summary>
    internal sealed class Running(EData.Type type) : EventWrapper
    {
        public override EData.Type Type => type;

        public override bool Available => true;

        public override bool InEvent => true;

        public override void Init()
        {
        }

        public override void Send()
        {
        }
    }
}
