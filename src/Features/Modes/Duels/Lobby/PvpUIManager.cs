namespace Quorvel.Game.Modes;

/// <summary>The popups of the scene that the duels once had to themselves; it opens with the hub.</summary>
public sealed class PvpUIManager : UIManagerBase<PvpUIManager>
{
    protected override int Rank => 2;

    protected override void OnStart()
    {
        if (ClassNames.Find("PopupExtra") is { } hub) GetPopup(hub)?.ShowPopup();
    }
}

/// <summary>The templates of that scene's popups, by their class. What the game does not have is passed over.</summary>
public sealed class PvpPopupPrefabs : PopupPrefabsBase
{
    public string[] Names = [];

    protected override void OnWake() => PushToPopups(Names.Where(HomeWays.Has).Select(Templates.Get));
}
