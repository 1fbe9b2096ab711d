/*
 * Writes a player's or clan member's identity into the widgets of a row. SetInfo for a Player
 * fills everything, presence included, while the two clan war overloads go through SetMember,
 * which fills a smaller set. Both paths end in ShowName, which colours the name by VIP level and
 * keeps the label's first look in _plainName, so that a row can be reused for somebody else. The
 * show flags are read on each SetInfo for a Player, so they must be set before it.
 */
namespace Quorvel.Game.Ui;

/// <summary>Who a row is about: portrait, flag, name, id, clan, badges and whether the player is there.</summary>
public sealed partial class InfiniteItemGeneralInfo : Behaviour
{
    private const string Grey = "[c][828283]", White = "[c][FFFFFF]";
    private const string Hidden = "????????????????";
    private const string FlagOfNobody = "flag_us";

    private static readonly Colour Faint = Colour.White.WithAlpha(85 / 255f);

    public Label lName = null!, lIdAndTeam = null!, lTeamExtra = null!;
    public Picture sFlag = null!;

    /// <summary>Its parent holds all that tells of being online.</summary>
    public Label lOnline = null!;

    public Label lOffline = null!;
    public SceneObject sOnline = null!, sOffline = null!;
    public UIAvatar uiAvatar = null!;
    public UIFrame uiFrame = null!;
    public RankVipInfo rankvip = null!;
    public Table verticalLayout = null!;
    public Picture? bg;

    /// <summary>
    /// The first shows or hides the whole presence group; the second chooses icons instead of
    /// labels within it.
    /// </summary>
    public bool showOnlineStatus, showOnlineIcon;
    public bool showTeam = true;
    public bool showTeamExtra;
    public string test3Cham = "";

    public Colour nameVip15 = new(0.945f, 0.792f, 0.066f), nameVip15Outline = new(0.717f, 0.259f, 0);
    public Colour nameVip10 = new(0.396f, 0.992f, 1), nameVip10Outline = new(0.082f, 0.372f, 0.96f);
    public Colour nameVip7 = new(0.709f, 0.631f, 0.478f), nameVip7Outline = new(0.423f, 0.141f, 0.09f);

    /// <summary>
    /// Taken from the label once, before the first name is coloured. Read later, it could hold the
    /// VIP colours of the player shown before.
    /// </summary>
    private (Colour Tint, Colour OutlineColour, float Outline)? _plainName;

    /// <summary>Their letters are too fine for grey.</summary>
    private static bool IsEastAsian =>
        LocalizationManager.CurrentLanguage is "Korean" or "Japanese" || LocalizationManager.CurrentLanguage.StartsWith("Chinese", StringComparison.Ordinal);

    /// <summary>The country comes from another player: it may pick among flags only.</summary>
    public static string FlagOf(string? country, string orElse = FlagOfNobody) =>
        country?.ToLowerInvariant() is { Length: 2 } code && Sprites.Has(code) ? code : orElse;

    public void SetInfo(Player? player)
    {
        // Null leaves the row showing whatever it showed before.
        if (player == null) return;
        SetUnAnonymous();
        SetName(player);
        if (showTeam) lIdAndTeam.CheckAndSetLongText(Line(ScriptLocalization.id_key, TextLayout.Bare(player.code)));
        lTeamExtra.Object.Active = showTeamExtra;
        if (showTeamExtra)
            lTeamExtra.CheckAndSetLongText(Line(ScriptLocalization.clan,
                string.IsNullOrEmpty(player.playerClan?.name) ? Grey + ScriptLocalization.title_none : Bright(player.playerClan.name)));
        ShowFlag(player.country);
        ShowPresence(player);
        uiAvatar.Show(player.currentAvatar, player.code);
        rankvip.SetInfo(player);
    }

    public void SetInfo(ClanWarHistoryMemberInfo member) => SetMember(member, member.vip);

    /// <summary>
    /// The vip is given as 0 for contributors, whatever the member.
    /// </summary>
    public void SetInfo(ClanWarContributorMemberInfo member) => SetMember(member, vip: 0);

