namespace Quorvel.Game.Flow;

/// <summary>The first deal of a level.</summary>
public sealed class PopupGameBonusCampaignExhibit : IExhibit
{
    public void Show() => ResultExhibits.OpenLevel(_ => PanelUITop.Instance!.changeTextWaveInGame.OfferBonus());
}

/// <summary>A player with three ships, one of which has come today already.</summary>
public sealed class PopupCallingBackupExhibit : IExhibit
{
    public void Show() => ResultExhibits.OpenLevel(session =>
    {
        CacheGame.SetZizurShipIsUnlocked((int)AircraftTypeEnum.VorIriviv, 1);
        OrrinCacheGame.SetAircraftUsedTimePerDay(AircraftTypeEnum.VorIriviv, 1);
        session.Hold(true);
        InGameUIManager.Instance!.GetPopup<PopupCallingBackup>()!.ShowPopup();
    });
}

/// <summary>The question that nothing in a level asks yet.</summary>
public sealed class NotifiInGameExhibit : IExhibit
{
    public void Show() => Templates.Spawn("LevelQuestion", PopupRoom.Open().Object);
}
