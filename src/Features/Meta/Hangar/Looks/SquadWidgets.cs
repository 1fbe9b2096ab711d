/*
 * Holds small, separate widgets for squads and the upgrade event. The profile's tab passes its
 * index to the popup and is switched on or off from outside. The rank button shows a board it
 * already knows or asks the server, and the banner runs an endless turn of figures from the moment
 * it is enabled.
 */
using System.Collections;
using Simple;

namespace Quorvel.Game.Meta;

/// <summary>Marks a squad's block.</summary>
public sealed class BaseSquadUI : Behaviour;

/// <summary>The tab of one squad in a profile.</summary>
public sealed class UISquadSwitch : Behaviour
{
    public int index;
    public PopupShowProfile popup = null!;
    public Label squadTextEnable = null!, squadTextDisable = null!;
    public Button sBg = null!;

    /// <summary>
    /// The name comes from index, which therefore has to be set before the tab is enabled.
    /// </summary>
    protected override void OnEnable() => squadTextEnable.Text = squadTextDisable.Text = BtnChangeSquad.NameOf(index);

    public void OnClick() => popup.Switch(index);

    public void Enable() => Show(true);

    public void Disable() => Show(false);

    private void Show(bool isOn)
    {
        sBg.Sprite = isOn ? BtnChangeSquad.ACTIVED_BG : BtnChangeSquad.DEACTIVED_BG;
        sBg.Selected = isOn;
        squadTextEnable.Object.Active = isOn;
        squadTextDisable.Object.Active = !isOn;
    }
}

/// <summary>The player's place on one board of the upgrade event; a tap opens the board.</summary>
public sealed class Btn_Rank_Upgrade : SimpleBehaviour
{
    public Label lRank = null!;
    public LeaderboardType leaderboardType = LeaderboardType.upgrade_event_upgrade_t1;

    protected override void OnEnable()
    {
        // Subscribed before ShowOrAsk, so that the answer to its request finds a listener.
        Messenger.Subscribe<SCLeaderBoardUpgradeEvent>(Show);
        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, _ => ShowOrAsk());
        ShowOrAsk();
    }

    protected override void OnDisable() => Messenger.UnSubscribe<SCLeaderBoardUpgradeEvent>(Show);

    public void OnClick()
    {
        if (HomeWays.IsOnline() && !PopupStageManager.isWaiting)
            PopupRegistry.Current?.GetPopup<Popup_Event_Upgrade_Leaderboard>()?.SetUpgradeLeaderboard(leaderboardType).ShowPopup();
    }

    private void ShowOrAsk()
    {
        // A board received earlier is shown at once; otherwise the reply reaches Show through the
        // subscription.
        if (SCLeaderBoardUpgradeEvent.lsSC.TryGetValue(leaderboardType, out var known)) Show(known);
        else new CSLeaderboard(leaderboardType).Send(false);
    }

    private void Show(SCLeaderBoardUpgradeEvent board)
    {
        // A failed reply, one without a player or one for another board leaves the label as it
        // was. A rank of 0 reads "-", since places count from 1.
        if (board is { status: 0, player: { } player } && board.leaderboardType == (int)leaderboardType)
            lRank.Text = player.rank > 0 ? GameContext.FormatNumber(player.rank) : "-";
    }
}

/// <summary>A banner on which two figures take turns: each appears, stays a while, and makes room for the other.</summary>
public sealed class SquadBannerUpgradeAnim : Behaviour
{
    private const string APPEAR = "Appear", IDLE = "Idle", DISAPPEAR = "Disappear", STAR = "Star";
    private const float SecondsToMix = 0.25f;

    public Rig[] squadAnims = [];
    public int layerEnable = 3, layerIdle = 5, layerDisable = 1;
    public float timeDelaySetLayer = 0.05f;

    private int _indexAnimCur;

    protected override void OnEnable() => Run(TakeTurns());

    private IEnumerator TakeTurns()
    {
        yield return null;
        // The star loops on track 1, apart from the turns, and the figures all start at the back.
        foreach (var rig in squadAnims) (rig.Order, _) = (layerDisable, rig.Play(STAR, loops: true, track: 1));
        // Needs at least one rig. With two the index runs 0, 1, 0; as a field it outlives the
        // coroutine, so a new run goes on with the figure last reached.
        for (; ; _indexAnimCur = (_indexAnimCur + 1) % squadAnims.Length)
        {
            var front = squadAnims[_indexAnimCur];
            // The order rises just after the appearance has begun: 3 while appearing, 5 from idle
            // until gone, then 1 by the defaults.
            Delay(timeDelaySetLayer, () => front.Order = layerEnable, Clock.Real);
            yield return front.Play(APPEAR, mix: 0);
            front.Order = layerIdle;
            yield return front.Play(IDLE, mix: SecondsToMix);
            yield return front.Play(DISAPPEAR, mix: SecondsToMix);
            front.PlayEmpty(0, SecondsToMix);
            Delay(timeDelaySetLayer, () => front.Order = layerDisable, Clock.Real);
        }
    }
}
