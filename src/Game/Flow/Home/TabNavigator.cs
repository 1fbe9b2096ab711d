using System.Collections;

namespace Quorvel.Game.Flow;

public enum TabNavigatorType { Shop = 0, Chest = 1, Home = 2, Clan = 3, Leaderboard = 4, Event = 5 }

/// <summary>A page of the home screen's bottom tabs.</summary>
public interface ITabNavigator
{
    void Active();

    void DeActive();
}

/// <summary>The tabs at the bottom of the home screen. Pages that the game does not have yet have no tab; with home alone there is no bar.</summary>
public sealed class TabNavigator : Behaviour
{
    private static readonly TabNavigatorType[] Order = [TabNavigatorType.Shop, TabNavigatorType.Chest, TabNavigatorType.Home, TabNavigatorType.Clan, TabNavigatorType.Event];

    /// <summary>Where the buttons stand while one of them is chosen and wide.</summary>
    private static readonly int[][] Places =
    [
        [-252, -82, 44, 170, 296],
        [-296, -126, 44, 170, 296],
        [-296, -170, 0, 170, 296],
        [-296, -170, -44, 126, 296],
        [-296, -170, -44, 82, 252],
    ];

    private static readonly Dictionary<TabNavigatorType, (string Template, int Level)> Pages = new()
    {
        [TabNavigatorType.Shop] = ("TabShopNavigator", 0),
        [TabNavigatorType.Chest] = ("TabLootCenter", 6),
        [TabNavigatorType.Clan] = ("PopupTeamGeneral", 35),
        [TabNavigatorType.Event] = ("Popup_Event_Home_2022", 8),
    };

    public PopupHome popupHome = null!;
    public SceneObject[] tabButtons = [];
    public SceneObject[] selectIcons = [];
    public SceneObject bar = null!;

    private readonly Dictionary<TabNavigatorType, ITabNavigator> _pages = [];

    public TabNavigatorType NavigatorType { get; private set; } = TabNavigatorType.Home;

    public ITabNavigator currentTab { get; private set; } = null!;

    public void OnClickBtnShop() => Choose(TabNavigatorType.Shop);

    public void OnClickBtnChest() => Choose(TabNavigatorType.Chest);

    public void OnClickBtnHome() => Choose(TabNavigatorType.Home);

    public void OnClickBtnClan() => Choose(TabNavigatorType.Clan);

    public void OnClickBtnEvent() => Choose(TabNavigatorType.Event);

    protected override void OnWake()
    {
        currentTab = popupHome;
        for (var i = 0; i < tabButtons.Length; i++) tabButtons[i].Active = Exists(Order[i]);
        bar.Active = tabButtons.Count(button => button.Active) > 1;
        ShowChosen();
    }

    protected override void OnStart() => Simple.Center.Instance.Add(this);

    protected override void OnDestroy() => Simple.Center.Instance.Remove<TabNavigator>();

    private static bool Exists(TabNavigatorType tab) => tab == TabNavigatorType.Home || Templates.Has(Pages[tab].Template);

    private void Choose(TabNavigatorType tab)
    {
        if (PopupStageManager.isWaiting || tab == NavigatorType || !Exists(tab)) return;
        var level = Pages.GetValueOrDefault(tab).Level;
        if (CacheGame.GetMaxLevel3Difficult() < level)
        {
            Notifier.Tell(ScriptLocalization.msg_unlock_by_level.Replace("%{level_number}", $"{level}"), clickSuccess: false);
            return;
        }
        NavigatorType = tab;
        ShowChosen();
        Chain.Start().Play(Turn(PageOf(tab)));
    }

    private IEnumerator Turn(ITabNavigator page)
    {
        using var held = PopupStageManager.Lock();
        currentTab.DeActive();
        page.Active();
        currentTab = page;
        yield return null;
    }

    private ITabNavigator PageOf(TabNavigatorType tab)
    {
        if (tab == TabNavigatorType.Home) return popupHome;
        if (!_pages.TryGetValue(tab, out var page)) _pages[tab] = page = Templates.Spawn(Pages[tab].Template, HomeUIManager.Instance!.Object).Need<ITabNavigator>();
        return page;
    }

    private void ShowChosen()
    {
        var chosen = Math.Max(0, Array.IndexOf(Order, NavigatorType));
        for (var i = 0; i < tabButtons.Length; i++)
        {
            tabButtons[i].LocalPosition = tabButtons[i].LocalPosition with { X = Places[chosen][i] };
            selectIcons[i].Active = i == chosen;
        }
    }
}
