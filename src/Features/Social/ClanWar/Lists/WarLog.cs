using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>The live log, the newest fight on top. Later answers only add what is new, and leave the reader at their place.</summary>
public sealed class InfiniteListLogClanWar : WarPeopleList<ClanWarDayMemberLog, InfiniteItemLogClanWar>
{
    /// <summary>On its own screen lines tell time and rune too.</summary>
    public bool isInPopup { get; set; }

    public List<ClanWarDayMemberLog> listPlayer => originalData;

    protected override string? CodeOf(ClanWarDayMemberLog person) => person.code;

    protected override void ListenForRecords()
    {
        base.ListenForRecords();
        Listen(SCClanWarGetLiveInfo.News, OnClanwarLiveInfo);
    }

    protected override void Fill(InfiniteItemLogClanWar row, ClanWarDayMemberLog line, int index) => row.SetData(line, isInPopup);

    private void OnClanwarLiveInfo(Message<SCClanWarGetLiveInfo> message)
    {
        if (message.Data is not { logs: { } logs }) return;
        // Each day begins a log of its own, with another first fight.
        if (listPlayer.Count == 0 || logs.Count < listPlayer.Count || logs[^1].time != listPlayer[^1].time) Run(Refill(logs));
        else if (logs.Count > listPlayer.Count) AddContent(logs);
    }

    private IEnumerator Refill(List<ClanWarDayMemberLog> logs)
    {
        yield return null;
        InitTableView(logs);
    }

    /// <summary>Whoever reads further down keeps their lines before them.</summary>
    private void AddContent(List<ClanWarDayMemberLog> logs)
    {
        var (added, isAtTop) = (logs.Count - listPlayer.Count, scrollCursor == 0);
        UpdateTableView(logs);
        if (!isAtTop) StayBelow(added);
    }
}

/// <summary>A line of the live log.</summary>
public sealed class InfiniteItemLogClanWar : RecordRow
{
    private const string Teal = "[4dc4bd]", Own = "[fff600]", Other = "[ffffff]", End = "[-]";

    public Label lLog = null!;

    public ClanWarDayMemberLog? m_Player { get; private set; }

    public static string GetNameRune(string? rune) => WarRune.Of(rune)?.Title ?? "";

    public void SetData(ClanWarDayMemberLog line, bool isInPopup)
    {
        m_Player = line;
        var name = TextLayout.Bare(string.IsNullOrEmpty(line.name) ? line.code : line.name);
        var who = $"{(line.clanId == CachePvp.clanId ? Own : Other)}{InBrackets(line.clanName)} {name}{End}{Teal}";
        var time = DateTime.UnixEpoch.AddMilliseconds(line.time).ToString("[HH:mm:ss]", System.Globalization.CultureInfo.InvariantCulture);
        var text = ScriptLocalization.msg_has_deal.Replace("%{name}", isInPopup ? $"{Teal}{time}{End} {who}" : who)
            .Replace("%{value}", $"{End}{GameContext.FormatNumber(line.damage)}{Teal}");
        lLog.Text = isInPopup && !string.IsNullOrEmpty(line.rune)
            ? $"{text}{End} {ScriptLocalization.title_with.BeforeValue()}[00ccff]{GetNameRune(line.rune)}{End}" : text + End;
    }

    /// <summary>A clan called "ff0000" would colour the line, and the mark of a computer's clan brings brackets of its own.</summary>
    private static string InBrackets(string? name) => TextLayout.Bare($"[{TextLayout.Bare(name).Replace("[", "").Replace("]", "")}]");
}

public sealed class InfiniteSectionLogClanWar : RecordSection;
