/*
 * Shows what the places of a season win, and lets the player claim a finished season. The table is
 * filled one tier per call, and a tap on a slot opens the info of what it holds. The season's end
 * is filled before it is shown: both of its setters go through Fill, which keeps the kind of
 * season for the later claim. A claim just sends the request; the screen leaves when the reward
 * news reaches the listener that OnShown has set.
 */
namespace Quorvel.Game.Modes;

/// <summary>What each place of a season wins.</summary>
public sealed class PopupPvpCompetitionRewardInfo : SimplePopup<PopupPvpCompetitionRewardInfo>
{
    /// <summary>
    /// A tap builds its info from the id alone, so the length given there is this one; the label on
    /// the slot takes the day of the reward itself.
    /// </summary>
    private const int Days = 14;

    public UIItemReward[] rewardTop1 = [], rewardTop2 = [], rewardTop3_4 = [], rewardTop5_8 = [], rewardTop9_64 = [];

    /// <summary>Slots without a reward stay away.</summary>
    public PopupPvpCompetitionRewardInfo SetDataRewardTop(int index, List<RewardInfo> rewards)
    {
        // The index follows this order: 0 is the first place, 2 the places 3 and 4, and 4 the
        // places 9 to 64. An index past the end finds no slots and changes nothing.
        UIItemReward[][] tiers = [rewardTop1, rewardTop2, rewardTop3_4, rewardTop5_8, rewardTop9_64];
        foreach (var (place, slot) in (tiers.ElementAtOrDefault(index) ?? []).Index())
        {
            slot.Object.Active = place < rewards.Count;
            if (place >= rewards.Count) continue;
            Show(slot, rewards[place].CreateRewardDisplay()!);
            // Replaced and not added, so a slot that is filled twice still answers a tap once.
            // TapOf looks at what the slot holds at this moment, so this has to follow Show.
            slot.Object.Need<Button>().Clicked.Replace([TapOf(slot)]);
        }
        return this;
    }

    /// <summary>Frames and faces are lent for some days.</summary>
    public static void Show(UIItemReward slot, IReward reward)
    {
        if (reward is FrameReward frame) slot.ShowAs(frame, $"UI_Frame_{frame.id}", TimeUnits.Days(frame.day));
        else if (reward is AvatarReward avatar) slot.ShowAs(avatar, AvatarExtension.id_to_avatar_key(avatar.id), TimeUnits.Days(avatar.day));
        else slot.Show(reward);
    }

    public void ClickItemAvatar(int id) => UIItemReward.ShowInfo(new AvatarReward { id = id, day = Days });

    public void ClickItemFrame(int id) => UIItemReward.ShowInfo(new FrameReward { id = id, day = Days });

    private Action TapOf(UIItemReward slot) => slot.obj switch
    {
        AvatarReward avatar => () => ClickItemAvatar(avatar.id),
        FrameReward frame => () => ClickItemFrame(frame.id),
        _ => slot.OnClick,
    };
}

/// <summary>The end of a season: its champion, the player's own place, and what that wins.</summary>
public sealed class PopupPvpCompetitionSeasonReward : CompetitionPopup<PopupPvpCompetitionSeasonReward>, IConfirm
{
    private const int LastSeason = 0, JustDecided = 1;

    public InfiniteItemGeneralInfo player = null!;
    public Label lrankPvp = null!, lNameChampion = null!;
    public UIItemAdapter[] uIItemAdapters = [];
    public Grid grid = null!;
    public UIAvatar uIAvatarChampion = null!;

    private List<RewardInfo> lstRewardInfos = [];
    private int type;

    protected override void OnShown()
    {
        Listen(SCPvpCompetitionUpdateReward.News, OnUpdateReward);
        player.SetInfo(CachePvp.MyInfo);
    }

    /// <summary>For the season that has just been decided.</summary>
    public PopupPvpCompetitionSeasonReward SetData(List<RewardInfo> rewards, int place, PvpCompetitionPlayer champion) =>
        Fill(JustDecided, rewards, $"{ScriptLocalization.rank} {place}", champion.player);

    /// <summary>For one that was over before the player came back.</summary>
    public PopupPvpCompetitionSeasonReward SetDataEndSeason(List<RewardInfo> rewards, int place, ShortPlayerInfo champion) =>
        Fill(LastSeason, rewards, place == 0 ? " " : $"{ScriptLocalization.rank} {place}", champion);

    public void OnClickBtnClaim()
    {
        if (!PopupStageManager.isWaiting && NetworkUtil.IsConnectionAvailable(NetworkUtil.notify_type.connect2_perform_action))
            CompetitionClaims.AskForSeason(type);
    }

    public void Confirm() => OnClickBtnClaim();

    /// <summary>The rewards are granted by now.</summary>
    public void OnUpdateReward(Message<int> message)
    {
        // News of a kind other than the two that this screen claims for leaves it open.
        if (message.Data is not (LastSeason or JustDecided)) return;
        lstRewardInfos = [];
        DuelScreens.BackFrom<PopupPvpCompetitionSeasonReward>();
    }

    /// <summary>
    /// Without a champion the name stays empty. With three rewards and five slots, the first three
    /// are filled and the other two hidden, and the grid is arranged after that.
    /// </summary>
    private PopupPvpCompetitionSeasonReward Fill(int type, List<RewardInfo> rewards, string place, ShortPlayerInfo? champion)
    {
        (this.type, lstRewardInfos, lrankPvp.Text) = (type, rewards, place);
        uIAvatarChampion.Show(champion?.avatar, champion?.code);
        CompetitionTexts.Write(lNameChampion, champion == null ? "" : CompetitionTexts.NameOf(champion) + " ");
        foreach (var (at, slot) in uIItemAdapters.Index())
        {
            slot.Object.Active = at < rewards.Count;
            if (at < rewards.Count) slot.Create(rewards[at].CreateRewardDisplay());
        }
        grid.Arrange();
        return this;
    }
}

/// <summary>For lists that have sections.</summary>
public sealed class TopSectionCompetitionInfo : TopSection<UISectionCompetitionInfo>;

public sealed class UISectionCompetitionInfo : TopSectionView;
