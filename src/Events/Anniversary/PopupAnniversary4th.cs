/*
 * Runs the anniversary window: the popup with its two one-time gifts, the picture album with the
 * prize for a full set, and the icon in the event column. Popup and album each fetch
 * Anniversary4th from Center when they are enabled; the album also listens on Messenger and
 * redraws itself when the party is sent. Claims run inside Prefs.Together, so that the changed
 * record and the reward belong to one write.
 */
using Simple;

namespace Quorvel.Game.Events;

/// <summary>The anniversary: its two gifts, the pictures, the login days and the shop.</summary>
public sealed class PopupAnniversary4th : SeasonPopup<PopupAnniversary4th>
{
    private static readonly Colour Claimed = Colour.White.WithAlpha(125 / 255f);

    public SceneObject btnBack30 = null!, btnGrateful = null!;
    public Picture sBack30 = null!, sGrateful = null!;
    public Table gridTopButton = null!;
    public UIAnniversary4thMain uIAnniversary4ThMain = null!;

    private Anniversary4th? data;

    protected override string EndTag => Anniversary4th.GetTag("end_in");

    protected override void OnEnable()
    {
        base.OnEnable();
        data = Center.Instance.Get<Anniversary4th>();
        // An event that is already over gets its closed look at once, as if the countdown had just
        // reached 0.
        if (data?.State == EventState.Ended) OnCountDown(0);
        (btnBack30.Active, btnGrateful.Active) = (data?.back30 != null, data?.grateful != null);
        uIAnniversary4ThMain.panelPicture.Active = false;
        ShowGifts();
        // Comes after the gift buttons are switched on or off, so that the row is laid out for
        // those that show.
        gridTopButton.Arrange();
    }

    /// <summary>An open album closes first.</summary>
    public override void OnClickBtnBack()
    {
        // The gift panel is asked before the album: with both open, the first press shuts the
        // panel, the second the album and the third goes to the base.
        if (uIAnniversary4ThMain.panelRewardGift.ActiveInTree) uIAnniversary4ThMain.OnClickBtnBackReward();
        else if (uIAnniversary4ThMain.panelPicture.ActiveInTree) uIAnniversary4ThMain.OnClickBtnBackPicture();
        else base.OnClickBtnBack();
    }

    public void OnClickBtnBack30() => Open(data?.back30);

    public void OnClickBtnGrateful() => Open(data?.grateful);

    public void OnClickBtnPicture()
    {
        if (Presses.MayAct()) uIAnniversary4ThMain.panelPicture.Active = true;
    }

    private void ShowGifts() => (sBack30.Tint, sGrateful.Tint) = (data?.back30 is { isReceived: not 0 } ? Claimed : Colour.White,
        data?.grateful is { isReceived: not 0 } ? Claimed : Colour.White);

    private void Open(AnniversaryGift? gift)
    {
        if (!Presses.MayAct()) return;
        // Stays null when there is no party or when its Open gives nothing; both end in the
        // claimed notice below.
        List<IReward>? rewards = null;
        Prefs.Together(() =>
        {
            rewards = data?.Open(gift);
            // The grant happens here, before any popup, so a missing screen costs only the show.
            // The reward popup is therefore set to AutoClaim(false).
            if (rewards != null) _ = new BaseCollector().Claim(rewards, GetType(), Where_SourceSink.Event, Why_SourceSink.Event);
        });
        ShowGifts();
        if (rewards == null) Notifier.Tell(ScriptLocalization.claimed, clickSuccess: true);
        else if (PopupRegistry.Current is { } screen && screen.GetPopup<PopupRewardBox>() is { } box)
            box.SetRewards(rewards).SetDataOpen(rewards, isPicture: false).SetActionOnClaim(() => screen.GetPopup<PopupRewardItem>()?
                .SetWhyWhere(Why_SourceSink.Event, Where_SourceSink.Event).SetRewards(rewards).AutoClaim(false).ShowPopupAfter(box)).ShowPopup();
    }
}

/// <summary>The pictures that the player has, and the prize for them all.</summary>
public sealed class UIAnniversary4thMain : SimpleBehaviour, ICastReward
{
    private const string Ready = "UI5_Btn_New_Simp_Blue", NotReady = "UI5_Btn_New_Simp_Grey", GemsInBox = "240";

