namespace Quorvel.Game.Social;

/// <summary>One row of an event's board: who, which place and score, and what that place wins.</summary>
public sealed class ItemLeaderBoard : Lindro.IHandleItem<Lindro.InfiniteList>
{
    private const int GemsPerPile = 50, LastOfTheBest = 10;

    /// <summary>The frames of the first three.</summary>
    private static readonly Dictionary<int, (Vector2 Size, Vector2 Place)> dic = new()
    {
        [1] = (new(668, 84), new(0, 5)), [2] = (new(660, 84), new(0, 5)), [3] = (new(648, 78), new(0, 3.4f)),
    };

    public string? code, playerName, playerAvatarURL;
    public int rank, medal, frameId, boxNum;

    /// <summary>A number of <see cref="Popup_Info_Box.ChestOf"/>.</summary>
    public int boxId = -1;

    /// <summary>What the chest holds; none is no chest.</summary>
    public List<RewardInfo>? rewards;

    public RewardInfo? rewardInfo;

    private string? pointOverWrite;

    public static implicit operator ItemLeaderBoard(LeaderBoardEventPlayerInfo entry) => new()
    {
        rank = entry.rank, medal = entry.medal, code = entry.info?.code, playerName = entry.info?.name, playerAvatarURL = entry.info?.avatar,
        frameId = entry.info?.frameId ?? 0,
    };

    /// <summary>Stands in place of the score.</summary>
    public void SetOverridePoint(string text) => pointOverWrite = text;

    /// <summary>The place would win something, but not with this score: the player sees how much it takes. That it takes any score at all needs no word;
    /// "0/1" would pass for the goal of a race.</summary>
    public void WithholdPrize(long least)
    {
        if (least > 1 && code == CachePvp.Code && (rewards ?? (object?)rewardInfo) != null) pointOverWrite ??= AmountText.OutOf(medal, least);
        (rewards, rewardInfo) = (null, null);
    }

    public Lindro.UIInfinityItem Handle(Lindro.InfiniteList list)
    {
        var item = list.OutItemPool();
        var view = item.Object.Need<UIItemLeaderBoard>();
        view.lName.PlainText = string.IsNullOrEmpty(playerName) ? code ?? "" : playerName;
        view.lPoint.Text = pointOverWrite ?? GameContext.FormatNumber(medal);
        view.uiAvatar.Show(playerAvatarURL, code);
        view.uiFrame.Show(frameId);
        ShowRank(view);
        ShowPrize(view);
        Bind(view.thisButton, () => new CSPlayerInfo { code = code }.Send(false));
        return item;
    }

    private static void Bind(Button button, Action tapped)
    {
        button.Clicked.Clear();
        button.Clicked.Add(() =>
        {
            if (Presses.MayAct()) tapped();
        });
    }

    private static void ShowItem(RewardInfo reward, Button button, Picture icon, Label amount)
    {
        (icon.Sprite, amount.Text) = (DLItem7.PictureOf(reward, GemsPerPile), GameContext.FormatNumber(reward.ra));
        Bind(button, () => UIItemReward.ShowInfo(reward));
    }

    private void ShowRank(UIItemLeaderBoard view)
    {
        var isTop = dic.TryGetValue(rank, out var frame);
        (view.sTop.Object.Active, view.sBgFrame.Object.Active, view.lTop.Object.Active) = (isTop, isTop, !isTop);
        view.lTop.Text = rank > 0 ? $"{rank}" : "-";
        view.sBg.Sprite = isTop ? $"UI5_ListBG_{rank}" : code == CachePvp.Code ? "UI5_ListBG_M" : rank is > 0 and <= LastOfTheBest ? "UI5_ListBG_3"
            : "UI5_ListBG_C";
        if (!isTop) return;
        (view.sTop.Sprite, view.sBgFrame.Sprite) = ($"UI5_TopPlayer_Num_{rank}", $"UI5_Leaderframe_{rank}");
        (view.sBgFrame.Size, view.sBgFrame.Object.LocalPosition) = frame;
    }

    private void ShowPrize(UIItemLeaderBoard view)
    {
        view.rewardButton.Object.Active = rewards != null || rewardInfo != null;
        view.rewardButton1.Object.Active = rewards != null && rewardInfo != null;
        if (rewards is { } chest)
        {
            (view.sReward.Sprite, view.lReward.Text) = (Popup_Info_Box.ChestOf(boxId)?.chestSprite ?? "", $"{boxNum}");
            Bind(view.rewardButton, () => ShowChest(chest));
            if (rewardInfo != null) ShowItem(rewardInfo, view.rewardButton1, view.sReward1, view.lReward1);
        }
        else if (rewardInfo != null) ShowItem(rewardInfo, view.rewardButton, view.sReward, view.lReward);
    }

    // A single ship or wing is told of with the cards that it becomes for one who owns it.
    private void ShowChest(List<RewardInfo> chest)
    {
        if (chest is [var only]) UIItemReward.ShowInfo(RewardDesk.Display(only));
        else if (Popup_Info_Box.ChestOf(boxId) is { } kind) PopupRegistry.Current?.GetPopup<Popup_Info_Box>()?.Set(kind).Append(chest).ShowPopup();
    }
}
