/*
 * Keeps the clan's open card requests on screen, and the wait until the player may ask again. Load
 * sends for the clan's chat and the donation log together: on opening, every 120 seconds, and
 * after a new login, a claim or a donation notice. OnLoadChat rebuilds the rows from the chat
 * lines. The wait goes from either answer through TellWait, as a message that this popup hears
 * itself, and restarts the countdown. Rows are pooled in requests, whose first entry is the
 * template.
 */
using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>The clan's requests for cards, the player's own, and on a second tab those that are past.</summary>
public sealed partial class AidTeamPopup : SubPopupTeam
{
    private const float SecondsBetweenLoads = 120, SecondsAfterNews = 1;
    private const string ActiveTab = "UI5_Friends_Tab_active", OtherTab = "UI5_Friends_Tab_off";

    private static readonly Colour OtherCaption = Colour.Parse("96ACD6");

    public SceneObject historyGo = null!, requestGo = null!, requestNotReadyGo = null!, createRequestGo = null!, noRequest = null!, noHistory = null!;
    public Button sRequestTab = null!, sHistoryTab = null!;
    public Grid tableRequest = null!;
    public AidRequestItem requestTemplate = null!;
    public MyAidRequestItem myRequest = null!;
    public Label lStatusTimeDonate = null!, lMedal = null!;

    private Routine? _countdown, _reload, _thanks;

    public List<AidRequestItem> requests { get; } = [];

    public bool hasRequest { get; private set; }

    /// <summary>Seconds until the player may ask again.</summary>
    public int timeRemainingDonate { get; private set; }

    public void OpenRequest() => ShowTab(isHistory: false);

    public void OpenHistory() => ShowTab(isHistory: true);

    public void OpenPopupSelectCard() => ClanScreens.Open<PopupSelectCardType>();

    /// <summary>Rows are added when needed, and only hidden again.</summary>
    public void SetupListRequest(int count)
    {
        // With one row and three requests two copies are made; a later count of one hides rows 1
        // and 2 for reuse. No row is turned on here.
        while (requests.Count < count)
        {
            var row = requestTemplate.Object.Copy(tableRequest.Object);
            row.Active = false;
            requests.Add(row.Need<AidRequestItem>());
        }
        foreach (var spare in requests.Skip(count)) spare.Object.Active = false;
    }

    public void OnLoadChat(Message<List<Chat>?> message)
    {
        // A list for another room must not replace the clan's requests.
        if (message.Recipient != Chat.Clan) return;

        // A missing list counts as empty. Turning the order round makes the searches for an own
        // line below find the one that stands last in the chat.
        var lines = (message.Data ?? []).Select(line => (Line: line, Request: ClanDonateData.In(line))).Where(one => one.Request != null)
            .Reverse().ToList();
        // The card that filled a request is still on its way there.
        var thanked = lines.Where(one => one.Request!.IsFull && requests.Exists(row => row.IsThankingFor(one.Line))).Select(one => one.Line).ToList();
        // A full request stays just as long as a row is thanking for it; LoadAfterThanks then
        // loads again and it drops out.
        var open = lines.Where(one => !one.Request!.IsFull || thanked.Contains(one.Line)).Select(one => one.Line).ToList();
        (hasRequest, IsLoading) = (open.Count > 0, false);
        AidNews.MarkSeen();
        noRequest.Active = !hasRequest;
        if (open.Find(line => line.IsOwn) is { } own) myRequest.SetData(own);
        else myRequest.Object.Active = false;

        // Own lines get no row, but they were counted in hasRequest above, so an own request alone
        // keeps noRequest hidden.
        open.RemoveAll(line => line.IsOwn);
        // Has to precede the loop, which takes rows by position and would run past the end of the
        // list.
        SetupListRequest(open.Count);
        foreach (var (i, line) in open.Index()) requests[i].SetData(line, tableRequest.Arrange);
        // Searches the filled requests too, so the wait is still told when the player's own is
        // complete. It follows the change to myRequest because ShowWait reads whether that is
        // active. Without an own line Request is null, and the wait is left to OnDonateLog.
        if (lines.Find(one => one.Line.IsOwn).Request is { } last) TellWait(last);
        Stop(_thanks);
        _thanks = thanked.Count > 0 ? Run(LoadAfterThanks()) : null;
    }

    /// <summary>A clan that the player has left took their request along, but not the wait for the next one.</summary>
    public void OnDonateLog(Message<SCDonateLog> message) => TellWait(message.Data.logs?.MaxBy(log => log.startTime));

