namespace Quorvel.Engine;

/// <summary>Arabic and Hebrew run to the left, numbers and Latin words in them to the right. Letters keep the order of reading, only places change.</summary>
public sealed partial class TextLayout
{
    // How a letter runs: an even number to the right, an odd one to the left; a higher one lies inside of a lower.
    private const int Rightward = 0, Leftward = 1, Inside = 2, Number = 3;

    // Each beside the one that it looks like from the other side.
    private const string Brackets = "()[]{}<>«»";

    private bool _hasLeftward, _beginsLeftward;

    private static bool RunsLeft(char letter) =>
        letter is >= '\u0590' and <= '\u08FF' or >= '\uFB1D' and <= '\uFDFF' or >= '\uFE70' and <= '\uFEFC' && !char.IsDigit(letter);

    /// <summary>Somebody's own words begin at the right if their first one does. The game's texts only hold such names.</summary>
    private void FindWays()
    {
        var text = _plain.AsSpan(0, _plainLength);
        (_hasLeftward, _beginsLeftward) = (false, false);
        foreach (var letter in text) _hasLeftward |= RunsLeft(letter);
        if (!_hasLeftward || !_style.IsPlain) return;
        foreach (var letter in text)
            if (char.IsLetter(letter))
            {
                _beginsLeftward = RunsLeft(letter);
                return;
            }
    }

    /// <summary>Puts the letters of a line, which stand from left to right, where they are read.</summary>
    private void Turn(int start, int end)
    {
        // A blank at the break of a line stays outside of it.
        while (end < _letterCount && end > start && _letters[end - 1].Character == ' ') end--;
        if (end == start) return;
        var ways = WaysOf(start, end);
        var order = Enumerable.Range(0, ways.Length).ToArray();
        for (var depth = Inside; depth >= Leftward; depth--)
            for (var from = 0; from < ways.Length; from++)
            {
                var to = from;
                while (to < ways.Length && ways[to] >= depth) to++;
                Array.Reverse(order, from, to - from);
                from = to;
            }
        var x = _letters[start].Place.X;
        foreach (var i in order)
        {
            ref var letter = ref _letters[start + i];
            (letter.Place.X, letter.RunsLeft) = (x, ways[i] == Leftward);
            x += letter.Advance;
            if (letter.RunsLeft && Brackets.IndexOf(letter.Character) is >= 0 and var at) letter.Glyph = GlyphOf(Brackets[at ^ 1]);
        }
    }

    private int[] WaysOf(int start, int end)
    {
        var (ground, latin) = _beginsLeftward ? (Leftward, Inside) : (Rightward, Rightward);
        var (ways, last) = (new int[end - start], ground);
        for (var i = 0; i < ways.Length; i++)
        {
            var letter = _letters[start + i].Character;
            if (RunsLeft(letter)) ways[i] = last = Leftward;
            else if (char.IsLetter(letter)) ways[i] = last = latin;
            else if (IsNumberAt(start + i, start, end)) ways[i] = last == Leftward ? Number : latin;
            else ways[i] = -1;
        }
        // Blanks and signs go with both neighbours, or with the line where those differ.
        for (var i = 0; i < ways.Length; i++)
        {
            if (ways[i] >= 0) continue;
            var next = i;
            while (next < ways.Length && ways[next] < 0) next++;
            var (before, after) = (i == 0 ? ground : SideOf(i - 1), next == ways.Length ? ground : SideOf(next));
            Array.Fill(ways, before == after ? before : ground, i, next - i);
            i = next;
        }
        return ways;

        // A number among Arabic words is one of them.
        int SideOf(int i) => ways[i] == Number ? Leftward : ways[i];
    }

    /// <summary>A digit, or what stands between two: 21:30.</summary>
    private bool IsNumberAt(int index, int start, int end) => char.IsDigit(_letters[index].Character)
        || index > start && index + 1 < end && _letters[index].Character is ':' or '.' or ',' or '/' or '-'
            && char.IsDigit(_letters[index - 1].Character) && char.IsDigit(_letters[index + 1].Character);
}