    private static readonly Colour Missing = Colour.White.WithAlpha(30 / 255f);

    public Picture[] sPicture = [];
    public Label lNumberPicture = null!, lClaim = null!, ldescreptionRewardGift = null!, lAbout = null!;
    public Picture sBtnClaim = null!;
    public SceneObject boxOpen = null!, boxIdle = null!, panelPicture = null!, panelRewardGift = null!;
    public UIItemAdapter[] uIItemAdapters = [];

    private Anniversary4th? data;

    protected override void OnEnable()
    {
        Messenger.Subscribe<Anniversary4th>(Refresh);
        SetData();
    }

    /// <summary>
    /// Without this a hidden album would go on redrawing at each message.
    /// </summary>
    protected override void OnDisable() => Messenger.UnSubscribe<Anniversary4th>(Refresh);

    public void SetData()
    {
        data = Center.Instance.Get<Anniversary4th>();
        // With no party, record or picture list, the panel keeps what it last showed.
        if (data?.client?.numPictures is not { } pictures) return;
        // Stops at the shorter of cells and counts. Ids start at 0 but sprites at 1, so id 0 shows
        // Picture_1.
        foreach (var (id, picture) in sPicture.Take(pictures.Count).Index())
            (picture.Sprite, picture.Tint) = ($"Picture_{id + 1}", pictures[id] < 1 ? Missing : Colour.White);
        // The figure counts kinds, not copies: counts of 2, 0 and 1 read 2/3.
        var (isReady, isClaimed) = (data.HasAllPictures, data.client.isReceivedSpecial == 1);
        (boxOpen.Active, boxIdle.Active, lNumberPicture.Text) = (isReady, !isReady, $"{pictures.Count(count => count > 0)}/{pictures.Count}");
        (lClaim.Text, sBtnClaim.Sprite) = (isReady && isClaimed ? ScriptLocalization.claimed : ScriptLocalization.claim,
            isReady && !isClaimed ? Ready : NotReady);
        lAbout.Text = isReady ? ""
            : data.server?.timeEventAnniCollect > 0 ? ScriptLocalization.anniversary_pictures : ScriptLocalization.anniversary_pictures_late;
        uIItemAdapters.Show(data.server?.specialRewards ?? []);
    }

    public void BtnClaim()
    {
        if (!Presses.MayAct() || data?.client is not { } client) return;
        // A prize already taken and an incomplete set both stop here, each with its own message.
        if (client.isReceivedSpecial == 1 || !data.HasAllPictures)
        {
            Notifier.Tell(client.isReceivedSpecial == 1 ? ScriptLocalization.msg_you_claimed : ScriptLocalization.msg_cant_claim, clickSuccess: true,
                showTime: 1);
            return;
        }

        // What is left at the end comes by mail.
        if (EventScreens.TellsEnd(data)) return;
        Prefs.Together(() =>
        {
            // This is the party's own record, not a copy, so the flag is already set in it when
            // data.Send() runs.
            client.isReceivedSpecial = 1;
            data.Send();
            this.ClaimManyReward(data.server!.specialRewards!.ConvertAll(Anniversary4th.Resolve), Why_SourceSink.Event, Where_SourceSink.Event);
        });
        SetData();
    }

    public void BtnGift()
    {
        ldescreptionRewardGift.Text = ScriptLocalization.msg_box_event4th_descreption.Replace("%{num_1}", GemsInBox);
        panelRewardGift.Active = true;
    }

    public void OnClickBtnBackPicture() => panelPicture.Active = false;

    public void OnClickBtnBackReward() => panelRewardGift.Active = false;

    /// <summary>
    /// The party that comes with the message is not used; SetData asks Center for it again.
    /// </summary>
    private void Refresh(Anniversary4th party) => SetData();
}

/// <summary>The anniversary in the column of events.</summary>
public sealed class UIEAnniversary4th : UIEClockIcon
{
    protected override void OnWake() => tagCount = Anniversary4th.GetTag("end_in");

    /// <summary>
    /// An event that is still to come shows a fixed text and skips the base's OnEnable, with
    /// whatever that starts.
    /// </summary>
    protected override void OnEnable()
    {
        if (Wrapper?.State == EventState.ComingSoon) lCountDown.Text = ScriptLocalization.label_coming_soon;
        else base.OnEnable();
    }
}
