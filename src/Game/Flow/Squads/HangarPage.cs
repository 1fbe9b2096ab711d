namespace Quorvel.Game.Flow;

/// <summary>The way into the hangar from wherever a squad is shown. The page itself is a feature's.</summary>
public abstract class HangarPage : BasePopup<HangarPage>
{
    /// <summary>Where the hangar was opened from.</summary>
    public enum OpenFrom
    {
        Home = 0, BossAssault = 1, CampaignNormal = 2, CampaignExtra = 3, Endless = 4, Tournament = 5, Trial = 6, Clan = 7, Event = 8, PvpCompetition = 9,
    }

    /// <summary>The slot and the squad that were last open: a trial flight tries that kind, and leads back there.</summary>
    public static HangarType ButtonTryType { get; set; }

    public static int squadIndexTry { get; set; }

    /// <summary>Opens it at one slot of a squad, where the squad's own is chosen unless another is named.</summary>
    public static void Open(HangarType slot, int squadIndex, OpenFrom from = OpenFrom.Home, int squadNum = SquadRoster.Squads, int chosen = 0) =>
        PopupRegistry.Current?.GetPopup<HangarPage>()?.OpenAt(slot, squadIndex, from, squadNum, chosen);

    /// <summary>Gets ready while nobody looks, so that the first tap need not wait.</summary>
    public abstract void WarmUp();

    protected abstract void OpenAt(HangarType slot, int squadIndex, OpenFrom from, int squadNum, int chosen);
}
