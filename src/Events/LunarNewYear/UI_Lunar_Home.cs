/*
 * Drives the event's home tab: the counts, the lucky tree, the lions' map and the ways to the
 * other screens. OnEvent writes the season's numbers and sets the tree up again through
 * InitUpdateTime and InitLuckyTree. The tree has no shakes left, has yet to begin its first
 * countdown, or is counting down, and a visible labelShake means it can be shaken. A fight goes
 * from OnClickPlay through the prepare popup to LoadLevel, which spends a blossom and takes off.
 */
using System.Collections;

namespace Quorvel.Game.Events;

/// <summary>The Lunar New Year's home tab: the lucky tree, the five lions, and the doors to pass, missions, wheel and friends.</summary>
public sealed class UI_Lunar_Home : SeasonView<WrapperLNY>
{
    private const float SecondsOfSway = 0.6f, SecondsOfRefusal = 1;

    public LunarLevelMap map = null!;
    public Label lTier = null!, lTicket = null!, lFlower = null!, lDes = null!, timeRemain = null!;
    public Picture sPlay = null!;
    public SceneObject noticeMail = null!, labelShake = null!, labelResetBlossom = null!, buttonLink = null!;
    public TweenScale tweenTree = null!;

    /// <summary>
    /// Kept so that a refresh can stop it; two countdowns at once would both write the time and
    /// start the sway.
    /// </summary>
    private Routine? _countDown;

    public static void PrepareLevel(PopupPrepareEvent popup) =>
        popup.SetLabelObjective(["title_daily_quest_defeat_bosses", "", ""]).SetSpriteRescue("item_dancing_lion");

    public static void LoadLevel()
    {
        // Asked again although OnClickPlay did so, because time passes in the prepare popup, and
        // the event or the day's blossoms may have run out by then.
        if (EventScreens.TellsEnd(wrapper) || !HasBlossom()) return;
        wrapper.AddBlossom(-1, Why_SourceSink.KillBoss, Where_SourceSink.LunarNewYear, "fight_boss");
        LunarLevelMap.Fly(wrapper);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        // Without a season nothing is shown, listened for or fetched.
        if (wrapper == null) return;

        var ticket = $"[-][c][E09A3A]{ScriptLocalization.ticket}[-][c][EEDFBF]";
        lDes.Text = $"[b][c][EEDFBF]{ScriptLocalization.msg_info_claim_ticket_luckywheel.Replace("%{ticket}", ticket)}[-][/b]";
        map.Show(wrapper);
        Listen(MessageID.ON_LINK_LUNAR_MAIL, OnLoadButtonLink);
        Listen(SCClaimMail.Claimed, OnLoadButtonLink);
        InitButtonLink();
        FetchMails();
    }

    /// <summary>The friends' greetings come by mail. At home all mails stay new until the player opens the box.</summary>
    private static void FetchMails()
    {
        if (CachePvp.NewMailNumber == 0) return;
        // Moves the count across: 3 new mails and 2 forced ones become 0 and 5. With the first at
        // 0, showing this tab again does not ask the server until new mail has been counted.
        CachePvp.NewMailNumberForce += CachePvp.NewMailNumber;
        CachePvp.NewMailNumber = 0;
        SCMail.Ask();
    }

    public override void OnEvent(WrapperLNY season)
    {
        (lTier.Number, lTicket.Number, lFlower.Text) = (season.Tier, season.Ticket,
            $"{ScriptLocalization.play.Caption()}{season.Play:N0}/{WrapperLNY.NUM_BLOSSOM_RESET}");
        // Grey is only the look. A press still reaches OnClickPlay, where HasBlossom tells the
        // player of the day's limit.
        sPlay.Sprite = season.Play > 0 ? "UI5_Btn_New_Simp_Blue" : "UI5_Btn_New_Simp_Grey";
        (noticeMail.Active, labelResetBlossom.Active) = (season.client.dictFriend?.ContainsValue(0) == true, season.Play < WrapperLNY.NUM_BLOSSOM_RESET);
        InitUpdateTime();
    }

    public void InitUpdateTime()
    {
        // Must come before the tree is set up, since that may start a new countdown and overwrite
        // the field.
        Stop(_countDown);
        InitLuckyTree();
    }

