using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>The clock of the daily golden chest for a video. It goes by the server's date.</summary>
public sealed class LuckyBoxFreeVideo : Behaviour
{
    private static readonly TimeSpan Day = TimeSpan.FromDays(1);

    public Label lFreeIn = null!;
    public SceneObject sNoti = null!;

    /// <summary>The chest has come or gone.</summary>
    public EventCalls Changed = new();

    private UIGoldenChest2024? goldenChest;
    private Routine? _countdown;

    public DateTime TimeFromServer { get; private set; } = Constant.DefaultTime;

    public static bool IsDue(DateTime serverTime) => OrrinCacheGame.IsLuckyBoxFreeVideoDue(serverTime);

    public static DateTime DateOf(Message<SCGetSystemDate> message) => DateTime.UnixEpoch.AddMilliseconds(message.Data.timeServer);

    protected override void OnWake() => goldenChest = Get<UIGoldenChest2024>();

    protected override void OnEnable()
    {
        Listen(SCGetSystemDate.News, OnGetSystemDate);
        // Until the date has come nobody watches a video for a chest that may not be due.
        lFreeIn.Object.Active = sNoti.Active = PopupLuckyBox.hasFreeGoldChest = PopupLuckyBox2024.hasFreeGoldChest = false;
        goldenChest?.UpdateUI();
        new CSGetSystemDate().Send(false);
    }

    protected override void OnDisable() => Messages.Send(MessageID.ON_DISABLE_SHOW_RECEIVE_ITEM_FX);

    public void OnGetSystemDate(Message<SCGetSystemDate> message)
    {
        TimeFromServer = DateOf(message);

        // A date far ahead comes from a wrong clock, and would hold the chest back for ever.
        if (TimeFromServer < OrrinCacheGame.GetLuckyBoxFreeVideoDate() - Day) OrrinCacheGame.SetLuckyBoxFreeVideoDate(TimeFromServer - Day);
        if (IsDue(TimeFromServer)) ActiveFreeVideo();
        else if (TimeFromServer > OrrinCacheGame.GetLuckyBoxFreeVideoDate()) ActiveVideoCountdown();
    }

    public void ActiveFreeVideo() => Show(isFree: true);

    public void ActiveVideoCountdown()
    {
        Show(isFree: false);
        if (InPlay) _countdown = Run(CountDownEndTime());
    }

    public IEnumerator CountDownEndTime()
    {
        var (expiry, ahead) = (OrrinCacheGame.GetLuckyBoxFreeVideoDate() + Day, TimeFromServer - CachePvp.dateTime);
        while (TimeFromServer < expiry)
        {
            var left = expiry - TimeFromServer;
            var time = left.TotalHours >= 1 ? TimeUnits.Hours((int)left.TotalHours) : left.Minutes == 0 ? TimeUnits.Seconds(left.Seconds)
                : TimeUnits.Minutes(left.Minutes);
            lFreeIn.Text = ScriptLocalization.title_free_in.Replace("%{time}", $"[00FF00]{time}[-]");
            yield return Wait.Seconds(1);
            // The game stands still while its window is minimised; the day does not.
            TimeFromServer = CachePvp.dateTime + ahead;
        }
        _countdown = null;
        ActiveFreeVideo();
    }

    private void Show(bool isFree)
    {
        Stop(_countdown);
        PopupLuckyBox2024.hasFreeGoldChest = PopupLuckyBox.hasFreeGoldChest = isFree;
        Messages.Send(MessageID.ON_CHANGE_DATE_OF_LUCKY_BOX_FREE_VIDEO);
        if (!InPlay) return;
        (lFreeIn.Object.Active, sNoti.Active) = (!isFree, isFree);
        goldenChest?.UpdateUI();
        Changed.Invoke();
    }
}
