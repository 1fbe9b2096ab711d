/*
 * Writes the translated rules of the war into the page's labels each time the object is enabled.
 * The translations carry placeholders, which are replaced here by a number or by colour tags for
 * the labels. Nothing is cached, so the texts follow what the translations give at that moment.
 */
namespace Quorvel.Game.Social;

/// <summary>Explains the war, day by day.</summary>
public sealed partial class PopupRuleClanWar : Behaviour
{
    private const int Bosses = 4;

    private static readonly (string Name, string Colour)[] Runes =
        [("purple", "982CA8"), ("blue", "D03A3A"), ("red", "D0991E"), ("yellow", "3692C7"), ("green", "86AA2A"), ("orange", "B46416")];

    public Label lCollectionContent = null!, lWarDayContent = null!, lEndGameContent = null!, lTileBoard = null!, lConditionContent = null!,
        lRewardContent = null!;

    /// <summary>The days; the last one is the end game.</summary>
    public Label[] lRounds = [];

    protected override void OnEnable()
    {
        // A war info made just for this, with its phase set to the end game, supplies the number.
        lCollectionContent.Text = Lines("title_a_clan_war_last_5_days_2", "msg_collection_day_2", "msg_collection_day_3_2")
            .WithNumber(new ClanWarInfo { phase = ClanWarInfo.EndGame }.getDay);
        foreach (var (name, colour) in Runes)
            lCollectionContent.Text = lCollectionContent.Text.Replace($"%{{end_{name}}}", "[-]").Replace($"%{{{name}}}", $"[{colour}]");
        lWarDayContent.Text = Lines("msg_war_day_1_2", "msg_war_day_2", "msg_war_day_3").Replace("%{end_yellow}", "[-]").Replace("%{yellow}", "[efc623]");
        lEndGameContent.Text = ScriptLocalization.msg_end_game;
        lTileBoard.Text = ScriptLocalization.msg_the_score_of_round_are_following.Replace("%{number}", $"[c][DDA220]{Bosses}[-][/c]");
        lConditionContent.Text = ScriptLocalization.msg_condition_2;
        lRewardContent.Text = ScriptLocalization.title_each_season_team_trophy_will_be_reset;
        // With five labels the first four get days 1 to 4, and the fifth the end game.
        for (var i = 0; i < lRounds.Length; i++) lRounds[i].Text = i < lRounds.Length - 1 ? DayText.Of(i + 1) : ScriptLocalization.endgame;
    }

    private static string Lines(params string[] terms) => string.Join("\n", terms.Select(term => LocalizationManager.GetTranslation(term).Trim()));
}
