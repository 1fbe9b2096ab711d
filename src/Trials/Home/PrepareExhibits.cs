namespace Quorvel.Game.Flow;

/// <summary>The preparation of what has no way in yet: "gallery Ready-Lunar" for an event, "Ready-Extra" for an extra level.</summary>
public sealed class PrepareExhibits : IExhibitFamily
{
    private const string Prefix = "Ready-";

    public bool Show(string name)
    {
        if (!name.StartsWith(Prefix, StringComparison.Ordinal)) return false;
        var isEvent = Enum.TryParse(name[Prefix.Length..], out GameContext.typeEvent);
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 60);
        for (var slot = 0; slot < 2; slot++) CacheGame.SetSquadData(slot, new SquadData { AircraftType = slot + 1 });
        if (isEvent) GameContext.modeGamePlay = GameContext.ModeGamePlay.Events;
        else (GameContext.levelCampaignMode, GameContext.CURRENTLEVEL) = (GameContext.LevelCampaignMode.Extra, 38);
        PopupRoom.Open().GetPopup<PopupLevelPrepareInfo>()!.ShowPopup(isEvent ? PopupLevelPrepareInfoType.Event : PopupLevelPrepareInfoType.Campaign);
        return true;
    }
}