    public void SetName(Player? player)
    {
        if (player == null) return;
        // player.vip counts points here, and ShowName wants a level, hence the conversion. The
        // digits appear only if both name and code are missing.
        ShowName(string.IsNullOrEmpty(player.name) && string.IsNullOrEmpty(player.code) ? "11111111" : NameOf(player.name, player.code),
            CachePvp.GetVipFromVipPoint(player.vip));
        uiFrame.Show(player.currentFrame);
    }

    public void SetUnAnonymous()
    {
        rankvip.Object.Active = sFlag.Object.Active = true;
        sFlag.Tint = Colour.White;
    }

    /// <summary>
    /// Without a name the code stands in, in lower case: "AB12" becomes "ab12 ". The space at the
    /// end is added in either case.
    /// </summary>
    private static string NameOf(string? name, string? code) => (string.IsNullOrEmpty(name) ? code?.ToLowerInvariant() : name) + " ";

    private static string Line(string caption, string text) => $"{(IsEastAsian ? "" : Grey)}{caption.Caption()}{text}";

    /// <summary>
    /// White is needed only against the grey that Line puts in front; East Asian lines have no
    /// grey, so they get neither tag.
    /// </summary>
    private static string Bright(string? text) => (IsEastAsian ? "" : White) + TextLayout.Bare(text);

    private static string Since(long milliseconds)
    {
        // The clock is in seconds and the argument in milliseconds. An update 30 seconds ago, or
        // one ahead of the clock, counts as 1 minute; 90 minutes read as 1 hour and 2879 minutes
        // as 1 day, since the divisions round down.
        var minutes = Math.Max(1, (TimeServer.totalSeconds - milliseconds / 1000) / 60);
        return minutes >= 24 * 60 ? TimeUnits.Days(minutes / (24 * 60)) : minutes >= 60 ? TimeUnits.Hours(minutes / 60) : TimeUnits.Minutes(minutes);
    }

    /// <summary>
    /// Leaves the presence widgets and lTeamExtra untouched. The name stays plain even for a member
    /// with vip, because its level is passed as 0; the vip goes to the badge alone.
    /// </summary>
    private void SetMember(ClanWarMemberInfo member, int vip)
    {
        SetUnAnonymous();
        ShowName(NameOf(member.name, member.code), vipLevel: 0);
        lIdAndTeam.CheckAndSetLongText(Line(ScriptLocalization.id_key, Bright(member.code)));
        uiAvatar.Show(member.currentAvatar, member.code);
        uiFrame.Show(member.currentFrame);
        ShowFlag(member.country);
        rankvip.SetVip(vip).SetRankVialevel(null);
    }

    private void ShowName(string name, int vipLevel)
    {
        var plain = _plainName ??= (lName.Tint, lName.OutlineColour, lName.Outline);
        lName.Fit = TextFit.Cut;
        lName.PlainText = name;
        (lName.Tint, lName.OutlineColour, lName.Outline) = vipLevel switch
        {
            >= 15 => (nameVip15, nameVip15Outline, plain.Outline),
            >= 10 => (nameVip10, nameVip10Outline, plain.Outline),
            >= 7 => (nameVip7, nameVip7Outline, plain.Outline),
            _ => plain with { Outline = 0 },
        };
    }

    private void ShowFlag(string? country) => sFlag.Sprite = FlagOf(country);

    private void ShowPresence(Player player)
    {
        // Switched before the early return, so that a reused row also hides a presence shown
        // earlier.
        lOnline.Object.Parent!.Active = showOnlineStatus;
        if (!showOnlineStatus) return;
        // Of the four, just one is active: icon or label by showOnlineIcon, online or offline by
        // the player.
        lOnline.Object.Active = !showOnlineIcon && !player.offline;
        lOffline.Object.Active = !showOnlineIcon && player.offline;
        sOnline.Active = showOnlineIcon && !player.offline;
        sOffline.Active = showOnlineIcon && player.offline;
        if (lOffline.Object.Active) lOffline.Text = $"{ScriptLocalization.offline} {Since(player.lastUpdate)}";
    }
}
