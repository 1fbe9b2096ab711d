using Simple;

namespace Quorvel.Game.Flow;

/// <summary>The tabs at the bottom of the home screen, and their pages.</summary>
public sealed partial class TabNavigator : Behaviour
{
    public const string ShopPage = "TabShopNavigator", ChestPage = "TabLootCenter", ClanPage = "PopupTeamGeneral";
    public const string LeaderboardPage = "PopupLeaderboard", EventPage = "Popup_Event_Home_2022", ChatScreen = "PopupChatWorld";

    private const float Raised = 18, SecondsToTurn = 0.2f;
    private const float SecondsToLeaderboardDots = 1.5f;

    /// <summary>Where the buttons stand while one of them is chosen and wide.</summary>
    private static readonly int[][] Places =
    [
        [-252, -82, 44, 170, 296], [-296, -126, 44, 170, 296], [-296, -170, 0, 170, 296], [-296, -170, -44, 126, 296], [-296, -170, -44, 82, 252],
    ];

    public PopupHome popupHome = null!;

    /// <summary>Shop, chests, home, clan, events.</summary>
    public SceneObject[] tabButtons = [], selectIcons = [];

    public SceneObject deactiveClanIcon1 = null!, lockChest = null!, lockEvent = null!;
    public SceneObject nNoticeShop = null!, noticeEvent = null!, noticeLeaderboard = null!, firstTimeNewbieLeaderboard = null!;

    private static readonly List<IShopNews> ShopNews = Classes.MakeAllBelow<IShopNews>();

    private readonly Dictionary<string, ITabNavigator> _pages = [];
    private readonly List<Tween> _slides = [];
    private bool _shopHasNews;

    public TabNavigatorType NavigatorType { get; private set; } = TabNavigatorType.Home;

    public ITabNavigator currentTab { get; private set; } = null!;

    public IShopPage? TabShopNavigator => PageOf(ShopPage) as IShopPage;

    public ITabNavigator? TabLootCenter => PageOf(ChestPage);

    public ITabNavigator? PopupLeaderboard => PageOf(LeaderboardPage);

    /// <summary>The boards answer only once the server has said which ones this player is on.</summary>
    public static bool CanShowBoards()
    {
        if (CachePvp.userNewbie == -1) TellNoConnection();
        return CachePvp.userNewbie != -1 && HomeWays.IsOn(HomeWays.Switches.rankType) && HomeWays.IsNamed("ranking_home");
    }

    public static TabShopType ShopTabOf(ResourceType lacking) => lacking switch
    {
        ResourceType.Gold => TabShopType.Gold,
        ResourceType.Gem => TabShopType.Gem,
        ResourceType.Card => TabShopType.Card,
        _ => TabShopType.Hot,
    };

    /// <summary>Shows the shop over all that is open.</summary>
    public static void Raise(IShopPage? shop, ResourceType lacking)
    {
        shop?.ActiveFromCurrencyBar();
        Turn(shop, lacking);
    }

    /// <summary>To the page that sells it. Gold and energy have shelves on the gems' page.</summary>
    public static void Turn(IShopPage? shop, ResourceType lacking)
    {
        var isOnShelf = lacking is ResourceType.Gold or ResourceType.Energy;
        shop?.SetOpenType(isOnShelf ? TabShopType.Gem : ShopTabOf(lacking));
        if (isOnShelf) shop?.PointAt(lacking);
    }

    public void OnClickBtnShop(TabShopType type)
    {
        if (!Answers(TabNavigatorType.Shop)) return;

        TabShopNavigator?.SetOpenType(type);
        Switch(TabNavigatorType.Shop, TabShopNavigator);
    }

    public void OnClickBtnChest()
    {
        if (Answers(TabNavigatorType.Chest) && HomeWays.IsOn(HomeWays.Switches.popupLuckyBox) && Gates.Chests.Asks())
            Switch(TabNavigatorType.Chest, TabLootCenter);
    }

    public void OnClickBtnHome()
    {
        if (Answers(TabNavigatorType.Home)) Switch(TabNavigatorType.Home, popupHome);
    }

