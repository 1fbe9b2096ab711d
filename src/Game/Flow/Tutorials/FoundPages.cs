namespace Quorvel.Game.Flow;

/// <summary>Pages that open before their lesson comes: who has found one by himself is not led there any more.</summary>
public static class FoundPages
{
    private static readonly CacheGame.CacheList<string> Pages = new("pages_found", "");

    public static bool Has(string page) => Pages.Load().Contains(page);

    public static void Add(string page) => Pages.AddNotDuplicate(page);
}
