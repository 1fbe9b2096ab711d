namespace Quorvel.Game.Flow;

/// <summary>One shortcut of the column at the top right.</summary>
public sealed class ButtonTopRightHome : Behaviour
{
    private const int LevelOfFoldedCommunity = 21;

    public bool canShow = true;

    private bool _showFirst;

    /// <summary>Out while the column is closed, and first when it is open.</summary>
    public bool showFirst
    {
        get => _showFirst;
        set
        {
            _showFirst = value;
            if (value || !Object.ActiveInTree) group?.RePosition();
        }
    }

    public GroupButtonTopRightHome? group => Object.Parent?.Get<GroupButtonTopRightHome>();

    /// <summary>It leads somewhere, and this is its place.</summary>
    public bool TakesPart =>
        canShow && Get<HomeEntry>()?.IsDue != false && Object.Name != "B_Glory" && (Object.Name != "B_Community" || CachePvp.sCClientConfig.turnOnTeam != 0);

    /// <summary>The offer wall is out whenever the server allows it and it has offers.</summary>
    public void Show()
    {
        if (Object.Name == "B_offerwall") showFirst = canShow = RemoteConfigManager.Config.OfferWallState == 1 && CachePvp.isOfferwallAvailable;
    }

    protected override void OnWake()
    {
        if (Object.Name == "B_Community" && HomeWays.BestLevel <= LevelOfFoldedCommunity) _showFirst = true;
    }
}

/// <summary>The community's other place, for servers without clans.</summary>
public sealed class ButtonBottomLeftHomeCommunity : Behaviour
{
    public void RefreshUI() => Object.Active = CachePvp.sCClientConfig.turnOnTeam == 0 && Get<HomeEntry>()?.IsDue != false;

    protected override void OnWake()
    {
        Listen(nameof(EventName.UIHome.SetTurnOnTeamSCClientConfig), _ => RefreshUI());
        RefreshUI();
    }
}
