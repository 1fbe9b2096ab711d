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
    /// <param name="closed">Called once the player has left it.</param>
    void ShowChatFromHome(Action closed);
}

/// <summary>The shop's page. While it shows, it stands in the <see cref="Center"/>.</summary>
public interface IShopPage : ITabNavigator
{
    void SetOpenType(TabShopType type);

    void OnClickBtnGem();

    void OnClickBtnCard();

    /// <summary>Shown inside the gem shop's popup, over whatever screen.</summary>
    void ActiveFromCurrencyBar();

    void DeactiveFromCurrencyBar();
}
