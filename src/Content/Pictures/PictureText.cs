namespace Quorvel.Content.Pictures;

/// <summary>One picture as SVG text, with the files it comes from.</summary>
public sealed record PictureText(string Atlas, string Name, string[] Files, string Text);
