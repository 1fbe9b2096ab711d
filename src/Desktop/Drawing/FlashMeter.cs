namespace Quorvel.Desktop;

/// <summary>
/// Counts how often a quarter of any field of the screen turns bright and dark again, or red and back, within a second. More than three such flashes can
/// bring on a fit: broadcasters and web pages keep to that limit. A field is what the eye sees sharply of a screen at arm's length.
/// Light that only wanders, as rows of shots do, leaves one spot for the next: within a patch of the field what it adds and what it takes cancel out.
/// But each spot on its way flickers, so it may not fill the screen: stripes that drift are held to a share of it.
/// </summary>
/// <param name="width">Of the pictures, which show the whole screen. They may be small, for only areas count.</param>
public sealed class FlashMeter(int width, int height, int picturesPerSecond = 60)
{
    /// <summary>Two opposing changes are a flash.</summary>
    public const int MostChanges = 6;

    /// <summary>Of the screen, whose spots may each change more often than that, whatever their neighbours do.</summary>
    public const float MostRestless = 0.4f;

    private const float FieldWidth = 341f / 768, FieldHeight = 256f / 768, ShareOfField = 0.25f;

    /// <summary>Of a field.</summary>
    private const int PatchesAcross = 3, PatchesDown = 2;

    /// <summary>What changes within this time is seen as one.</summary>
    private const float SecondsOfChange = 0.05f;

    /// <summary>So many pixels a side are one spot, or every detail of what shakes would seem to flash.</summary>
    private const int Spot = 4;

    private static readonly float[] Linear = [.. Enumerable.Range(0, 256).Select(level => level / 255f)
        .Select(level => level <= 0.04045f ? level / 12.92f : MathF.Pow((level + 0.055f) / 1.055f, 2.4f))];

    private readonly int _wide = width / Spot, _high = height / Spot;
    private readonly Turns _light = new(width / Spot * (height / Spot), 0.1f), _red = new(width / Spot * (height / Spot), 20 / 320f);
    private readonly Field[] _fields = [.. FieldsOf(width / Spot, height / Spot, Math.Max(1, (int)(picturesPerSecond * SecondsOfChange)))];
    private long _picture;

    /// <summary>The most opposing changes within a second, so far.</summary>
    public int Changes { get; private set; }

    /// <summary>The same of red.</summary>
    public int RedChanges { get; private set; }

    /// <summary>The largest share of the screen that flickered spot by spot, so far.</summary>
    public float Restless { get; private set; }

    /// <summary>Whether that is more than anybody should be shown.</summary>
    public bool Harms => Fault != null;

    public string? Fault => Math.Max(Changes, RedChanges) > MostChanges ? $"more than {MostChanges / 2} flashes"
        : Restless > MostRestless ? $"more than {100 * MostRestless:0} % of the screen flickers" : null;

    /// <param name="pixels">Four bytes each: red, green, blue and one that does not count.</param>
    public void Add(ReadOnlySpan<byte> pixels)
    {
        _light.HasAny = _red.HasAny = false;
        for (var spot = 0; spot < _wide * _high; spot++)
        {
            var colour = ColourOf(pixels, spot % _wide * Spot, spot / _wide * Spot);
            var (light, red) = (Vector3.Dot(colour, new(0.2126f, 0.7152f, 0.0722f)), MathF.Max(0, colour.X - colour.Y - colour.Z));
            // Between two bright states nobody is dazzled; and only a change from or to a full red counts as one of red.
            var (isDim, isRed) = (light < 0.8f, colour.X > 0 && colour.X >= 0.8f * (colour.X + colour.Y + colour.Z));
            _light.Take(spot, light, isDim, isFirst: _picture == 0);
            _red.Take(spot, red, isRed, isFirst: _picture == 0);
        }
        _picture++;
        Restless = Math.Max(Restless, Math.Max(_light.CountRestless(_picture, picturesPerSecond), _red.CountRestless(_picture, picturesPerSecond))
            / (float)(_wide * _high));
        foreach (var field in _fields)
        {
            Changes = Math.Max(Changes, field.Light.Count(_light, field, _wide, _picture, picturesPerSecond));
            RedChanges = Math.Max(RedChanges, field.Red.Count(_red, field, _wide, _picture, picturesPerSecond));
        }
    }

    private Vector3 ColourOf(ReadOnlySpan<byte> pixels, int left, int top)
    {
        var sum = Vector3.Zero;
        for (var y = top; y < top + Spot; y++)
            for (var at = 4 * (y * width + left); at < 4 * (y * width + left + Spot); at += 4)
                sum += new Vector3(Linear[pixels[at]], Linear[pixels[at + 1]], Linear[pixels[at + 2]]);
        return sum / (Spot * Spot);
    }

