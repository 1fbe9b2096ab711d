/*
 * Draws the head of a profile and holds the rules that the other profile views share. Show fills
 * name, id, avatar, frame, VIP badge, flag and purse, taking name, avatar and frame from CachePvp
 * for the own player and from the record for anyone else. The static methods tell whether a player
 * is the own one, turn campaign data into passed levels with stars, and show a duel rank.
 */
namespace Quorvel.Game.Social;

/// <summary>Who a profile is about. All of it may come from a stranger, so it is shown as plain text and known pictures.</summary>
public sealed class ProfileHeader : Behaviour
{
    private const int HighestLevel = 301;

    public UIAvatar uiAvatar = null!;
    public UIFrame uiFrame = null!;
    public Picture sVipIcon = null!, sFlag = null!;
    public Label lName = null!, lId = null!, lGold = null!, lGem = null!, lEnergy = null!;
    public SceneObject Purse = null!;

    /// <summary>Over the own name, which can be changed.</summary>
    public SceneObject Naming = null!;

    /// <summary>
    /// Compares codes, not references, so any record with the own code counts as own; null never
    /// does.
    /// </summary>
    public static bool IsOwn(Player? player) => player != null && player.code == CachePvp.Code;

    /// <summary>Levels passed and stars won, on Normal, Hard and Hell.</summary>
    public static (int Level, int Stars)[] Campaign(Player player)
    {
        // The text form is preferred, and the older field is decoded only when that text is null
        // or empty.
        var told = string.IsNullOrEmpty(player.levelValueData)
            ? PvpUtil.LevelValueDecode(player.levelValue) : PvpUtil.LevelValueDecodeData(player.levelValueData);
        // Numbers are taken in twos, the level reached and then the stars, so their count must be
        // even. For 5 and 999, level 4 counts as passed and the stars are cut to MaxStar(4).
        return [.. told.Chunk(2).Select(pair => (Level: Passed(pair[0]), Stars: pair[1]))
            .Select(one => (one.Level, Math.Clamp(one.Stars, 0, Math.Max(0, PvpUtil.MaxStar(one.Level)))))];
    }

    public static (int Level, int Stars)[] OwnCampaign()
    {
        var stars = CacheGame.TotalStar();
        string[] difficulties = [GameContext.DIFFICULT_NOMAL, GameContext.DIFFICULT_HARD, GameContext.DIFFICULT_HELL];
        // Each difficulty has two star totals, three places apart: Normal adds stars[0] and
        // stars[3], Hell stars[2] and stars[5]. TotalStar must therefore give at least six
        // numbers.
        return [.. difficulties.Select((difficulty, i) => (Passed(CacheGame.GetMaxLevel(difficulty)), stars[i] + stars[i + difficulties.Length]))];
    }

    public static void ShowRank(PlayerLevel? level, Label title, Picture medal)
    {
        // A missing level or an unknown code gives rank 0, which shows the title for no rank and
        // the picture PVP_rank_0.
        var rank = CachePvp.dictionaryRank.GetValueOrDefault(level?.code ?? "");
        (title.PlainText, medal.Sprite) = (rank > 0 ? $"{(MedalRankTitle)rank} {level!.name}" : ScriptLocalization.title_you_have_no_rank, $"PVP_rank_{rank}");
    }

    public void Show(Player player)
    {
        var isOwn = IsOwn(player);
        var name = isOwn ? CachePvp.Name : player.name;
        // Falls back from the name to the code, and then to the text for the nameless.
        lName.PlainText = !string.IsNullOrEmpty(name) ? name : !string.IsNullOrEmpty(player.code) ? player.code : ScriptLocalization.home_nameless;
        Naming.Active = isOwn && HomeUIManager.Instance != null;
        lId.PlainText = string.IsNullOrEmpty(player.code) ? "" : "id: " + player.code;
        uiAvatar.Show(isOwn ? CachePvp.CurrentAvatar : player.currentAvatar, player.code);
        uiFrame.Show(isOwn ? CachePvp.CurrentFrame : player.currentFrame);

        var vip = CachePvp.GetVipFromVipPoint(player.vip);
        sVipIcon.Object.Active = vip > 0;
        // Pictures count from 0, so VIP 1 uses Icon__VIP_0.
        if (vip > 0) sVipIcon.Sprite = $"Icon__VIP_{vip - 1}";
        var country = player.country?.ToLowerInvariant() ?? "";
        // The country becomes a sprite name only if it has two letters and such a sprite exists;
        // otherwise the flag is hidden.
        sFlag.Object.Active = country.Length == 2 && Sprites.Has(country);
        if (sFlag.Object.Active) sFlag.Sprite = country;

        // A server may keep the purses of others to itself.
        Purse.Active = isOwn || (player.gold, player.diamond, player.energy) != (0, 0, 0);
        ShowPurse(player);
    }

    public void ChooseName() => PopupManager.Instance.ShowRegisterPopup("");

    public void ShowPurse(Player player) =>
        (lGold.Text, lGem.Text, lEnergy.Text) = (GameContext.FormatNumber(player.gold), GameContext.FormatNumber(player.diamond),
            GameContext.FormatNumber(player.energy));

    /// <summary>
    /// The level reached is one beyond the last one passed: 1 gives 0 and 5 gives 4. Anything below
    /// 1 also gives 0, and anything above 302 gives 301.
    /// </summary>
    private static int Passed(int reached) => Math.Clamp(reached, 1, HighestLevel + 1) - 1;
}
