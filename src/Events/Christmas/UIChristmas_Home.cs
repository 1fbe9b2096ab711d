/*
 * Shows what the player holds and opens it. OnEvent repaints the tab from the wrapper's client,
 * and a sock button leads to OpenSock, which settles the count, rolls the gifts through
 * XmasGiftBox, then takes the socks and claims the gifts together. Greying a button changes its
 * picture alone, so the click handlers do the refusing. Socks are indexed from 0 here and in the
 * wrapper, while XmasGiftBox counts kinds from 1. UIChristmasCollection stands apart and supplies
 * the picture set of the lucky draw.
 */
using OrrinLibs;
using Simple;
using static Quorvel.Game.Events.WrapperChristmas;

namespace Quorvel.Game.Events;

/// <summary>Christmas's home tab: the socks to open, the way into the levels, and the doors to pass, missions and collection.</summary>
public sealed partial class UIChristmas_Home : SeasonView<WrapperChristmas>
{
    public const int SockKinds = 3;

    private const int MostAtOnce = 10;
    private const float SecondsToTickets = 0.3f;
    private const string activeButton = "button", deactiveButton = "button_disable";

    public Label lTopDes = null!, lBotDes = null!, lTier = null!, lPlay = null!, lPlayTicket = null!, lTimePlay = null!, lUseTicket = null!;
    public Label[] lShock = [], lCheckBox = [];
    public Picture[] sSock = [];
    public Button[] uiOpenButtons = [];
    public UICheckBox[] uiCheckBox = [];
    public Picture sPlay = null!;
    public TabSelector tabSelectHome = null!;
    public ITab tabShop = null!;

    /// <summary>The first pack of tickets in the shop.</summary>
    public SceneObject focus = null!;

    /// <summary>
    /// Unticked opens 1. Ticked, 4 held gives 4 and 25 held gives 10. None held also gives 10,
    /// which is what the check box then shows; OpenSock turns an empty sock away before it asks.
    /// </summary>
    public static int GetNum(bool flag, int count) => !flag ? 1 : count is > 0 and < MostAtOnce ? count : MostAtOnce;

    /// <summary>
    /// The list is filled at once, so the log and the claim in OpenSock see the same gifts; a lazy
    /// sequence would roll again at each reading.
    /// </summary>
    public static List<IReward> GetRewards(int count, int sock) => [.. Enumerable.Range(0, count).SelectMany(_ => XmasGiftBox.Get(sock + 1).Open()!)];

    protected override void OnWake()
    {
        // Each pass has its own sock variable, so each handler keeps its own index.
        foreach (var (sock, button) in uiOpenButtons.Index()) button.Clicked.Add(() => OpenSock(sock));
    }

    public override void OnEvent(WrapperChristmas season)
    {
        lUseTicket.Text = ScriptLocalization.use_ticket.Replace("%{name}", ScriptLocalization.ticket);
        lTopDes.Text = $"[b][c][EEDFBF]{ScriptLocalization.xmas_people_remember_christmas}[-] [c][DE3E3F]{ScriptLocalization.xmas_krampus}[-][/b]";
        var cookies = $"[-][c][E09A3A]{ScriptLocalization.cookies}[-][c][EEDFBF]";
        lBotDes.Text = $"[b][c][EEDFBF]{ScriptLocalization.xmas_obtain_cookies_from_socks.Replace("%{currency}", cookies)}[-][/b]";
        lTier.Number = season.Tier;
        // Take stops at the number of labels; the pictures, check boxes and buttons must be at
        // least as many.
        foreach (var (sock, held) in season.client.socks!.Take(lShock.Length).Index())
        {
            (sSock[sock].Sprite, lShock[sock].Number, lCheckBox[sock].Text) = ($"UI5_Event_Xmas_Icon_Sock_{sock + 1}", held,
                $"{ScriptLocalization.open} x{GetNum(true, held)}");
            uiOpenButtons[sock].Sprite = held < 1 ? SpriteNameConst.DISABLE_BUTTON_SPR_1 : "UI5_Bottom_btn_9sl_Blue";
        }

        lTimePlay.Text = $"{ScriptLocalization.play.Caption()}{season.Play}/{MAX_TIME_PLAY_FREE}";
        (lPlay.Text, lPlayTicket.Number) = (ScriptLocalization.free, season.client.ticket);
        // One chained assignment shows the free-play labels while Play is above 0 and the ticket
        // labels otherwise, so the two sets can't appear together.
        lPlayTicket.Object.Active = lUseTicket.Object.Active = !(lPlay.Object.Active = lTimePlay.Object.Active = season.Play > 0);
        ChangeUIButtonTicket(season is { Available: true, CanPlay: true });
    }

    public void ChangeUIButtonTicket(bool active) => sPlay.Sprite = active ? activeButton : deactiveButton;

