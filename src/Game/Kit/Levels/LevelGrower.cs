using System.Globalization;
using System.Text;

namespace Quorvel.Game.Kit;

/// <summary>Writes a level that nobody wrote by hand: one idea, shown alone, then mixed, then turned against the player. Its number is the seed.</summary>
public sealed partial class LevelGrower
{
    private const int LevelsInWorld = 7, SecondsOfVisit = 40;

    private readonly StringBuilder _text = new();
    private readonly WorldCast _world;
    private readonly Rng _rng;

    /// <summary>1 to 7 in its world.</summary>
    private readonly int _place;
    private readonly float _tempo;

    private LevelGrower(int number, int variant = 0)
    {
        var world = GameContext.WorldOf(number);
        _world = WorldCast.Of(world);
        _rng = new Rng((ulong)(number + variant * GameContext.TOTAL_LEVEL));
        _place = (number - 1) % LevelsInWorld + 1;
        _tempo = _world.Tempo + _place * 0.02f;
    }

    /// <summary>The level as the text of a level file: a good start for one by hand.</summary>
    public static string Grow(int number)
    {
        var grower = new LevelGrower(number);
        grower.Write();
        return grower._text.ToString();
    }

    /// <summary>One wave for a feeder. Its stages pass through the worlds as the campaign's levels do.</summary>
    public static string GrowWave(int stage, int variant)
    {
        var grower = new LevelGrower(Math.Clamp(stage, 1, GameContext.TOTAL_LEVEL), variant + 1);
        var world = grower._world;
        Action[] kinds = [grower.Shapes, world.Snake.Length > 0 ? grower.Snakes : grower.Ring, grower.Pincers, grower.Blocks, () => grower.Mixed(grower.Pick(world.Press)), grower.Reward, grower.Finale];
        kinds[(stage * 3 + variant) % kinds.Length]();
        return grower._text.ToString();
    }

    /// <summary>A level of one wave that shows one kind of enemy; in a formation if its trick comes only when it is sent out.</summary>
    public static string GrowAround(string kind)
    {
        var grower = new LevelGrower(1);
        if (Templates.Get(kind).Get<ISnakePart>() != null) grower.Wave(0, $"<Snake enemy=\"{kind}\" count=\"7\" every=\"0.17\"/>");
        else if (Templates.Get(kind).Get<EnemyHabits>() is { WhenSent.Empty: false, Opens.Empty: true, Acts.Empty: true }) grower.Wave(0, grower.Formation(kind, kind, send: 2));
        else grower.Wave(0, Visit(kind, "1.2,-0.5"), Place("Supply", "-2.6,0.6 -1,-2", begin: 0.5f, end: SecondsOfVisit));
        return $"<Level idea=\"All about {kind}\">\n{grower._text}</Level>";
    }

    private void Write()
    {
        var idea = Pick(_place % 2 == 0 ? _world.Press : _world.Deny);
        _text.AppendLine($"<Level idea=\"All about {idea}\">");
        Action[] middle = [Shapes, _world.Snake.Length > 0 ? Snakes : Ring, Pincers, Blocks, () => Mixed(idea)];
        for (var i = middle.Length - 1; i > 0; i--) Fu.Swap(ref middle[i], ref middle[_rng.Range(0, i + 1)]);
        Opening();
        if (_place == LevelsInWorld)
        {
            // A victory counts only with most enemies down, and few come before a boss: a formation that stays gives the player that share.
            Shapes();
            Reward();
            Wave(2, $"<Boss enemy=\"{WorldRecipe.Of(_world.World).Boss}\" groundSpeed=\"5\"/>");
        }
        else
        {
            Shown(idea);
            middle[0]();
            middle[1]();
            Reward();
            middle[2]();
            if (_world.Guests.Length > 0) Guest(_world.Guests[(_place - 1) % _world.Guests.Length]);
            else middle[3]();
            Finale();
        }
        _text.AppendLine("</Level>");
    }

    private void Opening()
    {
        var (feed, path) = (Pick(_world.Feed), Pick(_world.Paths));
        Wave(0, Stream(feed, 8, path), Stream(feed, 8, Mirrored(path), begin: 2));
    }

    private void Shown(string idea) => Wave(0.5f, Place(idea, "-1.8,0.5 1.8,0.5"), Stream(Pick(_world.Feed), 7, Pick(_world.Paths), begin: 4));

    private void Guest(string kind) => Wave(0.5f, Visit(kind, "0,-0.5"), Stream(Pick(_world.Feed), 6, Pick(_world.Paths), begin: 5));

    private void Shapes() =>
        Wave(0, Formation(Pick(_world.Feed), Pick(_world.Challenge), 2), Stream(Pick(_world.Press), 3, Pick(_world.Paths), begin: 6));

    private void Ring()
    {
        var around = Pick(["Circle", "Oval", "Eight", "Diamond"]);
        Wave(0, Place(Pick(_world.Challenge), "0,-1"),
            Line($"<Circle enemies=\"{Pick(_world.Feed)}:8\" every=\"0.3\" over=\"ToCircle\" around=\"{around}\" middle=\"0,4\" speed=\"5\" speedAround=\"{3 * _tempo:0.##}\" send=\"2\" each=\"1.5\" begin=\"1.5\" end=\"20\"/>"));
    }

