namespace Quorvel.Game.Events;

/// <summary>The card event as levels see it; it stands in the context while it runs.</summary>
public interface IZeziCards
{
    static IZeziCards? Running => Simple.Center.Instance.All<IZeziCards>().FirstOrDefault();

    int dropCardToday { get; }

    /// <summary>The chance that a drop is two cards: the perks of the upgrade event, added up.</summary>
    float PercentOfSecondCard { get; }
}
