using Lindro;

namespace Quorvel.Game.Modes;

/// <summary>The places of the last season that was decided.</summary>
public sealed class PopupPvpCompetitionLeaderBoard : CompetitionPopup<PopupPvpCompetitionLeaderBoard>
{
    private const string Nobody = "????";

    public InfiniteList list = null!;
    public Label lName_Top1 = null!, lName_Top2 = null!, lName_Top3 = null!;
    public UIAvatar sAvatar_Top1 = null!, sAvatar_Top2 = null!, sAvatar_Top3 = null!;
    public SceneObject loading = null!;

    protected override void OnShown()
    {
        Listen(SCLeaderBoardPvpCompetition.News, OnUpdateLeaderBoard);
        // An answer that was lost with the line would leave the wheel turning.
        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, _ =>
        {
            if (loading.Active) Ask();
        });
        Ask();
    }

    /// <summary>The boards of other modes are announced under the same name.</summary>
    public void OnUpdateLeaderBoard(Message<SCLeaderBoardPvpCompetition> message)
    {
        var board = message.Data;
        loading.Active = false;
        if (board is not { status: SCMessage.SUCCESS, listPlayers: { Count: > 0 } players })
        {
            (lName_Top1.Text, lName_Top2.Text, lName_Top3.Text) = (Nobody, Nobody, Nobody);
            return;
        }
        list.itemData = [.. players.Select((player, index) =>
        {
            ItemLeaderBoardPvpCompetition row = player;
            row.position = index + 1;
            return row;
        })];
        PodiumPlace.Show(lName_Top1, sAvatar_Top1, players[0]);
        PodiumPlace.Show(lName_Top2, sAvatar_Top2, players.ElementAtOrDefault(1));
        PodiumPlace.Show(lName_Top3, sAvatar_Top3, players.ElementAtOrDefault(2));
        list.Init();
    }

    private void Ask()
    {
        loading.Active = true;
        new CSLeaderboard(LeaderboardType.pvpCompetition).Send(false);
    }
}

/// <summary>A row of the competition's board.</summary>
public sealed class ItemLeaderBoardPvpCompetition : IHandleItem<InfiniteList>
{
    public const string MEDAL_ENABLE_SPRITE = "PVP_rank_medal_1", MEDAL_DISABLE_SPRITE = "PVP_rank_medal_0";

    private static readonly (string Plate, Colour Place)[] Styles =
    [
        ("UI5_ListBG_3", Colour.Parse("FFA53D")), ("UI5_ListBG_3-1", Colour.Parse("2BF4FF")), ("UI5_ListBG_2", Colour.Parse("D77238")),
        ("UI5_ListBG_2", Colour.Parse("D77238")),
        ("UI5_ListBG_1", Colour.Parse("A9A9A9")),
    ];

    public int position;
    public Player player = null!;
    public Colour tempColor = Colour.White;

    public static implicit operator ItemLeaderBoardPvpCompetition(Player player) => new() { player = player };

    public UIInfinityItem Handle(InfiniteList list)
    {
        var item = list.OutItemPool();
        var view = item.Object.Need<UIItemLeaderBoardPvpCompetition>();
        view.SetData(player);
        view.lPosition.Number = position;
        (view.sBg.Sprite, view.lPosition.Tint) = Styles[Math.Clamp(position, 1, Styles.Length) - 1];
        ShowMedals(view);
        return item;
    }

    private void ShowMedals(UIItemLeaderBoardPvpCompetition view)
    {
        var slots = player.playerLevel?.code switch { "BRONZE" => 3, "SILVER" => 4, _ => 5 };
        foreach (var (place, medal) in view.sMedal.Index())
        {
            (medal.Tint, medal.Object.Active) = (tempColor, place < slots);
            medal.Sprite = place < player.playerLevel?.medal ? MEDAL_ENABLE_SPRITE : MEDAL_DISABLE_SPRITE;
        }
    }
}

/// <summary>The widgets of such a row; the competition's home uses them without a place.</summary>
public sealed class UIItemLeaderBoardPvpCompetition : Behaviour
{
    public Label lName = null!, lPosition = null!, lElo = null!, lClan = null!, lRankPvp = null!;
    public Picture sFlag = null!, sBg = null!, sRankPvp = null!;
    public Picture? sPosition;
    public Picture[] sMedal = [];
    public Button thisButton = null!;
    public UIAvatar sAvatar = null!;
    public UIFrame sFrame = null!;

    /// <summary>Their letters are too fine for colours.</summary>
    private static bool IsEastAsian => LocalizationManager.CurrentLanguage.ToLowerInvariant() is var language
        && (language is "korean" or "japanese" || language.Contains("chinese", StringComparison.Ordinal));

    public void SetData(Player player)
    {
        CompetitionTexts.Write(lName, (string.IsNullOrEmpty(player.name) ? (player.code ?? "").ToLowerInvariant() : player.name) + " ");
        ShowClan(player.playerClan?.name);
        sAvatar.Show(player.currentAvatar, player.code);
        sFrame.Show(player.currentFrame);
        PlayerSigns.ShowFlag(sFlag, player.country);
        ShowRank(player.playerLevel);
        thisButton.Clicked.Clear();
        thisButton.Clicked.Add(() => AskForProfile(player.code));
    }

    private static void AskForProfile(string? code)
    {
        SoundManager.PlayClickButton();
        if (NetworkUtil.IsConnectionAvailable(NetworkUtil.notify_type.connect2_perform_action) && !PopupStageManager.isWaiting)
            CompetitionTexts.AskForProfile(code);
    }

    private void ShowClan(string? clan)
    {
        // A clan's name may hold markup of its own: it is shown as it was typed.
        lClan.Fit = TextFit.Cut;
        if (string.IsNullOrEmpty(clan)) lClan.Text = $"{ScriptLocalization.clan.Caption()}[c][828283]{ScriptLocalization.title_none}";
        else (lClan.PlainText, lClan.Tint) = ($"{ScriptLocalization.clan.Caption()}{clan}", IsEastAsian ? lClan.Tint : Colour.White);
    }

    private void ShowRank(PlayerLevel? level)
    {
        var rank = CachePvp.dictionaryRank.GetValueOrDefault(level?.code ?? "");
        sRankPvp.Object.Active = rank > 0;
        lRankPvp.Text = rank > 0 ? $"{(MedalRankTitle)rank} {level!.name}" : "";
        lElo.Text = $"{ScriptLocalization.elo_key.Caption()}{GameContext.FormatNumber(level?.elo ?? 0)}";
        if (rank == 0) return;
        sRankPvp.Sprite = $"PVP_rank_{rank}";
        sRankPvp.TakeNaturalSize();
        sRankPvp.Object.LocalScale = new Vector2(0.5f);
    }
}

/// <summary>The competition's board has none.</summary>
public sealed class TopSectionLeaderBoardPvpCompetition : TopSection<UISectionLeaderBoardPvpCompetition>
{
    protected override int First => indicate + 1;
}

public sealed class UISectionLeaderBoardPvpCompetition : TopSectionView;
