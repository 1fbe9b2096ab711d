using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>Other clans: suggestions for a player without one, else the world's ranking; and a search by name.</summary>
public sealed class SearchTeamPopup : SubPopupTeam
{
    private const int SecondsBetweenLooks = 10;

    public Label lTitle = null!, lResult = null!;
    public SceneObject lNoClanTopWorld = null!, scrollClanTop = null!, scrollSuggest = null!;
    public TextInput inputClanName = null!;

    public List<ClanInfo> listClanTopWorld { get; private set; } = [];

    private PooledList Shown => (scrollClanTop.Active ? scrollClanTop : scrollSuggest).Need<PooledList>();

    public void Search()
    {
        if (!HomeWays.IsOnline()) return;

        // The same clans may be found again: the player must see that they were looked for.
        Shown.ShowLoading();
        new CSClanSearch(inputClanName.Text).Send(false);
    }

    public void OnChangeResult() => lResult.PlainText = inputClanName.Text;

    public void OnLoadListClanTopWorld(Message<List<ClanInfo>?> message)
    {
        if (message.Recipient != SCMessage.SUCCESS) return;

        listClanTopWorld = message.Data ?? [];
        Run(Wait1FrameAfterLoadListTopWorld());
    }

    public void OnLoadedSuggestClan(Message<List<ClanInfo>?> message)
    {
        IsLoading = false;
        Messages.Send(ClanNews.LoadedSuggestClanForList, message.Data, this);
    }

    public void OnRequestJoinClan(Message<long> message) => ClanRefusals.Tell(message);

    protected override void OnShown()
    {
        var hasClan = CachePvp.clanInfo != null;
        (lNoClanTopWorld.Active, scrollClanTop.Active, scrollSuggest.Active) = (false, hasClan, !hasClan);
        (lTitle.Text, inputClanName.Text, IsLoading) = (hasClan ? ScriptLocalization.title_top_team : ScriptLocalization.suggest_team, "", true);
        Listen(ClanNews.LoadListClanTopWorld, OnLoadListClanTopWorld);
        Listen(ClanNews.LoadedSuggestClan, OnLoadedSuggestClan);
        Listen(ClanNews.RequestedJoinClan, OnRequestJoinClan);
        // An answer that was lost with the line would leave the list loading.
        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, _ =>
        {
            if (Shown.Count == 0) AskForClans(hasClan);
        });
        AskForClans(hasClan);
        // Who waits here for a friend's new clan sees it come.
        Repeat(SecondsBetweenLooks, () =>
        {
            if (!hasClan && Shown.Count == 0 && inputClanName.Text.Length == 0 && PopupStageManager.isTop(GetType())) AskForClans(hasClan);
        }, clock: Clock.Real);
    }

    private static void AskForClans(bool hasClan)
    {
        if (hasClan) new CSClanTopWorld().Send(false);
        else ClanUtil.SendWithLevel(new CSClanSuggestion());
    }

    private IEnumerator Wait1FrameAfterLoadListTopWorld()
    {
        yield return null;
        (lNoClanTopWorld.Active, IsLoading) = (listClanTopWorld.Count == 0, false);
        Messages.Send(ClanNews.LoadedSearchClan, listClanTopWorld, this);
    }
}
