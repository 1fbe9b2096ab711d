/*
 * Two answers from the server feed this. SCTopPlayerCampaign holds the best names of the worlds
 * for each difficulty, from which CoUpdateTitle picks the two on the map.
 * SCFirstPlayerKillBossCampaign holds the lists of one world, which are asked for when the panel
 * opens and shown by ShowLists. ShowWorld starts over for another world and drops the lists of the
 * old one.
 */
using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>Who beat the shown world's boss first, and who fastest: two names on the map, and the top ten of each on a tap.</summary>
public sealed class ButtonRankSelectLevel : Behaviour
{
    private const int quantityPlayer = 10;
    private const string BlueCode = "2FFFF2", OrangeCode = "FF9B00", RedCode = "FF2F2F";
    private const float SecondsToWait = 4;

    public SceneObject UIItemRankSelectLevel = null!;
    public SceneObject gridFast = null!, gridSoon = null!;
    public PanelButtonWorld panel = null!;
    public SceneObject loading = null!, nobody = null!;
    public Label lTitle = null!, lTop1Fast = null!, lTop1Early = null!;

    /// <summary>
    /// Counted from 1, so the name lists are read at _world - 1.
    /// </summary>
    private int _world = 1;
    /// <summary>
    /// True from the request for the shown world's lists until the next ShowWorld;
    /// UpdateLeaderBoard accepts an answer only while it is set.
    /// </summary>
    private bool _hasAsked;
    private Routine? _waits;

    public bool IsOpen => panel.IsOpen;

    private static string EarlyTitle => ScriptLocalization.title_top_1_early;

    private static string FastTitle => ScriptLocalization.title_top_1_fast;