    public void OnClickBtnClan()
    {
        SoundManager.PlayClickButton();
        if (!CanLeaveFor(TabNavigatorType.Clan) || !HomeWays.IsOn(HomeWays.Switches.clanType) || !Gates.Clans.Asks()
            || !HomeWays.IsOnline()) return;

        Log.Info(
            $"click btn clan: scMyClan is null ? {!CachePvp.HasHeardOfClan} | validateToken ? {CSSCInitManager.validatedToken} | validateDeviceId "
            + $"? {CSSCInitManager.validatedDeviceId}");
        if (!CachePvp.HasHeardOfClan && !CSSCInitManager.validatedToken && !CSSCInitManager.validatedDeviceId) TellNoConnection();
        else DownloadAddressableManager.Instance.CheckDownload(ContentLabels.Clan, () => AfterClosing<PopupDownloadData>(ActiveClan),
            () => AfterClosing<PopupSubFeature>(ActiveClan));
    }

    public void ActiveClan()
    {
        if (!HomeWays.IsNamed("clan")) return;

        HomeWays.FetchAvatar();
        Switch(TabNavigatorType.Clan, HomeUIManager.Instance?.PopupTeam);
    }

    public void OnClickBtnLeaderboard()
    {
        if (!HomeWays.IsOnline() || !CanLeaveFor(TabNavigatorType.Leaderboard) || !CanShowBoards()) return;

        HomeWays.FetchAvatar();
        (PopupLeaderboard as ITakesData)?.Take("home");
        Switch(TabNavigatorType.Leaderboard, PopupLeaderboard);
    }

    public void OnClickBtnEvent()
    {
        if (HomeWays.IsOn(HomeWays.Switches.btnEvent) && HomeWays.IsOnline() && Answers(TabNavigatorType.Event)
            && Gates.Events.Asks())
            Switch(TabNavigatorType.Event, PageOf(EventPage));
    }

    public void SetTabButtonsPos(int[] pos)
    {
        for (var i = 0; i < pos.Length; i++)
        {
            // The button is there at once, for the next finger; what is seen of it follows.
            var way = new Vector2(tabButtons[i].LocalPosition.X - pos[i], 0);
            tabButtons[i].LocalPosition -= way;
            foreach (var part in tabButtons[i].Children)
            {
                var rest = part.LocalPosition;
                part.LocalPosition += way;
                if (part.Name != "icon") Slide(part, rest, Ease.OutCubic);
            }
        }
    }

    public void SetTabIconSelect(int index)
    {
        for (var i = 0; i < selectIcons.Length; i++)
        {
            selectIcons[i].Active = tabButtons[i].Need<Button>().Selected = i == index;
            Slide(tabButtons[i].Child("icon")!, new Vector2(0, i == index ? Raised : 0), i == index ? Ease.OutBack : Ease.OutCubic);
        }
    }

    /// <summary>For screens that cover home: the pages go, the chosen tab stays chosen.</summary>
    public void HideAllTabNavigator()
    {
        foreach (var name in (string[])[LeaderboardPage, ClanPage, ShopPage, ChestPage])
            if (_pages.GetValueOrDefault(name) is Behaviour { Object.ActiveInTree: true } and ITabNavigator page) page.DeActive();
    }

    /// <summary>The page of that template, made at its first use; none away from home.</summary>
    public ITabNavigator? PageOf(string name)
    {
        if (_pages.TryGetValue(name, out var known) && ((Behaviour)known).Alive()) return known;
        if (HomeUIManager.Instance is not { } home) return null;

        // A page that is a popup too is the one that the registry knows.
        var template = Templates.Get(name);
        var made = template.Get<IPopup>() is { } popup ? home.GetPopup(popup.GetType())!.GetGameObject() : home.popupPrefabs.Object.AddChildDisable(template);
        return _pages[name] = made.Need<ITabNavigator>();
    }

    public void CheckShopNotice(Message<bool?>? message)
    {
        _shopHasNews = message?.Data is true;
        ShowDots();
    }

