using Quorvel.Game.Flow;

namespace Quorvel.Game.Meta;

/// <summary>Lights the red dot of the quests at home while a box or an achievement can be claimed.</summary>
public sealed class QuestBell : Behaviour
{
    protected override void OnEnable()
    {
        Listen(PassNews.QuestsChanged, _ => Look());
        Listen(PassNews.AchievementCount, _ => Look());
        Listen(SecondTicker.NewDay, _ => Look());
        Look();
    }

    private void Look()
    {
        DailyQuests.RandomItemShowDaily();
        HomeOffers.SetDot(Object.Name, DailyQuests.HasGift || AchievementManager.Instance.NotifyCount > 0);
    }
}
