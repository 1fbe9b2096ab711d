using System.Security.Cryptography;

namespace Quorvel.Server;

/// <summary>What the server leaves to chance. Nobody can foresee it, unless it was given dice.</summary>
public sealed class Luck(Rng? dice = null)
{
    private const int BytesOfName = 8;

    /// <summary>From 0 up to, not including, that number.</summary>
    public int Below(int end) => dice?.Range(0, end) ?? RandomNumberGenerator.GetInt32(end);

    public bool Percent(int chance) => Below(100) < chance;

    public T[] Shuffle<T>(IEnumerable<T> things)
    {
        T[] mixed = [.. things];
        for (var left = mixed.Length; left > 1; left--)
        {
            var drawn = Below(left);
            (mixed[left - 1], mixed[drawn]) = (mixed[drawn], mixed[left - 1]);
        }
        return mixed;
    }

    /// <summary>One after the other, for who needs only some of many.</summary>
    public IEnumerable<T> Draw<T>(IEnumerable<T> things)
    {
        T[] left = [.. things];
        for (var count = left.Length; count > 0; count--)
        {
            var drawn = count > 1 ? Below(count) : 0;
            yield return left[drawn];
            left[drawn] = left[count - 1];
        }
    }

    public T Pick<T>(IReadOnlyList<T> things) => things[Below(things.Count)];

    /// <summary>For a room or a search: nothing else is called like that.</summary>
    public string Name()
    {
        var bytes = new byte[BytesOfName];
        if (dice == null) RandomNumberGenerator.Fill(bytes);
        else for (var i = 0; i < BytesOfName; i++) bytes[i] = (byte)dice.Range(0, byte.MaxValue + 1);
        return Convert.ToHexStringLower(bytes);
    }
}
