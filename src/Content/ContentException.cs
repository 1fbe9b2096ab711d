namespace Quorvel.Content;

/// <summary>A fault in a content file, told to its author in one line.</summary>
public sealed class ContentException(string message) : Exception(message)
{
    /// <summary>Written as a compiler writes it, so that the build and editors show the place.</summary>
    public static ContentException At(string file, string fault) => new($"{file}: error CONTENT: {fault}");
}
