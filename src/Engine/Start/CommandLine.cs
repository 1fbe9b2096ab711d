using System.CommandLine;
using System.CommandLine.Invocation;
using System.CommandLine.Parsing;
using System.Globalization;
using System.Numerics;

namespace Quorvel.Engine;

/// <summary>
/// What may stand behind a program's name. An option that is not described is for the program's own processes: --help is silent of it.
/// </summary>
public static class CommandLine
{
    public const int Misspelt = 2;

    /// <summary>Of the names there are, where none is near to what was said.</summary>
    private const int MostTold = 12;

    public static Option<bool> Flag(string name, string? does = null) => new(name) { Description = does, Hidden = does == null };

    public static Option<string> Text(string name, string? does = null, bool isNeeded = false) =>
        new(name) { Description = does, Hidden = does == null, Required = isNeeded };

    /// <summary>Written with a point in every country.</summary>
    public static Option<T> Number<T>(string name, string? does = null) where T : struct, INumber<T> =>
        new(name) { Description = does, Hidden = does == null, CustomParser = Read<T> };

    public static Option<T> Number<T>(string name, string? does, T usual) where T : struct, INumber<T> =>
        new(name) { Description = does, Hidden = does == null, CustomParser = Read<T>, DefaultValueFactory = _ => usual };

    /// <summary>One of these words. Each stands in quotation marks where it tells what it does.</summary>
    public static Option<string> Choice(string name, string does, params string[] known)
    {
        var option = Text(name, does);
        option.Validators.Add(found => Check(found, found.Tokens.Select(token => token.Value), known));
        return option;
    }

