/*
 * Draws a whole profile on one page from a player and his profile data. OnEnable subscribes to
 * messages: Asked brings any player with the profile he carries, and the two login messages redraw
 * the own one. Both ways end in SetUIProfile, which fills the header, campaign, rank, hangar
 * cells, ship animation and engines in one pass, without asking a server for details itself.
 * Whether the player is the own one decides where campaign and engines are read from and how many
 * cells are shown.
 */
namespace Quorvel.Game.Social;

/// <summary>A profile on one page, outside the popups' stack: it fills itself from messages while it is enabled.</summary>
public sealed class PopupShowProfileOnTop : MorvaneGame.Tools.PersistentSingleton<PopupShowProfileOnTop>
{
    public static readonly News<Player> Asked = new(nameof(EventName.LoadProfile.LoadProfile));

    private const int ShipCells = 10, countListDrone = 10, countListWing = 6;
    private const int OrderOfAura = 1707;

    public ProfileHeader Header = null!;
    public FriendButtons Friendship = null!;
    public Label lLevel = null!, lStars = null!, lRank = null!, lElo = null!, lPlaneValue = null!, lDroneValue = null!, lWingValue = null!;
    public Picture sRank = null!;
    public AircraftAnimations aa = null!;
    public SceneObject groupPlane = null!, groupDrone = null!, groupWing = null!, Cell = null!, buttonFacebook = null!, buttonGamecenter = null!;
    public ProfileEngine[] listEngine = [];

    protected override void OnEnable()
    {
        Listen(Asked, message => SetUIProfile(message.Data.profile, message.Data));
        foreach (var news in (string[])["LoadProfileLocal", "LoggedFacebook"]) Listen(news, _ => SetUIProfileLocal());
    }

    public void SetUIProfileLocal() => SetUIProfile(PlayerDataUtil.GetPlayerProfileData(), CachePvp.MyInfo);

    public void SetUIProfile(PlayerDataUtil.PlayerProfileData? profile, Player player)
    {
        var isOwn = ProfileHeader.IsOwn(player);
        Header.Show(player);
        Friendship.TurnTo(player);
        Friendship.Ask();
        (buttonFacebook.Active, buttonGamecenter.Active) = (isOwn && CachePvp.FacebookId.Length == 0, false);
        // Runs on each drawing of the own profile, not just the first one.
        if (isOwn) SocialLoginListener.ResumeLogin();

        var campaign = isOwn ? ProfileHeader.OwnCampaign() : ProfileHeader.Campaign(player);
        lLevel.Text = $"{ScriptLocalization.level.Caption()}{string.Join(", ", campaign.Select(one => one.Level))}";
        // The own stars come uncapped from OwnCampaign, so they are limited here to what the
        // passed levels can give; for others Campaign has already done so.
        lStars.Text = $"{ScriptLocalization.star.Caption()}{string.Join(", ", campaign.Select(one => Math.Min(one.Stars, PvpUtil.MaxStar(one.Level))))}";
        // The && binds first: the leaderboard's tournament mode counts for any player, the mega
        // mode only for the own one. Either way the mega level is then shown in place of the usual
        // one.
        var isTournament = SCLeaderboard.leaderboardMode == LeaderboardMode.tournament || isOwn && CachePvp.LoadLiveScore == LiveScoreKind.TYPE_MEGA;
        var level = isTournament ? player.megaPlayerLevel : player.playerLevel;
        ProfileHeader.ShowRank(level, lRank, sRank);
        lElo.Text = $"{ScriptLocalization.elo_key.Caption()}{GameContext.FormatNumber(level?.elo ?? 0)}";

        // Others get one drone and one wing cell fewer: 9 and 5 against the own 10 and 6.
        var fewer = isOwn ? 0 : 1;
        Fill(groupPlane, lPlaneValue, ProfileShelf.Ships, profile, ShipCells);
        Fill(groupDrone, lDroneValue, ProfileShelf.Drones, profile, countListDrone - fewer);
        Fill(groupWing, lWingValue, ProfileShelf.Wings, profile, countListWing - fewer);
        // Without a profile or its ship ranks, type 1 is taken. If the type found is unknown to
        // the shelf, Find gives null and type 1 without a profile stands in, so there is always a
        // ship to animate.
        var best = ProfileShelf.Ships.Find(profile, profile?.listRankPlane == null ? 1 : CachePvp.HighestShip(profile)) ?? ProfileShelf.Ships.Find(null, 1)!;
        aa.PlayAnimations(best.type, (Rank)Math.Min(best.rank, (int)Rank.X6), OrderOfAura);
        // The own engines are read anew from local data and not from the argument. An own slot at
        // position 0 is hidden, while another player's stays visible and empty.
        if (isOwn) RefreshEngineLocal();
        else RefreshEngine(profile, hidesEmpty: false);
    }

    public void ButtonLoginFacebook() => SocialManager.Instance?.FBLogIn();

    public void ButtonLoginGamecenter() => SocialManager.Instance?.LoginGameCenter();

    public void OnFacebookLoginSuccessed()
    {
        buttonFacebook.Active = false;
        SocialManager.LinkAccount(user => Header.lName.PlainText = user.name);
    }

    private void Fill(SceneObject group, Label total, ProfileShelf shelf, PlayerDataUtil.PlayerProfileData? profile, int cells)
    {
        while (group.Children.Count < cells) group.AddChildKeepState(Cell);
        // One unit for each type in the shelf's fixed order, matched to the children by index. A
        // group must therefore not have more children than the shelf has types, since hidden cells
        // read their unit too.
        var units = shelf.All(profile);
        for (var i = 0; i < group.Children.Count; i++)
        {
            // What is not owned looks as it would be got: computer pilots have no rank for it.
            var (cell, unit) = (group.Children[i].Need<ProfileCell>(), units[i].IsOwned ? units[i] : shelf.Find(null, units[i].type)!);
            // Cells are added but never removed, so those left from a drawing with more cells are
            // switched off: going from 10 drones to 9 hides the cell at index 9.
            cell.Object.Active = i < cells;
            cell.Show(unit);
            cell.Stars.Text = HangarValue.RankText((Rank)Math.Clamp(unit.rank, (int)Rank.C, (int)Rank.X6));
            // Has to follow Show, which turns the stars' parent on for any unit; here stars and
            // level stay only for what is owned.
            cell.Level.Object.Active = cell.Stars.Object.Parent!.Active = unit.IsOwned;
        }
        total.Text = shelf.Count(profile);
    }

    private void RefreshEngineLocal() => RefreshEngine(PlayerDataUtil.GetPlayerProfileData(), hidesEmpty: true);

    private void RefreshEngine(PlayerDataUtil.PlayerProfileData? profile, bool hidesEmpty)
    {
        for (var slot = 0; slot < listEngine.Length; slot++)
        {
            // Null without a profile or a list of chosen engines; the slot is then hidden and
            // shown as null.
            var position = profile?.chosenEngines?.ElementAtOrDefault(slot);
            listEngine[slot].Object.Active = position != null && (position != 0 || !hidesEmpty);
            listEngine[slot].Show(position == null ? null : ProfileShelf.EngineAt(profile!, slot, position.Value), slot);
        }
    }
}