    protected override void OnWake()
    {
        currentTab = popupHome;
        ShowChosen();
        Center.Instance.Add(this);
        Listen(MessageID.ON_SHOW_TAB_SHOP_FROM_CURRENCY_BAR, message => Raise(TabShopNavigator, message.Data));
        Listen(MessageID.ON_HIDE_TAB_SHOP_FROM_CURRENCY_BAR, _ => TabShopNavigator?.DeactiveFromCurrencyBar());
        Listen(MessageID.ON_UPDATE_LEADERBOARD_NOTIFY, _ => ShowLeaderboardDots());
        LocalizationManager.LanguageChanged += WriteLines;
    }

    protected override void OnEnable()
    {
        deactiveClanIcon1.Active = !Gates.Clans.IsOpen;
        lockChest.Active = !Gates.Chests.IsOpen;
        lockEvent.Active = !Gates.Events.IsOpen;
        Delay(SecondsToLeaderboardDots, ShowLeaderboardDots, Clock.Real);
        Listen(MessageID.ON_UPDATE_NOTICE_SHOP, CheckShopNotice);
        foreach (var news in (string[])[HomeOffers.Changed, .. Clips.News]) Listen(news, _ => ShowDots());
        CheckShopNotice(null);
        BeginChat();
    }

    protected override void OnDestroy()
    {
        LocalizationManager.LanguageChanged -= WriteLines;
        if (Center.Instance.Get<TabNavigator>() == this) Center.Instance.Remove<TabNavigator>();
    }

    private static void TellNoConnection() => Notifier.Tell(ScriptLocalization.notifi_failed_to_connect, clickSuccess: true);

    /// <summary>At once, unless that popup is on top: it closes first.</summary>
    private static void AfterClosing<T>(Action then) where T : PopupBase
    {
        if (PopupStageManager.isTop(typeof(T))) Chain.Start().Play(((T)PopupStack.Peek()!).CoClickBtnBack()).Call(then);
        else then();
    }

    private bool CanLeaveFor(TabNavigatorType tab) => !HomeWays.IsBusy && NavigatorType != tab;

    /// <summary>A tap that leads nowhere, such as on the chosen tab, is not heard.</summary>
    private bool Answers(TabNavigatorType tab)
    {
        if (CanLeaveFor(tab)) SoundManager.PlayClickButton();
        return CanLeaveFor(tab);
    }

    private void Switch(TabNavigatorType tab, ITabNavigator? page)
    {
        if (page == null) HomeWays.TellNotYet();
        else AfterClosing<PopupSubFeature>(() => Turn(tab, page));
    }

    private void Turn(TabNavigatorType tab, ITabNavigator page)
    {
        using var held = PopupStageManager.Lock();
        var (old, side) = (currentTab, tab > NavigatorType ? 1 : -1);
        (NavigatorType, currentTab) = (tab, page);
        ShowChosen();
        ShowChatOn(tab);
        old.DeActive();
        page.Active();
        ComeIn(page, side);
    }

    // The boards come as a popup does, and home lies behind its own bar.
    private void ComeIn(ITabNavigator page, int side)
    {
        if (page == (ITabNavigator)popupHome)
        {
            foreach (var part in popupHome.Object.Children)
                if (part != Object) PageTurn.Play(part, side);
        }
        else if (page is Behaviour shown && page != _pages.GetValueOrDefault(LeaderboardPage)) PageTurn.Play(shown.Object, side);
    }

    private void Slide(SceneObject part, Vector2 place, Ease ease) =>
        _slides.Add(part.MoveLocalTo(place, SecondsToTurn).Ease(ease).Real());

    private void ShowChosen()
    {
        foreach (var slide in _slides) slide.Complete();
        _slides.Clear();
        // Boards and events share the last place.
        var chosen = Math.Min((int)NavigatorType, Places.Length - 1);
        SetTabButtonsPos(Places[chosen]);
        SetTabIconSelect(chosen);
    }

    private void ShowDots()
    {
        nNoticeShop.Active = NetworkUtil.HasServer && (_shopHasNews || ShopNews.Exists(news => news.Waits));
        noticeEvent.Active = HomeOffers.HasDot("Event");
    }

    private void ShowLeaderboardDots()
    {
        noticeLeaderboard.Active = CachePvp.HasNewbiePrize;
        firstTimeNewbieLeaderboard.Active = Prefs.GetInt("opened_leader_board_home") != 1 && CachePvp.scLeaderboardNewbie != null;
    }
}