    public void InitLuckyTree()
    {
        // Also takes back the permission to shake, because OnClickLuckyMoney goes by this label.
        // Only a countdown that has run out shows it again.
        tweenTree.Enabled = labelShake.Active = false;
        tweenTree.ResetToBeginning();
        // Running out of shakes is looked at first, so a spent tree shows the limit whatever its
        // remaining time says.
        if (!wrapper.HasShakesLeft) timeRemain.Text = EventScreens.LimitText;
        else if (wrapper.client.timeRemain == WrapperLNY.SecondsToFirstShake) Delay(Time.RealDelta, BeginFirstCountDown, Clock.Real);
        else _countDown = Run(CoCountDown());
    }

    public void OnLoadButtonLink(Message message) => InitButtonLink();

    /// <summary>A friend's greeting waits in the mail box.</summary>
    public void InitButtonLink() => buttonLink.Active = DataJsonMail.Stored.listQuorvelMail.Exists(mail => mail is { why: CSSendMail_LNY.Why, hasClaimed: 0 });

    public void OnClickPlay()
    {
        // The checks run from left to right and stop at the first that fails, so an ended event is
        // told before the day's limit and never together with it.
        if (!Presses.MayAct() || EventScreens.TellsEnd(wrapper) || !HasBlossom()) return;
        var level = wrapper.levelPlay;
        PopupRegistry.Current?.GetPopup<PopupPrepareEvent>()?.SetTypeEvent(TypeEvent.Lunar, ReloadPopupEnum.LevelEventLunar)
            .SetRewards(new RewardInfo(ItemTypeEnum.LunarTicket, 0, LunarLevelMap.TicketsOf(level))).SetActionLoadLevel(() =>
            {
                // Whoever has looked at the map meanwhile finds this screen laid out anew, with the strongest lion chosen.
                wrapper.levelPlay = level;
                LoadLevel();
            }).SetActionPrepareLevel(PrepareLevel).SetLevel(level).ShowPopup();
    }

    public void OnClickLuckyMoney()
    {
        if (!Presses.MayAct()) return;
        // With no shakes left the limit is told, a ready tree is shaken, and one still counting
        // sways once as a refusal. ShakeTree is an argument behind a null-conditional call, so the
        // tree is not shaken when there is no popup to show the gain.
        if (!wrapper.HasShakesLeft) EventScreens.TellLimit();
        else if (labelShake.Active) PopupRegistry.Current?.GetPopup<Popup_Events_LNY_Lucky_Money>()?.Holding(wrapper.ShakeTree()).ShowPopup();
        else Sway(PlayStyle.Once, SecondsOfRefusal);
    }

    public void OnClickLunarInfo() => Popup_Events_LNY_Info.ShowRules(WrapperLNY.NUM_BLOSSOM_RESET);

    public void OnClickLunarPass() => Open(typeof(Popup_Events_LNY_BattlePass));

    public void OnClickEventMission() => Open(typeof(Popup_Events_LNY_MissionAchievement));

    public void OnClickLuckyWheel() => PopupEvent_LuckyWheel.Open();

    public void OnClickMail() => Open(typeof(Popup_Events_LNY_Friend_Mail));

    public void OnLinkToPopupMail() => Open(typeof(PopupMailBox));

    /// <summary>
    /// Not a plain question: it also tells the player when nothing is left, so it belongs behind a
    /// press.
    /// </summary>
    private static bool HasBlossom()
    {
        if (wrapper.Play < 1) EventScreens.TellDayLimit(wrapper);
        return wrapper.Play > 0;
    }

    private static void BeginFirstCountDown()
    {
        // Several refreshes can each queue this call before the delay is over. The value is
        // checked again so that late ones do nothing once the countdown has begun.
        if (wrapper.client.timeRemain == WrapperLNY.SecondsToFirstShake) wrapper.InitTimeRemain();
    }

    private IEnumerator CoCountDown()
    {
        // The time is read from the season on each round and not counted down here, so a late step
        // does not add up to a wrong display.
        while (wrapper.SecondsToShake >= 1)
        {
            timeRemain.Text = wrapper.SecondsToShake.ToTime("", "hh:mm:ss");
            yield return Wait.RealSeconds(1);
        }

        (timeRemain.Text, labelShake.Active) = ("", true);
        // Sways back and forth until InitLuckyTree turns the tween off.
        Sway(PlayStyle.PingPong, SecondsOfSway);
    }

    private void Sway(PlayStyle style, float seconds)
    {
        (tweenTree.Style, tweenTree.Duration, tweenTree.Enabled) = (style, seconds, true);
        // Starts from the beginning, so a second press during a refusal is answered by a full
        // sway.
        tweenTree.Restart();
    }
}