    public void OpenSock(int sock)
    {
        if (!Presses.MayAct() || EventScreens.TellsEnd(wrapper)) return;
        if (wrapper.client.socks![sock] is var held && held < 1)
        {
            EventScreens.Refuse(ScriptLocalization.notifi_not_enough_resources);
            return;
        }

        var count = GetNum(uiCheckBox[sock].Enable, held);
        var rewards = GetRewards(count, sock);
        Prefs.Together(() =>
        {
            wrapper.SetMessage($"open {count} sock {string.Concat(rewards)}");
            wrapper.SubtractSock(sock, count, $"open sock {sock}");
            this.ClaimManyReward(rewards, Why_SourceSink.EventOpenCard, Where_SourceSink.Event);
        });
    }

    public void OnClickPlay()
    {
        if (!Presses.MayAct() || EventScreens.TellsEnd(wrapper)) return;
        // Opening the level list costs nothing here; the wrapper's PayPlay takes the free play or
        // the ticket. When there is neither, the shop offer gets OnClickBossFight as its way to
        // the tickets.
        if (wrapper.CanPlay) Open(typeof(Popup_EventChristmas_SelectLevel));
        else EventScreens.OfferShop(ItemTypeEnum.EventTicket, wrapper.client.ticket, WrapperChristmas.TICKET_PLAY, OnClickBossFight);
    }

    /// <summary>Leads to the packs of tickets.</summary>
    public void OnClickBossFight()
    {
        tabSelectHome.Open(tabShop);
        focus.GetInParent<ScrollView>()?.BringToMiddle(focus, SecondsToTickets);
    }

    public void OnClickXmasInfo()
    {
        if (Presses.MayAct()) PopupRegistry.Current?.GetPopup<PopupInfoEvent>()?.ShowPopup2().SetTitle(ScriptLocalization.reward).SetItemReward(rwDisplay);
    }

    public void OnClickXmasPass() => Open(typeof(Popup_EventChristmas_BattlePass));

    public void OnClickEventMission() => Open(typeof(Popup_EventChristmas_MissionAchievement));

    public void OnClickCollection()
    {
        if (Center.Instance.Get<WrapperChristmasGaCha>() != null) Open(typeof(Popup_EventChristmas_Collection));
        else if (Presses.MayAct()) HomeWays.TellNotYet();
    }
}

/// <summary>What a sock of one kind holds. Each gift is rolled for itself, so it may hold several or none.</summary>
public sealed class XmasGiftBox : ICastReward
{
    private static readonly XmasGiftBox Shared = new();

    private XmasGiftBoxSheetSource? source;

    public int type { get; private set; }

    /// <summary>Kinds count from 1; 0 keeps the last one's gifts.</summary>
    public static XmasGiftBox Get(int type)
    {
        // Callers share one box, so a later Get changes what an earlier result opens: call Open
        // straight after Get. Until a kind other than 0 has been asked for, source is null and
        // Open returns null.
        if ((Shared.type = type) != 0) Shared.source = XmasGiftBoxSheetSource.Get(type);
        return Shared;
    }

    /// <summary>
    /// The arrays gift, probab, countFrom and countTo share one index. A probab of 0 needs its own
    /// test, since a roll of 0 would pass the comparison. The + 1 lets countTo itself come up, and
    /// OfType leaves out gifts that cast to null.
    /// </summary>
    public List<IReward>? Open() => source is not { } row ? null :
    [
        .. Enumerable.Range(0, row.gift.Length).Where(i => row.probab[i] != 0 && Rng.Play.Range(0, 100) <= row.probab[i])
            .Select(i => this.CastToClaim(row.gift[i], Rng.Play.Range(row.countFrom[i], row.countTo[i] + 1), "")).OfType<IReward>(),
    ];
}

/// <summary>The five pictures of Christmas. The lucky draw keeps their pieces.</summary>
public sealed class UIChristmasCollection : UICollectionBehavior2<WrapperChristmasGaCha>
{
    private const int Pieces = 9, WidthOfTip = 550;

    /// <summary>
    /// Keep these rows in step with NamePicture, which runs in the same order: avatar, frame,
    /// pilot, engine, pilot.
    /// </summary>
    public static List<CollectionData> SourceCollected { get; } =
    [
        new(Pieces, 1, 47, new(ItemTypeEnum.Avatar, 27, "-1")), new(Pieces, 1, 40, new(ItemTypeEnum.Frame, 21, "-1")),
        new(Pieces, 1, 8, new(ItemTypeEnum.Pilot, 1, "15")),
        new(Pieces, 1, 2, new(ItemTypeEnum.Engine, 1, "1_11_5_1")), new(Pieces, 1, 3, new(ItemTypeEnum.Pilot, 1, "7")),
    ];

    protected override Why_SourceSink why => Why_SourceSink.LuckyChristmasCollection;
    protected override string[] NamePicture =>
        ["Collection_Item_avatar", "Collection_Item_frame", "Collection_Item_seoyong", "Collection_Item_engine", "Collection_Item_richard"];

    protected override void Info() =>
        PanelTooltipInfo.Instance?.ShowInfo(ScriptLocalization.info_event_collection.Replace("%{name_event}", ScriptLocalization.title_christmas), WidthOfTip);
}
