namespace Quorvel.Game.Flow;

public enum TabNavigatorType { Shop = 0, Chest = 1, Home = 2, Clan = 3, Leaderboard = 4, Event = 5 }

public enum TabShopType { Hot = 0, Card = 1, Gem = 2, Gold = 3 }

/// <summary>A page of the home screen's bottom tabs.</summary>
public interface ITabNavigator
{
    void Active();

    void DeActive();
}

/// <summary>What the chat button at home opens.</summary>
public interface IChatScreen
{
    /// <param name="isClan">It begins with the clan's room.</param>
    /// <param name="closed">Called once the player has left it.</param>
    void ShowChatFromHome(bool isClan, Action closed);
}

/// <summary>The shop's page. While it shows, it stands in the <see cref="Center"/>.</summary>
public interface IShopPage : ITabNavigator
{
    /// <summary>The shop that is on screen.</summary>
    static IShopPage? Shown => Simple.Center.Instance.All<IShopPage>().FirstOrDefault();

    /// <summary>The same, unless a popup covers it.</summary>
    static IShopPage? InFront => Shown is { IsInFront: true } shop ? shop : null;

    /// <summary>No popup covers it.</summary>
    bool IsInFront { get; }

    /// <summary>Where popups lie that it opens while it is raised over another screen.</summary>
    int? RaisedLayer { get; }

    /// <summary>Brings the shelf of a currency into view.</summary>
    void PointAt(ResourceType currency);

    void SetOpenType(TabShopType type);

    void OnClickBtnGem();

    void OnClickBtnCard();

    /// <summary>Shown inside the gem shop's popup, over whatever screen.</summary>
    void ActiveFromCurrencyBar();

    void DeactiveFromCurrencyBar();
}