    private void Snakes() => Wave(0, Line($"<Snake enemy=\"{_world.Snake}\" count=\"{6 + _place}\" every=\"0.17\"/>"), Stream(Pick(_world.Feed), 8, Pick(_world.Paths), begin: 3));

    private void Pincers()
    {
        var (press, path) = (Pick(_world.Press), Pick(["Cross", "Swoop", "Funnel", "Stairs", "Pounce"]));
        Wave(0, Stream(press, 3, path), Stream(press, 3, "-" + path, begin: 1.5f), Stream(Pick(_world.Feed), 8, Pick(_world.Paths), begin: 4), Stream(press, 4, path, begin: 7, from: "Hard"));
    }

    private void Blocks()
    {
        var feed = Pick(_world.Feed);
        Wave(0, Place(Pick(_world.Deny), "-2.9,0.6 2.9,0.6"), Stream(feed, 7, "Snake", begin: 2), Stream(feed, 7, "Bow", begin: 5), Place(Pick(_world.Deny), "0,1.6", begin: 4, from: "Hell"));
    }

    private void Mixed(string idea) =>
        Wave(0.5f, Stream(idea, 3, Pick(_world.Paths)), Stream(Pick(_world.Press), 2, Pick(_world.Paths), begin: 3), Formation(Pick(_world.Feed), idea, 1, begin: 5));

    private void Reward() => Wave(1, Stream(Pick(_world.Feed), 10, "Spiral"), Line(
        $"<Group enemies=\"{Pick(_world.Feed)}\" shape=\"{Pick(_world.Shapes)}\" at=\"0,10\" end=\"14\" begin=\"2\"><Move to=\"0,4\"/><Spin by=\"180\" seconds=\"2\"/><Move to=\"0,-10.5\" seconds=\"5\" ease=\"InQuad\"/></Group>"));

    private void Finale() =>
        Wave(0.5f, Place(Pick(_world.Challenge), "-2,-0.4 2,-0.4"), Formation(Pick(_world.Feed), Pick(_world.Press), 2, begin: 1.5f), Stream(Pick(_world.Feed), 9, Pick(_world.Paths), begin: 8));

    private void Wave(float rest, params ReadOnlySpan<string> turns)
    {
        _text.AppendLine(Line($"  <Wave rest=\"{rest}\">"));
        foreach (var turn in turns) _text.AppendLine("    " + turn);
        _text.AppendLine("  </Wave>");
    }

    /// <summary>Later levels of a world bring the tough size of a kind; the boss's own warms up with the plain one.</summary>
    private int Grade(int fromPlace) => _place >= fromPlace && _place < LevelsInWorld ? 1 : 0;

    /// <summary>Fodder that only flies past stays plain: tough, too much of it gets away for a victory to count.</summary>
    private string Stream(string enemy, int count, string path, float begin = 0, string from = "Normal") => Line(
        $"<Stream enemy=\"{enemy}\" count=\"{count}\" every=\"{Math.Min(1, 2.8f / count) / _tempo:0.##}\" path=\"{path}\" speed=\"{4 * _tempo:0.##}\" begin=\"{begin}\" from=\"{from}\" grade=\"{(_world.Feed.Contains(enemy) ? 0 : Grade(5))}\"/>");

    private static string Place(string enemy, string places, float begin = 0, string from = "Normal", int end = 20) => Line(
        $"<Drop enemy=\"{enemy}\" places=\"{places}\" every=\"0.4\" path=\"Arrive\" speed=\"3\" begin=\"{begin}\" end=\"{end}\" from=\"{from}\"/>");

    /// <summary>One alone, with time for its trick and for the answer to it. One that wants saving drifts through.</summary>
    private static string Visit(string enemy, string place) => Templates.Get(enemy).Get<EnemyRescueEvent>() == null
        ? Place(enemy, place, end: SecondsOfVisit)
        : Line($"<Drop enemy=\"{enemy}\" places=\"{place}\" path=\"Fall\" speed=\"0.9\" end=\"{SecondsOfVisit}\"/>");

    private string Formation(string first, string second, int send, float begin = 0)
    {
        var way = Pick(["Bow", "Dip", "-Bow", "-Dip", "Hook", "-Hook"]);
        return Line($"<Formation enemies=\"{first} {second}\" send=\"{send}\" each=\"{1.7f / _tempo:0.##}\" begin=\"{begin}\" end=\"22\" grade=\"{Grade(3)}\">")
            + Line($"<Fly to=\"{Pick(_world.Shapes)}\" over=\"{way}\" speed=\"{7 * _tempo:0.##}\" hold=\"5\"/><Fly to=\"{Pick(_world.Shapes)}\" hold=\"8\"/></Formation>");
    }

    private string Pick(ReadOnlySpan<string> names) => names[_rng.Range(0, names.Length)];

    private static string Mirrored(string path) => path.StartsWith('-') ? path[1..] : "-" + path;

    private static string Line(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
