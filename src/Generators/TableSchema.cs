using System;
using System.Collections.Generic;
using System.Linq;
using Microsoft.CodeAnalysis.CSharp;

namespace Quorvel.Generators;

/// <summary>One line of the schema: a table's name and its columns, the key first.</summary>
internal sealed class TableSchema
{
    public string Name = "";
    public List<TableColumn> Columns = [];

    public static TableSchema Parse(string line)
    {
        var parts = line.Split('|');
        if (parts.Length != 2) throw new FormatException($"expected \"Name | column type, ...\" in \"{line}\"");
        return new TableSchema
        {
            Name = parts[0].Trim(),
            Columns = parts[1].Split(',').Select(column => TableColumn.Parse(column.Trim())).ToList(),
        };
    }
}

/// <summary>A column: its name and type in code, and how its cells are read and copied.</summary>
internal sealed class TableColumn
{
    private bool _isArray;

    public string Name = "";
    public string Type = "";
    public string Reader = "";

    private bool IsNumber => !_isArray && Type != "string";

    public string Initial => _isArray ? " = []" : Type == "string" ? " = \"\"" : "";

    public static TableColumn Parse(string text)
    {
        var words = text.Split(' ');
        if (words.Length != 2) throw new FormatException($"expected \"column type\", found \"{text}\"");

        var (isArray, type) = (words[1].EndsWith("[]", StringComparison.Ordinal), words[1].Replace("[]", ""));
        if (type is not ("int" or "uint" or "long" or "float" or "bool" or "text"))
            throw new FormatException($"unknown type in \"{text}\"");

        var plain = type == "text" ? "string" : type;
        return new TableColumn
        {
            _isArray = isArray,
            Name = SyntaxFacts.GetKeywordKind(words[0]) == SyntaxKind.None ? words[0] : "@" + words[0],
            Type = isArray ? plain + "[]" : plain,
            Reader = char.ToUpperInvariant(type[0]) + type.Substring(1) + (isArray ? "s" : ""),
        };
    }

    /// <summary>Its cells can stand for those of the other: any number does for a number.</summary>
    public bool Fits(TableColumn other) => Type == other.Type || (IsNumber && other.IsNumber);

    /// <summary>Rows own their arrays, or a change in one would show in the other.</summary>
    public string CopyOf(string row) => _isArray ? $"[.. {row}.{Name}]" : $"{row}.{Name}";
}