    public void OnShowButtonRequestChat(Message<int> message)
    {
        // The chat's lists say 0 whenever they load, and know nothing of the wait.
        if (message.Sender is SceneObject sender && sender.GetInParent<AidTeamPopup>() != this) return;

        // Two countdowns would both write the label, so the old one stops first.
        Stop(_countdown);
        ShowWait(message.Data);
        if (timeRemainingDonate > 0) _countdown = Run(CountDown2MinutesDonate());
    }

    public void OnClaimDonate(Message message)
    {
        Load();
        Notifier.Tell(ScriptLocalization.notifi_claim_donate_succesfully, clickSuccess: true);
    }

    protected override void OnWake()
    {
        base.OnWake();
        // SetupListRequest counts the template as a row and hides it like the others.
        requests.Add(requestTemplate);
    }

    protected override void OnShown()
    {
        Listen(ChatNews.LoadChat, OnLoadChat);
        Listen(ClanNews.ShowButtonRequestChat, OnShowButtonRequestChat);
        Listen(SCClaimDonate.News, OnClaimDonate);
        Listen(SCDonateNotify.News, _ => LoadSoon());
        Listen(SCDonateLog.News, OnDonateLog);
        // The server forgets who is in a room when a line ends.
        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, _ => Load());
        Listen(nameof(EventName.Clan.ChangeMedal), _ => lMedal.Number = CachePvp.Medal);
        SetupListRequest(0);
        OpenRequest();
        (hasRequest, IsLoading, lMedal.Number) = (false, true, CachePvp.Medal);
        // Nothing is offered before the answers: OnLoadChat decides on the first two, ShowWait on
        // the two buttons.
        noRequest.Active = myRequest.Object.Active = createRequestGo.Active = requestNotReadyGo.Active = false;
        Run(IERefreshRequest());
    }

    /// <summary>Every new line loads it already; shown anew, it would leave the tab that the player reads.</summary>
    protected override void AskAgain()
    {
    }

    private static void Load()
    {
        new CSClanJoinChat(Chat.Clan).Send(false);
        new CSDonateLog(CachePvp.clanId).Send(false);
    }

    /// <summary>
    /// No request at all is sent as 0, which ends the countdown. Object goes along as the sender,
    /// by which OnShowButtonRequestChat knows its own popup.
    /// </summary>
    private void TellWait(ClanDonateData? last) => Messages.Send(ClanNews.ShowButtonRequestChat, (int)(last?.remainTime ?? 0), Object);

    /// <summary>Once for many changes in a row.</summary>
    private void LoadSoon()
    {
        // The first change sets the time: news at 0, 0.4 and 0.9 seconds gives one load at about 1
        // second, and news after that starts another.
        if (_reload is not { Finished: false }) _reload = Delay(SecondsAfterNews, Load, Clock.Real);
    }

    private IEnumerator LoadAfterThanks()
    {
        while (requests.Exists(row => row.IsThanking)) yield return null;
        Load();
    }

    private static IEnumerator IERefreshRequest()
    {
        while (true)
        {
            // Loads before it waits, so this is also the first load on opening.
            Load();
            yield return Wait.Seconds(SecondsBetweenLoads);
        }
    }

    /// <summary>
    /// Runs for the wait that was told, whatever the name says, and keeps timeRemainingDonate
    /// current through ShowWait.
    /// </summary>
    private IEnumerator CountDown2MinutesDonate() => ClanCountdown.Count(timeRemainingDonate, left => ShowWait((int)left));

    private void ShowWait(int seconds)
    {
        // A wait of 75 shows the time and requestNotReadyGo; 0 or less clears the text and shows
        // createRequestGo. While the player's own request is active both stay hidden.
        timeRemainingDonate = Math.Max(0, seconds);
        lStatusTimeDonate.Text = seconds > 0 ? seconds.ToTime("hh:mm:ss") : "";
        (requestNotReadyGo.Active, createRequestGo.Active) = myRequest.Object.Active ? (false, false) : (seconds > 0, seconds <= 0);
    }

    private void ShowTab(bool isHistory)
    {
        (historyGo.Active, noHistory.Active, requestGo.Active) = (isHistory, isHistory, !isHistory);
        foreach (var (tab, isOpen) in (ReadOnlySpan<(Button, bool)>)[(sRequestTab, !isHistory), (sHistoryTab, isHistory)])
            (tab.Selected, tab.Sprite, tab.Object.GetInChildren<Label>(alsoInactive: true)!.Tint) = isOpen
                ? (true, ActiveTab, Colour.White) : (false, OtherTab, OtherCaption);
    }
}
