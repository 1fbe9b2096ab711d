namespace Quorvel.Game.Flow;

/// <summary>Three stars at the first try.</summary>
public sealed class PopupGameCompleteExhibit : IExhibit
{
    public void Show() => new ResultExhibits().Show("Win3");
}

/// <summary>A level that was given up.</summary>
public sealed class PopupGameLoseExhibit : IExhibit
{
    public void Show() => new ResultExhibits().Show("Lose");
}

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
        foreach (var ship in (AircraftTypeEnum[])[AircraftTypeEnum.VorIriviv, AircraftTypeEnum.VuvOdar]) CacheGame.SetZizurShipIsUnlocked((int)ship, 1);
        OrrinCacheGame.SetAircraftUsedTimePerDay(AircraftTypeEnum.VorIriviv, 1);
        session.Hold(true);
        InGameUIManager.Instance!.Of(InGameUIManager.Instance.Prefabs.PopupCallingBackUp)!.ShowPopup();
    });
}

/// <summary>The question that nothing in a level asks yet.</summary>
public sealed class NotifiInGameExhibit : IExhibit
{
    public void Show() => Templates.Spawn("LevelQuestion", PopupRoom.Open().Object);
}