    /// <summary>They overlap, so that none of the screen's own places falls between two.</summary>
    private static IEnumerable<Field> FieldsOf(int width, int height, int pictures)
    {
        var (wide, high) = (Math.Min(width, (int)(height * FieldWidth)), (int)(height * FieldHeight));
        const int across = 3, down = 9;
        for (var row = 0; row < down; row++)
            for (var column = 0; column < across; column++)
                yield return new Field((width - wide) * column / (across - 1), (height - high) * row / (down - 1), wide, high, pictures);
    }

    private sealed class Field(int left, int top, int wide, int high, int pictures)
    {
        public readonly Swings Light = new(pictures), Red = new(pictures);
        public readonly int Left = left, Top = top, Wide = wide, High = high;
    }

    /// <summary>Which way each spot last went, and how far it has come.</summary>
    private sealed class Turns(int count, float least)
    {
        private readonly float[] _end = new float[count];
        private readonly bool[] _counted = new bool[count];
        private readonly sbyte[] _way = new sbyte[count];
        private readonly long[,] _last = new long[count, MostChanges + 1];
        private readonly int[] _changes = new int[count];

        /// <summary>Up or down since the picture before; mostly neither.</summary>
        public readonly sbyte[] Now = new sbyte[count];

        public bool HasAny { get; set; }

        public void Take(int spot, float value, bool counts, bool isFirst)
        {
            Now[spot] = 0;
            var step = value - _end[spot];
            if (!isFirst && step * _way[spot] <= 0)
            {
                if (MathF.Abs(step) < least) return;
                _way[spot] = (sbyte)MathF.Sign(step);
                if (counts || _counted[spot]) (Now[spot], HasAny) = (_way[spot], true);
            }
            (_end[spot], _counted[spot]) = (value, counts);
        }

        /// <summary>How many spots changed more often within the last second than a field may.</summary>
        public int CountRestless(long picture, int picturesPerSecond)
        {
            var restless = 0;
            for (var spot = 0; spot < count; spot++)
            {
                if (Now[spot] != 0) _last[spot, _changes[spot]++ % (MostChanges + 1)] = picture;
                // The oldest that is kept lies where the next one will.
                if (_changes[spot] > MostChanges && _last[spot, _changes[spot] % (MostChanges + 1)] > picture - picturesPerSecond) restless++;
            }
            return restless;
        }
    }

    /// <summary>One field's changes, up and down in turn.</summary>
    private sealed class Swings(int pictures)
    {
        private readonly int[,] _gains = new int[PatchesAcross * PatchesDown, pictures];
        private readonly Queue<long> _changes = [];
        private int _way;

        /// <summary>Answers how many there were in the last second.</summary>
        public int Count(Turns turns, Field field, int width, long picture, int picturesPerSecond)
        {
            var place = (int)(picture % pictures);
            for (var patch = 0; patch < PatchesAcross * PatchesDown; patch++) _gains[patch, place] = 0;
            while (_changes.Count > 0 && _changes.Peek() <= picture - picturesPerSecond) _changes.Dequeue();
            if (!turns.HasAny) return _changes.Count;
            var (up, down) = (0, 0);
            for (var y = 0; y < field.High; y++)
                for (var x = 0; x < field.Wide; x++)
                {
                    var way = turns.Now[(field.Top + y) * width + field.Left + x];
                    if (way > 0) up++;
                    else if (way < 0) down++;
                    _gains[y * PatchesDown / field.High * PatchesAcross + x * PatchesAcross / field.Wide, place] += way;
                }
            var (gained, lost) = Sum();
            var least = ShareOfField * field.Wide * field.High;
            // Nothing wanders so far from one picture to the next: so much at once is a fine pattern that swaps its light and dark.
            if (_way <= 0 && Math.Max(gained, up) >= least) Turn(1, picture);
            else if (_way >= 0 && Math.Max(lost, down) >= least) Turn(-1, picture);
            return _changes.Count;
        }

        private (int Gained, int Lost) Sum()
        {
            var (gained, lost) = (0, 0);
            for (var patch = 0; patch < PatchesAcross * PatchesDown; patch++)
            {
                var gain = 0;
                for (var place = 0; place < pictures; place++) gain += _gains[patch, place];
                if (gain > 0) gained += gain;
                else lost -= gain;
            }
            return (gained, lost);
        }

        private void Turn(int way, long picture)
        {
            _way = way;
            _changes.Enqueue(picture);
            Array.Clear(_gains);
        }
    }
}
