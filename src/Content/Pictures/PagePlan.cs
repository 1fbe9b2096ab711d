using SkiaSharp;

namespace Quorvel.Content.Pictures;

/// <summary>Decides which pictures of an atlas share a page: what is seen together, for a page is read and handed to the card whole.</summary>
public static class PagePlan
{
    private const int LargestSide = 4096;
    private const int PixelsOfPage = 5 << 19;

    /// <summary>Places in the order of the names, and the size of every page.</summary>
    /// <param name="first">Names of what a player sees first, in that order. They get pages of their own.</param>
    public static (Packer.Place[] Places, SKSizeI[] Pages) Make(string[] names, SKSizeI[] sizes, string[] first)
    {
        var (places, pages) = (new Packer.Place[names.Length], new List<SKSizeI>());
        var ranks = first.Index().ToDictionary(name => name.Item, name => name.Index);
        foreach (var share in Shares(sizes, [.. names.Select(name => ranks.GetValueOrDefault(name, int.MaxValue))]))
        {
            var (found, used) = Packer.Pack([.. share.Select(i => sizes[i])], LargestSide);
            foreach (var (i, place) in share.Zip(found)) places[i] = place with { Page = pages.Count + place.Page };
            pages.AddRange(used);
        }
        return (places, [.. pages]);
    }

    /// <summary>Neighbours in the list, then neighbours in the folder.</summary>
    private static IEnumerable<List<int>> Shares(SKSizeI[] sizes, int[] ranks)
    {
        var (share, pixels) = (new List<int>(), 0);
        foreach (var i in Enumerable.Range(0, sizes.Length).OrderBy(i => ranks[i]))
        {
            var own = sizes[i].Width * sizes[i].Height;
            if (share.Count > 0 && (pixels + own > PixelsOfPage || ranks[i] == int.MaxValue && ranks[share[^1]] < int.MaxValue))
            {
                yield return share;
                (share, pixels) = ([], 0);
            }
            share.Add(i);
            pixels += own;
        }
        yield return share;
    }
}
