using System.Globalization;
using System.Security;
using System.Text;

namespace Quorvel.Game.Kit;

/// <summary>Writes kinds of wave out as waves of a level file: a world's enemies, paths and shapes take the places of the small words.</summary>
internal sealed class WaveWriter(WorldCast cast, Rng rng, int place, float tempo, StringBuilder text)
{
    private const string Any = "any";
    private const int ToughDrops = 5, ToughFormations = 3, LastBeforeBoss = 6;

    /// <summary>
    /// Health in the first world that a squad takes from somebody who passes. Who has more flies slower, and further apart, but never below this share.
    /// </summary>
    private const float HealthOfPassers = 1800, SlowestShare = 0.5f;

    /// <summary>Streams of more than these grow from level to level, and from world to world.</summary>
    private const int FewEnemies = 4;

    /// <summary>Faster still, and most of the late worlds' fodder would get away.</summary>
    private const float ShareOfTempo = 0.7f;

    private const float MoreWithLevel = 0.05f, MoreWithWorld = 0.006f;

    /// <summary>Of fodder that hunts the ship. A swarm of it runs together into one thick rope that nobody can shoot off or shake off.</summary>
    private const float ShareOfHunters = 0.5f;

    /// <summary>Within a wave the same word means the same.</summary>
    private readonly Dictionary<string, string> _chosen = [];

    public void Write(TemplateNode wave, float rest, string groundSpeed, IEnumerable<TemplateNode> reinforcements)
    {
        _chosen.Clear();
        text.Append(Line($"  <Wave rest=\"{(wave["rest"] is { } own ? float.Parse(own, CultureInfo.InvariantCulture) : 0.4f) * rest:0.##}\">\n"));
        foreach (var turn in wave.Children.Concat(reinforcements))
        {
            Write(turn, "    ", groundSpeed);
            groundSpeed = "";
        }
        text.Append("  </Wave>\n");
    }

    private void Write(TemplateNode node, string indent, string groundSpeed = "")
    {
        text.Append(indent).Append('<').Append(node.Name);
        foreach (var setting in node.Settings)
            text.Append(' ').Append(setting.Name).Append("=\"").Append(SecurityElement.Escape(ValueOf(node, setting))).Append('"');
        if (groundSpeed.Length > 0 && node["groundSpeed"] == null) text.Append(" groundSpeed=\"").Append(groundSpeed).Append('"');
        if (GradeOf(node) is > 0 and var grade) text.Append(" grade=\"").Append(grade).Append('"');
        if (node.Children.Count == 0)
        {
            text.Append("/>\n");
            return;
        }
        text.Append(">\n");
        foreach (var child in node.Children) Write(child, indent + "  ");
        text.Append(indent).Append("</").Append(node.Name).Append(">\n");
    }

    private string ValueOf(TemplateNode node, TemplateSetting setting) => setting.Name switch
    {
        "enemy" or "enemies" => string.Join(' ', setting.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Enemy)),
        "path" when Drifts(node) => "Fall",
        "speed" when Drifts(node) => "0.9",
        "end" when Drifts(node) => "40",
        "path" or "over" or "around" => Choose(setting.Text, cast.Paths),
        "shape" => Choose(setting.Text, cast.Shapes),
        "to" when node.Name == "Fly" => Choose(setting.Text, cast.Shapes),
        "speed" or "speedAround" => Scaled(setting.Text, IsLight(node) ? 1 + (tempo - 1) * ShareOfTempo : PaceOf(node)),
        "every" or "each" => Scaled(setting.Text, 1 / tempo / PaceOf(node)),
        "count" when int.TryParse(setting.Text, out var count) && count > FewEnemies =>
            Line($"{MathF.Round(count * (Hunts(node) ? ShareOfHunters : 1 + MoreWithLevel * (place - 1) + MoreWithWorld * cast.World)):0}"),
        _ => setting.Text,
    };

    /// <summary>"feed:8" keeps its number, "Wasp" its name.</summary>
    private string Enemy(string word)
    {
        var colon = word.IndexOf(':');
        return colon < 0 ? Choose(word, null) : Choose(word[..colon], null) + word[colon..];
    }

    /// <summary>"any" is one of the world's own, "Cross|Swoop" one of these; a number behind a word asks for another one, a minus mirrors it.</summary>
    private string Choose(string word, string[]? own)
    {
        if (word.StartsWith('-')) return Choose(word[1..], own) is var other && other.StartsWith('-') ? other[1..] : "-" + other;
        if (!char.IsLower(word[0]) && !word.Contains('|')) return word;
        // A path and a shape may both be "any".
        var key = own == cast.Shapes ? "shape " + word : word;
        if (_chosen.TryGetValue(key, out var before)) return before;
        var choices = word.Contains('|') ? word.Split('|') : JobOf(word) == Any ? own! : cast.Who(JobOf(word), place);
        if (choices.Length == 0) throw new InvalidDataException($"World {cast.World} has no {word}");
        var others = choices.Except(_chosen.Values).ToArray();
        return _chosen[key] = others.Length > 0 ? others[rng.Range(0, others.Length)] : choices[rng.Range(0, choices.Length)];
    }

    /// <summary>
    /// Later levels of a world bring the tough size of a kind. Fodder and files stay plain: tough, too many of them get away for a victory to count.
    /// </summary>
    private int GradeOf(TemplateNode node)
    {
        if (node["grade"] != null || place > LastBeforeBoss) return 0;
        if (node.Name == "Formation") return place >= ToughFormations ? 1 : 0;
        return node.Name == "Drop" && node["enemy"] is { } enemy && JobOf(enemy) != "feed" && place >= ToughDrops ? 1 : 0;
    }

    /// <summary>A guest that wants saving drifts through, with time to reach it.</summary>
    private bool Drifts(TemplateNode node) =>
        node["enemy"] is { } word && JobOf(word) == "guest" && Templates.Get(Choose(word, null)).Get<EnemyRescueEvent>() != null;

    private bool Hunts(TemplateNode node) => node["enemy"] is { } word && Templates.Get(Choose(word, null)).Get<EnemyBroodMotherChild>() != null;

    /// <summary>Only fodder gets faster from world to world: who takes many hits has to stay in reach for them.</summary>
    private bool IsLight(TemplateNode node) => node["enemy"] is not { } enemy || JobOf(enemy) == "feed" || cast.Who("feed").Contains(enemy);

    /// <summary>A heavy one in a file would be gone before anybody could shoot it down, and with it the third star.</summary>
    private float PaceOf(TemplateNode node) =>
        node.Name == "Stream" && !IsLight(node) && Templates.Get(Choose(node["enemy"]!, null)).Get<BaseEnemy>() is { } enemy
            && BattleContext.EnemyRow(enemy.iDGetData) is { } row
            ? Math.Clamp(HealthOfPassers / row.hp[0], SlowestShare, 1) : 1;

    private static string JobOf(string word) => WorldCast.JobOf(word);

    private static string Scaled(string number, float by) => Line($"{float.Parse(number, CultureInfo.InvariantCulture) * by:0.##}");

    private static string Line(FormattableString line) => line.ToString(CultureInfo.InvariantCulture);
}