    /// <summary>Names with commas between them.</summary>
    public static Option<string[]> List(string name, string does, Func<IEnumerable<string>>? known = null)
    {
        var option = new Option<string[]>(name)
        {
            Description = does, Arity = ArgumentArity.ExactlyOne, DefaultValueFactory = _ => [],
            CustomParser = found => found.Tokens[0].Value.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries),
        };
        if (known != null) option.Validators.Add(found => Check(found, found.GetValueOrDefault<string[]>(), known()));
        return option;
    }

    /// <summary>Takes no number that is less or more.</summary>
    public static Option<int> Between(this Option<int> option, int least, int most = int.MaxValue)
    {
        option.Validators.Add(found => Check(found, option.Name, least, most));
        return option;
    }

    public static Argument<int> Between(this Argument<int> argument, int least, int most = int.MaxValue)
    {
        argument.Validators.Add(found => Check(found, argument.Name, least, most));
        return argument;
    }

    /// <summary>Names, as many as one likes. Where all are known, no other is taken.</summary>
    public static Argument<string[]> Names(string name, string does, Func<IEnumerable<string>>? known = null)
    {
        var names = new Argument<string[]>(name) { Description = does, Arity = ArgumentArity.ZeroOrMore };
        names.Validators.Add(found => Check(found, known));
        return names;
    }

    public static Argument<string> Name(string name, string does, Func<IEnumerable<string>>? known = null)
    {
        var one = new Argument<string>(name) { Description = does, Arity = ArgumentArity.ZeroOrOne };
        one.Validators.Add(found => Check(found, known));
        return one;
    }

    public static Argument<int> Count(string name, string does, int usual) => new(name)
    {
        Description = does, CustomParser = Read<int>, DefaultValueFactory = _ => usual,
    };

    public static bool Has(this ParseResult asked, Option option) => asked.GetResult(option) is { Implicit: false };

    public static string Said(this ParseResult asked, Option<string> option) => asked.GetValue(option) ?? "";

    public static T Said<T>(this ParseResult asked, Option<T> option, T otherwise) where T : struct =>
        asked.Has(option) ? asked.GetValue(option) : otherwise;

    /// <summary>Those of them that are asked for, to pass on.</summary>
    public static IEnumerable<string> Flags(this ParseResult asked, params Option<bool>[] flags) => flags.Where(asked.GetValue).Select(flag => flag.Name);

    /// <summary>Runs what is asked for, and answers the program's exit code.</summary>
    public static int Run(Command program, IReadOnlyList<string> arguments)
    {
        // Behind "dotnet run" it stands before the command, and is copied from there.
        var asked = program.Parse(arguments.SkipWhile(word => word == "--").ToList());
        if (RefusalOf(asked) is not { } refusal) return asked.Invoke(new InvocationConfiguration { EnableDefaultExceptionHandler = false });
        Console.Error.WriteLine(refusal);
        return Misspelt;
    }

    /// <summary>Why it is not understood, with the nearest that would be; none for what is.</summary>
    public static string? RefusalOf(ParseResult asked)
    {
        if (asked.Action is not ParseErrorAction) return null;
        // A misspelt option takes the place of a name, and the name is then one too many.
        if (asked.Errors.FirstOrDefault(error => error.SymbolResult is ArgumentResult) is { } first) return first.Message;
        return asked.UnmatchedTokens is [var word, ..] ? Unknown(word, asked.CommandResult) : asked.Errors[0].Message;
    }

    /// <summary>For names that are known only while the command runs: tells the first that is none of them, and answers whether there was one.</summary>
    public static bool HasUnknown(IEnumerable<string> names, IReadOnlyCollection<string> known)
    {
        if (names.FirstOrDefault(name => !known.Contains(name)) is not { } unknown) return false;
        Console.Error.WriteLine(Unknown(unknown, known));
        return true;
    }

    private static T Read<T>(ArgumentResult found) where T : struct, INumber<T>
    {
        var text = found.Tokens[0].Value;
        if (IsNumber<T>(text, out var number)) return number;
        if (text.StartsWith('-') && found.Parent is CommandResult command)
        {
            found.AddError(Unknown(text, command));
            return default;
        }
        var whole = typeof(T) != typeof(double) ? "a whole number" : "a number";
        found.AddError($"{(found.Parent is OptionResult option ? option.Option.Name : found.Argument.Name)} is {whole}, and \"{text}\" is none.");
        return default;
    }

    private static bool IsNumber<T>(string text, out T number) where T : struct, INumber<T> =>
        T.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number);

    /// <summary>A misspelt option would pass for a name.</summary>
    private static void Check(ArgumentResult found, Func<IEnumerable<string>>? known)
    {
        foreach (var word in found.Tokens.Select(token => token.Value))
        {
            if (word.StartsWith('-') && found.Parent is CommandResult command) found.AddError(Unknown(word, command));
            else if (known != null && !known().Contains(word)) found.AddError(Unknown(word, known()));
        }
    }

    private static void Check(OptionResult found, IEnumerable<string> words, IEnumerable<string> known)
    {
        var all = known.ToList();
        foreach (var word in words.Where(word => !all.Contains(word))) found.AddError(Unknown(word, all));
    }

    // What is no number is told by whoever reads it: to ask for its value here would end the program.
    private static void Check(SymbolResult found, string name, int least, int most)
    {
        if (found.Tokens is [var word] && IsNumber<int>(word.Value, out var number) && (number < least || number > most))
            found.AddError($"{name} is {(most == int.MaxValue ? $"at least {least}" : $"between {least} and {most}")}.");
    }

    private static string Unknown(string word, CommandResult asked)
    {
        var command = asked.Command;
        IEnumerable<Symbol> known = word.StartsWith('-') ? command.Options : command.Subcommands;
        return Unknown(word, known.Where(symbol => !symbol.Hidden).Select(symbol => symbol.Name)) + " --help tells what there is.";
    }

    private static string Unknown(string word, IEnumerable<string> known)
    {
        List<string> all = [.. known];
        return all.MinBy(name => Distance(word, name)) is { } nearest && Distance(word, nearest) <= word.Length / 2
            ? $"There is no \"{word}\". Did you mean \"{nearest}\"?"
            : all.Count is > 0 and <= MostTold ? $"There is no \"{word}\", but {string.Join(", ", all)}." : $"There is no \"{word}\".";
    }

    /// <summary>How many letters have to be put in, left out or changed; none for a beginning.</summary>
    private static int Distance(string word, string name)
    {
        if (name.StartsWith(word, StringComparison.OrdinalIgnoreCase)) return 0;
        var row = Enumerable.Range(0, name.Length + 1).ToArray();
        for (var i = 1; i <= word.Length; i++)
        {
            var corner = row[0];
            row[0] = i;
            for (var j = 1; j <= name.Length; j++)
            {
                var change = corner + (char.ToLowerInvariant(word[i - 1]) == char.ToLowerInvariant(name[j - 1]) ? 0 : 1);
                corner = row[j];
                row[j] = Math.Min(change, Math.Min(row[j], row[j - 1]) + 1);
            }
        }
        return row[^1];
    }
}
