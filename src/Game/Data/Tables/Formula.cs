namespace Quorvel.Game.Data;

/// <summary>A calculation over up to three numbers: in a table cell the ranges of its row's key.</summary>
public abstract class Formula
{
    public abstract double At(in FormulaArgs args);
}

public readonly record struct FormulaArgs(double A, double B, double C)
{
    public double this[int index] => index switch { 0 => A, 1 => B, _ => C };

    public FormulaArgs With(int index, double value) => index switch
    {
        0 => this with { A = value },
        1 => this with { B = value },
        2 => this with { C = value },
        _ => throw new FormatException("a key has at most three ranges"),
    };
}

internal sealed class ConstantFormula(double value) : Formula
{
    public override double At(in FormulaArgs args) => value;
}

internal sealed class ArgumentFormula(int index) : Formula
{
    public override double At(in FormulaArgs args) => args[index];
}

internal sealed class OperatorFormula(char sign, Formula left, Formula right) : Formula
{
    public override double At(in FormulaArgs args)
    {
        var (a, b) = (left.At(args), right.At(args));
        return sign switch
        {
            '+' => a + b,
            '-' => a - b,
            '*' => a * b,
            '/' => a / b,
            '%' => a - b * Math.Floor(a / b),
            '^' => Math.Pow(a, b),
            '<' => a < b ? 1 : 0,
            '>' => a > b ? 1 : 0,
            _ => a == b ? 1 : 0,
        };
    }
}

/// <summary>A call of one of the functions that every formula knows.</summary>
internal sealed class FunctionFormula(string name, Formula[] parts) : Formula
{
    private readonly string _name = name;

    /// <summary>A value too many would be left out in silence.</summary>
    public static bool Takes(string name, int values) => name switch
    {
        "min" or "max" => values == 2,
        "if" => values == 3,
        "pick" => values > 1,
        "floor" or "ceil" or "round" or "nice" => values == 1,
        _ => false,
    };

    public override double At(in FormulaArgs args)
    {
        var first = parts[0].At(args);
        return _name switch
        {
            "min" => Math.Min(first, parts[1].At(args)),
            "max" => Math.Max(first, parts[1].At(args)),
            "floor" => Math.Floor(first),
            "ceil" => Math.Ceiling(first),
            "round" => Math.Round(first, MidpointRounding.AwayFromZero),
            "if" => parts[first != 0 ? 1 : 2].At(args),
            "pick" => parts[1 + (int)Math.Clamp(first, 0, parts.Length - 2)].At(args),
            _ => Nice(first),
        };
    }

    /// <summary>Prices and rewards read better as 1250 than as 1247: two and a half digits are kept.</summary>
    private static double Nice(double value)
    {
        if (value < 20) return Math.Round(value, MidpointRounding.AwayFromZero);
        var step = Math.Pow(10, Math.Floor(Math.Log10(value)) - 1) / 2;
        return Math.Round(value / Math.Max(1, step), MidpointRounding.AwayFromZero) * Math.Max(1, step);
    }
}

/// <summary>A curve of the curves file. Most tables ask the same curve for the same levels, so those are kept.</summary>
internal sealed class NamedCurve(Formula formula, int arguments)
{
    private readonly double[]? _known = arguments == 1 ? Enumerable.Repeat(double.NaN, 512).ToArray() : null;

    public double At(in FormulaArgs args)
    {
        if (_known == null || args.A is < 0 or >= 512 || args.A != (int)args.A) return formula.At(args);

        ref var known = ref _known[(int)args.A];
        if (double.IsNaN(known)) known = formula.At(args);
        return known;
    }
}

/// <summary>A call of such a curve.</summary>
internal sealed class CurveFormula(NamedCurve curve, Formula[] parts) : Formula
{
    public override double At(in FormulaArgs args) => curve.At(new FormulaArgs(
        parts.Length > 0 ? parts[0].At(args) : 0,
        parts.Length > 1 ? parts[1].At(args) : 0,
        parts.Length > 2 ? parts[2].At(args) : 0));
}
