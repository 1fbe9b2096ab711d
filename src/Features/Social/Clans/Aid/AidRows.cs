/*
 * Shows requests for cards in the clan's room, with one row class for clan mates' requests and one
 * for the player's own. Take stores the chat line and fills the row a moment later; Judge then
 * finds what stands in the way of giving, and ShowButtons, which each class supplies, switches its
 * buttons. A click on donate locks the rows of clan mates by a message and sends the request. The
 * answer returns to the rows as SCDonate news, which makes them judge again.
 */
namespace Quorvel.Game.Social;

/// <summary>Why the player cannot give to a request.</summary>
public enum DonateObstacle { None = -1, OwnRequest = 0, NoCard = 1, HasGiven = 2, IsFull = 3, IsWithdrawn = 4 }

/// <summary>A request for cards: who asks for what, and how many have come.</summary>
public abstract class AidRow : Behaviour
{
    private const float SecondsToFill = 0.02f;
    /// <summary>
    /// Caps the row that HaveAndNeed looks up: rank 5 reads row 6, while rank 13 stays at row 13.
    /// </summary>
    private const int HighestRankRow = 13;

    public Label lTextRequest = null!, lYouHaveValue = null!;
    public Picture sItemRequest = null!;

    /// <summary>The first child of each marks it as filled.</summary>
    public SceneObject[] cards = [];

    /// <summary>
    /// Remembers a successful answer until Take gives the row a line again, since the stored
    /// request may not name the player among its donaters yet.
    /// </summary>
    private bool _hasGiven;

    public Chat? m_Chat { get; private set; }

    public DonateObstacle typeDonateDeactive { get; private set; }

    protected ClanDonateData? Request { get; private set; }

    public static string SetTextLYouHaveValueAircraft(int type) => HaveAndNeed(HangarShelf.Ships, type);

    public static string SetTextLYouHaveValueWingman(int type) => HaveAndNeed(HangarShelf.Drones, type);

    public static string SetTextLYouHaveValueWing(int type) => HaveAndNeed(HangarShelf.Wings, type);

    public void SetCardCount(int count)
    {
        // With 2 received the first two are filled. A count above the number of slots fills them
        // all.
        for (var i = 0; i < cards.Length; i++) cards[i].Children[0].Active = i < count;
    }

    public virtual void ClickDonate()
    {
        if (!NetworkUtil.IsConnectionAvailable_OnlineMode(NetworkUtil.notify_type.connect2_perform_action)) return;

        // Count still includes the cards of unanswered donations, so it must be greater than their
        // number: 2 cards with 2 unanswered are refused. An unknown card type makes the comparison
        // false and goes on to the server.
        if (Request != null && AidCard.Of(Request.cardType)?.Count <= SCDonate.Unanswered)
        {
            ClanRefusals.Tell(ScriptLocalization.msg_wait_until_ready);
            return;
        }
        // Goes out before the request, so that the listening rows are locked by the time an answer
        // can come.
        Messages.Send(nameof(EventName.Clan.CSDonate));
        SCDonate.Ask(m_Chat?.id);
    }

    /// <summary>
    /// The last case serves a withdrawn request and any value not named above it.
    /// </summary>
    public void ClickDonateDeactive() => ClanRefusals.Tell(typeDonateDeactive switch
    {
        DonateObstacle.OwnRequest => ScriptLocalization.msg_cant_donate_yourself,
        DonateObstacle.NoCard => ScriptLocalization.msg_not_enough_card,
        DonateObstacle.HasGiven => ScriptLocalization.msg_request_duplicate,
        DonateObstacle.IsFull => ScriptLocalization.msg_request_fully,
        _ => ScriptLocalization.msg_request_no_longer_available,
    });

    /// <summary>Every row hears of every donation: the card that it took may have been the last one.</summary>
    public virtual void OnDonate(Message<SCDonate> message)
    {
        ClanRefusals.Tell(message);
        // Adds to the flag and does not overwrite it, because news about another request must not
        // undo an earlier success here.
        _hasGiven |= IsAboutThis(message.Data);
        Judge();
    }

    protected override void OnWake() => Listen(SCDonate.News, OnDonate);

    /// <summary>
    /// A refused donation does not count, even when it names this row's line.
    /// </summary>
    protected bool IsAboutThis(SCDonate reply) => reply.status == SCMessage.SUCCESS && m_Chat != null && reply.chatId == m_Chat.id;

    protected void Take(Chat line, Action? filled)
    {
        // A row that comes in would show its last request for a moment.
        if (!Object.Active) Object.Need<Widget>().Alpha = 0;
        (Object.Active, m_Chat, Request, _hasGiven) = (true, line, ClanDonateData.In(line), false);
        // The row may be gone when the delay ends, hence the check. Wait1Frame reads the fields
        // only then, so a row that was given another line meanwhile shows the newer one.
        Tweens.Later(SecondsToFill, () =>
        {
            if (!this.Alive()) return;
            Wait1Frame();
            filled?.Invoke();
        }, Clock.Real);
    }

    protected abstract void ShowButtons();

    /// <summary>The player's cards, against what the next rank takes.</summary>
    private static string HaveAndNeed(HangarShelf shelf, int type) =>
        $"[b]{shelf.CardsOf(type).Own:N0}[/b]/{shelf.RowOf((Rank)Math.Min(HighestRankRow, (int)shelf.RankOf(type) + 1)).Cards:N0}";