    protected override void OnEnable()
    {
        panel.Object.Active = false;
        Listen(MessageID.ON_CHANGE_SELECT_LEVEL_WORLD, UpdateWorld);
        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, _ => AskAgain());
        Simple.Messenger.Subscribe<SCFirstPlayerKillBossCampaign>(UpdateLeaderBoard);
        Simple.Messenger.Subscribe<SCTopPlayerCampaign>(OnCallBack);
        // Done on each enabling, so lists from an earlier visit are dropped and asked for again.
        ShowWorld(ChangeDifficultCampaign.World);
    }

    protected override void OnDisable()
    {
        // Undoes the two Subscribe calls of OnEnable; a handler added there has to be taken off
        // here.
        Simple.Messenger.UnSubscribe<SCFirstPlayerKillBossCampaign>(UpdateLeaderBoard);
        Simple.Messenger.UnSubscribe<SCTopPlayerCampaign>(OnCallBack);
    }

    public void UpdateWorld(Message<int> message) => ShowWorld(message.Data);

    /// <summary>
    /// The argument is not used: the coroutine reads the names from the static sc a frame later.
    /// </summary>
    public void OnCallBack(SCTopPlayerCampaign names) => _ = Run(CoUpdateTitle());

    /// <summary>A frame later the difficulty has settled too.</summary>
    public IEnumerator CoUpdateTitle()
    {
        yield return null;
        var names = SCTopPlayerCampaign.sc;
        var (fast, soon) = GameContext.DIFFICULT_CAMPAIGN switch
        {
            GameContext.DIFFICULT_NOMAL => (names?.fastNormal, names?.soonNormal),
            GameContext.DIFFICULT_HARD => (names?.fastHard, names?.soonHard),
            _ => (names?.fastHell, names?.soonHell),
        };
        // A missing list, or one too short for this world, gives null, which UpdateTitleTop shows
        // as unknown.
        UpdateTitleTop(fast?.ElementAtOrDefault(_world - 1), soon?.ElementAtOrDefault(_world - 1));
    }

    public void UpdateTitleTop(string? fast, string? early)
    {
        lTop1Early.PlainText = EarlyTitle.Replace("%{Unknown}", string.IsNullOrEmpty(early) ? ScriptLocalization.label_unknown : early);
        lTop1Fast.PlainText = FastTitle.Replace("%{Unknown}", string.IsNullOrEmpty(fast) ? ScriptLocalization.label_unknown : fast);
        lTop1Early.Get<TweenPart>()?.Restart();
        lTop1Fast.Get<TweenPart>()?.Restart();
    }

    public void OnClickShowGrid()
    {
        panel.Open(690, 640, () =>
        {
            foreach (var grid in (SceneObject[])[gridFast, gridSoon]) grid.GetInParent<ScrollView>()!.ResetPosition();
        });
        // Has to follow Open, because AskForLists does nothing while the panel is closed.
        AskForLists();
    }

    public void OnClickHideGrid() => DeActive();

    public void DeActive() => panel.Close();

    /// <summary>The answer names no world: one that comes after the page was turned belongs to another.</summary>
    public void UpdateLeaderBoard(SCFirstPlayerKillBossCampaign lists)
    {
        // A late answer is also removed from sc, because AskForLists takes a filled sc as answered
        // and would not ask for the new world.
        if (_hasAsked) ShowLists(lists.dicSoon, lists.dictFast);
        else SCFirstPlayerKillBossCampaign.sc = null;
    }

    /// <summary>A line is back: the answers were lost with the old one.</summary>
    private void AskAgain()
    {
        new CSTopPlayerCampaign { totalWorld = GameContext.TOTAL_WORLD }.Send(false);
        AskForLists();
    }

    /// <summary>A world's lists are asked for once.</summary>
    private void AskForLists()
    {
        // Until an answer has come sc stays null, so opening the panel again after a time-out asks
        // once more.
        if (!IsOpen || SCFirstPlayerKillBossCampaign.sc != null) return;
        // Clears the rows and stops an older wait. It also turns the loading sign off, so the sign
        // can only be turned on after it.
        ShowLists(null, null);
        (loading.Active, nobody.Active) = (true, false);
        // After four real seconds without an answer the sign for an empty list appears. An answer
        // that comes later still replaces it, as _hasAsked stays set.
        _waits = Delay(SecondsToWait, () => ShowLists(null, null), Clock.Real);
        _hasAsked = true;
        new CSUpdateLeaderBoardCampaign { indexWorld = _world, difficultCampaign = GameContext.DIFFICULT_CAMPAIGN }.Send(false);
    }

    private void ShowWorld(int world)
    {
        (_world, _hasAsked, SCFirstPlayerKillBossCampaign.sc) = (world, false, null);
        var colour = GameContext.DIFFICULT_CAMPAIGN switch { GameContext.DIFFICULT_HARD => OrangeCode, GameContext.DIFFICULT_HELL => RedCode, _ => BlueCode };
        lTitle.Text = $"{LevelTexts.Difficulty.MakeColor(colour)} - {ScriptLocalization.world} {world}";
        _ = Run(CoUpdateTitle());
    }

    private void ShowLists(PlayerKillBossInfo?[]? soon, PlayerKillBossInfo?[]? fast)
    {
        // Otherwise the time-out would wipe the lists that are about to be shown.
        Stop(_waits);
        // The single bar makes both calls run; a double one would skip the fast list whenever the
        // early one has rows.
        var hasAny = Fill(gridSoon, soon ?? [], showsTime: false) | Fill(gridFast, fast ?? [], showsTime: true);
        (loading.Active, nobody.Active) = (false, !hasAny);
    }

    /// <summary>
    /// Reuses the rows of the grid and copies new ones only when they run out. Twelve kills fill
    /// ten rows; a gap at the third place hides that row, and the next one keeps rank 4. The result
    /// tells whether any row can be seen.
    /// </summary>
    private bool Fill(SceneObject grid, PlayerKillBossInfo?[] kills, bool showsTime)
    {
        // Rows beyond the new list would otherwise keep showing the old one.
        foreach (var row in grid.Children) row.Active = false;
        for (var i = 0; i < Math.Min(kills.Length, quantityPlayer); i++)
        {
            var row = (i < grid.Children.Count ? grid.Children[i] : UIItemRankSelectLevel.Copy(grid)).Need<UIItemRankSelectLevel>();
            row.Object.Active = kills[i]?.info != null;
            if (kills[i] is { info: not null } kill) row.InitItem(i + 1).DeActiveTimeLabel(showsTime).SetUIProfile(kill).SetUIItem();
        }
        return grid.Children.Any(row => row.Active);
    }
}
