/*
 * Fills one row of a ranking with a player's rank, name, time, avatar and frame. InitItem,
 * SetUIProfile and DeActiveTimeLabel return the row so that calls can be chained. SetUIItem
 * belongs after InitItem and SetUIProfile, because it draws from the rank and the player they
 * stored.
 */
namespace Quorvel.Game.Flow;

/// <summary>One player in the lists of those who beat a boss.</summary>
public sealed class UIItemRankSelectLevel : Behaviour
{
    private const string UITop1BG = "UI5_ListBG_1", UITop2BG = "UI5_ListBG_2", UITop3BG = "UI5_ListBG_3", UITop4ToEndBG = "UI5_ListBG_C";
    private const string UITop1Frame = "UI5_Leaderframe_1", UITop2Frame = "UI5_Leaderframe_2", UITop3Frame = "UI5_Leaderframe_3";
    private const string UITop1Icon = "UI5_TopPlayer_Num_1", UITop2Icon = "UI5_TopPlayer_Num_2", UITop3Icon = "UI5_TopPlayer_Num_3";

    /// <summary>
    /// Indexed by rank - 1. Its length also decides how many ranks get a frame and an icon instead
    /// of a number.
    /// </summary>
    private static readonly (string Back, string Frame, string Icon)[] Podium =
        [(UITop1BG, UITop1Frame, UITop1Icon), (UITop2BG, UITop2Frame, UITop2Icon), (UITop3BG, UITop3Frame, UITop3Icon)];

    public Picture sBg = null!, sBgFrame = null!, sIconTop = null!;
    public UIAvatar uiAvatar = null!;
    public UIFrame uiFrame = null!;
    public Label lName = null!, lTime = null!, lTop4ToEnd = null!;

    private const int SecondsAnHour = 3600;

    private ShortPlayerInfo _player = new();

    /// <summary>From 1.</summary>
    public int indexRank { get; private set; }

    public UIItemRankSelectLevel InitItem(int rank)
    {
        indexRank = rank;
        return this;
    }

    /// <summary>
    /// The argument is the visibility itself: true shows the time, false hides it.
    /// </summary>
    public UIItemRankSelectLevel DeActiveTimeLabel(bool isShown)
    {
        lTime.Object.Active = isShown;
        return this;
    }

    public UIItemRankSelectLevel SetUIProfile(PlayerKillBossInfo kill)
    {
        // The kill must carry its info, since the name is read from it at once.
        _player = kill.info!;
        // A player without a name is listed by code, and one without either gets an empty label.
        lName.PlainText = string.IsNullOrEmpty(_player.name) ? _player.code ?? "" : _player.name;
        // Pauses count, so a fight can take hours.
        lTime.Text = kill.time.ToTime(kill.time < SecondsAnHour ? "mm:ss" : "hh:mm:ss");
        return this;
    }

    public void SetUIItem()
    {
        // Needs a rank from 1: the initial 0 would pass this test and then ask for Podium[-1].
        var isOnPodium = indexRank <= Podium.Length;
        (sBgFrame.Object.Active, sIconTop.Object.Active, lTop4ToEnd.Text) = (isOnPodium, isOnPodium, isOnPodium ? "" : $"{indexRank}");
        if (isOnPodium) (sBg.Sprite, sBgFrame.Sprite, sIconTop.Sprite) = Podium[indexRank - 1];
        else sBg.Sprite = UITop4ToEndBG;
        uiAvatar.Show(_player.avatar, _player.code);
        uiFrame.Show(_player.frameId);
    }

    public void OnClickInfo() => new CSPlayerInfo { code = _player.code }.Send(false);
}