    private void Wait1Frame()
    {
        // A line that holds no readable request stops here, and a row that Take has just switched
        // on stays invisible with it.
        if (Request is not { } request || m_Chat is not { } line) return;

        (Object.Need<Widget>().Alpha, sItemRequest.Sprite) = (1, QuorvelMail.GetSpriteName(request.cardType, 1));
        lTextRequest.Text = line.IsOwn ? ScriptLocalization.you_request
            : ScriptLocalization.name_request.Replace("%{name}", $"[b][FFB900FF]{TextLayout.Bare(ClanUtil.NameOf(line.name, line.code).Trim())}[-][/b]");
        foreach (var card in cards) card.Children[0].Need<Picture>().Sprite = sItemRequest.Sprite;
        SetCardCount(request.received);
        Judge();
        // Passes on the seconds left before the player may ask again, which come with the player's
        // own line.
        if (line.IsOwn) Messages.Send(ClanNews.ShowButtonRequestChat, (int)request.remainTime, Object);
    }

    private void Judge()
    {
        if (Request is not { } request || m_Chat is not { } line) return;

        var card = AidCard.Of(request.cardType);
        lYouHaveValue.Text = card?.Kind switch
        {
            null => "",
            HangarType.Aircraft => SetTextLYouHaveValueAircraft(card.Number),
            HangarType.Wing => SetTextLYouHaveValueWing(card.Number),
            _ => SetTextLYouHaveValueWingman(card.Number),
        };
        // The first reason that fits wins. _hasGiven stands before the card count because SCDonate
        // lowers the count before its news: whoever gave the last card is told that he has given,
        // not that he has none.
        typeDonateDeactive = line.IsOwn ? DonateObstacle.OwnRequest
            : _hasGiven ? DonateObstacle.HasGiven
            : card is not { Count: > 0 } ? DonateObstacle.NoCard
            : request.donaters?.Contains(CachePvp.Code) == true ? DonateObstacle.HasGiven
            : request.IsFull ? DonateObstacle.IsFull
            : line.isDeleted ? DonateObstacle.IsWithdrawn : DonateObstacle.None;
        ShowButtons();
    }
}

/// <summary>A clan mate's request, with the button to give a card.</summary>
public sealed class AidRequestItem : AidRow
{
    private const float SecondsOfPatience = 5;

    public Button gButtonDonate = null!;
    public SceneObject gButtonDonateDeactive = null!;
    public Label lIncreaseMedal = null!;

    /// <summary>Each plays when it is switched on.</summary>
    public SceneObject cardEffect = null!, medalEffect = null!;

    private Routine? _wait;

    /// <summary>Medals rise for the card that was just given.</summary>
    public bool IsThanking => medalEffect.ActiveInTree && medalEffect.GetAll<TweenPart>().Any(tween => tween.IsPlaying);

    /// <summary>
    /// Rows can be given other lines, so the id decides whether the running effect belongs to this
    /// one.
    /// </summary>
    public bool IsThankingFor(Chat line) => IsThanking && m_Chat?.id == line.id;

    public void SetData(Chat line, Action? onReposition) => Take(line, onReposition);

    public override void ClickDonate()
    {
        // Ends a click on a locked button before the base can send a second donation.
        if (!gButtonDonate.Usable) return;

        base.ClickDonate();
        new CSClanJoinChat(Chat.Clan).Send(false);
    }

    public override void OnDonate(Message<SCDonate> message)
    {
        base.OnDonate(message);
        // Any answer unlocks this row, also one about another request, because the message of the
        // click had locked it too.
        Unlock();
        if (!IsAboutThis(message.Data)) return;

        lIncreaseMedal.Text = $"+{message.Data.incrementMedal}";
        cardEffect.Need<Picture>().Sprite = sItemRequest.Sprite;
        foreach (var effect in (SceneObject[])[cardEffect, medalEffect])
        {
            effect.Active = true;
            // Switching on an effect that is active already changes nothing, so its tweens are
            // restarted for a second donation.
            foreach (var tween in effect.GetAll<TweenPart>()) tween.Restart();
        }
    }

    protected override void OnWake()
    {
        // The base listens for the donation news; without this call OnDonate would not run.
        base.OnWake();
        Listen(nameof(EventName.Clan.CSDonate), _ => Lock());
    }

    protected override void OnEnable()
    {
        // Puts out the effects of an earlier donation and frees the button, so that a row shown
        // again starts afresh.
        cardEffect.Active = medalEffect.Active = false;
        Unlock();
    }

    protected override void ShowButtons() =>
        (gButtonDonate.Object.Active, gButtonDonateDeactive.Active) = (typeDonateDeactive == DonateObstacle.None, typeDonateDeactive != DonateObstacle.None);

    /// <summary>Until a donation is answered its card is still counted, and would serve a second request.</summary>
    private void Lock()
    {
        // Ends the earlier count of seconds, which would otherwise unlock the button too early
        // after a new click.
        Stop(_wait);
        gButtonDonate.Usable = false;
        // Gives the button back after 5 seconds if no answer has come by then.
        _wait = Delay(SecondsOfPatience, Unlock, Clock.Real);
    }

    private void Unlock()
    {
        Stop(_wait);
        gButtonDonate.Usable = true;
    }
}

/// <summary>The player's own request, with the button to take what has come.</summary>
public sealed class MyAidRequestItem : AidRow
{
    public SceneObject gButtonClaim = null!, gButtonClaimDeactive = null!;

    public void SetData(Chat line) => Take(line, null);

    public void ClaimDonation()
    {
        if (HomeWays.IsOnline()) new CSClaimDonate(m_Chat?.code).Send(false);
    }

    public void ClickClaimDeactive() => ClanRefusals.Tell(ScriptLocalization.notifi_wait_donate_completely);

    protected override void ShowButtons()
    {
        // With 5 received and 3 claimed the claim button shows; with 5 and 5 the inactive one
        // does. Without a request the comparison is false, which also shows the inactive one.
        var hasCards = Request?.received > Request?.claimed;
        (gButtonClaim.Active, gButtonClaimDeactive.Active) = (hasCards, !hasCards);
    }
}
