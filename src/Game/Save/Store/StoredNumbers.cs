using System.Globalization;

namespace Quorvel.Game.Save;

/// <summary>Lists of numbers kept as a text like "1;2;3".</summary>
public static class StoredNumbers
{
    public static string Write(IEnumerable<int> numbers) => string.Join(';', numbers);

    /// <summary>What is no number is left out.</summary>
    public static List<int> Read(string text)
    {
        var numbers = new List<int>();
        foreach (var part in text.Split(';', StringSplitOptions.RemoveEmptyEntries))
        {
            if (int.TryParse(part, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)) numbers.Add(number);
            else Log.Warn($"The saved list \"{text}\" holds what is no number");
        }
        return numbers;
    }

    public static string With(string text, int number) => Write(Read(text).Append(number).Distinct());
}
