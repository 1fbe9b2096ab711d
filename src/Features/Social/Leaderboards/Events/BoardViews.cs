using Lindro;

namespace Quorvel.Game.Social;

/// <summary>The widgets that an <see cref="ItemLeaderBoard"/> fills.</summary>
public sealed class UIItemLeaderBoard : Behaviour
{
    public Label lName = null!, lPoint = null!, lTop = null!, lReward = null!, lReward1 = null!;
    public Picture sTop = null!, sBg = null!, sBgFrame = null!, sReward = null!, sReward1 = null!;
    public Button thisButton = null!, rewardButton = null!, rewardButton1 = null!;
    public UIAvatar uiAvatar = null!;
    public UIFrame uiFrame = null!;
}

/// <summary>The widgets of a plain row about a duellist.</summary>
public sealed class LeaderboardRecord : Behaviour
{
    public Label lOrdinalNumber = null!, lName = null!, lRankNumber = null!, lWinRate = null!, lRankTitle = null!;
    public Picture sAvatar = null!, sBigFrame = null!, sSmallFrame = null!, sBackground = null!;
}

/// <summary>The header of a range of ranks.</summary>
public sealed class TopSectionLeaderBoard : SectionData
{
    /// <summary>The last rank of the range; below 1 it has no end.</summary>
    public int top;

    public override UIInfinityItem Handle(InfiniteList list)
    {
        var view = list.OutSectionPool();
        view.Object.Need<UISectionLeaderBoard>().label.Text = top < 1 ? $"TOP {indicate}+" : $"TOP {indicate + 1} - {top}";
        return view;
    }
}

/// <summary>The view of such a header.</summary>
public sealed class UISectionLeaderBoard : Behaviour
{
    public Label label = null!;
}

/// <summary>How long a board is still open.</summary>
public sealed class UILeaderboardEndIn : ScheduleLabel
{
    public Label lEndIn = null!;

    /// <summary>Set before it is shown.</summary>
    public string tagString = "";

    protected override string ScheduleTag => tagString;

    public void SetTag(string tag) => tagString = tag;

    public override void OnCountDown(long seconds) =>
        lEndIn.Text = seconds < 1 ? ScriptLocalization.msg_event_ended : ScriptLocalization.end_in.WithTime(seconds);
}

/// <summary>The gleam that runs behind a VIP's row.</summary>
public sealed partial class EffectVipLeaderboard : Behaviour
{
    public const string BRONZE = "VIPBG_export1-animation3_", SILVER = "VIPBG_export2-animation_", GOLD = "VIPBG_export3-animation_";

    private const float SecondsToStart = 0.33f, SecondsPerFrame = 0.05f;
    private const int Frames = 10;

    public Picture sFx = null!;

    protected override void OnDisable() => StopAll();
}
