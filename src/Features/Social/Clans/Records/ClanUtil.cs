namespace Quorvel.Game.Social;

/// <summary>A clan's limits, and how all screens show one.</summary>
public static class ClanUtil
{
    public const int Avatars = 30, HighestRequiredLevel = 300, LevelStep = 5;
    public const int ShortestName = 3, LongestName = 20, LongestIntroduction = 150, LongestDescription = 1000;

    /// <summary>The count of members when there is no room for more.</summary>
    public static readonly Colour Alarm = new(0.6f, 0.17f, 0.29f);

    public static string GetClanAvatar(int avatar) => $"avt_Avt_{avatar + 2:00}";

    public static string TypeText(bool isClosed) => isClosed ? ScriptLocalization.title_by_approval : ScriptLocalization.open_to_all;

    public static string NameOf(string? name, string? code) => string.IsNullOrEmpty(name) ? code ?? "" : name;

    /// <summary>None where the player may not join. False while a closed clan has yet to answer; one that has opened since lets everybody in.</summary>
    public static bool? OffersJoining(ClanInfo clan) =>
        CachePvp.TypeMemberClan != CachePvp.HAS_NO_CLAN || clan.IsFull || HomeWays.BestNormalLevel < clan.requiredLevel ? null
        : clan.type != ClanInfo.Closed || !CachePvp.listClanIdRequest.Contains(clan.id);

    /// <summary>The server judges by the level that it was last told.</summary>
    public static void SendWithLevel(CSMessage request)
    {
        SendLevel();
        request.Send(false);
    }

    public static void SendLevel() => PvpUtil.SendUpdatePlayer(nameof(Why_SourceSink.Clan), "");

    /// <summary>The player has asked to join this clan.</summary>
    public static void NoteRequest(long clan)
    {
        if (!CachePvp.listClanIdRequest.Contains(clan)) CachePvp.listClanIdRequest.Add(clan);
    }

    /// <summary>One button for each avatar, in their order.</summary>
    public static List<Button> LayOutAvatars(SceneObject grid, SceneObject template) => [.. Enumerable.Range(0, Avatars).Select(avatar =>
    {
        var button = template.Copy(grid);
        button.Children[0].Need<Picture>().Sprite = GetClanAvatar(avatar);
        return button.Need<Button>();
    })];

    /// <summary>In place of the screen on top, which comes back afterwards.</summary>
    public static void ShowProfile(Player? player, bool showClanButton)
    {
        if (!PopupStageManager.isWaiting)
            PopupRegistry.Current?.GetPopup<PopupShowProfile>()?.ShowProfile(player, showClanButton, showPopup: true, isReplace: true);
    }
}
