namespace Quorvel.Game.Flow;

/// <summary>The preparation of what has no way in yet: "gallery Ready-Lunar" for an event, "Ready-Extra" for an extra level.</summary>
public sealed class PrepareExhibits : IExhibitFamily
{
    private const string Prefix = "Ready-";

    public bool Show(string name)
    {
        if (!name.StartsWith(Prefix, StringComparison.Ordinal)) return false;
        var isEvent = TypeEvent.TryParse(name[Prefix.Length..], out var live);
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 60);
        for (var slot = 0; slot < 2; slot++) CacheGame.SetSquadData(slot, new SquadData { AircraftType = slot + 1 });
        Flight.Choose(isEvent ? Flight.In(live) : Flight.OnMap(38) with { Campaign = GameContext.LevelCampaignMode.Extra });
        PopupRoom.Open().GetPopup<PopupLevelPrepareInfo>()!.ShowPopup(isEvent ? PopupLevelPrepareInfoType.Event : PopupLevelPrepareInfoType.Campaign);
        return true;
    }
}
