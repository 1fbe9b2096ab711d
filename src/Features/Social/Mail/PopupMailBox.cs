using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>The mails, a letter to the makers, and the way to the game's page.</summary>
public sealed partial class PopupMailBox : SocialPopup<PopupMailBox>
{
    private static readonly DateTime PurgedDay = new(2019, 3, 6);

    public SceneObject buttonSendmail = null!, sendMailObject = null!, buttonSendActive = null!, buttonSendDeactive = null!;
    public TextInput iMail = null!;

    private bool isGamePaused;

    /// <summary>One letter a visit: the next one waits until home is entered again.</summary>
    private bool _isLetterTaken;

    /// <summary>Mails whose prize still waits.</summary>
    internal static int Unclaimed => DataJsonMail.Stored.listQuorvelMail.Count(mail => mail.HasGift());

    public void ShowSendMail()
    {
        sendMailObject.Active = true;
        OfferSending(!_isLetterTaken);
    }

    public void CloseSendMail() => sendMailObject.Active = false;

    public void ButtonSendMail()
    {
        if (string.IsNullOrWhiteSpace(iMail.Text))
        {
            Notifier.Tell(ScriptLocalization.msg_content_cant_empty, false, ShortToast);
            return;
        }
        if (!HomeWays.IsOnline()) return;
        OfferSending(false);
        new CSMailToServer(iMail.Text).Send(false);
    }

    public void OpenSendMail()
    {
        if (!HomeWays.IsOnline() || SocialManager.Instance is not { } social) return;
        // The page that stands in for a network's own is shown to everybody.
        if (!SocialManager.IsLoggedIn && !SocialManager.IsStandIn) social.FBLogIn();
        Run(OpenPage(social));
    }

    public override void OnClickBtnBack()
    {
        if (sendMailObject.Active) CloseSendMail();
        else base.OnClickBtnBack();
    }

    protected override void OnShown()
    {
        World.Paused += OnPaused;
        CachePvp.NewMailNumberForce = 0;
        Listen(SCMailToServer.News, OnFeedbackAnswered);
        // The answer to a letter may have been lost with the old line.
        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, _ => OfferSending(!_isLetterTaken));
        TestMode.Mode = TestMode.Off;
        // Nobody reads what a player writes to his own machine.
        buttonSendmail.Active = Reachability.IsServerElsewhere && CachePvp.myVipPoint >= CachePvp.sCClientConfig.vipPointForSendMail;
        CloseSendMail();
        DataJsonMail.Change(mails => mails.RemoveAll(mail => mail.Date() == PurgedDay));
        Listen(nameof(EventName.LoadMailBox.ChangeNewMailNumber), _ => FetchMails());
        FetchMails();
        Run(AnnounceMails());
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        World.Paused -= OnPaused;
        CachePvp.NewMailNumberForce = Unclaimed;
    }

    private static void FetchMails()
    {
        if (CachePvp.NewMailNumber != 0) SCMail.Ask();
    }

    private static IEnumerator AnnounceMails()
    {
        yield return null;
        DataJsonMail.Stored.Announce();
    }

    private void OnFeedbackAnswered(Message<SCMailToServer> message)
    {
        _isLetterTaken |= message.Data.status == SCMessage.SUCCESS;
        OfferSending(!_isLetterTaken);
        if (_isLetterTaken) CloseSendMail();
    }

    private void OfferSending(bool isOffered) => (buttonSendActive.Active, buttonSendDeactive.Active) = (isOffered, !isOffered);

    private IEnumerator OpenPage(SocialManager social)
    {
        isGamePaused = false;
        Outside.Services.OpenLink(social.appUrls[0]);
        yield return Wait.Seconds(1);
        if (!isGamePaused) Outside.Services.OpenLink(social.webUrls[0]);
    }

    private void OnPaused(bool paused) => isGamePaused |= paused;
}

/// <summary>Home's way to the mails, with the number of new ones.</summary>
public sealed class ButtonMailBox : Behaviour
{
    public SceneObject backgroundNumber = null!;
    public Label lNumber = null!;

    protected override void OnWake()
    {
        Listen(nameof(EventName.LoadMailBox.ChangeNewMailNumber), _ => ReloadUI());
        // A game that ends while the box is open leaves none of them counted.
        CachePvp.NewMailNumberForce = Math.Max(CachePvp.NewMailNumberForce, PopupMailBox.Unclaimed);
        ReloadUI();
    }

    public void ReloadUI()
    {
        var waiting = CachePvp.NewMailNumber + CachePvp.NewMailNumberForce;
        (backgroundNumber.Active, lNumber.Text) = (waiting != 0, $"{waiting}");
    }

    public void bClickShowMailBox()
    {
        if (HomeWays.IsBusy || !HomeWays.IsOn(HomeWays.Switches.mailType)) return;
        SoundManager.PlayClickButton();
        HomeWays.Replace(nameof(PopupMailBox), canBack: false);
        CachePvp.NewMailNumberForce = 0;
        FirebaseLogVelkor.LogClickButton("MailBox");
    }
}
