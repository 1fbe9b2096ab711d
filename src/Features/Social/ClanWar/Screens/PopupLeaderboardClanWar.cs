/*
 * Shows the clan ranking under a local and a world tab and keeps the last list of each in its own
 * Kept. Turn switches the tab and either sends the kept list again as SCClanWarRanking.News or
 * asks the server, so both ways end in LoadLeaderboard. SCClanWarRanking.isLocalLeaderboard says
 * which tab a list belongs to and must be right before the message goes out.
 */
using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>The clans by their trophies: those of the player's country, and all.</summary>
public sealed class PopupLeaderboardClanWar : WarScreen
{
    public SceneObject scrollView = null!;
    public InfiniteListWorldClanWar list = null!;
    public Button sBtnWorld = null!, sBtnLocal = null!;
    public Picture sTop1 = null!, sTop2 = null!, sTop3 = null!;
    public Label lTop1 = null!, lTop2 = null!, lTop3 = null!;

    /// <summary>Seconds for which a list is shown again without asking.</summary>
    public float timeReloadLeaderboard = 60;

    private readonly Kept _local = new(), _world = new();

    public bool isLocalClicked { get; private set; }

    /// <summary>The clan whose details came last.</summary>
    public ClanInfo? ci { get; private set; }

    private Kept Chosen => isLocalClicked ? _local : _world;

    /// <summary>
    /// The tab that the last list was for, which may differ from Chosen when the player has turned
    /// to the other one since asking.
    /// </summary>
    private Kept Heard => SCClanWarRanking.isLocalLeaderboard ? _local : _world;

    public void ClickBtnLocal()
    {
        if (!isLocalClicked) Turn(toLocal: true);
    }

    public void ClickBtnWorld()
    {
        if (isLocalClicked) Turn(toLocal: false);
    }

    protected override void OnShown()
    {
        // The answer for a tab that was left is kept, and shown by neither head nor list.
        list.IsAsked = () => Heard == Chosen;
        Listen(SCClanWarRanking.News, LoadLeaderboard);
        Listen(ClanNews.ClanInfo, OnClanInfo);
        Run(OpenLocal());
    }

    protected override void AskAgain() => SetLoading();

    /// <summary>
    /// Marks the local tab at once and loads a frame later. Turn is called directly, because
    /// ClickBtnLocal does nothing if the local tab is already chosen.
    /// </summary>
    private IEnumerator OpenLocal()
    {
        (sBtnLocal.Selected, sBtnWorld.Selected) = (true, false);
        ResetPodium();
        yield return null;
        Turn(toLocal: true);
    }

    private void Turn(bool toLocal)
    {
        (isLocalClicked, sBtnLocal.Selected, sBtnWorld.Selected) = (toLocal, toLocal, !toLocal);
        ResetPodium();
        // With the limit at 60, a list whose Since lies 40 seconds back is shown again, and one of
        // 60 seconds is asked for anew. A tab without a list always asks.
        if (Chosen.Clans != null && Time.RealNow - Chosen.Since < timeReloadLeaderboard) SendCached();
        else SetLoading();
    }

    private void SendCached()
    {
        // Set before sending, because LoadLeaderboard files the list by this flag and would else
        // keep it under the other tab.
        SCClanWarRanking.isLocalLeaderboard = isLocalClicked;
        Messages.Send(SCClanWarRanking.News, Chosen.Clans!);
    }

    private void SetLoading()
    {
        (IsLoading, scrollView.Active) = (true, false);
        new CSClanWarRanking(isLocalClicked ? CSClanWarRanking.LOCAL : CSClanWarRanking.WORLD).Send(false);
    }

    private void LoadLeaderboard(Message<List<ClanInfo>> message)
    {
        var clans = message.Data;
        (Heard.Clans, Heard.Since) = (clans, Time.RealNow);
        // A list for the other tab is kept by now; leaving here lets the loading mark stand until
        // the chosen tab's own list comes.
        if (Heard != Chosen) return;
        (IsLoading, scrollView.Active) = (false, true);
        (Picture Emblem, Label Name)[] podium = [(sTop1, lTop1), (sTop2, lTop2), (sTop3, lTop3)];
        // Zip ends with the shorter side: with two clans the third place keeps the "Top 3" and the
        // emblem from ResetPodium.
        foreach (var (clan, place) in clans.Zip(podium)) (place.Emblem.Sprite, place.Name.PlainText) = (ClanUtil.GetClanAvatar(clan.avatar), clan.name);
    }

    private void ResetPodium()
    {
        sTop1.Sprite = sTop2.Sprite = sTop3.Sprite = ClanUtil.GetClanAvatar(0);
        (lTop1.Text, lTop2.Text, lTop3.Text) = ("Top 1", "Top 2", "Top 3");
    }

    /// <summary>The details' own screen asks too, so only an answer to a tap here opens it.</summary>
    private void OnClanInfo(Message<ClanInfo?> message)
    {
        ci = message.Data;
        if (ci != null && ReferenceEquals(PopupStack.Peek(), this) && !PopupStageManager.isWaiting) ShowClanInfo(ci);
    }

    private void ShowClanInfo(ClanInfo clan)
    {
        ClanScreens.Open<TeamInfoTeamPopup>(new TeamInfoData(clan), closeCurrent: true);
        Messages.Send(ClanNews.LoadedClanInfo, clan.Everybody().ToList(), Object);
    }

    /// <summary>
    /// A plain class, so that comparing Heard with Chosen asks whether they are the same tab, not
    /// whether their contents are alike.
    /// </summary>
    private sealed class Kept
    {
        public List<ClanInfo>? Clans;
        public double Since;
    }
}
