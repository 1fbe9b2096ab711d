using System.Globalization;
using System.Security;
using System.Text;

namespace Quorvel.Game.Kit;

/// <summary>Writes a level that nobody wrote by hand, out of its world's cast, a plan and the kinds of wave. Its number is the seed.</summary>
public sealed partial class LevelGrower
{
    private const int SecondsOfVisit = 40;
    private const float SecondsBeforeRuler = 0.5f;

    /// <summary>In a plan: the boss's wave.</summary>
    internal const string Ruler = "ruler";

    /// <summary>From this level of a world on, these parts bring more than one thing at a time.</summary>
    private const int FirstReinforced = 3;

    /// <summary>From this world on every such wave brings one thing more: by then more blows tell better than harder ones.</summary>
    private const int FirstCrowded = 26;

    /// <summary>The world's exam: all that it has taught, in more company than before. It may well take a second try.</summary>
    private const int Exam = 6;

    private static readonly HashSet<string> Reinforced = ["open", "fight", "hold", "chase", "storm", "mix", "turn", "finale"];

    private readonly StringBuilder _text = new();
    private readonly WorldCast _world;
    private readonly Rng _rng;
    private readonly WaveWriter _writer;

    /// <summary>1 to 7 in its world.</summary>
    private readonly int _place;

    /// <summary>For a mode's level, how many waves of each part the world's levels before it have used: it draws on from there.</summary>
    private readonly Dictionary<string, int> _drawn = [];

    private LevelGrower(int number, int variant = 0)
    {
        _world = WorldCast.Of(GameContext.WorldOf(number));
        _rng = new Rng((ulong)(number + variant * GameContext.TOTAL_LEVEL));
        _place = (number - 1) % GameContext.LevelsInWorld + 1;
        var tempo = _world.Tempo + _place * 0.02f;
        _writer = new WaveWriter(_world, _rng, _place, tempo, _text);
        foreach (var part in _world.Plans.Take(_place - 1).SelectMany(plan => WaveBook.Plans[plan].Parts)) _drawn[part] = _drawn.GetValueOrDefault(part) + 1;
        _drawn["more"] = _place * GameContext.LevelsInWorld;
    }

    /// <summary>The level as the text of a level file: a good start for one by hand.</summary>
    public static string Grow(int number)
    {
        var grower = new LevelGrower(number);
        var plan = WaveBook.Plans[grower._world.Plans[grower._place - 1]];
        var ground = plan.Ground;
        foreach (var wave in WaveDeal.Of(number))
        {
            grower.Write(wave, plan.Rest, ground);
            ground = "";
        }
        if (plan.Parts[^1] == Ruler) grower.WriteRuler();
        return $"<Level idea=\"{SecurityElement.Escape($"{grower._world.Idea} ({plan.Idea})")}\">\n{grower._text}</Level>\n";
    }

    /// <summary>While he is announced and flies in, his heralds keep the player busy.</summary>
    private void WriteRuler()
    {
        var feed = _world.Who("feed");
        var herald = feed[_world.World % feed.Length];
        Wave(SecondsBeforeRuler, $"<Boss enemy=\"{WorldRecipe.Of(_world.World).Boss}\" groundSpeed=\"5\"/>",
            $"<Stream enemy=\"{herald}\" count=\"10\" every=\"0.45\" path=\"Snake\" speed=\"3.4\"/>",
            $"<Stream enemy=\"{herald}\" count=\"10\" every=\"0.45\" path=\"-Snake\" speed=\"3.4\" begin=\"0.2\"/>");
    }

    /// <summary>One wave for a feeder. Its stages pass through the worlds as the campaign's levels do.</summary>
    public static string GrowWave(int stage, int variant)
    {
        var grower = new LevelGrower(Math.Clamp(stage, 1, GameContext.TOTAL_LEVEL), variant + 1);
        string[] parts = ["fight", "hold", "fight", "treasure", "mix", "fight", "finale"];
        grower._drawn["fight"] = stage * 3 + variant;
        grower.Add(parts[(stage * 3 + variant) % parts.Length], rest: 0);
        return grower._text.ToString();
    }

    /// <summary>A level by a mode's own plan, of the world to which that level of the campaign belongs.</summary>
    public static string Grow(int number, int variant, string idea, Action<LevelGrower> plan)
    {
        var grower = new LevelGrower(number, variant);
        plan(grower);
        return $"<Level idea=\"{idea}\">\n{grower._text}</Level>";
    }

    /// <summary>The next wave that the world has for a part.</summary>
    public void Add(string part, float rest = 1, string groundSpeed = "") =>
        Write(new DealtWave(Draw(part), [.. Enumerable.Range(0, ReinforcementsOf(part, _place, _world.World)).Select(_ => Draw("more"))]), rest, groundSpeed);

    private void Write(DealtWave wave, float rest, string groundSpeed) =>
        _writer.Write(wave.Kind.Node, rest, groundSpeed, wave.Reinforcements.SelectMany(kind => kind.Node.Children));

    internal static int ReinforcementsOf(string part, int place, int world) =>
        !Reinforced.Contains(part) ? 0 : (place < FirstReinforced ? 0 : place == Exam && part != "open" ? 2 : 1) + (world >= FirstCrowded ? 1 : 0);

    /// <summary>For a mode's level, the next wave of a part: the world's own first, then the common ones in an order of its own.</summary>
    private WaveKind Draw(string part)
    {
        var common = Shuffled(WaveBook.Kinds.Where(wave => wave.Part == part && _world.Fills(wave)), _world.World);
        var deck = _world.Waves.Where(wave => wave.Part == part).Concat(common).ToArray();
        if (deck.Length == 0) throw new InvalidDataException($"There is no wave for the part {part} in world {_world.World}");
        var turn = _drawn.GetValueOrDefault(part);
        _drawn[part] = turn + 1;
        return deck[turn % deck.Length];
    }

    internal static WaveKind[] Shuffled(IEnumerable<WaveKind> kinds, int seed)
    {
        var (deck, rng) = (kinds.ToArray(), new Rng((ulong)seed));
        for (var i = deck.Length - 1; i > 0; i--) Fu.Swap(ref deck[i], ref deck[rng.Range(0, i + 1)]);
        return deck;
    }

    /// <summary>Which of a part's waves is the next.</summary>
    public void Turn(string part, int turn) => _drawn[part] = turn;

    /// <summary>A wave in the words of a level file.</summary>
    public void Wave(float rest, params ReadOnlySpan<string> turns)
    {
        _text.AppendLine(Line($"  <Wave rest=\"{rest}\">"));
        foreach (var turn in turns) _text.AppendLine("    " + turn);
        _text.AppendLine("  </Wave>");
    }

    private static string Line(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
