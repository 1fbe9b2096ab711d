namespace Quorvel.Game.Events;

/// <summary>The card event as levels see it.</summary>
public interface IZeziCards : IDropsInCampaign
{
    static IZeziCards? Running => Simple.Center.Instance.All<IZeziCards>().FirstOrDefault(cards => cards.Available);

    bool Available { get; }

    int dropCardToday { get; }

    /// <summary>The chance that a drop is two cards: the perks of the upgrade event, added up.</summary>
    float PercentOfSecondCard { get; }

    /// <summary>A card was picked up. It is the player's when the level's takings are.</summary>
    void CountDrop();

    void IDropsInCampaign.OnLastWave(ResourceDropInGameController drops) => drops.Arm(this);
}
